// Bars with a count in front, as in "4C25". The count may be left out.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfo.h"

class TNBarInfo : public TBarInfo
{
public:
    QString toString() const override;

    virtual int getCount() const { return m_count; }
    void setCount(int count) { m_count = count; } // unchecked and without notification
    void setCountShort(int count) { setCount(std::int16_t(count)); }

    // The count of a text that gives none. It is not written back.
    virtual int getDefaultCount() const { return m_defaultCount; }
    void setDefaultCount(std::int16_t count) { m_defaultCount = count; }
    bool hasCount() const { return getCount() != getDefaultCount(); }

    // Whether beam bars write their count in brackets back, as in "4C25(2)".
    bool getFlag() const { return m_flag; }
    void setFlag(bool flag) { m_flag = flag; }

protected:
    void parseStringWithVersion(QStringView text, int version) override;

    // For grammars that refuse a text without a count: puts the default count in front of what was written.
    QString withCountShown(const QString& text) const;

private:
    int m_count = 0;
    std::int16_t m_defaultCount = 1;
    bool m_flag = true;
};
