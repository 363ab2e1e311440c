/*
 * Fills, shows and focuses the frame's end edit with its text selected, so that typing replaces
 * it; the variant with a point first moves the box.
 */
#include "SectionBarEdit/Commands/EndLengthBox.h"

#include "Common/VSRNumber.h"
#include "SectionBarEdit/ZuSBEFram.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "Widgets/VestraControls.h"

#include <algorithm>

namespace {

constexpr int kLeftMargin = 3;

} // namespace

void openEndLengthBox(ZuSBEFram& frame, const QString& text)
{
    VestraLineEdit* box = frame.getEndEdit();
    box->setText(text);
    frame.setEndEditVisible(true);
    box->selectAll();
    box->setFocus(Qt::OtherFocusReason);
}

void openEndLengthBoxBelow(ZuSBEFram& frame, const hxr::CVec2<double>& point, const QString& text)
{
    VestraLineEdit* box = frame.getEndEdit();
    const hxr::CVec2<int> pixel = frame.getBarViewer()->coordTrans()->WCTODC(point);
    // The box is centred below the point: 80 pixels wide, it starts at 60 for x = 100, and at the
    // margin 3, not -20, for x = 20.
    box->move(std::max(kLeftMargin, int(pixel.x - box->width() * 0.5)), pixel.y + box->height());
    openEndLengthBox(frame, text);
}

QString shortestNumberText(const QString& text)
{
    return isNumeric(text) ? QString("%1").arg(text.toDouble(), 0, 'g', -1) : text;
}
