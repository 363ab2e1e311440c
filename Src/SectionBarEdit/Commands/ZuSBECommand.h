// Base of every command, and the record that tells which one it is. Its factory makes both.

#pragma once

#include "SectionBarEdit/Commands/ZuSBECmdId.h"

#include <QString>

#include <utility>

class ZuSBEViewer;

struct ZuSBECmdInfo
{
    // A new command replaces the running one, unless its priority is higher: then it is chained below it.
    static constexpr int kNoPriority = -1;
    static constexpr int kRootPriority = 0;
    static constexpr int kCommandPriority = 2;

    int nCmd = 0; // ZuSBECmdId
    QString name;
    int priority = kNoPriority;
    bool bRepeatable = false; // through CmdRepeat
    QString prompt;           // one line for each step
};

class ZuSBECommand
{
public:
    explicit ZuSBECommand(ZuSBECmdInfo info) : m_cmdInfo(std::move(info)) {}
    ZuSBECommand(const ZuSBECommand&) = delete;
    ZuSBECommand& operator=(const ZuSBECommand&) = delete;
    virtual ~ZuSBECommand() = default;

    virtual void execute(ZuSBEViewer*) {} // all the work of a command that is no state

    ZuSBECmdInfo& cmdInfo() { return m_cmdInfo; }
    const ZuSBECmdInfo& cmdInfo() const { return m_cmdInfo; }

private:
    ZuSBECmdInfo m_cmdInfo;
};
