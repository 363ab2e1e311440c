// Shared ownership of kernel objects: each CRefPtr and each container holds one reference, the last one
// deletes the object. A new object has the count 0: put it into a CRefPtr or a container at once.
// GUI thread only, the count is not atomic.
#pragma once

#include <cassert>
#include <cstddef>
#include <utility>

namespace hxr {

class CHXDBObj
{
public:
    CHXDBObj() = default;
    CHXDBObj(const CHXDBObj&) {} // nobody holds the copy yet
    CHXDBObj& operator=(const CHXDBObj&) { return *this; }
    virtual ~CHXDBObj() { assert(m_refCount <= 0 && "somebody still holds this object"); }

    void Ref() { ++m_refCount; }
    void Unref()
    {
        if (--m_refCount <= 0)
            delete this;
    }
    void Free() { Unref(); } // on an object that others hold, this takes away one of their references
    int RefCount() const { return m_refCount; }

private:
    int m_refCount = 0;
};

template <class T>
class CRefPtr
{
public:
    CRefPtr() = default;
    CRefPtr(std::nullptr_t) {}
    // Explicit: an argument that silently wrapped a new object would delete it on return.
    explicit CRefPtr(T* object) : m_object(object)
    {
        if (m_object)
            m_object->Ref();
    }
    CRefPtr(const CRefPtr& other) : CRefPtr(other.get()) {}
    CRefPtr(CRefPtr&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
    template <class U>
    CRefPtr(const CRefPtr<U>& other) : CRefPtr(other.get())
    {
    }
    ~CRefPtr()
    {
        if (m_object)
            m_object->Unref();
    }

    // The new reference is taken before the old one goes, so the same object may be assigned again.
    CRefPtr& operator=(CRefPtr other) noexcept
    {
        swap(other);
        return *this;
    }
    void reset(T* object = nullptr) { CRefPtr(object).swap(*this); }
    void swap(CRefPtr& other) noexcept { std::swap(m_object, other.m_object); }

    T* get() const { return m_object; }
    T* operator->() const { return m_object; }
    T& operator*() const { return *m_object; }
    explicit operator bool() const { return m_object != nullptr; }

    // Equal means the same object.
    template <class U>
    bool operator==(const CRefPtr<U>& other) const
    {
        return m_object == other.get();
    }
    template <class U>
    bool operator==(const U* other) const
    {
        return m_object == other;
    }
    bool operator==(std::nullptr_t) const { return m_object == nullptr; }

private:
    T* m_object = nullptr;
};

template <class T>
void swap(CRefPtr<T>& first, CRefPtr<T>& second) noexcept
{
    first.swap(second);
}

} // namespace hxr
