#include "Outlines.h"
#include "TestSection.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManagerRule.h"
#include "Modeling/DebugMessageMgr.h"
#include "Rebar/IZuSectionBarModel.h"
#include "StaticTexts/FormulaKeywords.h"
#include "Widgets/DialogResponder.h"

#include <gtest/gtest.h>

using Point = hxr::CVec2<double>;

namespace {

const std::vector<outlines::Corner> kRectangle = {{0, 0}, {400, 0}, {400, 600}, {0, 600}};

hxr::CPolygon* clockwiseRectangle()
{
    hxr::CPolygon* outline = outlines::make(kRectangle);
    outline->Reverse();
    return outline;
}

} // namespace

TEST(ZuSBEPolygonManager, KeepsAMovedCopyOfTheOutline)
{
    TestSection section(Elment_Column, outlines::make(kRectangle));
    ZuSBEPolygonManager& manager = section.manager;
    manager.syncSectionPoly(manager.getPolygon(), {10, 0}); // its own outline
    EXPECT_EQ(manager.getPolygon()->Box(), hxr::CBox2<double>(10, 0, 410, 600));
    EXPECT_EQ(manager.getLengthToTop({0, 100}), 500);
    EXPECT_EQ(manager.getLengthToBottom({0, 100}), -100);

    manager.syncSectionPoly(nullptr, {5, 5});
    EXPECT_EQ(manager.getMoveDir(), Point(10, 0));

    const hxr::CRefPtr<hxr::CPolygon> circle(outlines::make({{300, 0, 1}, {-300, 0, 1}}));
    circle->GetLoop(0)->MergeCoedges();
    ASSERT_EQ(circle->CoedgeCount(), 1);
    section.setOutline(circle, {0, 0}, 40);
    EXPECT_EQ(manager.getPolyLines().size(), 2);
    EXPECT_EQ(manager.getGuildLineCount(), 2);
}

TEST(ZuSBEPolygonManager, WithoutOutlineOrOwnerDoesNothing)
{
    pelk::DebugWarningRecorder warnings;
    TestSection section(Elment_Column);
    section.manager.calcSectionPoly();
    section.manager.syncSectionDefBhc(25, "bhc");
    EXPECT_EQ(section.manager.bhcs().size(), 0u);
    EXPECT_EQ(warnings.count(), 0);
    EXPECT_EQ(section.manager.getLengthToTop({}), 0);
    EXPECT_TRUE(warnings.contains("ZuSBEPolygonManager::getLengthToTop", "m_pPoly为空"));

    ZuSBEPolygonManager orphan(nullptr, 0);
    const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make(kRectangle));
    orphan.syncSectionPoly(outline.get(), {});
    orphan.syncSectionDefBhc(25, "bhc");
    orphan.calcSectionPoly();
    EXPECT_EQ(orphan.bhcs().size(), 4u);
    EXPECT_EQ(orphan.getGuildPointCount(), 0);
}

TEST(ZuSBEPolygonManager, FindsGuideObjectsByNameAndFormula)
{
    TestSection section(Elment_CustomLine, outlines::make(kRectangle));
    ZuSBEPolygonManager& manager = section.manager;
    const auto* corner = manager.getGeoPointByFormula("(G0|G1|I0)", false);
    ASSERT_TRUE(corner);
    EXPECT_EQ(corner->point(), Point(360, 40));
    EXPECT_EQ(manager.getGeoPointByName("P12"), corner);
    EXPECT_EQ(manager.getGeoLineByName("G3"), manager.getGuildLineByIndex(3));

    std::vector<hxr::CCurve2d*> curves;
    manager.getRelativeGuildLines({360, 40}, curves);
    manager.getRelativeGuildLines({360, 40}, curves); // not twice
    EXPECT_EQ(curves.size(), 2u);
}

TEST(ZuSBEPolygonManager, StaysTheSameWhenTheOutlineIsChangedAndChangedBack)
{
    TestSection section(Elment_Column, outlines::make(kRectangle));
    ZuSBEPolygonManager& manager = section.manager;
    const hxr::CRefPtr<hxr::CPolygon> outline(outlines::make(kRectangle));
    const hxr::CRefPtr<hxr::CPolygon> other(outlines::make({{0, 0}, {400, 0}, {0, 600}}));
    const int points = manager.getGuildPointCount();
    for (int i = 0; i < 100; ++i) {
        section.setOutline(other, {}, 40);
        EXPECT_FALSE(manager.getGeoLineByName("G3"));
        EXPECT_FALSE(manager.getGeoPointByFormula("G2|G3|I0", false));
        section.setOutline(outline, {}, 40);
    }
    EXPECT_EQ(manager.getGuildPointCount(), points);
    EXPECT_EQ(manager.getSideLines().size(), 4);
    EXPECT_EQ(manager.getAssistPointCount(), 0);
    EXPECT_EQ(manager.getGeoPointByName("P3")->formula(), "G2|G3|I0");
    // The names before the last build, for texts that still hold them.
    EXPECT_EQ(manager.getGuildSegStringByOldGuideLineIndex(3), QStringList("G3"));
    manager.calcGuildObjects();
    EXPECT_EQ(manager.getGuildSegStringByOldGuideLineIndex(3),
              (QStringList{"P0", "P3", "P15", "P16", "P17", "G3"}));
}

