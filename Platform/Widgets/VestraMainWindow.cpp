#include "Widgets/VestraMainWindow.h"

#include <QGuiApplication>
#include <QHBoxLayout>
#include <QLabel>
#include <QMouseEvent>
#include <QStyle>
#include <QToolButton>

namespace {

// Height and margins put the close button where the beginner guide looks for it.
constexpr int kTitleBarHeight = 27;
constexpr QMargins kTitleBarMargins(6, 2, 3, 2);
constexpr int kCloseButtonSize = 23;

// Stands in for the system's title bar in a frameless window.
class TitleBar : public QWidget
{
public:
    TitleBar(QWidget* window, bool canClose) : QWidget(window)
    {
        setFixedHeight(kTitleBarHeight);
        auto* row = new QHBoxLayout(this);
        row->setContentsMargins(kTitleBarMargins);
        row->setSpacing(0);

        auto* title = new QLabel(window->windowTitle(), this);
        title->setTextFormat(Qt::PlainText);
        title->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
        connect(window, &QWidget::windowTitleChanged, title, &QLabel::setText);
        row->addWidget(title);

        if (!canClose)
            return;
        auto* button = new QToolButton(this);
        button->setFixedSize(kCloseButtonSize, kCloseButtonSize);
        button->setAutoRaise(true);
        button->setFocusPolicy(Qt::NoFocus);
        button->setIcon(style()->standardIcon(QStyle::SP_TitleBarCloseButton));
        connect(button, &QToolButton::clicked, window, &QWidget::close);
        row->addWidget(button);
    }

protected:
    void mousePressEvent(QMouseEvent* event) override { m_grip = event->globalPos() - window()->pos(); }
    void mouseMoveEvent(QMouseEvent* event) override
    {
        if (event->buttons() & Qt::LeftButton)
            window()->move(event->globalPos() - m_grip);
    }

private:
    QPoint m_grip; // where the mouse took hold, from the window's corner
};

} // namespace

TQVCustomWidget::TQVCustomWidget(QWidget* parent) : QMainWindow(parent) {}

void TQVCustomWidget::setWindowFlags(Qt::WindowFlags flags)
{
    // X11 keeps only a dialog above its parent: a click would bury a modal window under the one it blocks.
    if (parentWidget() && (flags & Qt::WindowType_Mask) == Qt::Window &&
        QGuiApplication::platformName() == QLatin1String("xcb"))
        flags |= Qt::Dialog;
    QMainWindow::setWindowFlags(flags);
    if (flags & Qt::FramelessWindowHint)
        setMenuWidget(new TitleBar(this, flags & Qt::WindowCloseButtonHint));
    else if (dynamic_cast<TitleBar*>(menuWidget()))
        setMenuWidget(nullptr);
}

VestraMainWindow::VestraMainWindow(QWidget* parent, const QString& name) : TQVCustomWidget(parent)
{
    setObjectName(name);
}
