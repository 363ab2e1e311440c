// A bar of a container that lies in the section along a path of segments: a hoop, an open bar or a tie.
// The container owns it. The bar owns its hooks and end bars; the curves of the hooks follow from the path.
// Segments that were read from a stream have no curves: every operation bears that.

#pragma once

#include "DomainModel/BarContainer/Bars/ZuSBEBar.h"
#include "DomainModel/EntityObjects/LineBarKinds.h"
#include "DomainModel/EntityObjects/ZuSBELineHookBarEO.h"
#include "Geometry/CCoedgeList.h"

class ZuAssistLine;
class ZuSBEBaseBarContainer;
class ZuSBELineEndBar;
class ZuSBEPointBar;
struct AlignOffset;
struct BarHooks;
struct LineBarPath;
namespace hxr {
class CPolygon;
}

// Whether hooks follow the project's settings and the largest diameters of the section, or the bar itself.
enum ZuSBEHookMode : int { HooksBySection = 0, HooksByBar = 1 };

class ZuSBELineBar : public ZuSBEBar
{
public:
    // Keeps copies of the segments. The container is borrowed.
    ZuSBELineBar(int id, std::unique_ptr<ZuSBEBarInfo> info, const QList<ZuSBESelectableObj*>& segments,
                 bool isHoopBar, double maxPointBarDiameter, ZuSBEBaseBarContainer* container);
    explicit ZuSBELineBar(
        ZuSBEBaseBarContainer* container = nullptr); // without hooks: reads bars from streams
    ~ZuSBELineBar() override;

    ZuSBESelectableType selectableType() const override { return SelectableLineBar; }
    bool isPoint() const override { return false; }
    EnLineBarClassType getClassType() const { return m_eClassType; }
    ZuSBEBaseBarContainer* getBarContnr() const { return m_pBarContnr; }

    // Replaces the description and fits the end bars to it; another steel grade can bring back the default hooks.
    void setBarInfo(std::unique_ptr<ZuSBEBarInfo> info);

    // Path. What is out of range is null.
    QList<ZuSBESelectableObj*>& getInnerSegLines() { return m_listGeoObjs; }
    int getLineCount() const { return getGeoObjCount(); }
    ZuAssistLine* getAssistLine(int index) const;
    hxr::CCurve2d* getLine(int index) const;         // lent
    hxr::CRefPtr<hxr::CCoedgeList> getLines() const; // copies, without end bars
    hxr::CVec2<double> getMidPt(bool avoidSegmentEnds) const;
    zu::TSegPolyType getSegPolyType() const { return m_eSegPolyType; }
    void setSegPolyType(zu::TSegPolyType type) { m_eSegPolyType = type; }
    void setSegPolyType();           // from the path
    AlignOffset alignOffset() const; // with which the segments are placed

    // Hooks. Their curves run in the direction of the path: tail and bend at the start, bend and tail at the end;
    // a tie has such a pair for every segment. No setter bends them anew.
    ZuSBELineHookBarEO* getStartHook() const { return m_pStartHook.get(); }
    ZuSBELineHookBarEO* getEndHook() const { return m_pEndHook.get(); }
    void setStartHook(const ZuSBELineHookBarEO* hook); // copies it
    void setEndHook(const ZuSBELineHookBarEO* hook);
    void setStartHookAngle(zu::EnSBEHookType type);
    void setEndHookAngle(zu::EnSBEHookType type);
    void setStartHookLength(const QString& formula);
    void setEndHookLength(const QString& formula);
    void setDafaultHook(bool start, bool end) { initDefaultHook(start, end); }
    // The lists stand in for the end bars' own lines, the path for all lines. Temporary hooks are previews: they
    // leave the real ones alone.
    virtual void calcHookLines(const hxr::CCoedgeList* startEndLines = nullptr,
                               const hxr::CCoedgeList* endEndLines = nullptr,
                               const hxr::CCoedgeList* path = nullptr, bool temporary = false);
    const HookCurves& getStartHookLines() const { return m_vecStartHookLines; }
    const HookCurves& getEndHookLines() const { return m_vecEndHookLines; }
    // Previews, for the lengths that the end bars' texts give with these values
    HookCurves getStartHooks(bool includeEndBar, double ha, double bhc);
    HookCurves getEndHooks(bool includeEndBar, double ha, double bhc);
    double getHookRadius() const;        // of the start hook; 0 for a tie with several
    double getOffsetOfHookLines() const; // the diameter of the bends, along the axis of the bar
    bool getShowStartHook() const { return m_bShowStartHook; }
    void setShowStartHook(bool show) { m_bShowStartHook = show; }
    bool getShowEndHook() const { return m_bShowEndHook; }
    void setShowEndHook(bool show) { m_bShowEndHook = show; }

