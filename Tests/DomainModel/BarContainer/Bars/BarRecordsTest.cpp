// The stream records of container bars: against bytes written by hand, cut short and damaged.

#include "Common/KMemoryStream.h"
#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "Modeling/DebugMessageMgr.h"
#include "Support/ContainerFixture.h"

#include <functional>
#include <random>

namespace {

// id, "G0", "2C20", type, 2 points, by count, not deleted, 1610, start/end code, kind
const QByteArray kPointBar = QByteArray::fromHex(
    "07000000 020000004730 0400000032433230 00000000 02000000 01 00 4a060000 03000000 05000000");
// The short form drops the type, the deleted flag, 1610 and the kind. Numbers are little-endian,
// and a text follows its length in bytes: 04000000 and 32433230 are 4 and "2C20".
const QByteArray kBasicPointBar =
    QByteArray::fromHex("07000000 020000004730 0400000032433230 02000000 01 03000000");

// 1 line, "35*d", 700.0 and 2 lines, "la", 350.0
const QByteArray kStartEndBar = QByteArray::fromHex("01000000 0400000033352a64 0000000000e08540");
const QByteArray kEndEndBar = QByteArray::fromHex("02000000 020000006c61 0000000000e07540");
// Hooks of 90° with "12" and of 180°; only the first is shown; both end bars; closed; drawn; then outer hoop
const QByteArray kEnds =
    QByteArray::fromHex("01000000 020000003132 02000000 00000000 01 00 01 01 03000000 01") + kStartEndBar +
    kEndEndBar + '\1';
// id, "A8@200", type, 3 lines, no hoop, 20.0
const QByteArray kLineBarHead =
    QByteArray::fromHex("09000000 06000000413840323030 01000000 03000000 00 0000000000003440");
// A count of 2, then the ids 4 and -1 that makeSample() gives to barArr().
const QByteArray kIDs = QByteArray::fromHex("02000000 04000000 ffffffff");
// 38060000 is 1592 and stands between the head and the ids. The reader also takes a record that
// has neither, see LineBarsAndTies.
const QByteArray kLineBar = kLineBarHead + QByteArray::fromHex("38060000") + kIDs + kEnds;
const QByteArray kBasicLineBar =
    QByteArray::fromHex("09000000 06000000413840323030 03000000 0000000000003440") + kIDs + kEnds;
// A basic line bar behind two more numbers, 0 and 2, the last two arguments of the tie in
// LineBarsAndTies. The full record of that tie has no such addition and equals kLineBar.
const QByteArray kBasicTie = QByteArray::fromHex("00000000 02000000") + kBasicLineBar;

struct Stream : KMemoryStream
{
    // Writing leaves the position behind the bytes, so it is reset for a reader to begin at the
    // first one.
    explicit Stream(const QByteArray& bytes = {})
    {
        write(bytes);
        reset();
    }
};

// A bar that refuses to be saved writes nothing, which shows here as an empty array.
template <class Bar>
QByteArray fullRecord(const Bar& bar)
{
    Stream stream;
    bar.saveToStream(&stream);
    return stream.data();
}

template <class Bar>
QByteArray basicRecord(const Bar& bar)
{
    Stream stream;
    bar.saveToStreamBasic(&stream);
    return stream.data();
}

// Sets the values that kIDs and kEnds spell out in bytes, so a change here needs the same change
// there. An end bar is handed over before its text and length are set, because the getters reach
// it through the bar that owns it.
void makeSample(ZuSBELineBar& bar, ContainerFixture& container)
{
    bar.barArr({4, -1});
    bar.setStartHookAngle(zu::Hook90);
    bar.setStartHookLength("12");
    bar.setEndHookAngle(zu::Hook180);
    bar.setShowEndHook(false);
    bar.setSegPolyType(zu::SegPolyClosed);
    bar.setDrawType(true);
    bar.setOutsideBar(true);
    bar.setZuSBEStartEndBar(std::make_unique<ZuSBELineEndBar>(&bar, container.segments({"G0"}), true));
    bar.getZuSBEStartEndBar()->setFormula("35*d");
    bar.getZuSBEStartEndBar()->setLaeOrLa(700);
    bar.setZuSBEEndEndBar(std::make_unique<ZuSBELineEndBar>(&bar, container.segments({"G0", "G1"}), false));
    bar.getZuSBEEndEndBar()->setFormula("la");
    bar.getZuSBEEndEndBar()->setLaeOrLa(350);
}

// A valid record with its reader, which returns null when it refuses the bytes.
struct Record
{
    const char* name;
    QByteArray bytes;
    std::function<std::unique_ptr<ZuSBEBar>(KMemoryStream*, ZuSBEBaseBarContainer*)> read;
};

// The order counts: Refusals picks entries 0 and 2 by index, and CutAtEveryByte expects exact
// lengths for the first. Point bars have static readers; line bars and ties are read through a
// temporary that supplies the container.
const Record kRecords[] = {
    {"point bar", kPointBar,
     [](auto* s, auto* c) { return ZuSBEPointBar::loadFromStream(s, c->elementType()); }},
    {"basic point bar", kBasicPointBar,
     [](auto* s, auto* c) { return ZuSBEPointBar::loadFromStreamBasic(s, c->elementType()); }},
    {"line bar", kLineBar,
     [](auto* s, auto* c) { return ZuSBELineBar(c).loadFromStream(s, c->elementType()); }},
    {"basic line bar", kBasicLineBar,
     [](auto* s, auto* c) { return ZuSBELineBar(c).loadFromStreamBasic(s, c->elementType()); }},
    {"basic tie", kBasicTie,
     [](auto* s, auto* c) { return ZuSBETieBar(c).loadFromStreamBasic(s, c->elementType()); }},
};

// The results are dropped, since a damaged record has no right answer; what counts is that the
// calls return.
void query(ZuSBELineBar& bar, const ContainerFixture& container)
{
    const auto* corner = static_cast<ZuSBEPointBar*>(container->getBarByID(0));
    hxr::CCurve2d* segment = nullptr;
    bar.setSegPolyType();
    bar.calcEndLines();
    bar.getMidPt(true);
    bar.getHoopBarPos(segment);
    bar.getStartHooks(true, 300, 25);
    bar.getEndHooks(false, 300, 25);
    bar.getRelativeSeg(container.outline().getSectionPoly(), container.guide(0), 0, 20);
    bar.canHookPointBar(corner);
    bar.canPossiblyHookPointBar(corner, {});
    container->isCircleLineBar(&bar);
    bar.resetAssistObjs();
}

// Whatever was read joins a container, which is asked and calculated. False when nothing was read.
bool readAndUse(const Record& record, const QByteArray& bytes, ContainerFixture& container)
{
    Stream stream(bytes);
    std::unique_ptr<ZuSBEBar> read = record.read(&stream, container.get());
    if (!read)
        return false;
    EXPECT_LE(read->getGeoObjCount(), 100000);

    // The count before adding is also the index of the added bar, by which it is deleted at the
    // end. The container is thus ready for the next record.
    const int others = container->getBarCount();
    if (auto* lineBar = dynamic_cast<ZuSBELineBar*>(container->addBar(std::move(read))))
        query(*lineBar, container);
    QString message;
    bool isUnusable = false;
    container->checkBarPos(message);
    container->getOffsetByFormula(0, "dl+dp", isUnusable);
    container->hitAlignBar({}, 20);
    // Grouped before and after the calculation, so that the bar passes through both as it was read
    // and as it was calculated. Groups point to their bars and are therefore asked before the bar
    // is deleted.
    container->groupBars();
    container->calcSectionEditData();
    container->groupBars();
    for (const ZuSBEBarGroup* group : container->barGroups())
        group->getBarPos();
    container->deleteBarByIndex(others);
    EXPECT_EQ(container->getBarCount(), others);
    return true;
}

} // namespace

