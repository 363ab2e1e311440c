/*
 * Holds what a bar owns: geometry objects in a list of plain pointers that the destructor frees,
 * and a description in a smart pointer. Construction and replacement take the objects by copy,
 * while addGeoObj takes over the one it is given. Level and diameters are passed on from the
 * description. Two static helpers choose the description class by element type and fill it from a
 * stored text.
 */
#include "DomainModel/BarContainer/Bars/ZuSBEBar.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

#include <utility>

namespace {

// A line that is not yet evaluated has no clone, but its formula makes it a segment all the same.
ZuSBESelectableObj* copyOf(const ZuSBESelectableObj* object)
{
    const auto* line = dynamic_cast<const ZuAssistLine*>(object);
    if (line && !line->line())
        return new ZuAssistLine(*line);
    return object ? object->Clone() : nullptr;
}

} // namespace

ZuSBEBar::ZuSBEBar(const QList<ZuSBESelectableObj*>& objects)
{
    replaceGeoObjs(objects);
}

ZuSBEBar::~ZuSBEBar()
{
    qDeleteAll(m_listGeoObjs);
}

ZuSBESelectableObj* ZuSBEBar::getGeoObj(int index) const
{
    ZuSBESelectableObj* object = m_listGeoObjs.value(index);
    missing(object, "aindex为空");
    return object;
}

QString ZuSBEBar::getFormula(int index) const
{
    return formulaOf(getGeoObj(index));
}

void ZuSBEBar::addGeoObj(std::unique_ptr<ZuSBESelectableObj> object)
{
    if (object)
        m_listGeoObjs.append(object.release());
}

void ZuSBEBar::deleteGeoObj(int index)
{
    // For an index outside the list value gives null, so takeAt is reached with valid ones only.
    if (!missing(m_listGeoObjs.value(index), "aindex为空"))
        delete m_listGeoObjs.takeAt(index);
}

void ZuSBEBar::replaceGeoObjs(const QList<ZuSBESelectableObj*>& objects)
{
    // The copies need a list of their own: getGeoObjs lends m_listGeoObjs by reference, so the
    // parameter can be that very list.
    QList<ZuSBESelectableObj*> copies;
    std::ranges::transform(objects, std::back_inserter(copies), copyOf);
    copies.removeAll(nullptr);
    qDeleteAll(std::exchange(m_listGeoObjs, copies)); // last: the objects may be this bar's own
}

void ZuSBEBar::setBarInfo(std::unique_ptr<ZuSBEBarInfo> info)
{
    if (!missing(info, "paValue为空"))
        m_pSBEBarInfo = std::move(info);
}

TRUVBarLevel ZuSBEBar::getBarLevel(int index) const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getBarLevel(index) : BarLevelNone;
}

double ZuSBEBar::getDiameter(int index) const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getDiameter(index) : 0;
}

double ZuSBEBar::getMaxDiameter() const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getMaxDiameter() : 0;
}

void ZuSBEBar::saveToStream(KMemoryStream* stream) const
{
    if (!missing(stream, "aStream为空"))
        writeValue(*stream, m_nSBEID);
}

std::unique_ptr<ZuSBEBarInfo> ZuSBEBar::getSBEBarInfoClass(EnElmentType elementType)
{
    if (isColumnElementType(elementType))
        return std::make_unique<ZuSBEColumnBarInfo>();
    if (isRFElementType(elementType))
        return std::make_unique<ZuSBERFBarInfo>();
    // Tested ahead of the wider check for custom lines, so this type gets its own class whatever
    // that check says of it.
    if (elementType == Elment_CustomLine)
        return std::make_unique<ZuSBECustomLineBarInfo>();
    return isCustomLineElementType(elementType) ? std::make_unique<ZuSBELineStretchingEDOBarInfo>() : nullptr;
}

std::unique_ptr<ZuSBEBarInfo> ZuSBEBar::storedBarInfo(EnElmentType elementType, const QString& text, int type)
{
    std::unique_ptr<ZuSBEBarInfo> info = getSBEBarInfoClass(elementType);
    ZuSBEBarInfoRecord record{text, ZuSBEBarType(type)};
    QString error;
    // The error text is dropped here. For a type without descriptions info is null and goes back
    // as it is.
    if (info)
        info->setAsRecord(&record, error, false);
    return info;
}
