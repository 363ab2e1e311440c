// The outline manager of a bar container: the outline, one cover for each edge, and all that follows from them.
// The container owns it and asks for each step itself: nothing here is rebuilt unasked. What it hands out stays its
// own and ends with the next rebuild. The geometry is that of the edited section, see BusinessRules/PolygonManager.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuPolyLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuSideLine.h"

#include <QHash>
#include <QStringList>

class KMemoryStream;
class ZuSBEBaseBarContainer;
struct AssistObjects;
namespace hxr {
class CCoedgeList;
}

class ZuSBEPolyManager : private GuideObjectKeeper, private FormulaScope
{
public:
    // The manager for that kind of member, which the caller owns; null for a kind without one.
    static ZuSBEPolyManager* createByEntType(int elementType, ZuSBEBaseBarContainer* container);

    explicit ZuSBEPolyManager(ZuSBEBaseBarContainer* container) : m_pBarContainer(container) {}
    virtual ~ZuSBEPolyManager() = default;
    ZuSBEPolyManager(const ZuSBEPolyManager&) = delete;
    ZuSBEPolyManager& operator=(const ZuSBEPolyManager&) = delete;

    // Outline. After a new one: creatHorizontalPolyLines, createGuildLines, covers, calcGuildObjects,
    // createSideLines.
    virtual void syncSectionPoly(const hxr::CPolygon* poly, hxr::CVec2<double> moveDir); // keeps a moved copy
    hxr::CPolygon* getSectionPoly() const { return m_pPoly.get(); }
    hxr::CVec2<double> getMoveDir() const { return m_moveDir; }
    hxr::CCurve2d* getPolyLineByIndex(int index) const; // edge of the outline
    hxr::CBox2<double> getDrawRange() const;
    double getLengthToTop(hxr::CVec2<double> point) const;
    double getlengthToBottom(hxr::CVec2<double> point) const; // negative above the bottom
    void creatHorizontalPolyLines();
    QList<ZuPolyLine*> getHorizontalPolyLines() const { return m_horizontalPolyLines.items(); }
    bool checkSBEDataIntegrity() const; // the outline is legal, and the covers fit it

    // Covers: value and formula for each edge. Indices outside the lists change nothing.
    void syncSectionDefBhc(double value); // the formulas stay
    virtual void syncSectionDefBhc(double value, QString formula);
    void setOffsetForSeg(double value, int seg);
    void setOffsetForSeg(double value, const QString& formula, int seg);
    void setOffsetForSeg(const QString& formula, int seg);
    double getOffsetForSeg(int seg) const;
    std::vector<double> bhcs() const { return m_bhcs; }
    std::vector<QString> bhcsFormula() const { return m_bhcsFormula; }
    virtual bool
    coversFit(int edgeCount) const; // whether there are covers, and as many as such an outline needs

    // Guide lines; null for an index outside the list
    virtual void createGuildLines(); // anew, without curves
    virtual void calcGuildObjects(); // their curves, then all guide points anew
    virtual void setGeometryLinesForGuildLines();
    int getGuildLineCount() const { return m_guildLines.size(); }
    ZuGuildLine* getGuildLineByIndex(int index) const { return m_guildLines.items().value(index); }
    ZuGuildLine* getGuildLineBySeg(int seg) const { return getGuildLineByIndex(seg); }
    ZuGuildLine* getGuildLineByLine(const hxr::CCurve2d* curve) const; // the first that the curve lies on
    QList<ZuGuildLine*> getGuildLineObjs() const { return m_guildLines.items(); }

    // Guide points
    void clearGuildPoints();
    void createGuildLinePoints();
    virtual void createGuildLineIntersectPoints();
    void setGeometryPointsForGuildPoints();
    int getGuildPointCount() const { return m_guildPoints.size(); }
    ZuAssistPoint* getGuildPointByIndex(int index) const { return m_guildPoints.items().value(index); }
    QList<ZuGuildPoint*> getCornerGuildPointReal() const;
    QList<ZuGuildPoint*> getCornerGuildPointPseudo() const;
    QList<ZuGuildPoint*> getCornerGuildPoints() const;          // real corners, then pseudo corners
    QList<ZuGuildPoint*> getCornerGuildPointNonOverlap() const; // the first of those that nearly coincide
    int getCornerCountNonOverlap() const { return getCornerGuildPointNonOverlap().size(); }

    // Side lines
    void createSideLines();
    QList<ZuSideLine*> getSideLines() const { return m_sideLines.items(); }

    // Formulas: on success the text becomes canonical, on failure it stays
    bool parseToWQNPoint(QString& formula, hxr::CVec2<double>& point);
    bool parseToWQNLine(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve);
    // Also rows, such as "3:G1" and "200;G1". They have a point at no end (0), at the end (1), at the start (2) or
    // at both (3).
    std::vector<hxr::CVec2<double>> parseToWQNPoints(const QStringList& formulas, int endMode);
    hxr::CCoedgeList* parseToWQNLines(const QStringList& formulas,
                                      const PlacedNow& bar = {}); // new; without those that fail
    bool isIntPt(const ZuAssistPoint* point) const;
    bool isMidPt(const ZuAssistPoint* point) const;
    bool isVerticalPt(const ZuAssistPoint* point) const;
    virtual bool parseLineLineIntersectPoint(bool isFirst, QString& line1, QString& line2,
                                             hxr::CVec2<double>& point);
    virtual QString getAlignOffsetSeg() const; // the side at which the distance to a bar is negative
    virtual double getArcLineBarOffsetCoefficient() const; // times that distance beside an arc

