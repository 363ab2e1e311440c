// How long a section takes to open, to lay out and to recalculate, and how that grows with the number of bars.

#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "Support/ContainerOfSection.h"
#include "Support/LargeColumn.h"
#include "Support/SectionFixture.h"

#include <QApplication>
#include <benchmark/benchmark.h>

#include <ctime>

namespace {

void sections(benchmark::internal::Benchmark* benchmark)
{
    benchmark->ArgNames({"pointBars", "lineBars"})
        ->Args({12, 3})     // an ordinary column
        ->Args({200, 40})   // a large wall end
        ->Args({2000, 200}) // beyond anything that is built
        ->Unit(benchmark::kMillisecond);
}

// As the editor opens it: with the view objects.
void openSection(benchmark::State& state)
{
    for (auto _ : state) {
        state.PauseTiming();
        auto samples = makeLargeColumn(int(state.range(0)), int(state.range(1)));
        state.ResumeTiming();
        SectionFixture opened(std::move(samples), sample::kRectangularColumn);
        benchmark::DoNotOptimize(opened.section().getPointBars().size());
    }
}
BENCHMARK(openSection)->Apply(sections);

void recalculate(benchmark::State& state)
{
    SectionFixture opened(makeLargeColumn(int(state.range(0)), int(state.range(1))),
                          sample::kRectangularColumn);
    for (auto _ : state)
        opened.recalculate();
}
BENCHMARK(recalculate)->Apply(sections);

// The same cage on a line member, where the room of every side follows from the bars along it. `ratio` sets it against
// the column, measured in turn with it: at most 1.3. Each time a bar has become thicker or thinner and the guide lines
// move.
void recalculateLineMember(benchmark::State& state)
{
    struct Member : SectionFixture
    {
        using SectionFixture::SectionFixture;
        double recalculate(const char* text) // processor time: other programs leave it nearly alone
        {
            pointBar(0).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&builder(), text, PointBar));
            const std::clock_t start = std::clock();
            SectionFixture::recalculate();
            return double(std::clock() - start) / CLOCKS_PER_SEC;
        }
    };
    const int pointBars = int(state.range(0)), lineBars = int(state.range(1));
    Member column(makeLargeColumn(pointBars, lineBars), sample::kRectangularColumn);
    Member lineMember(makeLargeColumn(pointBars, lineBars, sample::kCustomLine), sample::kCustomLine);
    double ofColumn = 0, ofLineMember = 0;
    bool isThick = false;
    for (auto _ : state) {
        isThick = !isThick;
        const char* text = isThick ? "1C32" : "1C20";
        ofColumn += column.recalculate(text);
        const double seconds = lineMember.recalculate(text);
        ofLineMember += seconds;
        state.SetIterationTime(seconds);
    }
    state.counters["ratio"] = ofLineMember / ofColumn;
}
BENCHMARK(recalculateLineMember)
    ->ArgNames({"pointBars", "lineBars"})
    ->Args({400, 80})
    ->Args({1600, 320})
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

// The same bars in a container: at most twice the time of the edited section.
void recalculateContainer(benchmark::State& state)
{
    SectionFixture opened(makeLargeColumn(int(state.range(0)), int(state.range(1))),
                          sample::kRectangularColumn);
    const auto container = containerOfSection(opened);
    for (auto _ : state)
        container->calcSectionEditData();
    if (container->getBarCount() != state.range(0) + state.range(1))
        state.SkipWithError("bars were lost");
}
BENCHMARK(recalculateContainer)->Apply(sections);

// The all-bars label, in place of about as many bars.
void layOutFromText(benchmark::State& state)
{
    const int count = int(state.range(0));
    SectionFixture opened(makeLargeColumn(count, 1), sample::kRectangularColumn);
    int oneLess = 0; // the same count would only change the descriptions
    for (auto _ : state) {
        oneLess = 1 - oneLess;
        if (!opened.facade().editBarsByEditLabel(QString("4C25+%1C20").arg(count - 4 - oneLess),
                                                 EditLabelAllVertBars, {}))
            state.SkipWithError("refused");
    }
}
BENCHMARK(layOutFromText)->ArgName("pointBars")->Arg(12)->Arg(200)->Arg(2000)->Unit(benchmark::kMillisecond);

} // namespace

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
