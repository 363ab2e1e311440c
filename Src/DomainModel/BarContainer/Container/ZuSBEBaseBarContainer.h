// The bars of one member's section, for a host that builds and calculates a section without the editor.
// It owns the bars, their groups, the outline manager and the complex data. Whatever is missing, an operation
// answers with its neutral value.

#pragma once

#include "DomainModel/BusinessRules/EditRule/ZuSBEChekcType.h"
#include "DomainModel/ZuSBEGeoCommon/PlacedNow.h"
#include "Geometry/CPolygon.h"
#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

#include <QHash>
#include <QList>
#include <QStringList>
#include <QVector>

#include <memory>
#include <vector>

class IZuComplexData;
class IZuRebarSettingData;
class ZuSBEBar;
class ZuSBEBarGroup;
class ZuSBEBarInfo;
class ZuSBECurHookInfo;
class ZuSBELineBar;
class ZuSBELineEndBar;
class ZuSBEPointBar;
class ZuSBEPolyManager;
class ZuSBESelectableObj;
struct PlacedBars;
enum SBEbarGroupType : int;

// Whose diameters keep a line bar off the point bars that it runs along.
enum enLineBarOffsetType : int { OffsetByAllPointBar = 0, OffsetByRefPointBar = 1 };

class ZuSBEBaseBarContainer
{
public:
    // Element and settings are borrowed, the settings only until setComplexData.
    ZuSBEBaseBarContainer(EnElmentType elementType, pelk::IElement* element, IZuRebarSettingData* settings,
                          int version);
    virtual ~ZuSBEBaseBarContainer();
    ZuSBEBaseBarContainer(const ZuSBEBaseBarContainer&) = delete;
    ZuSBEBaseBarContainer& operator=(const ZuSBEBaseBarContainer&) = delete;
    void initBaseBarContainer(EnElmentType elementType, pelk::IElement* element); // the constructor calls it

    EnElmentType elementType() const { return m_nElementType; }
    pelk::IElement* getElement() const { return m_pElement; }
    IZuRebarSettingData* getProject() const { return m_pProject; }
    ZuSBEPolyManager* polyManager() const { return m_pPolyManager.get(); } // null for an unknown element type
    ZuSBEPolyManager* getPolyManager() const { return polyManager(); }
    int getSBECurVersion() const { return m_nSBECurVersion; }
    void setSBECurVersion(int version) { m_nSBECurVersion = version; }
    int getParamPolyID() const { return -1; }
    double getProtective() const { return 0; }

    // Anchorage and hooks. The container takes the data over, and also THE SETTINGS THAT IT WAS MADE WITH.
    virtual void setComplexData(IZuComplexData* data);
    const IZuComplexData* complexData() const { return m_pComplexData.get(); }
    ZuSBECurHookInfo* curHookInfo() const { return m_pCurHookInfo.get(); }
    zu::EnSBEHookType getRealAngleType(zu::EnSBEHookType type) const;
    double getLaeValue(TRUVBarLevel level, double diameter, const ZuSBELineEndBar* endBar) const;

    // Loading. The steps are for derived containers to fill.
    virtual void loadFromStream();
    virtual void loadSBEPoly() {}
    virtual void loadBHCsFromStream() {}
    virtual void loadBHCsFormulaFromStream() {} // no step of loadFromStream
    virtual void loadGuildLinesFromStream() {}
    virtual void loadGuildPointsFromsStream() {}
    virtual void loadSideLinesFromStream() {}
    virtual void loadAssistLinesFromStream() {}
    virtual void loadAssistPointsFromsStream() {}
    virtual void loadBarsFromStream() {}
    virtual bool checkSBEDataIntegrity() const;
    virtual void rebuildSBEData() {}

    // Bars, in the order in which they are calculated. What is not there is null.
    ZuSBEBar* addBar(std::unique_ptr<ZuSBEBar> bar);
    int getBarCount() const { return m_listBars.size(); }
    ZuSBEBar* getBarByIndex(int index) const { return m_listBars.value(index); }
    ZuSBEBar* getBarByID(int id) const;
    QList<ZuSBEBar*> getPointBars() const;
    QList<ZuSBEBar*> getLineBars() const;
    virtual QList<ZuSBEBar*> getPointBarsBySide(int side) const; // here: all bars
    virtual QList<ZuSBEBar*> getLineBarsBySide(int side) const;
    void deleteBarByIndex(int index);
    void deleteIllegalBars(); // those without a text or a diameter

