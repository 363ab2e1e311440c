// Shows the outline of the chosen member and lets the user draw a new one. It changes no member: whoever
// receives the corners stores them.

#pragma once

#include "Drawing/KCoordTrans.h"
#include "Drawing/KPaintBuffer.h"
#include "Geometry/CPolygon.h"

#include <QWidget>

#include <vector>

namespace pelk {
class IElement;
}

class GraphicsCanvas : public QWidget
{
    Q_OBJECT

public:
    using Corner = hxr::CVec2<double>;

    explicit GraphicsCanvas(QWidget* parent = nullptr);

    // Reads its outline anew and gives up a drawing; null: none.
    void showMember(const pelk::IElement* member);

    // A click adds a corner, Backspace removes the last, Enter or a double click closes the outline,
    // Esc gives up.
    void startDrawing();

    const KCoordTrans* coordTrans() const { return &m_trans; }

signals:
    void outlineDrawn(const std::vector<hxr::CVec2<double>>& corners); // three or more

protected:
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;

private:
    void zoomToMember();
    Corner cornerAt(const QPoint& pixel) const;
    void drawMember();
    void drawNewCorners();
    void closeDrawing();
    void stopDrawing();

    KPaintBuffer m_paintBuffer;
    KCoordTrans m_trans;
    hxr::CRefPtr<hxr::CPolygon> m_outline;
    bool m_isZoomPending = false; // until the next paint

    bool m_isDrawing = false;
    std::vector<Corner> m_corners;
    Corner m_mouse;
};
