// Bars of which those counted in brackets reach down into an isolated foundation: "4C25(2)".

#pragma once

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"

// Adds a bracket count to a grammar: the text before "(" goes to Grammar, the number inside is
// kept here, and the derived class judges the two together.
template <class Grammar>
class WithEmbedCount : public Grammar
{
public:
    QString toString() const override { return withRoundBracket(Grammar::toString(), m_embedCount); }

    std::int16_t getEmbedCount() const { return m_embedCount; }
    // Called at the end of each parse; an implementation refuses the numbers by throwing.
    virtual void checkEmbedCount() const = 0;

protected:
    void parseStringWithVersion(QStringView text, int version) override
    {
        const auto [bars, embedded] = cutAt(text, u'(');
        Grammar::parseStringWithVersion(requireBars(bars), version);
        // A text without a bracket sets the count back to 0, so that nothing of an earlier text
        // stays.
        m_embedCount = embedded ? parseShort(bracketContent(*embedded, ')'), kFieldEmbedCount) : 0;
        if (m_embedCount < 0)
            raiseError(kErrorEmbedCountNegative);
        // Has to come last, as it compares the embedded count with the count that Grammar has just
        // read.
        checkEmbedCount();
    }

private:
    std::int16_t m_embedCount = 0;
};

class TIFDEmbedCountBarInfo : public WithEmbedCount<TNBarInfo>
{
public:
    void checkEmbedCount() const override;
};

// The bars may be given by their spacing: "C10@200(2)".
class TIFDEmbedCountMutexBarInfo : public WithEmbedCount<TMutexNSpace1BarInfo>
{
public:
    void checkEmbedCount() const override;
};
