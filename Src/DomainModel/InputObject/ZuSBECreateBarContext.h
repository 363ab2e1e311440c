// The bars that are to be created: where, which and how. Commands fill it, the services and rules read it.

#pragma once

#include "DomainModel/InputObject/ZuSBECreateBarState.h"

#include <QStringList>

struct ZuSBECreateBarContext
{
    void setBarType(ZuSBEBarType type, int bizType) { state.setBarType(type, bizType); }

    QString formula;      // position of a point bar, or the line that bars are spread along
    QStringList formulas; // segments of a line or tie bar; never empty for bars along a line
    QString barText;      // "3C20"
    QStringList barTexts; // one for each bar; a line bar takes the first
    ZuSBECreateBarState state;
};
