// Draws the view model and, above it, the previews of the running command.
// The canvas owns it; model and previews are borrowed. Which kinds are hidden is kept here, as view objects
// forget it at every recalculation.
// Only hosts call drawLabels.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEVOType.h"
#include "Drawing/KCoordTrans.h"
#include "Drawing/KDeviceContext.h"
#include "Geometry/CBox2.h"

#include <QList>
#include <QMap>

class ZuSBEBaseVO;
class ZuSBEViewModel;

class ZuSBEViewObjectScene
{
public:
    explicit ZuSBEViewObjectScene(ZuSBEViewModel* viewModel);
    void setViewModel(ZuSBEViewModel* viewModel); // null keeps the former one

    void draw(HDC dc, const KCoordTrans* trans);
    void drawLabels(HDC dc, const KCoordTrans* trans);      // alone
    void measureLabels(HDC dc, const KCoordTrans& trans);   // their extents, for getBoundBox
    void measurePreviews(HDC dc, const KCoordTrans& trans); // puts the value boxes in their place
    hxr::CBox2<double> getBoundBox() const;                 // what a zoom to the whole section shows

    // A command takes its preview out before it deletes it.
    void addElasticViewObj(ZuSBEBaseVO* vo) { m_elasticViewObjs.append(vo); }
    void removeElasticViewObj(ZuSBEBaseVO* vo) { m_elasticViewObjs.removeOne(vo); }

    void setVisible(ZuSBEVOType type, bool visible);
    bool visible(ZuSBEVOType type) const { return m_visibleMap.value(type, false); } // false: never set
    void clearVisible() { m_visibleMap.clear(); }

private:
    void applyVisible();

    ZuSBEViewModel* m_pViewObjModel;
    QList<ZuSBEBaseVO*> m_elasticViewObjs;
    QMap<int, bool> m_visibleMap; // by ZuSBEVOType
};
