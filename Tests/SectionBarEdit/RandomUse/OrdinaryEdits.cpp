/*
 * Plays a user who changes a section by toolbar actions, clicks and keys, with choices drawn from
 * the random series, and tells in words what was done. edit() picks a kind of edit and tries it
 * until a method returns a story; an empty string means that there was no fitting place. The
 * methods that lay bars mostly ask m_places for room first, then start a tool through
 * beginPointBars or beginLineBars, and click last. A try can give up with a tool still running, so
 * becomeIdle has to come before the next one. m_size lives on between the calls and keeps repeated
 * resizing within bounds.
 */
#include "SectionBarEdit/RandomUse/OrdinaryEdits.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/EditRule/ZuBarBaseCheckRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBETieBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "SectionBarEdit/FrameProbe.h"
#include "Support/BuiltFromSection.h"

#include <QCheckBox>
#include <QRegularExpression>

namespace {

constexpr int kTries = 8;          // of one kind of edit, at places by chance
constexpr double kThickerBar = 12; // a guide line moves by less to make room for one
constexpr double kOnLine = 0.1;    // a bar on a point of the grid can stand farther beside a guide line
constexpr double kGrid = 100;      // between its lines
constexpr double kSpread = 200;    // of the three bars of a circle, whose rounding it magnifies
constexpr double kThin = 160;      // guide lines far inside leave no room for bars
constexpr double kLargestSize = 1.4, kSmallestSize = 0.9;

QString textOf(const CanvasDriver::Point& point)
{
    return QString(" (%1, %2)").arg(point.x, 0, 'f', 1).arg(point.y, 0, 'f', 1);
}

QString textOf(const std::vector<CanvasDriver::Point>& points)
{
    QString text;
    for (const auto& point : points)
        text += textOf(point);
    return text;
}

bool isOnGrid(const CanvasDriver::Point& point)
{
    // The remainder is the signed distance to the nearest grid line, 30 for 130 and -30 for 170,
    // so it is zero on the lines of negative coordinates too.
    return std::remainder(point.x, kGrid) == 0 && std::remainder(point.y, kGrid) == 0;
}

// A row on a longer side can get a bar where another one stands. Of a section that it opens the editor doesn't tell it.
QString overlapOf(ZuSBESectionBarEO& section)
{
    QString overlap;
    // Only the text that the rule writes is used; resize and changeCover add it to their stories.
    ZuBarBaseCheckRule().checkBarPos(&section, overlap);
    return overlap;
}

hxr::CVec2<double> middleOf(const hxr::CCurve2d& curve, double share = 0.5)
{
    // The share is measured along the curve, so on an arc the point lies on the arc and not on its
    // chord.
    return curve.GetPoint(curve.Length() * share);
}

} // namespace

QString OrdinaryEdits::reinforce()
{
    // Rows take every second side, so only an even number of corners is reached completely: with
    // four, sides 0 and 2 touch each corner once.
    if (!isColumn() && isStraight() && m_places.corners().size() % 2 == 0 && below(2)) {
        // A statement of its own, as the operands of + have no fixed order and the hoop needs the
        // bars of the rows in the corners.
        const QString rows = layRowsWithEnds();
        return rows + "; " + layHoop();
    }
    const QString text = "1C" + anyBarDiameter();
    beginPointBars(text, "m_acPointDrawPoint");
    // The corner is asked for anew after each click, because a list taken before would hold
    // outdated places.
    for (auto corner = m_places.emptyCorner(); corner; corner = m_places.emptyCorner())
        m_editor.click(*corner); // the others move with its bar
    // Ends the point tool before layHoop starts its own.
    becomeIdle();
    return text + " in" + textOf(m_places.corners()) + "; " + layHoop();
}

