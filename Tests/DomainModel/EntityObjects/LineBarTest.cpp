/*
 * Checks a line bar as a whole: loading from stored records, a change of its steel, equality, its
 * hold on shared curves and its list of hooked point bars. The loading tests start from the record
 * that storedBar fills, or from a nearly empty one, and read the result through the getters. The
 * others add a bar to a sample member, change one thing and look at what followed from it.
 */
#include "DomainModel/EntityObjects/LineBars.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "Modeling/DebugMessageMgr.h"
#include "Rebar/IZuSectionBarModel.h"

#include <gtest/gtest.h>

#include <functional>

namespace {

// A record holds its curve as text, so the curve is written with AsString here and has to be read
// back by the loader.
std::shared_ptr<const zu::IZuSectionAssistLine> storedSegment(const hxr::CCurve2d& curve, const wchar_t* name)
{
    auto segment = std::make_shared<zu::IZuSectionAssistLine>();
    segment->name = name;
    segment->formula = L"(G0|G1|I0)\\(G1|G2|I0)\\L";
    segment->curve = QString::fromStdString(curve.AsString()).toStdWString();
    return segment;
}

// Most values differ from what an empty record would give, so that a field the loader forgets
// shows up. Mixed in are entries it has to cope with: a null segment, a point bar id of -1 and a
// hook type it does not know.
zu::IZuSectionLineBar storedBar()
{
    zu::IZuSectionLineBar record;
    record.id = 41;
    record.description = L"C12@150";
    record.lines = {storedSegment(hxr::CLine2d({0, 0}, {100, 0}), L"X4"), nullptr};
    record.isHoop = record.isOuterHoop = record.drawType = true;
    record.maxPointBarDiameter = 25;
    record.pointBarIds = {3, -1, 4};
    record.startHookType = zu::Hook90;
    record.startHookLength = L"8";
    record.endHookType = 17; // unknown
    record.showEndHook = false;
    record.segPolyType = zu::SegPolyClosed;
    record.haveEndEnd = true;
    auto endBar = std::make_shared<zu::IZuSectionLineEndBar>();
    endBar->lines = {storedSegment(hxr::CLine2d({100, 0}, {150, 0}), L"")};
    endBar->lengthFormula = L"5*D";
    endBar->anchorageLength = 300;
    record.endEndBar = endBar;
    return record;
}

} // namespace

TEST(LineBar, LoadsTheStoredRecord)
{
    SectionFixture member(sample::kRectangularColumn);
    const zu::IZuSectionLineBar record = storedBar();
    pelk::DebugWarningRecorder warnings; // a segment is missing
    const auto bar = ZuSBELineBarEO::loadFromStream(member.section(), &record);
    ASSERT_TRUE(bar);
    EXPECT_EQ(bar->getClassType(), LineBarClass);
    EXPECT_EQ(bar->getSBEID(), 41);
    EXPECT_EQ(bar->getSBEBarInfo()->getAsString(), "C12@150");
    // The record lists two segments; the null one is dropped and the other keeps its place.
    ASSERT_EQ(bar->getLineCount(), 1);
    EXPECT_EQ(bar->getAssistLine(0)->getName(), "X4");
    EXPECT_EQ(bar->getLine(0)->Length(), 100);
    EXPECT_TRUE(bar->getIsHoopBar() && bar->getIsOutsideBar() && bar->getDrawType());
    EXPECT_EQ(bar->getMaxPointBarDiameter(), 25);
    // The ids are taken over as they stand, with the -1 and in the same order.
    EXPECT_EQ(bar->getbarArr(), (QList<int>{3, -1, 4}));
    EXPECT_TRUE(*bar->getStartHook() == ZuSBELineHookBarEO(zu::Hook90, "8"));
    // The unknown type 17 turns into no hook.
    EXPECT_EQ(bar->getEndHook()->getHookType(), zu::HookNone);
    EXPECT_TRUE(bar->getShowStartHook() && !bar->getShowEndHook());
    EXPECT_EQ(bar->getSegPolyType(), zu::SegPolyClosed);

    EXPECT_FALSE(bar->getHaveStartEnd());
    const ZuSBELineEndBarEO* endBar = bar->getZuSBEEndEndBar();
    ASSERT_TRUE(bar->getHaveEndEnd() && endBar);
    EXPECT_EQ(endBar->getOwner(), bar.get());
    // The record has a capital D; the getter gives the text in lower case.
    EXPECT_EQ(endBar->getFormula(), "5*d");
    EXPECT_EQ(endBar->getLaeOrLa(), 300);
    // Comes from the stored curve between 100 and 150. The formula would give 5 * 12 = 60, so
    // loading does not lay the end bar anew.
    EXPECT_EQ(endBar->getLength(), 50);
}

