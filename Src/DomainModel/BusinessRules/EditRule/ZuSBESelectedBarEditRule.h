// Lays point bars along a line of the section, tells whether new or moved point bars overlap others, and gives
// selected bars another description. Positions are formulas that name a point at a share of the line's length.
// Start/end codes are those of ZuSBECreateBarState. Keeps nothing.
// Only hosts call getLineByFormula, parseStartEndIndexByNum and checkMultiBar.

#pragma once

#include "DomainModel/BusinessRules/EditRule/ZuSBEChekcType.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "Geometry/CCurve2d.h"

#include <QStringList>

#include <vector>

class ZuSBEBarEO;
class ZuSBEBarInfoEO;
class ZuSBEPointBarEO;
class ZuSBEPolygonManager;
class ZuSBESectionBarEO;

class ZuSBESelectedBarEditRule
{
public:
    // How many equal places a row has, by spacing with both ends; 0 when the description does not tell.
    static int getMultiPointBarCount(ZuSBEPolygonManager* outline, const ZuSBEBarInfoEO* info,
                                     const QString& lineFormula);
    // A curve of its own, or null.
    static hxr::CRefPtr<hxr::CCurve2d> getLineByFormula(ZuSBEPolygonManager* outline, const QString& formula);
    // By spacing all places, by count those of ZuSBEPointBarFormulaRule. Returns last.
    static int parseStartEndIndexByNum(bool isBySpacing, int startEnd, int& count, int& first, int& last);
    // Appends position and text of every bar of the row.
    static void getPointBarInfo(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                const QString& lineFormula, int startEnd, QStringList& formulas,
                                QStringList& barTexts);
    // Returns the last new bar. Null, with the bars as they were, when there is nothing to lay or when a checked
    // bar would overlap another. Of that, and of a spacing too long for the line, the user has been told.
    static ZuSBEBarEO* createMultiPointBar(ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                           const QString& lineFormula, const ZuSBECreateBarState& state,
                                           bool isChecked);
    // On columns every place gets a bar of its own, on line members only by count; the last form makes one row.
    // A row that the new bars replace is not in their way.
    static ZuSBEBarEO* createMultiPointBarForNormal(ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                                    const QString& lineFormula,
                                                    const ZuSBECreateBarState& state, bool isChecked);
    static ZuSBEBarEO* createMultiPointBarForCustomLine(ZuSBESectionBarEO* section,
                                                        const ZuSBEBarInfoEO* info,
                                                        const QString& lineFormula,
                                                        const ZuSBECreateBarState& state, bool isChecked,
                                                        const ZuSBEPointBarEO* replaced = nullptr);
    static ZuSBEBarEO* createMultiPointBarForRF(ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                                                const QString& lineFormula, const ZuSBECreateBarState& state,
                                                bool isChecked);
    // Whether the row can get this description; the user is told why not.
    static bool hasRoomForRow(ZuSBESectionBarEO& section, const ZuSBEBarInfoEO& info,
                              const ZuSBEPointBarEO& row);

    // Whether a bar at the centre would overlap one of another bar's points, or any point bar of the section. A
    // diameter of 0 stands for that of the description.
    static bool checkBarInOneSBEBar(const ZuSBEBarEO* bar, const hxr::CVec2<double>* centre, double diameter,
                                    int skippedPoint, ZuSBEChekcType type, bool showMessage);
    static bool checkBarPoint(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                              const hxr::CVec2<double>* centre, bool showMessage, double diameter,
                              ZuSBEChekcType type, const ZuSBEBarEO* skipped);
    // The points of a row against each other and against the section.
    static bool checkMultiBar(const ZuSBESectionBarEO* section, const ZuSBEBarInfoEO* info,
                              const ZuSBEBarEO* bar, ZuSBEChekcType type, bool showMessage);
    // Many bars against the section; null skips none.
    static bool checkBarOverLapped(const std::vector<hxr::CVec2<double>>& centres,
                                   const std::vector<double>& diameters, const ZuSBESectionBarEO* section,
                                   const ZuSBEBarEO* skipped);

    // Gives every selected point bar its part of the new text; the old text is what they have now. How many there
    // are and how they are grouped can't change: the user is told. A row that is laid anew is replaced in the list.
    using Bars = std::vector<ZuSBEBarEO*>;
    static bool changeSelectBarInfo(ZuSBESectionBarEO* section, Bars& bars, const QString& oldText,
                                    const QString& newText);
    static bool changeSelectBarInfoForColumn(ZuSBESectionBarEO* section, Bars& bars, const QString& oldText,
                                             const QString& newText);
    static bool changeSelectBarInfoForNormal(ZuSBESectionBarEO* section, Bars& bars, const QString& oldText,
                                             const QString& newText);
    static bool changeSelectBarInfoForRF(ZuSBESectionBarEO* section, Bars& bars, const QString& oldText,
                                         const QString& newText);
    static bool modifyLineBarInfo(ZuSBESectionBarEO* section, Bars& bars, const QString& text);
    // The first point bar with this text; the second form passes the used ones over and appends its answer.
    static ZuSBEPointBarEO* getSBEPointBar(const QString& text, const Bars& bars);
    static ZuSBEPointBarEO* getSBEPointBar(const QString& text, const Bars& bars, Bars& usedBars);
};
