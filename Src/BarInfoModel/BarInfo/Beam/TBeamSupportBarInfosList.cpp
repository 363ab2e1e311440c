/*
 * Writes the lengths of the additional bars behind the rows.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamSupportBarInfosList.h"

#include "Modeling/DebugMessageMgr.h"

QString TBeamSupportBarInfosList::GetAddiBarLengths(int row) const
{
    if (row >= 0 && row < kMostBeamRows)
        return m_addiBarLengths.value(row);
    pelk::debugWarn("AIndex越界");
    return {};
}

QString TBeamSupportBarInfosList::toString() const
{
    QString text = TBeamBarInfosList::toString();
    if (text.isEmpty())
        return text;
    // Stops at the first row whose length is the default, so lengths after a gap are not written.
    // Past the end of the list, value gives an empty string.
    for (int row = 0; row < kMostBeamRows && GetAddiBarLengths(row) != GetDefaultAddiBarLength(row); ++row)
        text += (row == 0 ? "-" : "/") + GetAddiBarLengths(row);
    return text;
}
