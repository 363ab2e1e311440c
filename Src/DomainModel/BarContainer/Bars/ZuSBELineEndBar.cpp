/*
 * Turns the formula text of the piece at one end of a line bar into a length and lays its legs to
 * it. setEndLength picks the way by element type: straight on from the path's outer segment, cut
 * from the legs it has, or cut from lines parsed out of the legs' formulas. In the first two ways
 * the container places the legs through given points, and the owner then bends its hooks again.
 * For previews, getLines gives legs at a trial length. The anchorage length must be set before a
 * text that refers to it is evaluated.
 */
#include "DomainModel/BarContainer/Bars/ZuSBELineEndBar.h"

#include "Common/VSRNumber.h"
#include "DomainModel/BarContainer/Bars/BarRecord.h"
#include "DomainModel/BarContainer/Bars/ZuSBELineBar.h"
#include "DomainModel/BarContainer/Container/ZuSBEBaseBarContainer.h"
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"
#include "DomainModel/EntityObjects/EndBarLength.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommon/ValueText.h"

#include <QRegularExpression>

namespace {

// Unlike the edited section, a container knows only the kind's own name for the anchorage length, and no sums in
// civil air defence.
bool isFormOfKind(const QString& text, EnElmentType elementType)
{
    // Takes 35d, laf, 1.2*la and 1.2lae, but neither lae without a factor nor 1.2*lae.
    static const QRegularExpression airDefence(R"(^((\d[\d.]*\*?)?(d|la|laf)|\d[\d.]*lae)$)");
    // Takes 15d, lae and 1.2*lae, but not laf.
    static const QRegularExpression others(R"(^(\d[\d.]*\*?)?(d|la|lae)$)");
    // Columns accept any text here, and a text that strToFloat reads as a positive number skips
    // the patterns for the other kinds too.
    if (isColumnElementType(elementType) || strToFloat(text) > 0)
        return true;
    return isRFElementType(elementType) ? text.contains(airDefence)
                                        : checkOperator(text) || text.contains(others);
}

} // namespace

ZuSBELineEndBar::ZuSBELineEndBar(ZuSBELineBar* owner, const QList<ZuSBESelectableObj*>& segments,
                                 bool isStart)
    : ZuSBEBar(segments), m_pOwner(owner), m_bIsStart(isStart)
{
}

ZuSBELineEndBar::~ZuSBELineEndBar()
{
    // The label is deleted only if it was still in the list. One that has already left the list is
    // not touched, as it may be gone.
    if (m_pSBESelectableObj && m_pEndLabelOwnerList && m_pEndLabelOwnerList->removeOne(m_pSBESelectableObj))
        delete m_pSBESelectableObj;
}

int ZuSBELineEndBar::getLineID() const
{
    return m_pOwner ? m_pOwner->getSBEID() : kNoID;
}

int ZuSBELineEndBar::getLineCount() const
{
    return getLine(0) ? countLaidSegments(m_listGeoObjs) : getGeoObjCount(); // or none is evaluated yet
}

hxr::CCurve2d* ZuSBELineEndBar::getLine(int index) const
{
    // An index out of range gives a null segment, not a failed access.
    return curveOfSegment(m_listGeoObjs.value(index));
}

bool ZuSBELineEndBar::isOwnerOrBarContnrNullptr() const
{
    return !m_pOwner || !m_pOwner->getBarContnr();
}

