// How an edit rule turns down what the user asks for.

#pragma once

#include "DomainModel/ZuSBECommon/ZuSBEConfirmDlg.h"

// Tells the user why. Always false, which is then the rule's answer.
inline bool refuseEdit(const QString& message)
{
    tellRefusal(message);
    return false;
}
