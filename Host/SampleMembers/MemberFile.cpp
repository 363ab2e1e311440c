/*
 * Turns the JSON text of one sample member into a MemberFile with its settings, outline profile
 * and section model. Format and version are checked first, then the keys, then the parts are read
 * in turn. The outline goes before the model, since its edges fix how many covers the bars must
 * have. A wrong value in a part does not stop the reading, so the helpers have to cope with
 * neutral values such as an empty loop, and the end of MemberFile::read decides whether the file
 * is accepted.
 */
#include "SampleMembers/MemberFile.h"

#include "Common/VSRNumber.h"
#include "Geometry/CCoedgeList.h"
#include "Geometry/CCurve2d.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Rebar/OutlineProfile.h"
#include "SampleMembers/JsonPlace.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <algorithm>
#include <limits>
#include <set>
#include <utility>

namespace {

constexpr char kFormat[] = "section-member";
constexpr int kVersion = 1;

// The keys of each object; those with a star must be there.
constexpr char kMemberKeys[] =
    "format* version* name* elementId* elementType* settings* outline* sectionType* "
    "axisGrid covers* coverFormulas placeAsSection pointBars* lineBars* groupLabels";
constexpr char kSettingsKeys[] = "cover* seismicGrade* concreteGrade* calculation";
constexpr char kCircleKeys[] = "circle*";
constexpr char kPointBarKeys[] = "id* text* kind* points* along byCount ends deleted";
constexpr char kPointKeys[] = "formula* at*";
constexpr char kLineBarKeys[] =
    "id* text* lines* shape* pointBars* maxPointBar* hoop outer tie hookStart hookEnd "
    "endBarStart endBarEnd";
constexpr char kLineKeys[] = "formula* curve*";
constexpr char kEndBarKeys[] = "length* anchorage* lines*";
constexpr char kGroupLabelKeys[] = "box* at* bars* type*";

constexpr char kDefaultAxisGrid[] = "100*10;100*10";
constexpr wchar_t kDefaultCoverFormula[] = L"bhc+dp/2+dl";

constexpr int kLargestElementId = 999999;
constexpr int kLargestInt = std::numeric_limits<int>::max();
constexpr int kLargestBarId = kLargestInt - 1; // there is always a next one
constexpr int kNoBar = -1;
constexpr int kLastGroupType = 8;

constexpr int kCircleEdges = 2; // the editor splits a circle into two halves
constexpr int kExtraCoversRF = 2;

pelk::Vector2d readPosition(const JsonPlace& place)
{
    // Both can be indexed even after a refusal, as coordinates then gives two zeros.
    const std::vector<double> xy = place.coordinates(2, 2);
    return {xy[0], xy[1]};
}

struct Circle
{
    pelk::Vector2d centre;
    double radius;
};

// Given as centre x, centre y and radius. When the keys are refused, the radius is 0.
Circle readCircle(const JsonPlace& place)
{
    if (!place.hasKeys(kCircleKeys))
        return {};
    const std::vector<double> values = place.at("circle").coordinates(3, 3);
    return {{values[0], values[1]}, values[2]};
}

// Either an object with a circle or a list with both ends of an edge: [0, 0, 400, 0] runs from (0,
// 0) to (400, 0). A fifth number is the bulge, which is 0 when left out.
pelk::Curve readCurve(const JsonPlace& place)
{
    if (place.isObject()) {
        const Circle circle = readCircle(place);
        return makeCircle(circle.centre, circle.radius);
    }
    const std::vector<double> values = place.coordinates(4, 5);
    return makeEdge({values[0], values[1]}, {values[2], values[3]}, values.size() > 4 ? values[4] : 0);
}

// Reads the bars of one file and hands out the names and numbers that the file leaves to the loader.
class BarReader
{
public:
    // For one call per reader: the ids and the data are members, so a second read would add its
    // bars to the result of the first.
    std::shared_ptr<const zu::IZuSectionBarData> read(const JsonPlace& member, int coverCount)
    {
        m_data->covers = member.at("covers").coordinates(coverCount, coverCount);
        m_data->coverFormulas = readCoverFormulas(member.at("coverFormulas"), coverCount);
        m_data->placeAsSection = member.at("placeAsSection").flag();
        // Point bars go before line bars, whose pointBars and tie are checked against the ids
        // collected here.
        for (const JsonPlace& place : member.at("pointBars").list())
            m_data->pointBars.push_back(readPointBar(place));
        for (const JsonPlace& place : member.at("lineBars").list())
            m_data->lineBars.push_back(readLineBar(place));
        // The set is sorted, so its last entry is the largest: ids 0, 3 and 7 give 8. As
        // kLargestBarId is one below the largest int, the sum cannot overflow.
        m_data->nextBarId = m_barIds.empty() ? 0 : *m_barIds.rbegin() + 1;
        return m_data;
    }

private:
    // Without the key each cover gets the default formula. With it, there must be exactly one
    // formula per cover.
    std::vector<std::wstring> readCoverFormulas(const JsonPlace& place, int count)
    {
        if (!place.exists())
            return std::vector<std::wstring>(count, kDefaultCoverFormula);
        std::vector<std::wstring> formulas;
        for (const JsonPlace& formula : place.list(count, count))
            formulas.push_back(formula.text().toStdWString());
        return formulas;
    }

