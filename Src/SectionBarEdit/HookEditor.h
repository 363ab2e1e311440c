// The editor for angle and length of the picked hooks. It floats over the canvas, its parent; the command that opens
// it also applies it. Lengths are multiples of the bar diameter.

#pragma once

#include "Rebar/ZuRebarTypes.h"
#include "SectionBarEdit/ZuSBEStartEndFrame.h"

class VestraComboBox;
class VestraLineEdit;
class ZuSBEViewer;

class HookEditor : public ZuSBEStartEndFrame
{
public:
    explicit HookEditor(ZuSBEViewer* canvas);

    void fill(EnElmentType member, const QString& angle, const QString& length, bool ofHoop, bool ofOpenBar);
    void moveInsideCanvas(const QPoint& corner);
    QString angle() const;
    QString length() const;
    bool isLengthValid() const;
    static bool isHookLength(const QString& text);
    void focusLength();
    void showSettings(); // when all picked hooks follow them

private:
    bool focusNextPrevChild(bool next) override;
    void proposeLength();
    bool needSeveralLengths() const; // the settings have no one length for all picked hooks

    ZuSBEViewer& m_canvas;
    VestraComboBox* m_pAngleCombo; // both are children
    VestraLineEdit* m_pLengthEdit;
    bool m_bOfHoop = false; // what the hooks belong to
    bool m_bOfOpenBar = false;
};
