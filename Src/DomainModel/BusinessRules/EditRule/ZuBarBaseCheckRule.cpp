/*
 * Answers whether bars collide, for a whole section or for one bar or place. checkBarPos goes
 * through what is already there, while the protected checks let derived rules try a single bar.
 * checkMultiBar takes each point against the rest of its own bar and then, through checkBarPoint,
 * against the other bars; both hand the comparison to ZuSBESelectedBarEditRule. A missing section
 * or bar is reported and counts as no overlap, and the first hit ends the search.
 */
#include "DomainModel/BusinessRules/EditRule/ZuBarBaseCheckRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SamePath.h"
#include "StaticTexts/Messages.h"

#include <algorithm>

namespace {

// Equals no point index, since these start at 0, so no point of the bar is left out.
constexpr int kNoPoint = -1;

// As checkMultiBar for every bar, but each point is compared only with those around it.
bool doPointBarsOverlap(const ZuSBESectionBarEO& section)
{
    BarCircles circles;
    for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
        // A deleted bar fails the condition at once, so it neither collides nor joins the circles.
        for (int i = 0; !bar->isDeleted() && i < bar->getPointCount(); ++i) {
            // The test comes before add(), or each point would collide with its own circle. On a
            // member that can't have point bars, the first point found is already an overlap.
            if (!canHavePointBars(section.getElementType()) ||
                circles.overlaps(bar->getPoint(i), bar->getDiameter(i)))
                return true;
            circles.add(bar->getPoint(i), bar->getDiameter(i));
        }
    }
    return false;
}

bool doLineBarsOverlap(const ZuSBESectionBarEO& section)
{
    std::vector<hxr::CRefPtr<hxr::CCoedgeList>> paths;
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        const auto path = bar->getLines();
        // Each path meets only the earlier ones, so a pair is compared once.
        if (std::ranges::any_of(paths, [&path](const auto& other) { return isSameRoute(*path, *other); }))
            return true;
        paths.push_back(path);
    }
    return false;
}

} // namespace

bool ZuBarBaseCheckRule::checkBarPos(ZuSBESectionBarEO* section, QString& message)
{
    if (missing(section, "pSBESectionBarEO为空"))
        return false;
    // Line bars are not looked at once point bars overlap, so the message names one kind even if
    // both do.
    if (doPointBarsOverlap(*section))
        message = kPointBarsOverlap;
    else if (doLineBarsOverlap(*section))
        message = kHoopsOverlap;
    else
        return false;
    return true;
}

bool ZuBarBaseCheckRule::checkBarPoint(ZuSBESectionBarEO* section, const hxr::CVec2<double>* centre,
                                       bool showMessage, double diameter, ZuSBEChekcType type,
                                       const ZuSBEPointBarEO* skipped)
{
    if (missing(section, "pSBESectionBarEO为空"))
        return false;
    // The member is tested first, so the answer is true there even without a single bar. The
    // skipped bar is known by its address, and null leaves none out.
    return !canHavePointBars(section->getElementType()) ||
           std::ranges::any_of(section->getPointBars(), [&](ZuSBEPointBarEO* bar) {
               return bar != skipped &&
                      checkBarInOneSBEBar(bar, centre, diameter, kNoPoint, type, showMessage);
           });
}

bool ZuBarBaseCheckRule::checkBarInOneSBEBar(ZuSBEPointBarEO* bar, const hxr::CVec2<double>* centre,
                                             double diameter, int skippedPoint, ZuSBEChekcType type,
                                             bool showMessage)
{
    return !missing(bar, "pSBEPointBarEO为空") && ZuSBESelectedBarEditRule::checkBarInOneSBEBar(
                                                      bar, centre, diameter, skippedPoint, type, showMessage);
}

bool ZuBarBaseCheckRule::checkMultiBar(ZuSBESectionBarEO* section, ZuSBEPointBarEO* bar, ZuSBEChekcType type,
                                       bool showMessage)
{
    if (missing(section, "pSBESectionBarEO为空") || missing(bar, "pSBEPointBarEO为空"))
        return false;
    for (int i = 0; i < bar->getPointCount(); ++i) {
        const hxr::CVec2<double> centre = bar->getPoint(i);
        const double diameter = bar->getDiameter(i);
        // Point i is skipped within its own bar, and the whole bar within the section, or it would
        // collide with itself. checkBarPoint is virtual, so an override takes effect here too.
        if (checkBarInOneSBEBar(bar, &centre, diameter, i, type, showMessage) ||
            checkBarPoint(section, &centre, showMessage, diameter, type, bar))
            return true;
    }
    return false;
}

bool ZuBarBaseCheckRule::checkIsLineBarOverlap(ZuSBESectionBarEO* section, const QStringList& formulas,
                                               bool strict, int skippedID)
{
    return !missing(section, "pSBESectionBarEO为空") &&
           section->checkIsLineBarOverlap(formulas, strict, skippedID);
}
