// Reports failed checks. A warning never stops, asks or throws: the function that found the fault reports it,
// returns its neutral value and the editor goes on. Texts are UTF-8.

#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <unordered_set>
#include <utility>
#include <vector>

namespace pelk {

struct DebugWarning
{
    const char* file;
    int line;
    const char* function;
    const char* message;
};
using DebugWarningSink = std::function<void(const DebugWarning&)>;

// Hands each warning to the sink. Without one they go to standard error, each pair of function and message
// once, because some come with every mouse move.
class DebugMessageMgr
{
public:
    static DebugMessageMgr* GetDebugMessageMgr();

    void ShowDebugWarn(const char* file, int line, const char* function, const char* message);
    DebugWarningSink SetSink(DebugWarningSink sink); // returns the former one

private:
    DebugMessageMgr() = default;
    void printOnce(const DebugWarning& warning);

    std::shared_ptr<DebugWarningSink> m_sink;
    bool m_inSink = false;
    std::unordered_set<std::string> m_printed;
};

// Place and function are those of the caller: "ZuGuildLine::saveToStream", without result type and arguments.
// Name the function only where another one is to be reported.
void debugWarn(const char* message, const char* function = nullptr,
               std::source_location where = std::source_location::current());

// For tests: records the warnings while it lives, then gives the former sink its place back.
// Keeps the last 10,000.
class DebugWarningRecorder
{
public:
    DebugWarningRecorder();
    ~DebugWarningRecorder();
    DebugWarningRecorder(const DebugWarningRecorder&) = delete;
    DebugWarningRecorder& operator=(const DebugWarningRecorder&) = delete;

    int count() const { return int(m_warnings.size()); }
    bool contains(const char* function, const char* message) const;
    std::vector<std::pair<std::string, std::string>> takeAll(); // function, message; empties the list

private:
    std::deque<std::pair<std::string, std::string>> m_warnings;
    DebugWarningSink m_formerSink;
};

} // namespace pelk
