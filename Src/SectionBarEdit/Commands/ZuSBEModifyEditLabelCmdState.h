// Retypes the bar descriptions beside the section, one after the other: Enter lays the bars of the text and goes
// on, Tab only goes on, a click elsewhere lays them and ends the command.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class ZuSBEBarEditLabelVO;
class ZuSBEBaseVO;

class ZuSBEModifyEditLabelCmdState : public ZuSBEBaseCmdState
{
public:
    ZuSBEModifyEditLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label, const ZuSBECmdInfo& info,
                                 int param = -1);

    void doSubCmdActivate() override { showEditor(); }
    void doFinish(bool& ok) override;
    void doCancel(bool& ok) override { doFinish(ok); }
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;

    bool modifyEditLabelValue(QString text, bool accept); // true: the section was changed
    void doAfterModifyEditLabelValue();

private:
    void makeCurrent(ZuSBESelectableObj* object); // only an edit label
    void goOnTo(ZuSBEBaseVO* next);               // or end: without one, or after a click elsewhere
    bool layBars(const QString& text);
    void showEditor() const;
    void hideEditor() const;

    ZuSBEBarEditLabelVO* m_pViewObject = nullptr;
    int m_nOrderKey = -1; // finds the label again after a rebuild
    bool m_bFinishAfterApply = false;
};
