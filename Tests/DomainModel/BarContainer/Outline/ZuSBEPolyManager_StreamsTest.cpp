/*
 * Saves the seven lists of an outline manager to memory streams, reads them back and checks what
 * is left after good, missing, cut or altered bytes. A table pairs each list's save, load and size
 * functions, so the same steps can run over all of them. The tests pin down the byte layout first,
 * then the fallback from formulas to covers, and then that damaged input leaves a list empty or
 * whole. Whatever was read is afterwards put through the container's calculations and queries,
 * where the point is that nothing crashes. Loading replaces what the manager held, which is why
 * most tests start from a filled container.
 */
#include "Common/KMemoryStream.h"
#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "Geometry/CCoedgeList.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/SectionFixture.h"

#include <functional>
#include <random>

namespace {

using Manager = ZuSBEPolyManager;

// One row of the table. The savers share a signature and fit a plain member pointer; the loaders
// go through std::function, which drops a returned value, so a failed load shows in the size and
// not here.
struct List
{
    const char* name;
    void (Manager::*save)(KMemoryStream*) const;
    std::function<void(Manager&, KMemoryStream*)> load;
    std::function<qint64(const Manager&)> size;
};

const List kCovers{"covers", &Manager::saveBHCsToStream, &Manager::loadBHCsFromStream,
                   [](const Manager& manager) { return manager.bhcs().size(); }};
const List kFormulas{"formulas", &Manager::saveBHCsFormulaToStream, &Manager::loadBHCsFormulaFromStream,
                     [](const Manager& manager) { return manager.bhcsFormula().size(); }};
const List kGuideLines{"guide lines", &Manager::saveGuildLinesToStream, &Manager::loadGuildLinesFromStream,
                       &Manager::getGuildLineCount};
const List kGuidePoints{"guide points", &Manager::saveGuildPointsToStream,
                        &Manager::loadGuildPointsFromStream, &Manager::getGuildPointCount};
const List kSideLines{"side lines", &Manager::saveSideLinesToStream, &Manager::loadSideLinesFromStream,
                      [](const Manager& manager) { return manager.getSideLines().size(); }};
const List kAssistLines{"assist lines", &Manager::saveAssistLinesToStream, &Manager::loadAssistLinesToStream,
                        &Manager::getAssistLineCount};
const List kAssistPoints{"assist points", &Manager::saveAssistPointsToStream,
                         &Manager::loadAssistPointsToStream, &Manager::getAssistPointCount};
// Covers and formulas have to stay the first two, as WithoutAStreamOnlyCoversStay tells them from
// the rest by their index. The order also puts covers before the formulas that can be derived from
// them.
const List kLists[] = {kCovers,    kFormulas,    kGuideLines,  kGuidePoints,
                       kSideLines, kAssistLines, kAssistPoints};

QByteArray saved(const Manager& manager, const List& list)
{
    KMemoryStream stream;
    (manager.*list.save)(&stream);
    return stream.data();
}

// Because the stream is not rewound, a loader has to go back to the start by itself.
void load(Manager& manager, const List& list, const QByteArray& bytes)
{
    KMemoryStream stream;
    stream.write(bytes); // and stands at its end
    list.load(manager, &stream);
}

// fromHex skips characters that are not hex digits, so the blanks in the literals merely group the
// fields.
QByteArray hex(const char* digits)
{
    return QByteArray::fromHex(digits);
}

// Builds a text field: a length of four bytes, lowest first, then the letters. "G0|S" becomes 04
// 00 00 00 and its four letters. Just the lowest length byte is filled in, hence the limit.
QByteArray text(const QByteArray& letters) // of fewer than 256
{
    return char(letters.size()) + hex("000000") + letters;
}

// Coordinates are stored as text with twenty decimals and an exponent, and the comparison is byte
// for byte, so these strings have to match that format exactly.
const QByteArray kZero = "0.00000000000000000000e+00";
const QByteArray kTen = "1.00000000000000000000e+01";
const QByteArray kEdge = "Line2d=[(" + kZero + " " + kZero + "),(" + kTen + " " + kZero + ")]";
const QByteArray kLine = "Line2d=[(" + kZero + " " + kTen + "),(" + kTen + " " + kTen + ")]";

// All that a host can do with what it has read, with and without calculating first.
void useUp(ZuSBEBaseBarContainer& container)
{
    Manager& manager = *container.polyManager();
    // The first pass works on the lists just as they were read, the second on what
    // calcSectionEditData makes of them. Results are ignored, because with damaged input there is
    // no right answer to compare with.
    for (const bool isCalculated : {false, true}) {
        if (isCalculated)
            container.calcSectionEditData();
        container.groupBars();
        QString message;
        container.checkBarPos(message);
        container.checkSBEDataIntegrity();
        manager.createSideLines();
        manager.getCornerCountNonOverlap();
        hxr::CLine2d line({0, 0}, {1, 1});
        manager.getGuildLineByLine(&line);
        // The last formula is left out by this call, so G1 is the one that gets used.
        manager.getIntersectPtsByLine(&line, {"G1", "G0"});
        manager.parseToWQNPoints({"100;G0", "G0|G1|I0", "P1"}, 3);
        for (int side = 0; side < manager.getGuildLineCount(); ++side) {
            bool isUnusable = false;
            container.getOffsetByFormula(side, "dl+dp/2", isUnusable);
            container.getPointBarsBySide(side);
        }
        // Saving has to cope with the same objects, including those that were read incompletely.
        for (const List& list : kLists)
            saved(manager, list);
    }
}

} // namespace

