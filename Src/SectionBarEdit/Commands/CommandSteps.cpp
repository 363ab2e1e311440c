/*
 * Recalculates the section after edits of point bars and words two refusals for the commands.
 */
#include "SectionBarEdit/Commands/CommandSteps.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Messages.h"

void recalculateWithPileStates(ZuSBEViewer& canvas)
{
    // Must come first: the pile states are set up on the section as recalculated.
    canvas.calcAndSaveSectionEditData();
    if (ZuSBESectionBarEO* section = canvas.getSectionBarEO()) // a message can have outlasted it
        section->initVertBarPileState();
}

void tellBarAlreadyThere()
{
    tellRefusal(kBarAlreadyThere);
}

void tellHoopAlreadyThere()
{
    tellRefusal(kHoopAlreadyThere);
}
