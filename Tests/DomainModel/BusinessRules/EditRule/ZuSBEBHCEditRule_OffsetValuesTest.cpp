/*
 * Checks the calculation that fills a vector with guide line offsets and leaves the ones stored in
 * the outline alone. For columns a value is the room taken by the bars, without the cover, which
 * is why a column without bars gets 0. For line members it is the result of the side's formula.
 * The last test compares the vector with the offsets that an edited outline uses.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"

#include "DomainModel/Services/SectionEdits.h"
#include "Modeling/DebugMessageMgr.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

QVector<double> offsetValues(SectionFixture& member)
{
    // The stale 7 must be gone afterwards: the rule fills the vector anew with one value for each
    // guide line.
    QVector<double> offsets{7};
    ZuSBEBHCEditRule::calcGuildLineOffsetData(&member.section(), member.outline().getGuildLineCount(),
                                              offsets);
    return offsets;
}

} // namespace

TEST(GuideLineOffsetValues, AColumnNeedsRoomForItsHoopAndTheBarsInIt)
{
    SectionFixture member(sample::kRectangularColumn);
    // The hoop of 10 plus half of a bar of 20. The outline still has its own 45 after the call.
    EXPECT_EQ(offsetValues(member), QVector<double>(4, 10 + 10));
    EXPECT_EQ(member.lineBar(7).getMaxDiameterOfHookedBars(), 20);
    EXPECT_EQ(member.outline().bhcs(), std::vector<double>(4, 45));

    member.section().clearLineBars();
    member.pointBar(5).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "1C25", PointBar));
    // With no hoop, half the thickest bar of the side remains: 25 / 2 = 12.5 on side 1, where bar
    // 5 lies, and 20 / 2 = 10 elsewhere.
    EXPECT_EQ(offsetValues(member), (QVector<double>{10, 12.5, 10, 10}));
    member.section().deleteAllBars();
    EXPECT_EQ(offsetValues(member), QVector<double>(4, 0));

    const pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(ZuSBEBHCEditRule::getGuildLineOffsetDistance(&member.section(), 4), 0);
}

TEST(GuideLineOffsetValues, TheHalvesOfACircleGetTheLargerOne)
{
    SectionFixture member(sample::kCircularColumn);
    member.section().clearLineBars();
    member.pointBar(7).setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), "1C32", PointBar));
    // Asked alone, half 0 needs 20 / 2 = 10. The full calculation gives it the 32 / 2 = 16 that
    // bar 7 needs in the other half.
    EXPECT_EQ(ZuSBEBHCEditRule::getGuildLineOffsetDistance(&member.section(), 0), 10);
    EXPECT_EQ(offsetValues(member), QVector<double>(2, 16));
}

TEST(GuideLineOffsetValues, LineMembersGoByTheirFormulas)
{
    SectionFixture member(sample::kParapet);
    member.outline().setOffsetForSeg(QString("40.5"), 1);
    member.outline().setOffsetForSeg(QString("dl"), 2);
    // The untouched sides give 25 + 10 / 2 + 8 = 38, and the typed 40.5 is not rounded here.
    EXPECT_EQ(offsetValues(member), (QVector<double>{38, 40.5, 8, 38}));
}

TEST(GuideLineOffsetValues, AreThoseThatTheEditorUses)
{
    const struct
    {
        const char* name;
        std::vector<outlines::Corner> corners;
        QStringList places; // of bars that an open bar runs around
    } cases[] = {
        {"roundings without a guide line",
         outlines::withCutCorners(500, 600, 40, outlines::kQuarterCircle),
         {"G0|M", "G2|M", "G4|M"}},
        {"past the arm of a cross", outlines::kCross, {"G8|G9|I0", "G7|G8|I0", "G3|G4|I0"}},
    };
    for (const auto& [name, corners, places] : cases) {
        SCOPED_TRACE(name);
        EditedSection member(sample::kCustomLine);
        member.section().deleteAllBars();
        member.setOutline(*hxr::CRefPtr(outlines::make(corners)),
                          std::vector<QString>(corners.size(), DEFAULT_GUIDE_OFFSET_FORMULA));
        for (const QString& place : places)
            member.add("1C20", place);
        // Has to succeed, or the comparison below would run without the bar that goes around the
        // places.
        ASSERT_TRUE(member.addLineBar(
            "C12@200", {},
            ZuSBELineFormulaRule::getNoClosePolyLinesFormula(places, &member.section(), true)));
        const std::vector<double>& used = member.outline().bhcs();
        EXPECT_EQ(offsetValues(member), QVector<double>(used.begin(), used.end()));
    }
}
