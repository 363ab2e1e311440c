/*
 * Checks what a section holds after it is loaded from its element: bars, next free id, outline,
 * cover of the edges and elevation label. Most tests change what is stored, either the bar model
 * on the element or the outline of the member, and then load. An outline has to be changed before
 * the fixture is built, while a bar model can be replaced later and read by another
 * loadFromStream. Bad input is expected to leave a warning and a section that can still be used.
 */
#include "DomainModel/InputObject/ZuSBEBaseInputModel.h"
#include "Modeling/DebugMessageMgr.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

#include <limits>

TEST(LoadingASection, ReplacesWhatWasThere)
{
    SectionFixture column(sample::kRectangularColumn);
    // The hoop is in the middle of an edit when the section is loaded again. Afterwards there are
    // six point bars and one hoop, not twice as many, and the next id is one above the hoop's 7.
    column.lineBar(7).setEditingEndPart(RUVEditingStart);
    EXPECT_TRUE(column.section().loadFromStream(column.element()));
    EXPECT_EQ(column.section().getPointBars().size(), 6u);
    EXPECT_EQ(column.section().getLineBars().size(), 1u);
    EXPECT_EQ(column.section().getNextBarID(), 8);
}

TEST(LoadingASection, AnElementWithoutBarsHasItsOutline)
{
    SectionFixture column(sample::kRectangularColumn);
    // An empty model takes the place of the stored one, so the load finds an element but no bars.
    auto model = std::make_shared<zu::IZuSectionBarModel>();
    zu::IZuSectionBarModel::Set(column.samples().document(), column.element()->GetElementId(), model);
    ZuSBESectionBarEO& section = column.section();
    section.setbarLabelsData(nullptr);
    EXPECT_TRUE(section.loadFromStream(column.element()));
    EXPECT_TRUE(section.getAllBars().empty());
    EXPECT_TRUE(section.getSectionPolygon());
    EXPECT_FALSE(section.getSBEPolygonMgr()->getPolygon());
    EXPECT_EQ(section.getNextBarID(), 8) << "ids are never given twice";

    // The recorder must exist before the call whose warning it is to catch.
    const pelk::DebugWarningRecorder warnings;
    EXPECT_FALSE(section.loadFromStream(nullptr));
    EXPECT_TRUE(warnings.contains("ZuSBESectionBarEO::loadFromStream", "pElement为空"));
}

TEST(LoadingASection, SkipsMissingRecordsAndIdsInUse)
{
    SectionFixture column(sample::kRectangularColumn);
    // The bar data is copied before it is changed, so the section's present data keeps its lists
    // and its next id.
    auto data = std::make_shared<zu::IZuSectionBarData>(*column.section().getbarLabelsData()->barData);
    data->pointBars.push_back(nullptr);
    data->lineBars.insert(data->lineBars.begin(), nullptr);
    // Bars up to 7 exist, so handing out 3 would give an id twice. The load goes on from the
    // highest one instead: 7 + 1 = 8.
    data->nextBarId = 3;
    auto model = std::make_shared<zu::IZuSectionBarModel>(*column.section().getbarLabelsData());
    model->barData = data;
    zu::IZuSectionBarModel::Set(column.samples().document(), column.element()->GetElementId(), model);

    const pelk::DebugWarningRecorder warnings;
    EXPECT_TRUE(column.section().loadFromStream(column.element()));
    EXPECT_EQ(column.section().getAllBars().size(), 7u);
    // One warning for each of the two null records. The seven real bars around them are loaded all
    // the same.
    EXPECT_EQ(warnings.count(), 2);
    EXPECT_EQ(column.section().getNextBarID(), 8) << "the stored one is in use";

    // Copying the data copied only the pointers to its records, so this record is copied too
    // before its id changes. The model needs no new data, as its barData is this same object.
    auto damaged = std::make_shared<zu::IZuSectionPointBar>(*data->pointBars.front());
    // One more than the largest int would overflow, so here the next id cannot simply be the
    // highest plus one.
    damaged->id = std::numeric_limits<int>::max();
    data->pointBars.front() = damaged;
    EXPECT_TRUE(column.section().loadFromStream(column.element()));
    EXPECT_GT(column.section().getNextBarID(), 7) << "can be counted on";
}

