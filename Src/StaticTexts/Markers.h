// Short fixed texts that the editor writes and recognises again. They are never translated.

#pragma once

#include "StaticTexts/Text.h"

SHARED_CONST QString BAR_LIST_SEP = "+";            // between bar descriptions
SHARED_CONST QString BAR_TEXT_VERSION_MARK = "$$$"; // between the format version and a stored bar description
SHARED_CONST QString MIXED_VALUES_MARK = "?";       // the selected bars differ
SHARED_CONST QString NO_HOOK_LENGTH_TEXT = "0";
SHARED_CONST QString OFFSET_TERM_MARK = "!"; // between the terms of a guide-line offset while it is checked
SHARED_CONST QString POLY_LABEL_H_MARK = "H";
SHARED_CONST QString POINT_BAR_LABEL_PLACEHOLDER = "ZJ";  // the section has no description of its point bars
SHARED_CONST QString SIDE_BAR_LABEL_PLACEHOLDER = "BJ";   // the same of the bars of one side
SHARED_CONST QString HOOP_LABEL_PLACEHOLDER = "GJ";       // the same of its hoops
SHARED_CONST QString PLACE_AS_SECTION = "PlaceAsSection"; // hoop limbs that follow the layout of the section
