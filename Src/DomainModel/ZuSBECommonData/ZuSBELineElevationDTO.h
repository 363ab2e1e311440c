// The elevations of a line member's two ends, as texts. The editor only carries them along.

#pragma once

#include <QString>

struct ZuSBELineElevationDTO
{
    QString start;
    QString end;
};
