// Data of this library that hangs on a document and dies with it.

#pragma once

#include "Modeling/IDocument.h"
#include "Modeling/UniIdentity.h"

#include <memory>

namespace zu {

// The document's only object of this class, made with its default data when first asked for.
// Null without a document. Each class has a key of its own.
template <class Data>
Data* documentData(const pelk::IDocument* document, const char* key)
{
    if (!document)
        return nullptr;
    std::shared_ptr<void>& attachment = document->Attachment(pelk::UniIdentity(key));
    if (!attachment)
        attachment = std::make_shared<Data>();
    return static_cast<Data*>(attachment.get());
}

} // namespace zu
