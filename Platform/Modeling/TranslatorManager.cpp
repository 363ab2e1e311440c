/*
 * Provides the one translator object, built on first use, and hands texts back as they came.
 */
#include "Modeling/TranslatorManager.h"

namespace pelk {

const TranslatorManager* TranslatorManager::Get()
{
    static const TranslatorManager manager;
    return &manager;
}

std::wstring TranslatorManager::Translate(const std::wstring&, const std::wstring& source) const
{
    return source;
}

} // namespace pelk
