// A step of work on a document. Documents keep no undo data, so that an abandoned transaction only ends.

#pragma once

#include <memory>
#include <string>

namespace pelk {

class IDocument;

template <class T>
using OwnerPtr = std::unique_ptr<T>;

class IUserTransaction
{
public:
    static bool IsInUserTransaction(const IDocument* document);
    // Null without a document or while one runs; callers then go on without it.
    static OwnerPtr<IUserTransaction> Create(IDocument* document, const std::wstring& name);

    virtual ~IUserTransaction() = default; // ends it when it was not committed
    virtual bool Commit() = 0;             // true once, false afterwards
};

} // namespace pelk
