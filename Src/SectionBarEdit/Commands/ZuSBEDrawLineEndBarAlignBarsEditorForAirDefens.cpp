/*
 * Adds an end bar to a line bar in steps: pick an end, type a length, then place one or two
 * points. goTo sets for each step what the mouse can hit and select. The accepted length fills
 * m_endData, and the formula at the picked end gives the first entry of m_points; the entry after
 * the last placed point follows the mouse. Placing stops at the second point, or at the first if
 * the path is already longer than the length, and the parent is asked to finish. doFinish creates
 * the bar while the picked line bar is still known, resets to the first step and then saves.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens.h"

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/FormulaRule/AlignSide.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBELineBarVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "SectionBarEdit/Commands/CommandSteps.h"
#include "SectionBarEdit/Commands/EndLengthBox.h"
#include "SectionBarEdit/Commands/ZuSBEDrawLineEndBarCmdState.h"
#include "SectionBarEdit/ZuSBEDynamicInput.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "StaticTexts/Messages.h"
#include "Widgets/VestraControls.h"

namespace {

using Editor = ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens;
using Lines = hxr::CRefPtr<hxr::CCoedgeList>;

} // namespace

Editor::ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens(ZuSBEViewer* owner, int param,
                                                       const ZuSBECmdInfo& info,
                                                       ZuSBEDrawLineEndBarCmdState* parent)
    : ZuSBEDrawLineBarBaseCmdState(owner, param, info), m_pParentCmdState(parent)
{
    removeLineBarElasticVO();
    goTo(PickEnd);
    m_pInputEdit = frame().getEndEdit();
    m_pInputEdit->setFixedWidth(kEndLengthBoxWidth);
    m_pInputEdit->clear();
}

Editor::~ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens()
{
    frame().setDynamicInputEnabled(true);
    // Goes through the line bars of the view and not just the last one picked, so no end stays
    // marked once the editor is gone.
    for (ZuSBEBaseVO* object : viewModel().getViewObjByType(VOLineBar)) {
        auto* bar = dynamic_cast<ZuSBELineBarVO*>(object);
        if (!missing(bar, "pLineBarVO为空。"))
            bar->setHitPart(RUVEditingNone);
    }
}

bool Editor::hasEnded() const
{
    return m_pParentCmdState->hasEnded();
}

QString Editor::stepPrompt() const
{
    // A prompt with fewer lines than steps gives an empty text.
    return cmdInfo().prompt.split('\n').value(std::min<int>(m_nStep, FirstPoint)); // one line for both points
}

void Editor::goTo(Step step)
{
    m_nStep = step;
    // The step for typing the length shares the filters of the point steps, so line bars can't be
    // picked any more once an end has been chosen.
    if (step == PickEnd) {
        m_hitVOTypes = {VOLineBar, VOLineHook};
        m_selectTypes = {SelectableLineBar, FilterLineBarEnds, SelectableLineHook};
    } else {
        m_hitVOTypes = {VOPointBar, VOGuideLine, VOAxis};
        m_selectTypes = {SelectableAssistPoint, SelectablePointBar, SelectableAxisPoint};
    }
}

void Editor::doMouseMove(Qt::MouseButtons, Qt::KeyboardModifiers, const Point& point)
{
    doDrawLineEndBarsElastic(point);
}

void Editor::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point)
{
    if (button != Qt::LeftButton)
        return;
    const auto place = takePress(button, modifiers, point);
    if (!place)
        return;

    // The first two steps don't use the place. pickEnd reads the object that takePress has left in
    // m_pSelectableObj, and a click while the length is typed accepts it, as Enter does.
    if (m_nStep == PickEnd)
        pickEnd(point);
    else if (m_nStep == TypeLength)
        acceptLength();
    else
        placePoint(*place);
}

void Editor::doKeyDown(int key, Qt::KeyboardModifiers)
{
    // Escape cancels the command at whatever step it is. Enter counts only while a length is
    // typed.
    if (key == Qt::Key_Escape)
        m_pOwner->cancelExecute();
    else if ((key == Qt::Key_Return || key == Qt::Key_Enter) && m_nStep == TypeLength)
        acceptLength();
}

void Editor::pickEnd(const Point& point)
{
    auto* picked = dynamic_cast<ZuSBELineBarVO*>(m_pSelectableObj);
    // Hooks can be selected at this step as well, but only a hit on the line bar itself goes on.
    if (!picked || picked->selectableType() != SelectableLineBar)
        return;
    if (m_pLineBarBaseVO) // only the end bar that Delete would remove stands out
        m_pLineBarBaseVO->setHitPart(RUVEditingNone);
    m_pCurLineBar = dynamic_cast<ZuSBELineBarEO*>(picked->getEntity());
    // isCircle reads m_pCurLineBar, so that has to be set first. A refused bar is forgotten again,
    // so that later steps don't find it.
    if (isCircle()) {
        forgetLineBar();
        return tellRefusal(kNoEndsOnCircle);
    }

    double distance = 0;
    m_pLineBarBaseVO = picked;
    m_hitPart = picked->resolveHitPart(point, distance);
    if (!m_pCurLineBar || m_hitPart == RUVEditingNone)
        return forgetLineBar();

    // This end already has an end bar. The step stays at PickEnd, and m_pLineBarBaseVO stays set
    // because deleteSelected works on it.
    if (m_pCurLineBar->endBar(m_hitPart)) {
        picked->setHitPart(m_hitPart);
        frame().setDeleteShortCut(true);
        return;
    }
    goTo(TypeLength);
    setFirstAndShowEdit(m_pCurLineBar, m_hitPart);
}

bool Editor::isCircle() const
{
    // Only columns are checked, and of the bar only its first line; a bar without lines is no
    // circle.
    if (!isColumn() || missing(m_pCurLineBar, "m_pCurLineBar为空。") || m_pCurLineBar->getLineCount() == 0)
        return false;
    const ZuAssistLine* line = m_pCurLineBar->getAssistLine(0);
    const hxr::CCurve2d* curve = m_pCurLineBar->getLine(0);
    if (missing(line, "pAssistLine为空。") || missing(curve, "pCurve2d为空。") ||
        curve->Type() != hxr::CCurve2d::CircularArc)
        return false;

    const LineFormula split(line->formula());
    const QStringList texts = {split.first, split.second, split.third, split.keyword, line->formula()};
    // An arc that isn't closed is still refused if its formula, or one of its parts, ends with the
    // keyword for a circle.
    return curve->IsClosed() || std::ranges::any_of(texts, [](const QString& text) {
               return deleteBraces(text).endsWith(KW_CIRCLE);
           });
}

void Editor::setFirstAndShowEdit(const ZuSBELineBarEO* lineBar, RUVEditingEndPart end)
{
    if (end == RUVEditingNone || missing(lineBar, "pLine为空。"))
        return;
    const bool isStart = end == RUVEditingStart;
    const hxr::CCurve2d* curve = lineBar->getLine(isStart ? 0 : lineBar->getLineCount() - 1);
    if (missing(curve, "pCurve2d为空。") || missing(m_pLineBarBaseVO, "m_pLineBarBaseVO为空。"))
        return;

    // This hides the hook at the picked end. initialToStepZero brings it back, so leaving the step
    // has to pass through there.
    m_pLineBarBaseVO->initHookLines(end);
    repaint();
    openEndLengthBoxBelow(frame(), isStart ? curve->StartPoint() : curve->EndPoint(),
                          m_pInputEdit->text().trimmed());
}

void Editor::acceptLength()
{
    if (missing(m_pCurLineBar, "m_pCurLineBar为空。"))
        return;
    const EnElmentType elementType = frame().getElementType();
    QString text = m_pInputEdit->text();
    m_endData.diameter = m_pCurLineBar->getDiameter(0);
    // Both lengths get the same value, looked up by element type, bar level and diameter. The
    // check below receives the text and this data together.
    m_endData.la = m_endData.lae =
        ZuSBELineEndBarBizRule(m_pOwner->getSBEContext())
            .getLaeValue(elementType, m_pCurLineBar->getBarLevel(0), m_endData.diameter, text);

    if (QString refusal; !checkIsvalidAndGetParams(text, m_endData, elementType, refusal)) {
        tellRefusal(refusal);
        // Asked again after the message: the box may reopen only if a length is still wanted. The
        // refused text goes back into it for correction.
        if (m_nStep != TypeLength)
            return;
        m_endData.formula.clear();
        m_pInputEdit->setFixedWidth(kEndLengthBoxWidth);
        return openEndLengthBox(frame(), text);
    }

    m_pInputEdit->setText(shortestNumberText(text));
    const EndPointData start = getEndStartPointData();
    // Two entries from here on, the start with the bar it is aligned to and the point at the
    // mouse. The preview begins with this, as it needs at least two.
    m_points = {{start.formula, start.id}, PathPoint()};
    // At the start the end bar runs against the line bar, so left and right change places.
    m_bAlignSide = (start.keyword == KW_LINE_SIDE_LEFT) != (m_hitPart == RUVEditingStart);
    goTo(FirstPoint);
    removeInputEdit();
}

Editor::EndPointData Editor::getEndStartPointData() const
{
    EndPointData data;
    if (m_pCurLineBar && m_pCurLineBar->getLineCount() > 0) {
        const int segment = m_hitPart == RUVEditingStart ? 0 : m_pCurLineBar->getLineCount() - 1;
        getSegEndPointData(m_pCurLineBar->getFormula(segment), data);
    }
    return data;
}

void Editor::getSegEndPointData(const QString& lineFormula, EndPointData& data) const
{
    const bool isStart = m_hitPart == RUVEditingStart;
    const LineFormula line(deleteBraces(lineFormula));
    if (line.keyword == KW_LINE) {
        data.formula = isStart ? line.first : line.second;
    } else if (line.keyword == KW_ARC || line.keyword == KW_CIRCLE) {
        // An arc names its end point third, because the second part lies between start and end; a
        // straight line has just two points.
        data.formula = isStart ? line.first : line.third;
    } else if (line.keyword == KW_ALIGN_POINT_BAR_LINE) {
        // An aligned line wraps the plain one. The recursion takes the point from the inner
        // formula, and the alignment of the same end then adds the bar and the side. Other
        // keywords leave the data as it is.
        getSegEndPointData(line.first, data);
        const LineFormula alignment(deleteBraces(isStart ? line.second : line.third));
        data.id = (isStart ? alignment.first : alignment.second).toInt();
        data.keyword = alignment.keyword;
    }
}

void Editor::placePoint(const Place& place)
{
    // A click in free space, or on the previous point, is ignored and the step stays, since a line
    // of no length has no direction.
    if (place.formula.isEmpty() ||
        place.point.IsEqualTo(getPointByFormula(lastPlacedFormula()), kLengthTolerance))
        return;

    m_points.last().formula = getSelectFormula(keep(place), place.point);
    setAlignBars();
    // With a length of 500, a first point 600 away completes the path, while one 300 away asks for
    // a second. The second point ends it in either case, however short the path still is.
    const bool isComplete =
        m_nStep == SecondPoint || exceedsLength(Lines(polygonManager().parseToWQNLines(getLinesFormula())));
    // Appended even when the path is complete: createEndBar removes the last entry as the one at
    // the mouse, and doFinish tells a finished path by having more than two.
    m_points.append(PathPoint());
    if (!isComplete)
        goTo(SecondPoint);
    else
        m_pParentCmdState->finishExecute();
}

QStringList Editor::linesThrough(const Path& path) const
{
    // One aligned point is enough to have every line written as an aligned one. Points without a
    // bar then carry kNoBar. Three points give two lines.
    const bool isAligned = hasNonNegativeIndex(barsOf(path));
    QStringList lines;
    for (int i = 0; i + 1 < path.size(); ++i) {
        QString line = getStraightLineFormula(path[i].formula, path[i + 1].formula);
        if (isAligned) {
            line = ZuSBELineFormulaRule::formatLineFormula(line, path[i].barID, path[i + 1].barID,
                                                           section().getNextBarID(), m_bAlignSide);
        }
        lines.append(line);
    }
    return lines;
}

bool Editor::exceedsLength(const Lines& lines) const
{
    // A path that equals the length within the tolerance is not longer, so a second point is still
    // asked for.
    return compareWithTolerance(ZuSBECommon::getPathLength(*lines), m_endData.length, kFinestTolerance) > 0;
}

void Editor::doDrawLineEndBarsElastic(const Point& mouse)
{
    // Runs at every step, because it also picks what the mouse is over. Until the start point is
    // known, nothing is drawn.
    const Place place = findPlace(mouse);
    if (m_points.size() < 2)
        return;
    // In free space this is the formula of the bare coordinates, so the preview follows the mouse
    // even where a click would be ignored.
    m_points.last().formula = place.shownFormula();
    setAlignBars();
    updateElasticVO();
    updateExtendLineAndInterPoints(mouse, lastPlacedFormula(), getLinesFormula());
}

void Editor::updateElasticVO()
{
    Lines lines(polygonManager().parseToWQNLines(getLinesFormula()));
    // The path is cut to the typed length, so the preview shows the end bar and not the whole way
    // to the mouse. The diameter is that of the picked line bar.
    ZuSBECommon::fixLinesToGivenLength(lines, m_endData.length);
    const double diameter = m_pCurLineBar ? m_pCurLineBar->getDiameter(0) : 0;
    preview().setBarLines(Lines(ZuSBECommon::fixLineBarLines(lines.get(), diameter)));
    preview().setBarWidth(diameter);
}

void Editor::doFinish(bool& ok)
{
    // Read before the reset below, which puts the step back to PickEnd and would make this true
    // every time.
    ok = m_nStep == PickEnd;
    const bool hasPath = m_points.size() > 2; // more than the start and the mouse
    if (hasPath)
        createEndBar();
    initialToStepZero(); // cuts the end bar at its length, and needs the view object that the recalculation ends
    if (hasPath)
        appService().calcAndSaveSectionEditData(false, false);
}

void Editor::createEndBar()
{
    // Has to happen before the formulas are built, or the end bar would run on to the mouse.
    m_points.removeLast(); // that at the mouse
    ZuSBELineEndBarEO* endBar =
        ZuSBEViewerService::createLineEndBar(m_pOwner->getSBEContext(), m_pCurLineBar, getLinesFormula(),
                                             &polygonManager(), m_hitPart == RUVEditingStart);
    if (!endBar)
        return;
    endBar->setFormula(m_endData.formula);
    endBar->setLaeOrLa(m_endData.lae);
}

void Editor::doCancel(bool& ok)
{
    ok = true;
    initialToStepZero();
}

void Editor::deleteSelected()
{
    // Works on the bar that pickEnd kept because its end was taken, and only for the element types
    // accepted here.
    if (!m_pLineBarBaseVO || !isRFElementType(section().getElementType()))
        return;
    appService().deleteEndBar(m_pLineBarBaseVO);
    repaint();
}

void Editor::initialToStepZero()
{
    // With nothing picked there is nothing to restore. Otherwise the bar has to be restored before
    // forgetLineBar drops the pointers, and its editing mark cleared before its end lines and
    // hooks are calculated.
    if (m_pCurLineBar && !missing(m_pLineBarBaseVO, "m_pLineBarBaseVO为空。")) {
        m_pLineBarBaseVO->setSelected(false);
        m_pLineBarBaseVO->setSnapped(false);
        m_pCurLineBar->setEditingEndPart(RUVEditingNone);
        m_pCurLineBar->calcEndLines();
        m_pCurLineBar->calcHookLines();
        m_pLineBarBaseVO->initHookLines(RUVEditingNone); // the hook at the picked end was hidden
    }
    forgetLineBar();
    removeInputEdit();
    m_pSelectableObj = nullptr;
    m_points.clear();
    clearPreview();
    goTo(PickEnd);
    repaint();
}

void Editor::forgetLineBar()
{
    m_pLineBarBaseVO = nullptr;
    m_pCurLineBar = nullptr;
    m_hitPart = RUVEditingNone;
}

void Editor::removeInputEdit()
{
    frame().setEndEditVisible(false);
}

void Editor::beforeCreateModel()
{
    // Forgetting first makes the reset skip its work on the line bar, so that pointers from before
    // the new model are not followed.
    forgetLineBar();
    initialToStepZero();
    m_pOwner->getDynamicInput()->hideEdits();
}