// The outline is 400.0 by 600.8 from (-100, -301): its centre (100, -0.6) is cut to (100, 0).
TEST(LoadingASection, PutsTheOutlineWhereTheStoredBarsAre)
{
    // The samples get the new outline first, because the fixture takes them over and loads the
    // section from them.
    auto samples = std::make_unique<SampleSections>();
    const hxr::CRefPtr<hxr::CPolygon> outline(tqv::createRectangle(400, 600.8, {100, -0.6}));
    samples->members().setOutline(pelk::ElementId(sample::kRectangularColumn), *outline);
    SectionFixture column(std::move(samples), sample::kRectangularColumn);
    // Shifting by the cut centre (100, 0) moves the left edge from -100 to -200 and leaves the
    // bottom at -301. With the uncut centre the bottom would come to -300.4.
    EXPECT_NEAR(column.outline().getPolygon()->Box().minPt.x, -200, 1e-9);
    EXPECT_NEAR(column.outline().getPolygon()->Box().minPt.y, -301, 1e-9);
}

// The building model gave the member more edges while the editor was closed.
TEST(LoadingASection, NewEdgesHaveTheirCover)
{
    for (const int id : {sample::kRectangularColumn, sample::kParapet, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        auto samples = std::make_unique<SampleSections>();
        // An L shape with six corners and so six edges. Edges beyond those of a stored rectangle
        // have no cover of their own and must get the default formula.
        const hxr::CPolygon outline({{0, 0}, {900, 0}, {900, 400}, {400, 400}, {400, 900}, {0, 900}});
        samples->members().setOutline(pelk::ElementId(id), outline);
        SectionFixture member(std::move(samples), id);
        for (int edge = 0; edge < 6; ++edge) {
            EXPECT_GE(member.outline().getOffsetForSeg(edge), 25) << edge;
            EXPECT_EQ(member.outline().bhcsFormula().at(edge), DEFAULT_GUIDE_OFFSET_FORMULA) << edge;
        }
    }
}

TEST(LoadingASection, TheElevationLabelCountsFromTheOutline)
{
    struct Case
    {
        const char* name;
        int sample;
        const char* top;
        const char* bottom;
        const char* label;
    };
    // The outline counts in millimetres, the label in metres. Half of the parapet's 900 is added
    // as 0.45. For the column, half of 600 is taken off both levels: 0 - 0.3 at the top and 1 -
    // 0.3 = 0.7 at the bottom.
    static constexpr Case kCases[] = {
        {"parapet from its bottom, 900 high", sample::kParapet, "层顶标高", "层顶标高", "Ht+0.45"},
        {"column from its top", sample::kRectangularColumn, "层顶标高", "层底标高+1", "Ht-0.3/Hb+0.7"},
        {"unreadable", sample::kRectangularColumn, "?", "层底标高", "old"},
    };
    for (const Case& c : kCases) {
        SCOPED_TRACE(c.name);
        SectionFixture member(c.sample);
        ZuSBESectionBarEO& section = member.section();
        section.updateElevationInfoByProp({c.top, c.bottom});
        EXPECT_EQ(section.getElevationInfo().label, "") << "there is none to rewrite";

        // Only a label that has a text is rewritten, so one is set before the second call. If the
        // levels cannot be read the old text stays, but the new top is stored even then.
        ZuSBEElevationInfo info;
        info.setElevationLabelText("old");
        section.setElevationInfo(info);
        section.updateElevationInfoByProp({c.top, c.bottom});
        EXPECT_EQ(section.getElevationInfo().label, c.label);
        EXPECT_EQ(section.getElevationInfo().top, c.top);
    }
}
