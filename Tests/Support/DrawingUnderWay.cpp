/*
 * Puts an editor into the middle of a drawing command and drives it from there. The constructor
 * finds the command in a table, presses the bar layer, types the bar text, presses the drawing
 * action and makes the first clicks. What follows starts from that state, and the event loop is
 * emptied after each step.
 */
#include "Support/DrawingUnderWay.h"

#include "Geometry/CPolygon.h"

#include <QEventLoop>

#include <cmath>

namespace {

struct Drawing
{
    int command;
    const char* layer;
    const char* text;
    const char* action;
    // Clicks to make before the one that lays a bar: an arc through three points needs two.
    int firstClicks;
};

constexpr Drawing kDrawings[] = {
    {CmdRoot, "m_acPointBar", "1C20", "m_acSelect", 0},
    {CmdPointBar, "m_acPointBar", "1C20", "m_acPointDrawPoint", 0},
    {CmdPointBarRow, "m_acPointBar", "C20@200", "m_acPointDrawLine", 1},
    {CmdPointBarArc, "m_acPointBar", "12C20", "m_acPointDraw3PtArc", 2},
    {CmdLineBarRectangle, "m_acLineBar", "C10@100", "m_acLineDrawRect", 1},
    {CmdLineBar, "m_acLineBar", "C10@100", "m_acLineDrawLine", 2},
};

const Drawing& drawingOf(int command)
{
    return *std::ranges::find(kDrawings, command, &Drawing::command);
}

void processAllEvents()
{
    for (QEventLoop loop; loop.processEvents();) {
    }
}

} // namespace

DrawingUnderWay::DrawingUnderWay(int command, int pointBarCount, int hoopCount)
    : editor(makeLargeColumn(pointBarCount, hoopCount), sample::kRectangularColumn), m_command(command),
      m_formerBarCount(pointBarCount + hoopCount), m_places(editor.pointBarPlaces())
{
    const Drawing& drawing = drawingOf(command);
    editor.press(drawing.layer);
    editor.typeBarInfo(drawing.text);
    editor.press(drawing.action);
    editor.canvas().setStartEndFlag(0); // rows start on bars that are there
    editor.canvas().ortho(false);
    clickFirstPoints();
}

void DrawingUnderWay::move(const Point& point)
{
    editor.move(point);
    processAllEvents();
}

void DrawingUnderWay::click()
{
    editor.leftClick();
    processAllEvents();
}

void DrawingUnderWay::clickFirstPoints()
{
    const Point points[] = {barAt(1, false), barAt(3, true)};
    for (int i = 0; i < drawingOf(m_command).firstClicks; ++i)
        editor.click(points[i]);
    processAllEvents();
}

bool DrawingUnderWay::isUnderWay() const
{
    // The step must fit the table too: 0 for the single point bar, above 0 for a row after its
    // first click.
    return editor.command() == m_command && (editor.step() > 0) == (drawingOf(m_command).firstClicks > 0);
}

DrawingUnderWay::Point DrawingUnderWay::nextPlace() const
{
    return m_command == CmdPointBar ? (barAt(3, false) + barAt(4, true)) * 0.5 : barAt(4, true);
}

std::vector<DrawingUnderWay::Point> DrawingUnderWay::sweep(int count) const
{
    const hxr::CBox2<double> box = editor.outline().getPolygon()->Box();
    const Point size = box.maxPt - box.minPt;
    std::vector<Point> points;
    // x runs from the left edge to just short of the right one; y swings between 0.1 of the height
    // below the box and 0.1 above it.
    for (int i = 0; i < count; ++i)
        points.emplace_back(box.minPt.x + size.x * i / count,
                            box.minPt.y + size.y * (0.5 + 0.6 * std::sin(i)));
    return points;
}

int DrawingUnderWay::takeBackNewBars()
{
    std::vector<ZuSBEBarEO*> bars = editor.section().getAllBarsByIDOrder();
    // Counts on new bars having higher IDs than the former ones: with 20 point bars and 4 hoops,
    // the first 24 stay.
    bars.erase(bars.begin(), bars.begin() + m_formerBarCount);
    editor.section().deleteBars(bars);
    editor.canvas().calcAndSaveSectionEditData();
    editor.canvas().update();
    processAllEvents();
    return int(bars.size());
}
