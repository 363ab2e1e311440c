// What keeps the editor quick under the mouse, counted instead of timed.

#include "DomainModel/Services/ZuSBEViewerService.h"
#include "Support/DrawingUnderWay.h"
#include "Support/LibraryVersion.h"

#include <gtest/gtest.h>

namespace {

constexpr int kPointBars = 12;
constexpr int kHoops = 3;
// CmdRoot stands for the idle editor, with no drawing command running.
constexpr int kCommands[] = {CmdRoot,        CmdPointBar,         CmdPointBarRow,
                             CmdPointBarArc, CmdLineBarRectangle, CmdLineBar};

// Never set back: each Work remembers the value it began with and reports the difference.
int g_recalculations = 0;

// Paints of the canvas and recalculations since it was made.
class Work : private QObject
{
public:
    // Qt drops the filter when this object is destroyed, so a Work may end before the editor it
    // watches.
    explicit Work(const CanvasDriver& editor) { editor.canvas().installEventFilter(this); }

    int paints() const { return m_paints; }
    int recalculations() const { return g_recalculations - m_formerRecalculations; }

private:
    bool eventFilter(QObject*, QEvent* event) override
    {
        // Adds 1 for a paint and 0 for any other event. Returning false lets the event go on to
        // the canvas, so counting changes nothing.
        m_paints += event->type() == QEvent::Paint;
        return false;
    }

    int m_paints = 0;
    int m_formerRecalculations = g_recalculations;
};

// Assist points, assist lines, guide points and guide lines, kept apart so that a failure shows
// which kind has changed.
std::vector<int> objectCounts(const ZuSBEPolygonManager& outline)
{
    return {outline.getAssistPointCount(), outline.getAssistLineCount(), outline.getGuildPointCount(),
            outline.getGuildLineCount()};
}

} // namespace

// Defined here in place of the library's function, so that the editor's calls are counted on their
// way. The signature has to stay the same as the library's. The library's own version is looked up
// once, at the first call, and still does the work; without that the drawing would not be brought
// up to date.
void ZuSBEViewerService::calcSectionEditData(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    static const auto recalculate = libraryVersion(&ZuSBEViewerService::calcSectionEditData);
    ++g_recalculations;
    recalculate(section, viewModel);
}

TEST(WorkPerEvent, AMovePaintsOnceAndRecalculatesNothing)
{
    constexpr int kMoves = 25;
    for (const int command : kCommands) {
        SCOPED_TRACE(command);
        DrawingUnderWay drawing(command, kPointBars, kHoops);
        ASSERT_TRUE(drawing.isUnderWay());
        const auto points = drawing.sweep(kMoves);
        for (const auto& point : points) // the status bar makes room for the longest position
            drawing.move(point);
        // Made only after a first round over the same points, so what that round sets off once is
        // not counted.
        const Work work(drawing.editor);
        for (const auto& point : points)
            drawing.move(point);
        EXPECT_EQ(work.paints(), kMoves);
        EXPECT_EQ(work.recalculations(), 0);
    }
}

TEST(WorkPerEvent, AClickThatLaysABarRecalculatesAndPaintsOnce)
{
    // With these two, the next click completes a bar.
    for (const int command : {CmdPointBar, CmdLineBarRectangle}) {
        SCOPED_TRACE(command);
        DrawingUnderWay drawing(command, kPointBars, kHoops);
        // The move comes before the counting starts, so that its paint is not added to that of the
        // click.
        drawing.move(drawing.nextPlace());
        const Work work(drawing.editor);
        drawing.click();
        EXPECT_EQ(work.paints(), 1);
        EXPECT_EQ(work.recalculations(), 1);
        // Shows that the click did lay one bar; the counts alone would not tell what was
        // recalculated.
        EXPECT_EQ(drawing.takeBackNewBars(), 1);
    }
}

TEST(WorkPerEvent, TheReleaseOfASelectionBoxPaints)
{
    CanvasDriver editor(sample::kRectangularColumn);
    const CanvasDriver::Point from(-230, 330), to(0, 100);
    editor.mouseDown(from);
    editor.move(to);
    // The box is already drawn at this point, so only the release is counted. The box reaches from
    // (-230, 330) to (0, 100) and takes in the corner bar at (-155, 255).
    const Work work(editor);
    editor.mouseUp(to);
    EXPECT_FALSE(editor.selectedBarIDs().empty());
    // Only a lower bound, unlike the moves and clicks above: what matters is that the release is
    // shown at all.
    EXPECT_GE(work.paints(), 1);
}

TEST(WorkPerEvent, EveryEditRecalculatesOnce)
{
    // Each case names the command to have under way and the edit that completes or changes
    // something.
    const struct
    {
        const char* name;
        int command;
        std::function<void(DrawingUnderWay&)> edit;
    } cases[] = {
        {"row", CmdPointBarRow, [](auto& d) { d.editor.click(d.nextPlace()); }},
        {"arc", CmdPointBarArc, [](auto& d) { d.editor.click(d.editor.pointBarPlaces()[5]); }},
        {"line", CmdLineBar, [](auto& d) { d.editor.rightClick(); }},
        {"deletion", CmdRoot,
         [](auto& d) {
             // This click only selects. It is counted too, so it must add no recalculation to the
             // one of the deletion.
             d.editor.click(d.nextPlace());
             d.editor.key(Qt::Key_Delete);
         }},
        {"description", CmdRoot,
         [](auto& d) {
             d.editor.click(d.nextPlace());
             d.editor.typeBarInfo("1C25");
         }},
        {"clearing", CmdRoot,
         [](auto& d) {
             // The answer must be waiting before the clearing asks for it.
             d.editor.answerNext(VestraStandardDialog::Yes);
             d.editor.frame().doClearAllBars();
         }},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        DrawingUnderWay drawing(c.command, kPointBars, kHoops);
        // Made after the drawing is set up, so laying the sample bars does not count.
        const Work work(drawing.editor);
        c.edit(drawing);
        EXPECT_EQ(work.recalculations(), 1);
    }
}

TEST(WorkPerEvent, MovesLeaveNoObjectsInTheOutline)
{
    for (const int command : kCommands) {
        SCOPED_TRACE(command);
        DrawingUnderWay drawing(command, kPointBars, kHoops);
        ASSERT_TRUE(drawing.isUnderWay());
        ZuSBEViewer& canvas = drawing.editor.canvas();
        canvas.setUpdatesEnabled(false); // the pictures would take most of the time
        // Taken with the command already under way, so the objects it needs for itself are part of
        // the count.
        const std::vector<int> before = objectCounts(drawing.editor.outline());
        for (const bool isOrtho : {false, true}) {
            canvas.ortho(isOrtho);
            // A thousand moves per setting, so even an object left behind now and then shows up.
            // The counts must be equal, so a lost object fails as well.
            for (const auto& point : drawing.sweep(1000))
                drawing.editor.move(point);
            EXPECT_EQ(objectCounts(drawing.editor.outline()), before) << "ortho " << isOrtho;
        }
    }
}
