// What a bar description describes. Stored as these numbers; the bar container knows more of them for columns.

#pragma once

enum ZuSBEBarType : int {
    PointBar = 0, // longitudinal bars, points in the section
    LineBar = 1   // hoops, ties and other bars that lie in the section
};

// Business types of the point bars of line-like members. The bar container stores whatever code its host gives.
enum ZuSBEPointBarType : int { HorizontalPointBar = 0, VerticalPointBar = 1 };
