// A sample member opened as the editor opens it: context, bar builder and a section that is loaded and up to date.

#pragma once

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
    ZuSBEContext& context() { return *m_context; }
    IZuSBEBarBuilder& builder() { return *m_builder; }
    ZuSBESectionBarEO& section() { return *m_section; }
    ZuSBEPolygonManager& outline() { return *m_section->getSBEPolygonMgr(); }
    ZuSBEPointBarEO& pointBar(int id) { return *m_section->getPointBarByID(id); }
    ZuSBELineBarEO& lineBar(int id) { return *m_section->getLineBarByID(id); }

    void recalculate(); // as after every edit

    // Adds a bar as the commands do, without recalculation.
    ZuSBEPointBarEO& addPointBar(const QString& text, const QString& formula);

private:
    std::unique_ptr<SampleSections> m_samples;
    pelk::IElement* m_element;
    std::unique_ptr<ZuSBEContext> m_context;
    std::unique_ptr<IZuSBEBarBuilder> m_builder;
    std::unique_ptr<ZuSBESectionBarEO> m_section;
};
