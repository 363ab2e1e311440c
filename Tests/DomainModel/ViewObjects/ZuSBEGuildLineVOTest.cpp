/*
 * Checks picking, rectangle selection and drawing of a column's guide lines. The fixture renders
 * once without a device to set the pick radius, and its helpers then ask for hits with a fresh
 * distance or pass drags on. Selection and snap state sit on the guide lines of the outline, so
 * they carry over from one call to the next within a test. The last test does without an outline
 * and expects empty answers.
 */
#include "DomainModel/ViewObjects/ZuSBEGuildLineVO.h"

#include "DomainModel/ViewObjects/Picture.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <limits>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kFarthest = std::numeric_limits<double>::max();

// The rectangular column, shown with one pixel for a millimetre, so that the cursor reaches 5 mm. Its guide
// lines G0 to G3 run around a rectangle of 310 x 510 about the origin. Bars stand in the corners and in the
// middle of G1 and G3.
class GuildLineVOTest : public testing::Test
{
protected:
    GuildLineVOTest() : m_member(sample::kRectangularColumn), m_vo(&m_member.outline())
    {
        m_vo.render(nullptr, &m_trans);
    }

    ZuSBESelectableObj* hit(const std::set<int>& kinds, const Point& cursor, bool midPointSnap = false)
    {
        // Reset before each query, so that a value found afterwards was written by this hit.
        m_distance = 0;
        return m_vo.hit(kinds, cursor, midPointSnap, m_distance, kLengthTolerance);
    }
    QString hitFormula(const Point& cursor, bool midPointSnap = false)
    {
        // Yields an empty formula both for no hit and for a hit on something other than an assist
        // point.
        const auto* found = dynamic_cast<ZuAssistPoint*>(hit({SelectableAssistPoint}, cursor, midPointSnap));
        return found ? found->formula() : QString();
    }
    ZuAssistPoint* addAssistPoint(const Point& place)
    {
        // The flag true creates the point if the outline does not have it; false, used further
        // below, fetches an existing one.
        return m_member.outline().getGeoPointByFormula(QString("%1|%2|W").arg(place.x).arg(place.y), true);
    }
    ZuGuildLine* guideLine(int index) { return m_member.outline().getGuildLineByIndex(index); }
    QList<ZuSBESelectableObj*> select(const hxr::CBox2<double>& drag)
    {
        return m_vo.select({SelectableGuideLine}, drag, kLengthTolerance);
    }

    // Declared before m_vo, which keeps a pointer to this member's outline.
    SectionFixture m_member;
    ZuSBEGuildLineVO m_vo;
    KCoordTrans m_trans;
    double m_distance = 0;
};

TEST_F(GuildLineVOTest, SnapsToPoints)
{
    addAssistPoint({50, 0});
    addAssistPoint({80, 0});
    addAssistPoint({80.0005, 0});
    addAssistPoint({80.5, 0});
    // The corner (-155, -255) is reached from 8 away but not from 10.1, so guide points have a
    // reach of 10, while an assist point is missed at 8. From 80.1 the point at 80.0005 is
    // slightly nearer than the one at 80, yet the gap is below the tolerance and the first wins.
    const struct
    {
        const char* name;
        Point cursor;
        bool midPointSnap;
        const char* formula;
    } cases[] = {
        {"guide point, reached from twice as far", {-155, -263}, false, "G3|G0|I0"},
        {"guide point out of reach", {-155, -265.1}, false, ""},
        {"assist point", {54, 0}, false, "50|0|W"},
        {"assist point out of reach", {58, 0}, false, ""},
        {"nearest assist point", {82, 0}, false, "80.5|0|W"},
        {"the first of two as good as equal", {80.1, 0}, false, "80|0|W"},
        {"middle of a line", {1, -255}, true, "G0|M"},
        {"middle of a line that is not wanted", {1, -255}, false, ""},
        {"not wanted, but a bar stands there", {155, 1}, false, "G1|M"},
    };
    for (const auto& [name, cursor, midPointSnap, formula] : cases)
        EXPECT_EQ(hitFormula(cursor, midPointSnap), formula) << name;
}

