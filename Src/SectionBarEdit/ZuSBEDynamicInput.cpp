/*
 * Shows two boxes beside the cursor while a point is being placed: length and angle from a base
 * point, or X and Y. Each drawing pass measures the segment into the two value contexts, moves the
 * boxes in steps and refreshes their texts, unless typed ones have to stay. Enter takes over the
 * typed texts, checks them and emits the resulting point. m_bFinished decides whether measuring
 * may overwrite a stored value; m_bEdited and the modified flags of the edits tell whether
 * something was typed. The boxes need a common parent, within which they are placed and to which
 * the keyboard goes back.
 */
#include "SectionBarEdit/ZuSBEDynamicInput.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "PlaneAlgorithms/Transform.h"
#include "SectionBarEdit/ZuSBELineEdit.h"

#include <QKeyEvent>
#include <QtMath>

#include <numbers>
#include <utility>

using Point = hxr::CVec2<double>;

namespace {

constexpr double kPi = std::numbers::pi;

constexpr int kStrokeColour = 0x808080;
constexpr double kStrokeWidth = 0.1;
constexpr double kDimensionAway = 20; // pixels from the segment
constexpr double kExtensionLength = 30;
constexpr double kDiagonalTolerance = 1e-5;
constexpr double kFullTurnTolerance = 0.010123456789; // radians

constexpr int kSmallestMove = 7; // pixels
constexpr int kGap = 5;          // between a box and what it stands beside
constexpr int kAnchorTolerance = 5;
constexpr double kNearEnough = 5; // pixels, but compared as their length in the world

constexpr double kLargestValue = 10000000;

bool isUsable(const QString& text)
{
    // Refuses text that is no number, and numbers beyond ten million either way.
    return isNumeric(text) && std::abs(strToFloat(text)) <= kLargestValue;
}

QPoint onCanvas(const KCoordTrans& trans, const Point& point)
{
    const hxr::CVec2<int> pixel = trans.WCTODC(point);
    return {pixel.x, pixel.y};
}

void drawStroke(HDC dc, const KCoordTrans& trans, const Point& from, const Point& to)
{
    KDrawFunc2d::drawLine(dc, &trans, from, to, kStrokeWidth, PenSolid, kStrokeColour);
}

void activate(VestraLineEdit& edit)
{
    edit.setFocus(Qt::OtherFocusReason);
    // With the text selected, the first key typed replaces it.
    edit.selectAll();
}

// The nearest place at which the box, and what stands to its right, can be seen whole.
QPoint positionInsideCanvas(const QWidget& box, const QPoint& target, int widthBeside = 0)
{
    const QWidget* canvas = box.parentWidget();
    if (!canvas)
        return target;
    // On a canvas 800 wide, a box of 100 with 105 kept free beside it gets an x of 595 at most.
    return {qBound(0, target.x(), canvas->width() - box.width() - widthBeside),
            qBound(0, target.y(), canvas->height() - box.height())};
}

// The target, unless the box would cover the anchor there. A box that is near enough stays where it is.
QPoint positionClearOfAnchor(const QWidget& box, const QPoint& target, const QPoint& anchor, double tolerance)
{
    // Both coordinates have to be close; this spares the box small jumps.
    if (isDoubleEqual(box.x(), target.x(), tolerance) && isDoubleEqual(box.y(), target.y(), tolerance))
        return box.pos();
    const bool covers = ZuSBEDynamicInput::isPointInScreenBox(anchor, {target, box.size()}, kAnchorTolerance);
    // Out of the way means to the lower left of the anchor. For an anchor at (300, 200) and a box
    // 80 wide that is (215, 205), before the limits of the canvas apply.
    return positionInsideCanvas(box, covers ? anchor + QPoint(-box.width() - kGap, kGap) : target);
}

// The direction from a segment to its dimension line. That of a diagonal stands straight above it, as does that
// of a segment without length.
double dimensionSide(const Point& along)
{
    // This branch also catches a segment without length, for which the quotient would be 0 / 0.
    const bool isDiagonal = std::abs(along.x - along.y) < kDiagonalTolerance;
    const double direction = isDiagonal ? 0 : std::atan(along.y / along.x);
    // A quarter turn away from zero: a direction of 0 gives 90 degrees, one of -45 gives -135. For
    // a vertical segment the quotient is infinite and atan gives 90 or -90 degrees, so the
    // dimension line stands on its left either way.
    return direction + (direction >= 0 ? kPi / 2 : -kPi / 2);
}

// From a reference line to the right of its start.
struct SegmentAngle
{
    // The reference end lies as far from the start as the segment's end, so one arc about the
    // start joins the two. From (0, 0) to (0, -5) the reference is (5, 0), the value 270 degrees
    // and the arc the clockwise minor one.
    SegmentAngle(const Point& start, const Point& end)
        : reference(start + Point(start.DistanceTo(end), 0)),
          value(normalAngle_0_2PI(std::atan2(end.y - start.y, end.x - start.x), kFullTurnTolerance)),
          type(kPi - value > kLengthTolerance ? hxr::CArc2d::CcwMinor : hxr::CArc2d::CwMinor)
    {
    }

