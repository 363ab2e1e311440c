#include "SectionBarEdit/Commands/CommandTable.h"

#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/ZuArrangeTieBarCmdState.h"
#include "SectionBarEdit/Commands/ZuMultiCornerBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEAddVirtualPolyLineCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEAlignBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEClearBarsCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawArcPointBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawLineEndBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawMultiPointBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawPointBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawPolyLineSegBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEDrawRectLineBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBEEditHookCmdState.h"
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"
#include "SectionBarEdit/Commands/ZuSBESetAlignPolyLineCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESetGLAutoOffSetCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESetGLOffSetCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESetPolyLineCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESetSideBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESwitchCornerBarTypeCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESwitchInOutHoopBarCmdState.h"
#include "SectionBarEdit/Commands/ZuSBESwitchPointBarPileStateCmdState.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/CommandPrompts.h"

#include <algorithm>
#include <vector>

namespace {

using MakeFactory = std::unique_ptr<ZuSBECommandFactory> (*)(int id);

template <class Factory>
std::unique_ptr<ZuSBECommandFactory> make(int id)
{
    return std::make_unique<Factory>(id);
}

constexpr MakeFactory kNoFactory = nullptr;

struct Row
{
    ZuSBECmdId id;
    MakeFactory makeFactory;
    QString prompt = {};
    QString airDefencePrompt = {}; // empty: the same
};

// Not translated.
const QString kPromptSwitchHoops =
    QStringLiteral("在按钮右侧下拉框选择要切换的类型后，使用左键点选或框选要修改的箍筋，按右键确认修改");

const Row kCommands[] = {
    {CmdRoot, make<ZuSBERootCmdStatetateFactory>, kPromptNotSupported},
    {CmdMultiSelect, kNoFactory, kPromptNotSupported},

    {CmdPointBar, make<ZuSBEDrawPointBarCmdStateFactory>, kPromptPointBar},
    {CmdPointBarRow, make<ZuSBEDrawMultiPointBarCmdStateFactory>, kPromptPointBarRow},
    {CmdPointBarArc, make<ZuSBEDrawArcPointBarCmdStateFactory>, kPromptPointBarArc},
    {CmdPointBarCircle, make<ZuSBEDrawArcPointBarCmdStateFactory>, kPromptPointBarArc},
    {CmdCornerBars, make<ZuMultiCornerBarCmdStateFactory>, kPromptCornerBars},
    {CmdSideBars, make<ZuSBESetSideBarCmdStateFactory>, kPromptSideBars},
    {CmdAlignBar, make<ZuSBEAlignBarCmdStateFactory>, kPromptAlignBars},

    {CmdLineBar, make<ZuSBEDrawPolyLineSegBarCmdStateFactory>, kPromptLineBar, kPromptRFLineBar},
    {CmdLineBarArc, make<ZuSBEDrawPolyLineSegBarCmdStateFactory>, kPromptLineBarArc, kPromptRFLineBarArc},
    {CmdLineBarCircle, make<ZuSBEDrawPolyLineSegBarCmdStateFactory>, kPromptLineBarCircle,
     kPromptRFLineBarCircle},
    {CmdLineBarRectangle, make<ZuSBEDrawRectLineBarCmdStateFactory>, kPromptLineBarRectangle,
     kPromptRFLineBarRectangle},
    {CmdTieBars, make<ZuArrangeTieBarCmdStateFactory>, kPromptTieBars},
    {CmdEditHook, make<ZuSBEEditHookCmdStateFactory>, kPromptHook},
    {CmdLineEndBar, make<ZuSBEDrawLineEndBarCmdStateFactory>, kPromptLineEnd},
    {CmdModifyEndLabel, make<ZuSBEModifyEndLabelCmdStateFactory>, kPromptLineEnd},

    {CmdGuideLineOffset, make<ZuSBESetGLOffSetCmdStateFactory>, kPromptGuideLineOffset},
    {CmdGuideLineAutoOffset, make<ZuSBESetGLAutoOffSetCmdStateFactory>},
    {CmdSetPolyLine, make<ZuSBESetPolyLineCmdStateFactory>, kPromptDashedSides},
    {CmdSetAlignPolyLine, make<ZuSBESetAlignPolyLineCmdStateFactory>, kPromptAlignmentSides},
    {CmdAddVirtualPolyLine, make<ZuSBEAddVirtualPolyLineCmdStateFactory>, kPromptAddSide},

    {CmdClearBars, make<ZuSBEClearBarsCmdStateFactory>},
    {CmdSwitchPileState, make<ZuSBESwitchPointBarPileStateCmdStateFactory>},
    {CmdSwitchCornerBarType, make<ZuSBESwitchCornerBarTypeCmdStateFactory>},
    {CmdSwitchInOutHoop, make<ZuSBESwitchInOutHoopBarStateCmdStateFactory>, kPromptSwitchHoops},
};

const Row* rowOf(int id)
{
    const auto found = std::ranges::find(kCommands, id, &Row::id);
    return found == std::end(kCommands) ? nullptr : found;
}

std::vector<std::unique_ptr<ZuSBECommandFactory>> makeFactories()
{
    std::vector<std::unique_ptr<ZuSBECommandFactory>> factories;
    for (const Row& row : kCommands) {
        if (row.makeFactory)
            factories.push_back(row.makeFactory(row.id));
    }
    return factories;
}

const auto kFactories = makeFactories(); // each registers itself

} // namespace

std::optional<ZuSBECmdInfo> listedCommandInfo(int id)
{
    const Row* row = rowOf(id);
    if (!row)
        return std::nullopt;
    ZuSBECmdInfo info;
    info.nCmd = id;
    info.priority = id == CmdRoot ? ZuSBECmdInfo::kRootPriority : ZuSBECmdInfo::kCommandPriority;
    info.prompt = row->prompt;
    return info;
}

std::optional<ZuSBECmdInfo> commandInfoForMember(const ZuSBEViewer* owner, ZuSBECmdInfo info)
{
    const Row* row = rowOf(info.nCmd);
    if (!owner || !row || row->airDefencePrompt.isEmpty())
        return info;
    if (missing(owner->getZuSBEFram(), "pSBEFram为空!"))
        return std::nullopt;
    if (isRFElementType(owner->getZuSBEFram()->getElementType()))
        info.prompt = row->airDefencePrompt;
    return info;
}
