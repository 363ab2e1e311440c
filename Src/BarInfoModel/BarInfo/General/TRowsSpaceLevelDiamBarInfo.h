// Rows of bars at a spacing, or grade and diameter alone: "2C12@200", "C12".

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfo.h"

class TRowsSpaceLevelDiamBarInfo : public TBarInfo
{
public:
    enum Form { NoForm = -1, WithoutRows = 0, WithRows = 1 };
    static constexpr std::int16_t kNone = -1; // of a number that the form does not have

    QString toString() const override;

    Form getForm() const { return m_form; }
    std::int16_t getRows() const { return m_rows; }
    std::int16_t getSpace() const { return m_space; }
    void checkFormRowsSpace() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override;

    void parseWithRows(QStringView text, int version); // "-" is already replaced
    void takeFormWithoutRows(std::int16_t space);

private:
    Form m_form = NoForm;
    std::int16_t m_rows = kNone;
    std::int16_t m_space = kNone;
};

// Rows of bars at a spacing, or a grid of them: "2C12@200", "C12@200*150".
class TRowsSpace2LevelDiamBarInfo : public TRowsSpaceLevelDiamBarInfo
{
public:
    QString toString() const override;

    std::int16_t getSpace2() const { return m_space2; }
    void checkRowsSpaces() const;

protected:
    void parseStringWithVersion(QStringView text, int version) override;

private:
    void parseGrid(QStringView text, int version);

    std::int16_t m_space2 = kNone;
};
