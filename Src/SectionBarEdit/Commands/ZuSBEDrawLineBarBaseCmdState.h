// Base of the commands that draw a line bar point by point. The points are kept as the formulas of the objects they
// were taken from, so that the bar follows the section. It owns the preview, and knows on which side of the point
// bars the path runs.
// Only hosts call getFormulaByTwoPoint.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarElasticVO.h"
#include "SectionBarEdit/Commands/ScenePreview.h"
#include "SectionBarEdit/Commands/ZuSBEDrawBarCmdState.h"

#include <functional>
#include <optional>

class ZuSBELineBarEO;

// A point of the path that is drawn.
struct PathPoint
{
    static constexpr int kNoBar = -1;

    QString formula;    // of the object that gave it
    int barID = kNoBar; // that object, if it was a point bar
    int mode = 0;       // how the path was drawn when it was placed, and at which step
    int step = 0;
};

class ZuSBEDrawLineBarBaseCmdState : public ZuSBEDrawBarCmdState
{
public:
    using Path = QList<PathPoint>;

    ZuSBEDrawLineBarBaseCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    // The offset dialog is modal: ask hasEnded() before going on after this.
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;

    // The path
    virtual void switchState() {} // it is no longer the editor in charge
    virtual QStringList getLinesFormula() { return linesThrough(m_points); }
    void resizePointLists(int count);
    virtual void setAlignBars(); // the last point gets the picked point bar
    virtual ZuSBESelectableObj* getStartPoint(const QStringList& pointFormulas, const Point& point,
                                              const QStringList& lineFormulas);
    // A typed point as an offset from the object of the previous one; without that, in world coordinates.
    QString getFormulaByTwoPoint(const ZuSBESelectableObj* base, const Point& point) const;
    void updateVertPointSnap(const QStringList& pointFormulas, const Point& mouse);

    // Its side
    bool switchAlignSide(); // answers the new one
    void judgeAlignSideByPoint(const Point& from, const Point& to, bool storeSnapType);
    virtual void autoJudgeAlignSide(const QStringList& lineFormulas); // of one or two lines

    // The preview
    virtual void createElasticVO() {}
    virtual void removeElasticVO() {}
    virtual ZuSBELineBarElasticVO* getLineBarElasticVO() { return m_preview ? &**m_preview : nullptr; }
    virtual void updateElasticVO();
    void updateExtendLineAndInterPoints(const Point& point, const QString& previousFormula,
                                        const QStringList& lineFormulas);
    void removeLineBarElasticVO() { m_preview.reset(); }

protected:
    static constexpr int kNoBar = PathPoint::kNoBar;

    // For a path: what is picked, else the foot of a perpendicular, else a point on a line.
    Place findPlace(const Point& mouse) override;
    QString lastPlacedFormula() const override { return m_points.value(m_points.size() - 2).formula; }
    virtual bool takesPerpendicular() const { return true; } // at this step

    virtual QStringList linesThrough(const Path&) const { return {}; }
    virtual PathPoint pointAtMouse(const QString& formula) const { return {formula}; } // as placed now
    static QList<int> barsOf(const Path& path);                                        // for each point

    bool isColumn() const;
    bool isAxisPointPicked() const;
    int pickedBarID() const; // kNoBar unless a point bar is picked
    // Along these bars. The first `laidCount` lines decide how far all keep off: those that the bar would be made of.
    void showLines(const QStringList& lineFormulas, const QList<int>& bars, int laidCount);
    void showCoordinates(const Point& place);
    void showLengthAndAngle(const Point& place); // after showLines, which measures the cut-back last line
    ZuSBELineBarElasticVO& preview() { return *getLineBarElasticVO(); }
    void clearPreview();
    void releaseDynamicInput(); // its values follow the mouse again
    // With the current description. `classify` gets the new bar before the section is recalculated.
    void createLineBar(const QStringList& lineFormulas, const QList<int>& bars,
                       const std::function<void(ZuSBELineBarEO&)>& classify);

    bool m_bAxisPointUsed = false;
    Path m_points; // the last one follows the mouse; its formula is empty while no line runs there
    bool m_bSideSetByUser = false;
    bool m_bAlignSide = false;
    int m_firstSnapType = 0; // ZuSBESelectableType of what gave the first point

private:
    std::optional<ScenePreview<ZuSBELineBarElasticVO>> m_preview;
};
