/*
 * Exercises a whole section: numbering and lookup of bars, opening of the stored samples,
 * recalculation after changes, deletion, copying and equality. Bars refer to each other through
 * formulas that may contain the names of other bars' points and lines, so deleting a bar has to
 * rewrite the formulas that depend on it. Setters change the input only; a recalculation then
 * moves the bars. Many tests therefore change something, recalculate, and compare a text snapshot
 * or the formulas with what they were.
 */
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEBHCEditRule.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Modeling/DebugMessageMgr.h"
#include "PlaneAlgorithms/CurveDistance.h"
#include "PlaneAlgorithms/Offset.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Support/LargeColumn.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <QRegularExpression>
#include <algorithm>
#include <random>

namespace {

constexpr int kSamples[] = {
    sample::kRectangularColumn, sample::kLShapedColumn, sample::kCircularColumn, sample::kEave,
    sample::kParapet,           sample::kCoping,        sample::kCustomLine,     sample::kAirDefence};

// Everything that tells one bar from another: id, description, and name, formula and place of each object.
std::string stateOf(const ZuSBESectionBarEO& section)
{
    // Three decimals hide rounding noise between two recalculations. Each bar must have a
    // description, as it is read without a check.
    QStringList state;
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        state << QString("bar %1 %2").arg(bar->getSBEID()).arg(bar->getSBEBarInfo()->getAsString());
        for (const ZuSBESelectableObj* object : bar->getGeoObjs()) {
            if (const auto* point = dynamic_cast<const ZuAssistPoint*>(object)) {
                state << QString("%1 %2 %3 %4")
                             .arg(point->getName(), point->formula())
                             .arg(point->point().x, 0, 'f', 3)
                             .arg(point->point().y, 0, 'f', 3);
            } else if (const auto* line = dynamic_cast<const ZuAssistLine*>(object)) {
                const hxr::CVec2<double> middle = line->line()->GetPoint(line->line()->Length() / 2);
                state << QString("%1 %2 %3 %4 %5")
                             .arg(line->getName(), line->formula())
                             .arg(middle.x, 0, 'f', 3)
                             .arg(middle.y, 0, 'f', 3)
                             .arg(line->line()->Length(), 0, 'f', 3);
            }
        }
    }
    // A tiny negative coordinate prints as "-0.000"; without this step it would differ from a zero
    // in the other snapshot.
    return state.replaceInStrings("-0.000", "0.000").join('\n').toStdString();
}

QString formulasOf(const ZuSBESectionBarEO& section)
{
    // Joined by blanks, so a search with word boundaries can't match across two formulas.
    QStringList formulas;
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        for (int i = 0; i < bar->getGeoObjCount(); ++i)
            formulas << bar->getFormula(i);
    }
    return formulas.join(' ');
}

QStringList namesOf(const ZuSBEBarEO& bar)
{
    QStringList names;
    for (const ZuSBESelectableObj* object : bar.getGeoObjs()) {
        if (const auto* point = dynamic_cast<const ZuAssistPoint*>(object))
            names << point->getName();
        else if (const auto* line = dynamic_cast<const ZuAssistLine*>(object))
            names << line->getName();
    }
    // An empty name would turn the pattern built from it into bare word boundaries, which match
    // nearly every formula.
    names.removeAll({});
    return names;
}

} // namespace

TEST(ZuSBESectionBarEO, GivesNumbersAndNamesOnce)
{
    ZuSBESectionBarEO section(nullptr, nullptr, 0);
    EXPECT_EQ(section.getBarID(), 0);
    // getBarID reads the last number given out, while getNextBarID advances it.
    EXPECT_EQ(section.getNextBarID(), 1);
    EXPECT_EQ(section.getBarID(), 1);

    ZuAssistPoint point(Elment_Column);
    ZuAssistLine line;
    // The point is listed twice but named once; a second naming would have made it "Z2". The line
    // is passed over here, as the point is below.
    section.nameAssistPoints({&point, &line, &point});
    EXPECT_EQ(point.getName(), "Z1");
    EXPECT_EQ(line.getName(), "");
    section.nameAssistLines({&point, &line});
    EXPECT_EQ(line.getName(), "X0");

    // The name counters start again at 0, but bar ids go on, so the id of a deleted bar is not
    // handed out again.
    section.deleteAllBars();
    EXPECT_EQ(section.getMaxAssistPointBarID(), 0);
    EXPECT_EQ(section.getMaxAssistLineBarID(), 0);
    EXPECT_EQ(section.getNextBarID(), 2);
}

