// Asks for the offset of guide lines: a sum of numbers, the cover and the two bar diameters, "bhc+dp/2+dl".
// It checks the form only; the command works out the value. Made on the stack for one exec().

#pragma once

#include "Widgets/VestraFrame.h"

class QLabel;
class VestraComboBox;
class VestraPushButton;

class ZuSBEGLOffSetFrm : public VestraFrame
{
    Q_OBJECT

public:
    // The text stays the caller's. It is written at every OK, also a refused one: use it only when accepted.
    ZuSBEGLOffSetFrm(QString* value, QWidget* parent);
    static bool ShowDialog(QString* value); // over the active window; true when accepted

    bool checkInput() const; // the caller's text
    static bool isValidTerm(const QString& term);
    static bool isValidDivisor(const QString& divisor);

private slots:
    void slotOKClicked();
    void slotCancelClicked() { reject(); }
    void docurrentIndexChanged(const QString&);

private:
    void layOut();

    QLabel* m_pLabel; // all children of the dialog
    VestraComboBox* m_pComboBox;
    QLabel* m_pHintLabel;
    VestraPushButton* m_pOkButton;
    VestraPushButton* m_pCancelButton;
    QString* m_pValue;
};
