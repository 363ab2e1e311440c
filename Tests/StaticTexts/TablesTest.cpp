/*
 * Guards tables of constant texts against slips that still compile. Prompts are counted by line,
 * rectangle edges are built again from the corners, and elevation codes are compared with one
 * another. A changed entry therefore has to agree with a count here or with its neighbours in the
 * table.
 */
#include "StaticTexts/CommandPrompts.h"
#include "StaticTexts/ElevationCodes.h"
#include "StaticTexts/FormulaKeywords.h"
#include "StaticTexts/SectionFormulas.h"

#include <gtest/gtest.h>

// The status line shows line n at step n: a lost line break would shift all later prompts.
TEST(StaticTexts, PromptsHaveOneLineForEachStep)
{
    const struct
    {
        const char* name;
        const QString& prompt;
        int steps;
    } cases[] = {
        {"point bar", kPromptPointBar, 1},
        {"row of point bars", kPromptPointBarRow, 2},
        {"arc of point bars", kPromptPointBarArc, 3},
        {"align bars", kPromptAlignBars, 3},
        {"line bar", kPromptLineBar, 2},
        {"line bar, air defence", kPromptRFLineBar, 2},
        {"arc", kPromptLineBarArc, 3},
        {"arc, air defence", kPromptRFLineBarArc, 3},
        {"circle", kPromptLineBarCircle, 3},
        {"circle, air defence", kPromptRFLineBarCircle, 3},
        {"rectangle", kPromptLineBarRectangle, 2},
        {"rectangle, air defence", kPromptRFLineBarRectangle, 2},
        {"tie bars", kPromptTieBars, 2},
        {"hook", kPromptHook, 3},
        {"line end", kPromptLineEnd, 3},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Two steps need one line break. A break at the very end would count as one more step.
        EXPECT_EQ(c.prompt.count('\n') + 1, c.steps);
    }
}

TEST(StaticTexts, RectangleEdgesRunFromCornerToCorner)
{
    for (int k = 0; k < 4; ++k) {
        const QString from = FORMULA_OPEN_BRACKET + RECTANGLE_CORNERS[k] + FORMULA_CLOSE_BRACKET;
        // The remainder closes the ring: edge 3 runs from corner 3 back to corner 0.
        const QString to = FORMULA_OPEN_BRACKET + RECTANGLE_CORNERS[(k + 1) % 4] + FORMULA_CLOSE_BRACKET;
        EXPECT_EQ(RECTANGLE_EDGES[k], from + FORMULA_LINE_SEP + to + KW_LINE) << "edge " << k;
    }
}

// Names and codes are replaced one after the other: none may occur in another one.
TEST(StaticTexts, ElevationNamesAndCodesDoNotOverlap)
{
    for (const ElevationCode& code : ELEVATION_CODES) {
        EXPECT_EQ(code.upper.toLower(), code.lower);
        for (const ElevationCode& other : ELEVATION_CODES) {
            // A name contains itself, so an entry is not compared with itself. Since both loops
            // run over the whole table, each pair is checked in both directions.
            if (&other == &code)
                continue;
            EXPECT_FALSE(other.name.contains(code.name)) << qPrintable(code.name);
            EXPECT_NE(other.lower, code.lower);
        }
    }
}
