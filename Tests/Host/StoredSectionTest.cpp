/*
 * Checks that a section loaded into the editor's objects and written back with toStoredModel keeps
 * what the stored bar model held. Each test copies the model of a sample, changes the copy, sets
 * it in the document and only then loads the section from there. The result of toStoredModel is
 * compared with the copy. Models, bar data and bars hang together by shared pointers, so each
 * level that is changed must be copied first, or the sample's own objects would change too.
 */
#include "StoredSection.h"

#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// What no sample has: a tie, and an end bar at one end only.
TEST(StoredSection, KeepsTiesEndBarsAndCounters)
{
    // Held by a pointer because SectionFixture takes the samples over below; the changed model has
    // to be in the document before that.
    auto samples = std::make_unique<SampleSections>();
    const pelk::ElementId id(sample::kAirDefence);
    // Copies the outer model alone: barData in the copy still points to the sample's data, hence
    // the separate copies of the data and the bar.
    auto model =
        std::make_shared<zu::IZuSectionBarModel>(*zu::IZuSectionBarModel::Get(samples->document(), id));
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    auto bar = std::make_shared<zu::IZuSectionLineBar>(*data->lineBars.at(0));
    auto tie = std::make_shared<zu::IZuSectionLineBar>(*bar);
    // Takes the next free id and moves the counter on, so the tie cannot share an id with another
    // bar.
    tie->id = data->nextBarId++;
    tie->kind = TieBarClass;
    // The sample's point bars in reverse order, so that exchanging first and second on the way
    // would be noticed.
    tie->firstPointBarId = data->pointBars.at(1)->id;
    tie->secondPointBarId = data->pointBars.at(0)->id;
    // The flag and the pointer belong together. The start end stays without a bar, which shows
    // that the two ends are kept apart.
    bar->haveEndEnd = true;
    bar->endEndBar =
        std::make_shared<zu::IZuSectionLineEndBar>(zu::IZuSectionLineEndBar{{bar->lines.at(0)}, L"10*d", 0});
    bar->showStartHook = false;
    data->lineBars = {bar, tie};
    // Counters set well ahead of the names in use, to show that they are carried along and not
    // counted anew from the bars.
    data->nextAssistPointNumber = 70;
    data->nextAssistLineNumber = 80;
    model->barData = data;
    zu::IZuSectionBarModel::Set(samples->document(), id, model);
    SectionFixture member(std::move(samples), sample::kAirDefence);

    // Written twice from the same section: the second result must have the same counters as the
    // first, so writing may not use up numbers.
    const auto first = toStoredModel(member.section(), model.get());
    const auto stored = toStoredModel(member.section(), model.get());
    EXPECT_EQ(stored->sectionType, model->sectionType);
    EXPECT_EQ(stored->barData->nextBarId, data->nextBarId);
    // At least 70 and not exactly 70, as loading the section may itself take numbers.
    EXPECT_GE(stored->barData->nextAssistPointNumber, 70);
    EXPECT_EQ(stored->barData->nextAssistPointNumber, first->barData->nextAssistPointNumber);
    EXPECT_EQ(stored->barData->nextAssistLineNumber, first->barData->nextAssistLineNumber);

    const zu::IZuSectionLineBar& storedBar = *stored->barData->lineBars.at(0);
    EXPECT_FALSE(storedBar.showStartHook || storedBar.haveStartEnd);
    ASSERT_TRUE(storedBar.haveEndEnd && storedBar.endEndBar);
    EXPECT_EQ(storedBar.endEndBar->lengthFormula, L"10*d");
    // The curve must be written as well, not just the formula of the length.
    EXPECT_FALSE(storedBar.endEndBar->lines.at(0)->curve.empty());
    const zu::IZuSectionLineBar& storedTie = *stored->barData->lineBars.at(1);
    EXPECT_EQ(storedTie.kind, TieBarClass);
    EXPECT_EQ(storedTie.firstPointBarId, tie->firstPointBarId);
    EXPECT_EQ(storedTie.secondPointBarId, tie->secondPointBarId);
}

