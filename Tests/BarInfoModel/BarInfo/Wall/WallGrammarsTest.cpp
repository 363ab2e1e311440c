/*
 * Holds the table of the wall grammars, from single sets to several rows, and runs it through
 * expectCases. The random texts also take their grammars and first texts from wallCases.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Wall/TADWallBars.h"
#include "BarInfoModel/BarInfo/Wall/TRUVParapetBarInfo.h"
#include "BarInfoModel/BarInfo/Wall/TWallHorzBarInfo.h"
#include "BarInfoModel/BarInfo/Wall/TWallNSpace2BarInfo.h"
#include "BarInfoModel/BarInfo/Wall/TWallVertBarInfo.h"

using namespace refused;

// The separators change their meaning between the columns: in TWallVertBarInfos a typed "/" parts
// the sets of one row and reads " + ", while a typed "+" parts the rows and reads " / ".
NotationCases wallCases()
{
    // Missing rows are filled in: "C12" reads as 2 and is written "(2)C12". The overlong rows are
    // short as typed: "C12/" 50 times and "C12@200" make 4 * 50 + 7 = 207 signs, below 255, yet 7
    // * 50 + 10 = 360 once each set carries its "(2)". The limbs 258 would become a legal 2 if cut
    // to one byte, so that row expects a refusal. Values such as 51 rows or a space of 40 lie just
    // outside the limits of 50 rows and 50 for the space.
    return {
        {make<TWallHorzBarInfo>, "3C12@200[1500]", "3 C 12 @200 length=1500", "(3)C12@200[1500]"},
        {make<TWallHorzBarInfo>, "(2)C12@200", "2 C 12 @200"},
        {make<TWallHorzBarInfo>, "C12", "2 C 12", "(2)C12"},
        {make<TWallHorzBarInfo>, "(2C12@200", kBrackets},
        {make<TWallHorzBarInfo>, "()C12", formatError("括号内为空")},
        {make<TWallHorzBarInfo>, "(51)C12@200", kRowsRange},
        {make<TWallHorzBarInfo>, "(2)C12@40", kSpaceRange},
        {make<TWallHorzBarInfo>, "(2)3C12", kFormat},
        {make<TWallVertBarInfo>, "*(2)C12@200", "2 C 12 @200 star=1"},
        {make<TWallVertBarInfo>, "(1)C12@200", "1 C 12 @200"},
        {make<TWallVertBarInfo>, "*", kFormat},
        {make<TWallHorzBarInfoOneLine>, "(2)C12@200/(2)C10@150", "2 C 12 @200 + 2 C 10 @150"},
        {make<TWallHorzBarInfoOneLine>, "(2)C12/(2)C10@200", "2 C 12 + 2 C 10 @200"},
        {make<TWallHorzBarInfoOneLine>, "(1)C12@200[1500]/(1)C10@200[900]",
         "1 C 12 @200 length=1500 + 1 C 10 @200 length=900"},
        {make<TWallHorzBarInfoOneLine>, "(2)C12@200/(2)C10", kFormat},
        {make<TWallHorzBarInfoOneLine>, "(2)C12/(2)C10", kFormat},
        {make<TWallHorzBarInfoOneLine>, "C12/C12@200/C10@200", kFormat},
        {make<TWallHorzBarInfoOneLine>, "(2)C12@200[1500]/(2)C10@200", kFormat},
        {make<TWallHorzBarInfoOneLine>, QString("C12/").repeated(50) + "C12@200", tooLong(255)},
        {make<TWallVertBarInfoOneLine>, "*(1)C12/(1)C10@200", "1 C 12 star=1 + 1 C 10 @200"},
        {make<TWallVertBarInfoOneLine>, "(2)C12@200[1500]", kFormat},
        {make<TWallVertBarInfos>, "(1)C12/(1)C10@200+(1)C8@150", "1 C 12 + 1 C 10 @200 / 1 C 8 @150"},
        {make<TWallNSpace2BarInfo>, "C12@200/400", "1 C 12 @200 @400"},
        {make<TWallNSpace2BarInfo>, "1C12", "1 C 12"},
        {make<TWallNSpace2BarInfo>, "C12@200", kSpaceRange},
        {make<TWallNSpace2BarInfo>, "4C12@200/400", kCountNotAllowed},
        {make<TADWallVertBar>, "4C25", "4 C 25"},
        {make<TADWallVertBars>, "4C25+2C20", "4 C 25 + 2 C 20"},
        {make<TADWallDistributedBar>, "C10@200", "C 10 @200"},
        {make<TADWallDistributedBars>, "4C10+4C12", "4 C 10 + 4 C 12"},
        {make<TADWallDistributedBars>, "C10-200+4C12", Refused{"以间距表示的钢筋不可以用‘+’连接"}},
        {make<TADWallLieBeamHoopBar>, "A8@200(2)", "A 8 @200 limbs=2"},
        {make<TADWallLieBeamHoopBar>, "A8@200", kLimbRange},
        {make<TADWallLieBeamHoopBar>, "A8@200(258)", kBadLimbs},
        {make<TADWallLieBeamHoopBar>, "A8(2)", kNoSpace},
        {make<TADWallLieBeamHoopBar>, "A8@200(2)x", kLeftOver},
        {make<TADWallLieBeamHoopBar>, "", ""},
        {make<TRUVParapetBarInfo>, "(2)4C12+(2)4C10", "4 C 12 rows=2 + 4 C 10 rows=2"},
        {make<TRUVParapetBarInfo>, "3C10@200", "C 10 rows=3 @200", "(3)C10@200"},
        {make<TRUVParapetBarInfo>, "(2)4C12+(2)C10@200", Refused{"每排钢筋格式必需相同"}},
        {make<TRUVParapetBarInfo>, QString("4C12+").repeated(40) + "4C12", tooLong(255)},
    };
}

namespace {

using WallGrammars = GrammarTest;

// Each row gets a new object, filled with the last accepted text of its grammar, so the rows of
// different grammars do not affect one another.
TEST_F(WallGrammars, ReadAndWriteTheirTable)
{
    expectCases(wallCases());
}

} // namespace
