/*
 * Turns bar IDs or point formulas into the path formulas of line bars. Each family of methods
 * fills a Path with segments and the pair of bar IDs for each, and alignToBars then settles one
 * side for the whole path and writes one formula per pair. Rectangles take more steps: getDiagonal
 * reads corners 0 and 2, completeRectangle fills in what the two-point methods leave open, and
 * composeRectangle builds the sides. Completing has to come before composing, because composing
 * reads the lists that completing has written. Input that is too short or a null section ends in
 * an empty list or in unchanged arguments.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"

#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/PathTurn.h"
#include "Geometry/CPolygon.h"

#include <array>
#include <optional>

namespace {

using Point = hxr::CVec2<double>;

constexpr int kNoBar = ZuSBEBarEO::kNoID;
constexpr int kCorners = 4;
constexpr double kFlatRectangle = 5; // a rectangle narrower than this is a line
constexpr const char* kTooFewPoints = "strPoints为空";

// A path before it gets its side. ends may be shorter than segments but must not be longer:
// alignToBars walks over ends and takes the segment at the same position.
struct Path
{
    struct Ends
    {
        int startBarID;
        int endBarID;
    };

    QStringList segments; // straight through the bars
    QList<Ends> ends;     // the bars that each segment runs along
};

// Corners 0 and 2 of a rectangle as coordinates; they alone decide whether it is flat and where
// the corners 1 and 3 lie.
struct Diagonal
{
    Point a;
    Point c;
};

// Without an outline or its polygon the segments come back as they are, with no braces, side or
// bar IDs. With one, each entry of ends gives a formula, and a segment that has no entry is
// dropped with a warning.
QStringList alignToBars(const Path& path, const ZuSBESectionBarEO& section, bool revertSide)
{
    ZuSBEPolygonManager* outline = section.getSBEPolygonMgr();
    if (path.segments.isEmpty() || missing(outline, "pSBEPolygonMgr为空") ||
        missing(outline->getPolygon(), "pPolygon为空"))
        return path.segments;

    // The segments are parsed together, so one side holds for the whole path instead of one for
    // each segment.
    const hxr::CRefPtr<hxr::CCoedgeList> curves(outline->parseToWQNLines(path.segments));
    const EnAlignByPointSide side =
        ZuSBELineFormulaRule::getAlignSegByLinesFormula(curves.get(), outline->getPolygon(), revertSide);
    const bool isLeft = resolveAlignSideFlag(side, true);

    QStringList aligned;
    // The number of formulas written so far is the index of the next segment. Each formula carries
    // the ID that the section will give next, so the result fits only the line bar that is created
    // next.
    for (const Path::Ends& ends : path.ends)
        aligned.append(ZuSBELineFormulaRule::formatLineFormula(
            path.segments[aligned.size()], ends.startBarID, ends.endBarID, section.getNextBarID(), isLeft));
    if (aligned.size() < path.segments.size())
        pelk::debugWarn(kTooFewPoints);
    return aligned;
}

// The keyword of a mixed path's segment; empty for an unknown kind or another number of bars.
QString getSegmentKeyword(int kind, int barCount)
{
    struct Form
    {
        int kind;
        int barCount;
        const QString& keyword;
    };
    static const Form forms[] = {{ZuSBELineFormulaRule::StraightSegment, 2, KW_LINE},
                                 {ZuSBELineFormulaRule::ArcSegment, 3, KW_ARC},
                                 {ZuSBELineFormulaRule::CircleSegment, 3, KW_CIRCLE}};
    // Kind and number must both match: kind 5 with three bars is an arc, but with two bars it
    // falls through to the empty keyword, at which getLineFormula gives up the whole path.
    for (const Form& form : forms) {
        if (form.kind == kind && form.barCount == barCount)
            return form.keyword;
    }
    return {};
}

// Needs at least three corners because it reads corners[2]. A result also tells the callers that
// the section isn't null, and they dereference it without asking again.
std::optional<Diagonal> getDiagonal(const QStringList& corners, const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return std::nullopt;
    if (corners.size() <= 2) {
        pelk::debugWarn(kTooFewPoints);
        return std::nullopt;
    }
    Diagonal diagonal;
    // Copies, so that nothing the parser does to its argument reaches the caller's corners.
    QString a = corners[0], c = corners[2];
    section->getSBEPolygonMgr()->parseToWQNPoint(a, diagonal.a);
    section->getSBEPolygonMgr()->parseToWQNPoint(c, diagonal.c);
    return diagonal;
}

// Expects all four corners to be filled in. The diagonal must belong to the same corners, as it is
// not read from them again.
QStringList composeRectangle(const QStringList& corners, const QList<int>& barIDs, const Diagonal& diagonal,
                             const ZuSBESectionBarEO& section, bool revertSide)
{
    if (corners.size() < kCorners) {
        pelk::debugWarn(kTooFewPoints);
        return {};
    }

    Path path;
    // The difference has a sign that depends on which corner was given first, hence the absolute
    // values. From (0, 0) to (400, 3) the height 3 is below 5 and one segment from corner 0 to
    // corner 2 is left; to (400, 300) there are four sides.
    const Point size = diagonal.c - diagonal.a;
    if (std::abs(size.x) < kFlatRectangle || std::abs(size.y) < kFlatRectangle) {
        path.segments.append(getStraightLineFormula(corners[0], corners[2]));
        // The single segment joins opposite corners, so its bars are those at 0 and 2, not the
        // neighbours 0 and 1.
        if (barIDs.size() > 2)
            path.ends.append({barIDs[0], barIDs[2]});
    } else {
        for (int i = 0; i < kCorners; ++i) {
            // The remainder closes the rectangle: for i = 3 the side runs from corner 3 back to
            // corner 0.
            path.segments.append(getStraightLineFormula(corners[i], corners[(i + 1) % kCorners]));
            // The last ID is paired with the first one: IDs 7, 8, 9, 10 give the pairs 7-8, 8-9,
            // 9-10 and 10-7.
            if (i < barIDs.size())
                path.ends.append({barIDs[i], barIDs.value(i + 1, barIDs[0])});
        }
    }
    // If the ID check fails, the plain segments are returned and no entry in ends is needed for
    // them.
    return hasNonNegativeIndex(barIDs) ? alignToBars(path, section, revertSide) : path.segments;
}

// Writes into the caller's lists. With four IDs, all of them are replaced by the bars nearest to
// the corners, those at 0 and 2 included. Of the corner formulas only 1 and 3 are replaced, and
// only when there are four; the given ones at 0 and 2 stay. With fewer than four IDs nothing
// changes.
void completeRectangle(QStringList& corners, QList<int>& barIDs, const Diagonal& diagonal,
                       const ZuSBESectionBarEO& section)
{
    const bool hasAllIDs = barIDs.size() >= kCorners;
    const bool hasAllCorners = hasAllIDs && corners.size() >= kCorners;
    if (!hasAllIDs)
        pelk::debugWarn(kTooFewPoints);
    if (!hasAllCorners)
        pelk::debugWarn("nAlignBars为空");
    if (!hasAllIDs)
        return;

    // Corners 0 and 2 leave two ways to go round an upright rectangle; getRectCornerOrder chooses
    // which of the open corners is b, the second, and which is d, the fourth.
    const auto [a, c] = diagonal;
    Point b, d;
    getRectCornerOrder(a, c, b, d);
    // Remembers which of the two open corners b is, since the formula of a corner without a bar
    // has to say whose x it takes.
    const bool hasBXOfA = b == Point(a.x, c.y);
    const std::array<Point, kCorners> places{a, b, c, d};
    for (int i = 0; i < kCorners; ++i) {
        // Tells which of the bar's formulas belongs to the point that was found, as a bar can have
        // more than one.
        int index = -1;
        const ZuSBEPointBarEO* bar = section.getNearestPointBar(places[i], index);
        barIDs[i] = bar ? bar->getSBEID() : kNoBar;
        // Only the odd places are open. The last argument is true for the corner that has its x
        // from corner 0: when b has it, that is i = 1 and not i = 3; otherwise it is i = 3.
        if (hasAllCorners && i % 2 == 1)
            corners[i] = bar ? bar->getFormula(index)
                             : getLessPointFormula(corners[0], corners[2], (i == 1) == hasBXOfA);
    }
}

} // namespace

// Fewer than two IDs give fewer than two formulas and so end at the length check of the overload
// below.
QStringList ZuSBELineFormulaRule::getLineFormula(const QList<int>& barIDs, const ZuSBESectionBarEO* section,
                                                 bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    return getLineFormula(getFormulaDataByAlignBars(barIDs, section), barIDs, section, revertSide);
}

// With an outline, fewer than two IDs give an empty list, because the segment then has no ends. A
// place without a bar therefore has to be passed as kNoBar and not left out.
QStringList ZuSBELineFormulaRule::getLineFormula(const QStringList& points, const QList<int>& barIDs,
                                                 const ZuSBESectionBarEO* section, bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    if (points.size() < 2) {
        pelk::debugWarn(kTooFewPoints);
        return {};
    }
    Path path;
    path.segments.append(getStraightLineFormula(points[0], points[1]));
    if (barIDs.size() >= 2)
        path.ends.append({barIDs[0], barIDs[1]});
    return alignToBars(path, *section, revertSide);
}

// The two lists belong together by position, so different lengths are refused before the loop
// indexes kinds. One segment that can't be written empties the whole result: a path with a gap
// would no longer be the same path.
QStringList ZuSBELineFormulaRule::getLineFormula(const QList<QList<int>>& barIDsOfSegments,
                                                 const QList<int>& kinds, const ZuSBESectionBarEO* section,
                                                 bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    if (kinds.size() != barIDsOfSegments.size()) {
        pelk::debugWarn("pSBEEntityObj为空");
        return {};
    }
    Path path;
    for (const QList<int>& barIDs : barIDsOfSegments) {
        const QString keyword = getSegmentKeyword(kinds[path.segments.size()], barIDs.size());
        // Also guards the reads of barIDs[0] and barIDs[1] below: a keyword is found only for two
        // or three bars.
        if (keyword.isEmpty())
            return {};
        path.segments.append(getSegmentFormula(getFormulaDataByAlignBars(barIDs, section), keyword));
        path.ends.append({barIDs[0], barIDs[1]});
    }
    return alignToBars(path, *section, revertSide);
}

QStringList ZuSBELineFormulaRule::getRectLinesFormula(const QStringList& corners, const QList<int>& barIDs,
                                                      const ZuSBESectionBarEO* section, bool revertSide)
{
    // getDiagonal has checked the section, so it can be dereferenced when there is a diagonal.
    const std::optional<Diagonal> diagonal = getDiagonal(corners, section);
    return diagonal ? composeRectangle(corners, barIDs, *diagonal, *section, revertSide) : QStringList();
}

QStringList ZuSBELineFormulaRule::getRectLinesFormulaByAlignBars(const QList<int>& barIDs,
                                                                 const ZuSBESectionBarEO* section,
                                                                 bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    return getRectLinesFormula(getFormulaDataByAlignBars(barIDs, section), barIDs, section, revertSide);
}

// The caller gets the completed corners and IDs back through its own lists, along with the path.
QStringList ZuSBELineFormulaRule::getRectLinesFormulaByTwoPoints(QStringList& corners, QList<int>& barIDs,
                                                                 const ZuSBESectionBarEO* section,
                                                                 bool revertSide)
{
    const std::optional<Diagonal> diagonal = getDiagonal(corners, section);
    if (!diagonal)
        return {};
    completeRectangle(corners, barIDs, *diagonal, *section);
    return composeRectangle(corners, barIDs, *diagonal, *section, revertSide);
}

// The IDs are taken by value because completing overwrites them; the caller's list keeps its open
// places.
QStringList ZuSBELineFormulaRule::getRectLinesFormulaByAlignBarsTwoPoints(QList<int> barIDs,
                                                                          const ZuSBESectionBarEO* section,
                                                                          bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    // Open places give empty formulas here, which keeps the list at the length that completing
    // needs. Those at 1 and 3 are then filled.
    QStringList corners = getFormulaDataByAlignBars(barIDs, section);
    return getRectLinesFormulaByTwoPoints(corners, barIDs, section, revertSide);
}

// For callers that want the four corners without a path. When the diagonal can't be had, the lists
// stay untouched.
void ZuSBELineFormulaRule::complementRectLinesFormulaByTwoPoints(QStringList& corners, QList<int>& barIDs,
                                                                 const ZuSBESectionBarEO* section)
{
    if (const std::optional<Diagonal> diagonal = getDiagonal(corners, section))
        completeRectangle(corners, barIDs, *diagonal, *section);
}

QStringList ZuSBELineFormulaRule::getPolyLinesFormula(const QList<int>& barIDs,
                                                      const ZuSBESectionBarEO* section, bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    // One formula comes back for each ID, so the indexes of points are valid for barIDs, too.
    const QStringList points = getFormulaDataByAlignBars(barIDs, section);
    Path path;
    for (int i = 0; i < points.size(); ++i) {
        // The last point leads back to the first. An empty list never gets here, so there is no
        // remainder by zero.
        const int next = (i + 1) % points.size();
        path.segments.append(getStraightLineFormula(points[i], points[next]));
        path.ends.append({barIDs[i], barIDs[next]});
    }
    return alignToBars(path, *section, revertSide);
}

QStringList ZuSBELineFormulaRule::getNoClosePolyLinesFormula(const QStringList& points,
                                                             const ZuSBESectionBarEO* section,
                                                             bool revertSide)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    Path path;
    for (int i = 1; i < points.size(); ++i) {
        path.segments.append(getStraightLineFormula(points[i - 1], points[i]));
        // The entry is needed although there are no bars: a segment without ends would be dropped.
        // formatLineFormula puts the line bar's own ID in place of kNoBar. Four points give three
        // segments, a single point gives none.
        path.ends.append({kNoBar, kNoBar});
    }
    return alignToBars(path, *section, revertSide);
}

QStringList ZuSBELineFormulaRule::getCircleFormula(const QList<int>& barIDs, bool revertSide,
                                                   const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    if (barIDs.size() < 3) {
        pelk::debugWarn(kTooFewPoints);
        return {};
    }
    Path path;
    // Three points determine a circle; further IDs are ignored.
    path.segments.append(getSegmentFormula(getFormulaDataByAlignBars(barIDs.mid(0, 3), section), KW_CIRCLE));
    path.ends.append({barIDs[1], barIDs[2]}); // stored circles name these two
    return alignToBars(path, *section, revertSide);
}

// Keeps one entry for each ID, in the same order, even if the bar is not found. Callers index both
// lists with the same number, so an unknown bar must not shorten the result.
QStringList ZuSBELineFormulaRule::getFormulaDataByAlignBars(const QList<int>& barIDs,
                                                            const ZuSBESectionBarEO* section)
{
    QStringList formulas;
    if (missing(section, "pSBEEntityObj为空"))
        return formulas;
    for (int id : barIDs) {
        const ZuSBEPointBarEO* bar = section->getPointBarByID(id);
        formulas.append(bar ? bar->getFormula(0) : QString());
    }
    return formulas;
}

// Undecided is an answer of its own, given when an argument is null or when isInsideLeft finds
// none. Callers have to resolve it before they can write a formula.
EnAlignByPointSide ZuSBELineFormulaRule::getAlignSegByLinesFormula(const hxr::CCoedgeList* path,
                                                                   const hxr::CPolygon* outline,
                                                                   bool revertSide)
{
    const auto isLeft = path && outline ? ZuSBECommon::isInsideLeft(*path, *outline) : std::nullopt;
    if (!isLeft)
        return AlignSideUndecided;
    // The inequality turns the side round when revertSide is set: inside on the left gives left
    // without it and right with it, and inside on the right gives the opposite.
    return *isLeft != revertSide ? AlignSideLeft : AlignSideRight;
}

QString ZuSBELineFormulaRule::formatLineFormula(const QString& segment, int startBarID, int endBarID,
                                                int lineBarID, bool isLeft)
{
    // The tail that both ends share: the line bar's ID and the side.
    const QString end =
        FORMULA_LINE_SEP + intToStr(lineBarID) + (isLeft ? KW_LINE_SIDE_LEFT : KW_LINE_SIDE_RIGHT);
    // An end without a bar names the line bar itself: for line bar 5 on the left, kNoBar gives
    // "(5\5\L)" where bar 1 gives "(1\5\L)".
    const auto besideBar = [&](int barID) {
        return addBraces(intToStr(barID == kNoBar ? lineBarID : barID) + end);
    };
    return addBraces(segment) + FORMULA_LINE_SEP + besideBar(startBarID) + FORMULA_LINE_SEP +
           besideBar(endBarID) + KW_ALIGN_POINT_BAR_LINE;
}
