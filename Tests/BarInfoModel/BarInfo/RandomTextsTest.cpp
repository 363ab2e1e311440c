/*
 * Throws made-up texts at the grammars and checks that each one is either refused without a change
 * to the object or accepted in a form that reads back the same. TextMaker supplies the texts,
 * strung together from pieces or made by small changes to the rows of the family tables. Two
 * further tests cut the saved streams short and limit the time for long repetitive texts.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Column/TDYQSBEColumnHoopBarInfos.h"
#include "BarInfoModel/BarInfo/General/TLevelDiamSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace2LineBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1LengthBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Limb1LengthBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace2Limb1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TSpace1BarInfo.h"
#include "Support/ShownMessages.h"

#include <chrono>
#include <random>

namespace {

// Used by the tests that need no table. A grammar added here also shifts the later random texts of
// the first test, because each accepted text draws from the same generator.
const MakeGrammar kGrammars[] = {
    make<TNBarInfo>,
    make<TLevelDiamSpace1BarInfo>,
    make<TSpace1BarInfo>,
    make<TMutexNSpace1BarInfos>,
    make<TMutexNSpace1BarInfos1>,
    make<TMutexNSpace2LineBarInfo>,
    make<TNNSpace1BarInfo>,
    make<TNSpace1LengthBarInfo>,
    make<TNSpace1Limb1LengthBarInfo>,
    make<TNSpace2Limb1BarInfo>,
    make<TColumnVertBarInfoEx>,
    make<TColumnVertBarInfos>,
    make<TColumnVertBarInfosEx>,
    make<TColumnHoopBarInfos2009>,
    make<TDYQSBEColumnHoopBarInfos>,
};

// Strings pieces of the notation together, so that many texts are nearly or wholly right.
class TextMaker
{
public:
    // Joins one to eight pieces, as pick(8) gives 0 to 7 and the loop still runs at 0. About one
    // piece in forty is any UTF-16 unit, which may be half of a surrogate pair or a zero.
    QString next()
    {
        QString text;
        for (int pieces = pick(8); pieces >= 0; --pieces)
            text += pick(40) == 0 ? QString(QChar(ushort(pick(0x10000))))
                                  : kPieces[pick(int(std::size(kPieces)))];
        // Repeats up to 99 times for long texts; a count of 0 gives the empty text.
        return pick(50) == 0 ? text.repeated(pick(100)) : text;
    }

    // A few changes to a known text reach the corners of its own grammar.
    QString near(QString text)
    {
        // The signs are those of the notation, so a single insertion often leaves a text that is
        // almost right.
        static const QString kSigns = "0123456789 +-/*@()[];,CNGd";
        // Values at the edges of integer types: cut to 8, 16 and 32 bits, 258, 65638 and
        // 4294967298 would turn into 2, 102 and 2, which look like ordinary numbers. 30000 is the
        // highest count in refused::kCountRange.
        static constexpr const char* kNumbers[] = {"0",     "1",          "258",       "30000",
                                                   "65638", "2147483647", "4294967298"};
        for (int changes = pick(3); changes >= 0; --changes) {
            // The place may be the end of the text, so signs are also appended.
            const int place = pick(text.size() + 1);
            // The fourth choice repeats the text from some point up to the place onwards, which
            // doubles parts of it. The empty one makes a pure deletion possible.
            const QString insertions[] = {
                kSigns.mid(pick(kSigns.size()), 1), kNumbers[pick(int(std::size(kNumbers)))],
                kPieces[pick(int(std::size(kPieces)))], text.mid(pick(place + 1)), ""};
            // Takes out one sign or none: "C12@200" with place 3, one sign removed and "*" put in
            // becomes "C12*200".
            text.replace(place, pick(2), insertions[pick(int(std::size(insertions)))]);
        }
        return text;
    }

private:
    static constexpr const char* kPieces[] = {
        "0",     "4",   "12",  "25",    "C",      "C25", "A8", "CFE", "6.5",    "4C25",
        "+4C25", "ΦC ", "@",   "-",     "@200",   "/",   "*",  "+",   "200",    "/200",
        "(",     ")",   "(2)", "(4*4)", "[1500]", "#",   " ",  "$$$", "C12@100"};

    // The count must be above 0. The standard fixes the numbers of mt19937 but not those of its
    // distributions, hence the plain remainder.
    int pick(int count) { return int(m_random() % unsigned(count)); } // the same on every machine

    std::mt19937 m_random{20};
};

using RandomTexts = GrammarTest;

// Every grammar gets a new object for each text, so a refused text must leave it empty.
TEST_F(RandomTexts, AreReadBackOrChangeNothing)
{
    TextMaker texts;
    int accepted = 0;
    for (int i = 0; i < 4000; ++i) {
        const QString text = texts.next();
        SCOPED_TRACE(text.toStdString());
        for (const MakeGrammar make : kGrammars) {
            const auto info = make();
            if (!refusal(*info, text).isEmpty()) {
                ASSERT_EQ(info->getAsString(), "");
                continue;
            }
            const QString written = info->getAsString();
            // An accepted text may leave nothing to write; then there is no form to read back, and
            // it is not counted.
            if (written.isEmpty())
                continue;
            ++accepted;
            ASSERT_EQ(refusal(*info, written), "");
            ASSERT_EQ(info->getAsString(), written);
            // The question mark at the end has to make any text wrong, which tests a refusal on an
            // object that holds bars.
            ASSERT_NE(refusal(*info, texts.next() + "?"), "");
            ASSERT_EQ(info->getAsString(), written);
        }
    }
    // Without this, grammars that refused everything would pass.
    EXPECT_GT(accepted, 1000);
}

NotationCases allCases()
{
    NotationCases all;
    for (const auto family : {generalCases, columnCases, beamCases, beamHoopCases, beamRowCases, wallCases,
                              foundationCases, slabCases})
        std::ranges::copy(family(), std::back_inserter(all));
    return all;
}

// More by BAR_TEXT_ROUNDS.
TEST_F(RandomTexts, NearEveryCaseAreReadBackOrChangeNothing)
{
    constexpr int kOlderVersion = 1;
    // The variable can only raise the number of rounds: unset or unreadable it counts as 0, and
    // 100 is used.
    const int rounds = std::max(qEnvironmentVariableIntValue("BAR_TEXT_ROUNDS"), 100);
    const ShownMessages messages; // of the older beam texts
    TextMaker texts;
    int accepted = 0;
    for (const NotationCase& c : allCases()) {
        // One object serves all rounds of a row, so each text meets whatever the last accepted one
        // left.
        const auto info = c.grammar();
        const TBaseBarInfo& object = *info;
        // Where a new object already gives two different texts, the older version of the notation
        // is tried as well.
        const bool hasVersions = info->getAsString() != info->toString();
        // After the first failure the remaining rounds of all rows are skipped, which keeps the
        // report short.
        for (int i = 0; i < rounds && !HasFailure(); ++i) {
            // Of ten rounds one takes the row as it is, one a random text and eight a changed row.
            // Round 20 is the first to give the unchanged row to the older version, as 20 % 3 is
            // 2.
            const QString text = i % 10 == 0 ? c.text : i % 10 == 1 ? texts.next() : texts.near(c.text);
            SCOPED_TRACE(typeid(object).name() + (": " + text.toStdString()));
            const QString formerText = info->toString();
            const QString formerBars = barsOf(*info);
            try {
                if (hasVersions && i % 3 == 2)
                    info->parseString(text, kOlderVersion);
                else
                    info->setAsString(text);
                ++accepted;
                expectReadBack(c.grammar, *info);
            } catch (const ZuBarInfoParseError&) {
                EXPECT_EQ(info->toString(), formerText);
                EXPECT_EQ(barsOf(*info), formerBars);
            }
        }
    }
    EXPECT_GT(accepted, 30 * rounds);
}

// Every true prefix is tried, from no bytes to all but the last. Unlike a refused text, a failed
// load does not keep the former bars: the object must end up like a new one.
TEST_F(RandomTexts, StreamsThatAreCutShortLeaveNoBars)
{
    for (const NotationCase& c : allCases()) {
        if (c.message)
            continue;
        SCOPED_TRACE(c.text.toStdString());
        const auto info = c.grammar();
        info->setAsString(c.text);
        const QByteArray stream = streamOf(*info);
        for (int size = 0; size < stream.size(); ++size) {
            // Filled again each time, as the failed load before has emptied it.
            info->setAsString(c.text);
            EXPECT_FALSE(loadFrom(stream.left(size), *info));
            EXPECT_EQ(info->getAsString(), c.grammar()->getAsString());
        }
    }
}

TEST_F(RandomTexts, AreReadWithinAMillisecond)
{
#ifdef __SANITIZE_ADDRESS__
    constexpr std::chrono::milliseconds kLongest(10); // the checkers take their own time
#else
    constexpr std::chrono::milliseconds kLongest(1);
#endif
    constexpr int kLength = 512;
    std::vector<QString> texts;
    // Each text is "0" and 511 signs of one repeated piece, 512 in all. Such repetition is costly
    // for a reader that goes back and tries many ways to split the text.
    for (const char* piece : {"1C6+", "ΦA ", "Φ", "1ΦA 6+", "(", "0", "@", "A8@50*"})
        texts.push_back("0" + QString(piece).repeated(kLength).left(kLength - 1));

    using Clock = std::chrono::steady_clock;
    for (const QString& text : texts) {
        SCOPED_TRACE(text.left(8).toStdString());
        for (const MakeGrammar make : kGrammars) {
            auto fastest = Clock::duration::max(); // the others were disturbed
            for (int run = 0; run < 10; ++run) {
                // Built before the clock starts, so only the reading is timed, including the throw
                // and catch of a refusal.
                const auto info = make();
                const auto start = Clock::now();
                refusal(*info, text);
                fastest = std::min(fastest, Clock::now() - start);
            }
            EXPECT_LT(fastest, kLongest);
        }
    }
}

} // namespace
