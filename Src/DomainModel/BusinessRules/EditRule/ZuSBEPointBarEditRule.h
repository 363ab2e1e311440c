// Creates point bars: one at a place, those at the corners and along the sides, or all of a section from one text.
// Places are formulas, so the bars follow outline and covers. An operation lays all its bars or none, throws
// nothing and leaves the recalculation to its caller. Keeps nothing.
// Only hosts call createCornerBarInt, setCornerBar, sortRectPointBarForLimb, setCircleSidePointBar,
// placeVertBarsOnRectEdge, placeVertBarsOnPolygonEdge and createPolyEdgeBars.

#pragma once

#include "DomainModel/InputObject/ZuSBECreateBarState.h"

#include <QList>
#include <QStringList>

class ZuAssistPoint;
class ZuSBEPointBarEO;
class ZuSBEPolygonManager;
class ZuSBESectionBarEO;
class ZuSideLine;
namespace hxr {
class CPolygon;
}

class ZuSBEPointBarEditRule
{
public:
    // One bar, whatever stands at its place. Here and below the section owns the new bars.
    static ZuSBEPointBarEO* createPointBar(ZuSBESectionBarEO* section, const QString& formula,
                                           const QString& text, const ZuSBECreateBarState& state);

    // The corner bars of a column from the section's current description, in place of the former ones. Once its
    // count is used up, further corners get its last bar; occupied corners are passed over.
    static bool createMultiCornerBar(ZuSBESectionBarEO* section, const ZuSBECreateBarState& state);
    static ZuSBEPointBarEO* createCornerBarInt(ZuSBESectionBarEO* section, int guideLine1, int guideLine2,
                                               int& remainingCount, int& barIndex,
                                               const ZuSBECreateBarState& state);
    static ZuSBEPointBarEO* createCornerBar(ZuSBESectionBarEO* section, const QString& formula,
                                            int& remainingCount, int& barIndex,
                                            const ZuSBECreateBarState& state);
    // True when the two get no corner bar: they are arcs of one circle.
    static bool validCornerline(const ZuSBEPolygonManager* outline, int guideLine1, int guideLine2);

    // Corner and side bars from texts, beside the bars that are there. A blank text is true and adds none.
    static ZuSBEPointBarEO* setCornerBar(ZuSBESectionBarEO* section, const QString& formula,
                                         const QString& oneBarText);
    static bool setMultiCornerBar(ZuSBESectionBarEO* section, const QString& text); // at most one a corner
    static QList<ZuSBEPointBarEO*> setSideBar(ZuSBESectionBarEO* section, const QString& sideFormula,
                                              const QString& text, bool arrangeByDiameter);
    static bool setMultiSideBar(ZuSBESectionBarEO* section, const QString& text); // shared by length
    // By count or by spacing; the side is an index of the side lines.
    static bool setMultiSideBar(ZuSBESectionBarEO* section, const QString& text, int side);
    static QList<ZuSideLine*> determineLayoutPriority(const QList<ZuSideLine*>& sides); // outer ones first
    static void sortRectPointBarForLimb(ZuSBESectionBarEO* section); // corners, sides 3, 1, 0, 2, others

    // All point bars anew; a blank text deletes them. The user is told when they do not fit.
    static bool createRectangleBars(ZuSBESectionBarEO* section, const QString& text,
                                    const ZuSBECreateBarState& state);
    static bool createCircleBars(ZuSBESectionBarEO* section, const QString& text,
                                 const ZuSBECreateBarState& state);
    static bool createAbnormityBars(ZuSBESectionBarEO* section, const QString& text,
                                    const ZuSBECreateBarState& state);

    // Parts of these layouts, beside the bars that are there. The bars take the texts from the index on.
    static bool setCircleSidePointBar(const QString& text, ZuSBESectionBarEO* section,
                                      const ZuSBECreateBarState& state);
    static bool placeVertBarsOnRectEdge(ZuSBESectionBarEO* section, int count, int textIndex,
                                        const QStringList& oneBarTexts, const ZuSBECreateBarState& state);
    static bool placeVertBarsOnPolygonEdge(ZuSBESectionBarEO* section, hxr::CPolygon* offsetOutline,
                                           const QList<ZuAssistPoint*>& corners, int count, int textIndex,
                                           int loopLength, const QStringList& oneBarTexts, int loop,
                                           const ZuSBECreateBarState& state);
    static bool createPolyEdgeBars(ZuSBESectionBarEO* section, const QString& edgeFormula, int count,
                                   int& textIndex, const QStringList& oneBarTexts,
                                   const ZuSBECreateBarState& state);
};
