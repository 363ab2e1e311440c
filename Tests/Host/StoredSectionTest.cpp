#include "StoredSection.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// What no sample has: a tie, and an end bar at one end only.
TEST(StoredSection, KeepsTiesEndBarsAndCounters)
{
    auto samples = std::make_unique<SampleSections>();
    const pelk::ElementId id(sample::kAirDefence);
    auto model =
        std::make_shared<zu::IZuSectionBarModel>(*zu::IZuSectionBarModel::Get(samples->document(), id));
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    auto bar = std::make_shared<zu::IZuSectionLineBar>(*data->lineBars.at(0));
    auto tie = std::make_shared<zu::IZuSectionLineBar>(*bar);
    tie->id = data->nextBarId++;
    tie->kind = TieBarClass;
    tie->firstPointBarId = data->pointBars.at(1)->id;
    tie->secondPointBarId = data->pointBars.at(0)->id;
    bar->haveEndEnd = true;
    bar->endEndBar =
        std::make_shared<zu::IZuSectionLineEndBar>(zu::IZuSectionLineEndBar{{bar->lines.at(0)}, L"10*d", 0});
    bar->showStartHook = false;
    data->lineBars = {bar, tie};
    data->nextAssistPointNumber = 70;
    data->nextAssistLineNumber = 80;
    model->barData = data;
    zu::IZuSectionBarModel::Set(samples->document(), id, model);
    SectionFixture member(std::move(samples), sample::kAirDefence);

    const auto first = toStoredModel(member.section(), model.get());
    const auto stored = toStoredModel(member.section(), model.get());
    EXPECT_EQ(stored->sectionType, model->sectionType);
    EXPECT_EQ(stored->barData->nextBarId, data->nextBarId);
    EXPECT_GE(stored->barData->nextAssistPointNumber, 70);
    EXPECT_EQ(stored->barData->nextAssistPointNumber, first->barData->nextAssistPointNumber);
    EXPECT_EQ(stored->barData->nextAssistLineNumber, first->barData->nextAssistLineNumber);

    const zu::IZuSectionLineBar& storedBar = *stored->barData->lineBars.at(0);
    EXPECT_FALSE(storedBar.showStartHook || storedBar.haveStartEnd);
    ASSERT_TRUE(storedBar.haveEndEnd && storedBar.endEndBar);
    EXPECT_EQ(storedBar.endEndBar->lengthFormula, L"10*d");
    EXPECT_FALSE(storedBar.endEndBar->lines.at(0)->curve.empty());
    const zu::IZuSectionLineBar& storedTie = *stored->barData->lineBars.at(1);
    EXPECT_EQ(storedTie.kind, TieBarClass);
    EXPECT_EQ(storedTie.firstPointBarId, tie->firstPointBarId);
    EXPECT_EQ(storedTie.secondPointBarId, tie->secondPointBarId);
}

} // namespace
