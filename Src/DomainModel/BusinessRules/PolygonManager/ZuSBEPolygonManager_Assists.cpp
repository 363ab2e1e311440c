#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "DomainModel/BusinessRules/PolygonManager/AssistObjects.h"
#include "DomainModel/BusinessRules/PolygonManager/GuidePoints.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <QScopedValueRollback>

#include <algorithm>

namespace {

bool isGuideObject(const ZuAssistPoint* point)
{
    return dynamic_cast<const ZuGuildPoint*>(point);
}

bool isGuideObject(const ZuAssistLine* line)
{
    return dynamic_cast<const ZuGuildLine*>(line);
}

// Copies of the bars' own points or lines, by which the formulas of other bars find them.
template <class Object>
struct BarObjectCopies
{
    OwningList<Object>& objects;
    QHash<QString, Object*>& byName;
    QHash<QString, Object*>& byFormula;

    // Hides the copy of an object while that is evaluated: it would come to be defined by itself.
    Object* hide(const QString& name)
    {
        Object* copy = byName.value(name);
        if (!copy || isGuideObject(copy))
            return nullptr;
        byName.remove(name);
        if (byFormula.value(copy->formula()) == copy)
            byFormula.remove(copy->formula());
        return copy;
    }

    // When this object is deleted next, its name must not give way to names that have vanished before.
    void followFormula(const Object& object)
    {
        if (Object* copy = byName.value(object.getName()); copy && !isGuideObject(copy))
            copy->setFormula(object.formula());
    }

    void keep(const Object& object, Object* formerCopy)
    {
        const bool hasFreeName = !object.getName().isEmpty() && !byName.contains(object.getName());
        if (!hasFreeName || object.formula().isEmpty())
            return;
        // Not a virtual call: where a bar holds a guide point, the copy is an ordinary point all the same.
        std::unique_ptr<Object> copy(object.Object::Clone());
        if (!copy)
            return;
        if (formerCopy)
            *formerCopy = *copy;
        else
            formerCopy = objects.add(std::move(copy));
        byName[object.getName()] = formerCopy;
        if (!isGuidePointFormula(object.formula())) // there other bars hold on to the guide lines, too
            byFormula[object.formula()] = formerCopy;
    }
};

template <class Object>
void recalcBarObject(const FormulaScope& scope, const PlacedNow& bar, Object& object, bool usesNames,
                     BarObjectCopies<Object> copies)
{
    Object* copy = usesNames ? copies.hide(object.getName()) : nullptr;

    QString formula = object.formula();
    if (placeByFormula(scope, bar, formula, object))
        object.setFormula(deleteBraces(formula));
    else
        freezeInPlace(scope, object);

    // Once canonical, it can be the formula of an older bar: it names that one now, not at the next recalculation.
    formula = object.formula();
    if (usesNames && copies.byFormula.contains(formula) && placeByFormula(scope, bar, formula, object))
        object.setFormula(deleteBraces(formula));

    if (usesNames)
        copies.keep(object, copy);
    else
        copies.followFormula(object);
}

} // namespace

ZuAssistPoint* ZuSBEPolygonManager::getGeoPointByFormula(const QString& formula, bool create)
{
    return create ? createGeoPoint(formula, drawnBar()) : m_pointByFormula.value(deleteBraces(formula));
}

ZuAssistPoint* ZuSBEPolygonManager::createGeoPoint(const QString& formula, const PlacedNow& bar)
{
    AssistObjects assists = assistObjects(bar);
    return provideAssistPoint(assists, formula);
}

ZuAssistLine* ZuSBEPolygonManager::getGeoLineByFormula(const QString& formula, bool create)
{
    return create ? createGeoLine(formula, drawnBar()) : m_lineByFormula.value(deleteBraces(formula));
}

ZuAssistLine* ZuSBEPolygonManager::createGeoLine(const QString& formula, const PlacedNow& bar)
{
    AssistObjects assists = assistObjects(bar);
    return provideAssistLine(assists, formula);
}

// The given place counts, also for a point that is known at another one.
ZuAssistPoint* ZuSBEPolygonManager::createAssistPointByFormula(hxr::CVec2<double> point,
                                                               const QString& formula)
{
    ZuAssistPoint* assistPoint = getGeoPointByFormula(formula, true);
    if (assistPoint)
        assistPoint->setPoint(point);
    return assistPoint;
}

QList<hxr::CVec2<double>> ZuSBEPolygonManager::getIntersectPtsByLine(const hxr::CCurve2d* curve,
                                                                     const QStringList&)
{
    QList<hxr::CVec2<double>> points;
    if (missing(curve, "pLine为空"))
        return points;
    CrossingFinder finder(*curve);
    finder.appendCrossings(m_guildLines, points);
    finder.appendCrossings(m_assistLines, points);
    return points;
}

ZuAssistPoint* ZuSBEPolygonManager::getAssistPointByIndex(int index) const
{
    return m_assistPoints.items().value(index);
}

// Only the guide objects remain known.
void ZuSBEPolygonManager::clearAllAssists()
{
    m_pointByName.clear();
    m_pointByFormula.clear();
    m_lineByName.clear();
    m_lineByFormula.clear();
    m_assistPoints.clear();
    m_assistLines.clear();
    m_assistPointId = m_assistLineId = 0;
    for (ZuGuildPoint* point : m_guildPoints)
        registerPoint(point);
    for (ZuGuildLine* line : m_guildLines)
        registerLine(line);
}

void ZuSBEPolygonManager::recalc(ZuSBESelectableObj* object)
{
    AssistObjects assists = assistObjects(drawnBar());
    recalcAssistObject(assists, object);
}

void ZuSBEPolygonManager::recalcBarAssist(ZuSBESelectableObj* object, const QStringList& names)
{
    recalcBarAssist(object, names, drawnBar());
}

// Without names, formulas come to name the objects of other bars. Else the names, which are about to vanish, give
// way to the formulas that they stand for.
void ZuSBEPolygonManager::recalcBarAssist(ZuSBESelectableObj* object, const QStringList& names,
                                          const PlacedNow& bar)
{
    const QScopedValueRollback<bool> useNames(m_bUseBarAssistNames, names.isEmpty());
    const QScopedValueRollback<QStringList> vanishingNames(m_nameToFormulaList, names);
    if (auto* point = dynamic_cast<ZuAssistPoint*>(object))
        recalcBarObject(*this, bar, *point, m_bUseBarAssistNames,
                        {m_assistPoints, m_pointByName, m_pointByFormula});
    else if (auto* line = dynamic_cast<ZuAssistLine*>(object); line && !isGuideObject(line))
        recalcBarObject(*this, bar, *line, m_bUseBarAssistNames,
                        {m_assistLines, m_lineByName, m_lineByFormula});
}

AssistObjects ZuSBEPolygonManager::assistObjects(const PlacedNow& bar)
{
    return {m_assistPoints,
            m_assistLines,
            m_assistPointId,
            m_assistLineId,
            m_pointByName,
            m_lineByName,
            m_pointByFormula,
            m_lineByFormula,
            m_pSBEEntity ? m_pSBEEntity->getElementType() : Elment_None,
            *this,
            bar};
}
