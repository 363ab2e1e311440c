#include "EditorSession.h"

#include "Application/ZuSBEAppService.h"
#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommonData/OutlineOrder.h"
#include "DrawnOutline.h"
#include "Modeling/IDocument.h"
#include "Modeling/ISelection.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/OutlineProfile.h"
#include "Rebar/QorlUiUtils.h"
#include "SectionBarEdit/ZuRebarElementSectionEditor.h"
#include "SectionBarEdit/ZuSBEForm.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/FormulaKeywords.h"
#include "StoredSection.h"

#include <QApplication>
#include <QScreen>

#include <ranges>

namespace {

constexpr int kFormWidth = 900; // the tool bar of a column needs about 830

constexpr int kDesktopFontSize = 9; // points
constexpr double kCover = 25;       // until the editor works it out by its formula

// Without a display Qt takes a font a third larger, and a picture would show tool bars that don't fit.
void useDesktopFontSize(QWidget& window)
{
    if (QGuiApplication::platformName() != QLatin1String("offscreen"))
        return;
    QFont font = window.font();
    font.setPointSize(kDesktopFontSize);
    window.setFont(font);
}

// The form's first place lies low in the host's canvas: on a small screen its prompt would be cut off.
void keepOnScreen(QWidget& window)
{
    const QRect screen = window.screen()->availableGeometry();
    window.move(qBound(screen.left(), window.x(), screen.right() + 1 - window.width()),
                qBound(screen.top(), window.y(), screen.bottom() + 1 - window.height()));
}

ZuSBEViewer& canvasOf(const ZuSBEForm& form)
{
    return *form.getSBEFram()->getBarViewer();
}

const zu::IZuSectionBarModel* storedModel(const pelk::IElement& member)
{
    return zu::IZuSectionBarModel::Get(member.GetDocument(), member.GetElementId());
}

int edgeCount(const pelk::IElement& member)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(creatPolyFromProp(&member));
    return outline ? outline->CoedgeCount() : 0;
}

// As the editor turns it, so that guide line i belongs to the same edge before and after.
void bringIntoStoredOrder(hxr::CPolygon& outline, EnElmentType type)
{
    adjustPolyClockSignToSingleLoop(&outline);
    if (isRFElementType(type))
        outline.Reverse();
    resetPolyStartCurve(&outline);
}

// Another corner can be the lowest now, and a host's own outline can begin at any: the new one begins at the corner that
// has taken the place of the first one.
void startAsFormer(hxr::CPolygon& outline, const pelk::IElement& member)
{
    const hxr::CRefPtr<hxr::CPolygon> former(creatPolyFromProp(&member));
    resetPolyToSingleLoop(former.get()); // a hole can come first
    const int count = outline.CoedgeCount();
    if (!former || former->CoedgeCount() != count)
        return;

    const std::vector<hxr::CCurve2d*> edges = former->GetCurves();
    const hxr::CVec2<double> formerCentre = former->Box().Center();
    const hxr::CVec2<double> centre = outline.Box().Center();
    const auto likeness = [&](int first) {
        double sum = 0;
        for (int i = 0; i < count; ++i)
            sum += (edges[i]->StartPoint() - formerCentre)
                       .Dot(outline.GetCurve((first + i) % count)->StartPoint() - centre);
        return sum;
    };
    startWithEdge(outline, std::ranges::max(std::views::iota(0, count), {}, likeness));
}

std::shared_ptr<const zu::IZuSectionBarModel> modelOf(const ZuSBEAppService& facade)
{
    const pelk::IElement* member = facade.getCurObject();
    const ZuSBEPolygonManager* outline = facade.getPolyongManger();
    if (!member || facade.isCurObjectRemoved() || !outline || !outline->getPolygon())
        return nullptr;
    return toStoredModel(*facade.getSectionBarEO(), storedModel(*member));
}

// Without a record of covers the editor would take fixed ones, whatever the bars are.
void resetCovers(zu::IZuSectionBarData& data, int edges)
{
    data.covers.assign(edges, kCover);
    data.coverFormulas.assign(edges, DEFAULT_GUIDE_OFFSET_FORMULA.toStdWString());
}

