// A longitudinal bar of a container, a point in the section: one bar, or a row of bars along a line.
// Every bar of a row has its own assist point. The container owns it.

#pragma once

#include "DomainModel/BarContainer/Bars/ZuSBEBar.h"
#include "Geometry/CVec2.h"

class ZuAssistPoint;

class ZuSBEPointBar : public ZuSBEBar
{
public:
    // Keeps copies of the points. Without a multi formula it is a single bar.
    ZuSBEPointBar(int id, std::unique_ptr<ZuSBEBarInfo> info, const QList<ZuSBESelectableObj*>& points,
                  const QString& multiFormula);

    ZuSBESelectableType selectableType() const override { return SelectablePointBar; }
    bool isPoint() const override { return true; }

    // Points. Outside the list: (0, 0), null, 0 and -1; nothing is written.
    int getPointCount() const { return getGeoObjCount(); }
    QList<ZuSBESelectableObj*> getInnerPoints() const { return getGeoObjs(); }
    ZuAssistPoint* getAssistPoint(int index) const;
    hxr::CVec2<double> getPoint(int index) const;
    ZuAssistPoint* getNearPoint(const hxr::CVec2<double>& point) const; // null without points
    int pileState(int index) const;
    void setPileState(int index, int state);
    void setAntiPileState(int index);
    int posIndex(int index) const;
    void setPosIndex(int index, int value);

    const QString& getMultiFormula() const { return m_strMultiFormula; } // the line that a row is laid along
    void setMultiFormula(const QString& formula) { m_strMultiFormula = formula; }
    bool isDeleted() const { return m_bDeleted; } // checks and groups leave the bar out
    void setDeleteFlag(bool deleted) { m_bDeleted = deleted; }
    bool getIsByNum() const { return m_bIsByNum; } // the row is laid out by count, not by spacing
    void setIsByNum(bool byNum) { m_bIsByNum = byNum; }
    bool getIsTemporary() const { return m_bIsTemporary; }
    void setIsTemporary(bool temporary) { m_bIsTemporary = temporary; }
    // The ends of the row's line that have a bar: 0 none, 1 the end, 2 the start, 3 both
    int getHaveStartEnd() const { return m_nHaveStartEnd; }
    void setHaveStartEnd(int code) { m_nHaveStartEnd = code; }
    ZuSBEPointBarType getBarType() const { return m_eBarType; }
    void setBarType(ZuSBEPointBarType type) { m_eBarType = type; }

    // The records hold the number of the points, not their places or formulas. A bar without a text writes
    // nothing; a damaged record gives null.
    void saveToStream(KMemoryStream* stream) const override;
    void saveToStreamBasic(KMemoryStream* stream) const;
    using ZuSBEBar::loadFromStream;
    static std::unique_ptr<ZuSBEPointBar> loadFromStream(KMemoryStream* stream, EnElmentType elementType);
    static std::unique_ptr<ZuSBEPointBar> loadFromStreamBasic(KMemoryStream* stream,
                                                              EnElmentType elementType);
    static std::unique_ptr<ZuSBEPointBar> loadFromStreamEX(KMemoryStream*, EnElmentType) { return nullptr; }
    void savePileStateToStream(KMemoryStream* stream) const;
    void loadPileStatesFromStream(KMemoryStream* stream); // for the points that the bar has now

private:
    enum class Form { Full, Basic };
    void write(KMemoryStream* stream, Form form) const;
    static std::unique_ptr<ZuSBEPointBar> read(KMemoryStream* stream, EnElmentType elementType, Form form);

    QString m_strMultiFormula;
    bool m_bDeleted = false;
    bool m_bIsByNum = false;
    bool m_bIsTemporary = false;
    int m_nHaveStartEnd = 0;
    ZuSBEPointBarType m_eBarType{};
};
