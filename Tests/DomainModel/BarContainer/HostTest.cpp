// The whole way of a host that calculates a column without the editor.

#include "Common/KMemoryStream.h"
#include "DomainModel/BarContainer/Bars/ZuSBEBarGroup.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseColumnBarContainer.h"
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"
#include "DomainModel/BarContainer/Outline/TestContainer.h"
#include "DomainModel/ZuSBECommonData/ZuEdoParamComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Support/SampleSections.h"

namespace {

std::unique_ptr<ZuSBEBarInfo> described(const QString& text, int type)
{
    auto info = std::make_unique<ZuSBEColumnBarInfo>();
    ZuSBEBarInfoRecord record{text, ZuSBEBarType(type)};
    QString error;
    EXPECT_TRUE(info->setAsRecord(&record, error, false));
    return info;
}

} // namespace

TEST(BarContainerHost, LaysOutAColumnAndFollowsItsOutline)
{
    // Declared before the column, so the element that the column points to outlives it.
    SampleSections host;
    pelk::IElement* element = host.element(sample::kRectangularColumn);
    auto* settings = new ZuRebarSettingData(element);
    ZuSBEBaseColumnBarContainer column(Elment_Column, element, settings);
    column.setComplexData(new ZuEdoParamComplexData(element, settings));

    // The outline is that of the outside of the hoops.
    const hxr::CRefPtr<hxr::CPolygon> outline(tqv::createRectangle(500, 400, {}));
    // The outline goes in first, because the formulas below are resolved against the guide lines
    // made from it.
    column.calcBarsWithNewSectionPoly(outline.get());
    ZuSBEPolyManager& manager = *column.polyManager();

    // The order matters: places 0 to 3 are the corners in turn round the outline, which the hoop
    // path below relies on. Place 4 is the middle of side G0.
    const QStringList places = {"G3|G0|I0", "G0|G1|I0", "G1|G2|I0", "G2|G3|I0", "G0|M"};
    for (int id = 0; id < places.size(); ++id) {
        const QList<ZuSBESelectableObj*> point = {manager.getGeoPointByFormula(places[id], true)};
        column.addBar(
            std::make_unique<ZuSBEPointBar>(id, described(id < 4 ? "1C20" : "1C16", PointBar), point, ""));
    }
    QList<ZuSBESelectableObj*> path;
    // The remainder closes the path: the fourth line runs from corner 3 back to corner 0.
    for (int from = 0; from < 4; ++from) {
        const QString beside = R"(((%1)\(%2)\L)\(0\5\L)\\AP)";
        path.append(manager.getGeoLineByFormula(beside.arg(places[from], places[(from + 1) % 4]), true));
    }
    auto newHoop = std::make_unique<ZuSBELineBar>(5, described("C10@100/200", ZuSBEColumnBarInfo::kHoopType),
                                                  path, true, 20, &column);
    // The hoop refers to the corner bars by their ids; the side bar 4 is not among them.
    newHoop->barArr({0, 1, 2, 3});
    // The container owns the bars from here on. These plain pointers are used again after the
    // second outline, so a recalculation has to move the bars and not replace them.
    const auto* hoop = static_cast<ZuSBELineBar*>(column.addBar(std::move(newHoop)));
    const auto* sideBar = static_cast<ZuSBEPointBar*>(column.getBarByID(4));

    column.calcSectionEditData();
    ASSERT_EQ(column.getBarCount(), 6);
    // The lower edge is at -200. Adding 10 for the hoop and 10 for half of a 1C20 gives -180, so
    // the 1C16 lies in line with the corner bars.
    EXPECT_TRUE(isAt(sideBar->getPoint(0), {0, -180}));
    // The axis of the hoop is half its diameter inside the edge, -200 + 5 = -195. The straight
    // part begins below the centre of the corner bar, at -250 + 20 = -230.
    EXPECT_TRUE(isAt(hoop->getLine(0)->StartPoint(), {-230, -195}));
    EXPECT_FALSE(hoop->getStartHookLines().empty());

    column.groupBars();
    ASSERT_EQ(column.barGroups().size(), 1u);
    // The one group carries the text of the side bar; the four 1C20 corner bars form none.
    EXPECT_EQ(column.barGroups()[0]->barGroupInfo(), "1C16");

    QString message;
    EXPECT_TRUE(column.checkSBEDataIntegrity());
    // For a good layout this check gives false, the reverse of the integrity check above.
    EXPECT_FALSE(column.checkBarPos(message));

    KMemoryStream stream;
    sideBar->saveToStream(&stream);
    hoop->saveToStream(&stream);
    // Reading starts at the front again and must follow the order of writing: point bar, then
    // hoop.
    stream.reset();
    const auto readBar = ZuSBEPointBar::loadFromStream(&stream, Elment_Column);
    const auto readHoop = ZuSBELineBar(&column).loadFromStream(&stream, Elment_Column);
    ASSERT_TRUE(readBar && readHoop);
    EXPECT_EQ(readBar->getDiameter(0), 16);
    EXPECT_EQ(readHoop->getDiameter(0), 10);

    const hxr::CRefPtr<hxr::CPolygon> larger(tqv::createRectangle(700, 600, {}));
    column.calcBarsWithNewSectionPoly(larger.get());
    ASSERT_EQ(column.getBarCount(), 6);
    // The same distances from the new edges: -300 + 20 = -280 here, and 350 - 20 = 330 and 300 - 5
    // = 295 for the upper side of the hoop.
    EXPECT_TRUE(isAt(sideBar->getPoint(0), {0, -280}));
    EXPECT_TRUE(isAt(hoop->getLine(2)->StartPoint(), {330, 295}));
}