// Each row is read and saved again and must give the same bytes. Numbers have their lowest byte
// first: 02000000 is a count of two, and 0000000000003940 is the double 25. Formulas have a length
// of one byte where the other texts have four.
TEST(OutlineStreams, HaveTheirBytes)
{
    const struct
    {
        const List& list;
        QByteArray bytes;
        std::function<void(Manager&)> check;
    } streams[] = {
        {kCovers, hex("02000000 0000000000003940 0000000000003e40"),
         [](Manager& manager) {
             EXPECT_EQ(manager.bhcs(), (std::vector<double>{25, 30}));
         }},
        {kFormulas, hex("03000000 02") + "25" + hex("00 06") + "bhc+dl",
         [](Manager& manager) {
             EXPECT_EQ(manager.bhcsFormula(), (std::vector<QString>{"25", "", "bhc+dl"}));
         }},
        {kGuideLines, hex("01000000 02000000 03000000") + text("P0\\P1\\L") + text(kLine) + text(kEdge),
         [](Manager& manager) {
             const ZuGuildLine* line = manager.getGuildLineByIndex(0);
             // In the guide line record the 2 comes back as segID, while the 3 gives the line its
             // name, G3.
             EXPECT_EQ(line->segID(), 2);
             EXPECT_EQ(line->line()->EndPoint(), Point(10, 10));
             EXPECT_EQ(line->getOffsetBaseLine()->EndPoint(), Point(10, 0));
             EXPECT_EQ(manager.getGeoLineByName("G3"), line);
             EXPECT_EQ(manager.getGeoLineByFormula("P0\\P1\\L", false), line);
             // The container's own G0 is gone from the lookup by name too, as reading replaces the
             // lines instead of adding to them.
             EXPECT_EQ(manager.getGeoLineByName("G0"), nullptr);
         }},
        {kGuidePoints,
         hex("09000000 01000000 07000000") + text("G0|G1|I0") + text("Z") +
             hex("0000000000003940 0000000000003ec0 04000000"),
         [](Manager& manager) {
             const ZuAssistPoint* point = manager.getCornerGuildPointPseudo().value(0);
             ASSERT_NE(point, nullptr);
             EXPECT_EQ(point->point(), Point(25, -30));
             EXPECT_EQ(manager.getGeoPointByName("P7"), point);
             EXPECT_EQ(manager.getGeoPointByFormula("G0|G1|I0", false), point);
             EXPECT_EQ(manager.getGeoPointByName("P0"), nullptr);
         }},
        {kSideLines, hex("01000000") + text("G0|S") + text("G0|E") + text("G0") + text(kLine),
         [](Manager& manager) {
             const ZuSideLine* side = manager.getSideLines()[0];
             EXPECT_EQ(side->getStart() + " " + side->getEnd() + " " + side->getFormula(), "G0|S G0|E G0");
             EXPECT_EQ(side->getLine()->StartPoint(), Point(0, 10));
         }},
        {kAssistLines, hex("05000000 03000000"),
         [](Manager& manager) {
             // For assists the stream holds two numbers and no objects. The second is the count,
             // so three entries appear, and the line made before loading can no longer be found.
             EXPECT_EQ(manager.getAssistLineCount(), 3);
             EXPECT_EQ(manager.getGeoLineByFormula(R"((P0)\(P2)\L)", false), nullptr);
         }},
        {kAssistPoints, hex("06000000 02000000"),
         [](Manager& manager) {
             EXPECT_EQ(manager.getAssistPointCount(), 2);
             EXPECT_EQ(manager.getGeoPointByFormula("1|2|W", false), nullptr);
             EXPECT_EQ(manager.getGeoLineByFormula(R"(P0\\L)", true), nullptr);
         }},
    };
    for (const auto& [list, bytes, check] : streams) {
        SCOPED_TRACE(list.name);
        TestContainer<> column(Elment_Column);
        // These two fill the assist lists beforehand, so that the checks can see loading remove
        // them.
        column.manager.getGeoPointByFormula("1|2|W", true);
        column.manager.getGeoLineByFormula(R"(P0\P2\L)", true);
        load(column.manager, list, bytes);
        // Compared as hex so that a mismatch can be read. It has to hold before the row's check,
        // which takes the loaded objects for granted.
        ASSERT_EQ(saved(column.manager, list).toHex(), bytes.toHex());
        check(column.manager);
    }
}

