// What a bar description describes. Stored as these numbers; the bar container knows more of them for columns.

#pragma once

enum ZuSBEBarType : int {
    PointBar = 0, // longitudinal bars, points in the section
    LineBar = 1   // hoops, ties and other bars that lie in the section
};
