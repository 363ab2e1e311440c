// Line bars that stand at a fixed place in a sample member, for tests of what they do there.

#pragma once

#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Support/SectionFixture.h"

using Point = hxr::CVec2<double>;

// Straight segments through the points, with formulas that name only coordinates.
class FixedPath
{
public:
    // Joins each point to the next, so three points give two segments and a single point gives
    // none. A closed path has to repeat its first point.
    FixedPath(std::initializer_list<Point> points)
    {
        for (const Point* point = points.begin(); point + 1 < points.end(); ++point)
            add(new hxr::CLine2d(point[0], point[1]));
    }
    // Takes over a curve made with new; the reference held by the segment keeps it alive.
    explicit FixedPath(hxr::CCurve2d* curve) { add(curve); }

    // The pointers last as long as this path, which for a braced list in a call is one statement.
    // Whoever receives them has to copy what it wants to keep.
    QList<ZuSBESelectableObj*> segments() const
    {
        QList<ZuSBESelectableObj*> lent;
        for (const auto& segment : m_segments)
            lent.append(segment.get());
        return lent;
    }

private:
    void add(hxr::CCurve2d* curve)
    {
        auto segment = std::make_unique<ZuAssistLine>();
        segment->setLine(hxr::CRefPtr(curve));
        // Writes the formula from the curve, such as (50.000|0.000|W) for a point, and so has to
        // follow setLine.
        segment->changeToWorldCoor();
        m_segments.push_back(std::move(segment));
    }

    std::vector<std::unique_ptr<ZuAssistLine>> m_segments;
};

// The section owns the new bar; the reference is good until the section lets go of it.
inline ZuSBELineBarEO& addLineBar(SectionFixture& member, const QString& text, const FixedPath& path,
                                  LineBarBizType bizType = OpenLineBar)
{
    auto info = ZuSBEBarInfoEO::createSBEBarInfo(&member.builder(), text, LineBar);
    return *member.section().addLineBar(std::make_unique<ZuSBELineBarEO>(
        &member.context(), member.section().getBarID(), std::move(info), path.segments(), bizType,
        member.section().getMaxPointBarDiameter(), &member.section()));
}

// The caller still has to hand the result to the owner's setter for that end. The path stays as
// drawn until the end lines are calculated, even if the length says otherwise.
inline std::unique_ptr<ZuSBELineEndBarEO> newEndBar(ZuSBELineBarEO& owner, SectionFixture& member,
                                                    const QString& length, const FixedPath& path,
                                                    bool isStart)
{
    auto endBar = std::make_unique<ZuSBELineEndBarEO>(&member.context(), &owner, path.segments(), isStart);
    endBar->setFormula(length);
    return endBar;
}

// Start of the first curve, then the end of each: "(0, 0) (100, 0)". Whole millimetres.
inline std::string asText(const std::vector<const hxr::CCurve2d*>& curves)
{
    std::string text;
    const auto append = [&text](const Point& point) {
        if (!text.empty())
            text += ' ';
        // Rounding to an integer also turns a tiny negative value into 0 and not -0.
        text += std::to_string(std::lround(point.x)) + ',' + std::to_string(std::lround(point.y));
    };
    for (const hxr::CCurve2d* curve : curves) {
        // Later curves add their end alone, so a gap between two curves does not show in the text.
        if (text.empty())
            append(curve->StartPoint());
        append(curve->EndPoint());
    }
    return text;
}

inline std::string asText(const HookCurves& hook)
{
    std::vector<const hxr::CCurve2d*> curves;
    for (const auto& curve : hook)
        curves.push_back(curve.get());
    return asText(curves);
}

inline std::string asText(const ZuSBELineEndBarEO* endBar)
{
    std::vector<const hxr::CCurve2d*> curves;
    // A null end bar gives an empty text.
    for (int i = 0; endBar && i < endBar->getLineCount(); ++i)
        curves.push_back(endBar->getLine(i));
    return asText(curves);
}
