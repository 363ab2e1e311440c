// The bars behind the labels beside the section, and the texts that the labels show.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/LabelTexts.h"

#include <algorithm>

namespace {

constexpr int kSideCount = 4; // that have a label

// Keeps the order of the list. The result is a separate vector of borrowed pointers, so the
// section's list may change while a caller goes through it.
template <class Bar, class Condition>
std::vector<ZuSBEBarEO*> select(const std::list<Bar*>& bars, const Condition& condition)
{
    std::vector<ZuSBEBarEO*> selected;
    std::ranges::copy_if(bars, std::back_inserter(selected), condition);
    return selected;
}

auto hasBizType(int bizType)
{
    // The type is captured by value because the returned lambda outlives this call.
    return [bizType](const ZuSBEPointBarEO* bar) { return bar->getPointBarBizType() == bizType; };
}

// A bar without a description matches no type, so deleting by type leaves it in place.
auto hasDescriptionOf(int barType)
{
    return [barType](const ZuSBEBarEO* bar) {
        const ZuSBEBarInfoEO* info = bar->getSBEBarInfo();
        return !missing(info, "pSBEBarInfo为空") && info->getTypeAsInteger() == barType;
    };
}

// The number of bars of a row that is laid by spacing is known only from the row: "5C16" for "C16@200".
// Empty for a row that has no bars.
QString countedText(const ZuSBEBarEO& bar, const ZuSBEBarInfoEO& info)
{
    // Without a spacing the description already holds its own count and can be shown as it is.
    if (info.getSpace(1) <= 0)
        return info.getAsString();
    if (bar.getGeoObjCount() == 0)
        return {};
    // The level serves as an index into the table of letters, so it must lie within that table.
    return intToStr(bar.getGeoObjCount()) + kBarLevelLetters[info.getBarLevel(0)] +
           floatToStr(info.getDiameter(0));
}

// For closed shapes the answer rests on the outside flag, so the hoops must have been classified
// before the label is built.
QString kindOfLineBar(const ZuSBELineBarEO& bar)
{
    switch (bar.getSegPolyType()) {
    case zu::SegPolyRectangle:
    case zu::SegPolyCircle:
    case zu::SegPolyClosed:
        return bar.getIsOutsideBar() ? kLabelOuterHoop : kLabelInnerHoop;
    case zu::SegPolySingle:
    case zu::SegPolyOpen:
        return kLabelTieBar;
    }
    return kLabelOtherBar;
}

} // namespace

// The pointers stay owned by the section. A label type that is not listed gives an empty vector,
// which callers can loop over without a test.
std::vector<ZuSBEBarEO*> ZuSBESectionBarEO::getBarsByLabelType(ZuSBEEditLabelType type) const
{
    switch (type) {
    case EditLabelAllVertBars:
        return {m_lstPointBars.begin(), m_lstPointBars.end()};
    case EditLabelHoops:
        return {m_lstLineBars.begin(), m_lstLineBars.end()};
    case EditLabelCornerBars:
        return select(m_lstPointBars, hasBizType(ColumnCornerBar));
    case EditLabelOtherVertBars:
        return select(m_lstPointBars, hasBizType(ColumnOtherBar));
    case EditLabelSide3:
    case EditLabelSide2:
    case EditLabelSide1:
    case EditLabelSide0:
        // The cheap test of the bar's type comes first, so geometry is examined for side bars
        // only. A side bar that lies on no side gets -1 and so appears under no side label.
        return select(m_lstPointBars, [this, side = sideOfLabel(type)](const ZuSBEPointBarEO* bar) {
            return bar->getPointBarBizType() == ColumnSideBar && parseSideBarIndex(*bar) == side;
        });
    default:
        return {};
    }
}

// Places a bar by its first point alone. Where that point lies on two guide lines, as at a corner,
// the lower index wins.
int ZuSBESectionBarEO::parseSideBarIndex(const ZuSBEPointBarEO& bar) const
{
    if (missing(m_pPolygonMgr, "m_pPolygonMgr为空") || bar.getPointCount() == 0)
        return -1;
    // An outline with fewer than four guide lines is searched only as far as it goes, which keeps
    // the index valid.
    const int count = std::min(kSideCount, m_pPolygonMgr->getGuildLineCount());
    for (int i = 0; i < count; ++i) {
        const auto& line = m_pPolygonMgr->getGuildLineByIndex(i)->line();
        if (line && tqv::line2dPointPosition(bar.getPoint(0), line->StartPoint(), line->EndPoint()) == 0)
            return i;
    }
    return -1;
}

