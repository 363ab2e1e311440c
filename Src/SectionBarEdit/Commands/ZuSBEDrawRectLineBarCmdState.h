// Draws rectangular hoops from two opposite corners, one after the other.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawLineBarBaseCmdState.h"

class ZuSBEDrawRectLineBarCmdState : public ZuSBEDrawLineBarBaseCmdState
{
public:
    ZuSBEDrawRectLineBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    void doFinish(bool& ok) override; // drops the first corner; ends without one
    void doCancel(bool& ok) override; // ends at any step
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;
    QStringList getLinesFormula() override; // fills in the other two corners, and the bars at all four
    ZuSBESelectableObj* getStartPoint(const QStringList& pointFormulas, const Point& point,
                                      const QStringList& lineFormulas) override;

    void doDrawRectLineBars(); // can show a message

private:
    Place findPlace(const Point& mouse) override; // what is picked, else the foot of a perpendicular
    QString lastPlacedFormula() const override;
    bool keepsToGrid() const override { return true; } // a guide line gives it no corner

    void takeFirstCorner(const Place& corner);
    void takeOppositeCorner(const Place& corner);
    void showPreview(const Point& mouse);
    void resetCorners();

    QStringList m_corners;   // all four, in order around the rectangle
    QList<int> m_cornerBars; // the point bars that stand there, or kNoBar
};
