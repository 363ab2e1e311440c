/*
 * Finds a hook length by turning the steel grade into a row and the hook type into a column of the
 * element's table.
 */
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"

namespace {

// Indexed by steel grade.
constexpr int kRowOfLevel[] = {1, 1, 2, 3, 3, 3, 3, 3, 3, 4, 4, 2, 3, 2, 3, 4, 2, 3, 4};
static_assert(std::size(kRowOfLevel) == HRBF500E + 1);

constexpr int kNoColumn = -1;
// Indexed by hook type.
constexpr int kColumnOfHook[] = {2, 1, 0, 3, kNoColumn, 4};
static_assert(std::size(kColumnOfHook) == zu::HookFromSettings + 1);

} // namespace

int getHookSettingRowByBarLevel(int level)
{
    return kRowOfLevel[level >= HPB300 && level <= HRBF500E ? level : HPB300];
}

double ZuSBECurHookInfo::getHookLength(int level, int hookType) const
{
    const bool isKnown = hookType >= zu::Hook135 && hookType <= zu::HookFromSettings;
    const int column = isKnown ? kColumnOfHook[hookType] : kNoColumn;
    // Rows count from 1 but the vector from 0: row 3 reads m_rows[2], which needs at least three
    // added rows.
    const size_t row = getHookSettingRowByBarLevel(level) - 1;
    return column != kNoColumn && row < m_rows.size() ? m_rows[row][column] : 0;
}
