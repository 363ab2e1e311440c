/*
 * Drives the application service against sample sections in a host document and compares the
 * resulting bars as texts of description and place, such as "1C20 50.83,-252.5". Many tests use a
 * SectionFixture, which brings its own samples and facade; those about the life of elements,
 * documents or view objects build these themselves. An edit through a label is followed by a
 * recalculation before places are read, as the helper below does. The setting dictionaries and the
 * dialog responder are reached through global calls, not through the facade, so a test that needs
 * its own sets them first.
 */
#include "Application/ZuSBEAppService.h"

#include "Application/ZuSBESizeLabelEditRule.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/IZuRebarSettingDict.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Rebar/ZuRebarProjectSetting.h"
#include "StaticTexts/Messages.h"
#include "Support/SectionTexts.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

namespace {

// Enters a text as a user would. The answer is taken before the recalculation, which runs after a
// refused text as well.
bool typeIntoLabel(SectionFixture& member, ZuSBEEditLabelType label, const QString& text)
{
    const bool isAccepted = member.facade().editBarsByEditLabel(text, label, {});
    member.facade().calcSectionEditData();
    return isAccepted;
}

} // namespace

TEST(ZuSBEAppService, OpensASectionWithAllThatTheHostKeeps)
{
    SectionFixture member(sample::kRectangularColumn);
    const auto* stored =
        zu::IZuSectionBarModel::Get(member.samples().document(), member.element()->GetElementId());
    const ZuSBESectionBarEO& section = member.section();
    EXPECT_EQ(section.getPointBars().size(), stored->barData->pointBars.size());
    EXPECT_EQ(section.getLineBars().size(), stored->barData->lineBars.size());
    EXPECT_EQ(section.getAxisData(), QString::fromStdWString(stored->axisData));
    // Compares addresses: the section refers to the very model that the host stores, not to a copy
    // of it.
    EXPECT_EQ(section.getbarLabelsData(), stored);
    EXPECT_EQ(section.getProtectThickness(), 25);
    // The element's own id is the key to the stored model above; the section itself reports -1.
    EXPECT_EQ(section.getElemetID(), -1);
}

TEST(ZuSBEAppService, AnotherElementReplacesTheSection)
{
    SampleSections samples;
    // Made outside the document's list of elements, with an id for which no section is stored.
    pelk::Element beam(samples.document(), pelk::ElementId(7), 30);
    ZuSBEAppService facade;
    facade.syncSectionBarData(samples.element(sample::kParapet));
    const ZuSBESectionBarEO* parapet = facade.getSectionBarEO();
    // Null changes nothing: the parapet stays open with its view objects.
    facade.syncSectionBarData(nullptr);
    EXPECT_EQ(facade.getSectionBarEO(), parapet);
    EXPECT_FALSE(facade.getViewModel()->getViewObjects().empty());

    // The element becomes the current one all the same, but section, outline manager and view
    // objects are gone, and edits answer false.
    facade.syncSectionBarData(&beam); // the host keeps no section for it
    EXPECT_EQ(facade.getCurObject(), &beam);
    EXPECT_FALSE(facade.getSectionBarEO());
    EXPECT_FALSE(facade.getPolyongManger());
    EXPECT_TRUE(facade.getViewModel()->getViewObjects().empty());
    EXPECT_FALSE(facade.setCurrentBarInfoRecord({"1C20"}));
    EXPECT_FALSE(facade.editBarsByEditLabel("4C20", EditLabelAllVertBars, {}));

    // Now a stored model exists but is empty. This is a different case from having none: a section
    // is created, without bars, and still refuses the label.
    zu::IZuSectionBarModel::Set(samples.document(), beam.GetElementId(),
                                std::make_shared<zu::IZuSectionBarModel>());
    facade.syncSectionBarData(&beam); // nor an outline
    ASSERT_TRUE(facade.getSectionBarEO());
    EXPECT_TRUE(facade.getSectionBarEO()->getAllBars().empty());
    EXPECT_FALSE(facade.editBarsByEditLabel("4C20", EditLabelAllVertBars, {}));

    // Fails for want of a model and drops the section that was open, yet the context has already
    // taken the type of the new element.
    EXPECT_FALSE(facade.loadSBEModel(samples.element(sample::kEave), nullptr));
    EXPECT_FALSE(facade.getSectionBarEO());
    EXPECT_EQ(facade.getSBEContext()->elementType, Elment_Eave);
}

