/*
 * Checks that a section bar model is stored under its document and element id together and can be
 * taken away again, and that an element's type is its category. Get returns a bare pointer to the
 * very object that was set, or null if there is none.
 */
#include "Rebar/IZuSectionBarModel.h"

#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"

#include <gtest/gtest.h>

using zu::IZuSectionBarModel;

TEST(IZuSectionBarModel, isKeptForItsElementOnly)
{
    pelk::Document document;
    const pelk::ElementId id(5);
    EXPECT_FALSE(IZuSectionBarModel::Get(&document, id));

    const auto model = std::make_shared<const IZuSectionBarModel>();
    IZuSectionBarModel::Set(&document, id, model);
    EXPECT_EQ(IZuSectionBarModel::Get(&document, id), model.get());
    // Another id in the same document must not find the model.
    EXPECT_FALSE(IZuSectionBarModel::Get(&document, pelk::ElementId(6)));

    // Null serves as removal; there is no separate call for it here.
    IZuSectionBarModel::Set(&document, id, nullptr);
    EXPECT_FALSE(IZuSectionBarModel::Get(&document, id));
}

TEST(IZuSectionBarModel, refusesWhatIsNoElement)
{
    pelk::Document document;
    const auto model = std::make_shared<const IZuSectionBarModel>();
    // A default id names no element. Both calls must do nothing, and the lookups with the same
    // keys then find nothing.
    IZuSectionBarModel::Set(&document, pelk::ElementId(), model);
    IZuSectionBarModel::Set(nullptr, pelk::ElementId(5), model);
    EXPECT_FALSE(IZuSectionBarModel::Get(&document, pelk::ElementId()));
    EXPECT_FALSE(IZuSectionBarModel::Get(nullptr, pelk::ElementId(5)));
}

TEST(RebarUtil, elementTypeIsTheCategory)
{
    pelk::Document document;
    const pelk::Element element(&document, pelk::ElementId(1), Elment_RF);
    EXPECT_EQ(zu::RebarUtil::GetElementType(&element), Elment_RF);
    EXPECT_EQ(zu::RebarUtil::GetElementType(nullptr), 0);
}