TEST_F(GuildLineVOTest, AnInvalidPointHidesNoOther)
{
    addAssistPoint({50, 0});
    addAssistPoint({52, 0});
    ASSERT_EQ(hitFormula({52.5, 0}), "52|0|W");
    // The outline has just G0 to G3, so this formula has no intersection. The search must pass
    // over the point and take the one at 50, which is 2.5 away.
    m_member.outline().getGeoPointByFormula("52|0|W", false)->setFormula("G8|G9|I0");
    EXPECT_EQ(hitFormula({52.5, 0}), "50|0|W");
    EXPECT_DOUBLE_EQ(m_distance, 2.5);
}

TEST_F(GuildLineVOTest, PrefersPointsToGuideLinesToSideLines)
{
    const std::set<int> all{SelectableAssistPoint, SelectableGuideLine, SelectableSideLine};
    const Point nearCorner(154, -249); // the lines are nearer than the point
    EXPECT_EQ(hit(all, nearCorner)->selectableType(), SelectableAssistPoint);
    // The guide line at y = -255 is 4 away and wins, although the side line is within reach too,
    // as the hit for side lines alone shows.
    EXPECT_EQ(hit(all, {100, -251})->selectableType(), SelectableGuideLine);
    EXPECT_DOUBLE_EQ(m_distance, 4);
    EXPECT_EQ(hit({SelectableSideLine}, {100, -251})->selectableType(), SelectableSideLine);

    // G1 is 1 away and G0 is 4, but lines are taken in index order as soon as one is within 5.
    EXPECT_EQ(hit({SelectableGuideLine}, {154, -251}), guideLine(0)) << "the first, not the nearest line";
    // At 5.1 from the line the cursor is just out of reach.
    EXPECT_FALSE(hit({SelectableGuideLine}, {100, -249.9}));
    EXPECT_FALSE(hit({SelectablePointBar}, {-155, -255}));
    // A miss writes the largest double, so a caller comparing distances never prefers it.
    EXPECT_EQ(m_distance, kFarthest);
}

TEST_F(GuildLineVOTest, FindsSnapPointsOfADrawnLine)
{
    // The perpendicular from (20, 0) meets G0 in (20, -255), which the cursor reaches from about 3
    // away.
    const auto* foot =
        static_cast<ZuAssistPoint*>(m_vo.hitVertPoint("20|0|W", {21, -252}, {}, kLengthTolerance));
    ASSERT_TRUE(foot);
    EXPECT_TRUE(foot->point().IsEqualTo({20, -255}, kLengthTolerance));
    // The intersection is accepted 3 from the line and refused at 6.
    EXPECT_TRUE(m_vo.hitIntPoint("20|0|W", {60, -252}, {}, kLengthTolerance));
    EXPECT_FALSE(m_vo.hitIntPoint("20|0|W", {60, -249}, {}, kLengthTolerance));
}

TEST_F(GuildLineVOTest, SelectsByRectangle)
{
    // A drag to the right takes lines that lie wholly inside, one to the left also those it
    // touches. Each line taken is toggled, and the steps build on each other: the third drops G0
    // and adds G1, and the last turns {0, 1} into {2, 3}.
    const struct
    {
        const char* name;
        hxr::CBox2<double> drag; // from its first to its second corner
        QList<int> selected;     // afterwards
    } steps[] = {
        {"window over one end", {0, -300, 200, -200}, {}},
        {"window around a line, dragged upwards", {-200, -300, 200, -200}, {0}},
        {"crossing touches two lines", {200, -100, 100, -300}, {1}},
        {"crossing inside, touching none", {100, 100, -100, -100}, {1}},
        {"the first window again", {-200, -300, 200, -200}, {0, 1}},
        {"window around all", {-200, 300, 200, -300}, {2, 3}},
    };
    for (const auto& [name, drag, selected] : steps) {
        QList<ZuSBESelectableObj*> expected;
        for (const int index : selected)
            expected.append(guideLine(index));
        EXPECT_EQ(select(drag), expected) << name;
        EXPECT_EQ(m_vo.getSelectedSelectableObjs(), expected) << name;
    }
    // A drag 0.9 wide returns an empty list but leaves the selection as it was, which the count of
    // 2 below confirms.
    EXPECT_EQ(select({100.9, 300, 100, -300}).size(), 0) << "narrower than a millimetre";
    EXPECT_TRUE(m_vo.select({SelectablePointBar}, {-200, 300, 200, -300}, kLengthTolerance).isEmpty());
    EXPECT_EQ(m_vo.getSelectedSelectableObjs().size(), 2);
}

