#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBELineEndBarBizRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/BarSegments.h"
#include "DomainModel/EntityObjects/CurrentBarGuard.h"
#include "DomainModel/EntityObjects/EndBarLength.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/BarPath.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/JsonText.h"
#include "DomainModel/ZuSBECommon/LineEndLength.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "Rebar/IZuSectionBarModel.h"

#include <QJsonArray>

#include <cmath>

namespace {

const QLatin1String kFormulaKey("Formula");
const QLatin1String kLaeOrLaKey("LaeOrLa");
const QLatin1String kAssistObjectsKey("AssistObjects");

} // namespace

ZuSBELineEndBarEO::ZuSBELineEndBarEO(ZuSBEContext* context, ZuSBELineBarEO* owner,
                                     const QList<ZuSBESelectableObj*>& segments, bool isStart)
    : ZuSBEBarEO(segments), m_pContext(context), m_FOwner(owner), m_bIsStart(isStart)
{
}

std::unique_ptr<ZuSBELineEndBarEO> ZuSBELineEndBarEO::LoadFromStream(ZuSBEContext* context,
                                                                     ZuSBELineBarEO* owner,
                                                                     const zu::IZuSectionLineEndBar* record,
                                                                     bool isStart)
{
    if (missing(record, "pLineBar为空") || missing(owner, "pAOwner为空"))
        return nullptr;
    auto bar = std::make_unique<ZuSBELineEndBarEO>(context, owner, QList<ZuSBESelectableObj*>(), isStart);
    addStoredSegments(record->lines, *bar);
    bar->m_strFormula = QString::fromStdWString(record->lengthFormula);
    bar->m_dLaeOrLa = record->anchorageLength;
    return bar;
}

int ZuSBELineEndBarEO::getLineCount() const
{
    int count = 0;
    while (getLine(count))
        ++count;
    return count;
}

hxr::CCurve2d* ZuSBELineEndBarEO::getLine(int index) const
{
    const auto* segment = dynamic_cast<const ZuAssistLine*>(getGeoObj(index));
    return segment ? segment->line().get() : nullptr;
}