QString OrdinaryEdits::edit()
{
    // Repeated entries raise the odds: changeText has 3 of 22 chances, layBar 2, the others one
    // each.
    static constexpr QString (OrdinaryEdits::*kEdits[])() = {
        &OrdinaryEdits::layBar,        &OrdinaryEdits::layBar,        &OrdinaryEdits::layBarBesideLeg,
        &OrdinaryEdits::layRow,        &OrdinaryEdits::layCornerBars, &OrdinaryEdits::laySideBars,
        &OrdinaryEdits::layRectangle,  &OrdinaryEdits::layHoop,       &OrdinaryEdits::layCircle,
        &OrdinaryEdits::layOpenBar,    &OrdinaryEdits::layTies,       &OrdinaryEdits::changeHook,
        &OrdinaryEdits::changeLabel,   &OrdinaryEdits::changeText,    &OrdinaryEdits::changeText,
        &OrdinaryEdits::changeText,    &OrdinaryEdits::deleteBar,     &OrdinaryEdits::alignBar,
        &OrdinaryEdits::moveGuideLine, &OrdinaryEdits::resize,        &OrdinaryEdits::changeCover,
        &OrdinaryEdits::reopen};
    QString story;
    // A kind without success in all its tries gives way to a new pick. The loop comes to an end
    // because reopen and changeCover always have a story.
    while (story.isEmpty()) {
        const auto change = oneOf(kEdits);
        for (int i = 0; i < kTries && story.isEmpty(); ++i) {
            becomeIdle();
            story = (this->*change)();
        }
    }
    becomeIdle();
    // Fetched after the last Escape, so that messages caused by ending the edit are told as well.
    const QStringList told = m_editor.takeMessages();
    return told.isEmpty() ? story : story + " [" + told.join("; ") + "]";
}

// Longitudinal bars

QString OrdinaryEdits::layBar()
{
    const hxr::CCurve2d& line = *oneOf(m_places.guideLines());
    // Gives shares from 0.2 to 0.8, which keeps the bar away from the ends of the guide line.
    const Point place = middleOf(line, (2 + below(7)) / 10.0);
    if (!m_places.hasRoomAt(place))
        return {};
    const QString text = "1C" + anyBarDiameter();
    beginPointBars(text, "m_acPointDrawPoint");
    m_editor.move(place);
    // The preview shows where the click would put the bar. Asking it before the click lets the try
    // end without having changed the section.
    const Point shown = shownPointBars(m_editor).front();
    if (!shown.IsEqualTo(place, kThickerBar) || isOnGrid(shown)) // beside a line bar, or on no guide line
        return {};
    m_editor.leftClick();
    return text + " at" + textOf(place);
}

QString OrdinaryEdits::layRow()
{
    const Points all = m_places.corners();
    const int count = 2 + below(3);
    // No index is drawn from an empty list; the return below handles that case.
    const int side = all.empty() ? 0 : below(all.size());
    if (all.empty())
        return {};
    // The last side wraps around: with four corners, side 3 runs from corner 3 to corner 0.
    const Points ends = {all[side], all[(side + 1) % all.size()]};
    const auto line = m_places.guideLineBetween(ends[0], ends[1]);
    // The corners at both ends are left out, so the bars make one gap more than their number:
    // three bars need four times kRoom.
    if (!line || line->Length() < (count + 1) * PlacesForBars::kRoom)
        return {};
    // Tests the places where the bars will stand; three bars come to 0.25, 0.5 and 0.75 of the
    // line.
    for (int i = 1; i <= count; ++i) {
        if (!m_places.hasRoomAt(middleOf(*line, double(i) / (count + 1))))
            return {};
    }
    const bool isArc = isArched(ends[0], ends[1]);
    // Both forms hold the same number of bars, so the check above fits either: for 4 it is "4C.."
    // or "3C..+1C..".
    const QString text = below(2)
                             ? QString("%1C%2").arg(count).arg(anyBarDiameter())
                             : QString("%1C%2+1C%3").arg(count - 1).arg(anyBarDiameter(), anyBarDiameter());
    beginPointBars(text, isArc ? "m_acPointDraw3PtArc" : "m_acPointDrawLine");
    // Ortho would force the second click onto a horizontal or vertical line, but a side can be
    // slanted.
    m_editor.canvas().ortho(false);
    // Unticked to match the places tested above, which leave out both ends.
    tickRowEnds(Qt::Unchecked);
    m_editor.click(ends[0]);
    // The arc tool takes start, a point on the arc and end, in this order.
    if (isArc)
        m_editor.click(middleOf(*line));
    m_editor.click(ends[1]);
    return (isArc ? "arched row " : "row ") + text + textOf(ends);
}

