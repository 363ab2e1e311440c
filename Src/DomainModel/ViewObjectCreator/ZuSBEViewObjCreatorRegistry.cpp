/*
 * Keeps builders by element type and kind of view object, and a list of kinds for each element
 * type, then uses both to fill a view model. createViewObjects walks the list of the section's
 * element type and asks getViewObjCreator for a builder at each step. Both lookups fall back to
 * the entry under kEveryOtherElement when the element type has none of its own. All access goes
 * through registry(), because static constants in several source files store into it during
 * loading.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/ElementType.h"

#include <QMap>

#include <map>

namespace {

struct Registry
{
    std::map<std::pair<EnElmentType, ZuSBEVOType>, std::unique_ptr<IZuSBEViewObjBuilder>> builders;
    QMap<EnElmentType, QList<int>> buildOrders;
};

// Made by the first builder or order that is stored: which source file's constants are set first is open.
Registry& registry()
{
    static Registry theRegistry;
    return theRegistry;
}

// The setters are chained by &&, so each must answer true or the orders after it would not be
// stored. An order of its own replaces the general one as a whole: a kind left out of it is not
// made for that element type.
const bool kOrdersAreSet =
    setViewObjBuildOrder(kEveryOtherElement, {VOBackground, VOSizeLabel, VOPointBar, VOLineBar,
                                              VOBarGroupLabel, VOBarEditLabel, VOHoopBarInfoLabel}) &&
    setViewObjBuildOrders(kCustomLineElementTypes,
                          {VOBackground, VOSizeLabel, VOElevationLabel, VOPointBar, VOLineBar,
                           VOLineEndBarLabel, VOBarGroupLabel, VOBarEditLabel}) &&
    setViewObjBuildOrder(Elment_RF, {VOBackground, VOSizeLabel, VOElevationLabel, VOPointBar, VOLineBar,
                                     VOLineEndBarLabel, VOBarGroupLabel, VOBarEditLabel, VOPolyLine});

IZuSBEViewObjBuilder* findBuilder(EnElmentType elementType, ZuSBEVOType type)
{
    // Searching with find keeps a failed lookup from storing an empty builder, as operator[]
    // would.
    const auto found = registry().builders.find({elementType, type});
    return found == registry().builders.end() ? nullptr : found->second.get();
}

} // namespace

void createViewObjects(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel)
{
    // Both pointers must be valid, as neither is checked here. Clearing comes first because the
    // builders only add to the model.
    viewModel->clear();
    for (const int type : getViewObjBuildOrder(section->getElementType()))
        createViewObjects(section, ZuSBEVOType(type), viewModel);
}

void createViewObjects(ZuSBESectionBarEO* section, ZuSBEVOType type, ZuSBEViewModel* viewModel)
{
    // A kind without a builder is skipped silently. The builder's answer is dropped too, so one
    // that fails does not keep the following kinds from being made.
    if (IZuSBEViewObjBuilder* builder = getViewObjCreator(section->getElementType(), type))
        builder->createViewObject(section, viewModel);
}

void createViewObject(EnElmentType elementType, ZuSBEVOType type, ZuSBEBarEO* bar, ZuSBEViewModel* viewModel)
{
    if (IZuSBEViewObjBuilder* builder = getViewObjCreator(elementType, type))
        builder->createViewObject(bar, viewModel);
}

bool registeViewObjCreator(ZuSBEVOType type, std::unique_ptr<IZuSBEViewObjBuilder> builder)
{
    return registeViewObjCreator(kEveryOtherElement, type, std::move(builder));
}

bool registeViewObjCreator(EnElmentType elementType, ZuSBEVOType type,
                           std::unique_ptr<IZuSBEViewObjBuilder> builder)
{
    // A second builder for the same pair destroys the first, and pointers lent by
    // getViewObjCreator before that would dangle.
    registry().builders[{elementType, type}] = std::move(builder);
    return true;
}

IZuSBEViewObjBuilder* getViewObjCreator(EnElmentType elementType, ZuSBEVOType type)
{
    IZuSBEViewObjBuilder* own = findBuilder(elementType, type);
    // For VOSizeLabel, Elment_RF gets the builder stored under its own type, while a type without
    // an entry gets the general one.
    return own ? own : findBuilder(kEveryOtherElement, type);
}

bool setViewObjBuildOrder(EnElmentType elementType, const QList<int>& voTypes)
{
    registry().buildOrders[elementType] = voTypes;
    return true;
}

bool setViewObjBuildOrders(const QList<EnElmentType>& elementTypes, const QList<int>& voTypes)
{
    for (const EnElmentType elementType : elementTypes)
        setViewObjBuildOrder(elementType, voTypes);
    return true;
}

bool setViewObjBuildOrder(EnElmentType elementType, const int* voTypes, int count)
{
    return setViewObjBuildOrders(&elementType, 1, voTypes, count);
}

bool setViewObjBuildOrders(const EnElmentType* elementTypes, int elementCount, const int* voTypes, int count)
{
    // The arrays are copied into lists, so they need to live only during the call; the counts must
    // not exceed their lengths.
    return setViewObjBuildOrders(QList<EnElmentType>(elementTypes, elementTypes + elementCount),
                                 QList<int>(voTypes, voTypes + count));
}

QList<int> getViewObjBuildOrder(EnElmentType elementType)
{
    const auto& orders = registry().buildOrders;
    return orders.value(elementType, orders.value(kEveryOtherElement));
}
