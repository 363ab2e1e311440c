// A unique name: of a document, a parameter definition, a settings table.

#pragma once

#ifndef Q_MOC_RUN // moc cannot read it
#include <compare>
#endif
#include <string>
#include <utility>

namespace pelk {

class UniIdentity
{
public:
    explicit UniIdentity(std::string name = {}) : m_name(std::move(name)) {}
    static UniIdentity Create(); // a new one, different from all others

    const std::string& AsString() const { return m_name; }
    auto operator<=>(const UniIdentity&) const = default;

private:
    std::string m_name;
};

} // namespace pelk
