// Painting, zoom and pan. Zoom and pan only change the transform; they work while the canvas is locked too.

#include "SectionBarEdit/ZuSBEViewer.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <QPainter>
#include <QWheelEvent>

#include <utility>

bool g_bIsNeedZommall = false;

namespace {

constexpr double kWheelZoomIn = 1.2;
constexpr double kWheelZoomOut = 0.8;
constexpr int kZoomRounds = 4;

QRect rectIfVisible(const QWidget* widget)
{
    return widget && widget->isVisible() ? widget->frameGeometry() : QRect();
}

} // namespace

bool ZuSBEViewer::event(QEvent* event)
{
    if (missing(event, "eve为空") || missing(m_pParent, "m_pParent为空"))
        return false;

    const QEvent::Type type = event->type();
    if (m_pRootCmdState && (type == QEvent::Show || type == QEvent::WindowActivate)) {
        adoptDynamicInput();
        m_bToolBarRectPending |= type == QEvent::Show;
    }
    if (type == QEvent::Paint && std::exchange(m_bToolBarRectPending, false))
        m_rcMainToolBar = rectIfVisible(m_pParent->getMainToolBar());
    return QWidget::event(event);
}

void ZuSBEViewer::paintEvent(QPaintEvent* event)
{
    if (m_pViewObjScene) {
        m_paintBuffer.begin(size(), devicePixelRatioF(), getClipRect());
        if (std::exchange(g_bIsNeedZommall, false))
            zoomToSection();
        m_pViewObjScene->draw(hdc(), &m_coordTrans);
        m_paintBuffer.end();
        QPainter painter(this);
        m_paintBuffer.copyTo(painter);
    }
    QWidget::paintEvent(event);
}

// A value box that moves during a paint would ask for a second one.
void ZuSBEViewer::updateWithPreviews()
{
    if (m_pViewObjScene)
        m_pViewObjScene->measurePreviews(hdc(), m_coordTrans);
    update();
}

// The labels' extents depend on the zoom, and the zoom on them: after a few rounds both hardly change any more.
void ZuSBEViewer::zoomToSection()
{
    for (int round = 0; round < kZoomRounds; ++round) {
        m_pViewObjScene->measureLabels(hdc(), m_coordTrans);
        m_coordTrans.zoomAll(width(), height(), m_pViewObjScene->getBoundBox());
    }
}

QList<QRect> ZuSBEViewer::getClipRect() const
{
    if (!m_pParent)
        return {};
    return {getMainToolBarRect(), rectIfVisible(m_pParent->getBarInfoFrame()),
            rectIfVisible(m_pParent->getEditHookFrame()), rectIfVisible(m_pParent->getStartEndFrame())};
}

// What the tool bar has grown by, when it is unfolded over the canvas.
QRect ZuSBEViewer::getMainToolBarRect() const
{
    QRect rect = rectIfVisible(m_pParent->getMainToolBar());
    rect.setHeight(rect.height() - m_rcMainToolBar.height());
    return rect;
}

void ZuSBEViewer::doZoomAll()
{
    g_bIsNeedZommall = true;
    update();
}

void ZuSBEViewer::resizeEvent(QResizeEvent* event)
{
    endLabelEdit();
    doZoomAll();
    QWidget::resizeEvent(event);
}

void ZuSBEViewer::mouseDoubleClickEvent(QMouseEvent* event)
{
    if (missing(event, "event为空"))
        return;
    if (event->button() == Qt::MiddleButton)
        doZoomAll();
    // Its first press has given the point: a second one would add a leg, or begin the next bar.
    if (event->button() == Qt::LeftButton && event->modifiers() == Qt::NoModifier && isRunning(DrawsBars))
        return;
    QWidget::mouseDoubleClickEvent(event); // which treats it as one more press
}

void ZuSBEViewer::wheelEvent(QWheelEvent* event)
{
    if (missing(event, "event为空") || event->angleDelta().y() == 0)
        return;
    endLabelEdit();

    const hxr::CVec2<int> pixel(int(event->position().x()), int(event->position().y()));
    m_coordTrans.setCoordTransParam(pixel, m_coordTrans.DCTOWC(pixel));
    m_coordTrans.setScale(event->angleDelta().y() > 0 ? kWheelZoomIn : kWheelZoomOut);
    if (const ZuSBEPolygonManager* outline = getPolyongManger()) {
        if (missing(outline->getPolygon(), "polygon为空"))
            return;
        m_coordTrans.adjustZoomAllFactor(width(), height(), outline->getPolygon()->Box());
    }
    update();
    QWidget::wheelEvent(event);
}

void ZuSBEViewer::panTo(const QPoint& pixel)
{
    const QPoint way = pixel - std::exchange(m_ptPanAnchor, pixel);
    if (way.isNull())
        return;
    m_coordTrans.pan(way.x(), way.y());
    update();
}

bool ZuSBEViewer::WorldPtToScreenPt(double x, double y, QPoint& screenPoint)
{
    const hxr::CVec2<int> pixel = m_coordTrans.WCTODC(hxr::CVec2<double>(x, y));
    screenPoint = mapToGlobal(QPoint(pixel.x, pixel.y));
    return true;
}

bool ZuSBEViewer::isBarGroupLabelsVisible() const
{
    return m_pViewObjScene && m_pViewObjScene->visible(VOBarGroupLabel);
}
