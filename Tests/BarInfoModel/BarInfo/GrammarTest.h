// Reads texts with a grammar and says what became of them. A document is open, with the default diameters.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Modeling/IDocument.h"

#include <gtest/gtest.h>

#include <memory>

class GrammarTest : public testing::Test
{
protected:
    GrammarTest() { pelk::UiDocumentViewUtils::SetCurrentDocument(&m_document); }

private:
    pelk::Document m_document;
};

using MakeGrammar = std::unique_ptr<TBaseBarInfo> (*)();

template <class Grammar>
std::unique_ptr<TBaseBarInfo> make()
{
    return std::make_unique<Grammar>();
}

// The message with which the object refuses the text, empty when it takes it.
inline QString refusal(TBaseBarInfo& info, const QString& text)
{
    try {
        info.setAsString(text);
        return {};
    } catch (const ZuBarInfoParseError& error) {
        return error.message();
    }
}

struct GrammarCase
{
    MakeGrammar grammar;
    const char* text;
    const char* result; // the normal form, or the message
};

// What is written back must be read as the same text again.
inline void expectAccepted(const GrammarCase& c)
{
    SCOPED_TRACE(c.text);
    const auto info = c.grammar();
    EXPECT_EQ(refusal(*info, c.text), "");
    EXPECT_EQ(info->getAsString(), c.result);
    EXPECT_EQ(refusal(*info, c.result), "");
    EXPECT_EQ(info->getAsString(), c.result);
}

// The object keeps what it held before.
inline void expectRefused(const GrammarCase& c, const char* formerText)
{
    SCOPED_TRACE(c.text);
    const auto info = c.grammar();
    EXPECT_EQ(refusal(*info, c.text), c.result);
    EXPECT_EQ(info->getAsString(), "");
    info->setAsString(formerText);
    EXPECT_EQ(refusal(*info, c.text), c.result);
    EXPECT_EQ(info->getAsString(), formerText);
}
