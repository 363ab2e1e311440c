/*
 * Draws an editable text value, with a caption before it for some label types, and answers clicks
 * on the value. Showing the label needs two flags, its own and the base's visible flag. The
 * value's box is the shared state: measure renews it before each drawing, and hit tests against
 * it. Drawing and box both start from valuePlace, so what is seen and what can be clicked stay
 * together.
 */
#include "DomainModel/ViewObjects/ZuSBEBarEditLabelVO.h"

#include "DomainModel/ViewObjects/LabelMarks.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "PlaneAlgorithms/Position.h"
#include "StaticTexts/Markers.h"

#include <cmath>

namespace {

using Point = hxr::CVec2<double>;

constexpr double kTextHeight = 32;
constexpr int kTextColour = 0xFEFEFE;
constexpr int kEditableColour = 0x00FF00;
constexpr double kUsualResolution = 96; // dots per inch

// The extent of a value
constexpr int kBoxPointSize = 15;
constexpr double kLeastBoxHeight = 20;
constexpr double kCharacterWidth = 20;
constexpr double kRoomAfterHoops = 20;

bool isPlaceholder(const QString& text)
{
    return text == POINT_BAR_LABEL_PLACEHOLDER || text == HOOP_LABEL_PLACEHOLDER;
}

} // namespace

ZuSBEBarEditLabelVO::ZuSBEBarEditLabelVO(ZuSBEEditLabelType type, ZuSBETextDirection direction)
    : ZuSBEBaseVO(VOBarEditLabel), m_labelType(type), m_dir(direction)
{
    setSelectableType(SelectableEditLabel);
    setShow(false);
}

void ZuSBEBarEditLabelVO::setShow(bool show)
{
    m_bShow = show;
    setVisible(show);
}

bool ZuSBEBarEditLabelVO::isCaptionShown() const
{
    // Relies on the order of the enum: the types from EditLabelSide3 to EditLabelOtherPointBars,
    // both included, have no caption. A type inserted between them loses its caption too.
    return m_labelType < EditLabelSide3 || m_labelType > EditLabelOtherPointBars;
}

bool ZuSBEBarEditLabelVO::isDescriptionEqual(const QString& text) const
{
    const QString value = getValue();
    return text == value || (text.isEmpty() && (isPlaceholder(value) || isPlaceholder(getDescription())));
}

void ZuSBEBarEditLabelVO::measure(HDC dc, const KCoordTrans& trans)
{
    if (isShown())
        updateBoundBox(valuePlace(dc), labelBoxHeight(dc, trans, kBoxPointSize, kLeastBoxHeight));
}

void ZuSBEBarEditLabelVO::draw(HDC dc, const KCoordTrans* trans) const
{
    if (!isShown() || missing(trans, "pCoordTrans为空"))
        return;
    if (isCaptionShown())
        drawLabelText(dc, *trans, m_caption, m_editRightTop, 0, HorzLeft, kTextHeight, kTextColour);
    drawLabelText(dc, *trans, m_value, valuePlace(dc), m_dir == TextVertical ? M_PI_2 : 0, HorzLeft,
                  kTextHeight, m_bEditable ? kEditableColour : kTextColour);
}

hxr::CVec2<double> ZuSBEBarEditLabelVO::valuePlace(HDC dc) const
{
    // Caption widths are given for 96 dots per inch and grow with the device: a width of 48 puts
    // the value 60 further right at 120.
    const double width = isCaptionShown() ? m_captionWidth : 0;
    return m_editRightTop + Point(width * GetDeviceCaps(dc, LOGPIXELSY) / kUsualResolution, 0);
}

void ZuSBEBarEditLabelVO::updateBoundBox()
{
    if (m_bShow)
        updateBoundBox(valuePlace(nullptr), kLeastBoxHeight);
}

void ZuSBEBarEditLabelVO::updateBoundBox(const Point& place, double height)
{
    // The length is estimated from the number of characters, not measured. Five characters at (0,
    // 0) with height 20 give a box from (0, -10) to (100, 10), or to (120, 10) for hoops; vertical
    // text gives (-10, 0) to (10, 100).
    const double length = kCharacterWidth * double(m_value.size());
    if (m_dir == TextVertical) {
        const Point half(height / 2, 0);
        setBoundBox({place - half, place + half + Point(0, length)});
    } else {
        const Point half(0, height / 2);
        const double room = m_labelType == EditLabelHoops ? kRoomAfterHoops : 0;
        setBoundBox({place - half, place + half + Point(length + room, 0)});
    }
}

ZuSBESelectableObj* ZuSBEBarEditLabelVO::hit(const std::set<int>& kinds, const Point& point, bool, double&,
                                             double)
{
    const bool isAnswering = m_bEditable && isShown() && kinds.count(SelectableEditLabel);
    return isAnswering && tqv::isPointInBox(point, getBoundBox()) ? this : nullptr;
}