    Point reference; // the end of the line
    // Has to stay declared before type, which is initialised from it.
    double value;
    hxr::CArc2d::ArcType type;
};

Point anglePlace(const hxr::CArc2d& arc)
{
    const Point way = arc.EndPoint() - arc.StartPoint();
    // An arc whose ends share an x or a y, such as a half turn, gives its start, the end of the
    // reference line. Others give their middle.
    const bool isFlat = std::abs(way.x) <= hxr::g_DistEpsilon || std::abs(way.y) <= hxr::g_DistEpsilon;
    return isFlat ? arc.StartPoint() : middlePoint(&arc);
}

void measure(ZuSBEDynInputValueContext& context, double value)
{
    // As long as the context isn't finished, its stored text stays and the cursor can't replace
    // it. A measured 12.34567 becomes 12.346.
    if (context.m_bFinished)
        context.m_strValue = QString::number(value, 'f', 3);
}

bool isEditKey(int key)
{
    return (key >= Qt::Key_A && key <= Qt::Key_Z) || (key >= Qt::Key_0 && key <= Qt::Key_9) ||
           key == Qt::Key_Space || key == Qt::Key_Backspace || key == Qt::Key_Delete || key == Qt::Key_Left ||
           key == Qt::Key_Right;
}

} // namespace

ZuSBEDynamicInput::ZuSBEDynamicInput()
{
    for (ZuSBEDynInputValueContext* context : {&m_valueContextOne, &m_valueContextTwo}) {
        context->m_pValueEdit = new ZuSBELineEdit;
        context->m_pValueEdit->setWindowFlags(Qt::Tool | Qt::FramelessWindowHint);
        // A quick mouse overtakes the box, which would then keep the moves and the click from the canvas.
        context->m_pValueEdit->setAttribute(Qt::WA_TransparentForMouseEvents);
        // The keys arrive at the inner edits, so the filter has to sit there and not on the boxes.
        context->m_pValueEdit->lineEdit()->installEventFilter(this);
    }
}

ZuSBEDynamicInput::~ZuSBEDynamicInput()
{
    delete m_valueContextOne.m_pValueEdit;
    delete m_valueContextTwo.m_pValueEdit;
}

bool ZuSBEDynamicInput::lacksValueEdit(std::source_location where) const
{
    // The location is passed on, so that a message can name the caller instead of this helper.
    return missing(m_valueContextOne.m_pValueEdit, "m_pValueEditOneFrame为空!", where) ||
           missing(m_valueContextTwo.m_pValueEdit, "m_pValueEditTwoFrame为空!", where);
}

void ZuSBEDynamicInput::setEnabled(bool enabled)
{
    // Enabling shows nothing by itself; setEditable or setEditsVisible has to follow. Disabling
    // also marks both values as finished, so that later measuring may write them again.
    m_bEnabled = enabled;
    if (enabled)
        return;
    hideEdits();
    setFinishFlags(true);
}

void ZuSBEDynamicInput::setEditable(bool showCoordinate)
{
    // True stands for X and Y, false for length and angle. The boxes appear only if the input is
    // enabled.
    m_bShowCoordinate = showCoordinate;
    setEditsVisible(true);
}

void ZuSBEDynamicInput::setFinishFlags(bool finished)
{
    m_valueContextOne.m_bFinished = finished;
    m_valueContextTwo.m_bFinished = finished;
}

void ZuSBEDynamicInput::setEditParent(QWidget* parent)
{
    if (lacksValueEdit())
        return;
    // Hidden first: Qt would show them together with a parent that is not visible yet.
    hideEdits();
    // setParent resets the window flags, so under a parent the tool windows become ordinary
    // children, placed in the coordinates of the canvas.
    m_valueContextOne.m_pValueEdit->setParent(parent);
    m_valueContextTwo.m_pValueEdit->setParent(parent);
}

