// Base of the commands that draw bars: hovering picks guide and axis points, and a click with Shift asks for an
// offset from the picked point. findPlace says where the mouse leads: a move shows that, and a click takes it.
// Only hosts call getOrthoFormula and hitTestWithIntPoint.

#pragma once

#include "Geometry/CLine2d.h"
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

#include <QStringList>

#include <optional>

class ZuSBEAxisPoint;

class ZuSBEDrawBarCmdState : public ZuSBESelectCmdState
{
public:
    ZuSBEDrawBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);

    // The offset dialog is modal: ask hasEnded() before going on after this.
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
    struct Place
    {
        Point point;
        QString formula;                      // empty in free space, where a click is ignored
        ZuSBESelectableObj* object = nullptr; // what stands there, if anything does

        QString shownFormula() const; // in free space that of the bare coordinates
        QString guideLine() const;    // the name; empty for a point elsewhere
    };

    // Picks what is under the mouse, and leaves no point behind but the foot of a perpendicular.
    virtual Place findPlace(const Point& mouse);
    // The very place that was typed: neither ortho nor a point within the mouse's reach may change it.
    virtual Place typedPlace(const Point& point);
    virtual QString lastPlacedFormula() const { return {}; } // typed values and ortho count from it
    virtual bool followsOrtho() const { return false; }      // at this step
    // True for the first point of a line, and where the last one is on the grid. Otherwise its crossings give way to a
    // nearer guide line: a bar beside that would lack cover, and stay behind when the outline changes.
    virtual bool keepsToGrid() const;
    virtual bool givesWay(const ZuSBEAxisPoint& crossing, const Point& mouse) const;
    void dropPicked();
    // Of a click, a typed point or an offset. Nothing: it was no left press, or the command has ended.
    std::optional<Place> takePress(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                   const Point& point);

    // The parts of findPlace
    static Place placeOf(ZuSBESelectableObj* picked, const Point& click);
    Place placeByFormula(const QString& formula, const Point& otherwise) const;
    double reachOfMouse() const; // from it to a line
    // Within the mouse's reach or the given one, else in free space.
    Place placeOnLine(const Point& mouse, const QStringList& drawnSegments, double leastReach = 0) const;
    Place withOrtho(const Place& place) const;
    ZuSBESelectableObj* exactHitAt(const Point& point) const;

    ZuSBESelectableObj* keep(const Place& place); // a new point is known from now on, and can be picked

    Point m_curPoint; // of the last press, after offset and alignment

private:
    bool evaluate(QString formula, Point& point) const;
    // Both give what stands there, if anything does.
    Place exactPlace(const Point& point, const QString& formula) const;
    Place offsetPlace(const QString& baseFormula, const Point& point) const;
    Place orthoPlace(const QString& previousFormula, const Place& place) const;
    void pickOffsetPoint();
};
