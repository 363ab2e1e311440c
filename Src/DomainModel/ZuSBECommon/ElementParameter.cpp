/*
 * Goes from the element to its parameters, then from its document to the definition library, and
 * stops with null at the first one missing.
 */
#include "DomainModel/ZuSBECommon/ElementParameter.h"

#include "Modeling/IElement.h"

const pelk::IParameter* findParameter(const pelk::IElement* element, const pelk::UniIdentity& definition)
{
    const pelk::IElementParameters* parameters = element ? element->GetParameters() : nullptr;
    const auto* library =
        parameters ? pelk::IParameterDefinitionLibrary::Get(element->GetDocument()) : nullptr;
    return library ? parameters->GetParameter(library->GetDefinition(definition)) : nullptr;
}
