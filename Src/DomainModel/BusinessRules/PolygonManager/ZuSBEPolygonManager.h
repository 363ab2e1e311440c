// The outline manager of the section that the editor has open. From the outline and one cover for each edge it
// derives the guide lines and points, the side lines and the poly lines; formulas become points and curves here.
// The section root owns it. What it hands out stays its own and ends with the next rebuild.
// Only hosts call setPolyLines.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"
#include "DomainModel/BusinessRules/PolygonManager/OutlinePolyLines.h"
#include "DomainModel/ZuSBEGeoCommon/ZuSideLine.h"

#include <QHash>
#include <QStringList>

class KMemoryStream;
class ZuSBESectionBarEO;
struct AssistObjects;
namespace hxr {
class CCoedgeList;
}
namespace zu {
struct IZuSectionBarData;
}

class ZuSBEPolygonManager : private GuideObjectKeeper, private FormulaScope
{
public:
    ZuSBEPolygonManager(ZuSBESectionBarEO* owner, int version);
    virtual ~ZuSBEPolygonManager();
    ZuSBEPolygonManager(const ZuSBEPolygonManager&) = delete;
    ZuSBEPolygonManager& operator=(const ZuSBEPolygonManager&) = delete;

    // Outline: after a new one come its covers, then calcSectionPoly.
    void syncSectionPoly(const hxr::CPolygon* outline, hxr::CVec2<double> moveDir); // keeps a moved copy
    void calcSectionPoly(); // everything that is derived from outline and covers
    ZuSBESectionBarEO* getSectionBarEo() const { return m_pSBEEntity; }
    hxr::CPolygon* getPolygon() const { return m_pPoly.get(); }
    hxr::CCurve2d* getPolyLineByIndex(int index) const; // edge of the outline
    hxr::CVec2<double> getMoveDir() const { return m_moveDir; }
    double getLengthToTop(hxr::CVec2<double> point) const;
    double getLengthToBottom(hxr::CVec2<double> point) const; // negative above the bottom

    // Covers: value and formula for each edge. Indices outside the lists change nothing.
    void syncSectionDefBhc(double value, const QString& formula);
    void setOffsetForSeg(double value, const QString& formula, int index);
    void setOffsetForSeg(double value, int index);
    void setOffsetForSeg(const QString& formula, int index);
    void setMaxDiameterOffsetForSeg(double value); // every cover
    double getOffsetForSeg(int index) const;
    void reSetBhcs(const std::vector<double>& values) { m_bhcs = values; }
    std::vector<double>& bhcs() { return m_bhcs; }
    std::vector<QString>& bhcsFormula() { return m_bhcsFormula; }
    std::vector<QString> getAllBHCFormular() const { return m_bhcsFormula; }
    QString getBHCFormular(const QList<ZuSBESelectableObj*>& selected) const; // "" where they differ
    bool loadBHCFormulaFromStream(KMemoryStream* stream);
    bool loadBHCFormulaFromStream(const zu::IZuSectionBarData* data);

    // Guide lines and guide points; null outside their lists
    void createGuildLines();
    void calcGuildObjects(); // geometry of the guide lines, then all guide points
    void clearGuildPoints();
    void saveOldGuildPointObjs();
    int getGuildLineCount() const { return m_guildLines.size(); }
    ZuGuildLine* getGuildLineByIndex(int index) const { return m_guildLines.items().value(index); }
    QList<ZuGuildLine*> getGuildLines() const { return m_guildLines.items(); }
    // This one, or that of a side in line with its own that is nearer to the place.
    ZuGuildLine* getGuildLineBeside(hxr::CVec2<double> place, ZuGuildLine* line) const;
    const QList<ZuGuildLine*>& getGuildLineObjs() const { return m_guildLines.items(); }
    int getGuildPointCount() const { return m_guildPoints.size(); }
    ZuAssistPoint* getGuildPointByIndex(int index) const { return m_guildPoints.items().value(index); }
    // False inside the cover of another side, where a side in line with its own is nearer, and on the guide line of a cut
    // corner for one bar, but for its middle. Always true on virtual lines.
    bool isGuildPointOffered(const ZuAssistPoint& point) const;
    ZuAssistPoint* getOfferedGuildPointNear(hxr::CVec2<double> place) const; // the nearest; null without any
    // Of any side but these: their guide lines run out to their neighbours at a rounding.
    bool isInCover(hxr::CVec2<double> place, const QList<int>& ownSides) const;
    QList<ZuGuildPoint*> getCornerGuildPoints() const; // real corners, then pseudo corners
    // Appends the curves that run through the point.
    void getRelativeGuildLines(hxr::CVec2<double> point, std::vector<hxr::CCurve2d*>& curves) const;

    // Side lines
    void createSideLines();
    QList<ZuSideLine*> getSideLines() const { return m_sideLines.items(); }

