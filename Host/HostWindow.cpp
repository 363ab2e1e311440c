/*
 * Builds the main window and joins the list, the canvas and the editor session. The list holds
 * member ids, and each action looks the member up anew from the current row, so no member pointer
 * is kept here. Corners drawn on the canvas go through storeOutline to the session, whose
 * memberChanged signal leads back to showChosenMember and so to the canvas.
 */
#include "HostWindow.h"

#include "EditorSession.h"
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
    for (const SampleMembers::Item& member : members.membersById()) {
        auto* item = new QListWidgetItem(member.name, m_list);
        // The id travels with the row; choose and chosenMember read it back from here.
        item->setData(Qt::UserRole, qlonglong(member.id.AsInt64()));
    }
    connect(m_list, &QListWidget::currentItemChanged, this, &HostWindow::showChosenMember);
    connect(m_list, &QListWidget::itemDoubleClicked, this, &HostWindow::editChosenMember);
    connect(m_canvas, &GraphicsCanvas::outlineDrawn, this, &HostWindow::storeOutline);

    auto* panes = new QSplitter;
    panes->addWidget(m_list);
    panes->addWidget(m_canvas);
    panes->setStretchFactor(1, 1);
    panes->setSizes({kListWidth, kWindowSize.width() - kListWidth});
    setCentralWidget(panes);

    QToolBar* tools = addToolBar(tr("Tools"));
    m_editAction = tools->addAction(tr("Edit reinforcement"), this, &HostWindow::editChosenMember);
    m_editAction->setCheckable(true);
    tools->addAction(tr("Draw outline"), m_canvas, &GraphicsCanvas::startDrawing)
        ->setToolTip(tr("Click the corners. Enter or a double click closes the outline, "
                        "Backspace removes the last corner, Esc gives up."));

    m_session = std::make_unique<EditorSession>(this, m_canvas);
    connect(m_session.get(), &EditorSession::editorShown, m_editAction, &QAction::setChecked);
    connect(m_session.get(), &EditorSession::memberChanged, this, &HostWindow::showChosenMember);

    setWindowTitle(tr("Sample members"));
    resize(kWindowSize);
    // Comes after the connections, as this change of row is what first fills the canvas.
    m_list->setCurrentRow(0);
}

HostWindow::~HostWindow() = default;

bool HostWindow::editChosenMember()
{
    const bool opened = m_session->open(m_members.element(chosenMember()));
    // A click toggles a checkable action by itself. Setting it to the outcome keeps it checked
    // when the editor was open already, and unchecks it when opening failed.
    m_editAction->setChecked(opened);
    return opened;
}

// An id that is not in the list leaves the current row as it is.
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

// Nothing is redrawn here on success. After a refusal the corners are gone, as the canvas drops
// them before it emits, and the user has to draw anew.
void HostWindow::storeOutline(const std::vector<hxr::CVec2<double>>& corners)
{
    if (!m_session->setOutline(m_members.element(chosenMember()), corners))
        showPrompt(tr("This is no legal outline. The member keeps its old one."), this);
}