std::shared_ptr<const zu::IZuSectionBarModel> sectionWithoutBars(const pelk::IElement& member)
{
    const zu::IZuSectionBarModel* stored = storedModel(member);
    auto data = std::make_shared<zu::IZuSectionBarData>();
    resetCovers(*data, edgeCount(member));
    auto model = std::make_shared<zu::IZuSectionBarModel>(stored ? *stored : zu::IZuSectionBarModel());
    model->barData = std::move(data);
    return model;
}

// The editor lays bars out on a rectangle or a circle by the edges that these have.
bool fitsSectionType(const hxr::CPolygon& outline, TQVSectionType type)
{
    return type == SectionRectangle ? outline.IsRectangle() : type != SectionCircle;
}

// Another session's editor: that one keeps the edits then.
void closeEditorOfOther(const ZuSBEForm* own)
{
    ZuSBEForm* shown = ZuSBEForm::getInstance();
    if (shown && shown != own && shown->isVisible())
        shown->close();
}

} // namespace

EditorSession::EditorSession(QWidget* mainWindow, QWidget* graphicsCanvas)
{
    zu::QorlUiUtils::SetQorlMainWindow(mainWindow);
    zu::QorlUiUtils::SetQorlGraphicsCanvas(graphicsCanvas);
}

EditorSession::~EditorSession()
{
    const QSignalBlocker quiet(this);
    closeEditorOfOther(m_form);
    if (m_form && m_form->isVisible()) {
        m_form->getSBEFram()->settleTypedText();
        keepEdits();
    }
    ZuSBEForm::releaseInstance();
}

bool EditorSession::open(pelk::IElement* member)
{
    if (!member)
        return false;
    closeEditorOfOther(m_form);
    if (m_form && m_form->isVisible()) {
        m_form->getSBEFram()->settleTypedText();
        keepEdits();
    }
    if (const auto* stored = storedModel(*member); !stored || !stored->barData)
        storeModel(*member, sectionWithoutBars(*member));

    pelk::UiDocumentViewUtils::SetCurrentDocument(member->GetDocument());
    pelk::ISelection::Set({member->GetElementId()});
    if (!zu::ZuRebarElementSectionEditor::OnProcessEditing(member->GetElementId()))
        return false;
    if (m_form != ZuSBEForm::getInstance())
        adopt(ZuSBEForm::getInstance());
    makeReady(member);
    m_unedited = shownModel();
    emit editorShown(true);
    return true;
}

void EditorSession::adopt(ZuSBEForm* form)
{
    m_form = form;
    const ZuSBEFram* frame = form->getSBEFram();
    connect(&canvasOf(*form), &ZuSBEViewer::doCommandChanged, frame, &ZuSBEFram::responseCommandChanged);
    connect(&canvasOf(*form), &ZuSBEViewer::sigResetActionState, frame, &ZuSBEFram::slotResetActionState);
    connect(form, &ZuSBEForm::signalToolBarVisible, this, &EditorSession::showTools);
    connect(form, &ZuSBEForm::signalSBEActionChecked, this, [this](bool shown) {
        if (!shown)
            keepEdits();
        emit editorShown(shown);
    });
    useDesktopFontSize(*form);
    form->resize(kFormWidth, form->height());
    keepOnScreen(*form);
}

// At every opening: a change of member hides the tool bars again.
void EditorSession::makeReady(pelk::IElement* member)
{
    ZuSBEFram* frame = m_form->getSBEFram();
    frame->setForbiddenEdit(false);
    frame->readBarHistory(member);
    frame->initActionCheckable();
    frame->execute(CmdAnnounce, 0); // now the select action can show that it is on
    showTools(true);
    frame->setPointBarVisible(true);
    for (const char* name : {"SBEStatusBtn", "CoordLabel"}) {
        for (QWidget* widget : frame->findChildren<QWidget*>(name))
            widget->show();
    }
}

void EditorSession::showTools(bool shown)
{
    m_form->getSBEFram()->getMainToolBar()->setVisible(shown);
    m_form->getSBEFram()->getBarInfoFrame()->setVisible(shown);
}

