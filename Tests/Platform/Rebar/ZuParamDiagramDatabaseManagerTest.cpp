/*
 * Checks the binary form of section data, byte by byte, and the order of the records in the
 * database manager. One small section is written in each version: the first test compares total
 * sizes, the second reads single fields of version 1 at fixed positions. Both depend on the exact
 * contents of smallSection, so a change there moves the sizes and offsets.
 */
#include "Rebar/ZuParamDiagramDatabaseManager.h"

#include "Common/KMemoryStream.h"

#include <gtest/gtest.h>

using namespace zu;

namespace {

// Two outline points, a bar, a vertex, and one line of each kind with a two-byte text.
ZuParamPolyData smallSection(int version)
{
    ZuParamPolyData data;
    data.version = version;
    data.shape = 2;
    data.cover = 30;
    data.outline = {{1, 2}, {3, 4}};
    data.bars1 = {{ParamPolyBar, 5, 6, 20}};
    data.bars2 = {{ParamPolyVertex, 7, 8, 0, kParamPolyNoSegment, 1}};
    ZuParamPolyLine outline;
    outline.kind = ParamPolyOutline;
    outline.points = {{ParamPolyVertex, 9, 10}};
    outline.text = "ü";
    ZuParamPolyLine path;
    // The kind keeps its default, which the layout test reads back as ParamPolyPath.
    path.points = {{ParamPolyVertex, 11, 12}};
    path.text = "ü";
    path.closedPolyLine = true;
    data.lines = {outline, path};
    return data;
}

} // namespace

TEST(WriteParamPolyData, laterVersionsHoldMoreFields)
{
    constexpr int kHead = 4 + 4 + 16 + 4 + 4 + 4;
    constexpr int kOutline = 4 + 2 * 17;
    constexpr int kBar = 4 + 16 + 8 + 4 + 14;
    constexpr int kVertex = 4 + 16 + 8 + 4 + 12;
    constexpr int kLines = 4 + (4 + 4 + 17 + 8) + (4 + 4 + kVertex + 18 + 8);
    // 36 + 38 + 50 + 48 + 115 = 287 bytes.
    constexpr int kVersion1 = kHead + kOutline + (4 + kBar) + (4 + kVertex) + kLines;
    constexpr int kPoints = 3;
    // Later versions only add to the first: 287, 299, 347, 359 and 367 bytes. Three of the six
    // points grow, by 4 bytes each in version 2 and by 16 more in version 3.
    constexpr int kSizes[] = {kVersion1, kVersion1 + kPoints * 4, kVersion1 + kPoints * 20,
                              kVersion1 + kPoints * 20 + 2 * 6, kVersion1 + kPoints * 20 + 2 * 10};
    for (int version = 1; version <= 5; ++version) {
        SCOPED_TRACE(version);
        EXPECT_EQ(WriteParamPolyData(smallSection(version)).size(), kSizes[version - 1]);
    }
}

TEST(WriteParamPolyData, fieldsStandWhereAReaderLooksForThem)
{
    KMemoryStream stream;
    stream.write(WriteParamPolyData(smallSection(1)));
    const auto intAt = [&](qint64 position) {
        // A value that is not in the data, so a read that delivers nothing cannot pass for a
        // field.
        int value = -99;
        stream.seek(position);
        readValue(stream, value);
        return value;
    };
    const auto doubleAt = [&](qint64 position) {
        double value = -99;
        stream.seek(position);
        readValue(stream, value);
        return value;
    };
    EXPECT_EQ(intAt(0), 1);
    EXPECT_EQ(intAt(4), 2);
    EXPECT_EQ(intAt(24), 30);
    EXPECT_EQ(intAt(36), 2); // outline points
    // The outline count at 36 is followed by points of 17 bytes, one byte before two doubles. The
    // first point starts at 40, so its x is at 41; the second starts at 57, so its y is at 66.
    EXPECT_EQ(doubleAt(41), 1);
    EXPECT_EQ(doubleAt(66), 4);
    EXPECT_EQ(intAt(74), 1); // first bars
    EXPECT_EQ(intAt(78), ParamPolyBar);
    EXPECT_EQ(doubleAt(82), 5);
    EXPECT_EQ(doubleAt(98), 20);
    EXPECT_EQ(intAt(124), 1); // second bars
    EXPECT_EQ(doubleAt(160), kParamPolyNoSegment);
    EXPECT_EQ(intAt(168), 1);
    EXPECT_EQ(intAt(172), 2); // lines
    EXPECT_EQ(doubleAt(193), 10);
    EXPECT_EQ(intAt(209), ParamPolyPath);
    char closed = 0;
    // Counted from the end: the flag is the last byte before the 8 bytes of the text.
    stream.seek(stream.size() - 9);
    readValue(stream, closed);
    EXPECT_EQ(closed, 1);
}

TEST(ZuParamDiagramDatabaseManager, keepsRecordsInOrder)
{
    auto* manager = ZuParamDiagramDatabaseManager::Get();
    // A copy of the list, so it outlives the replacement below and can be put back.
    const ZuRecords<IZuParamPolyRecord> standard = manager->GetAllParamPolyRecords();
    ASSERT_EQ(standard.size(), 2u);
    EXPECT_EQ(standard[0]->polyId, 170);
    EXPECT_FALSE(standard[0]->data.isEmpty());
    EXPECT_EQ(standard[1]->polyId, 534);
    EXPECT_TRUE(standard[1]->data.isEmpty());

    manager->SetRecords({standard[1], nullptr, standard[0]});
    // The empty entry keeps its place; if it were dropped, there would be no index 2.
    EXPECT_EQ(manager->GetAllParamPolyRecords()[2].get(), standard[0].get());
    manager->SetRecords(standard);
}
