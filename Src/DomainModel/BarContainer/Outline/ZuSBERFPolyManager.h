// The outline manager of a civil air-defence member's container. Its edges can be picked: as virtual walls, as
// alignment lines, and as the two that a virtual line joins, which gives two more guide lines.
// The poly lines end with the outline; their ids, the places of the edges in it, stay.

#pragma once

#include "DomainModel/BarContainer/Outline/ZuSBEPolyManagerBase.h"
#include "DomainModel/BusinessRules/PolygonManager/OutlinePolyLines.h"

class ZuSBERFPolyManager : public ZuSBEPolyManagerBase
{
public:
    using ZuSBEPolyManagerBase::ZuSBEPolyManagerBase;

    void syncSectionPoly(const hxr::CPolygon* poly, hxr::CVec2<double> moveDir) override;
    using ZuSBEPolyManagerBase::syncSectionDefBhc;
    void syncSectionDefBhc(double value, QString formula) override; // two more, for the virtual line
    bool coversFit(int edgeCount) const override;                   // with or without these two
    void createGuildLines() override;
    void setGeometryLinesForGuildLines() override;
    void clearSelected() override;

    // Poly lines
    QList<ZuRFPolyLine*> getPolyLines() const { return m_polyLines.lines(); }
    ZuRFPolyLine* getPolyLineByID(int id) const { return m_polyLines.byID(id); }
    int getPolyLineColor(const ZuSBESelectableObj* object) const;

    // Virtual walls
    QList<ZuRFPolyLine*>
    getVirtualPolyLines() const;                // those that may become one: all but the alignment lines
    void setPolyLines();                        // selected edges become virtual walls or solid again
    QString outPutVirtualLinesAsString() const; // "3;4"

    // Virtual line
    void addSelectedVirtualPolyLine(ZuSBESelectableObj* picked);
    void addVirtualPolyLine(); // between the two picked edges; makes the guide lines anew
    void clearGuildIDs() { m_polyLines.setVirtualLineIDs({}); }

    // Alignment lines
    QList<ZuRFPolyLine*> getLevelAlignPolyLines() const; // those that may become one
    QList<ZuRFPolyLine*> getVerticalAlignPolyLines() const;
    void setSelectedAlignPolyLine(ZuSBESelectableObj* picked);
    void setAlignPolyLine() { m_polyLines.makeAlignment(); }
    QList<int> getAlignPolyIDs() const { return m_polyLines.alignmentIDs(); }
    QString outPutAlignLineAsString() const;
    void lockPolyLineAlignID() { m_bAlignIDLocked = true; }
    void unLockPolyLineAlignID() { m_bAlignIDLocked = false; }

private:
    QList<ZuRFPolyLine*> pickableAmong(const QList<int>& ids) const;

    OutlinePolyLines<ZuRFPolyLine> m_polyLines{PickableEdges::HorizontalAndVertical};
    bool m_bAlignIDLocked = false; // refuses nothing
};
