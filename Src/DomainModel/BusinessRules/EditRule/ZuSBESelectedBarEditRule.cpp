/*
 * Lays rows of point bars along a line and tests point bars for overlaps. The three creating
 * methods for the element types differ only in whether a row stays one bar, and all end in
 * createRow. There planRow turns the description into place formulas, these into points, and the
 * points into one trial bar that holds the whole row. The trial is checked before the section gets
 * a bar; then RowOfBars adds it as it is, or adds a separate bar for each point. The overlap
 * checks compare circles of centre and diameter, and a caller can name a bar that is to be
 * ignored.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"

#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/ReportOverlap.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarCircles.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Rounding.h"
#include "DomainModel/ZuSBEGeoCommon/BarPlaces.h"
#include "Geometry/CCoedgeList.h"
#include "StaticTexts/Messages.h"

namespace {

constexpr int kFirstSpacing = 1;
// Point indexes start at 0, so this value matches none and no point is skipped.
constexpr int kNoPoint = -1;

QStringList placesOfNewRow(const ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& info, const QString& line,
                           int startEnd)
{
    // A row that is too short must come back empty, since planRow recognises a spacing that does
    // not fit by the empty list.
    return ZuSBEPointBarFormulaRule::getPointBarFormula(&section, &info, startEnd, line,
                                                        ZuSBEPointBarFormulaRule::ShortRow::StaysEmpty);
}

// Empty when one of them can't be evaluated. The outline manager owns the points.
QList<ZuSBESelectableObj*> pointsAt(ZuSBEPolygonManager& outline, const QStringList& formulas)
{
    QList<ZuSBESelectableObj*> points;
    for (const QString& formula : formulas) {
        // One formula without a point gives up the whole row, so a row is never laid with gaps or
        // with texts shifted to the wrong places.
        ZuAssistPoint* point = outline.getGeoPointByFormula(formula, true);
        if (!point)
            return {};
        points.append(point);
    }
    return points;
}

// Creates the bars of one row.
class RowOfBars
{
public:
    RowOfBars(ZuSBESectionBarEO& section, const QString& lineFormula, const ZuSBECreateBarState& state)
        : m_section(section), m_lineFormula(lineFormula), m_state(state)
    {
    }

    QStringList placesFor(const ZuSBEBarInfoEO& info) const
    {
        return placesOfNewRow(m_section, info, m_lineFormula, m_state.startEnd);
    }

    // The new bar has no ID and is not in the section yet, so it can serve as a trial and be
    // dropped without a trace there. It is marked as laid by number, which addAsOne may change.
    std::unique_ptr<ZuSBEPointBarEO> newBar(const QString& text,
                                            const QList<ZuSBESelectableObj*>& points) const
    {
        IZuSBEBarBuilder* builder = m_section.getBarBuilder();
        auto bar = std::make_unique<ZuSBEPointBarEO>(
            builder, ZuSBEBarEO::kNoID, ZuSBEBarInfoEO::createSBEBarInfo(builder, text, PointBar), points,
            m_lineFormula);
        bar->setPointBarBizType(m_state.getBarBizType(PointBar));
        bar->setIsByNum(true);
        return bar;
    }

    ZuSBEBarEO* add(std::unique_ptr<ZuSBEPointBarEO> bar) const
    {
        // ID and point names are given only when a bar really enters the section, so a rejected
        // trial row needs neither. The section then takes over ownership, and the returned pointer
        // is for use only.
        bar->SetSBEID(m_section.getBarID());
        m_section.nameAssistPoints(bar->getGeoObjs());
        return m_section.addPointBar(std::move(bar));
    }

    // One bar entity for all places, laid out again at every recalculation.
    ZuSBEBarEO* addAsOne(std::unique_ptr<ZuSBEPointBarEO> row, bool isBySpacing) const
    {
        row->setIsByNum(!isBySpacing);
        // The start/end code is kept with the row because hasRoomForRow later rebuilds the
        // creation state from it.
        row->setHaveStartEnd(m_state.startEnd);
        return add(std::move(row));
    }

    ZuSBEBarEO* addOneByOne(const ZuSBEBarInfoEO& info, const QList<ZuSBESelectableObj*>& points) const
    {
        ZuSBEBarEO* last = nullptr;
        for (int i = 0; i < points.size(); ++i) {
            // Each point gets the text of the bar with the same index. The first empty text ends
            // the row and leaves further points without a bar; if that is already the first one,
            // the result is null.
            const QString text = ZuSBEPointBarParseRule::getBarInfoTextOfBar(&info, i);
            if (text.isEmpty())
                break;
            auto bar = newBar(text, {points[i]});
            // On columns a bar of a row is marked as lying on an edge; for other element types the
            // location is left as created.
            if (isColumnElementType(m_section.getElementType()))
                bar->setPointBarLocation(PointBarOnEdge);
            last = add(std::move(bar));
        }
        return last;
    }

private:
    // These are references, so section, formula and state must outlive this object. It is meant to
    // be used within a single call, not stored.
    ZuSBESectionBarEO& m_section;
    const QString& m_lineFormula;
    const ZuSBECreateBarState& m_state;
};

// Overlap tests of a row ignore deleted bars, while checkBarOverLapped still counts them.
enum class DeletedBars { LeftOut, Included };

BarCircles circlesOf(const ZuSBESectionBarEO& section, const ZuSBEBarEO* skipped, DeletedBars deletedBars)
{
    BarCircles circles;
    for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
        if (bar == skipped || (bar->isDeleted() && deletedBars == DeletedBars::LeftOut))
            continue;
        // A bar entity can have several points, each with its own diameter, so every point becomes
        // a circle of its own.
        for (int i = 0; i < bar->getPointCount(); ++i)
            circles.add(bar->getPoint(i), bar->getDiameter(i));
    }
    return circles;
}

bool doBarsOverlap(const ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& info, const ZuSBEPointBarEO& row,
                   const ZuSBEBarEO* skipped)
{
    BarCircles circles = circlesOf(section, skipped, DeletedBars::LeftOut);
    for (int i = 0; i < row.getPointCount(); ++i) {
        const double ownDiameter = row.getDiameter(i);
        // A point without a diameter of its own takes the first one of the description; with 0 it
        // would take up no room in the test.
        const double diameter = ownDiameter == 0 ? info.getDiameter(0) : ownDiameter;
        if (circles.overlaps(row.getPoint(i), diameter))
            return true;
        // Added after its own test, or the point would collide with itself. Later points are thus
        // tested against earlier ones of the same row: with a diameter of 25 and centres 20 apart,
        // the second point already overlaps the first.
        circles.add(row.getPoint(i), diameter);
    }
    return false;
}

// All bars of the row as one. Null, and the user is told why, when there is no room for them.
std::unique_ptr<ZuSBEPointBarEO> planRow(const ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& info,
                                         const RowOfBars& bars, bool isChecked,
                                         const ZuSBEPointBarEO* replaced)
{
    const QStringList places = bars.placesFor(info);
    if (places.isEmpty()) {
        // Only a description with a spacing gets this message. A row given by count that has no
        // places ends without one, and so does a row whose points can't be found below.
        if (ZuSBEPointBarParseRule::hasSpaceInfo(&info, section.getElementType()))
            refuseEdit(kSpacingTooLong);
        return nullptr;
    }
    const auto points = pointsAt(*section.getSBEPolygonMgr(), places);
    if (points.isEmpty())
        return nullptr;
    // The trial carries the full description and all points, so the overlap test sees the row as
    // it would be laid.
    auto row = bars.newBar(info.getAsString(), points);
    // Without isChecked the row is accepted even where it overlaps. The replaced row is left out
    // of the test, since it would otherwise block its own successor.
    if (isChecked && doBarsOverlap(section, info, *row, replaced)) {
        refuseEdit(kBarAlreadyThere);
        return nullptr;
    }
    return row;
}

// Columns use Never, line members BySpacing and the RF types Always.
enum class StaysTogether { Never, BySpacing, Always };

ZuSBEBarEO* createRow(ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info, const QString& lineFormula,
                      const ZuSBECreateBarState& state, bool isChecked, StaysTogether together,
                      const ZuSBEPointBarEO* replaced = nullptr)
{
    if (missing(section, "pSBEEntityObj为空") || missing(info, "pBarInfo为空") ||
        missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return nullptr;

    const RowOfBars bars(*section, lineFormula, state);
    // Nothing has been added to the section up to this point, so a null here leaves its bars
    // untouched.
    auto row = planRow(*section, *info, bars, isChecked, replaced);
    if (!row)
        return nullptr;
    const bool isBySpacing = ZuSBEPointBarParseRule::hasSpaceInfo(info, section->getElementType());
    // On a line member a row by spacing stays one bar, while a row by count is split into single
    // bars.
    const bool isOneRow =
        together == StaysTogether::Always || (together == StaysTogether::BySpacing && isBySpacing);
    // When the bars are laid one by one, the trial row only lends its points and is destroyed on
    // return. The points survive because the outline manager owns them.
    return isOneRow ? bars.addAsOne(std::move(row), isBySpacing) : bars.addOneByOne(*info, row->getGeoObjs());
}

} // namespace

int ZuSBESelectedBarEditRule::getMultiPointBarCount(ZuSBEPolygonManager* outline, const ZuSBEBarInfoEO* info,
                                                    const QString& lineFormula)
{
    if (missing(outline, "pPolygonManager为空") || missing(info, "pBarInfo为空"))
        return 0;
    const int count = info->getCount();
    const int space = info->getSpace(kFirstSpacing);
    // Exactly one of count and spacing must be given. With both or neither the number of places is
    // undecided, and the answer is 0.
    if ((count > 0) == (space > 0))
        return 0;
    if (count > 0)
        return count;
    // parseLine works on a copy, so the caller's formula stays as it is.
    QString formula = lineFormula;
    hxr::CRefPtr<hxr::CCurve2d> line;
    // Only a description by spacing gets this far, so the length of the line decides. If the line
    // can't be parsed, count is returned, which is 0 or less here.
    return outline->parseLine(formula, line, {PointBar, info->getMaxDiameter()})
               ? countPlaces(line->Length(), space)
               : count;
}

hxr::CRefPtr<hxr::CCurve2d> ZuSBESelectedBarEditRule::getLineByFormula(ZuSBEPolygonManager* outline,
                                                                       const QString& formula)
{
    if (missing(outline, "pPolygonManager为空"))
        return nullptr;
    const hxr::CRefPtr<hxr::CCoedgeList> lines(outline->parseToWQNLines({formula}));
    // Only the first curve of the parsed formula is used, even if it yields more.
    return hxr::CRefPtr<hxr::CCurve2d>(lines->GetCurve(0));
}

int ZuSBESelectedBarEditRule::parseStartEndIndexByNum(bool isBySpacing, int startEnd, int& count, int& first,
                                                      int& last)
{
    // By spacing this is the final answer: a count of 5 gives 0 to 4, and a count of 0 gives a
    // last index of -1, an empty range. By count these are just starting values for the formula
    // rule, which decides by the start/end code.
    first = 0;
    last = count - 1;
    if (!isBySpacing)
        ZuSBEPointBarFormulaRule::parseStartEndIndexByNum(startEnd, count, first, last);
    return last;
}

void ZuSBESelectedBarEditRule::getPointBarInfo(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                               const QString& lineFormula, int startEnd,
                                               QStringList& formulas, QStringList& barTexts)
{
    if (missing(section, "pSBEEntityObj为空") || missing(info, "pBarInfoEO为空"))
        return;
    const QStringList positions = placesOfNewRow(*section, *info, lineFormula, startEnd);
    // Both lists grow together, so position and text share an index if the lists had equal length
    // before. They are not cleared, and an empty text is appended too, whereas addOneByOne stops
    // there.
    for (int i = 0; i < positions.size(); ++i) {
        formulas.append(positions[i]);
        barTexts.append(ZuSBEPointBarParseRule::getBarInfoTextOfBar(info, i));
    }
}

ZuSBEBarEO* ZuSBESelectedBarEditRule::createMultiPointBar(ZuSBESectionBarEO* section,
                                                          const ZuSBEBarInfoEO* info,
                                                          const QString& lineFormula,
                                                          const ZuSBECreateBarState& state, bool isChecked)
{
    if (missing(section, "pSBEEntityObj为空"))
        return nullptr;
    const EnElmentType type = section->getElementType();
    // The element type picks the form of the row. A type that is none of the three gets no bars
    // and no message.
    if (isColumnElementType(type))
        return createMultiPointBarForNormal(section, info, lineFormula, state, isChecked);
    if (isCustomLineElementType(type))
        return createMultiPointBarForCustomLine(section, info, lineFormula, state, isChecked);
    return isRFElementType(type) ? createMultiPointBarForRF(section, info, lineFormula, state, isChecked)
                                 : nullptr;
}

ZuSBEBarEO* ZuSBESelectedBarEditRule::createMultiPointBarForNormal(ZuSBESectionBarEO* section,
                                                                   const ZuSBEBarInfoEO* info,
                                                                   const QString& lineFormula,
                                                                   const ZuSBECreateBarState& state,
                                                                   bool isChecked)
{
    return createRow(section, info, lineFormula, state, isChecked, StaysTogether::Never);
}

ZuSBEBarEO* ZuSBESelectedBarEditRule::createMultiPointBarForCustomLine(
    ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info, const QString& lineFormula,
    const ZuSBECreateBarState& state, bool isChecked, const ZuSBEPointBarEO* replaced)
{
    // The replaced row matters only when isChecked is set; it is merely ignored in the overlap
    // test and not removed here.
    return createRow(section, info, lineFormula, state, isChecked, StaysTogether::BySpacing, replaced);
}

ZuSBEBarEO* ZuSBESelectedBarEditRule::createMultiPointBarForRF(ZuSBESectionBarEO* section,
                                                               const ZuSBEBarInfoEO* info,
                                                               const QString& lineFormula,
                                                               const ZuSBECreateBarState& state,
                                                               bool isChecked)
{
    return createRow(section, info, lineFormula, state, isChecked, StaysTogether::Always);
}

bool ZuSBESelectedBarEditRule::hasRoomForRow(ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& info,
                                             const ZuSBEPointBarEO& row)
{
    // The state is rebuilt from the row itself, so the new description is tried with the same kind
    // of bar, line and start/end code.
    const ZuSBECreateBarState state(PointBar, row.getPointBarBizType(), row.getHaveStartEnd());
    // This is a rehearsal: the planned row is destroyed at once and the section gets no bar. The
    // check is always on, and the present row is not in the way of its own new form.
    return planRow(section, info, {section, row.getMultiFormula(), state}, true, &row) != nullptr;
}

bool ZuSBESelectedBarEditRule::checkBarInOneSBEBar(const ZuSBEBarEO* bar, const hxr::CVec2<double>* centre,
                                                   double diameter, int skippedPoint, ZuSBEChekcType type,
                                                   bool showMessage)
{
    if (missing(bar, "pBar为空") || missing(centre, "pPoint为空"))
        return false;
    const auto* pointBar = dynamic_cast<const ZuSBEPointBarEO*>(bar);
    // The report comes last, so it is reached only after an overlap was found. Its answer is also
    // the result, and a bar that is not a point bar never gets that far.
    return pointBar && isInTheWay(*pointBar, *centre, diameter, skippedPoint) &&
           reportOverlap(type, showMessage);
}

bool ZuSBESelectedBarEditRule::checkBarPoint(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                             const hxr::CVec2<double>* centre, bool showMessage,
                                             double diameter, ZuSBEChekcType type, const ZuSBEBarEO* skipped)
{
    if (missing(section, "pSBEEntityObj为空") || missing(info, "pBarInfo为空") ||
        missing(centre, "pPoint为空"))
        return false;
    // The description serves only to supply a missing diameter, yet it must be given even when the
    // diameter is known.
    if (diameter == 0)
        diameter = info->getDiameter(0);
    for (const ZuSBEPointBarEO* bar : section->getPointBars()) {
        // The search ends at the first bar that yields true, so further overlaps are not reported
        // as well.
        if (bar != skipped && checkBarInOneSBEBar(bar, centre, diameter, kNoPoint, type, showMessage))
            return true;
    }
    return false;
}

bool ZuSBESelectedBarEditRule::checkMultiBar(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                             const ZuSBEBarEO* bar, ZuSBEChekcType type, bool showMessage)
{
    if (missing(section, "pSBEEntityObj为空") || missing(info, "pBarInfo为空") || missing(bar, "pBar为空"))
        return false;
    const auto* row = dynamic_cast<const ZuSBEPointBarEO*>(bar);
    // The row is passed as the skipped bar too. It may already belong to the section, and its
    // points would then collide with themselves.
    return row && doBarsOverlap(*section, *info, *row, row) && reportOverlap(type, showMessage);
}

bool ZuSBESelectedBarEditRule::checkBarOverLapped(const std::vector<hxr::CVec2<double>>& centres,
                                                  const std::vector<double>& diameters,
                                                  const ZuSBESectionBarEO* section, const ZuSBEBarEO* skipped)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    // An element type that can't have point bars answers true, as if there were no room, even for
    // empty lists.
    if (!canHavePointBars(section->getElementType()))
        return true;
    // Centres and diameters belong together by index, so lists of unequal length are not compared
    // at all and count as no overlap.
    if (centres.size() != diameters.size() || centres.empty())
        return false;
    // The circles are collected once for all centres. The new centres are not added to them, so
    // they are tested against the section but not against each other.
    const BarCircles circles = circlesOf(*section, skipped, DeletedBars::Included);
    for (std::size_t i = 0; i < centres.size(); ++i) {
        if (circles.overlaps(centres[i], diameters[i]))
            return true;
    }
    return false;
}