TEST(ZuSBEPolygonManager, AddsTwoGuideLinesAlongAVirtualLine)
{
    TestSection section(Elment_RF, clockwiseRectangle()); // left, top, right, bottom
    ZuSBEPolygonManager& manager = section.manager;
    EXPECT_EQ(manager.bhcs().size(), 6u);
    manager.reSetBhcs({40, 40, 40, 40});
    manager.reSetBhcFormulars({"40", "40", "40", "40"});

    manager.addSelectedVirtualPolyLine(manager.getPolyLines()[1]);
    manager.addSelectedVirtualPolyLine(manager.getPolyLines()[2]);
    manager.addVirtualPolyLine();
    manager.setOffsetForSeg(50, "50", 5);
    manager.calcGuildObjects();
    ASSERT_EQ(manager.getGuildLineCount(), 6);
    const hxr::CCurve2d* virtualLine = manager.getGuildLineByIndex(4)->line().get();
    EXPECT_EQ(virtualLine->StartPoint(), Point(0, 600));
    EXPECT_EQ(virtualLine->EndPoint(), Point(400, 0));
    // The other one lies on the side of the left and the bottom edge, where the section goes on.
    const Point inner = manager.getGuildLineByIndex(5)->line()->StartPoint();
    EXPECT_NEAR(inner.DistanceTo({0, 600}), 50, 1e-9);
    EXPECT_LT(inner.x, 0);

    manager.clearGuildIDs();
    manager.createGuildLines();
    EXPECT_EQ(manager.getGuildLineCount(), 4);
    manager.createSideLines(); // the corners still name the lines that are gone
    EXPECT_TRUE(manager.getSideLines().isEmpty());
}

TEST(ZuSBEPolygonManager, NumbersTwoCrossingsByTheKindOfMember)
{
    for (const auto& [type, x] : {std::pair(Elment_Column, -100.0), std::pair(Elment_CustomLine, 100.0),
                                  std::pair(Elment_RF, 100.0)}) {
        SCOPED_TRACE(type);
        TestSection section(type, outlines::make(kRectangle));
        QString line = "(-200|0|W)\\(200|0|W)\\L";
        QString arc = "(60|-80|W)\\(0|100|W)\\(-60|-80|W)\\A";
        QString formula = '(' + line + ")|(" + arc + ")|I0";
        Point first, second;
        ASSERT_TRUE(section.manager.parsePoint(formula, first));
        ASSERT_TRUE(ZuSBEPolygonManagerRule::parseLineLineIntersectPoint(&section.manager, type, false, line,
                                                                         arc, second));
        EXPECT_NEAR(first.x, x, 1e-9);
        EXPECT_NEAR(second.x, -x, 1e-9);
    }
}

TEST(ZuSBEPolygonManager, RefusesVirtualWallsWithAMessage)
{
    const auto former = tqv::setDialogResponder([](const tqv::ShownDialog&) { return 0x400; });
    tqv::clearShownDialogs();
    TestSection section(Elment_RF, clockwiseRectangle());
    EXPECT_TRUE(section.manager.isSelectPolyValid());
    section.manager.getPolyLines()[0]->setSelected(true);
    EXPECT_FALSE(section.manager.isSelectPolyValid());
    section.manager.setPolyLines();
    EXPECT_EQ(tqv::shownDialogs().size(), 1u);
    EXPECT_TRUE(section.manager.getVirtualWallIDs().isEmpty());
    tqv::setDialogResponder(former);
}

TEST(ZuSBEPolygonManagerCovers, AreSetOnlyInsideTheLists)
{
    TestSection section(Elment_Column, outlines::make(kRectangle));
    ZuSBEPolygonManager& manager = section.manager;
    manager.reSetBhcFormulars({"a", "b", "c"});
    manager.setOffsetForSeg(30, "x", 3); // there is a value, but no formula
    manager.setOffsetForSeg(30, -1);
    manager.setOffsetForSeg(30, 4);
    EXPECT_EQ(manager.bhcs(), std::vector<double>(4, 40.0));
    manager.setOffsetForSeg(30, "x", 2);
    EXPECT_EQ(manager.getOffsetForSeg(2), 30);
    EXPECT_EQ(manager.getOffsetForSeg(4), 0);
    EXPECT_EQ(manager.getAllBHCFormular(), (std::vector<QString>{"a", "b", "x"}));
}

TEST(ZuSBEPolygonManagerCovers, TellTheFormulaThatSelectedGuideLinesShare)
{
    TestSection section(Elment_Column, outlines::make(kRectangle));
    ZuSBEPolygonManager& manager = section.manager;
    manager.reSetBhcFormulars({"", " BHC+dl", "bhc+DL ", "bhc"});
    const auto shared = [&](const QList<int>& lines) {
        QList<ZuSBESelectableObj*> selected{manager.getPolyLines()[0]}; // does not count
        for (const int line : lines)
            selected.append(manager.getGuildLineByIndex(line));
        return manager.getBHCFormular(selected);
    };
    EXPECT_EQ(shared({}), "");
    EXPECT_EQ(shared({0, 1, 2}), "bhc+dl");
    EXPECT_EQ(shared({1, 3}), "");
}

