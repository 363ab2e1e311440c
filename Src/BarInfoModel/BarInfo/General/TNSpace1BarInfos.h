// Lists whose items have a count or a spacing.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfos.h"

class TNSpace1BarInfos : public TBarInfos
{
};
