/*
 * Turns line formulas into a hoop or tie that the section takes over. The two shape methods get
 * the formulas from point bar ids and the align side that the section's builder asks for, then
 * hand them to createLineBar, which parses the text, derives the lines and lays the bar. Last, the
 * new bar is marked as a rectangle or a single segment; a null result passes through that step
 * untouched.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/EditRule/NewBars.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

constexpr int kRectangleSegments = 4;

bool hasBarBuilder(const ZuSBESectionBarEO* section)
{
    return !missing(section, "pSBEEntityObj为空") && !missing(section->getBarBuilder(), "pBarBuilder为空");
}

ZuSBELineBarEO* withShape(ZuSBELineBarEO* bar, zu::TSegPolyType shape)
{
    if (bar)
        bar->setSegPolyType(shape);
    return bar;
}

} // namespace

ZuSBELineBarEO* ZuSBELineBarEditRule::createLineBar(ZuSBESectionBarEO* section, const QString& text,
                                                    const QStringList& formulas,
                                                    const QList<int>& pointBarIDs)
{
    if (!section || text.isEmpty() || formulas.isEmpty())
        return nullptr;
    section->setCurSBEBarInfo(text, LineBar);
    auto info = describeBar(*section, ZuSBEBarInfoParseUtil::removeExcessLineBarInfo(text, section), LineBar);
    if (!info || !canLayBars(section))
        return nullptr;
    const double wrapped = section->getMaxPointBarDiameter(pointBarIDs);
    // The lines depend on the diameter of the new bar and on the thickest bar that it goes around.
    // The description is still read here, so it is moved into the bar only afterwards.
    const QList<ZuSBESelectableObj*> lines =
        assistLinesOf(*section->getSBEPolygonMgr(), formulas, {LineBar, info->getMaxDiameter(), wrapped});
    // One line is expected for each formula; with fewer the shape would be incomplete, so no bar
    // is laid at all.
    if (lines.size() != formulas.size())
        return nullptr;

    auto bar = std::make_unique<ZuSBELineBarEO>(section->getSBEContext(), section->getBarID(),
                                                std::move(info), lines, HoopLineBar, wrapped, section);
    return layLineBar(*section, std::move(bar), pointBarIDs);
}

ZuSBELineBarEO* ZuSBELineBarEditRule::setRectLinesSegBar(ZuSBESectionBarEO* section, const QString& text,
                                                         int barID1, int barID2, int barID3, int barID4)
{
    if (!hasBarBuilder(section))
        return nullptr;
    const bool revertSide = section->getBarBuilder()->needRevertAlignSide();
    const bool isDiagonal = barID4 == ZuSBEBarEO::kNoID;
    // The two-point formula gets the opposite corners at places 0 and 2, so the second id moves
    // back by one: 5, 9, -1, -1 becomes 5, -1, 9, -1.
    const QList<int> ids =
        isDiagonal ? QList{barID1, barID3, barID2, barID4} : QList{barID1, barID2, barID3, barID4};
    const QStringList formulas =
        isDiagonal ? ZuSBELineFormulaRule::getRectLinesFormulaByAlignBarsTwoPoints(ids, section, revertSide)
                   : ZuSBELineFormulaRule::getRectLinesFormulaByAlignBars(ids, section, revertSide);
    // The number of formulas decides the shape: four or more make a rectangle, fewer a single
    // segment.
    return withShape(createLineBar(section, text, formulas, ids),
                     formulas.size() >= kRectangleSegments ? zu::SegPolyRectangle : zu::SegPolySingle);
}

ZuSBELineBarEO* ZuSBELineBarEditRule::setlineSegBar(ZuSBESectionBarEO* section, const QString& text,
                                                    const QList<int>& pointBarIDs)
{
    if (!hasBarBuilder(section))
        return nullptr;
    const QStringList formulas = ZuSBELineFormulaRule::getLineFormula(
        pointBarIDs, section, section->getBarBuilder()->needRevertAlignSide());
    return withShape(createLineBar(section, text, formulas, pointBarIDs), zu::SegPolySingle);
}
