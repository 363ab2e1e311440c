// The hoops and ties of the sample members: bent, hooked and drawn as they lie in their section.

#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/Curves.h"
#include "DomainModel/ZuSBECommon/GeometryText.h"
#include "DomainModel/ZuSBECommon/PathTurn.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "Drawing/KDrawFunc2d.h"
#include "Drawing/KPaintBuffer.h"
#include "Geometry/CLine2d.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Position.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

#include <cmath>
#include <cwctype>
#include <numbers>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kWhite = 0xFFFFFF;
constexpr int kGrey = 0x808080;
constexpr int kGreen = 0x00C000;
// The lowest byte holds red, as in a Windows COLORREF.
constexpr int kRed = 0x4040FF;
constexpr int kYellow = 0x00FFFF;

// Reads the number behind the first C and stops at the first character that cannot belong to it,
// so "C10@100/200" gives 10. The text must contain a C.
double diameterIn(const std::wstring& text) // "1C20", "C10@100/200"
{
    const size_t grade = text.find(L'C');
    return std::wcstod(text.c_str() + grade + 1, nullptr);
}

// Where the bars' coordinates are measured from.
Point sectionOrigin(const hxr::CPolygon& outline)
{
    // Cut to whole numbers towards zero, so a centre at -150.5 gives -150. The outline has to be
    // moved by exactly this point, or it would be shifted against the bars.
    const Point centre = outline.Box().Center();
    return {std::trunc(centre.x), std::trunc(centre.y)};
}

struct Pin
{
    Point place;
    double diameter;
};

std::vector<Pin> pinsOf(const zu::IZuSectionBarData& bars)
{
    std::vector<Pin> pins;
    for (const auto& bar : bars.pointBars)
        for (const auto& point : bar->points)
            pins.push_back({{point->position.GetX(), point->position.GetY()}, diameterIn(bar->description)});
    return pins;
}

using Legs = hxr::CRefPtr<hxr::CCoedgeList>;

// A hoop is one path; each line of a tie is a tie of its own.
std::vector<Legs> pathsOf(const zu::IZuSectionLineBar& bar)
{
    std::vector<Legs> paths;
    for (const auto& line : bar.lines) {
        // The first line opens a path for either kind, so back() has something to refer to.
        if (paths.empty() || bar.kind != 0)
            paths.emplace_back(new hxr::CCoedgeList);
        // Kept in a variable because the parser gets a bare pointer into these bytes.
        const QByteArray curve = QString::fromStdWString(line->curve).toLatin1();
        paths.back()->AddCurve(curveFromText(curve.constData()).get());
    }
    return paths;
}

// A bend of 135 degrees and a straight tail, as the bars have them.
hxr::CRefPtr<hxr::CCoedgeList> hookAt(const Point& end, const Point& direction, bool isLeft, double bend)
{
    const double angle = (isLeft ? 0.75 : -0.75) * std::numbers::pi;
    const Point outwards = direction.Normalized();
    // The chord of an arc is 2 * radius * sin(angle / 2) long and turned by half the angle from
    // the starting direction. With the radius bend / 2 this is bend * sin(67.5 degrees), about 37
    // for a bend of 40.
    const Point tail = end + outwards.Rotated(angle / 2) * bend * std::sin(std::abs(angle) / 2);
    hxr::CRefPtr<hxr::CCoedgeList> hook(new hxr::CCoedgeList);
    hook->AddCurve(ZuSBECommon::createArcLine(end, tail, bend / 2,
                                              isLeft ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor));
    hook->AddCurve(new hxr::CLine2d(tail, tail + outwards.Rotated(angle) * 2 * bend));
    return hook;
}

// A square picture with the view that maps section coordinates onto it, leaving a margin around
// the box. The constructor begins the painting; whoever draws has to end the buffer before taking
// its image.
struct Sheet
{
    explicit Sheet(const hxr::CBox2<double>& box)
    {
        buffer.begin({kSize, kSize});
        const Point margin(kMargin, kMargin);
        view.zoomAll(kSize, kSize, {box.minPt - margin, box.maxPt + margin});
    }

    void draw(const hxr::CCoedgeList& curves, double width, int colour)
    {
        for (int i = 0; i < curves.CoedgeCount(); ++i)
            KDrawFunc2d::drawXLine(buffer.dc(), &view, *curves.GetCurve(i), width, PenSolid, colour);
    }

    static constexpr int kSize = 900;
    static constexpr double kMargin = 10;
    KPaintBuffer buffer;
    KCoordTrans view;
};