TEST(BarRecords, PointBar)
{
    ContainerFixture container(Elment_CustomLine);
    ZuSBEPointBar& bar = container.addPointBar("2C20", {"G0|S", "G0|E"}, "G0");
    bar.setSBEID(7);
    bar.setIsByNum(true);
    bar.setHaveStartEnd(3);
    bar.setBarType(ZuSBEPointBarType(5));
    EXPECT_EQ(fullRecord(bar), kPointBar);
    EXPECT_EQ(basicRecord(bar), kBasicPointBar);

    // Three records in one stream, so a reader must stop exactly where the next begins. Offset 28
    // = 4 + 6 + 8 + 4 + 4 + 1 + 1 is the first byte of 1610; with it changed, the start/end code
    // comes out as 0 instead of 3, while the kind 5 is kept.
    Stream stream(kPointBar + kBasicPointBar + QByteArray(kPointBar).replace(28, 1, "x"));
    const auto full = ZuSBEPointBar::loadFromStream(&stream, Elment_Parapet);
    const auto basic = ZuSBEPointBar::loadFromStreamBasic(&stream, Elment_Column);
    const auto untagged = ZuSBEPointBar::loadFromStream(&stream, Elment_RF);
    ASSERT_TRUE(full && basic && untagged);
    EXPECT_EQ(fullRecord(*full), kPointBar);
    EXPECT_EQ(basicRecord(*basic), kBasicPointBar);
    // The element type passed to the reader decides the class of the bar info; the record does not
    // name it.
    EXPECT_TRUE(dynamic_cast<ZuSBELineStretchingEDOBarInfo*>(full->getSBEBarInfo()));
    EXPECT_EQ(untagged->getHaveStartEnd(), 0);
    EXPECT_EQ(untagged->getBarType(), 5);
    EXPECT_FALSE(ZuSBEPointBar::loadFromStream(&stream, Elment_RF)) << "the stream is at its end";

    // One character but three bytes in UTF-8, and the length in front counts bytes. The comparison
    // starts at 4 to skip the id.
    bar.setMultiFormula("纵");
    EXPECT_EQ(fullRecord(bar).mid(4, 7), QByteArray::fromHex("03000000 e7bab5"));
}

