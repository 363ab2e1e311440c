// An edit is made whole or not at all: every rule, on every member, with texts that it must refuse.

#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEGuideLineEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineEndLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "Support/SectionTexts.h"
#include "Support/ShownMessages.h"

#include <gtest/gtest.h>

namespace {

using Service = ZuSBEViewerService;
using PointRule = ZuSBEPointBarEditRule;
using Section = ZuSBESectionBarEO*;
using Text = const QString&;

// A line along y = 0 from x = -30 to x = 30, used by the edits that need a formula for a line.
const QString kLine = R"((-30|0|W)\(30|0|W)\L)";

// Formula and text are each given twice, alone and as a list of one, so that the same context
// serves creators that read the single value and those that read the list.
ZuSBECreateBarContext contextOf(Text text, Text formula)
{
    return {formula, {formula}, text, {text}, {}};
}

// The bars are looked up at each call, so no pointer is carried over from an earlier edit that
// might have replaced them.
bool editLabel(Section section, Text text, ZuSBEEditLabelType label)
{
    std::vector<ZuSBEBarEO*> bars = section->getBarsByLabelType(label);
    return Service::editBarsByEditLabel(section, bars, text, label, {});
}

// The new text comes first here, as in the other helpers, while the service takes the old one
// before it.
bool changeSelected(Section section, Text text, std::vector<ZuSBEBarEO*> bars, Text oldText)
{
    return Service::changeSelectBarInfo(section, bars, oldText, text);
}

// One way to change a section by a text. The result tells whether the edit was accepted; functions
// that return a created object or a list are reduced to that by the entries below.
struct Edit
{
    const char* name;
    bool (*apply)(Section, Text);
};

const Edit kEdits[] = {
    {"all-bars label", [](Section s, Text t) { return editLabel(s, t, EditLabelAllVertBars); }},
    {"corner label", [](Section s, Text t) { return editLabel(s, t, EditLabelCornerBars); }},
    {"other-bars label", [](Section s, Text t) { return editLabel(s, t, EditLabelOtherVertBars); }},
    {"side label 3", [](Section s, Text t) { return editLabel(s, t, EditLabelSide3); }},
    {"side label 0", [](Section s, Text t) { return editLabel(s, t, EditLabelSide0); }},
    {"hoop label", [](Section s, Text t) { return editLabel(s, t, EditLabelHoops); }},
    {"limb label", [](Section s, Text t) { return editLabel(s, t, EditLabelHoopLimbs); }},
    {"point bar", [](Section s, Text t) { return Service::createPointBar(s, contextOf(t, "0|0|W")); }},
    {"row", [](Section s, Text t) { return Service::createMultiPointBars(s, contextOf(t, kLine)); }},
    {"corner bars",
     [](Section s, Text t) {
         // createCornerBars takes no text of its own, so the text reaches it through the current
         // description of the section.
         s->setCurSBEBarInfo(t, PointBar);
         return Service::createCornerBars(s, {});
     }},
    {"side bars",
     [](Section s, Text t) {
         ZuSBECreateBarContext context;
         // The first text is good and only the second is to be refused. A side on which the 1C12
         // alone was laid would give a list that is not empty, and so count as an edit made.
         context.barTexts = QStringList{"1C12", t};
         QString message;
         const ZuSideLine* side = s->getSBEPolygonMgr()->getSideLines().value(1);
         return !Service::createSideBars(s, context, side, message).isEmpty();
     }},
    {"line bar", [](Section s, Text t) { return bool(Service::createLineBar(s, contextOf(t, kLine), {})); }},
    {"tie", [](Section s, Text t) { return bool(Service::createTieBar(s, contextOf(t, kLine), 1, 2)); }},
    {"all selected",
     [](Section s, Text t) {
         // The old text is what the bars merge to at this moment, as a dialog would show it for
         // the whole selection.
         return changeSelected(s, t, s->getBarsByLabelType(EditLabelAllVertBars),
                               s->mergeInputPointBars(EditLabelAllVertBars));
     }},
    {"one selected",
     [](Section s, Text t) {
         // Needs a member with at least one point bar; back() has no meaning on an empty
         // container.
         ZuSBEBarEO* bar = s->getPointBars().back();
         return changeSelected(s, t, {bar}, bar->getSBEBarInfo()->getAsString());
     }},
    {"selected line bars",
     [](Section s, Text t) {
         std::vector<ZuSBEBarEO*> bars = s->getBarsByLabelType(EditLabelHoops);
         return Service::modifyLineBarInfo(s, bars, t);
     }},
    {"column layout",
     [](Section s, Text t) { return ZuSBEAllPointBarLabelEditRule::buildAllVertBars(t, s, {}); }},
    {"rectangle layout", [](Section s, Text t) { return PointRule::createRectangleBars(s, t, {}); }},
    {"circle layout", [](Section s, Text t) { return PointRule::createCircleBars(s, t, {}); }},
    {"irregular layout", [](Section s, Text t) { return PointRule::createAbnormityBars(s, t, {}); }},
    {"corners", [](Section s, Text t) { return PointRule::setMultiCornerBar(s, t); }},
    {"all sides", [](Section s, Text t) { return PointRule::setMultiSideBar(s, t); }},
    {"one side", [](Section s, Text t) { return PointRule::setMultiSideBar(s, t, 0); }},
    {"hoop",
     [](Section s, Text t) { return bool(ZuSBELineBarEditRule::setRectLinesSegBar(s, t, 1, 3, -1, -1)); }},
    {"segment",
     [](Section s, Text t) {
         return bool(ZuSBELineBarEditRule::setlineSegBar(s, t, {1, 2}));
     }},
    {"rectangle hoops",
     [](Section s, Text t) { return ZuSBEHoopBarLabelEditRule::buildRectangleHoopBars(s, t, 0); }},
    {"circle hoop", [](Section s, Text t) { return ZuSBEHoopBarLabelEditRule::buildCircleHoopBar(t, s); }},
    {"guide-line offset",
     [](Section s, Text t) {
         // The rule takes no index of a guide line, so the one to be moved must be selected
         // beforehand.
         s->getSBEPolygonMgr()->getGuildLineByIndex(0)->setSelected(true);
         QString message;
         return ZuSBEGuideLineEditRule::manualOffsetGuidLine(t, s, message);
     }},
    {"end-bar length",
     [](Section s, Text t) {
         // Takes the last line bar, whatever it is; the member must have one. The end bar handed
         // on is the one at its end.
         ZuSBELineBarEO* bar = s->getLineBars().back();
         RUVEndElementData data;
         QString error;
         return ZuSBELineEndLabelEditRule::editLineEndBar(t, data, s->getElementType(), bar,
                                                          bar->getZuSBEEndEndBar(), error);
     }},
};

// Some are broken throughout, others only in part: 4C20+xyz begins with a good half that must not
// be laid alone, C8@0 has a spacing of zero, and 99999999999 exceeds 2147483647, the largest
// 32-bit int. A8@200+A10@200 consists of two parts that each look well formed.
const char* const kRefusedTexts[] = {
    "xyz", "+", "4C", "4C20+xyz", "4C999", "C8@", "C8@0", "99999999999C20", "A8@200+A10@200", "%2(("};

// Tries each edit with each text on one and the same member, 29 edits times 10 texts, or 290
// attempts. The section is compared after each attempt, so that the trace names the edit and the
// text that changed it.
void expectAllRefused(SectionFixture& member)
{
    const ShownMessages messages;
    const Texts before = stateOf(member.section());
    for (const Edit& edit : kEdits) {
        for (const char* text : kRefusedTexts) {
            SCOPED_TRACE(std::string(edit.name) + ": " + text);
            EXPECT_FALSE(edit.apply(&member.section(), text));
            // Stops at the first change, since every later comparison with the former state would
            // fail too. ASSERT leaves only this function, so the caller goes on with its next
            // sample.
            ASSERT_EQ(stateOf(member.section()), before);
        }
    }
    // A recalculation must bring nothing new to light, such as a changed input that had not yet
    // reached the bars.
    member.facade().calcSectionEditData();
    EXPECT_EQ(stateOf(member.section()), before);
}

} // namespace

TEST(RefusedEdits, LeaveEverySampleAsItWas)
{
    // Counts through the ids, so the samples must be numbered without a gap between these two.
    // Each gets a new fixture, and a failure in one does not spoil the next.
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        expectAllRefused(member);
    }
}

// Covers a state that the samples do not have of themselves: an outline treated as a rectangle of
// 400 by 600, and a bar with a value that laying the bars anew would overwrite.
TEST(RefusedEdits, LeaveARectangularColumnAsItWas)
{
    SectionFixture member(sample::kRectangularColumn);
    treatAsRectangle(member, 400, 600);
    member.pointBar(1).setAntiPileState(0); // set by hand: it is derived anew only with new bars
    expectAllRefused(member);
}