TEST(ZuSBEAppService, ShowsNothingOfAnElementThatTheHostHasTakenAway)
{
    SampleSections current;
    // Held by a pointer so that the last case can close the document by destroying it. Another
    // document is made current, which stays open meanwhile.
    auto samples = std::make_unique<SampleSections>();
    pelk::UiDocumentViewUtils::SetCurrentDocument(current.document());
    pelk::Document& document = *samples->document();
    const pelk::ElementId id(sample::kRectangularColumn);
    // Has the id and the family of the sample column but is another object, and the document never
    // holds it.
    pelk::FamilyInstance copy(&document, id, Elment_Column);
    copy.SetFamily(
        dynamic_cast<pelk::IInstanceType&>(*samples->element(sample::kRectangularColumn)).GetFamily());

    const auto replace = [&] {
        // The new element is made while the old one still exists, so the two cannot share an
        // address. Made after the removal, it could land in the same place and pass for the old
        // one.
        auto other = std::make_unique<pelk::FamilyInstance>(&document, id, Elment_Column);
        document.RemoveElement(id);
        document.AddElement(std::move(other));
    };
    // The cases share one document and run in this order. Closing it must come last, because that
    // destroys the elements the other cases point to.
    const struct
    {
        const char* name;
        pelk::IElement* element;
        std::function<void()> take;
        bool isTaken;
    } cases[] = {
        {"a copy that was never there", &copy, [] {}, false},
        {"replaced", samples->element(sample::kRectangularColumn), replace, true},
        {"removed", samples->element(sample::kEave),
         [&] { document.RemoveElement(pelk::ElementId(sample::kEave)); }, true},
        {"document closed", samples->element(sample::kParapet), [&] { samples.reset(); }, true},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        ZuSBEAppService facade;
        facade.syncSectionBarData(test.element);
        EXPECT_FALSE(facade.isCurObjectRemoved());
        test.take();
        // In the first two cases the document finally holds a different object under the same id,
        // yet only the second counts as removed. What matters is whether the document held this
        // very object before.
        EXPECT_EQ(facade.isCurObjectRemoved(), test.isTaken);
        // Only a removed element loses its view objects at the recalculation; the copy is still
        // shown.
        facade.calcSectionEditData();
        EXPECT_EQ(facade.getViewModel()->getViewObjects().empty(), test.isTaken);
    }
}

// The first project has no bars of 20, and counts its diameters otherwise.
TEST(ZuSBEAppService, EveryMemberIsReadByTheDiametersOfItsProject)
{
    const auto standard = zu::ZuRebarSettingDictDocManager::Get()->GetRebarSettingDict(zu::PlaneRuleStandard);
    auto shifted = std::make_shared<zu::IZuRebarSettingDict>(*standard);
    std::erase_if(shifted->diameters, [](const auto& item) { return item->diameter == 20; });
    // Copying the dictionary copies only the pointers to its items, so each item is replaced
    // rather than changed, which would alter the standard one too. An id moves up by one and 25
    // becomes 18; read by the wrong dictionary, an id therefore stands for another diameter or for
    // none.
    for (auto& item : shifted->diameters)
        item = std::make_shared<zu::ZuDiameterItem>(
            zu::ZuDiameterItem{item->id == 25 ? 18 : item->id + 1, item->diameter, item->name});
    constexpr auto kOtherRule = zu::EnZuPlaneRule(zu::PlaneRuleStandard + 1);
    zu::ZuRebarSettingDictDocManager::Get()->SetRebarSettingDict(kOtherRule, shifted);

    SampleSections first;
    // Set before the element is opened, so that its bars are already read by the dictionary of
    // this project.
    zu::ZuRebarProjectSetting::Get(first.document())->SetPlaneRule(kOtherRule);
    ZuSBEAppService eave;
    eave.syncSectionBarData(first.element(sample::kEave));
    const Texts eaveBars = pointBarTexts(*eave.getSectionBarEO());
    EXPECT_FALSE(eave.setCurrentBarInfoRecord({"1C20"}));

    // Opens a member of a standard project while the eave is still open. Both facades must keep to
    // their own dictionary, so the eave is calculated once more afterwards and must show the same
    // bars.
    SectionFixture column(sample::kRectangularColumn);
    EXPECT_EQ(column.pointBar(1).getMaxDiameter(), 20);
    EXPECT_TRUE(column.facade().setCurrentBarInfoRecord({"1C20"}));
    eave.calcSectionEditData();
    EXPECT_EQ(pointBarTexts(*eave.getSectionBarEO()), eaveBars);
}