TEST(LineBar, LoadsTiesAndDamagedRecords)
{
    SectionFixture member(sample::kRectangularColumn);
    EXPECT_FALSE(ZuSBELineBarEO::loadFromStream(member.section(), nullptr));

    zu::IZuSectionLineBar record;
    record.description = L"?";
    record.haveStartEnd = true; // without the record
    pelk::DebugWarningRecorder warnings;
    const auto empty = ZuSBELineBarEO::loadFromStream(member.section(), &record);
    EXPECT_EQ(empty->getLineCount(), 0);
    EXPECT_FALSE(empty->getSBEBarInfo());
    // Has to get by without bar info, lines and the promised end bar, and must not clear the flag.
    empty->calcEndLines();
    EXPECT_TRUE(empty->getHaveStartEnd());

    // The kind decides the class that is created: the same record now gives a tie, and its two ids
    // become pointers to point bars of the section.
    record.kind = 1;
    record.firstPointBarId = 2;
    record.secondPointBarId = 4;
    const auto bar = ZuSBELineBarEO::loadFromStream(member.section(), &record);
    const auto* tie = dynamic_cast<const ZuSBETieBarEO*>(bar.get());
    ASSERT_TRUE(tie);
    EXPECT_EQ(tie->getClassType(), TieBarClass);
    EXPECT_EQ(tie->getRefPointBar(true), &member.pointBar(2));
    EXPECT_EQ(tie->getRefPointBar(false), &member.pointBar(4));
    KMemoryStream stream;
    tie->saveToStream(&stream);
    // The two ids 2 and 4, each as four bytes with the lowest first.
    EXPECT_EQ(stream.data().toHex(), "0200000004000000");
}

TEST(LineBar, AnotherSteelGradeBringsTheDefaultHooksBack)
{
    struct Case
    {
        const char* name;
        LineBarBizType bizType;
        const char* from;
        const char* to;
        bool isReset;
    };
    // A new diameter keeps the chosen hook. A new grade resets it for an open bar, but for a hoop
    // just in the case of fine-grained steel.
    const Case cases[] = {{"open bar, other grade", OpenLineBar, "A10@200", "C10@200", true},
                          {"open bar, other diameter", OpenLineBar, "A10@200", "A12@200", false},
                          {"hoop, other grade", HoopLineBar, "A10@200", "C10@200", false},
                          {"hoop, fine-grained steel", HoopLineBar, "A10@200", "BF10@200", true}};
    SectionFixture member(sample::kEave);
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        ZuSBELineBarEO& bar = addLineBar(member, c.from, {{0, 0}, {50, 0}}, c.bizType);
        const ZuSBELineHookBarEO chosen(zu::Hook90, "7");
        bar.setStartHook(&chosen);
        // The change goes through the base class, as from code that knows no line bars, and has to
        // reset the hooks all the same.
        ZuSBEBarEO& asAnyBar = bar;
        asAnyBar.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), c.to, LineBar));
        EXPECT_EQ(bar.getSBEBarInfo()->getAsString(), c.to);
        EXPECT_EQ(*bar.getStartHook() == chosen, !c.isReset);

        pelk::DebugWarningRecorder warnings;
        // A null info is refused and the bar keeps the former one.
        bar.setBarInfo(nullptr);
        EXPECT_EQ(bar.getSBEBarInfo()->getAsString(), c.to);
    }
}

