// Random sections as a host builds them, and random changes to them: all steel stays inside the outline, no line
// bar cuts a longitudinal one, and nothing moves without a reason.
// SECTION_EDITOR_RANDOM_SECTIONS gives more of them, SECTION_EDITOR_RANDOM_SEED other ones.

#include "DomainModel/BarContainer/BuiltContainer.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "Support/RandomChoice.h"

#include <array>
#include <iostream>
#include <map>
#include <numbers>

namespace {

using Point = hxr::CVec2<double>;
using Corners = std::vector<outlines::Corner>;

constexpr int kUsualSections = 50;
constexpr int kChangesOfASection = 6;
// Added to kLeastBeyondArm these give a least width and height of 500, 540 or 600, so an L has at
// least 300 left beside its arm and a T has 150 on either side of its stem.
constexpr double kArms[] = {200, 240, 300};
constexpr double kLeastBeyondArm = 300; // of width and height
constexpr double kLargestOffset = 30;   // of the guide lines, for the thickest bars below
constexpr double kLongSide = 430;
constexpr double kRoomBetweenBars = 32;
constexpr double kSamePlace = 0.01;
constexpr double kSmallRadius = 20; // with room for one bar, however thin it is

// An outline as a function of its size, so that a section can be drawn again with another width
// and height. Corners run counter-clockwise and side i leads from corner i to the next one; the
// numbers in parts and in the guides G0, G1 and so on count these sides. A shape with empty parts
// gets no inner hoops, ties or open bars. In the L, {0, 1, 2, 5} is the lower arm: bottom, right
// end, upper edge and the left side that both arms share.
struct Shape
{
    const char* name;
    Corners (*corners)(double width, double height, double arm);
    std::vector<std::array<int, 4>> parts; // the sides around each; the first two meet in a corner
    bool hasRoundCorners = false;          // arcs go over into the neighbouring sides
};

// The third value of a corner turns the side starting there into an arc; it is the tangent of a
// quarter of the arc's angle. A quarter circle needs tan(22.5 degrees) = sqrt(2) - 1, about 0.414,
// and a half circle needs 1, as in the circle below. Here the even sides are straight and the odd
// ones are arcs.
Corners roundedCorners(double w, double h, double r)
{
    const double quarter = std::numbers::sqrt2 - 1;
    return {{r, 0},     {w - r, 0, quarter}, {w, r},     {w, h - r, quarter},
            {w - r, h}, {r, h, quarter},     {0, h - r}, {0, r, quarter}};
}

Corners cornersOfL(double w, double h, double a)
{
    return {{0, 0}, {w, 0}, {w, a}, {a, a}, {a, h}, {0, h}};
}

const Shape kShapes[] = {
    {"rectangle",
     [](double w, double h, double) {
         return Corners{{0, 0}, {w, 0}, {w, h}, {0, h}};
     },
     {{0, 1, 2, 3}}},
    {"wall",
     [](double w, double, double a) {
         return Corners{{0, 0}, {w, 0}, {w, a}, {0, a}};
     },
     {{0, 1, 2, 3}}},
    {"L", cornersOfL, {{0, 1, 2, 5}, {3, 4, 5, 0}}},
    {"L with a haunch",
     [](double w, double h, double a) { return outlines::withCutInnerCorners(cornersOfL(w, h, a), a / 3); },
     {}},
    {"L, rounded inside",
     [](double w, double h, double a) {
         return outlines::withCutInnerCorners(cornersOfL(w, h, a), a / 6, outlines::kQuarterCircle);
     },
     {},
     true},
    {"T",
     [](double w, double h, double a) {
         const double left = (w - a) / 2, right = (w + a) / 2, below = h - a;
         return Corners{{left, 0}, {right, 0}, {right, below}, {w, below},
                        {w, h},    {0, h},     {0, below},     {left, below}};
     },
     {{0, 1, 4, 7}, {2, 3, 4, 5}}},
    {"cross",
     [](double w, double h, double a) {
         const double left = (w - a) / 2, right = (w + a) / 2, below = (h - a) / 2, above = (h + a) / 2;
         return Corners{{left, 0},  {right, 0}, {right, below}, {w, below}, {w, above}, {right, above},
                        {right, h}, {left, h},  {left, above},  {0, above}, {0, below}, {left, below}};
     },
     {{0, 1, 6, 11}, {2, 3, 4, 9}}},
    {"trapezium",
     [](double w, double h, double a) {
         return Corners{{0, 0}, {w, 0}, {w - a / 2, h}, {a / 3, h}};
     },
     {}},
    {"chamfered",
     [](double w, double h, double a) {
         const double c = a / 2;
         return Corners{{c, 0}, {w - c, 0}, {w, c}, {w, h - c}, {w - c, h}, {c, h}, {0, h - c}, {0, c}};
     },
     {}},
    {"rounded", [](double w, double h, double a) { return roundedCorners(w, h, a / 2); }, {}, true},
    {"little rounded",
     [](double w, double h, double) { return roundedCorners(w, h, kSmallRadius); },
     {},
     true},
    {"arched",
     [](double w, double h, double) {
         return Corners{{0, 0}, {w, 0}, {w, h, 0.3}, {0, h}};
     },
     {}},
    {"circle",
     [](double w, double, double) {
         return Corners{{0, 0, 1}, {w, 0, 1}};
     },
     {},
     true},
};

const EnElmentType kTypes[] = {Elment_Column, Elment_Column2,    Elment_Eave, Elment_Parapet,
                               Elment_Coping, Elment_CustomLine, Elment_RF};
const char* const kPointBars[] = {"1C12", "1C16", "1C20", "1C25", "1C32"};
const char* const kRows[] = {"3C16", "2C12+1C25", "1C32+2C16"};
const char* const kLineBars[] = {"A6@200", "C8@100", "C10@100", "C14@100"};

class RandomSection
{
public:
    // Places all bars while the outline is at its tightest, then calculates and judges once. The
    // outer hoop comes first, so that its corner bars are there for later hoops to share, and the
    // optional bars look for room among those already placed.
    explicit RandomSection(int number)
        : m_random(number), m_shape(m_random.oneOf(kShapes)), m_container(m_random.oneOf(kTypes))
    {
        m_story << QString("section %1, %2, kind %3")
                       .arg(number)
                       .arg(m_shape.name)
                       .arg(m_container->elementType());
        layOutTightest();
        addOuterHoop();
        for (const auto& sides : m_shape.parts) {
            if (m_random.below(2))
                addHoopAround(sides);
        }
        m_freeBar = addBar({getOffsetPointFormula("G0|S", {60, 60})}).getSBEID(); // in no hoop's reach
        if (m_random.below(2))
            addRow();
        if (m_random.below(2))
            addAlignedBar();
        for (const auto& sides : m_shape.parts) {
            if (m_random.below(2))
                addTieAcross(sides);
        }
        if (!m_shape.parts.empty() && m_random.below(2))
            addOpenBar();
        m_container->calcSectionEditData();
        judge();
    }

