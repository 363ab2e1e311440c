// Draws line bars along a path of straight pieces and three-point arcs, or a three-point circle. Each click adds a
// point; finishing creates the bar as it is shown, without the leg to the mouse, and starts the next path.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawLineBarBaseCmdState.h"

class ZuSBEDrawPolyLineSegBarCmdState : public ZuSBEDrawLineBarBaseCmdState
{
public:
    enum Mode : int { ModeStraight = 0, ModeArc = 5, ModeCircle = 10 };
    // The kind of a point is the step at which it was placed. The middle of an arc is a next point.
    enum Step : int { StepFirstPoint, StepNextPoint, StepArcEnd };

    ZuSBEDrawPolyLineSegBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override; // can show a message; ends only without a path
    void doCancel(bool& ok) override; // ends at any step
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;

    int setMode(int commandID); // the path goes on; answers the new mode
    void flipShownSide();       // which may be the outline's choice, not the stored one
    void refreshElasticVO();
    void doDrawPolyLineSegBarsElastic(const Point& mouse);
    void dealWithCtrlPlusMouseLeft(); // takes back a point, or a whole arc
    void initialToStepZero();

    // The points
    void setAlignBars() override;         // not of a path that has closed
    void commitPoint(int mode, int kind); // the last point is placed, and a new one follows the mouse
    void dropPendingArcPoint();

private:
    bool followsOrtho() const override { return m_nStep == StepNextPoint && m_mode == ModeStraight; }
    bool takesPerpendicular() const override { return m_nStep == StepNextPoint; }
    QStringList linesThrough(const Path& path) const override { return linesThrough(path, path.size()); }
    PathPoint pointAtMouse(const QString& formula) const override
    {
        return {formula, kNoBar, m_mode, m_nStep};
    }

    int pointCount() const { return m_points.size(); }
    bool isPlaced(const Point& point, int back = 1) const; // there, counted from the last one
    bool isArcPending() const { return m_nStep == StepArcEnd && m_mode != ModeStraight; }

    void takeFirstPoint(const Place& place);
    void takeFurtherPoint(const Place& place);
    void placePoint(const Place& place, Step nextStep);
    void showPlacedPath();
    void showPathWithoutMouse(const Point& measured);
    void showPath(const Point& measured); // the value boxes measure up to that point
    void finishPath();
    void restartFromLastPoint();
    QStringList linesThrough(const Path& path, int count) const; // up to so many points
    std::optional<bool> sideOf(const Path& path) const;
    QStringList compose(const Path& path, int count, std::optional<bool> alignSide) const;

    int m_mode = ModeStraight;
    Point m_lastMousePoint;
};
