// Random stored sections, also with what other programs may write into them: opened and stored again without an edit
// they are the same. SECTION_EDITOR_RANDOM_RUNS=1000 makes a long trial of it.

#include "StoredSection.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/EntityObjects/LineBars.h"
#include "DomainModel/Services/SectionEdits.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "Support/RandomChoice.h"

#include <sstream>

namespace {

// The run number modulo this chooses the sample, so the 80 usual runs visit each of them ten
// times.
constexpr int kSampleCount = 8;
constexpr int kRuns = 80;
constexpr int kAdditions = 8;
constexpr double kSamePlace = 0.01;

// End lengths that an open bar may get; addOpenBar picks the list by the type of the member, as
// they do not share all their formulas.
const QStringList kEndLengthsOfColumns = {"300", "10*d", "2*La", "Lab", "2*Lab", "2*lae", "labe"};
const QStringList kEndLengthsOfAirDefence = {"300", "10*d", "la", "1.2*la", "laf", "2*laf"};
const QStringList kEndLengths = {"300", "10*d", "la", "1.2*la", "2*lae", "ha-2*bhc", "ha-bhc+100"};

// What is stored, in words, and where it is. Formulas can be written in several ways.
struct Content
{
    // Walks through the record in a fixed order, so that two contents can be compared entry by
    // entry.
    Content(const zu::IZuSectionBarData& data, bool isColumn)
    {
        add("next ids", data.nextBarId, data.nextAssistPointNumber, data.nextAssistLineNumber,
            data.placeAsSection);
        for (const std::wstring& formula : data.coverFormulas)
            add("cover", formula);
        for (const auto& bar : data.pointBars) {
            add("point bar", bar->id, bar->description, bar->byNumber, bar->deleted, bar->startEndCode);
            if (!isColumn) // there the place tells it
                add("type", bar->bizType);
            for (const auto& point : bar->points) {
                add("point", point->name);
                places.emplace_back(point->position.GetX(), point->position.GetY());
            }
        }
        for (const auto& bar : data.lineBars)
            addLineBar(*bar);
    }

    std::vector<std::string> words;
    std::vector<Point> places;

private:
    void addLineBar(const zu::IZuSectionLineBar& bar)
    {
        // The kind counts just as zero or not zero, since different numbers other than zero mean
        // the same here. A foreign record makes use of that.
        add("line bar", bar.id, bar.kind != 0, bar.description, bar.isHoop, bar.isOuterHoop, bar.drawType,
            known(bar.segPolyType, zu::SegPolyOpen), bar.firstPointBarId, bar.secondPointBarId);
        for (const int id : bar.pointBarIds)
            add("wraps", id);
        add("hooks", known(bar.startHookType, zu::HookFromSettings), bar.startHookLength, bar.showStartHook,
            known(bar.endHookType, zu::HookFromSettings), bar.endHookLength, bar.showEndHook);
        addSegments(bar.lines);
        for (const auto& endBar : {bar.startEndBar, bar.endEndBar}) {
            add("end bar", endBar ? endBar->lengthFormula : L"none");
            if (endBar)
                addSegments(endBar->lines);
        }
    }

    // Any larger number means 4: no hook, an open path.
    static int known(int type, int largest) { return type > largest ? 4 : type; }

    void addSegments(const zu::ZuRecords<zu::IZuSectionAssistLine>& segments)
    {
        for (const auto& segment : segments) {
            add("segment", segment->name);
            // A text that yields no curve adds no places. If that happens in one of two records,
            // their numbers of places differ and the comparison fails.
            const hxr::CRefPtr<hxr::CGeometry> geometry(
                hxr::CGeometry::LoadFromStr(QString::fromStdWString(segment->curve).toLatin1()));
            if (const auto* curve = dynamic_cast<const hxr::CCurve2d*>(geometry.get()))
                places.insert(places.end(), {curve->StartPoint(), curve->EndPoint()});
        }
    }

