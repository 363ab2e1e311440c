/*
 * Turns a family's profile into polygon loops in two steps: the first collects pointers to its
 * lines, the second groups their curves by loop number. Both empty their output before anything
 * else, so a false result leaves no data from an earlier call. The line pointers are borrowed, so
 * the family has to outlive the list.
 */
#include "Rebar/ZuProfileUtils.h"

#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"

#include <map>
#include <memory>

namespace zu {

bool ProfileUsedModelLineUtils::GetInstanceAllProfliesInCurrDoc(const pelk::IDocument* document,
                                                                const pelk::ElementId& family,
                                                                std::vector<const pelk::IModelLine*>& lines)
{
    lines.clear();
    const auto* profile =
        document ? dynamic_cast<const pelk::Family*>(document->GetElement(family)) : nullptr;
    if (!profile)
        return false;
    for (const pelk::ModelLine& line : profile->GetProfile())
        lines.push_back(&line);
    return !lines.empty();
}

bool StructureProfileInstanceUtils::GeneratePolygonFromProfileCurves(
    const std::vector<const pelk::IModelLine*>& lines, pelk::OwnerPtr<pelk::IPolygon>& polygon)
{
    polygon.reset();
    std::vector<std::shared_ptr<const pelk::PolyCurve>> polyCurves;
    std::map<int, pelk::PolyCurve*> loops;
    for (const pelk::IModelLine* line : lines) {
        if (!line)
            continue;
        // Indexing adds a null entry for a new loop number, and the reference lets the block below
        // fill it. Loops 2, 0, 2 give two figures, first loop 2 with two curves, then loop 0.
        pelk::PolyCurve*& loop = loops[line->loop];
        if (!loop) {
            auto polyCurve = std::make_shared<pelk::PolyCurve>();
            loop = polyCurve.get();
            polyCurves.push_back(std::move(polyCurve));
        }
        loop->curves.push_back(line->curve);
    }
    if (polyCurves.empty())
        return false;
    polygon = std::make_unique<pelk::IPolygon>();
    polygon->polyCurves = std::move(polyCurves);
    return true;
}

} // namespace zu
