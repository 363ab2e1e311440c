// The door through which the host opens the editor.

#pragma once

#include "Modeling/ElementId.h"

namespace zu {

class ZuRebarElementSectionEditor
{
public:
    // Shows the editor's window with this member of the current document; empty for an id that names nothing.
    // False without a document or a main window.
    static bool OnProcessEditing(pelk::ElementId id);
};

} // namespace zu

// The host calls them when it loads and unloads the library. The editor has nothing to register.
extern "C" {
void InitializeAddin();
void UnInitializeAddin();
}
