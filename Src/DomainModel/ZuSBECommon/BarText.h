// Pieces of bar descriptions such as "4C25" or "A8@100(4*4)", taken from the text without parsing it.
// A text without the piece gives an empty text or 0.
// Only hosts call getHoopBarInfoForHoopSection.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"
#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

namespace ZuSBECommon {

int getBarCount(const QString& text);                  // "4C25": 4
QString getBarLevelDiameterSpace(const QString& text); // "4C25": "C25", "A8@100(4*4)": "A8@100"
QString getLimb(const QString& text);                  // "A8@100(4*4)": "4*4"
QString deleteLimb(QString text);                      // "A8@100(4*4)": "A8@100"

QString levelToChar(TRUVBarLevel level); // "C" for HRB400

// The hook type that a caption of HOOK_ANGLE_CAPTIONS stands for. Hoops and open bars have different ones.
zu::EnSBEHookType getHookAngleType(const QString& caption, bool isHoop);

int stroccurs(const QString& sub, const QString& text); // how often sub occurs

// The first record: nothing of the second one is taken over.
ZuSBEBarInfoRecord overrideBarInfoRecord(const ZuSBEBarInfoRecord& record, const ZuSBEBarInfoRecord& other);

} // namespace ZuSBECommon

// As typed by the user: without white space and leading zeros, so that " 04C025" is "4C25".
QString trimStringIgnoreSpaceAndZero(QString text);

// The hoops of a parametric section have no description beside that of the section: always empty.
QString getHoopBarInfoForHoopSection(const QString& text);