TEST(ZuSBESectionBarEO, FindsBarsByTheirIDs)
{
    ZuSBESectionBarEO section(nullptr, nullptr, 0);
    const auto add = [&section](int id) {
        return section.addPointBar(
            std::make_unique<ZuSBEPointBarEO>(nullptr, id, nullptr, QList<ZuSBESelectableObj*>(), QString()));
    };
    // Asked before anything is added: a miss must not be remembered once a bar with this id
    // arrives.
    EXPECT_EQ(section.getPointBarByID(5), nullptr);
    ZuSBEPointBarEO* first = add(5);
    // Duplicate ids are accepted, and the lookup gives the bar added first. Once that one is
    // deleted, the lookup has to move on to the second instead of returning the dead pointer.
    ZuSBEPointBarEO* second = add(5);
    ZuSBEPointBarEO* late = add(40000);
    EXPECT_EQ(section.getPointBarByID(5), first);
    EXPECT_EQ(section.getPointBarByID(40000), late);
    section.deleteBars({first});
    EXPECT_EQ(section.getPointBarByID(5), second);
    EXPECT_EQ(section.addPointBar(nullptr), nullptr);
    EXPECT_EQ(section.getPointBars().size(), 2u);
}

TEST(ZuSBESectionBarEO, EverySampleOpensWithItsBarsInPlace)
{
    for (const int id : kSamples) {
        SCOPED_TRACE(id);
        // A second copy of the samples, kept alive while the model's records are compared with the
        // bars the fixture opened.
        const SampleSections stored;
        const auto* model =
            zu::IZuSectionBarModel::Get(stored.element(id)->GetDocument(), pelk::ElementId(id));
        // Has to stand before the fixture, or warnings raised while the sample opens would be
        // missed.
        const pelk::DebugWarningRecorder warnings;
        SectionFixture sample(id);

        EXPECT_EQ(warnings.count(), 0);
        EXPECT_EQ(sample.section().getSBECurVersion(), 0);
        EXPECT_EQ(sample.section().getProtectThickness(), 25);
        // Sizes are asserted, not just expected, because the loops below look up bars by the
        // stored ids and use the same index on both sides.
        ASSERT_EQ(sample.section().getPointBars().size(), model->barData->pointBars.size());
        ASSERT_EQ(sample.section().getLineBars().size(), model->barData->lineBars.size());
        for (const auto& record : model->barData->pointBars) {
            const ZuSBEPointBarEO& bar = sample.pointBar(record->id);
            ASSERT_EQ(bar.getPointCount(), int(record->points.size()));
            for (int i = 0; i < bar.getPointCount(); ++i) {
                EXPECT_NEAR(bar.getPoint(i).x, record->points[i]->position.GetX(), 0.001) << record->id;
                EXPECT_NEAR(bar.getPoint(i).y, record->points[i]->position.GetY(), 0.001) << record->id;
            }
        }
    }
}

