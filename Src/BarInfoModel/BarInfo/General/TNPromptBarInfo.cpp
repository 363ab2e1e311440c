/*
 * Runs the counted-bar parse and replaces its message by one hint.
 */
#include "BarInfoModel/BarInfo/General/TNPromptBarInfo.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "StaticTexts/BarNotationTexts.h"

void TNPromptBarInfo::parseStringWithVersion(QStringView text, int version)
{
    // Exceptions of other types pass through unchanged.
    try {
        TNBarInfo::parseStringWithVersion(text, version);
    } catch (const ZuBarInfoParseError&) {
        raiseError(kHintSeeStatusBar);
    }
}
