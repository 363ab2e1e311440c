/*
 * Holds the list of commands, their prompts and the registry of factories to one another. The
 * prompts have one line for each step, so their count is compared with the steps expected of every
 * id. Factories register themselves for an id while they live, and the canvas looks them up there
 * to execute or repeat a command.
 */
#include "SectionBarEdit/Commands/CommandTable.h"
#include "SectionBarEdit/Commands/ProbeState.h"
#include "StaticTexts/CommandPrompts.h"
#include "Support/CanvasDriver.h"

#include <gtest/gtest.h>

namespace {

TEST(CommandTable, EveryCommandHasOnePromptLineForEachStep)
{
    // Command id to number of prompt lines; 0 stands for an empty prompt.
    const std::map<int, int> lines = {{20, 1}, {21, 1}, {22, 2},  {23, 2},  {26, 1}, {27, 1}, {30, 3},
                                      {31, 3}, {32, 2}, {33, 3},  {34, 3},  {36, 3}, {38, 3}, {39, 0},
                                      {41, 1}, {42, 3}, {43, 3},  {44, 1},  {45, 0}, {46, 1}, {47, 1},
                                      {48, 1}, {50, 2}, {100, 0}, {101, 0}, {102, 1}};
    // The range is wider than the list, so that an id listed without being expected is noticed
    // too.
    for (int id = -1; id < 200; ++id) {
        SCOPED_TRACE(id);
        const auto info = listedCommandInfo(id);
        ASSERT_EQ(info.has_value(), lines.contains(id));
        const ZuSBECommandFactory* factory = ZuSBECommandFactory::GetFactory(id);
        // CmdMultiSelect is listed, but like the unlisted ids it has no factory.
        if (!info || id == CmdMultiSelect) {
            EXPECT_FALSE(factory);
            continue;
        }
        EXPECT_EQ(info->prompt.split('\n', Qt::SkipEmptyParts).size(), lines.at(id));
        EXPECT_EQ(info->priority, id == CmdRoot ? 0 : 2);
        ASSERT_TRUE(factory);
        EXPECT_EQ(factory->cmdInfo().nCmd, id);
        EXPECT_EQ(factory->cmdInfo().prompt, info->prompt);
    }
}

TEST(CommandTable, AirDefenceMembersHaveTheirOwnLineBarPrompts)
{
    CanvasDriver editor(sample::kRectangularColumn);
    const auto prompt = [&](int id) {
        return commandInfoForMember(editor.canvas(), *listedCommandInfo(id)).prompt;
    };
    EXPECT_EQ(prompt(CmdLineBarArc), kPromptLineBarArc);
    // Same canvas, other member: the prompt depends on the member that is open, and only for some
    // commands.
    editor.open(sample::kAirDefence);
    EXPECT_EQ(prompt(CmdLineBarArc), kPromptRFLineBarArc);
    EXPECT_EQ(prompt(CmdLineBarRectangle), kPromptRFLineBarRectangle);
    EXPECT_EQ(prompt(CmdPointBar), kPromptPointBar);
}

TEST(CommandTable, IdsWithoutAStateStartNothing)
{
    CanvasDriver editor(sample::kRectangularColumn);
    // 27 and 36 are among the listed ids and have prompts, yet executing them must leave the root
    // command in place.
    for (const int id : {24, 25, 27, 36, 37, 40, 58}) {
        editor.canvas().execute(id, 0);
        EXPECT_EQ(editor.command(), CmdRoot) << id;
    }
}

// A command from outside the library, which is no state and may be repeated.
class CountingFactory : public ZuSBECommandFactory
{
public:
    using ZuSBECommandFactory::ZuSBECommandFactory;
    std::unique_ptr<ZuSBECommand> doCreateCmd(ZuSBEViewer*, int param, const ZuSBECmdInfo& info) override
    {
        params.push_back(param);
        return std::make_unique<ZuSBECommand>(info);
    }
    ZuSBECmdInfo cmdInfo() const override
    {
        ZuSBECmdInfo info = ZuSBECommandFactory::cmdInfo();
        // Without this flag CmdRepeat would not run the command again.
        info.bRepeatable = true;
        return info;
    }
    std::vector<int> params;
};

TEST(CommandRegistry, TheFirstFactoryOfAnIdRunsAndCanBeRepeated)
{
    CanvasDriver editor(sample::kRectangularColumn);
    {
        CountingFactory first(900);
        // A second factory of the same id, gone at the end of the statement. It must neither
        // replace the first nor take its entry away.
        CountingFactory(900).params.clear();
        editor.canvas().execute(900, 7);
        editor.canvas().execute(CmdRepeat, 0);
        // The repeat passes on the 7 of the first run, not its own 0.
        EXPECT_EQ(first.params, (std::vector{7, 7}));
    }
    // The factory has left its block, and its entry must be gone with it.
    EXPECT_FALSE(ZuSBECommandFactory::GetFactory(900));
}

} // namespace