    template <class... Values>
    void add(const char* what, const Values&... values)
    {
        // The separator keeps neighbouring values apart: 1 and 23 would otherwise read like 12 and
        // 3.
        std::wostringstream text;
        text << what;
        ((text << " | " << values), ...);
        words.push_back(QString::fromStdWString(text.str()).toStdString());
    }
};

// Gives every record of the list to the change, as one of its own.
template <class Record, class Change>
void changeAll(zu::ZuRecords<Record>& records, const Change& change)
{
    for (auto& stored : records) {
        const auto record = std::make_shared<Record>(*stored);
        change(*record);
        stored = record;
    }
}

// A sample member with further bars of every kind.
class RandomMember
{
public:
    // The run number is the seed, so a run that failed can be repeated exactly.
    explicit RandomMember(int run)
        : m_run(run), m_choice(run), m_hasOwnOutline(m_choice.below(2)), m_member(samples(), memberID()),
          m_type(m_member.section().getElementType())
    {
        static constexpr void (RandomMember::*kWays[])() = {&RandomMember::addPointBar, &RandomMember::addRow,
                                                            &RandomMember::addHoop, &RandomMember::addTie,
                                                            &RandomMember::addOpenBar};
        for (int i = 0; i < kAdditions; ++i) {
            (this->*m_choice.oneOf(kWays))();
            // Needed after each addition, because the next one may refer to guide lines and bars
            // that this one has changed or added.
            m_member.recalculate();
        }
    }

    void recalculate() { m_member.recalculate(); }
    // Stores a copy of the data at the member and then reads it as the editor does on opening, so
    // whatever is not in the record is lost here.
    void open(const zu::IZuSectionBarData& data)
    {
        auto model = std::make_shared<zu::IZuSectionBarModel>();
        model->barData = std::make_shared<zu::IZuSectionBarData>(data);
        zu::IZuSectionBarModel::Set(m_member.samples().document(), m_member.element()->GetElementId(), model);
        m_member.facade().syncSectionBarData(m_member.element());
    }

    Content content(const zu::IZuSectionBarData& data) const { return {data, isColumnElementType(m_type)}; }
    Content content() { return content(record()); }
    zu::IZuSectionBarData record() { return *toStoredModel(m_member.section(), nullptr)->barData; }

    // As it was written once: guide points by their numbers
    zu::IZuSectionBarData recordWithNumbers()
    {
        // Searches for the formula with its parentheses, so that a guide point is replaced only
        // where it stands as a whole within a longer formula, not where its text happens to be
        // part of another one.
        const auto number = [this](auto& object) {
            QString formula = QString::fromStdWString(object.formula);
            for (int i = 0; i < m_member.outline().getGuildPointCount(); ++i) {
                const auto* point = static_cast<ZuGuildPoint*>(m_member.outline().getGuildPointByIndex(i));
                formula.replace('(' + point->formula() + ')', point->name());
            }
            object.formula = formula.toStdWString();
        };
        zu::IZuSectionBarData data = record();
        changeAll(data.pointBars, [&](auto& bar) { changeAll(bar.points, number); });
        changeAll(data.lineBars, [&](auto& bar) { changeAll(bar.lines, number); });
        return data;
    }