// Along every second side, from the longer one of the first two: not along chamfers
QString OrdinaryEdits::layRowsWithEnds()
{
    const QString text = "C" + anyBarDiameter() + "@150";
    beginPointBars(text, "m_acPointDrawLine");
    m_editor.canvas().ortho(false);
    tickRowEnds(Qt::Checked);
    Points ends = m_places.corners();
    // The size is tested first because ends[2] needs a third corner. The flag then serves as the
    // first index: with sides of 50 and 400 the loop starts at 1 and goes on with 3.
    const bool isSecondLonger = ends.size() > 2 && ends[0].DistanceTo(ends[1]) < ends[1].DistanceTo(ends[2]);
    for (std::size_t side = isSecondLonger; side < ends.size(); side += 2) {
        m_editor.click(ends[side]);
        m_editor.click(ends[(side + 1) % ends.size()]);
        // The side index stays valid only while the corners keep their number and order.
        ends = m_places.corners(); // its bars have moved them
    }
    becomeIdle();
    return "rows " + text + " between" + textOf(ends);
}

QString OrdinaryEdits::layCornerBars()
{
    if (!isColumn() || m_places.hasLegAcrossShortArch())
        return {};
    // One bar for each corner, so the number in the text has to follow the outline.
    const QString text = QString("%1C%2").arg(m_places.corners().size()).arg(anyBarDiameter());
    beginPointBars(text, "m_acPointSetMultiCorner");
    m_editor.rightClick();
    return "corner bars " + text;
}

QString OrdinaryEdits::laySideBars()
{
    const Points corners = m_places.corners();
    if (!isColumn() || corners.empty() || m_places.hasTieAtSides())
        return {};
    const int side = below(corners.size());
    const auto line = m_places.guideLineBetween(corners[side], corners[(side + 1) % corners.size()]);
    const int count = 1 + below(3);
    if (!line || line->Length() < (count + 1) * PlacesForBars::kRoom)
        return {};
    const Point place = middleOf(*line, 0.4);
    const QString text = QString("%1C%2").arg(count).arg(anyBarDiameter());
    beginPointBars(text, "m_acSetSideBar");
    m_editor.click(place);
    return "side bars " + text + " at" + textOf(place);
}

// It touches a leg of a line bar, on either side.
QString OrdinaryEdits::layBarBesideLeg()
{
    if (m_editor.section().getLineBars().empty())
        return {};
    const ZuSBELineBarEO* lineBar = oneOf(m_editor.section().getLineBars());
    const hxr::CCurve2d& leg = *lineBar->getLine(below(lineBar->getLineCount()));
    const QString diameter = anyBarDiameter();
    const Point onLeg = middleOf(leg, (2 + below(7)) / 10.0);
    // A vector of length 1 square to the leg, to its left or right with equal chance.
    const Point across = (leg.EndPoint() - leg.StartPoint()).Normalized().TurnedLeft() * (below(2) ? 1 : -1);
    // Centres of touching bars are half the sum of the diameters apart: 20 and 10 give 15.
    const double apart = (diameter.toDouble() + lineBar->getDiameter(0)) / 2;
    const Point place = onLeg + across * apart;
    // An arc is refused because the direction was taken from its chord, which is not square to the
    // curve at any other place.
    if (leg.Type() != hxr::CCurve2d::StraightLine || !m_places.hasRoomAt(place) ||
        m_places.hasOtherLineBarNear(place, *lineBar))
        return {};
    beginPointBars("1C" + diameter, "m_acPointDrawPoint");
    // The mouse stops short, at 70 percent of the distance, 10.5 for 15, so the editor itself has
    // to bring the bar to the touching place. The preview must then show it there.
    m_editor.move(onLeg + across * apart * 0.7);
    if (!shownPointBars(m_editor).front().IsEqualTo(place, kOnLine)) // on the grid
        return {};
    m_editor.leftClick();
    return "1C" + diameter + " beside a leg, at" + textOf(place);
}

// Line bars

QString OrdinaryEdits::layRectangle()
{
    const Points bars = m_editor.pointBarPlaces();
    if (bars.size() < 4)
        return {};
    const Point first = oneOf(bars), second = oneOf(bars);
    const auto hasBarAt = [&](const Point& place) {
        return std::ranges::any_of(
            bars, [&](const Point& bar) { return bar.IsEqualTo(place, PlacesForBars::kOnSameLine); });
    };
    // The two bars are opposite corners and the other two are derived from them. If both picks are
    // the same bar, or share an x or y, a side has no length and the check below refuses it.
    const Points around = {first, {second.x, first.y}, second, {first.x, second.y}};
    for (int i = 0; i < 4; ++i) {
        const Point &from = around[i], &to = around[(i + 1) % 4];
        // As each corner is "from" once, one round checks all four bars and all four sides.
        if (from.DistanceTo(to) < PlacesForBars::kRoom / 2 || !hasBarAt(from) ||
            !m_places.hasClearWay(from, to))
            return {};
    }
    const QString text = anyHoop();
    beginLineBars(text, "m_acLineDrawRect", true);
    m_editor.click(first);
    m_editor.click(second);
    return "rectangle " + text + textOf(Points{first, second});
}