TEST_F(GuildLineVOTest, ForgetsTheLinesOfAFormerOutline)
{
    guideLine(0)->setSelected(true);
    SectionFixture other(sample::kLShapedColumn);
    // Gives the same outline object a new polygon. The selected line belonged to the old one and
    // must not be reported any more.
    m_member.section().updateSBEPolygonMgr(other.outline().getPolygon());
    EXPECT_TRUE(m_vo.getSelectedSelectableObjs().isEmpty());
    EXPECT_EQ(select({-2000, -2000, 2000, 2000}).size(), 6);
}

TEST_F(GuildLineVOTest, ShowsStatesAndFollowsAMove)
{
    guideLine(0)->setSelected(true);
    guideLine(0)->setSnapped(true);
    guideLine(1)->setSnapped(true);
    const auto colourOf = [this](int index, const Point& offset) {
        const Point middle = guideLine(index)->line()->GetPoint(guideLine(index)->line()->Length() / 2);
        // The rectangle is centred on the origin, so the middle of each side has one coordinate at
        // 0. After a move that coordinate must equal the offset.
        EXPECT_LT(std::min(std::abs(middle.x - offset.x), std::abs(middle.y - offset.y)), 0.01);
        Picture picture({-250, -350, 250, 350});
        picture.render(m_vo);
        return picture.colourIn({middle.x - 5, middle.y - 5, middle.x + 5, middle.y + 5});
    };
    // G0 is both selected and snapped, and the colour of the selection wins.
    EXPECT_EQ(colourOf(0, {}), 0xFFFF00u);
    EXPECT_EQ(colourOf(1, {}), 0x00FFFFu);
    EXPECT_EQ(colourOf(2, {}), 0xA6CAF0u);

    m_vo.clearSnapState();
    EXPECT_EQ(colourOf(1, {}), 0xA6CAF0u);
    guideLine(2)->setLine(guideLine(0)->line()); // as the guide lines of a column do that coincide
    // Two guide lines now have the same curve. Moving it twice would put the middle of G0 at x =
    // 40 instead of 20 and fail the check in colourOf.
    m_vo.move({20, 30});
    EXPECT_EQ(colourOf(0, {20, 30}), 0xFFFF00u);
}

} // namespace

TEST(ZuSBEGuildLineVOTest, AnswersNothingWithoutAnOutline)
{
    ZuSBEGuildLineVO vo(nullptr);
    const KCoordTrans trans;
    vo.render(nullptr, &trans);
    double distance = 7;
    EXPECT_FALSE(
        vo.hit({SelectableGuideLine, SelectableAssistPoint, SelectableSideLine}, {}, true, distance, 0));
    // Unlike a miss with an outline, this leaves the distance untouched.
    EXPECT_EQ(distance, 7);
    EXPECT_FALSE(vo.hitVertPoint("0|0|W", {}, {}, 0));
    EXPECT_TRUE(vo.select({SelectableGuideLine}, {0, 0, 9, 9}, 0).isEmpty());
    EXPECT_EQ(vo.selectableType(), SelectableNothing);
}
