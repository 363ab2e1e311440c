/*
 * Checks what a guide point hands on to its clone and to its binary record. The two differ: the
 * clone keeps the pile state but loses the place index, while the record does not carry the pile
 * state.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuGuildPoint.h"

#include "Support/StreamRecords.h"

#include <memory>

#include <gtest/gtest.h>

namespace {

constexpr int kColumn = 25;

ZuGuildPoint somePoint()
{
    ZuGuildPoint point(kColumn, 4, "G1|M", GuildPointMiddle);
    point.setPoint({12.5, 1.0 / 3});
    point.setPosIndex(5);
    point.setPileState(1);
    return point;
}

} // namespace

TEST(ZuGuildPoint, ACloneIsAGuidePointWithoutPlaceNumber)
{
    const ZuGuildPoint point = somePoint();
    const std::unique_ptr<ZuGuildPoint> clone(point.Clone());
    EXPECT_TRUE(*clone == point);
    EXPECT_EQ(clone->name(), "P4");
    EXPECT_EQ(clone->getGuildType(), GuildPointMiddle);
    EXPECT_EQ(clone->point(), point.point());
    EXPECT_EQ(clone->pileState(), 1);
    // The place index falls back to -1 from 5, although an assist point's clone keeps its own.
    EXPECT_EQ(clone->posIndex(), -1);
}

TEST(ZuGuildPoint, RecordReadsBack)
{
    ZuGuildPoint point = somePoint();
    // A name outside ASCII has more bytes than characters; mixing up the two counts would shift
    // the coordinates behind it.
    point.setName("角点");
    ZuGuildPoint copy(kColumn);
    ASSERT_TRUE(loadRecord(copy, savedRecord(point)));
    EXPECT_TRUE(copy == point);
    EXPECT_EQ(copy.point(), point.point());
    EXPECT_EQ(copy.getGuildType(), GuildPointMiddle);
    EXPECT_EQ(copy.pileState(), 0);
}

TEST(ZuGuildPoint, RecordMayEndOnlyBetweenFields)
{
    const QByteArray record = savedRecord(somePoint()); // id, formula, empty name, x, y, type
    ZuGuildPoint point(kColumn, 9, "old", GuildPointEnd);
    // Texts have a 4-byte count in front: the id ends at 4, G1|M at 4 + 4 + 4 = 12 and the empty
    // name at 16. Two doubles and the 4-byte type lead to 36.
    EXPECT_EQ(acceptedLengths(point, record), (QList<int>{0, 4, 12, 16, 24, 32, 36}));
}
