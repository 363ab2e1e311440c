// A tie of a container: a line bar that runs between two point bars, with a hook around each of them at every
// segment. Its path is laid out anew from the two bars, which it knows by their ids.

#pragma once

#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"

#include <QStringList>

class ZuSBETieBar : public ZuSBELineBar
{
public:
    ZuSBETieBar(int id, std::unique_ptr<ZuSBEBarInfo> info, const QList<ZuSBESelectableObj*>& segments,
                bool isHoopBar, double maxPointBarDiameter, ZuSBEBaseBarContainer* container,
                int startPointBarID, int endPointBarID);
    explicit ZuSBETieBar(ZuSBEBaseBarContainer* container = nullptr);

    ZuSBESelectableType selectableType() const override { return SelectableTieBar; }
    ZuSBEPointBar* getRefPointBar(bool first) const; // null when it is gone
    void resetAssistObjs() override;                 // a path that can't be laid out stays

    // Only the basic record has the two ids: the full one reads back as a plain line bar.
    void saveToStreamBasic(KMemoryStream* stream) const override;
    std::unique_ptr<ZuSBELineBar> loadFromStreamBasic(KMemoryStream* stream,
                                                      EnElmentType elementType) const override;

private:
    // Empty when one of the formulas gives no line. The outline manager owns the lines.
    QList<ZuSBESelectableObj*> getAssistObjs(const QStringList& formulas) const;

    int m_nStartPointBarID = kNoID;
    int m_nEndPointBarID = kNoID;
};
