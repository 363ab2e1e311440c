// Random edits on all sample members. SECTION_EDITOR_RANDOM_RUNS=1000 makes a long trial of it,
// SECTION_EDITOR_RANDOM_SEED another one, SECTION_EDITOR_RANDOM_FIRST_RUN=n begins with run n.

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"
#include "DomainModel/Services/SectionEdits.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "StaticTexts/FormulaKeywords.h"
#include "Support/RandomChoice.h"
#include "Support/RecalculationWatch.h"

#include <QRegularExpression>

#include <functional>
#include <iostream>
#include <set>

namespace {

// A run takes the sample numbered run % 8, counted from kRectangularColumn, so the samples need
// consecutive values. The 16 runs visit each sample twice, with up to 30 edits each time.
constexpr int kSampleCount = 8;
constexpr int kRuns = 16;
constexpr int kEditsInARun = 30;
constexpr double kGapInCircles = 0.01; // shares of a deleted circular hoop can shift by that much

// Shared by all runs and judged at the end: if too many edits were left out of the comparison, the
// trial would pass without having tested much.
struct Counts
{
    int edits = 0;
    int takenBack = 0;
    int forGood = 0; // a formula stopped evaluating: its bar no longer follows
    int deletions = 0;
    int deletionsInPlace = 0; // the guide lines and the diameters that count stayed
    int deletionsForGood = 0;
};

// One member and the edits made to it in one run. editAndCheck() draws an edit, the Undo that
// comes with a change takes it back, and places() before and after are compared. The run number
// goes to RandomChoice, so a run can be repeated by its number. Further choices have to be drawn
// through below() or oneOf() as well, or the repetition would differ.
class RandomEdits : private RandomChoice
{
public:
    RandomEdits(int run, Counts& counts)
        : RandomChoice(run), m_member(sample::kRectangularColumn + run % kSampleCount),
          m_section(m_member.section()), m_counts(counts)
    {
    }

    void editAndCheck()
    {
        if (below(5) == 0)
            deleteAndCheck();
        else
            changeAndCheck();
        ++m_counts.edits;
    }

    // The edits in order, then the formulas as they are now, so that a failure can be followed to
    // the state that it left.
    std::string story() const
    {
        QStringList lines = m_story;
        for (const ZuSBEBarEO* bar : m_section.getAllBarsByIDOrder()) {
            for (int i = 0; i < bar->getGeoObjCount(); ++i)
                lines << QString("  bar %1: %2").arg(bar->getSBEID()).arg(bar->getFormula(i));
        }
        return lines.join('\n').toStdString();
    }

private:
    using Undo = std::function<void()>; // empty: nothing has changed

    // About half of the changes stay, so that the section grows and later edits meet bars that
    // depend on one another. The others are taken back and compared, unless the change has
    // destroyed something that an undo cannot restore.
    void changeAndCheck()
    {
        static constexpr Undo (RandomEdits::*kChanges[])() = {
            &RandomEdits::addPointBar, &RandomEdits::addPointBar, &RandomEdits::addRow,
            &RandomEdits::addHoop,     &RandomEdits::addTie,      &RandomEdits::describe,
            &RandomEdits::describe,    &RandomEdits::setCover,    &RandomEdits::setCoverFormula,
            &RandomEdits::stretch,     &RandomEdits::setOutline};
        const EditedSection::Places before = m_member.places();
        const auto fixedBefore = fixedPlaces();
        const int arcsBefore = arcsInFormulas();
        const auto waitedBefore = waitingParts();
        Undo undo;
        // An empty Undo says that the draw came to nothing, such as a hoop without enough bars,
        // and another one is drawn. This ends because setCover(), for one, returns an Undo on each
        // call.
        while (!undo)
            undo = (this->*oneOf(kChanges))();
        expectAtRest();
        // True if some part that waited before no longer does: it has found a place on the new
        // outline, and after the undo it may wait there rather than where it used to. includes()
        // needs sorted ranges, which the sets are.
        const bool canWaitElsewhere = !std::ranges::includes(waitingParts(), waitedBefore);
        if (below(2) == 0)
            return;

        m_story << "taken back";
        undo();
        expectAtRest();
        // Each of these means that a formula or a waiting place may have changed for good, so the
        // former places cannot be asked for. Such cases are counted, not failed.
        if (canWaitElsewhere || hasLostFormulas(fixedBefore) || arcsInFormulas() < arcsBefore ||
            hasRowWithoutLine()) {
            ++m_counts.forGood;
            return;
        }
        ++m_counts.takenBack;
        EXPECT_EQ(m_member.places().size(), before.size());
        EXPECT_TRUE(m_member.standsAt(before)) << "after the change was taken back";
    }

