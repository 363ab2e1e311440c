// Writes the paths of line bars as geometry formulas, one for each segment, from the point bars that they run
// around; an id of -1 stands for a place without a bar. The segments keep outside the bars; without an
// outline they run through their centres. What can't be laid out gives an empty list.
// Without state, and never changes the section.
// Only hosts call complementRectLinesFormulaByTwoPoints, getNoClosePolyLinesFormula, getScaleTypePt and
// getScaleTypePtByLineFormula.

#pragma once

#include "DomainModel/BusinessRules/FormulaRule/AlignSide.h"

#include <QStringList>

class ZuAssistLine;
class ZuAssistPoint;
class ZuSBEPolygonManager;
class ZuSBESectionBarEO;
namespace hxr {
class CCoedgeList;
class CPolygon;
} // namespace hxr

class ZuSBELineFormulaRule
{
public:
    // How each segment of a mixed path runs, and through how many bars
    enum SegmentKind : int { StraightSegment = 0, ArcSegment = 5, CircleSegment = 8 };

    // revertSide: the answer of IZuSBEBarBuilder::needRevertAlignSide, true for everything but columns.

    // One straight segment, between the first two bars or points
    static QStringList getLineFormula(const QList<int>& barIDs, const ZuSBESectionBarEO* section,
                                      bool revertSide);
    static QStringList getLineFormula(const QStringList& points, const QList<int>& barIDs,
                                      const ZuSBESectionBarEO* section, bool revertSide);
    // Segments of several kinds; empty when one of them has another kind or another number of bars.
    static QStringList getLineFormula(const QList<QList<int>>& barIDsOfSegments, const QList<int>& kinds,
                                      const ZuSBESectionBarEO* section, bool revertSide);

    // Rectangles: four corners in order. One so flat that two sides would coincide is a single segment.
    static QStringList getRectLinesFormula(const QStringList& corners, const QList<int>& barIDs,
                                           const ZuSBESectionBarEO* section, bool revertSide);
    static QStringList getRectLinesFormulaByAlignBars(const QList<int>& barIDs,
                                                      const ZuSBESectionBarEO* section, bool revertSide);
    // Upright rectangles from the corners 0 and 2. The lists have four entries and get the others.
    static QStringList getRectLinesFormulaByTwoPoints(QStringList& corners, QList<int>& barIDs,
                                                      const ZuSBESectionBarEO* section, bool revertSide);
    static QStringList getRectLinesFormulaByAlignBarsTwoPoints(QList<int> barIDs,
                                                               const ZuSBESectionBarEO* section,
                                                               bool revertSide);
    static void complementRectLinesFormulaByTwoPoints(QStringList& corners, QList<int>& barIDs,
                                                      const ZuSBESectionBarEO* section);

    // Other shapes
    static QStringList getPolyLinesFormula(const QList<int>& barIDs, const ZuSBESectionBarEO* section,
                                           bool revertSide); // closed
    static QStringList getNoClosePolyLinesFormula(const QStringList& points, const ZuSBESectionBarEO* section,
                                                  bool revertSide);
    static QStringList getCircleFormula(const QList<int>& barIDs, bool revertSide,
                                        const ZuSBESectionBarEO* section); // through three bars

    // Parts of the above. The formula of a place without a bar is empty.
    static QStringList getFormulaDataByAlignBars(const QList<int>& barIDs, const ZuSBESectionBarEO* section);
    static EnAlignByPointSide getAlignSegByLinesFormula(const hxr::CCoedgeList* path,
                                                        const hxr::CPolygon* outline, bool revertSide);
    // "((P)\(Q)\L)\(1\5\L)\(2\5\L)\AP": the segment beside the bars 1 and 2, for a line bar that will be 5.
    static QString formatLineFormula(const QString& segment, int startBarID, int endBarID, int lineBarID,
                                     bool isLeft);

    // Snap points for the cursor while a path is drawn from a base point: on the nearest guide line within
    // reach, else on an assist line, else on a drawn segment other than the last. Null when there is none.
    // The outline manager keeps the points.
    static ZuAssistPoint* calcIntPtByLine(ZuSBEPolygonManager* outline, const QString& basePoint,
                                          const hxr::CVec2<double>& cursor, const QStringList& drawnSegments,
                                          double reach); // where the cursor is
    static ZuAssistPoint* calcVerticalPtByLine(ZuSBEPolygonManager* outline, const QString& basePoint,
                                               const hxr::CVec2<double>& cursor,
                                               const QStringList& drawnSegments,
                                               double reach); // square to the base point
    // The formula of the point that calcIntPtByLine gives, or an empty one. It keeps nothing: for moves, too.
    static QString getFormulaOnLine(ZuSBEPolygonManager& outline, const hxr::CVec2<double>& cursor,
                                    const QStringList& drawnSegments, double reach);
    // Snap points on a given line: a guide or assist line, or a drawn segment.
    static ZuAssistPoint* getScaleTypePt(const hxr::CVec2<double>& place, const ZuAssistLine* line,
                                         ZuSBEPolygonManager* outline);
    static ZuAssistPoint* getScaleTypePtByLineFormula(const hxr::CVec2<double>& place, const QString& line,
                                                      ZuSBEPolygonManager* outline);
    static ZuAssistPoint* getVerticalTypePt(ZuSBEPolygonManager* outline, const QString& basePoint,
                                            const ZuAssistLine* line, const hxr::CVec2<double>& foot);
    static ZuAssistPoint* getVerticalTypePtByLineFormula(ZuSBEPolygonManager* outline,
                                                         const QString& basePoint, const QString& line,
                                                         const hxr::CVec2<double>& base);
};
