// Retypes the sizes of the outline, one after the other, with the keys and clicks of the bar descriptions.
// Whether a size can be changed is for the facade to say.

#pragma once

#include "SectionBarEdit/Commands/LabelCmdState.h"

struct ZuSBEPolyLabelEditContext;

class ZuSBEModifyPolyLabelCmdState : public LabelCmdState
{
public:
    ZuSBEModifyPolyLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label, const ZuSBECmdInfo& info,
                                 int param = -1);

    virtual int getCmdId() const { return CmdModifyPolyLabel; }
    bool leaveEditor() override; // also after a refusal
    void beforeCreateModel() override;

    bool modifyPolyLabelValue(QString text, bool accept); // true: the section was changed
    void doAfterModifyPolyLabelValue();
    void changeToNextPolyLabel();
    void prepareContext(ZuSBEPolyLabelEditContext& context) const;
    static QString trimLabelValue(const QString& text); // " 0300" is "300"

private:
    const ZuSBEBaseVO* label() const override { return m_pPolyLabel; }

    void makeCurrent(ZuSBEBaseVO& label);
    bool changeSize(const QString& value);
    void rebuildSection(const ZuSBEPolyLabelEditContext& context, int nextOrderKey);

    ZuSBEBaseVO* m_pPolyLabel = nullptr;
};
