// The section of a container as it would stand on site. What stands in world coordinates is left out.

#pragma once

#include "StaticTexts/FormulaKeywords.h"
#include "Support/BuiltSection.h"
#include "Support/ContainerFixture.h"

inline bool isFixed(const ZuSBEBar& bar)
{
    return formulasOf(bar.getGeoObjs()).join(' ').contains(KW_WORLD_POINT);
}

// A tie has a pair of hooks for each leg.
inline void appendLineBar(const ZuSBELineBar& bar, std::vector<built::LineBar>& lineBars)
{
    const bool isTie = bar.getClassType() == TieBarClass;
    std::vector<built::Chords> paths;
    for (int i = 0; i < bar.getLineCount(); ++i)
        paths.push_back(built::chordsOf(*bar.getLine(i)));
    if (!isTie)
        paths = {built::bentPath(paths)};
    for (std::size_t i = 0; i < paths.size(); ++i) {
        lineBars.push_back({bar.getSBEID(), bar.getDiameter(0), paths[i], {}, bar.getIsHoopBar() && !isTie});
        for (const HookCurves* hooks : {&bar.getStartHookLines(), &bar.getEndHookLines()}) {
            if (hooks->size() >= 2 * (i + 1))
                lineBars.back().hooks.push_back(built::hookOf(hooks->data() + 2 * i));
        }
    }
}

inline built::Section builtSection(const ContainerFixture& container)
{
    built::Section section;
    for (const hxr::CCurve2d* edge : container.outline().getSectionPoly()->GetCurves())
        section.sides.push_back({built::chordsOf(*edge), 0}); // the outline is the outer face of the steel
    for (const ZuSBEBar* bar : container->getPointBars()) {
        const auto& pointBar = static_cast<const ZuSBEPointBar&>(*bar);
        for (int i = 0; i < pointBar.getPointCount() && !isFixed(*bar); ++i)
            section.bars.push_back({bar->getSBEID(), pointBar.getPoint(i), bar->getDiameter(i)});
    }
    for (const ZuSBEBar* bar : container->getLineBars()) {
        if (!isFixed(*bar))
            appendLineBar(static_cast<const ZuSBELineBar&>(*bar), section.lineBars);
    }
    return section;
}
