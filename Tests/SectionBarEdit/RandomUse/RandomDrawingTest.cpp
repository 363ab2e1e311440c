// Bars drawn with a hand that misses by a few pixels, by somebody who types without Enter and does other things in
// between: each has the text and the kind that the window shows, and is made where its preview stood. No other bar
// changes.
// SECTION_EDITOR_RANDOM_TRIES gives more tries for each command, SECTION_EDITOR_RANDOM_SEED other ones.

#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "SectionBarEdit/Commands/PreviewProbe.h"
#include "SectionBarEdit/RandomUse/BarFacts.h"
#include "Support/RandomChoice.h"
#include "Support/RecalculationWatch.h"

#include <QApplication>
#include <QWheelEvent>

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
// Rounds the legs of a finished bar as the preview rounds them; with another value the two would
// not match.
constexpr double kPreviewBend = 8;
constexpr double kSamePlace = 0.1;
constexpr double kNearTheSection = 1000;
constexpr double kShownExtent = 2.5; // of the section's own

constexpr int kMembers[] = {
    sample::kRectangularColumn, sample::kEave,           sample::kAirDefence, sample::kLShapedColumn,
    sample::kCustomLine,        sample::kCircularColumn, sample::kParapet};

const QStringList kOtherTools = {"m_acSelect",        "m_acMark",   "m_acEditHook",
                                 "m_acPointAlignBar", "重算内外箍", "m_acPointSetMultiCorner"};

// The command also seeds the random choices and names the test, so each may stand in the table
// only once.
struct Drawing
{
    int command;
    const char* action;
    bool laysPointBars;
    QStringList texts; // %1 is the diameter that the member has already
};

// These lists have to stand before kDrawings, which copies them: within one file such constants
// are initialised in the order of their definitions.
const QStringList kRows = {"3C%1", "2C%1", "1C%1+2C8", "C%1@200"};
const QStringList kHoops = {"C%1@100", "A6@200", "c%1-150"};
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

// The middle tells an arc from its chord, and two arcs with the same ends from each other.
void appendPlaces(const hxr::CCurve2d& curve, Points& places)
{
    places.insert(places.end(), {curve.StartPoint(), middlePoint(&curve), curve.EndPoint()});
}

// Three places for each curve, so that a joint appears twice, as the end of one and the start of
// the next. A null path gives none, which is how a missing preview looks.
Points placesOn(const hxr::CCoedgeList* path)
{
    Points places;
    for (int i = 0; path && i < path->CoedgeCount(); ++i)
        appendPlaces(*path->GetCurve(i), places);
    return places;
}

// An arc that is nearly straight magnifies the last decimal of its points, with the square of how far it reaches.
bool isSamePlace(const Point& a, const Point& b)
{
    // Up to 1000 from the origin the tolerance stays 0.1. At 2000 the reach is 2 and the tolerance
    // 0.1 * 4 = 0.4.
    const double reach = std::max(a.Length() / kNearTheSection, 1.0);
    return a.IsEqualTo(b, kSamePlace * reach * reach);
}

