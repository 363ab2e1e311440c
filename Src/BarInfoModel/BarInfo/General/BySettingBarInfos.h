// Grammars that also take the words "as set". The words keep the bars that the object holds;
// an object without bars holds the words themselves.

#pragma once

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/General/TNSpace1CheckBarInfo.h"
#include "BarInfoModel/BarInfo/General/TSpace1BarInfo.h"

template <class Grammar>
class OrBySetting : public Grammar
{
public:
    QString toString() const override
    {
        return !this->isEmpty() && this->getLevel() == 0 ? kBarInfoAsSet : Grammar::toString();
    }

protected:
    void parseStringWithVersion(QStringView text, int version) override
    {
        if (!isAsSet(text))
            Grammar::parseStringWithVersion(text, version);
        else if (this->isEmpty())
            holdNoBars();
    }

private:
    void holdNoBars() // an empty object may still have the numbers of a refused text
    {
        this->setLevel(0);
        this->setDiameterId(0);
        this->setCount(0);
        if constexpr (std::is_base_of_v<TNSpace1BarInfo, Grammar>)
            this->setSpace(0);
        this->setEmpty(false);
    }
};

class TNBySettingBarInfo : public OrBySetting<TNBarInfo>
{
};

class TSpace1BySettingBarInfo : public OrBySetting<TSpace1BarInfo>
{
};

class TNSpace1CheckBySettingBarInfo : public OrBySetting<TNSpace1CheckBarInfo>
{
};
