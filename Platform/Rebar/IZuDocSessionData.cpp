/*
 * Keeps boolean switches in one map under document identity and key; the single instance is made
 * on first use and is never deleted.
 */
#include "Rebar/IZuDocSessionData.h"

namespace zu {

IZuDocSessionData* IZuDocSessionData::GetInstance()
{
    static auto* data = new IZuDocSessionData;
    return data;
}

void IZuDocSessionData::GetBool(const pelk::UniIdentity& document, const std::wstring& key, bool& value) const
{
    const auto found = m_values.find({document, key});
    if (found != m_values.end())
        value = found->second;
}

void IZuDocSessionData::SetBool(const pelk::UniIdentity& document, const std::wstring& key, bool value)
{
    m_values[{document, key}] = value;
}

} // namespace zu
