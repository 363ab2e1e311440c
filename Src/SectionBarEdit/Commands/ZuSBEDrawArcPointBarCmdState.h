// Draws point bars along an arc or a full circle through three points, one point for each step.
// Only hosts call updateElasticLines and doDrawArcPointBarsElastic.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"

class ZuSBEDrawArcPointBarCmdState : public ZuSBEDrawPointBarBaseCmdState
{
public:
    using ZuSBEDrawPointBarBaseCmdState::ZuSBEDrawPointBarBaseCmdState;

    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doFinish(bool& ok) override; // one point back; ends at step 0
    void doCancel(bool& ok) override; // ends at any step
    void beforeCreateModel() override;

    QStringList getLinesFormula() const; // the path so far: none, the chord, then the arc or circle
    void updateElasticLines(const Point& point);
    void doDrawArcPointBarsElastic(const Point& point);
    void createArcPointBars();

private:
    static constexpr int kLastStep = 2;

    QString lastPlacedFormula() const override { return m_pointFormulas.value(m_nStep - 1); }
    void showPreview(const Point& mouse) override;

    bool isCircle() const { return cmdInfo().nCmd == CmdPointBarCircle; }
    QString pathTo(const QString& pointFormula) const;
    void leaveClosingPointToStart();
    void takePoint(const Place& place);
    void stepBack(const Point& mouse);
    void showLinesTo(const Place& place);
    void showBarsTo(const Place& place);

    QStringList m_pointFormulas{QString(), QString(),
                                QString()}; // that of the current step follows the mouse
    Point m_lastMousePoint;
};
