// Base of the commands that draw bars: hovering picks guide and axis points, and a click with Shift asks for an
// offset from the picked point. It also has the geometry that these commands share.

#pragma once

#include "Geometry/CLine2d.h"
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

#include <QStringList>

class ZuSBEDrawBarCmdState : public ZuSBESelectCmdState
{
public:
    ZuSBEDrawBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    // The offset dialog is modal: ask lifetime() before going on after this.
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    virtual void setHitVOTypes(const QVector<int>& types) { m_hitVOTypes = types; }

    // Of an assist point, an axis point, or that point of a point bar which is nearest to the click.
    // For anything else (0, 0) and an empty text.
    static Point getSelectPoint(const ZuSBESelectableObj* picked, const Point& click);
    static QString getSelectFormula(const ZuSBESelectableObj* picked, const Point& click);
    Point getPointByFormula(const QString& formula) const; // (0, 0) when it gives none

    // Level with the previous point or upright from it, whichever is nearer.
    static void getCurOrthoPos(const Point& previous, Point& current, bool& isHorizontal);
    Point getOrthoPos(const QString& previousFormula, Point& point) const;
    // The same for the picked object, which `point` receives. Empty while ortho is off. For clicks only: it
    // registers an assist point.
    QString getOrthoFormula(const QString& previousFormula, Point& point);

    // The line from the previous point through this one, longer at both ends, and where it crosses other lines.
    hxr::CRefPtr<hxr::CLine2d> getExtendLineAndIntersectPoints(const Point& point,
                                                               const QString& previousFormula,
                                                               const QStringList& lineFormulas,
                                                               QList<Point>& crossings) const;
    // What is hit, else a crossing with a guide line, or the foot of a perpendicular on one.
    ZuSBESelectableObj* hitTestWithIntPoint(const QString& previousFormula, const Point& point,
                                            const QStringList& lineFormulas) const;
    ZuSBESelectableObj* hitTestWithVertPoint(const QString& previousFormula, const Point& point,
                                             const QStringList& lineFormulas) const;

    void setCurSBEBarInfo(); // the section gets the description that is chosen for new bars

protected:
    // For a place that was typed: a point merely within reach of the mouse would change the typed length.
    ZuSBESelectableObj* exactHitAt(const Point& point) const;
    ZuSBESelectableObj* exactPointAt(const Point& point, const QString& formula); // else a new assist point
    // The canvas's flag alone doesn't tell a typed point from a click: any key in a value box sets it.
    bool isTypedAt(const Point& pressed) const;
    ZuSBESelectableObj* pointOfPress(bool isTyped, const QString& formula); // at m_curPoint; a click snaps

    Point m_curPoint; // of the last press, after offset and alignment

private:
    bool evaluate(QString formula, Point& point) const;
    void pickOffsetPoint();
};
