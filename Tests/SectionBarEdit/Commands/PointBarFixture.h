// The rectangular column is 400 x 600, with corner bars at (±155, ±255), side bars at (±155, 0) and a hoop around them.

#pragma once

#include "SectionBarEdit/FrameProbe.h"

#include <gtest/gtest.h>

#include <QCheckBox>

using Point = CanvasDriver::Point;
using Points = std::vector<Point>;

// One entry only, so it equals a list of messages only when nothing else was shown.
inline const QStringList kAlreadyThere = {"不能重复布置钢筋!"};

// Compares in order, so the right places in another sequence fail. A differing size leaves this
// helper before any index is used, but the calling test runs on.
inline void expectPlaces(const Points& places, const Points& expected, double tolerance = 0.01)
{
    ASSERT_EQ(places.size(), expected.size());
    for (std::size_t i = 0; i < places.size(); ++i) {
        EXPECT_TRUE(places[i].IsEqualTo(expected[i], tolerance))
            << places[i].x << ", " << places[i].y << " in place of " << expected[i].x << ", "
            << expected[i].y;
    }
}

class PointBarCommands : public testing::Test
{
protected:
    void clear()
    {
        // The answer is lined up before the call that asks for it, and the messages are dropped
        // afterwards so that a test reads only its own.
        editor.answerNext(VestraStandardDialog::Yes);
        editor.frame().doClearAllBars();
        editor.takeMessages();
    }
    void start(const char* action, const QString& text)
    {
        editor.typeBarInfo(text);
        ASSERT_TRUE(editor.press(action));
    }
    void enter(Point point) // as the dynamic input hands it over
    {
        editor.canvas().setDynInputPoint(point);
        editor.settle();
    }
    void setEnds(bool atStart, bool atEnd)
    {
        // Counts on the start's box being found before the end's, and on there being two.
        const auto boxes = editor.frame().getStartEndFrame()->findChildren<QCheckBox*>();
        for (const auto& [box, on] : {std::pair(boxes[0], atStart), std::pair(boxes[1], atEnd)}) {
            // A click also emits clicked(), which setChecked() would not.
            if (box->isChecked() != on)
                box->click();
        }
    }
    Points lastBars(int count) const
    {
        const Points places = editor.pointBarPlaces();
        // With 6 bars and a count of 2 these are the places at 4 and 5; with fewer bars than asked
        // for, all of them.
        return {places.end() - std::min<int>(count, places.size()), places.end()};
    }
    Point corner(int index) const { return editor.outline().getCornerGuildPoints().at(index)->point(); }
    int barCount() const { return editor.pointBarPlaces().size(); }
    void keepPicture(const QString& name)
    {
        // PICTURE_FOLDER has to be a string literal, since it is joined to the next one at compile
        // time.
        editor.picture().save(PICTURE_FOLDER "/Command_" + name + ".png");
    }

    CanvasDriver editor{sample::kRectangularColumn};
};
