// The elements that are selected in the host's model.

#pragma once

#include "Modeling/ElementId.h"

#include <vector>

namespace pelk {

struct SelectedObject
{
    ElementId id;
};

class ISelection
{
public:
    static ISelection* Get();
    static void Set(std::vector<ElementId> ids);

    int GetCount() const { return int(m_objects.size()); }
    const SelectedObject* GetObject(int index) const; // null outside the list and for an invalid id

private:
    std::vector<SelectedObject> m_objects;
};

} // namespace pelk
