// Whatever an engineer edits can be built: steel keeps the cover and lies in no other steel, hooks turn inwards,
// and a hoop moves only with its own bars. SECTION_EDITOR_RANDOM_RUNS gives more runs on each member,
// SECTION_EDITOR_RANDOM_SEED other ones, SECTION_EDITOR_RANDOM_FIRST_RUN=n begins with run n.

#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/RandomUse/OrdinaryEdits.h"
#include "Support/BuiltFromSection.h"
#include "Support/RecalculationWatch.h"

#include <gtest/gtest.h>

#include <iostream>

namespace {

using Corners = std::vector<outlines::Corner>;

constexpr int kUsualRuns = 2;
constexpr int kEditsInARun = 10;
// Run n of member i chooses with 37 * i + n, so two members share a series of choices only from 38
// runs on: run 37 of the first member would repeat run 0 of the second.
constexpr int kSeriesApart = 37;
// Looked for in the last line of the story, so it has to match the wording of the editor.
const QString kBarsOverlap = "部分纵筋重叠";
constexpr double kAtRest = 0.5;
constexpr double kInTheWay = 0.1;       // a bar that a hoop has to make way for
constexpr double kNearHoop = 12;        // a hoop stands free of the thinner ones of its bars
constexpr double kBeyondLeg = 20;       // the bar of an inner corner stands so far at most
// The bulge is the tangent of a quarter of the arc's angle: 90 / 4 = 22.5 degrees gives
// 0.41421356.
constexpr double kQuarter = 0.41421356; // bulge of a quarter circle

const Corners kL = {{0, 0}, {700, 0}, {700, 250}, {250, 250}, {250, 700}, {0, 700}};
const Corners kT = {{225, 0}, {475, 0}, {475, 400}, {700, 400}, {700, 650}, {0, 650}, {0, 400}, {225, 400}};
const Corners kArched = {{0, 0, -0.2}, {600, 0}, {600, 500, 0.6}, {0, 500}}; // above and below
const Corners kTrapezium = {{0, 0}, {700, 0}, {500, 450}, {150, 450}};

// A bulge belongs to the edge that starts at its corner, so only the four cuts get one; 0 makes a
// chamfer. With a cut of 130 the side of 500 keeps 240 in the middle, and a cut has to stay below
// 250 to leave anything of it.
Corners cutCorners(double cut, double bulge)
{
    constexpr double kWidth = 500, kHeight = 600;
    return {{cut, 0},
            {kWidth - cut, 0, bulge},
            {kWidth, cut},
            {kWidth, kHeight - cut, bulge},
            {kWidth - cut, kHeight},
            {cut, kHeight, bulge},
            {0, kHeight - cut},
            {0, cut, bulge}};
}

struct Member
{
    std::string name;
    int element;
    Corners outline; // empty: as the sample comes, with its bars
    int series = 0;  // of random choices
};

// GoogleTest finds this by argument-dependent lookup, so it must stay in the namespace of Member.
// Without it a failure would print the bytes of the parameter.
void PrintTo(const Member& member, std::ostream* out)
{
    *out << member.name;
}

std::vector<Member> allMembers()
{
    std::vector<Member> members;
    // Relies on the element numbers between these two being consecutive.
    for (int element = sample::kRectangularColumn; element <= sample::kAirDefence; ++element)
        members.push_back({std::to_string(element), element, {}});
    const std::pair<const char*, Corners> kOutlines[] = {
        {"L", kL},
        {"T", kT},
        {"Cross", outlines::kCross},
        {"Trapezium", kTrapezium},
        {"Chamfered", cutCorners(130, 0)},
        {"Rounded", cutCorners(130, kQuarter)},
        {"LittleRounded", cutCorners(40, kQuarter)},
        {"Arched", kArched},
        {"LittleChamfered", cutCorners(30, 0)},
        {"MediumChamfered", cutCorners(60, 0)},
        {"MediumRounded", cutCorners(65, kQuarter)},
        {"LWithAHaunch", outlines::withCutInnerCorners(kL, 100)},
        {"TWithHaunches", outlines::withCutInnerCorners(kT, 40)},
        {"LRoundedInside", outlines::withCutInnerCorners(kL, 150, kQuarter)},
        {"TRoundedInside", outlines::withCutInnerCorners(kT, 60, kQuarter)},
    };
    for (const auto& [name, outline] : kOutlines) {
        for (const int element : {sample::kRectangularColumn, sample::kCustomLine, sample::kAirDefence})
            members.push_back({name + std::to_string(element), element, outline});
    }
    // The series comes from the place in the list, so a member inserted earlier changes the random
    // choices of those behind it.
    for (std::size_t i = 0; i < members.size(); ++i)
        members[i].series = i * kSeriesApart;
    return members;
}

struct Counts
{
    int runs = 0;
    int edits = 0;
    // Counted for each state that is checked, not for each run: with ten edits, one run can add up
    // to eleven.
    int tooThin = 0;
    int toldToOverlap = 0; // ends the run
    std::map<std::string, int> faults;
};

// Gives 0 where there are no bars, so that the sums in isTooThin still work.
double largestDiameter(const auto& bars)
{
    double largest = 0;
    for (const auto& bar : bars)
        largest = std::max(largest, bar.diameter);
    return largest;
}

class RandomBuilding : public testing::TestWithParam<Member>
{
protected:
    // The outline alone; the session gives its sides their covers.
    void clearAndShape(CanvasDriver& editor, const Corners& outline)
    {
        // Has to be set before the press, so that the answer is ready when the editor asks.
        editor.answerNext(VestraStandardDialog::Yes);
        editor.press("m_acClear");
        std::vector<CanvasDriver::Point> corners;
        for (const outlines::Corner& corner : outline)
            corners.emplace_back(corner.x, corner.y);
        const pelk::ElementId member(GetParam().element);
        ASSERT_TRUE(editor.session().setOutline(editor.samples().element(GetParam().element), corners));
        // The session takes bare points and no bulges. Outlines with arcs are therefore stored in
        // the sample itself while the window is closed, and read when it opens again.
        if (std::ranges::any_of(outline, [](const outlines::Corner& corner) { return corner.bulge != 0; })) {
            editor.close();
            editor.samples().members().setOutline(member, *hxr::CRefPtr(outlines::make(outline)));
            editor.open(GetParam().element);
        }
        editor.settle();
        editor.takeMessages();
    }

