// Turns an edited section into the model that the host stores: the inverse of the section's loadFromStream.
// The model has no room for pile states, corner types switched by hand, the limb text, and dashed and alignment
// edges; a reopened section works them out anew.

#pragma once

#include "Rebar/IZuSectionBarModel.h"

class ZuSBESectionBarEO;

// What the section does not know is taken from the former model, which may be null. The section stays as it is.
std::shared_ptr<zu::IZuSectionBarModel> toStoredModel(ZuSBESectionBarEO& section,
                                                      const zu::IZuSectionBarModel* formerModel);
