// The bar descriptions that the user has applied, kept for later sessions in one file for each kind of member.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <QString>
#include <QStringList>

struct ZuBarKindHistory
{
    QString name; // stored, but never set by the editor
    int count = 0;
    QStringList texts; // oldest first
    QString currentText;
};

// Nothing is reported. A missing file gives empty histories, a damaged one what stands before the damage.
void readBarKindHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars, EnElmentType elementType);
void writeBarKindHistory(const ZuBarKindHistory& pointBars, const ZuBarKindHistory& lineBars,
                         EnElmentType elementType);
