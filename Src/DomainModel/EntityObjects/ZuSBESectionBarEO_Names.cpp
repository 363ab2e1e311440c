// The names of the bars' assist points and lines.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "StaticTexts/FormulaKeywords.h"

#include <algorithm>

namespace {

template <class AssistObject>
void nameObjects(const QList<ZuSBESelectableObj*>& objects, const QString& prefix, int& nextNumber)
{
    for (ZuSBESelectableObj* object : objects) {
        if (auto* named = dynamic_cast<AssistObject*>(object))
            named->setName(prefix + QString::number(nextNumber++));
    }
}

template <class AssistObject>
void eraseNames(const QList<ZuSBESelectableObj*>& objects)
{
    for (ZuSBESelectableObj* object : objects) {
        if (auto* named = dynamic_cast<AssistObject*>(object))
            named->setName({});
    }
}

QString nameOf(const ZuSBESelectableObj* object)
{
    if (const auto* point = dynamic_cast<const ZuAssistPoint*>(object))
        return point->getName();
    const auto* line = dynamic_cast<const ZuAssistLine*>(object);
    return line ? line->getName() : QString();
}

} // namespace

void ZuSBESectionBarEO::nameAssistPoints(const QList<ZuSBESelectableObj*>& objects)
{
    nameObjects<ZuAssistPoint>(objects, POINT_NAME_PREFIX, m_nMaxAssistPointBarID);
}

void ZuSBESectionBarEO::nameAssistLines(const QList<ZuSBESelectableObj*>& objects)
{
    nameObjects<ZuAssistLine>(objects, LINE_NAME_PREFIX, m_nMaxAssistLineBarID);
}

void ZuSBESectionBarEO::nameAllBarAssists()
{
    m_nMaxAssistPointBarID = 0;
    m_nMaxAssistLineBarID = 0;
    for (const ZuSBEPointBarEO* bar : m_lstPointBars)
        nameAssistPoints(bar->getGeoObjs());
    for (const ZuSBELineBarEO* bar : m_lstLineBars)
        nameAssistLines(bar->getGeoObjs());
}

void ZuSBESectionBarEO::eraseAssistPointsName(const QList<ZuSBESelectableObj*>& objects)
{
    eraseNames<ZuAssistPoint>(objects);
}

void ZuSBESectionBarEO::eraseAssistLinesName(const QList<ZuSBESelectableObj*>& objects)
{
    eraseNames<ZuAssistLine>(objects);
}

void ZuSBESectionBarEO::eraseAllBarAssistsName()
{
    for (const ZuSBEPointBarEO* bar : m_lstPointBars)
        eraseAssistPointsName(bar->getGeoObjs());
    for (const ZuSBELineBarEO* bar : m_lstLineBars)
        eraseAssistLinesName(bar->getGeoObjs());
    m_nMaxAssistPointBarID = 0;
    m_nMaxAssistLineBarID = 0;
}

// Newest first: a name may stand for a formula that holds an older name.
QStringList ZuSBESectionBarEO::getNameToFormulaSeg(std::vector<ZuSBEBarEO*> bars) const
{
    std::erase_if(bars, [this](const ZuSBEBarEO* bar) { return !m_bars.contains(bar); });
    std::ranges::stable_sort(bars, std::greater(), &ZuSBEBarEO::getSBEID);

    QStringList names;
    for (const ZuSBEBarEO* bar : bars) {
        for (int i = bar->getGeoObjCount() - 1; i >= 0; --i) {
            const QString name = nameOf(bar->getGeoObj(i));
            if (name.contains(POINT_NAME_PREFIX) || name.contains(LINE_NAME_PREFIX))
                names.append(name);
        }
    }
    return names;
}
