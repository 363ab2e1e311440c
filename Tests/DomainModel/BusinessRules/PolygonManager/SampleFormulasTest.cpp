// Stored sections name guide lines and guide points in their formulas.

#include "TestSection.h"

#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

TEST(SampleFormulas, GiveTheStoredPositions)
{
    SampleSections samples;
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        const auto* stored = zu::IZuSectionBarModel::Get(samples.document(), pelk::ElementId(id));
        const hxr::CRefPtr<hxr::CPolygon> outline(creatPolyFromProp(samples.element(id)));
        TestSection section(zu::RebarUtil::GetElementType(samples.element(id)));
        section.manager.syncSectionPoly(outline.get(), -outline->Box().Center());
        section.manager.loadBHCFormulaFromStream(stored->barData.get());
        section.manager.calcSectionPoly();

        for (const auto& bar : stored->barData->pointBars) {
            for (const auto& point : bar->points) {
                QString formula = QString::fromStdWString(point->formula);
                SCOPED_TRACE(QString("%1: %2").arg(id).arg(formula).toStdString());
                hxr::CVec2<double> position;
                EXPECT_TRUE(section.manager.parsePoint(formula, position));
                EXPECT_NEAR(position.x, point->position.GetX(), 0.001);
                EXPECT_NEAR(position.y, point->position.GetY(), 0.001);
            }
        }
    }
}
