/*
 * Draws the view objects of a borrowed model in passes over the same list, where a later pass
 * covers an earlier one, and then the previews of the running command. Visibility chosen through
 * setVisible is remembered in m_visibleMap and written to the model again by each draw, so a
 * recalculation between two draws does not bring hidden kinds back. The measure methods are
 * separate passes over the model or the previews and draw nothing themselves.
 */
#include "UI/ZuSBEViewObjectScene.h"

#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"

namespace {

// Tests a range of the enumeration, so a kind of label added to ZuSBEVOType must lie between these
// two values to count as one.
bool isLabel(const ZuSBEBaseVO& vo)
{
    return vo.getVOType() >= VOBarGroupLabel && vo.getVOType() <= VOBarEditLabel;
}

// Keeps the order of the model, which thus decides what covers what within one pass. Empty entries
// are skipped.
template <class Condition>
void renderWhere(const ZuSBEViewModel& viewModel, HDC dc, const KCoordTrans* trans, Condition condition)
{
    for (const auto& vo : viewModel.getViewObjects()) {
        if (vo && condition(*vo))
            vo->render(dc, trans);
    }
}

} // namespace

ZuSBEViewObjectScene::ZuSBEViewObjectScene(ZuSBEViewModel* viewModel) : m_pViewObjModel(viewModel)
{
    missing(viewModel, "pViewModel为空");
}

void ZuSBEViewObjectScene::setViewModel(ZuSBEViewModel* viewModel)
{
    if (!missing(viewModel, "pViewModel为空"))
        m_pViewObjModel = viewModel;
}

void ZuSBEViewObjectScene::draw(HDC dc, const KCoordTrans* trans)
{
    if (m_pViewObjModel) {
        applyVisible();
        // An object that is both visible and highlighted is rendered here and again in the next
        // pass. The later passes do not ask visible().
        renderWhere(*m_pViewObjModel, dc, trans, [](const ZuSBEBaseVO& vo) { return vo.visible(); });
        // What is highlighted lies on top, and a selected hook above its bar.
        renderWhere(*m_pViewObjModel, dc, trans, [](const ZuSBEBaseVO& vo) { return vo.isHighlighted(); });
        renderWhere(*m_pViewObjModel, dc, trans,
                    [](const ZuSBEBaseVO& vo) { return vo.getVOType() == VOLineHook && vo.selected(); });
    }
    // Previews do not depend on the model: they are drawn without one too, and last, so that they
    // stay on top.
    for (ZuSBEBaseVO* preview : std::as_const(m_elasticViewObjs)) {
        if (preview)
            preview->render(dc, trans);
    }
}

void ZuSBEViewObjectScene::drawLabels(HDC dc, const KCoordTrans* trans)
{
    if (!m_pViewObjModel)
        return;
    // Works with the visibility that the objects have now, as applyVisible is not called here. The
    // second pass puts snapped and selected labels above their neighbours.
    renderWhere(*m_pViewObjModel, dc, trans,
                [](const ZuSBEBaseVO& vo) { return isLabel(vo) && vo.visible(); });
    renderWhere(*m_pViewObjModel, dc, trans,
                [](const ZuSBEBaseVO& vo) { return isLabel(vo) && (vo.isSnapped() || vo.selected()); });
}

void ZuSBEViewObjectScene::measureLabels(HDC dc, const KCoordTrans& trans)
{
    for (const auto& vo : m_pViewObjModel->getViewObjects()) {
        if (vo && vo->visible())
            vo->measure(dc, trans);
    }
}

void ZuSBEViewObjectScene::measurePreviews(HDC dc, const KCoordTrans& trans)
{
    for (ZuSBEBaseVO* preview : std::as_const(m_elasticViewObjs)) {
        if (preview && preview->visible())
            preview->measure(dc, trans);
    }
}

hxr::CBox2<double> ZuSBEViewObjectScene::getBoundBox() const
{
    return m_pViewObjModel ? m_pViewObjModel->getBoundBox() : hxr::CBox2<double>();
}

void ZuSBEViewObjectScene::setVisible(ZuSBEVOType type, bool visible)
{
    // Stored even without a model; the first draw with one hands it on.
    m_visibleMap[type] = visible;
    if (m_pViewObjModel)
        m_pViewObjModel->setVisibility(type, visible);
}

void ZuSBEViewObjectScene::applyVisible()
{
    // Kinds that were never set have no entry and keep the visibility they have in the model.
    for (auto entry = m_visibleMap.cbegin(); entry != m_visibleMap.cend(); ++entry)
        m_pViewObjModel->setVisibility(ZuSBEVOType(entry.key()), entry.value());
}
