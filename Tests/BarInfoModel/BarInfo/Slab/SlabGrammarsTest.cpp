/*
 * Holds the table of the slab grammars and runs it through expectCases. slabCases stays outside
 * the unnamed namespace because the random texts draw on the same rows.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Slab/TBoardBarInfo2009.h"
#include "BarInfoModel/BarInfo/Slab/THFSColumnCapBarInfo.h"

using namespace refused;

// Keep an accepted row of a grammar ahead of its refused ones, so that the refusals meet an object
// with bars.
NotationCases slabCases()
{
    // The place of a row can decide its result: "按设置" is expected to give the bars of the accepted
    // row before it, "A8+A10@200". A single set without a count reads "1 A 8" in TBoardBarInfo2009
    // but "C 8" in TOptionalCountBarInfos.
    return {
        {make<TBoardBarInfo2009>, "A8@200", "1 A 8 @200"},
        {make<TBoardBarInfo2009>, "A8+A10@200", "1 A 8 + 1 A 10 @200"},
        {make<TBoardBarInfo2009>, "A8", kFormat},
        {make<TBoardBarInfo2009>, "A8@200+A8@200", kFormat},
        {make<TBoardBarInfo2009>, "A8@200+A8", kFormat},
        {make<TBoardBarInfo2009>, "A8+A8+A8@200", tooMany('+', 1)},
        {make<THollowFloorSLJBarInfo>, "A8+A10@200", "1 A 8 + 1 A 10 @200"},
        {make<THollowFloorSLJBarInfo>, "A8", kFormat},
        {make<THollowFloorSLJBarInfo>, "按设置", "1 A 8 + 1 A 10 @200", "A8+A10@200"},
        {make<THollowFloorSLJBarInfo>, "A8@200", "1 A 8 @200"},
        {make<THollowFloorSLJBarInfo>, "", "1 A 8 @200", "A8@200"},
        {make<TOptionalCountBarInfos>, "4C25", "4 C 25"},
        {make<TOptionalCountBarInfos>, "C8+C10@200", "1 C 8 + 1 C 10 @200"},
        {make<TOptionalCountBarInfos>, "C8-200", "C 8 @200", "C8@200"},
        {make<TOptionalCountBarInfos>, "C8@200+C10@200", kFormat},
        {make<TOptionalCountBarInfos>, "4C25+C10@200", kCountNotAllowed},
        {make<THFSColumnCapBarInfo>, "C8@200", "C 8 @200"},
        {make<THFSColumnCapBarInfo>, "1C8", "1 C 8"},
        {make<THFSColumnCapBarInfos>, "4C12+4C10", "4 C 12 + 4 C 10"},
        {make<THFSColumnCapBarInfos>, "4C12@100+C12@200", "4 C 12 @100 + C 12 @200"},
        {make<THFSColumnCapBarInfos>, "C12@200", "C 12 @200"},
        {make<THFSColumnCapBarInfos>, "C12@200+C10@150", kFormat},
        {make<THFSColumnCapBarInfos>, "C12@200+4C10", kFormat},
        {make<THFSColumnCapBarInfos>, "C12", kFormat},
    };
}

namespace {

using SlabGrammars = GrammarTest;

// GrammarTest opens the document with the diameters before the rows are read.
TEST_F(SlabGrammars, ReadAndWriteTheirTable)
{
    expectCases(slabCases());
}

} // namespace
