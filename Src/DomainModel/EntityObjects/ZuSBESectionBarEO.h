// The live model of one member's section: its point bars, its line bars and the outline manager that places them.
// The facade owns one for the open element and borrows it to everybody; context and bar builder are borrowed here.
// Nothing is ever written back to the host.
// Only hosts call getAlignBarPointOffset.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "DomainModel/InputObject/ZuSBEElevationInfo.h"
#include "DomainModel/InputObject/ZuSBESectionInfo.h"
#include "DomainModel/ZuSBECommon/IZuPersistent.h"
#include "DomainModel/ZuSBEGeoCommon/PlacedNow.h"
#include "DomainModel/ZuSBEGeoCommon/ReferenceCurves.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "Rebar/ZuRebarTypes.h"

#include <QHash>
#include <QStringList>

#include <list>
#include <unordered_map>
#include <vector>

class KMemoryStream;
class ZuSBEBarEO;
class ZuSBEBaseInputModel;
class ZuSBEContext;
class ZuSBECurHookInfo;
class ZuSBELineBarEO;
class ZuSBEPointBarEO;
class ZuSBEPolygonManager;
class ZuSBESelectableObj;
struct AssistObjects;
struct PlacedBars;
struct RecalcPass;
struct ZuPolygonLabelSaveContext;
namespace hxr {
class CCoedgeList;
}
namespace zu {
struct IZuSectionBarData;
struct IZuSectionBarModel;
} // namespace zu

class ZuSBESectionBarEO : public IZuPersistent
{
public:
    using EnLimitedState = LineLimit;

    ZuSBESectionBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, int version); // of an element to load
    ZuSBESectionBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, std::int64_t elementID,
                      double protectThickness, const ZuSBESectionInfo& info, int version); // a new section
    ZuSBESectionBarEO(const ZuSBESectionBarEO& other); // outline and settings, without any bar
    ZuSBESectionBarEO& operator=(const ZuSBESectionBarEO&) = delete;
    virtual ~ZuSBESectionBarEO();

    // Loading
    bool loadFromStream(const pelk::IElement* element); // true also for an element without stored bars
    void setInputModel(const ZuSBEBaseInputModel* model);
    void updateElevationInfoByProp(const ZuSBEElevationInfo& info); // top and bottom, and the label from them

    // Bars, in the order in which they were added. The section owns a bar from then on.
    const std::list<ZuSBEPointBarEO*>& getPointBars() const { return m_lstPointBars; }
    const std::list<ZuSBELineBarEO*>& getLineBars() const { return m_lstLineBars; } // tie bars too
    std::list<ZuSBEBarEO*> getAllBars() const;                                      // point bars first
    std::vector<ZuSBEBarEO*> getAllBarsByIDOrder() const;
    ZuSBEPointBarEO* addPointBar(std::unique_ptr<ZuSBEPointBarEO> bar); // the bar, lent
    ZuSBELineBarEO* addLineBar(std::unique_ptr<ZuSBELineBarEO> bar);
    ZuSBEPointBarEO* getPointBarByID(int id) const;
    template <class Less>
    void sortPointBars(Less less) // equal ones keep their order
    {
        m_lstPointBars.sort(less);
    }

    // Deleting. A line bar whose end bar is being edited loses only that. Point bars stay valid objects until all
    // bars are deleted, as line bars may still refer to them. Bars that stood on deleted ones stay in place.
    void deleteBars(const std::vector<ZuSBEBarEO*>& bars);
    void deleteAllBars();
    void clearPointBars();
    void clearLineBars();

    // Ids of bars, never given twice
    int getBarID() { return m_nMaxBarID++; }
    int getNextBarID() const { return m_nMaxBarID; }

    // Names of the bars' assist points ("Z0") and lines ("X0"), by which formulas refer to them
    void nameAssistPoints(const QList<ZuSBESelectableObj*>& objects);
    void nameAssistLines(const QList<ZuSBESelectableObj*>& objects);
    void eraseAssistPointsName(const QList<ZuSBESelectableObj*>& objects);
    void eraseAssistLinesName(const QList<ZuSBESelectableObj*>& objects);

    // Bars behind the labels
    std::vector<ZuSBEBarEO*> getBarsByLabelType(ZuSBEEditLabelType type) const;
    QList<ZuSBEBarEO*> getPointBarsByBizType(int bizType) const;
    QString mergeInputPointBars(ZuSBEEditLabelType type) const; // "4C25+8C20"
    void deletePointBars(int barType); // by the type of their descriptions, ZuSBEBarType
    void deleteLineBars(int barType);
    bool modifyLineBarInfo(const std::vector<ZuSBEBarEO*>& bars, const QString& text);
    QString buildLineBarInfoStr(const ZuSBELineBarEO* bar) const; // "外 C10@100/200"

    // Recalculation: after covers, guide objects and side lines, in this order
    class PassGuard; // RecalcPass.h
    void recalcAllBar();
    void recalcPlacedBars(); // the same for bars that stand where their formulas say
    // On line members each line bar keeps off the bars that it wraps now. Whether any has others than before.
    bool noteWrappedBars(const PlacedBars& bars);
    void resetAndRecalcAllBar(); // lays rows and ties out anew
    // Rows whose lines have become longer or shorter get as many bars as their texts say. Whether there were any.
    bool fitRowsBySpacing();
    bool fitRowBySpacing(ZuSBEPointBarEO& row);
    void layRowAnew(ZuSBEPointBarEO& row);                   // line bars go along
    void recalcAllBarAssistObject(const QStringList& names); // these names become the formulas they stand for
    bool reCalcAllLineBarHookAndEnd();
    void recalCurHookInfo(); // hook table of the element, then all hooks
    ZuSBECurHookInfo* curHookInfo() const;
    bool updateSBEPolygonMgr(const hxr::CPolygon* outline); // a new outline with the default covers

    // Largest diameters of the section; of point bars a whole number, 8 without any
    double getMaxLineBarDiameter() const;
    double getMaxPointBarDiameter() const;
    double getMaxPointBarDiameter(const hxr::CCurve2d* curve) const; // of those that stand on the curve
    double getMaxPointBarDiameter(const QList<int>& ids) const; // of all when an id has no bar; -1 is none

    // What lies where. Touching bars do not overlap.
    bool checkOverlappedBar(const hxr::CVec2<double>& centre, double diameter,
                            const ZuSBEBarEO* skipped) const;
    bool checkIsLineBarOverlap(const QStringList& formulas, int skippedID) const; // it would lie on another
    // Segment by segment, as haveSameSegments tells
    bool checkIsLineBarOverlap(const QStringList& formulas, bool ordered, int skippedID) const;
    bool checkIsTieBarOverlap(const QStringList& formulas, int skippedID) const; // any segment in common
    bool checkIsTieBarOverlap(const QStringList& formulas, bool /*ordered*/, int skippedID) const
    {
        return checkIsTieBarOverlap(formulas, skippedID);
    }
    bool isHasBarAtPt(const hxr::CVec2<double>& point) const;
    // The first one within 8, with the index of its point.
    ZuSBEPointBarEO* getNearestPointBar(const hxr::CVec2<double>& point, int& index) const;
    // The line bars at the point, nearest first.
    QList<ZuSBELineBarEO*> hitAlignBar(const hxr::CVec2<double>& point, double tolerance) const;
    // How far a point of the bar that is edited or drawn now stays off the bar it is aligned to
    bool getAlignBarPointOffset(const QString&, const QString&, double& offset) const;

    // Pile states: 0 and 1 in turn around the section, for the bars on its outer sides
    void initVertBarPileState(); // only for a section that is bound to an element
    void initVertBarPileState(int firstState);

    // Hoops: outer ones run along the guide lines
    void recalcInnerOuterHoopBarState();
    void recalcInnerOuterSingleHoopBarState(ZuSBELineBarEO* bar);
    // Finds the point bars that the hoops along a guide line wrap, notes them in the hoops and appends the hoops.
    void getRelativeHoopBars(int guideLine, std::vector<ZuSBELineBarEO*>& hoops);
    virtual EnLimitedState whichSideOfLineIsLimited(const hxr::CPolygon* outline,
                                                    const hxr::CCurve2d* line) const;

    // What is being drawn or edited now. Only formulas that are evaluated without their bar ask for it.
    PlacedNow drawnBar() const;
    ZuSBEBarInfoEO* getCurSBEBarInfo() const { return m_pCurSBEBarInfo.get(); }
    void setCurSBEBarInfo(const QString& text, int barType);
    hxr::CVec2<double> getCurDrawPointBar() const { return m_curDrawPointBar; }
    const QList<int>& getCurBarArr() const { return m_curBarArr; } // the point bars that the path runs along
    void setCurBarArr(const QList<int>& ids) { m_curBarArr = ids; }
    bool isDrawPointBar() const { return m_bDrawPointBar; }
    void isDrawPointBar(bool drawing) { m_bDrawPointBar = drawing; }

    // Element and section
    virtual ZuSBEContext* getSBEContext() const { return m_pContext; }
    IZuSBEBarBuilder* getBarBuilder() const { return m_pBarBuilder; }
    ZuSBEPolygonManager* getSBEPolygonMgr() const { return m_pPolygonMgr.get(); }
    const ZuSBESectionInfo& getSectionInfo() const { return m_sectionInfo; }
    void setSectionInfo(const ZuSBESectionInfo& info); // and the section type
    const ZuSBEElevationInfo& getElevationInfo() const { return m_elevationInfo; }
    void setElementID(std::int64_t id) { m_nElementID = id; }
    EnElmentType getElementType() const { return m_nElementType; }
    void setElementType(EnElmentType type) { m_nElementType = type; }
    TQVSectionType getSectionType() const { return m_nSectionType; }
    void setSectionType(TQVSectionType type) { m_nSectionType = type; }
    double getProtectThickness() const { return m_dProtectThickness; } // the cover
    void setProtectThickness(double thickness) { m_dProtectThickness = thickness; }

    // Texts and marks of the labels
    const QString& getVertBar() const { return m_strVertBar; }
    void setVertBar(const QString& text) { m_strVertBar = text; }
    void setPlaceAsSection(bool drawn) { m_bPlaceAsSection = drawn; }
    void setSBELimbPlaceAsSection(bool drawn) { m_bSBELimbPlaceAsSection = drawn; }
    bool getWriteLimbFlag() const { return m_bWriteLimbFlag; }
    void setWriteLimbFlag(bool write) { m_bWriteLimbFlag = write; }
    const QString& getAxisData() const { return m_strAxisData; }
    void setAxisData(const QString& text) { m_strAxisData = text; }
    const zu::IZuSectionBarModel* getbarLabelsData() const { return m_pBarLabelsData; }
    void setbarLabelsData(const zu::IZuSectionBarModel* model) { m_pBarLabelsData = model; }
    void setbarLabelsJsonString(const QString& json) { m_strBarLabelsJson = json; }
    void setPolygonLabelContext(std::unique_ptr<ZuPolygonLabelSaveContext> context);

    // Ids, kind, cover, section record and bars count; outline, texts and counters do not.
    friend bool operator==(const ZuSBESectionBarEO& a, const ZuSBESectionBarEO& b);

    // Only hosts call what follows; nothing in the editor does.
    void deleteBracesForFormulaUpgrade(); // every formula in its canonical form
    ZuSBELineBarEO* getLineBarByID(int id) const;
    void setMaxBarID(int id) { m_nMaxBarID = id; }
    void nameAllBarAssists(); // from 0 again
    void eraseAllBarAssistsName();
    int getMaxAssistPointBarID() { return m_nMaxAssistPointBarID++; } // the next number: reading counts on
    int getMaxAssistLineBarID() { return m_nMaxAssistLineBarID++; }
    void setMaxAssistPointBarID(int number) { m_nMaxAssistPointBarID = number; }
    void setMaxAssistLineBarID(int number) { m_nMaxAssistLineBarID = number; }
    void deleteOneSidePointBar(ZuSBEEditLabelType type);
    void deletePointBarsByBizType(int bizType);
    QString buildHoopBarLengthStr(const std::vector<int>& lengths) const; // "300*500", "200+300+250"
    QString getNearestPointBarFormula(const hxr::CVec2<double>& point) const;
    int getNearestPointBarID(const hxr::CVec2<double>& point) const;
    hxr::CCoedgeList* getBarsCCoedgeList() const; // new: paths, end bars and hooks; null without line bars
    bool isGuildLinePoint(const hxr::CVec2<double>& point) const;
    bool isLimitedLine(const hxr::CPolygon* outline, const hxr::CCurve2d* line) const;
    bool isRectHoopLineLimited(const hxr::CPolygon* outline, const hxr::CCurve2d* line1,
                               const hxr::CCurve2d* line2) const;
    hxr::CRefPtr<hxr::CPolygon> createSectionOffsitePolygon() const; // the outline inside the cover
    void setCurlineBar(ZuSBELineBarEO* bar) { m_pCurLineBar = bar; }
    void setCurDrawPointBar(const hxr::CVec2<double>& point) { m_curDrawPointBar = point; }
    ZuSBEPolygonManager* getZuSBEPolygonManager() const { return m_pPolygonMgr.get(); }
    const hxr::CRefPtr<hxr::CPolygon>& getSectionPolygon() const { return m_pSectionPoly; }
    void setSectionPolygon(const hxr::CRefPtr<hxr::CPolygon>& polygon) { m_pSectionPoly = polygon; }
    void setElevationInfo(const ZuSBEElevationInfo& info) { m_elevationInfo = info; }
    std::int64_t getID() const { return m_nID; }
    void setID(std::int64_t id) { m_nID = id; }
    std::int64_t getElemetID() const { return m_nElementID; }
    std::int64_t getInternalID() const { return m_nInternalID; }
    void setInternalID(std::int64_t id) { m_nInternalID = id; }
    int getShapeType() const { return m_nShapeType; }
    void setShapeType(int type) { m_nShapeType = type; }
    int getSBECurVersion() const { return m_nSBECurVersion; }
    void setSBECurVersion(int version) { m_nSBECurVersion = version; }
    QString getHoopBarLimb() const { return {}; }                // nothing sets it
    bool getPlaceAsSection() const { return m_bPlaceAsSection; } // drawn point bars, not laid out from texts
    bool getSBELimbPlaceAsSection() const { return m_bSBELimbPlaceAsSection; } // the same of line bars
    const QString& getbarLabelsJsonString() const { return m_strBarLabelsJson; }
    ZuPolygonLabelSaveContext* getPolygonLabelContext() const { return m_pPolygonLabelContext.get(); }
    void clearPolygonLabelContext();
    hxr::CVec2<double> getBaseInsertPoint() const { return m_baseInsertPoint; }
    void setBaseInsertPoint(const hxr::CVec2<double>& point) { m_baseInsertPoint = point; }

    // The section is stored by the host alone: nothing is written or read here.
    QString toJsonString() const override { return {}; }
    bool fromJsonString(QString&) override { return true; }
    void saveToStream(KMemoryStream*) const override {}
    virtual void saveToStreamBarModelUpgrade(KMemoryStream*) const {}
    virtual void saveSectionPolyToProperty(KMemoryStream*&) const {}
    void saveToStreamForMirrorRF(int, KMemoryStream*) const {}
    bool loadFromStreamForMirrorRF(int, KMemoryStream*) { return true; }