TEST(ZuSBESectionBarEO, ChangesCanBeTakenBack)
{
    for (const int id : kSamples) {
        SCOPED_TRACE(id);
        SectionFixture sample(id);
        ZuSBESectionBarEO& section = sample.section();
        // The reference for three round trips: cover, diameter and outline. Each checks that the
        // state differs in between, as a change without effect would make the way back
        // meaningless.
        const std::string before = stateOf(section);

        section.setProtectThickness(30);
        sample.recalculate();
        EXPECT_NE(stateOf(section), before);
        section.setProtectThickness(25);
        sample.recalculate();
        EXPECT_EQ(stateOf(section), before) << "cover";

        ZuSBEBarEO* bar = section.getPointBars().front();
        const QString text = bar->getSBEBarInfo()->getAsString();
        QString other = text;
        // Only the diameter changes: "2C20" becomes "2C28", while count and spacing stay as they
        // are.
        other.replace(QRegularExpression("C\\d+"), "C28");
        bar->setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&sample.builder(), other, PointBar));
        sample.recalculate();
        EXPECT_NE(stateOf(section), before);
        bar->setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&sample.builder(), text, PointBar));
        sample.recalculate();
        EXPECT_EQ(stateOf(section), before) << "diameter";

        // Cloned because the section's own outline is overwritten below, and the original is
        // needed for the way back.
        const hxr::CRefPtr<hxr::CPolygon> outline(sample.outline().getPolygon()->Clone());
        const hxr::CRefPtr<hxr::CPolygon> larger(tqv::offsetPolygon(outline.get(), -20));
        const auto takeOutline = [&sample](const hxr::CPolygon& polygon) {
            // The order matters: the new outline is stored, its derived data are computed, and
            // only then can the bars be laid out on it.
            sample.outline().syncSectionPoly(&polygon, {});
            sample.outline().calcSectionPoly();
            ZuSBEBHCEditRule::recalcAllBar(&sample.section()); // the covers are read from the bars in place
            sample.recalculate();
        };
        takeOutline(*larger);
        EXPECT_NE(stateOf(section), before);
        takeOutline(*outline);
        EXPECT_EQ(stateOf(section), before) << "outline";
    }
}

// Names of deleted bars in the formulas of others would freeze these where they are.
TEST(ZuSBESectionBarEO, NoFormulaNamesADeletedBar)
{
    const auto expectNoTraces = [](SectionFixture& sample, unsigned seed) {
        ZuSBESectionBarEO& section = sample.section();
        // Some samples use 'W' from the start. Only for the others does its appearance after a
        // deletion show that a formula was frozen.
        const bool hasWorldPoints = formulasOf(section).contains('W');
        std::vector<ZuSBEBarEO*> bars = section.getAllBarsByIDOrder();
        // Seeded, so a failing order of deletion can be repeated.
        std::ranges::shuffle(bars, std::mt19937(seed));
        for (ZuSBEBarEO* bar : bars) {
            // Collected first, since the bar is gone after the deletion.
            const QStringList names = namesOf(*bar);
            section.deleteBars({bar, bar}); // twice in the list does no harm
            const QString formulas = formulasOf(section);
            for (const QString& name : names) {
                // Whole words only: "Z1" must not be found in "Z12".
                const QRegularExpression word("\\b" + name + "\\b");
                ASSERT_FALSE(formulas.contains(word)) << formulas.toStdString();
            }
            ASSERT_TRUE(hasWorldPoints || !formulas.contains('W')) << formulas.toStdString();
            // With seed 0 all bars are deleted without any recalculation between, so the rewriting
            // has to be right by itself. The other seeds recalculate after each deletion.
            if (seed > 0)
                sample.recalculate();
        }
        EXPECT_TRUE(section.getAllBars().empty());
    };
    for (unsigned seed = 0; seed < 3; ++seed) {
        for (const int id : kSamples) {
            SCOPED_TRACE(id);
            SectionFixture sample(id);
            expectNoTraces(sample, seed);
        }
        SCOPED_TRACE("large column");
        SectionFixture column(makeLargeColumn(24, 8), sample::kRectangularColumn);
        expectNoTraces(column, seed);
    }
}

