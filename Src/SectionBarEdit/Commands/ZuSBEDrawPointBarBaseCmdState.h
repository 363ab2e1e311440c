// Base of the commands that draw point bars. It owns their preview, moves a point near line bars so that the bar
// touches them (ZuSBEDrawPointBarBaseCmdState_Align.cpp) and lays rows of bars along a path (…_Rows.cpp).
// Only hosts call parsePointBarCount.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEPointBarElasticVO.h"
#include "SectionBarEdit/Commands/ScenePreview.h"
#include "SectionBarEdit/Commands/ZuSBEDrawBarCmdState.h"

class ZuSBEBarEO;
class ZuSBEBarInfoEO;
class ZuSBELineBarVO;
class ZuSBEPointBarVOBuilder;

class ZuSBEDrawPointBarBaseCmdState : public ZuSBEDrawBarCmdState
{
public:
    ZuSBEDrawPointBarBaseCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);
    ~ZuSBEDrawPointBarBaseCmdState() override;

    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;
    void setHitVOTypes(const QVector<int>& types) override;

    int getPointBarElasticColor() const;
    bool checkOverlapBar(const Point& position, double diameter,
                         const ZuSBEBarEO* ignored) const; // and tells

    // The centre of a bar that touches the nearest line bar on the point's side, or two segments in a corner.
    // Those line bars are marked as snapped. Bars are indices into the align list, -1 none; sides are tqv::PointSide.
    Point fixPointByAlignBars(const Point& point, int& firstBar, int& secondBar, int& firstSegment,
                              int& secondSegment, int& firstSide, int& secondSide);
    Point fixPointByAlignBars(const Point& point);
    QString getAlignBarPointFormula(const Point& point); // empty when no line bar is near

    // Rows of the current description. Start/end flags are those of the canvas.
    bool getPointBarInfo(ZuSBEPolygonManager* outline, const QString& lineFormula, int startEnd,
                         std::vector<Point>& points, std::vector<double>& diameters) const;
    hxr::CRefPtr<hxr::CCoedgeList> getPointBarLines(const QStringList& lineFormulas) const;
    int parsePointBarCount(const QString& lineFormula) const;
    bool isPreviewBarsOverlapped() const;
    void updateExtendLineAndInterPoints(const QString& previousFormula, const Point& point,
                                        const QStringList& lineFormulas);
    // True: the state is at step 0 again. After false it may have ended, as a message was shown.
    bool createPointBars(const QString& lineFormula);

    const ZuSBEPointBarElasticVO& preview() const { return *m_preview; }

protected:
    enum StartEndBit { BarAtEnd = 1, BarAtStart = 2 };

    // What is picked, else beside a line bar, else, for all points but the first, on a line.
    Place findPlace(const Point& mouse) override;
    Place typedPlace(const Point& point) override;                         // yet clear of the line bars
    virtual ZuSBESelectableObj* pickFoot(const Point&) { return nullptr; } // of a perpendicular
    virtual void showPreview(const Point& mouse) { findPlace(mouse); }
    // The first point keeps to a crossing on a guide line, and to one in a line bar: it is beside that, level with the
    // crossing. Others give way, as for further points.
    bool keepsToGrid() const override;
    bool givesWay(const ZuSBEAxisPoint& crossing, const Point& mouse) const override; // to line bars, too
    void findAlignBars(const Point& point);
    QList<ZuSBELineBarVO*> lineBarsAt(const Point& place) const; // that a bar there would stand in
    // The mouse, or where a bar beside a line bar would stand in the cover, a point on its other side if that is deeper.
    Point onSideWithCover(const Point& mouse);
    // On a guide line, which makes room for the bar, or on any other line where it stands in no line bar. Beside line
    // bars a guide line counts wherever it runs through the bar, as a thick one has to stand off it at first.
    std::optional<Place> placeOnLineWithRoom(const Point& point) const;
    // A point that other bars have left on a guide line would not move with it.
    Place onGuideLine(const Place& place) const;
    bool isInLineBar(const Place& picked) const; // not on a guide line, which makes room
    // Of a point in a line bar. Where there is no room, as outside a bend, the point itself.
    Place besidePicked(const Place& picked, const Point& mouse);
    // A point or a line that is near, else touching the line bars beside the mouse, or where that is.
    Place placeClearOfLineBars(const Point& mouse);
    Point whereItWillStand(const Place& place); // once the guide line has made room
    // A leg makes room for the bars along it, not for one where it cuts across a guide line, as that of a diamond or
    // below an arch. For such a place the next one along the guide line, or if that is far, beside the leg. Nothing
    // for any other place, and where neither is free.
    std::optional<Place> clearOfCrossingLeg(const Place& place);
    bool isEndTaken(StartEndBit end, const Point& place) const; // it gets a bar, and one is there: tells so

    void showFirstBar(const Point& place);
    void showRow(const QString& lineFormula);
    const ZuSBEBarInfoEO* description() const;

    ScenePreview<ZuSBEPointBarElasticVO> m_preview;

private:
    void unsnapAlignBars();
    QString alignFormula(const Point& point, const Place& picked); // on the leg, or else somewhere along it
    double depthAt(const Point& place) const;                      // under the nearest face
    bool hasCover(const Point& place) const;
    bool hasSeveralDiameters() const;

    const ZuSBEPointBarVOBuilder* m_pPointBarVOBuilder = nullptr;
    QList<ZuSBELineBarVO*> m_alignBarVOs; // near the mouse, the nearest first
    double m_dHalfDiameter = 0;           // of the thickest bar of the description
};
