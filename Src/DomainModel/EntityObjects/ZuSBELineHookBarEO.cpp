/*
 * Turns the type of a hook into an angle and its formula into a length. Type numbers from outside
 * pass through knownHookType, so the stored type is a valid index into the table of angles. A
 * length is a factor, from the formula or from the hook table, and becomes a real length when
 * multiplied by the diameter.
 */
#include "DomainModel/EntityObjects/ZuSBELineHookBarEO.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"

namespace {

// Indexed by hook type.
constexpr int kAngles[] = {135, 90, 180, 180, 0, -1};
// Stops the build when a type is added at the end without its angle.
static_assert(std::size(kAngles) == zu::HookFromSettings + 1);

const QString kTableLengthFormula = "6.25"; // stands for the hook table too

const QLatin1String kAngleTypeKey("angleType");
const QLatin1String kAngleValueKey("angleValue");
const QLatin1String kLengthFormulaKey("LengthFormula");

zu::EnSBEHookType knownHookType(int type)
{
    return type >= zu::Hook135 && type <= zu::HookFromSettings ? zu::EnSBEHookType(type) : zu::HookNone;
}

} // namespace

ZuSBELineHookBarEO::ZuSBELineHookBarEO(int type, const QString& lengthFormula, const HookCurves& curves)
    : m_enHookType(knownHookType(type)), m_strLengthFormula(lengthFormula), m_vecHookLines(curves)
{
}

void ZuSBELineHookBarEO::setHookType(int type)
{
    m_enHookType = knownHookType(type);
}

int ZuSBELineHookBarEO::getAngleValue() const
{
    return hookAngle(m_enHookType);
}

double ZuSBELineHookBarEO::getHookLength(const ZuSBECurHookInfo& table, TRUVBarLevel level) const
{
    // The comparison is by text, so only exactly "6.25" leads to the table. "10" is taken as a
    // number and gives 80 for a diameter of 8.
    if (m_strLengthFormula.isEmpty() || m_strLengthFormula == kTableLengthFormula)
        return table.getHookLength(level, m_enHookType);
    return strToFloat(m_strLengthFormula);
}

double ZuSBELineHookBarEO::getHookActualLength(double diameter, const ZuSBECurHookInfo& table,
                                               TRUVBarLevel level) const
{
    return getHookLength(table, level) * diameter;
}

QString ZuSBELineHookBarEO::toJsonString() const
{
    // The angle is written for readers of the text only; fromJsonString takes the type and derives
    // the angle from it.
    return toJsonText({{kAngleTypeKey, m_enHookType},
                       {kAngleValueKey, getAngleValue()},
                       {kLengthFormulaKey, m_strLengthFormula}});
}

// On false the hook keeps its old values, as both are set only after the text has been read.
bool ZuSBELineHookBarEO::fromJsonString(QString& json)
{
    const auto object = fromJsonText(json, {kAngleTypeKey, kLengthFormulaKey});
    if (!object)
        return false;
    setHookType(object->value(kAngleTypeKey).toInt());
    m_strLengthFormula = object->value(kLengthFormulaKey).toString();
    return true;
}

// Accepts any number: an unknown one is treated as no hook and gives 0.
int hookAngle(int hookType)
{
    return kAngles[knownHookType(hookType)];
}
