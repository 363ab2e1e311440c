// The anchorage leg that continues a container's line bar beyond one of its ends: one or two segments, laid out
// away from it. The line bar owns it. Its length text may refer to the bar diameter and to the anchorage length.

#pragma once

#include "DomainModel/BarContainer/Bars/ZuSBEBar.h"
#include "DomainModel/EntityObjects/EndBarPath.h"
#include "Geometry/CCoedgeList.h"

class ZuSBELineBar;

class ZuSBELineEndBar : public ZuSBEBar
{
public:
    // Keeps copies of the segments. The owner is borrowed.
    ZuSBELineEndBar(ZuSBELineBar* owner, const QList<ZuSBESelectableObj*>& segments, bool isStart);
    ~ZuSBELineEndBar() override;

    ZuSBESelectableType selectableType() const override { return SelectableGuideLine; }
    bool isPoint() const override { return true; }
    int getLineID() const; // of the owner

    int getLineCount() const;                // without the segments that a short length has cut off
    hxr::CCurve2d* getLine(int index) const; // lent; null outside

    // Length text, such as "35*d", "1.2*la", "ha-2*bhc"
    QString getFormula() const { return m_strFormula.toLower(); }
    using ZuSBEBar::getFormula; // of a segment
    void setFormula(const QString& formula) { m_strFormula = formula; }
    double getLaeOrLa() const { return m_dLaeOrLa; } // anchorage length
    void setLaeOrLa(double length) { m_dLaeOrLa = length; }
    // "ha" and "bhc" get these values; a text with "ha" means the anchorage length unless evalHa is set.
    double getRealLen(double ha, double bhc, bool evalHa) const;
    // Copies in the direction of the owner's path, as long as getRealLen; null when that is no length.
    hxr::CRefPtr<hxr::CCoedgeList> getLines(double ha, double bhc, bool evalHa) const;

    void calcEndLines(const hxr::CVec2<double>* point); // moves the segments, so that they begin there
    // On columns the end bar goes on in the direction of the owner's segment, or back over it for a negative length.
    void setEndLength(double length);

    // Its label, and the list that holds the label. A label that is still in the list dies with the bar.
    ZuSBESelectableObj* getSBESelectableObj() const { return m_pSBESelectableObj; }
    void setSBESelectableObj(ZuSBESelectableObj* label) { m_pSBESelectableObj = label; }
    QList<ZuSBESelectableObj*>* getEndLabelOwnerList() const { return m_pEndLabelOwnerList; }
    void setEndLabelOwnerList(QList<ZuSBESelectableObj*>* list) { m_pEndLabelOwnerList = list; }

    void saveToStream(KMemoryStream* stream) const override;
    using ZuSBEBar::loadFromStream;
    // The new end bar is attached to the owner, who owns it. Null, with the owner unchanged, for a damaged record.
    static ZuSBELineEndBar* loadFromStream(KMemoryStream* stream, ZuSBELineBar* owner, bool isStart);
    static ZuSBELineEndBar* loadFromStreamEX(KMemoryStream*, ZuSBELineBar*, bool) { return nullptr; }

private:
    bool isOwnerOrBarContnrNullptr() const;
    void setEndLengthByValue(double length);
    void setEndLengthByWordPoint(double length);
    void setEndLengthByAlignBars(double length);
    void layThrough(const std::vector<hxr::CVec2<double>>& points, const hxr::CCurve2d* continued);

    ZuSBELineBar* m_pOwner;
    QString m_strFormula;
    double m_dLaeOrLa = 0;
    ZuSBESelectableObj* m_pSBESelectableObj = nullptr;
    QList<ZuSBESelectableObj*>* m_pEndLabelOwnerList = nullptr;
    bool m_bIsStart;
    UncutLegs m_uncutLegs;
};
