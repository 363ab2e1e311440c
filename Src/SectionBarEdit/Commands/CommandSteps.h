// What several commands do alike. Nothing here keeps anything.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"

class ZuSBEViewer;

// After an edit of point bars. Every view object dies, and beforeCreateModel runs on the calling state.
void recalculateWithPileStates(ZuSBEViewer& canvas);

// Modal: the command can have ended when these return.
void tellBarAlreadyThere();
void tellHoopAlreadyThere();