TEST(OutlineStreams, AReadGuideLineIsForgottenWithItsFormerFormula)
{
    TestContainer<> column(Elment_Column);
    load(column.manager, kGuideLines, saved(column.manager, kGuideLines));
    column.container->setSBECurVersion(0x100); // numbers the points in another way
    column.manager.calcGuildObjects();
    ASSERT_NE(column.manager.getGeoLineByFormula(R"(P6\P7\L)", false), nullptr);
    // The read lines were renamed by the recalculation and are now replaced. A lookup entry left
    // under either text would point to a line that is gone.
    column.manager.createGuildLines();
    EXPECT_EQ(column.manager.getGeoLineByFormula(R"(P6\P7\L)", false), nullptr);
}

// The covers are 25.5 and 1234567. As numbers they are printed with six significant digits, which
// turns the second into 1.23457e+06; as derived formulas they keep all digits.
TEST(OutlineStreams, CoversStandInForFormulasThatWereNeverStored)
{
    Manager manager(nullptr);
    EXPECT_EQ(manager.writeBHCsAsString(), "SBEBHCs={[]}");
    KMemoryStream covers, empty, formulas;
    covers.write(hex("02000000 0000000000803940 0000000087d63241"));
    EXPECT_TRUE(manager.loadBHCsFromStream(&covers));
    EXPECT_EQ(manager.writeBHCsAsString(), "SBEBHCs={[BHCs1=25.5^BHCs2=1.23457e+06^]}");
    // Loading reports failure and still fills the formulas from the covers, so false does not mean
    // that the list is empty.
    EXPECT_FALSE(manager.loadBHCsFormulaFromStream(&empty));
    EXPECT_EQ(manager.writeBHCsFormulaAsString(),
              "SBEBHCsFormula={[SBEBHCsFormula1=25.5^SBEBHCsFormula2=1234567^]}");
    manager.saveBHCsFormulaToStream(&formulas);
    EXPECT_TRUE(manager.loadBHCsFormulaFromStream(&formulas));
    // Covers have nothing to fall back on, so an empty stream is simply a failure.
    EXPECT_FALSE(manager.loadBHCsFromStream(&empty));
}

TEST(OutlineStreams, WithoutAStreamOnlyCoversStay)
{
    TestContainer<> column(Elment_Column);
    for (const List& list : kLists) {
        // Saving without a stream just has to return. The recorder is created after it, so the
        // single expected warning belongs to the load.
        SCOPED_TRACE(list.name);
        (column.manager.*list.save)(nullptr);
        pelk::DebugWarningRecorder warnings;
        list.load(column.manager, nullptr);
        EXPECT_EQ(warnings.count(), 1);
        // The position in the table tells covers and formulas, which keep their four entries, from
        // the other lists, which are emptied even though nothing could be read.
        EXPECT_EQ(list.size(column.manager), &list - kLists < 2 ? 4 : 0);
    }
}

TEST(OutlineStreams, DamagedOnesLeaveTheListEmpty)
{
    // The rows break off inside a value, announce more records or letters than follow, or give a
    // count that is negative or too large. In the formulas row the second text claims three
    // letters and has two; 50c30000 announces 50000 guide lines with no bytes behind it.
    const std::pair<const List&, QByteArray> streams[] = {
        {kCovers, hex("02000000 0000000000003940 00000000")},
        {kCovers, hex("01000000 000000000000f87f")}, // not a number
        {kCovers, hex("ffffff7f 0000000000003940")},
        {kFormulas, hex("02000000 01 35 03 3535")},
        {kGuideLines, hex("50c30000")},
        {kGuideLines, hex("01000000 00000000 00000000 ffffff7f")},
        {kGuidePoints, hex("00000000 ffffffff")},
        {kSideLines, hex("02000000 00000000 00000000 00000000 00000000")},
        {kAssistLines, hex("00000000 a1860100")}, // 100001
        {kAssistPoints, hex("ffffff7f 01000000")},
    };
    // A fresh container is filled before each load, so a size of 0 shows that the old entries were
    // dropped along with the damaged ones.
    for (const auto& [list, bytes] : streams) {
        TestContainer<> column(Elment_Column);
        load(column.manager, list, bytes);
        EXPECT_EQ(list.size(column.manager), 0) << list.name << " " << bytes.toHex().constData();
    }
}