std::shared_ptr<const zu::IZuSectionBarModel> EditorSession::shownModel() const
{
    return modelOf(*canvasOf(*m_form).getAppService());
}

std::shared_ptr<const zu::IZuSectionBarModel> EditorSession::loadedModel(pelk::IElement& member) const
{
    ZuSBEAppService facade;
    facade.syncSectionBarData(&member);
    if (m_form && m_form->isVisible() && !canvasOf(*m_form).getAppService()->isCurObjectRemoved())
        ZuDiamDicts::useProjectOf(m_form->curObject()); // for what is typed there next
    return modelOf(facade);
}

// Without an edit the stored section stays as it is, whatever it holds.
void EditorSession::keepEdits()
{
    canvasOf(*m_form).endRunningCommand();
    const auto model = shownModel();
    if (!model || (m_unedited && haveSameContent(*model, *m_unedited)))
        return;
    pelk::IElement* member = canvasOf(*m_form).getAppService()->getCurObject();
    if (const auto stored = loadedModel(*member); stored && haveSameContent(*model, *stored))
        return; // it was opened by someone else
    storeModel(*member, model);
    m_unedited = model;
    emit memberChanged(member);
}

void EditorSession::storeModel(const pelk::IElement& member,
                               std::shared_ptr<const zu::IZuSectionBarModel> model)
{
    zu::IZuSectionBarModel::Set(member.GetDocument(), member.GetElementId(), model);
    const ZuSBEAppService* facade = m_form ? canvasOf(*m_form).getAppService() : nullptr;
    if (facade && facade->getCurObject() == &member && facade->getSectionBarEO())
        facade->getSectionBarEO()->setbarLabelsData(model.get()); // it has borrowed the former one
}

bool EditorSession::setOutline(pelk::IElement* member, const std::vector<hxr::CVec2<double>>& corners)
{
    const EnElmentType type = zu::RebarUtil::GetElementType(member);
    const auto outline = member ? makeLegalOutline(corners, type) : nullptr;
    if (!outline)
        return false;
    if (m_form && m_form->isVisible())
        keepEdits();

    // Stored formulas can name guide points by numbers, which loading writes out. Those are of the former outline.
    const auto loaded = loadedModel(*member);
    bringIntoStoredOrder(*outline, type);
    startAsFormer(*outline, *member);
    const int formerEdgeCount = edgeCount(*member);
    if (!storeOutline(*member, *outline))
        return false;
    fitStoredModel(*member, loaded.get(), *outline, formerEdgeCount);
    if (m_form && m_form->curObject() == member) {
        if (m_form->isVisible())
            pelk::UiDocumentViewUtils::SetCurrentDocument(member->GetDocument());
        pelk::ISelection::Set({member->GetElementId()});
        m_form->procPolygonEndDraw(outline.get());
    }
    emit memberChanged(member);
    return true;
}

void EditorSession::fitStoredModel(const pelk::IElement& member, const zu::IZuSectionBarModel* loaded,
                                   const hxr::CPolygon& outline, int formerEdgeCount)
{
    if (!storedModel(member))
        return;
    auto model = std::make_shared<zu::IZuSectionBarModel>(*storedModel(member));
    if (model->barData && loaded)
        model->barData = loaded->barData;
    if (model->barData && outline.CoedgeCount() != formerEdgeCount) {
        auto data = std::make_shared<zu::IZuSectionBarData>(*model->barData);
        resetCovers(*data, outline.CoedgeCount()); // they were those of other edges
        model->barData = std::move(data);
    }
    if (!fitsSectionType(outline, model->sectionType))
        model->sectionType = SectionIrregular;
    storeModel(member, std::move(model));
}

QImage EditorSession::picture(const QSize& size)
{
    if (!m_form)
        return {};
    m_form->setMinimumSize(1, 1);
    m_form->resize(size);
    QApplication::processEvents(); // the status bar fits itself to a new font,
    QApplication::processEvents(); // and then the canvas to the status bar
    return m_form->grab().toImage();
}