QString OrdinaryEdits::layHoop()
{
    Points bars = m_places.cornerBars();
    if (bars.size() < 3)
        return {};
    // Start and direction vary while the order around the outline stays: A B C D turned by one is
    // B C D A, and reversed it is A D C B.
    std::rotate(bars.begin(), bars.begin() + below(bars.size()), bars.end());
    if (below(2))
        std::reverse(bars.begin(), bars.end());
    // The first bar is added again only after turning and reversing, so that the last click closes
    // the hoop.
    bars.push_back(bars.front());
    return "hoop " + drawLineBar(bars, anyHoop(), true);
}

QString OrdinaryEdits::layCircle()
{
    const Points bars = m_editor.pointBarPlaces();
    if (!isCircle() || bars.size() < 3)
        return {};
    const Points clicked = {oneOf(bars), oneOf(bars), oneOf(bars)};
    // Compares all three pairs, the last with the first too, so the same bar picked twice is
    // refused with a distance of 0.
    for (int i = 0; i < 3; ++i) {
        if (clicked[i].DistanceTo(clicked[(i + 1) % 3]) < kSpread)
            return {};
    }
    const QString text = anyHoop();
    beginLineBars(text, "m_acLineDraw3PtCir", true);
    for (const Point& bar : clicked)
        m_editor.click(bar);
    return "circle " + text + textOf(clicked);
}

QString OrdinaryEdits::layOpenBar()
{
    Points bars;
    if (below(2)) { // along the sides
        const Points all = m_places.cornerBars();
        const int first = all.empty() ? 0 : below(all.size());
        // Two to four neighbouring corners. If the section has fewer than wanted, the loop doesn't
        // start and the empty list ends the try below.
        for (int i = 0, count = 2 + below(3); i < count && count <= int(all.size()); ++i)
            bars.push_back(all[(first + i) % all.size()]);
    } else if (const Points all = m_editor.pointBarPlaces(); !all.empty()) { // across
        bars = {oneOf(all), oneOf(all)};
    }
    for (std::size_t i = 1; i < bars.size(); ++i) {
        // Refuses one bar picked twice, too. A leg along an arch needs no clear straight way, as
        // drawLineBar can lead it around the arch.
        if (bars[i].DistanceTo(bars[i - 1]) < PlacesForBars::kRoom ||
            (!isArched(bars[i - 1], bars[i]) && !m_places.hasClearWay(bars[i - 1], bars[i])))
            return {};
    }
    return bars.size() < 2 ? QString() : "open bar " + drawLineBar(bars, anyHoop(), false);
}

QString OrdinaryEdits::drawLineBar(const Points& bars, const QString& text, bool isHoop)
{
    beginLineBars(text, "m_acLineDrawLine", isHoop);
    m_editor.canvas().ortho(false);
    m_editor.click(bars.front());
    QString story = text + textOf(bars.front());
    for (std::size_t i = 1; i < bars.size(); ++i) {
        const Point &from = bars[i - 1], &to = bars[i];
        // isArched has to come first, as followsArch relies on the guide line between both points.
        // The answer is kept because followsArch can draw by chance, and a second call could
        // differ from what was drawn.
        const bool isArc = isArched(from, to) && followsArch(from, to);
        if (isArc) {
            const Point middle = middleOf(*m_places.guideLineBetween(from, to));
            m_editor.press("m_acLineDraw3PtArc");
            m_editor.click(middle);
            story += " by" + textOf(middle) + " to";
        }
        m_editor.click(to);
        story += textOf(to);
        // Back to straight legs, or the next corner would be taken for the middle of another arc.
        if (isArc)
            m_editor.press("m_acLineDrawLine");
    }
    m_editor.rightClick();
    return story;
}