QList<ZuSBEBarEO*> ZuSBESectionBarEO::getPointBarsByBizType(int bizType) const
{
    const std::vector<ZuSBEBarEO*> bars = select(m_lstPointBars, hasBizType(bizType));
    return {bars.begin(), bars.end()};
}

// Joins the texts of the label's bars with plus signs: a bar "4C20" and a row "C16@200" that holds
// 5 bars give "4C20+5C16", which the parse rule then turns into the label's text for this element
// type.
QString ZuSBESectionBarEO::mergeInputPointBars(ZuSBEEditLabelType type) const
{
    QStringList texts;
    for (const ZuSBEBarEO* bar : getBarsByLabelType(type)) {
        const auto* pointBar = dynamic_cast<const ZuSBEPointBarEO*>(bar);
        // A bar marked as deleted can still be in the list, and its count must not enter the sum.
        if (pointBar && pointBar->isDeleted())
            continue;
        if (!missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            texts.append(countedText(*bar, *bar->getSBEBarInfo()));
    }
    texts.removeAll(QString()); // one empty part would keep all others from being added up
    return ZuSBEPointBarParseRule::transBarInfoText(m_nElementType, texts.join('+'));
}

void ZuSBESectionBarEO::deleteOneSidePointBar(ZuSBEEditLabelType type)
{
    // The guard matters because getBarsByLabelType also answers for wider labels; without it, the
    // label for all vertical bars would delete every point bar.
    if (isSideLabel(type))
        deleteBars(getBarsByLabelType(type));
}

void ZuSBESectionBarEO::deletePointBars(int barType)
{
    // The selection is complete before the first bar goes, so the deletion does not disturb a walk
    // through m_lstPointBars.
    deleteBars(select(m_lstPointBars, hasDescriptionOf(barType)));
}

void ZuSBESectionBarEO::deleteLineBars(int barType)
{
    deleteBars(select(m_lstLineBars, hasDescriptionOf(barType)));
}

void ZuSBESectionBarEO::deletePointBarsByBizType(int bizType)
{
    deleteBars(select(m_lstPointBars, hasBizType(bizType)));
}

// Gives true when each line bar among the bars took the text. Null entries and bars of other kinds
// are passed over and do not count as refusals. After false, some bars may already have the new
// description.
bool ZuSBESectionBarEO::modifyLineBarInfo(const std::vector<ZuSBEBarEO*>& bars, const QString& text)
{
    if (bars.empty() || text.trimmed().isEmpty()) // the grammars take blanks for "no description"
        return false;

    const QString cleanedText = ZuSBEBarInfoParseUtil::removeExcessLineBarInfo(text, this);
    bool isAccepted = true;
    for (ZuSBEBarEO* bar : bars) {
        if (missing(bar, "pBar为空"))
            continue;
        auto* lineBar = dynamic_cast<ZuSBELineBarEO*>(bar);
        if (!lineBar)
            continue;
        // Tie bars are parsed from the text as typed, the other line bars from the cleaned one.
        const QString& barText = lineBar->getClassType() == TieBarClass ? text : cleanedText;
        // Parsed anew for each bar, because setBarInfo takes the object over by move and two bars
        // cannot share one.
        auto info = ZuSBEBarInfoEO::createSBEBarInfo(m_pBarBuilder, barText, LineBar);
        if (info)
            lineBar->setBarInfo(std::move(info));
        else
            isAccepted = false; // the bar keeps its description
    }
    // Runs once after the loop, and also after a refusal, since other bars may have changed.
    checkBarInfosAndRecalcHooks();
    return isAccepted;
}

QString ZuSBESectionBarEO::buildLineBarInfoStr(const ZuSBELineBarEO* bar) const
{
    if (missing(bar, "pLineBar为空") || missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
        return {};
    return kindOfLineBar(*bar) + ' ' + bar->getSBEBarInfo()->getAsString();
}

// The lengths 500, 300, 500, 300 give "300*500", whichever side comes first. The lengths 300, 400,
// 500 give "300+400+500", and so do four lengths whose opposite sides differ: they are joined in
// the given order.
QString ZuSBESectionBarEO::buildHoopBarLengthStr(const std::vector<int>& lengths) const
{
    const bool isRectangle = lengths.size() == 4 && lengths[0] == lengths[2] && lengths[1] == lengths[3];
    if (isRectangle) {
        // std::minmax returns references to its arguments; they stay valid here because they point
        // into the caller's vector, which temporaries would not allow.
        const auto [shorter, longer] = std::minmax(lengths[0], lengths[1]);
        return intToStr(shorter) + '*' + intToStr(longer);
    }
    QStringList texts;
    for (const int length : lengths)
        texts.append(intToStr(length));
    return texts.join('+');
}