    std::shared_ptr<const zu::IZuSectionPointBar> readPointBar(const JsonPlace& place)
    {
        auto bar = std::make_shared<zu::IZuSectionPointBar>();
        // The empty bar only lets the reading go on; the complaint keeps it from being handed out.
        if (!place.hasKeys(kPointBarKeys))
            return bar;
        bar->id = readBarId(place.at("id"));
        m_pointBarIds.insert(bar->id);
        bar->description = place.at("text").text().toStdWString();
        bar->multiFormula = place.at("along").text().toStdWString();
        for (const JsonPlace& point : place.at("points").list())
            bar->points.push_back(readPoint(point));
        // Unlike the other flags, this one is true when left out.
        bar->byNumber = place.at("byCount").flag(true);
        bar->deleted = place.at("deleted").flag();
        bar->startEndCode = place.at("ends").wholeNumber(0, 3);
        bar->bizType = place.at("kind").oneOf({0, 1, 3});
        return bar;
    }

    std::shared_ptr<const zu::IZuSectionAssistPoint> readPoint(const JsonPlace& place)
    {
        auto point = std::make_shared<zu::IZuSectionAssistPoint>();
        if (!place.hasKeys(kPointKeys))
            return point;
        // The counter belongs to the data and runs on through all the point bars, so no two points
        // of the file share a name.
        point->name = L"Z" + std::to_wstring(m_data->nextAssistPointNumber++);
        point->formula = place.at("formula").text().toStdWString();
        point->position = readPosition(place.at("at"));
        return point;
    }

    std::shared_ptr<const zu::IZuSectionLineBar> readLineBar(const JsonPlace& place)
    {
        auto bar = std::make_shared<zu::IZuSectionLineBar>();
        if (!place.hasKeys(kLineBarKeys))
            return bar;
        bar->id = readBarId(place.at("id"));
        bar->description = place.at("text").text().toStdWString();
        for (const JsonPlace& line : place.at("lines").list()) {
            auto record = readLine(line);
            // Named here and not in readLine, which also serves the end bars. Those use up no
            // number.
            record->name = L"X" + std::to_wstring(m_data->nextAssistLineNumber++);
            bar->lines.push_back(std::move(record));
        }
        bar->isHoop = place.at("hoop").flag();
        bar->isOuterHoop = place.at("outer").flag();
        bar->segPolyType = place.at("shape").wholeNumber(zu::SegPolyRectangle, zu::SegPolyOpen);
        bar->maxPointBarDiameter = place.at("maxPointBar").number();
        // An entry of -1 stands for no bar. It keeps its place, so the list has the order and
        // length of the one in the file.
        for (const JsonPlace& id : place.at("pointBars").list())
            bar->pointBarIds.push_back(readPointBarId(id, kNoBar));
        readTie(place.at("tie"), *bar);
        readHook(place.at("hookStart"), bar->startHookType, bar->startHookLength);
        readHook(place.at("hookEnd"), bar->endHookType, bar->endHookLength);
        bar->startEndBar = readEndBar(place.at("endBarStart"));
        // Derived from the pointer, so the flag and the end bar cannot disagree. An end bar that
        // is absent or has wrong keys gives null and false.
        bar->haveStartEnd = bar->startEndBar != nullptr;
        bar->endEndBar = readEndBar(place.at("endBarEnd"));
        bar->haveEndEnd = bar->endEndBar != nullptr;
        return bar;
    }

