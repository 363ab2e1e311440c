// Two value boxes that float over the canvas while a command draws: length and angle of the segment from the
// last point to the cursor, or the cursor's coordinates while there is no such point. At Enter, what is typed
// there becomes a point, as if it had been clicked. The canvas owns this, the previews draw it.

#pragma once

#include "DomainModel/ViewObjects/IZuSBEDynamicInput.h"
#include "Geometry/CArc2d.h"

#include <QObject>
#include <QPoint>
#include <QPointer>
#include <QRect>

#include <source_location>

class QWidget;
class ZuSBELineEdit;

struct ZuSBEDynInputValueContext
{
    QPointer<ZuSBELineEdit> m_pValueEdit; // the value box; gone when the canvas that holds it is
    QString m_strValue;                   // last measured or accepted
    bool m_bFinished = true;              // the value may follow the cursor
    QPoint m_position;                    // where the box belongs on the canvas
    QPoint m_anchorPt;                    // the point that the box must not cover
};

class ZuSBEDynamicInput : public QObject, public IZuSBEDynamicInput
{
    Q_OBJECT

public:
    ZuSBEDynamicInput();
    ~ZuSBEDynamicInput() override;

    void setEnabled(bool enabled);
    void setEditable(bool showCoordinate) override;
    void setFinishFlags(bool finished);

    // The boxes. They lie on the canvas, which makes itself their parent.
    void setEditParent(QWidget* parent);
    QWidget* getEditParent() const;
    void setEditsVisible(bool visible) override;
    void hideEdits();
    void setEditShowInSBE(bool drawing); // makes them ready for a drawing command, which shows them later
    void setActiveFrame();
    QString valueText() const override;

    // Whether the user has typed since the canvas last cleared this, at the last move of the mouse.
    bool isEdited() const { return m_bEdited; }
    void setEdited(bool edited) { m_bEdited = edited; }

    // Puts the boxes beside the segment and draws its dimension and its angle.
    void doDrawAssistant(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end,
                         const KCoordTrans* trans, HDC dc);
    void doDrawAssistant(const hxr::CVec2<double>* first, const hxr::CVec2<double>* start,
                         const hxr::CVec2<double>* end, const KCoordTrans* trans, HDC dc);
    void doAcceptCustomValue();

    // The steps of both
    void doDrawAssistantLine(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& start,
                             const hxr::CVec2<double>& end) const override;
    static void doDrawLengthLabel(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& start,
                                  const hxr::CVec2<double>& end);
    static void doDrawAngleLabel(HDC dc, const KCoordTrans& trans, const hxr::CVec2<double>& start,
                                 const hxr::CVec2<double>& end);
    void applyValueContext(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end,
                           const KCoordTrans& trans) override;
    void applyValueContext(const KCoordTrans& trans); // as last measured
    void doDisplayCoordinates(const KCoordTrans& trans, const hxr::CVec2<double>& point);
    // From the reference line to the segment, with the place for the angle. An angle of 0 has neither.
    static void doDrawArc(const hxr::CVec2<double>& from, const hxr::CVec2<double>& to,
                          hxr::CArc2d::ArcType type, double radius, hxr::CVec2<double>& labelPoint,
                          double angle, HDC dc, const KCoordTrans& trans);

    // Placing the boxes, in pixels and y first. They keep clear of the anchor; true when the box has moved.
    bool setValueEditOnePosition(int y, int x);
    bool setValueEditOnePosition(int y, int x, const QPoint& anchor, double tolerance);
    bool setValueEditTwoPosition(int y, int x, const QPoint& anchor, double tolerance);
    void setEditValue(const QString& text, bool isBoxOne);
    static bool isChangepos(int y, int x, const QWidget* box); // far enough to move it there
    static bool isPointInScreenBox(const QPoint& point, const QRect& box, double tolerance); // counts twice

    bool eventFilter(QObject* target, QEvent* event) override;

public slots:
    void switchTabPress(); // to the other box
    void setLineEditValue(const QString& text);

signals:
    void onAcceptCustomValue(CVector2d& point);
    void onKeyDown(int key, bool& used); // the running command may use the key itself

private:
    bool lacksValueEdit(std::source_location where = std::source_location::current()) const;
    bool areEditsShown() const;
    bool hasEditFocus() const;
    bool isTypingElsewhere() const;
    void showEdits(bool shown);
    void focusCanvas();

    void measureSegment(const hxr::CVec2<double>& start, const hxr::CVec2<double>& end,
                        const KCoordTrans& trans);
    bool moveValueEditTwo(const QPoint& position);
    void followCursor(const ZuSBEDynInputValueContext& context, bool hasMoved);
    void takeTypedValues();
    bool clearInvalidValue();

    bool m_bEnabled = false;
    bool m_bShowCoordinate = false;
    bool m_bEdited = false;
    ZuSBEDynInputValueContext m_valueContextOne; // length or x
    ZuSBEDynInputValueContext m_valueContextTwo; // angle or y
    hxr::CVec2<double> m_basePt;                 // where a typed length starts
};
