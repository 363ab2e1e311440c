// The bars of a civil air-defence wall.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TSpaceLevelDiamBarInfo.h"

// "4C25"
class TADWallVertBar : public TCountLevelDiamBarInfo
{
};

class TADWallVertBars : public TBarInfosOf<TADWallVertBar>
{
};

// "4C10" or "C10@200"
class TADWallDistributedBar : public TMutexNSpace1BarInfo
{
};

// Only sets given by their count may be joined: "4C10+4C12".
class TADWallDistributedBars : public TBarInfosOf<TADWallDistributedBar>
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// The hoops of the concealed beam. Spacing and limb count are required: "A8@200(2)".
class TADWallLieBeamHoopBar : public TSpaceLevelDiamBarInfo
{
public:
    QString toString() const override;

    std::uint8_t getLimbs() const { return m_limbs; }
    void checkLieBeamHoop() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    std::uint8_t m_limbs = 0;
};