double ZuSBELineEndBarEO::getLength() const
{
    return segments()->Perimeter();
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineEndBarEO::segments() const
{
    hxr::CRefPtr<hxr::CCoedgeList> copies(new hxr::CCoedgeList);
    for (int i = 0; i < getLineCount(); ++i) {
        if (getLine(i)->Length() > kLengthTolerance)
            copies->AddCurve(getLine(i)->Clone());
    }
    return copies;
}

void ZuSBELineEndBarEO::extendPath(hxr::CCoedgeList& path, const hxr::CCoedgeList* lines) const
{
    hxr::CRefPtr<hxr::CCoedgeList> own;
    if (!lines) {
        own = segments();
        if (m_bIsStart)
            own->Reverse();
        lines = own.get();
    }
    if (!m_bIsStart) {
        path.AddCoedgeList(lines);
        return;
    }
    for (int i = 0; i < lines->CoedgeCount(); ++i)
        path.InsertCurve(i, lines->GetCurve(i));
}

double ZuSBELineEndBarEO::getRealLen(double ha, double bhc, bool expand) const
{
    if (missing(m_pContext, "m_pContext为空") || missing(m_FOwner, "m_FOwner为空"))
        return 0;

    const QString text = getFormula().remove(' ');
    const double diameter = m_FOwner->getDiameter(0);
    if (!isColumnElementType(m_pContext->elementType))
        return endBarLength(text, {diameter, m_dLaeOrLa, ha, bhc}, expand);

    RUVEndElementData data;
    data.diameter = diameter;
    data.la = data.lae = m_dLaeOrLa;
    QString normalText = text;
    return endScaleValidate(normalText, data) ? data.length : 0;
}

hxr::CRefPtr<hxr::CCoedgeList> ZuSBELineEndBarEO::getLines(double ha, double bhc, bool expand) const
{
    if (missing(m_pContext, "m_pContext为空"))
        return nullptr;
    const double length = getRealLen(ha, bhc, expand);
    if (length <= 0 && !isColumnElementType(m_pContext->elementType))
        return nullptr;

    // A negative length is that of segments which run back already.
    hxr::CRefPtr<hxr::CCoedgeList> lines = segments();
    ZuSBECommon::fixLinesToGivenLength(lines, std::abs(length));
    if (m_bIsStart)
        lines->Reverse();
    return lines;
}

bool ZuSBELineEndBarEO::isOwnerOrBarContnrNullptr() const
{
    return !m_FOwner || m_FOwner->isBarContnrNullptr();
}

const hxr::CCurve2d* ZuSBELineEndBarEO::ownerSegment() const
{
    return m_FOwner->getLine(m_bIsStart ? 0 : m_FOwner->getLineCount() - 1);
}

void ZuSBELineEndBarEO::setEndLength(double length)
{
    if (isOwnerOrBarContnrNullptr() || missing(m_pContext, "m_pContext为空"))
        return;
    switch (ZuSBELineBarEO::getCalcEndBarMethod(m_pContext->elementType)) {
    case EndBarByValue:
        return setEndLengthByValue(length);
    case EndBarByWorldPoint:
        return setEndLengthByWordPoint(std::abs(length));
    case EndBarByAlignBars:
        return setEndLengthByAlignBars(length);
    }
}

void ZuSBELineEndBarEO::setEndLengthByValue(double length)
{
    const hxr::CCurve2d* segment = ownerSegment();
    if (!segment)
        return;
    const double joint = m_bIsStart ? segment->StartT() : segment->EndT();
    const double outwards = m_bIsStart ? -length : length;

    std::vector<hxr::CVec2<double>> points{segment->GetPoint(joint)};
    if (segment->Type() == hxr::CCurve2d::CircularArc)
        points.push_back(segment->GetPoint(joint + outwards / 2));
    points.push_back(segment->GetPoint(joint + outwards));
    replaceSegments(points, *segment);
}

void ZuSBELineEndBarEO::setEndLengthByWordPoint(double length)
{
    const hxr::CCurve2d* segment = ownerSegment();
    if (!segment)
        return;
    if (!m_pFullPath || m_pFullPath->CoedgeCount() == 0)
        m_pFullPath = segments();
    hxr::CRefPtr<hxr::CCoedgeList> path = m_pFullPath;
    ZuSBECommon::fixLinesToGivenLength(path, length);

    std::vector<hxr::CVec2<double>> points{m_bIsStart ? segment->StartPoint() : segment->EndPoint()};
    for (int i = 0; i < path->CoedgeCount(); ++i) {
        const hxr::CCurve2d* leg = path->GetCurve(i);
        points.push_back(points.back() + leg->EndPoint() - leg->StartPoint());
    }
    replaceSegments(points, *segment);
}

void ZuSBELineEndBarEO::replaceSegments(const std::vector<hxr::CVec2<double>>& points,
                                        const hxr::CCurve2d& continued)
{
    const QList<ZuSBESelectableObj*> lines = ZuSBELineEndBarBizRule::calcEndLinesFormula(
        m_pContext->elementType, m_FOwner->getSBEEntity()->getSBEPolygonMgr(), points, &continued);
    if (lines.isEmpty())
        return;
    replaceGeoObjs(lines);
    for (ZuSBESelectableObj* segment : getGeoObjs())
        static_cast<ZuAssistLine*>(segment)->setID(0); // the outline manager's number changes with every edit
}

// The formulas stay. Segments that are left over lose only their curve: a greater length needs them again.
void ZuSBELineEndBarEO::setEndLengthByAlignBars(double length)
{
    ZuSBESectionBarEO* section = m_FOwner->getSBEEntity();
    if (missing(section->getSBEPolygonMgr(), "pSBEPolygonMgr为空"))
        return;
    QStringList formulas;
    for (int i = 0; i < getGeoObjCount(); ++i)
        formulas.append(getFormula(i));

    const CurrentBarGuard current(*section, m_FOwner);
    hxr::CRefPtr<hxr::CCoedgeList> path(section->getSBEPolygonMgr()->parseToWQNLines(formulas));
    if (path->CoedgeCount() == 0)
        return;
    ZuSBECommon::fixLinesToGivenLength(path, length);
    for (int i = 0; i < getGeoObjCount(); ++i) {
        if (auto* segment = dynamic_cast<ZuAssistLine*>(getGeoObj(i)))
            segment->setLine(hxr::CRefPtr(path->GetCurve(i)));
    }
}

QString ZuSBELineEndBarEO::toJsonString() const
{
    QJsonArray segments;
    for (int i = 0; i < getLineCount(); ++i) {
        if (const auto segment = fromJsonText(getGeoObj(i)->toJsonString(), {}))
            segments.append(*segment);
    }
    return toJsonText(
        {{kFormulaKey, m_strFormula}, {kLaeOrLaKey, m_dLaeOrLa}, {kAssistObjectsKey, segments}});
}

void ZuSBELineEndBarEO::saveToStream(KMemoryStream* stream) const
{
    if (!stream)
        return;
    writeValue(*stream, getGeoObjCount());
    for (const ZuSBESelectableObj* segment : getGeoObjs())
        segment->saveToStream(stream);
    const QByteArray formula = m_strFormula.toLatin1();
    writeValue(*stream, formula.size());
    stream->write(formula);
    writeValue(*stream, m_dLaeOrLa);
}

bool operator==(const ZuSBELineEndBarEO& a, const ZuSBELineEndBarEO& b)
{
    return a.m_strFormula == b.m_strFormula && a.m_dLaeOrLa == b.m_dLaeOrLa && haveEqualSegments(a, b);
}