TEST(ZuSBEAppService, HooksComeOnceAroundTheDeathOfTheViewObjects)
{
    SampleSections samples;
    std::vector<std::uint64_t> removals;
    ZuSBEAppService facade;
    facade.syncSectionBarData(samples.element(sample::kEave));
    // Serves as both hooks and notes the count of removals at each call. The first call must still
    // see the old count and the second the new one.
    const auto note = [&] { removals.push_back(facade.getViewModel()->removals()); };
    facade.setViewModelHooks(note, note);

    const hxr::CRefPtr<hxr::CPolygon> square(tqv::createRectangle(500, 500, {}));
    const std::function<void()> operations[] = {
        [&] { facade.calcSectionEditData(); },
        [&] { facade.syncSectionBarData(samples.element(sample::kParapet)); },
        [&] { facade.calcAndSaveSectionDataForPolygonChanged(square.get()); },
        [&] { facade.loadSBEModel(samples.element(sample::kEave), nullptr); }};
    for (const auto& operation : operations) {
        // Each operation is judged alone. Exactly two entries prove that each hook came once, even
        // where several steps inside remove objects, and also when loading fails for want of a
        // model.
        removals.clear();
        const std::uint64_t before = facade.getViewModel()->removals();
        operation();
        EXPECT_EQ(removals, (std::vector{before, facade.getViewModel()->removals()}));
        EXPECT_GT(facade.getViewModel()->removals(), before);
    }
}

TEST(ZuSBEAppService, ANewOutlineKeepsTheCoversOnlyWithAsManyEdges)
{
    SectionFixture member(sample::kParapet);
    // Gives edge 0 a cover of its own, to be found again after the change of outline.
    member.outline().setOffsetForSeg("50", 0);
    const hxr::CRefPtr<hxr::CPolygon> rectangle(tqv::createRectangle(300, 600, {1000, 1000}));
    member.facade().calcAndSaveSectionDataForPolygonChanged(rectangle.get());
    // The lower bars lie 300 - 250 = 50 from their edge, the cover set above, and the others keep
    // 150 - 112 = 38 and 300 - 262 = 38. Places are told from the middle of the outline, although
    // it was created at 1000, 1000.
    EXPECT_EQ(pointBarTexts(member.section()),
              (Texts{"1C10 -112,-250", "1C10 112,-250", "1C10 112,262", "1C10 -112,262"}));

    const hxr::CRefPtr<hxr::CPolygon> house(
        new hxr::CPolygon({{0, 0}, {400, 0}, {400, 400}, {200, 600}, {0, 400}}));
    member.facade().calcAndSaveSectionDataForPolygonChanged(house.get());
    // With five edges instead of four the covers cannot be matched, so all of them get the default
    // formula, edge 0 included.
    EXPECT_EQ(member.outline().bhcsFormula(), std::vector<QString>(5, "bhc+dp/2+dl"));
    EXPECT_EQ(member.outline().getGuildLineCount(), 5);
    EXPECT_EQ(member.section().getAllBars().size(), 5u);
}