    // End bars. Attaching and removing one moves the hook.
    ZuSBELineEndBar* getZuSBEStartEndBar() const { return m_pStartEndBar.get(); }
    ZuSBELineEndBar* getZuSBEEndEndBar() const { return m_pEndEndBar.get(); }
    void setZuSBEStartEndBar(std::unique_ptr<ZuSBELineEndBar> endBar); // null removes it
    void setZuSBEEndEndBar(std::unique_ptr<ZuSBELineEndBar> endBar);
    bool getHaveStartEnd() const { return m_bHaveStartEnd; }
    void setHaveStartEnd(bool have) { m_bHaveStartEnd = have; }
    bool getHaveEndEnd() const { return m_bHaveEndEnd; }
    void setHaveEndEnd(bool have) { m_bHaveEndEnd = have; }
    // Anchorage and length of both from their texts, and their place. One that gets no length is deleted, except
    // on columns.
    void calcEndLines();
    static enCalcEndBarMethod getCalcEndBarMethod(EnElmentType type) { return endBarMethodOf(type); }
    RUVEditingEndPart getEditingEndPart() const { return m_eEditingEndPart; }
    void setEditingEndPart(RUVEditingEndPart part) { m_eEditingEndPart = part; }

    // Point bars that the bar encloses, by id and in order, and those that it hooks
    QList<int> getbarArr() const { return m_listBarArr; }
    void barArr(const QList<int>& ids) { m_listBarArr = ids; }
    double getMaxPointBarDiameter() const { return m_dMaxPointBarDiameter; } // of those along its segments
    void setMaxPointBarDiameter(double diameter) { m_dMaxPointBarDiameter = diameter; }
    const std::vector<ZuSBEPointBar*>& getHookedBars() const { return m_vecHookedBars; }
    int getHookedPointBarCount() const { return int(m_vecHookedBars.size()); }
    void addHookedPointBar(ZuSBEPointBar* bar); // once
    void forgetPointBar(const ZuSBEBar& bar);   // in both lists
    void adjustHookedPointBars();               // lists the first one again at the end
    void clearHookedPointBars() { m_vecHookedBars.clear(); }
    // The first of the thickest ones, if it exceeds the diameter, which it then replaces.
    ZuSBEPointBar* getMaxDiameterHookedBar(double& maxDiameter) const;
    double getMaxDiameterOfHookedBars() const { return m_dMaxDiameterOfHookedBars; }
    void setMaxDiameterOfHookedBars(double diameter) { m_dMaxDiameterOfHookedBars = diameter; }
    double getStreamHookedBarDiameter() const { return m_dStreamHookedBarDiameter; }

    // Where the path lies. Segments that are handed out stay the bar's own.
    LineBarPath path() const; // lends the bar's lists
    // The one along a guide line, which belongs to an edge of the outline; null when there is none.
    hxr::CCurve2d* getRelativeSeg(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine, int edge,
                                  double extraOffset) const;
    hxr::CCurve2d* getRelativeRectBarSeg(const hxr::CCurve2d* guideLine) const;
    bool hasExpectedHookArcSegs(const hxr::CCurve2d* curve) const; // the hooks bend around it
    bool hasExpectedHookLineSegs(const hxr::CCurve2d* curve, const hxr::CPolygon* outline, int edge) const;
    bool canHookPointBar(const ZuSBEPointBar* bar) const; // it stands in one of the bends
    bool canPossiblyHookPointBar(const ZuSBEPointBar* bar, const hxr::CVec2<double>& point) const;
    bool isFreeHoopBar(const hxr::CPolygon* outline) const;          // some segment is not inside
    hxr::CVec2<double> getHoopBarPos(hxr::CCurve2d*& segment) const; // of a hoop's label

