/*
 * Rebuilds an opened section as a bar container, so that both models can be compared on the same
 * input. The names of the geometry objects are written out first, then the outline is copied, and
 * then every bar with its description, hooks and end bars. The outline comes before the bars
 * because their formulas refer to its guide lines. makeContainer() and makeBarInfo() do the parts
 * that need no opened section and can be used alone.
 */
#include "Support/ContainerOfSection.h"

#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBETieBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseColumnBarContainer.h"
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBECommonData/ZuEdoParamComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "Support/SectionFixture.h"

namespace {

// Passes one flat list with a name for each object, bar after bar, so the list has to keep the
// order in which the section holds its bars and their objects. What is not a point is taken for a
// line.
void writeNamesOut(ZuSBESectionBarEO& section)
{
    QStringList names;
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        for (const ZuSBESelectableObj* object : bar->getGeoObjs()) {
            const auto* point = dynamic_cast<const ZuAssistPoint*>(object);
            names.append(point ? point->getName() : static_cast<const ZuAssistLine*>(object)->getName());
        }
    }
    section.recalcAllBarAssistObject(names);
}

void copyOutline(ZuSBEPolygonManager& from, ZuSBEBaseBarContainer& container)
{
    ZuSBEPolyManager& manager = *container.polyManager();
    manager.syncSectionPoly(from.getPolygon(), {});
    manager.creatHorizontalPolyLines();
    manager.createGuildLines();
    container.setPolyDefBhc();
    // The offsets go in after the guide lines are created and before calcGuildObjects(), so that
    // the calculation uses them.
    for (int side = 0; side < int(from.bhcs().size()); ++side)
        manager.setOffsetForSeg(from.getOffsetForSeg(side), side);
    manager.calcGuildObjects();
    manager.createSideLines();
}

std::unique_ptr<ZuSBEBarInfo> copyOfInfo(const ZuSBEBarEO& bar, EnElmentType type)
{
    // Goes through the text: the description is parsed anew, so the copy shares no info object
    // with the original, and a text that the parser refuses stops the program.
    return makeBarInfo(type, bar.getSBEBarInfo()->getAsString(), bar.isPoint());
}

std::unique_ptr<ZuSBEBar> copyOf(const ZuSBEPointBarEO& bar, EnElmentType type)
{
    auto copy = std::make_unique<ZuSBEPointBar>(bar.getSBEID(), copyOfInfo(bar, type), bar.getGeoObjs(),
                                                bar.getMultiFormula());
    copy->setIsByNum(bar.getIsByNum());
    copy->setHaveStartEnd(bar.getHaveStartEnd());
    return copy;
}

std::unique_ptr<ZuSBELineEndBar> copyOf(const ZuSBELineEndBarEO& endBar, ZuSBELineBar& owner)
{
    // The end bar keeps a pointer to its owner, so the line bar has to exist first. It lies on the
    // heap and does not move when its unique_ptr is returned.
    auto copy = std::make_unique<ZuSBELineEndBar>(&owner, endBar.getGeoObjs(), endBar.isStart());
    copy->setFormula(endBar.getFormula());
    copy->setLaeOrLa(endBar.getLaeOrLa());
    return copy;
}

std::unique_ptr<ZuSBEBar> copyOf(const ZuSBELineBarEO& bar, ZuSBEBaseBarContainer& container)
{
    std::unique_ptr<ZuSBEBarInfo> info = copyOfInfo(bar, container.elementType());
    std::unique_ptr<ZuSBELineBar> copy;
    // A tie is a line bar too, so it has to be recognised before the general case. It takes over
    // the ids of its two point bars, not the bars themselves, which belong to the section.
    if (const auto* tie = dynamic_cast<const ZuSBETieBarEO*>(&bar))
        copy = std::make_unique<ZuSBETieBar>(bar.getSBEID(), std::move(info), bar.getGeoObjs(),
                                             bar.getIsHoopBar(), bar.getMaxPointBarDiameter(), &container,
                                             tie->getRefPointBar(true)->getSBEID(),
                                             tie->getRefPointBar(false)->getSBEID());
    else
        copy = std::make_unique<ZuSBELineBar>(bar.getSBEID(), std::move(info), bar.getGeoObjs(),
                                              bar.getIsHoopBar(), bar.getMaxPointBarDiameter(), &container);
    copy->setSegPolyType(bar.getSegPolyType());
    copy->setOutsideBar(bar.getIsOutsideBar());
    copy->barArr(bar.getbarArr());
    copy->setStartHook(bar.getStartHook());
    copy->setEndHook(bar.getEndHook());
    if (bar.getZuSBEStartEndBar())
        copy->setZuSBEStartEndBar(copyOf(*bar.getZuSBEStartEndBar(), *copy));
    if (bar.getZuSBEEndEndBar())
        copy->setZuSBEEndEndBar(copyOf(*bar.getZuSBEEndEndBar(), *copy));
    return copy;
}

} // namespace

std::unique_ptr<ZuSBEBaseBarContainer> makeContainer(EnElmentType type, pelk::IElement* element)
{
    // Without an element there are neither settings nor complex data, and the container is left
    // with null for both.
    auto* settings = element ? new ZuRebarSettingData(element) : nullptr;
    std::unique_ptr<ZuSBEBaseBarContainer> container;
    if (isColumnElementType(type))
        container = std::make_unique<ZuSBEBaseColumnBarContainer>(type, element, settings);
    else
        container = std::make_unique<ZuSBEBaseBarContainer>(type, element, settings, kCurrentSBEVersion);
    if (element)
        container->setComplexData(new ZuEdoParamComplexData(element, settings)); // takes both over
    return container;
}

// Never returns null, as a refused text ends the program. The type of member selects the class of
// the description, and in a column a line bar is also marked as a hoop: "C10@100" is read there as
// a hoop, elsewhere as a line bar.
std::unique_ptr<ZuSBEBarInfo> makeBarInfo(EnElmentType type, const QString& text, bool isPointBar)
{
    std::unique_ptr<ZuSBEBarInfo> info;
    ZuSBEBarInfoRecord record{text, isPointBar ? PointBar : LineBar};
    if (isColumnElementType(type)) {
        info = std::make_unique<ZuSBEColumnBarInfo>();
        if (!isPointBar)
            record.type = ZuSBEBarType(ZuSBEColumnBarInfo::kHoopType);
    } else if (isRFElementType(type)) {
        info = std::make_unique<ZuSBERFBarInfo>();
    } else {
        info = std::make_unique<ZuSBECustomLineBarInfo>();
    }
    QString error;
    if (!info->setAsRecord(&record, error, false))
        qFatal("%s is refused: %s", qPrintable(text), qPrintable(error));
    return info;
}

std::unique_ptr<ZuSBEBaseBarContainer> containerOfSection(SectionFixture& opened)
{
    ZuSBESectionBarEO& section = opened.section();
    // This works on the opened section itself, and comes first because the copies are made from
    // its geometry objects.
    writeNamesOut(section);

    auto container = makeContainer(section.getElementType(), opened.element());
    container->setSBECurVersion(section.getSBECurVersion());
    copyOutline(opened.outline(), *container);
    for (const ZuSBEBarEO* bar : section.getAllBarsByIDOrder()) {
        if (const auto* pointBar = dynamic_cast<const ZuSBEPointBarEO*>(bar))
            container->addBar(copyOf(*pointBar, section.getElementType()));
        else
            container->addBar(copyOf(static_cast<const ZuSBELineBarEO&>(*bar), *container));
    }
    // Nothing here asks for the bars to be calculated, as ContainerFixture does after each
    // addBar(); that is left to the caller.
    return container;
}
