/*
 * Checks a growing in-memory stream through the free functions that write and read fields at its
 * current position. The tests write first and then move the position back with reset() or seek(),
 * because a read starts where the last write stopped. A refused read must return false and leave
 * the caller's variable as it was.
 */
#include "Common/KMemoryStream.h"

#include <gtest/gtest.h>

namespace {

TEST(KMemoryStream, IsOpenFromTheStartAndStaysAsItIs)
{
    KMemoryStream stream;
    writeValue(stream, 7);
    EXPECT_TRUE(stream.open(QIODevice::WriteOnly)) << "must not empty the stream";
    EXPECT_TRUE(stream.reset());
    int value = 0;
    EXPECT_TRUE(readValue(stream, value));
    EXPECT_EQ(value, 7);
    EXPECT_EQ(stream.size(), 4);
}

TEST(KMemoryStream, WritesRawLittleEndianFields)
{
    KMemoryStream stream;
    writeValue(stream, 0x01020304);
    writeValue(stream, true);
    writeValue(stream, 1.0);
    EXPECT_EQ(stream.data().toHex(), "0403020101000000000000f03f");

    // The fields take 4, 1 and 8 bytes, so 13 - 9 = 4 is the offset of the bool. Writing it leaves
    // the position at 5, where the double begins.
    stream.seek(stream.pos() - 9);
    writeValue(stream, false); // overwrites in place
    EXPECT_EQ(stream.size(), 13);
    double number = 0;
    EXPECT_TRUE(readValue(stream, number));
    EXPECT_EQ(number, 1.0);
}

TEST(KMemoryStream, KeepsTheValueWhenAFieldIsCutOff)
{
    KMemoryStream stream;
    stream.write("\x05\x00", 2);
    stream.reset();
    int value = -1;
    EXPECT_FALSE(readValue(stream, value));
    EXPECT_EQ(value, -1);
    bool flag = true;
    EXPECT_FALSE(readValue(stream, flag)) << "the rest of a damaged field is no other field";
    EXPECT_TRUE(flag);
}

TEST(KMemoryStream, ReadsAnyByteAsBool)
{
    KMemoryStream stream;
    stream.write("\x02");
    stream.reset();
    bool flag = false;
    EXPECT_TRUE(readValue(stream, flag));
    // Compared as numbers, a bool that had merely taken over the byte 2 would differ from true.
    EXPECT_TRUE(flag == true);
}

TEST(KMemoryStream, RefusesBytesThatItDoesNotHold)
{
    KMemoryStream stream;
    stream.write("0123456789");
    stream.reset();
    QByteArray bytes = "before";
    EXPECT_FALSE(readBytes(stream, 2'000'000'000, bytes));
    EXPECT_FALSE(readBytes(stream, -1, bytes));
    EXPECT_EQ(bytes, "before");
    EXPECT_TRUE(readBytes(stream, 10, bytes));
    EXPECT_EQ(bytes, "0123456789");
    EXPECT_TRUE(readBytes(stream, 0, bytes));
    EXPECT_EQ(bytes, "");
}

} // namespace
