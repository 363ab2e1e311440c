/*
 * Pins how an edit label shows itself, where it can be picked and when a typed text counts as
 * unchanged. Labels come from newLabel with caption, value and both switches on, and inkIn turns a
 * rendered area into a colour word for comparison. Boxes, drawing and hits are checked against the
 * same layout: a caption in the first 180 units, with the value starting behind it. A label's box
 * needs a render or a call of updateBoundBox before it is asked for.
 */
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"

#include "DomainModel/ViewObjects/Picture.h"

#include <gtest/gtest.h>

namespace {

using Point = hxr::CVec2<double>;
using Box = hxr::CBox2<double>;

std::string inkIn(const Picture& picture, const Box& area)
{
    // A colour of 0 stands for an area without ink. Of the two inks expected, green is told from
    // white by its missing red part.
    const QRgb colour = picture.colourIn(area);
    return colour == 0 ? "" : qRed(colour) == 0 ? "green" : "white";
}

ZuSBEBarEditLabelVO newLabel(ZuSBEEditLabelType type, ZuSBETextDirection direction = TextHorizontal)
{
    ZuSBEBarEditLabelVO label(type, direction);
    label.setCaption("箍筋", 180);
    label.setValue("C8@200");
    label.setShow(true);
    label.setEditable(true);
    return label;
}

} // namespace

// The box covers the value alone, so it starts at 180 behind a caption and at 0 on a side label,
// which has none.
TEST(ZuSBEBarEditLabelVOTest, HasTheExtentOfItsValue)
{
    // Zooming in to 4 leaves the height at 20, while zooming out to 0.5 doubles it to 40. The
    // width stays 120 in both cases.
    const struct
    {
        const char* name;
        ZuSBEEditLabelType type;
        ZuSBETextDirection direction;
        double zoom;
        Box box;
    } cases[] = {
        {"hoops have more room", EditLabelHoops, TextHorizontal, 1, {180, -10, 320, 10}},
        {"corner bars", EditLabelCornerBars, TextHorizontal, 1, {180, -10, 300, 10}},
        {"zoomed in", EditLabelCornerBars, TextHorizontal, 4, {180, -10, 300, 10}},
        {"zoomed out", EditLabelCornerBars, TextHorizontal, 0.5, {180, -20, 300, 20}},
        {"side without a caption", EditLabelSide2, TextHorizontal, 1, {0, -10, 120, 10}},
        {"upright side", EditLabelSide3, TextVertical, 1, {-10, 0, 10, 120}},
    };
    for (const auto& [name, type, direction, zoom, box] : cases) {
        SCOPED_TRACE(name);
        ZuSBEBarEditLabelVO label = newLabel(type, direction);
        KCoordTrans trans;
        trans.setScale(zoom);
        label.render(nullptr, &trans);
        EXPECT_EQ(label.getBoundBox(), box);
        // Without a render the label knows no zoom and takes the box of scale 1, which would not
        // match the 40 high box expected at 0.5.
        if (zoom >= 1) {
            ZuSBEBarEditLabelVO undrawn = newLabel(type, direction);
            undrawn.updateBoundBox();
            EXPECT_EQ(undrawn.getBoundBox(), box);
        }
    }
}

TEST(ZuSBEBarEditLabelVOTest, DrawsCaptionAndValue)
{
    const struct
    {
        const char* name;
        ZuSBEBarEditLabelVO label;
        bool isEditable;
        const char *caption, *value, *above;
    } cases[] = {
        {"editable", newLabel(EditLabelHoops), true, "white", "green", ""},
        {"not editable", newLabel(EditLabelHoops), false, "white", "white", ""},
        {"upright side", newLabel(EditLabelSide1, TextVertical), true, "", "", "green"},
    };
    for (const auto& drawn : cases) {
        SCOPED_TRACE(drawn.name);
        // The table is const, so the switch is set and the label rendered on a copy.
        ZuSBEBarEditLabelVO label = drawn.label;
        label.setEditable(drawn.isEditable);
        Picture picture({-50, -150, 350, 150});
        picture.render(label);
        // The three areas do not overlap: the caption ends before 175, the value is sought from
        // 182 on, and upright text runs along the y axis from 25.
        EXPECT_EQ(inkIn(picture, {25, -20, 175, 20}), drawn.caption);
        EXPECT_EQ(inkIn(picture, {182, -20, 300, 20}), drawn.value);
        EXPECT_EQ(inkIn(picture, {-20, 25, 20, 120}), drawn.above);
    }
}

// setShow is never called here, and setVisible alone must not bring the label into the picture or
// give it a box.
TEST(ZuSBEBarEditLabelVOTest, IsHiddenAtFirst)
{
    ZuSBEBarEditLabelVO label;
    label.setValue("4C25");
    label.setEditable(true);
    EXPECT_FALSE(label.visible()) << "stepping through the labels leaves it out";
    label.setVisible(true); // as the scene does for a whole type
    Picture picture({-100, -100, 100, 100});
    picture.render(label);
    EXPECT_EQ(picture.colourIn({-100, -100, 100, 100}), 0u);
    label.updateBoundBox();
    EXPECT_TRUE(label.getBoundBox().IsEmpty());
}

TEST(ZuSBEBarEditLabelVOTest, IsHitWhereItCanBeEdited)
{
    ZuSBEBarEditLabelVO label = newLabel(EditLabelCornerBars);
    label.updateBoundBox();
    // The 7 is a marker: neither the hit nor the misses below may write to the distance.
    double distance = 7;
    const auto hit = [&](int kind, const Point& point) {
        return label.hit({kind}, point, false, distance, 0);
    };
    EXPECT_EQ(hit(SelectableEditLabel, {200, 9}), &label);
    EXPECT_EQ(hit(SelectableEditLabel, {100, 0}), nullptr) << "on the caption";
    EXPECT_EQ(hit(SelectableHoopLabel, {200, 9}), nullptr);
    EXPECT_EQ(distance, 7);
    label.setEditable(false);
    EXPECT_EQ(hit(SelectableEditLabel, {200, 9}), nullptr);
    // Made editable again so that the last miss can come from the visibility alone.
    label.setEditable(true);
    label.setVisible(false);
    EXPECT_EQ(hit(SelectableEditLabel, {200, 9}), nullptr);
}

// The comparison is exact, including case. The values ZJ and GJ also equal an empty input, but not
// another text.
TEST(ZuSBEBarEditLabelVOTest, KnowsAnUnchangedText)
{
    const struct
    {
        const char* value;
        const char* typed;
        bool isEqual;
    } cases[] = {
        {"4C25", "4C25", true}, {"4C25", "4c25", false}, {"4C25", "", false},
        {"ZJ", "", true},       {"GJ", "", true},        {"GJ", "C8@200", false},
    };
    for (const auto& [value, typed, isEqual] : cases) {
        ZuSBEBarEditLabelVO label;
        label.setValue(value);
        EXPECT_EQ(label.isDescriptionEqual(typed), isEqual) << value << " " << typed;
    }
    ZuSBEBarEditLabelVO label = newLabel(EditLabelHoops);
    label.setDescription("GJ");
    EXPECT_TRUE(label.isDescriptionEqual(""));
}