    // End bars have lines without a name.
    std::shared_ptr<zu::IZuSectionAssistLine> readLine(const JsonPlace& place)
    {
        auto line = std::make_shared<zu::IZuSectionAssistLine>();
        if (!place.hasKeys(kLineKeys))
            return line;
        line->formula = place.at("formula").text().toStdWString();
        const hxr::CRefPtr<hxr::CCurve2d> curve(
            pelk::HxrCurveTranslator::GetCurve2d(readCurve(place.at("curve"))));
        // The record holds the curve as text. When the translator gives no curve, the text stays
        // as it was.
        if (curve)
            line->curve = QString::fromStdString(curve->AsString()).toStdWString();
        return line;
    }

    // Without the key the bar keeps its default kind. Both ids start at 0, so the -1 that
    // pointBars allows is refused here.
    void readTie(const JsonPlace& place, zu::IZuSectionLineBar& bar)
    {
        if (!place.exists())
            return;
        const std::vector<JsonPlace> ids = place.list(2, 2);
        // A list of the wrong length was refused and came back empty, so there is nothing to
        // index.
        if (ids.empty())
            return;
        bar.kind = 1;
        bar.firstPointBarId = readPointBarId(ids[0], 0);
        bar.secondPointBarId = readPointBarId(ids[1], 0);
    }

    // A hook is a pair of a type, as a number that may be negative, and a length as text. Without
    // the key, type and length keep the defaults of the bar.
    void readHook(const JsonPlace& place, int& type, std::wstring& length)
    {
        if (!place.exists())
            return;
        const std::vector<JsonPlace> hook = place.list(2, 2);
        if (hook.empty())
            return;
        type = hook[0].wholeNumber(-kLargestInt, kLargestInt);
        length = hook[1].text().toStdWString();
    }

    std::shared_ptr<const zu::IZuSectionLineEndBar> readEndBar(const JsonPlace& place)
    {
        if (!place.exists() || !place.hasKeys(kEndBarKeys))
            return nullptr;
        auto bar = std::make_shared<zu::IZuSectionLineEndBar>();
        for (const JsonPlace& line : place.at("lines").list())
            bar->lines.push_back(readLine(line));
        bar->lengthFormula = place.at("length").text().toStdWString();
        bar->anchorageLength = place.at("anchorage").number();
        return bar;
    }

    // Point bars and line bars share one set of ids: a line bar 5 is refused when there is a point
    // bar 5.
    int readBarId(const JsonPlace& place)
    {
        const int id = place.wholeNumber(0, kLargestBarId);
        if (!m_barIds.insert(id).second)
            place.refuse(intToStr(id) + " is used twice");
        return id;
    }

    // The least value decides whether kNoBar may be used: with -1 it passes without a lookup, with
    // 0 it is out of range. The id of a line bar is refused, too, as only those of point bars are
    // looked up.
    int readPointBarId(const JsonPlace& place, int least)
    {
        const int id = place.wholeNumber(least, kLargestBarId);
        if (id != kNoBar && !m_pointBarIds.count(id))
            place.refuse("no point bar " + intToStr(id));
        return id;
    }