    // The series and the number alone tell this run from others, so a run that failed can be
    // repeated by its number with the same settings.
    void run(int number)
    {
        CanvasDriver editor(GetParam().element);
        OrdinaryEdits engineer(editor, GetParam().series + number);
        QStringList story;
        if (!GetParam().outline.empty()) {
            clearAndShape(editor, GetParam().outline);
            story += engineer.reinforce();
        }
        ++m_counts.runs;
        State state = stateOf(editor);
        // Compared with itself no hoop can have moved, so this finds only faults that the section
        // has before the first edit.
        bool isSound = check(state, state, story, number);
        for (int i = 0; i < kEditsInARun && isSound; ++i) {
            story += engineer.edit();
            ++m_counts.edits;
            // The editor has already told of the fault, so the state after this edit is not
            // judged.
            if (story.last().contains(kBarsOverlap)) {
                ++m_counts.toldToOverlap;
                return;
            }
            // The new state is read first; then the old one moves into former.
            const State former = std::exchange(state, stateOf(editor));
            isSound = check(former, state, story, number);
        }
    }

private:
    struct State
    {
        built::Section section;
        std::vector<double> guideLines; // their offsets
        bool countsAllBars;             // the thickest bars of the section keep off every hoop
    };

    static State stateOf(const CanvasDriver& editor)
    {
        return {built::builtFrom(editor.section()), editor.outline().bhcs(),
                !isCustomLineElementType(editor.section().getElementType())};
    }

    // The first fault of a run is told: the later ones mostly follow from it.
    bool check(const State& former, const State& now, const QStringList& story, int number)
    {
        // Such a state counts as sound and the run goes on, since a later edit can bring thinner
        // bars that fit again.
        if (isTooThin(now.section)) {
            ++m_counts.tooThin;
            return true;
        }
        std::vector<built::Fault> faults = built::faultsOf(now.section);
        for (const built::LineBar& hoop : now.section.lineBars) {
            if (isRestless(hoop, former, now))
                faults.push_back({built::Kind::RestlessLineBar, "line bar " + std::to_string(hoop.id), 0});
            const double gap = gapToBars(hoop, now.section.bars);
            // Up to 0.1 the hoop touches its bar, and at 12 gapToBars has found none near. What
            // lies between, such as 5, is a hoop that should touch but does not. Members whose
            // hoops are measured against the thickest bar of the whole section are left out.
            if (!now.countsAllBars && gap > kInTheWay && gap < kNearHoop)
                faults.push_back({built::Kind::LooseLineBar, "line bar " + std::to_string(hoop.id), gap});
        }
        if (faults.empty())
            return true;
        std::ostringstream text;
        for (const built::Fault& fault : faults)
            text << "\n  " << nameOf(fault.kind) << ": " << fault.text << ", by " << fault.size;
        // Only the kind of the first fault is counted, although the message lists them all.
        ++m_counts.faults[nameOf(faults.front().kind)];
        ADD_FAILURE() << GetParam().name << ", run " << number << text.str() << "\n after\n  "
                      << story.join("\n  ").toStdString();
        return false;
    }

    // For two layers of bars and a hoop
    static bool isTooThin(const built::Section& section)
    {
        // With a cover of 25, bars of 20 and hoops of 10, less than 2 * 55 = 110 is too thin. The
        // section must have at least one side.
        const double cover = std::ranges::max(section.sides, {}, &built::Side::cover).cover;
        return built::thinnestPlaceOf(section.sides) <
               2 * (cover + largestDiameter(section.bars) + largestDiameter(section.lineBars));
    }

