// Longitudinal bars of a column by count or by spacing ("3C20", "C12@150"), or several sets joined by "+".
// Only hosts call sameBarInfoCount, getPart, RemovePartBars and MergeParts.

#pragma once

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfo.h"

#include <limits>
#include <vector>

class TColumnVertBarInfoEx : public TColumnVertBarInfo
{
public:
    QString toString() const override;

    int getKindFlag() const override { return 1; }
    int getCount() const override; // of all sets together
    int getSpace() const override { return m_space; }

    QString getPartsText() const; // without the spacing
    bool sameBarInfoCount(const TColumnVertBarInfoEx* other) const;

    int getPartCount() const { return int(m_parts.size()); }
    TColumnVertBarInfo* getPart(int index); // the object itself where there is no such part
    static QString getPartKey(const TColumnVertBarInfo* part); // mark, grade and diameter: "*C25"
    void RemovePartBars(const QString& key, int count);        // from every part with that key
    void MergeParts();                                         // those with one key, into the first of them

protected:
    int getMaxLength() const override { return std::numeric_limits<int>::max(); }
    void parseStringWithVersion(QStringView text, int version) override;
    void parseEmptyText() override;
    void makeEmpty() override;

private:
    void followLastPart();

    int m_space = 0;                         // 0: none
    std::vector<TColumnVertBarInfo> m_parts; // empty when the text holds no "+"
};
