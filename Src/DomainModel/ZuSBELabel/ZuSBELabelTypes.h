// What the labels beside a section stand for and how they run. The numbers are stored.

#pragma once

// Which bars an edit label describes.
enum ZuSBEEditLabelType : int {
    EditLabelAllVertBars = 0,
    EditLabelHoops = 1,
    EditLabelCornerBars = 2,
    EditLabelOtherVertBars = 3,
    EditLabelSide3 = 4, // the bars of the side with index 3
    EditLabelSide2 = 5,
    EditLabelSide1 = 6,
    EditLabelSide0 = 7,
    EditLabelOtherPointBars = 8,
    EditLabelHoopLimbs = 9,
    EditLabelNone = 10
};

constexpr bool isSideLabel(ZuSBEEditLabelType label)
{
    return label >= EditLabelSide3 && label <= EditLabelSide0;
}

// The index of a side label's edge, guide line and side line.
constexpr int sideOfLabel(ZuSBEEditLabelType label)
{
    return EditLabelSide0 - label;
}

// What a polygon label measures.
enum TSBELabelType : int { PolyLabelEdgeLength = 0, PolyLabelTextAtPoint = 1, PolyLabelRadius = 2 };

enum ZuSBETextDirection : int { TextHorizontal = 0, TextVertical = 1 };
