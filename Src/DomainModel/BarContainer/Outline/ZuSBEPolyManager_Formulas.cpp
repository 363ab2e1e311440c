/*
 * Turns formulas into points, curves and rows of points. The manager passes itself to the parsing
 * functions as their scope, and through it they look up operands by name or formula and ask for
 * the outline and the alignment rules. Formula parameters taken by reference may come back
 * rewritten, so code that must keep the caller's text works on a copy.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Rounding.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

constexpr int kMostPointsInRow = 100000; // a damaged count must not fill the memory

// A spacing only tells how many points there are: bare ends bring them closer together.
void appendRow(const hxr::CCurve2d& line, int count, int spacing, int endMode, std::vector<Point>& points)
{
    const double length = line.Length();
    const bool isSpaced = spacing > 0;
    // Tested as a floating-point number before any count is made from the length: 1000 at spacing
    // 200 gives 5. A row beyond the limit adds no points at all; it is not cut short.
    const bool isBounded = (isSpaced ? length / spacing : count) <= kMostPointsInRow;
    if (!isBounded)
        return;
    int places = isSpaced ? countPlaces(length, spacing) : std::max(count, 0);
    int first = 0;
    int last = places - 1;
    ZuSBEPointBarFormulaRule::parseStartEndIndexByNum(endMode, places, first, last);
    for (int i = first; i <= last; ++i)
        points.push_back(places > 1 ? tqv::pointAtLength(&line, length * i / (places - 1))
                                    : line.StartPoint());
}

RUVSnapEDOPointType kindOf(const ZuAssistPoint* point)
{
    // Null counts as an end point, which makes isIntPt, isMidPt and isVerticalPt all false for it.
    return missing(point, "pAssistPoint为空") ? RUVSnapEndPoint : getSnapType(point->pType());
}

} // namespace

bool ZuSBEPolyManager::parsePoint(QString& formula, Point& point)
{
    return parsePointFormula(*this, formula, point);
}

bool ZuSBEPolyManager::parseLine(QString& formula, CurvePtr& curve)
{
    return parseLineFormula(*this, formula, curve);
}

bool ZuSBEPolyManager::parseToWQNPoint(QString& formula, Point& point)
{
    return tryPointFormula(*this, formula, point);
}

bool ZuSBEPolyManager::parseToWQNLine(QString& formula, CurvePtr& curve)
{
    return tryLineFormula(*this, formula, curve);
}

std::vector<Point> ZuSBEPolyManager::parseToWQNPoints(const QStringList& formulas, int endMode)
{
    std::vector<Point> points;
    for (QString formula : formulas) {
        int count = 0, spacing = 0;
        CurvePtr line;
        Point point;
        // A text that cannot be read as a row is still tried as a single point. One that fails
        // both ways is skipped, and a row may add several points, so results do not match the
        // formulas by index.
        if (splitCountOrSpacePrefix(formula, count, spacing) && parseToWQNLine(formula, line))
            appendRow(*line, count, spacing, endMode, points);
        else if (parsePoint(formula, point))
            points.push_back(point);
    }
    return points;
}

hxr::CCoedgeList* ZuSBEPolyManager::parseToWQNLines(const QStringList& formulas, const PlacedNow& bar)
{
    return parseLineFormulas(*this, formulas, bar);
}

bool ZuSBEPolyManager::isIntPt(const ZuAssistPoint* point) const
{
    return kindOf(point) == RUVSnapIntersection;
}

bool ZuSBEPolyManager::isMidPt(const ZuAssistPoint* point) const
{
    return kindOf(point) == RUVSnapMiddle;
}

bool ZuSBEPolyManager::isVerticalPt(const ZuAssistPoint* point) const
{
    return kindOf(point) == RUVSnapPerpendicular;
}

bool ZuSBEPolyManager::parseLineLineIntersectPoint(bool isFirst, QString& line1, QString& line2, Point& point)
{
    CurvePtr curve1, curve2;
    // Both lines must parse before they are crossed; line1 may already be rewritten when line2
    // fails. Which crossing counts as the first depends on the virtual crossingOrder: the nearer
    // one here, the farther one in ZuSBEPolyManagerBase.
    return parseLine(line1, curve1) && parseLine(line2, curve2) &&
           findLineCrossing(curve1.get(), curve2.get(), isFirst ? Crossing::First : Crossing::Second,
                            crossingOrder(), m_pPoly.get(), point);
}

QString ZuSBEPolyManager::getAlignOffsetSeg() const
{
    return KW_LINE_SIDE_LEFT;
}

double ZuSBEPolyManager::getArcLineBarOffsetCoefficient() const
{
    // A factor of 1 leaves the distance beside an arc the same as beside a straight line.
    return 1.0;
}

const ZuAssistPoint* ZuSBEPolyManager::findPoint(QString& formula) const
{
    // Names win over formulas, and a text that is a name stays as it is.
    if (const ZuAssistPoint* named = m_nameToPoint.value(formula))
        return named;
    const ZuAssistPoint* known = m_formulaToPoint.value(formula);
    // A guide point found by its formula has the text replaced by its name; for an assist point,
    // or when nothing is found, the cast gives null and the text stays.
    if (const auto* guidePoint = dynamic_cast<const ZuGuildPoint*>(known))
        formula = guidePoint->name();
    return known;
}

const ZuAssistLine* ZuSBEPolyManager::findLine(QString& formula) const
{
    // Same order as in findPoint, but the text is never changed, even for a guide line.
    const ZuAssistLine* named = m_nameToLine.value(formula);
    return named ? named : m_formulaToLine.value(formula);
}

FormulaWriting ZuSBEPolyManager::formulaWriting() const
{
    return {.namesKnownOperands = false, .bracketsPoints = true, .rewritesCorners = false};
}

bool ZuSBEPolyManager::getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line, const QString& first,
                                        const QString& second, double& distance) const
{
    // Without a container the answer is false and the distance is left untouched.
    return !missing(m_pBarContainer, "m_pBarContainer为空") &&
           m_pBarContainer->getAlignDistance(bar, line, first, second, distance);
}