    // It moved, although neither the guide lines did nor its thickest bar is another one, no row has another number of
    // bars, and no bar stands where it lay.
    static bool isRestless(const built::LineBar& hoop, const State& former, const State& now)
    {
        // A line bar whose diameter has changed finds no partner here, so it may lie anywhere.
        const auto formerHoop =
            std::ranges::find_if(former.section.lineBars, [&](const built::LineBar& other) {
                return other.id == hoop.id && other.leg == hoop.leg && other.diameter == hoop.diameter;
            });
        // The test for a missing partner has to come first, because the later ones dereference it.
        if (formerHoop == former.section.lineBars.end() || former.guideLines != now.guideLines ||
            former.section.sides.front().edge != now.section.sides.front().edge ||
            thickestAt(*formerHoop, former) != thickestAt(hoop, now) ||
            hasRowOfOtherCount(former.section.bars, now.section.bars) ||
            std::ranges::any_of(now.section.bars, [&](const built::Bar& bar) {
                // Negative means overlap: a bar now reaches more than 0.1 into the former path, so
                // the hoop had to give way.
                return built::gapBetween(*formerHoop, bar) < -kInTheWay;
            }))
            return false;
        // Paths with different numbers of points are unequal as well, so a hoop that gains a
        // corner has moved.
        return !std::ranges::equal(hoop.path, formerHoop->path, [](const auto& point, const auto& other) {
            return point.IsEqualTo(other, kAtRest);
        });
    }

    // Bars of one row share an id. A row that goes from 4 bars to 5 counts; a new row does not,
    // because it had none before, nor does a deleted one, because only the present bars are
    // walked.
    static bool hasRowOfOtherCount(const std::vector<built::Bar>& former, const std::vector<built::Bar>& now)
    {
        return std::ranges::any_of(now, [&](const built::Bar& bar) {
            const auto formerCount = std::ranges::count(former, bar.id, &built::Bar::id);
            return formerCount > 0 && formerCount != std::ranges::count(now, bar.id, &built::Bar::id);
        });
    }

    // Its legs count as if they went on: they end before they come to the bar of an inner corner.
    static double gapToBars(const built::LineBar& hoop, const std::vector<built::Bar>& bars)
    {
        // Also the upper limit of the result: 12 means that no bar is near, and check lets that
        // pass.
        double nearest = kNearHoop;
        for (std::size_t i = 1; i < hoop.path.size(); ++i) {
            const built::Point beyond = (hoop.path[i] - hoop.path[i - 1]).Normalized() * kBeyondLeg;
            const built::Side leg{{hoop.path[i - 1] - beyond, hoop.path[i] + beyond}, 0};
            // The leg is the centre line of the hoop, so half its diameter comes off: 9 to the
            // line of a hoop of 10 leaves 4.
            for (const built::Bar& bar : bars)
                nearest = std::min(nearest, built::coverOf({bar.centre, bar.centre}, bar.diameter, leg) -
                                                hoop.diameter / 2);
        }
        return nearest;
    }

    // A change of this value excuses a move in isRestless. Where not all bars count, only those
    // within kNearHoop of the hoop do, so a thicker bar elsewhere is no excuse.
    static double thickestAt(const built::LineBar& hoop, const State& state)
    {
        double thickest = 0;
        for (const built::Bar& bar : state.section.bars) {
            if (state.countsAllBars || built::gapBetween(hoop, bar) <= kNearHoop)
                thickest = std::max(thickest, bar.diameter);
        }
        return thickest;
    }

protected:
    // GoogleTest makes a new fixture for each member, so these add up over the runs of one member
    // only.
    Counts m_counts;
};

TEST_P(RandomBuilding, OrdinaryEditsLeaveWhatCanBeBuilt)
{
    const RecalculationWatch watch;
    const int first = fromEnvironment("SECTION_EDITOR_RANDOM_FIRST_RUN", 0);
    const int runs = fromEnvironment("SECTION_EDITOR_RANDOM_RUNS", kUsualRuns);
    // To repeat run 5 alone, set the first run to 5 and the number of runs to 1.
    for (int number = first; number < first + runs; ++number)
        run(number);
    std::cout << GetParam().name << ": " << m_counts.runs << " runs, " << m_counts.edits << " edits, "
              << m_counts.tooThin << " left out as too thin, " << m_counts.toldToOverlap
              << " where the editor told that bars overlap";
    for (const auto& [kind, count] : m_counts.faults)
        std::cout << ", " << count << " " << kind;
    std::cout << "\n";
}

// The names become part of the test names, so they must be unique and hold only letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(Members, RandomBuilding, testing::ValuesIn(allMembers()),
                         [](const auto& info) { return info.param.name; });

} // namespace