QWidget* ZuSBEDynamicInput::getEditParent() const
{
    return lacksValueEdit() ? nullptr : m_valueContextOne.m_pValueEdit->parentWidget();
}

// Not QWidget::isVisible: boxes that are hidden while the canvas is must not come back with it.
bool ZuSBEDynamicInput::areEditsShown() const
{
    // Box one answers for both, since showEdits switches them together.
    return !lacksValueEdit() && !m_valueContextOne.m_pValueEdit->isHidden();
}

void ZuSBEDynamicInput::showEdits(bool shown)
{
    if (lacksValueEdit())
        return;
    // Else Qt hands the keyboard on to the next widget of the window, such as the bars' description.
    if (!shown && hasEditFocus())
        focusCanvas();
    m_valueContextOne.m_pValueEdit->setVisible(shown);
    m_valueContextTwo.m_pValueEdit->setVisible(shown);
}

void ZuSBEDynamicInput::hideEdits()
{
    showEdits(false);
}

void ZuSBEDynamicInput::setEditsVisible(bool visible)
{
    // While the input is disabled, a request to show the boxes hides them.
    showEdits(visible && m_bEnabled);
}

void ZuSBEDynamicInput::setEditShowInSBE(bool drawing)
{
    // Once drawing starts, the boxes give way and the canvas gets the keyboard. The end of drawing
    // changes nothing here.
    if (!drawing || !m_bEnabled)
        return;
    hideEdits();
    focusCanvas();
}

bool ZuSBEDynamicInput::hasEditFocus() const
{
    // The boxes are used unchecked, so callers ask lacksValueEdit first. The same holds for
    // isTypingElsewhere.
    return m_valueContextOne.m_pValueEdit->lineEdit()->hasFocus() ||
           m_valueContextTwo.m_pValueEdit->lineEdit()->hasFocus();
}

// Such as into the bars' description, which must keep its keys when the mouse moves on. The window knows its
// focus also while another program is in front.
bool ZuSBEDynamicInput::isTypingElsewhere() const
{
    const QWidget* field = m_valueContextOne.m_pValueEdit->window()->focusWidget();
    const auto* combo = qobject_cast<const QComboBox*>(field);
    // An editable combo counts as typing, a plain one doesn't. The two edits of this input are no
    // other place.
    return combo ? combo->isEditable()
                 : qobject_cast<const QLineEdit*>(field) &&
                       field != m_valueContextOne.m_pValueEdit->lineEdit() &&
                       field != m_valueContextTwo.m_pValueEdit->lineEdit();
}

void ZuSBEDynamicInput::focusCanvas()
{
    if (QWidget* canvas = getEditParent())
        canvas->setFocus(Qt::OtherFocusReason);
}

void ZuSBEDynamicInput::setActiveFrame()
{
    // A hidden box would take the keyboard from a label's editor, as after each message.
    if (!areEditsShown() || isTypingElsewhere())
        return;
    m_valueContextOne.m_pValueEdit->activateWindow();
    activate(*m_valueContextOne.m_pValueEdit->lineEdit());
}

QString ZuSBEDynamicInput::valueText() const
{
    return lacksValueEdit() ? QString() : m_valueContextTwo.m_pValueEdit->text();
}

void ZuSBEDynamicInput::setLineEditValue(const QString& text)
{
    // Both contexts get the same text; the boxes show it only when followCursor next writes to
    // them.
    m_valueContextOne.m_strValue = text;
    m_valueContextTwo.m_strValue = text;
}

void ZuSBEDynamicInput::doDrawAssistant(const Point& start, const Point& end, const KCoordTrans* trans,
                                        HDC dc)
{
    if (missing(trans, "pCoordTrans为空") || missing(dc, "phdc为空"))
        return;
    if (!areEditsShown())
        return;

    // Values and boxes are brought up to date before any stroke is drawn. With X and Y there are
    // no strokes at all.
    applyValueContext(start, end, *trans);
    if (!m_bShowCoordinate)
        doDrawAssistantLine(dc, *trans, start, end);
}

void ZuSBEDynamicInput::doDrawAssistant(const Point* first, const Point* start, const Point* end,
                                        const KCoordTrans* trans, HDC dc)
{
    // The first point is just a condition here: without it nothing is drawn or measured.
    if (first && start && end)
        doDrawAssistant(*start, *end, trans, dc);
}

