// The one way by which this library shows anything modal. Only its own sources include it.

#pragma once

#include "Widgets/DialogResponder.h"

namespace tqv {

// Records the dialog and gives its answer: the responder's, else the user's through show(), else, where
// nobody can answer, that of closing it. An answer that is none of the box's buttons counts as closing.
int askThroughGate(const ShownDialog& dialog, int closingAnswer, const std::function<int()>& show);

} // namespace tqv
