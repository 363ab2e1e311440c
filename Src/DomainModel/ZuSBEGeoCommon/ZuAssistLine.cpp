/*
 * Keeps a formula and its curve together through loading, JSON and copying. The two are stored
 * side by side and read back as they are: nothing here evaluates the formula, so whoever changes
 * one has to bring the other into line. Only changeToWorldCoor derives one from the other, the
 * formula from the curve.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/GeometryText.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/CurveFormula.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

const QLatin1String kIDKey("ID");
const QLatin1String kFormulaKey("Formula");
const QLatin1String kLineKey("Line");
const QLatin1String kLineLengthKey("LineLength");

} // namespace

void ZuAssistLine::changeToWorldCoor()
{
    if (!m_pLine) {
        m_formula.clear();
        return;
    }

    // GetPoint is given a length, not a share: half of a line of 200 is the point at 100. The
    // curve itself stays as it is.
    m_formula = formulaThroughPoints(*m_pLine, [this](double share) {
        return getWorldPointFormula(m_pLine->GetPoint(share * m_pLine->Length()));
    });
}

bool ZuAssistLine::LoadFromStream(const zu::IZuSectionAssistLine* record)
{
    // The record sets name, formula and curve; the ID keeps its value.
    if (missing(record, "pLineBar为空"))
        return false;
    m_name = QString::fromStdWString(record->name);
    m_formula = QString::fromStdWString(record->formula);
    m_pLine = curveFromText(QString::fromStdWString(record->curve).toUtf8().constData());
    return true;
}

QString ZuAssistLine::toJsonString() const
{
    if (missing(m_pLine, "m_pLine为空"))
        return {};
    return toJsonText({{kIDKey, m_id},
                       {kFormulaKey, m_formula},
                       {kLineKey, QString::fromStdString(m_pLine->AsString())},
                       {kLineLengthKey, m_pLine->Length()}});
}

bool ZuAssistLine::fromJsonString(QString& json)
{
    // The length is not asked for, as it follows from the curve. The name is not in the JSON, so
    // the object keeps the one it has.
    const auto object = fromJsonText(json, {kIDKey, kFormulaKey, kLineKey});
    if (!object)
        return false;
    m_id = object->value(kIDKey).toInt();
    m_formula = object->value(kFormulaKey).toString();
    m_pLine = curveFromText(object->value(kLineKey).toString().toUtf8().constData());
    return true;
}

ZuAssistLine* ZuAssistLine::Clone() const
{
    if (!m_pLine)
        return nullptr;
    auto* copy = new ZuAssistLine(m_id, m_formula);
    copy->m_name = m_name;
    // The copy gets a curve of its own, where setLine would share this one.
    copy->m_pLine.reset(m_pLine->Clone());
    return copy;
}

QString ZuAssistLine::getSignal() const
{
    return ASSIST_LINE_LETTER;
}
