/*
 * Turns the typed text into a length and either gives it to the end bar or removes that bar. Both
 * bars are touched only once the text is accepted; the end lines and then the hook lines are
 * recalculated in either case.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBELineEndLabelEditRule.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"

namespace {

const QString kNoEndBar = "0";

} // namespace

bool ZuSBELineEndLabelEditRule::editLineEndBar(QString text, RUVEndElementData& data,
                                               EnElmentType elementType, ZuSBELineBarEO* lineBar,
                                               ZuSBELineEndBarEO* endBar, QString& errorText)
{
    if (missing(lineBar, "pLineBar为空") || missing(endBar, "pLineBarEnd为空"))
        return false;

    // Filled in before the check, which receives data; these values stay in it even when the text
    // is refused.
    data.diameter = lineBar->getDiameter(0);
    data.la = data.lae = endBar->getLaeOrLa();
    if (text.trimmed() == kNoEndBar)
        data.length = 0;
    else if (!checkIsvalidAndGetParams(text, data, elementType, errorText))
        return false;

    if (data.length > kLengthTolerance) {
        endBar->setFormula(data.formula);
        endBar->setEndLength(data.length);
    } else {
        lineBar->removeEndBar(endBar);
    }
    lineBar->calcEndLines();
    lineBar->calcHookLines();
    return true;
}