    void deleteAndCheck()
    {
        ZuSBEBarEO* bar = below(2) ? static_cast<ZuSBEBarEO*>(anyLineBar()) : anyPointBar();
        if (!bar)
            return changeAndCheck();
        m_story << QString("delete %1").arg(bar->getSBEID());
        const EditedSection::Places before = m_member.places();
        const auto fixedBefore = fixedPlaces();
        const std::vector<double> distances = distancesThatCount();
        m_member.remove({bar});
        expectAtRest();

        ++m_counts.deletions;
        m_counts.deletionsForGood += hasLostFormulas(fixedBefore);
        // Without the thickest bar, say, guide lines may rightly move, so places are compared only
        // if no distance has changed.
        if (distancesThatCount() != distances)
            return;
        ++m_counts.deletionsInPlace;
        EXPECT_TRUE(m_member.standsAt(before, kGapInCircles)) << "after a deletion";
        EXPECT_FALSE(hasLostFormulas(fixedBefore));
    }

    // The edit has recalculated the section already, so another recalculation must not move a bar.
    // A result that depended on the previous one would creep from edit to edit.
    void expectAtRest()
    {
        const EditedSection::Places places = m_member.places();
        m_member.recalculate();
        EXPECT_TRUE(m_member.standsAt(places)) << "at the second recalculation";
    }

    // The offsets of the guide lines, and the diameters by which line bars keep off the bars that they wrap
    std::vector<double> distancesThatCount()
    {
        std::vector<double> distances = m_member.outline().bhcs();
        distances.push_back(m_section.getMaxPointBarDiameter());
        if (!isCustomLineElementType(m_section.getElementType()))
            distances.push_back(m_section.getMaxLineBarDiameter());
        // Current line bars overwrite their entries and deleted ones keep the last value. So the
        // list does not get shorter when a line bar is deleted, and the comparison can still find
        // it unchanged.
        for (const ZuSBELineBarEO* bar : m_section.getLineBars())
            m_wrapped[bar->getSBEID()] = bar->getMaxPointBarDiameter();
        for (const auto& [id, diameter] : m_wrapped)
            distances.push_back(diameter);
        return distances;
    }

    // For each bar, how many of its points or segments have been fixed in place. Only those have three decimals.
    std::map<int, int> fixedPlaces() const
    {
        // Matches 12.500|-40.000|W as well as (12.500|-40.000|W)\(60.000|-40.000|W)\L. The whole
        // coordinates that addPointBar() types, such as -37|12|W, do not match.
        static const QRegularExpression fixed(R"(^(\(?-?\d+\.\d{3}\|-?\d+\.\d{3}\|W\)?\\?)+[LAC]?$)");
        std::map<int, int> counts;
        for (const ZuSBEBarEO* bar : m_section.getAllBars()) {
            // Makes an entry of 0 for a bar with nothing fixed, too; hasLostFormulas() skips bars
            // without an entry.
            int& count = counts[bar->getSBEID()];
            for (int i = 0; i < bar->getGeoObjCount(); ++i)
                count += bar->getFormula(i).contains(fixed) || isName(bar->getFormula(i));
        }
        return counts;
    }

    static bool isName(const QString& formula) // of another bar, which may be fixed
    {
        return !formula.contains(FORMULA_POINT_SEP) && !formula.contains(FORMULA_LINE_SEP);
    }

    // Compares bar by bar, so neither a new bar nor the disappearance of a fixed one counts as a
    // loss.
    bool hasLostFormulas(const std::map<int, int>& fixedBefore) const
    {
        return std::ranges::any_of(fixedPlaces(), [&](const auto& now) {
            return fixedBefore.contains(now.first) && now.second > fixedBefore.at(now.first);
        });
    }

