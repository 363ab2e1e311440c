// From a member's family to its outline: the profile lines, then one closed figure for each loop.
// The outline is handed on as it is stored; nothing turns it round.

#pragma once

#include "Modeling/ElementId.h"
#include "Modeling/IUserTransaction.h"
#include "Modeling/Profile.h"

#include <vector>

namespace pelk {
class IDocument;
}

namespace zu {

class ProfileUsedModelLineUtils
{
public:
    // Fills the list with the family's profile lines in order. The lines belong to the family.
    static bool GetInstanceAllProfliesInCurrDoc(const pelk::IDocument* document,
                                                const pelk::ElementId& family,
                                                std::vector<const pelk::IModelLine*>& lines);
};

class StructureProfileInstanceUtils
{
public:
    // One poly curve for each loop number, in order of first appearance; no lines leave the pointer empty.
    static bool GeneratePolygonFromProfileCurves(const std::vector<const pelk::IModelLine*>& lines,
                                                 pelk::OwnerPtr<pelk::IPolygon>& polygon);
};

} // namespace zu
