// Retypes the bar descriptions beside the section, one after the other: Enter lays the bars of the text and goes
// on, Tab only goes on.

#pragma once

#include "SectionBarEdit/Commands/LabelCmdState.h"

class ZuSBEBarEditLabelVO;

class ZuSBEModifyEditLabelCmdState : public LabelCmdState
{
public:
    ZuSBEModifyEditLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label, const ZuSBECmdInfo& info,
                                 int param = -1);

    void doSubCmdActivate() override { showEditor(); }
    void beforeCreateModel() override;

    bool modifyEditLabelValue(QString text, bool accept); // true: the section was changed
    void doAfterModifyEditLabelValue();

private:
    const ZuSBEBaseVO* label() const override;

    void makeCurrent(ZuSBESelectableObj* object); // only an edit label
    void goOnTo(ZuSBEBaseVO* next);               // or end: without one, or when the user has left
    bool layBars(const QString& text);
    void showEditor() const;

    ZuSBEBarEditLabelVO* m_pViewObject = nullptr;
    int m_nOrderKey = -1; // finds the label again after a rebuild
};
