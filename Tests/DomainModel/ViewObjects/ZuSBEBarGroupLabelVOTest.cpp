/*
 * Exercises the label of a bar group: where its leaders attach, what it draws, where it is hit,
 * how its text is edited and how it is stored. The fixture builds a label over three bars of a
 * sample column and gives it a fixed label point and box, on which the expected coordinates of the
 * tests rest. The stream test saves that label and loads it back from cut and altered copies.
 */
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/ViewObjects/Picture.h"
#include "Support/SectionFixture.h"

#include <QJsonDocument>

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;
const std::set<int> kLabels = {SelectableReadOnlyLabel};

class ZuSBEBarGroupLabelVOTest : public testing::Test
{
protected:
    ZuSBEBarGroupLabelVOTest() { place(label); }

    // The group holds pointers to bars of the column, in the order of the ids, so the column has
    // to outlive it.
    std::unique_ptr<ZuSBEBarGroupEO> group(const std::vector<int>& ids)
    {
        std::vector<ZuSBEBarEO*> bars;
        for (const int id : ids)
            bars.push_back(&column.pointBar(id));
        return std::make_unique<ZuSBEBarGroupEO>(bars, GroupSideBars);
    }
    // A label built from a group has no place yet. The box set here is 60 by 22 around (330, 0),
    // the centre that the leader cases refer to.
    static void place(ZuSBEBarGroupLabelVO& label)
    {
        label.setVisible(true);
        label.setLabelPos({155, 0});
        label.setBoundBox({300, -11, 360, 11});
    }

    // Must stay declared before the label, whose initializer calls group() and so reads the
    // column.
    SectionFixture column{sample::kRectangularColumn};
    ZuSBEBarGroupLabelVO label{group({2, 5, 3})}; // the right side, from the bottom up
};

} // namespace