// The order counts, and so does the number of places.
bool areSame(const Points& first, const Points& second)
{
    return std::ranges::equal(first, second, isSamePlace);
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
    // Kind, grade and diameter of each bar; kind and text of a hoop.
    using Description = std::set<std::string>;
    // What the window showed before the click that made the bar, next to what the section holds
    // after it.
    struct Outcome
    {
        Points shown;
        Points made;
        Description shownDescription;
        Description madeDescription;
        bool didLinesMove = false; // for the new bar
    };

    void openMember(int member)
    {
        m_editor.reset();
        m_editor.emplace(member);
        // The size has to be set before setScale, which fits the view to the width and height of
        // the canvas.
        editor().resize({900, 500});
        setScale();
        m_diameter = GetParam().laysPointBars ? editor().section().getMaxPointBarDiameter()
                                              : editor().section().getMaxLineBarDiameter();
        history = QStringList{QString("member %1").arg(member)};
    }

    // Nothing where no bar was made: all clicks were in free space, or the bar was refused.
    std::optional<Outcome> draw()
    {
        // Clicks at random until a bar appears or kMostClicks is reached. What is shown is read
        // anew before each click, so that in the end it belongs to the click that made the bar.
        selectedIDs.clear();
        start();
        m_formerIDs = idsOfBars();

        Outcome outcome;
        // These two go on from leg to leg until a right click; the other commands finish by
        // themselves once they have their points.
        const bool needsFinish = GetParam().command == CmdLineBar || GetParam().command == CmdLineBarArc;
        int furtherClicks = 1 + random.below(kMostLegs);
        for (int click = 0; click < kMostClicks && newBars().empty(); ++click) {
            interrupt();
            moveMouse();
            // Taken again after the interruption, so that only what the click itself makes counts
            // as new.
            m_formerIDs = idsOfBars();
            const Points guides = guideLines();
            outcome.shown = shown();
            outcome.shownDescription = descriptionShown();
            const bool hasBegun = editor().step() > 0;
            editor().leftClick();
            // The clicks are counted down only once the drawing has begun. Where the step is not 1
            // after the last of them, as with an arc that still lacks a point, the loop clicks on
            // until it is.
            if (needsFinish && hasBegun && --furtherClicks <= 0 && editor().step() == 1)
                finish(outcome.shown);
            outcome.didLinesMove = !areSame(guides, guideLines());
        }
        editor().takeMessages();
        if (newBars().empty())
            return std::nullopt;

        for (const ZuSBEBarEO* bar : newBars()) {
            outcome.madeDescription.merge(descriptionOf(*bar));
            const Points places = GetParam().laysPointBars ? placesOf(*bar) : placesOnNewLineBar();
            outcome.made.insert(outcome.made.end(), places.begin(), places.end());
        }
        // A right click drops the leg to the mouse, and with it the bend that had shortened the one before.
        if (needsFinish && outcome.made.size() < outcome.shown.size()) {
            // Drops the middle and the end of the last leg made and keeps its start. If the
            // preview had three legs and two bends, 15 places, and the bar two legs and one bend,
            // 9 places, the first 7 are compared.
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

    // Text and kind must stay in any case. Places are compared only if the guide lines kept still
    // and nothing was selected, since otherwise bars may rightly move.
    void checkOtherBars(const std::map<int, BarFacts>& former, bool didLinesMove)
    {
        const auto bars = factsOfBars(editor());
        for (const auto& [id, bar] : former) {
            // A selected bar may have taken the text that was typed.
            if (selectedIDs.contains(id))
                continue;
            ASSERT_TRUE(bars.contains(id));
            EXPECT_EQ(bars.at(id).text, bar.text) << "bar " << id;
            EXPECT_EQ(bars.at(id).kind, bar.kind) << "bar " << id;
            EXPECT_TRUE(didLinesMove || !selectedIDs.empty() || areSame(bars.at(id).places, bar.places))
                << "bar " << id;
        }
    }

    CanvasDriver& editor() { return *m_editor; }

    // One series for all tries of a command, so a later try depends on the choices of those before
    // it.
    RandomChoice random{GetParam().command};
    QStringList history;
    std::set<int> selectedIDs; // at any time since the last bar

private:
    QComboBox& box() { return GetParam().laysPointBars ? pointCombo(editor()) : lineCombo(editor()); }

    // With 0 as the last key the text stays in the box without being confirmed.
    void type(int lastKey)
    {
        const QString text =
            QString(random.oneOf(GetParam().texts)).replace("%1", QString::number(m_diameter));
        history += "types " + text + " " + QKeySequence(lastKey).toString();
        editor().typeInto(&box(), text, lastKey);
    }

    // The text is sometimes typed for a selected bar, which may take it then.
    void selectBar()
    {
        if (GetParam().laysPointBars)
            editor().click(random.oneOf(editor().pointBarPlaces()));
        else
            editor().click(along(random.oneOf(editor().section().getLineBars())->getLine(0)));
        // One click can select several bars, or none; all that are selected are excused in
        // checkOtherBars.
        for (const int id : editor().selectedBarIDs()) {
            selectedIDs.insert(id);
            history += QString("selects %1").arg(id);
        }
    }

    // Brings the editor to the point where the command waits for its first click, through a random
    // choice of the ways to get there. Also called in the middle of a drawing, after the window
    // has been closed.
    void start()
    {
        if (random.below(4) == 0) {
            editor().key(Qt::Key_Escape);
            selectBar();
        }
        // One time in four a box that is already visible is used as it stands, so that the text is
        // typed while a bar may still be selected.
        if (!box().isVisible() || random.below(4) != 0) {
            editor().key(Qt::Key_Escape);
            editor().press(GetParam().laysPointBars ? "m_acPointBar" : "m_acLineBar");
        }
        editor().press(random.oneOf(GetParam().laysPointBars
                                        ? QStringList{"m_acHorizontal", "m_acVertical"}
                                        : QStringList{"m_acHoopBarSelect", "m_acStraightSelect"}));
        // 0 stands here twice, so half of the texts are left without a closing key.
        type(random.oneOf(std::array{0, 0, int(Qt::Key_Return), int(Qt::Key_Tab)}));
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
        // Reads the settings back from the canvas, so the history tells what is in force rather
        // than what was asked for.
        history += QString("%1, ortho %2, perpendicular %3, middle %4, ends %5")
                       .arg(GetParam().action)
                       .arg(canvas.ortho())
                       .arg(canvas.vertPtHit())
                       .arg(canvas.mitPtHit())
                       .arg(canvas.startEndFlag());
    }

    // Does something in 5 cases of 20, so about one click in four is interrupted. It runs before
    // the mouse moves and before the preview is read, because it can change the text, the scale
    // and the command.
    void interrupt()
    {
        switch (random.below(20)) {
        case 0:
            return type(0);
        case 1: {
            history += "wheel over the box";
            QLineEdit& edit = *box().lineEdit();
            // 120 is one notch of a usual wheel. The event goes straight to the line edit,
            // whatever the mouse is over.
            QWheelEvent notch({1, 1}, edit.mapToGlobal({1, 1}), {}, {0, random.below(2) ? 120 : -120},
                              Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
            QApplication::sendEvent(&edit, &notch);
            return;
        }
        case 2:
            history += "zooms";
            return editor().wheel({0, 0}, random.below(2) ? 1 : -1);
        case 3:
            history += "closes the window";
            // The text is left unconfirmed when the window closes. The new window needs the scale
            // again, and the drawing starts from the beginning.
            type(0);
            editor().reopen();
            setScale();
            return start();
        case 4: {
            const QString tool = random.oneOf(kOtherTools);
            history += "presses " + tool;
            type(0);
            editor().press(tool);
            // Returns to the command under test, since the next click is meant for it.
            editor().press(GetParam().action);
            return;
        }
        default:
            return;
        }
    }

    // Not that of the window, which depends on the labels: the mouse gets to whole pixels.
    void setScale()
    {
        ZuSBEViewer& canvas = editor().canvas();
        // The view is centred on the origin and takes its size from the upper corner alone, so it
        // expects an outline that lies around the origin. A corner at (250, 300) shows -625 to 625
        // across and -750 to 750 upwards.
        const Point corner = editor().outline().getPolygon()->Box().maxPt * kShownExtent;
        canvas.coordTrans()->zoomAll(canvas.width(), canvas.height(), {corner * -1, corner});
    }

    std::set<int> idsOfBars()
    {
        std::set<int> ids;
        for (const ZuSBEBarEO* bar : editor().section().getAllBars())
            ids.insert(bar->getSBEID());
        return ids;
    }

    // The pointers belong to the section and are good only until its bars change.
    std::vector<const ZuSBEBarEO*> newBars()
    {
        std::vector<const ZuSBEBarEO*> bars;
        for (const ZuSBEBarEO* bar : editor().section().getAllBars()) {
            if (!m_formerIDs.contains(bar->getSBEID()))
                bars.push_back(bar);
        }
        return bars;
    }

    // For point bars the numbers are left out and equal entries merge: 1C20+2C8 gives C20 and C8,
    // each after its kind. Index 0 is read even where the count is 0. A hoop keeps its whole text,
    // spacing included.
    Description describe(const ZuSBEBarInfoEO& info, const std::string& kind)
    {
        if (!GetParam().laysPointBars)
            return {kind + ' ' + info.getAsString().toStdString()};
        Description bars;
        for (int index = 0; index < std::max(info.getCount(), 1); ++index)
            bars.insert(kind + ' ' + ZuSBECommon::levelToChar(info.getBarLevel(index)).toStdString() +
                        QString::number(info.getDiameter(index)).toStdString());
        return bars;
    }

    Description descriptionOf(const ZuSBEBarEO& bar)
    {
        const std::string kind = kindOf(bar, isLineMember());
        // Only what stands before the first comma is kept; a kind without a comma stays whole,
        // because find then gives npos.
        return describe(*bar.getSBEBarInfo(), kind.substr(0, kind.find(',')));
    }

    Description descriptionShown()
    {
        // Brings the typed text into the form that the parser gets: c20-150 becomes C20@150. A
        // text that it refuses gives an empty description, and then a bar that is made all the
        // same fails the comparison.
        const QString text = box().currentText().toUpper().replace('-', '@');
        const auto info = ZuSBEBarInfoEO::createSBEBarInfo(editor().section().getBarBuilder(), text,
                                                           GetParam().laysPointBars ? PointBar : LineBar);
        // The choice between vertical and horizontal, or straight and hoop, matters only in a line
        // member; elsewhere the buttons are ignored.
        const char* kind =
            GetParam().laysPointBars
                ? (isLineMember() && editor().isChecked("m_acVertical") ? "vertical" : "")
                : (isLineMember() && editor().isChecked("m_acStraightSelect") ? "straight" : "hoop");
        return info ? describe(*info, kind) : Description();
    }

    bool isLineMember() { return isCustomLineElementType(editor().section().getElementType()); }

    // With a right click: at the last click, or somewhere else.
    void finish(Points& shownPlaces)
    {
        if (random.below(2))
            moveMouse();
        // Replaces what was read before the last left click, as the mouse may have moved since. It
        // has to be read before the right click, which ends the preview.
        shownPlaces = shown();
        history += "right click";
        editor().rightClick();
    }

    Points shown()
    {
        return GetParam().laysPointBars ? shownPointBars(editor()) : placesOn(shownPath(editor()));
    }

    Points placesOnNewLineBar()
    {
        // Takes the last line bar of the section for the new one, so it may be called only after a
        // click has made one.
        const ZuSBELineBarEO& bar = *editor().section().getLineBars().back();
        hxr::CCoedgeList legs;
        // Clones, so that rounding the corners leaves the legs of the section as they are.
        for (int i = 0; i < bar.getLineCount(); ++i)
            legs.AddCurve(bar.getLine(i)->Clone());
        return placesOn(
            hxr::CRefPtr<hxr::CCoedgeList>(ZuSBECommon::fixLineBarLines(&legs, kPreviewBend)).get());
    }

    Point along(const hxr::CCurve2d* curve)
    {
        // From the start up to 0.999 of the length, so never quite the end.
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
            // A grid from -300 to 300 in both directions, which also gives places outside the
            // concrete.
            return Point(random.below(7) - 3, random.below(7) - 3) * kGridSpacing;
        }
    }

    void moveMouse()
    {
        // The length of one pixel in the drawing. If it is 2.5, a miss of 7 pixels is 17.5.
        const double pixel = editor().canvas().coordTrans()->DCTOWC(1.0);
        const auto miss = [&] { return (random.below(2 * kMostPixelsOff + 1) - kMostPixelsOff) * pixel; };
        const Point aimed = target();
        // The place that the mouse really gets to, so that the history shows it and not the one
        // aimed at.
        const Point place = editor().reached(aimed + Point{miss(), miss()});
        history += QString("  %1, %2").arg(place.x).arg(place.y);
        editor().move(place);
    }

    std::optional<CanvasDriver> m_editor;
    std::set<int> m_formerIDs; // before the last click
    double m_diameter = 0;
};

TEST_P(RandomDrawing, TheBarIsMadeAsTheWindowShowsIt)
{
    const RecalculationWatch watch;
    const int tries = fromEnvironment("SECTION_EDITOR_RANDOM_TRIES", kUsualTries);
    int same = 0, different = 0, moved = 0;
    for (int i = 0; i < tries; ++i) {
        // Five tries on one section, then the next member: 60 tries open 12 sections, the seven
        // members and then the first five again.
        if (i % kTriesOnOneSection == 0)
            openMember(kMembers[i / kTriesOnOneSection % std::size(kMembers)]);
        const Points guides = guideLines();
        const auto bars = factsOfBars(editor());
        const std::optional<Outcome> outcome = draw();
        checkOtherBars(bars, !areSame(guides, guideLines()));
        if (outcome) {
            // The bar may have fewer kinds than the text names, but none that the window did not
            // show. Both are sets and therefore sorted, as includes requires.
            EXPECT_TRUE(std::ranges::includes(outcome->shownDescription, outcome->madeDescription))
                << testing::PrintToString(outcome->shownDescription) << " gave "
                << testing::PrintToString(outcome->madeDescription);
        }
        // Ends the test at the first failure, because the later tries on this section would build
        // on it. The history goes back to the opening of the member.
        ASSERT_FALSE(HasFailure()) << history.join('\n').toStdString();
        if (!outcome)
            continue;
        // The preview was drawn for the former guide lines, so there is nothing to compare it
        // with.
        if (outcome->didLinesMove) {
            ++moved;
        } else if (areSame(outcome->shown, outcome->made)) {
            ++same;
        } else {
            ++different;
            // Does not leave the loop by itself; the assertion above ends the test in the next
            // try.
            ADD_FAILURE() << history.join('\n').toStdString() << "\nshown" << textOf(outcome->shown)
                          << "\nmade " << textOf(outcome->made);
        }
    }
    std::cout << "command " << GetParam().command << ": " << same << " as shown, " << different << " not, "
              << moved << " moved the guide lines, " << tries - same - different - moved << " made no bar\n";
    // Keeps the test from passing when hardly a bar gets drawn: of 60 tries, at least 31 have to
    // match.
    EXPECT_GT(same, tries / 2) << "the tries get nowhere";
}

INSTANTIATE_TEST_SUITE_P(Commands, RandomDrawing, testing::ValuesIn(kDrawings),
                         [](const auto& info) { return std::to_string(info.param.command); });

} // namespace
