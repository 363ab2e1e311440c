// Turns a text of longitudinal bars into point bars: typed into a label, or the default of a new section. A text
// that can't be laid answers false and leaves the bars as they were. Throws and keeps nothing.

#pragma once

#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"

#include <QString>

#include <vector>

class ZuSBEBarEO;
class ZuSBESectionBarEO;

class ZuSBEAllPointBarLabelEditRule
{
public:
    // The bars are those behind the label. Those of a column stay when the text keeps their counts.
    static bool editAllPointBarsByLabel(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                        const QString& text, ZuSBEEditLabelType label,
                                        const ZuSBECreateBarState& state);

    // All point bars of a column anew. An empty text deletes them and answers false.
    static bool buildAllVertBars(const QString& text, ZuSBESectionBarEO* section,
                                 const ZuSBECreateBarState& state);
    // The bars of one label of a rectangular column anew. Sides 3 and 2 take an equal opposite side along.
    static bool createRectangleBars(ZuSBESectionBarEO* section, const QString& text, ZuSBEEditLabelType label,
                                    const ZuSBECreateBarState& state);

    // For the section builders: false only without a section. Civil air defence gets no bars.
    static bool buildRectangleSectionAllVertBars(const QString& text, ZuSBESectionBarEO* section,
                                                 const ZuSBECreateBarState& state);
    static bool buildCircleSectionAllVertBars(const QString& text, ZuSBESectionBarEO* section,
                                              const ZuSBECreateBarState& state);
    static bool buildAbnormitySectionAllVertBars(const QString& text, ZuSBESectionBarEO* section,
                                                 const ZuSBECreateBarState& state);
};