QString OrdinaryEdits::layTies()
{
    std::vector<const ZuSBEPointBarEO*> rows;
    for (const ZuSBEPointBarEO* bar : m_editor.section().getPointBars()) {
        // Single bars are left out, so point 1, which is clicked below, exists in both rows.
        if (bar->getPointCount() > 1)
            rows.push_back(bar);
    }
    if (!isRFElementType(m_editor.section().getElementType()) || rows.size() < 2)
        return {};
    const ZuSBEPointBarEO *first = oneOf(rows), *second = oneOf(rows);
    // Only rows of one length and one spacing keep the same number of bars.
    if (first == second || first->getPointCount() != second->getPointCount() ||
        first->getSBEBarInfo()->getSpace(1) != second->getSBEBarInfo()->getSpace(1))
        return {};
    const int last = first->getPointCount() - 1;
    const Point start = first->getPoint(0), end = first->getPoint(last);
    const Point otherStart = second->getPoint(0), otherEnd = second->getPoint(last);
    if (std::abs(start.DistanceTo(end) - otherStart.DistanceTo(otherEnd)) > kOnLine)
        return {};
    // The rows can run in opposite directions, so the pairing with the shorter way in total
    // counts. For rows of 300 that lie 200 apart and run against each other, equal indices give
    // about 721 and swapped ones 400, so bar i is paired with last - i.
    const bool isReversed = start.DistanceTo(otherStart) + end.DistanceTo(otherEnd) >
                            start.DistanceTo(otherEnd) + end.DistanceTo(otherStart);
    for (int i = 0; i <= last; ++i) {
        // Every tie needs a free way, not just the one that is clicked.
        if (!m_places.hasClearWay(first->getPoint(i), second->getPoint(isReversed ? last - i : i)))
            return {};
    }
    const Points clicked = {first->getPoint(1), second->getPoint(1)};
    const QString text = anyHoop();
    beginLineBars(text, "m_acArrangeTieBar", true);
    for (const Point& click : clicked)
        m_editor.click(click);
    return "ties " + text + textOf(clicked);
}

QString OrdinaryEdits::changeHook()
{
    if (m_editor.section().getLineBars().empty())
        return {};
    const ZuSBELineBarEO* bar = oneOf(m_editor.section().getLineBars());
    const HookCurves& hook = below(2) ? bar->getStartHookLines() : bar->getEndHookLines();
    // Checked before the first action, as a bar without a hook at this end offers nothing to
    // click.
    if (hook.empty())
        return {};
    const Point place = middleOf(*hook.front());
    m_editor.press("m_acLineBar");
    m_editor.press("m_acEditHook");
    m_editor.click(place);
    m_editor.rightClick();
    const QFrame& box = *m_editor.frame().getEditHook();
    // The click can have picked something without a hook to edit; then no box appears and nothing
    // is changed.
    if (!box.isVisible())
        return {};
    auto* angle = box.findChild<QComboBox*>();
    angle->setCurrentIndex(below(angle->count()));
    const QString text = angle->currentText();
    m_editor.key(Qt::Key_Return);
    return "hook " + text + " at" + textOf(place);
}

// Changes

QString OrdinaryEdits::changeLabel()
{
    std::vector<const ZuSBEBarEditLabelVO*> labels;
    for (const ZuSBEBaseVO* vo : m_editor.viewModel().getViewObjByType(VOBarEditLabel)) {
        if (vo->visible())
            labels.push_back(static_cast<const ZuSBEBarEditLabelVO*>(vo));
    }
    if (labels.empty())
        return {};
    const ZuSBEBarEditLabelVO* label = oneOf(labels);
    const ZuSBEEditLabelType type = label->getLabelType();
    const int cornerCount = m_places.corners().size();
    QString text = QString("%1C%2").arg(1 + below(2)).arg(anyBarDiameter());
    // With ties at the sides only the label of the hoops is changed, the others stay as they are.
    if (type != EditLabelHoops && m_places.hasTieAtSides())
        return {};
    if (type == EditLabelHoops)
        text = anyHoop();
    else if (type == EditLabelAllVertBars)
        text = QString("%1C%2").arg(cornerCount * (1 + below(2))).arg(anyBarDiameter());
    else if (type == EditLabelCornerBars)
        text = "4C" + anyBarDiameter();
    m_editor.click(label->getBoundBox().Center());
    // Without an edit that has the focus the click opened no label, and there is nothing to type
    // into.
    if (!m_editor.focusedEdit())
        return {};
    m_editor.typeInto(m_editor.focusedEdit(), text);
    return QString("label %1 becomes %2").arg(type).arg(text);
}

