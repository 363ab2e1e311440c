// Retypes the label of a group of bars: Enter gives them the text and ends the command.
// Meanwhile the bars are shown selected and the tools of the window are off.

#pragma once

#include "SectionBarEdit/Commands/LabelCmdState.h"

class ZuSBEBarEO;
class ZuSBEBarGroupLabelVO;

class ZuSBEModifyBarLabelCmdState : public LabelCmdState
{
public:
    ZuSBEModifyBarLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label, const ZuSBECmdInfo& info,
                                int param = -1);

    virtual int getCmdId() const { return CmdModifyBarLabel; }
    void beforeCreateModel() override;

    bool modifyBarLabelValue(QString text, bool accept); // true: the section was changed
    void doAfterModifyBarLabelValue();
    void selectRelativeVos(bool selected) const;

private:
    const ZuSBEBaseVO* label() const override;
    QLineEdit* editor() const override;
    void closeBarEditor() const; // and gives the tools back

    bool acceptsText(const ZuSBEBarEO* firstBar, const QString& text) const;
    bool retypeBars(const QString& text);

    ZuSBEBarGroupLabelVO* m_pBarLabelVO = nullptr;
    std::vector<int> m_entityIDs;
};
