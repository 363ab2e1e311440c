/*
 * Compares an edit label's record byte by byte with one put together by hand from the same values,
 * which fixes both the order and the width of the fields.
 */
#include "DomainModel/ZuSBELabel/ZuSBEEditLabel.h"

#include "DomainModel/ZuSBECommon/ObjectStream.h"
#include "Support/StreamRecords.h"

#include <gtest/gtest.h>

TEST(ZuSBEEditLabel, RecordHoldsTheFieldsInOrder)
{
    const hxr::CBox2<double> box(0.1, 2, 3, 4);
    ZuSBEEditLabel label(5);
    label.SetName("角筋");
    label.SetValue("4C25");
    const hxr::CVec2<double> rightTop(1.5, 2.5);
    label.SetEditRightTop(&rightTop);
    // Null is ignored, so the record below still holds 1.5 and 2.5.
    label.SetEditRightTop(nullptr);
    *label.getBox() = box;
    label.setEnable(true);
    label.setDir(TextVertical);
    label.setEditLabelType(EditLabelCornerBars);
    label.setSpace(6);
    // The selection range follows the label's box.
    EXPECT_EQ(label.getSelRange().maxPt, box.maxPt);

    KMemoryStream expected;
    writeText(expected, "角筋");
    writeText(expected, "4C25");
    writeValue(expected, 1.5);
    writeValue(expected, 2.5);
    writeBox(expected, box);
    writeValue(expected, true);
    for (const int field : {1, 2, 5, 6, 0xFFFFFF}) // direction, type, index, space, colour
        writeValue(expected, field);
    const QByteArray record = savedRecord(label);
    EXPECT_EQ(record, expected.data());
    // The label can write a record but refuses to load even its own.
    EXPECT_FALSE(loadRecord(label, record));
}