TEST(BarRecords, PileStates)
{
    ContainerFixture container(Elment_Column);
    ZuSBEPointBar& two = container.addPointBar("2C20", {"G0|S", "G0|E"});
    two.setAntiPileState(0);
    two.setPosIndex(1, 6);
    two.setPosIndex(2, 9); // no such point
    Stream stream;
    two.savePileStateToStream(&stream);
    // A pair for each point, state and then position: 1 and -1 for point 0, 0 and 6 for point 1.
    // The 9 set for a third point is not written.
    EXPECT_EQ(stream.data(), QByteArray::fromHex("01000000 ffffffff 00000000 06000000"));

    ZuSBEPointBar& three = container.addPointBar("3C20", {"G1|S", "G1|M", "G1|E"});
    stream.reset();
    // Three points but two pairs: the stream ends after point 1, and point 2 is left with the last
    // position read, 6.
    three.loadPileStatesFromStream(&stream);
    EXPECT_EQ(QList({three.pileState(0), three.posIndex(0), three.posIndex(1), three.posIndex(2)}),
              QList({1, -1, 6, 6}));
}

TEST(BarRecords, LineBarsAndTies)
{
    ContainerFixture container(Elment_CustomLine);
    const QList<ZuSBESelectableObj*> twoLines = container.segments({"G0", "G1"});
    ZuSBETieBar tie(9, container.info("A8@200", LineBar), twoLines, false, 20, container.get(), 0, 2);
    // Raises the count of lines from 2 to the 3 that kLineBar holds.
    tie.addGeoObj(std::make_unique<ZuGuildLine>(*container.outline().getGuildLineByIndex(2))); // has a record
    makeSample(tie, container);
    EXPECT_EQ(fullRecord(tie), kLineBar);
    EXPECT_EQ(basicRecord(tie), kBasicTie);

    Stream stream(kLineBar + kBasicLineBar + kBasicTie + kLineBarHead + kEnds);
    const ZuSBELineBar reader(container.get());
    const auto full = reader.loadFromStream(&stream, Elment_CustomLine);
    const auto basic = reader.loadFromStreamBasic(&stream, Elment_CustomLine);
    const auto readTie = tie.loadFromStreamBasic(&stream, Elment_Column);
    const auto untagged = reader.loadFromStream(&stream, Elment_CustomLine);
    ASSERT_TRUE(full && basic && readTie && untagged);
    EXPECT_EQ(fullRecord(*full), kLineBar);
    EXPECT_EQ(basicRecord(*basic), kBasicLineBar);
    EXPECT_EQ(basicRecord(*readTie), kBasicTie);
    // Read without 1592 and ids, it is written back with 1592 and a count of 0.
    EXPECT_EQ(fullRecord(*untagged), kLineBarHead + QByteArray::fromHex("38060000 00000000") + kEnds);

    EXPECT_EQ(full->getBarContnr(), container.get());
    EXPECT_EQ(full->getStreamHookedBarDiameter(), 20);
    // The basic record has no hoop flag and no type, so the reader fills them in: a hoop of type
    // LineBar here, type 2 for the tie.
    EXPECT_TRUE(basic->getIsHoopBar());
    EXPECT_TRUE(basic->getSBEBarInfo()->isSameTo({"A8@200", LineBar}));
    EXPECT_TRUE(readTie->getSBEBarInfo()->isSameTo({"A8@200", ZuSBEBarType(2)}));
    EXPECT_EQ(readTie->getClassType(), TieBarClass);
}