    void change()
    {
        // The type of the array picks the remove() without arguments from the two overloads.
        // retype holds two of the six entries.
        static constexpr void (RandomSection::*kChanges[])() = {
            &RandomSection::retype,        &RandomSection::retype, &RandomSection::retypeAndBack,
            &RandomSection::changeFreeBar, &RandomSection::remove, &RandomSection::changeOutline};
        (this->*m_random.oneOf(kChanges))();
        judge();
    }

    const QString& firstFault() const { return m_firstFault; } // its kind; empty without any
    std::string story() const { return m_story.join('\n').toStdString(); }
    int fixedBars() const
    {
        return int(std::ranges::count_if(m_container->getPointBars() + m_container->getLineBars(),
                                         [](const ZuSBEBar* bar) { return isFixed(*bar); }));
    }

private:
    struct Leg // of a line bar, counter-clockwise
    {
        const ZuSBEPointBar* from;
        const ZuSBEPointBar* to;
        QString line;
    };
    using Places = std::map<std::pair<int, int>, std::pair<Point, Point>>; // of legs, by bar and index

    void judge()
    {
        for (const built::Fault& fault : built::faultsOf(builtSection(m_container)))
            noteFault(built::nameOf(fault.kind),
                      QString("%1 mm, %2").arg(fault.size).arg(fault.text.c_str()));
    }

