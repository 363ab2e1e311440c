/*
 * Checks what bar classes have in common whatever their grammar: the length limit, old grade
 * symbols, the change callback, recovery after a refused text, and streams. Texts pass through
 * setAsString or refusal, while stream tests write first and call reset before reading. A refused
 * text normally leaves the former one, but a failed load leaves the bars empty.
 */
#include "BarInfoModel/BarInfo/GrammarTest.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Core/BarTextStream.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "Common/KMemoryStream.h"
#include "Modeling/DebugMessageMgr.h"

namespace {

using TBaseBarInfoTest = GrammarTest;

// Static because the callback lambda captures nothing; a test must set it to 0 before counting.
int s_changes = 0;

TEST_F(TBaseBarInfoTest, CountsTheLengthWithoutBlanks)
{
    TCountLevelDiamBarInfo bars;
    // 251 zeros and "4C25" make 255 characters, which pass because the four outer blanks are not
    // counted; 252 zeros make 256 and are refused.
    EXPECT_EQ(refusal(bars, "  " + QString("0").repeated(251) + "4C25  "), "");
    EXPECT_EQ(refusal(bars, QString("0").repeated(252) + "4C25"), "输入长度必须小于 255 个字符");
    EXPECT_EQ(bars.getAsString(), "4C25");
}

TEST_F(TBaseBarInfoTest, ReadsTheOldGradeSymbols)
{
    const std::pair<const char*, const char*> levels[] = {
        {"A", "A"},   {"B", "B"},    {"C", "C"},    {"D", "D"},    {"E", "E"},   {"L", "L"},
        {"N", "N"},   {"2", "BF"},   {"3", "CF"},   {"5", "EF"},   {"13", "BE"}, {"14", "CE"},
        {"15", "EE"}, {"16", "BFE"}, {"17", "CFE"}, {"18", "EFE"},
    };
    for (const auto& [code, letters] : levels) {
        TCountLevelDiamBarInfo bars;
        // The code goes in lower case: "4Φa 20" gives 4A20, and "4Φ13 20" gives 4BE20.
        EXPECT_EQ(refusal(bars, QString("4Φ%1 20").arg(QString(code).toLower())), "");
        EXPECT_EQ(bars.getAsString(), "4" + QString(letters) + "20");
    }
}

TEST_F(TBaseBarInfoTest, TellsOfChangedTextsOnly)
{
    TMutexNSpace1BarInfos1 list;
    list.setOnChanged([](TBaseBarInfo*) { ++s_changes; });
    s_changes = 0;
    list.setAsString("4C25");
    EXPECT_EQ(s_changes, 0); // lists are silent until their owner wants to hear
    list.setNotifyEnabled(true);
    // Neither text counts as a change: the first differs only by a blank, the second keeps the
    // items.
    list.setAsString(" 4C25");
    list.setAsString("按设置");
    EXPECT_EQ(s_changes, 0);
    list.setAsString("4C20");
    EXPECT_EQ(s_changes, 1);
}

TEST_F(TBaseBarInfoTest, KeepsItsOwnErrorWhenTheFormerTextCannotBeRead)
{
    TColumnVertBarInfoEx bars;
    bars.setAsString("C12@150");
    // Adding a count to bars with a space gives a former text that cannot be read again, so
    // restoring it fails too. The caller must still get the error about X.
    bars.setCount(1);
    EXPECT_EQ(refusal(bars, "4X25"), "未知的钢筋级别 X");
    EXPECT_TRUE(bars.isEmpty());
}

TEST_F(TBaseBarInfoTest, SurvivesAStream)
{
    KMemoryStream stream;
    TColumnVertBarInfosEx saved;
    saved.setAsString("3C20+C12@150");
    saved.saveToStream(&stream);
    TColumnVertBarInfosEx().saveToStream(&stream);
    // One length byte and the 12 characters of 3C20+C12@150, then a single zero length byte for
    // the empty list.
    EXPECT_EQ(stream.size(), 1 + 12 + 1);

    stream.reset();
    TColumnVertBarInfosEx loaded;
    EXPECT_TRUE(loaded.loadFromStream(&stream));
    EXPECT_EQ(loaded.getAsString(), "3C20+C12@150");
    EXPECT_TRUE(loaded.loadFromStream(&stream));
    EXPECT_EQ(loaded.getAsString(), "");
}

TEST_F(TBaseBarInfoTest, IsEmptyAfterADamagedStream)
{
    const struct
    {
        const char* name;
        // The first byte is the length of the rest. It is a literal of its own because a hex
        // escape would swallow a following digit such as 3.
        QByteArray bytes;
        bool isRead;
    } cases[] = {
        {"with a version",
         "\x08"
         "3$$$4C25",
         true},
        {"without one",
         "\x04"
         "4C25",
         true},
        {"mark without a version",
         "\x07"
         "$$$4C25",
         false},
        {"ends inside the text",
         "\x05"
         "4C25",
         false},
        {"ends before the count", "", false},
        {"no bars",
         "\x02"
         "4X",
         false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        KMemoryStream stream;
        stream.write(c.bytes);
        stream.reset();
        TColumnVertBarInfoEx bars; // refuses an empty text
        bars.setAsString("3C20");
        EXPECT_EQ(bars.loadFromStream(&stream), c.isRead);
        // After a failed load 3C20 must be gone too, so stale bars are not taken for loaded ones.
        EXPECT_EQ(bars.getAsString(), c.isRead ? "4C25" : "");
    }

    KMemoryStream empty;
    TCountLevelDiamBarInfo bars;
    EXPECT_THROW(bars.loadFromStreamOrThrow(&empty), ZuBarInfoParseError);
    EXPECT_EQ(readString(&empty, 1, OnDamage::GiveEmptyText), "");
}

TEST_F(TBaseBarInfoTest, ATextTooLongForItsPrefixEndsBetweenCharacters)
{
    const QString text = QString("筋").repeated(90); // 270 bytes
    KMemoryStream stream;
    pelk::DebugWarningRecorder warnings;
    // A one-byte prefix counts up to 255 bytes, so 85 characters of 3 bytes remain and one warning
    // is given. The wider prefixes hold all 270 bytes.
    writeString(&stream, text, 1);
    EXPECT_EQ(warnings.count(), 1);
    writeString(&stream, text, 2);
    writeString(&stream, text, 4);
    stream.reset();
    EXPECT_EQ(readString(&stream, 1, OnDamage::Raise), text.left(85));
    EXPECT_EQ(readString(&stream, 2, OnDamage::Raise), text);
    EXPECT_EQ(readString(&stream, 4, OnDamage::Raise), text);
    EXPECT_TRUE(stream.atEnd());
}

} // namespace
