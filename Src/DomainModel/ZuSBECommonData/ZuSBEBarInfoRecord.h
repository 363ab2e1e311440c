// A bar description as the frame, the facade and the rules hand it around: its text and what it describes.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarType.h"

#include <QString>

struct ZuSBEBarInfoRecord
{
    QString text; // "3C20", "A8@200"
    ZuSBEBarType type = PointBar;
};
