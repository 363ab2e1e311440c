// The hoops of a beam: the dense zone, then "/" and the normal zone where it differs: "A8@100(4)/200(2)".
// A limb count behind the normal zone alone holds for both. A count in front is that of the dense zone.

#pragma once

#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"

class TBeamHoopBarInfo : public TNBarInfo
{
public:
    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    virtual void checkHoop() const;

    // 0: not given
    std::int16_t getDenseSpace() const { return m_denseSpace; }
    std::int16_t getSparseSpace() const { return m_sparseSpace; }
    std::uint8_t getDenseLimbs() const { return m_denseLimbs; }
    std::uint8_t getSparseLimbs() const { return m_sparseLimbs; }
    void setDenseLimbs(std::uint8_t count) { m_denseLimbs = count; }
    void setSparseLimbs(std::uint8_t count) { m_sparseLimbs = count; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void parseZones(QStringView text);

    std::int16_t m_denseSpace = 0;
    std::int16_t m_sparseSpace = 0;
    std::uint8_t m_denseLimbs = 0;
    std::uint8_t m_sparseLimbs = 0;
};

// A count needs a normal zone behind it.
class TCorrectBeamHoopBarInfo : public TBeamHoopBarInfo
{
public:
    void checkHoop() const override;
};

// Two hoops that are joined have one zone each: "A8@100+A8@150".
class TBeamHoopBarInfos
    : public TBeamBarInfosOf<TBeamHoopBarInfo, BarListForm{.maxLength = 30, .maxItemCount = 2}>
{
public:
    int FirstLimbCount() const { return readFirst(&TBeamHoopBarInfo::getDenseLimbs); }
    bool HasFirstLimbCount() const { return FirstLimbCount() != 0; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
