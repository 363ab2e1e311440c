// The command registry: a factory enters itself under its id when it is made, and the canvas looks it up there.
// The editor's own factories live as long as the library; CommandTable.cpp lists them.

#pragma once

#include "SectionBarEdit/Commands/ZuSBECommand.h"

#include <memory>

class ZuSBECommandFactory
{
public:
    explicit ZuSBECommandFactory(int id); // of two factories with one id the first stays registered
    ZuSBECommandFactory(const ZuSBECommandFactory&) = delete;
    ZuSBECommandFactory& operator=(const ZuSBECommandFactory&) = delete;
    virtual ~ZuSBECommandFactory();

    static ZuSBECommandFactory* GetFactory(int id); // null: none

    virtual std::unique_ptr<ZuSBECommand> doCreateCmd(ZuSBEViewer* owner, int param,
                                                      const ZuSBECmdInfo& info) = 0;
    virtual ZuSBECmdInfo cmdInfo() const;
    virtual void execute(ZuSBEViewer* owner, int param); // makes the command, runs it and deletes it

private:
    int m_nCmd;
};

// For commands that are states: they take the place of the running one and stay until they end.
class ZuSBECommandStateFactory : public ZuSBECommandFactory
{
public:
    using ZuSBECommandFactory::ZuSBECommandFactory;

    ZuSBECmdInfo cmdInfo() const override; // from the command table, for an id that stands there
    void execute(ZuSBEViewer* owner, int param) override;
};
