// A host with documents of its own. What comes back from the editor is compared with what was made.

#include "Application/ZuSBEAppService.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "EditorSession.h"
#include "Members.h"
#include "Rebar/IZuSectionBarModel.h"
#include "SectionBarEdit/ZuSBEForm.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <QApplication>
#include <QMainWindow>
#include <QTimer>

#include <algorithm>

namespace {

using Place = hxr::CVec2<double>;

const hxr::CPolygon kRectangle({{0, 0}, {400, 0}, {400, 600}, {0, 600}});

// The README shows the body: keep the two alike.
int editNewColumn()
{
    // The document is declared before the session and so destroyed after it; a session that ends
    // with the editor open still stores its bars there.
    pelk::Document document;
    pelk::IElement* column = addMember(document, 10, Elment_Column, kRectangle);
    QMainWindow window;
    window.setCentralWidget(new QWidget); // the editor is placed over it
    window.show();
    EditorSession session(&window, window.centralWidget());
    session.open(column);
    return QApplication::exec();
}

// Nothing is checked on the way, so the form, its frame and its viewer must exist: call this while
// a session is open.
ZuSBEAppService& openEditor()
{
    return *ZuSBEForm::getInstance()->getSBEFram()->getBarViewer()->getAppService();
}

void layBars(const QString& text)
{
    expect(openEditor().editBarsByEditLabel(text, EditLabelAllVertBars, {}), "the label takes the text");
    // The edit is followed by a fresh calculation of the section, before the callers read any
    // places.
    openEditor().calcSectionEditData();
}

std::vector<Place> shownPlaces()
{
    std::vector<Place> places;
    for (const ZuSBEPointBarEO* bar : openEditor().getSectionBarEO()->getPointBars())
        places.push_back(bar->getPoint(0));
    return places;
}

// Looks the model up by document and id. The pointer itself matters to editsComeBack(), which
// compares it to find out whether a new model was written.
const zu::IZuSectionBarModel* storedModel(const pelk::IElement* member)
{
    return zu::IZuSectionBarModel::Get(member->GetDocument(), member->GetElementId());
}

// Needs a member whose bars have been stored. The bars keep their order, since the result is
// compared with shownPlaces() element by element.
std::vector<Place> storedPlaces(const pelk::IElement* member)
{
    std::vector<Place> places;
    for (const auto& bar : storedModel(member)->barData->pointBars) {
        const pelk::Vector2d place = bar->points.at(0)->position;
        places.emplace_back(place.GetX(), place.GetY());
    }
    return places;
}

void editsComeBack()
{
    // Both members have id 10, so bars would get mixed up if the id alone were used to find them.
    pelk::Document document, second;
    pelk::IElement* column = addMember(document, 10, Elment_Column, kRectangle);
    pelk::IElement* parapet =
        addMember(second, 10, Elment_Parapet, hxr::CPolygon({{0, 0}, {150, 0}, {150, 900}, {0, 900}}));
    QMainWindow window;
    EditorSession session(&window, &window);

    session.open(column);
    layBars("8C25");
    const std::vector<Place> bars = shownPlaces();
    // Places are measured from the centre of the outline: half of 400 by 600 is (200, 300), and
    // 37.5 off each edge gives (162.5, 262.5).
    expect(std::ranges::count(bars, Place(162.5, 262.5)) == 1, "a corner bar has its cover");
    // Opening another member stores the edit of the one before; closing the form does the same for
    // the parapet.
    session.open(parapet);
    layBars("4C10");
    expect(storedPlaces(column) == bars, "the bars of the column are stored");
    ZuSBEForm::getInstance()->close();
    expect(storedPlaces(parapet).size() == 4, "the second document has its own bars");

    const zu::IZuSectionBarModel* stored = storedModel(column);
    storeOutline(*column, hxr::CPolygon({{0, 0}, {600, 0}, {600, 900}, {0, 900}}));
    session.open(column);
    // Half of 600 by 900 is (300, 450), so at the same 37.5 the corner bar moves to (262.5,
    // 412.5).
    expect(std::ranges::count(shownPlaces(), Place(262.5, 412.5)) == 1, "the bars follow the new outline");
    ZuSBEForm::getInstance()->close();
    expect(storedModel(column) == stored, "without an edit nothing is written");
}

void editsOutlastTheSession()
{
    pelk::Document document;
    pelk::IElement* column = addMember(document, 10, Elment_Column, kRectangle);
    QMainWindow window;
    {
        // The inner block ends the session while the editor is still open, and its destructor has
        // to store the bars. Document and window live on outside.
        EditorSession session(&window, &window);
        session.open(column);
        layBars("8C25");
    }
    expect(storedPlaces(column).size() == 8, "the bars are stored, though the editor was open");
}

} // namespace

int main(int argc, char** argv)
{
    // Has to come before the application object, which picks its platform when constructed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    // Runs once editNewColumn() starts the event loop, by which time the column is open. The exit
    // makes that loop return, and the later tests do without one.
    QTimer::singleShot(0, [] {
        expect(ZuSBEForm::getInstance()->isVisible(), "the editor is open");
        layBars("8C25");
        QApplication::exit();
    });
    editNewColumn();
    editsComeBack();
    editsOutlastTheSession();
    // The number of failed expectations is the exit code, so 0 means success.
    return g_failures;
}
