/*
 * Checks the parser that calculates typed expressions. A text is set first, then its variables can
 * be visited or its value calculated, and the result is read last; errors show up as VSRException
 * in those later steps, not when the text is set. One parser may be used for many texts, but
 * neither results nor variables may carry over from the former text.
 */
#include "Expression/QEWEngine.h"
#include "Common/VSRException.h"

#include <QStringList>
#include <gtest/gtest.h>

namespace {

// Knows la and counts how often it is asked.
struct Callbacks : QEWVisitNodeImpl, QEWQueryVarDataTypeImpl, QEWQueryVarValueImpl
{
    void visitNode(const QEWNode& node) override { visited += node.name; }
    void queryVarDataType(const QEWNode& node, int& dataType) override
    {
        typeAsked += node.name;
        // Accepts whatever name it is asked about, so unknown names such as d1 become variables
        // too.
        dataType = QEWFloat;
    }
    void queryVarValue(const QEWNode& node, double& value) override
    {
        // Other names leave the value as the engine passed it in.
        if (node.name == "la")
            value = 35;
    }

    QStringList visited, typeAsked;
};

std::optional<QEWData> calculated(const QString& text)
{
    const auto parser = qewEngine()->createParser();
    parser->setExpression(text);
    parser->evaluate();
    return parser->result();
}

TEST(QEWEngine, CalculatesTypedTexts)
{
    const struct
    {
        const char* text;
        // Whole numbers stay integers except in a division, so 20/4 is a float. 2147483647*2 goes
        // past 32 bits and is still an integer, while a literal too long for 64 bits is read as a
        // float.
        int type;
        double value;
    } cases[] = {
        {"25+25/2+8", QEWFloat, 45.5},
        {"3*20", QEWInteger, 60},
        {"3*6.5", QEWFloat, 19.5},
        {"20/4", QEWFloat, 5},
        {".5+5.+1e1", QEWFloat, 15.5},
        {"1e-1 + 1", QEWFloat, 1.1},
        {"2147483647*2", QEWInteger, 4294967294.0},
        {"99999999999999999999*10", QEWFloat, 1e21},
        {"--1+10", QEWInteger, 11},
        {"5--1", QEWInteger, 6},
        {"5 - + - 1", QEWInteger, 6},
        {"2*-3", QEWInteger, -6},
        {"2*(--3)-(+1)", QEWInteger, 5},
        {"-20*6", QEWInteger, -120},
        {"0-30+(-5)", QEWInteger, -35},
        {"10-4-3", QEWInteger, 3},
        {"max(6*20,150)", QEWInteger, 150},
        {" ( max  (6*20, 150) )", QEWInteger, 150},
        {"max(-1, -max(2 , 3))", QEWInteger, -1},
        {"(-5>=-200)and(-5<=200)and(-5<>0)", QEWBoolean, 1},
        {"0 = 0", QEWBoolean, 1},
        {"(1 <=5) && (5 <= 4)", QEWBoolean, 0},
        {"1234567890123456789012345678901234567890 < 200", QEWBoolean, 0},
        {"\t5 \u3000* 2\n", QEWInteger, 10},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        const auto result = calculated(c.text);
        ASSERT_TRUE(result);
        EXPECT_EQ(result->dataType(), c.type);
        EXPECT_DOUBLE_EQ(result->asFloat(), c.value);
        EXPECT_EQ(result->asBoolean(), c.value != 0);
    }
}

TEST(QEWEngine, RefusesWhatHasNoSingleFiniteValue)
{
    // 20000 additions in a row are refused with the usual exception.
    const QString tooLong = QString("1+").repeated(20000) + '1';
    // The text goes on after a null character and must not be taken for a plain "5".
    const QString endsEarly = QString("5") + QChar(0) + "+3";
    // An infinite or undefined step spoils the whole text, even where the end would be finite:
    // 1/(1/0) must not become 0, nor max(0/0,1) become 1.
    const QString texts[] = {"",        " ",          "1,2",      "2la",    "1/0",    "1/(1/0)",
                             "0/0 > 1", "max(0/0,1)", "a=1",      "数",     "2*(3",   "2*3)",
                             "5-",      "1 2",        "1.5.2",    "1e",     "2e--3",  "1e400",
                             "inf",     "0x10",       "e",        "sin(1)", "max(1)", "max(1,2,3)",
                             "１+1",    "\"a\"",      "1e308*10", "max",    tooLong,  endsEarly};
    const auto parser = qewEngine()->createParser();
    for (const QString& text : texts) {
        SCOPED_TRACE(text.left(20).toStdString());
        // Leaves a valid result behind, which the failed calculation has to clear.
        parser->setExpression("1");
        parser->evaluate();
        parser->setExpression(text);
        EXPECT_THROW(parser->evaluate(), VSRException);
        EXPECT_FALSE(parser->result());
    }
    parser->setExpression("2");
    parser->evaluate();
    EXPECT_EQ(parser->result()->asInteger(), 2) << "a failure must not spoil the next text";
}

TEST(QEWEngine, TakesNamesAsVariablesOnlyWithADataTypeCallback)
{
    Callbacks callbacks;
    const auto parser = qewEngine()->createParser();

    parser->setExpression("2*la");
    // Without the callback for data types, la is an error and not a variable.
    EXPECT_THROW(parser->visitNode(&callbacks), VSRException);

    parser->setExpression("2*la+la+d1", &callbacks);
    parser->visitNode(&callbacks);
    // la stands twice in the text but is reported once, and the names come in the order of their
    // first appearance.
    EXPECT_EQ(callbacks.visited, QStringList({"la", "d1"}));
    EXPECT_EQ(callbacks.typeAsked, QStringList({"la", "d1"}));

    parser->evaluate();
    // With nobody to ask for values, the variables count as 0.
    EXPECT_EQ(parser->result()->asFloat(), 0);
    EXPECT_EQ(parser->result()->dataType(), QEWFloat);
    parser->evaluate(&callbacks);
    // 2 * 35 + 35 = 105; d1 gets no value from the callback and adds 0.
    EXPECT_EQ(parser->result()->asFloat(), 105);

    parser->setExpression("la");
    EXPECT_THROW(parser->evaluate(&callbacks), VSRException) << "the former text's variables are forgotten";
}

TEST(QEWData, ReadsAsEachType)
{
    // Fractions are cut off towards zero, and a number beyond 64 bits stops at the limit.
    EXPECT_EQ(QEWData::FromFloat(-2.9).asInteger(), -2);
    EXPECT_EQ(QEWData::FromFloat(1e300).asInteger(), std::numeric_limits<qint64>::max());
    EXPECT_EQ(QEWData::FromInteger(7).asFloat(), 7.0);
    // Any value but 0 is true, even one that would be 0 as an integer.
    EXPECT_TRUE(QEWData::FromFloat(0.5).asBoolean());
    EXPECT_EQ(QEWData::FromBoolean(true).asInteger(), 1);
}

} // namespace