    // A bar on a side or in a corner that this outline lacks waits where it stood on the last one that had it.
    std::set<std::pair<int, int>> waitingParts() // bar and index
    {
        static const QRegularExpression guide("G(\\d+)(\\|G\\d+\\|I[01])?");
        std::set<std::pair<int, int>> waiting;
        for (const ZuSBEBarEO* bar : m_section.getAllBars()) {
            for (int i = 0; i < bar->getGeoObjCount(); ++i) {
                for (auto found = guide.globalMatch(bar->getFormula(i)); found.hasNext();) {
                    const QRegularExpressionMatch match = found.next();
                    QString corner = match.captured();
                    hxr::CVec2<double> place;
                    // With six guide lines, G0 to G5 exist and G6 waits. A corner waits also if
                    // both its lines exist but do not yield a point.
                    if (match.captured(1).toInt() >= m_member.outline().getGuildLineCount() ||
                        (!match.captured(2).isEmpty() && !m_member.outline().parseToWQNPoint(corner, place)))
                        waiting.emplace(bar->getSBEID(), i);
                }
            }
        }
        return waiting;
    }

    // An arc whose three points once lie in a row is written as a straight line for good.
    int arcsInFormulas() const
    {
        // Finds the \A or \C at the end of a segment. Fewer of them than before the change mean
        // that an arc was flattened.
        static const QRegularExpression arc(R"(\\[AC]\b)");
        int count = 0;
        for (const ZuSBEBarEO* bar : m_section.getAllBars()) {
            for (int i = 0; i < bar->getGeoObjCount(); ++i)
                count += bar->getFormula(i).count(arc);
        }
        return count;
    }

    // In civil air defence such a row stays where it was last laid out, on whichever outline that was.
    bool hasRowWithoutLine()
    {
        return isRFElementType(m_section.getElementType()) &&
               std::ranges::any_of(m_section.getPointBars(), [this](const ZuSBEPointBarEO* bar) {
                   return !bar->getMultiFormula().isEmpty() &&
                          !ZuSBETieBarFormulaRule::getPointBarCurve(bar, &m_section);
               });
    }

    // Changes

    Undo addPointBar()
    {
        const ZuSBELineBarEO* lineBar = anyLineBar();
        const ZuSBEPointBarEO* pointBar = anyPointBar();
        const int side = below(m_member.outline().getGuildLineCount());
        QStringList formulas{
            QString("(%1)|0.%2|SC").arg(anyLine()).arg(below(10)),
            QString("G%1|G%2|I0").arg(side).arg((side + 1) % m_member.outline().getGuildLineCount()),
            QString("%1|%2|W").arg(below(200) - 100).arg(below(100) - 50)};
        if (pointBar)
            formulas << QString("(%1)|%2|%3|OC")
                            .arg(pointBar->getFormula(0))
                            .arg(below(80) - 40)
                            .arg(below(80) - 40);
        if (lineBar) {
            const int segment = below(lineBar->getLineCount());
            const int length = below(60);
            formulas << EditedSection::alignedTo(*lineBar, segment, length, below(2) ? "L" : "R");
            formulas << formulas.last();
        }
        QString formula = oneOf(formulas);
        const QString text = "1C" + anyDiameter();
        m_section.setCurSBEBarInfo(text, PointBar);
        // Tried out first: a formula that yields no place here is dropped before a bar exists.
        if (hxr::CVec2<double> place; !m_member.outline().parseToWQNPoint(formula, place))
            return {};
        return added("point bar " + text + " at " + formula, [&] { m_member.add(text, formula); });
    }

    Undo addRow()
    {
        // Only members other than columns get rows by spacing, such as C12@200; otherwise the row
        // has three bars.
        const bool isBySpacing = !isColumnElementType(m_section.getElementType()) && below(2);
        const QString text = isBySpacing ? 'C' + anyDiameter() + "@200" : "3C" + anyDiameter();
        const QString line = anyLine();
        const auto info = ZuSBEBarInfoEO::createSBEBarInfo(&m_member.builder(), text, PointBar);
        return added("row " + text + " along " + line, [&] {
            // If the text gave no info, nothing is added, and added() reports that by an empty
            // Undo.
            if (info)
                ZuSBESelectedBarEditRule::createMultiPointBar(&m_section, info.get(), line,
                                                              {PointBar, ColumnSideBar, below(4)}, false);
            m_member.recalculate();
        });
    }