// Asks for the hook directions on the unbent legs, bends the legs, adds a hook at each end and
// draws the result. The hooks must stay inside the outline, and the bent path must hold together
// and keep clear of the point bars.
void expectBentAndHooked(const zu::IZuSectionLineBar& bar, const Legs& legs, const std::vector<Pin>& pins,
                         const hxr::CPolygon& outline, Sheet& sheet)
{
    const double diameter = diameterIn(bar.description);
    bool isStartLeft = false, isEndLeft = false;
    // A failure leaves just this function, so the other paths are still drawn and checked.
    ASSERT_TRUE(ZuSBECommon::getHookTurnDirection(legs.get(), &outline, isStartLeft, isEndLeft));

    // Holds indices into the bent path, not into the legs; those curves are drawn a second time,
    // in red over the green.
    QList<int> bends;
    const hxr::CRefPtr<hxr::CCoedgeList> path(ZuSBECommon::fixLineBarLines(legs.get(), diameter, &bends));
    sheet.draw(*path, diameter, kGreen);
    for (int bend : bends)
        KDrawFunc2d::drawXLine(sheet.buffer.dc(), &sheet.view, *path->GetCurve(bend), diameter, PenSolid,
                               kRed);

    const hxr::CCurve2d* first = path->GetCurve(0);
    const hxr::CCurve2d* last = path->GetCurve(path->CoedgeCount() - 1);
    // Diameter of the bend along the bar's centre line. For a point bar of 20 and a hoop of 10 it
    // is 30, so the radius 15 is just the distance at which the two touch.
    const double bend = bar.maxPointBarDiameter + diameter;
    // hookAt looks outwards from the end of the bar. At the start that is against the walk, so
    // left and right change places there and the flag is negated.
    for (const auto& hook : {hookAt(first->StartPoint(), ZuSBECommon::startVector(first), !isStartLeft, bend),
                             hookAt(last->EndPoint(), ZuSBECommon::endVector(last), isEndLeft, bend)}) {
        sheet.draw(*hook, diameter, kYellow);
        EXPECT_EQ(tqv::linePolyPosition(hook->GetCurve(0), &outline), hxr::CurveInside);
        EXPECT_EQ(tqv::linePolyPosition(hook->GetCurve(1), &outline), hxr::CurveInside);
    }

    for (int i = 0; i < path->CoedgeCount(); ++i) {
        const hxr::CCurve2d* curve = path->GetCurve(i);
        // Null behind the last curve, which has no successor to meet.
        const hxr::CCurve2d* next = path->GetCurve(i + 1);
        EXPECT_TRUE(!next || curve->EndPoint().IsEqualTo(next->StartPoint(), hxr::g_DistEpsilon));
        // The centre lines must stay apart by the sum of both radii, less 0.01 for rounding: 14.99
        // for diameters of 20 and 10. Bounded measures to the curve itself and not to its
        // extension.
        for (const Pin& pin : pins)
            EXPECT_GE(tqv::distanceToCurve(pin.place, curve, hxr::Extent::Bounded),
                      (pin.diameter + diameter) / 2 - 0.01)
                << "curve " << i << " cuts the bar at " << pin.place.x << ", " << pin.place.y;
    }
}

} // namespace

TEST(SamplePaths, BendRoundThePointBarsAndHookIntoTheSection)
{
    SampleSections samples;
    // Counts through the samples by number, so their ids must follow one another without a gap.
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        const hxr::CRefPtr<hxr::CPolygon> outline(creatPolyFromProp(samples.element(id)));
        ASSERT_TRUE(outline);
        // Brings the outline into the bars' coordinates; it has to happen before the sheet is
        // sized and the hooks are compared with it.
        outline->Move(-sectionOrigin(*outline));
        const auto* model = zu::IZuSectionBarModel::Get(samples.document(), pelk::ElementId(id));
        ASSERT_TRUE(model && model->barData);

        Sheet sheet(outline->Box());
        sheet.draw(*outline->GetLoop(0), 0, kWhite);
        const std::vector<Pin> pins = pinsOf(*model->barData);
        for (const auto& bar : model->barData->lineBars) {
            SCOPED_TRACE(bar->id);
            for (const Legs& legs : pathsOf(*bar))
                expectBentAndHooked(*bar, legs, pins, *outline, sheet);
        }
        for (const Pin& pin : pins)
            KDrawFunc2d::drawCircle(sheet.buffer.dc(), &sheet.view, pin.place, pin.diameter / 2, 0, PenSolid,
                                    kGrey);
        sheet.buffer.end();
        ASSERT_TRUE(sheet.buffer.image().save(QString(PICTURE_FOLDER "/paths-%1.png").arg(id)));
    }
}