void ZuSBEDynamicInput::doDrawAssistantLine(HDC dc, const KCoordTrans& trans, const Point& start,
                                            const Point& end) const
{
    if (!areEditsShown())
        return;
    doDrawLengthLabel(dc, trans, start, end);
    doDrawAngleLabel(dc, trans, start, end);
}

// A dimension line beside the segment, joined to its ends.
void ZuSBEDynamicInput::doDrawLengthLabel(HDC dc, const KCoordTrans& trans, const Point& start,
                                          const Point& end)
{
    const double away = dimensionSide(end - start);
    // DCTOWC turns pixels into a length in the world, so the strokes keep their size on the screen
    // at any zoom. At 30 pixels they reach 10 beyond the dimension line.
    for (const Point& corner : {start, end})
        drawStroke(dc, trans, corner, getPolarPoint(corner, away, trans.DCTOWC(kExtensionLength)));
    const double distance = trans.DCTOWC(kDimensionAway);
    drawStroke(dc, trans, getPolarPoint(start, away, distance), getPolarPoint(end, away, distance));
}

// A reference line to the right and the arc from there to the segment.
void ZuSBEDynamicInput::doDrawAngleLabel(HDC dc, const KCoordTrans& trans, const Point& start,
                                         const Point& end)
{
    // Built from the same helper as in measureSegment, so that the arc and the angle box agree.
    const SegmentAngle angle(start, end);
    drawStroke(dc, trans, start, angle.reference);
    Point labelPoint;
    doDrawArc(angle.reference, end, angle.type, start.DistanceTo(end), labelPoint, angle.value, dc, trans);
}

void ZuSBEDynamicInput::measureSegment(const Point& start, const Point& end, const KCoordTrans& trans)
{
    // Kept for Enter, when doAcceptCustomValue lays the typed length and angle off from here.
    m_basePt = start;
    const double away = dimensionSide(end - start);
    const double distance = trans.DCTOWC(kDimensionAway);
    const QPoint from = onCanvas(trans, getPolarPoint(start, away, distance));
    const QPoint to = onCanvas(trans, getPolarPoint(end, away, distance));
    // The length box aims at the middle of the dimension line. Its anchor is that line's far end,
    // which the box must not cover.
    m_valueContextOne.m_position = {(from.x() + to.x()) / 2, (from.y() + to.y()) / 2};
    m_valueContextOne.m_anchorPt = to;
    measure(m_valueContextOne, start.DistanceTo(end));

    const SegmentAngle angle(start, end);
    // At an angle of 0 the arc's two ends would coincide, so the end of the reference line serves
    // instead.
    const Point place = angle.value == 0
                            ? angle.reference
                            : anglePlace({angle.reference, end, start.DistanceTo(end), angle.type});
    m_valueContextTwo.m_position = onCanvas(trans, place);
    m_valueContextTwo.m_anchorPt = onCanvas(trans, end);
    // Stored in degrees, as the user types them; doAcceptCustomValue turns them back into radians.
    measure(m_valueContextTwo, qRadiansToDegrees(angle.value));
}

void ZuSBEDynamicInput::doDrawArc(const Point& from, const Point& to, hxr::CArc2d::ArcType type,
                                  double radius, Point& labelPoint, double angle, HDC dc,
                                  const KCoordTrans& trans)
{
    // Without an angle there is no arc, and labelPoint stays as the caller set it.
    if (angle == 0)
        return;
    const hxr::CArc2d arc(from, to, radius, type);
    KDrawFunc2d::drawXLine(dc, &trans, arc, kStrokeWidth, PenSolid, kStrokeColour);
    labelPoint = anglePlace(arc);
}

void ZuSBEDynamicInput::applyValueContext(const Point& start, const Point& end, const KCoordTrans& trans)
{
    if (!m_bEnabled)
        return hideEdits();
    // Coordinates depend on the end point alone; m_basePt isn't touched in this mode.
    if (m_bShowCoordinate)
        return doDisplayCoordinates(trans, end);
    measureSegment(start, end, trans);
    applyValueContext(trans);
}

void ZuSBEDynamicInput::applyValueContext(const KCoordTrans& trans)
{
    if (lacksValueEdit())
        return;
    const double nearEnough = trans.DCTOWC(kNearEnough);
    const ZuSBEDynInputValueContext &one = m_valueContextOne, &two = m_valueContextTwo;
    // The box is moved while the arguments are worked out, so followCursor already knows whether
    // it took a step.
    followCursor(one,
                 setValueEditOnePosition(one.m_position.y(), one.m_position.x(), one.m_anchorPt, nearEnough));
    followCursor(two,
                 setValueEditTwoPosition(two.m_position.y(), two.m_position.x(), two.m_anchorPt, nearEnough));
}

