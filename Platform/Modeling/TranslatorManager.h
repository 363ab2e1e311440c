// Translates the editor's texts. There is no catalogue: every text comes back unchanged, since many of them also
// serve as keys. Static objects call it while the module loads.

#pragma once

#include <string>

namespace pelk {

class TranslatorManager
{
public:
    static const TranslatorManager* Get(); // never null
    std::wstring Translate(const std::wstring& domain, const std::wstring& source) const;
};

} // namespace pelk
