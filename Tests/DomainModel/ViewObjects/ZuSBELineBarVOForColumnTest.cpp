/*
 * Compares the path and hooks that a column's line bar shows with expected coordinates, for end
 * bars that lengthen or shorten it. setEndLengths brings the bar into the state after an edit,
 * then shownPath reads the path built by the view object, or the hooks are read from the bar
 * itself. Lengths are given as formulas in which d is the bar diameter.
 */
#include "DomainModel/ViewObjects/ZuSBELineBarVOForColumn.h"

#include "DomainModel/EntityObjects/LineBars.h"

#include <gtest/gtest.h>

#include <numbers>

namespace {

// Opens the inherited buildLines to the tests and takes over the constructors.
struct ShownLines : ZuSBELineBarVOForColumn
{
    using ZuSBELineBarVOForColumn::buildLines;
    using ZuSBELineBarVOForColumn::ZuSBELineBarVOForColumn;
};

std::string shownPath(ZuSBELineBarEO& bar)
{
    const auto path = ShownLines(&bar).buildLines();
    std::vector<const hxr::CCurve2d*> curves;
    for (int i = 0; i < path->CoedgeCount(); ++i)
        curves.push_back(path->GetCurve(i));
    return asText(curves);
}

// Writes the curves out without the rounding of asText, so that even a small shift of a hook shows
// up.
std::string exactText(const HookCurves& hook)
{
    std::string text;
    for (const auto& curve : hook)
        text += curve->AsString();
    return text;
}

// Lays the end bars out as after an edit.
void setEndLengths(ZuSBELineBarEO& bar, SectionFixture& member, const QString& start, const QString& end)
{
    // A placeholder: calcEndLines works out the real position from the length.
    const FixedPath anywhere{{0, 0}, {1, 0}};
    if (!start.isEmpty())
        bar.setZuSBEStartEndBar(newEndBar(bar, member, start, anywhere, true));
    if (!end.isEmpty())
        bar.setZuSBEEndEndBar(newEndBar(bar, member, end, anywhere, false));
    // The end lines come first, because the hooks are placed on the ends that they move.
    bar.calcEndLines();
    bar.calcHookLines();
}

} // namespace

// Bars of 10: the corner is cut back by 10 on both legs.
TEST(LineBarVOForColumn, EndBarsBecomePartOfThePath)
{
    const FixedPath corner{{-100, -100}, {100, -100}, {100, 100}};
    const FixedPath quarter(new hxr::CArc2d({0, 0}, 100, 0, std::numbers::pi / 2));
    // With d = 10, "3*d" adds 30 and moves the end from 100 to 130. "-220" goes back past the 200
    // long leg to -120, and the bend stays in the path. On the arc the length runs along the
    // curve: 50 at radius 100 is 0.5 rad, which gives (88, -48).
    const struct
    {
        const char* name;
        const FixedPath& path;
        QString start, end;
        std::string shown;
    } cases[] = {
        {"none", corner, "", "", "-100,-100 90,-100 100,-90 100,100"},
        {"longer on both sides", corner, "50", "3*d", "-150,-100 90,-100 100,-90 100,130"},
        {"shorter on both sides", corner, "-50", "-30", "-50,-100 90,-100 100,-90 100,70"},
        {"back over the whole last leg", corner, "", "-220", "-100,-100 90,-100 100,-90 100,-120"},
        {"longer arc", quarter, "50", "50", "88,-48 -48,88"},
        {"shorter arc", quarter, "-50", "-50", "88,48 48,88"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(sample::kRectangularColumn);
        ZuSBELineBarEO& bar = addLineBar(member, "C10@200", c.path);
        setEndLengths(bar, member, c.start, c.end);
        EXPECT_EQ(shownPath(bar), c.shown);
    }
}

TEST(LineBarVOForColumn, HooksSitOnTheMovedEndsBeforeItIsBuilt)
{
    // A start length of 50 moves the start from x = -100 to -150, where the hook now ends. Its
    // straight part is 5 * 10 = 50 long, from y = -85 to -35.
    const struct
    {
        QString start, end;
        std::string startHook, endHook;
    } cases[] = {
        {"50", "30", "-165,-35 -165,-85 -150,-100", "100,130 85,145 35,145"},
        {"50", "-30", "-165,-35 -165,-85 -150,-100", "100,70 85,85 35,85"},
        {"-50", "-30", "-65,-35 -65,-85 -50,-100", "100,70 85,85 35,85"},
    };
    const ZuSBELineHookBarEO hook(zu::Hook90, "5");
    SectionFixture member(sample::kRectangularColumn);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.startHook + ", " + c.endHook);
        ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{-100, -100}, {100, -100}, {100, 100}});
        bar.setStartHook(&hook);
        bar.setEndHook(&hook);
        setEndLengths(bar, member, c.start, c.end);

        EXPECT_EQ(asText(bar.getStartHookLines()), c.startHook);
        EXPECT_EQ(asText(bar.getEndHookLines()), c.endHook);
        const std::string calculated = exactText(bar.getStartHookLines()) + exactText(bar.getEndHookLines());
        // The hooks already sit on the moved ends. updateLines must not shift them a second time.
        ZuSBELineBarVOForColumn(&bar).updateLines();
        EXPECT_EQ(exactText(bar.getStartHookLines()) + exactText(bar.getEndHookLines()), calculated);
    }
}
