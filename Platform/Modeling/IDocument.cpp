/*
 * Keeps a document's elements in a map that owns them, and one pointer, shared by the whole
 * process, to the current document. That pointer owns nothing, so a dying document clears it if it
 * is the current one.
 */
#include "Modeling/IDocument.h"

namespace pelk {

namespace {

IDocument* g_currentDocument = nullptr;

}

Document::Document() : m_identity(UniIdentity::Create()) {}

Document::~Document()
{
    if (g_currentDocument == this)
        g_currentDocument = nullptr;
}

IElement* Document::AddElement(std::unique_ptr<IElement> element)
{
    if (!element || !element->GetElementId().IsValid())
        return nullptr;
    // When the id is taken, the map keeps its element and the new one is destroyed on return.
    const auto [place, isNew] = m_elements.try_emplace(element->GetElementId(), std::move(element));
    return isNew ? place->second.get() : nullptr;
}

void Document::RemoveElement(const ElementId& id)
{
    m_elements.erase(id);
}

IElement* Document::GetElement(const ElementId& id) const
{
    const auto found = m_elements.find(id);
    return found == m_elements.end() ? nullptr : found->second.get();
}

IDocument* UiDocumentViewUtils::GetCurrentDocument()
{
    return g_currentDocument;
}

void UiDocumentViewUtils::SetCurrentDocument(IDocument* document)
{
    g_currentDocument = document;
}

} // namespace pelk