TEST(ZuSBESectionBarEO, ANameMayStandForAnother)
{
    SectionFixture column(sample::kRectangularColumn);
    // Five bars in a row, each placed from the point of the one before. Deleting the first four
    // together forces names to be replaced through several levels.
    std::vector<ZuSBEBarEO*> chain = {&column.addPointBar("1C20", "(G0)|0.3|SC")};
    for (int i = 0; i < 4; ++i) {
        const QString previous = namesOf(*chain.back()).first();
        chain.push_back(&column.addPointBar("1C20", previous + "|10|0|OC"));
        column.recalculate();
    }
    ZuSBEPointBarEO& last = column.pointBar(chain.back()->getSBEID());
    // The multi formula names the fourth bar as well, so both kinds of formula must lose their
    // references.
    last.setMultiFormula('(' + namesOf(*chain[3]).first() + ")\\(G1|S)\\L");
    const double x = last.getPoint(0).x;
    // Keeps the last bar out of the list to be deleted.
    chain.pop_back();

    column.section().deleteBars(chain);
    column.recalculate();
    // One OC step for each of the three deleted followers plus the bar's own makes four, all round
    // the first bar's SC expression. The place must not move, although the names are gone.
    EXPECT_EQ(last.getFormula(0), "((((G0|0.3|SC)|10|0|OC)|10|0|OC)|10|0|OC)|10|0|OC");
    EXPECT_NEAR(last.getPoint(0).x, x, 0.001);
    EXPECT_FALSE(last.getMultiFormula().contains('Z')) << last.getMultiFormula().toStdString();
}

// Rules delete several times before the section is recalculated.
TEST(ZuSBESectionBarEO, ANameDoesNotComeBackWithALaterDeletion)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBEPointBarEO& first = column.addPointBar("1C20", "(G0)|0.3|SC");
    ZuSBEPointBarEO& second = column.addPointBar("1C20", "((G0)|0.3|SC)|30|0|OC");
    const ZuSBEPointBarEO& third = column.addPointBar("1C20", "(((G0)|0.3|SC)|30|0|OC)|30|0|OC");
    column.recalculate();
    column.recalculate();
    // Makes sure the case is the intended one: recalculation has replaced the written-out start of
    // the formula by the name of the second bar's point.
    ASSERT_EQ(third.getFormula(0), namesOf(second).first() + "|30|0|OC");

    column.section().deleteBars({&first});
    // What stands for the second name must already be free of the first one. Inserting an older
    // text of that formula here would bring back the name of a bar that is gone.
    column.section().deleteBars({&second});
    column.recalculate();
    EXPECT_EQ(third.getFormula(0), "((G0|0.3|SC)|30|0|OC)|30|0|OC");
}

// The cover changes by more than the reach within which the bar looks for its line bar.
TEST(ZuSBESectionBarEO, AnAlignedBarTouchesItsLineBarAfterEveryChange)
{
    for (const int id : {sample::kRectangularColumn, sample::kAirDefence}) {
        SectionFixture member(id);
        const ZuSBELineBarEO& line = *member.section().getLineBars().front();
        const ZuSBEPointBarEO& bar =
            member.addPointBar("1C12", QString("((%1)|0.4|SC)|((%1)|0|0|L)|AO").arg(line.getFormula(0)));
        // Steps of 45, 60 and 15, ending at the first cover again. The distance is half of both
        // diameters, such as 10 for a line bar of 8 and this bar of 12, and its sign also fixes
        // the side.
        for (const double cover : {25, 70, 10, 25}) {
            member.section().setProtectThickness(cover);
            member.recalculate();
            EXPECT_NEAR(tqv::signedDistanceToCurve(bar.getPoint(0), line.getLine(0)),
                        (line.getDiameter(0) + 12) / 2, 0.001)
                << id << " with cover " << cover;
        }
    }
}

