// A longitudinal bar, a point in the section: one bar, or a row of bars laid along a line.
// Every bar of a row has its own assist point; the row is laid out again from the line's formula.
// Only hosts call posIndex.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "Geometry/CVec2.h"

#include <QStringList>

class ZuAssistPoint;
namespace zu {
struct IZuSectionPointBar;
}

// Business types of the point bars of columns. Other members store other numbers.
enum ZuSBEColumnBarType : int { ColumnCornerBar = 0, ColumnSideBar = 1, ColumnOtherBar = 3 };

enum PointBarLocationEnum : int { PointBarAtCorner = 0, PointBarOnEdge = 1 };

class ZuSBEPointBarEO : public ZuSBEBarEO
{
public:
    explicit ZuSBEPointBarEO(IZuSBEBarBuilder* builder);
    // Keeps copies of the points. Without a multi formula it is a single bar.
    ZuSBEPointBarEO(IZuSBEBarBuilder* builder, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                    const QList<ZuSBESelectableObj*>& points, const QString& multiFormula);

    using ZuSBEBarEO::loadFromStream;
    static std::unique_ptr<ZuSBEPointBarEO> loadFromStream(IZuSBEBarBuilder* builder,
                                                           const zu::IZuSectionPointBar* record);
    // Older streams hold no point bars.
    static ZuSBEPointBarEO* loadFromStreamBasic(IZuSBEBarBuilder*, KMemoryStream*) { return nullptr; }
    static ZuSBEPointBarEO* loadFromStreamForFormulaUpgrade(IZuSBEBarBuilder*, KMemoryStream*)
    {
        return nullptr;
    }
    static ZuSBEPointBarEO* loadFromStreamForXOM2DYQ(IZuSBEBarBuilder*, KMemoryStream*) { return nullptr; }
    static ZuSBEPointBarEO* loadFromStreamForUpgrade(IZuSBEBarBuilder*, KMemoryStream*) { return nullptr; }

    bool isPoint() const override { return true; }
    bool isRowAsStored() const;                                // its line is as long as it was then
    void resetAssistObjs(ZuSBESectionBarEO* section) override; // a row that can't be laid out stays

    // Points. Outside the list: (0, 0), null, 0 and -1; nothing is written.
    int getPointCount() const { return getGeoObjCount(); }
    QList<ZuSBESelectableObj*> getInnerPoints() const { return getGeoObjs(); }
    ZuAssistPoint* getAssistPoint(int index) const;
    hxr::CVec2<double> getPoint(int index) const;
    ZuAssistPoint* getNearPoint(const hxr::CVec2<double>& point) const; // null without points
    int pileState(int index) const;                                     // not 0: drawn with a heavier outline
    void setPileState(int index, int state);
    void setAntiPileState(int index);
    int posIndex(int index) const; // place of the bar around the section; -1 none
    void setPosIndex(int index, int value);

    int getPointBarBizType() const { return m_nPointBarBizType; }
    void setPointBarBizType(int type) { m_nPointBarBizType = type; }
    PointBarLocationEnum getPointBarLocation() const { return m_ePointBarLocation; }
    void setPointBarLocation(PointBarLocationEnum location) { m_ePointBarLocation = location; }
    const QString& getMultiFormula() const { return m_strMultiFormula; } // the line that a row is laid along
    void setMultiFormula(const QString& formula) { m_strMultiFormula = formula; }
    bool isDeleted() const { return m_bDeleted; } // checks, labels and groups leave the bar out
    void setDeleteFlag(bool deleted) { m_bDeleted = deleted; }
    bool getIsByNum() const { return m_bIsByNum; } // the row is laid out by count, not by spacing
    void setIsByNum(bool byNum) { m_bIsByNum = byNum; }
    // The ends of the row's line that have a bar: 0 none, 1 the end, 2 the start, 3 both
    int getHaveStartEnd() const { return m_nHaveStartEnd; }
    void setHaveStartEnd(int code) { m_nHaveStartEnd = code; }
    bool isManuallyModified() const { return m_bManuallyModified; } // the user set the business type
    void setManuallyModified(bool modified) { m_bManuallyModified = modified; }

    void saveToStream(KMemoryStream*) const override {}
    bool loadFromStream(KMemoryStream*) override { return false; }

    // Ids, descriptions, deleted and manual marks do not count.
    friend bool operator==(const ZuSBEPointBarEO& a, const ZuSBEPointBarEO& b);

private:
    double length() const; // from the first point to the last one
    // Up to the first formula that gives no point. The outline manager owns the points.
    QList<ZuSBESelectableObj*> getAssistObjs(const QStringList& formulas, ZuSBESectionBarEO* section) const;

    IZuSBEBarBuilder* m_pPointBarBuilder;
    int m_nPointBarBizType = ColumnCornerBar;
    PointBarLocationEnum m_ePointBarLocation = PointBarAtCorner;
    QString m_strMultiFormula;
    bool m_bDeleted = false;
    bool m_bIsByNum = false;
    int m_nHaveStartEnd = 0;
    bool m_bManuallyModified = false;
    double m_dStoredLength = 0; // 0 once the row is laid anew
};
