// The poly line of a civil air-defence section; its outline manager tells its own edges by this class.

#pragma once

#include "DomainModel/ZuSBEGeoCommon/ZuPolyLine.h"

class ZuRFPolyLine : public ZuPolyLine
{
};