TEST(ZuSBESectionBarEO, CanonicalFormulasStillFollow)
{
    for (const int id : {sample::kRectangularColumn, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        SectionFixture member(id);
        // Older bars are evaluated first: the first one must not come to name the second.
        const ZuSBEPointBarEO& older = member.addPointBar("1C16", "((G0)|0.3|SC)|80|0|OC");
        // Its formula is the inner part of both others, so it is a point they could be described
        // by.
        member.addPointBar("1C16", "(G0)|0.3|SC");
        const ZuSBEPointBarEO& newer = member.addPointBar("1C16", "((G0)|0.3|SC)|40|0|OC");
        member.recalculate();
        // Rewrites the formulas; the recalculation after it shows that they can still be evaluated
        // and have not been turned into fixed places.
        member.section().deleteBracesForFormulaUpgrade();
        member.recalculate();
        for (const ZuSBEPointBarEO* bar : {&older, &newer})
            EXPECT_FALSE(bar->getFormula(0).contains('W')) << bar->getFormula(0).toStdString();
    }
}

TEST(ZuSBESectionBarEO, DeletesTheEndBarThatIsBeingEdited)
{
    SectionFixture member(sample::kCustomLine);
    ZuSBELineBarEO* bar = &member.lineBar(6);
    ASSERT_TRUE(bar->getZuSBEEndEndBar());
    bar->setEditingEndPart(RUVEditingEnd);
    // While an end is being edited, the deletion takes just that end bar and resets the editing
    // state. The bar itself remains, so the second call, with nothing being edited, removes it.
    member.section().deleteBars({bar});
    ASSERT_EQ(member.section().getLineBarByID(6), bar);
    EXPECT_FALSE(bar->getZuSBEEndEndBar());
    EXPECT_EQ(bar->getEditingEndPart(), RUVEditingNone);
    member.section().deleteBars({bar});
    EXPECT_EQ(member.section().getLineBarByID(6), nullptr);
}

TEST(ZuSBESectionBarEO, ACopyHasTheOutlineAndNoBars)
{
    SectionFixture column(sample::kRectangularColumn);
    const ZuSBESectionBarEO copy(column.section());
    EXPECT_TRUE(copy.getAllBars().empty());
    // Each call advances its own section, so equal results mean that the copy took over the
    // counter although it has no bars.
    EXPECT_EQ(copy.getNextBarID(), column.section().getNextBarID());
    ASSERT_TRUE(copy.getSBEPolygonMgr());
    EXPECT_EQ(copy.getSBEPolygonMgr()->getGuildLineCount(), 4);
    EXPECT_EQ(copy.getSBEPolygonMgr()->getAllBHCFormular(), std::vector<QString>(4, "bhc+dp/2+dl"));
    EXPECT_EQ(copy.getSBEPolygonMgr()->getOffsetForSeg(0), 25);

    const pelk::DebugWarningRecorder warnings;
    // The inner object is a temporary that initialises this one directly, without a copy. The only
    // copy, and the source of the warning, is the next line.
    const ZuSBESectionBarEO withoutOutline(ZuSBESectionBarEO(nullptr, nullptr, 0));
    ZuSBESectionBarEO copyOfIt(withoutOutline);
    // Has to cope with an outline manager that holds no polygon. The manager itself exists even
    // then, as the next check reads through it.
    copyOfIt.initVertBarPileState();
    EXPECT_FALSE(copyOfIt.getSBEPolygonMgr()->getPolygon());
    EXPECT_TRUE(warnings.contains("ZuSBESectionBarEO::ZuSBESectionBarEO", "sectionBarEO.m_pSectionPoly为空"));

    ZuSBESectionBarEO withoutContext(nullptr, nullptr, 1, 25, ZuSBESectionInfo(), 0);
    withoutContext.initVertBarPileState(1);
    ASSERT_TRUE(withoutContext.getSBEPolygonMgr());
    EXPECT_FALSE(withoutContext.getSBEPolygonMgr()->getPolygon());
}

TEST(ZuSBESectionBarEO, EqualityLeavesOutWhatIsDerived)
{
    SectionFixture column(sample::kRectangularColumn);
    SectionFixture other(sample::kRectangularColumn);
    other.section().setAxisData("other");
    other.section().setShapeType(3);
    // Two sections opened separately are equal, so contents are compared, not addresses. Axis data
    // and shape type are left out.
    EXPECT_EQ(column.section(), other.section());
    // The comparison reaches into the bars: a changed type of a single point bar is enough to make
    // the sections differ.
    other.pointBar(1).setPointBarBizType(ColumnOtherBar);
    EXPECT_NE(column.section(), other.section());
}
