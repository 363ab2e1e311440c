// A bar container around a rectangle of 400 by 300, whose guide lines run counter-clockwise from the bottom.
// Hooks are 10 diameters long and anchorages 35; the settings prescribe hooks of 135°.

#pragma once

#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBEPointBar.h"
#include "DomainModel/BarContainer/Bars/ZuSBETieBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseColumnBarContainer.h"
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBECommonData/IZuComplexData.h"
#include "DomainModel/ZuSBECommonData/ZuSBECurHookInfo.h"
#include "PlaneAlgorithms/PolygonTools.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

#include <deque>

// Sets up a bar container on a simple outline, so that tests can place bars by formula and check
// where they end up. PlainComplexData replaces the design tables by round values that can be
// worked out by hand. ContainerFixture hands it to the container, sets the outline and then
// calculates each bar as it is added, so a bar can refer only to guide lines and bars that are
// there by then. isAt() and runs() compare the resulting geometry and say in a failure where it
// really lies.
class PlainComplexData : public IZuComplexData
{
public:
    // The level plays no part. A bar of 20 in seismic grade 2 gets (30 + 2) * 20 = 640.
    int getBaseAnchor(TRUVBarLevel, int diameter, int seismicGrade) const override
    {
        return (30 + seismicGrade) * diameter;
    }
    std::unique_ptr<ZuSBECurHookInfo> createCurHookInfo() const override
    {
        auto table = std::make_unique<ZuSBECurHookInfo>();
        // One row for each level, all alike, so a lookup gives 10 whichever row and column it
        // hits.
        for (std::size_t i = 0; i < ZuSBECurHookInfo::kRowLevels.size(); ++i)
            table->addRow({10, 10, 10, 10, 10});
        return table;
    }
    zu::EnSBEHookType getRealAngleType(zu::EnSBEHookType type) const override
    {
        return type == zu::HookFromSettings ? zu::Hook135 : type;
    }
    QString getAnchorValueText(TRUVBarLevel) const override { return "35"; }
};

inline testing::AssertionResult isAt(const hxr::CVec2<double>& point, double x, double y)
{
    // The tolerance of 0.002 absorbs rounding in the calculated geometry.
    if (point.IsEqualTo({x, y}, 0.002))
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << "it is at " << point.x << ", " << point.y;
}

// The direction counts: a curve that runs from the second point to the first fails. The end is
// looked at only if the start fits, and the suffix tells which of them was wrong.
inline testing::AssertionResult runs(const hxr::CCurve2d* curve, double x1, double y1, double x2, double y2)
{
    if (!curve)
        return testing::AssertionFailure() << "there is no curve";
    return isAt(curve->StartPoint(), x1, y1) ? isAt(curve->EndPoint(), x2, y2) << " (end)"
                                             : isAt(curve->StartPoint(), x1, y1) << " (start)";
}

class ContainerFixture
{
public:
    // Counter-clockwise from the bottom left
    inline static const QStringList kCorners = {"G0|G3|I0", "G0|G1|I0", "G1|G2|I0", "G2|G3|I0"};

    explicit ContainerFixture(EnElmentType type)
        : m_container(
              isColumnElementType(type)
                  ? std::make_unique<ZuSBEBaseColumnBarContainer>(type, element(), nullptr)
                  : std::make_unique<ZuSBEBaseBarContainer>(type, element(), nullptr, kCurrentSBEVersion))
    {
        // The container becomes the owner. It gets the data before the outline, because setting
        // the outline already calculates.
        m_container->setComplexData(new PlainComplexData);
        setOutline(400, 300);
    }

    ZuSBEBaseBarContainer* operator->() const { return m_container.get(); }
    ZuSBEBaseBarContainer* get() const { return m_container.get(); }
    ZuSBEPolyManager& outline() const { return *m_container->polyManager(); }
    hxr::CCurve2d* guide(int side) const { return outline().getGuildLineByIndex(side)->line().get(); }

    void setOutline(double width, double height)
    {
        // The temporary reference keeps the rectangle alive until the call has returned.
        setOutline(*hxr::CRefPtr(tqv::createRectangle(width, height, {})));
    }
    void setOutline(const hxr::CPolygon& outline) { m_container->calcBarsWithNewSectionPoly(&outline); }

    static QString world(double x, double y) { return QString("%1|%2|W").arg(x).arg(y); }
    static QString line(const QString& from, const QString& to)
    {
        // From (0, 0) to (400, 0) this gives (0|0|W)\(400|0|W)\L.
        return QString(R"((%1)\(%2)\L)").arg(from, to);
    }
    static QString line(double x1, double y1, double x2, double y2)
    {
        return line(world(x1, y1), world(x2, y2));
    }

