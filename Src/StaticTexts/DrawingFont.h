// The font of every text on the canvas.

#pragma once

#include "StaticTexts/Text.h"

#include <string>

SHARED_CONST std::wstring kDrawingFont = L"宋体";
