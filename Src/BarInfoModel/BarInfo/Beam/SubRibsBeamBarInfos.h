// The bars of the sub-ribs of a floor: rows as in a beam, with a number and "-" in front, "2-6C25 2/4".
// A list holds one such text: of several joined by "," it keeps the last rows. An array holds them all.

#pragma once

#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfosList.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSupportBarInfosList.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/TBarInfoListArray.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

// Puts a number in front of the rows that BeamList reads and writes. Self is the finished list
// class, so that a new empty list is of the same kind. That class also decides, through
// hasLeadingNumber, which "-" ends a number.
template <class Self, class BeamList>
class WithLeadingNumber : public BeamList
{
public:
    // BuildValidString and givesTheseRows read their texts into a list from here, so it has to
    // follow the same grammar as this one.
    std::unique_ptr<TBeamBarInfosList> createBarInfosList() const override
    {
        return std::make_unique<Self>();
    }
    QString toString() const override
    {
        const QString rows = BeamList::toString();
        // A list without rows writes nothing, even when it holds a number.
        return m_leadingNumber > 0 && !rows.isEmpty() ? QString::number(m_leadingNumber) + "-" + rows : rows;
    }

    int getLeadingNumber() const { return m_leadingNumber; } // 0: none

protected:
    virtual bool hasLeadingNumber(QStringView part) const = 0;

    // Both limits are those of a default RowListForm, whatever BeamList sets for itself.
    int getMaxLength() const override { return RowListForm().maxLength; }
    std::uint8_t getMaxItemCount() const override { return RowListForm().maxRowCount; }

    void parseStringWithVersion(QStringView text, int version) override
    {
        // Otherwise a text without a number would keep that of the text read before.
        m_leadingNumber = 0;
        const auto parts = splitAt(text, u',');
        this->checkPieceCount(parts.size());
        for (const QStringView part : parts) {
            // BeamList gets the rows alone: of "2-6C25 2/4" the 2 is kept here and "6C25 2/4" is
            // passed on.
            const QStringView rows = hasLeadingNumber(part) ? takeLeadingNumber(part) : part.trimmed();
            if (rows.isEmpty())
                raiseError(kErrorEmptyPart);
            BeamList::parseStringWithVersion(rows, version);
        }
    }

    void makeEmpty() override
    {
        BeamList::makeEmpty();
        m_leadingNumber = 0;
    }

private:
    // Call it only for a part that has a "-": without one there are no rows to dereference at the
    // end. That is why hasLeadingNumber is asked first.
    QStringView takeLeadingNumber(QStringView part)
    {
        const auto [number, rows] = cutAt(part, u'-');
        // The class may have accepted a "-" with something else than a number in front, so the
        // number is tested here again.
        if (!isInteger(number))
            raiseError(kErrorEmptyPart);
        m_leadingNumber = parseInt(number, kFieldCount);
        return *rows;
    }

    int m_leadingNumber = 0;
};

class TSubRibsBeamBottomBarInfosList
    : public WithLeadingNumber<TSubRibsBeamBottomBarInfosList, TBeamBottomBarInfosList>
{
public:
    static QString withLeadingNumber(const QString& text); // "1-" in front where it has none

protected:
    bool hasLeadingNumber(QStringView part) const override;
};

class TSubRibsBeamSupportBarInfosList
    : public WithLeadingNumber<TSubRibsBeamSupportBarInfosList, TBeamSupportBarInfosList>
{
public:
    static QString withLeadingNumber(const QString& text);

protected:
    bool hasLeadingNumber(QStringView part) const override;
};

// Every entry but the last is written with its number: "1-2C25,3C25".
template <class Entry>
class SubRibsArrayOf : public TBarInfoListArray
{
public:
    QString getAsString() const override { return textWithVersion(); } // the entries depend on it
    QString toString() const override
    {
        QStringList texts;
        // The number of texts so far is the place of the entry. Entries that write "2-6C25",
        // "4C25" and "2C20" give "2-6C25,1-4C25,2C20": a number that is there stays, and the last
        // entry gets none.
        for (const Entry* entry : itemsAs<Entry>()) {
            const bool isLast = texts.size() == getCount() - 1;
            texts.append(isLast ? entry->toString() : Entry::withLeadingNumber(entry->toString()));
        }
        return texts.join(QLatin1Char(getSeparator()));
    }

protected:
    // Every entry added here is an Entry, which toString relies on when it goes through the items
    // as that type.
    TBarInfosList* addBarInfosList() override { return appendNew<Entry>(); }
};

class TSubRibsBeamBottomBarInfos : public SubRibsArrayOf<TSubRibsBeamBottomBarInfosList>
{
};

class TSubRibsBeamSupportBarInfos : public SubRibsArrayOf<TSubRibsBeamSupportBarInfosList>
{
};
