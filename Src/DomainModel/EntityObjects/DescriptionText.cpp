/*
 * Passes a typed bar description through a grammar object and hands back the normalised text.
 */
#include "DomainModel/EntityObjects/DescriptionText.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/TBaseBarInfo.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

bool readDescription(TBaseBarInfo& grammar, QString& text, QString& error)
{
    // Refused before parsing, so the error text stays untouched here.
    if (joinsSpacedBars(text))
        return false;
    try {
        grammar.setAsString(text);
    } catch (const ZuBarInfoParseError& refusal) {
        error = refusal.message();
        return false;
    }
    text = grammar.getAsString();
    return true;
}
