// A section that a builder makes for a sample member's settings, and its bars in words that a test can compare.

#pragma once

#include "Common/VSRNumber.h"
#include "DomainModel/InputObject/ZuSBEDetailBarInfoInputModel.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/Services/ZuSBEService.h"
#include "DomainModel/Services/ZuSBEViewerService.h"
#include "PlaneAlgorithms/PolygonTools.h"

#include "Support/SceneFixture.h"
#include "Support/SectionFixture.h"

#include <set>
#include <string>

struct NewSection
{
    // With the sample's outline and a cover of 25.
    NewSection(int sampleID, TQVSectionType type, const QString& bars, const QString& hoops)
        : NewSection(std::make_unique<SampleSections>(), sampleID, type, bars, hoops)
    {
    }
    NewSection(std::unique_ptr<SampleSections> samples, int sampleID, TQVSectionType type,
               const QString& bars, const QString& hoops)
        : member(std::move(samples), sampleID)
    {
        static_cast<ZuSBEAllPointBarInputModel&>(model) =
            *ZuSBEInputModelFactory::createInputModel(member.element());
        model.getSectionInfo().type = member.context().sectionType = type;
        model.m_strAllVertBarInfo = bars;
        model.m_hoopBarDTO.general = hoops;
    }

    ZuSBESectionBarEO& build() { return build(model); }
    ZuSBESectionBarEO& build(ZuSBEBaseInputModel& input)
    {
        ZuSBESectionBarEO* built = nullptr;
        if (!ZuSBEService::createSBEEntityObject(&member.context(), &member.builder(), &input, &built))
            qFatal("no section was built");
        section.reset(built);
        return *section;
    }
    void recalculate() { ZuSBEViewerService::calcSectionEditData(section.get(), nullptr); }
    void draw(const QString& name)
    {
        SceneFixture(*section).paint().save(PICTURE_FOLDER "/" + name + ".png");
    }

    SectionFixture member;
    ZuSBEDetailBarInfoInputModel model;
    std::unique_ptr<ZuSBESectionBarEO> section;
};

using Texts = std::multiset<std::string>;

inline QString inWords(const hxr::CVec2<double>& place)
{
    return formatFloat("0.##", place.x) + " " + formatFloat("0.##", place.y);
}

inline Texts pointBarsOf(const ZuSBESectionBarEO& section) // "1C20 -155 255"
{
    Texts texts;
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        texts.insert((bar->getSBEBarInfo()->getAsString() + " " + inWords(bar->getPoint(0))).toStdString());
    return texts;
}

inline Texts
lineBarsOf(const ZuSBESectionBarEO& section) // by two corners of their boxes: "-170 -270 170 270"
{
    Texts texts;
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        hxr::CBox2<double> box;
        for (int i = 0; i < bar->getLineCount(); ++i)
            box.Unite(bar->getLine(i)->Box());
        texts.insert((inWords(box.minPt) + " " + inWords(box.maxPt)).toStdString());
    }
    return texts;
}
