/*
 * Checks a wide range of general bar notations, with counts, rows, one or two spaces and limbs,
 * against a table of texts and expected results. generalCases builds the table and expectCases
 * runs it. A second test calls the check methods of two classes directly, because their limits
 * differ from those applied while reading. The two parts belong together: the table shows which
 * states a text can produce, and the second test uses setCount to reach one that no accepted text
 * gives.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/General/BySettingBarInfos.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfos.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1Limb1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNPromptBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1CheckBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1LimbBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Variants.h"
#include "BarInfoModel/BarInfo/General/TNSpace2CheckBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace2Variants.h"
#include "BarInfoModel/BarInfo/General/TRowsSpaceLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/General/TSpaceLevelDiamBarInfo.h"

using namespace refused;

// Builds the rows: a maker, the text to read, then the expected numbers or a refusal, and last the
// written text where it differs from the input. The written form can change a sign or gain a
// value: "2A8-200" comes back as 2A8@200, "C12-200" in TRowsSpaceLevelDiamBarInfo as 1C12@200, and
// "C12@100/200" in TNSpace2Limb1DefaultBarInfo as C12@100/200(2), with two limbs filled in. In the
// rows classes a value that was not given shows as -1. External linkage keeps the table usable
// from other sources.
NotationCases generalCases()
{
    // Keep the order of the TNBySettingBarInfo rows: 按设置 first expects no bars, and after 2B12 the
    // same text expects 2 B 12. Several refused numbers would look valid if cut to fewer bits:
    // 65538 would become 2 and 65736 would become 200 in 16 bits, 258 would become 2 and 260 would
    // become 4 in 8 bits. The range must therefore be tested on the full number.
    // "30000CFE12@1000/20000" has 21 characters, one above its limit of 20, so the length is
    // reported and not the space of 20000.
    return {
        {make<TCountLevelDiamBarInfos>, "2C25+2C20", "2 C 25 + 2 C 20"},
        {make<TCountLevelDiamBarInfos>, "2C25+C20", kNoCount},
        {make<TNSpace1CheckBarInfo>, "60C8", "60 C 8"},
        {make<TNSpace1CheckBarInfo>, "2A8-200", "2 A 8 @200", "2A8@200"},
        {make<TNSpace1CheckBarInfo>, "60C8@200", kRowsRange},
        {make<TNSpace1CheckBarInfo>, "30001C8", kCountRange},
        {make<TNSpace1CheckBarInfo1>, "A8@200", "1 A 8 @200"},
        {make<TNSpace1CheckBarInfo1>, "A8@49", kSpaceRange},
        {make<TNSpace2CheckBarInfo>, "2C8@100/200", "2 C 8 @100 @200"},
        {make<TNSpace2CheckBarInfo>, "4C8", "4 C 8"},
        {make<TNSpace2CheckBarInfo>, "2C8@100/20", kSpaceRange},
        {make<TNSpace2CheckBarInfo>, "2C8/200", kSpaceRange},
        {make<TNSpace2CheckBarInfo>, "60C8@100", kRowsRange},
        {make<TNSpace2CheckBarInfo>, "30001C8", kCountRange},
        {make<TMutexNSpace1Limb1BarInfo>, "C8@200(2)", "C 8 @200 limbs=2"},
        {make<TMutexNSpace1Limb1BarInfo>, "4C8", "4 C 8"},
        {make<TMutexNSpace1Limb1BarInfo>, "C8@200(11)", kLimbRange},
        {make<TMutexNSpace1Limb1BarInfo>, "C8@200(0)", kLimbRange},
        {make<TMutexNSpace1Limb1BarInfo>, "C8@200(65538)", kLimbRange},
        {make<TMutexNSpace1Limb1BarInfo>, "C8@200(x)", Refused{"肢数格式错误: 格式应如（2）"}},
        {make<TMutexNSpace1Limb1BarInfo>, "C8@200(2", kBrackets},
        {make<TMutexNSpace1Limb1BarInfo>, "4C8@200(2)", kCountAndSpace},
        {make<TMutexNSpace1Limb1BarInfo>, "(2)", kNoBars},
        {make<TMutexNSpace1LimbRequiredBarInfo>, "4C8(2)", "4 C 8 limbs=2"},
        {make<TMutexNSpace1LimbRequiredBarInfo>, "C8@200", kNoLimbs},
        {make<TMutexNSpace1Limb1BarInfoEx>, "C8@200(2)", "C 8 @200 limbs=2"},
        {make<TMutexNSpace1Limb1BarInfoEx>, "4", "4"},
        {make<TMutexNSpace1Limb1BarInfoEx>, "4(2)", "4 limbs=2"},
        {make<TMutexNSpace1Limb1BarInfoEx>, "@200", "@200"},
        {make<TMutexNSpace1Limb1BarInfoEx>, "@200(2)", "@200 limbs=2"},
        {make<TMutexNSpace1Limb1BarInfoEx>, "30001", kCountRange},
        {make<TMutexNSpace1Limb1BarInfoEx>, "@40", kSpaceRange},
        {make<TMutexNSpace1Limb1BarInfoEx>, "@65736", kSpaceRange},
        {make<TMutexNSpace1Limb1BarInfoEx>, "C8@40", kSpaceRange},
        {make<TMutexNSpace1Limb1BarInfoEx>, "@x", kNoBars},
        {make<TNSpace1CountBarInfo>, "4A8@200", "4 A 8 @200"},
        {make<TNSpace1CountBarInfo>, "1A8@200", "1 A 8 @200"},
        {make<TNSpace1CountBarInfo>, "A8@200", Refused{"错误的钢筋输入格式：输入间距的时候，必须输入根数"}},
        {make<TNSpace1CountBarInfo>, "A8-200", Refused{"错误的的钢筋输入格式：必须输入根数"}},
        {make<TNSpace1CountBarInfo>, "", Refused{"错误的的钢筋输入格式：必须输入根数"}},
        {make<TNSpace1ExclusiveBarInfo>, "C12@200", "1 C 12 @200"},
        {make<TNSpace1ExclusiveBarInfo>, "4C12", "4 C 12"},
        {make<TNSpace1ExclusiveBarInfo>, "0C12", kFormat},
        {make<TNSpace1ExclusiveBarInfo>, "4C12@200", kCountAndSpace},
        {make<TNSpace1ExclusiveBarInfo>, "C12@40", kSpaceRange},
        {make<TNSpace1CountOrSpaceBarInfo>, "4C12@200", "4 C 12 @200"},
        {make<TNSpace1CountOrSpaceBarInfo>, "C12", kFormat},
        {make<TSpaceLevelDiamBarInfo>, "A8-200", "A 8 @200", "A8@200"},
        {make<TSpaceLevelDiamBarInfo>, "A8", formatError("钢筋间距 不能为空")},
        {make<TSpaceLevelDiamBarInfo>, "A8@0", kSpaceRequired},
        {make<TSpaceLevelDiamBarInfo>, "A8@5001", kSpaceRange},
        {make<TSpaceLevelDiamBarInfo>, "@200", kNoBars},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8@200(2)", "A 8 @200 limbs=2"},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8(2)", "A 8 limbs=2"},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8-200", "A 8 @200", "A8@200"},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8", "A 8"},
        {make<TSpaceLevelDiamLimb1BarInfo>, "", formatError("信息 不能为空")},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8@200(11)", kLimbRange},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8@200(258)", kLimbRange},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8@(2)", kNoSpace},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8(x)", kLeftOver},
        {make<TSpaceLevelDiamLimb1BarInfo>, "A8@100/200", kLeftOver},
        {make<TSpaceLevelDiamLimb2BarInfo>, "A8@200(4*6)", "A 8 @200 limbs=4 by=6"},
        {make<TSpaceLevelDiamLimb2BarInfo>, "A8@200(4)", outside("梁的箍筋肢数", 2, 10)},
        {make<TSpaceLevelDiamLimb2BarInfo>, "A8@200", outside("梁的箍筋肢数", 2, 10)},
        {make<TSpaceLevelDiamLimb2BarInfo>, "A8@200(4*260)", kBadLimbs},
        {make<TSpaceLevelDiamLimb2BarInfo>, "A8@200(4*4)x", kLeftOver},
        {make<TSpaceLevelDiamLimb2BarInfo>, "A8(4*4)", kNoSpace},
        {make<TRowsSpaceLevelDiamBarInfo>, "2C12@200", "C 12 rows=2 @200"},
        {make<TRowsSpaceLevelDiamBarInfo>, "C12-200", "C 12 rows=1 @200", "1C12@200"},
        {make<TRowsSpaceLevelDiamBarInfo>, "C12", "C 12 rows=-1 @-1"},
        {make<TRowsSpaceLevelDiamBarInfo>, "51C12@200", kRowsRange},
        {make<TRowsSpaceLevelDiamBarInfo>, "70000C12@200", kRowsRange},
        {make<TRowsSpaceLevelDiamBarInfo>, "C12@40", kSpaceRange},
        {make<TRowsSpaceLevelDiamBarInfo>, "2C12", kFormat},
        {make<TRowsSpace2LevelDiamBarInfo>, "C12@200*150", "C 12 rows=-1 @200 @150"},
        {make<TRowsSpace2LevelDiamBarInfo>, "2C12@200", "C 12 rows=2 @200 @-1"},
        {make<TRowsSpace2LevelDiamBarInfo>, "2C12@200*150", kFormat},
        {make<TRowsSpace2LevelDiamBarInfo>, "C12", kFormat},
        {make<TRowsSpace2LevelDiamBarInfo>, "C12@200*40", kSpaceRange},
        {make<TRowsSpace2LevelDiamBarInfo>, "C12*150@200", kSpaceRange},
        {make<TRowsSpace2LevelDiamBarInfo>, "@200*150", kNoBars},
        {make<TNSpace2DenseBarInfo>, "4C12@100/200", "4 C 12 @100 @200"},
        {make<TNSpace2DenseBarInfo>, "12C12", "12 C 12"},
        {make<TNSpace2DenseBarInfo>, "1C12@100", kFormat},
        {make<TNSpace2DenseBarInfo>, "0C12", kCountRange},
        {make<TNSpace2DenseBarInfo>, "C12/200", formatError("输入了非加密间距,必须输入加密间距")},
        {make<TNSpace2DenseBarInfo>, "30000CFE12@1000/20000", tooLong(20)},
        {make<TNSpace2RowsBarInfo>, "2C12@200/400", "2 C 12 @200 @400"},
        {make<TNSpace2RowsBarInfo>, "1C12", "1 C 12"},
        {make<TNSpace2RowsBarInfo>, "C12", kFormat},
        {make<TNSpace2RowsBarInfo>, "2C12/200", kFormat},
        {make<TNSpace2RowsBarInfo>, "51C12", kRowsRange},
        {make<TSpace2BarInfo>, "C12@100/200", "1 C 12 @100 @200"},
        {make<TSpace2BarInfo>, "2C12@100", Refused{"请按照状态栏提示的格式，输入正确的钢筋信息。"}},
        {make<TSpace2BarInfo>, "C12@100/40", kSpaceRange},
        {make<TMutexNSpace2BarInfo>, "C12@100", "C 12 @100"},
        {make<TMutexNSpace2Space2BarInfo>, "C12@100/200", "C 12 @100 @200"},
        {make<TMutexNSpace2Space2BarInfo>, "4C12", "4 C 12"},
        {make<TMutexNSpace2Space2BarInfo>, "C12@100", Refused{"请输入两个间距"}},
        {make<TNSpace2Limb1DefaultBarInfo>, "C12@100/200", "1 C 12 @100 @200 limbs=2", "C12@100/200(2)"},
        {make<TNSpace2Limb1DefaultBarInfo>, "1C12(4)", "1 C 12 limbs=4"},
        {make<TNSpace2Limb1DefaultBarInfo>, "2C12@100", kCountNotAllowed},
        {make<TNSpace2Limb1DefaultBarInfo>, "C12", kSpaceRange},
        {make<TNSpace1LimbBarInfo>, "C12@200(2)", "1 C 12 @200 limbs=2"},
        {make<TNSpace1LimbBarInfo>, "4C12", "4 C 12"},
        {make<TNSpace1LimbBarInfo>, "C12@200(x)", Refused{"括号内的肢数数据非法"}},
        {make<TNSpace1LimbBarInfo>, "C12@200(300)", Refused{"括号内的肢数数据非法"}},
        {make<TNSpace1LimbBarInfo>, "C12@200(2", kFormat},
        {make<TNSpace1LimbBarInfo>, "C12@200(11)", kLimbRange},
        {make<TNSpace1LimbMutexBarInfo>, "4C12(2)", "4 C 12 limbs=2"},
        {make<TNSpace1LimbMutexBarInfo>, "C12@200", kFormat},
        {make<TNSpace1LimbMutexBarInfo>, "C12(2)", kSpaceRequired},
        {make<TNSpace1LimbMutexBarInfo>, "4C12@200(2)", kCountAndSpace},
        {make<TNSpace1LimbMutexBarInfo>, "0C12@200(2)", kCountRange},
        {make<TNSpace1LimbCountOrSpaceBarInfo>, "4C12@200(2)", "4 C 12 @200 limbs=2"},
        {make<TNSpace1LimbCountOrSpaceBarInfo>, "1C12", "1 C 12"},
        {make<TNSpace1LimbCountOrSpaceBarInfo>, "C12(2)", kSpaceRange},
        {make<TNBySettingBarInfo>, "按设置", ""},
        {make<TNBySettingBarInfo>, "2B12", "2 B 12"},
        {make<TNBySettingBarInfo>, "按设置", "2 B 12", "2B12"},
        {make<TSpace1BySettingBarInfo>, "按设置", ""},
        {make<TSpace1BySettingBarInfo>, "C12@40", kSpaceRange},
        {make<TSpace1BySettingBarInfo>, "C12@200", "1 C 12 @200"},
        {make<TNSpace1CheckBySettingBarInfo>, "按设置", ""},
        {make<TNSpace1CheckBySettingBarInfo>, "60C12@200", kRowsRange},
        {make<TNSpace1CheckBySettingBarInfo>, "2C12@200", "2 C 12 @200"},
        {make<TNPromptBarInfo>, "4C25", "4 C 25"},
        {make<TNPromptBarInfo>, "4C26", Refused{"请按照状态栏提示的格式，输入正确的钢筋信息。"}},
    };
}

namespace {

using FurtherGrammars = GrammarTest;

// Covers reading and writing in one pass. Since the same type appears in neighbouring rows with
// different texts, a failure is best traced by the type and the text together.
TEST_F(FurtherGrammars, ReadAndWriteTheirTable)
{
    expectCases(generalCases());
}

// Shows that the check methods are not interchangeable: the same bars can pass one and fail
// another, so replacing one call by another changes which input is accepted.
TEST_F(FurtherGrammars, OfferChecksWithOtherLimits)
{
    TNSpace1CheckBarInfo bars;
    bars.setAsString("60C8");
    // 60 pieces without a space pass here, just as the text itself was accepted by setAsString.
    EXPECT_NO_THROW(bars.checkCountAndSpace());
    // The missing space is what fails: further down the same count of 60 passes this check once
    // there is a space of 200.
    EXPECT_THROW(bars.checkSpaceAndCount(), ZuBarInfoParseError);
    bars.setAsString("C8@200");
    // The count is set directly because the text "60C8@200" is refused by this class, as the table
    // shows. setCount does not refuse it, which gives the check methods a state to judge that
    // reading would have stopped.
    bars.setCount(60);
    EXPECT_NO_THROW(bars.checkSpaceAndCount());
    // Here 60 is judged as a number of rows beside a space, so the state that has just passed
    // checkSpaceAndCount is refused.
    EXPECT_THROW(bars.checkRowsSpace(), ZuBarInfoParseError);

    TNSpace2CheckBarInfo twoSpaces;
    // Both texts of this part can be read by the class, so an exception below comes from the check
    // and not from setAsString.
    twoSpaces.setAsString("C8@100");
    EXPECT_NO_THROW(twoSpaces.checkSingleSpace());
    twoSpaces.setAsString("C8@100/200");
    // The second space of 200 is the only difference from the bars that passed, so it alone causes
    // the refusal.
    EXPECT_THROW(twoSpaces.checkSingleSpace(), ZuBarInfoParseError);
}

} // namespace
