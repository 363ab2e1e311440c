/*
 * Builds sections from bar and hoop texts and checks which bars come out and where. A NewSection
 * pairs a sample member with an input model; build() runs the builder, and the bars are read back
 * as texts, with a size and centre for point bars and a box for line bars. Each build() starts
 * afresh, so a test can change the model and build again, and column.section must be read after
 * the build it belongs to. The parametric tests also share the global diagram database, whose
 * records StoredRecords swaps and later puts back.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleSectionBuilder.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilderFactory.h"

#include "DomainModel/BusinessRules/SectionBuilder/NewSection.h"
#include "Modeling/DebugMessageMgr.h"
#include "Rebar/ZuParamDiagramDatabaseManager.h"

#include <gtest/gtest.h>

namespace {

// Box of the hoop's centre line in the 400 x 600 column: 200 less the cover of 25 and half the
// hoop's 10 is 170, and 300 gives 270 likewise.
const std::string kOuterHoop = "-170 -270 170 270";

// The database holds these records, with id 170, for as long as this lives.
class StoredRecords
{
public:
    explicit StoredRecords(const QList<QByteArray>& records)
    {
        zu::ZuRecords<zu::IZuParamPolyRecord> stored{nullptr};
        for (const QByteArray& data : records)
            stored.push_back(
                std::make_shared<zu::IZuParamPolyRecord>(zu::IZuParamPolyRecord{170, L"", data}));
        zu::ZuParamDiagramDatabaseManager::Get()->SetRecords(stored);
    }
    ~StoredRecords() { zu::ZuParamDiagramDatabaseManager::Get()->SetRecords(m_former); }

private:
    // Initialized before the constructor's body runs, so it takes the former records before
    // SetRecords replaces them.
    zu::ZuRecords<zu::IZuParamPolyRecord> m_former =
        zu::ZuParamDiagramDatabaseManager::Get()->GetAllParamPolyRecords();
};

struct ParametricSection : NewSection // 500 x 700
{
    explicit ParametricSection(const QString& bars, int sampleID = sample::kRectangularColumn)
        : NewSection(sampleID, SectionParametric, bars, "C10@100")
    {
        if (sampleID == sample::kRectangularColumn)
            model.getSectionInfo().polygon.reset(tqv::createRectangle(500, 700, {250, 350}));
        model.getSectionInfo().id = 170;
    }
    std::string outlineCorner() const
    {
        return inWords(section->getSBEPolygonMgr()->getPolygon()->Box().maxPt).toStdString();
    }
};

zu::ZuParamPolyLine pathThrough(const std::vector<hxr::CVec2<double>>& places, bool closedPolyLine)
{
    zu::ZuParamPolyLine line;
    line.closedPolyLine = closedPolyLine;
    for (const auto& place : places)
        line.points.push_back({zu::ParamPolyBar, place.x, place.y, 20});
    return line;
}

} // namespace

TEST(SectionBuilders, RefuseWhatTheyCannotBuild)
{
    SectionFixture member(sample::kRectangularColumn);
    const auto builderFor = [&](TQVSectionType type) {
        return ZuSBESectionBuilderFactory().createSectionBuilder(&member.context(), &member.builder(),
                                                                 Elment_Column, type);
    };
    EXPECT_EQ(builderFor(SectionNone), nullptr);

    const pelk::DebugWarningRecorder warnings;
    const ZuSBEBaseInputModel foreign;
    for (const auto type : {SectionRectangle, SectionCircle, SectionIrregular, SectionParametric}) {
        ZuSBESectionBarEO* section = &member.section();
        // A null model leaves the caller's pointer alone, while a model of the wrong type sets it
        // to null. The pointer is a local one, so the member's own section stays.
        EXPECT_FALSE(builderFor(type)->createSBEEntityObject(nullptr, &section));
        EXPECT_EQ(section, &member.section());
        EXPECT_FALSE(builderFor(type)->createSBEEntityObject(&foreign, &section));
        EXPECT_EQ(section, nullptr);

        for (const char* text : {"", "xyz", "C10@100/200"}) {
            NewSection built(sample::kRectangularColumn, type, text, "C10@100");
            // Lets the parametric case fail for its text and not for want of a record.
            built.model.getSectionInfo().id = 170;
            EXPECT_TRUE(built.build().getAllBars().empty()) << type << text;
        }
    }
}

TEST(RectangleSectionBuilder, LaysHoopsForTheLimbs)
{
    // Inner hoops reach 15 beyond the centres of the bars they enclose: half of 20 plus half of
    // 10. With 12C20 each side has two bars between the corners, in steps of 310 / 3 from -155, so
    // at x = ±51.67, and the box ends at ±66.67. With 20C20 the short sides have three, at -77.5,
    // 0 and 77.5: the inner hoop ends at ±92.5, and the fifth limb is a tie passing the middle bar
    // at x = 15.
    const struct
    {
        const char* bars;
        const char* hoops;
        Texts lineBars;
        // Set where the limbs need more bars than a side has: 4*4 wants two between the corners,
        // but 8C20 leaves one. The 7*7 case also gets the outer hoop alone, yet without the flag.
        bool isIncomplete;
    } cases[] = {
        {"12C20", "C10@100", {kOuterHoop}, false},
        {"12C20", "C10@100(2*2)", {kOuterHoop}, false},
        {"12C20", "C10@100(4*2)", {kOuterHoop, "-66.67 -270 66.67 270"}, false},
        {"12C20", "C10@100(4*4)", {kOuterHoop, "-66.67 -270 66.67 270", "-170 -100 170 100"}, false},
        {"8C20", "C10@100(4*4)", {kOuterHoop}, true},
        {"4C20", "C10@100(3*3)", {kOuterHoop}, true},
        {"20C20", "C10@100(5*2)", {kOuterHoop, "-92.5 -270 92.5 270", "15 -255 15 255"}, false},
        {"24C20", "C10@100(6*2)", {kOuterHoop, "-108 -270 -16 270", "16 -270 108 270"}, false},
        {"12C20", "C10@100(6*6)", {kOuterHoop}, true},
        {"12C20", "C10@100(7*7)", {kOuterHoop}, false},
        {"12C20", "xyz", {}, false},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(std::string(test.bars) + " " + test.hoops);
        NewSection column(sample::kRectangularColumn, SectionRectangle, test.bars, test.hoops);
        EXPECT_EQ(lineBarsOf(column.build()), test.lineBars);
        EXPECT_EQ(column.section->getSBELimbPlaceAsSection(), test.isIncomplete);
        for (const ZuSBELineBarEO* hoop : column.section->getLineBars())
            EXPECT_EQ(hoop->getIsOutsideBar(), hoop == column.section->getLineBars().front());
        if (test.lineBars.size() == 3)
            column.draw("built-rectangle");
    }
}

TEST(RectangleSectionBuilder, LaysTheSameAtWhateverCornerTheOutlineBegins)
{
    for (int start = 0; start < 4; ++start) {
        SCOPED_TRACE(start);
        std::vector<hxr::CVec2<double>> corners{{0, 0}, {400, 0}, {400, 600}, {0, 600}};
        // The outline lies from 0 to 400 and 600, but bars are placed around its middle, so the
        // expected texts are symmetric about 0.
        std::ranges::rotate(corners, corners.begin() + start);
        auto samples = std::make_unique<SampleSections>();
        samples->members().setOutline(pelk::ElementId(sample::kRectangularColumn), hxr::CPolygon(corners));
        NewSection column(std::move(samples), sample::kRectangularColumn, SectionRectangle, "12C20",
                          "C10@100(4*2)");
        EXPECT_EQ(lineBarsOf(column.build()), (Texts{kOuterHoop, "-66.67 -270 66.67 270"}));
        column.model.m_strAllVertBarInfo = "1C20+1C16";
        // The C16 lies at 155, as far in as the C20; by its own size it would be 200 - 25 - 10 - 8
        // = 157.
        EXPECT_EQ(pointBarsOf(column.build()), (Texts{"1C20 -155 0", "1C16 155 0"}));
        column.model.m_strAllVertBarInfo = "6C20"; // two are left for the sides
        const Texts spread = pointBarsOf(column.build());
        EXPECT_TRUE(spread.contains("1C20 0 -255") && spread.contains("1C20 155 0"));
        // A text for all bars wins over the side texts, so it must be empty for them to count.
        column.model.m_strAllVertBarInfo.clear();
        column.model.m_strEvenSideBarInfo = "1C14";
        EXPECT_EQ(pointBarsOf(column.build()), (Texts{"1C14 0 -268", "1C14 0 268"}));
    }
    auto thin = std::make_unique<SampleSections>(); // as two covers: it lacks guide lines
    thin->members().setOutline(
        pelk::ElementId(sample::kRectangularColumn),
        hxr::CPolygon(std::vector<hxr::CVec2<double>>{{600, 0}, {600, 50}, {0, 50}, {0, 0}}));
    NewSection column(std::move(thin), sample::kRectangularColumn, SectionRectangle, "4C20", "C10@100");
    EXPECT_TRUE(column.build().getSBELimbPlaceAsSection());
}

TEST(RectangleSectionBuilder, AThirdLimbIsATieBetweenTheMiddleBars)
{
    NewSection column(sample::kRectangularColumn, SectionRectangle, "8C20", "C10@100(3*3)");
    std::vector<std::string> ties;
    for (const ZuSBELineBarEO* bar : column.build().getLineBars()) {
        // A tie stores the ids of the point bars at its ends, so its place is read from them;
        // other line bars give an empty list here.
        for (const int id : bar->getSegPolyType() == zu::SegPolySingle ? bar->getbarArr() : QList<int>())
            ties.push_back(inWords(column.section->getPointBarByID(id)->getPoint(0)).toStdString());
    }
    EXPECT_EQ(ties, (std::vector<std::string>{"0 -255", "0 255", "155 0", "-155 0"}));
    EXPECT_FALSE(column.section->getSBELimbPlaceAsSection());
}

TEST(RectangleSectionBuilder, CornersAndSidesHaveTextsOfTheirOwnUnlessThereIsOneForAll)
{
    NewSection column(sample::kRectangularColumn, SectionRectangle, "", "C10@100");
    column.model.m_strCornerBarInfo = "4C20";
    // The first item is for the left side and the second for the right; the third has no side and
    // is dropped. Two C16 divide 510 into steps of 170, hence y = ±85. The even text has one item
    // and no semicolon, and serves both bottom and top.
    column.model.m_strOddSideBarInfo = "1C18;2C16;9C12";
    column.model.m_strEvenSideBarInfo = "1C14";
    const Texts corners{"1C20 -155 -255", "1C20 155 -255", "1C20 155 255", "1C20 -155 255"};
    Texts all{"1C18 -155 0", "1C16 155 -85", "1C16 155 85", "1C14 0 -255", "1C14 0 255"};
    all.insert(corners.begin(), corners.end());
    EXPECT_EQ(pointBarsOf(column.build()), all);

    // The empty item after the semicolon leaves the right side bare instead of repeating the first
    // item.
    column.model.m_strOddSideBarInfo = "1C18;";
    all.erase("1C16 155 -85");
    all.erase("1C16 155 85");
    EXPECT_EQ(pointBarsOf(column.build()), all);

    column.model.m_strAllVertBarInfo = "4C20";
    EXPECT_EQ(pointBarsOf(column.build()), corners);

    ZuSBERectangleSectionBuilder builder(&column.member.context(), &column.member.builder());
    EXPECT_FALSE(builder.buildPointBarsByKind("4C16", 3, column.section.get()));
    EXPECT_TRUE(builder.buildPointBarsByKind("4C16", 6, column.section.get()));
    // The refused call adds nothing, and the accepted one adds its four bars to the four of the
    // last build without clearing them.
    EXPECT_EQ(column.section->getPointBars().size(), 8u);
}

TEST(RectangleSectionBuilder, TwoBarsFaceEachOtherWithOneTieInEitherModel)
{
    NewSection column(sample::kRectangularColumn, SectionRectangle, "1C20+1C16", "C10@100(2*2)");
    // Copies only the base part of the model, so the loop runs the builder with both types.
    ZuSBEAllPointBarInputModel plain = column.model;
    for (ZuSBEBaseInputModel* model : {static_cast<ZuSBEAllPointBarInputModel*>(&column.model), &plain}) {
        EXPECT_EQ(pointBarsOf(column.build(*model)), (Texts{"1C20 -155 0", "1C16 155 0"}));
        ASSERT_EQ(column.section->getLineBars().size(), 1u);
        EXPECT_EQ(column.section->getLineBars().front()->getSBEBarInfo()->getAsString(), "C10@100");
    }

    // In the plain model four bars get no hoop, whereas the full model lays the outer hoop around
    // 4C20.
    plain.m_strAllVertBarInfo = "4C20";
    EXPECT_EQ(column.build(plain).getPointBars().size(), 4u);
    EXPECT_TRUE(column.section->getLineBars().empty());
}

TEST(CircleSectionBuilder, LaysBarsAllAroundInOneHoop)
{
    NewSection column(sample::kCircularColumn, SectionCircle, "12C25", "C10@100");
    ASSERT_EQ(column.build().getPointBars().size(), 12u);
    // With half of 25 and half of 10 added, this gives the hoop's radius of 270.
    for (const ZuSBEPointBarEO* bar : column.section->getPointBars())
        EXPECT_NEAR(bar->getPoint(0).DistanceTo({0, 0}), 252.5, 0.001);
    ASSERT_EQ(lineBarsOf(*column.section), Texts{"-270 -270 270 270"});
    EXPECT_EQ(column.section->getLineBars().front()->getSegPolyType(), zu::SegPolyCircle);
    EXPECT_TRUE(column.section->getLineBars().front()->getIsOutsideBar());
    column.draw("built-circle");

    column.model.m_strAllVertBarInfo = "2C25"; // no circle runs through two bars
    EXPECT_TRUE(column.build().getLineBars().empty());
}

TEST(AbnormitySectionBuilder, LaysBarsOnlyInColumnsAndNoHoops)
{
    NewSection column(sample::kLShapedColumn, SectionIrregular, "8C25+8C18", "C10@100");
    EXPECT_EQ(column.build().getPointBarsByBizType(ColumnCornerBar).size(), 8);
    EXPECT_EQ(column.section->getPointBars().size(), 16u);
    EXPECT_TRUE(column.section->getLineBars().empty());
    column.draw("built-irregular");

    for (const int id : {sample::kEave, sample::kAirDefence})
        EXPECT_TRUE(NewSection(id, SectionIrregular, "8C12", "C8@200").build().getAllBars().empty());
}

TEST(ParamsSectionBuilder, CarriesTheBarsOfTheRecordOverToTheMember)
{
    // Four bars are the least for this record, so 2C20 ends up like 4C20. They fit the 500 x 700
    // outline: 250 - 25 - 10 - 10 = 205, and the hoop lies 15 further out at 220.
    for (const char* text : {"4C20", "2C20"}) { // too few are made up
        ParametricSection column(text);
        EXPECT_EQ(pointBarsOf(column.build()),
                  (Texts{"1C20 -205 -305", "1C20 205 -305", "1C20 205 305", "1C20 -205 305"}));
        EXPECT_EQ(lineBarsOf(*column.section), Texts{"-220 -320 220 320"});
        EXPECT_EQ(column.outlineCorner(), "250 350");
        column.draw("built-parametric");
    }
}

TEST(ParamsSectionBuilder, KeepsTheOwnOutlineWithoutARecordOrAReadableText)
{
    ParametricSection refused("xyz");
    EXPECT_TRUE(refused.build().getAllBars().empty());
    EXPECT_EQ(refused.outlineCorner(), "250 350");

    ParametricSection column("4C20");
    for (const int id : {-1, 534}) { // unknown, empty
        column.model.getSectionInfo().id = id;
        EXPECT_TRUE(column.build().getAllBars().empty());
    }

    column.model.getSectionInfo().id = 170;
    const QByteArray whole = zu::ZuParamDiagramDatabaseManager::Get()->GetAllParamPolyRecords()[0]->data;
    // The record must be whole up to byte 108, the end of the outline's four points. In steps of
    // 7, a cut at 105 gives no bars and one at 112 gives all four, though the rest is missing.
    const int endOfOutline = 40 + 4 * 17;
    for (int length = 0; length < whole.size(); length += 7) {
        const StoredRecords records({whole.left(length), whole}); // the first one counts
        EXPECT_EQ(column.build().getPointBars().size(), length < endOfOutline ? 0u : 4u) << length;
        EXPECT_EQ(column.outlineCorner(), "250 350");
    }
}

TEST(ParamsSectionBuilder, BuildsOnlyHoopsWhosePointsEachHaveACornerBar)
{
    const hxr::CVec2<double> a{-157.5, -257.5}, b{157.5, -257.5}, c{157.5, 257.5}, d{-157.5, 257.5};
    zu::ZuParamPolyData data;
    data.outline = {{-200, -300}, {200, -300}, {200, 300}, {-200, 300}};
    // The open paths through b, a, d, c run clockwise and are turned round when read, so the
    // second hoop starts at c, which becomes 205 305 in the larger member. The last two paths have
    // a point 3.5 and 1.5 away from c.
    data.lines = {pathThrough({b, a, d, c}, false),
                  pathThrough({b, a, d, c}, false),
                  pathThrough({a, b, c}, true),
                  pathThrough({a, b, c}, false),
                  pathThrough({a, b, {157.5, 254}}, true),
                  pathThrough({a, b, c, {157.5, 256}}, true)};
    const StoredRecords records({zu::WriteParamPolyData(data)});
    ParametricSection column("4C20");
    // Gives the second path a text of its own; hoops without an entry fall back to the C10@100 of
    // the model.
    column.model.m_hoopBarDTO.byIndex[1] = "C8@200";

    std::vector<std::string> hoops;
    for (const ZuSBELineBarEO* bar : column.build().getLineBars()) {
        const auto start = column.section->getPointBarByID(bar->getbarArr().first())->getPoint(0);
        hoops.push_back(QString("%1, type %2, from %3")
                            .arg(bar->getSBEBarInfo()->getAsString())
                            .arg(bar->getSegPolyType())
                            .arg(inWords(start))
                            .toStdString());
    }
    EXPECT_EQ(hoops,
              (std::vector<std::string>{"C10@100, type 0, from -205 -305", "C8@200, type 0, from 205 305",
                                        "C10@100, type 3, from -205 -305"}));
}
