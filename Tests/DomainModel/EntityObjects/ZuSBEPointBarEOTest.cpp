/*
 * Checks point bars: loading from a stored record, access to their points, the pile state of each
 * point, equality, and the new layout of a spaced row. The simple cases build a bar from loose
 * points with a builder alone; the row needs a whole section, because its places follow from a
 * line there. Missing or unreadable input should leave a usable bar where possible, with zero or
 * default values in place of what is absent.
 */
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Modeling/DebugMessageMgr.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

class ZuSBEPointBarEOTest : public testing::Test
{
protected:
    // A bar whose points stand at these places on the x axis.
    ZuSBEPointBarEO makeBar(const std::vector<double>& places)
    {
        // Sized once and never grown, so the addresses collected below stay valid. The points die
        // with this function, and the returned bar has to live on its own copies.
        std::vector<ZuAssistPoint> points(places.size(), ZuAssistPoint(Elment_Column, 0, "formula"));
        QList<ZuSBESelectableObj*> lent;
        for (std::size_t i = 0; i < places.size(); ++i) {
            points[i].setPoint({places[i], 0});
            lent.append(&points[i]);
        }
        return ZuSBEPointBarEO(m_column.get(), 7, nullptr, lent, {});
    }

    // Declared before the builder, so the document is there when the builder is made.
    const SampleSections m_samples; // their document names the diameters
    std::unique_ptr<IZuSBEBarBuilder> m_column = ZuSBEBarBuilderFactory().createBarBuilder(Elment_Column);
};

} // namespace

TEST_F(ZuSBEPointBarEOTest, LoadsAStoredBar)
{
    zu::IZuSectionPointBar record;
    // Larger than a signed 16-bit number can hold, so an id cut to that size would show.
    record.id = 40000;
    record.description = L"1C20";
    record.multiFormula = L"G0";
    record.points = {std::make_shared<const zu::IZuSectionAssistPoint>(
                         zu::IZuSectionAssistPoint{L"Z3", L"(G0)|0.5|SC", {5, -6}}),
                     nullptr};
    record.byNumber = true;
    record.startEndCode = 3;
    record.bizType = ColumnSideBar;
    const pelk::DebugWarningRecorder warnings;

    const auto bar = ZuSBEPointBarEO::loadFromStream(m_column.get(), &record);
    ASSERT_TRUE(bar);
    EXPECT_EQ(bar->getSBEID(), 40000);
    EXPECT_EQ(bar->getDiameter(0), 20);
    EXPECT_EQ(bar->getMultiFormula(), "G0");
    EXPECT_TRUE(bar->getIsByNum());
    EXPECT_EQ(bar->getHaveStartEnd(), 3);
    EXPECT_EQ(bar->getPointBarBizType(), ColumnSideBar);
    ASSERT_EQ(bar->getPointCount(), 1) << "the missing record is skipped";
    EXPECT_EQ(bar->getPoint(0), hxr::CVec2<double>(5, -6));
    EXPECT_EQ(bar->getAssistPoint(0)->getName(), "Z3");
    EXPECT_EQ(bar->getFormula(0), "(G0)|0.5|SC");

    // An unreadable description doesn't stop the loading: the bar exists without one, and its
    // diameter reads 0. Only a null record gives no bar.
    record.description = L"?";
    record.points.clear();
    const auto unreadable = ZuSBEPointBarEO::loadFromStream(m_column.get(), &record);
    EXPECT_FALSE(unreadable->getSBEBarInfo());
    EXPECT_EQ(unreadable->getDiameter(0), 0);
    EXPECT_EQ(unreadable->getPoint(0), hxr::CVec2<double>());
    EXPECT_FALSE(ZuSBEPointBarEO::loadFromStream(m_column.get(), nullptr));
}

TEST_F(ZuSBEPointBarEOTest, FindsTheNearestOfItsPoints)
{
    // Seen from the origin, the last two are 5 and 5 + 1e-13 away, which counts as a tie. The
    // earlier index must win it.
    const ZuSBEPointBarEO bar = makeBar({10, 5, -5 - 1e-13});
    EXPECT_EQ(bar.getNearPoint({0, 0}), bar.getAssistPoint(1)) << "of two as near the first";
    EXPECT_EQ(bar.getNearPoint({9, 0}), bar.getAssistPoint(0));
    EXPECT_EQ(makeBar({}).getNearPoint({0, 0}), nullptr);
}

TEST_F(ZuSBEPointBarEOTest, SwitchesThePileStateOfAPoint)
{
    ZuSBEPointBarEO bar = makeBar({0, 1});
    bar.setPileState(1, 2);
    // Switching turns 0 into 1 and anything else into 0, so the 2 set on point 1 ends as 0, not as
    // 1.
    bar.setAntiPileState(0);
    bar.setAntiPileState(1);
    EXPECT_EQ(bar.pileState(0), 1);
    EXPECT_EQ(bar.pileState(1), 0);
    bar.setAntiPileState(2); // outside: nothing to switch
    EXPECT_EQ(bar.pileState(2), 0);
    EXPECT_EQ(bar.posIndex(2), -1);
}

TEST_F(ZuSBEPointBarEOTest, EqualityIsAboutTheLayout)
{
    const ZuSBEPointBarEO bar = makeBar({0, 1});
    ZuSBEPointBarEO other = makeBar({0, 1});
    // Id and delete flag don't take part in the comparison; the start/end code and the number of
    // points do.
    other.SetSBEID(8);
    other.setDeleteFlag(true);
    EXPECT_EQ(bar, other);
    other.setHaveStartEnd(2);
    EXPECT_NE(bar, other);
    EXPECT_NE(bar, makeBar({0}));
}

// A spaced row of the air-defence wall, on a line 918 long.
TEST(ZuSBEPointBarEORow, IsLaidOutAnewFromItsLine)
{
    SectionFixture wall(sample::kAirDefence);
    ZuSBEPointBarEO& row = wall.pointBar(1);
    ASSERT_EQ(row.getPointCount(), 6);
    row.setPileState(1, 1);

    // At most 100 apart on 918 takes 10 gaps of 91.8, hence 11 points. The six before stood 183.6
    // apart, so old point 1 and new point 2 are both 183.6 from the start, and the state is
    // carried over by place, not by index. The row is centred, so its last point is at 918 / 2 =
    // 459.
    row.setBarInfo(ZuSBEBarInfoEO::createSBEBarInfo(&wall.builder(), "C16@100", PointBar));
    row.resetAssistObjs(&wall.section());
    EXPECT_EQ(row.getPointCount(), 11);
    EXPECT_EQ(row.pileState(2), 1) << "set by hand, at the same place";
    EXPECT_NEAR(row.getPoint(10).x, 459, 0.001);

    row.setMultiFormula("G9|unknown");
    row.resetAssistObjs(&wall.section());
    EXPECT_EQ(row.getPointCount(), 11) << "a row that can't be laid out stays";
}