    // Diameters
    double maxPointBarDiameter() const { return m_dMaxPointBarDiameter; } // stored by a derived container
    double maxLineBarDiameter() const { return m_dMaxLineBarDiameter; }
    double getMaxPointBarDiameter() const;                      // 8 without point bars
    double getMaxPointBarDiameter(const QList<int>& ids) const; // of all when one of them is unknown
    double getMaxLineBarDiameter() const;
    double getPointBarDiameter(int id, bool& isUnknown) const; // never clears the flag
    void getAllPointBarRadius(std::vector<double>& radii) const;
    double getMaxPointBarRadius(const hxr::CCurve2d* line) const; // of the bars that stand on it
    double getGuildLinePointBarMaxDiameter(const hxr::CCurve2d* guideLine) const;
    double getMaxDiameterOfHookedBars(ZuSBELineBar* hoop,
                                      const hxr::CCurve2d* guideLine) const; // hoop keeps it
    virtual int getTieBarInfoSpace(const ZuSBEBarInfo* info) const;

    // Covers and the offsets of the guide lines. A side is the index of a guide line and of its edge.
    virtual void setPolyDefBhc();
    virtual void syncSectionPoly(const hxr::CPolygon* outline, bool force); // only fits the covers to it
    virtual void calcGuildLineOffset();
    void calcGuildLineOffsetData(int count, QVector<double>& offsets);
    virtual double getGuildLineOffsetDistance(int side);
    double getOffsetDistance(const hxr::CCurve2d* guideLine, int side,
                             const std::vector<ZuSBELineBar*>& hoops);
    double getManualOffsetDistance(const QString& text, const hxr::CCurve2d* guideLine, int side);
    double getOffsetByFormula(int side, const QString& text, bool& isUnusable) const;
    // The region between a side and its guide line, and the outermost bar in it with its distance from the latter
    hxr::CRefPtr<hxr::CPolygon> getSerchPoly(int side, hxr::CRefPtr<hxr::CCurve2d>& sideCurve,
                                             hxr::CRefPtr<hxr::CCurve2d>& guideCurve) const;
    ZuSBEBar* getBestPointBar(int side, const hxr::CPolygon* region, const hxr::CCurve2d* sideCurve,
                              const hxr::CCurve2d* guideCurve, double& offset) const;
    ZuSBEBar* getBestlineBar(int side, const hxr::CPolygon* region, const hxr::CCurve2d* sideCurve,
                             const hxr::CCurve2d* guideCurve, double& offset) const;

    // Calculation
    void calcSectionEditData();
    void calcBarsWithNewSectionPoly(const hxr::CPolygon* outline); // keeps a copy
    virtual void recalcAllBar();
    void recalcOneBar(ZuSBEBar* bar, bool = false, bool = false);
    void recalCurHookInfo();
    bool reCalcAllLineBarHookAndEnd();
    // Replaces the objects, which the caller owns, by segments through the points.
    void onGetFormulaForEndLine(const QVector<hxr::CVec2<double>>& points,
                                QList<ZuSBESelectableObj*>& objects, const hxr::CCurve2d* continued);

