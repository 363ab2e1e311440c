/*
 * Follows a family's profile from the document to a polygon: the model lines are collected by
 * family id, then grouped into one figure for each loop number. Both steps return a bool and fill
 * an output argument, which must be emptied on failure even if the caller passed it in filled.
 */
#include "Rebar/ZuProfileUtils.h"

#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"

#include <gtest/gtest.h>

using namespace zu;

TEST(ZuProfileUtils, makesOneFigureForEachLoopInOrderOfAppearance)
{
    const auto line = [](double x, int loop) {
        pelk::ModelLine line;
        line.curve.end = {x, 0};
        line.loop = loop;
        return line;
    };
    pelk::Document document;
    auto family = std::make_unique<pelk::Family>(&document, pelk::ElementId(3));
    family->SetProfile({line(1, 8), line(2, 2), line(3, 8)});
    document.AddElement(std::move(family));

    // The null entry must be gone after the call, which shows that the list is replaced and not
    // added to.
    std::vector<const pelk::IModelLine*> lines = {nullptr};
    EXPECT_TRUE(
        ProfileUsedModelLineUtils::GetInstanceAllProfliesInCurrDoc(&document, pelk::ElementId(3), lines));
    pelk::OwnerPtr<pelk::IPolygon> polygon;
    EXPECT_TRUE(StructureProfileInstanceUtils::GeneratePolygonFromProfileCurves(lines, polygon));

    ASSERT_TRUE(polygon);
    ASSERT_EQ(polygon->polyCurves.size(), 2u);
    ASSERT_EQ(polygon->polyCurves[0]->curves.size(), 2u);
    EXPECT_EQ(polygon->polyCurves[0]->curves[1].end.GetX(), 3);
    ASSERT_EQ(polygon->polyCurves[1]->curves.size(), 1u);
    EXPECT_EQ(polygon->polyCurves[1]->curves[0].end.GetX(), 2);
}

TEST(ZuProfileUtils, givesNothingWithoutAFamily)
{
    pelk::Document document;
    document.AddElement(std::make_unique<pelk::Element>(&document, pelk::ElementId(4)));
    // An element that is no family, an id the document does not hold, and an id that names
    // nothing.
    for (const pelk::ElementId& id : {pelk::ElementId(4), pelk::ElementId(5), pelk::ElementId()}) {
        std::vector<const pelk::IModelLine*> lines = {nullptr};
        EXPECT_FALSE(ProfileUsedModelLineUtils::GetInstanceAllProfliesInCurrDoc(&document, id, lines));
        EXPECT_TRUE(lines.empty());
    }
    // Starts with a polygon, so that the null below proves it was discarded.
    auto polygon = std::make_unique<pelk::IPolygon>();
    EXPECT_FALSE(StructureProfileInstanceUtils::GeneratePolygonFromProfileCurves({nullptr}, polygon));
    EXPECT_FALSE(polygon);
}
