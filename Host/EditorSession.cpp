#include "EditorSession.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommonData/OutlineOrder.h"
#include "DrawnOutline.h"
#include "Modeling/ISelection.h"
#include "Rebar/QorlUiUtils.h"
#include "SampleMembers/SampleMembers.h"
#include "SectionBarEdit/ZuRebarElementSectionEditor.h"
#include "SectionBarEdit/ZuSBEForm.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/FormulaKeywords.h"
#include "StoredSection.h"

#include <QApplication>
#include <QScreen>

namespace {

constexpr int kFormWidth = 900; // the tool bar of a column needs about 830

constexpr int kDesktopFontSize = 9; // points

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

std::shared_ptr<zu::IZuSectionBarData> withDefaultCovers(zu::IZuSectionBarData data,
                                                         const pelk::IElement& member)
{
    const int count = edgeCount(member) + (isRFElement(&member) ? kVirtualGuideLines : 0);
    const auto settings = ZuSBEInputModelFactory::createInputModel(&member);
    data.covers.assign(count, settings ? settings->getProtectThickness() : 0);
    data.coverFormulas.assign(count, DEFAULT_GUIDE_OFFSET_FORMULA.toStdWString());
    return std::make_shared<zu::IZuSectionBarData>(std::move(data));
}

// The editor lays bars out on a rectangle or a circle by the edges that these have.
bool fitsSectionType(const hxr::CPolygon& outline, TQVSectionType type)
{
    return type == SectionRectangle ? outline.IsRectangle() : type != SectionCircle;
}

} // namespace

EditorSession::EditorSession(SampleMembers& members, QWidget* mainWindow, QWidget* graphicsCanvas)
    : m_members(members)
{
    zu::QorlUiUtils::SetQorlMainWindow(mainWindow);
    zu::QorlUiUtils::SetQorlGraphicsCanvas(graphicsCanvas);
    pelk::UiDocumentViewUtils::SetCurrentDocument(members.document());
}

EditorSession::~EditorSession()
{
    ZuSBEForm::releaseInstance();
}

bool EditorSession::open(const pelk::ElementId& member)
{
    pelk::IElement* element = m_members.element(member);
    if (!element)
        return false;
    if (m_form && m_form->isVisible())
        keepEdits();

    pelk::ISelection::Set({member});
    if (!zu::ZuRebarElementSectionEditor::OnProcessEditing(member))
        return false;
    if (m_form != ZuSBEForm::getInstance())
        adopt(ZuSBEForm::getInstance());
    makeReady(element);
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

void EditorSession::keepEdits()
{
    ZuSBEViewer& canvas = canvasOf(*m_form);
    canvas.endRunningCommand();
    const pelk::IElement* member = canvas.getAppService()->getCurObject();
    const ZuSBEPolygonManager* outline = canvas.getPolyongManger();
    if (!member || !outline || !outline->getPolygon())
        return;
    storeModel(*member, toStoredModel(*canvas.getSectionBarEO(), storedModel(*member)));
    emit memberChanged(member->GetElementId());
}

void EditorSession::storeModel(const pelk::IElement& member,
                               std::shared_ptr<const zu::IZuSectionBarModel> model)
{
    zu::IZuSectionBarModel::Set(m_members.document(), member.GetElementId(), model);
    const ZuSBEAppService* facade = m_form ? canvasOf(*m_form).getAppService() : nullptr;
    if (facade && facade->getCurObject() == &member && facade->getSectionBarEO())
        facade->getSectionBarEO()->setbarLabelsData(model.get()); // it has borrowed the former one
}

bool EditorSession::setOutline(const pelk::ElementId& member, const std::vector<hxr::CVec2<double>>& corners)
{
    const pelk::IElement* element = m_members.element(member);
    const EnElmentType type = zu::RebarUtil::GetElementType(element);
    const auto outline = element ? makeLegalOutline(corners, type) : nullptr;
    if (!outline)
        return false;
    if (m_form && m_form->isVisible())
        keepEdits();

    bringIntoStoredOrder(*outline, type);
    const int formerEdgeCount = edgeCount(*element);
    if (!m_members.setOutline(member, *outline))
        return false;
    fitStoredModel(*element, *outline, formerEdgeCount);
    if (m_form && m_form->curObject() == element) {
        pelk::ISelection::Set({member});
        m_form->procPolygonEndDraw(outline.get());
    }
    emit memberChanged(member);
    return true;
}

void EditorSession::fitStoredModel(const pelk::IElement& member, const hxr::CPolygon& outline,
                                   int formerEdgeCount)
{
    if (!storedModel(member))
        return;
    auto model = std::make_shared<zu::IZuSectionBarModel>(*storedModel(member));
    if (model->barData && outline.CoedgeCount() != formerEdgeCount) // added edges would have no cover
        model->barData = withDefaultCovers(*model->barData, member);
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
    QApplication::processEvents();
    m_form->grab(); // the first paint zooms, and only the next has the labels' boxes for that zoom
    QApplication::processEvents(); // the status bar makes room for the prompt, which came with that paint
    return m_form->grab().toImage();
}