TEST(ZuSBEPolygonManagerCovers, ComeBackFromTheirStream)
{
    const QString twoCharacters = QString::fromUtf8("a1");
    TestSection section(Elment_Column);
    ZuSBEPolygonManager& manager = section.manager;
    manager.reSetBhcs({25, 30});
    manager.reSetBhcFormulars({"bhc+dp/2+dl", twoCharacters});
    KMemoryStream stream;
    manager.saveBHCFormulaToStream(&stream);
    EXPECT_EQ(stream.size(), 39);

    TestSection other(Elment_Column);
    stream.seek(0);
    EXPECT_TRUE(other.manager.loadBHCFormulaFromStream(&stream));
    EXPECT_EQ(other.manager.bhcs(), manager.bhcs());
    EXPECT_EQ(other.manager.bhcsFormula(), manager.bhcsFormula());

    // However early the stream ends, each cover has a formula.
    const QByteArray whole = stream.data();
    for (int size = 0; size < whole.size(); ++size) {
        KMemoryStream cut;
        cut.write(whole.left(size));
        cut.seek(0);
        other.manager.loadBHCFormulaFromStream(&cut);
        EXPECT_LE(other.manager.bhcs().size(), 2u);
        EXPECT_EQ(other.manager.bhcs().size(), other.manager.bhcsFormula().size());
    }
}

TEST(ZuSBEPolygonManagerCovers, WithDamagedCountsTakeNoMoreThanThereIs)
{
    const struct
    {
        const char* name;
        int covers;
        int formulas;
        bool loaded;
        std::vector<QString> expected;
    } cases[] = {
        {"one formula for two covers", 2, 1, true, {"25", "30.5"}},
        {"no formulas", 2, 0, false, {"25", "30.5"}},
        {"negative count", -1, 0, false, {}},
        {"too many covers", 2000000000, 2, false, {"25", "30.5"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        KMemoryStream stream;
        writeValue(stream, c.covers);
        writeValue(stream, 25.0);
        writeValue(stream, 30.5);
        writeValue(stream, c.formulas);
        stream.seek(0);
        TestSection section(Elment_Column);
        EXPECT_EQ(section.manager.loadBHCFormulaFromStream(&stream), c.loaded);
        EXPECT_EQ(section.manager.bhcsFormula(), c.expected);
    }
}

TEST(ZuSBEPolygonManagerCovers, OfTheHostAreTakenOrMade)
{
    TestSection section(Elment_Column, outlines::make(kRectangle));
    zu::IZuSectionBarData data;
    EXPECT_TRUE(section.manager.loadBHCFormulaFromStream(&data));
    EXPECT_EQ(section.manager.bhcs(), std::vector<double>(4, 25.0));
    EXPECT_EQ(section.manager.bhcsFormula(), std::vector<QString>(4, "25"));

    data.covers = {30, 35.5};
    data.coverFormulas = {L"bhc"};
    EXPECT_TRUE(section.manager.loadBHCFormulaFromStream(&data));
    EXPECT_EQ(
        section.manager.bhcsFormula(),
        (std::vector<QString>{"bhc", "35.5", DEFAULT_GUIDE_OFFSET_FORMULA, DEFAULT_GUIDE_OFFSET_FORMULA}));
}

TEST(DerivedPolygonManager, EvaluatesSingleOperators)
{
    struct Manager : ZuSBEPolygonManager
    {
        using ZuSBEPolygonManager::parse3PArc;
        using ZuSBEPolygonManager::parseArcLine;
        using ZuSBEPolygonManager::parseLineMiddlePoint;
        using ZuSBEPolygonManager::ZuSBEPolygonManager;
    };
    TestSection section(Elment_Column);
    Manager manager(section.manager.getSectionBarEo(), kCurrentSBEVersion);

    QString line = "(0|0|W)\\(100|40|W)\\L", unknown = "G9";
    Point point;
    ASSERT_TRUE(manager.parseLineMiddlePoint(line, point));
    EXPECT_EQ(line, "((0|0|W)\\(100|40|W)\\L)");
    EXPECT_FALSE(manager.parseLineMiddlePoint(unknown, point));
    EXPECT_TRUE(point.IsEqualTo({50, 20}, 1e-9));

    // Three points on a line keep their texts.
    QString start = "(0|0|W)", middle = "(5|0|W)", end = "(9|0|W)", radius = "50";
    hxr::CRefPtr<hxr::CCurve2d> curve;
    ASSERT_TRUE(manager.parse3PArc(start, middle, end, curve));
    EXPECT_EQ(middle, "(5|0|W)");
    EXPECT_FALSE(manager.parseArcLine(start, end, radius, "\\L", curve));
}
