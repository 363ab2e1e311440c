// The longitudinal bars of a beam: "2C25".
// Only hosts call readBarFormPrefix.

#pragma once

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/General/TNBarInfo.h"

class TBarInfos;

class TBeamBarInfo : public TNBarInfo
{
};

// What through bars and span bars share: a bar form that is written in front, and a count in brackets that is
// written behind, "3-2C25(2)". No text sets either: only a derived grammar can.
class TBeamFormBarInfo : public TBeamBarInfo
{
public:
    static constexpr std::int16_t kNoBarForm = -1;

    QString toString() const override;

    int getDefaultCount() const override { return 0; }
    virtual std::int16_t getBarForm() const { return m_barForm; }
    virtual bool hasBarForm() const { return m_barForm != kNoBarForm; }
    QString getBarFormPrefix() const;                               // "3-", empty without a form
    std::int16_t getBracketCount() const { return m_bracketCount; } // 0: none

    virtual std::int16_t checkBarForm() const; // checks the count too; the form from 0 on, or kNoBarForm

protected:
    void parseStringWithVersion(QStringView text, int version) override;

    std::int16_t m_barForm = kNoBarForm;
    std::int16_t m_bracketCount = 0;
};

// Takes the "3-" off "3-2C25" and gives the 3. With the flag 1, form 6 is read as form 2.
int readBarFormPrefix(QString& text, int defaultForm, int flag);

// Stand bars (erection bars) only hold the hoops. They come in brackets, last in their row: "2C25+(2C12)".
bool takeStandBrackets(QStringView& text); // whether it had them
QString withStandBrackets(const QString& bars);
bool isStandBar(const TBaseBarInfo* item);
void checkStandBarIsLast(const TBarInfos& row);
