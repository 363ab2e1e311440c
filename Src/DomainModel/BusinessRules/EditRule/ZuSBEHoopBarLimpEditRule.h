// Applies the limb label of a rectangular column: the hoops are built anew, with the description that they have and
// the limb counts of the section's context. Keeps nothing.

#pragma once

#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <QString>

class ZuSBESectionBarEO;

class ZuSBEHoopBarLimpEditRule
{
public:
    // An empty text deletes the hoops; any other is replaced by their description.
    static bool editHoopBarsLimpByLabel(ZuSBESectionBarEO* section, EnElmentType elementType,
                                        TQVSectionType sectionType, QString& text);

    // The description that all line bars share, without its limbs; where they differ, that of the first as it is.
    static QString getHoopBarInfo(const ZuSBESectionBarEO* section);
};
