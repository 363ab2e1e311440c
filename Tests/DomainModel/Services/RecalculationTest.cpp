// The same bars, formulas, outline and cover give the same places, however the section came by them.

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/Services/SectionEdits.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "StaticTexts/FormulaKeywords.h"

using Point = hxr::CVec2<double>;

TEST(Recalculation, OfOffsetsThatAlternateTheLargerHolds)
{
    EditedSection member(sample::kCustomLine);
    ASSERT_TRUE(member.addTie("A10@200", 3, 4));
    member.remove({&member.pointBar(1)});
    ASSERT_TRUE(member.addHoop("C32@200", 2, 4));
    member.setCover(11);

    const auto places = member.places();
    const std::vector<double> offsets = member.outline().bhcs();
    for (int i = 0; i < 3; ++i) {
        member.recalculate();
        EXPECT_TRUE(member.standsAt(places));
    }
    ZuSBEBHCEditRule::calcGuildLineOffset(&member.section()); // what the bars ask for where they are
    for (std::size_t side = 0; side < offsets.size(); ++side)
        EXPECT_LE(member.outline().bhcs()[side], offsets[side]) << side;
}

// A side that makes room only while it finds no bar: the bar is at 30, the guide line at 40 or at 20.
TEST(Recalculation, ASideThatNeverComesToRestKeepsMoreCover)
{
    EditedSection member(sample::kParapet);
    member.section().deleteAllBars();
    member.outline().setOffsetForSeg(QString("40-dp"), 0);
    member.add("1C20", "0|-420|W");
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(member.outline().getOffsetForSeg(0), 40);
        member.recalculate();
    }
}

TEST(Recalculation, FormerOffsetsDoNotCount)
{
    EditedSection member(sample::kCoping);
    member.describe(member.pointBar(4), "1A20");
    member.setCover(5);
    member.stretch(1.5, 1);
    const auto places = member.places();
    EXPECT_NEAR(member.pointBar(2).getPoint(0).x, 225 - 5 - 8 - 10, 0.001) << "the hoop has its cover";
    member.setCover(28);
    member.setCover(5);
    EXPECT_TRUE(member.standsAt(places));
}

// The thick bar lies at another side: only on the way to the offsets do the circle and the line miss each other.
TEST(Recalculation, AFormulaThatFailsInATrialIsKept)
{
    EditedSection member(sample::kParapet);
    member.add("1C40", "0|0|W");
    const ZuSBEPointBarEO& bar = member.add("1C10", "((0|-405|W)\\(5|-410|W)\\(0|-415|W)\\C)|G0|I0");
    EXPECT_TRUE(bar.getFormula(0).contains("G0")) << bar.getFormula(0).toStdString();
    EXPECT_NEAR(bar.getPoint(0).y, -412, 0.001);
}

// Its guide lines do not meet: one of them is lost in a rounded corner.
TEST(Recalculation, ABarOnACornerThatTheOutlineLacksHasOnePlace)
{
    EditedSection member(sample::kCustomLine);
    member.section().deleteAllBars();
    member.setOutline(
        *hxr::CRefPtr(outlines::make(outlines::withCutCorners(700, 500, 30, outlines::kQuarterCircle))),
        std::vector<QString>(8, DEFAULT_GUIDE_OFFSET_FORMULA));
    ZuSBEPointBarEO& bar = member.add("1C10", "G0|G5|I0");
    const auto places = member.places();
    bar.getAssistPoint(0)->setPoint({100, 100}); // as by a former outline
    member.recalculate();
    EXPECT_TRUE(member.standsAt(places));
}

TEST(Recalculation, AnAlignedBarTouchesItsOwnLineBarBesideAnother)
{
    EditedSection member(sample::kRectangularColumn); // a hoop of 10
    const ZuSBELineBarEO& hoop = member.lineBar(7);
    const Point beside = hoop.getLine(0)->GetPoint(100);
    ASSERT_TRUE(member.addLineBar("C8@200", {}, {QString("(%1|-270|W)\\(%1|0|W)\\L").arg(beside.x + 10.5)}));
    const ZuSBEPointBarEO& bar = member.add("1C12", EditedSection::alignedTo(hoop, 0, 100, "L"));
    for (const double cover : {25, 60, 24, 25}) {
        member.setCover(cover);
        EXPECT_NEAR(tqv::signedDistanceToCurve(bar.getPoint(0), hoop.getLine(0)), 11, 0.001) << cover;
    }
}

TEST(Recalculation, BarsOnADeletedLineBarStayAndFollowTheOutline)
{
    for (const int id :
         {sample::kRectangularColumn, sample::kCircularColumn, sample::kCoping, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        EditedSection member(id);
        ZuSBELineBarEO& deleted = *member.section().getLineBars().front();
        // The guide lines stay: the section keeps a bar as thick, and a line member asks for none.
        ASSERT_TRUE(member.addLineBar(deleted.getSBEBarInfo()->getAsString(), {}, {"(0|0|W)\\(1|0|W)\\L"}));
        member.outline().reSetBhcFormulars(std::vector<QString>(member.outline().bhcs().size(), "bhc+13"));
        const QString onIt = QString("(%1)|0.3|SC").arg(deleted.getFormula(0));
        ZuSBEPointBarEO& aligned = member.add("1C6", EditedSection::alignedTo(deleted, 0, 40, "L"));
        const ZuSBEPointBarEO* bars[] = {&member.add("1C6", onIt),
                                         &member.add("1C8", '(' + aligned.getFormula(0) + ")|20|20|OC")};

        const auto places = member.places();
        member.remove({&deleted});
        EXPECT_TRUE(member.standsAt(places));
        member.remove({&aligned});
        EXPECT_TRUE(member.standsAt(places));

        member.setCover(35);
        for (const ZuSBEPointBarEO* bar : bars)
            EXPECT_GT(bar->getPoint(0).DistanceTo(places.at(bar->getSBEID())[0]), 5) << bar->getSBEID();
        member.setCover(25);
        EXPECT_TRUE(member.standsAt(places));
    }
}
