#include "SectionBarEdit/Commands/CommandSteps.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Messages.h"

void recalculateWithPileStates(ZuSBEViewer& canvas)
{
    canvas.calcAndSaveSectionEditData();
    if (!missing(canvas.getSectionBarEO(), "pSBEEntityObj为空"))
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
