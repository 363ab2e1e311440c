/*
 * Keeps one editor current according to the section's element type and passes mouse, keys, finish,
 * cancel, model events and preview queries on to it. The editor derives from the same base, lives
 * as long as this command and receives it as parent, so a later switch back reuses the same
 * object. The choice is made in the constructor and again after each model creation, and both end
 * by resetting the current editor. Without an editor the calls change nothing and the queries give
 * an empty or null result or the base's prompt.
 */
#include "SectionBarEdit/Commands/ZuSBEDrawLineEndBarCmdState.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/Commands/ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens.h"
#include "SectionBarEdit/ZuSBEFram.h"

ZuSBEDrawLineEndBarCmdState::ZuSBEDrawLineEndBarCmdState(ZuSBEViewer* owner, int param,
                                                         const ZuSBECmdInfo& info)
    : ZuSBEDrawLineBarBaseCmdState(owner, param, info),
      m_pAirDefensEditor(
          std::make_unique<ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens>(owner, param, info, this))
{
    removeLineBarElasticVO();
    setCurrentCmdState();
}

ZuSBEDrawLineEndBarCmdState::~ZuSBEDrawLineEndBarCmdState()
{
    frame().setDynamicInputForEnd(false); // the action has forced it on
}

void ZuSBEDrawLineEndBarCmdState::setCurrentCmdState()
{
    // Null for an element type that isRFElementType rejects, which is why the forwarding methods
    // test m_pCurEditor first.
    auto* editor = isRFElementType(section().getElementType()) ? m_pAirDefensEditor.get() : nullptr;
    if (editor != m_pCurEditor) {
        if (m_pCurEditor) {
            // The old editor leaves and drops its preview before the new one creates its own, so
            // two previews never exist together.
            m_pCurEditor->switchState();
            m_pCurEditor->removeElasticVO();
        }
        m_pCurEditor = editor;
        if (m_pCurEditor)
            m_pCurEditor->createElasticVO();
    }
    // Outside the if, so an editor that stays current is reset as well.
    beforeCreateModel();
}

void ZuSBEDrawLineEndBarCmdState::afterCreateModel()
{
    ZuSBEDrawLineBarBaseCmdState::afterCreateModel();
    // The new model can hold another element type, so the choice is made only after the base has
    // handled it.
    setCurrentCmdState();
}

QString ZuSBEDrawLineEndBarCmdState::stepPrompt() const
{
    return m_pCurEditor ? m_pCurEditor->stepPrompt() : ZuSBEDrawLineBarBaseCmdState::stepPrompt();
}

void ZuSBEDrawLineEndBarCmdState::doKeyDown(int key, Qt::KeyboardModifiers modifiers)
{
    repaint(); // only asks for a paint; the key can end the command
    if (m_pCurEditor)
        m_pCurEditor->doKeyDown(key, modifiers);
}

void ZuSBEDrawLineEndBarCmdState::deleteSelected()
{
    if (m_pCurEditor)
        m_pCurEditor->deleteSelected();
}

void ZuSBEDrawLineEndBarCmdState::doFinish(bool& ok)
{
    // With no editor, ok keeps the value that the caller gave it.
    if (m_pCurEditor)
        m_pCurEditor->doFinish(ok);
}

void ZuSBEDrawLineEndBarCmdState::doCancel(bool& ok)
{
    if (m_pCurEditor)
        m_pCurEditor->doCancel(ok);
}

void ZuSBEDrawLineEndBarCmdState::doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers,
                                              const Point& point)
{
    if (m_pCurEditor)
        m_pCurEditor->doMouseDown(button, modifiers, point);
}

void ZuSBEDrawLineEndBarCmdState::doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers,
                                              const Point& point)
{
    if (m_pCurEditor)
        m_pCurEditor->doMouseMove(buttons, modifiers, point);
}

void ZuSBEDrawLineEndBarCmdState::beforeCreateModel()
{
    if (m_pCurEditor)
        m_pCurEditor->beforeCreateModel();
}

QStringList ZuSBEDrawLineEndBarCmdState::getLinesFormula()
{
    return m_pCurEditor ? m_pCurEditor->getLinesFormula() : QStringList();
}

ZuSBELineBarElasticVO* ZuSBEDrawLineEndBarCmdState::getLineBarElasticVO()
{
    return m_pCurEditor ? m_pCurEditor->getLineBarElasticVO() : nullptr;
}