    // With fields and texts that the editor itself does not write, always the same ones
    zu::IZuSectionBarData foreignRecord()
    {
        // Has its own generator with the seed of the run. The member's own one has moved on by an
        // unknown number of steps, and a second call would give other fields.
        RandomChoice choice(m_run);
        zu::IZuSectionBarData data = record();
        changeAll(data.pointBars, [&choice](zu::IZuSectionPointBar& bar) {
            bar.deleted = choice.below(6) == 0;
            bar.byNumber = choice.below(2);
            bar.bizType = choice.below(9);
            // Bars with such a formula keep the code they have.
            if (bar.multiFormula.empty())
                bar.startEndCode = choice.below(5);
            if (choice.below(6) == 0)
                bar.description = L"8X20";
        });
        changeAll(data.lineBars, [&choice](zu::IZuSectionLineBar& bar) {
            // Multiplies by 1 to 5: zero stays zero and anything else stays different from zero,
            // so the meaning is kept.
            bar.kind *= 1 + choice.below(5);
            bar.isOuterHoop = choice.below(2);
            bar.drawType = choice.below(2);
            // Gives 0 to 8, and so also numbers above the largest known one, which the comparison
            // takes as 4. The hook types below are treated alike.
            bar.segPolyType = choice.below(9);
            // Gives -1 to 18, so the number may belong to no bar at all or be in the list already.
            bar.pointBarIds.push_back(choice.below(20) - 1);
            bar.startHookType = choice.below(9);
            // An empty text and one that is no number are among them on purpose of the trial: the
            // length must come back as it was stored.
            bar.startHookLength = choice.oneOf(std::vector<std::wstring>{L"", L"8", L"6.25", L"?"});
            bar.showStartHook = choice.below(2);
            bar.endHookType = choice.below(9);
            bar.showEndHook = choice.below(2);
            if (choice.below(3) == 0)
                bar.description = L"2C8@200X";
        });
        return data;
    }

private:
    int memberID() const { return sample::kRectangularColumn + m_run % kSampleCount; }

    std::unique_ptr<SampleSections> samples()
    {
        const std::vector<outlines::Corner> ell = {{0, 0},     {900, 0},   {900, 300},
                                                   {400, 300}, {400, 800}, {0, 800}};
        // The random cuts are drawn for all shapes, in the order of the list, before one shape is
        // chosen. The cuts at inner corners are 20 to 150 and those at outer corners 10 to 100.
        const std::vector<outlines::Corner> shapes[] = {
            ell,
            outlines::withCutInnerCorners(ell, 20 + 10 * m_choice.below(14)),
            outlines::withCutInnerCorners(ell, 20 + 10 * m_choice.below(14), outlines::kQuarterCircle),
            {{0, 0}, {600, 0}, {600, 400, 0.3}, {0, 400}},
            outlines::withCutCorners(500, 700, 10 + 10 * m_choice.below(10)),
            outlines::withCutCorners(700, 500, 10 + 10 * m_choice.below(10), outlines::kQuarterCircle)};
        auto samples = std::make_unique<SampleSections>();
        if (!m_hasOwnOutline)
            samples->members().setOutline(pelk::ElementId(memberID()),
                                          *hxr::CRefPtr(outlines::make(m_choice.oneOf(shapes))));
        return samples;
    }

    QString anyDiameter() { return m_choice.oneOf(QStringList{"8", "12", "16", "20", "25"}); }
    int anyGuideLine() { return m_choice.below(m_member.outline().getGuildLineCount()); }
    // Needs at least one point bar in the section.
    int anyPointBar() { return m_choice.oneOf(m_member.section().getPointBars())->getSBEID(); }

    void addPointBar()
    {
        const int line = anyGuideLine();
        // Four ways to place a bar: at 0.0 to 0.9 of a guide line, where two guide lines meet, at
        // a free offset, or relative to another bar. The last one makes bars depend on each other,
        // so their order of calculation matters.
        const QStringList formulas{
            QString("(G%1)|0.%2|SC").arg(line).arg(m_choice.below(10)),
            QString("G%1|G%2|I0").arg(line).arg(anyGuideLine()), // the outline can lack that corner
            QString("%1|%2|W").arg(m_choice.below(200) - 100).arg(m_choice.below(100) - 50),
            QString("(%1)|%2|-20|OC")
                .arg(m_member.pointBar(anyPointBar()).getFormula(0))
                .arg(m_choice.below(80) - 40)};
        m_member.add("1C" + anyDiameter(), m_choice.oneOf(formulas));
    }

    void addRow()
    {
        // Rows by spacing are added to members other than columns; a column always gets a count of
        // three.
        const bool isBySpacing = !isColumnElementType(m_type) && m_choice.below(2);
        const auto info = ZuSBEBarInfoEO::createSBEBarInfo(
            &m_member.builder(), isBySpacing ? 'C' + anyDiameter() + "@200" : "3C" + anyDiameter(), PointBar);
        ZuSBESelectedBarEditRule::createMultiPointBar(&m_member.section(), info.get(),
                                                      QString("G%1").arg(anyGuideLine()),
                                                      {PointBar, ColumnSideBar, m_choice.below(4)}, false);
    }

