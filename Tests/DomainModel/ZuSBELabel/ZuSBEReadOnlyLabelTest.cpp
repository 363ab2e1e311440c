/*
 * Checks that a read-only label's record reads back, may end between fields, and that its box can
 * be replaced safely by itself or by null. Comparing whole records also covers fields that are not
 * read through getters here.
 */
#include "DomainModel/ZuSBELabel/ZuSBEReadOnlyLabel.h"

#include "Support/StreamRecords.h"

#include <gtest/gtest.h>

namespace {

// 0.1 has no exact binary value, so the box's text needs enough digits to bring it back.
const hxr::CBox2<double> kBox(0.1, 2, 3, 4);

void fill(ZuSBEReadOnlyLabel& label)
{
    label.SetValue("4C25 箍筋");
    label.SetEditRightTop({1.5, 2.5});
    label.setBox(new hxr::CBox2<double>(kBox));
    label.setIndex(7);
    label.setSpace(8);
    label.setColor(9);
}

} // namespace

TEST(ZuSBEReadOnlyLabel, RecordReadsBack)
{
    ZuSBEReadOnlyLabel label, copy;
    fill(label);
    const QByteArray record = savedRecord(label);
    ASSERT_TRUE(loadRecord(copy, record));
    EXPECT_EQ(copy.getValue(), "4C25 箍筋");
    EXPECT_EQ(copy.getEditRightTop(), hxr::CVec2<double>(1.5, 2.5));
    EXPECT_EQ(copy.getBox()->minPt, kBox.minPt);
    EXPECT_EQ(copy.getBox()->maxPt, kBox.maxPt);
    EXPECT_EQ(copy.getColor(), 9);
    EXPECT_EQ(savedRecord(copy), record);
    // Loading a box does not touch the selection range.
    EXPECT_EQ(copy.getSelRange().maxPt, hxr::CVec2<double>(0, 0));
}

TEST(ZuSBEReadOnlyLabel, RecordMayEndOnlyBetweenFields)
{
    ZuSBEReadOnlyLabel label, other;
    fill(label);
    const QByteArray record = savedRecord(label);
    const int size = record.size();
    // The box's text has a 4-byte count in front, and the two doubles of the right top come before
    // that. Three 4-byte numbers end the record.
    const int boxAt = record.indexOf("Box2d") - 4;
    EXPECT_EQ(acceptedLengths(other, record),
              (QList<int>{0, boxAt - 16, boxAt - 8, boxAt, size - 12, size - 8, size - 4, size}));

    // Cut before those three numbers, the record loads with index -1, space 0 and colour 0.
    ASSERT_TRUE(loadRecord(other, record.left(size - 12)));
    ZuSBEReadOnlyLabel expected;
    fill(expected);
    expected.setIndex(-1);
    expected.setSpace(0);
    expected.setColor(0);
    EXPECT_EQ(savedRecord(other), savedRecord(expected));
}

TEST(ZuSBEReadOnlyLabel, ItsOwnBoxMayBeSetAgain)
{
    ZuSBEReadOnlyLabel label;
    fill(label);
    // Freeing the old box first would leave the argument dangling.
    label.setBox(label.getBox());
    EXPECT_EQ(label.getBox()->maxPt, kBox.maxPt);
    label.setBox(nullptr);
    // Null leaves an empty box, not a null pointer.
    EXPECT_TRUE(label.getBox()->IsEmpty());
}
