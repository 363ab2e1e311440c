#include "GrammarTest.h"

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

#include <chrono>
#include <random>

namespace {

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
    QString next()
    {
        QString text;
        for (int pieces = pick(8); pieces >= 0; --pieces)
            text += pick(40) == 0 ? QString(QChar(ushort(pick(0x10000))))
                                  : kPieces[pick(int(std::size(kPieces)))];
        return pick(50) == 0 ? text.repeated(pick(100)) : text;
    }

private:
    static constexpr const char* kPieces[] = {
        "0",     "4",   "12",  "25",    "C",      "C25", "A8", "CFE", "6.5",    "4C25",
        "+4C25", "ΦC ", "@",   "-",     "@200",   "/",   "*",  "+",   "200",    "/200",
        "(",     ")",   "(2)", "(4*4)", "[1500]", "#",   " ",  "$$$", "C12@100"};

    int pick(int count) { return int(m_random() % unsigned(count)); } // the same on every machine

    std::mt19937 m_random{20};
};

using RandomTexts = GrammarTest;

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
            if (written.isEmpty())
                continue;
            ++accepted;
            ASSERT_EQ(refusal(*info, written), "");
            ASSERT_EQ(info->getAsString(), written);
            ASSERT_NE(refusal(*info, texts.next() + "?"), "");
            ASSERT_EQ(info->getAsString(), written);
        }
    }
    EXPECT_GT(accepted, 1000);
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
    for (const char* piece : {"1C6+", "ΦA ", "Φ", "1ΦA 6+", "(", "0", "@", "A8@50*"})
        texts.push_back("0" + QString(piece).repeated(kLength).left(kLength - 1));

    using Clock = std::chrono::steady_clock;
    for (const QString& text : texts) {
        SCOPED_TRACE(text.left(8).toStdString());
        for (const MakeGrammar make : kGrammars) {
            auto fastest = Clock::duration::max(); // the others were disturbed
            for (int run = 0; run < 10; ++run) {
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