    void addHoop()
    {
        // A hoop needs two different bars. If the same one is drawn twice nothing is added, so a
        // run can have fewer than eight additions.
        if (const int first = anyPointBar(), second = anyPointBar(); first != second)
            m_member.addHoop('C' + anyDiameter() + "@200", first, second);
    }

    void addTie()
    {
        if (const int first = anyPointBar(), second = anyPointBar(); first != second)
            m_member.addTie('A' + anyDiameter() + "@200", first, second);
    }

    void addOpenBar()
    {
        // The line runs from -x to x + 10 and is therefore at least 10 long, even if x is 0.
        const double x = m_choice.below(60), y = m_choice.below(40) - 20;
        const QStringList& lengths = isColumnElementType(m_type) ? kEndLengthsOfColumns
                                     : isRFElementType(m_type)   ? kEndLengthsOfAirDefence
                                                                 : kEndLengths;
        ZuSBELineBarEO& bar = addLineBar(m_member, 'C' + anyDiameter() + "@200", {{-x, y}, {x + 10, y}});
        // The end bar begins at (x + 10, y), exactly where the line ends, and goes up from there.
        bar.setZuSBEEndEndBar(
            newEndBar(bar, m_member, m_choice.oneOf(lengths), {{x + 10, y}, {x + 10, y + 2000}}, false));
    }

    // The order of these members matters, because they are initialised in it: making the member
    // calls functions that use the run, the choice and the flag, and the type is then read from
    // the finished member.
    const int m_run;
    RandomChoice m_choice;
    // If false, the outline of the sample is replaced by one of the random shapes.
    const bool m_hasOwnOutline;
    EditedSection m_member;
    const EnElmentType m_type;
};

// The numbers of places must agree before the loop, which uses one index for both lists. The
// ASSERT leaves just this function, so the test goes on with its next step.
void expectSame(const Content& before, const Content& after)
{
    EXPECT_EQ(before.words, after.words);
    ASSERT_EQ(before.places.size(), after.places.size());
    for (std::size_t i = 0; i < before.places.size(); ++i)
        EXPECT_NEAR(before.places[i].DistanceTo(after.places[i]), 0, kSamePlace)
            << "place " << i << ": " << before.places[i].x << ", " << before.places[i].y;
}

} // namespace

TEST(RandomRecords, StayAsTheyAreWhenTheMemberIsOpened)
{
    const int runs = fromEnvironment("SECTION_EDITOR_RANDOM_RUNS", kRuns);
    // The number of runs is the end and not a count: with 37 as the first run and 38 as the runs,
    // run 37 is done alone.
    for (int run = fromEnvironment("SECTION_EDITOR_RANDOM_FIRST_RUN", 0); run < runs; ++run) {
        SCOPED_TRACE(testing::Message() << "run " << run);
        RandomMember member(run);
        const Content drawn = member.content();
        // Calculating again without a change must not move anything; otherwise the differences
        // found below would not come from storing.
        member.recalculate();
        expectSame(drawn, member.content());
        member.open(member.record());
        expectSame(drawn, member.content());
        member.open(member.recordWithNumbers());
        expectSame(drawn, member.content());

        member.open(member.foreignRecord()); // bars without a diameter and other hooks: guide lines move
        // Taken again after the first opening, when the guide lines have moved. The random fields
        // are the same, but the places now fit them, so this record can be compared with what is
        // read from it.
        const zu::IZuSectionBarData foreign = member.foreignRecord();
        member.open(foreign);
        expectSame(member.content(foreign), member.content());

        const zu::IZuSectionBarData written = member.record();
        member.open(written);
        // Looks at the whole record, and so also at fields that Content leaves out, such as the
        // formulas of points.
        EXPECT_TRUE(haveSameContent(member.record(), written)) << "some other field";
    }
}
