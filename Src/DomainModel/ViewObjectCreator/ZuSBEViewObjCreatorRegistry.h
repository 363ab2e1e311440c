// Which builder makes the view objects of a kind for a type of element, and in which order they are made.
// Builders and orders are stored while the library loads and only read afterwards; the registry owns the builders.
// Only hosts call createViewObject.

#pragma once

#include "DomainModel/ViewObjectCreator/IZuSBEViewObjBuilder.h"
#include "DomainModel/ViewObjects/ZuSBEVOType.h"
#include "Rebar/ZuRebarTypes.h"

#include <QList>

#include <memory>

// Makes the view model anew. Every object in it dies.
void createViewObjects(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel);
// Appends the objects of one kind; remove the former ones first.
void createViewObjects(ZuSBESectionBarEO* section, ZuSBEVOType type, ZuSBEViewModel* viewModel);
void createViewObject(EnElmentType elementType, ZuSBEVOType type, ZuSBEBarEO* bar, ZuSBEViewModel* viewModel);

// A builder for all types of elements, and one that replaces it for a single type. They answer true, so that a
// static constant can be set by them.
bool registeViewObjCreator(ZuSBEVOType type, std::unique_ptr<IZuSBEViewObjBuilder> builder);
bool registeViewObjCreator(EnElmentType elementType, ZuSBEVOType type,
                           std::unique_ptr<IZuSBEViewObjBuilder> builder);
template <class Builder>
bool registeViewObjCreators(const QList<EnElmentType>& elementTypes, ZuSBEVOType type)
{
    for (const EnElmentType elementType : elementTypes)
        registeViewObjCreator(elementType, type, std::make_unique<Builder>());
    return true;
}
IZuSBEViewObjBuilder* getViewObjCreator(EnElmentType elementType, ZuSBEVOType type); // lent; null without one

inline constexpr EnElmentType kEveryOtherElement = -1;
bool setViewObjBuildOrder(EnElmentType elementType, const QList<int>& voTypes);
bool setViewObjBuildOrders(const QList<EnElmentType>& elementTypes, const QList<int>& voTypes);
bool setViewObjBuildOrder(EnElmentType elementType, const int* voTypes, int count);
bool setViewObjBuildOrders(const EnElmentType* elementTypes, int elementCount, const int* voTypes, int count);
QList<int> getViewObjBuildOrder(EnElmentType elementType);
