#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarHookEditRule.h"

#include "Common/VSRNumber.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "StaticTexts/HookCaptions.h"

namespace {

const QLatin1String kMixedLengths("?"); // shown for hooks that differ: each has its own

zu::EnSBEHookType chosenType(const ZuSBELineHookBarEO& hook, const ZuSBELineBarEO& bar, const QString& angle)
{
    if (angle == HOOK_ANGLE_CAPTIONS[zu::HookFromSettings])
        return zu::HookFromSettings;
    if (angle.isEmpty() || angle.compare(HOOK_ANGLE_CAPTIONS[hook.getHookType()], Qt::CaseInsensitive) == 0)
        return hook.getHookType();
    return ZuSBECommon::getHookAngleType(angle, bar.getIsHoopBar());
}

void setLength(ZuSBELineHookBarEO& hook, const ZuSBECurHookInfo& table, TRUVBarLevel level,
               const QString& length)
{
    const QString tableLength = floatToStr(table.getHookLength(level, hook.getHookType()));
    if (hook.getHookType() == zu::HookNone || length.isEmpty() || length == tableLength) {
        hook.setLengthFormula({});
        return;
    }
    hook.setLengthFormula(length);
    // To a hook "6.25" means the table's length. Written "6.250" it is that number.
    if (hook.getHookLength(table, level) != strToFloat(length))
        hook.setLengthFormula(length + '0');
}

} // namespace

bool ZuSBEHoopBarHookEditRule::editHookBar(const HooksOfBars& hooks, const QString& angle, QString& length,
                                           const ZuSBECurHookInfo* table)
{
    if ((angle.isEmpty() && length.isEmpty()) || missing(table, "pHookInfo为空"))
        return false;

    bool allFollowTable = true;
    for (auto entry = hooks.begin(); entry != hooks.end(); ++entry) {
        ZuSBELineBarEO* bar = entry.key();
        if (missing(bar, "pLineBarEo为空"))
            continue;
        for (ZuSBELineHookBarEO* hook : entry.value()) {
            setHookBarLength(hook, bar, table, angle, length);
            allFollowTable = allFollowTable && (!hook || hook->getLengthFormula().isEmpty());
        }
        bar->calcHookLines();
    }
    if (allFollowTable && !hooks.isEmpty() && angle != HOOK_ANGLE_CAPTIONS[zu::HookNone])
        length.clear();
    return true;
}

void ZuSBEHoopBarHookEditRule::setHookBarLength(ZuSBELineHookBarEO* hook, const ZuSBELineBarEO* bar,
                                                const ZuSBECurHookInfo* table, const QString& angle,
                                                const QString& length)
{
    if (missing(hook, "pHookBar为空") || missing(bar, "pLineBarEo为空") || missing(table, "pHookInfo为空"))
        return;
    const zu::EnSBEHookType formerType = hook->getHookType();
    hook->setHookType(chosenType(*hook, *bar, angle));
    if (length != kMixedLengths)
        setLength(*hook, *table, bar->getBarLevel(0), length);
    else if (hook->getHookType() != formerType)
        hook->setLengthFormula({});
}

bool ZuSBEHoopBarHookEditRule::existVertAndHoopBar(const QList<ZuSBELineBarEO*>& bars)
{
    bool hasHoop = false;
    bool hasOther = false;
    for (const ZuSBELineBarEO* bar : bars) {
        if (!missing(bar, "pLineBar为空"))
            (bar->getIsHoopBar() ? hasHoop : hasOther) = true;
    }
    return hasHoop && hasOther;
}