QString OrdinaryEdits::changeText()
{
    ZuSBEBarEO* bar = select(anyBar());
    if (!bar)
        return {};
    const auto* row = dynamic_cast<const ZuSBEPointBarEO*>(bar);
    // A row tied to another one must keep its number of bars, so only a row without ties in the
    // section may get a wholly new text.
    const bool isFreeRow = row && !row->getMultiFormula().isEmpty() && !hasTies();
    // Otherwise only letters and diameters change, while number and spacing stay.
    const QString text = isFreeRow && below(2)
                             ? anyRow()
                             : withOtherDiameters(bar->getSBEBarInfo()->getAsString(), bar->isPoint());
    if (isFreeRow && !hasRoomFor(text, *row))
        return {};
    const int id = bar->getSBEID();
    m_editor.typeBarInfo(text);
    return QString("bar %1 becomes %2").arg(id).arg(text);
}

// For concrete between the bars, and for a hook around each
bool OrdinaryEdits::hasRoomFor(const QString& text, const ZuSBEPointBarEO& row) const
{
    // "5C20" gives 5. "C16@150" has nothing before the C and gives 0, so the length asked for is
    // negative and any curve will do.
    const int count = text.section('C', 0, 0).toInt(); // 0 by spacing
    const auto line = ZuSBETieBarFormulaRule::getPointBarCurve(&row, &m_editor.section());
    // The bars at both ends count here, so five bars have four gaps.
    return line && line->Length() >= (count - 1) * PlacesForBars::kRoom;
}

QString OrdinaryEdits::deleteBar()
{
    const ZuSBEBarEO* bar = select(anyBar());
    if (!bar)
        return {};
    // Read before the key is pressed, as the bar must not be used after it is deleted.
    const int id = bar->getSBEID();
    m_editor.key(Qt::Key_Delete);
    return QString("bar %1 is deleted").arg(id);
}

// Only onto another guide line or along its own
QString OrdinaryEdits::alignBar()
{
    const Points bars = m_editor.pointBarPlaces();
    if (bars.size() < 2)
        return {};
    const Point reference = oneOf(bars), aligned = oneOf(bars);
    const hxr::CCurve2d* line = oneOf(m_places.guideLines());
    if (line->Type() != hxr::CCurve2d::StraightLine || reference == aligned)
        return {};
    const Point along = (line->EndPoint() - line->StartPoint()).Normalized();
    // Projects the bar onto the line through the reference that runs parallel to the guide line:
    // with the reference at (0, 0), the bar at (300, 40) and a horizontal line, it comes to (300,
    // 0).
    const Point place = reference + along * along.Dot(aligned - reference);
    if (m_places.guideLinesAt(place, kOnLine) == 0 || !m_places.hasRoomAt(place))
        return {};
    const Point click = middleOf(*line, 0.4);
    // The click has to mean one guide line, so a place where a second one is within reach of the
    // pick is left out.
    if (m_places.guideLinesAt(click, PlacesForBars::kPickDistance) > 1)
        return {};
    m_editor.press("m_acPointBar");
    m_editor.press("m_acPointAlignBar");
    // The order matters: first the bar that stays, then the one that moves, last the line that
    // gives the direction.
    for (const Point& point : {reference, aligned, click})
        m_editor.click(point);
    return "aligned" + textOf(Points{reference, aligned, click});
}

QString OrdinaryEdits::moveGuideLine()
{
    if (!isLineMember())
        return {};
    // One time in three all lines go back to automatic, so that moved ones don't just pile up.
    if (below(3) == 0) {
        m_editor.press("m_acSetGuildLineAT");
        return "all guide lines are automatic";
    }
    const Point place = middleOf(*oneOf(m_places.guideLines()), 0.4);
    const bool isThin = built::thinnestPlaceOf(built::builtFrom(m_editor.section()).sides) < kThin;
    // A thin section gets the smallest offset only.
    const QString offset = isThin ? "40" : oneOf(QStringList{"40", "50", "bhc+dp+dl"});
    m_editor.press("m_acSetGuildLineMT");
    m_editor.click(place);
    // Nothing was picked, so the right click would have no line to open the dialog for.
    if (m_editor.viewModel().getSelectedSelectableObjs().isEmpty())
        return {};
    // Has to be set up before the right click, which brings up the dialog that it answers.
    m_editor.answerNext([offset](const tqv::ShownDialog& shown) {
        shown.dialog->findChild<QComboBox*>()->setEditText(offset);
        QMetaObject::invokeMethod(shown.dialog, "slotOKClicked");
        return shown.dialog->result();
    });
    m_editor.rightClick();
    return "guide line at" + textOf(place) + " is moved to " + offset;
}

