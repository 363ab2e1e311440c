/*
 * Holds one selection for the whole process, created on first use and never freed. Set replaces
 * its content, which ends the life of pointers from GetObject.
 */
#include "Modeling/ISelection.h"

namespace pelk {

ISelection* ISelection::Get()
{
    static auto* selection = new ISelection;
    return selection;
}

void ISelection::Set(std::vector<ElementId> ids)
{
    std::vector<SelectedObject>& objects = Get()->m_objects;
    objects.clear();
    // Invalid ids are stored too: they count in GetCount, but GetObject returns null for them.
    for (const ElementId& id : ids)
        objects.push_back({id});
}

const SelectedObject* ISelection::GetObject(int index) const
{
    if (index < 0 || index >= GetCount() || !m_objects[index].id.IsValid())
        return nullptr;
    return &m_objects[index];
}

} // namespace pelk
