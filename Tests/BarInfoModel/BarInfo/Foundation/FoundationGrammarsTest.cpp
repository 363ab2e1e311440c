/*
 * Checks the notations for foundation bars, and for lengths given as a number or a multiple of d,
 * with one table of texts and expected results. foundationCases builds the table and the test
 * hands it to expectCases. A row holds a maker, the text to read, and either the numbers expected
 * from it or a refusal; a fourth value gives the text written back where it differs from the
 * input. To cover a new rule, add a row for a text that passes and one for a text just outside.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Foundation/FoundationBarInfos.h"
#include "BarInfoModel/BarInfo/Foundation/TIFDBetweenTopColumnBarInfo.h"
#include "BarInfoModel/BarInfo/Foundation/TIFDEmbedCountBarInfo.h"
#include "BarInfoModel/BarInfo/Foundation/TIFDShortColumnZWZInfo.h"
#include "BarInfoModel/BarInfo/Foundation/TPileCapXYBarInfo.h"

using namespace refused;

namespace {

// Puts the count mode into the type, because make is given a type and no arguments. Without it the
// table could hold only the default mode of TIFDBetweenTopColumnBarInfo.
template <TIFDBetweenTopColumnBarInfo::CountMode mode>
struct InMode : TIFDBetweenTopColumnBarInfo
{
    // The mode has to be set before a text is read, since it decides what is accepted: "4C12@200"
    // passes in the default mode but is refused under SpaceAlone, and "4C12" passes only under
    // CountOrSpace.
    InMode() { setCountMode(mode); }
};
using SpaceAlone = InMode<TIFDBetweenTopColumnBarInfo::SpaceAlone>;
using CountOrSpace = InMode<TIFDBetweenTopColumnBarInfo::CountOrSpace>;

// One message answers different mistakes: 5001 is above the plain limit, 201d is above the limit
// for multiples, and max(5d,300) is a form this class does not take.
const Refused kShortColumnHint{"请输入 [0-5000] 的整数或数值 [1-200]*d"};
// The limits hold inside max as well: max(5000 ,6d) and max(5,200d) lie within them, while
// max(d,5001) and max(201d,d) are refused with this hint.
const Refused kLengthHint{"格式：整数：[0,5000]；整数（0,200]*d, 支持 max 函数 如 max(6*d, 150)"};

} // namespace

// Stands outside the unnamed namespaces, so it has external linkage and the table can be used from
// other sources. Rows are grouped by class, with accepted texts mostly ahead of refused ones.
NotationCases foundationCases()
{
    // Some numbers are chosen to look valid once cut to a narrower integer: 65538 is 65536 + 2 and
    // would become 2 in 16 bits, and 4294967297 is 2^32 + 1 and would become 1 in 32 bits. Both
    // must be refused, so the range has to be tested before narrowing. The number in brackets is
    // also bound by the count outside: "4C25(2)" passes, "4C25(5)" and "2C25(3)" do not.
    return {
        {make<TSFDTensionBarInfo>, "C12@200", "1 C 12 @200"},
        {make<TSumpBarInfo>, "C12@200", "1 C 12 @200"},
        {make<TSumpBarInfo>, "4C12", kCountNotAllowed},
        {make<TSFDDistributeBarInfo>, "4C12", "4 C 12"},
        {make<TIFDHorzVertBarInfo>, "C12@200", "C 12 @200"},
        {make<TPileCapHorzVertBarInfo>, "4C12", "4 C 12"},
        {make<TPileCapHorzVertBarInfo>, "4C12@200", kCountAndSpace},
        {make<TSFDTensionBarInfos>, "C12@200+C10@200", "1 C 12 @200 + 1 C 10 @200"},
        {make<TSFDTensionBarInfos>, "C12@200+C10@200+C8@200", tooMany('+', 1)},
        {make<TSFDDistributeBarInfos>, "4C12+C10@200", "4 C 12 + C 10 @200"},
        {make<TSFDDistributeBarInfos>, "4C12+4C12+4C12", tooMany('+', 1)},
        {make<TIFDHorzVertBarInfos>, "4C12+C10@200", "4 C 12 + C 10 @200"},
        {make<TIFDHorzVertBarInfos>, "4C12+4C12+4C12", tooMany('+', 1)},
        {make<TSFDDistrubuteBarInfosList>, "4C12+C10@200/2C14", "4 C 12 + C 10 @200 / 2 C 14"},
        {make<TSFDDistrubuteBarInfosList>, "4C12/4C12/4C12", tooMany('/', 1)},
        {make<TIFDHorzVertBarInfosList>, "4C12+C10@200/2C14", "4 C 12 + C 10 @200 / 2 C 14"},
        {make<TIFDHorzVertBarInfosList>, "4C12/4C12/4C12", tooMany('/', 1)},
        {make<TPileCapXYBarInfo>, "C12/C10@200", "C 12 + 1 C 10 @200"},
        {make<TPileCapXYBarInfo>, "C10@200", "C 10 @200"},
        {make<TPileCapXYBarInfo>, "C12/C10/C8", tooMany('/', 1)},
        {make<TPileCapXYBarInfo>, "C12/", kEmptyPart},
        {make<TPileCapXYBarInfo>, "C12/C10", kNoSpace},
        {make<TPileCapXYBarInfo>, "4C12/C10@200", Refused{"未知的钢筋级别 4"}},
        {make<TIFDBetweenTopColumnBarInfo>, "4C12@200", "4 C 12 @200"},
        {make<TIFDBetweenTopColumnBarInfo>, "C12@200", kSpaceRequired},
        {make<TIFDBetweenTopColumnBarInfo>, "4C12", kSpaceRequired},
        {make<SpaceAlone>, "C12@200", "1 C 12 @200"},
        {make<SpaceAlone>, "4C12@200", kCountRange},
        {make<CountOrSpace>, "4C12", "4 C 12"},
        {make<CountOrSpace>, "C12@200", "1 C 12 @200"},
        {make<CountOrSpace>, "C12", kSpaceRequired},
        {make<CountOrSpace>, "C12@40", kSpaceRange},
        {make<TIFDBetweenTopColumnBarInfos>, "4C12@200+6C10@150", "4 C 12 @200 + 6 C 10 @150"},
        {make<TIFDBetweenTopColumnBarInfos>, "4C12@200", kFormat},
        {make<TIFDEmbedCountBarInfo>, "4C25(2)", "4 C 25 embed=2"},
        {make<TIFDEmbedCountBarInfo>, "4C25", "4 C 25"},
        {make<TIFDEmbedCountBarInfo>, "4C25(5)", kCountRange},
        {make<TIFDEmbedCountBarInfo>, "4C25(-1)",
         Refused{"钢筋格式输入错误: 下部深入独立基础内钢筋数量必须大于等于 0"}},
        {make<TIFDEmbedCountBarInfo>, "4C25(65538)",
         formatError("下部深入独立基础内钢筋数量 输入超出合法范围")},
        {make<TIFDEmbedCountBarInfo>, "4C25(2", kBrackets},
        {make<TIFDEmbedCountBarInfo>, "(2)", kFormat},
        {make<TIFDEmbedCountMutexBarInfo>, "C10@200(2)", "C 10 @200 embed=2"},
        {make<TIFDEmbedCountMutexBarInfo>, "2C25(3)", formatError("括号内的数量大于外部数量")},
        {make<TIFDShortColumnZWZInfo>, "5*D", "byDiameter=1 times=5", "5*d"},
        {make<TIFDShortColumnZWZInfo>, "d", "byDiameter=1 times=1"},
        {make<TIFDShortColumnZWZInfo>, "300", ""},
        {make<TIFDShortColumnZWZInfo>, "5001", kShortColumnHint},
        {make<TIFDShortColumnZWZInfo>, "4294967297", kShortColumnHint},
        {make<TIFDShortColumnZWZInfo>, "201d", kShortColumnHint},
        {make<TIFDShortColumnZWZInfo>, "max(5d,300)", kShortColumnHint},
        {make<TIFDShortColumnZWZInfo>, "", "", "300"},
        {make<TLengthByDiameterInfo>, "35*d", "byDiameter=1 times=35"},
        {make<TLengthByDiameterInfo>, "max(35d, 500)", "byDiameter=1", "max(35*d,500)"},
        {make<TLengthByDiameterInfo>, "MAX(5D,200d)", "byDiameter=1", "max(5*d,200*d)"},
        {make<TLengthByDiameterInfo>, "max(5000 ,6d)", "byDiameter=1", "max(5000,6*d)"},
        {make<TLengthByDiameterInfo>, "max(0,300)", ""},
        {make<TLengthByDiameterInfo>, "max(D,d)", "byDiameter=1 times=1", "max(d,d)"},
        {make<TLengthByDiameterInfo>, "max(300,d)", "byDiameter=1 times=1"},
        {make<TLengthByDiameterInfo>, "max(d,300)", "byDiameter=1 times=1"},
        {make<TLengthByDiameterInfo>, "max(6d,d)", "byDiameter=1", "max(6*d,d)"},
        {make<TLengthByDiameterInfo>, "max(d,6d)", "byDiameter=1", "max(d,6*d)"},
        {make<TLengthByDiameterInfo>, "max(d,5001)", kLengthHint},
        {make<TLengthByDiameterInfo>, "5001", kLengthHint},
        {make<TLengthByDiameterInfo>, "max(201d,d)", kLengthHint},
    };
}

namespace {

using FoundationGrammars = GrammarTest;

TEST_F(FoundationGrammars, ReadAndWriteTheirTable)
{
    // The table is built inside the test, when the hint constants above are already initialised.
    expectCases(foundationCases());
}

} // namespace
