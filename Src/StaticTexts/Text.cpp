/*
 * Looks up a source text in the host's translator under the context of this editor.
 */
#include "StaticTexts/Text.h"

#include "Modeling/TranslatorManager.h"

QString translated(const char* sourceText)
{
    // The source literals are read as UTF-8, so the files that hold them must be saved in that
    // encoding.
    const std::wstring source = QString::fromUtf8(sourceText).toStdWString();
    return QString::fromStdWString(pelk::TranslatorManager::Get()->Translate(L"ZuSectionBarEditor", source));
}
