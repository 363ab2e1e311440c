/*
 * Rebuilds the hoops of a rectangular column when its limb label is edited. The typed text only
 * tells deletion from rebuilding; the new hoops get the description read back from the present
 * line bars, while the limb counts come from the context. That description has to be read first,
 * because the rebuild replaces the bars it is read from.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLimpEditRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

bool ZuSBEHoopBarLimpEditRule::editHoopBarsLimpByLabel(ZuSBESectionBarEO* section, EnElmentType elementType,
                                                       TQVSectionType sectionType, QString& text)
{
    if (missing(section, "pSBEEntityObj为空") || missing(section->getSBEContext(), "pContext为空"))
        return false;
    if (text.isEmpty()) {
        section->deleteLineBars(LineBar);
        return true;
    }
    if (section->getSBEContext()->hoopLimb.limb.isEmpty() || sectionType != SectionRectangle ||
        !isColumnElementType(elementType))
        return false;

    text = getHoopBarInfo(section);
    return !text.isEmpty() && ZuSBEHoopBarLabelEditRule::buildRectangleHoopBars(section, text);
}

QString ZuSBEHoopBarLimpEditRule::getHoopBarInfo(const ZuSBESectionBarEO* section)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    QString first;
    for (const ZuSBELineBarEO* bar : section->getLineBars()) {
        if (missing(bar->getSBEBarInfo(), "pSBEBarInfo为空"))
            continue;
        const QString text = bar->getSBEBarInfo()->getAsString();
        // Empty descriptions are passed over until one has text; after that, an empty one counts
        // as a difference.
        if (first.isEmpty())
            first = text;
        else if (text != first)
            return first;
    }
    return ZuSBECommon::deleteLimb(first);
}
