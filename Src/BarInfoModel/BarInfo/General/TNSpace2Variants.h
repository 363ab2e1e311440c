// Bars with two spacings, as TNSpace2BarInfo reads them. Each variant wants something else given.

#pragma once

#include "BarInfoModel/BarInfo/General/TMutexNSpace2BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace2Limb1BarInfo.h"

// A dense and a normal zone; count and spacings may be left out: "4C12@100/200". A count of 1 is not typed.
class TNSpace2DenseBarInfo : public TNSpace2BarInfo
{
public:
    void checkDenseSpaces() const;

protected:
    int getMaxLength() const override { return 20; }
    void parseStringWithVersion(QStringView text, int version) override;
};

// The count means rows, and is required where there is no spacing: "2C12@200", "1C12".
class TNSpace2RowsBarInfo : public TNSpace2BarInfo
{
public:
    QString toString() const override;
    void checkRowsTwoSpaces() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// No count, and at least the first spacing: "C12@100/200".
class TSpace2BarInfo : public TNSpace2BarInfo
{
public:
    void checkSpaces() const { checkSpaceLimits(); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};

// A count or both spacings: "4C12", "C12@100/200".
class TMutexNSpace2Space2BarInfo : public TMutexNSpace2BarInfo
{
protected:
    void checkCountOrSpace() const override;
};

// Hoops by count or by spacings, of two limbs unless the text says otherwise: "C12@100/200", "4C12(4)".
class TNSpace2Limb1DefaultBarInfo : public TNSpace2Limb1BarInfo
{
public:
    QString toString() const override;
    virtual void checkSpaces() const { checkSpaceLimits(); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