    // Later faults may only follow from the first, so its kind alone is kept for counting, while
    // the story lists them all.
    void noteFault(const QString& kind, const QString& text)
    {
        if (m_firstFault.isEmpty())
            m_firstFault = kind;
        m_story << QString("  %1: %2").arg(kind, text);
    }

    // What has room there has it with every other outline and with all texts.
    void layOutTightest()
    {
        // Offsets are set by hand because there are no bars yet whose diameters could give them.
        // The places tried in the constructor are therefore read against guides that lie as far
        // inside as they need to for the thickest bars.
        setOutline(m_leastSize, m_leastSize);
        for (int side = 0; side < sideCount(); ++side)
            m_container.outline().setOffsetForSeg(kLargestOffset, side);
        m_container.outline().calcGuildObjects();
    }

    // Bars

    template <std::size_t count = std::size(kPointBars)>
    ZuSBEPointBar& addBar(const QStringList& places, const char* const (&texts)[count] = kPointBars,
                          const QString& line = {})
    {
        const char* text = m_random.oneOf(texts);
        ZuSBEPointBar& bar = m_container.addPointBar(text, places, line);
        m_story << QString("bar %1, %2 at %3").arg(bar.getSBEID()).arg(text, places.join(", "));
        return bar;
    }

    // Reusing a bar that is close enough is how neighbouring legs and different hoops come to
    // share a corner bar. The bar returned may thus stand a little under 32 mm clear of the place
    // asked for; a new one is added only when none is that close.
    const ZuSBEPointBar* barAt(const QString& place)
    {
        const ZuSBEPointBar* there = barNear(placeOf(place), placeOf(place));
        return there ? there : &addBar({place});
    }

    // Finds or adds the bar where two neighbouring sides meet. At a sharp corner it stands where
    // both guides cross, with the lower number first, so sides 5 and 0 give G0|G5|I0 in whichever
    // order they are passed. At a round corner it stands at the end of the arc's guide.
    const ZuSBEPointBar* barBetween(int side, int next)
    {
        const bool isRound = m_shape.hasRoundCorners && (isArc(side) || isArc(next));
        // An arc can be too small to leave a guide inside it. Both neighbours then get the one bar
        // at the arc's middle, which keeps the outer hoop closed although the arc has no leg:
        // without a guide for arc 1, leg 0 ends at the very bar where leg 2 starts.
        if (const int arc = isArc(side) ? side : next; isRound && !m_container.guide(arc))
            return barAt(QString("G%1|M").arg(arc));
        if (isRound)
            return barAt(isArc(side) ? QString("G%1|E").arg(side) : QString("G%1|S").arg(next));
        return barAt(QString("G%1|G%2|I0").arg(std::min(side, next)).arg(std::max(side, next)));
    }

    // A formula that cannot be read fails the test without stopping it. The parameter is a copy,
    // so a text rewritten while parsing does not reach the caller.
    Point placeOf(QString formula) const
    {
        Point place;
        EXPECT_TRUE(m_container.outline().parseToWQNPoint(formula, place)) << formula.toStdString();
        return place;
    }

    // Measures from a made-up bar that is not in the section. The result is the first bar found
    // too close, not the nearest, and null means there is room; for a single place the callers
    // pass it twice.
    const ZuSBEPointBar* barNear(const Point& from, const Point& to) const
    {
        for (const built::Bar& bar : builtSection(m_container).bars) {
            if (built::gapBetween({-1, 0, {from, to}, {}}, bar) < kRoomBetweenBars)
                return static_cast<const ZuSBEPointBar*>(m_container->getBarByID(bar.id));
        }
        return nullptr;
    }

