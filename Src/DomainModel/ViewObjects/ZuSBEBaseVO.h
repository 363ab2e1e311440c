// Base of all that the canvas shows: the picture of one bar, line or label, or the preview of a command.
// The view model owns the pictures of the section and makes them anew at every recalculation, so keep ids across
// one, not pointers; a preview belongs to its command. Bars, outline and transform are only borrowed.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEVOType.h"
#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Drawing/KCoordTrans.h"
#include "Drawing/KDeviceContext.h"
#include "Geometry/CBox2.h"
#include "Geometry/CVec2.h"

#include <QList>
#include <QStringList>

#include <set>
#include <vector>

class QIODevice;
class ZuSBEBarEO;

class ZuSBEBaseVO : public ZuSBESelectableObj
{
public:
    static constexpr int kNoEntity = -1;
    static constexpr int kNoOrder = -1;

    explicit ZuSBEBaseVO(ZuSBEVOType type) : m_voType(type) {}

    // Drawing. The scene calls render: it keeps the transform, which the hit tests need, measures and draws.
    void render(HDC dc, const KCoordTrans* trans);
    virtual void measure(HDC, const KCoordTrans&) {} // finds anew what depends on the zoom, such as extents
    virtual void draw(HDC, const KCoordTrans*) const {}
    virtual void move(const hxr::CVec2<double>&) {}

    // Picking. `kinds` holds the ZuSBESelectableType values that the command accepts. An object is hit when its
    // reach (half its width and hitTolerance) exceeds the distance by more than the tolerance. It then sets the
    // distance and answers itself or one of its parts.
    virtual ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point,
                                    bool midPointSnap, double& distance, double tolerance);
    // The foot of the perpendicular from the base point on a line near the point, and an intersection near it.
    virtual ZuSBESelectableObj* hitVertPoint(const QString& baseFormula, const hxr::CVec2<double>& point,
                                             const QStringList& lineFormulas, double tolerance);
    virtual ZuSBESelectableObj* hitIntPoint(const QString& baseFormula, const hxr::CVec2<double>& point,
                                            const QStringList& lineFormulas, double tolerance);
    // Turns the selected flags of what the rectangle covers and answers what is selected then. The rectangle
    // holds its corners as dragged: see SelectionDrag.
    virtual QList<ZuSBESelectableObj*> select(const std::set<int>& kinds, const hxr::CBox2<double>& rect,
                                              double tolerance);
    double hitTolerance() const; // five pixels in world units; 0 before the first render

    // Flags
    virtual QList<ZuSBESelectableObj*> getSelectedSelectableObjs(); // itself or its selected parts
    virtual void clearSnapState();
    bool isHighlighted() const { return isSnapped() || isSyncSnapped() || selected(); }
    bool visible() const { return m_bVisible; }
    void setVisible(bool visible) { m_bVisible = visible; }

    // The bars shown
    virtual ZuSBEBarEO* getEntity() const { return nullptr; }
    virtual std::vector<int> getEntityIDs() const { return {m_entityID}; }
    virtual bool needDelete(const ZuSBEBarEO*) const { return false; } // goes when this bar is deleted
    int getEntityID() const { return m_entityID; }
    void setEntityID(int id) { m_entityID = id; }

    // Free text; the labels show it
    virtual QString getDescription() const { return m_strDescription; }
    virtual bool setDescription(const QString& text);
    virtual bool isDescriptionEqual(const QString& text) const { return m_strDescription == text; }

    ZuSBESelectableType selectableType() const override { return m_selectableType; }
    void setSelectableType(ZuSBESelectableType type) { m_selectableType = type; }
    ZuSBEVOType getVOType() const { return m_voType; }
    void setVOType(ZuSBEVOType type) { m_voType = type; }

    // The place among the objects of its type, for stepping through them
    int getOrderKey() const { return m_orderKey; }
    void setOrderKey(int key) { m_orderKey = key; }

    // The extent for zooming to the whole section and for finding labels; empty where a class keeps none.
    const hxr::CBox2<double>& getBoundBox() const { return m_boundBox; }
    void setBoundBox(const hxr::CBox2<double>& box) { m_boundBox = box; }

    using ZuSBESelectableObj::saveToStream;
    virtual void saveToStream(QIODevice*) const {} // another form than that of a KMemoryStream*

protected:
    const KCoordTrans* coordTrans() const { return m_pCoordTrans; } // of the last render, else null

private:
    int m_entityID = kNoEntity;
    hxr::CBox2<double> m_boundBox;
    bool m_bVisible = true;
    QString m_strDescription;
    ZuSBESelectableType m_selectableType = SelectableNothing;
    ZuSBEVOType m_voType;
    const KCoordTrans* m_pCoordTrans = nullptr;
    int m_orderKey = kNoOrder;
};
