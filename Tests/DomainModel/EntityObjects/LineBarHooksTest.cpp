/*
 * Checks the hooks at the ends of line bars: where their curves lie, how type and length shape
 * them, how end bars move them and which hook a bar has by default. Each test builds its own
 * SectionFixture, and those that need exact places compare the curves as text from asText. A start
 * hook runs from its free tip to the bar and an end hook from the bar to its tip, so the point
 * shared with the bar comes last in one text and first in the other.
 */
#include "DomainModel/EntityObjects/LineBars.h"

#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "Drawing/KDrawFunc2d.h"
#include "Drawing/KPaintBuffer.h"
#include "PlaneAlgorithms/Position.h"

#include <gtest/gtest.h>

namespace {

constexpr int kWhite = 0xFFFFFF;
constexpr int kGrey = 0x808080;
constexpr int kGreen = 0x00C000;
constexpr int kYellow = 0x00FFFF;
constexpr int kOrange = 0x0080FF;

// The section with its bars: paths green, start hooks yellow, end hooks orange, end bars white.
class Picture
{
public:
    // Does all the drawing, so that save() has just to close the buffer and write the file. The
    // order decides what covers what: outline first, then point bars, then line bars.
    explicit Picture(SectionFixture& member)
    {
        const hxr::CPolygon& outline = *member.outline().getPolygon();
        const Point margin(10, 10);
        m_buffer.begin({kSize, kSize});
        m_view.zoomAll(kSize, kSize, {outline.Box().minPt - margin, outline.Box().maxPt + margin});
        for (const hxr::CCurve2d* edge : outline.GetCurves())
            draw(*edge, 0, kWhite);
        for (const ZuSBEPointBarEO* bar : member.section().getPointBars()) {
            for (int i = 0; i < bar->getPointCount(); ++i)
                KDrawFunc2d::drawCircle(m_buffer.dc(), &m_view, bar->getPoint(i), bar->getDiameter(0) / 2, 0,
                                        PenSolid, kGrey);
        }
        for (const ZuSBELineBarEO* bar : member.section().getLineBars())
            draw(*bar);
    }

    bool save(const QString& name)
    {
        m_buffer.end();
        return m_buffer.image().save(PICTURE_FOLDER "/" + name + ".png");
    }

private:
    void draw(const ZuSBELineBarEO& bar)
    {
        const double diameter = bar.getDiameter(0);
        hxr::CRefPtr<hxr::CCoedgeList> path = bar.getLines();
        // Bars of the class LineBarClass are drawn along the path that fixLineBarLines makes from
        // their lines and diameter, others along their own lines. The old list is still held by
        // path during the call.
        if (bar.getClassType() == LineBarClass)
            path.reset(ZuSBECommon::fixLineBarLines(path.get(), diameter));
        for (int i = 0; i < path->CoedgeCount(); ++i)
            draw(*path->GetCurve(i), diameter, kGreen);
        for (const ZuSBELineEndBarEO* endBar : {bar.getZuSBEStartEndBar(), bar.getZuSBEEndEndBar()}) {
            // An end without an end bar gives a null pointer, which stops the loop before its
            // first use.
            for (int i = 0; endBar && i < endBar->getLineCount(); ++i)
                draw(*endBar->getLine(i), diameter, kWhite);
        }
        for (const auto& curve : bar.getStartHookLines())
            draw(*curve, diameter, kYellow);
        for (const auto& curve : bar.getEndHookLines())
            draw(*curve, diameter, kOrange);
    }

    void draw(const hxr::CCurve2d& curve, double width, int colour)
    {
        KDrawFunc2d::drawXLine(m_buffer.dc(), &m_view, curve, width, PenSolid, colour);
    }

    static constexpr int kSize = 1000;
    KPaintBuffer m_buffer;
    KCoordTrans m_view;
};

// Looks at each point of each bar, since one point bar can stand in several places. The tolerance
// of 0.01 allows for rounding in a computed centre.
bool isPointBarAt(const ZuSBESectionBarEO& section, const Point& place)
{
    for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
        for (int i = 0; i < bar->getPointCount(); ++i) {
            if (bar->getPoint(i).IsEqualTo(place, 0.01))
                return true;
        }
    }
    return false;
}

// Settings that answer with a hook type chosen by the test. A stored HookFromSettings becomes that
// type; another stored type passes unchanged, so a bar with a hook of its own is not affected.
struct PrescribedHook : IZuComplexData
{
    explicit PrescribedHook(zu::EnSBEHookType hookType) : type(hookType) {}
    int getBaseAnchor(TRUVBarLevel, int, int) const override { return 0; }
    std::unique_ptr<ZuSBECurHookInfo> createCurHookInfo() const override { return nullptr; }
    zu::EnSBEHookType getRealAngleType(zu::EnSBEHookType stored) const override
    {
        return stored == zu::HookFromSettings ? type : stored;
    }
    QString getAnchorValueText(TRUVBarLevel) const override { return {}; }