TEST(OutlineStreams, CutAtAnyByteTheyGiveAllOrNothing)
{
    for (const int type : {Elment_Column, Elment_Eave}) {
        for (const List& list : kLists) {
            TestContainer<> whole(type, {{0, 0}, {400, 0, 0.5}, {0, 300}});
            ZuAssistLine line(0, R"(P0\P1\L)");
            // Recalculating a line leaves assists in the manager. Without them the assist lists
            // would be empty and the check for a count above zero would fail.
            whole.manager.recalc(&line);
            const QByteArray bytes = saved(whole.manager, list);
            const qint64 count = list.size(whole.manager);
            ASSERT_GT(count, 0) << list.name;
            for (int length = 1; length < bytes.size(); ++length) {
                // The same manager is loaded again and again, so each cut also has to clear what
                // the previous load and useUp left behind.
                load(whole.manager, list, bytes.left(length));
                const qint64 read = list.size(whole.manager);
                ASSERT_TRUE(read == 0 || read == count) << list.name << " " << length;
                // Cuts that yield nothing all leave the same empty list, so using it up once, at
                // length 1, is enough.
                if (read > 0 || length == 1) // the last record may lack its last fields
                    useUp(*whole.container);
            }
        }
    }
}

// OUTLINE_STREAM_ROUNDS asks for more.
TEST(OutlineStreams, WhateverIsReadCanBeCalculatedQueriedAndDestroyed)
{
    // An unset variable counts as 0, so 60 rounds are the minimum and a smaller value has no
    // effect.
    const int rounds = std::max(qEnvironmentVariableIntValue("OUTLINE_STREAM_ROUNDS"), 60);
    // The fixed seed repeats the same alterations on each run, so a failing round can be
    // reproduced.
    std::mt19937 random(7);
    for (const int id :
         {sample::kLShapedColumn, sample::kCircularColumn, sample::kEave, sample::kAirDefence}) {
        SectionFixture opened(id);
        for (int round = 0; round < rounds; ++round) {
            const auto container = containerOfSection(opened);
            // In one round of six the bytes go to a new container of the same type that has no
            // outline. Otherwise the container reads its own bytes, so a later list is saved after
            // the earlier ones have already been replaced by altered data.
            const bool hasOutline = round % 6 != 0;
            const auto reading = hasOutline ? nullptr : makeContainer(container->elementType());
            ZuSBEBaseBarContainer& reader = hasOutline ? *container : *reading;
            for (const List& list : kLists) {
                QByteArray bytes = saved(*container->polyManager(), list);
                // Between none and three bytes are changed. Half of the changes draw on characters
                // common in numbers and formulas, so that more of the altered texts still get past
                // the parser.
                for (int changes = int(random() % 4); changes > 0; --changes) {
                    static const QByteArray kLikely = "0123456789-|G";
                    bytes[int(random() % bytes.size())] =
                        random() % 2 ? char(random()) : kLikely[int(random() % kLikely.size())];
                }
                load(*reader.polyManager(), list, bytes);
                // This is the limit that rejects the count of 100001 above; a larger list would
                // mean that an altered count was believed.
                ASSERT_LE(list.size(*reader.polyManager()), 100000);
            }
            useUp(reader);
        }
    }
}

TEST(OutlineStreams, GuideLinesWithoutAnOutlineGiveNoWholeSideLines)
{
    const TestContainer<> source(Elment_Column);
    const auto container = makeContainer(Elment_Column);
    Manager& manager = *container->polyManager();
    load(manager, kGuideLines, saved(source.manager, kGuideLines));
    ASSERT_EQ(manager.getGuildLineCount(), 4);

    pelk::DebugWarningRecorder warnings;
    // The guide lines were read, but the container has no outline of its own to go with them. Side
    // lines that cannot be completed must not remain in the list, and each failure gives one
    // warning.
    manager.createSideLines();
    EXPECT_EQ(manager.getSideLines().size(), 0);
    EXPECT_EQ(warnings.count(), 4); // so each of them had its curve
}