    Undo addHoop()
    {
        const QList<int> ids = distinctPointBars(3);
        if (ids.isEmpty())
            return {};
        const QString text = 'C' + anyDiameter() + "@200";
        const bool revertSide = m_member.builder().needRevertAlignSide();
        const int shape = below(4);
        return added(
            QString("hoop %1 of shape %2 on %3 %4 %5")
                .arg(text)
                .arg(shape)
                .arg(ids[0])
                .arg(ids[1])
                .arg(ids[2]),
            [&] {
                // Shape 0 runs through three bars, 1 is a circle on them, and 2 and 3 span a hoop
                // between the first two, which makes that kind twice as likely.
                if (shape == 0)
                    m_member.addLineBar(
                        text, ids, ZuSBELineFormulaRule::getPolyLinesFormula(ids, &m_section, revertSide));
                else if (shape == 1)
                    m_member.addLineBar(text, ids,
                                        ZuSBELineFormulaRule::getCircleFormula(ids, revertSide, &m_section));
                else
                    m_member.addHoop(text, ids[0], ids[1]);
            });
    }

    Undo addTie()
    {
        const QList<int> ids = distinctPointBars(2);
        if (ids.isEmpty())
            return {};
        const QString text = 'A' + anyDiameter() + "@200";
        return added(QString("tie %1 on %2 %3").arg(text).arg(ids[0]).arg(ids[1]),
                     [&] { m_member.addTie(text, ids[0], ids[1]); });
    }

    // Runs add() and takes bars numbered from the next free ID on as its work, since one call may
    // create several bars or none. The Undo holds pointers to them and is meant to be called at
    // once, before another edit could delete them.
    Undo added(const QString& what, const std::function<void()>& add)
    {
        const int firstID = m_section.getNextBarID();
        add();
        std::vector<ZuSBEBarEO*> bars = m_section.getAllBarsByIDOrder();
        std::erase_if(bars, [firstID](const ZuSBEBarEO* bar) { return bar->getSBEID() < firstID; });
        if (bars.empty())
            return {};
        m_story << QString("%1: %2").arg(firstID).arg(what);
        return [this, bars] { m_member.remove(bars); };
    }

    Undo describe()
    {
        ZuSBEBarEO* bar = below(2) ? static_cast<ZuSBEBarEO*>(anyLineBar()) : anyPointBar();
        if (!bar)
            return {};
        const QString former = bar->getSBEBarInfo()->getAsString();
        // Changes the diameter and keeps count and spacing: A8@200 can become C20@200, so the
        // letter turns to C as well.
        const QString text = QString(former).replace(QRegularExpression("[AC]\\d+"), 'C' + anyDiameter());
        m_story << QString("%1 becomes %2").arg(bar->getSBEID()).arg(text);
        m_member.describe(*bar, text);
        return [this, bar, former] { m_member.describe(*bar, former); };
    }

    Undo setCover()
    {
        const double former = m_section.getProtectThickness();
        m_member.setCover(5 + below(45));
        m_story << QString("cover %1").arg(m_section.getProtectThickness());
        return [this, former] { m_member.setCover(former); };
    }

    Undo setCoverFormula()
    {
        static const char* const kFormulas[] = {"bhc+dp/2+dl", "bhc+dl", "bhc+dp", "bhc",
                                                "30",          "0",      "60-dp",  "2*dl+dp"};
        const int side = below(m_member.outline().getGuildLineCount());
        // An offset takes effect with the recalculation, so both are done together, for the change
        // and for the undo.
        const auto set = [this, side](const QString& formula) {
            m_member.outline().setOffsetForSeg(formula, side);
            m_member.recalculate();
        };
        const QString former = m_member.outline().bhcsFormula()[side];
        const QString formula = oneOf(kFormulas);
        m_story << QString("side %1 follows %2").arg(side).arg(formula);
        set(formula);
        return [set, former] { set(former); };
    }

    Undo stretch()
    {
        static constexpr double kFactors[] = {0.8, 1, 1.25, 1.5};
        const Undo undo = backToThisOutline();
        const double x = oneOf(kFactors);
        const double y = oneOf(kFactors);
        m_story << QString("stretched by %1, %2").arg(x).arg(y);
        m_member.stretch(x, y);
        return undo;
    }

