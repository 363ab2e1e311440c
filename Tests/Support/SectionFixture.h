// A sample member opened through the facade: context, bar builder and a section that is loaded and up to date.
// The view model is empty until the facade recalculates, so that a test can delete bars.

#pragma once

#include "Application/ZuSBEAppService.h"
#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "Support/SampleSections.h"

class SectionFixture
{
public:
    explicit SectionFixture(int sampleID); // sample::kRectangularColumn and the others
    // Opens whatever the host keeps for the element now.
    SectionFixture(std::unique_ptr<SampleSections> samples, int elementID);

    SampleSections& samples() { return *m_samples; }
    pelk::IElement* element() const { return m_element; }
    ZuSBEAppService& facade() { return m_facade; }
    ZuSBEContext& context() { return *m_facade.getSBEContext(); }
    IZuSBEBarBuilder& builder() { return *m_facade.getBarBuilder(); }
    ZuSBESectionBarEO& section() { return *m_facade.getSectionBarEO(); }
    ZuSBEPolygonManager& outline() { return *section().getSBEPolygonMgr(); }
    ZuSBEPointBarEO& pointBar(int id) { return *section().getPointBarByID(id); }
    ZuSBELineBarEO& lineBar(int id) { return *section().getLineBarByID(id); }

    void recalculate(); // as after every edit

    // Adds a bar as the commands do, without recalculation.
    ZuSBEPointBarEO& addPointBar(const QString& text, const QString& formula);

private:
    std::unique_ptr<SampleSections> m_samples;
    pelk::IElement* m_element;
    ZuSBEAppService m_facade;
};
