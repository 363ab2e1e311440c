/*
 * Builds the dictionary of the standard rule from two constant tables and hands out dictionaries
 * by plane rule. The manager's constructor stores the standard one, so it is there from the first
 * Get on; SetRebarSettingDict replaces it or adds one for another rule.
 */
#include "Rebar/IZuRebarSettingDict.h"

#include <utility>

namespace zu {

namespace {

constexpr int kGradeCount = 18;
constexpr double kLargestDiameterOfGrade1 = 22;

// Each row is id, diameter and name. The id is what the diameter grades refer to, so it must stay
// unique within the table.
const ZuDiameterItem kDiameters[] = {
    {10, 6, L"6"},   {11, 6.5, L"6.5"}, {12, 8, L"8"},   {13, 10, L"10"}, {14, 12, L"12"}, {15, 14, L"14"},
    {16, 16, L"16"}, {17, 18, L"18"},   {18, 20, L"20"}, {19, 22, L"22"}, {20, 25, L"25"}, {21, 28, L"28"},
    {22, 32, L"32"}, {23, 36, L"36"},   {24, 40, L"40"}, {25, 50, L"50"},
};

// Limb code, side bars, outer hoop, tie, pattern, span.
const ZuLimbPatternItem kLimbPatterns[] = {
    {0, 0, true, false, L"", -1}, // gives a new column section its outer hoop
    {2, 0, true, false, L"", -1},    {3, 0, true, false, L"", -1},    {3, 0, false, true, L"2", 0},
    {4, 0, true, false, L"", -1},    {4, 4, false, false, L"2", 1},   {4, 5, false, false, L"2", 2},
    {4, 6, false, false, L"2", 3},   {4, 7, false, false, L"2", 4},   {4, 8, false, false, L"2", 5},
    {4, 9, false, false, L"2", 6},   {4, 10, false, false, L"2", 7},  {5, 0, true, false, L"", -1},
    {5, 5, false, false, L"2", 2},   {5, 0, false, true, L"5:3", 0},  {5, 6, false, false, L"2", 3},
    {5, 0, false, true, L"6:3", 0},  {5, 7, false, false, L"2", 4},   {5, 0, false, true, L"7:4", 0},
    {5, 8, false, false, L"2", 5},   {5, 0, false, true, L"8:4", 0},  {5, 9, false, false, L"2", 6},
    {5, 0, false, true, L"9:5", 0},  {5, 10, false, false, L"2", 7},  {5, 0, false, true, L"10:5", 0},
    {6, 0, true, false, L"", -1},    {6, 6, false, false, L"2,4", 1}, {6, 7, false, false, L"2,5", 1},
    {6, 8, false, false, L"2,5", 2}, {6, 9, false, false, L"2,6", 2}, {6, 10, false, false, L"2,7", 2},
};

std::shared_ptr<const IZuRebarSettingDict> makeStandardDict()
{
    auto dict = std::make_shared<IZuRebarSettingDict>();
    for (const ZuDiameterItem& diameter : kDiameters) {
        dict->diameters.push_back(std::make_shared<ZuDiameterItem>(diameter));
        // A diameter of exactly 22 still starts at grade 1 and gets 18 pairs; 25 starts at grade 2
        // and gets 17.
        const int firstGrade = diameter.diameter > kLargestDiameterOfGrade1 ? 2 : 1;
        for (int grade = firstGrade; grade <= kGradeCount; ++grade)
            dict->diameterGrades.push_back(
                std::make_shared<ZuDiameterGradeItem>(ZuDiameterGradeItem{diameter.id, grade}));
    }
    // The table's order is kept. In a row such as {5, 0, false, true, "7:4", 0} the pattern names
    // bar position 4, and only for 7 side bars; "2,5" names positions 2 and 5 for any number.
    for (const ZuLimbPatternItem& pattern : kLimbPatterns)
        dict->limbPatterns.push_back(std::make_shared<ZuLimbPatternItem>(pattern));
    return dict;
}

} // namespace

ZuRebarSettingDictDocManager* ZuRebarSettingDictDocManager::Get()
{
    static auto* manager = new ZuRebarSettingDictDocManager;
    return manager;
}

ZuRebarSettingDictDocManager::ZuRebarSettingDictDocManager()
{
    m_dicts[PlaneRuleStandard] = makeStandardDict();
}

const IZuRebarSettingDict* ZuRebarSettingDictDocManager::GetRebarSettingDict(EnZuPlaneRule rule) const
{
    // A rule stored with a null dictionary answers null, just like one that was never stored.
    const auto found = m_dicts.find(rule);
    return found == m_dicts.end() ? nullptr : found->second.get();
}

void ZuRebarSettingDictDocManager::SetRebarSettingDict(EnZuPlaneRule rule,
                                                       std::shared_ptr<const IZuRebarSettingDict> dict)
{
    // The manager gives up its share in the former dictionary here. Pointers from an earlier
    // GetRebarSettingDict dangle afterwards unless someone else still owns that dictionary.
    m_dicts[rule] = std::move(dict);
}

} // namespace zu
