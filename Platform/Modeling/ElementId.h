// The number of an element in its document; -1 = none.

#pragma once

#ifndef Q_MOC_RUN // moc cannot read it
#include <compare>
#endif
#include <cstdint>

namespace pelk {

class ElementId
{
public:
    ElementId() = default;
    explicit ElementId(std::int64_t value) : m_value(value) {}

    std::int64_t AsInt64() const { return m_value; }
    bool IsValid() const { return m_value >= 0; }
    auto operator<=>(const ElementId&) const = default;

private:
    std::int64_t m_value = -1;
};

} // namespace pelk
