// The bars over a support in rows: "6C25 4/2". Their lengths are written behind "-": "6C25 4/2-1500/1200".
// No text sets them: only a derived list can.

#pragma once

#include "BarInfoModel/BarInfo/Beam/BeamCountBarInfos.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfosList.h"

#include <QStringList>

class TBeamSupportBarInfosList
    : public TBeamBarInfosListOf<TBeamSupportBarInfosList, TBeamSupportBarInfos, TBeamSupportBarInfo,
                                 RowListForm{.maxLength = 100, .maxRowCount = kMostBeamRows}>
{
public:
    QString toString() const override;

    virtual QString GetAddiBarLengths(int row) const;
    virtual QString GetDefaultAddiBarLength(int /*row*/) const { return {}; } // it is not written

protected:
    QStringList m_addiBarLengths;
};
