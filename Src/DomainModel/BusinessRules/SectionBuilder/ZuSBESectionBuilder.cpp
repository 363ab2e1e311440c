/*
 * Runs the fixed steps that make a section and leaves the bars to the subclass.
 * createSBEEntityObject checks its input, centres the outline, constructs the section and passes
 * it to buildBars, which can call back for default hoops. The bar builder is asked whether those
 * are wanted and how polyline hoops are aligned.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBESectionBuilder.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineFormulaRule.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEAllPointBarInputModel.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SBEVersion.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

namespace {

// The element has its outline anywhere; a section lies around (0, 0).
ZuSBESectionInfo inTheMiddle(ZuSBESectionInfo info)
{
    if (info.polygon) {
        // The move works on a clone, so a polygon shared with the model stays where it is.
        info.polygon.reset(info.polygon->Clone());
        // A box centred at (300, 200) moves by (-300, -200).
        info.polygon->Move(-info.polygon->Box().Center());
    }
    return info;
}

} // namespace

bool ZuSBESectionBuilder::createSBEEntityObject(const ZuSBEBaseInputModel* model, ZuSBESectionBarEO** section)
{
    // Stands before the first write to *section: a null argument leaves the caller's pointer
    // alone, while later failures leave it null.
    if (missing(model, "pInputObj为空") || missing(section, "ppSBEEntityObj为空") ||
        missing(m_pBarBuilder, "m_pBarBuilder为空") || missing(m_pContext, "m_pContext为空"))
        return false;
    *section = nullptr;
    const auto* modelWithBars = dynamic_cast<const ZuSBEAllPointBarInputModel*>(model);
    if (!modelWithBars)
        return false;

    // Held by the smart pointer until the bars are laid: if buildBars throws, the section is freed
    // and the caller still has null.
    auto built = std::make_unique<ZuSBESectionBarEO>(
        m_pContext, m_pBarBuilder, m_pContext->elementID, model->getProtectThickness(),
        inTheMiddle(model->getSectionInfo()), kCurrentSBEVersion);
    buildBars(*modelWithBars, *built);
    *section = built.release();
    return true;
}

ZuSBELineBarEO* ZuSBESectionBuilder::setPolyLinesSegBar(ZuSBESectionBarEO* section, const QString& text,
                                                        const QList<int>& barIDs) const
{
    if (missing(m_pBarBuilder, "m_pBarBuilder为空"))
        return nullptr;
    const QStringList formulas =
        ZuSBELineFormulaRule::getPolyLinesFormula(barIDs, section, m_pBarBuilder->needRevertAlignSide());
    ZuSBELineBarEO* hoop = ZuSBELineBarEditRule::createLineBar(section, text, formulas, barIDs);
    if (hoop)
        hoop->setSegPolyType(zu::SegPolyClosed);
    return hoop;
}

void ZuSBESectionBuilder::buildDefaultHoopBars(const ZuSBEAllPointBarInputModel& model,
                                               ZuSBESectionBarEO& section)
{
    // The result is dropped, so hoops that fail do not make the creation fail.
    if (m_pBarBuilder->needCreateDefaultHoopBars())
        buildHoopBars(model.m_hoopBarDTO.general, &section);
}
