#include "SectionBarEdit/Commands/CommandTable.h"

#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/ZuSBERootCmdStatetate.h"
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

    {CmdPointBar, kNoFactory, kPromptPointBar},
    {CmdPointBarRow, kNoFactory, kPromptPointBarRow},
    {CmdPointBarArc, kNoFactory, kPromptPointBarArc},
    {CmdPointBarCircle, kNoFactory, kPromptPointBarArc},
    {CmdCornerBars, kNoFactory, kPromptCornerBars},
    {CmdSideBars, kNoFactory, kPromptSideBars},
    {CmdAlignBar, kNoFactory, kPromptAlignBars},

    {CmdLineBar, kNoFactory, kPromptLineBar, kPromptRFLineBar},
    {CmdLineBarArc, kNoFactory, kPromptLineBarArc, kPromptRFLineBarArc},
    {CmdLineBarCircle, kNoFactory, kPromptLineBarCircle, kPromptRFLineBarCircle},
    {CmdLineBarRectangle, kNoFactory, kPromptLineBarRectangle, kPromptRFLineBarRectangle},
    {CmdTieBars, kNoFactory, kPromptTieBars},
    {CmdEditHook, kNoFactory, kPromptHook},
    {CmdLineEndBar, kNoFactory, kPromptLineEnd},
    {CmdModifyEndLabel, make<ZuSBEModifyEndLabelCmdStateFactory>, kPromptLineEnd},

    {CmdGuideLineOffset, kNoFactory, kPromptGuideLineOffset},
    {CmdGuideLineAutoOffset, kNoFactory},
    {CmdSetPolyLine, kNoFactory, kPromptDashedSides},
    {CmdSetAlignPolyLine, kNoFactory, kPromptAlignmentSides},
    {CmdAddVirtualPolyLine, kNoFactory, kPromptAddSide},

    {CmdClearBars, kNoFactory},
    {CmdSwitchPileState, kNoFactory},
    {CmdSwitchCornerBarType, kNoFactory},
    {CmdSwitchInOutHoop, kNoFactory, kPromptSwitchHoops},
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
