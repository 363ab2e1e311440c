/*
 * Attaches bar models to a document by element id, and compares models by what they say. Get and
 * Set work on one map that lives with the document. The comparison runs from the inside out: share
 * settles the inner records first, after which the == of the enclosing record is enough.
 */
#include "Rebar/IZuSectionBarModel.h"

#include "Rebar/DocumentData.h"

#include <algorithm>
#include <map>
#include <utility>

namespace zu {

namespace {

using StoredModels = std::map<pelk::ElementId, std::shared_ptr<const IZuSectionBarModel>>;

StoredModels* storedModels(const pelk::IDocument* document)
{
    return documentData<StoredModels>(document, "Rebar.SectionBarModels");
}

} // namespace

const IZuSectionBarModel* IZuSectionBarModel::Get(const pelk::IDocument* document, const pelk::ElementId& id)
{
    const StoredModels* models = storedModels(document);
    if (!models)
        return nullptr;
    const auto found = models->find(id);
    return found == models->end() ? nullptr : found->second.get();
}

void IZuSectionBarModel::Set(pelk::IDocument* document, const pelk::ElementId& id,
                             std::shared_ptr<const IZuSectionBarModel> model)
{
    StoredModels* models = storedModels(document);
    if (!models || !id.IsValid())
        return;
    // Null is never stored, so an entry in the map means that there is a model.
    if (model)
        (*models)[id] = std::move(model);
    else
        models->erase(id);
}

// Records that say the same become one and the same, so that == can decide about all that holds them.
template <class Record>
static void share(std::shared_ptr<const Record>& record, const std::shared_ptr<const Record>& other)
{
    // The overloads of haveSameContent further down are found through the records' namespace when
    // this is instantiated, and they win over the general template.
    if (record && other && haveSameContent(*record, *other))
        record = other;
}

template <class Record>
static void share(ZuRecords<Record>& records, const ZuRecords<Record>& others)
{
    // Records are paired by position. With 3 against 2 the third stays as it is, and == then fails
    // on the differing sizes.
    for (std::size_t i = 0; i < std::min(records.size(), others.size()); ++i)
        share(records[i], others[i]);
}

template <class Record>
static bool haveSameContent(const Record& record, const Record& other) // without further ones in it
{
    return record == other;
}

// The bar is taken by value because share redirects its pointers; the caller's bar keeps its own.
static bool haveSameContent(IZuSectionPointBar bar, const IZuSectionPointBar& other)
{
    share(bar.points, other.points);
    return bar == other;
}

static bool haveSameContent(IZuSectionLineEndBar bar, const IZuSectionLineEndBar& other)
{
    share(bar.lines, other.lines);
    return bar == other;
}

static bool haveSameContent(IZuSectionLineBar bar, const IZuSectionLineBar& other)
{
    share(bar.lines, other.lines);
    // When just one side has an end bar, share does nothing and == reports the difference.
    share(bar.startEndBar, other.startEndBar);
    share(bar.endEndBar, other.endEndBar);
    return bar == other;
}

bool haveSameContent(IZuSectionBarData data, const IZuSectionBarData& other)
{
    share(data.pointBars, other.pointBars);
    share(data.lineBars, other.lineBars);
    return data == other;
}

bool haveSameContent(IZuSectionBarModel model, const IZuSectionBarModel& other)
{
    share(model.barData, other.barData);
    share(model.groupLabels, other.groupLabels);
    return model == other;
}

} // namespace zu
