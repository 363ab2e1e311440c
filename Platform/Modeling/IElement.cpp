/*
 * Constructs the plain elements, which store the document pointer without owning it; a family is
 * given category 0.
 */
#include "Modeling/IElement.h"

namespace pelk {

Element::Element(IDocument* document, const ElementId& id, int category)
    : m_document(document), m_id(id), m_category(category)
{
}

Family::Family(IDocument* document, const ElementId& id) : Element(document, id) {}

FamilyInstance::FamilyInstance(IDocument* document, const ElementId& id, int category)
    : Element(document, id, category)
{
}

} // namespace pelk