double ZuSBELineEndBar::getRealLen(double ha, double bhc, bool evalHa) const
{
    if (isOwnerOrBarContnrNullptr())
        return 0;
    const EnElmentType type = m_pOwner->getBarContnr()->elementType();
    // Spaces are removed from a copy for the test only, so "1.2 * la" is matched as "1.2*la" while
    // the stored formula keeps them. A text of the wrong form counts as length 0.
    if ((isColumnElementType(type) && missing(m_pOwner->getSBEBarInfo(), "为空")) ||
        !isFormOfKind(getFormula().remove(' '), type))
        return 0;
    return realEndBarLength(m_strFormula, type, {m_pOwner->getDiameter(0), m_dLaeOrLa, ha, bhc}, evalHa);
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineEndBar::getLines(double ha, double bhc, bool evalHa) const
{
    if (isOwnerOrBarContnrNullptr())
        return nullptr;
    const double length = getRealLen(ha, bhc, evalHa);
    const bool isDrawn =
        length > 0 || endBarMethodOf(m_pOwner->getBarContnr()->elementType()) == EndBarByValue;
    // With EndBarByValue a length of 0 or less still gives legs; with the other methods it gives
    // null.
    return isDrawn ? legsAtLength(m_listGeoObjs, length, m_bIsStart) : nullptr;
}

void ZuSBELineEndBar::calcEndLines(const hxr::CVec2<double>* point)
{
    // Lays the present legs anew from the point, without changing their lengths or bending the
    // owner's hooks.
    if (!missing(point, "pPoint为空") && !isOwnerOrBarContnrNullptr())
        layThrough(cornersFrom(*point, *legsOf(m_listGeoObjs)), nullptr);
}

void ZuSBELineEndBar::setEndLength(double length)
{
    if (isOwnerOrBarContnrNullptr())
        return;
    const enCalcEndBarMethod method = endBarMethodOf(m_pOwner->getBarContnr()->elementType());
    // Returns before the hooks are bent, unlike the other two methods.
    if (method == EndBarByAlignBars)
        return setEndLengthByAlignBars(length);

    if (method == EndBarByValue)
        setEndLengthByValue(length);
    else
        setEndLengthByWordPoint(std::abs(length));
    // Has to follow the laying, since the hooks continue from the end bar's curves.
    m_pOwner->calcHookLines();
}

void ZuSBELineEndBar::setEndLengthByValue(double length)
{
    // A path read from a stream has no curve to continue, and then nothing is laid.
    if (const hxr::CCurve2d* segment = m_pOwner->getLine(m_bIsStart ? 0 : m_pOwner->getLineCount() - 1))
        layThrough(pointsBeyond(*segment, m_bIsStart, length), segment);
}

void ZuSBELineEndBar::setEndLengthByWordPoint(double length)
{
    if (const hxr::CCurve2d* first = getLine(0))
        layThrough(cornersFrom(first->StartPoint(), *cutLegs(m_listGeoObjs, m_uncutLegs, length)), nullptr);
}

void ZuSBELineEndBar::setEndLengthByAlignBars(double length)
{
    ZuSBEPolyManager* manager = m_pOwner->getBarContnr()->polyManager();
    if (missing(manager, "pPolyManager为空") || length <= kLengthTolerance) // no leg would be left
        return;
    QStringList formulas = formulasOf(m_listGeoObjs);
    // Unused segments at the end have no formula and would spoil the comparison of counts below.
    // With two formulas and one empty text, two curves are expected; if one formula gives no
    // curve, the segments stay as they are.
    while (!formulas.isEmpty() && formulas.last().isEmpty())
        formulas.removeLast();
    const hxr::CRefPtr path(
        manager->parseToWQNLines(formulas, m_pOwner->getBarContnr()->placedNow(*m_pOwner)));
    if (path->CoedgeCount() == formulas.size()) // or a leg gets the next one's curve
        cutSegments(m_listGeoObjs, path, length);
}

void ZuSBELineEndBar::layThrough(const std::vector<hxr::CVec2<double>>& points,
                                 const hxr::CCurve2d* continued)
{
    // Needs the owner and its container, which the public callers have checked.
    m_pOwner->getBarContnr()->onGetFormulaForEndLine({points.begin(), points.end()}, m_listGeoObjs,
                                                     continued);
}

void ZuSBELineEndBar::saveToStream(KMemoryStream* stream) const
{
    if (missing(stream, "aStream为空"))
        return;
    // Which end it is does not go into the record; the reader is told by its caller.
    writeValue(*stream, getGeoObjCount());
    writeText(*stream, m_strFormula);
    writeValue(*stream, m_dLaeOrLa);
}

ZuSBELineEndBar* ZuSBELineEndBar::loadFromStream(KMemoryStream* stream, ZuSBELineBar* owner, bool isStart)
{
    if (missing(stream, "pStream为空") || missing(owner, "pAOwner为空"))
        return nullptr;
    BarRecordReader record(*stream);
    auto endBar = std::make_unique<ZuSBELineEndBar>(owner, BarObjects(), isStart);
    for (int left = record.takeObjectCount(); left > 0; --left)
        endBar->addGeoObj(std::make_unique<ZuAssistLine>());
    endBar->m_strFormula = record.takeText();
    endBar->m_dLaeOrLa = record.take<double>();
    // Tested before attaching, so a damaged record leaves the owner as it was.
    if (record.isDamaged())
        return nullptr;

    // Noted before the move empties endBar. The owner holds the end bar from then on, and the
    // caller only borrows it.
    ZuSBELineEndBar* attached = endBar.get();
    if (isStart)
        owner->setZuSBEStartEndBar(std::move(endBar));
    else
        owner->setZuSBEEndEndBar(std::move(endBar));
    return attached;
}
