/*
 * Checks how HxrCurveTranslator turns a profile curve into a line or arc of the hxr geometry. The
 * result comes with one reference, which the CRefPtr takes over. Ends must arrive exactly, the
 * bulge only nearly.
 */
#include "Modeling/Profile.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace pelk;

namespace {

TEST(HxrCurveTranslator, KeepsEndsAndBulge)
{
    const Vector2d start(0.1, 1 / 3.0), end(400.7, -20.3);
    // A bulge is the tangent of a quarter of the sweep, signed by direction: 1 is a half circle,
    // 3.5 about 296 degrees.
    for (const double bulge : {0.2, -0.2, 1.0, -1.0, 0.999, 3.5, -3.5, 1e-6}) {
        SCOPED_TRACE(bulge);
        const hxr::CRefPtr<hxr::CCurve2d> curve(
            HxrCurveTranslator::GetCurve2d({.kind = Curve::Arc, .start = start, .end = end, .bulge = bulge}));
        const auto* arc = dynamic_cast<hxr::CArc2d*>(curve.get());
        ASSERT_TRUE(arc);
        EXPECT_EQ(arc->RefCount(), 1);
        EXPECT_EQ(arc->StartPoint(), hxr::CVec2<double>(start.GetX(), start.GetY()));
        EXPECT_EQ(arc->EndPoint(), hxr::CVec2<double>(end.GetX(), end.GetY()));
        // The tolerance shrinks with the bulge, to 1e-13 for 1e-6.
        EXPECT_NEAR(arc->GetBulge(), bulge, 1e-7 * std::abs(bulge));
    }
}

TEST(HxrCurveTranslator, KnowsLinesCirclesAndNothingElse)
{
    const Vector2d start(1, 2), end(3, 4);
    for (const Curve::Kind kind : {Curve::Line, Curve::Arc}) { // an arc without bulge is straight
        const hxr::CRefPtr<hxr::CCurve2d> line(
            HxrCurveTranslator::GetCurve2d({.kind = kind, .start = start, .end = end}));
        EXPECT_TRUE(dynamic_cast<hxr::CLine2d*>(line.get()));
        EXPECT_EQ(line->EndPoint(), hxr::CVec2<double>(3, 4));
    }
    // A full circle is given without ends and starts at angle 0, at 300 + 250 = 550.
    const hxr::CRefPtr<hxr::CCurve2d> circle(HxrCurveTranslator::GetCurve2d(
        {.kind = Curve::Arc, .fullCircle = true, .centre = Vector2d(300, 300), .radius = 250}));
    EXPECT_TRUE(circle->IsClosed());
    EXPECT_TRUE(circle->StartPoint().IsEqualTo({550, 300}, 1e-9));
    EXPECT_FALSE(HxrCurveTranslator::GetCurve2d({.kind = Curve::Other, .start = start, .end = end}));
}

} // namespace
