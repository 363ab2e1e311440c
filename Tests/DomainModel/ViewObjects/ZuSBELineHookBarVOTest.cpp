/*
 * Checks the hook at either end of a line bar: when it is drawn, which place it takes without a
 * hook, where it is picked and which hook it changes. The fixture puts equal hooks on both ends of
 * a bar, and a helper makes the view object for one end from the shape of the bar's own view
 * object and renders it once. Tests then select it, render again and read pixels, or ask for hits.
 * Probe points come from the bar's calculated hook lines where a hook exists, so those lines have
 * to be up to date.
 */
#include "DomainModel/ViewObjects/ZuSBELineHookBarVO.h"

#include "DomainModel/EntityObjects/LineBars.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"

#include <gtest/gtest.h>

namespace {

constexpr QRgb kHookColour = 0xF9CD65;

// A bar of 10 from left to right, drawn with 4 pixels per millimetre.
class LineHookVOTest : public testing::Test
{
protected:
    LineHookVOTest()
        : m_member(sample::kCustomLine), m_bar(addLineBar(m_member, "C10@200", {{-100, 0}, {100, 0}})),
          m_picture({-125, -125, 125, 125}, {1000, 1000})
    {
        setHooks(zu::Hook90);
    }

    // Gives both ends the same hook and then recalculates the hook lines, since tests take their
    // probe points from them and setting a hook comes first.
    void setHooks(zu::EnSBEHookType type)
    {
        const ZuSBELineHookBarEO hook(type, "5");
        m_bar.setStartHook(&hook);
        m_bar.setEndHook(&hook);
        m_bar.calcHookLines();
    }

    ZuSBELineHookBarVO shownHook(RUVEditingEndPart end)
    {
        // This view object serves to supply the shape, which updateLines has to fill before it is
        // handed on. It is not rendered itself, so the picture shows nothing but the hook.
        ZuSBELineBarVO bar(&m_bar);
        bar.updateLines();
        ZuSBELineHookBarVO vo(&m_bar, end, bar.shape());
        m_picture.render(vo);
        return vo;
    }

    SectionFixture m_member;
    // Initialised from m_member, which therefore has to be declared before it.
    ZuSBELineBarEO& m_bar;
    Picture m_picture;
};

} // namespace

TEST_F(LineHookVOTest, ShowsOnlyWhileSelected)
{
    ZuSBELineHookBarVO vo = shownHook(RUVEditingStart);
    const Point onHook = m_bar.getStartHookLines().front()->StartPoint();
    // Being hovered is not enough to make the hook visible; the place stays black until it is
    // selected.
    vo.setSnapped(true);
    m_picture.render(vo);
    EXPECT_EQ(m_picture.colourAt(onHook), 0u);
    vo.setSelected(true);
    m_picture.render(vo);
    EXPECT_EQ(m_picture.colourAt(onHook), kHookColour);
    EXPECT_EQ(m_picture.colourAt(m_bar.getEndHookLines().back()->EndPoint()), 0u) << "the other hook";
}

TEST_F(LineHookVOTest, MadeFromAHookStandsForThatHook)
{
    for (const ZuSBELineHookBarEO* hook : {m_bar.getStartHook(), m_bar.getEndHook()})
        EXPECT_EQ(ZuSBELineHookBarVO(&m_bar, hook).hookBar(), hook);
}