    // Writes one formula for each leg and varies what a host may vary: the form of the text and
    // whether the bars are listed at all. IDs are collected leg by leg, so shared corners come
    // twice: a hoop around 1, 2, 3, 4 lists 1 2 2 3 3 4 4 1.
    ZuSBELineBar& addLineBar(const std::vector<Leg>& legs, bool isHoop)
    {
        const bool isLeft = isColumnElementType(m_container->elementType()); // the kinds read it apart
        const bool isCanonical = m_random.below(2); // as the outline manager hands a line out
        QStringList path;
        QList<int> ids;
        for (const Leg& leg : legs) {
            ids << leg.from->getSBEID() << leg.to->getSBEID();
            const QString formula = ZuSBELineFormulaRule::formatLineFormula(
                leg.line, leg.from->getSBEID(), leg.to->getSBEID(), ZuSBEBar::kNoID, isLeft);
            path << (isCanonical ? m_container.outline().getGeoLineByFormula(formula, true)->formula()
                                 : formula);
        }
        const char* text = m_random.oneOf(kLineBars);
        ZuSBELineBar& bar = m_container.addLineBar(text, path, isHoop);
        bar.setSegPolyType();
        bar.barArr(m_random.below(2) ? ids : QList<int>()); // a host need not list them
        m_story << QString("%1 %2, %3: %4")
                       .arg(isHoop ? "hoop" : "open bar")
                       .arg(bar.getSBEID())
                       .arg(text, path.join("  "));
        return bar;
    }

    static Leg straightLeg(const ZuSBEPointBar* from, const ZuSBEPointBar* to)
    {
        return {from, to, getStraightLineFormula(from->getFormula(0), to->getFormula(0))};
    }

    // Corner i lies between side i of the part and the following one, the last side being followed
    // by the first. Such sides need not touch in the outline: for the L's {0, 1, 2, 5}, guides 2
    // and 5 cross only when guide 2 is prolonged to the left side, and that is where the hoop of
    // the arm turns.
    void addHoopAround(const std::array<int, 4>& sides)
    {
        std::vector<const ZuSBEPointBar*> corners;
        for (std::size_t i = 0; i < sides.size(); ++i)
            corners.push_back(barBetween(sides[i], sides[(i + 1) % sides.size()]));
        const bool isRectangle = m_container.outline().getSectionPoly()->IsRectangle();
        // A rectangle can be given by its diagonal alone. All four legs then hold the same line
        // from corner 0 to corner 2, and only SegPolyRectangle tells that four sides are meant.
        const bool growsFromDiagonal = isRectangle && m_random.below(2);
        std::vector<Leg> legs;
        for (std::size_t i = 0; i < corners.size(); ++i)
            legs.push_back(growsFromDiagonal ? straightLeg(corners[0], corners[2])
                                             : straightLeg(corners[i], corners[(i + 1) % corners.size()]));
        addLineBar(legs, true).setSegPolyType(isRectangle ? zu::SegPolyRectangle : zu::SegPolyClosed);
    }

    // Along every side
    void addOuterHoop()
    {
        std::vector<Leg> legs;
        for (int side = 0; side < sideCount(); ++side) {
            if (m_container.guide(side))
                legs.push_back(legAlong(side));
        }
        // Kept as an ID because remove() may delete the hoop later.
        m_outerHoop = addLineBar(legs, true).getSBEID();
    }

    Leg legAlong(int side)
    {
        // Adding sideCount() keeps the side before side 0 from becoming negative: with six sides
        // it is (0 + 6 - 1) % 6 = 5.
        const int former = (side + sideCount() - 1) % sideCount(), next = (side + 1) % sideCount();
        const ZuSBEPointBar *from = barBetween(former, side), *to = barBetween(side, next);
        if (!isArc(side))
            return straightLeg(from, to);
        // Two points do not fix an arc, so a third bar is found or added at its middle and the
        // formula runs through all three.
        const ZuSBEPointBar* middle = barAt(QString("G%1|M").arg(side));
        return {from, to,
                getSegmentFormula({from->getFormula(0), middle->getFormula(0), to->getFormula(0)}, KW_ARC)};
    }

    int sideCount() const { return m_container.outline().getSectionPoly()->CoedgeCount(); }
    bool isArc(int side) const { return hxr::AsArc(*m_container.outline().getPolyLineByIndex(side)); }

    // Takes one to three sides in a row, starting at side 0 or 1, so the last is side 3 at most.
    // The shapes with parts have at least four sides, all of them straight, which is why the
    // numbers need no wrapping.
    void addOpenBar()
    {
        std::vector<Leg> legs;
        for (int side = m_random.below(2), last = side + m_random.below(3); side <= last; ++side)
            legs.push_back(legAlong(side));
        addLineBar(legs, false);
    }

