// Bars with a count, "4C25", for an input whose status bar explains the form: every refusal points there.

#pragma once

#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TNPromptBarInfo : public TNBarInfo
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