void ZuSBEDynamicInput::doDisplayCoordinates(const KCoordTrans& trans, const Point& point)
{
    if (lacksValueEdit())
        return;
    measure(m_valueContextOne, point.x);
    measure(m_valueContextTwo, point.y);
    // Width is kept free for box two, so that the pair fits on the canvas side by side.
    const QPoint position =
        positionInsideCanvas(*m_valueContextOne.m_pValueEdit, onCanvas(trans, point) + QPoint(kGap, kGap),
                             kGap + m_valueContextTwo.m_pValueEdit->width());
    followCursor(m_valueContextOne, setValueEditOnePosition(position.y(), position.x()));
    // Read after the move: a small step leaves box one where it was, and box two has to line up
    // with its real place.
    const QRect one = m_valueContextOne.m_pValueEdit->geometry();
    followCursor(m_valueContextTwo, moveValueEditTwo({one.x() + one.width() + kGap, one.y()}));
}

// The box follows the cursor in steps. Its text follows at once, but what the user has typed stays until the
// next step.
void ZuSBEDynamicInput::followCursor(const ZuSBEDynInputValueContext& context, bool hasMoved)
{
    // Without a step, text that the user has modified stays; unmodified text is replaced each
    // time.
    if (hasMoved || !context.m_pValueEdit->lineEdit()->isModified())
        setEditValue(context.m_strValue, &context == &m_valueContextOne);
}

void ZuSBEDynamicInput::setEditValue(const QString& text, bool isBoxOne)
{
    if (lacksValueEdit())
        return;
    ZuSBELineEdit& box = *(isBoxOne ? m_valueContextOne : m_valueContextTwo).m_pValueEdit;
    // Leaving equal text alone keeps the cursor and the selection of the edit.
    if (box.text() == text)
        return;
    // Asked before setText, which drops the selection. A box in use is selected again, so that the
    // next key replaces the new value.
    const bool isActive = box.lineEdit()->hasFocus() || box.lineEdit()->hasSelectedText();
    box.setText(text);
    if (isActive)
        box.lineEdit()->selectAll();
}

bool ZuSBEDynamicInput::setValueEditOnePosition(int y, int x)
{
    if (lacksValueEdit() || !isChangepos(y, x, m_valueContextOne.m_pValueEdit))
        return false;
    m_valueContextOne.m_pValueEdit->move(x, y);
    // A step of box one also fetches the keyboard, unless a box has it already or the user is
    // typing in another field.
    if (!hasEditFocus() && !isTypingElsewhere())
        activate(*m_valueContextOne.m_pValueEdit->lineEdit());
    return true;
}

bool ZuSBEDynamicInput::setValueEditOnePosition(int y, int x, const QPoint& anchor, double tolerance)
{
    if (lacksValueEdit())
        return false;
    const QPoint position = positionClearOfAnchor(*m_valueContextOne.m_pValueEdit, {x, y}, anchor, tolerance);
    return setValueEditOnePosition(position.y(), position.x());
}

bool ZuSBEDynamicInput::setValueEditTwoPosition(int y, int x, const QPoint& anchor, double tolerance)
{
    return !lacksValueEdit() && moveValueEditTwo(positionClearOfAnchor(*m_valueContextTwo.m_pValueEdit,
                                                                       {x, y}, anchor, tolerance));
}

bool ZuSBEDynamicInput::moveValueEditTwo(const QPoint& position)
{
    // Box two only moves; unlike box one it doesn't ask for the keyboard.
    if (!isChangepos(position.y(), position.x(), m_valueContextTwo.m_pValueEdit))
        return false;
    m_valueContextTwo.m_pValueEdit->move(position);
    return true;
}

bool ZuSBEDynamicInput::isChangepos(int y, int x, const QWidget* box)
{
    // One axis is enough. From (100, 100) a target of (107, 107) is no step, (108, 100) is one.
    return box && (std::abs(box->x() - x) > kSmallestMove || std::abs(box->y() - y) > kSmallestMove);
}

bool ZuSBEDynamicInput::isPointInScreenBox(const QPoint& point, const QRect& box, double tolerance)
{
    // The margin is twice the tolerance: with 5, a box from x = 100 to 180 also covers a point at
    // 92, but not one at 88.
    const double margin = 2 * tolerance;
    return QRectF(box).adjusted(-margin, -margin, margin, margin).contains(point);
}

