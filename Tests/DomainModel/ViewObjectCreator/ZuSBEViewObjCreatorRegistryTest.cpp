/*
 * Checks how the registry chooses a builder and in which order it fills a view model. A builder
 * can be registered for a kind of object in general, or for one element type and kind. A stub that
 * leaves its text in the model shows which builder ran and when. The later tests read the orders
 * and builders of the editor's own element types instead.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"

#include <gtest/gtest.h>

namespace {

// No member and no view object of the editor, so that other tests see nothing of what is registered here.
constexpr EnElmentType kSomeElement = 900;
constexpr ZuSBEVOType kSomeKind = ZuSBEVOType(1);
constexpr ZuSBEVOType kOtherKind = ZuSBEVOType(2);
// Stands in an order without ever being registered, to show that such a kind is passed over.
constexpr ZuSBEVOType kKindWithoutBuilder = ZuSBEVOType(4);

// Appends one object that carries the builder's text.
class LabellingBuilder : public IZuSBEViewObjBuilder
{
public:
    using IZuSBEViewObjBuilder::createViewObject;
    explicit LabellingBuilder(const QString& text) : m_text(text) {}
    bool createViewObject(ZuSBESectionBarEO*, ZuSBEViewModel* viewModel) override
    {
        auto vo = std::make_unique<ZuSBEBaseVO>(kSomeKind);
        vo->setDescription(m_text);
        viewModel->addViewObject(std::move(vo));
        return true;
    }

private:
    QString m_text;
};

QStringList texts(const ZuSBEViewModel& viewModel)
{
    QStringList result;
    for (const auto& vo : viewModel.getViewObjects())
        result += vo->getDescription();
    return result;
}

TEST(ViewObjCreatorRegistry, BuildsTheModelAnewInTheOrderOfTheElement)
{
    registeViewObjCreator(kSomeKind, std::make_unique<LabellingBuilder>("for all"));
    registeViewObjCreator(kOtherKind, std::make_unique<LabellingBuilder>("replaced"));
    // A second registration for the same kind takes the place of the first, so the text "replaced"
    // must not turn up.
    registeViewObjCreator(kOtherKind, std::make_unique<LabellingBuilder>("for all, too"));
    // For this element the builder goes before the common one of the same kind.
    registeViewObjCreator(kSomeElement, kSomeKind, std::make_unique<LabellingBuilder>("its own"));
    const int order[] = {kOtherKind, kKindWithoutBuilder, kSomeKind};
    setViewObjBuildOrder(kSomeElement, order, 3);

    // Null for context and builder will do, because the stub does not look at the section. The
    // element type set next decides which builders run.
    ZuSBESectionBarEO section(nullptr, nullptr, 0);
    section.setElementType(kSomeElement);
    ZuSBEViewModel viewModel;
    createViewObjects(&section, &viewModel);
    // Repeated on purpose: building the whole model clears it first, so two texts are expected and
    // not four.
    createViewObjects(&section, &viewModel);
    EXPECT_EQ(texts(viewModel), (QStringList{"for all, too", "its own"}));

    section.setElementType(kSomeElement + 1);
    // Building a single kind appends to the model instead of clearing it. The next element type
    // has no builder of its own, so the common "for all" runs, and the kind without a builder adds
    // nothing.
    createViewObjects(&section, kSomeKind, &viewModel);
    createViewObjects(&section, kKindWithoutBuilder, &viewModel);
    EXPECT_EQ(texts(viewModel), (QStringList{"for all, too", "its own", "for all"}));
}

TEST(ViewObjCreatorRegistry, ElementsWithoutAnOrderUseTheCommonOne)
{
    // The orders are equal even though the next test expects VOHoopBarInfoLabel for a column and
    // not for Elment_None. That difference comes from the registered builders, not from the order.
    EXPECT_EQ(getViewObjBuildOrder(Elment_None), getViewObjBuildOrder(Elment_Column));
}

TEST(ViewObjCreatorRegistry, EachKindOfMemberBuildsItsOwnObjects)
{
    const struct
    {
        QList<EnElmentType> elementTypes;
        QList<int> afterBars;
    } cases[] = {
        {{Elment_Column}, {VOBarGroupLabel, VOBarEditLabel, VOHoopBarInfoLabel}},
        {{Elment_Column2, Elment_None}, {VOBarGroupLabel, VOBarEditLabel}},
        {{Elment_CustomLine, Elment_Coping, Elment_Eave, Elment_Parapet},
         {VOLineEndBarLabel, VOBarGroupLabel, VOBarEditLabel}},
        {{Elment_RF}, {VOLineEndBarLabel, VOBarGroupLabel, VOBarEditLabel, VOPolyLine}},
    };
    for (const auto& [elementTypes, afterBars] : cases) {
        for (const EnElmentType elementType : elementTypes) {
            QList<int> built;
            for (const int type : getViewObjBuildOrder(elementType)) {
                // Leaves out kinds that are in the order but have no builder for this element
                // type, so the list holds what would really be built.
                if (getViewObjCreator(elementType, ZuSBEVOType(type)))
                    built.append(type);
            }
            EXPECT_EQ(built, QList<int>({VOBackground, VOSizeLabel, VOPointBar, VOLineBar}) + afterBars)
                << "element type " << elementType;
        }
    }
}

} // namespace
