// Where a bar label goes around a section whose outline is centred on the origin.
// For the host application; the editor itself does not call it.
// Only hosts call getPosTypeForTwoPoint.

#pragma once

#include "Geometry/CVec2.h"

#include <vector>

enum ZuSBEBarLabelPosType : int { LabelAtTop = 0, LabelAtLeft = 1, LabelAtBottom = 2, LabelAtRight = 3 };

using ZuSBELabelBarType = int; // the host's own numbers; only stored here

// A label's place and the ids of the bars that it describes.
class ZuSBEBarLabelPosUtils
{
public:
    hxr::CVec2<double> pos() const { return m_pos; }
    void pos(hxr::CVec2<double> pos) { m_pos = pos; }
    ZuSBELabelBarType labelType() const { return m_labelType; }
    void labelType(ZuSBELabelBarType type) { m_labelType = type; }
    void addID(int id) { m_ids.push_back(id); }
    int getCount() const { return int(m_ids.size()); }
    int getID(int index) const { return m_ids.at(index); } // throws std::out_of_range

private:
    hxr::CVec2<double> m_pos;
    std::vector<int> m_ids;
    ZuSBELabelBarType m_labelType = 0;
};

// The side of the origin in that direction; exactly diagonal directions count as left or right.
ZuSBEBarLabelPosType getPointPosType(hxr::CVec2<double> direction);

// Appends the place, if any, where the segment crosses the diagonal that runs up to the right through the
// origin; a crossing at one of its ends does not count.
void GetIntsOpts(hxr::CVec2<double> first, hxr::CVec2<double> second,
                 std::vector<hxr::CVec2<double>>& crossings);

// The side of the origin on which the segment lies; where it crosses the diagonal, its longer part decides.
ZuSBEBarLabelPosType getPosTypeForTwoPoint(hxr::CVec2<double> first, hxr::CVec2<double> second);
