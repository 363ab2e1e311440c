// Retypes the label of a group of bars: Enter, or a click elsewhere, gives them the text and ends the command.
// Meanwhile the bars are shown selected and the tools of the window are off.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class ZuSBEBarEO;
class ZuSBEBarGroupLabelVO;

class ZuSBEModifyBarLabelCmdState : public ZuSBEBaseCmdState
{
public:
    ZuSBEModifyBarLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label, const ZuSBECmdInfo& info,
                                int param = -1);
    ~ZuSBEModifyBarLabelCmdState() override;

    virtual int getCmdId() const { return CmdModifyBarLabel; }
    void doFinish(bool& ok) override;
    void doCancel(bool& ok) override { doFinish(ok); }
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;

    bool modifyBarLabelValue(QString text, bool accept); // true: the section was changed
    void doAfterModifyBarLabelValue();
    void selectRelativeVos(bool selected) const;

private:
    void makeCurrent(ZuSBEBarGroupLabelVO& label);
    bool acceptsText(const ZuSBEBarEO* firstBar, const QString& text) const;
    bool retypeBars(const QString& text);
    void closeEditor() const; // and gives the tools back

    ZuSBEBarGroupLabelVO* m_pBarLabelVO = nullptr;
    std::vector<int> m_entityIDs;
    bool m_bSwitched = false; // by the last click, to another label
};
