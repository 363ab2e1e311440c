// The hook angles as the user reads and chooses them, indexed by zu::EnSBEHookType.
// Hoops and open bars have a 180° hook each.

#pragma once

#include "StaticTexts/Text.h"

SHARED_CONST QString HOOK_ANGLE_CAPTIONS[] = {translated("135°"), translated("90°"),    translated("180°"),
                                              translated("180°"), translated("无弯钩"), translated("默认值")};
