// The keys under which the frame keeps its snap toggles in the document's session data.

#pragma once

#include "StaticTexts/Text.h"

#include <string>

// The prefix is a translated text too: stored toggles are found again in the same language only.
SHARED_CONST QString kSnapKeyPrefix = translated("ZuSBEFram");

SHARED_CONST std::wstring kSnapKeyIntersection = (kSnapKeyPrefix + "IntsPt").toStdWString();
SHARED_CONST std::wstring kSnapKeyMidPoint = (kSnapKeyPrefix + "MidPt").toStdWString();
SHARED_CONST std::wstring kSnapKeyOrtho = (kSnapKeyPrefix + "Ortho").toStdWString();
SHARED_CONST std::wstring kSnapKeyPerpendicular = (kSnapKeyPrefix + "VerticalPt").toStdWString();
SHARED_CONST std::wstring kSnapKeyVertex = (kSnapKeyPrefix + "VertexPt").toStdWString();
SHARED_CONST std::wstring kSnapKeyDynamicInput = (kSnapKeyPrefix + "SBEDynamicInput").toStdWString();
