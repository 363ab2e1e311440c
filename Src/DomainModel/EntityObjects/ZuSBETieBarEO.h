// A tie: a line bar that runs between two point bars, with a hook around each of them at every segment.
// Its path is laid out anew from the two bars, which it knows by their ids.

#pragma once

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"

#include <QStringList>

class ZuSBETieBarEO : public ZuSBELineBarEO
{
public:
    ZuSBETieBarEO(ZuSBEContext* context, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                  const QList<ZuSBESelectableObj*>& segments, int bizType, double maxPointBarDiameter,
                  ZuSBESectionBarEO* section, int firstPointBarID, int secondPointBarID);
    ZuSBETieBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder, int id,
                  std::unique_ptr<ZuSBEBarInfoEO> info, const QList<ZuSBESelectableObj*>& segments,
                  int bizType, double maxPointBarDiameter, ZuSBESectionBarEO* section, int firstPointBarID,
                  int secondPointBarID);
    ZuSBETieBarEO(ZuSBEContext* context, IZuSBEBarBuilder* builder,
                  ZuSBESectionBarEO* section); // a prototype

    using ZuSBELineBarEO::loadFromStream;
    std::unique_ptr<ZuSBELineBarEO> loadFromStream(IZuSBEBarBuilder* builder,
                                                   const zu::IZuSectionLineBar* record) const override;

    ZuSBEPointBarEO* getRefPointBar(bool first) const;         // null when it is gone
    void resetAssistObjs(ZuSBESectionBarEO* section) override; // a path that can't be laid out stays
    // Up to the first formula that gives no line. The outline manager owns the lines.
    QList<ZuSBESelectableObj*> getAssistObjs(const QStringList& formulas) const;

    // The two ids.
    void saveToStream(KMemoryStream* stream) const override;
    void saveToStreamBarModelUpgrade(KMemoryStream* stream) const override { saveToStream(stream); }

private:
    bool standsAsStored() const; // one segment between two bars, which need not be the nearest ones

    int m_nFirstPointBarId = 0;
    int m_nSecondPointBarId = 0;
    bool m_isAsStored = false;
};
