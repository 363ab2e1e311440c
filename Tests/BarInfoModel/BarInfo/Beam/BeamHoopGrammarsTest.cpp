/*
 * Checks how beam hoop notations are read, written back and refused. A table pairs a factory and
 * an input text with either a dump of the parsed fields or the expected refusal, plus the written
 * text where it differs from the input. The first test hands the table to expectCases; the other
 * two build lists directly, one from stored bytes and one through setters and getters that address
 * the first zone. The table function sits outside the unnamed namespace and so has external
 * linkage, while the constants and the helper type stay local.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfo2009.h"
#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfoList2009.h"
#include "BarInfoModel/BarInfo/Beam/TMRBAddHoopBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TSecBeamAddiBarInfo.h"

using namespace refused;

namespace {

// Puts the zone list into its multi-row form at construction, because make<> has no argument
// through which a case could set the inherited flag. In this form three zones with their own
// counts are read, as in 4A8@100/6A8@150/A8@200(2), and zones may carry a length, as in
// A8@100(4)[900]. Limbs must then be given consistently: once the first zones have them, leaving
// them out of a later zone is refused.
struct MultiRowHoops : TBeamHoopBarInfoList2009
{
    MultiRowHoops() { m_multiRowForm = true; }
};

const Refused kHoopForm{"错误的梁箍筋格式"};
// Expected when zones joined by ; lack one of their parts. A8@100;200 fails because the second
// zone has only a spacing, although the / form A8@100/200 lets the second zone take over A8.
const Refused kHoopParts{"必须输入钢筋级别、直径、间距、肢数和直径，但不能输入钢筋数量"};
const Refused kWithoutMessage{""};

} // namespace

// A limb count behind the second spacing serves both spacings, so A8@100/200(2) dumps limbs=2
// then=2. The reverse does not hold: A8@100(4)/200 is refused. A dash is read like @ by
// TBeamHoopBarInfo but written as @, which is why that row has a fourth column.
NotationCases beamHoopCases()
{
    // Several numbers would look valid if they were narrowed before being checked: 65636 is 65536
    // + 100 and would become a spacing of 100 in 16 bits, and 258 limbs would become 2 in 8 bits.
    // Keep the range checks ahead of the narrowing. An empty text is also a real input here:
    // TMRBAddHoopBarInfo reads it as A8@100.
    return {
        {make<TBeamHoopBarInfo>, "A8@100/200(2)", "A 8 @100 @200 limbs=2 then=2"},
        {make<TBeamHoopBarInfo>, "A8-100(4)/200(2)", "A 8 @100 @200 limbs=4 then=2", "A8@100(4)/200(2)"},
        {make<TBeamHoopBarInfo>, "A8@100(4)", "A 8 @100 limbs=4"},
        {make<TBeamHoopBarInfo>, "12A8@100", "12 A 8 @100"},
        {make<TBeamHoopBarInfo>, "A8@100(4)/200", kNoLimbs},
        {make<TBeamHoopBarInfo>, "A8", kNoSpace},
        {make<TBeamHoopBarInfo>, "A8@100(4)/0(2)", kNoSpace},
        {make<TBeamHoopBarInfo>, "A8@100(11)", kBadLimbs},
        {make<TBeamHoopBarInfo>, "A8@100/200(11)", kLimbRange},
        {make<TBeamHoopBarInfo>, "A8@100/200(258)", kBadLimbs},
        {make<TBeamHoopBarInfo>, "A8@40", kSpaceRange},
        {make<TBeamHoopBarInfo>, "A8@65636", kCountBeyondShort},
        {make<TBeamHoopBarInfo>, "A8@100x", kLeftOver},
        {make<TBeamHoopBarInfo>, "@100", kFormat},
        {make<TCorrectBeamHoopBarInfo>, "12A8@100/200(2)", "12 A 8 @100 @200 limbs=2 then=2"},
        {make<TCorrectBeamHoopBarInfo>, "12A8@100",
         Refused{"指定了加密箍筋的根数,但是没有指定非加密箍筋的间距"}},
        {make<TBeamHoopBarInfos>, "A8@100+A8@150", "A 8 @100 + A 8 @150"},
        {make<TBeamHoopBarInfos>, "A8@100/200(2)", "A 8 @100 @200 limbs=2 then=2"},
        {make<TBeamHoopBarInfos>, "A8@100/200(2)+A8@150", formatError("+ 连接的箍筋不能输入两个间距")},
        {make<TBeamHoopBarInfos>, "A8@100+A8@100+A8@100", tooMany('+', 1)},
        {make<TBeamHoopBarInfos>, QString(31, '1'), tooLong(30)},
        {make<TSecBeamAddiBarInfo>, "6A8(2)", "6 A 8 limbs=2"},
        {make<TSecBeamAddiBarInfo>, "6", "6"},
        {make<TSecBeamAddiBarInfo>, "0", ""},
        {make<TSecBeamAddiBarInfo>, "6A8(2", kBrackets},
        {make<TSecBeamAddiBarInfo>, "6A8(256)", kBadLimbs},
        {make<TSecBeamAddiBarInfo>, "0A8", kCountRange},
        {make<TSecBeamAddiBarInfo>, "30001", outside("数量", 0, 30000)},
        {make<TMRBAddHoopBarInfo>, "A8@100/200(2)", "A 8 @200 first=100 second=200 limbs=2"},
        {make<TMRBAddHoopBarInfo>, "A8@100(2)", "A 8 @100 first=100 limbs=2"},
        {make<TMRBAddHoopBarInfo>, "A8@100", "A 8 @100 first=100"},
        {make<TMRBAddHoopBarInfo>, "A8@100/200/300", kWithoutMessage},
        {make<TMRBAddHoopBarInfo>, "A8@100/", kWithoutMessage},
        {make<TMRBAddHoopBarInfo>, "A8/200", kWithoutMessage},
        {make<TMRBAddHoopBarInfo>, "A8(2)", kWithoutMessage},
        {make<TMRBAddHoopBarInfo>, "A8@100/40", kWithoutMessage},
        {make<TMRBAddHoopBarInfo>, "A8@40", kSpaceRange},
        {make<TMRBAddHoopBarInfo>, "", "A 8 @100 first=100", "A8@100"},
        {make<TBeamHoopBarInfo2009>, "A8@100(2)[1500]", "A 8 @100 limbs=2 length=1500"},
        {make<TBeamHoopBarInfo2009>, "A8@100+A8@200", kFormat},
        {make<TBeamHoopBarInfo2009>, "A8@49", kSpaceRange},
        {make<TBeamHoopBarInfoList2009>, "A8@100/200", "A 8 @100 / A 8 @200"},
        {make<TBeamHoopBarInfoList2009>, "12C10@100(4)/A8@200(2)", "12 C 10 @100 limbs=4 / A 8 @200 limbs=2"},
        {make<TBeamHoopBarInfoList2009>, "6A8", "6 A 8"},
        {make<TBeamHoopBarInfoList2009>, "A8@100;200", kHoopParts},
        {make<TBeamHoopBarInfoList2009>, "A8", kHoopForm},
        {make<TBeamHoopBarInfoList2009>, "100/200", kHoopForm},
        {make<TBeamHoopBarInfoList2009>, "A8@100[1500]", kHoopForm},
        {make<TBeamHoopBarInfoList2009>, "A8@100/4A8@200", kHoopForm},
        {make<TBeamHoopBarInfoList2009>, "A8@100/150/200", kHoopForm},
        {make<TBeamHoopBarInfoList2009>, "A8@100/", kEmptyPart},
        {make<TBeamHoopBarInfoList2009>, "A8@100/100/100/100/100/100", tooMany('/', 4)},
        {make<TBeamHoopBarInfoList2009>, "A8@100;100;100;100;100;100", tooMany(';', 4)},
        {make<TBeamHoopBarInfoList2009Ex>, "A8@100/200(2)", "A 8 @100 / A 8 @200 limbs=2"},
        {make<TBeamHoopBarInfoList2009Ex>, "A8@100[1500]", kFormat},
        {make<TBeamHoopBarInfoList2009Ex>, "A8@100-200", kFormat},
        {make<MultiRowHoops>, "4A8@100/6A8@150/A8@200(2)", "4 A 8 @100 / 6 A 8 @150 / A 8 @200 limbs=2"},
        {make<MultiRowHoops>, "4A8@100(4)/6A8@150(4)/A8@200(2)",
         "4 A 8 @100 limbs=4 / 6 A 8 @150 limbs=4 / A 8 @200 limbs=2"},
        {make<MultiRowHoops>, "A8@100(4)[900];A8@200(2)[1500]",
         "A 8 @100 limbs=4 length=900 / A 8 @200 limbs=2 length=1500"},
        {make<MultiRowHoops>, "4A8@100(4)/6A8@150(4)/A8@200", kHoopForm},
        {make<MultiRowHoops>, "4A8@100(4)/6A8@150/A8@200(2)", kHoopForm},
        {make<MultiRowHoops>, "4A8@100/A8@150/A8@200", kHoopForm},
        {make<MultiRowHoops>, "A8@100(4)[900];A8@200(2)", kHoopParts},
    };
}

namespace {

using BeamHoopGrammars = GrammarTest;

TEST_F(BeamHoopGrammars, ReadAndWriteTheirTable)
{
    expectCases(beamHoopCases());
}

// Stored text may have Φ before the grade letter and a space after it; both must vanish when the
// zones are written again.
TEST_F(BeamHoopGrammars, StoredZonesMayHaveTheOldGradeSymbols)
{
    const QByteArray text = "ΦC 10@100/ΦA 8@200(2)";
    TBeamHoopBarInfoList2009 zones;
    // The text is stored behind one length byte. The length counts bytes, not characters: in UTF-8
    // each Φ takes two, so these 21 characters need 23. A longer sample has to stay within what a
    // char can hold.
    EXPECT_TRUE(loadFrom(char(text.size()) + text, zones));
    EXPECT_EQ(zones.toString(), "C10@100/A8@200(2)");
}

TEST_F(BeamHoopGrammars, ListsAnswerForTheirFirstZone)
{
    TBeamHoopBarInfoList2009 zones;
    // With no zone to change, the setter must neither create one nor fail, and the spacing getter
    // answers 0.
    zones.setFirstLimbCount(4);
    EXPECT_TRUE(zones.isFirstEmpty());
    EXPECT_EQ(zones.getFirstSpace(), 0);

    zones.setAsString("C10@100/A8@200(2)");
    // The setters touch the first zone only: it gains 12 and (4), while A8@200(2) keeps its own
    // limbs and still has no count.
    zones.setFirstLimbCount(4);
    zones.setFirstCount(12);
    EXPECT_EQ(zones.toString(), "12C10@100(4)/A8@200(2)");
    EXPECT_EQ(zones.getFirstDiameter(), 10);
    EXPECT_EQ(zones.getFirstSpace(), 100);
    EXPECT_EQ(zones.getFirstLimbCount(), 4);

    TBeamHoopBarInfos hoops;
    // An empty list must be able to deny having limbs. After the text with 4 and 2 is read, the
    // first spacing's 4 is the answer.
    EXPECT_FALSE(hoops.HasFirstLimbCount());
    hoops.setAsString("A8@100(4)/200(2)");
    EXPECT_EQ(hoops.FirstLimbCount(), 4);
}

} // namespace
