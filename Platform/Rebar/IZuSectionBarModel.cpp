#include "Rebar/IZuSectionBarModel.h"

#include "Rebar/DocumentData.h"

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
    if (model)
        (*models)[id] = std::move(model);
    else
        models->erase(id);
}

} // namespace zu
