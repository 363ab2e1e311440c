// Base of every bar of the section: its id, the geometry objects that place it and its description.
// A bar owns both. The section root owns the bar, or, for the end of a line bar, the line bar does.
// Only hosts call deleteGeoObj and getBarText.

#pragma once

#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "DomainModel/ZuSBECommon/IZuPersistent.h"
#include "DomainModel/ZuSBEGeoCommon/PlacedNow.h"
#include "StaticTexts/BarLevels.h"

#include <QList>

class ZuSBESectionBarEO;
class ZuSBESelectableObj;

class ZuSBEBarEO : public IZuPersistent
{
public:
    static constexpr int kNoID = -1;

    ZuSBEBarEO() = default;
    explicit ZuSBEBarEO(
        const QList<ZuSBESelectableObj*>& objects); // keeps copies of the assist points and lines
    virtual ~ZuSBEBarEO();
    ZuSBEBarEO(const ZuSBEBarEO&) = delete;
    ZuSBEBarEO& operator=(const ZuSBEBarEO&) = delete;

    virtual bool isPoint() const = 0;
    virtual void resetAssistObjs(ZuSBESectionBarEO*) {} // lays the geometry objects out anew

    int getSBEID() const { return m_nSBEID; }
    void SetSBEID(int id) { m_nSBEID = id; } // before the bar joins a section, which finds it by this id

    // Geometry objects: assist points of a point bar, assist lines of any other, in order.
    QList<ZuSBESelectableObj*> getGeoObjs() const { return m_lstGeoObjs; } // lent
    int getGeoObjCount() const { return m_lstGeoObjs.size(); }
    ZuSBESelectableObj* getGeoObj(int index) const { return m_lstGeoObjs.value(index); } // null outside
    QString getFormula(int index) const;                                                 // empty outside
    void addGeoObj(std::unique_ptr<ZuSBESelectableObj> object);
    void deleteGeoObj(int index);
    void replaceGeoObjs(const QList<ZuSBESelectableObj*>& objects); // by copies of these
    // Takes the objects over; the former ones are the caller's again.
    QList<ZuSBESelectableObj*> setGeoObjs(const QList<ZuSBESelectableObj*>& objects);

    // Description; null when its text could not be read. Indices count bars: see IZuSBEBarBuilder.
    ZuSBEBarInfoEO* getSBEBarInfo() const { return m_pSBEBarInfo.get(); }
    virtual void setBarInfo(std::unique_ptr<ZuSBEBarInfoEO> info) { m_pSBEBarInfo = std::move(info); }
    QString getBarText() const; // without a description the text that was stored
    TRUVBarLevel getBarLevel(int index) const;
    double getDiameter(int index) const;
    double getMaxDiameter() const;

    QString toJsonString() const override { return {}; }
    bool fromJsonString(QString&) override { return true; }
    void saveToStream(KMemoryStream* stream) const override; // the id
    virtual bool loadFromStream(KMemoryStream*) { return true; }

protected:
    void takeStoredText(IZuSBEBarBuilder* builder, const std::wstring& text, ZuSBEBarType type);

private:
    int m_nSBEID = kNoID;
    QList<ZuSBESelectableObj*> m_lstGeoObjs; // owned, never null
    std::unique_ptr<ZuSBEBarInfoEO> m_pSBEBarInfo;
    QString m_strStoredText;
};

// For the evaluation of its formulas; an end bar has none of its own.
PlacedNow placedNow(const ZuSBEBarEO& bar);
