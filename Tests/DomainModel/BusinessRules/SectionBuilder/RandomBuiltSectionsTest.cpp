// Random sections of the exported service, stored by the host and opened: every bar is where it was built.
// SECTION_EDITOR_RANDOM_RUNS=1000 makes a long trial of it.

#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/BusinessRules/SectionBuilder/NewSection.h"
#include "StoredSection.h"
#include "Support/RandomChoice.h"

#include <gtest/gtest.h>

#include <iostream>

namespace {

constexpr int kRuns = 60;
constexpr double kSamePlace = 0.01;

using Point = hxr::CVec2<double>;

struct Places
{
    explicit Places(const ZuSBESectionBarEO& section)
        : centre(section.getSBEPolygonMgr()->getPolygon()->Box().Center())
    {
        for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
            for (int i = 0; i < bar->getPointCount(); ++i)
                add(*bar, bar->getPoint(i));
        }
        for (const ZuSBELineBarEO* bar : section.getLineBars()) {
            for (int i = 0; i < bar->getLineCount(); ++i)
                add(*bar, bar->getLine(i)->GetPoint(bar->getLine(i)->Length() / 2));
        }
    }

    void add(const ZuSBEBarEO& bar, const Point& place)
    {
        texts.push_back(QString("%1 %2").arg(bar.getSBEID()).arg(bar.getBarText()));
        points.push_back(place - centre);
    }

    Point centre; // columns are built where the member stands, and opened around the origin
    QStringList texts;
    std::vector<Point> points;
};

class RandomSection
{
public:
    explicit RandomSection(int run) : m_choice(run) {}

    std::unique_ptr<NewSection> build()
    {
        static constexpr std::pair<int, TQVSectionType> kKinds[] = {
            {sample::kRectangularColumn, SectionRectangle},  {sample::kRectangularColumn, SectionIrregular},
            {sample::kLShapedColumn, SectionIrregular},      {sample::kCircularColumn, SectionCircle},
            {sample::kRectangularColumn, SectionParametric}, {sample::kParapet, SectionRectangle},
            {sample::kCustomLine, SectionRectangle}};
        const auto [element, type] = m_choice.oneOf(kKinds);
        auto samples = std::make_unique<SampleSections>();
        if (type == SectionIrregular)
            samples->members().setOutline(pelk::ElementId(element), *anyOutline());
        else if (type == SectionRectangle)
            samples->members().setOutline(pelk::ElementId(element), *anyRectangle());

        const QString bars = anyBars();
        const QString hoops = m_choice.oneOf(QStringList{"C10@100", "C8@100(4*4)", "C12@150(3*3)", ""});
        story =
            QString("%1 as type %2, bars %3, hoops %4").arg(element).arg(type).arg(bars, hoops).toStdString();
        auto built = std::make_unique<NewSection>(std::move(samples), element, type, bars, hoops);
        if (type == SectionParametric)
            built->model.getSectionInfo().id = 170;
        built->build();
        return built;
    }

    std::string story;

private:
    QString anyBars()
    {
        QStringList parts;
        for (int i = 0; i <= m_choice.below(2); ++i)
            parts.append(QString("%1C%2")
                             .arg(1 + m_choice.below(12))
                             .arg(m_choice.oneOf(QStringList{"12", "16", "20", "25", "32"})));
        return parts.join('+');
    }

    int anySize() { return 300 + 50 * m_choice.below(8); }

    hxr::CRefPtr<hxr::CPolygon> anyRectangle()
    {
        return hxr::CRefPtr(tqv::createRectangle(anySize(), anySize(), {}));
    }

    hxr::CRefPtr<hxr::CPolygon> anyOutline()
    {
        const double w = anySize(), h = anySize(), cut = 5 + 15 * m_choice.below(8);
        const std::vector<outlines::Corner> ell = {{0, 0}, {2 * w, 0}, {2 * w, h},
                                                   {w, h}, {w, 2 * h}, {0, 2 * h}};
        const std::vector<outlines::Corner> shapes[] = {
            ell,
            outlines::withCutInnerCorners(ell, cut + 15),
            outlines::withCutInnerCorners(ell, cut + 15, outlines::kQuarterCircle),
            {{w, 0}, {2 * w, 0}, {2 * w, h}, {3 * w, h}, {3 * w, 2 * h}, {0, 2 * h}, {0, h}, {w, h}},
            {{0, 0}, {w, 0}, {1.5 * w, 2 * h}, {-0.5 * w, 2 * h}},
            {{0, 0}, {2 * w, 0}, {2 * w, h, 0.3}, {0, h}},
            outlines::withCutCorners(w, h, cut),
            outlines::withCutCorners(w, h, cut, outlines::kQuarterCircle)};
        return hxr::CRefPtr(outlines::make(m_choice.oneOf(shapes)));
    }

    RandomChoice m_choice;
};

} // namespace

TEST(BuiltSections, OpenWithTheirBarsWhereTheyWereBuilt)
{
    const int runs = fromEnvironment("SECTION_EDITOR_RANDOM_RUNS", kRuns);
    int barCount = 0;
    for (int run = 0; run < runs; ++run) {
        RandomSection random(run);
        const std::unique_ptr<NewSection> built = random.build();
        SCOPED_TRACE(testing::Message() << "run " << run << ": " << random.story);
        const Places before(*built->section);
        barCount += int(before.points.size());

        const pelk::ElementId id = built->member.element()->GetElementId();
        const auto* former = zu::IZuSectionBarModel::Get(built->member.samples().document(), id);
        zu::IZuSectionBarModel::Set(built->member.samples().document(), id,
                                    toStoredModel(*built->section, former));
        built->section.reset();
        built->member.facade().syncSectionBarData(built->member.element());

        const Places after(built->member.section());
        ASSERT_EQ(after.texts, before.texts);
        for (int i = 0; i < before.texts.size(); ++i)
            EXPECT_NEAR(after.points[i].DistanceTo(before.points[i]), 0, kSamePlace)
                << qPrintable(before.texts[i]) << " was built at " << qPrintable(inWords(before.points[i]));
        if (testing::Test::HasFailure())
            break;
    }
    std::cout << barCount << " points and segments in " << runs << " sections\n";
}