    // Poly lines: the edges as objects to pick, virtual walls, virtual line and alignment lines
    void creatHorizontalPolyLines();
    QList<ZuPolyLine*> getPolyLines() const { return m_polyLines.lines(); }
    QList<ZuPolyLine*> getHorizontalPolyLines() const { return m_horizontalPolyLines.items(); }
    void setPolyLines(); // selected edges become virtual walls or solid again
    void addSelectedVirtualPolyLine(ZuSBESelectableObj* picked);
    void addVirtualPolyLine();
    QList<int> getListGuildIDs() const { return m_polyLines.virtualLineIDs(); }
    void setSelectedAlignPolyLine(ZuSBESelectableObj* picked);
    void setAlignPolyLine() { m_polyLines.makeAlignment(); }
    QList<int> getAlignPolyIDs() const { return m_polyLines.alignmentIDs(); }
    void lockPolyLineAlignID() { m_polyLineAlignIDLocked = true; }

    // Formulas: on success the text becomes canonical. Here and below, the bar is the one that they belong to; where
    // it is not told, it is the one that is being drawn.
    bool parsePoint(QString& formula, hxr::CVec2<double>& point);
    bool parsePoint(QString& formula, hxr::CVec2<double>& point, const PlacedNow& bar);
    bool parseLine(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve);
    bool parseLine(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve, const PlacedNow& bar);
    bool parseToWQNPoint(QString& formula, hxr::CVec2<double>& point); // a failure leaves the text alone too
    hxr::CCoedgeList* parseToWQNLines(const QStringList& formulas);    // new; without those that fail
    hxr::CCoedgeList* parseToWQNLines(const QStringList& formulas, const PlacedNow& bar);
    bool isMidPt(const ZuAssistPoint* point) const;

    // Assist objects: points and lines by name or formula; create evaluates and keeps what is not there yet
    ZuAssistPoint* getGeoPointByName(const QString& name) const { return m_pointByName.value(name); }
    ZuAssistPoint* getGeoPointByFormula(const QString& formula, bool create);
    ZuAssistLine* getGeoLineByFormula(const QString& formula, bool create);
    ZuAssistPoint* createGeoPoint(const QString& formula, const PlacedNow& bar);
    ZuAssistLine* createGeoLine(const QString& formula, const PlacedNow& bar);
    ZuAssistPoint* createAssistPointByFormula(hxr::CVec2<double> point, const QString& formula);
    QList<hxr::CVec2<double>> getIntersectPtsByLine(const hxr::CCurve2d* curve, const QStringList& formulas);
    int getAssistLineCount() const { return m_assistLines.size(); }
    ZuAssistLine* getAssistLineByIndex(int index) const { return m_assistLines[index]; }
    int getAssistPointCount() const { return m_assistPoints.size(); }
    ZuAssistPoint* getAssistPointByIndex(int index) const; // null outside the list

    // Recalculation of assist objects
    void clearAllAssists();
    AssistObjects assistObjects(const PlacedNow& bar = {}); // for the functions that keep them
    void recalcBarAssist(ZuSBESelectableObj* object, const QStringList& names);
    void recalcBarAssist(ZuSBESelectableObj* object, const QStringList& names, const PlacedNow& bar);

    // Only hosts call what follows; nothing in the editor does.
    void recalc(ZuSBESelectableObj* object);
    void setMoveDir(const hxr::CVec2<double>& moveDir) { m_moveDir = moveDir; } // the outline stays
    void reSetBhcFormulars(const std::vector<QString>& formulas) { m_bhcsFormula = formulas; }
    void saveBHCFormulaToStream(KMemoryStream* stream) const;
    ZuGuildLine* getGuildLineBySeg(int segment) const { return m_guildLines.items().value(segment); }
    QList<ZuGuildPoint*> getCornerGuildPointNonOverlap() const; // the first of those that nearly coincide
    int getCornerCountNonOverlap() const { return getCornerGuildPointNonOverlap().size(); }
    QStringList getGuildSegStringByOldGuideLineIndex(int index) const;
    QList<int> getVirtualWallIDs() { return m_polyLines.rememberVirtualWalls(); }
    bool isLineContinuous(const std::set<int>& ids) const { return m_polyLines.formsOneRun(ids); }
    bool isSelectPolyValid() const { return m_polyLines.canToggleSelectedWalls(); }
    void clearGuildIDs() { m_polyLines.setVirtualLineIDs({}); }
    void unLockPolyLineAlignID() { m_polyLineAlignIDLocked = false; }
    void loadPolyLineGuildIDsForFileVersionUpgrade(const QString& text); // "3;5"
    ZuAssistLine* getGeoLineByName(const QString& name) const { return m_lineByName.value(name); }
    int getAssistLineID() { return m_assistLineId++; }
    // Without effect
    std::vector<hxr::CVec2<double>> parsePoints(const QString&) const { return {}; }
    bool savePolyLineParameter() const;
    void loadPolyLineGuildIDsForUpgrade(int, const QString&) {}

protected:
    using Point = hxr::CVec2<double>;
    using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

