#include "Support/SectionFixture.h"

#include "DomainModel/BusinessRules/BarBuilder/ZuSBEBarBuilderFactory.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"

SectionFixture::SectionFixture(int sampleID) : SectionFixture(std::make_unique<SampleSections>(), sampleID) {}

SectionFixture::SectionFixture(std::unique_ptr<SampleSections> samples, int elementID)
    : m_samples(std::move(samples)), m_element(m_samples->element(elementID))
{
    const EnElmentType type = zu::RebarUtil::GetElementType(m_element);
    m_context = std::make_unique<ZuSBEContext_Edo>(elementID, type, m_element,
                                                   std::make_unique<ZuRebarSettingData>(m_element));
    m_builder = ZuSBEBarBuilderFactory().createBarBuilder(type);
    m_section = ZuSBEViewerService::openSection(m_element, m_context.get(), m_builder.get(), nullptr);
    if (!m_section)
        qFatal("no section for element %d", elementID);
}

void SectionFixture::recalculate()
{
    ZuSBEViewerService::calcSectionEditData(m_section.get(), nullptr);
}

ZuSBEPointBarEO& SectionFixture::addPointBar(const QString& text, const QString& formula)
{
    ZuAssistPoint point(m_section->getElementType(), 0, formula);
    QString evaluated = formula;
    hxr::CVec2<double> place;
    outline().parseToWQNPoint(evaluated, place);
    point.setPoint(place);

    auto bar =
        std::make_unique<ZuSBEPointBarEO>(m_builder.get(), m_section->getBarID(),
                                          ZuSBEBarInfoEO::createSBEBarInfo(m_builder.get(), text, PointBar),
                                          QList<ZuSBESelectableObj*>{&point}, QString());
    m_section->nameAssistPoints(bar->getGeoObjs());
    return *m_section->addPointBar(std::move(bar));
}
