// The door through which the host opens the editor.

#pragma once

#include "Modeling/ElementId.h"

namespace zu {

class ZuRebarElementSectionEditor
{
public:
    // Shows the editor's window with this member of the current document. It is empty for an id that names nothing
    // and for a member without a stored section: give a new one a zu::IZuSectionBarModel with an empty barData first.
    // False without a document or a main window.
    static bool OnProcessEditing(pelk::ElementId id);
};

} // namespace zu

// The host calls them when it loads and unloads the library. The editor has nothing to register.
extern "C" {
void InitializeAddin();
void UnInitializeAddin();
}
