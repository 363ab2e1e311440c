// What the running drawing command shows.

#pragma once

#include "SectionBarEdit/Commands/ZuSBEDrawLineBarBaseCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawPointBarBaseCmdState.h"
#include "Support/CanvasDriver.h"

// Asks the last state of the chain. The cast is to a reference, so it throws std::bad_cast if the
// running command does not draw point bars. The points are a copy, which later moves leave alone.
inline std::vector<CanvasDriver::Point> shownPointBars(const CanvasDriver& editor)
{
    const auto* state = editor.canvas().getRootCmdState()->lastCmdState();
    return dynamic_cast<const ZuSBEDrawPointBarBaseCmdState&>(*state).preview().points();
}

// Null while there is none.
inline const hxr::CCoedgeList* shownPath(const CanvasDriver& editor)
{
    auto* state = editor.canvas().getRootCmdState()->lastCmdState();
    return dynamic_cast<ZuSBEDrawLineBarBaseCmdState&>(*state).getLineBarElasticVO()->barLines();
}
