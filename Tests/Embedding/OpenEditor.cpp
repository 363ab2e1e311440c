// The least that a host does. The README shows the body of editColumn(): keep the two alike.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "EditorSession.h"
#include "SampleMembers/SampleMembers.h"
#include "SectionBarEdit/ZuSBEForm.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <QApplication>
#include <QMainWindow>
#include <QTimer>

namespace {

int editColumn()
{
    SampleMembers members; // the document
    members.loadFolder("Host/samples");
    QMainWindow window;
    window.setCentralWidget(new QWidget); // the editor is placed over it
    window.show();
    EditorSession session(members, &window, window.centralWidget());
    const bool isOpen = session.open(pelk::ElementId(101));
    return isOpen ? QApplication::exec() : 1;
}

bool editorShowsBars()
{
    const ZuSBEForm* form = ZuSBEForm::getInstance();
    const ZuSBESectionBarEO* section = form->getSBEFram()->getBarViewer()->getSectionBarEO();
    return form->isVisible() && section && !section->getPointBars().empty();
}

} // namespace

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    QTimer::singleShot(0, [] { QApplication::exit(editorShowsBars() ? 0 : 1); });
    return editColumn();
}
