// How long it takes to build the view objects of a section, to paint them and to find what lies under the mouse.
// Each is followed by the least that it can cost.

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "Support/LargeColumn.h"
#include "Support/PainterCalls.h"
#include "Support/SceneFixture.h"
#include "Support/SectionFixture.h"

#include <QApplication>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <limits>

namespace {

using Point = hxr::CVec2<double>;

// Each benchmark makes its own before the timed loop, so that laying out the section and the first
// painting stay out of its figures.
struct Sample
{
    explicit Sample(const benchmark::State& state)
        : member(makeLargeColumn(int(state.range(0)), int(state.range(1))), sample::kRectangularColumn)
    {
        canvas.scene.setVisible(VOBarGroupLabel, true); // every label is on
        canvas.paint();
    }

    ZuSBESelectableObj* hit(const Point& point)
    {
        return canvas.hitServer.hitTest({VOPointBar, VOLineBar, VOGuideLine, VOAxis},
                                        {SelectablePointBar, SelectableLineBar, SelectableAssistPoint,
                                         SelectableGuideLine, SelectableSideLine, SelectableAxisPoint},
                                        point, false, kLengthTolerance);
    }
    std::vector<Point> mouseMoves() // along the lower row of bars, pixel by pixel
    {
        // front() needs at least one point bar; the smallest section registered below has 12.
        const double y = member.section().getPointBars().front()->getPoint(0).y;
        std::vector<Point> points;
        // The x of every pixel column goes to world coordinates; the y of the converted pixel is
        // dropped for that of the bars.
        for (int x = 0; x < SceneFixture::kWidth; ++x)
            points.emplace_back(canvas.trans.DCTOWC(hxr::CVec2<int>(x, 0)).x, y);
        return points;
    }

    SectionFixture member;
    // Stands after member, because members are made in the order of declaration and this one takes
    // the finished section.
    SceneFixture canvas{member.section()};
};

// Clones the lines and both hooks of every line bar, so the result stays valid by itself. The
// cloning is part of what rebuildMinimum measures; hitTestMinimum does it once, before its loop.
std::vector<hxr::CRefPtr<hxr::CCurve2d>> curvesOfBars(const ZuSBESectionBarEO& section)
{
    std::vector<hxr::CRefPtr<hxr::CCurve2d>> curves;
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        for (int i = 0; i < bar->getLineCount(); ++i)
            curves.emplace_back(bar->getLine(i)->Clone());
        // Pointers, because a braced list of the hook collections themselves would copy them.
        for (const HookCurves* hook : {&bar->getStartHookLines(), &bar->getEndHookLines()}) {
            for (const auto& curve : *hook)
                curves.emplace_back(curve->Clone());
        }
    }
    return curves;
}

std::vector<Point> placesOfBars(const ZuSBESectionBarEO& section)
{
    std::vector<Point> places;
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        places.push_back(bar->getPoint(0));
    return places;
}

void rebuild(benchmark::State& state)
{
    Sample sample(state);
    for (auto _ : state)
        sample.canvas.rebuild();
}

// Copies the place of every bar.
void rebuildMinimum(benchmark::State& state)
{
    Sample sample(state);
    for (auto _ : state) {
        // Without DoNotOptimize the compiler could drop the copies, as nothing reads them.
        benchmark::DoNotOptimize(curvesOfBars(sample.member.section()));
        benchmark::DoNotOptimize(placesOfBars(sample.member.section()));
    }
}

void repaint(benchmark::State& state)
{
    Sample sample(state);
    for (auto _ : state)
        sample.canvas.paint();
}

// The same strokes and texts by a plain painter.
void repaintMinimum(benchmark::State& state)
{
    Sample sample(state);
    SceneFixture& canvas = sample.canvas;
    // The scene is drawn once here to collect its calls; the loop only replays them, without
    // asking the scene again.
    const PainterCalls calls =
        recordPainterCalls([&canvas] { canvas.scene.draw(canvas.buffer.dc(), &canvas.trans); });
    QImage image(SceneFixture::kWidth, SceneFixture::kHeight, QImage::Format_RGB32);
    for (auto _ : state) {
        image.fill(Qt::black);
        // A new painter doesn't know the pen of the last pass and needn't: the first recorded call
        // sets one.
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        for (const auto& call : calls)
            call(painter);
    }
}

void hitTest(benchmark::State& state)
{
    Sample sample(state);
    const std::vector<Point> points = sample.mouseMoves();
    for (std::size_t i = 0; state.KeepRunning(); i = (i + 1) % points.size())
        benchmark::DoNotOptimize(sample.hit(points[i]));
}

// The distance to every bar.
void hitTestMinimum(benchmark::State& state)
{
    Sample sample(state);
    const std::vector<Point> points = sample.mouseMoves();
    const auto curves = curvesOfBars(sample.member.section());
    const auto places = placesOfBars(sample.member.section());
    for (std::size_t i = 0; state.KeepRunning(); i = (i + 1) % points.size()) {
        double nearest = std::numeric_limits<double>::max();
        for (const Point& place : places)
            nearest = std::min(nearest, place.DistanceTo(points[i]));
        for (const auto& curve : curves)
            nearest = std::min(nearest, tqv::distanceToCurve(points[i], curve.get(), hxr::Extent::Bounded));
        benchmark::DoNotOptimize(nearest);
    }
}

// The two numbers of a row come back as state.range(0) and state.range(1), from which Sample makes
// its column. A size added here reaches every measurement and its minimum alike.
void sections(benchmark::internal::Benchmark* benchmark)
{
    benchmark->ArgNames({"pointBars", "lineBars"})
        ->Args({12, 3})     // an ordinary column
        ->Args({200, 40})   // a large wall end
        ->Args({2000, 200}) // beyond anything that is built
        ->Unit(benchmark::kMicrosecond);
}
// Every measurement is registered directly before its minimum, so that the two can be compared one
// below the other.
BENCHMARK(rebuild)->Apply(sections);
BENCHMARK(rebuildMinimum)->Apply(sections);
BENCHMARK(repaint)->Apply(sections);
BENCHMARK(repaintMinimum)->Apply(sections);
BENCHMARK(hitTest)->Apply(sections);
BENCHMARK(hitTestMinimum)->Apply(sections);

} // namespace

int main(int argc, char** argv)
{
    // Qt picks its platform when the application object is made, so this comes first; offscreen
    // needs no display.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    // Fonts and texts need an application object, which has to outlive the benchmarks.
    const QApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
