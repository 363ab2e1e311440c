#pragma once

#include "Support/SectionFixture.h"

// Gives a bar another description, without recalculation.
inline void describe(SectionFixture& member, ZuSBEBarEO& bar, const QString& text)
{
    bar.setBarInfo(
        ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, bar.isPoint() ? PointBar : LineBar));
}