TEST(LineBar, EqualityTellsWhatLiesDifferently)
{
    SectionFixture member(sample::kEave);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{0, 0}, {50, 0}});
    struct Case
    {
        const char* name;
        std::function<void(ZuSBELineBarEO&)> change;
        bool isEqual;
    };
    const ZuSBELineHookBarEO hook(zu::Hook90, "7");
    const Case cases[] = {
        {"drawn through the axis grid", [](auto& other) { other.setDrawType(true); }, true},
        {"hoop", [](auto& other) { other.setIsHoopBar(true); }, false},
        {"outer", [](auto& other) { other.setOutsideBar(true); }, false},
        {"hook", [&](auto& other) { other.setEndHook(&hook); }, false},
        {"hidden hook", [](auto& other) { other.setShowEndHook(false); }, false},
        {"wrapped bars", [](auto& other) { other.barArr({1}); }, false},
        {"diameter of the wrapped bars", [](auto& other) { other.setMaxPointBarDiameter(1); }, false},
        {"kind of path", [](auto& other) { other.setSegPolyType(zu::SegPolySingle); }, false},
        {"path", [](auto& other) { other.deleteGeoObj(0); }, false},
        {"end bar",
         [&](auto& other) {
             other.setZuSBEStartEndBar(newEndBar(other, member, "20", {{0, 0}, {-20, 0}}, true));
         },
         false}};
    for (const Case& c : cases) {
        ZuSBELineBarEO& other = addLineBar(member, "A8@100", {{0, 0}, {50, 0}});
        // The bars differ in steel, diameter and spacing, which equality ignores. The steel also
        // brings other default hooks, and these do count, so they are made the same first.
        const ZuSBELineHookBarEO* hooks[] = {bar.getStartHook(), bar.getEndHook()};
        other.setStartHook(hooks[0]);
        other.setEndHook(hooks[1]);
        EXPECT_TRUE(other == bar);
        c.change(other);
        EXPECT_EQ(other == bar, c.isEqual) << c.name;
    }
}

// The outline manager's guide lines may hold the same curve and must keep every bit of it.
TEST(LineBar, CleansItsCoordinatesWithoutChangingASharedCurve)
{
    SectionFixture member(sample::kEave);
    const hxr::CRefPtr<hxr::CCurve2d> shared(new hxr::CArc2d({1e-14, 5}, 10, 0, 1));
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{0, 0}, {50, 0}});
    // The bar has to clean a copy of its own: it shows a centre of 0,5, while the curve handed in
    // keeps its 1e-14.
    bar.getAssistLine(0)->setLine(shared);
    EXPECT_EQ(hxr::AsArc(*bar.getLine(0))->CenterPt(), Point(0, 5));
    EXPECT_EQ(hxr::AsArc(*shared)->CenterPt(), Point(1e-14, 5));
    // Compares addresses: repeated calls give the same curve, so a pointer from one call matches
    // that from the next.
    EXPECT_EQ(bar.getLine(0), bar.getLine(0));

    const hxr::CRefPtr<hxr::CCoedgeList> copies = bar.getLines();
    // The list holds copies, and moving one leaves the bar where it is.
    copies->GetCurve(0)->Move({100, 0});
    EXPECT_EQ(hxr::AsArc(*bar.getLine(0))->CenterPt(), Point(0, 5));
}

TEST(LineBar, ListsHookedPointBarsOnce)
{
    SectionFixture member(sample::kEave);
    ZuSBELineBarEO& bar = addLineBar(member, "C10@200", {{0, 0}, {50, 0}});
    bar.adjustHookedPointBars();
    EXPECT_EQ(bar.getHookedPointBarCount(), 0);
    bar.addHookedPointBar(&member.pointBar(1));
    bar.addHookedPointBar(&member.pointBar(1));
    EXPECT_EQ(bar.getHookedPointBarCount(), 1);
    // A single hooked bar stands in the list twice after this, as if for both ends, while the
    // empty list above stayed empty.
    bar.adjustHookedPointBars();
    EXPECT_EQ(bar.getHookedBars(), (std::vector<ZuSBEPointBarEO*>{&member.pointBar(1), &member.pointBar(1)}));
}
