/*
 * Checks that a dimension-like label copies the line it is given, and that its record has the same
 * layout with and without a line. Expected records are built by hand, so a change in field order
 * shows up.
 */
#include "DomainModel/ZuSBELabel/ZuSBEPolyLabel.h"

#include "DomainModel/ZuSBECommon/ObjectStream.h"
#include "Geometry/CLine2d.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/StreamRecords.h"

#include <gtest/gtest.h>

TEST(ZuSBEPolyLabel, KeepsACopyOfItsLine)
{
    // Declared before the label, the list outlives it.
    QList<ZuSBESelectableObj*> owner;
    hxr::CLine2d edge({0, 0}, {400, 0});
    ZuSBEPolyLabel label(&owner, 3, "400", &edge, PolyLabelRadius);
    // The caller may move or destroy its edge later; the label's copy has to stay at (0, 0).
    edge.Move({0, 50});
    EXPECT_EQ(label.getLabelLine()->StartPoint(), hxr::CVec2<double>(0, 0));

    pelk::DebugWarningRecorder warnings;
    const ZuSBEPolyLabel noLine(3, "400", nullptr, PolyLabelRadius);
    EXPECT_TRUE(warnings.contains("ZuSBEPolyLabel::ZuSBEPolyLabel", "pLine为空"));
    // With no line the other arguments are dropped too: index 3 and text 400 do not arrive.
    EXPECT_EQ(noLine.getLabelIndex(), 0);
    EXPECT_EQ(noLine.getText(), "");
}

TEST(ZuSBEPolyLabel, RecordHoldsTheFieldsInOrder)
{
    const hxr::CLine2d edge({0, 0}, {400, 0});
    ZuSBEPolyLabel withLine(3, "400", &edge, PolyLabelRadius), withoutLine;
    withLine.setAngle(0.5);
    withLine.setBox({0.1, 2, 3, 4});

    // The getters let one function serve both labels. The fixed values 40.0 and true belong to
    // fields this test never sets.
    const auto expectedRecord = [](const ZuSBEPolyLabel& label) {
        KMemoryStream expected;
        writeValue(expected, label.getLabelIndex());
        writeText(expected, label.getText());
        writeValue(expected, 40.0);
        writeValue(expected, label.getAngle());
        writeValue(expected, true);
        writeValue(expected, int(label.getLabelType()));
        writeBox(expected, label.getBox());
        // A missing line is written as an empty text, not left out, so the layout stays the same.
        writeText(expected,
                  label.getLabelLine() ? QString::fromStdString(label.getLabelLine()->AsString()) : "");
        return expected.data();
    };
    EXPECT_EQ(savedRecord(withLine), expectedRecord(withLine));

    pelk::DebugWarningRecorder warnings;
    EXPECT_EQ(savedRecord(withoutLine), expectedRecord(withoutLine));
    EXPECT_TRUE(warnings.contains("ZuSBEPolyLabel::saveToStream", "m_pLabelLine为空"));
}
