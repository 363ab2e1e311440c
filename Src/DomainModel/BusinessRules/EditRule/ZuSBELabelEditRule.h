// Hands the text typed into a bar label to the rule for that label. Keeps nothing.

#pragma once

#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"

#include <QString>

#include <vector>

class ZuSBEBarEO;
class ZuSBECreateBarState;
class ZuSBESectionBarEO;

class ZuSBELabelEditRule
{
public:
    // The bars are those behind the label. False when the text is refused; an empty text deletes the bars, and a
    // label without a rule changes nothing: both count as done.
    static bool editBarsByEditLabel(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                    const QString& text, ZuSBEEditLabelType label,
                                    const ZuSBECreateBarState& state);
};
