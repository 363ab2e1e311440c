// What a bar description describes. Stored as these numbers.

#pragma once

enum ZuSBEBarType {
    PointBar = 0, // longitudinal bars, points in the section
    LineBar = 1   // hoops, ties and other bars that lie in the section
};
