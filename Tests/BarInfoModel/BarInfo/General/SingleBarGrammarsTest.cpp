/*
 * Checks the grammars for a single bar entry: which texts they accept and how they write them
 * back, which they refuse and with what message, and which numbers the getters then return. The
 * first two tests run tables through expectAccepted and expectRefused, and the last two drive
 * objects directly to see what a second text does to values left by the first. Messages are
 * spelled out in full, so a change of wording in a grammar has to be repeated here.
 */
#include "BarInfoModel/BarInfo/GrammarTest.h"

#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/General/TLevelDiamSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace2LineBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1LengthBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Limb1LengthBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Limb2BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace2Limb1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TSpace1BarInfo.h"

namespace {

constexpr const char* kNoBars = "钢筋输入格式错误:级别直径不能为空";
constexpr const char* kCountRange = "钢筋输入格式错误:数量的范围是 [1,30000] 之间的整数";
// The limits themselves are valid: A8@50 and A8@5000 are accepted below, A8@49 and A8@5001 are
// refused.
constexpr const char* kSpaceRange = "钢筋输入格式错误:间距的范围是 [50,5000] 之间的整数";
constexpr const char* kBeamLimbRange = "钢筋输入格式错误:梁的箍筋肢数的范围是 [1,10] 之间的整数";
// Expected for the length in square brackets. 99 and 32768 fall just outside; 32767 is the largest
// value of a signed 16-bit integer.
constexpr const char* kLengthRange = "钢筋输入格式错误:梁的箍筋肢数的范围是 [100,32767] 之间的整数";
constexpr const char* kBrackets = "钢筋输入格式错误:() 不匹配";
constexpr const char* kCountNotAllowed = "钢筋输入格式错误:不应该输入数量或者排数";
// This message and the next have a blank after the colon, unlike those above; keep it when
// editing.
constexpr const char* kCountAndSpace = "钢筋输入格式错误: 输入了数量不能输入间距";
constexpr const char* kNeitherCountNorSpace = "钢筋输入格式错误: 没有输入数量必须输入间距";

using SingleBarGrammars = GrammarTest;

TEST_F(SingleBarGrammars, ReadAndWriteBack)
{
    // The third value is the text written back. Diameters are matched with a small tolerance:
    // 25.004 becomes 25, while 25.02 is refused further down. A count of 1 is dropped by TNBarInfo
    // but 0 is kept. In TNNSpace1BarInfo the number before the grade changes its role: "4C12" is 4
    // bars in the default 2 rows and gives (2)4C12, whereas "2C12-200" has a space, so its 2 is
    // the rows and gives (2)C12@200.
    const GrammarCase cases[] = {
        {make<TBarInfo>, " c 25 ", "C25"},
        {make<TBarInfo>, "cfe6.5", "CFE6.5"},
        {make<TBarInfo>, "C25.004", "C25"},
        {make<TBarInfo>, " \t ", ""},
        {make<TNBarInfo>, "1C25", "C25"},
        {make<TNBarInfo>, "0C25", "0C25"},
        {make<TCountLevelDiamBarInfo>, "4 C25", "4C25"},
        {make<TCountLevelDiamBarInfo>, "4ΦC 25", "4C25"},
        {make<TNSpace1BarInfo>, "A8 - 200", "A8@200"},
        {make<TNSpace1BarInfo>, "2A8@200", "2A8@200"},
        {make<TNSpace1BarInfo>, "A8", "A8"},
        {make<TLevelDiamSpace1BarInfo>, "A8@50", "A8@50"},
        {make<TLevelDiamSpace1BarInfo>, "A8@5000", "A8@5000"},
        {make<TMutexNSpace1BarInfo>, "4C25", "4C25"},
        {make<TMutexNSpace1BarInfo>, "0C8@200", "C8@200"},
        {make<TNSpace2BarInfo>, "C8@100/200", "C8@100/200"},
        {make<TNSpace2BarInfo>, "C8@100/-200", "C8@100/-200"},
        {make<TMutexNSpace2LineBarInfo>, "A8@200*200", "A8@200*200"},
        {make<TMutexNSpace2LineBarInfo>, "3C20", "3C20"},
        {make<TNSpace2Limb1BarInfo>, "A8@100/200 (2)", "A8@100/200(2)"},
        {make<TNSpace2Limb1BarInfo>, "A8@100/200", "A8@100/200"},
        {make<TNSpace1BarWithNullBarInfo>, "200", "200"},
        {make<TNSpace1BarWithNullBarInfo>, "A8-200", "A8@200"},
        {make<TNSpace1Limb2BarInfo>, "2A8@200( 4 * 6 )", "2A8@200(4*6)"},
        {make<TNSpace1Limb2BarInfo>, "200(2*10)", "200(2*10)"},
        {make<TNSpace1Limb1BarInfo>, "A8@100(2)", "A8@100(2)"},
        {make<TNSpace1Limb1BarInfo>, "100(10)", "100(10)"},
        {make<TNSpace1Limb1LengthBarInfo>, "A8@100(2)[1500]", "A8@100(2)[1500]"},
        {make<TNSpace1Limb1LengthBarInfo>, "A8@100", "A8@100"},
        {make<TNSpace1LengthBarInfo>, "C12@200[32767]", "C12@200[32767]"},
        {make<TSpace1BarInfo>, "A8@200", "A8@200"},
        {make<TSpace1BarInfo>, "A8", "A8"},
        {make<TNNSpace1BarInfo>, "(3)4C12", "(3)4C12"},
        {make<TNNSpace1BarInfo>, "4C12", "(2)4C12"},
        {make<TNNSpace1BarInfo>, "2C12-200", "(2)C12@200"},
        {make<TNNSpace1BarInfo>, "(60)C12@200", "(60)C12@200"},
    };
    for (const GrammarCase& c : cases)
        expectAccepted(c);
}

TEST_F(SingleBarGrammars, RefuseWithTheReason)
{
    // Here the third value of a case is the message. A minus stands for @, so "A8@-5" is reported
    // as space @5. The two zero-padded C8 texts mark the length limit: with 20 characters the
    // first gets as far as the bad number, with 21 the second is stopped for its length. In
    // TNSpace1Limb2BarInfo a bare number is a space, which is why "99999" is refused as a space
    // and not as a missing grade.
    const struct
    {
        // Has to be readable by the grammars of its group, since it is the text they hold before
        // the refused one arrives. This is why the cases are grouped: "(3)4C12" suits
        // TNNSpace1BarInfo, "A8@100(2)" the grammars with one limb number.
        const char* formerText;
        std::vector<GrammarCase> cases;
    } groups[] = {
        {"C25",
         {{make<TBarInfo>, "25", "未知的钢筋级别 2"},
          {make<TBarInfo>, "CF", kNoBars},
          {make<TBarInfo>, "C(2)25", "未知的钢筋级别 ("},
          {make<TBarInfo>, "C25)x", "钢筋输入格式错误:钢筋直径 25) 非法"},
          {make<TBarInfo>, "C25.02", "钢筋输入格式错误:钢筋直径 25.02 非法"},
          {make<TBarInfo>, "C26", "钢筋输入格式错误:钢筋直径 26 非法"},
          {make<TBarInfo>, "A25", "钢筋输入格式错误:级别 A 和直径 25 不匹配"},
          {make<TNBarInfo>, "4", kNoBars},
          {make<TNBarInfo>, "99999999999C25", "钢筋输入格式错误:数量或排数 99999999999 超出范围"}}},
        {"4C25",
         {{make<TCountLevelDiamBarInfo>, "C25", "钢筋输入格式错误:数量不能为空"},
          {make<TCountLevelDiamBarInfo>, "0C25", "钢筋输入格式错误:数量不能为空"},
          {make<TCountLevelDiamBarInfo>, "30001C25", kCountRange},
          {make<TCountLevelDiamBarInfo>, "4C", kNoBars},
          {make<TCountLevelDiamBarInfo>, "4X25", "未知的钢筋级别 X"},
          {make<TCountLevelDiamBarInfo>, "4ΦBF25", "未知的钢筋级别 ΦBF"}}},
        {"A8@200",
         {{make<TNSpace1BarInfo>, "A8@", "钢筋输入格式错误:间距 不能为空"},
          {make<TNSpace1BarInfo>, "A8@x", "钢筋输入格式错误:间距 x 超出范围"},
          {make<TNSpace1BarInfo>, "A8@-5", "钢筋输入格式错误:间距 @5 超出范围"},
          {make<TNSpace1BarInfo>, "@200", kNoBars},
          {make<TLevelDiamSpace1BarInfo>, "2A8@200", kCountNotAllowed},
          {make<TLevelDiamSpace1BarInfo>, "A8", "钢筋输入格式错误:间距不能为空"},
          {make<TLevelDiamSpace1BarInfo>, "A8@49", kSpaceRange},
          {make<TLevelDiamSpace1BarInfo>, "A8@5001", kSpaceRange},
          {make<TSpace1BarInfo>, "2A8@200", kCountNotAllowed},
          {make<TSpace1BarInfo>, "A8@40", kSpaceRange},
          {make<TMutexNSpace1BarInfo>, "4C8@200", kCountAndSpace},
          {make<TMutexNSpace1BarInfo>, "C8", kNeitherCountNorSpace},
          {make<TMutexNSpace1BarInfo>, "C8@40", kSpaceRange},
          {make<TMutexNSpace1BarInfo>, "30001C8", kCountRange},
          {make<TMutexNSpace1BarInfo>, "C8@0000000000000200x",
           "钢筋输入格式错误:间距 0000000000000200x 超出范围"},
          {make<TMutexNSpace1BarInfo>, "C8@000000000000000200", "输入长度必须小于 20 个字符"},
          {make<TMutexNSpace2LineBarInfo>, "A8@200/200", "钢筋输入格式错误:间距 200/200 超出范围"},
          {make<TMutexNSpace2LineBarInfo>, "A8@200*20", kSpaceRange},
          {make<TMutexNSpace2LineBarInfo>, "4C10*100", kCountAndSpace},
          {make<TMutexNSpace2LineBarInfo>, "C10", kNeitherCountNorSpace},
          {make<TMutexNSpace2LineBarInfo>, "A8@00000000000200*200", "输入长度必须小于 20 个字符"},
          {make<TNSpace2BarInfo>, "/200", kNoBars}}},
        {"A8@100(4*4)",
         {{make<TNSpace1Limb2BarInfo>, "0", "间距不能为 0"},
          {make<TNSpace1Limb2BarInfo>, "A8@0", "间距不能为 0"},
          {make<TNSpace1Limb2BarInfo>, "0A8@100", "数量不能为 0"},
          {make<TNSpace1Limb2BarInfo>, "99999", "钢筋输入格式错误:间距 输入超出合法范围"},
          {make<TNSpace1Limb2BarInfo>, "(4*4)", kNoBars},
          {make<TNSpace1Limb2BarInfo>, "A8@100(4*4", kBrackets},
          {make<TNSpace1Limb2BarInfo>, "A8@100(4)", "肢数格式错误: 格式应如 (4*4) 或者 (4*6)"},
          {make<TNSpace1Limb2BarInfo>, "A8@100(4*4*4)", "肢数格式错误: 格式应如 (4*4) 或者 (4*6)"},
          {make<TNSpace1Limb2BarInfo>, "A8@100(4*1)", "钢筋输入格式错误:肢数的范围是 [2,10] 之间的整数"},
          {make<TNSpace1Limb2BarInfo>, "A8@100(11*4)", "钢筋输入格式错误:肢数的范围是 [2,10] 之间的整数"}}},
        {"A8@100(2)",
         {{make<TNSpace1Limb1BarInfo>, "A8@100(0)", kBeamLimbRange},
          {make<TNSpace1Limb1BarInfo>, "A8@100(99999999999)", kBeamLimbRange},
          {make<TNSpace1Limb1BarInfo>, "A8@100(x)", "肢数格式错误: 格式应如（2）"},
          {make<TNSpace1Limb1BarInfo>, "(2)", kNoBars},
          {make<TNSpace2Limb1BarInfo>, "A8@100/200(11)", kBeamLimbRange},
          {make<TNSpace1Limb1LengthBarInfo>, "A8@100(2)[99]", kLengthRange},
          {make<TNSpace1Limb1LengthBarInfo>, "A8@100(2)[32768]", kLengthRange},
          {make<TNSpace1Limb1LengthBarInfo>, "A8@100(2)[abc]", "长度格式错误: 格式应如 [1500]"},
          {make<TNSpace1Limb1LengthBarInfo>, "A8@100(2)[1500", kBrackets}}},
        {"(3)4C12",
         {{make<TNNSpace1BarInfo>, "C12", "根数与间距不能同时存在"},
          {make<TNNSpace1BarInfo>, "(2)4C12@200", "根数与间距不能同时存在"},
          {make<TNNSpace1BarInfo>, "(51)4C12", "钢筋输入格式错误:排数的范围是 [1,50] 之间的整数"},
          {make<TNNSpace1BarInfo>, "(0)4C12", "排数必需是大于 0 的整数"},
          {make<TNNSpace1BarInfo>, "0C12@200", "排数必需是大于 0 的整数"}, // "(0)C12@200" can't be read back
          {make<TNNSpace1BarInfo>, "()4C12", "钢筋输入格式错误:括号内为空"},
          {make<TNNSpace1BarInfo>, "(2", kBrackets},
          {make<TNNSpace1BarInfo>, "(2)", "钢筋输入格式错误:钢筋级别 不能为空"}}},
    };
    for (const auto& group : groups) {
        // Passes the group's former text along with the case, so a refusal is tried on bars that
        // already hold something.
        for (const GrammarCase& c : group.cases)
            expectRefused(c, group.formerText);
    }
}

TEST_F(SingleBarGrammars, AnswerTheNumbersOfTheText)
{
    TMutexNSpace2LineBarInfo spaced;
    spaced.setAsString("A8@100*200");
    EXPECT_EQ(spaced.getLevel(), 1);
    EXPECT_EQ(spaced.getDiameter(), 8);
    EXPECT_EQ(spaced.getMaxDiameter(), 8);
    EXPECT_EQ(spaced.getMinDiameter(), 8);
    // No count was written, and the getter answers 0 for that, not 1.
    EXPECT_EQ(spaced.getCount(), 0);
    EXPECT_EQ(spaced.getSpace(), 100);
    EXPECT_EQ(spaced.getSpace2(), 200);
    spaced.setAsString("A8@100");
    // The new text has one space, so the 200 of the former text must not linger; 0 stands for no
    // second space.
    EXPECT_EQ(spaced.getSpace2(), 0);

    TNSpace1Limb2BarInfo part;
    // True before anything has been read as well, so this answer alone does not prove that a space
    // is there.
    EXPECT_TRUE(part.isSpaceOnly());
    part.setAsString("A8@100");
    EXPECT_FALSE(part.isSpaceOnly());
    part.setAsString("200(4*4)");
    // A grade and diameter make the difference, not the limbs: "A8@100" was not space-only,
    // "200(4*4)" is.
    EXPECT_TRUE(part.isSpaceOnly());
    EXPECT_EQ(part.getSpace(), 200);
    EXPECT_EQ(part.getLimbText(), "4*4");
}

// The rows are optional in the text, so a number kept from a refused text would silently turn up
// in the next one that leaves them out.
TEST_F(SingleBarGrammars, ARefusedNumberOfRowsIsForgotten)
{
    TNNSpace1BarInfo rows;
    EXPECT_NE(refusal(rows, "(51)4C12"), "");
    EXPECT_EQ(refusal(rows, "4C12"), "");
    // The default of 2 applies; with the refused 51 still in place, "4C12" would have been refused
    // as well or written with 51 rows.
    EXPECT_EQ(rows.getAsString(), "(2)4C12");
}

} // namespace
