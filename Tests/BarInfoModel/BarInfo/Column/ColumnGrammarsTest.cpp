/*
 * Checks the grammars for column longitudinal bars and hoops by comparing written text and refusal
 * messages rather than a dump of fields. Two table tests run cases through expectAccepted and
 * expectRefused. The others set texts on objects and query them for counts, spacings, marks and
 * limbs. Longitudinal bars have either a count or a spacing, while a hoop may have both if it also
 * has a second zone, and much of the refusal table turns on that difference.
 */
#include "BarInfoModel/BarInfo/GrammarTest.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Column/TDYQSBEColumnHoopBarInfos.h"
#include "Modeling/DebugMessageMgr.h"

namespace {

// The messages are spelled out in full and compared as text, so a change of wording or even of the
// colon's width in the grammar shows up here.
constexpr const char* kCountRange = "钢筋输入格式错误:数量的范围是 [1,30000] 之间的整数";
constexpr const char* kSpaceRange = "钢筋输入格式错误:间距的范围是 [50,5000] 之间的整数";
constexpr const char* kCountAndSpace = "加密区和非加密区相同时，数量和间距不能同时输入";
constexpr const char* kNoBars = "钢筋输入格式错误:级别直径不能为空";
constexpr const char* kEmptyPart = "钢筋输入格式错误:分隔符分开的输入不能为空";

using ColumnGrammars = GrammarTest;

TEST_F(ColumnGrammars, ReadAndWriteBack)
{
    // Spaces are dropped on writing, and the hoop grammar turns A8-200 into A8@200. The
    // longitudinal grammar does not know the dash: C12-150 is among the refusals below, reported
    // as a bad diameter.
    const GrammarCase cases[] = {
        {make<TColumnVertBarInfo>, "3C20", "3C20"},
        {make<TColumnVertBarInfo>, "* 1C20", "*1C20"},
        {make<TColumnVertBarInfo>, "#3C16", "#3C16"},
        {make<TColumnVertBarInfo>, "", ""},
        {make<TColumnVertBarInfoEx>, "C12 @ 150", "C12@150"},
        {make<TColumnVertBarInfoEx>, "*3C20 + #3C16", "*3C20+#3C16"},
        {make<TColumnVertBarInfosEx>, "3C20+C12@150", "3C20+C12@150"},
        {make<TColumnHoopBarInfo2009>, "C10@100/200", "C10@100/200"},
        {make<TColumnHoopBarInfo2009>, "C10@100/200(4*4)", "C10@100/200(4*4)"},
        {make<TColumnHoopBarInfo2009>, "C10@100(2*2)/A8@200(4*4)", "C10@100(2*2)/A8@200(4*4)"},
        {make<TColumnHoopBarInfo2009>, "12C10@100 / 200", "12C10@100/200"},
        {make<TColumnHoopBarInfo2009>, "A8-200(4*4)", "A8@200(4*4)"},
        {make<TColumnHoopBarInfo2009>, "4A8", "4A8"},
        {make<TColumnHoopBarInfos2009>, "C10@100/200+A8@200(4*4)", "C10@100/200+A8@200(4*4)"},
        {make<TDYQSBEColumnHoopBarInfos>, "C10@100/200", "C10@100/200"},
    };
    for (const GrammarCase& c : cases)
        expectAccepted(c);
}

TEST_F(ColumnGrammars, RefuseWithTheReason)
{
    // A missing count is reported as a count out of range, and a spacing that is not a number as a
    // spacing out of range. The checks apply to each joined part: in 3C20+3C16@150 the first part
    // is fine, but the second has both count and spacing and refuses the whole text.
    const GrammarCase vertCases[] = {
        {make<TColumnVertBarInfo>, "C12@150", "钢筋输入格式错误:钢筋直径 12@150 非法"},
        {make<TColumnVertBarInfo>, "*", "钢筋输入格式错误"},
        {make<TColumnVertBarInfo>, "C20", kCountRange},
        {make<TColumnVertBarInfoEx>, " ", "钢筋输入格式错误:钢筋信息 不能为空"},
        {make<TColumnVertBarInfoEx>, "@150", "钢筋输入格式错误"},
        {make<TColumnVertBarInfoEx>, "C12-150", "钢筋输入格式错误:钢筋直径 12-150 非法"},
        {make<TColumnVertBarInfoEx>, "C12@40", kSpaceRange},
        {make<TColumnVertBarInfoEx>, "C12@abc", kSpaceRange},
        {make<TColumnVertBarInfoEx>, "C20", kCountRange},
        {make<TColumnVertBarInfoEx>, "3C20@150", kCountAndSpace},
        {make<TColumnVertBarInfoEx>, "3C20+3C16@150", kCountAndSpace},
        {make<TColumnVertBarInfoEx>, "3C20+", kEmptyPart},
        {make<TColumnVertBarInfoEx>, "3C20+C16", kCountRange},
        {make<TColumnVertBarInfosEx>, "3C20+", kEmptyPart},
    };
    for (const GrammarCase& c : vertCases)
        expectRefused(c, "3C20");

    // A count belongs to the first zone and needs a second one beside a spacing: 12C10@100/200 is
    // read, 4A8@200 is not. The second zone may not have a count. Limbs may stand in both zones or
    // in the second alone, but not in the first alone when a second follows. The spacings 40 and
    // 5001 lie on either side of the range 50 to 5000.
    const GrammarCase hoopCases[] = {
        {make<TColumnHoopBarInfo2009>, "/200", kNoBars},
        {make<TColumnHoopBarInfo2009>, "C10@100/", kEmptyPart},
        {make<TColumnHoopBarInfo2009>, "4A8@200", kCountAndSpace},
        {make<TColumnHoopBarInfo2009>, "C10@100/4C10@200", "非加密区箍筋不能输入数量"},
        {make<TColumnHoopBarInfo2009>, "4C10/200", "钢筋输入格式错误：不能只输入非加密区的间距"},
        {make<TColumnHoopBarInfo2009>, "C10", "钢筋的数量和间距不能都不输入"},
        {make<TColumnHoopBarInfo2009>, "100/200", kNoBars},
        {make<TColumnHoopBarInfo2009>, "C10@40", kSpaceRange},
        {make<TColumnHoopBarInfo2009>, "C10@100/5001", kSpaceRange},
        {make<TColumnHoopBarInfo2009>, "C10@100(4*4)/200", "钢筋输入格式错误：不能只在加密区输入肢数"},
        {make<TColumnHoopBarInfo2009>, "30001C10@100/200", kCountRange},
        {make<TColumnHoopBarInfos2009>, "C10@100(4*4)+A8@200(4*4)", "肢数不能在外箍和内箍同时输入"},
        {make<TColumnHoopBarInfos2009>, "A8@200+A8@200+A8@200", "钢筋输入格式错误:+ 连接的符号不能超过 1 个"},
        {make<TDYQSBEColumnHoopBarInfos>, "A8@200+A8@200", "钢筋输入格式错误:+ 连接的符号不能超过 0 个"},
        {make<TDYQSBEColumnHoopBarInfos>, "12C10@100/200", "钢筋输入格式错误"},
    };
    for (const GrammarCase& c : hoopCases)
        expectRefused(c, "C10@100/200(4*4)");
}

TEST_F(ColumnGrammars, AReasonDoesNotDependOnTheTextBefore)
{
    // The object already holds A8 when a text without grade and diameter arrives. The refusal must
    // be the same as for a new object; the old bars may not fill the gap.
    TColumnHoopBarInfo2009 hoop;
    hoop.setAsString("4A8");
    EXPECT_EQ(refusal(hoop, "200"), kNoBars);
}

TEST_F(ColumnGrammars, LongitudinalBarsAnswerMarksCountAndSpacing)
{
    TColumnVertBarInfosEx list;
    list.setAsString("*3C20+C12@150");
    EXPECT_TRUE(list.getBarInfo(0)->getHasStar());
    EXPECT_FALSE(list.getBarInfo(0)->getHasWell());
    // A bar given by count answers 0 for its spacing, and one given by spacing answers 0 for its
    // count, so callers can tell the two forms apart.
    EXPECT_EQ(list.getBarInfo(0)->getSpace(), 0);
    EXPECT_EQ(list.getBarInfo(1)->getCount(), 0);
    EXPECT_EQ(list.getBarInfo(1)->getSpace(), 150);

    TColumnVertBarInfoEx joined;
    joined.setAsString("3C20+4C16");
    // The count of joined bars is the sum over the parts, 3 + 4.
    EXPECT_EQ(joined.getCount(), 7);
    joined.setAsString("20000C20+20000C16"); // the limit holds for each part
    // The sum may exceed both the limit of 30000 and the signed 16-bit maximum of 32767, so the
    // total needs a wider type.
    EXPECT_EQ(joined.getCount(), 40000);
}

TEST_F(ColumnGrammars, ComparesTheCountsOfJoinedBars)
{
    const auto same = [](const char* first, const char* second) {
        TColumnVertBarInfoEx a, b;
        a.setAsString(first);
        b.setAsString(second);
        return a.sameBarInfoCount(&b);
    };
    // Counts are compared part by part in order, and diameters do not matter: 3 and 4 match 3 and
    // 4, but not 4 and 3.
    EXPECT_TRUE(same("3C20+4C16", "3C16+4C25"));
    EXPECT_FALSE(same("3C20+4C16", "4C20+3C16"));
    // The comparison is not symmetric. Joined bars do not match a single set with the same total,
    // but the single 7C20 does match 3 + 4. Swapping the object and the argument can change the
    // answer.
    EXPECT_FALSE(same("3C20+4C16", "7C20"));
    EXPECT_TRUE(same("7C20", "3C20+4C16"));

    pelk::DebugWarningRecorder warnings;
    // A null argument is answered with false and a recorded warning instead of being dereferenced.
    EXPECT_FALSE(TColumnVertBarInfoEx().sameBarInfoCount(nullptr));
    EXPECT_TRUE(warnings.contains("TColumnVertBarInfoEx::sameBarInfoCount", "pVertBarInfoEx为空"));
}

// The effective limbs are those of the first zone if it has them, otherwise those of the second.
// The inner limbs prefer the second zone. With 2*3 and 4*4 the answers are therefore 2*3 and 4*4;
// with one zone both fall back to its 2*3.
TEST_F(ColumnGrammars, HoopsAnswerTheirLimbs)
{
    const struct
    {
        const char* text;
        const char* effective;
        const char* inner;
    } cases[] = {
        {"C10@100/200", "", ""},
        {"C10@100/200(4*4)", "4*4", "4*4"},
        {"C10@100(2*3)/200(4*4)", "2*3", "4*4"},
        {"C10@100(2*3)", "2*3", "2*3"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        TColumnHoopBarInfo2009 hoop;
        hoop.setAsString(c.text);
        EXPECT_EQ(hoop.getSpace(), 100);
        EXPECT_EQ(hoop.getEffectiveText(), c.effective);
        EXPECT_EQ(hoop.getInnerLimbText(), c.inner);
    }
}

} // namespace
