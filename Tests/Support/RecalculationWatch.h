// Fails the test when a recalculation breaks off while this lives: the service lets no exception out, it only warns.

#pragma once

#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

#include <string_view>

class RecalculationWatch
{
public:
    RecalculationWatch() : m_formerSink(pelk::DebugMessageMgr::GetDebugMessageMgr()->SetSink(&check)) {}
    ~RecalculationWatch() { pelk::DebugMessageMgr::GetDebugMessageMgr()->SetSink(m_formerSink); }
    RecalculationWatch(const RecalculationWatch&) = delete;
    RecalculationWatch& operator=(const RecalculationWatch&) = delete;

private:
    static void check(const pelk::DebugWarning& warning)
    {
        if (std::string_view(warning.function) == "ZuSBEViewerService::calcSectionEditData")
            ADD_FAILURE() << warning.message;
    }

    const pelk::DebugWarningSink m_formerSink;
};