    std::unique_ptr<ZuSBEBarInfo> info(const QString& text, ZuSBEBarType kind) const
    {
        // The local class only makes storedBarInfo() callable from here; no object of it is
        // created.
        struct Factory : ZuSBEBar
        {
            using ZuSBEBar::storedBarInfo;
        };
        const EnElmentType type = m_container->elementType();
        // In a column a line bar is described as a hoop, which has a type number of its own;
        // elsewhere the kind itself is the number.
        const bool isHoop = kind == LineBar && isColumnElementType(type);
        return Factory::storedBarInfo(type, text, isHoop ? ZuSBEColumnBarInfo::kHoopType : int(kind));
    }

    // Not yet evaluated; the fixture owns them.
    QList<ZuSBESelectableObj*> segments(const QStringList& formulas)
    {
        QList<ZuSBESelectableObj*> objects;
        for (const QString& formula : formulas)
            objects.append(&m_lines.emplace_back(0, formula));
        return objects;
    }

    // Each of these is placed at once. Ids count from 0.
    ZuSBEPointBar& addPointBar(const QString& text, const QStringList& formulas, const QString& row = {})
    {
        auto bar = std::make_unique<ZuSBEPointBar>(m_nextID++, info(text, PointBar), segments({}), row);
        for (const QString& formula : formulas)
            bar->addGeoObj(std::make_unique<ZuAssistPoint>(m_container->elementType(), 0, formula));
        return add(std::move(bar));
    }
    ZuSBELineBar& addLineBar(const QString& text, const QStringList& formulas, bool isHoop = false)
    {
        return add(std::make_unique<ZuSBELineBar>(m_nextID++, info(text, LineBar), segments(formulas), isHoop,
                                                  20, get()));
    }
    ZuSBETieBar& addTie(const QString& text, const ZuSBEBar& first, const ZuSBEBar& second)
    {
        // The tie learns its two bars by id and starts without segments. resetAssistObjs() has to
        // come before add(), which calculates the tie.
        auto tie = std::make_unique<ZuSBETieBar>(m_nextID++, info(text, LineBar), segments({}), true, 20,
                                                 get(), first.getSBEID(), second.getSBEID());
        tie->resetAssistObjs();
        return add(std::move(tie));
    }

    // A bar C20 in every corner, with the ids from 0, and a hoop C10 around them. Calculated.
    ZuSBELineBar& addCage()
    {
        const int count = outline().getSectionPoly()->CoedgeCount();
        // Names corner i by the two guide lines that meet there, and wraps round. With four sides,
        // 0 and 4 both give G0|G3|I0, and 1 gives G0|G1|I0, in the order of kCorners.
        const auto corner = [count](int i) {
            return i % count == 0 ? QString("G0|G%1|I0").arg(count - 1)
                                  : QString("G%1|G%2|I0").arg(i - 1).arg(i);
        };
        const QString side = outline().getAlignOffsetSeg();
        QStringList path;
        for (int i = 0; i < count; ++i) {
            addPointBar("1C20", {corner(i)});
            // One segment for each side, with the numbers of its two corners; the last of four has
            // 3 and 0 and closes the path. These numbers equal the ids of the corner bars only if
            // the cage is added first, while m_nextID is still 0.
            path.append(QString(R"((%1)\(%2\4%4)\(%3\4%4)\AP)")
                            .arg(line(corner(i), corner(i + 1)), QString::number(i),
                                 QString::number((i + 1) % count), side));
        }
        ZuSBELineBar& hoop = addLineBar("C10@100", path, true);
        hoop.setSegPolyType(count == 4 ? zu::SegPolyRectangle : zu::SegPolyClosed);
        // The hoop was already placed once by addLineBar(), before its polygon type was known, so
        // everything is calculated again.
        m_container->calcSectionEditData();
        return hoop;
    }

private:
    pelk::IElement* element() const
    {
        return m_samples.element(sample::kRectangularColumn);
    } // seismic grade 2

    template <class Bar>
    Bar& add(std::unique_ptr<Bar> bar)
    {
        // Taken before the move. The bar stays at its address when the container takes it over, so
        // the reference holds as long as the container keeps the bar.
        Bar& added = *bar;
        m_container->recalcOneBar(m_container->addBar(std::move(bar)));
        return added;
    }

    // Declared before the container, because the constructor asks it for the element while it
    // creates the container, and because it must be destroyed after it.
    SampleSections m_samples; // their document knows the diameters
    std::unique_ptr<ZuSBEBaseBarContainer> m_container;
    // A deque, since the bars are given pointers to its elements: appending leaves these where
    // they are, while a vector would move them.
    std::deque<ZuAssistLine> m_lines;
    int m_nextID = 0;
};
