// Changes the length of an end bar in a box over its label; "0" removes the end bar. The canvas starts it for
// a label that was clicked. Only a refused text keeps it running.

#pragma once

#include "DomainModel/ZuSBECommon/LineEndLength.h"
#include "SectionBarEdit/Commands/ZuSBESelectCmdState.h"

class VestraLineEdit;
class ZuSBELineBarEO;
class ZuSBELineEndBarEO;
class ZuSBELineEndBarLabelVO;

class ZuSBEModifyEndLabelCmdState : public ZuSBESelectCmdState
{
public:
    // Without a label no box opens, and the next press ends the command.
    ZuSBEModifyEndLabelCmdState(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info,
                                ZuSBESelectableObj* label = nullptr);
    ~ZuSBEModifyEndLabelCmdState() override;

    void doCancel(bool& ok) override;
    void doKeyDown(int key, Qt::KeyboardModifiers) override { editKeyDown(key); }
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;

    void showEdit();
    void editKeyDown(int key);
    void removeInputEdit();
    ZuSBELineBarEO* getCurLineBar() const;

private:
    void applyTypedText();
    bool editEndBar(const QString& text, QString& refusal);

    ZuSBELineEndBarLabelVO* m_pLineBarEndVO;
    ZuSBELineEndBarEO* m_pLineEndBar;
    VestraLineEdit* m_pInputEdit = nullptr; // the frame's
    RUVEndElementData m_endData;
};