    Undo setOutline()
    {
        static const std::vector<outlines::Corner> kL = {{-300, -300}, {300, -300}, {300, -50},
                                                         {0, -50},     {0, 300},    {-300, 300}};
        static const std::vector<outlines::Corner> kOutlines[] = {
            {{-250, -200}, {250, -200}, {250, 200}, {-250, 200}},
            {{-200, -150}, {200, -150}, {150, 150, 0.3}, {-150, 120}},
            kL,
            {{-250, -150}, {250, -150}, {0, 250}},
            outlines::withCutInnerCorners(kL, 100),
            outlines::withCutInnerCorners(kL, 60, outlines::kQuarterCircle)};
        const Undo undo = backToThisOutline();
        const int number = below(int(std::size(kOutlines)));
        const hxr::CRefPtr outline(outlines::make(kOutlines[number]));
        const bool isAirDefence = isRFElementType(m_section.getElementType());
        // The corners are listed counterclockwise; this kind of member gets them the other way
        // round.
        if (isAirDefence)
            outline->Reverse();
        m_story << QString("outline %1").arg(number);
        // One offset formula per side and two more in air defence, so the triangle takes 3 or 5.
        m_member.setOutline(*outline, std::vector<QString>(outline->CoedgeCount() + (isAirDefence ? 2 : 0),
                                                           DEFAULT_GUIDE_OFFSET_FORMULA));
        return undo;
    }

    // Holds a clone of the outline together with the offset formulas, since setOutline() replaces
    // both.
    Undo backToThisOutline()
    {
        return
            [this, outline = hxr::CRefPtr(m_member.outline().getPolygon()->Clone()),
             formulas = m_member.outline().getAllBHCFormular()] { m_member.setOutline(*outline, formulas); };
    }

    // Choices

    QString anyDiameter() { return oneOf(QStringList{"6", "8", "10", "12", "16", "20", "25", "32"}); }
    ZuSBEPointBarEO* anyPointBar()
    {
        return m_section.getPointBars().empty() ? nullptr : oneOf(m_section.getPointBars());
    }
    ZuSBELineBarEO* anyLineBar()
    {
        return m_section.getLineBars().empty() ? nullptr : oneOf(m_section.getLineBars());
    }

    QString anyLine() // a guide line, or a segment of a line bar
    {
        const ZuSBELineBarEO* bar = below(2) ? anyLineBar() : nullptr;
        return bar ? bar->getFormula(below(bar->getLineCount()))
                   : QString("G%1").arg(below(m_member.outline().getGuildLineCount()));
    }

    // Gives up on a repeated bar instead of drawing again, as a section with fewer bars than asked
    // for would keep it drawing for ever.
    QList<int> distinctPointBars(int count) // empty when the choice hits one twice
    {
        QList<int> ids;
        while (ids.size() < count) {
            const ZuSBEPointBarEO* bar = anyPointBar();
            if (!bar || ids.contains(bar->getSBEID()))
                return {};
            ids.append(bar->getSBEID());
        }
        return ids;
    }

    EditedSection m_member;
    ZuSBESectionBarEO& m_section;
    Counts& m_counts;
    QStringList m_story;
    std::map<int, double> m_wrapped; // by line bar; a deleted one keeps its entry
};

} // namespace

TEST(RandomEdits, TheSectionStandsStillAndChangesCanBeTakenBack)
{
    const RecalculationWatch watch;
    const int first = fromEnvironment("SECTION_EDITOR_RANDOM_FIRST_RUN", 0);
    const int runs = fromEnvironment("SECTION_EDITOR_RANDOM_RUNS", kRuns);
    Counts counts;
    for (int run = first; run < first + runs; ++run) {
        RandomEdits edits(run, counts);
        // Failures of earlier runs count as well, so just the increase is looked at. The run ends
        // with its first failure, and the list of edits in the story then ends with the one that
        // caused it.
        const int failuresBefore = failureCount();
        for (int i = 0; i < kEditsInARun && failureCount() == failuresBefore; ++i)
            edits.editAndCheck();
        if (failureCount() > failuresBefore)
            ADD_FAILURE() << "run " << run << ":\n" << edits.story();
    }

    // More than five comparisons for each one left out, and more than a fifth of the deletions
    // compared; below that the trial says too little.
    EXPECT_GT(counts.takenBack, 5 * counts.forGood);
    EXPECT_GT(counts.deletionsInPlace, counts.deletions / 5);
    if (runs > kRuns)
        std::cout << counts.edits << " edits; " << counts.takenBack << " taken back and compared, "
                  << counts.forGood << " not, as a formula had failed; " << counts.deletions << " deletions, "
                  << counts.deletionsInPlace << " compared, " << counts.deletionsForGood
                  << " with a formula that failed\n";
}
