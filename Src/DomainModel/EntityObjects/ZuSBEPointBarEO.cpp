/*
 * Keeps the points of a single bar or a row of bars and carries each bar's own state over when the
 * row is laid out again. Loading fills the points from a stored record and then notes the distance
 * from first to last, so that isRowAsStored can tell later whether the line has changed. A new
 * layout turns the bar's texts into formulas, has the section's outline manager make points from
 * them and puts these in place of the former ones. The accessors by index go through
 * getAssistPoint, so they share its null for an index outside the list.
 */
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"

#include "DomainModel/BusinessRules/BarBuilder/IZuSBEBarBuilder.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarFormulaRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/RowPoints.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Rebar/IZuSectionBarModel.h"

namespace {

constexpr int kNoPosIndex = -1;

// A point of a row that is laid out anew goes on in the place of the former one. The outline manager's points may
// be those of other bars: nothing of them counts but where they lie.
void takeStateOver(const ZuAssistPoint* former, ZuAssistPoint& point)
{
    // A point without a predecessor starts with no name, pile state 0 and place -1. The others
    // keep their names, so formulas that refer to them by name still find them.
    point.setName(former ? former->getName() : QString());
    point.setPileState(former ? former->pileState() : 0);
    point.setPosIndex(former ? former->posIndex() : kNoPosIndex);
}

} // namespace

ZuSBEPointBarEO::ZuSBEPointBarEO(IZuSBEBarBuilder* builder) : m_pPointBarBuilder(builder) {}

// The stored length stays 0 here, so isRowAsStored is false for a bar made this way.
ZuSBEPointBarEO::ZuSBEPointBarEO(IZuSBEBarBuilder* builder, int id, std::unique_ptr<ZuSBEBarInfoEO> info,
                                 const QList<ZuSBESelectableObj*>& points, const QString& multiFormula)
    : ZuSBEBarEO(points), m_pPointBarBuilder(builder), m_strMultiFormula(multiFormula)
{
    SetSBEID(id);
    setBarInfo(std::move(info));
}

std::unique_ptr<ZuSBEPointBarEO> ZuSBEPointBarEO::loadFromStream(IZuSBEBarBuilder* builder,
                                                                 const zu::IZuSectionPointBar* record)
{
    if (missing(record, "pPointBar为空"))
        return nullptr;

    auto bar = std::make_unique<ZuSBEPointBarEO>(builder);
    bar->SetSBEID(record->id);
    bar->takeStoredText(builder, record->description, PointBar);
    bar->m_strMultiFormula = QString::fromStdWString(record->multiFormula);
    bar->m_bIsByNum = record->byNumber;
    bar->m_bDeleted = record->deleted;
    bar->m_nHaveStartEnd = record->startEndCode;
    bar->m_nPointBarBizType = record->bizType;

    for (const auto& pointRecord : record->points) {
        // The element type of a point comes from the builder. Without one the bar is still
        // returned, but has no points.
        if (missing(builder, "pBarBuilder为空"))
            break;
        auto point = std::make_unique<ZuAssistPoint>(builder->getElementType());
        // A point that can't be read is freed and left out without failing the bar; the points
        // after it move up by one index.
        if (point->LoadFromStream(pointRecord.get()))
            bar->addGeoObj(std::move(point));
    }
    // Measured only now, when the points are in: this is the length that isRowAsStored compares
    // with.
    bar->m_dStoredLength = bar->length();
    return bar;
}

bool ZuSBEPointBarEO::isRowAsStored() const
{
    // A length of 0 stands for a single bar, a bar without points or a row laid anew, and none of
    // these counts as stored. Only the distance between the ends is compared: a row moved from (0,
    // 0)-(300, 0) to (0, 50)-(300, 50) still passes, as both are 300 long.
    return m_dStoredLength > 0 && isDoubleEqual(length(), m_dStoredLength, kLengthTolerance);
}

double ZuSBEPointBarEO::length() const
{
    // Without points both calls give (0, 0), and with one point they give the same place, so the
    // result is 0 in either case.
    return getPoint(0).DistanceTo(getPoint(getPointCount() - 1));
}

