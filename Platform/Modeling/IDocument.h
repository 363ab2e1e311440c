// A document of the host: it owns its elements and whatever other libraries hang on it.
// The editor keeps raw pointers into it for as long as its window shows an element.

#pragma once

#include "Modeling/ElementId.h"
#include "Modeling/IElement.h"
#include "Modeling/UniIdentity.h"

#include <map>
#include <memory>

namespace pelk {

class IDocument
{
public:
    virtual ~IDocument() = default;
    virtual UniIdentity GetIdentity() const = 0;                 // differs between documents
    virtual IElement* GetElement(const ElementId& id) const = 0; // null: unknown or invalid id
    // Data of another library, under a key of its own; it dies with the document.
    virtual std::shared_ptr<void>& Attachment(const UniIdentity& key) const = 0;
};

class Document : public IDocument
{
public:
    Document();
    ~Document() override;
    Document(const Document&) = delete;
    Document& operator=(const Document&) = delete;

    IElement* AddElement(std::unique_ptr<IElement> element); // null when the id is invalid or taken
    void RemoveElement(const ElementId& id);

    UniIdentity GetIdentity() const override { return m_identity; }
    IElement* GetElement(const ElementId& id) const override;
    std::shared_ptr<void>& Attachment(const UniIdentity& key) const override { return m_attachments[key]; }

private:
    UniIdentity m_identity;
    std::map<ElementId, std::unique_ptr<IElement>> m_elements;
    mutable std::map<UniIdentity, std::shared_ptr<void>> m_attachments;
};

class UiDocumentViewUtils
{
public:
    static IDocument* GetCurrentDocument(); // null: none is open
    static void SetCurrentDocument(IDocument* document);
};

} // namespace pelk
