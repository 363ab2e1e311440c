// Retypes the sizes of the outline, one after the other, with the keys and clicks of the bar descriptions.
// Whether a size can be changed is for the facade to say.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"

class ZuSBEBaseVO;
struct ZuSBEPolyLabelEditContext;

class ZuSBEModifyPolyLabelCmdState : public ZuSBEBaseCmdState
{
public:
    ZuSBEModifyPolyLabelCmdState(ZuSBEViewer* owner, ZuSBESelectableObj* label, const ZuSBECmdInfo& info,
                                 int param = -1);

    virtual int getCmdId() const { return CmdModifyPolyLabel; }
    void doFinish(bool& ok) override;
    void doCancel(bool& ok) override { doFinish(ok); }
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;

    bool modifyPolyLabelValue(QString text, bool accept); // true: the section was changed
    void doAfterModifyPolyLabelValue();
    void changeToNextPolyLabel();
    void prepareContext(ZuSBEPolyLabelEditContext& context) const;
    static QString trimLabelValue(const QString& text); // " 0300" is "300"

private:
    void makeCurrent(ZuSBEBaseVO& label);
    bool changeSize(const QString& value);
    void rebuildSection(const ZuSBEPolyLabelEditContext& context, int nextOrderKey);
    void hideEditor() const;

    ZuSBEBaseVO* m_pPolyLabel = nullptr;
    bool m_bFinishAfterApply = false;
};