TEST(BarRecords, ARecordThatCannotBeFinishedIsNotBegun)
{
    ContainerFixture container(Elment_CustomLine);
    ZuSBETieBar tie(9, container.info("A8@200", LineBar), {}, true, 20, container.get(), 0, 2);
    // Announces an end bar that was not set. Neither form writes a byte then, since half a record
    // would shift whatever follows it in the stream.
    tie.setHaveEndEnd(true);
    EXPECT_EQ(fullRecord(tie) + basicRecord(tie), "");
    EXPECT_EQ(basicRecord(ZuSBETieBar()), "");
    EXPECT_EQ(fullRecord(ZuSBEPointBar(1, std::make_unique<ZuSBERFBarInfo>(), {}, "G0")), "");
}

TEST(BarRecords, Refusals)
{
    ContainerFixture container(Elment_CustomLine);
    // Overwrites the bytes from the given offset on and keeps the length. In the point bar 4 is
    // the length of the first text and 22 the point count; in the line bar 23 is the 20.0 and 35
    // the count of ids.
    const auto isRead = [&](const Record& record, int at, const char* hex) {
        const QByteArray field = QByteArray::fromHex(hex);
        Stream stream(QByteArray(record.bytes).replace(at, field.size(), field));
        return record.read(&stream, container.get()) != nullptr;
    };
    EXPECT_FALSE(isRead(kRecords[0], 4, "ffffff7f")) << "text length";
    EXPECT_TRUE(isRead(kRecords[0], 22, "a0860100")) << "100000 points";
    EXPECT_FALSE(isRead(kRecords[0], 22, "a1860100")) << "one more";
    EXPECT_TRUE(isRead(kRecords[0], 22, "ffffffff")) << "fewer than none";
    EXPECT_FALSE(isRead(kRecords[2], 23, "000000000000f87f")) << "not a number";
    EXPECT_FALSE(isRead(kRecords[2], 35, "ffffff7f")) << "ids";

    const pelk::DebugWarningRecorder warnings;
    // Whole records, yet refused for element type 1; the two refusals together leave two warnings.
    Stream point(kPointBar), line(kLineBar);
    EXPECT_FALSE(ZuSBEPointBar::loadFromStream(&point, 1));
    EXPECT_FALSE(ZuSBELineBar().loadFromStream(&line, 1));
    EXPECT_EQ(warnings.count(), 2);
}

TEST(BarRecords, CutAtEveryByte)
{
    const pelk::DebugWarningRecorder quiet;
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine, Elment_RF}) {
        ContainerFixture container(type);
        container.addCage();
        for (const Record& record : kRecords) {
            SCOPED_TRACE(record.name);
            QList<int> accepted;
            // Runs from the empty record to the whole one. The whole one must be read, a shorter
            // one may be.
            for (int length = 0; length <= record.bytes.size(); ++length) {
                if (readAndUse(record, record.bytes.left(length), container))
                    accepted.append(length);
            }
            EXPECT_TRUE(accepted.endsWith(record.bytes.size()));
            if (&record == kRecords) { // only between two fields
                // These are the ends of the ten fields: 4 after the id, 10 after "G0", 18 after
                // "2C20" and so on. A cut inside a field is refused, and so is an empty stream.
                EXPECT_EQ(accepted, QList({4, 10, 18, 22, 26, 27, 28, 32, 36, 40}));
            }
        }
    }
}

TEST(BarRecords, RandomBytesChanged)
{
    // The variable can raise the number of rounds but not lower it below 60; unset or not a
    // number, it counts as 0.
    const int rounds = std::max(60, qEnvironmentVariableIntValue("RANDOM_ROUNDS"));
    const pelk::DebugWarningRecorder quiet;
    // The seed is fixed, so a failing round comes again in the next run.
    std::mt19937 random(16);
    int read = 0;
    for (const EnElmentType type : {Elment_Column, Elment_CustomLine, Elment_RF}) {
        ContainerFixture container(type);
        container.addCage();
        for (const Record& record : kRecords) {
            for (int round = 0; round < rounds; ++round) {
                QByteArray bytes = record.bytes;
                // Changes one to three bytes. About half of the new values are shifted down to 0
                // to 7, which pass more easily as counts, flags and codes than values from the
                // full range.
                for (int changes = 1 + random() % 3; changes > 0; --changes)
                    bytes[int(random() % bytes.size())] = char(random() >> (random() % 2 ? 29 : 0));
                SCOPED_TRACE(bytes.toHex().constData());
                read += readAndUse(record, bytes, container);
            }
        }
    }
    // With 60 rounds, 3 types and 5 records make 900 attempts. More than 60 must be read, or the
    // test would exercise little but refusals.
    EXPECT_GT(read, rounds);
}
