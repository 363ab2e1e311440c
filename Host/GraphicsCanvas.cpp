#include "GraphicsCanvas.h"

#include "Drawing/KDrawFunc2d.h"
#include "MemberScene.h"

#include <QMouseEvent>
#include <QPainter>

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr int kBackgroundColour = 0x000000;
constexpr int kNewOutlineColour = 0x00FFFF;
constexpr double kLineWidth = 2.0; // in pixels

constexpr double kCornerStep = 10.0; // corners lie on whole centimetres
constexpr std::size_t kFewestCorners = 3;

// Room around the member while a new outline is drawn, as a part of its larger side: that one may be larger.
constexpr double kRoomAround = 0.25;

} // namespace

GraphicsCanvas::GraphicsCanvas(QWidget* parent) : QWidget(parent)
{
    setFocusPolicy(Qt::StrongFocus);
    setAttribute(Qt::WA_OpaquePaintEvent);
}

GraphicsCanvas::~GraphicsCanvas() = default;

void GraphicsCanvas::showMember(const pelk::IElement* member)
{
    stopDrawing();
    m_member = member ? std::make_unique<MemberScene>(*member) : nullptr;
}

void GraphicsCanvas::startDrawing()
{
    stopDrawing();
    m_isDrawing = true; // with another zoom, still to come
    setMouseTracking(true);
    setCursor(Qt::CrossCursor);
    setFocus();
}

void GraphicsCanvas::stopDrawing()
{
    m_isDrawing = false;
    m_isZoomPending = true;
    m_corners.clear();
    setMouseTracking(false);
    unsetCursor();
    update();
}

void GraphicsCanvas::closeDrawing()
{
    if (m_corners.size() < kFewestCorners)
        return;
    const std::vector<Corner> corners = std::exchange(m_corners, {});
    stopDrawing();
    emit outlineDrawn(corners);
}

void GraphicsCanvas::zoomToMember()
{
    hxr::CBox2<double> box = m_member->scene().getBoundBox();
    if (m_isDrawing) {
        const double room = kRoomAround * std::max(box.Width(), box.Height());
        box = {box.minPt - Corner(room, room), box.maxPt + Corner(room, room)};
    }
    m_trans.zoomAll(width(), height(), box);
}

GraphicsCanvas::Corner GraphicsCanvas::cornerAt(const QPoint& pixel) const
{
    const Corner world = m_trans.DCTOWC(hxr::CVec2<int>(pixel.x(), pixel.y()));
    return {std::round(world.x / kCornerStep) * kCornerStep, std::round(world.y / kCornerStep) * kCornerStep};
}

void GraphicsCanvas::paintEvent(QPaintEvent*)
{
    m_paintBuffer.begin(size(), devicePixelRatioF());
    drawMember();
    drawNewCorners();
    m_paintBuffer.end();
    QPainter painter(this);
    m_paintBuffer.copyTo(painter);
}

// In the order of the editor's canvas: the labels take their extents from the first drawing, which the
// background covers again.
void GraphicsCanvas::drawMember()
{
    if (!m_member)
        return;
    const HDC dc = m_paintBuffer.dc();
    m_member->scene().drawLabels(dc, &m_trans);
    if (std::exchange(m_isZoomPending, false))
        zoomToMember();
    const hxr::CBox2<int> canvas(0, 0, width(), height());
    KDrawFunc2d::fillRect(dc, &m_trans, m_trans.DCTOWC(canvas), kBackgroundColour);
    m_member->scene().draw(dc, &m_trans);
}

void GraphicsCanvas::drawNewCorners()
{
    if (m_corners.empty())
        return;
    std::vector<Corner> corners = m_corners;
    corners.push_back(m_mouse);
    KDrawFunc2d::drawPolyline(m_paintBuffer.dc(), &m_trans, corners, m_trans.DCTOWC(kLineWidth), PenSolid,
                              kNewOutlineColour);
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