    zu::EnSBEHookType type;
};

} // namespace

TEST(LineBarHooks, OfTheSampleMembersBendRoundPointBarsIntoTheSection)
{
    // Counts through the sample ids, which therefore have to be consecutive.
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SectionFixture member(id);
        EXPECT_TRUE(Picture(member).save(QString("hooks-%1").arg(id)));
        for (const ZuSBELineBarEO* bar : member.section().getLineBars()) {
            SCOPED_TRACE(testing::Message() << "member " << id << ", bar " << bar->getSBEID());
            // The start hook decides the count for both ends. A tie has one hook per line at each
            // end, so with three lines it would need 2 * 3 = 6 curves in each list; another bar
            // has one hook per end.
            const size_t hookedEnds = bar->getStartHook()->getHookType() == zu::HookNone ? 0
                                      : bar->getClassType() == TieBarClass               ? bar->getLineCount()
                                                                                         : 1;
            EXPECT_EQ(bar->getStartHookLines().size(), 2 * hookedEnds);
            EXPECT_EQ(bar->getEndHookLines().size(), 2 * hookedEnds);
            for (const HookCurves& hooks : {bar->getStartHookLines(), bar->getEndHookLines()}) {
                for (const auto& curve : hooks) {
                    EXPECT_EQ(tqv::linePolyPosition(curve.get(), member.outline().getPolygon()),
                              hxr::CurveInside);
                    const hxr::CArc2d* bend = hxr::AsArc(*curve);
                    // A straight leg gives no arc and passes; a bend has to turn about the centre
                    // of a point bar.
                    EXPECT_TRUE(!bend || isPointBarAt(member.section(), bend->CenterPt()));
                }
            }
        }
    }
}

// Bars of 10 beside point bars of 20 bend with a diameter of 30, towards the middle of the section.
TEST(LineBarHooks, FollowTypeAndLength)
{
    SectionFixture member(sample::kRectangularColumn);
    struct Case
    {
        const char* name;
        ZuSBELineHookBarEO start, end;
        std::string startCurves, endCurves;
    };
    // The length counts in bar diameters: "5" with a bar of 10 gives the leg of 50 from -115,-35
    // to -115,-85. The bend turns about -100,-85 with a radius of 15 and meets the bar at
    // -100,-100. A parallel hook makes a half turn, so its leg lies 30 above the bar, at y = -70,
    // and is 4 * 10 = 40 long.
    const Case cases[] = {
        {"no hook", {zu::HookNone, "5"}, {zu::HookNone, ""}, "", ""},
        {"square",
         {zu::Hook90, "5"},
         {zu::Hook90, "5"},
         "-115,-35 -115,-85 -100,-100",
         "100,-100 115,-85 115,-35"},
        {"parallel",
         {zu::Hook180, "4"},
         {zu::Hook180OpenBar, "4"},
         "-60,-70 -100,-70 -100,-100",
         "100,-100 100,-70 60,-70"},
        {"one without a length", {zu::Hook90, "0"}, {zu::Hook90, "5"}, "", "100,-100 115,-85 115,-35"}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-100, -100}, {100, -100}});
        bar.setStartHook(&c.start);
        bar.setEndHook(&c.end);
        bar.calcHookLines();
        EXPECT_EQ(asText(bar.getStartHookLines()), c.startCurves);
        EXPECT_EQ(asText(bar.getEndHookLines()), c.endCurves);
        // The radius follows the start hook: the last case expects 0 although its end hook bends.
        EXPECT_EQ(bar.getHookRadius(), c.startCurves.empty() ? 0 : 15);
    }
}

TEST(LineBarHooks, AreNoneWhereTheSettingsPrescribeNone)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBELineBarEO& hoop = *member.section().getLineBars().front();
    // A hoop with a hook type of its own would ignore the settings made below, and the loop would
    // test nothing.
    ASSERT_EQ(hoop.getStartHook()->getHookType(), zu::HookFromSettings);
    for (const zu::EnSBEHookType type : {zu::HookNone, zu::Hook90}) {
        member.context().complexData = std::make_unique<PrescribedHook>(type);
        hoop.calcHookLines();
        EXPECT_EQ(hoop.getStartHookLines().size(), type == zu::HookNone ? 0u : 2u);
        EXPECT_EQ(hoop.getEndHookLines().size(), type == zu::HookNone ? 0u : 2u);
    }
}

