/*
 * Puts the text of a hoop label on a section. The present line bars take the text first; in a
 * rectangle or circle, hoops are then built if there were none or if the text gives limbs. A
 * circle gets one hoop laid through three side bars. A rectangle gets an outer hoop and then, for
 * each of its two directions, inner hoops and ties, as the limb counts in the section's context
 * ask for; its former line bars are deleted only after new ones exist.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"

#include "BarInfoModel/BarInfo/Column/TColumnHoopBarInfos2009.h"
#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/EditRule/NewBars.h"
#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleHoopBarBuilder.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "StaticTexts/Messages.h"

#include <algorithm>

namespace {

// Three points fix a circle.
constexpr int kBarsOfCircle = 3;
constexpr int kNoBar = ZuSBEBarEO::kNoID;

using LineBars = std::list<ZuSBELineBarEO*>;
using HoopBuilder = ZuSBERectangleHoopBarBuilder;

// All bars have one grammar, so what the first one takes, every one does.
bool describeAll(const LineBars& bars, ZuSBEBarInfoRecord& record, QString& error)
{
    const auto isDescribed = [](const auto* bar) {
        return !missing(bar->getSBEBarInfo(), "pSBEBarInfo为空");
    };
    const auto takesRecord = [&](const auto* bar) {
        return bar->getSBEBarInfo()->setAsRecord(&record, error, true);
    };
    // All descriptions are looked up before the first one changes, so a missing one leaves every
    // bar as it was. No bars gives false, though all_of alone would give true.
    return !bars.empty() && std::ranges::all_of(bars, isDescribed) && std::ranges::all_of(bars, takesRecord);
}

bool hasLimbs(const ZuSBEBarInfoEO& description)
{
    const auto* hoops = dynamic_cast<const TColumnHoopBarInfos2009*>(description.barInfo());
    const TColumnHoopBarInfo2009* outerHoop = hoops ? hoops->getBarInfo(0) : nullptr;
    return (outerHoop && !outerHoop->getEffectiveText().isEmpty()) ||
           !ZuSBECommon::getLimb(description.getAsString()).isEmpty();
}

bool buildForShape(ZuSBESectionBarEO& section, TQVSectionType sectionType, const QString& text)
{
    if (sectionType == SectionRectangle)
        return ZuSBEHoopBarLabelEditRule::buildRectangleHoopBars(&section, text);
    return sectionType == SectionCircle && ZuSBEHoopBarLabelEditRule::buildCircleHoopBar(text, &section);
}

QStringList circleFormulas(const ZuSBESectionBarEO& section, QList<int>& barIDs)
{
    // The caller's list is refilled with the first three side bars of the section, and can hold
    // fewer when the result is empty.
    barIDs.clear();
    for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
        if (barIDs.size() < kBarsOfCircle && bar->getPointBarBizType() == ColumnSideBar)
            barIDs.append(bar->getSBEID());
    }
    if (barIDs.size() < kBarsOfCircle || missing(section.getBarBuilder(), "pBarBuilder为空") ||
        missing(section.getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return {};
    return ZuSBELineFormulaRule::getCircleFormula(barIDs, section.getBarBuilder()->needRevertAlignSide(),
                                                  &section);
}

QList<int> barsOfSegment(const QString& segment) // "3=7"
{
    return {strToInt(segment.section('=', 0, 0)), strToInt(segment.section('=', 1, 1))};
}

ZuSBELineBarEO* addRectangularHoop(ZuSBESectionBarEO* section, const QString& text,
                                   const QList<int>& diagonal)
{
    // Only the two bars of a diagonal are given, so the shape is checked afterwards; a bar that is
    // no rectangle counts as a failure.
    ZuSBELineBarEO* hoop =
        ZuSBELineBarEditRule::setRectLinesSegBar(section, text, diagonal[0], diagonal[1], kNoBar, kNoBar);
    return hoop && hoop->getSegPolyType() == zu::SegPolyRectangle ? hoop : nullptr;
}

} // namespace

bool ZuSBEHoopBarLabelEditRule::editHoopBarsByLabel(ZuSBESectionBarEO* section, EnElmentType elementType,
                                                    const TQVSectionType* sectionType, QString& text)
{
    if (missing(section, "pSBEEntityObj为空") || missing(section->getSBEContext(), "pContext为空") ||
        missing(sectionType, "pSectionType为空"))
        return false;
    // Comes before the test of the element type, so that an empty text removes the bars whatever
    // that type is.
    if (text.isEmpty()) {
        section->deleteLineBars(LineBar);
        return true;
    }
    if (!isColumnElementType(elementType))
        return false;
    // The text is the caller's, who gets it back without the limb.
    if (*sectionType == SectionCircle)
        text = ZuSBECommon::deleteLimb(text);
    if (!describeBar(*section, text, LineBar))
        return false;

    ZuSBEBarInfoRecord record{text, LineBar};
    QString error; // the label has checked its text and told the user
    if (*sectionType == SectionIrregular || *sectionType == SectionParametric) {
        // Nothing is built for these shapes. The message appears only when there are no bars, not
        // when the bars refuse the text.
        return editAllLineBarInfo(section, &record, error) ||
               (section->getLineBars().empty() && refuseEdit(kNoBarsToChange));
    }
    if (*sectionType != SectionRectangle && *sectionType != SectionCircle)
        return false;

    bool writeLimb = false;
    const bool isDescribed = editAllLineBarInfo(section, &record, error, writeLimb);
    // Building must run even when the bars have taken the text, so it is a step of its own and not
    // the right side of the || below. Without hoops isDescribed is false, and the result hangs on
    // the building alone.
    const bool isBuilt = writeLimb && buildForShape(*section, *sectionType, record.text);
    return isDescribed || isBuilt;
}

bool ZuSBEHoopBarLabelEditRule::editAllLineBarInfo(ZuSBESectionBarEO* section, ZuSBEBarInfoRecord* record,
                                                   QString& error, bool& writeLimb)
{
    writeLimb = false;
    if (missing(section, "pSBEEntityObj为空") || missing(record, "pRecord为空"))
        return false;
    LineBars hoops = section->getLineBars();
    hoops.remove_if([](const ZuSBELineBarEO* bar) { return !bar->getIsHoopBar(); });
    if (hoops.empty())
        error = kNoBarsToChange;

    const bool isDescribed = describeAll(hoops, *record, error);
    // No hoops means that they have to be built, although nothing was described. The order
    // matters: front() needs a hoop, and isDescribed makes certain that it has a description.
    writeLimb = hoops.empty() || (isDescribed && hasLimbs(*hoops.front()->getSBEBarInfo()));
    if (writeLimb)
        section->setWriteLimbFlag(true);
    return isDescribed;
}

bool ZuSBEHoopBarLabelEditRule::editAllLineBarInfo(ZuSBESectionBarEO* section, ZuSBEBarInfoRecord* record,
                                                   QString& error)
{
    if (missing(section, "pSBEEntityObj为空") || missing(record, "pRecord为空"))
        return false;
    // Takes every line bar, not only hoops, and leaves the limb flag alone.
    return describeAll(section->getLineBars(), *record, error);
}

bool ZuSBEHoopBarLabelEditRule::buildHoopBars(ZuSBESectionBarEO* section, EnElmentType elementType,
                                              const TQVSectionType* sectionType, const QString& text)
{
    if (missing(section, "pSBEEntityObj为空") || missing(sectionType, "pSectionType为空") || text.isEmpty())
        return false;
    // The outcome of the building is not passed on; true says only that section, shape and text
    // were given.
    if (isColumnElementType(elementType))
        buildForShape(*section, *sectionType, text);
    return true;
}

bool ZuSBEHoopBarLabelEditRule::buildCircleHoopBar(const QString& text, ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空") || !describeBar(*section, text, LineBar))
        return false;
    QList<int> barIDs;
    const QStringList formulas = circleFormulas(*section, barIDs);
    ZuSBELineBarEO* hoop = ZuSBELineBarEditRule::createLineBar(section, text, formulas, barIDs);
    if (!hoop)
        return false;
    hoop->setSegPolyType(zu::SegPolyCircle);
    section->recalcInnerOuterHoopBarState();
    return true;
}

bool ZuSBEHoopBarLabelEditRule::calcCircleHoopBarLines(ZuSBESectionBarEO* section, QList<int>& barIDs,
                                                       QList<ZuSBESelectableObj*>& lines)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    // Collected apart, so that the caller's lines change only on success, while barIDs is refilled
    // in any case. When the polygon manager is missing there are no formulas, and the loop body
    // that needs it does not run.
    QList<ZuSBESelectableObj*> circle;
    for (const QString& formula : circleFormulas(*section, barIDs))
        circle.append(section->getSBEPolygonMgr()->getGeoLineByFormula(formula, true));
    if (circle.isEmpty() || circle.contains(nullptr))
        return false;
    lines = circle;
    return true;
}

bool ZuSBEHoopBarLabelEditRule::buildRectangleHoopBars(ZuSBESectionBarEO* section, const QString& text, int)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    // An empty text removes the line bars and still gives false, as nothing is built.
    if (text.isEmpty()) {
        section->clearLineBars();
        return false;
    }
    if (section->getPointBars().empty() || missing(section->getSBEContext(), "pContext为空") ||
        !describeBar(*section, text, LineBar))
        return false;

    // Remembered and left in place while the new ones are added, so that they survive when nothing
    // can be built.
    const std::vector<ZuSBEBarEO*> formerBars(section->getLineBars().begin(), section->getLineBars().end());
    const ZuSBEHoopBarLimpDTO& limbs = section->getSBEContext()->hoopLimb;
    HoopBuilder builder;
    // Has to come before the three calls below, which only query the builder.
    builder.resetBarsData(section);
    const bool hasOuter = outerBuildHoopBars(builder, section, limbs.limbCountB, limbs.limbCountH, text);
    const bool hasInnerB = innerBuildHoopBars(builder, section, true, limbs.limbCountB, text);
    const bool hasInnerH = innerBuildHoopBars(builder, section, false, limbs.limbCountH, text);
    // Former bars still count, so an unchanged number means that none was added. If 3 stood here
    // and only the outer hoop was built, there are 4, and the 3 go.
    if (section->getLineBars().size() == formerBars.size())
        return false;

    section->deleteBars(formerBars);
    // Set to true as soon as one of the three parts has failed; the bars of the others stay.
    section->setSBELimbPlaceAsSection(!(hasOuter && hasInnerB && hasInnerH));
    section->recalcInnerOuterHoopBarState();
    return true;
}

bool ZuSBEHoopBarLabelEditRule::outerBuildHoopBars(const HoopBuilder& builder, ZuSBESectionBarEO* section,
                                                   int limbsB, int limbsH, const QString& text)
{
    if (missing(section, "pSBEEntityObj为空") || missing(HoopBuilder::getRebarSettingDict(), "pDict为空!"))
        return false;
    // Nothing to build is a success, and one direction asking for an outer hoop is enough to build
    // it.
    if (!HoopBuilder::findHasOuterHoopBar(limbsB) && !HoopBuilder::findHasOuterHoopBar(limbsH))
        return true;

    int first = kNoBar;
    int second = kNoBar;
    if (!builder.findCornerBar(first, second))
        return false;
    ZuSBELineBarEO* hoop = addRectangularHoop(section, text, {first, second});
    if (hoop)
        hoop->setOutsideBar(true);
    return hoop != nullptr;
}

bool ZuSBEHoopBarLabelEditRule::innerBuildHoopBars(const HoopBuilder& builder, ZuSBESectionBarEO* section,
                                                   bool isSideB, int limbs, const QString& text)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    if (HoopBuilder::findInnerHoopBarOrTieBarCount(limbs) == 0)
        return true;
    if (!builder.isSideBarCountEqual(isSideB))
        return false;

    const auto addHoop = [&](const QString& segment) {
        return addRectangularHoop(section, text, barsOfSegment(segment)) != nullptr;
    };
    const auto addTie = [&](const QString& segment) {
        return ZuSBELineBarEditRule::setlineSegBar(section, text, barsOfSegment(segment)) != nullptr;
    };
    // Worked out for the hoops and used again for the ties, so hoops come first; with ties alone
    // it stays 0.
    int count = 0;
    if (HoopBuilder::findHasHoopBar(limbs)) {
        int fewest = 0;
        int most = 0;
        HoopBuilder::getSupportRangeFromDic(limbs, fewest, most);
        if (!builder.calcSideBarCount(isSideB, fewest, most, count) ||
            !std::ranges::all_of(builder.getBarsSeg(isSideB, limbs, count, false), addHoop))
            return false;
    }
    if (!HoopBuilder::findHasTieBar(limbs))
        return true;
    // The last argument of getBarsSeg is false for hoops and true for ties.
    return builder.checkSideBarsForLimb(isSideB, limbs, count) &&
           std::ranges::all_of(builder.getBarsSeg(isSideB, limbs, count, true), addTie);
}
