/*
 * Holds the geometry objects of a bar as raw pointers that the bar itself deletes, and answers
 * questions about grade and diameter from its description. Copies go in through appendCopy, while
 * addGeoObj and setGeoObjs take over the objects themselves. A bar without a description still
 * answers, with BarLevelNone, 0 or its stored text.
 */
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

namespace {

// An assist line without a curve has no copy.
void appendCopy(const ZuSBESelectableObj& object, QList<ZuSBESelectableObj*>& copies)
{
    // Skipping a null copy keeps the list free of nulls, but it can end up shorter than the
    // source, so indices need not match.
    if (ZuSBESelectableObj* copy = object.Clone())
        copies.append(copy);
}

} // namespace

ZuSBEBarEO::ZuSBEBarEO(const QList<ZuSBESelectableObj*>& objects)
{
    for (const ZuSBESelectableObj* object : objects) {
        // A null object fails both casts and is left out like an object of another kind.
        if (dynamic_cast<const ZuAssistPoint*>(object) || dynamic_cast<const ZuAssistLine*>(object))
            appendCopy(*object, m_lstGeoObjs);
    }
}

ZuSBEBarEO::~ZuSBEBarEO()
{
    qDeleteAll(m_lstGeoObjs);
}

QString ZuSBEBarEO::getFormula(int index) const
{
    return formulaOf(getGeoObj(index));
}

void ZuSBEBarEO::addGeoObj(std::unique_ptr<ZuSBESelectableObj> object)
{
    if (object)
        m_lstGeoObjs.append(object.release());
}

void ZuSBEBarEO::deleteGeoObj(int index)
{
    // An index outside the list is ignored; after a deletion the later objects move down by one
    // index.
    if (index >= 0 && index < m_lstGeoObjs.size())
        delete m_lstGeoObjs.takeAt(index);
}

void ZuSBEBarEO::replaceGeoObjs(const QList<ZuSBESelectableObj*>& objects)
{
    QList<ZuSBESelectableObj*> copies;
    for (const ZuSBESelectableObj* object : objects) {
        // Unlike the constructor, this does not filter by kind: whatever Clone copies is kept.
        if (!missing(object, "pSelObj为空"))
            appendCopy(*object, copies);
    }
    qDeleteAll(setGeoObjs(copies)); // last: the objects may be this bar's own
}

QList<ZuSBESelectableObj*> ZuSBEBarEO::setGeoObjs(const QList<ZuSBESelectableObj*>& objects)
{
    // Deletes nothing: the caller has to dispose of the returned list, as replaceGeoObjs does with
    // qDeleteAll.
    return std::exchange(m_lstGeoObjs, objects);
}

QString ZuSBEBarEO::getBarText() const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getAsString() : m_strStoredText;
}

void ZuSBEBarEO::takeStoredText(IZuSBEBarBuilder* builder, const std::wstring& text, ZuSBEBarType type)
{
    // The text is kept even if no description can be made from it, so that getBarText can still
    // return it.
    m_strStoredText = QString::fromStdWString(text);
    m_pSBEBarInfo = ZuSBEBarInfoEO::createSBEBarInfo(builder, m_strStoredText, type);
}

TRUVBarLevel ZuSBEBarEO::getBarLevel(int index) const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getBarLevel(index) : BarLevelNone;
}

double ZuSBEBarEO::getDiameter(int index) const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getDiameter(index) : 0;
}

double ZuSBEBarEO::getMaxDiameter() const
{
    return m_pSBEBarInfo ? m_pSBEBarInfo->getMaxDiameter() : 0;
}

void ZuSBEBarEO::saveToStream(KMemoryStream* stream) const
{
    if (stream)
        writeValue(*stream, m_nSBEID);
}

PlacedNow placedNow(const ZuSBEBarEO& bar)
{
    // A bar that is not a line bar counts as a point bar, and only then is its id passed on.
    const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar);
    return lineBar ? PlacedNow{LineBar, bar.getMaxDiameter(), lineBar->getMaxPointBarDiameter()}
                   : PlacedNow{PointBar, bar.getMaxDiameter(), 0, bar.getSBEID()};
}