// The label point is compared with the centre of the box, not with its edges: x = 330.1 lies
// inside the box but already gives the right side. Above and below count just when x agrees with
// the centre within a small tolerance, as 330.0005 does.
TEST_F(ZuSBEBarGroupLabelVOTest, LeadersEndOnTheSideOfTheLabelPoint)
{
    const struct Case
    {
        const char* name;
        Point labelPoint;
        Point attach;
    } cases[] = {
        {"left", {155, 500}, {300, 0}},
        {"right", {330.1, 0}, {360, 0}},
        {"below", {330, -200}, {330, -11}},
        {"above, nearly", {330.0005, 200}, {330.0, 11}},
        {"in the middle", {330, 0}, {330.0, 0.0}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        label.setLabelPos(c.labelPoint);
        EXPECT_EQ(label.labelAttachPt(), c.attach);
    }
}

TEST_F(ZuSBEBarGroupLabelVOTest, DrawsItsTextAndALeaderToBothEnds)
{
    const hxr::CBox2<double> text(305, -9, 355, 9);
    // Both leader areas are centred on (227.5, -127.5) and (227.5, 127.5), halfway from the
    // corners (155, -255) and (155, 255) to the attach point (300, 0).
    const hxr::CBox2<double> lowerLeader(225, -135, 230, -120);
    const hxr::CBox2<double> upperLeader(225, 120, 230, 135);
    Picture picture({100, -300, 500, 300});

    picture.render(label);
    EXPECT_EQ(picture.colourIn(text), QRgb(0x00FF00));
    EXPECT_NEAR(qGray(picture.colourIn(lowerLeader)), 0x70, 0x10);
    EXPECT_NEAR(qGray(picture.colourIn(upperLeader)), 0x70, 0x10);

    label.move({0, 1000});
    picture.render(label);
    EXPECT_EQ(picture.colourIn({100, -300, 500, 300}), QRgb(0)) << "all of it moves";
    // With the offset still in place, the next check would find an empty area whether or not the
    // label were hidden.
    label.move({});

    label.setVisible(false);
    picture.render(label);
    EXPECT_EQ(picture.colourIn(text), QRgb(0));

    // Visible, but without label point and box, so there is nothing to draw.
    ZuSBEBarGroupLabelVO withoutPlace(group({5}));
    withoutPlace.setVisible(true);
    picture.render(withoutPlace);
    EXPECT_EQ(picture.colourIn({100, -300, 500, 300}), QRgb(0));
}

TEST_F(ZuSBEBarGroupLabelVOTest, IsHitInItsBox)
{
    double distance = 0;
    const auto hits = [&](const std::set<int>& kinds, const Point& point) {
        return label.hit(kinds, point, false, distance, 0) == &label;
    };
    EXPECT_TRUE(hits(kLabels, {301, 10}));
    EXPECT_FALSE(hits(kLabels, {299, 10}));
    EXPECT_FALSE(hits({SelectableEditLabel}, {301, 10}));
    // The box now spans y from 89 to 111, so 110 is inside.
    label.moveBoundBox({0, 100});
    EXPECT_TRUE(hits(kLabels, {301, 110}));
    label.setVisible(false);
    EXPECT_FALSE(hits(kLabels, {301, 110}));
}

TEST_F(ZuSBEBarGroupLabelVOTest, TakesAnEditedText)
{
    EXPECT_EQ(label.getLabelText(), "3C20");
    EXPECT_EQ(label.getEntityIDs(), (std::vector<int>{2, 5, 3}));
    label.setLabelText("3C\"25\"");
    EXPECT_EQ(label.getLabelText(), "3C\"25\"");
    EXPECT_EQ(label.getDescription(), label.getLabelText());

    // Parsing the JSON shows that the quotes in the text were escaped; a plain insertion would end
    // the string early.
    const QJsonObject json = QJsonDocument::fromJson(label.toJsonString().toUtf8()).object();
    EXPECT_EQ(json["text"].toString(), "3C\"25\"");
    EXPECT_EQ(json["pos"].toString(), "{X=1.55000000000000000000e+02 Y=0.00000000000000000000e+00}");

    // The text lives in the group. Without one, setting it has no effect and the JSON stays empty.
    ZuSBEBarGroupLabelVO withoutGroup;
    withoutGroup.setLabelText("3C25");
    EXPECT_EQ(withoutGroup.getLabelText(), "");
    EXPECT_EQ(withoutGroup.toJsonString(), "");
}

TEST_F(ZuSBEBarGroupLabelVOTest, SurvivesItsStreamAndRefusesADamagedOne)
{
    QBuffer whole;
    whole.open(QIODevice::WriteOnly);
    label.saveToStream(&whole);
    // Six doubles for box and label point, a four-byte count and three four-byte ids make 64
    // bytes. The group type follows in the last 4.
    constexpr int kGroupTypeAt = 6 * 8 + 4 + 3 * 4;
    ASSERT_EQ(whole.data().size(), kGroupTypeAt + 4);

    for (int size = 0; size <= whole.data().size(); ++size) {
        SCOPED_TRACE(size);
        KMemoryStream stream;
        stream.write(whole.data().left(size));
        stream.seek(0);
        ZuSBEBarGroupLabelVO loaded;
        // Of the lengths 0 to 68, two load: 68, and 64, where the record ends before the group
        // type and the type stays 0. The others must be refused and leave the new label empty.
        const bool isSound = size == kGroupTypeAt || size == whole.data().size();
        ASSERT_EQ(loaded.loadFromStream(&stream), isSound);
        EXPECT_EQ(loaded.barIDs(), isSound ? label.barIDs() : std::vector<int>());
        EXPECT_EQ(loaded.getBoundBox(), isSound ? label.getBoundBox() : hxr::CBox2<double>());
        EXPECT_EQ(loaded.labelPos(), isSound ? label.labelPos() : Point());
        EXPECT_EQ(loaded.groupType(), size == whole.data().size() ? GroupSideBars : 0);
    }

    QByteArray countTooLarge = whole.data();
    // Changes the highest byte of the little-endian count, so 3 becomes 0x7F000003 and far exceeds
    // the ids that follow.
    countTooLarge[6 * 8 + 3] = 0x7F;
    KMemoryStream stream;
    stream.write(countTooLarge);
    stream.seek(0);
    EXPECT_FALSE(label.loadFromStream(&stream));
    EXPECT_FALSE(label.loadFromStream(nullptr));
}
