// A length at the short column of an isolated foundation: "300", or a multiple of the diameter, "5*d".
// It names no bars. An empty text keeps the value.
// Only hosts call getMultiplier and getCheckerDefinitions.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"

namespace zu {
class ZuValidCheckerByRegExpr;
}

class TIFDShortColumnZWZInfo : public TBaseBarInfo
{
public:
    QString toString() const override { return m_text; }
    double getMaxDiameter() const override { return 0; }
    double getMinDiameter() const override { return 0; }

    bool isByDiameter() const { return m_text.contains(u'd'); }
    int getMultiplier() const; // of the diameter; 0 for a plain number

protected:
    virtual const zu::ZuValidCheckerByRegExpr& checker() const;

    void parseStringWithVersion(QStringView text, int version) override;
    void parseEmptyText() override {}
    void makeEmpty() override { m_text.clear(); }

private:
    QString m_text; // in normal form
};

// The same, or the larger of two such values: "max(35*d,500)".
class TLengthByDiameterInfo : public TIFDShortColumnZWZInfo
{
public:
    static void getCheckerDefinitions(QString& patterns, QString& conditions, QString& outputForms,
                                      QString& hint);

protected:
    const zu::ZuValidCheckerByRegExpr& checker() const override;
};
