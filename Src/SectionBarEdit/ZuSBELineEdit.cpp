#include "SectionBarEdit/ZuSBELineEdit.h"

#include <QHBoxLayout>

namespace {

constexpr QSize kBoxSize(70, 20);
constexpr int kTextHeight = 12; // pixels: 12345.678 fits, whatever font the host has

} // namespace

ZuSBELineEdit::ZuSBELineEdit(QWidget* parent) : QFrame(parent), m_pLineEdit(new VestraLineEdit(this))
{
    m_pLineEdit->setFrame(false);
    QFont font = m_pLineEdit->font();
    font.setPixelSize(kTextHeight);
    m_pLineEdit->setFont(font);
    // Opaque: Qt would paint the whole canvas again behind each new text and each blink of the cursor.
    m_pLineEdit->setBackgroundRole(QPalette::Base);
    m_pLineEdit->setAutoFillBackground(true);
    auto* layout = new QHBoxLayout(this);
    layout->setContentsMargins({});
    layout->addWidget(m_pLineEdit);
    setFixedSize(kBoxSize);
}
