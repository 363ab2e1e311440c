/*
 * Describes the commands in one table, from which their factories are made and questions about
 * them are answered. The factories are built once, during static initialisation, from the rows
 * that name one. Later calls look a row up by command id and read its traits or prompts; an id
 * without a row has no traits and no listed info. The prompt is chosen in two steps:
 * listedCommandInfo gives the general one, and commandInfoForMember can then replace it to suit
 * the member on the canvas.
 */
#include "SectionBarEdit/Commands/CommandTable.h"

#include "DomainModel/ZuSBECommon/ElementType.h"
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

// Gives the differing factory classes one function signature, so that a row can hold a plain
// function pointer. Factory must derive from ZuSBECommandFactory and be constructible from an id.
template <class Factory>
std::unique_ptr<ZuSBECommandFactory> make(int id)
{
    return std::make_unique<Factory>(id);
}

// For commands that have a row only for their traits or prompt.
constexpr MakeFactory kNoFactory = nullptr;

constexpr unsigned kPlain = 0;
constexpr unsigned kDrawsPointBars = DrawsBars | ClearsSelection | NeedsBarInfo;
// Adds up to five traits: DrawsBars, ClearsSelection, NeedsBarInfo, StepsBack and AsksForRowEnds.
constexpr unsigned kDrawsRows = kDrawsPointBars | StepsBack | AsksForRowEnds;
// Unlike kDrawsPointBars, this leaves ClearsSelection out.
constexpr unsigned kDrawsLineBars = DrawsBars | NeedsBarInfo;
constexpr unsigned kDrawsPaths = kDrawsLineBars | StepsBack;
constexpr unsigned kPicksPointBars = NeedsBarInfo | LocksPointCombo;

struct Row
{
    // Must be unique: rowOf stops at the first match, so the traits and prompts of a second row
    // would never be found, though its factory would still be made.
    ZuSBECmdId id;
    MakeFactory makeFactory;
    unsigned traits; // CommandTrait
    QString prompt = {};
    QString airDefencePrompt = {}; // empty: the same
};

// Not translated.
const QString kPromptSwitchHoops =
    QStringLiteral("在按钮右侧下拉框选择要切换的类型后，使用左键点选或框选要修改的箍筋，按右键确认修改");

