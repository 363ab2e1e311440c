#include "SectionBarEdit/Commands/CommandSteps.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Messages.h"

void recalculateWithPileStates(ZuSBEViewer& canvas)
{
    canvas.calcAndSaveSectionEditData();
    canvas.getSectionBarEO()->initVertBarPileState();
}

void tellBarAlreadyThere()
{
    tellRefusal(kBarAlreadyThere);
}

void tellHoopAlreadyThere()
{
    tellRefusal(kHoopAlreadyThere);
}