TEST(ZuSBEAppService, ARefusedDescriptionLeavesTheCurrentOne)
{
    SectionFixture member(sample::kRectangularColumn);
    ZuSBEAppService& facade = member.facade();
    ASSERT_TRUE(facade.setCurrentBarInfoRecord({"2C25", PointBar}));
    // Taken after the first description and compared after the second: an accepted text changes
    // this object in place, and pointers to it stay valid.
    const ZuSBEBarInfoEO* info = facade.getBarInfoEO();
    ASSERT_TRUE(facade.setCurrentBarInfoRecord({"A8@200", LineBar}));
    // Empty, blank and unreadable texts are refused, as are two spaced bars joined by a plus when
    // offered as a point bar.
    for (const char* text : {"", " ", "xyz", "C20@100+C22@100"})
        EXPECT_FALSE(facade.setCurrentBarInfoRecord({text, PointBar})) << text;

    EXPECT_EQ(facade.getBarInfoEO(), info);
    EXPECT_TRUE(info->isSameTo({"A8@200", LineBar}));
    EXPECT_TRUE(member.section().getCurSBEBarInfo()->isSameTo({"A8@200", LineBar}));
    // The description outlives the change of section, and must then belong to the builder that the
    // facade uses now.
    facade.syncSectionBarData(member.samples().element(sample::kEave));
    EXPECT_EQ(facade.getBarInfo(), "A8@200");
    EXPECT_EQ(facade.getBarInfoEO()->getBarBuilder(), facade.getBarBuilder());
}

TEST(ZuSBEAppService, TheAllBarsLabelLaysCornersAndSides)
{
    SectionFixture member(sample::kRectangularColumn);
    ASSERT_TRUE(typeIntoLabel(member, EditLabelAllVertBars, "4C25+8C20"));
    // Compared as a multiset, as the order of the bars does not matter. A corner bar lies 25 + 10
    // + 12.5 = 47.5 from the edges (cover, hoop, half its diameter), at 200 - 47.5 = 152.5 and 300
    // - 47.5 = 252.5. The 20s lie on the lines between the corners and divide them into thirds:
    // 152.5 / 3 = 50.83 and 252.5 / 3 = 84.17.
    const Texts bars = pointBarTexts(member.section());
    EXPECT_EQ(std::multiset(bars.begin(), bars.end()),
              (std::multiset<std::string>{"1C25 -152.5,-252.5", "1C25 152.5,-252.5", "1C25 152.5,252.5",
                                          "1C25 -152.5,252.5", "1C20 -50.83,-252.5", "1C20 50.83,-252.5",
                                          "1C20 -50.83,252.5", "1C20 50.83,252.5", "1C20 152.5,-84.17",
                                          "1C20 152.5,84.17", "1C20 -152.5,-84.17", "1C20 -152.5,84.17"}));
    // The axis of the hoop, 25 + 5 = 30 inside the edges: 200 - 30 = 170 and 300 - 30 = 270.
    EXPECT_EQ(extentText(member.lineBar(7)), "-170,-270 170,270");
    EXPECT_EQ(member.section().mergeInputPointBars(EditLabelAllVertBars), "4C25+8C20");
}

TEST(ZuSBEAppService, BarsKeepTheirIdsWhenOnlyDiametersChange)
{
    SectionFixture member(sample::kRectangularColumn);
    ASSERT_TRUE(typeIntoLabel(member, EditLabelAllVertBars, "6C25"));
    ASSERT_TRUE(typeIntoLabel(member, EditLabelHoops, "C12@100"));
    // Neither edit has used up an id: the next one still follows that of line bar 7. The hoop of
    // 12 moves the bars inwards by 2, from 152.5 to 150.5, and the two bars beyond the corners sit
    // halfway up the long sides.
    EXPECT_EQ(member.section().getNextBarID(), 8);
    EXPECT_EQ(pointBarTexts(member.section()),
              (Texts{"1C25 -150.5,-250.5", "1C25 150.5,-250.5", "1C25 150.5,250.5", "1C25 -150.5,250.5",
                     "1C25 150.5,0", "1C25 -150.5,0"}));
}

TEST(ZuSBEAppService, TheAllBarsLabelOfACircleLaysBarsAtEqualAngles)
{
    // Even and odd counts, and the two smallest, where the bars enclose no area. The first bar
    // lies at angle 0, so a single one is expected at 252.5, 0.
    for (const int count : {12, 7, 2, 1}) {
        SectionFixture member(sample::kCircularColumn);
        ASSERT_TRUE(typeIntoLabel(member, EditLabelAllVertBars, intToStr(count) + "C25"));
        std::multiset<std::string> expected;
        for (int i = 0; i < count; ++i) {
            const double angle = 2 * M_PI * i / count;
            expected.insert("1C25 " + placeText({252.5 * cos(angle), 252.5 * sin(angle)}).toStdString());
        }
        const Texts bars = pointBarTexts(member.section());
        EXPECT_EQ(std::multiset(bars.begin(), bars.end()), expected);
        EXPECT_EQ(extentText(member.lineBar(9)), "-270,-270 270,270"); // it was laid around the former bars
    }
}