// 20 long, 8.5 wide and with round ends.
TEST_F(LineHookVOTest, WithoutAHookShowsWhereItWouldSit)
{
    setHooks(zu::HookNone);
    m_bar.setZuSBEEndEndBar(newEndBar(m_bar, m_member, "40", {{100, 0}, {100, 40}}, false));
    const struct
    {
        const char* name;
        RUVEditingEndPart end;
        // The straight part is 20 long and the round ends come on top of it. From the bar's start
        // at -100 it runs to -80 and its cap to -80 + 4.25 = -75.75, so -75 is outside. Across, 4
        // is within the half width of 4.25 and 4.6 is not. With an end bar the place moves to that
        // bar's free end: from y = 40 down to 20, with the cap to 15.75.
        Point inside, outside;
    } cases[] = {
        {"start of the first leg", RUVEditingStart, {-81, 4}, {-75, 0}},
        {"edge of the piece", RUVEditingStart, {-90, 4}, {-90, 4.6}},
        {"free end of the end bar", RUVEditingEnd, {100, 39}, {100, 15}},
    };
    for (const auto& c : cases) {
        ZuSBELineHookBarVO vo = shownHook(c.end);
        vo.setSelected(true);
        m_picture.render(vo);
        EXPECT_EQ(m_picture.colourAt(c.inside), kHookColour) << c.name;
        EXPECT_EQ(m_picture.colourAt(c.outside), 0u) << c.name;
    }
}

TEST_F(LineHookVOTest, OneOfTheTwoIsHit)
{
    // The start hook reaches over the second half of the bar, and decides there.
    const ZuSBELineHookBarEO longHook(zu::Hook180, "17");
    m_bar.setStartHook(&longHook);
    m_bar.calcHookLines();
    const double tailHeight = m_bar.getStartHookLines().front()->StartPoint().y;
    const struct
    {
        const char* name;
        Point point;
        RUVEditingEndPart end;
    } cases[] = {
        {"first half", {-20, -3}, RUVEditingStart},
        {"second half", {20, -3}, RUVEditingEnd},
        {"start hook over the second half", {50, tailHeight}, RUVEditingStart},
        {"end hook", m_bar.getEndHookLines().back()->EndPoint(), RUVEditingEnd},
        {"nowhere near", {0, -60}, RUVEditingNone},
    };
    // Both ends are asked about the same points, so a point near the bar must be claimed by one of
    // them and refused by the other. RUVEditingNone equals neither end, which makes both refuse.
    for (const RUVEditingEndPart end : {RUVEditingStart, RUVEditingEnd}) {
        ZuSBELineHookBarVO vo = shownHook(end);
        double distance = 0;
        for (const auto& c : cases) {
            SCOPED_TRACE(c.name);
            EXPECT_EQ(vo.hit({SelectableLineHook}, c.point, false, distance, kLengthTolerance),
                      c.end == end ? &vo : nullptr);
            EXPECT_EQ(vo.hit({SelectableLineBar}, c.point, false, distance, kLengthTolerance), nullptr);
        }
    }
}

TEST_F(LineHookVOTest, ChangesItsOwnHook)
{
    // No calcHookLines follows here: the change itself has to bring the hook lines up to date, and
    // must leave the start hook alone.
    shownHook(RUVEditingEnd).setHookInfo("", zu::HookNone);
    EXPECT_TRUE(m_bar.getEndHookLines().empty());
    EXPECT_FALSE(m_bar.getStartHookLines().empty());
}

TEST_F(LineHookVOTest, IsNoLongerFoundAtARemovedEndBar)
{
    m_bar.setZuSBEEndEndBar(newEndBar(m_bar, m_member, "80", {{100, 0}, {100, 80}}, false));
    ZuSBELineBarVO bar(&m_bar);
    bar.updateLines();
    ZuSBELineHookBarVO vo(&m_bar, RUVEditingEnd, bar.shape());
    m_picture.render(vo);
    const auto isHit = [&vo] {
        double distance = 0;
        return vo.hit({SelectableLineHook}, {100, 60}, false, distance, kLengthTolerance) != nullptr;
    };
    EXPECT_TRUE(isHit());
    m_bar.removeEndBar(m_bar.getZuSBEEndEndBar());
    // The hook's view object is neither rebuilt nor rendered after the removal. The one call in
    // between goes to the bar's view object, whose shape the hook was made with.
    bar.setHitPart(RUVEditingNone);
    EXPECT_FALSE(isHit());
}