void ZuSBEPointBarEO::resetAssistObjs(ZuSBESectionBarEO* section)
{
    const QStringList formulas = ZuSBEPointBarFormulaRule::getPointBarFormula(
        section, getSBEBarInfo(), m_nHaveStartEnd, m_strMultiFormula);
    const QList<ZuSBESelectableObj*> points = getAssistObjs(formulas, section);
    // The list is also empty for a null section, so the section can be used below without another
    // check. Nothing has been changed up to here, which is how a row that can't be laid out stays.
    if (points.isEmpty())
        return;

    m_dStoredLength = 0;
    // The former points are taken out but not yet deleted, as the loop below reads their states.
    const QList<ZuSBESelectableObj*> former = setGeoObjs({});
    replaceGeoObjs(points);
    QList<ZuSBESelectableObj*> newPoints;
    for (int i = 0; i < getPointCount(); ++i) {
        const int formerIndex = formerPointAt(i, former.size(), getPointCount(), m_nHaveStartEnd);
        // An index outside the former list gives null here, which marks the point as new.
        const auto* goesOn = dynamic_cast<const ZuAssistPoint*>(former.value(formerIndex));
        takeStateOver(goesOn, *getAssistPoint(i));
        if (!goesOn)
            newPoints.append(getGeoObj(i));
    }
    // Names are given after the loop, because takeStateOver would blank the name of a new point
    // again.
    section->nameAssistPoints(newPoints);
    qDeleteAll(former);
}

QList<ZuSBESelectableObj*> ZuSBEPointBarEO::getAssistObjs(const QStringList& formulas,
                                                          ZuSBESectionBarEO* section) const
{
    QList<ZuSBESelectableObj*> points;
    if (formulas.isEmpty() || missing(section, "pSBEEntityObj为空"))
        return points;
    ZuSBEPolygonManager* manager = section->getSBEPolygonMgr();
    if (missing(manager, "pSBEPolygonMgr为空"))
        return points;

    // The result has no gaps: if the third of five formulas gives no point, the row gets two
    // points, and the last two formulas are not tried.
    for (const QString& formula : formulas) {
        ZuAssistPoint* point = manager->createGeoPoint(formula, placedNow(*this));
        if (!point)
            break;
        points.append(point);
    }
    return points;
}

ZuAssistPoint* ZuSBEPointBarEO::getAssistPoint(int index) const
{
    return dynamic_cast<ZuAssistPoint*>(getGeoObj(index));
}

hxr::CVec2<double> ZuSBEPointBarEO::getPoint(int index) const
{
    const ZuAssistPoint* point = getAssistPoint(index);
    return point ? point->point() : hxr::CVec2<double>();
}

ZuAssistPoint* ZuSBEPointBarEO::getNearPoint(const hxr::CVec2<double>& point) const
{
    return nearestAssistPoint(getGeoObjs(), point);
}

int ZuSBEPointBarEO::pileState(int index) const
{
    const ZuAssistPoint* point = getAssistPoint(index);
    return point ? point->pileState() : 0;
}

void ZuSBEPointBarEO::setPileState(int index, int state)
{
    if (ZuAssistPoint* point = getAssistPoint(index))
        point->setPileState(state);
}

void ZuSBEPointBarEO::setAntiPileState(int index)
{
    if (ZuAssistPoint* point = getAssistPoint(index))
        point->setAntiPileState();
}

int ZuSBEPointBarEO::posIndex(int index) const
{
    const ZuAssistPoint* point = getAssistPoint(index);
    return point ? point->posIndex() : kNoPosIndex;
}

void ZuSBEPointBarEO::setPosIndex(int index, int value)
{
    if (ZuAssistPoint* point = getAssistPoint(index))
        point->setPosIndex(value);
}

bool operator==(const ZuSBEPointBarEO& a, const ZuSBEPointBarEO& b)
{
    // The equal point counts checked here let the loop use one index for both bars.
    if (a.m_nPointBarBizType != b.m_nPointBarBizType || a.m_ePointBarLocation != b.m_ePointBarLocation ||
        a.m_strMultiFormula != b.m_strMultiFormula || a.m_nHaveStartEnd != b.m_nHaveStartEnd ||
        a.m_bIsByNum != b.m_bIsByNum || a.getPointCount() != b.getPointCount())
        return false;
    for (int i = 0; i < a.getPointCount(); ++i) {
        const ZuAssistPoint* pointOfA = a.getAssistPoint(i);
        const ZuAssistPoint* pointOfB = b.getAssistPoint(i);
        // Points are compared pair by pair, so the same row listed from its other end is not
        // equal. An object that is no assist point makes the bars unequal.
        if (!pointOfA || !pointOfB || !(*pointOfA == *pointOfB))
            return false;
    }
    return true;
}
