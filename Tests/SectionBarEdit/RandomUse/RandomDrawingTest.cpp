// Bars drawn with a hand that misses by a few pixels: each is made where its preview stood.
// SECTION_EDITOR_RANDOM_TRIES gives more tries for each command, SECTION_EDITOR_RANDOM_SEED other ones.

#include "DomainModel/ZuSBECommon/BarPath.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "SectionBarEdit/RandomUse/RandomChoice.h"

#include <gtest/gtest.h>

#include <iostream>

namespace {

using Point = CanvasDriver::Point;
using Points = std::vector<Point>;

constexpr int kUsualTries = 60;
constexpr int kTriesOnOneSection = 5; // the later ones also aim at the bars of the earlier ones
constexpr int kMostPixelsOff = 7;
constexpr int kMostClicks = 12;
constexpr int kMostLegs = 4;
constexpr double kGridSpacing = 100;
constexpr double kPreviewBend = 8;
constexpr double kSamePlace = 0.1; // an arc that is nearly straight magnifies the last decimal of its points

constexpr int kMembers[] = {
    sample::kRectangularColumn, sample::kEave,           sample::kAirDefence, sample::kLShapedColumn,
    sample::kCustomLine,        sample::kCircularColumn, sample::kParapet};

struct Drawing
{
    int command;
    const char* action;
    bool laysPointBars;
    QStringList texts; // %1 is the diameter that the member has already
};

const QStringList kRows = {"3C%1", "2C%1", "1C%1+2C8", "C%1@200"};
const QStringList kHoops = {"C%1@100", "A6@200"};
const Drawing kDrawings[] = {
    {CmdPointBar, "m_acPointDrawPoint", true, {"1C%1", "1C8"}},
    {CmdPointBarRow, "m_acPointDrawLine", true, kRows},
    {CmdPointBarArc, "m_acPointDraw3PtArc", true, kRows},
    {CmdPointBarCircle, "m_acPointDraw3PtCir", true, kRows},
    {CmdLineBarRectangle, "m_acLineDrawRect", false, kHoops},
    {CmdLineBar, "m_acLineDrawLine", false, kHoops},
    {CmdLineBarArc, "m_acLineDraw3PtArc", false, kHoops},
    {CmdLineBarCircle, "m_acLineDraw3PtCir", false, kHoops},
};

void appendPlaces(const hxr::CCurve2d& curve, Points& places)
{
    places.insert(places.end(), {curve.StartPoint(), middlePoint(&curve), curve.EndPoint()});
}

Points placesOn(const hxr::CCoedgeList* path)
{
    Points places;
    for (int i = 0; path && i < path->CoedgeCount(); ++i)
        appendPlaces(*path->GetCurve(i), places);
    return places;
}

bool areSame(const Points& first, const Points& second)
{
    return std::ranges::equal(first, second, [](Point a, Point b) { return a.IsEqualTo(b, kSamePlace); });
}

std::string textOf(const Points& places)
{
    std::ostringstream text;
    for (const Point& place : places)
        text << " (" << place.x << ", " << place.y << ")";
    return text.str();
}

class RandomDrawing : public testing::TestWithParam<Drawing>
{
protected:
    struct Outcome
    {
        Points shown;
        Points made;
    };

    void openMember(int member)
    {
        m_editor.reset();
        m_editor.emplace(member);
        editor().resize({900, 500});
        m_diameter = GetParam().laysPointBars ? editor().section().getMaxPointBarDiameter()
                                              : editor().section().getMaxLineBarDiameter();
        history = QStringList{QString("member %1").arg(member)};
    }

    // Nothing where no bar was made: all clicks were in free space, or the bar was refused.
    std::optional<Outcome> draw()
    {
        start();
        const size_t formerPlaces = editor().pointBarPlaces().size();
        const size_t formerBars = editor().section().getAllBars().size();
        const auto isMade = [&] { return editor().section().getAllBars().size() > formerBars; };

        Outcome outcome;
        const bool needsFinish = GetParam().command == CmdLineBar || GetParam().command == CmdLineBarArc;
        int furtherClicks = 1 + random.below(kMostLegs);
        for (int click = 0; click < kMostClicks && !isMade(); ++click) {
            moveMouse();
            outcome.shown = shown();
            const bool hasBegun = editor().step() > 0;
            editor().leftClick();
            if (needsFinish && hasBegun && --furtherClicks <= 0 && editor().step() == 1)
                finish(outcome.shown);
        }
        editor().takeMessages();
        if (!isMade())
            return std::nullopt;

        if (GetParam().laysPointBars) {
            const Points places = editor().pointBarPlaces();
            outcome.made.assign(places.begin() + formerPlaces, places.end());
        } else {
            outcome.made = placesOnNewLineBar();
        }
        // A right click drops the leg to the mouse, and with it the bend that had shortened the one before.
        if (needsFinish && outcome.made.size() < outcome.shown.size()) {
            outcome.made.resize(outcome.made.size() - 2);
            outcome.shown.resize(outcome.made.size());
        }
        return outcome;
    }

