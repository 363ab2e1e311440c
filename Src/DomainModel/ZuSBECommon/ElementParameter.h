// Parameters of host elements. The definitions are the GetParamDef_… functions of ZuRebarProjectSetting.h.

#pragma once

#include "Modeling/IParameter.h"

namespace pelk {
class IElement;
}

// Of the element itself; pass its type for a parameter of the type. Null when any step on the way is missing.
const pelk::IParameter* findParameter(const pelk::IElement* element, const pelk::UniIdentity& definition);
