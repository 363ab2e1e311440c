// The hook lengths of the opened element, as multiples of the bar diameter. A snapshot: it changes only when
// its owner replaces it.

#pragma once

#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

#include <array>
#include <vector>

class ZuSBECurHookInfo
{
public:
    // 180° of hoops, 90°, 135°, 180° of open bars, and the hook that the element's settings prescribe.
    using Row = std::array<double, 5>;

    // The first grade of each row. The other grades share a row with one of them.
    static constexpr std::array kRowLevels = {HPB300, HRB335, HRB400, HRB500};

    void addRow(const Row& row) { m_rows.push_back(row); }
    const std::vector<Row>& rows() const { return m_rows; }

    // 0 without a hook, for an unknown hook type and for a row that is not there.
    double getHookLength(int level, int hookType) const;

private:
    std::vector<Row> m_rows;
};

int getHookSettingRowByBarLevel(int level); // counted from 1; 1 for an unknown grade