TEST(StoredSection, EveryFieldIsReadAndWritten)
{
    SampleSections samples;
    pelk::IElement* wall = samples.element(sample::kAirDefence);
    auto model = std::make_shared<zu::IZuSectionBarModel>(
        *zu::IZuSectionBarModel::Get(samples.document(), wall->GetElementId()));
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    auto row = std::make_shared<zu::IZuSectionPointBar>(*data->pointBars.at(0));
    auto tie = std::make_shared<zu::IZuSectionLineBar>(*data->lineBars.at(0));
    // One end bar serves both ends of the tie further down, which is enough here because content
    // is compared, not identity.
    const auto endBar =
        std::make_shared<zu::IZuSectionLineEndBar>(zu::IZuSectionLineEndBar{{tie->lines.at(0)}, L"5*d", 280});

    // From here on the fields get values that differ from their defaults. A field that is lost on
    // the way would come back as its default and make the comparison at the end fail.
    row->deleted = true;
    row->startEndCode = 2;
    row->bizType = 1;
    tie->isHoop = tie->isOuterHoop = tie->drawType = tie->haveStartEnd = tie->haveEndEnd = true;
    tie->showStartHook = tie->showEndHook = false;
    tie->startHookType = zu::Hook90;
    tie->endHookType = zu::Hook180;
    tie->startHookLength = L"7*d";
    tie->endHookLength = L"12*d";
    tie->segPolyType = zu::SegPolyClosed;
    tie->startEndBar = tie->endEndBar = endBar;
    data->pointBars.front() = row;
    // Leaves the tie as the only line bar, so the list has a single entry whose fields are all set
    // above.
    data->lineBars = {tie};
    data->nextAssistPointNumber = 70;
    data->nextAssistLineNumber = 80;
    data->placeAsSection = true;
    model->barData = data;
    model->axisData = L"50*4;70*3";
    model->sectionType = SectionRectangle;
    model->groupLabels = {std::make_shared<zu::IZuSectionBarGroupLabel>()};
    {
        // A new field does not compile here: name it, and give it a value above that is not its default.
        [[maybe_unused]] const auto& [name, formula, position] = *row->points.at(0);
        // A structured binding has to name all the members of a struct, so the number of names is
        // checked by the compiler. The same goes for the bindings below.
        [[maybe_unused]] const auto& [lineName, lineFormula, curve] = *tie->lines.at(0);
        [[maybe_unused]] const auto& [lines, lengthFormula, anchorageLength] = *endBar;
        [[maybe_unused]] const auto& [id, text, along, points, byNumber, deleted, ends, bizType] = *row;
        [[maybe_unused]] const auto& [tieId, kind, tieText, tieLines, isHoop, isOuter, drawType, diameter,
                                      pointBarIds, endHook, endHookLength, startHook, startHookLength,
                                      showStartHook, showEndHook, haveStartEnd, haveEndEnd, startEndBar,
                                      endEndBar, shape, firstId, secondId] = *tie;
        [[maybe_unused]] const auto& [covers, coverFormulas, pointBars, lineBars, nextBar, nextPoint,
                                      nextLine, placeAsSection] = *data;
        [[maybe_unused]] const auto& [axisData, sectionType, barData, groupLabels] = *model;
    }

    zu::IZuSectionBarModel::Set(samples.document(), wall->GetElementId(), model);
    ZuSBEAppService facade;
    // Must come before the section is made, which takes its context and its builder from the
    // facade.
    facade.loadSBEModel(wall, std::make_unique<ZuRebarSettingData>(wall));
    ZuSBESectionBarEO section(facade.getSBEContext(), facade.getBarBuilder(), kCurrentSBEVersion);
    section.loadFromStream(wall); // nothing is recalculated
    // Set by hand, as the axis text is not left to loadFromStream here.
    section.setAxisData(QString::fromStdWString(model->axisData));
    const auto stored = toStoredModel(section, model.get());
    // Compares the content as a whole, so a new field also has to be known to haveSameContent to
    // be covered.
    EXPECT_TRUE(haveSameContent(*stored, *model));
}

// The bar of sample 107 with an end bar, whose text "5*d" has no length without a diameter
TEST(StoredSection, KeepsATextThatTheNotationRefusesAndItsEndBar)
{
    auto samples = std::make_unique<SampleSections>();
    const pelk::ElementId id(sample::kCustomLine);
    auto model =
        std::make_shared<zu::IZuSectionBarModel>(*zu::IZuSectionBarModel::Get(samples->document(), id));
    auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
    auto bar = std::make_shared<zu::IZuSectionLineBar>(*data->lineBars.at(1));
    // A text that yields no bar info; the check after loading makes sure of that, since the rest
    // of the test depends on it.
    bar->description = L"2C8@200";
    bar->startHookType = zu::Hook180OpenBar;
    // The bar was copied before the change, so it has to be put back into the list in place of the
    // sample's own.
    data->lineBars.at(1) = bar;
    model->barData = data;
    zu::IZuSectionBarModel::Set(samples->document(), id, model);
    const pelk::DebugWarningRecorder warnings;
    SectionFixture member(std::move(samples), sample::kCustomLine);

    ASSERT_FALSE(member.lineBar(bar->id).getSBEBarInfo());
    const auto stored = toStoredModel(member.section(), model.get())->barData->lineBars.at(1);
    // The refused text must come back letter by letter, although there is no bar info to write it
    // from.
    EXPECT_EQ(stored->description, L"2C8@200");
    ASSERT_TRUE(stored->endEndBar);
    EXPECT_EQ(stored->endEndBar->lengthFormula, L"5*d");
    // The stored length stays 280, while the loaded end bar works out its own: 5*d with a diameter
    // of 8 gives 40.
    EXPECT_EQ(stored->endEndBar->anchorageLength, 280);
    EXPECT_NEAR(member.lineBar(bar->id).getZuSBEEndEndBar()->getLength(), 40, 0.001);

    // Once a readable text is set, the diameter is 10 and 5*d gives 50. The hook type set above
    // must also survive the change from no bar info to a valid one.
    member.lineBar(bar->id).setBarInfo(
        ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "C10@200", LineBar));
    EXPECT_EQ(member.lineBar(bar->id).getStartHook()->getHookType(), zu::Hook180OpenBar);
    EXPECT_NEAR(member.lineBar(bar->id).getZuSBEEndEndBar()->getLength(), 50, 0.001);
}

} // namespace
