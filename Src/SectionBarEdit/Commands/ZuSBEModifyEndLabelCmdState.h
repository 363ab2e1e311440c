// Changes the length of an end bar in a box over its label; "0" removes the end bar. The canvas starts it for
// a label that was clicked. Only a refused text keeps it running.

#pragma once

#include "DomainModel/ZuSBECommon/LineEndLength.h"
#include "SectionBarEdit/Commands/LabelCmdState.h"

class VestraLineEdit;
class ZuSBELineBarEO;
class ZuSBELineEndBarEO;
class ZuSBELineEndBarLabelVO;

class ZuSBEModifyEndLabelCmdState : public LabelCmdState
{
public:
    // Without a label no box opens, and the next press ends the command.
    ZuSBEModifyEndLabelCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info,
                                ZuSBESelectableObj* label = nullptr);

    void doKeyDown(int key, Qt::KeyboardModifiers) override { editKeyDown(key); }
    void beforeCreateModel() override;

    void showEdit();
    void editKeyDown(int key);
    void removeInputEdit() const;
    ZuSBELineBarEO* getCurLineBar() const;

private:
    const ZuSBEBaseVO* label() const override;
    QLineEdit* editor() const override;

    void applyTypedText();
    bool editEndBar(const QString& text, QString& refusal);

    ZuSBELineEndBarLabelVO* m_pLineBarEndVO;
    ZuSBELineEndBarEO* m_pLineEndBar;
    VestraLineEdit* m_pInputEdit = nullptr; // the frame's
    RUVEndElementData m_endData;
};
