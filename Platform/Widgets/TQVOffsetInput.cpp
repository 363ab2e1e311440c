/*
 * Asks for an X and Y offset in one dialog that is reused between calls. A caller takes it from
 * getInstance, runs exec and then reads offset. The values stay in the fields until the next exec
 * sets them back to zero.
 */
#include "Widgets/TQVOffsetInput.h"

#include "Widgets/DialogButtons.h"

#include <QDoubleSpinBox>
#include <QFormLayout>
#include <QPointer>

namespace {

constexpr double kLargestOffset = 1'000'000.0;
constexpr int kDecimals = 3;

QDoubleSpinBox* makeField(QWidget* parent)
{
    auto* field = new QDoubleSpinBox(parent);
    field->setLocale(QLocale::c()); // a decimal point on every system
    field->setDecimals(kDecimals);
    field->setRange(-kLargestOffset, kLargestOffset);
    field->setButtonSymbols(QAbstractSpinBox::NoButtons);
    return field;
}

} // namespace

TQVOffsetInput* TQVOffsetInput::getInstance(QWidget* parent)
{
    static QPointer<TQVOffsetInput> instance;
    // The instance is destroyed along with its parent, and the guarded pointer then makes a new
    // one here. On a change of parent the flags are passed on, because setParent without them
    // would turn the dialog into an embedded widget.
    if (!instance)
        instance = new TQVOffsetInput(parent);
    else if (instance->parentWidget() != parent)
        instance->setParent(parent, instance->windowFlags());
    return instance;
}

TQVOffsetInput::TQVOffsetInput(QWidget* parent)
    : VestraFrame(parent), m_x(makeField(this)), m_y(makeField(this))
{
    setWindowTitle(QStringLiteral("输入偏移值"));
    auto* form = new QFormLayout(this);
    form->addRow(QStringLiteral("X"), m_x);
    form->addRow(QStringLiteral("Y"), m_y);
    form->addRow(makeDialogButtons(this));
}

int TQVOffsetInput::exec()
{
    setOffset(0.0, 0.0);
    m_x->setFocus();
    m_x->selectAll();
    return VestraFrame::exec();
}

void TQVOffsetInput::setOffset(double x, double y)
{
    // The field rounds to three decimals and clamps to its range: 1.23456 becomes 1.235.
    m_x->setValue(x);
    m_y->setValue(y);
}

QPointF TQVOffsetInput::offset() const
{
    return {m_x->value(), m_y->value()};
}