    hxr::CCurve2d* getSectionPolygonCurve(int index) const { return getPolyLineByIndex(index); }

    // A formula by its operator, even where it is known
    bool innerParsePoint(QString& formula, Point& point);
    bool innerParseLine(QString& formula, CurvePtr& curve);

    // One operator each. On success the operands become canonical; a failure changes nothing.
    bool parseLineStartPoint(QString& line, Point& point);
    bool parseLineMiddlePoint(QString& line, Point& point);
    bool parseLineEndPoint(QString& line, Point& point);
    bool parseScalePoint(QString& line, QString& ratio, Point& point);
    bool parseWorldPoint(QString x, QString y, Point& point);
    bool parseVerticalPoint(QString& from, QString& line, Point& point);
    bool parseOffsetCoorPoint(QString& from, QString& dx, QString& dy, Point& point);
    bool parseOffsetForwardPoint(QString& from, QString& line, QString& distance, Point& point);
    bool parseLessPoint(QString& first, QString& second, QString& corner, Point& point);
    bool parseAlignOneBarPoint(QString& from, QString& bar, Point& point);
    bool parseAlignTwoBarPoint(QString& from, QString& bar1, QString& bar2, Point& point);
    bool parseAlignBarCmdPoint(QString& anchor, QString& target, QString& line, Point& point);
    bool parseCommonLine(QString& start, QString& end, CurvePtr& curve);
    bool parse3PArc(QString& start, QString& middle, QString& end, CurvePtr& curve);
    bool parse3PCir(QString& first, QString& second, QString& third, CurvePtr& curve);
    bool parseArcLine(QString& start, QString& end, QString& radius, const QString& keyword, CurvePtr& curve);
    bool parseAlignPointBarLine(QString& line, QString& bar1, QString& bar2, CurvePtr& curve);
    bool parseWorldLine(QString, CurvePtr&) { return true; } // reserved: no formula has such a line

private:
    // Guide objects, as their builders see them
    GuideObjects guideObjects();
    void registerLine(ZuGuildLine* line) override;
    void unregisterLine(ZuGuildLine* line) override;
    void registerPoint(ZuGuildPoint* point) override;
    void unregisterPoint(ZuGuildPoint* point) override;
    int getGuildPointID() override { return m_guildPointID++; }
    hxr::CVec2<double> evaluatePoint(QString formula) override;
    friend class ZuSBEPolygonManagerRule;

    // Formulas, as their evaluator sees the section
    const ZuAssistPoint* findPoint(QString& formula) const override;
    const ZuAssistLine* findLine(QString& formula) const override;
    bool canEvaluatePoints() const override;
    FormulaWriting formulaWriting() const override;
    const hxr::CPolygon* outline() const override { return m_pPoly.get(); }
    CrossingOrder crossingOrder() const override;
    bool getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line, const QString&, const QString&,
                          double& distance) const override;
    QString getAlignSide() const override;
    double getArcFactor() const override;

    bool isBesideCornerBar(const ZuAssistPoint& point) const;
    int getPolyLineCount() const { return m_polyLines.lines().size(); }
    void addMissingCovers(double value, const QString& formula);

    PlacedNow drawnBar() const;
    template <class Result>
    bool applyOperator(const QString& keyword, const std::vector<QString*>& operands, Result& result) const;

    ZuSBESectionBarEO* m_pSBEEntity;
    int m_version; // of the section's data
    hxr::CRefPtr<hxr::CPolygon> m_pPoly;
    hxr::CVec2<double> m_moveDir;
    std::vector<double> m_bhcs;
    std::vector<QString> m_bhcsFormula;

    OwningList<ZuGuildLine> m_guildLines;
    OwningList<ZuGuildPoint> m_guildPoints;
    OwningList<ZuGuildPoint> m_oldGuildPoints; // of the build before, for columns
    OwningList<ZuSideLine> m_sideLines;
    OwningList<ZuPolyLine> m_horizontalPolyLines;
    OutlinePolyLines<ZuPolyLine> m_polyLines{PickableEdges::Horizontal};
    bool m_polyLineAlignIDLocked = false; // a mark only: it refuses nothing
    int m_guildPointID = 0;

    OwningList<ZuAssistLine> m_assistLines;
    OwningList<ZuAssistPoint> m_assistPoints;
    int m_assistLineId = 0;
    int m_assistPointId = 0;

    // Guide and assist objects, borrowed from the lists above
    QHash<QString, ZuAssistLine*> m_lineByName;
    QHash<QString, ZuAssistLine*> m_lineByFormula; // without guide lines
    QHash<QString, ZuAssistPoint*> m_pointByName;
    QHash<QString, ZuAssistPoint*> m_pointByFormula;
    bool m_bUseBarAssistNames = false; // only while a bar's objects are evaluated again
    QStringList m_nameToFormulaList;   // likewise
};