    // How far the bar whose formula is evaluated stays off the bars that it is aligned to. Outside an evaluation the
    // offset stays as it was.
    virtual bool getAlignBarPointOffset(const QString&, const QString&, double& offset) const;
    virtual enLineBarOffsetType getLineBarOffsetType() const { return OffsetByRefPointBar; }
    void getPointBarOffset(double& offset) const;
    void getLineBarOffset(double& offset) const;
    void getLineBarOffsetByAllPointBar(double& offset) const;
    void getLineBarOffsetByRefPointBar(double& offset) const;
    // For the evaluator, which hands the bar and the line on; the operation above answers.
    bool getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line, const QString& first,
                          const QString& second, double& distance) const;
    PlacedNow placedNow(const ZuSBEBar& bar) const;

    // Rectangular hoops, laid around two diagonal corner bars
    bool isUpdatedRectHoopBar(const QList<ZuSBESelectableObj*>& segments) const;
    void adjustRectSegLines(const QList<ZuSBESelectableObj*>& segments, double barRadius, double hoopRadius);
    std::vector<hxr::CRefPtr<hxr::CCurve2d>> createNewRectSegs(const hxr::CCurve2d* diagonal,
                                                               const std::vector<ZuSBEPointBar*>& bars,
                                                               double barRadius, double hoopRadius,
                                                               QStringList& formulas) const;

    // Checks: true when something overlaps.
    bool checkBarPos(QString& message) const;
    bool checkMultiBar(const ZuSBEBar* bar, ZuSBEChekcType type, bool showMessage) const;
    bool checkBarInOneSBEBar(const ZuSBEBar* bar, const hxr::CVec2<double>* point, double diameter,
                             int skipIndex, ZuSBEChekcType type, bool showMessage) const;
    // For a derived container: compares one position of the bar with the other bars.
    virtual bool checkBarPoint(const hxr::CVec2<double>* point, bool showMessage, double diameter,
                               ZuSBEChekcType type, const ZuSBEBar* bar) const;
    bool checkIsLineBarOverlap(const QStringList& formulas, bool ordered, int excludeId) const;
    bool checkIsTieBarOverlap(const QStringList& formulas, bool, int excludeId) const;

    // What lies where. Curves that are handed out stay the outline manager's.
    // Appends the hoops along the guide line, and finds the bars that each of them hooks anew.
    void getRelativeHoopBars(const hxr::CCurve2d* guideLine, int side, std::vector<ZuSBELineBar*>& hoops);
    std::vector<hxr::CCurve2d*> getRelativeGuildLines(const ZuSBEPointBar* bar) const;
    std::vector<hxr::CCurve2d*> getRelativeSideLines(const ZuSBEPointBar* bar) const;
    bool isGuildLinePoint(const hxr::CVec2<double>& point) const;
    ZuSBEPointBar* getMatchedPointBar(const hxr::CCurve2d* guideLine,
                                      const std::vector<hxr::CVec2<double>>& refPoints) const;
    // The nearest one first, then all in their order. Ties are left out.
    QList<ZuSBELineBar*> hitAlignBar(const hxr::CVec2<double>& point, double tolerance) const;
    bool isCircleLineBar(const ZuSBELineBar* bar) const;

    // Groups
    std::vector<ZuSBEBarGroup*>& barGroups() { return m_vecBarGroups; }
    virtual void groupBars();
    void createBarGroups(std::vector<ZuSBEBar*> bars, SBEbarGroupType type);
    bool isNeedConerBarGroups(const std::vector<ZuSBEBar*>& bars) const;
    bool isNeedHoopBarGroups(const std::vector<ZuSBEBar*>& bars, const std::vector<ZuSBEBar*>& others) const;

protected:
    std::vector<ZuSBEPointBar*> pointBars() const;
    std::vector<ZuSBELineBar*> lineBars() const;
    void rebuildGuideObjects(); // and side lines, from the offsets; needs the outline manager

    double m_dMaxPointBarDiameter = 0;
    double m_dMaxLineBarDiameter = 0;
    std::vector<ZuSBEBar*> m_vecPointBars; // borrowed: more corner bars for rectangular hoops

private:
    struct Pass;
    class PassGuard;
    enum class Trial { None, AllPlaced, SomeFailed };

    QHash<int, double> pointBarDiameters() const; // by id
    bool doLargestDiametersCount() const { return getLineBarOffsetType() == OffsetByAllPointBar; }
    // Those of the hoops that run along the guide line
    std::vector<ZuSBELineBar*> hookBarsAlong(const hxr::CCurve2d& guideLine, int side,
                                             std::vector<ZuSBELineBar*> hoops);
    void listHookedBars(); // of the hoops along all guide lines
    void setWidestOffsets();
    const PlacedBars& barsInPlace() const; // in a pass
    std::vector<double> settlingValues() const;
    void setSettlingValues(const std::vector<double>& values);
    void measureSettlingValues();
    void measureWrappedBars();
    bool settleOnTrial();
    void settleBars();
    void recalcBarsInOrder();
    void recalcObjects(const ZuSBEBar& bar, const PlacedNow& placed);
    void recalcLineBar(ZuSBELineBar& bar);
    std::vector<ZuSBEPointBar*> findDiagonalBars(const hxr::CCurve2d& diagonal, double barRadius,
                                                 double hoopRadius);

    int m_nSBECurVersion;
    IZuRebarSettingData* m_pProject;
    pelk::IElement* m_pElement = nullptr;
    std::unique_ptr<IZuComplexData> m_pComplexData;
    std::unique_ptr<ZuSBEPolyManager> m_pPolyManager;
    QList<ZuSBEBar*> m_listBars; // owned, never null
    std::unique_ptr<ZuSBECurHookInfo> m_pCurHookInfo;
    bool m_bOwnProject = false;
    std::vector<ZuSBEBarGroup*> m_vecBarGroups; // owned
    EnElmentType m_nElementType;
    mutable std::unique_ptr<Pass> m_pPass; // only during a calculation
    // For getAlignBarPointOffset, which has no argument for it: only while getAlignDistance asks there.
    struct
    {
        const PlacedNow* bar = nullptr;
        const hxr::CCurve2d* line = nullptr;
    } mutable m_aligned;
    Trial m_trial = Trial::None; // while the offsets settle, no formula is given up
};
