/*
 * Builds the bar data of a rectangular section of any length and stores it as the model of a
 * sample member. One pass lays the point bars, a second the hoops, which refer to the point bars
 * by ID and repeat their formulas. So the IDs, positions and formulas all derive from the same row
 * and column, and must change together.
 */
#include "Support/LargeColumn.h"

#include "Geometry/CLine2d.h"
#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/IZuSectionBarModel.h"

#include <algorithm>

namespace {

constexpr double kSpacing = 200; // of the bars of a row
constexpr double kDepth = 400;
constexpr double kCover = 45; // down to the middle of the point bars

// A bar by its place: the row and the number from left to right.
struct Place
{
    bool isTop;
    int column;
};

class LargeColumn
{
public:
    LargeColumn(int columns, int hoopCount, bool isColumn)
        : m_last(columns - 1), m_hoopText(isColumn ? L"C10@100/200" : L"C10@200"),
          m_outsideBars(isColumn ? "\\L" : "\\R")
    {
        // The lower row goes first and both go before the hoops, because id() works out a point
        // bar's ID from its place instead of looking it up.
        for (const bool isTop : {false, true}) {
            for (int column = 0; column <= m_last; ++column)
                addPointBar({isTop, column});
        }
        addHoop(0, m_last);
        // Neighbouring hoops share a column. With ten columns and a hoopCount of 4 the spans are 0
        // to 3, 3 to 6 and 6 to 9. A count of 1 leaves only the hoop around all, and nothing is
        // divided by zero.
        for (int i = 0; i < hoopCount - 1; ++i)
            addHoop(i * m_last / (hoopCount - 1), std::min(m_last, (i + 1) * m_last / (hoopCount - 1)));
        m_data.covers.assign(4, kCover);
        m_data.coverFormulas.assign(4, L"bhc+dp/2+dl");
        m_data.nextBarId = m_nextID;
        // Points are named after their bars' IDs, which start at 0, so the count of point bars is
        // the first free number.
        m_data.nextAssistPointNumber = int(m_data.pointBars.size());
        m_data.nextAssistLineNumber = m_nextLine;
    }

    double width() const { return m_last * kSpacing + 2 * kCover; }
    const zu::IZuSectionBarData& data() const { return m_data; }

private:
    // With ten columns, column 3 has ID 3 in the lower row and 13 in the upper one.
    int id(Place place) const { return place.isTop * (m_last + 1) + place.column; }

    hxr::CVec2<double> position(Place place) const
    {
        // The section is centred on the origin: ten columns stand from x = -900 to 900, the rows
        // at y = -155 and 155.
        return {(place.column - m_last / 2.0) * kSpacing, (place.isTop ? 1 : -1) * (kDepth / 2 - kCover)};
    }

    QString formula(Place place) const
    {
        if (place.column == 0)
            return place.isTop ? "G2|G3|I0" : "G3|G0|I0";
        if (place.column == m_last)
            return place.isTop ? "G1|G2|I0" : "G0|G1|I0";
        // The sides are numbered counter-clockwise from the lower one, so the share of the upper
        // side counts from the right. Column 3 of 0 to 9 gives 0.333333333333 below and
        // 0.666666666667 above. m_last is not 0 here, as column 0 has returned already.
        const double ratio = double(place.column) / m_last;
        return place.isTop ? QString("(G2)|%1|SC").arg(1 - ratio, 0, 'f', 12)
                           : QString("(G0)|%1|SC").arg(ratio, 0, 'f', 12);
    }

    void addPointBar(Place place)
    {
        const hxr::CVec2<double> at = position(place);
        auto bar = std::make_shared<zu::IZuSectionPointBar>();
        bar->id = m_nextID++;
        bar->description = L"1C20";
        bar->bizType = place.column == 0 || place.column == m_last ? 0 : 1;
        bar->points.push_back(std::make_shared<zu::IZuSectionAssistPoint>(zu::IZuSectionAssistPoint{
            L"Z" + std::to_wstring(bar->id), formula(place).toStdWString(), {at.x, at.y}}));
        m_data.pointBars.push_back(bar);
    }

    void addHoop(int firstColumn, int lastColumn)
    {
        // Counter-clockwise from the lower left; each corner and the next make one side, and the
        // remainder by 4 closes the path.
        const Place corners[] = {
            {false, firstColumn}, {false, lastColumn}, {true, lastColumn}, {true, firstColumn}};
        auto hoop = std::make_shared<zu::IZuSectionLineBar>();
        hoop->id = m_nextID++;
        hoop->description = m_hoopText;
        hoop->isHoop = true;
        hoop->isOuterHoop = firstColumn == 0 || lastColumn == m_last; // three sides along the outline
        hoop->segPolyType = zu::SegPolyRectangle;
        hoop->startHookType = hoop->endHookType = zu::HookFromSettings;
        for (int i = 0; i < 4; ++i) {
            const Place from = corners[i];
            const Place to = corners[(i + 1) % 4];
            hoop->pointBarIds.push_back(id(from));
            // The formulas of both ends, then for each end the ID of its point bar, the hoop's ID
            // and the side keyword. For the hoop around ten columns of a column member, the lower
            // side ends in \(0\20\L)\(9\20\L)\AP.
            const QString path = QString(R"(((%1)\(%2)\L)\(%3\%5%6)\(%4\%5%6)\AP)")
                                     .arg(formula(from), formula(to), QString::number(id(from)),
                                          QString::number(id(to)), QString::number(hoop->id), m_outsideBars);
            const std::string curve = hxr::CLine2d(position(from), position(to)).AsString();
            hoop->lines.push_back(std::make_shared<zu::IZuSectionAssistLine>(
                zu::IZuSectionAssistLine{L"X" + std::to_wstring(m_nextLine++), path.toStdWString(),
                                         std::wstring(curve.begin(), curve.end())}));
        }
        m_data.lineBars.push_back(hoop);
    }

    int m_last; // column
    std::wstring m_hoopText;
    QString m_outsideBars; // the side keyword
    int m_nextID = 0;
    int m_nextLine = 0;
    zu::IZuSectionBarData m_data;
};

} // namespace

std::unique_ptr<SampleSections> makeLargeColumn(int pointBarCount, int hoopCount, int member)
{
    // An odd pointBarCount loses one bar: 21 gives two rows of 10. Callers that reckon with the
    // count, as DrawingUnderWay does, need an even one.
    const LargeColumn column(pointBarCount / 2, hoopCount, member <= sample::kCircularColumn);
    auto samples = std::make_unique<SampleSections>();
    const pelk::ElementId id(member);

    const hxr::CRefPtr<hxr::CPolygon> outline(tqv::createRectangle(column.width(), kDepth, {}));
    samples->members().setOutline(id, *outline);
    auto model = std::make_shared<zu::IZuSectionBarModel>();
    model->sectionType = SectionRectangle;
    // The data is copied, since the builder is gone when this returns.
    model->barData = std::make_shared<const zu::IZuSectionBarData>(column.data());
    zu::IZuSectionBarModel::Set(samples->document(), id, model);
    return samples;
}
