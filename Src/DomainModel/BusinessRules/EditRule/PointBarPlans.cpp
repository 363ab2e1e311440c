#include "DomainModel/BusinessRules/EditRule/PointBarPlans.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "StaticTexts/SectionFormulas.h"

#include <algorithm>

namespace {

PointBarPlan planArrangedSideBars(const ZuSideLine& side, const QStringList& oneBarTexts)
{
    return planSideBars(side.getFormula(), ZuSBEPointBarParseRule::sortBarInfoTextsAlternately(oneBarTexts));
}

// Each of the two guide lines is half of the circle. An even count has its bars in opposite pairs.
QString placeOnCircle(int bar, int count)
{
    const bool isEven = count % 2 == 0;
    const int step = isEven ? bar / 2 + bar % 2 * (count / 2) : bar;
    const int half = 2 * step / count;
    const int rest = 2 * step - half * count;
    return rest == 0 ? CIRCLE_STARTS[half]
                     : getScalePointFormula(GUIDE_LINE_LETTER + intToStr(half), double(rest) / count);
}

} // namespace

std::optional<QStringList> oneBarTextsOf(const QString& text)
{
    if (!text.trimmed().isEmpty() && ZuSBEPointBarParseRule::getColumnVertBarsCount(text) <= 0)
        return std::nullopt;
    try {
        return ZuSBEBarInfoParseUtil::getSingleBarTexts(text);
    } catch (const ZuBarInfoParseError&) {
        return std::nullopt;
    }
}

PointBarPlan planCornerBars(const ZuSBEPolygonManager& outline, const QStringList& oneBarTexts)
{
    const QList<ZuGuildPoint*> corners = outline.getCornerGuildPointNonOverlap();
    PointBarPlan plan;
    for (int i = 0; i < corners.size() && i < oneBarTexts.size(); ++i)
        plan.push_back({corners[i]->formula(), oneBarTexts[i]});
    return plan;
}

PointBarPlan planSideBars(const QString& sideFormula, const QStringList& oneBarTexts)
{
    const int count = oneBarTexts.size();
    const QStringList places = getEqualPlaceFormulas(sideFormula, count + 2, 1, count);
    PointBarPlan plan;
    for (int i = 0; i < count; ++i)
        plan.push_back({places[i], oneBarTexts[i], ColumnSideBar, PointBarOnEdge, sideFormula});
    return plan;
}

PointBarPlan planBarsOfAllSides(const ZuSBEPolygonManager& outline, const QStringList& oneBarTexts)
{
    QList<ZuSideLine*> sides;
    double totalLength = 0;
    for (ZuSideLine* side : ZuSBEPointBarEditRule::determineLayoutPriority(outline.getSideLines())) {
        if (missing(side->getLine(), "pLine为空"))
            continue;
        sides.append(side);
        totalLength += side->getLine()->Length();
    }

    PointBarPlan plan;
    for (const ZuSideLine* side : sides) {
        const double share = totalLength > kFinestTolerance ? side->getLine()->Length() / totalLength : 0;
        const int count =
            side == sides.last() ? oneBarTexts.size() : std::max(1, int(iround(oneBarTexts.size() * share)));
        append(plan, planArrangedSideBars(*side, oneBarTexts.mid(int(plan.size()), count)));
    }
    return plan;
}

std::optional<PointBarPlan> planBarsOfOneSide(const ZuSBEPolygonManager& outline, const QString& text,
                                              int side)
{
    if (text.trimmed().isEmpty())
        return PointBarPlan();
    const ZuSideLine* sideLine = outline.getSideLines().value(side);
    if (!sideLine || missing(sideLine->getLine(), "pLine为空"))
        return std::nullopt;

    QString countText = text;
    if (!ZuSBEPointBarParseRule::convertSpaceToCount(countText, sideLine->getLine()->Length()))
        return std::nullopt;
    const auto texts = oneBarTextsOf(countText);
    return texts ? std::optional(planArrangedSideBars(*sideLine, *texts)) : std::nullopt;
}

PointBarPlan planCircleBars(const ZuSBESectionBarEO& section, const QStringList& oneBarTexts, int bizType)
{
    if (isColumnElementType(section.getElementType()))
        bizType = ColumnSideBar;
    PointBarPlan plan;
    for (int i = 0; i < oneBarTexts.size(); ++i)
        plan.push_back({placeOnCircle(i, oneBarTexts.size()), oneBarTexts[i], bizType});
    return plan;
}