    // Assist objects: points and lines by name or formula; create evaluates and keeps what is not there yet
    ZuAssistPoint* getGeoPointByName(const QString& name) const { return m_nameToPoint.value(name); }
    ZuAssistLine* getGeoLineByName(const QString& name) const { return m_nameToLine.value(name); }
    ZuAssistPoint* getGeoPointByFormula(const QString& formula, bool create);
    ZuAssistLine* getGeoLineByFormula(const QString& formula, bool create, const PlacedNow& bar = {});
    ZuAssistPoint* createAssistPointByFormula(hxr::CVec2<double> point, const QString& formula);
    // Lengthens the caller's curve. It is crossed with all guide and assist lines and all formulas but the last.
    QList<hxr::CVec2<double>> getIntersectPtsByLine(hxr::CCurve2d* srcLine, const QStringList& formulas);
    int getAssistPointCount() const { return m_assistPoints.size(); }
    ZuAssistPoint* getAssistPointByIndex(int index) const { return m_assistPoints.items().value(index); }
    int getAssistLineCount() const { return m_assistLines.size(); }
    ZuAssistLine* getAssistLineByIndex(int index) const { return m_assistLines.items().value(index); }
    // Where the formula fails, the object keeps its place. One that names no guide lines becomes a formula in world
    // coordinates, but not after a try (false).
    void recalc(ZuSBESelectableObj* object, const PlacedNow& bar = {});
    bool tryRecalc(ZuSBESelectableObj* object, const PlacedNow& bar = {});
    void clearAllAssists();

    // Selection
    virtual void clearSelected();
    void clearSelectedGuildLine();
    int selectedGuildLineCount() const;

    // Streams, one for each list: written where the stream stands, read from its start. A damaged stream leaves
    // the list empty. Load assist objects after guide objects, which take the names and formulas for themselves.
    void saveBHCsToStream(KMemoryStream* stream) const;
    bool loadBHCsFromStream(KMemoryStream* stream);
    void saveBHCsFormulaToStream(KMemoryStream* stream) const;
    bool
    loadBHCsFormulaFromStream(KMemoryStream* stream); // an empty stream makes the covers their own formulas
    void saveGuildLinesToStream(KMemoryStream* stream) const;
    void loadGuildLinesFromStream(KMemoryStream* stream);
    void saveGuildPointsToStream(KMemoryStream* stream) const;
    void loadGuildPointsFromStream(KMemoryStream* stream);
    void saveSideLinesToStream(KMemoryStream* stream) const;
    void loadSideLinesFromStream(KMemoryStream* stream);
    void saveAssistLinesToStream(KMemoryStream* stream) const;
    void loadAssistLinesToStream(KMemoryStream* stream);
    void saveAssistPointsToStream(KMemoryStream* stream) const;
    void loadAssistPointsToStream(KMemoryStream* stream);
    QString writeBHCsAsString() const;
    QString writeBHCsFormulaAsString() const;

protected:
    bool parsePoint(QString& formula, hxr::CVec2<double>& point);
    bool parseLine(QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve);
    CrossingOrder crossingOrder() const override { return CrossingOrder::NearerFirst; }

    GuideObjects guideObjects(); // for the functions that build them
    int getGuildPointID() override { return m_guildPointID++; }
    int getAssistPointID() { return m_assistPointID++; }
    int getAssistLineID() { return m_assistLineID++; }

    ZuSBEBaseBarContainer* m_pBarContainer;
    hxr::CRefPtr<hxr::CPolygon> m_pPoly;
    std::vector<double> m_bhcs;
    std::vector<QString> m_bhcsFormula;
    OwningList<ZuGuildLine> m_guildLines;
    OwningList<ZuGuildPoint> m_guildPoints;

private:
    // Guide objects, as their builders see them
    void registerLine(ZuGuildLine* line) override;
    void unregisterLine(ZuGuildLine* line) override;
    void registerPoint(ZuGuildPoint* point) override;
    void unregisterPoint(ZuGuildPoint* point) override;
    hxr::CVec2<double> evaluatePoint(QString formula) override;

    // Formulas, as their evaluator sees the container
    const ZuAssistPoint* findPoint(QString& formula) const override;
    const ZuAssistLine* findLine(QString& formula) const override;
    bool canEvaluatePoints() const override { return true; }
    FormulaWriting formulaWriting() const override;
    const hxr::CPolygon* outline() const override { return m_pPoly.get(); }
    bool getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line, const QString& first,
                          const QString& second, double& distance) const override;
    QString getAlignSide() const override { return getAlignOffsetSeg(); }
    double getArcFactor() const override { return getArcLineBarOffsetCoefficient(); }

    AssistObjects assistObjects(const PlacedNow& bar = {}); // for the functions that keep them
    void forgetAlignedLine(const ZuSBESelectableObj& object);
    void deleteAssistPoints();
    void deleteAssistLines();
    int elementType() const;

    hxr::CVec2<double> m_moveDir;
    OwningList<ZuSideLine> m_sideLines;
    OwningList<ZuPolyLine> m_horizontalPolyLines;
    OwningList<ZuAssistPoint> m_assistPoints;
    OwningList<ZuAssistLine> m_assistLines;
    std::vector<hxr::CBox2<double>> m_lineBoxes; // of the first of them, for AssistObjects
    int m_guildPointID = 0;
    int m_assistPointID = 0;
    int m_assistLineID = 0;

    // Guide and assist objects, borrowed from the lists
    QHash<QString, ZuAssistPoint*> m_formulaToPoint;
    QHash<QString, ZuAssistPoint*> m_nameToPoint;
    QHash<QString, ZuAssistLine*> m_formulaToLine;
    QHash<QString, ZuAssistLine*> m_nameToLine;
};
