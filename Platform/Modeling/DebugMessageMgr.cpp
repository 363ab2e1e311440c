/*
 * Takes warnings about failed checks and hands each to one replaceable sink, or prints it to
 * stderr when there is none. debugWarn works out the function name and passes the warning to the
 * single manager, whose ShowDebugWarn chooses between sink and printing. A DebugWarningRecorder
 * installs itself as the sink while it lives and puts the former one back at its end, so nested
 * recorders must end in reverse order.
 */
#include "Modeling/DebugMessageMgr.h"

#include <algorithm>
#include <cstdio>
#include <string_view>

namespace pelk {

namespace {

constexpr std::size_t kMostRecorded = 10000;

const char* orEmpty(const char* text)
{
    return text ? text : "";
}

// "ZuGuildLine::saveToStream" for "virtual bool ZuGuildLine::saveToStream(KMemoryStream*) const", as the compiler
// writes it: class and function only. A lambda counts as the function around it.
std::string callerName(std::string_view signature)
{
    std::string name;
    int templateDepth = 0;
    for (const char c : signature) {
        // Brackets are counted before anything else, so a blank within template arguments does not
        // clear the name.
        if (c == '<' || c == '>')
            templateDepth += c == '<' ? 1 : -1;
        else if (templateDepth > 0)
            continue;
        else if (c == '(')
            break;
        else if (c == ' ' || c == '*' || c == '&') // that was the result type
            name.clear();
        else
            name += c;
    }

    const std::size_t function = name.rfind("::");
    if (function != std::string::npos && function > 0) {
        const std::size_t owner = name.rfind("::", function - 1);
        // "pelk::Foo::bar" has its last separator at 9 and the one before at 4, so the first 6
        // characters go and "Foo::bar" remains.
        name.erase(0, owner == std::string::npos ? 0 : owner + 2);
    }
    constexpr std::string_view hidden = "{anonymous}::";
    return name.starts_with(hidden) ? name.substr(hidden.size()) : name;
}

} // namespace

DebugMessageMgr* DebugMessageMgr::GetDebugMessageMgr()
{
    static auto* manager = new DebugMessageMgr; // modules still warn while they unload
    return manager;
}

void DebugMessageMgr::ShowDebugWarn(const char* file, int line, const char* function, const char* message)
{
    const DebugWarning warning{orEmpty(file), line, orEmpty(function), orEmpty(message)};
    if (!m_sink || m_inSink) { // a sink may itself run into a failed check
        printOnce(warning);
        return;
    }
    // This copy keeps the function alive if the sink calls SetSink while it runs.
    const auto sink = m_sink; // it may also be replaced meanwhile
    m_inSink = true;
    try {
        (*sink)(warning);
    } catch (...) {
        printOnce(warning);
    }
    // Reached after an exception too, since the catch swallows it; otherwise later warnings would
    // bypass the sink.
    m_inSink = false;
}

// An empty sink switches back to printing. The former sink is copied out rather than moved,
// because a ShowDebugWarn still running may share it.
DebugWarningSink DebugMessageMgr::SetSink(DebugWarningSink sink)
{
    const auto former = std::move(m_sink);
    m_sink = sink ? std::make_shared<DebugWarningSink>(std::move(sink)) : nullptr;
    return former ? *former : DebugWarningSink();
}

void DebugMessageMgr::printOnce(const DebugWarning& warning)
{
    // File and line are not part of the key, so the same message from two places in one function
    // is printed once. The line break keeps "ab" with "c" apart from "a" with "bc".
    if (m_printed.insert(std::string(warning.function).append("\n").append(warning.message)).second)
        std::fprintf(stderr, "%s:%d: %s: %s\n", warning.file, warning.line, warning.function,
                     warning.message);
}

void debugWarn(const char* message, const char* function, std::source_location where)
{
    // The name must live until ShowDebugWarn returns, as only its pointer is passed on.
    const std::string name = function ? function : callerName(where.function_name());
    DebugMessageMgr::GetDebugMessageMgr()->ShowDebugWarn(where.file_name(), int(where.line()), name.c_str(),
                                                         message);
}

DebugWarningRecorder::DebugWarningRecorder()
{
    // The sink holds this, so the recorder must stay at its address while installed. The former
    // sink receives nothing in that time.
    m_formerSink = DebugMessageMgr::GetDebugMessageMgr()->SetSink([this](const DebugWarning& warning) {
        m_warnings.emplace_back(warning.function, warning.message);
        // At the 10001st warning the oldest one is dropped.
        if (m_warnings.size() > kMostRecorded)
            m_warnings.pop_front();
    });
}

DebugWarningRecorder::~DebugWarningRecorder()
{
    DebugMessageMgr::GetDebugMessageMgr()->SetSink(std::move(m_formerSink));
}

bool DebugWarningRecorder::contains(const char* function, const char* message) const
{
    return std::any_of(m_warnings.begin(), m_warnings.end(), [&](const auto& warning) {
        return warning.first == function && warning.second == message;
    });
}

// Empties the record, so a later contains sees only warnings that came after this call.
std::vector<std::pair<std::string, std::string>> DebugWarningRecorder::takeAll()
{
    std::vector<std::pair<std::string, std::string>> warnings(m_warnings.begin(), m_warnings.end());
    m_warnings.clear();
    return warnings;
}

} // namespace pelk
