/*
 * Fills an assist point from the host's record or from JSON text, writes it as JSON, and copies
 * it. Nothing here evaluates the formula: formula and coordinates are loaded side by side and
 * stand as given. Only changeToWorldCoor derives one from the other, the formula from the
 * coordinates. Both loaders change nothing when their input is refused.
 */
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/GeometryText.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

const QLatin1String kIDKey("ID");
const QLatin1String kNameKey("Name");
const QLatin1String kFormulaKey("Formula");
const QLatin1String kPointKey("Point");
constexpr int kCoordinatePrefixLength = 2; // "X=", "Y="

// Without braces the point becomes (0, 0); with anything but two parts between them it stays.
void readPointText(const QString& text, hxr::CVec2<double>& point)
{
    if (!text.startsWith('{') || !text.endsWith('}')) {
        point = {};
        return;
    }
    const QStringList parts = text.mid(1, text.size() - 2).split(' ');
    // "{X=12.5 Y=3}" splits at its one space into "X=12.5" and "Y=3", which give (12.5, 3). The
    // prefix is cut by length alone, so its letters are not checked.
    if (parts.size() == 2)
        point = {strToFloat(parts[0].mid(kCoordinatePrefixLength)),
                 strToFloat(parts[1].mid(kCoordinatePrefixLength))};
}

} // namespace

QString ZuAssistPoint::pType() const
{
    QString first, second, third, keyword;
    // The formula is split anew at each call, so the operator follows setFormula at once; the
    // three operands are dropped.
    splitPointFormula(m_formula, first, second, third, keyword);
    return keyword;
}

void ZuAssistPoint::changeToWorldCoor()
{
    m_formula = getWorldPointFormula(m_point);
}

bool ZuAssistPoint::LoadFromStream(const zu::IZuSectionAssistPoint* record)
{
    if (missing(record, "pPointBar为空"))
        return false;
    m_name = QString::fromStdWString(record->name);
    m_formula = QString::fromStdWString(record->formula);
    // The id, pile state and position index are not taken from the record and keep their values.
    m_point = {record->position.GetX(), record->position.GetY()};
    return true;
}

QString ZuAssistPoint::toJsonString() const
{
    return toJsonText(
        {{kIDKey, m_id}, {kNameKey, m_name}, {kFormulaKey, m_formula}, {kPointKey, pointText(m_point)}});
}

bool ZuAssistPoint::fromJsonString(QString& json)
{
    const auto object = fromJsonText(json, {kIDKey, kNameKey, kFormulaKey, kPointKey});
    if (!object)
        return false;
    // Text that is not a number gives the id 0.
    m_id = object->value(kIDKey).toInt();
    m_name = object->value(kNameKey).toString();
    m_formula = object->value(kFormulaKey).toString();
    readPointText(object->value(kPointKey).toString(), m_point);
    return true;
}

ZuAssistPoint* ZuAssistPoint::Clone() const
{
    // The constructor takes only three members. The others are copied one by one below, so a new
    // member needs its own line here.
    auto* copy = new ZuAssistPoint(m_elementType, m_id, m_formula);
    copy->m_name = m_name;
    copy->m_point = m_point;
    copy->m_pileState = m_pileState;
    copy->m_posIndex = m_posIndex;
    return copy;
}

QString ZuAssistPoint::getSignal() const
{
    return ASSIST_POINT_LETTER;
}
