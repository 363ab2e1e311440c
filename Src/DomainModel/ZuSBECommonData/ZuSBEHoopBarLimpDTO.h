// How many limbs the hoops of a rectangular section have in its two directions.

#pragma once

#include <QString>

struct ZuSBEHoopBarLimpDTO
{
    QString limb;      // "4*3", as in a hoop description
    QString extraText; // only carried along
    int limbCountB = 0;
    int limbCountH = 0;
};
