/*
 * Lays the point bars of a rectangular section from the texts of the input model, then the hoops
 * or the tie that run between them. The bar count in the all-bars text picks the path first: two
 * bars get a layout of their own, and only then does it matter whether the model is a detail model
 * with corner and side texts. Point bars come before hoops on each path, since the tie takes the
 * ids of bars already in the section. Limb counts are not passed along but left in the shared
 * context, so they are stored before any bar is laid.
 */
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleSectionBuilder.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEAllPointBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEHoopBarLabelEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBELineBarEditRule.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEPointBarEditRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/BusinessRules/SectionBuilder/ZuSBERectangleHoopBarBuilder.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBECreateBarState.h"
#include "DomainModel/InputObject/ZuSBEDetailBarInfoInputModel.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

namespace {

constexpr int kSides = 4;
constexpr int kTwoBars = 2;
constexpr int kCornerBarKind = 2;
constexpr int kFirstSideBarKind = 6;
constexpr int kLastSideBarKind = 9;

// Of the hoop text, where the host gives none
ZuSBEHoopBarLimpDTO limbsOf(const ZuSBEAllPointBarInputModel& model)
{
    ZuSBEHoopBarLimpDTO limbs = model.m_hoopBarLimpDTO;
    // One count is enough to pass for given: with 0 and 4 the text is not read and the 0 stays.
    if (limbs.limbCountB == 0 && limbs.limbCountH == 0)
        ZuSBEInputModelFactory::fillHoopBarLimInfo(model.m_hoopBarDTO.general, limbs);
    // Runs after the text was read, so counts from either source are held against the limb table.
    // Each direction is judged alone: an unknown count for b leaves that for h as it is.
    for (int* count : {&limbs.limbCountB, &limbs.limbCountH}) {
        if (!ZuSBERectangleHoopBarBuilder::knowsLimbs(*count))
            *count = 0; // the outer hoop alone
    }
    return limbs;
}

void buildAllVertBars(const QString& text, ZuSBESectionBarEO& section)
{
    ZuSBEAllPointBarLabelEditRule::buildRectangleSectionAllVertBars(text, &section,
                                                                    {PointBar, ColumnCornerBar});
}

// "2C18;3C18" puts the second part on the side and the first on the opposite one; a single part serves both.
void buildSideBars(const QString& text, int side, int oppositeSide, ZuSBESectionBarEO& section)
{
    // Without a semicolon the list has one part, even for an empty text, so first() is valid and
    // value(1, text) falls back to the whole text.
    const QStringList parts = text.split(';');
    const int lower = ZuSBERectangleHoopBarBuilder::firstGuideLine(section);
    ZuSBEPointBarEditRule::setMultiSideBar(&section, parts.value(1, text), (lower + side) % kSides);
    ZuSBEPointBarEditRule::setMultiSideBar(&section, parts.first(), (lower + oppositeSide) % kSides);
}

void buildVertBars(const ZuSBEDetailBarInfoInputModel& model, ZuSBESectionBarEO& section)
{
    // The text for all bars wins; corner and side texts beside it are not looked at.
    if (!model.m_strAllVertBarInfo.isEmpty()) {
        buildAllVertBars(model.m_strAllVertBarInfo, section);
        return;
    }
    if (!model.m_strCornerBarInfo.isEmpty())
        ZuSBEPointBarEditRule::setMultiCornerBar(&section, model.m_strCornerBarInfo);
    // For "2C18;3C18", 3C18 goes to side 1 and 2C18 to side 3; the even call below does the same
    // with 0 and 2.
    buildSideBars(model.m_strOddSideBarInfo, 1, 3, section);
    buildSideBars(model.m_strEvenSideBarInfo, 0, 2, section);
}

void buildVertBarsByTwoVerBarRule(ZuSBESectionBarEO& section, const QString& text)
{
    const QString firstText = ZuSBEPointBarParseRule::getOneBarNormalizedText(text, 0);
    const QString secondText = ZuSBEPointBarParseRule::getOneBarNormalizedText(text, 1);
    const int lower = ZuSBERectangleHoopBarBuilder::firstGuideLine(section);
    const ZuGuildLine* firstLine = section.getSBEPolygonMgr()->getGuildLineByIndex((lower + 3) % kSides);
    const ZuGuildLine* secondLine = section.getSBEPolygonMgr()->getGuildLineByIndex((lower + 1) % kSides);
    // Both texts and both lines are tested before the first bar is laid, so a gap in one of them
    // leaves no single bar behind.
    if (firstText.isEmpty() || secondText.isEmpty() || !firstLine || !secondLine)
        return;
    ZuSBEPointBarEditRule::setSideBar(&section, firstLine->formula(), firstText, true);
    ZuSBEPointBarEditRule::setSideBar(&section, secondLine->formula(), secondText, true);
}

void buildHoopBarsByTwoVerBarRule(ZuSBESectionBarEO& section, const QString& text)
{
    const std::list<ZuSBEPointBarEO*>& bars = section.getPointBars();
    // The count is that of the bars really laid, not of the text. With one bar, front and back
    // would be the same, and on an empty list they must not be called.
    if (!text.isEmpty() && bars.size() == kTwoBars)
        ZuSBELineBarEditRule::setlineSegBar(&section, ZuSBECommon::deleteLimb(text),
                                            {bars.front()->getSBEID(), bars.back()->getSBEID()});
}

} // namespace

void ZuSBERectangleSectionBuilder::buildBars(const ZuSBEAllPointBarInputModel& model,
                                             ZuSBESectionBarEO& section)
{
    const auto* details = dynamic_cast<const ZuSBEDetailBarInfoInputModel*>(&model);
    if (details)
        m_pContext->hoopLimb = limbsOf(model); // the hoop rule reads them there

    // Comes before the test for details, so a detail model whose text gives two bars takes this
    // path as well.
    if (ZuSBEPointBarParseRule::getColumnVertBarsCount(model.m_strAllVertBarInfo) == kTwoBars) {
        buildVertBarsByTwoVerBarRule(section, model.m_strAllVertBarInfo);
        buildHoopBarsByTwoVerBarRule(section, model.m_hoopBarDTO.general);
    } else if (details) {
        buildVertBars(*details, section);
        if (m_pBarBuilder->needCreateDefaultHoopBars())
            ZuSBEHoopBarLabelEditRule::buildRectangleHoopBars(&section, model.m_hoopBarDTO.general);
    } else {
        buildAllVertBars(model.m_strAllVertBarInfo, section);
        // Ends in buildHoopBars, which this class leaves as the base has it: it returns true and
        // adds nothing.
        buildDefaultHoopBars(model, section);
    }
    section.initVertBarPileState();
}

bool ZuSBERectangleSectionBuilder::buildPointBarsByKind(const QString& text, int kind,
                                                        ZuSBESectionBarEO* section)
{
    if (kind == kCornerBarKind)
        return ZuSBEPointBarEditRule::setMultiCornerBar(section, text);
    // The range test comes first, so kind 5 returns false without touching the section. Within it
    // the kind makes no difference: 6 and 9 lead to the same call.
    return kind >= kFirstSideBarKind && kind <= kLastSideBarKind &&
           ZuSBEPointBarEditRule::setMultiSideBar(section, text);
}