    bool getIsHoopBar() const { return m_bIsHoopBar; }
    void setIsHoopBar(bool isHoop) { m_bIsHoopBar = isHoop; }
    bool getIsOutsideBar() const { return m_bIsOutsideBar; } // an outer hoop
    void setOutsideBar(bool isOutside) { m_bIsOutsideBar = isOutside; }
    bool getDrawType() const { return m_bDrawType; }
    void setDrawType(bool drawType) { m_bDrawType = drawType; }

    // The records hold the number of the segments, not their curves or formulas. A record that can't be finished
    // is not begun. The readers make a new bar for this bar's container; a damaged record gives null.
    void saveToStream(KMemoryStream* stream) const override;
    virtual void saveToStreamBasic(KMemoryStream* stream) const;
    using ZuSBEBar::loadFromStream;
    std::unique_ptr<ZuSBELineBar> loadFromStream(KMemoryStream* stream, EnElmentType elementType) const;
    virtual std::unique_ptr<ZuSBELineBar> loadFromStreamBasic(KMemoryStream* stream,
                                                              EnElmentType elementType) const;
    std::unique_ptr<ZuSBELineBar> loadFromStreamEX(KMemoryStream*, EnElmentType) const { return nullptr; }

protected:
    enum class Form { Full, Basic };
    bool canBeWrittenTo(const KMemoryStream* stream) const;
    void write(KMemoryStream& stream, Form form) const;
    bool read(KMemoryStream& stream, EnElmentType elementType, Form form); // into a bar without hooks

    void clearHookLines();

    EnLineBarClassType m_eClassType = LineBarClass;

private:
    bool isBarContnrNullptr() const { return !m_pBarContnr; }
    static ZuSBEHookMode getHookMode(EnElmentType elementType);
    void initDefaultHook(bool start, bool end); // only columns and civil air defence have a choice
    bool lacksEndBar() const;                   // one that it is said to have
    hxr::CRefPtr<hxr::CCoedgeList> pathWithEndBars(const hxr::CCoedgeList* startLines,
                                                   const hxr::CCoedgeList* endLines) const;
    BarHooks bendHooks(const hxr::CCoedgeList& lines) const;
    bool calcTrialHooks(int skippedEndBar, double ha, double bhc);

    void calcEndLines(std::unique_ptr<ZuSBELineEndBar>& endBar); // can delete it
    double getAnchorLen(const ZuSBELineEndBar* endBar) const;
    void refreshEndBar();
    void refreshObj(ZuSBELineEndBar* endBar); // can delete it

    HookCurves m_vecStartHookLines;
    HookCurves m_vecEndHookLines;
    HookCurves m_vecTempStartHookLines;
    HookCurves m_vecTempEndHookLines;
    std::unique_ptr<ZuSBELineHookBarEO> m_pStartHook; // both or none
    std::unique_ptr<ZuSBELineHookBarEO> m_pEndHook;
    std::unique_ptr<ZuSBELineEndBar> m_pStartEndBar;
    std::unique_ptr<ZuSBELineEndBar> m_pEndEndBar;
    ZuSBEBaseBarContainer* m_pBarContnr;
    bool m_bDrawType = false;
    bool m_bIsHoopBar = false;
    bool m_bHaveStartEnd = false; // the end bar itself may be missing
    bool m_bHaveEndEnd = false;
    bool m_bIsOutsideBar = false;
    bool m_bShowStartHook = true;
    bool m_bShowEndHook = true;
    zu::TSegPolyType m_eSegPolyType = zu::SegPolyRectangle;
    double m_dMaxDiameterOfHookedBars = 0;
    double m_dMaxPointBarDiameter = 0;
    double m_dStreamHookedBarDiameter = 0;
    RUVEditingEndPart m_eEditingEndPart = RUVEditingNone;
    int m_nHookEndBarSkip = 0; // the end bar that a preview leaves out: 1 start, 2 end
    QList<int> m_listBarArr;
    std::vector<ZuSBEPointBar*> m_vecHookedBars; // borrowed, never null
};
