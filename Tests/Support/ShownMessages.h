// The message boxes of the editor while this lives: switched on, answered with Ok and recorded.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"
#include "Widgets/DialogResponder.h"

#include <QStringList>

class ShownMessages
{
public:
    ShownMessages()
        : m_former(tqv::setDialogResponder([](const tqv::ShownDialog&) { return VestraStandardDialog::Ok; }))
    {
        tqv::clearShownDialogs();
    }
    ~ShownMessages() { tqv::setDialogResponder(m_former); }
    ShownMessages(const ShownMessages&) = delete;
    ShownMessages& operator=(const ShownMessages&) = delete;

    QStringList takeAll() const // since the last call
    {
        QStringList texts;
        for (const tqv::ShownDialog& box : tqv::shownDialogs())
            texts.append(box.text);
        tqv::clearShownDialogs();
        return texts;
    }

private:
    ZuSBEMsgBoxActivator m_boxesOn;
    tqv::DialogResponder m_former;
};
