// A bar that lies in the section along a path of segments: a hoop, an open bar or, as ZuSBETieBarEO, a tie.
// The section root owns it. The bar owns its hooks and end bars; the curves of the hooks follow from the path.
// Only hosts call caleLineBarLength, formatLinePointFloat, setStartHook, setEndHook, clearHookLines, getHookRadius,
// getStartHooks, getEndHooks, getRelativeRectBarSeg, hasExpectedHookArcSegs, hasExpectedHookLineSegs and
// canPossiblyHookPointBar.

#pragma once

#include "DomainModel/EntityObjects/HookBend.h"
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "Geometry/CCoedgeList.h"

#include <array>
#include <optional>

class ZuAssistLine;
class ZuSBEContext;
class ZuSBELineEndBarEO;
class ZuSBEPointBarEO;
struct AlignOffset;
struct LineBarPath;
namespace hxr {
class CPolygon;
}
namespace zu {
struct IZuSectionLineBar;
}

enum LineBarBizType : int { OpenLineBar = 0, HoopLineBar = 1 };

class ZuSBELineBarEO : public ZuSBEBarEO
{
public:
    // Keeps copies of the segments. Context and section are borrowed.
    ZuSBELineBarEO(ZuSBEContext* context, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                   const QList<ZuSBESelectableObj*>& segments, int bizType, double maxPointBarDiameter,
                   ZuSBESectionBarEO* section);
    ZuSBELineBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, int id,
                   std::unique_ptr<ZuSBEBarInfoEO> info, const QList<ZuSBESelectableObj*>& segments,
                   int bizType, double maxPointBarDiameter,
                   ZuSBESectionBarEO* section); // the same: the description knows its builder
    // A prototype without path and description, which only loads other bars.
    ZuSBELineBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, ZuSBESectionBarEO* section);
    ~ZuSBELineBarEO() override;

    // The line bar or tie of a stored record; null for null.
    static std::unique_ptr<ZuSBELineBarEO> loadFromStream(ZuSBESectionBarEO& section,
                                                          const zu::IZuSectionLineBar* record);
    using ZuSBEBarEO::loadFromStream;
    // A new bar of this class, with the context and the section of this one.
    virtual std::unique_ptr<ZuSBELineBarEO> loadFromStream(IZuSBEBarBuilder* builder,
                                                           const zu::IZuSectionLineBar* record) const;
    // Older streams hold no line bars.
    virtual ZuSBELineBarEO* loadFromStream(IZuSBEBarBuilder*, KMemoryStream*) const { return nullptr; }
    virtual ZuSBELineBarEO* loadFromStreamBasic(IZuSBEBarBuilder*, KMemoryStream*) const { return nullptr; }
    ZuSBELineBarEO* loadFromStreamEX(IZuSBEBarBuilder*, KMemoryStream*, int) const { return nullptr; }

    bool isPoint() const override { return false; }
    EnLineBarClassType getClassType() const { return m_enClassType; }
    ZuSBESectionBarEO* getSBEEntity() const { return m_pSBEEntity; }
    bool isBarContnrNullptr() const { return !m_pSBEEntity; }

    // Replaces the description and fits the end bars to it; another steel grade can bring back the default hooks.
    void setBarInfo(std::unique_ptr<ZuSBEBarInfoEO> info) override;

    // Path. What is out of range is null.
    QList<ZuSBESelectableObj*> getInnerSegLines() const { return getGeoObjs(); }
    int getLineCount() const { return getGeoObjCount(); }
    ZuAssistLine* getAssistLine(int index) const;
    hxr::CCurve2d* getLine(int index) const;         // lent
    hxr::CRefPtr<hxr::CCoedgeList> getLines() const; // copies, without end bars
    double caleLineBarLength() const;                // with end bars, but without bends and hooks
    zu::TSegPolyType getSegPolyType() const { return m_enSegPolyType; }
    void setSegPolyType(zu::TSegPolyType type) { m_enSegPolyType = type; }
    void setSegPolyType();                                  // from the path
    AlignOffset alignOffset() const;                        // with which its legs are placed
    static void formatLinePointFloat(hxr::CCurve2d* curve); // what only rounding keeps from 0 becomes 0

    // Hooks. Their curves run in the direction of the path: tail and bend at the start, bend and tail at the end;
    // a tie has such a pair for every segment. Without a hook there are none.
    ZuSBELineHookBarEO* getStartHook() const { return m_pStartHook.get(); } // never null
    ZuSBELineHookBarEO* getEndHook() const { return m_pEndHook.get(); }
    void setStartHook(const ZuSBELineHookBarEO* hook); // copies it
    void setEndHook(const ZuSBELineHookBarEO* hook);
    void initDefaultHook(bool start, bool end); // only hoops of columns and civil air defence have a choice
    void setDafaultHook(bool start, bool end) { initDefaultHook(start, end); }
    // From the bar's own path with its end bars, or at the ends of the given one. The first two stand in for the
    // curves of the end bars; a tie has none. A preview leaves the bar's hooks alone.
    virtual void calcHookLines(const hxr::CCoedgeList* startEndLines = nullptr,
                               const hxr::CCoedgeList* endEndLines = nullptr,
                               const hxr::CCoedgeList* path = nullptr, bool isPreview = false);
    void clearHookLines();
    const HookCurves& getStartHookLines() const { return m_hooks.start; }
    const HookCurves& getEndHookLines() const { return m_hooks.end; }
    double getHookRadius() const; // of the start hook
    bool getShowStartHook() const { return m_bShowStartHook; }
    void setShowStartHook(bool show) { m_bShowStartHook = show; }
    bool getShowEndHook() const { return m_bShowEndHook; }
    void setShowEndHook(bool show) { m_bShowEndHook = show; }
    // Previews while an end bar is dragged, see ZuSBELineEndBarEO::getLines. Without its end bar the path stays so
    // for later calculations too.
    HookCurves getStartHooks(bool withEndBar, double ha, double bhc);
    HookCurves getEndHooks(bool withEndBar, double ha, double bhc);

    // End bars. Attaching and removing one moves the hook.
    ZuSBELineEndBarEO* endBar(RUVEditingEndPart end) const; // null when there is none that counts
    std::vector<ZuSBELineEndBarEO*> endBars() const;        // those that count
    ZuSBELineEndBarEO* getZuSBEStartEndBar() const { return m_ends[RUVEditingStart].bar.get(); }
    ZuSBELineEndBarEO* getZuSBEEndEndBar() const { return m_ends[RUVEditingEnd].bar.get(); }
    void setZuSBEStartEndBar(std::unique_ptr<ZuSBELineEndBarEO> endBar,
                             bool movesHook = true); // null removes it
    void setZuSBEEndEndBar(std::unique_ptr<ZuSBELineEndBarEO> endBar, bool movesHook = true);
    bool removeEndBar(const ZuSBELineEndBarEO* endBar); // false when it is none of this bar
    // As stored, also where the record lacks the end bar itself. Without the flag an end bar does not count.
    bool getHaveStartEnd() const { return m_ends[RUVEditingStart].hasBar; }
    void setHaveStartEnd(bool have) { m_ends[RUVEditingStart].hasBar = have; }
    bool getHaveEndEnd() const { return m_ends[RUVEditingEnd].hasBar; }
    void setHaveEndEnd(bool have) { m_ends[RUVEditingEnd].hasBar = have; }
    // Anchorage and length of both from their texts, and their place; calcHookLines comes next. One that gets no
    // length is deleted, except on columns.
    void calcEndLines();
    void refreshEndBar() { calcEndLines(); }
    // The same for one of them, which may be gone afterwards.
    void calcEndLines(ZuSBELineEndBarEO* endBar, enCalcEndBarMethod method);
    void refreshObj(ZuSBELineEndBarEO* endBar); // by the method of the member's kind
    void refreshObj(ZuSBELineEndBarEO* endBar, double length, enCalcEndBarMethod method);
    double getAnchorLen(const ZuSBELineEndBarEO* endBar) const;
    static enCalcEndBarMethod getCalcEndBarMethod(EnElmentType elementType)
    {
        return endBarMethodOf(elementType);
    }
    RUVEditingEndPart getEditingEndPart() const { return m_enEditingEndPart; }
    void setEditingEndPart(RUVEditingEndPart part) { m_enEditingEndPart = part; }

    // Point bars that the bar encloses, by id and in order, and those that it hooks
    QList<int> getbarArr() const { return m_barArr; }
    void barArr(const QList<int>& ids) { m_barArr = ids; }
    double getMaxPointBarDiameter() const { return m_dMaxPointBarDiameter; } // of those along its legs
    void setMaxPointBarDiameter(double diameter) { m_dMaxPointBarDiameter = diameter; }
    const std::vector<ZuSBEPointBarEO*>& getHookedBars() const { return m_vecHookedBars; }
    int getHookedPointBarCount() const { return int(m_vecHookedBars.size()); }
    void addHookedPointBar(ZuSBEPointBarEO* bar); // once
    void adjustHookedPointBars();                 // lists the first one again at the end
    void clearHookedPointBars() { m_vecHookedBars.clear(); }
    double getMaxDiameterOfHookedBars() const { return m_dMaxDiameterOfHookedBars; }
    void setMaxDiameterOfHookedBars(double diameter) { m_dMaxDiameterOfHookedBars = diameter; }
    double getStreamHookedBarDiameter() const { return m_dStreamHookedBarDiameter; }
    void SetStreamHookedBarDiameter(double diameter) { m_dStreamHookedBarDiameter = diameter; }

    // Where the path lies. Segments that are handed out stay the bar's own.
    LineBarPath path() const;
    // On columns end bars lengthen or shorten the path, which has its bends already.
    struct ColumnPath
    {
        hxr::CRefPtr<hxr::CCoedgeList> lines;
        bool isCut = false;
    };
    ColumnPath columnPath(RUVEditingEndPart endWithoutBar = RUVEditingNone) const;
    // The one along a guide line, which belongs to an edge of the outline; null when there is none.
    hxr::CCurve2d* getRelativeSeg(const hxr::CPolygon* outline, const hxr::CCurve2d* guideLine, int edge,
                                  double extraOffset) const;
    hxr::CCurve2d* getRelativeRectBarSeg(const hxr::CCurve2d* guideLine) const;
    bool hasExpectedHookArcSegs(const hxr::CCurve2d* curve) const; // the hooks bend around it
    bool hasExpectedHookLineSegs(const hxr::CCurve2d* curve, const hxr::CPolygon* outline, int edge) const;
    // Whether it stands in one of the bends. For many point bars take the bends' centres once.
    bool canHookPointBar(const ZuSBEPointBarEO* bar) const;
    static bool canHookPointBar(const ZuSBEPointBarEO* bar,
                                const std::vector<hxr::CVec2<double>>& bendCentres);
    std::vector<hxr::CVec2<double>> getBendCentres() const; // of hooks and corners
    bool canPossiblyHookPointBar(const ZuSBEPointBarEO* bar, const hxr::CVec2<double>& point) const;
    bool isFreeHoopBar(const hxr::CPolygon* outline) const;          // some segment is not inside
    hxr::CVec2<double> getHoopBarPos(hxr::CCurve2d*& segment) const; // of a hoop's label

    int getLineBarBizType() const { return m_nLineBarBizType; }
    void setLineBarBizType(int type) { m_nLineBarBizType = type; }
    bool getIsHoopBar() const { return m_nLineBarBizType == HoopLineBar; }
    void setIsHoopBar(bool isHoop) { m_nLineBarBizType = isHoop ? HoopLineBar : OpenLineBar; }
    bool getIsOutsideBar() const { return m_bIsOutsideBar; } // an outer hoop
    void setOutsideBar(bool isOutside) { m_bIsOutsideBar = isOutside; }
    bool getDrawType() const { return m_bDrawType; } // drawn through a point of the axis grid
    void setDrawType(bool drawType) { m_bDrawType = drawType; }

    // The bar is stored by the host alone.
    void saveToStream(KMemoryStream*) const override {}
    virtual void saveToStreamBarModelUpgrade(KMemoryStream*) const {}

    // Ids, descriptions, draw types and hooked bars do not count.
    friend bool operator==(const ZuSBELineBarEO& a, const ZuSBELineBarEO& b);

