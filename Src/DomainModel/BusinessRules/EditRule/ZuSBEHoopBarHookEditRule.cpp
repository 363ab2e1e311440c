/*
 * Sets the type and the length formula of hooks and then has their bars work out the hook lines.
 * An empty length formula marks a hook that follows the table. The edit of many hooks compares the
 * given length with the table's for each hook, passes an empty one on where they agree, and reads
 * the formulas back to learn whether all of them follow the table.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarHookEditRule.h"

#include "Common/VSRNumber.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "StaticTexts/HookCaptions.h"

namespace {

const QLatin1String kMixedLengths("?"); // shown for hooks that differ

zu::EnSBEHookType chosenType(const ZuSBELineHookBarEO& hook, const ZuSBELineBarEO& bar, const QString& angle)
{
    if (angle == HOOK_ANGLE_CAPTIONS[zu::HookFromSettings])
        return zu::HookFromSettings;
    // An empty angle or the hook's present caption keeps the type; any other caption is turned
    // into a type that depends on whether the bar is a hoop.
    if (angle.isEmpty() || angle.compare(HOOK_ANGLE_CAPTIONS[hook.getHookType()], Qt::CaseInsensitive) == 0)
        return hook.getHookType();
    return ZuSBECommon::getHookAngleType(angle, bar.getIsHoopBar());
}

} // namespace

bool ZuSBEHoopBarHookEditRule::editHookBar(const HooksOfBars& hooks, const QString& angle, QString& length,
                                           const ZuSBECurHookInfo* table)
{
    if (angle.isEmpty() || length == kMixedLengths || missing(table, "pHookInfo为空"))
        return false;

    bool allFollowTable = true;
    for (auto entry = hooks.begin(); entry != hooks.end(); ++entry) {
        ZuSBELineBarEO* bar = entry.key();
        if (missing(bar, "pLineBarEo为空"))
            continue;
        for (ZuSBELineHookBarEO* hook : entry.value()) {
            // Compared as text, and for the type the hook is about to get rather than its present
            // one.
            const bool followsTable =
                hook && length == floatToStr(table->getHookLength(bar->getBarLevel(0),
                                                                  chosenType(*hook, *bar, angle)));
            setHookBarLength(hook, bar, table, angle, followsTable ? QString() : length);
            allFollowTable = allFollowTable && (!hook || hook->getLengthFormula().isEmpty());
        }
        bar->calcHookLines();
    }
    // Hooks of type none have no formula either, so for that angle the length is left as it was
    // given.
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
    hook->setHookType(chosenType(*hook, *bar, angle));
    // Read after the type is set, so that a hook of type none drops its length.
    const bool followsTable =
        hook->getHookType() == zu::HookNone || length.isEmpty() || length == kMixedLengths;
    hook->setLengthFormula(followsTable ? QString() : length);
    // To a hook "6.25" means the table's length. Written "6.250" it is that number.
    if (!followsTable && hook->getHookLength(*table, bar->getBarLevel(0)) != strToFloat(length))
        hook->setLengthFormula(length + '0');
}

bool ZuSBEHoopBarHookEditRule::existVertAndHoopBar(const QList<ZuSBELineBarEO*>& bars)
{
    bool hasHoop = false;
    bool hasOther = false;
    for (const ZuSBELineBarEO* bar : bars) {
        if (!missing(bar, "pLineBar为空"))
            (bar->getIsHoopBar() ? hasHoop : hasOther) = true;
    }
    // An empty list gives false.
    return hasHoop && hasOther;
}