QString OrdinaryEdits::resize()
{
    const double factor = oneOf(std::vector{0.9, 0.95, 1.1, 1.25});
    // m_size is the product of all factors so far: after 1.25, a further 1.1 gives 1.375 and
    // passes, while another 1.25 gives 1.56 and is refused.
    if (m_size * factor > kLargestSize || m_size * factor < kSmallestSize)
        return {};
    m_size *= factor;
    std::vector<outlines::Corner> corners;
    for (const hxr::CCurve2d* edge : m_editor.outline().getPolygon()->GetCurves()) {
        const hxr::CArc2d* arc = hxr::AsArc(*edge);
        // The coordinates are scaled from the origin. The bulge is a ratio that describes the
        // shape of the arc, so it stays the same at any size.
        corners.push_back(
            {edge->StartPoint().x * factor, edge->StartPoint().y * factor, arc ? arc->GetBulge() : 0});
    }
    pelk::IElement* member = m_editor.canvas().getAppService()->getCurObject();
    // Taken before the editor is closed, since the branch for arcs finds the member again by its
    // id alone.
    const pelk::ElementId id = member->GetElementId();
    bool isChanged = false;
    if (isStraight()) {
        Points points;
        for (const outlines::Corner& corner : corners)
            points.emplace_back(corner.x, corner.y);
        isChanged = m_editor.session().setOutline(member, points);
        m_editor.settle();
    } else {
        // An outline with arcs is set while the editor is closed, and the member is then opened
        // anew. A straight one changes in the open editor.
        m_editor.close();
        isChanged = m_editor.samples().members().setOutline(id, *hxr::CRefPtr(outlines::make(corners)));
        m_editor.open(id.AsInt64());
    }
    if (!isChanged)
        qFatal("the outline is refused");
    return QString("the outline grows by %1 %2").arg(factor).arg(overlapOf(m_editor.section()));
}

// For all members of the floor
QString OrdinaryEdits::changeCover()
{
    const int cover = oneOf(std::vector{15, 20, 25, 30, 40});
    auto* floors = zu::IZuFloorSettingsMgr::Get();
    const pelk::IElement* member = m_editor.canvas().getAppService()->getCurObject();
    floors->SetFloor(member->GetDocument(), floors->GetFloor(member), {.protectiveCoat = cover});
    // The cover was set in the floor settings and not in the section, so the editor is opened
    // again to work with it.
    m_editor.reopen();
    return QString("reopened with a cover of %1 %2").arg(cover).arg(overlapOf(m_editor.section()));
}

QString OrdinaryEdits::reopen()
{
    m_editor.reopen();
    return "reopened";
}

// Steps

void OrdinaryEdits::becomeIdle()
{
    // Also sent when nothing is running, since edit() calls this before each try and once more
    // after the story.
    for (int i = 0; i < 3; ++i)
        m_editor.key(Qt::Key_Escape);
}

void OrdinaryEdits::beginPointBars(const QString& text, const char* action)
{
    m_editor.press("m_acPointBar");
    // The text comes before the action, so that the tool starts with the bars it is to lay.
    m_editor.typeBarInfo(text);
    m_editor.press(action);
}

void OrdinaryEdits::tickRowEnds(Qt::CheckState state)
{
    for (QCheckBox* box : m_editor.frame().getStartEndFrame()->findChildren<QCheckBox*>()) {
        // A click toggles the box, so it goes only to those in the other state. Unlike setting the
        // state, it also sends the clicked signal, as the mouse would.
        if (box->checkState() != state)
            box->click();
    }
}

void OrdinaryEdits::beginLineBars(const QString& text, const char* action, bool isHoop)
{
    m_editor.press("m_acLineBar");
    // Only line members choose between hoop and straight bar; for others isHoop has no effect.
    if (isLineMember())
        m_editor.press(isHoop ? "m_acHoopBarSelect" : "m_acStraightSelect");
    m_editor.typeBarInfo(text);
    m_editor.press(action);
}

ZuSBEBarEO* OrdinaryEdits::anyBar()
{
    const auto bars = m_editor.section().getAllBars();
    // Null for a section without bars; select passes it on, so callers check only once.
    return bars.empty() ? nullptr : oneOf(bars);
}