TEST(ZuSBEAppService, TellsWhetherBarsFit)
{
    SectionFixture member(sample::kRectangularColumn);
    const ShownMessages messages;
    const auto fits = [&](const char* text) {
        return member.facade().checkCanPlaceBars(text, SectionIrregular, EditLabelAllVertBars);
    };
    // 82 is the largest number that fits into this column. Only the 83 bring up the message; the
    // unreadable text is refused without one.
    EXPECT_TRUE(fits("82C20"));
    EXPECT_FALSE(fits("83C20"));
    EXPECT_FALSE(fits("xyz"));
    EXPECT_EQ(messages.takeAll(), QStringList{kTooManyBars});
}

TEST(ZuSBEAppService, AsksBeforeOverlappingBarsAreKept)
{
    SectionFixture member(sample::kRectangularColumn);
    const ShownMessages messages;
    // The answer is No from the start, so the first call returns true only because nothing
    // overlaps and no question is asked. The two messages at the end belong to the two later
    // calls.
    tqv::setDialogResponder([](const tqv::ShownDialog&) { return VestraStandardDialog::No; });
    EXPECT_TRUE(ZuSBEAppService::confirmSaveBars(&member.section()));
    member.addPointBar("1C20", "150|0|W");
    EXPECT_FALSE(ZuSBEAppService::confirmSaveBars(&member.section()));
    tqv::setDialogResponder([](const tqv::ShownDialog&) { return VestraStandardDialog::Yes; });
    EXPECT_TRUE(ZuSBEAppService::confirmSaveBars(&member.section()));
    EXPECT_EQ(messages.takeAll().size(), 2);
}

TEST(ZuSBEAppService, DeletesThePickedEndBarWithItsLabel)
{
    SectionFixture member(sample::kCustomLine);
    member.facade().calcSectionEditData();
    ZuSBEViewModel& viewModel = *member.facade().getViewModel();
    // Created after the recalculation, which replaces the view objects and would take the label
    // with it.
    createViewObject(Elment_CustomLine, VOLineEndBarLabel, member.lineBar(6).getZuSBEEndEndBar(), &viewModel);
    auto* shown = dynamic_cast<ZuSBELineBarVO*>(viewModel.getViewObjByEntity(&member.lineBar(6)));
    ASSERT_TRUE(shown);

    // Returns true although nothing was deleted, so the result alone does not tell that an end bar
    // is gone.
    EXPECT_TRUE(member.facade().deleteEndBar(shown)); // none is picked
    EXPECT_EQ(viewModel.getViewObjByType(VOLineEndBarLabel).size(), 1u);
    // Stands in for a click on the end of the bar; deleteEndBar takes the end to be deleted from
    // the view object.
    shown->setHitPart(RUVEditingEnd);
    EXPECT_TRUE(member.facade().deleteEndBar(shown));
    EXPECT_FALSE(member.lineBar(6).getZuSBEEndEndBar());
    EXPECT_TRUE(viewModel.getViewObjByType(VOLineEndBarLabel).empty());
}

TEST(ZuSBEAppService, SizeLabelsTellTheLengthsOfTheEdges)
{
    SectionFixture member(sample::kRectangularColumn);
    member.facade().calcSectionEditData();
    // One length for each edge, in the order of the outline, so opposite sides of the rectangle
    // both appear.
    EXPECT_EQ(ZuSBESizeLabelEditRule::getSectionSize(&member.facade()),
              (std::vector<double>{400, 600, 400, 600}));
    std::pair<double, double> sizes;
    EXPECT_TRUE(ZuSBESizeLabelEditRule::getSectionSize(&member.facade(), sizes));
    member.facade().syncSectionBarData(member.samples().element(sample::kLShapedColumn));
    // An L is no rectangle and gives false, yet the pair holds 400 and 400 afterwards. Callers
    // must go by the result, not by the values.
    EXPECT_FALSE(ZuSBESizeLabelEditRule::getSectionSize(&member.facade(), sizes));
    EXPECT_EQ(sizes, std::pair(400.0, 400.0));
}
