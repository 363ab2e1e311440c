// What the editor's commands are: for each id its factory, its traits and its prompts. The table itself stands in
// CommandTable.cpp, with CmdStateFactory<ItsState> for most. Src/README.md names all that a new command needs.

#pragma once

#include "SectionBarEdit/Commands/ZuSBECommandFactory.h"

#include <optional>

// What canvas and window do for a command while it runs, and before its tool starts it.
enum CommandTrait : unsigned {
    // Input
    DrawsBars = 1 << 0,       // each press gives it the keys and the value boxes; a double click is one click
    StepsBack = 1 << 1,       // Ctrl + click reaches it, and takes a point back
    SharesPath = 1 << 2,      // another command with this trait goes on in the same state
    TakesValueKeys = 1 << 3,  // Enter in a value box is a key for it, and gives no point
    TakesEditorKeys = 1 << 4, // so is each key in the editor that it has opened over the canvas
    EditsLabel = 1 << 5,      // in place: it ends before the label moves away
    ReadsBarText = 1 << 6,    // "a8-200" stands for "A8@200"
    ReloadsSection = 1 << 7,  // itself, when a text is accepted

    // Window
    AsksForRowEnds = 1 << 8, // the boxes for the ends of a row are shown
    LocksTools = 1 << 9,

    // Tool
    OverAtOnce = 1 << 10,      // it is never shown pressed
    ClearsSelection = 1 << 11, // first, so that the description is not given to the selected bars
    NeedsBarInfo = 1 << 12,    // starts only with a description that can be read
    LocksPointCombo = 1 << 13,
    ForcesDynamicInput = 1 << 14
};
bool hasTrait(int commandID, CommandTrait trait);

std::optional<ZuSBECmdInfo> listedCommandInfo(int id); // none: no factory or prompt is listed
ZuSBECmdInfo commandInfoForMember(const ZuSBEViewer& canvas,
                                  ZuSBECmdInfo info); // with the prompts for the open one

template <class State>
class CmdStateFactory : public ZuSBECommandStateFactory
{
public:
    using ZuSBECommandStateFactory::ZuSBECommandStateFactory;

    std::unique_ptr<ZuSBECommand> doCreateCmd(ZuSBEViewer* owner, int param,
                                              const ZuSBECmdInfo& info) override
    {
        return std::make_unique<State>(owner, param, commandInfoForMember(*owner, info));
    }
};

// For a state that does all its work while it is made: nothing is left to be chained.
template <class State>
class OneShotCmdStateFactory : public ZuSBECommandStateFactory
{
public:
    using ZuSBECommandStateFactory::ZuSBECommandStateFactory;

    std::unique_ptr<ZuSBECommand> doCreateCmd(ZuSBEViewer* owner, int param,
                                              const ZuSBECmdInfo& info) override
    {
        const State state(owner, param, info);
        return nullptr;
    }
};

// Makes no state: only the canvas knows a label to edit.
class ZuSBEModifyEndLabelCmdStateFactory : public ZuSBECommandStateFactory
{
public:
    using ZuSBECommandStateFactory::ZuSBECommandStateFactory;

    std::unique_ptr<ZuSBECommand> doCreateCmd(ZuSBEViewer*, int, const ZuSBECmdInfo&) override
    {
        return nullptr;
    }
};

// Names by which others know the factories
using ZuSBERootCmdStatetateFactory = CmdStateFactory<class ZuSBERootCmdStatetate>;
using ZuSBEMultiSelectStateFactory = CmdStateFactory<class ZuSBEMultiSelectCmdState>;
using ZuSBEDrawPointBarCmdStateFactory = CmdStateFactory<class ZuSBEDrawPointBarCmdState>;
using ZuSBEDrawMultiPointBarCmdStateFactory = CmdStateFactory<class ZuSBEDrawMultiPointBarCmdState>;
using ZuSBEDrawArcPointBarCmdStateFactory = CmdStateFactory<class ZuSBEDrawArcPointBarCmdState>;
using ZuMultiCornerBarCmdStateFactory = CmdStateFactory<class ZuMultiCornerBarCmdState>;
using ZuSBESetSideBarCmdStateFactory = CmdStateFactory<class ZuSBESetSideBarCmdState>;
using ZuSBEAlignBarCmdStateFactory = CmdStateFactory<class ZuSBEAlignBarCmdState>;
using ZuSBEDrawPolyLineSegBarCmdStateFactory = CmdStateFactory<class ZuSBEDrawPolyLineSegBarCmdState>;
using ZuSBEDrawRectLineBarCmdStateFactory = CmdStateFactory<class ZuSBEDrawRectLineBarCmdState>;
using ZuArrangeTieBarCmdStateFactory = CmdStateFactory<class ZuArrangeTieBarCmdState>;
using ZuSBEEditHookCmdStateFactory = CmdStateFactory<class ZuSBEEditHookCmdState>;
using ZuSBEDrawLineEndBarCmdStateFactory = CmdStateFactory<class ZuSBEDrawLineEndBarCmdState>;
using ZuSBESetGLOffSetCmdStateFactory = CmdStateFactory<class ZuSBESetGLOffSetCmdState>;
using ZuSBESetGLAutoOffSetCmdStateFactory = CmdStateFactory<class ZuSBESetGLAutoOffSetCmdState>;
using ZuSBESetPolyLineCmdStateFactory = CmdStateFactory<class ZuSBESetPolyLineCmdState>;
using ZuSBESetAlignPolyLineCmdStateFactory = CmdStateFactory<class ZuSBESetAlignPolyLineCmdState>;
using ZuSBEAddVirtualPolyLineCmdStateFactory = CmdStateFactory<class ZuSBEAddVirtualPolyLineCmdState>;
using ZuSBEClearBarsCmdStateFactory = OneShotCmdStateFactory<class ZuSBEClearBarsCmdState>;
using ZuSBESwitchPointBarPileStateCmdStateFactory =
    CmdStateFactory<class ZuSBESwitchPointBarPileStateCmdState>;
using ZuSBESwitchCornerBarTypeCmdStateFactory = CmdStateFactory<class ZuSBESwitchCornerBarTypeCmdState>;
using ZuSBESwitchInOutHoopBarStateCmdStateFactory = CmdStateFactory<class ZuSBESwitchInOutHoopBarCmdState>;
