/*
 * Checks the size labels of a section: their texts, their distance from the outline and what
 * happens when there is nothing to measure. The helpers override the section type of a loaded
 * sample member and read its labels back as one string, so that a case is a member, a type and the
 * expected sizes. Every test builds from a fresh view model.
 */
#include "DomainModel/ViewObjectCreator/ZuSBESizeLabelVOBuilder.h"

#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBESizeLabelVO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// The descriptions in order: "400 600 400 600".
std::string sizesOf(SectionFixture& member)
{
    ZuSBEViewModel viewModel;
    createViewObjects(&member.section(), VOSizeLabel, &viewModel);
    QStringList sizes;
    for (const auto& vo : viewModel.getViewObjects()) {
        // The order key has to equal the place in the list, counted from 0; sizes holds as many
        // texts as labels were read so far.
        EXPECT_EQ(vo->getOrderKey(), sizes.size());
        sizes.append(vo->getDescription());
    }
    return sizes.join(' ').toStdString();
}

void setSectionType(SectionFixture& member, TQVSectionType type)
{
    // The whole info is copied, changed and set back, so that its other fields keep their values.
    ZuSBESectionInfo info = member.section().getSectionInfo();
    info.type = type;
    member.section().setSectionInfo(info);
}

} // namespace

TEST(ZuSBESizeLabelVOBuilderTest, MeasuresByMemberAndSectionType)
{
    // The type alone can switch the labels off: the rectangular column has four as
    // SectionIrregular but none as SectionRectangle, whereas the parapet keeps two as a rectangle.
    // The circle gives 300 with either of its types.
    const struct
    {
        const char* name;
        int member;
        TQVSectionType type;
        const char* sizes;
    } cases[] = {
        {"column", sample::kRectangularColumn, SectionIrregular, "400 600 400 600"},
        {"column as a rectangle", sample::kRectangularColumn, SectionRectangle, ""},
        {"rectangle as a circle", sample::kRectangularColumn, SectionCircle, ""},
        {"column not read yet", sample::kRectangularColumn, SectionNone, ""},
        {"L-shaped column", sample::kLShapedColumn, SectionIrregular, "800 300 500 500 300 800"},
        {"circle", sample::kCircularColumn, SectionCircle, "300"},
        {"circle as it is loaded", sample::kCircularColumn, SectionIrregular, "300"},
        {"parapet", sample::kParapet, SectionIrregular, "150 900 150 900"},
        {"parapet as a rectangle", sample::kParapet, SectionRectangle, "150 900"},
        {"air defence", sample::kAirDefence, SectionIrregular, ""},
    };
    for (const auto& [name, id, type, sizes] : cases) {
        // Loaded anew for each case, since setSectionType changes the section.
        SectionFixture member(id);
        setSectionType(member, type);
        EXPECT_EQ(sizesOf(member), sizes) << name;
    }
}

TEST(ZuSBESizeLabelVOBuilderTest, MakesRoomForEditLabelsOfRectanglesOnly)
{
    const auto offsetsOf = [](int id) {
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), VOSizeLabel, &viewModel);
        const std::vector<ZuSBEBaseVO*> labels = viewModel.getViewObjByType(VOSizeLabel);
        // Label 0 of the rectangular column ends at 80 by the call with true. Label 1 ends at 40
        // like the untouched ones, as its call passes false.
        offsetSizeLabels(labels, 0, 2, true);
        offsetSizeLabels(labels, 1, 2, false);
        std::vector<double> offsets;
        for (const ZuSBEBaseVO* label : labels)
            offsets.push_back(static_cast<const ZuSBESizeLabelVO*>(label)->getPolyLabel()->getOffsetDist());
        return offsets;
    };
    EXPECT_EQ(offsetsOf(sample::kRectangularColumn), (std::vector<double>{80, 40, 40, 40}));
    // With the six labels of an L-shape neither call has an effect.
    EXPECT_EQ(offsetsOf(sample::kLShapedColumn), std::vector<double>(6, 40));
}

TEST(ZuSBESizeLabelVOBuilderTest, MissingParts)
{
    SectionFixture column(sample::kRectangularColumn);
    ZuSBESizeLabelVOBuilder builder;
    ZuSBEViewModel viewModel;
    EXPECT_FALSE(builder.createViewObject(static_cast<ZuSBESectionBarEO*>(nullptr), &viewModel));
    EXPECT_FALSE(builder.createViewObject(&column.section(), nullptr));
    // A section without a context or without an outline counts as done with nothing to show, so
    // the result is true although no label is made. Only a missing section or model gives false
    // here.
    ZuSBESectionBarEO withoutContext(nullptr, &column.builder(), 0);
    EXPECT_TRUE(builder.createViewObject(&withoutContext, &viewModel));
    ZuSBESectionBarEO withoutOutline(&column.context(), &column.builder(), 0);
    EXPECT_TRUE(builder.createViewObject(&withoutOutline, &viewModel));
    EXPECT_TRUE(viewModel.getViewObjects().empty());
}
