#include "SectionBarEdit/Commands/CommandSteps.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "StaticTexts/Messages.h"

#include <QApplication>
#include <QKeyEvent>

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

void pressEnterIn(QWidget& editor)
{
    if (editor.isVisible())
        editor.setFocus(Qt::OtherFocusReason);
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Enter, Qt::NoModifier);
    QApplication::sendEvent(&editor, &enter);
}
