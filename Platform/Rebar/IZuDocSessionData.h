// Switches that the editor keeps for a document until the program ends. Nothing is written to a file.

#pragma once

#include "Modeling/UniIdentity.h"

#include <map>
#include <string>
#include <utility>

namespace zu {

class IZuDocSessionData
{
public:
    static IZuDocSessionData* GetInstance();

    // Leaves the value, and so the caller's default, when nothing is stored.
    void GetBool(const pelk::UniIdentity& document, const std::wstring& key, bool& value) const;
    void SetBool(const pelk::UniIdentity& document, const std::wstring& key, bool value);

private:
    IZuDocSessionData() = default;
    std::map<std::pair<pelk::UniIdentity, std::wstring>, bool> m_values;
};

} // namespace zu
