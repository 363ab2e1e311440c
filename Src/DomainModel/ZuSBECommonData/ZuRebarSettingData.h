// The rebar settings of the document that holds an element. Nothing is kept: every query reads the host's tables.

#pragma once

#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"

namespace pelk {
class IDocument;
class IElement;
} // namespace pelk

class ZuRebarSettingData : public IZuRebarSettingData
{
public:
    explicit ZuRebarSettingData(const pelk::IElement* element) : m_pElement(element) {}

    QString getCalcParamSettingsValueByID(int settingID) const override;
    QString getBaseAnchor(TRUVBarLevel level, int concreteGrade, int seismicGrade,
                          std::int64_t floor) const override;
    double getHookAseismic(int row, TRUVBarLevel level) const override; // the same for every grade
    double getHookSeismic(int row, TRUVBarLevel level) const override;
    int getHookSettingsCount() const override;
    int getKZGrade() const override;
    bool getCalcHoopUseEnt() const override;
    bool setFloorBarSettingOwner(std::int64_t) override { return true; } // getBaseAnchor is told the floor
    bool getDefaultCombLimb(QString, std::int64_t&, std::int64_t&) const override { return true; }

private:
    const pelk::IDocument* GetCurDocument() const; // null without an element

    const pelk::IElement* m_pElement; // borrowed
};

// Always null. Who needs settings makes a ZuRebarSettingData(member).
IZuRebarSettingData* createProjectData();
IZuRebarSettingData* createProjectData(pelk::IElement* element);
