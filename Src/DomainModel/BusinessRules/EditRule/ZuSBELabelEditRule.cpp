/*
 * Routes an edited label text to one of three rules by the label's type, after reading the element
 * type and section type from the section. Hoop and limb labels return their rule's result
 * unchanged, while for point bars a false result is overridden when the text is blank.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBELabelEditRule.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLimpEditRule.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"

bool ZuSBELabelEditRule::editBarsByEditLabel(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                             const QString& text, ZuSBEEditLabelType label,
                                             const ZuSBECreateBarState& state)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    const EnElmentType elementType = section->getElementType();
    const TQVSectionType sectionType = section->getSectionType();
    // The hoop rules may rewrite the text they are given, so they work on this copy and the
    // caller's text stays as typed.
    QString hoopText = text;

    if (label == EditLabelHoops)
        return ZuSBEHoopBarLabelEditRule::editHoopBarsByLabel(section, elementType, &sectionType, hoopText);
    if (label == EditLabelHoopLimbs)
        return ZuSBEHoopBarLimpEditRule::editHoopBarsLimpByLabel(section, elementType, sectionType, hoopText);
    if (label < EditLabelAllVertBars || label > EditLabelOtherPointBars)
        return true;
    // A blank text clears the bars; that it lays none is no refusal.
    return ZuSBEAllPointBarLabelEditRule::editAllPointBarsByLabel(section, bars, text, label, state) ||
           text.trimmed().isEmpty();
}
