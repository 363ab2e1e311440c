// A section as texts that a test compares, and that tell what differs when it fails.

#pragma once

#include "Common/VSRNumber.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "Support/SectionFixture.h"

#include <string>
#include <vector>

using Texts = std::vector<std::string>;

inline QString placeText(const hxr::CVec2<double>& place)
{
    return formatFloat("0.##", place.x) + ',' + formatFloat("0.##", place.y);
}

// "1C20 155,-255" for every point of every point bar, in the order of the section.
inline Texts pointBarTexts(const ZuSBESectionBarEO& section)
{
    Texts texts;
    for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
        for (int i = 0; i < bar->getPointCount(); ++i)
            texts.push_back(
                (bar->getSBEBarInfo()->getAsString() + ' ' + placeText(bar->getPoint(i))).toStdString());
    }
    return texts;
}

// "-170,-270 170,270": the box around the path.
inline std::string extentText(const ZuSBELineBarEO& bar)
{
    hxr::CBox2<double> box;
    for (int i = 0; i < bar.getLineCount(); ++i)
        box.Unite(bar.getLine(i)->Box());
    return (placeText(box.minPt) + ' ' + placeText(box.maxPt)).toStdString();
}

// All that a refused edit must leave alone.
inline Texts stateOf(const ZuSBESectionBarEO& section)
{
    Texts texts = pointBarTexts(section);
    const auto add = [&texts](const QStringList& parts) { texts.push_back(parts.join(' ').toStdString()); };
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        add({intToStr(bar->getSBEID()), bar->getSBEBarInfo()->getAsString()});
        for (int i = 0; i < bar->getGeoObjCount(); ++i)
            add({bar->getFormula(i)});
    }
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        add({intToStr(bar->getPointBarBizType()), intToStr(bar->pileState(0)), intToStr(bar->getIsByNum())});
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        add({bar->getStartHook()->toJsonString(), bar->getEndHook()->toJsonString()});
        for (const ZuSBELineEndBarEO* endBar : {bar->getZuSBEStartEndBar(), bar->getZuSBEEndEndBar()})
            add({endBar ? endBar->toJsonString() : "no end bar"});
    }
    ZuSBEPolygonManager& outline = *section.getSBEPolygonMgr();
    for (std::size_t side = 0; side < outline.bhcs().size(); ++side)
        add({floatToStr(outline.bhcs()[side]), outline.bhcsFormula().at(side)});
    add({intToStr(section.getNextBarID()), section.getVertBar(), intToStr(section.getPlaceAsSection())});
    return texts;
}

// An opened member is always irregular; the section builders make the other types.
inline void treatAsRectangle(SectionFixture& member, int width, int height)
{
    ZuSBESectionBarEO& section = member.section();
    section.setSectionInfo({section.getSectionPolygon(), SectionRectangle, width, height, {}});
}
