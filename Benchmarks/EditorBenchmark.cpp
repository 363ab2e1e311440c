// How quickly the open editor answers the mouse: real events on the canvas, through to the finished picture.
// `ratio` sets each against its limit, which is measured in turn with it: one repaint for a move; one
// recalculation, one rebuild and one repaint for a click. On the large section a move is to stay within 1.3, a
// click within 1.5.

#include "Support/DrawingUnderWay.h"

#include <QApplication>
#include <benchmark/benchmark.h>

#include <ctime>

namespace {

constexpr int kSweepLength = 200;

struct Section
{
    const char* name;
    int pointBars;
    int lineBars;
};

// Processor time: other programs on the machine leave it nearly alone.
template <class Work>
double secondsOf(Work work)
{
    const std::clock_t start = std::clock();
    work();
    return double(std::clock() - start) / CLOCKS_PER_SEC;
}

class Comparison
{
public:
    explicit Comparison(benchmark::State& state) : m_state(state) {}

    void addEvent(double seconds)
    {
        m_state.SetIterationTime(seconds);
        m_events += seconds;
    }
    void addLimit(double seconds) { m_limits += seconds; }
    void report() const { m_state.counters["ratio"] = m_events / m_limits; }

private:
    benchmark::State& m_state;
    double m_events = 0;
    double m_limits = 0;
};

void move(benchmark::State& state, int command, Section section)
{
    DrawingUnderWay drawing(command, section.pointBars, section.lineBars);
    CanvasDriver& editor = drawing.editor;
    if (!drawing.isUnderWay())
        return state.SkipWithError("the command is not under way");

    const auto points = drawing.sweep(kSweepLength);
    Comparison comparison(state);
    for (std::size_t i = 0; state.KeepRunning(); i = (i + 1) % points.size()) {
        comparison.addEvent(secondsOf([&] { drawing.move(points[i]); }));
        comparison.addLimit(secondsOf([&] { editor.canvas().repaint(); }));
    }
    comparison.report();
}

// The press and the release that lay the bar.
void click(benchmark::State& state, int command, Section section)
{
    DrawingUnderWay drawing(command, section.pointBars, section.lineBars);
    CanvasDriver& editor = drawing.editor;
    Comparison comparison(state);
    for (auto _ : state) {
        drawing.move(drawing.nextPlace());
        comparison.addEvent(secondsOf([&] { drawing.click(); }));
        if (drawing.takeBackNewBars() != 1)
            return state.SkipWithError("no bar was laid");
        comparison.addLimit(secondsOf([&] {
            editor.canvas().calcAndSaveSectionEditData();
            editor.canvas().repaint();
        }));
        drawing.clickFirstPoints();
    }
    comparison.report();
}

void registerRows()
{
    const struct
    {
        std::string name;
        void (*measure)(benchmark::State&, int, Section);
        int command;
    } rows[] = {
        {"Move/idle", move, CmdRoot},
        {"Move/pointBar", move, CmdPointBar},
        {"Move/row", move, CmdPointBarRow},
        {"Move/arc", move, CmdPointBarArc},
        {"Move/rectangle", move, CmdLineBarRectangle},
        {"Move/line", move, CmdLineBar},
        {"Click/pointBar", click, CmdPointBar},
        {"Click/hoop", click, CmdLineBarRectangle},
    };
    for (const auto& row : rows) {
        for (const Section section : {Section{"ordinary", 12, 3}, Section{"large", 200, 40}}) {
            benchmark::RegisterBenchmark((row.name + "/" + section.name).c_str(), row.measure, row.command,
                                         section)
                ->UseManualTime()
                ->Unit(benchmark::kMillisecond);
        }
    }
}

} // namespace

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    registerRows();
    benchmark::RunSpecifiedBenchmarks();
}
