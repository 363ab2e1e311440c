/*
 * Finds for a label box the first place, in whole steps along a ray, where it meets none of the
 * boxes placed earlier. The box is built from the text and the wanted distance; each earlier box
 * then rules out a range of step numbers, and the lowest number left over wins. Results are kept
 * in m_placed, so the order of the calls decides which label makes way for which.
 */
#include "DomainModel/ViewObjectCreator/LabelPlacing.h"

#include "DomainModel/ViewObjects/ZuSBEBarGroupLabelVO.h"

#include <algorithm>
#include <limits>

using Point = hxr::CVec2<double>;
using Box = hxr::CBox2<double>;

namespace {

constexpr double kCharacterWidth = 12;
constexpr double kBoxHeight = 22;

constexpr double kStep = 50;
constexpr int kMostSteps = 10000;

// From the first to the last; none when they are the wrong way round.
struct Steps
{
    double first;
    double last;
};

// While an interval that moves touches another one.
Steps stepsTouching(double low, double high, double otherLow, double otherHigh, double step)
{
    // Without movement along this axis the answer is the same after any number of steps: an
    // endless range if the intervals touch, otherwise one with its ends swapped, which blocks
    // nothing.
    constexpr double kEver = std::numeric_limits<double>::infinity();
    if (step == 0)
        return low <= otherHigh && otherLow <= high ? Steps{-kEver, kEver} : Steps{kEver, -kEver};
    // The front end arrives first and the rear end leaves last; a negative step swaps the two.
    // With 0 to 24 against 10 to 60 and a step of 50, the range is -0.28 to 1.2: steps 0 and 1
    // touch, step 2 is free.
    const double enters = (step > 0 ? otherLow - high : otherHigh - low) / step;
    const double leaves = (step > 0 ? otherHigh - low : otherLow - high) / step;
    return {enters, leaves};
}

Steps stepsTouching(const Box& box, const Box& other, const Point& step)
{
    const Steps x = stepsTouching(box.minPt.x, box.maxPt.x, other.minPt.x, other.maxPt.x, step.x);
    const Steps y = stepsTouching(box.minPt.y, box.maxPt.y, other.minPt.y, other.maxPt.y, step.y);
    // Boxes touch only while both axes do, hence the overlap of the two ranges.
    return {std::max(x.first, y.first), std::min(x.last, y.last)};
}

} // namespace

void LabelPlacing::place(ZuSBEBarGroupLabelVO& label, const Point& labelPoint, const Point& towards,
                         double distance, Margin margin)
{
    const Point way = direction(labelPoint, towards);
    const Point centre = labelPoint + way * distance;
    // Five characters with a narrow margin give (5 + 1) * 12 / 2 = 36, so a box 72 wide and 22
    // high.
    const Point halfSize((label.getLabelText().size() + margin) * kCharacterWidth / 2, kBoxHeight / 2);
    label.setLabelPos(labelPoint);
    label.setBoundBox(place({centre - halfSize, centre + halfSize}, way));
}

Box LabelPlacing::place(const Box& box, const Point& direction)
{
    m_placed.push_back(pushed(box, m_placed, direction));
    return m_placed.back();
}

Box LabelPlacing::pushed(const Box& box, const std::vector<Box>& placed, const Point& direction)
{
    const Point step = direction * kStep;
    std::vector<bool> isBlocked(kMostSteps + 1); // the box after so many steps; never after the most
    for (const Box& other : placed) {
        const Steps steps = stepsTouching(box, other, step);
        // Capped one below the last entry, which so stays false: the search below always finds a
        // free number, and an endless range cannot run past the vector.
        const double last = std::min(steps.last, kMostSteps - 1.0);
        for (double i = std::max(std::ceil(steps.first), 0.0); i <= last; ++i)
            isBlocked[std::size_t(i)] = true;
    }
    const double steps = double(std::ranges::find(isBlocked, false) - isBlocked.begin());
    return {box.minPt + step * steps, box.maxPt + step * steps};
}

Point LabelPlacing::direction(const Point& from, const Point& to) const
{
    for (const Point& way : {to - from, from - m_centreOfSection}) {
        if (way.Length() > hxr::g_DistEpsilon)
            return way.Normalized();
    }
    return {0, 1};
}
