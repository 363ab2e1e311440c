// What the editor's commands are: for each id its priority, its prompts and its factory. The table itself stands
// in CommandTable.cpp; a new command is one row there and one factory name here.

#pragma once

#include "SectionBarEdit/Commands/ZuSBECommandFactory.h"

#include <optional>

std::optional<ZuSBECmdInfo> listedCommandInfo(int id); // none: not in the table
// The record with the prompts for the member that is open. None when that can't be told, for lack of a frame.
std::optional<ZuSBECmdInfo> commandInfoForMember(const ZuSBEViewer* owner, ZuSBECmdInfo info);

template <class State>
class CmdStateFactory : public ZuSBECommandStateFactory
{
public:
    using ZuSBECommandStateFactory::ZuSBECommandStateFactory;

    std::unique_ptr<ZuSBECommand> doCreateCmd(ZuSBEViewer* owner, int param,
                                              const ZuSBECmdInfo& info) override
    {
        const auto memberInfo = commandInfoForMember(owner, info);
        return memberInfo ? std::make_unique<State>(owner, param, *memberInfo) : nullptr;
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
