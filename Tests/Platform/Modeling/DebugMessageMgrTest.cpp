/*
 * Exercises debugWarn, which reports a message under the name of its caller, or under a name
 * passed to it. The functions and classes at the top only issue warnings from signatures of many
 * shapes, and a DebugWarningRecorder collects them for comparison. The last two tests work without
 * a recorder: one reads what is printed to stderr, the other installs a sink that warns, removes
 * itself and throws.
 */
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <stdexcept>

using pelk::DebugMessageMgr;
using pelk::debugWarn;
using pelk::DebugWarning;
using pelk::DebugWarningRecorder;

namespace {
template <class T>
void warnAsHidden(T)
{
    debugWarn("");
}
} // namespace

void warnAsFreeFunction()
{
    debugWarn("");
}

namespace room {

template <class T>
struct Box
{
    // The signature holds commas, angle brackets and a function pointer, all of which must be cut
    // away to leave Box::look.
    std::map<int, T> look(T (*)(int))
    {
        debugWarn("");
        return {};
    }
};

class Caller
{
public:
    explicit Caller(int) { debugWarn(""); }
    virtual ~Caller() { debugWarn(""); }
    virtual bool isReady(const std::string&) const
    {
        debugWarn("");
        return true;
    }
    static unsigned long count(std::function<void(int)>)
    {
        debugWarn("");
        return 0;
    }
    const int* inLambda() const
    {
        // The warning comes from a generic lambda inside another lambda, and the name expected is
        // still that of the enclosing method.
        const auto outer = [this] { [&](auto) { debugWarn(""); }(this); };
        outer();
        return nullptr;
    }
    bool operator==(const Caller&) const
    {
        debugWarn("");
        return true;
    }
};

} // namespace room

namespace {

TEST(DebugWarn, NamesTheCallerByClassAndFunction)
{
    DebugWarningRecorder recorder;
    {
        // The block ends the caller's life before takeAll, so the warning of its destructor is the
        // last in the list.
        room::Caller caller(1);
        caller.isReady("");
        room::Caller::count({});
        caller.inLambda();
        (void)(caller == caller);
        room::Box<std::string>().look(nullptr);
        warnAsFreeFunction();
        warnAsHidden(1.0);
        debugWarn("", "ZuOther::function");
    }
    std::vector<std::string> names;
    for (const auto& [function, message] : recorder.takeAll())
        names.push_back(function);
    const std::vector<std::string> expected = {
        "Caller::Caller", "Caller::isReady",    "Caller::count", "Caller::inLambda",  "Caller::operator==",
        "Box::look",      "warnAsFreeFunction", "warnAsHidden",  "ZuOther::function", "Caller::~Caller",
    };
    EXPECT_EQ(names, expected);
    // Taking the warnings also empties the recorder.
    EXPECT_EQ(recorder.count(), 0);
}

TEST(DebugWarningRecorder, NestsAndComparesToTheLetter)
{
    DebugWarningRecorder outer;
    debugWarn("pStream为空", "A::a");
    {
        DebugWarningRecorder inner;
        debugWarn(" pPolygon为空", "B::b");
        EXPECT_TRUE(inner.contains("B::b", " pPolygon为空"));
        // The leading space belongs to the message, and a text without it is no match.
        EXPECT_FALSE(inner.contains("B::b", "pPolygon为空"));
        EXPECT_EQ(inner.count(), 1);
    }
    debugWarn("pLine为空", "C::c");
    // The inner recorder kept the warning of its own scope to itself, so the outer one has those
    // from before and after.
    EXPECT_EQ(outer.count(), 2);
    EXPECT_TRUE(outer.contains("A::a", "pStream为空"));
    EXPECT_TRUE(outer.contains("C::c", "pLine为空"));
}

TEST(DebugWarningRecorder, KeepsTheLastTenThousand)
{
    DebugWarningRecorder recorder;
    // With the 10'000 that follow this makes one too many, and the oldest is the one dropped.
    debugWarn("first");
    for (int i = 0; i < 10'000; ++i)
        debugWarn("later");
    const auto warnings = recorder.takeAll();
    EXPECT_EQ(warnings.size(), 10'000u);
    EXPECT_EQ(warnings.front().second, "later");
}

TEST(DebugMessageMgr, PrintsEachWarningOnceWithoutASink)
{
    testing::internal::CaptureStderr();
    for (int i = 0; i < 1000; ++i)
        debugWarn("printed once", "A::a");
    debugWarn("printed once", "B::b");
    const std::string printed = testing::internal::GetCapturedStderr();
    // One line for the thousand repeats and one for the same message from B::b: function and
    // message together decide what is a repeat.
    EXPECT_EQ(std::count(printed.begin(), printed.end(), '\n'), 2) << printed;
    EXPECT_NE(printed.find("B::b: printed once"), std::string::npos) << printed;
}

TEST(DebugMessageMgr, ReturnsWhateverTheSinkDoes)
{
    auto* manager = DebugMessageMgr::GetDebugMessageMgr();
    int calls = 0;
    const auto misbehaving = [&](const DebugWarning& warning) {
        ++calls;
        // Must not lead back into the sink, or calls would exceed one for each warning from
        // outside.
        debugWarn("from inside the sink");
        manager->SetSink(nullptr);
        throw std::runtime_error(warning.message);
    };
    testing::internal::CaptureStderr();
    const auto former = manager->SetSink(misbehaving);
    // Null arguments still reach the sink, and its exception must not come out of this call.
    manager->ShowDebugWarn(nullptr, 0, nullptr, nullptr);
    // The sink removed itself during the first call, so it has to be set again.
    manager->SetSink(misbehaving);
    debugWarn("again");
    testing::internal::GetCapturedStderr();
    EXPECT_EQ(calls, 2);
    // SetSink hands back the sink it replaces: empty here, as the second call removed it too. The
    // sink refers to locals of this test and must not stay installed.
    EXPECT_FALSE(manager->SetSink(former));
}

} // namespace
