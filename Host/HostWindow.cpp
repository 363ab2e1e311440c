#include "HostWindow.h"

#include "DrawnOutline.h"
#include "GraphicsCanvas.h"
#include "SampleMembers/SampleMembers.h"
#include "Widgets/VestraMessageBox.h"

#include <QAction>
#include <QListWidget>
#include <QSplitter>
#include <QToolBar>

namespace {

constexpr QSize kWindowSize(1200, 750);
constexpr int kListWidth = 340;

} // namespace

HostWindow::HostWindow(SampleMembers& members)
    : m_members(members), m_list(new QListWidget), m_canvas(new GraphicsCanvas)
{
    for (const SampleMembers::Item& member : members.members()) {
        auto* item = new QListWidgetItem(member.name, m_list);
        item->setData(Qt::UserRole, qlonglong(member.id.AsInt64()));
    }
    connect(m_list, &QListWidget::currentItemChanged, this, &HostWindow::showChosenMember);
    connect(m_canvas, &GraphicsCanvas::outlineDrawn, this, &HostWindow::storeOutline);

    auto* panes = new QSplitter;
    panes->addWidget(m_list);
    panes->addWidget(m_canvas);
    panes->setStretchFactor(1, 1);
    panes->setSizes({kListWidth, kWindowSize.width() - kListWidth});
    setCentralWidget(panes);

    QToolBar* tools = addToolBar(tr("Tools"));
    tools->addAction(tr("Draw outline"), m_canvas, &GraphicsCanvas::startDrawing)
        ->setToolTip(tr("Click the corners. Enter or a double click closes the outline, "
                        "Backspace removes the last corner, Esc gives up."));

    setWindowTitle(tr("Sample members"));
    resize(kWindowSize);
    m_list->setCurrentRow(0);
}

void HostWindow::choose(const pelk::ElementId& member)
{
    for (int row = 0; row < m_list->count(); ++row) {
        if (m_list->item(row)->data(Qt::UserRole).toLongLong() == member.AsInt64())
            m_list->setCurrentRow(row);
    }
}

pelk::ElementId HostWindow::chosenMember() const
{
    const QListWidgetItem* item = m_list->currentItem();
    return item ? pelk::ElementId(item->data(Qt::UserRole).toLongLong()) : pelk::ElementId();
}

void HostWindow::showChosenMember()
{
    m_canvas->showMember(m_members.element(chosenMember()));
}

void HostWindow::storeOutline(const std::vector<hxr::CVec2<double>>& corners)
{
    const pelk::ElementId member = chosenMember();
    const auto outline = makeLegalOutline(corners, zu::RebarUtil::GetElementType(m_members.element(member)));
    if (!outline || !m_members.setOutline(member, *outline)) {
        showPrompt(tr("This is no legal outline. The member keeps its old one."), this);
        return;
    }
    showChosenMember();
}
