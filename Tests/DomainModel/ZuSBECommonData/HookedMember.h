// A member in a document of its own, with the parameters that hooks and anchorage depend on,
// and project settings whose answers a test chooses.

#pragma once

#include "DomainModel/ZuSBECommonData/IZuRebarSettingData.h"
#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/ZuRebarProjectSetting.h"

// Built from two elements, because the concrete grade sits on the type and the storey on the
// element itself. Code under test has to look in both places to find 30 and kFloor.
class HookedMember
{
public:
    static constexpr int kFloor = 7;

    explicit HookedMember(EnElmentType elementType)
        : m_type(&m_document, pelk::ElementId(2)), m_element(&m_document, pelk::ElementId(1), elementType)
    {
        auto ofType = std::make_unique<pelk::ElementParameters>();
        ofType->Set(GetParamDef_TypeConcreteStrengthGradeBuiltInParameter(), 30);
        m_type.SetParameters(std::move(ofType));
        m_element.SetType(&m_type);

        auto parameters = std::make_unique<pelk::ElementParameters>();
        // The element takes ownership below; this pointer stays behind so that a test can change
        // parameters later.
        m_parameters = parameters.get();
        m_parameters->Set(GetParamDef_BuildingStoreyBuiltInParameter(), pelk::ElementId(kFloor));
        m_element.SetParameters(std::move(parameters));
    }

    // Takes entries such as "140=2", separated by "|". Until this is called the parameter is not
    // set at all, which is a case of its own.
    void setCalculation(const std::wstring& text)
    {
        m_parameters->Set(GetParamDef_ZuCalculationSettingParameter(), text);
    }

    pelk::Document* document() { return &m_document; }
    pelk::ElementParameters& parameters() { return *m_parameters; }
    const pelk::IElement* element() const { return &m_element; }

private:
    // Declared first, so that it exists before the two elements that get its address and is
    // destroyed after them.
    pelk::Document m_document;
    pelk::Element m_type;
    pelk::Element m_element;
    pelk::ElementParameters* m_parameters;
};

// The fields are public so that a test can change an answer between two calls on the same object.
struct ChosenSettings : IZuRebarSettingData
{
    QString calculationRule140;
    QString anchorage;
    int seismicGrade = 0;
    bool hoopUsesElementGrade = false;

    QString getCalcParamSettingsValueByID(int id) const override
    {
        return id == 140 ? calculationRule140 : "";
    }
    // The anchorage comes back only for the grade and storey that HookedMember sets. Other
    // arguments get a text that is no number, which gives away a wrong lookup.
    QString getBaseAnchor(TRUVBarLevel, int concreteGrade, int, std::int64_t floor) const override
    {
        return concreteGrade == 30 && floor == HookedMember::kFloor ? anchorage : "wrong place";
    }
    // Every row has another value; those with seismic design are 100 more.
    double getHookAseismic(int row, TRUVBarLevel level) const override
    {
        return 100 + getHookSeismic(row, level);
    }
    // Tens tell the row and hundredths the bar level: row 2 and level 3 give 20.03 here and 120.03
    // with seismic design. With four rows the two ranges cannot meet.
    double getHookSeismic(int row, TRUVBarLevel level) const override { return 10 * row + int(level) * 0.01; }
    int getHookSettingsCount() const override { return 4; }
    int getKZGrade() const override { return seismicGrade; }
    bool getCalcHoopUseEnt() const override { return hoopUsesElementGrade; }
    bool setFloorBarSettingOwner(std::int64_t) override { return true; }
    bool getDefaultCombLimb(QString, std::int64_t&, std::int64_t&) const override { return true; }
};
