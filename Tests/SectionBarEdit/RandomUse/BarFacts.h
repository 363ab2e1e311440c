// What a bar keeps while it is not selected, and what the user is not typing into a label for.

#pragma once

#include "DomainModel/ZuSBECommon/ElementType.h"
#include "SectionBarEdit/FrameProbe.h"

// Takes a snapshot of the bars by id, which a test can compare with a later one. It holds copies
// of texts and points and no pointers to bars, so it outlasts edits and reopening. factsOfBars
// asks once whether the section belongs to a line member and hands that to kindOf, since only
// there a point bar has a kind of its own.
struct BarFacts
{
    std::string text;
    std::string kind; // with its hooks
    std::vector<CanvasDriver::Point> places;
};

inline std::string kindOf(const ZuSBEBarEO& bar, bool isOfLineMember)
{
    if (const auto* point = dynamic_cast<const ZuSBEPointBarEO*>(&bar)) // in others the place decides
        return isOfLineMember && point->getPointBarBizType() == VerticalPointBar ? "vertical" : "";
    // A bar that is neither a point bar nor a line bar makes this cast throw.
    const auto& line = dynamic_cast<const ZuSBELineBarEO&>(bar);
    QStringList kind(line.getIsHoopBar() ? "hoop" : "straight");
    // Start hook before end hook, so swapping unequal hooks changes the text.
    for (const ZuSBELineHookBarEO* hook : {line.getStartHook(), line.getEndHook()})
        kind += QString::number(hook->getHookType()) + " " + hook->getLengthFormula();
    return kind.join(", ").toStdString();
}

inline std::vector<CanvasDriver::Point> placesOf(const ZuSBEBarEO& bar)
{
    std::vector<CanvasDriver::Point> places;
    if (const auto* point = dynamic_cast<const ZuSBEPointBarEO*>(&bar)) {
        for (int index = 0; index < point->getPointCount(); ++index)
            places.push_back(point->getPoint(index));
    } else if (const auto* line = dynamic_cast<const ZuSBELineBarEO*>(&bar)) {
        // Each leg gives both its ends, so a joint is listed twice: three legs make six points.
        for (int index = 0; index < line->getLineCount(); ++index)
            places.insert(places.end(),
                          {line->getLine(index)->StartPoint(), line->getLine(index)->EndPoint()});
    }
    return places;
}

inline std::map<int, BarFacts> factsOfBars(const CanvasDriver& editor) // by id
{
    const bool isLineMember = isCustomLineElementType(editor.section().getElementType());
    std::map<int, BarFacts> facts;
    for (const ZuSBEBarEO* bar : editor.section().getAllBars())
        facts[bar->getSBEID()] = {bar->getSBEBarInfo()->getAsString().toStdString(),
                                  kindOf(*bar, isLineMember), placesOf(*bar)};
    return facts;
}
