/*
 * Copies the assist points and lines of the bars in getAllBars on construction, and writes the
 * copies back before each trial and on destruction. It keeps raw pointers to the bars' own
 * objects, so these must not be deleted until keep has run or the trial object is gone.
 */
#include "DomainModel/EntityObjects/TrialPlacing.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

TrialPlacing::TrialPlacing(ZuSBESectionBarEO& section) : m_section(section)
{
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        for (ZuSBESelectableObj* object : bar->getGeoObjs()) {
            if (auto* point = dynamic_cast<ZuAssistPoint*>(object))
                m_points.emplace_back(point, *point);
            else if (auto* line = dynamic_cast<ZuAssistLine*>(object))
                m_lines.emplace_back(line, *line);
        }
    }
}

TrialPlacing::~TrialPlacing()
{
    putBack();
}

void TrialPlacing::placeBars()
{
    // Without this, a bar whose formula fails would stay where the previous trial put it.
    putBack();
    m_section.getSBEPolygonMgr()->calcGuildObjects();
    m_section.recalcAllBarAssistObject({});
}

void TrialPlacing::keep()
{
    // With both lists empty, the destructor's putBack has nothing left to write.
    m_points.clear();
    m_lines.clear();
}

void TrialPlacing::putBack()
{
    for (const auto& [point, former] : m_points)
        *point = former;
    for (const auto& [line, former] : m_lines)
        *line = former;
}