ZuSBEBarEO* OrdinaryEdits::select(ZuSBEBarEO* bar)
{
    if (!bar)
        return nullptr;
    m_editor.press(bar->isPoint() ? "m_acPointBar" : "m_acLineBar");
    m_editor.press("m_acSelect");
    if (bar->isPoint())
        m_editor.click(static_cast<ZuSBEPointBarEO*>(bar)->getPoint(0));
    else
        m_editor.click(middleOf(*static_cast<ZuSBELineBarEO*>(bar)->getLine(0), 0.3));
    // The bar must be the only one selected. Where bars lie close together, the click can pick a
    // neighbour, and the edit would then change the wrong one.
    return m_editor.selectedBarIDs() == std::vector{bar->getSBEID()} ? bar : nullptr;
}

// The section

bool OrdinaryEdits::isColumn() const
{
    return isColumnElementType(m_editor.section().getElementType());
}

bool OrdinaryEdits::isLineMember() const
{
    return isCustomLineElementType(m_editor.section().getElementType());
}

bool OrdinaryEdits::isCircle() const
{
    return m_editor.outline().getPolygon()->IsCircle();
}

// They join the bars of two rows one by one, and run aslant where one row gets another number.
bool OrdinaryEdits::hasTies() const
{
    return std::ranges::any_of(m_editor.section().getLineBars(),
                               [](const ZuSBELineBarEO* bar) { return bar->getClassType() == TieBarClass; });
}

bool OrdinaryEdits::isArched(const Point& from, const Point& to) const
{
    const auto line = m_places.guideLineBetween(from, to);
    // False without a common guide line, and for a straight one too, as AsArc gives null there.
    return line && hxr::AsArc(*line);
}

bool OrdinaryEdits::followsArch(const Point& from, const Point& to)
{
    if (from.DistanceTo(to) < PlacesForBars::kRoom) // a click on its middle would pick a bar at its ends
        return false;
    const Point middle = middleOf(*m_places.guideLineBetween(from, to));
    // Where no straight leg fits, the arc is a must. Otherwise it is taken half of the time, and
    // only if nothing crosses near its middle, where the click goes.
    return !m_places.canRunStraight(from, to) || (!m_places.isCrossedNear(middle) && below(2));
}

bool OrdinaryEdits::isStraight() const
{
    return std::ranges::none_of(m_editor.outline().getPolygon()->GetCurves(),
                                [](const hxr::CCurve2d* edge) { return hxr::AsArc(*edge); });
}

// Texts

QString OrdinaryEdits::anyBarDiameter()
{
    return oneOf(isLineMember() ? QStringList{"8", "10", "12", "16", "20", "25"}
                                : QStringList{"16", "20", "25", "32"});
}

QString OrdinaryEdits::anyHoop()
{
    const QStringList diameters =
        isLineMember() ? QStringList{"6", "8", "10", "12"} : QStringList{"8", "10", "12", "14"};
    // Three of four texts get the letter C, the fourth an A.
    const QString bar = (below(4) ? "C" : "A") + oneOf(diameters);
    if (!isColumn())
        return bar + "@200";
    // Gives texts such as "C8@100", "C8@100/200" or "C8@100/C10@200". The second diameter is drawn
    // even when its form isn't chosen, so each form uses up equally many random numbers.
    return bar + "@100" + oneOf(QStringList{"", "/200", "/C" + oneOf(diameters) + "@200"}); // in two zones
}

QString OrdinaryEdits::anyRow()
{
    const QString diameter = anyBarDiameter();
    // Columns always get a number, from 1 to 5; elsewhere half of the rows are given by spacing.
    return isColumn() || below(2) ? QString("%1C%2").arg(1 + below(5)).arg(diameter)
                                  : QString("C%1@%2").arg(diameter, oneOf(QStringList{"100", "150", "200"}));
}

QString OrdinaryEdits::withOtherDiameters(QString text, bool isPointBar)
{
    // Matches a letter with its digits only: in "2C20@100" that is "C20", so the number before it
    // and the spacing stay.
    static const QRegularExpression kDiameter("[A-C]\\d+");
    for (int from = 0;;) {
        const auto match = kDiameter.match(text, from);
        if (!match.hasMatch())
            return text;
        // From the text of a hoop only the part before the first @ is used, "A8" of "A8@100/200".
        const QString other = isPointBar ? "C" + anyBarDiameter() : anyHoop().section('@', 0, 0);
        text.replace(match.capturedStart(), match.capturedLength(), other);
        // Goes on behind the new text, which would otherwise match again and keep the loop from
        // ending.
        from = match.capturedStart() + other.size();
    }
}
