// How long a section takes to open and to recalculate, and how that grows with the number of bars.

#include "Support/LargeColumn.h"
#include "Support/SectionFixture.h"

#include <QApplication>
#include <benchmark/benchmark.h>

namespace {

void sections(benchmark::internal::Benchmark* benchmark)
{
    benchmark->ArgNames({"pointBars", "lineBars"})
        ->Args({12, 3})     // an ordinary column
        ->Args({200, 40})   // a large wall end
        ->Args({2000, 200}) // beyond anything that is built
        ->Unit(benchmark::kMillisecond);
}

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

} // namespace

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
