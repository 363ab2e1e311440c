/*
 * Shows the text of a bar group in a box, draws leaders to it from the group's two ends, and
 * stores or restores the label. Taking a group caches its text, bar ids and leader starts, and
 * drawing then works from these copies without asking the bars again. Box, label point and leader
 * starts are kept without the preview offset, which is added only when places are answered or
 * drawn. Reading from a stream or record fills in box, label point, ids and kind, but leaves the
 * group and the cached text alone.
 */
#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ViewObjects/LabelMarks.h"
#include "DomainModel/ZuSBECommon/GeometryText.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KDrawFunc2d.h"
#include "PlaneAlgorithms/Position.h"
#include "Rebar/IZuSectionBarModel.h"

#include <cmath>

using Point = hxr::CVec2<double>;

namespace {

constexpr int kTextColour = 0x00FF00;
constexpr double kTextHeight = 25;
constexpr int kLeaderColour = 0x808080;
constexpr double kLeaderWidth = 0.1;

enum class EndOfRow { First, Last };

// Where the leader to the bar begins: at one end of a row of point bars, in the middle of a line bar.
Point leaderStart(const ZuSBEBarEO* bar, EndOfRow end)
{
    // A cast of a null bar gives null, so a null bar, like one of another kind, ends in the
    // default point below. For a row of four points, First takes index 0 and Last index 3; a line
    // bar gives the same place for both ends.
    if (const auto* pointBar = dynamic_cast<const ZuSBEPointBarEO*>(bar))
        return pointBar->getPoint(end == EndOfRow::First ? 0 : pointBar->getPointCount() - 1);
    const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(bar);
    hxr::CCurve2d* segment = nullptr;
    return lineBar ? lineBar->getHoopBarPos(segment) : Point();
}

// Reads the raw numbers of a label; after one that is missing or none, nothing more.
class LabelReader
{
public:
    explicit LabelReader(QIODevice& stream) : m_stream(stream) {}

    template <class Number>
    Number read()
    {
        Number value{};
        // The order of the conditions matters: once a read has failed, readValue is not called
        // again and later reads answer zero. Callers can therefore read a whole run of values and
        // ask isSound once at the end.
        m_isSound = m_isSound && readValue(m_stream, value) && !std::isnan(double(value));
        return value;
    }
    Point readPoint()
    {
        const double x = read<double>();
        return {x, read<double>()};
    }
    bool isSound() const { return m_isSound; }

private:
    QIODevice& m_stream;
    bool m_isSound = true;
};

void writePoint(QIODevice& stream, const Point& point)
{
    writeValue(stream, point.x);
    writeValue(stream, point.y);
}

Point toPoint(const pelk::Vector2d& vector)
{
    return {vector.GetX(), vector.GetY()};
}

} // namespace

ZuSBEBarGroupLabelVO::ZuSBEBarGroupLabelVO() : ZuSBEBaseVO(VOBarGroupLabel)
{
    setSelectableType(SelectableReadOnlyLabel);
    setVisible(false);
}

ZuSBEBarGroupLabelVO::ZuSBEBarGroupLabelVO(std::unique_ptr<ZuSBEBarGroupEO> group) : ZuSBEBarGroupLabelVO()
{
    setBarGroup(std::move(group));
}

// Defined here because the header only forward declares the group class, and unique_ptr needs the
// complete type to delete it.
ZuSBEBarGroupLabelVO::~ZuSBEBarGroupLabelVO() = default;

void ZuSBEBarGroupLabelVO::setBarGroup(std::unique_ptr<ZuSBEBarGroupEO> group)
{
    // The group must be in place before getLabelText is called, as that reads from it. Without a
    // group, text and ids end up empty and the leader starts at their default.
    m_pBarGroup = std::move(group);
    m_barIDs.clear();
    m_drawnText = getLabelText().toStdWString();
    m_firstBar = m_lastBar = {};
    if (!m_pBarGroup)
        return;

    const std::vector<ZuSBEBarEO*>& bars = m_pBarGroup->bars();
    for (const ZuSBEBarEO* bar : bars) {
        // Null bars are left out, so there may be fewer ids than bars and the two lists can't be
        // matched by index.
        if (!missing(bar, "pBar为空"))
            m_barIDs.push_back(bar->getSBEID());
    }
    if (bars.empty()) {
        pelk::debugWarn("vecBars数组为空");
        return;
    }
    m_firstBar = leaderStart(bars.front(), EndOfRow::First);
    m_lastBar = leaderStart(bars.back(), EndOfRow::Last);
}

QString ZuSBEBarGroupLabelVO::getLabelText() const
{
    return m_pBarGroup ? m_pBarGroup->barGroupInfo() : QString();
}

void ZuSBEBarGroupLabelVO::setLabelText(const QString& text)
{
    if (missing(m_pBarGroup, "m_pBarGroup为空"))
        return;
    // The text is kept in three places, the group, the copy that draw uses and the description,
    // and they have to change together. Without a group none of them does.
    m_pBarGroup->setBarGroupInfo(text);
    m_drawnText = text.toStdWString();
    setDescription(text);
}

