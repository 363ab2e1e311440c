// For random tests: the same choices at every run; SECTION_EDITOR_RANDOM_SEED gives other ones.

#pragma once

#include <QtGlobal>

#include <gtest/gtest.h>

#include <random>

inline int fromEnvironment(const char* name, int otherwise)
{
    return qEnvironmentVariableIsSet(name) ? qEnvironmentVariableIntValue(name) : otherwise;
}

class RandomChoice
{
public:
    explicit RandomChoice(int series)
        : m_random(fromEnvironment("SECTION_EDITOR_RANDOM_SEED", 1) * 1000 + series)
    {
    }

    int below(size_t count) { return int(m_random() % count); }
    template <class List>
    auto oneOf(const List& list)
    {
        return *std::next(std::begin(list), below(std::size(list)));
    }

private:
    std::mt19937 m_random;
};

inline int failureCount() // of the running test
{
    return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count();
}
