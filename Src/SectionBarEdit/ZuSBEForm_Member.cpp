// Loading a member into the frame, and giving it a new outline.

#include "SectionBarEdit/ZuSBEForm.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "DomainModel/ZuSBECommonData/OutlineOrder.h"
#include "Modeling/IDocument.h"
#include "Modeling/ISelection.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <QTabBar>

namespace {

using Outline = hxr::CRefPtr<hxr::CPolygon>;

// The outline in the order of edges that this kind of member is stored in; null when it has none.
Outline adjustedOutline(const hxr::CPolygon& drawn, EnElmentType type, bool isRFSelected)
{
    // The steps below reorder the edges in place, so they work on a copy and the drawn polygon
    // keeps its own order.
    const Outline outline(drawn.Clone());
    if (!checkHasSingleLoop(outline.get()))
        return nullptr;
    if (isColumnElementType(type)) {
        adjustPolyClockSignAndCurve(outline.get());
        return outline;
    }
    if (!isRFElementType(type)) {
        adjustPolyClockSignToSingleLoop(outline.get());
        return outline;
    }

    // Adjusts the outline in place and returns the edge map that revertMirrorPoly needs to undo
    // it. Unless an RF element is selected, the adjusted form is the answer.
    const QString edgeMap = mirrorSBE::adjustRFMirrorPoly(outline.get(), true);
    if (!isRFSelected)
        return outline;
    const Outline reverted = mirrorSBE::revertMirrorPoly(outline.get(), edgeMap, true);
    if (missing(reverted, "pMirrorPoly为空"))
        return nullptr;
    // If the reverted outline fails the RF check, the adjusted one is used instead.
    return CheckPolyIsLegal(reverted.get(), PolygonIsRFOutline) ? reverted : outline;
}

} // namespace

void ZuSBEForm::objectChanged(pelk::IElement* element, bool, bool resetToolBar, bool force, int subEntIndex)
{
    // Without force, choosing the shown member again only stops what the canvas is doing; nothing
    // is reloaded.
    if (!force && element == m_pShowingObject) {
        if (element)
            viewer()->cancelExecute();
        return;
    }
    // Has to come before the next line, which would make the comparison always true. The &= can
    // only clear the flag: true stays true for the same member and becomes false for another,
    // while false stays false.
    m_bBlockOther &= element == m_pShowingObject; // it is about the outline of one member
    m_pShowingObject = element;
    if (!element) {
        showNoMember();
        return;
    }
    m_nSubEntIndex = subEntIndex;
    m_pBarWidget->setSubEntIndex(subEntIndex);
    switchCentralWidget(element);
    refreshPropertyData(element, resetToolBar);
}

// Else the former member would stay on the canvas, and be edited in the belief that it is another.
void ZuSBEForm::showNoMember()
{
    cancelCommand();
    viewer()->getAppService()->closeSection();
    viewer()->update();
}

void ZuSBEForm::restoreState()
{
    if (!m_pStoredObject)
        return;
    // Takes the stored member back and empties the store in one step, so a second call in a row
    // does nothing.
    m_pShowingObject = std::exchange(m_pStoredObject, nullptr);
    switchCentralWidget(m_pShowingObject);
    // Compared before refreshPropertyData, because resetProp overwrites the type that the window
    // still holds from the former member.
    const bool needsOtherTools =
        zu::RebarUtil::GetElementType(m_pShowingObject) != m_pBarWidget->getElementType();
    const bool hadTools = m_pBarWidget->getMainToolBar()->isVisible();
    cancelCommand(); // else the tools would be those of its bars
    refreshPropertyData(m_pShowingObject, needsOtherTools);
    if (needsOtherTools && hadTools) { // the reset has hidden them
        m_pBarWidget->getMainToolBar()->show();
        m_pBarWidget->setPointBarVisible(true);
    }
}

void ZuSBEForm::switchCentralWidget(pelk::IElement*)
{
    m_pTabWidget->tabBar()->hide();
    m_pBarWidget->cacheSectionEditForm(this);
    m_pBarWidget->setBarLabelActionText(viewer()->isBarGroupLabelsVisible());
}

void ZuSBEForm::refreshPropertyData(pelk::IElement* element, bool resetToolBar)
{
    const EnElmentType type = zu::RebarUtil::GetElementType(element);
    m_pBarWidget->resetProp(element, type);
    if (resetToolBar)
        m_pBarWidget->resetToolBarByElementType(type);
    resetFrame();
}

void ZuSBEForm::resetFrame()
{
    // The running command is ended before the data is replaced, so that it can't go on with the
    // former section. Without a member only the zoom is done.
    if (m_pShowingObject) {
        cancelCommand();
        m_pBarWidget->syncAllData(m_pShowingObject);
    }
    doZoomAll();
}

void ZuSBEForm::cancelCommand()
{
    viewer()->endRunningCommand();
    m_pBarWidget->cancelCmdExecute(); // the selection too
}

void ZuSBEForm::refreshAfterRedoUndo()
{
    viewer()->execute(CmdCancel, 0);
    doZoomAll();
}

void ZuSBEForm::doSectionPolyChange()
{
    if (!m_pShowingObject)
        return;
    // An outline built from the member's properties goes the same way as a drawn one; a null is
    // refused there.
    const Outline outline(creatPolyFromProp(m_pShowingObject));
    procPolygonEndDraw(outline.get());
    viewer()->update();
}

void ZuSBEForm::procPolygonEndDraw(hxr::CPolygon* pNewPolygon)
{
    if (missing(pNewPolygon, "pPolygon为空") || !m_pShowingObject)
        return;
    const pelk::IDocument* document = pelk::UiDocumentViewUtils::GetCurrentDocument();
    if (missing(document, "pDocument为空"))
        return;
    const pelk::SelectedObject* selected = pelk::ISelection::Get()->GetObject(0);
    const pelk::IElement* selectedElement = selected ? document->GetElement(selected->id) : nullptr;
    // With nothing selected the work goes on with a null element; a selection whose id finds no
    // element ends it.
    if (selected && !selectedElement)
        return;
    const bool isRFSelected = isRFElement(selectedElement);
    // The check depends on the element selected in the document, the order of edges further down
    // on the shown member. The two needn't be the same.
    if (!CheckPolyIsLegal(pNewPolygon, isRFSelected ? PolygonIsRFOutline : PolygonIsOutline))
        return;

    // adjustedOutline refuses anything but a single loop, so this must come first. It changes the
    // caller's polygon, not a copy.
    if (pNewPolygon->LoopCount() > 1)
        resetPolyToSingleLoop(pNewPolygon);
    m_bBlockOther = false;
    const Outline outline =
        adjustedOutline(*pNewPolygon, zu::RebarUtil::GetElementType(m_pShowingObject), isRFSelected);
    if (!outline)
        return;

    // Comes after the last refusal, so a rejected outline leaves the running command and the saved
    // section as they were.
    cancelCommand(); // it would go on with a section that is gone
    ZuSBEAppService* facade = viewer()->getAppService();
    // The outline is saved before the bars are synchronised, and the scene gets the view model
    // only after both.
    facade->calcAndSaveSectionDataForPolygonChanged(outline.get());
    facade->syncSectionBarData(m_pShowingObject, true);
    viewer()->getViewObjScene()->setViewModel(facade->getViewModel());
    doZoomAll();
}
