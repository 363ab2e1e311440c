// The hoops of a beam in the 2009 notation, a row for each zone: "A8@100(4)/200(2)".
// A row that is a bare spacing takes grade and diameter of the first row.

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfo2009.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosListOf.h"

class TBeamHoopBarInfoList2009
    : public TBarInfosListOf<TBeamHoopBarInfo2009, RowListForm{.maxLength = 512, .maxRowCount = 5},
                             WithFirstItem<TBarInfosList>>
{
public:
    bool IsSemicolonSeparated() const { return m_separator != '/'; }

    void CheckHoopLines() const; // one zone or two
    // Also more zones, each but the last with its count, and zones with lengths that are joined by ";".
    void CheckMultiRowHoopLines() const;

    std::int16_t getFirstSpace() const { return readFirst(&TNSpace1Limb1BarInfo::getSpace); }
    int getFirstDefaultSpace() const { return readFirst(&TNSpace1Limb1BarInfo::getDefaultSpace); }
    bool hasFirstDefaultSpace() const { return !firstItem() || getFirstDefaultSpace() != 0; }
    std::int16_t getFirstLimbCount() const { return readFirst(&TNSpace1Limb1BarInfo::getLimb); }
    void setFirstLimbCount(std::int16_t count);

protected:
    char getSeparator() const override { return m_separator; }
    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override;

    bool m_multiRowForm = false; // a derived list sets it to have its texts checked by CheckMultiRowHoopLines

private:
    char m_separator = '/'; // that of the last text
};

// No lengths, and grade and diameter in one zone only.
class TBeamHoopBarInfoList2009Ex : public TBeamHoopBarInfoList2009
{
protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
