/*
 * Paints a member's outline through an off-screen buffer and collects clicks as the corners of a
 * new one. Mouse positions pass through cornerAt and are kept in world coordinates, so a drawing
 * survives a resize. It runs from startDrawing until closeDrawing or stopDrawing; closing only
 * emits the corners, and the new outline appears once showMember is called again. The zoom is left
 * pending until the next paint, which uses the widget's size at that moment.
 */
#include "GraphicsCanvas.h"

#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "Drawing/KDrawFunc2d.h"

#include <QMouseEvent>
#include <QPainter>

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr int kOutlineColour = 0xEEEEEE;
constexpr int kNewOutlineColour = 0x00FFFF;
constexpr double kLineWidth = 2.0; // in pixels

constexpr double kCornerStep = 10.0; // corners lie on whole centimetres
constexpr std::size_t kFewestCorners = 3;

// Room around the member, as a part of its larger side: a new outline may be larger.
constexpr double kRoomAround = 0.25;

} // namespace

GraphicsCanvas::GraphicsCanvas(QWidget* parent) : QWidget(parent)
{
    setFocusPolicy(Qt::StrongFocus);
    setAttribute(Qt::WA_OpaquePaintEvent);
}

void GraphicsCanvas::showMember(const pelk::IElement* member)
{
    // Also asks for the repaint that shows the new outline.
    stopDrawing();
    m_isZoomPending = true;
    m_outline.reset(member ? creatPolyFromProp(member) : nullptr);
}

void GraphicsCanvas::startDrawing()
{
    stopDrawing();
    m_isDrawing = true;
    setMouseTracking(true);
    setCursor(Qt::CrossCursor);
    setFocus();
}

void GraphicsCanvas::stopDrawing()
{
    m_isDrawing = false;
    m_corners.clear();
    setMouseTracking(false);
    unsetCursor();
    update();
}

// With fewer than three corners the drawing simply goes on, so an early Enter loses nothing.
void GraphicsCanvas::closeDrawing()
{
    if (m_corners.size() < kFewestCorners)
        return;
    // Taken out first, as stopDrawing clears the list. The drawing is over before the signal goes
    // out, so a receiver may call showMember.
    const std::vector<Corner> corners = std::exchange(m_corners, {});
    stopDrawing();
    emit outlineDrawn(corners);
}

// Needs an outline. A box of 400 by 600 gets 150 of room on each side, so 700 by 900 is fitted
// into the widget.
void GraphicsCanvas::zoomToMember()
{
    const hxr::CBox2<double> box = m_outline->Box();
    const double room = kRoomAround * std::max(box.Width(), box.Height());
    m_trans.zoomAll(width(), height(), {box.minPt - Corner(room, room), box.maxPt + Corner(room, room)});
}

// A world x of 1234.6 becomes 1230. Nearby pixels give the very same corner, which lets
// mousePressEvent compare corners exactly.
GraphicsCanvas::Corner GraphicsCanvas::cornerAt(const QPoint& pixel) const
{
    const Corner world = m_trans.DCTOWC(hxr::CVec2<int>(pixel.x(), pixel.y()));
    return {std::round(world.x / kCornerStep) * kCornerStep, std::round(world.y / kCornerStep) * kCornerStep};
}

void GraphicsCanvas::paintEvent(QPaintEvent*)
{
    m_paintBuffer.begin(size(), devicePixelRatioF());
    // The member comes first, as drawing it may set the zoom that the new corners are drawn with.
    drawMember();
    drawNewCorners();
    m_paintBuffer.end();
    QPainter painter(this);
    m_paintBuffer.copyTo(painter);
}

void GraphicsCanvas::drawMember()
{
    if (!m_outline)
        return;
    // Reached only with an outline, so the request outlasts paints without a member.
    if (std::exchange(m_isZoomPending, false))
        zoomToMember();
    for (int loop = 0; loop < m_outline->LoopCount(); ++loop) {
        for (const hxr::CCurve2d* edge : m_outline->GetCurves(loop))
            KDrawFunc2d::drawXLine(m_paintBuffer.dc(), &m_trans, *edge, m_trans.DCTOWC(kLineWidth), PenSolid,
                                   kOutlineColour);
    }
}

void GraphicsCanvas::drawNewCorners()
{
    if (m_corners.empty())
        return;
    std::vector<Corner> corners = m_corners;
    corners.push_back(m_mouse);
    KDrawFunc2d::drawPolyline(m_paintBuffer.dc(), &m_trans, corners, m_trans.DCTOWC(kLineWidth), PenSolid,
                              kNewOutlineColour);
    // The dashed line previews the edge that would close the outline at the mouse.
    KDrawFunc2d::drawLine(m_paintBuffer.dc(), &m_trans, m_mouse, m_corners.front(), 0.0, PenDash,
                          kNewOutlineColour);
}

void GraphicsCanvas::resizeEvent(QResizeEvent*)
{
    m_isZoomPending = true;
}

void GraphicsCanvas::mousePressEvent(QMouseEvent* event)
{
    if (!m_isDrawing || event->button() != Qt::LeftButton)
        return;
    m_mouse = cornerAt(event->pos());
    // A second click on the same spot would make an edge without length.
    if (m_corners.empty() || m_corners.back() != m_mouse)
        m_corners.push_back(m_mouse);
    update();
}

void GraphicsCanvas::mouseDoubleClickEvent(QMouseEvent* event)
{
    if (m_isDrawing && event->button() == Qt::LeftButton)
        closeDrawing(); // its first click has added the last corner
}

void GraphicsCanvas::mouseMoveEvent(QMouseEvent* event)
{
    m_mouse = cornerAt(event->pos());
    if (!m_corners.empty())
        update();
}

void GraphicsCanvas::keyPressEvent(QKeyEvent* event)
{
    if (!m_isDrawing) {
        QWidget::keyPressEvent(event);
        return;
    }
    switch (event->key()) {
    case Qt::Key_Backspace:
        if (!m_corners.empty())
            m_corners.pop_back();
        update();
        break;
    case Qt::Key_Return:
    case Qt::Key_Enter:
        closeDrawing();
        break;
    case Qt::Key_Escape:
        stopDrawing();
        break;
    default:
        QWidget::keyPressEvent(event);
    }
}
