/*
 * Lays out a tie from the two point bars that it refers to by id, and stores those ids in the
 * basic record. For a new layout the bars are looked up in the container, formulas are made from
 * them, and the outline manager turns these into lines that replace the old segments. Each of
 * these steps can come out empty, and then the old path is kept.
 */
#include "DomainModel/BarContainer/Bars/ZuSBETieBar.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BarContainer/Bars/TieBarFormulas.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/ZuSBECommon/Missing.h"

ZuSBETieBar::ZuSBETieBar(int id, std::unique_ptr<ZuSBEBarInfo> info,
                         const QList<ZuSBESelectableObj*>& segments, bool isHoopBar,
                         double maxPointBarDiameter, ZuSBEBaseBarContainer* container, int startPointBarID,
                         int endPointBarID)
    : ZuSBELineBar(id, std::move(info), segments, isHoopBar, maxPointBarDiameter, container),
      m_nStartPointBarID(startPointBarID), m_nEndPointBarID(endPointBarID)
{
    m_eClassType = TieBarClass;
}

ZuSBETieBar::ZuSBETieBar(ZuSBEBaseBarContainer* container) : ZuSBELineBar(container)
{
    m_eClassType = TieBarClass;
}

ZuSBEPointBar* ZuSBETieBar::getRefPointBar(bool first) const
{
    const int id = first ? m_nStartPointBarID : m_nEndPointBarID;
    // Looked up at every call instead of kept as a pointer, so a deleted bar shows as null. A bar
    // of another kind under that id gives null too.
    return getBarContnr() ? dynamic_cast<ZuSBEPointBar*>(getBarContnr()->getBarByID(id)) : nullptr;
}

void ZuSBETieBar::resetAssistObjs()
{
    const QStringList formulas =
        getTieBarLinesFormula(getSBEBarInfo(), getBarContnr(), getRefPointBar(true), getRefPointBar(false));
    if (formulas.isEmpty())
        return;
    if (const QList<ZuSBESelectableObj*> segments = getAssistObjs(formulas); !segments.isEmpty())
        replaceGeoObjs(segments);
}

QList<ZuSBESelectableObj*> ZuSBETieBar::getAssistObjs(const QStringList& formulas) const
{
    ZuSBEPolyManager* manager = getBarContnr()->polyManager();
    if (missing(manager, "pPolyManager为空"))
        return {};
    const PlacedNow placed = getBarContnr()->placedNow(*this); // the manager keeps the lines as they are made
    QList<ZuSBESelectableObj*> lines;
    for (const QString& formula : formulas)
        lines.append(manager->getGeoLineByFormula(formula, true, placed));
    // One failed formula discards the whole list: if the second of three gives null, the caller
    // gets nothing and keeps the old path instead of one with a gap.
    return lines.contains(nullptr) ? QList<ZuSBESelectableObj*>() : lines;
}

void ZuSBETieBar::saveToStreamBasic(KMemoryStream* stream) const
{
    // Asked before the ids go out, or they could stand in the stream without the rest of the
    // record.
    if (!canBeWrittenTo(stream))
        return;
    writeValue(*stream, m_nStartPointBarID);
    writeValue(*stream, m_nEndPointBarID);
    write(*stream, Form::Basic);
}

std::unique_ptr<ZuSBELineBar> ZuSBETieBar::loadFromStreamBasic(KMemoryStream* stream,
                                                               EnElmentType elementType) const
{
    if (missing(stream, "aStream为空"))
        return nullptr;
    auto tie = std::make_unique<ZuSBETieBar>(getBarContnr());
    // The order of the operands is the order of the record, ids first, and the first failed read
    // stops the others.
    const bool isRead = readValue(*stream, tie->m_nStartPointBarID) &&
                        readValue(*stream, tie->m_nEndPointBarID) &&
                        tie->read(*stream, elementType, Form::Basic);
    return isRead ? std::move(tie) : nullptr;
}