protected:
    void takeStored(IZuSBEBarBuilder* builder, const zu::IZuSectionLineBar& record); // into a prototype

    ZuSBEContext* m_pContext;
    ZuSBESectionBarEO* m_pSBEEntity;
    EnLineBarClassType m_enClassType = LineBarClass;

private:
    struct End
    {
        bool hasBar = false;
        std::unique_ptr<ZuSBELineEndBarEO> bar;
    };

    void setEndBar(RUVEditingEndPart end, std::unique_ptr<ZuSBELineEndBarEO> endBar, bool movesHook = true);
    hxr::CRefPtr<hxr::CCoedgeList> pathWithEndBars(const hxr::CCoedgeList* startLines,
                                                   const hxr::CCoedgeList* endLines) const;
    BarHooks bendHooks(const hxr::CCoedgeList& path) const;
    bool calcPreviewHooks(double ha, double bhc);

    std::unique_ptr<ZuSBELineHookBarEO> m_pStartHook = std::make_unique<ZuSBELineHookBarEO>();
    std::unique_ptr<ZuSBELineHookBarEO> m_pEndHook = std::make_unique<ZuSBELineHookBarEO>();
    BarHooks m_hooks;
    BarHooks m_previewHooks;
    bool m_bShowStartHook = true;
    bool m_bShowEndHook = true;
    std::array<End, 3> m_ends; // by RUVEditingEndPart; that of none stays empty
    RUVEditingEndPart m_enEditingEndPart = RUVEditingNone;
    RUVEditingEndPart m_endWithoutBar = RUVEditingNone; // its end bar is left out by the hooks

    int m_nLineBarBizType;
    bool m_bIsOutsideBar = false;
    bool m_bDrawType = false;
    zu::TSegPolyType m_enSegPolyType = zu::SegPolyOpen;

    QList<int> m_barArr;
    std::vector<ZuSBEPointBarEO*> m_vecHookedBars; // borrowed
    double m_dMaxPointBarDiameter;
    double m_dMaxDiameterOfHookedBars = 0;
    double m_dStreamHookedBarDiameter;
};
