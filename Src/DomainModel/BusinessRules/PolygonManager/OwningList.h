// A list that owns its objects and lends them out. items() is the list to hand over: a copy of it costs nothing.

#pragma once

#include <QList>

#include <memory>
#include <utility>

template <class T>
class OwningList
{
public:
    OwningList() = default;
    OwningList(const OwningList&) = delete;
    OwningList& operator=(const OwningList&) = delete;
    ~OwningList() { qDeleteAll(m_items); }

    T* add(std::unique_ptr<T> object)
    {
        m_items.append(object.get());
        return object.release();
    }
    void remove(T* object)
    {
        if (m_items.removeOne(object))
            delete object;
    }
    void clear() { qDeleteAll(std::exchange(m_items, {})); }

    const QList<T*>& items() const { return m_items; }
    int size() const { return m_items.size(); }
    bool isEmpty() const { return m_items.isEmpty(); }
    T* operator[](int index) const { return m_items[index]; }
    auto begin() const { return m_items.cbegin(); }
    auto end() const { return m_items.cend(); }

private:
    QList<T*> m_items; // never null
};
