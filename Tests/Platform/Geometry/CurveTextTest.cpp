/*
 * Checks the text form of plane curves, where AsString writes a line or an arc and
 * CGeometry::LoadFromStr builds an object from such a text. The first test sends curves with
 * awkward numbers both ways, under another locale if one can be set. The others pin the exact
 * written format, feed in strings that must be refused and read arcs whose sense decides their
 * length.
 */
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Points.h"

#include <clocale>
#include <limits>
#include <memory>

using hxr::CArc2d;
using hxr::CGeometry;
using hxr::CLine2d;
using hxr::CRefPtr;
using std::numbers::pi;

TEST(CurveText, GivesBackEveryBit)
{
    // Without such a locale on the machine the test still runs, in the plain one.
    for (const char* name : {"de_DE.UTF-8", "fr_FR.UTF-8", "de_DE", "ru_RU.UTF-8"})
        if (std::setlocale(LC_ALL, name))
            break;

    // The second point is 100 from the centre and the third 100.0009, so the end can't be worked
    // out from radius and angle: the text has to carry it.
    CArc2d loose({10, 20}, {110, 20}, {10, 120.0009}, 1); // an end beside its circle
    loose.Rotate({3, 3}, 0.7);
    // The two angles lie a full turn apart; a loader that reduced them to one turn would get a
    // length of 0 here.
    CArc2d circle({1.0 / 3, 1e5 / 7}, 250.1, 0.1, 0.1 + 2 * pi, -1);
    const std::unique_ptr<hxr::CCurve2d> curves[] = {
        std::make_unique<CLine2d>(hxr::CVec2(0.1, 1.0 / 3), hxr::CVec2(-1e-17, 123456789.123456789)),
        std::make_unique<CLine2d>(hxr::CVec2(5e-324, -0.0), hxr::CVec2(1.7976931348623157e308, 0.0)),
        std::make_unique<CArc2d>(hxr::CVec2(-8.485, -20.485), hxr::CVec2(0.0, 0.0), 12.0, CArc2d::CwMinor),
        std::make_unique<CArc2d>(hxr::CVec2(0.0, 0.0), hxr::CVec2(1.0, 0.0), 1e9, CArc2d::CcwMinor),
        std::make_unique<CArc2d>(loose),
        std::make_unique<CArc2d>(circle),
    };
    for (const auto& curve : curves) {
        const std::string text = curve->AsString();
        SCOPED_TRACE(text);
        const CRefPtr<CGeometry> loaded(CGeometry::LoadFromStr(text.c_str()));
        const auto* copy = dynamic_cast<hxr::CCurve2d*>(loaded.get());
        ASSERT_TRUE(copy);
        EXPECT_EQ(copy->Type(), curve->Type());
        EXPECT_EQ(copy->StartPoint(), curve->StartPoint());
        EXPECT_EQ(copy->EndPoint(), curve->EndPoint());
        EXPECT_EQ(copy->Length(), curve->Length());
        // The text also shows a lost sign of zero, which a comparison of numbers can't, since -0.0
        // == 0.0.
        EXPECT_EQ(copy->AsString(), text); // 21 digits tell any two numbers apart
    }
    std::setlocale(LC_ALL, "C");
}

TEST(CurveText, IsWrittenInExponentForm)
{
    // The double nearest to 0.1 is slightly larger, hence the digits 5551 at the end.
    EXPECT_EQ(CLine2d({0.5, 0}, {-200, 0.1}).AsString(),
              "Line2d=[(5.00000000000000000000e-01 0.00000000000000000000e+00),"
              "(-2.00000000000000000000e+02 1.00000000000000005551e-01)]");
}

TEST(CurveText, RefusesWhatIsNoCurve)
{
    // Near misses, wrong by one detail each or so: 1e999 overflows a double, and an end at (0 11)
    // is 1 off the circle of radius 10, whereas the 0.0009 of the first test is accepted.
    const char* texts[] = {
        nullptr,
        "",
        "abc",
        "Line2d=[(1 2),(3",
        "Line2d=[(1 2),(3 4)",
        "Line2d=[(1 2),(3 4)] ",
        "Line2d=[(1 2),(3 4)]x",
        "Line2d=[(1,2),(3,4)]",
        "Line2d=[(1  2),(3 4)]",
        "Line2d=[(nan 0),(1 1)]",
        "Line2d=[(0 0),(inf 1)]",
        "Line2d=[(0 0),(1e999 1)]",
        "Arc2d=[(0 0),10,0,1.5707963267948966,1,(10 0)]",
        "Arc2d=[(0 0),10,0,1.5707963267948966,0,(10 0),(0 10)]",  // no sense
        "Arc2d=[(0 0),10,0,1.5707963267948966,1,(10 0),(0 11)]",  // an end off the circle
        "Arc2d=[(0 0),10,0,1.5707963267948966,1,(10 0),(-10 0)]", // an end elsewhere on it
        "Arc2d=[(0 0),-10,0,1.5707963267948966,1,(-10 0),(0 -10)]",
    };
    for (const char* text : texts)
        EXPECT_EQ(CGeometry::LoadFromStr(text), nullptr) << text;
}

TEST(CurveText, ReadsAnArcInItsSenseWhateverTurnTheAnglesAreIn)
{
    // From 0 to a quarter turn, sense 1 covers one quarter, 10 * pi / 2 = 5 * pi, and sense -1
    // goes the other way round through three. In the last arc the end angle is the smaller one,
    // yet it is still one quarter.
    for (const auto& [text, quarters] :
         {std::pair("Arc2d=[(0 0),10,0,1.5707963267948966,1,(10 0),(0 10)]", 1),
          std::pair("Arc2d=[(0 0),10,0,1.5707963267948966,-1,(10 0),(0 10)]", 3),
          std::pair("Arc2d=[(0 0),10,4.7123889803846899,0,1,(0 -10),(10 0)]", 1)}) {
        SCOPED_TRACE(text);
        const CRefPtr<CGeometry> loaded(CGeometry::LoadFromStr(text));
        const auto* arc = dynamic_cast<CArc2d*>(loaded.get());
        ASSERT_TRUE(arc);
        EXPECT_NEAR(arc->Length(), quarters * 5 * pi, 1e-9);
    }
}