// Several rows can share a factory class, as CmdLineBar, CmdLineBarArc and CmdLineBarCircle do;
// each still gets a factory object of its own, made with its own id. The order of the rows is the
// order in which the factories are made.
const Row kCommands[] = {
    {CmdRoot, make<ZuSBERootCmdStatetateFactory>, kPlain, kPromptNotSupported},
    {CmdMultiSelect, kNoFactory, kPlain, kPromptNotSupported},

    {CmdPointBar, make<ZuSBEDrawPointBarCmdStateFactory>, kDrawsPointBars, kPromptPointBar},
    {CmdPointBarRow, make<ZuSBEDrawMultiPointBarCmdStateFactory>, kDrawsRows, kPromptPointBarRow},
    {CmdPointBarArc, make<ZuSBEDrawArcPointBarCmdStateFactory>, kDrawsRows, kPromptPointBarArc},
    {CmdPointBarCircle, make<ZuSBEDrawArcPointBarCmdStateFactory>, kDrawsRows, kPromptPointBarArc},
    {CmdCornerBars, make<ZuMultiCornerBarCmdStateFactory>, ClearsSelection | NeedsBarInfo, kPromptCornerBars},
    {CmdSideBars, make<ZuSBESetSideBarCmdStateFactory>, NeedsBarInfo, kPromptSideBars},
    {CmdAlignBar, make<ZuSBEAlignBarCmdStateFactory>, kPicksPointBars, kPromptAlignBars},

    {CmdLineBar, make<ZuSBEDrawPolyLineSegBarCmdStateFactory>, kDrawsPaths | SharesPath, kPromptLineBar,
     kPromptRFLineBar},
    {CmdLineBarArc, make<ZuSBEDrawPolyLineSegBarCmdStateFactory>, kDrawsPaths | SharesPath, kPromptLineBarArc,
     kPromptRFLineBarArc},
    {CmdLineBarCircle, make<ZuSBEDrawPolyLineSegBarCmdStateFactory>, kDrawsPaths, kPromptLineBarCircle,
     kPromptRFLineBarCircle},
    {CmdLineBarRectangle, make<ZuSBEDrawRectLineBarCmdStateFactory>, kDrawsLineBars, kPromptLineBarRectangle,
     kPromptRFLineBarRectangle},
    {CmdTieBars, make<ZuArrangeTieBarCmdStateFactory>, NeedsBarInfo, kPromptTieBars},
    {CmdEditHook, make<ZuSBEEditHookCmdStateFactory>, TakesEditorKeys, kPromptHook},
    {CmdLineEndBar, make<ZuSBEDrawLineEndBarCmdStateFactory>,
     TakesEditorKeys | TakesValueKeys | NeedsBarInfo | ForcesDynamicInput, kPromptLineEnd},

    {CmdModifyEditLabel, kNoFactory, EditsLabel | ReadsBarText},
    {CmdModifyPolyLabel, kNoFactory, EditsLabel | ReloadsSection},
    {CmdModifyBarLabel, kNoFactory, EditsLabel | ReadsBarText | LocksTools},
    {CmdModifyEndLabel, make<ZuSBEModifyEndLabelCmdStateFactory>, EditsLabel | TakesEditorKeys,
     kPromptLineEnd},
    {CmdModifyElevationLabel, kNoFactory, EditsLabel | TakesEditorKeys},
    {CmdSetElevation, kNoFactory, TakesEditorKeys},
    {CmdLineEndScale, kNoFactory, TakesEditorKeys},

    {CmdGuideLineOffset, make<ZuSBESetGLOffSetCmdStateFactory>, kPlain, kPromptGuideLineOffset},
    {CmdGuideLineAutoOffset, make<ZuSBESetGLAutoOffSetCmdStateFactory>, OverAtOnce},
    {CmdSetPolyLine, make<ZuSBESetPolyLineCmdStateFactory>, kPlain, kPromptDashedSides},
    {CmdSetAlignPolyLine, make<ZuSBESetAlignPolyLineCmdStateFactory>, kPlain, kPromptAlignmentSides},
    {CmdAddVirtualPolyLine, make<ZuSBEAddVirtualPolyLineCmdStateFactory>, kPlain, kPromptAddSide},

    {CmdClearBars, make<ZuSBEClearBarsCmdStateFactory>, OverAtOnce},
    {CmdSwitchPileState, make<ZuSBESwitchPointBarPileStateCmdStateFactory>, kPicksPointBars},
    {CmdSwitchCornerBarType, make<ZuSBESwitchCornerBarTypeCmdStateFactory>, kPicksPointBars},
    {CmdSwitchInOutHoop, make<ZuSBESwitchInOutHoopBarStateCmdStateFactory>, kPicksPointBars,
     kPromptSwitchHoops},
};

// Null for an id that has no row, so callers must check.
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

// Has to stay below kCommands, since objects in one source file are initialised in the order of
// their definition. The vector owns the factories and keeps them until the program ends.
const auto kFactories = makeFactories(); // each registers itself

} // namespace

// An unknown id answers false rather than failing. CmdTieBars, for example, has NeedsBarInfo
// alone, so asking it for DrawsBars gives false.
bool hasTrait(int commandID, CommandTrait trait)
{
    const Row* row = rowOf(commandID);
    return row && (row->traits & trait);
}

std::optional<ZuSBECmdInfo> listedCommandInfo(int id)
{
    const Row* row = rowOf(id);
    // A factory or a prompt is enough to be listed. CmdClearBars has a factory and no prompt, so
    // it is listed with an empty one; CmdModifyEditLabel has neither and gives nullopt, though
    // hasTrait still knows its traits.
    if (!row || (!row->makeFactory && row->prompt.isEmpty()))
        return std::nullopt;
    ZuSBECmdInfo info;
    info.nCmd = id;
    info.priority = id == CmdRoot ? ZuSBECmdInfo::kRootPriority : ZuSBECmdInfo::kCommandPriority;
    info.prompt = row->prompt;
    return info;
}

// Works on its own copy of info and changes nothing but the prompt. For a member that
// isRFElementType accepts, CmdLineBar goes from kPromptLineBar to kPromptRFLineBar, while
// CmdTieBars has no second prompt and comes back as it was.
ZuSBECmdInfo commandInfoForMember(const ZuSBEViewer& canvas, ZuSBECmdInfo info)
{
    const Row* row = rowOf(info.nCmd);
    // The frame is asked last, so the canvas needs one only for commands with a second prompt.
    if (row && !row->airDefencePrompt.isEmpty() && isRFElementType(canvas.getZuSBEFram()->getElementType()))
        info.prompt = row->airDefencePrompt;
    return info;
}