    std::shared_ptr<zu::IZuSectionBarData> m_data = std::make_shared<zu::IZuSectionBarData>();
    std::set<int> m_barIds;
    std::set<int> m_pointBarIds;
};

std::shared_ptr<const zu::IZuSectionBarGroupLabel> readGroupLabel(const JsonPlace& place)
{
    auto label = std::make_shared<zu::IZuSectionBarGroupLabel>();
    if (!place.hasKeys(kGroupLabelKeys))
        return label;
    // The corner with the smaller coordinates comes first: [0, 0, 200, 100] reaches from (0, 0) to
    // (200, 100).
    const std::vector<double> box = place.at("box").coordinates(4, 4);
    label->boxMin = {box[0], box[1]};
    label->boxMax = {box[2], box[3]};
    label->position = readPosition(place.at("at"));
    for (const JsonPlace& id : place.at("bars").list())
        label->barIds.push_back(id.wholeNumber(0, kLargestBarId));
    label->groupType = place.at("type").wholeNumber(0, kLastGroupType);
    return label;
}

std::shared_ptr<const zu::IZuSectionBarModel> readModel(const JsonPlace& member, int coverCount)
{
    auto model = std::make_shared<zu::IZuSectionBarModel>();
    model->axisData = member.at("axisGrid").text(kDefaultAxisGrid).toStdWString();
    // The number is within the two bounds even after a refusal, so the cast gives a value between
    // them.
    model->sectionType = static_cast<TQVSectionType>(
        member.at("sectionType").wholeNumber(SectionRectangle, SectionParametric));
    model->barData = BarReader().read(member, coverCount);
    // This key may be left out, and list would refuse a missing value. The keys of the bars need
    // no such test, as hasKeys has already asked for them.
    if (const JsonPlace labels = member.at("groupLabels"); labels.exists())
        for (const JsonPlace& label : labels.list())
            model->groupLabels.push_back(readGroupLabel(label));
    return model;
}

// A loop is a list of corners, each with the bulge of the edge that starts there, or one circle.
OutlineLoop readLoop(const JsonPlace& place, Turning turning)
{
    // Only a circle needs the turning passed in. A loop of corners turns the way its corners are
    // listed.
    if (place.isObject()) {
        const Circle circle = readCircle(place);
        return makeCircleLoop(circle.centre, circle.radius, turning);
    }
    std::vector<std::vector<double>> corners;
    for (const JsonPlace& corner : place.list())
        corners.push_back(corner.coordinates(2, 3));
    OutlineLoop loop;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const std::vector<double>& from = corners[i];
        // The remainder leads the last corner back to the first: of four corners, number 3 is
        // joined to number 0. The file therefore does not repeat the first corner at the end.
        const std::vector<double>& to = corners[(i + 1) % corners.size()];
        loop.push_back(makeEdge({from[0], from[1]}, {to[0], to[1]}, from.size() > 2 ? from[2] : 0));
    }
    return loop;
}

// Negating the smaller corner lets one comparison cover all four sides. A box from x = -1200000 to
// 0 yields 1200000 and is out of range.
bool isInRange(const hxr::CBox2<double>& box)
{
    return std::max({-box.minPt.x, -box.minPt.y, box.maxPt.x, box.maxPt.y}) <= kLargestCoordinate;
}

std::vector<OutlineLoop> readOutline(const JsonPlace& place, EnElmentType elementType)
{
    const Turning turning = outlineTurning(elementType);
    std::vector<OutlineLoop> loops;
    for (const JsonPlace& loop : place.list())
        loops.push_back(readLoop(loop, turning));

    const hxr::CRefPtr<hxr::CPolygon> polygon = makePolygon(loops);
    // Legality comes first, as the later tests look into the polygon. Only loop 0 is tested for
    // its direction, and for that the values of Turning must equal the signs that ClockSign
    // returns.
    if (!CheckPolyIsLegal(polygon.get(), elementType == Elment_RF ? PolygonIsRFOutline : PolygonIsOutline))
        place.refuse("not a legal outline");
    else if (!isInRange(polygon->Box())) // an arc reaches beyond its ends
        place.refuse("reaches beyond " + intToStr(kLargestCoordinate));
    else if (polygon->GetLoop(0)->ClockSign() != static_cast<int>(turning))
        place.refuse(turning == Turning::Clockwise ? "must run clockwise" : "must run counter-clockwise");
    return loops;
}

