/*
 * Checks how two version numbers compare and how the optional version header at the start of a bar
 * stream is read.
 */
#include "DomainModel/ZuSBECommon/SBEVersion.h"

#include "Common/KMemoryStream.h"

#include <gtest/gtest.h>

TEST(SBEVersion, ComparesOnlyTheDataVersion)
{
    EXPECT_EQ(compareSBEVersion(0x40300, 0x100), SBEVersionGreater);
    EXPECT_EQ(compareSBEVersion(0x10300, 0x40300), SBEVersionEqual);
    // Only the low 16 bits count: 0x10000 compares as 0, and 0x8000 is above 0x7FFF instead of
    // negative.
    EXPECT_EQ(compareSBEVersion(0xFFFF, 0x10000), SBEVersionGreater);
    EXPECT_EQ(compareSBEVersion(0x7FFF, 0x8000), SBEVersionSmaller);
    EXPECT_EQ(getSBEDataSource(0x40300), SBEDataSourceEditor);
}

TEST(SBEVersion, HeaderOfABarStream)
{
    const struct
    {
        const char* name;
        std::vector<int> stream;
        // After the marker -1 come version and second value, 12 bytes in all. Without the marker
        // the first number is itself the second value, and the version falls back to 0x10100.
        int version, secondValue, bytesRead;
    } cases[] = {
        {"header", {-1, 0x40300, 8, 9}, 0x40300, 8, 12},
        {"no header", {7, 9}, 0x10100, 7, 4},
        {"empty", {}, 0x10100, 0, 0},
        {"cut after the marker", {-1}, 0x10100, 0, 4},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        KMemoryStream stream;
        for (const int field : c.stream)
            writeValue(stream, field);
        stream.reset();
        int version = 99;
        int secondValue = 99;
        EXPECT_TRUE(loadSBEBarsVersion(&stream, version, secondValue));
        EXPECT_EQ(version, c.version);
        EXPECT_EQ(secondValue, c.secondValue);
        EXPECT_EQ(stream.pos(), c.bytesRead);
    }
}