    // Puts all places into one bar with a common line, while the other point bars here have one
    // place each. The foot of a T or a cross is an arm of 300 at most, too short for a row.
    void addRow()
    {
        const QString line = "G0";
        const QStringList places = getEqualPlaceFormulas(line, 12, 6, 8);
        const bool hasRoom = m_container.guide(0)->Length() > kLongSide;
        if (hasRoom && !barNear(placeOf(places.first()), placeOf(places.last())))
            addBar(places, kRows, line);
    }

    void addAlignedBar() // inside the outer hoop
    {
        // The formula of the hoop's first leg becomes part of the bar's own place, so the bar
        // depends on the hoop from here on.
        QString side = m_container->getBarByID(m_outerHoop)->getFormula(0);
        hxr::CRefPtr<hxr::CCurve2d> curve;
        ASSERT_TRUE(m_container.outline().parseToWQNLine(side, curve)); // the text by which it is known
        const QString place = QString("(((%1)|S)|(%1)|60|OF)|((%1)|4|-1|L)|AO").arg(side);
        if (!barNear(placeOf(place), placeOf(place)))
            m_alignedBar = addBar({place}).getSBEID();
    }

    // Starts 90 before the corner of the first two sides, on the first of them, and goes straight
    // across to the third, so the order of the sides in parts matters. In the L's {0, 1, 2, 5} the
    // tie rises from the bottom, 90 short of the right corner, to the upper edge of the arm.
    void addTieAcross(const std::array<int, 4>& sides)
    {
        const QString place = QString("(G%1|G%2|I0)|(G%1)|-90|OF").arg(sides[0]).arg(sides[1]);
        const QString opposite = getVerticalPointFormula(place, QString("G%1").arg(sides[2]));
        if (barNear(placeOf(place), placeOf(opposite)))
            return;
        const ZuSBEPointBar &from = addBar({place}), &to = addBar({opposite});
        const char* text = m_random.oneOf(kLineBars);
        m_story << QString("tie %1, %2 from %3 to %4")
                       .arg(m_container.addTie(text, from, to).getSBEID())
                       .arg(text)
                       .arg(from.getSBEID())
                       .arg(to.getSBEID());
    }

    // Changes

    void changeOutline()
    {
        // Both are added to the least size and not to the present one, so repeated changes do not
        // pile up: with arms of 200, width and height stay between 500 and 850. The outline never
        // gets smaller than the one the bars were laid out in.
        const int wider = 50 * m_random.below(8), higher = 50 * m_random.below(8);
        setOutline(m_leastSize + wider, m_leastSize + higher);
    }

    void setOutline(double width, double height)
    {
        m_story << QString("outline %1 by %2, arms of %3").arg(width).arg(height).arg(m_arm);
        m_container.setOutline(*hxr::CRefPtr(outlines::make(m_shape.corners(width, height, m_arm))));
    }

    // Recalculates at once, because a new diameter can shift other bars as well.
    void setText(ZuSBEBar& bar, const QString& text)
    {
        m_story << QString("%1 becomes %2").arg(bar.getSBEID()).arg(text);
        bar.setBarInfo(m_container.info(text, bar.isPoint() ? PointBar : LineBar));
        m_container->calcSectionEditData();
    }

    ZuSBEBar& anyBar() { return *m_container->getBarByIndex(m_random.below(m_container->getBarCount())); }
    QString anyText(const ZuSBEBar& bar)
    {
        // A row has several places and needs a text for three bars. The span gives the two arrays,
        // of three and five texts, the common type that the conditional requires.
        const bool isRow = bar.getGeoObjCount() > 1;
        return !bar.isPoint() ? m_random.oneOf(kLineBars)
                              : m_random.oneOf(isRow ? std::span<const char* const>(kRows) : kPointBars);
    }

    void retype()
    {
        ZuSBEBar& bar = anyBar();
        setText(bar, anyText(bar));
    }

    // Equal texts have to give equal places, whatever came in between. The state in between is
    // judged here, since change() judges only the last one.
    void retypeAndBack()
    {
        ZuSBEBar& bar = anyBar();
        const QString text = bar.getSBEBarInfo()->getAsString();
        const Places before = places();
        setText(bar, anyText(bar));
        judge();
        setText(bar, text);
        expectAt(before, "moved by a text and its return");
    }