private:
    void loadBars(const zu::IZuSectionBarData& data, const hxr::CVec2<double>& moveDir);
    void forgetBars();

    void deleteLineBar(ZuSBELineBarEO* bar);

    int parseSideBarIndex(const ZuSBEPointBarEO& bar) const; // side 0 to 3; -1 for a bar off these sides

    // The outline has no text form.
    virtual QString parsePolygonString() { return {}; }

    void recalcOneBar(ZuSBEBarEO& bar, AssistObjects& assists);
    void noteNewPlace(const ZuSBEBarEO& bar);
    std::vector<ZuSBELineBarEO*> lineBarsNear(const hxr::CVec2<double>& point, double distance) const;
    template <class Meet>
    bool meetsLineBar(const QStringList& formulas, int skippedID, const Meet& meet) const;
    void recalcOneBarAssistObject(ZuSBEBarEO& bar, const QStringList& names);
    void recalcBarAssists(const ZuSBEBarEO& bar, const PlacedNow& placed, const QStringList& names);
    void writeNamesOutOfRow(ZuSBEPointBarEO& row, const PlacedNow& placed, const QStringList& names);
    void checkBarInfosAndRecalcHooks();

    double hoopTolerance() const; // how far an outer hoop may lie off the guide lines
    void classifyHoop(ZuSBELineBarEO& bar, double tolerance);
    void hookPointBars(ZuSBELineBarEO& hoop, const hxr::CCurve2d& guideCurve,
                       const std::vector<ZuSBEPointBarEO*>& pointBars) const;

    ZuSBEContext* m_pContext = nullptr;
    std::unique_ptr<ZuSBEPolygonManager> m_pPolygonMgr;
    IZuSBEBarBuilder* m_pBarBuilder = nullptr;
    ZuSBESectionInfo m_sectionInfo;
    ZuSBEElevationInfo m_elevationInfo;
    std::int64_t m_nID = 0;
    std::int64_t m_nElementID = 0;
    std::int64_t m_nInternalID = -1;
    EnElmentType m_nElementType = Elment_None;
    int m_nShapeType = 0;
    hxr::CRefPtr<hxr::CPolygon> m_pSectionPoly; // in the element's place; the outline manager moves its copy
    TQVSectionType m_nSectionType = SectionRectangle;
    double m_dProtectThickness = 0;
    int m_nSBECurVersion = 0;

    // Every bar of both lists, and the point bars that were taken out of theirs
    std::unordered_map<const ZuSBEBarEO*, std::unique_ptr<ZuSBEBarEO>> m_bars;
    std::list<ZuSBEPointBarEO*> m_lstPointBars;
    std::list<ZuSBELineBarEO*> m_lstLineBars;
    int m_nMaxBarID = 0;
    int m_nMaxAssistPointBarID = 0;
    int m_nMaxAssistLineBarID = 0;
    mutable QHash<int, ZuSBEPointBarEO*> m_pointBarByID; // empty: to be made at the next question
    mutable QHash<int, ZuSBELineBarEO*> m_lineBarByID;

    mutable std::unique_ptr<RecalcPass> m_pPass; // while a recalculation runs

    ZuSBELineBarEO* m_pCurLineBar = nullptr;
    std::unique_ptr<ZuSBEBarInfoEO> m_pCurSBEBarInfo;
    hxr::CVec2<double> m_curDrawPointBar;
    QList<int> m_curBarArr;
    bool m_bDrawPointBar = false;

    QString m_strVertBar;
    bool m_bPlaceAsSection = false;
    bool m_bSBELimbPlaceAsSection = false;
    bool m_bWriteLimbFlag = false;
    QString m_strAxisData;                                    // axis grid: "100*10;100*10"
    const zu::IZuSectionBarModel* m_pBarLabelsData = nullptr; // the host's, for the labels of bar groups
    std::unique_ptr<ZuPolygonLabelSaveContext> m_pPolygonLabelContext;
    QString m_strBarLabelsJson;
    hxr::CVec2<double> m_baseInsertPoint;
};
