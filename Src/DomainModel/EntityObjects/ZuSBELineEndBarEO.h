// The anchorage leg that continues a line bar beyond one of its ends: one or two segments, laid out away from it.
// The line bar owns it. Its length text may refer to the bar diameter and to the anchorage length.
// Only hosts call calcEndLines.

#pragma once

#include "DomainModel/EntityObjects/EndBarPath.h"
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "Geometry/CCoedgeList.h"

class ZuSBEContext;
class ZuSBELineBarEO;
namespace zu {
struct IZuSectionLineEndBar;
}

class ZuSBELineEndBarEO : public ZuSBEBarEO
{
public:
    // Keeps copies of the segments. Context and owner are borrowed.
    ZuSBELineEndBarEO(ZuSBEContext* context, ZuSBELineBarEO* owner,
                      const QList<ZuSBESelectableObj*>& segments, bool isStart);

    // Not yet attached to the owner.
    static std::unique_ptr<ZuSBELineEndBarEO> LoadFromStream(ZuSBEContext* context, ZuSBELineBarEO* owner,
                                                             const zu::IZuSectionLineEndBar* record,
                                                             bool isStart);
    std::unique_ptr<ZuSBELineEndBarEO> LoadFromStream(const zu::IZuSectionLineEndBar* record,
                                                      ZuSBELineBarEO* owner,
                                                      bool isStart) const // with the context of this one
    {
        return LoadFromStream(m_pContext, owner, record, isStart);
    }
    // Older streams hold no end bars.
    using ZuSBEBarEO::loadFromStream;
    ZuSBELineEndBarEO* loadFromStream(KMemoryStream*, ZuSBELineBarEO*, bool) const { return nullptr; }

    bool isPoint() const override { return true; }
    ZuSBELineBarEO* getOwner() const { return m_FOwner; }
    bool isStart() const { return m_bIsStart; }

    // Segments that a short length leaves over have no curve and do not count.
    int getLineCount() const;
    hxr::CCurve2d* getLine(int index) const; // lent; null outside
    double getLength() const;
    // Lets the path of the owner go on through copies of the segments, or of these lines in the path's direction.
    void extendPath(hxr::CCoedgeList& path, const hxr::CCoedgeList* lines = nullptr) const;

    // Length text, such as "35*d", "1.2*la", "ha-2*bhc"
    QString getFormula() const { return m_strFormula.toLower(); }
    using ZuSBEBarEO::getFormula; // of a segment
    void setFormula(const QString& formula) { m_strFormula = formula; }
    double getLaeOrLa() const { return m_dLaeOrLa; } // anchorage length
    void setLaeOrLa(double length) { m_dLaeOrLa = length; }
    // "ha" and "bhc" get these values; a text with "ha" means the anchorage length unless it is expanded.
    double getRealLen(double ha, double bhc, bool expand) const;
    // Copies in the direction of the owner's path, as long as getRealLen; null when that is no length.
    hxr::CRefPtr<hxr::CCoedgeList> getLines(double ha, double bhc, bool expand) const;

    // Lays the segments out anew from the owner's end; the owner's calcHookLines comes next. On columns the end bar
    // goes on in the direction of the owner's last segment, or back over it for a negative length.
    void setEndLength(double length);
    void calcEndLines(const hxr::CVec2<double>* start); // moves the segments there, as they are

    QString toJsonString() const override;
    void saveToStream(KMemoryStream* stream) const override;

    // Owners do not count.
    friend bool operator==(const ZuSBELineEndBarEO& a, const ZuSBELineEndBarEO& b);

private:
    bool isOwnerOrBarContnrNullptr() const;
    const hxr::CCurve2d* ownerSegment() const;       // the one that the end bar continues
    hxr::CRefPtr<hxr::CCoedgeList> segments() const; // copies of those that have a length
    void setEndLengthByValue(double length);
    void setEndLengthByWordPoint(double length);
    void setEndLengthByAlignBars(double length);
    void replaceSegments(const std::vector<hxr::CVec2<double>>& points, const hxr::CCurve2d& continued);

    ZuSBEContext* m_pContext;
    ZuSBELineBarEO* m_FOwner;
    QString m_strFormula;
    double m_dLaeOrLa = 0;
    bool m_bIsStart;
    UncutLegs m_uncutLegs;
};