    Points guideLines()
    {
        Points places;
        for (const ZuGuildLine* line : editor().outline().getGuildLines())
            appendPlaces(*line->line(), places);
        return places;
    }

    RandomChoice random{GetParam().command};
    QStringList history;

private:
    CanvasDriver& editor() { return *m_editor; }

    void start()
    {
        editor().key(Qt::Key_Escape);
        editor().press(GetParam().laysPointBars ? "m_acPointBar" : "m_acLineBar");
        const QString text =
            QString(random.oneOf(GetParam().texts)).replace("%1", QString::number(m_diameter));
        editor().typeBarInfo(text);
        editor().press(GetParam().action);
        if (editor().command() != GetParam().command) { // a text that this member does not take
            editor().typeBarInfo(GetParam().texts.first().arg(m_diameter));
            editor().press(GetParam().action);
        }
        ASSERT_EQ(editor().command(), GetParam().command);

        ZuSBEViewer& canvas = editor().canvas();
        canvas.ortho(random.below(2));
        canvas.vertPtHit(random.below(2));
        canvas.mitPtHit(random.below(2));
        canvas.setStartEndFlag(random.below(4));
        history += QString("%1, ortho %2, perpendicular %3, middle %4, ends %5")
                       .arg(text)
                       .arg(canvas.ortho())
                       .arg(canvas.vertPtHit())
                       .arg(canvas.mitPtHit())
                       .arg(canvas.startEndFlag());
    }

    // With a right click: at the last click, or somewhere else.
    void finish(Points& shownPlaces)
    {
        if (random.below(2)) {
            moveMouse();
            shownPlaces = shown();
        }
        history += "right click";
        editor().rightClick();
    }

    Points shown()
    {
        return GetParam().laysPointBars ? shownPointBars(editor()) : placesOn(shownPath(editor()));
    }

    Points placesOnNewLineBar()
    {
        const ZuSBELineBarEO& bar = *editor().section().getLineBars().back();
        hxr::CCoedgeList legs;
        for (int i = 0; i < bar.getLineCount(); ++i)
            legs.AddCurve(bar.getLine(i)->Clone());
        return placesOn(
            hxr::CRefPtr<hxr::CCoedgeList>(ZuSBECommon::fixLineBarLines(&legs, kPreviewBend)).get());
    }

    Point along(const hxr::CCurve2d* curve)
    {
        return tqv::pointAtLength(curve, curve->Length() * random.below(1000) / 1000);
    }

    Point target()
    {
        const ZuSBEPolygonManager& outline = editor().outline();
        switch (random.below(5)) {
        case 0:
            return random.oneOf(editor().pointBarPlaces());
        case 1:
            return outline.getGuildPointByIndex(random.below(outline.getGuildPointCount()))->point();
        case 2:
            return along(random.oneOf(outline.getGuildLines())->line().get());
        case 3: {
            const ZuSBELineBarEO* bar = random.oneOf(editor().section().getLineBars());
            return along(bar->getLine(random.below(bar->getLineCount())));
        }
        default:
            return Point(random.below(7) - 3, random.below(7) - 3) * kGridSpacing;
        }
    }

    void moveMouse()
    {
        const double pixel = editor().canvas().coordTrans()->DCTOWC(1.0);
        const auto miss = [&] { return (random.below(2 * kMostPixelsOff + 1) - kMostPixelsOff) * pixel; };
        const Point aimed = target();
        const Point place = editor().reached(aimed + Point{miss(), miss()});
        history += QString("  %1, %2").arg(place.x).arg(place.y);
        editor().move(place);
    }

    std::optional<CanvasDriver> m_editor;
    double m_diameter = 0;
};

TEST_P(RandomDrawing, TheBarIsMadeWhereItWasShown)
{
    const int tries = fromEnvironment("SECTION_EDITOR_RANDOM_TRIES", kUsualTries);
    int same = 0, different = 0, moved = 0;
    for (int i = 0; i < tries; ++i) {
        if (i % kTriesOnOneSection == 0)
            openMember(kMembers[i / kTriesOnOneSection % std::size(kMembers)]);
        const Points guides = guideLines();
        const std::optional<Outcome> outcome = draw();
        if (!outcome)
            continue;
        if (!areSame(guides, guideLines())) {
            ++moved;
        } else if (areSame(outcome->shown, outcome->made)) {
            ++same;
        } else {
            ++different;
            ADD_FAILURE() << history.join('\n').toStdString() << "\nshown" << textOf(outcome->shown)
                          << "\nmade " << textOf(outcome->made);
        }
    }
    std::cout << "command " << GetParam().command << ": " << same << " as shown, " << different << " not, "
              << moved << " moved the guide lines, " << tries - same - different - moved << " made no bar\n";
    EXPECT_GT(same, tries / 2) << "the tries get nowhere";
}

INSTANTIATE_TEST_SUITE_P(Commands, RandomDrawing, testing::ValuesIn(kDrawings),
                         [](const auto& info) { return std::to_string(info.param.command); });

} // namespace
