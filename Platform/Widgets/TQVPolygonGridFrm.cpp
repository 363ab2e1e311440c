/*
 * Builds a small form dialog around two text fields and hands their texts in and out. The
 * separator is kept out on both ways in: a validator holds back typed ones, and the setters strip
 * those in texts set by code.
 */
#include "Widgets/TQVPolygonGridFrm.h"

#include "Widgets/DialogButtons.h"
#include "Widgets/VestraControls.h"

#include <QFormLayout>
#include <QRegularExpressionValidator>

namespace {

constexpr QChar kSeparator(';'); // stands between the two texts where they are stored

VestraLineEdit* makeField(QWidget* parent)
{
    auto* field = new VestraLineEdit(parent);
    field->setValidator(new QRegularExpressionValidator(QRegularExpression(QStringLiteral("[^;]*")), field));
    return field;
}

} // namespace

TQVPolygonGridFrm::TQVPolygonGridFrm(QWidget* parent)
    : VestraFrame(parent), m_horz(makeField(this)), m_vert(makeField(this))
{
    setWindowTitle(QStringLiteral("编辑轴网"));
    auto* form = new QFormLayout(this);
    form->addRow(QStringLiteral("水平间距"), m_horz);
    form->addRow(QStringLiteral("垂直间距"), m_vert);
    form->addRow(makeDialogButtons(this));
}

void TQVPolygonGridFrm::setHorzSpace(const QString& text)
{
    // setText does not obey the validator, so the separator is removed here: "100;200" becomes
    // "100200".
    m_horz->setText(QString(text).remove(kSeparator));
}

void TQVPolygonGridFrm::setVertSpace(const QString& text)
{
    m_vert->setText(QString(text).remove(kSeparator));
}

QString TQVPolygonGridFrm::getHorzSpace() const
{
    return m_horz->text();
}

QString TQVPolygonGridFrm::getVertSpace() const
{
    return m_vert->text();
}
