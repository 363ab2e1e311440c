/*
 * Opens an element of the sample document through the facade and offers the edits that tests start
 * from. The samples are taken over before the element is looked up in them, and they outlive the
 * facade.
 */
#include "Support/SectionFixture.h"

#include "DomainModel/Services/ZuSBEViewerService.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"

SectionFixture::SectionFixture(int sampleID) : SectionFixture(std::make_unique<SampleSections>(), sampleID) {}

SectionFixture::SectionFixture(std::unique_ptr<SampleSections> samples, int elementID)
    : m_samples(std::move(samples)), m_element(m_samples->element(elementID))
{
    m_facade.syncSectionBarData(m_element);
    if (!m_facade.getSectionBarEO())
        qFatal("no section for element %d", elementID);
    m_facade.getViewModel()->clear();
}

void SectionFixture::recalculate()
{
    ZuSBEViewerService::calcSectionEditData(&section(), nullptr);
}

ZuSBEPointBarEO& SectionFixture::addPointBar(const QString& text, const QString& formula)
{
    ZuAssistPoint point(section().getElementType(), 0, formula);
    // The parser is handed a copy, so the formula keeps its wording for whatever comes after.
    QString evaluated = formula;
    hxr::CVec2<double> place;
    outline().parseToWQNPoint(evaluated, place);
    point.setPoint(place);

    auto bar = std::make_unique<ZuSBEPointBarEO>(&builder(), section().getBarID(),
                                                 ZuSBEBarInfoEO::createSBEBarInfo(&builder(), text, PointBar),
                                                 QList<ZuSBESelectableObj*>{&point}, QString());
    // Names go to the objects the bar holds, not to the local point, and before the bar is handed
    // over to the section.
    section().nameAssistPoints(bar->getGeoObjs());
    return *section().addPointBar(std::move(bar));
}
