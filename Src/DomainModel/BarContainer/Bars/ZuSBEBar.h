// Base of every bar of a container: its id, the geometry objects that place it and its description.
// A bar owns both. The container owns the bar, or, for the end of a line bar, the line bar does.

#pragma once

#include "DomainModel/BarContainer/Descriptions/ZuSBEBarInfo.h"
#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"
#include "Rebar/ZuRebarTypes.h"

#include <QList>

class ZuSBEBar : public ZuSBESelectableObj
{
public:
    static constexpr int kNoID = -1;

    ZuSBEBar() = default;
    explicit ZuSBEBar(const QList<ZuSBESelectableObj*>& objects); // keeps copies
    ~ZuSBEBar() override;
    ZuSBEBar(const ZuSBEBar&) = delete;
    ZuSBEBar& operator=(const ZuSBEBar&) = delete;

    virtual bool isPoint() const = 0;
    virtual void resetAssistObjs() {} // lays the geometry objects out anew

    int getSBEID() const { return m_nSBEID; }
    void setSBEID(int id) { m_nSBEID = id; }

    // Geometry objects: assist points of a point bar, assist lines of any other, in order.
    const QList<ZuSBESelectableObj*>& getGeoObjs() const { return m_listGeoObjs; } // lent
    int getGeoObjCount() const { return m_listGeoObjs.size(); }
    ZuSBESelectableObj* getGeoObj(int index) const; // null outside
    QString getFormula(int index) const;            // empty outside
    void addGeoObj(std::unique_ptr<ZuSBESelectableObj> object);
    void deleteGeoObj(int index);
    void replaceGeoObjs(const QList<ZuSBESelectableObj*>& objects); // by copies of these

    // Description; without one all three are 0.
    ZuSBEBarInfo* getSBEBarInfo() const { return m_pSBEBarInfo.get(); }
    void setBarInfo(std::unique_ptr<ZuSBEBarInfo> info); // null is refused
    TRUVBarLevel getBarLevel(int index) const;
    double getDiameter(int index) const;
    double getMaxDiameter() const;

    void saveToStream(KMemoryStream* stream) const override; // the id
    bool loadFromStream(KMemoryStream*) override { return true; }

protected:
    // New and without a text; null for an element type that has no descriptions.
    static std::unique_ptr<ZuSBEBarInfo> getSBEBarInfoClass(EnElmentType elementType);
    // With a stored text. One that the grammar refuses leaves the description empty.
    static std::unique_ptr<ZuSBEBarInfo> storedBarInfo(EnElmentType elementType, const QString& text,
                                                       int type);

    QList<ZuSBESelectableObj*> m_listGeoObjs; // owned

private:
    int m_nSBEID = kNoID;
    std::unique_ptr<ZuSBEBarInfo> m_pSBEBarInfo;
};
