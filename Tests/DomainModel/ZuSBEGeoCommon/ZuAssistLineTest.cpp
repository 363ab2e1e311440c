/*
 * Pins down how an assist line carries id, name, formula and curve through world conversion,
 * cloning, JSON text and the host's record. Equality looks at id and formula alone, so name and
 * curve are checked separately. A warning recorder is set up before the call that is expected to
 * warn.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "Rebar/IZuSectionBarModel.h"

#include <memory>
#include <numbers>

#include <gtest/gtest.h>

namespace {

hxr::CRefPtr<hxr::CCurve2d> someLine()
{
    return hxr::CRefPtr<hxr::CCurve2d>(new hxr::CLine2d({0, 0}, {100, 0}));
}

} // namespace

TEST(ZuAssistLine, WorldFormulaFollowsTheCurve)
{
    // An arc gets its middle as second point: the clockwise half circle from (-10, 0) passes (0,
    // 10). A circle, even with a gap of 1e-5 radians, is written as points at 0, 120 and 240
    // degrees, and running clockwise swaps the last two.
    const struct
    {
        const char* name;
        hxr::CCurve2d* curve;
        const char* formula;
    } cases[] = {
        {"no curve", nullptr, ""},
        {"line", new hxr::CLine2d({0, 0}, {100, 0}), "(0.000|0.000|W)\\(100.000|0.000|W)\\L"},
        {"arc", new hxr::CArc2d({-10, 0}, {10, 0}, 10, hxr::CArc2d::CwMinor),
         "(-10.000|0.000|W)\\(0.000|10.000|W)\\(10.000|0.000|W)\\A"},
        {"circle with a gap", new hxr::CArc2d({0, 0}, 10, 0, 2 * std::numbers::pi - 1e-5),
         "(10.000|0.000|W)\\(-5.000|8.660|W)\\(-5.000|-8.660|W)\\C"},
        {"closed circle, clockwise", new hxr::CArc2d({0, 0}, 10, 0, 2 * std::numbers::pi, -1),
         "(10.000|0.000|W)\\(-5.000|-8.660|W)\\(-5.000|8.660|W)\\C"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ZuAssistLine line(3, "X1\\X2\\L");
        // The ref pointer takes over the curve made in the table. With no curve the old formula
        // still has to go, hence the empty text.
        line.setLine(hxr::CRefPtr<hxr::CCurve2d>(c.curve));
        line.changeToWorldCoor();
        // A tiny negative coordinate prints as -0.000, so the sign of a rounded zero is dropped
        // before comparing.
        EXPECT_EQ(QString(line.formula()).replace("-0.000", "0.000"), c.formula);
    }
}

TEST(ZuAssistLine, ACloneHasItsOwnCurveAndNoFlags)
{
    ZuAssistLine line(3, "P0\\P1\\L");
    // Without a curve there is no clone, just null.
    EXPECT_EQ(line.Clone(), nullptr);

    line.setLine(someLine());
    line.setName("X3");
    line.setSelected(true);
    const std::unique_ptr<ZuAssistLine> clone(line.Clone());
    EXPECT_TRUE(*clone == line);
    EXPECT_EQ(clone->getName(), "X3");
    EXPECT_FALSE(clone->selected());
    // Moving the original's curve would move the clone's too if they shared it.
    line.line()->Move({0, 50});
    EXPECT_EQ(clone->line()->StartPoint(), hxr::CVec2<double>(0, 0));
}

TEST(ZuAssistLine, ComparesByIdAndFormula)
{
    ZuAssistLine line(3, "P0\\P1\\L"), same(3, "P0\\P1\\L");
    same.setName("X3");
    same.setLine(someLine());
    EXPECT_TRUE(line == same);
    same.setID(4);
    EXPECT_TRUE(line != same);
}

TEST(ZuAssistLine, JsonTextReadsBack)
{
    ZuAssistLine line(3, "P0\\P1\\L");
    pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(line.toJsonString(), QString());
    EXPECT_TRUE(warnings.contains("ZuAssistLine::toJsonString", "m_pLine为空"));

    line.setLine(someLine());
    QString json = line.toJsonString();
    EXPECT_TRUE(json.contains("\"LineLength\":100")) << json.toStdString();
    ZuAssistLine copy;
    ASSERT_TRUE(copy.fromJsonString(json));
    EXPECT_TRUE(copy == line);
    EXPECT_EQ(copy.line()->AsString(), line.line()->AsString());
}

TEST(ZuAssistLine, JsonTextsWithoutAllKeysAreRefused)
{
    // A refused text leaves id, formula and curve as they were. Once the three keys are there the
    // text is accepted, and values of other types become defaults and an empty curve.
    const struct
    {
        const char* json;
        bool accepted;
    } cases[] = {
        {"", false},
        {"[1,2]", false},
        {R"({"ID":1,"Formula":"a")", false},
        {R"({"ID":1,"Formula":"a"})", false},
        {R"({"ID":"x","Formula":5,"Line":{}})", true}, // all there, of other types
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.json);
        ZuAssistLine line(3, "P0\\P1\\L");
        line.setLine(someLine());
        QString json = c.json;
        EXPECT_EQ(line.fromJsonString(json), c.accepted);
        EXPECT_TRUE(line == (c.accepted ? ZuAssistLine() : ZuAssistLine(3, "P0\\P1\\L")));
        EXPECT_EQ(bool(line.line()), !c.accepted);
    }
}

TEST(ZuAssistLine, TakesTheHostsRecord)
{
    zu::IZuSectionAssistLine record{L"X7", L"(P0)\\(P1)\\L",
                                    QString::fromStdString(someLine()->AsString()).toStdWString()};
    ZuAssistLine line(3, "");
    EXPECT_TRUE(line.LoadFromStream(&record));
    EXPECT_EQ(line.getName(), "X7");
    // The host's record has no id, so the line keeps its 3.
    EXPECT_TRUE(line == ZuAssistLine(3, "(P0)\\(P1)\\L"));
    ASSERT_TRUE(line.line());
    EXPECT_EQ(line.line()->Length(), 100);

    pelk::DebugWarningRecorder warnings;
    EXPECT_FALSE(line.LoadFromStream(nullptr));
    EXPECT_TRUE(warnings.contains("ZuAssistLine::LoadFromStream", "pLineBar为空"));
    EXPECT_EQ(line.getName(), "X7");

    // A broken curve text does not fail the load, but it drops the curve read before.
    record.curve = L"Line2d=[(1 2),";
    EXPECT_TRUE(line.LoadFromStream(&record));
    EXPECT_FALSE(line.line());
}