// The number of covers that the file has to give: one for each edge of the first loop, while
// further loops add none. A rectangle needs 4, or 6 as Elment_RF; a circle is one edge here but
// needs 2, or 4 as Elment_RF.
int coverCount(const std::vector<OutlineLoop>& loops, EnElmentType elementType)
{
    if (loops.empty())
        return 0;
    const bool isCircle = loops[0].size() == 1 && loops[0][0].fullCircle;
    const int edges = isCircle ? kCircleEdges : static_cast<int>(loops[0].size());
    return elementType == Elment_RF ? edges + kExtraCoversRF : edges;
}

// When the keys are refused, the file keeps the settings it was created with.
void readSettings(const JsonPlace& place, MemberFile& file)
{
    if (!place.hasKeys(kSettingsKeys))
        return;
    file.cover = place.at("cover").wholeNumber(0, 1000);
    file.seismicGrade = place.at("seismicGrade").wholeNumber(0, 4);
    file.concreteGrade = place.at("concreteGrade").wholeNumber(15, 80);
    file.calculation = place.at("calculation").text().toStdWString();
}

// Refuses other files and versions before any key is looked at: a later version may have others.
bool isSampleMember(const JsonPlace& member)
{
    if (!member.at("format").is(kFormat)) {
        member.refuse("not a sample member");
        return false;
    }
    const JsonPlace version = member.at("version");
    // Tested by hand, as hasKeys has not run yet. Otherwise a missing version would be read as 0
    // and reported as version 0.
    if (!version.exists()) {
        version.refuse("missing");
        return false;
    }
    // The range is wide so that a version such as 7 gets the message about versions below, not one
    // about a range.
    const int number = version.wholeNumber(-kLargestInt, kLargestInt);
    if (number != kVersion)
        member.refuse("version " + intToStr(number) + " is not supported, only " + intToStr(kVersion));
    return number == kVersion;
}

} // namespace

std::optional<MemberFile> MemberFile::read(const QByteArray& json, QString& complaint)
{
    QJsonParseError error;
    const QJsonDocument document = QJsonDocument::fromJson(json, &error);
    if (error.error != QJsonParseError::NoError) {
        complaint = "not valid JSON (byte " + intToStr(error.offset) + "): " + error.errorString();
        return std::nullopt;
    }

    // Text left over from an earlier call would hide the first complaint of this file, and would
    // have the file rejected at the end.
    complaint.clear();
    // If the top level is a list, this is an empty object, which is then refused as not a sample
    // member.
    const JsonPlace member(document.object(), {}, complaint);
    // Stops here, as it makes no sense to read the parts of another kind of file or one with wrong
    // keys.
    if (!isSampleMember(member) || !member.hasKeys(kMemberKeys))
        return std::nullopt;

    MemberFile file;
    file.name = member.at("name").text();
    file.elementId = member.at("elementId").wholeNumber(1, kLargestElementId);
    file.elementType = member.at("elementType")
                           .oneOf({Elment_Column, Elment_Column2, Elment_Eave, Elment_Parapet, Elment_Coping,
                                   Elment_CustomLine, Elment_RF});
    readSettings(member.at("settings"), file);
    const std::vector<OutlineLoop> loops = readOutline(member.at("outline"), file.elementType);
    // Made even from a refused outline; the result is then thrown away below.
    file.profile = makeProfile(loops);
    file.model = readModel(member, coverCount(loops, file.elementType));
    // After any refusal some values are neutral ones and not those of the file, so a member is
    // handed out only when there is no complaint.
    return complaint.isEmpty() ? std::optional(std::move(file)) : std::nullopt;
}