TEST(LineBarHooks, StandAtTheFreeEndsOfEndBars)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-50, 0}, {50, 0}});
    const ZuSBELineHookBarEO hook(zu::Hook90, "5");
    bar.setStartHook(&hook);
    bar.setEndHook(&hook);
    bar.setZuSBEStartEndBar(newEndBar(bar, member, "20", {{-50, 0}, {-70, 0}, {-70, 60}}, true));
    bar.setZuSBEEndEndBar(newEndBar(bar, member, "30", {{50, 0}, {100, 0}}, false));
    // The start bar still reaches -70,60 as drawn, since nothing has cut it to its length of 20
    // yet. The hook bends from there about -55,60, and its leg is the 50 between -55,75 and -5,75.
    EXPECT_EQ(asText(bar.getStartHookLines()), "-5,75 -55,75 -70,60");
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 5), "100,0");

    // While an end bar is dragged: with its trial length, then without it, which lasts.
    EXPECT_EQ(asText(bar.getEndHooks(true, 0, 0)).substr(0, 4), "80,0");
    EXPECT_EQ(asText(bar.getEndHooks(false, 0, 0)).substr(0, 4), "50,0");
    // The two calls above returned their hooks without storing them in the bar.
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 5), "100,0");
    // The false of the last call still holds, so the recalculation leaves the end bar out.
    bar.calcHookLines();
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 4), "50,0");
    // Lets the end bar count again for the steps below.
    bar.getEndHooks(true, 0, 0);

    // Given curves stand in for the end bar's; as a preview they leave the hooks of the bar.
    const hxr::CRefPtr<hxr::CCoedgeList> longer(new hxr::CCoedgeList);
    longer->AddCurve(new hxr::CLine2d({50, 0}, {120, 0}));
    bar.calcHookLines(nullptr, longer.get(), nullptr, false);
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 5), "120,0");
    bar.calcHookLines(nullptr, nullptr, nullptr, true);
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 5), "120,0");

    bar.getZuSBEEndEndBar()->setFormula("0"); // leaves no end bar to see
    bar.calcEndLines();
    bar.calcHookLines();
    // With a length of 0 the hook is back at the end of the bar and bends about 50,-15.
    EXPECT_EQ(asText(bar.getEndHookLines()), "50,0 65,-15 65,-65");

    const hxr::CRefPtr<hxr::CCoedgeList> path(new hxr::CCoedgeList);
    path->AddCurve(new hxr::CLine2d({0, -50}, {0, 50}));
    // The third argument stands in for the path of the bar itself, which then ends at 0,50.
    bar.calcHookLines(nullptr, nullptr, path.get());
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 4), "0,50");
    // Removing the end bar also renews the hooks, again from the bar's own path.
    EXPECT_TRUE(bar.removeEndBar(bar.getZuSBEEndEndBar()));
    EXPECT_EQ(asText(bar.getEndHookLines()).substr(0, 4), "50,0");
}

TEST(LineBarHooks, HaveDefaultsByKindOfBarAndMember)
{
    struct Case
    {
        const char* name;
        int sampleID;
        LineBarBizType bizType;
        const char* text;
        zu::EnSBEHookType start, end; // after the start hook alone was reset
    };
    const Case cases[] = {
        {"hoop of a column", sample::kRectangularColumn, HoopLineBar, "C10@200", zu::HookFromSettings,
         zu::Hook90},
        {"hoop of an eave", sample::kEave, HoopLineBar, "C10@200", zu::Hook135, zu::Hook135},
        {"open bar of plain steel", sample::kEave, OpenLineBar, "A10@200", zu::Hook180OpenBar,
         zu::Hook180OpenBar},
        {"open bar of ribbed steel", sample::kRectangularColumn, OpenLineBar, "C10@200", zu::HookNone,
         zu::HookNone}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(c.sampleID);
        ZuSBELineBarEO& bar = addLineBar(member, c.text, {{0, 0}, {50, 0}}, c.bizType);
        EXPECT_EQ(bar.getEndHook()->getHookType(), c.start);
        const ZuSBELineHookBarEO other(zu::Hook90, "7");
        bar.setStartHook(&other);
        bar.setEndHook(&other);
        // Asks for the start hook alone. The hoop of the column keeps the Hook90 set at its end,
        // while in the other cases the end hook returns to the default too.
        bar.initDefaultHook(true, false);
        EXPECT_TRUE(*bar.getStartHook() == ZuSBELineHookBarEO(c.start, ""));
        EXPECT_EQ(bar.getEndHook()->getHookType(), c.end);
    }
}