bool ZuSBEDynamicInput::eventFilter(QObject* target, QEvent* event)
{
    if (missing(target, "target为空") || missing(event, "eve为空"))
        return false;
    if (event->type() != QEvent::KeyPress)
        return QObject::eventFilter(target, event);

    const auto* press = static_cast<QKeyEvent*>(event);
    if (press->modifiers() == Qt::KeypadModifier) // the numeric keypad is not for the boxes
        return true;
    if (lacksValueEdit())
        return false;

    const int key = press->key();
    // Handled here and stopped, or Qt would move the focus to some other widget of the window.
    if (key == Qt::Key_Tab) {
        switchTabPress();
        return true;
    }
    if (key == Qt::Key_Enter || key == Qt::Key_Return) {
        // A receiver can claim the key by setting this flag through the reference. If none does,
        // the values in the boxes are accepted.
        bool used = false;
        emit onKeyDown(key, used);
        if (!used)
            doAcceptCustomValue();
    } else if (isEditKey(key)) {
        m_bEdited = true;
    }
    // The key goes on to the edit, which still has to put in the letter or move its cursor.
    return false;
}

void ZuSBEDynamicInput::switchTabPress()
{
    if (lacksValueEdit())
        return;
    // Box two is the target only while box one has the focus. From box two, or from anywhere else,
    // the switch leads to box one.
    VestraLineEdit* target = m_valueContextTwo.m_pValueEdit->lineEdit();
    VestraLineEdit* other = m_valueContextOne.m_pValueEdit->lineEdit();
    if (!other->hasFocus())
        std::swap(target, other);
    other->deselect();
    activate(*target);
}

void ZuSBEDynamicInput::doAcceptCustomValue()
{
    if (!m_bEnabled || lacksValueEdit())
        return;
    // The typed texts have to be stored first, because the check and the point below both work on
    // the stored values.
    takeTypedValues();
    // After a bad value nothing is emitted, and the emptied box waits for new input. Hidden boxes
    // are accepted only in coordinate mode.
    if (clearInvalidValue() || !(m_bShowCoordinate || areEditsShown()))
        return;

    // Only now do the texts follow the cursor again: a good value stays while the other one is typed anew.
    for (ZuSBEDynInputValueContext* context : {&m_valueContextOne, &m_valueContextTwo})
        context->m_pValueEdit->lineEdit()->setModified(false);
    setFinishFlags(true);
    if (m_valueContextTwo.m_pValueEdit->lineEdit()->hasFocus())
        switchTabPress(); // the next point begins with its length or X again
    const double one = strToFloat(m_valueContextOne.m_strValue);
    const double two = strToFloat(m_valueContextTwo.m_strValue);
    // With a base of (100, 50), a length of 200 and an angle of 90 degrees the point is (100,
    // 250).
    CVector2d point =
        m_bShowCoordinate ? CVector2d(one, two) : getPolarPoint(m_basePt, qDegreesToRadians(two), one);
    // Emitted last, when flags and focus are already set for the next point, since a receiver may
    // go straight on to it.
    emit onAcceptCustomValue(point);
}

void ZuSBEDynamicInput::takeTypedValues()
{
    const VestraLineEdit* editOne = m_valueContextOne.m_pValueEdit->lineEdit();
    const VestraLineEdit* editTwo = m_valueContextTwo.m_pValueEdit->lineEdit();
    // A small move of the mouse clears m_bEdited, but what was typed before still stands in the boxes.
    if (!m_bEdited && !editOne->isModified() && !editTwo->isModified())
        return;
    // Both texts are taken even if just one was typed; the other box then counts with the value it
    // shows.
    m_valueContextOne.m_strValue = editOne->text();
    m_valueContextTwo.m_strValue = editTwo->text();
}

// Only the first one: the user types it again.
bool ZuSBEDynamicInput::clearInvalidValue()
{
    for (ZuSBEDynInputValueContext* context : {&m_valueContextOne, &m_valueContextTwo}) {
        // Stored value and box are both checked, because without typing the stored one wasn't
        // taken from the box and the two may differ.
        if (isUsable(context->m_strValue) && isUsable(context->m_pValueEdit->text()))
            continue;
        context->m_strValue.clear();
        context->m_pValueEdit->setText({});
        context->m_pValueEdit->lineEdit()->setModified(true); // stays empty until something is typed
        return true;
    }
    return false;
}
