// The longitudinal bars of a beam in rows: "2C25/4C25", or with a count part behind a blank, "6C25 2/4".
// Both give the rows 2C25 and 4C25. Where a count part cuts a bar set into pieces, a merge mark
// remembers it, and the text is written with its count part again. A count may carry the row's number in
// brackets, "6C25 2(-2)/4". Stand bars count towards no row and come last: "2C25 1/1+(2C12)".
// Only hosts call getItemAt and InsertMark.

#pragma once

#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosListOf.h"

struct TBeamRowCount
{
    int count = 0;
    int bracket = 0;

    bool operator==(const TBeamRowCount&) const = default;
};
using TBeamRowCounts = std::vector<TBeamRowCount>;

class TBeamBarInfosList : public WithFirstItem<TBarInfosList>
{
public:
    QString getAsString() const override { return textWithVersion(); } // older texts are read in another way
    void deleteItem(int index) override;

    virtual std::unique_ptr<TBeamBarInfosList> createBarInfosList() const = 0; // an empty one of this kind
    virtual std::unique_ptr<TNBarInfo> createBarInfo() = 0;                    // a bar set that is in no row

    // The bar sets, row after row.
    int getAllItemCount() const { return int(allItems().size()); }
    TNBarInfo* getItemAt(int index) const; // null outside the list
    int getNonStandCount(int row) const;

    // Mark k: the sets k and k + 1 are pieces of one. Without marks the rows are written as they are.
    const std::vector<bool>& getMarks() const { return m_marks; }
    void ResetMarks(int count);
    void InsertMark(int index, bool value);
    void DeleteMark(int index);

    // Reading a text of the current version (_Read.cpp)
    void ParseVersion3String(QStringView text);
    static bool ParseCountString(QStringView countPart, TBeamRowCounts& rows);
    QString BuildValidString(const QString& barPart,
                             const TBeamRowCounts* rows); // "2C25/4C25"; sets the marks
    void addBarInfo(TNBarInfo* item, int& bracketed, int rowBracket, QString& text, QString separator);
    static QString bracketText(int number); // "(2)", empty for 0

    // Reading an older text, whose counts cut only the set right before the blank (_Legacy.cpp)
    virtual QString GetValidString(const QString& text, TNBarInfo* item); // leaves a mark between two rows
    virtual QString ParseSpace(const QString& text, bool bracketAllowed, bool& split, int& remaining,
                               TNBarInfo* item);
    void TransVersion(); // turns marks between rows into marks between sets

    // Writing (_Write.cpp)
    QString toString() const override;
    QString BuildMergedString() const;
    virtual QString MergeBarInfoToString(const TNBarInfo* first, const TNBarInfo* second) const;
    TBeamRowCounts BuildCountArray() const; // the counts are running totals
    QString BuildCountString() const;
    void setItemsFlag(bool flag) const; // whether the sets write their numbers in brackets

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    bool checkItem(QStringView piece, int index, QString& error) const override;
    void makeEmpty() override;

    std::vector<TNBarInfo*> allItems() const;
    QString legacyRowsText(const QString& text, bool bracketAllowed, TNBarInfo& item);

    // For the lists that can hold stand bars. A row that is left empty goes.
    bool HasStandBar() const;
    void ClearStandBar();
    void RetainStandBar();

private:
    static int bracketOf(const TBaseBarInfo* item); // its signed number in brackets, 0: none
    bool isMarked(int index) const { return index < int(m_marks.size()) && m_marks[index]; }
    void deleteItemsIf(bool (*condition)(const TBaseBarInfo*));
    void parseLegacyString(QStringView text, int version);
    bool givesTheseRows(const QString& text) const;

    std::vector<bool> m_marks;
};

// A list of that kind is one line: itself, its rows and their sets, and its limits.
template <class Self, class Row, class Item, RowListForm form>
class TBeamBarInfosListOf : public TBarInfosListOf<Row, form, TBeamBarInfosList>
{
public:
    std::unique_ptr<TBeamBarInfosList> createBarInfosList() const override
    {
        return std::make_unique<Self>();
    }
    std::unique_ptr<TNBarInfo> createBarInfo() override { return std::make_unique<Item>(); }
};

inline constexpr std::uint8_t kMostBeamRows = 6;
