/*
 * Finds commands by id and starts them. A factory enters itself in the shared map, and execute
 * builds the command with the record from cmdInfo. A plain command is run and deleted within that
 * call, while a state is handed over to the canvas.
 */
#include "SectionBarEdit/Commands/ZuSBECommandFactory.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/Commands/ZuSBEBaseCmdState.h"
#include "SectionBarEdit/ZuSBEViewer.h"

#include <map>

namespace {

// Made by the first factory, so it outlives them all.
std::map<int, ZuSBECommandFactory*>& registry()
{
    static std::map<int, ZuSBECommandFactory*> factories;
    return factories;
}

std::unique_ptr<ZuSBEBaseCmdState> asState(std::unique_ptr<ZuSBECommand> command)
{
    // Checked before the release, so a command that is no state is still deleted by its pointer.
    if (!dynamic_cast<ZuSBEBaseCmdState*>(command.get()))
        return nullptr;
    return std::unique_ptr<ZuSBEBaseCmdState>(static_cast<ZuSBEBaseCmdState*>(command.release()));
}

} // namespace

ZuSBECommandFactory::ZuSBECommandFactory(int id) : m_nCmd(id)
{
    registry().emplace(id, this);
}

ZuSBECommandFactory::~ZuSBECommandFactory()
{
    // A second factory with the same id was never entered, and must not remove the first one's
    // entry.
    if (GetFactory(m_nCmd) == this)
        registry().erase(m_nCmd);
}

ZuSBECommandFactory* ZuSBECommandFactory::GetFactory(int id)
{
    const auto found = registry().find(id);
    return found == registry().end() ? nullptr : found->second;
}

ZuSBECmdInfo ZuSBECommandFactory::cmdInfo() const
{
    ZuSBECmdInfo info;
    info.nCmd = m_nCmd;
    return info;
}

void ZuSBECommandFactory::execute(ZuSBEViewer* owner, int param)
{
    if (const auto command = doCreateCmd(owner, param, cmdInfo()))
        command->execute(owner);
}

ZuSBECmdInfo ZuSBECommandStateFactory::cmdInfo() const
{
    const ZuSBECmdInfo plain = ZuSBECommandFactory::cmdInfo();
    // An id outside the table keeps the bare record, with priority -1 and no prompt.
    return listedCommandInfo(plain.nCmd).value_or(plain);
}

// A command at a later step only goes back to its first one at the first cancel; it ends at the second.
void ZuSBECommandStateFactory::execute(ZuSBEViewer* owner, int param)
{
    if (missing(owner, "pOwner为空") || missing(owner->getSectionBarEO(), "pSectionBarEO为空"))
        return;
    owner->setCmdState(nullptr);
    owner->setCmdState(asState(doCreateCmd(owner, param, cmdInfo())));
}
