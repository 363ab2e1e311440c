// Draws end bars. It hands all input to the editor for the kind of member. Only civil air defence has one:
// on other members the command does nothing until it is ended.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawLineBarBaseCmdState.h"

class ZuSBEDrawLineEndBarCmdState : public ZuSBEDrawLineBarBaseCmdState
{
public:
    ZuSBEDrawLineEndBarCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info);
    ~ZuSBEDrawLineEndBarCmdState() override;

    void deleteSelected() override;
    void doFinish(bool& ok) override;
    void doCancel(bool& ok) override;
    void doKeyDown(int key, Qt::KeyboardModifiers modifiers) override;
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;
    void afterCreateModel() override;
    QStringList getLinesFormula() override;
    ZuSBELineBarElasticVO* getLineBarElasticVO() override;
    QString stepPrompt() const override; // of the editor's step; this state's own stays 0

    void setCurrentCmdState(); // chooses the editor, and takes it back to its first step

private:
    std::unique_ptr<ZuSBEDrawLineBarBaseCmdState> m_pAirDefensEditor;
    ZuSBEDrawLineBarBaseCmdState* m_pCurEditor = nullptr;
};