    // Belonging to no hoop, this bar may move line bars only where the largest diameter of the
    // whole section counts, and only when that diameter changes. In a column whose thickest bar is
    // 25, a free 16 that becomes 20 has to leave everything in place; if it becomes 32, the places
    // are not compared.
    void changeFreeBar()
    {
        ZuSBEBar* bar = m_container->getBarByID(m_freeBar);
        if (!bar)
            return;
        const double largest = m_container->getMaxPointBarDiameter();
        const Places before = places();
        if (m_random.below(3))
            setText(*bar, anyText(*bar));
        else
            remove(m_freeBar);
        const bool doesLargestCount = isColumnOrRFElementType(m_container->elementType());
        if (!doesLargestCount || m_container->getMaxPointBarDiameter() == largest)
            expectAt(before, "moved by a free bar");
    }

    void remove()
    {
        // Deleting the outer hoop can take the aligned bar along, so even then one of three bars
        // is left.
        if (m_container->getBarCount() > 2)
            remove(anyBar().getSBEID());
    }

    void remove(int id)
    {
        m_story << QString("delete %1").arg(id);
        // Goes from the back, so that a deletion does not shift the indices still to be visited;
        // one pass may delete two bars.
        for (int index = m_container->getBarCount() - 1; index >= 0; --index) {
            const int other = m_container->getBarByIndex(index)->getSBEID();
            if (other == id || (id == m_outerHoop && other == m_alignedBar)) // which has lost its line
                m_container->deleteBarByIndex(index);
        }
        m_container->calcSectionEditData();
    }

    Places places() const
    {
        Places places;
        for (const ZuSBEBar* bar : m_container->getLineBars()) {
            const auto& lineBar = static_cast<const ZuSBELineBar&>(*bar);
            for (int i = 0; i < lineBar.getLineCount(); ++i)
                places[{bar->getSBEID(), i}] = {lineBar.getLine(i)->StartPoint(),
                                                lineBar.getLine(i)->EndPoint()};
        }
        return places;
    }

    // Walks through the legs there are now, so a bar deleted since then is no fault. A leg that
    // was not there before would make at() throw.
    void expectAt(const Places& before, const char* kind)
    {
        for (const auto& [leg, now] : places()) {
            const auto& former = before.at(leg);
            const double moved =
                std::max(now.first.DistanceTo(former.first), now.second.DistanceTo(former.second));
            if (moved > kSamePlace)
                noteFault(kind, QString("%1 mm, line bar %2").arg(moved).arg(leg.first));
        }
    }

    // Fields are initialised in the order they are declared: m_random has to precede all that draw
    // from it, and m_arm has to precede m_leastSize. Moving m_shape, m_arm or m_container would
    // change the order of the draws and thereby the section behind each number.
    RandomChoice m_random;
    Shape m_shape;
    double m_arm = m_random.oneOf(kArms);
    double m_leastSize = m_arm + kLeastBeyondArm;
    ContainerFixture m_container;
    int m_outerHoop = ZuSBEBar::kNoID;
    int m_alignedBar = ZuSBEBar::kNoID;
    int m_freeBar = ZuSBEBar::kNoID;
    QString m_firstFault;
    QStringList m_story;
};

} // namespace

TEST(RandomSections, CouldBeBuilt)
{
    const int sections = fromEnvironment("SECTION_EDITOR_RANDOM_SECTIONS", kUsualSections);
    int fixedBars = 0;
    std::map<QString, int> faultySections; // by the kind of the first fault
    for (int number = 0; number < sections; ++number) {
        RandomSection section(number);
        // Stops at the first fault, so that the story ends with the step that brought it.
        for (int i = 0; i < kChangesOfASection && section.firstFault().isEmpty(); ++i)
            section.change();
        fixedBars += section.fixedBars();
        // Only the first section with a given kind of fault tells its story, the others are just
        // counted: three of one kind give one story and one line with the number 3.
        if (!section.firstFault().isEmpty() && ++faultySections[section.firstFault()] == 1)
            ADD_FAILURE() << section.story();
    }
    for (const auto& [kind, count] : faultySections)
        ADD_FAILURE() << count << " sections: " << kind.toStdString();
    if (sections > kUsualSections)
        std::cout << sections << " sections; " << fixedBars << " bars in world coordinates were left out\n";
}