Point ZuSBEBarGroupLabelVO::labelAttachPt() const
{
    const hxr::CBox2<double>& box = getBoundBox();
    Point attach = box.Center();
    // Sideways wins over up and down. For a box from (0, 0) to (100, 20), a label point at (150,
    // 30) gives (100, 10), the middle of the right side; one at (50, 40) gives (50, 20), the
    // middle of the top. A label point at the centre leaves the leader ending there. Box and label
    // point are compared without the offset, which is added once at the end.
    const int side = compareWithTolerance(m_labelPos.x, attach.x, hxr::g_DistEpsilon);
    const int level = compareWithTolerance(m_labelPos.y, attach.y, hxr::g_DistEpsilon);
    if (side != 0)
        attach.x = side < 0 ? box.minPt.x : box.maxPt.x;
    else if (level != 0)
        attach.y = level < 0 ? box.minPt.y : box.maxPt.y;
    return attach + m_moveOffset;
}

void ZuSBEBarGroupLabelVO::moveBoundBox(const Point& offset)
{
    // Label point and leader starts stay where they are. The next drawing works out the attach
    // point anew, so the leaders may change to another side of the box.
    setBoundBox({getBoundBox().minPt + offset, getBoundBox().maxPt + offset});
}

void ZuSBEBarGroupLabelVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (!visible() || getBoundBox().IsEmpty() || missing(trans, "pCoordTrans为空"))
        return;

    const auto drawLeader = [&](const Point& from) {
        KDrawFunc2d::drawLine(dc, trans, from, labelAttachPt(), kLeaderWidth, PenDot, kLeaderColour);
    };
    drawLeader(startPt());
    // One line bar alone has both starts in the same place, and a second dotted leader over the
    // first would fill its gaps.
    if (startPt().DistanceTo(endPt()) > kLengthTolerance)
        drawLeader(endPt());
    // The leader points already contain the preview offset, but the box does not, so it is added
    // here for the text.
    drawLabelText(dc, *trans, m_drawnText, getBoundBox().Center() + m_moveOffset, 0, HorzCentre, kTextHeight,
                  kTextColour);
}

ZuSBESelectableObj* ZuSBEBarGroupLabelVO::hit(const std::set<int>& kinds, const Point& point, bool, double&,
                                              double)
{
    const bool isHit =
        visible() && kinds.count(SelectableReadOnlyLabel) && tqv::isPointInBox(point, getBoundBox());
    return isHit ? this : nullptr;
}

QJsonObject ZuSBEBarGroupLabelVO::toJson() const
{
    if (missing(m_pBarGroup, "m_pBarGroup为空"))
        return {};
    return {{"pos", pointText(m_labelPos)}, {"text", getLabelText()}};
}

QString ZuSBEBarGroupLabelVO::toJsonString() const
{
    const QJsonObject label = toJson();
    // No group gives an empty string rather than the text of an empty object.
    return label.isEmpty() ? QString() : toJsonText(label);
}

void ZuSBEBarGroupLabelVO::saveToStream(QIODevice* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    // The order is fixed by loadFromStream: box corners, label point, number of ids, the ids, then
    // the kind. Positions go out without the preview offset. The kind comes from the group itself,
    // not from the stored one.
    writePoint(*stream, getBoundBox().minPt);
    writePoint(*stream, getBoundBox().maxPt);
    writePoint(*stream, m_labelPos);
    writeValue(*stream, int(m_barIDs.size()));
    for (const int id : m_barIDs)
        writeValue(*stream, id);
    if (!missing(m_pBarGroup, "m_pBarGroup为空"))
        writeValue(*stream, int(m_pBarGroup->barGroupType()));
}

bool ZuSBEBarGroupLabelVO::loadFromStream(KMemoryStream* stream)
{
    if (missing(stream, "pStream为空"))
        return false;

    // Everything is read into locals first and taken over only when all of it was sound, so a
    // failure halfway leaves the label as it was.
    LabelReader reader(*stream);
    const Point boxMin = reader.readPoint();
    const Point boxMax = reader.readPoint();
    const Point labelPos = reader.readPoint();
    std::vector<int> barIDs;
    // A count of zero or less gives no ids, and one that is too large stops at the first failed
    // read. The zero added by that read is dropped with the rest.
    for (int left = reader.read<int>(); left > 0 && reader.isSound(); --left)
        barIDs.push_back(reader.read<int>());
    // The missing kind is recognised by the end of the stream, so a label saved without a group
    // can be read back only if nothing follows it.
    const int groupType = stream->atEnd() ? 0 : reader.read<int>(); // a label without a group has none
    if (!reader.isSound())
        return false;

    setBoundBox({boxMin, boxMax});
    m_labelPos = labelPos;
    m_barIDs = std::move(barIDs);
    m_storedGroupType = SBEbarGroupType(groupType);
    return true;
}

bool ZuSBEBarGroupLabelVO::LoadFromStream(const zu::IZuSectionBarGroupLabel* record)
{
    if (missing(record, "pRecord为空"))
        return false;
    // Unlike the stream, the record's values are taken over unchecked; only a null record is
    // refused.
    setBoundBox({toPoint(record->boxMin), toPoint(record->boxMax)});
    m_labelPos = toPoint(record->position);
    m_barIDs = record->barIds;
    m_storedGroupType = SBEbarGroupType(record->groupType);
    return true;
}
