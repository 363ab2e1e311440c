/*
 * Gives an element's category as its type code, Elment_None for null.
 */
#include "Rebar/ZuRebarTypes.h"

#include "Modeling/IElement.h"

namespace zu {

EnElmentType RebarUtil::GetElementType(const pelk::IElement* element)
{
    return element ? element->GetCategory() : Elment_None;
}

} // namespace zu
