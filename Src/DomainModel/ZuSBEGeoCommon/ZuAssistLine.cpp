#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/GeometryText.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

const QLatin1String kIDKey("ID");
const QLatin1String kFormulaKey("Formula");
const QLatin1String kLineKey("Line");
const QLatin1String kLineLengthKey("LineLength");
constexpr double kWidestGapInCircle = 0.1; // a circle through three points stops just short of its start

bool isCircle(const hxr::CCurve2d& arc)
{
    const double gap = arc.StartPoint().DistanceTo(arc.EndPoint());
    return gap <= kWidestGapInCircle && arc.Length() > 2 * kWidestGapInCircle;
}

QString worldOperand(const hxr::CVec2<double>& point)
{
    return addBraces(getWorldPointFormula(point));
}

} // namespace

void ZuAssistLine::changeToWorldCoor()
{
    if (!m_pLine) {
        m_formula.clear();
        return;
    }

    const QString start = worldOperand(m_pLine->StartPoint()) + FORMULA_LINE_SEP;
    const QString end = worldOperand(m_pLine->EndPoint());
    const auto at = [&](double part) { return worldOperand(m_pLine->GetPoint(part * m_pLine->EndT())); };
    if (m_pLine->Type() == hxr::CCurve2d::StraightLine)
        m_formula = start + end + KW_LINE;
    else if (isCircle(*m_pLine)) // its ends, once rounded, no longer tell where the centre is
        m_formula = start + at(1.0 / 3) + FORMULA_LINE_SEP + at(2.0 / 3) + KW_CIRCLE;
    else
        m_formula = start + at(0.5) + FORMULA_LINE_SEP + end + KW_ARC;
}

bool ZuAssistLine::LoadFromStream(const zu::IZuSectionAssistLine* record)
{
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
    copy->m_pLine.reset(m_pLine->Clone());
    return copy;
}

QString ZuAssistLine::getSignal() const
{
    return ASSIST_LINE_LETTER;
}
