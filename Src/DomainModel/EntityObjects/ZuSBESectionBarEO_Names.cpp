// The names of the bars' assist points and lines.

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "StaticTexts/FormulaKeywords.h"

namespace {

// The counter is the section's own, passed by reference, so numbering runs on from call to call:
// starting at 3, two objects get 3 and 4 and leave 5. Objects of another type are skipped and use
// up no number.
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

} // namespace

void ZuSBESectionBarEO::nameAssistPoints(const QList<ZuSBESelectableObj*>& objects)
{
    nameObjects<ZuAssistPoint>(objects, POINT_NAME_PREFIX, m_nMaxAssistPointBarID);
}

void ZuSBESectionBarEO::nameAssistLines(const QList<ZuSBESelectableObj*>& objects)
{
    nameObjects<ZuAssistLine>(objects, LINE_NAME_PREFIX, m_nMaxAssistLineBarID);
}

// Numbering starts again at 0 in list order, so an assist can get a different name from the one it
// had if bars were removed in between.
void ZuSBESectionBarEO::nameAllBarAssists()
{
    m_nMaxAssistPointBarID = 0;
    m_nMaxAssistLineBarID = 0;
    for (const ZuSBEPointBarEO* bar : m_lstPointBars)
        nameAssistPoints(bar->getGeoObjs());
    for (const ZuSBELineBarEO* bar : m_lstLineBars)
        nameAssistLines(bar->getGeoObjs());
}

// The counter is left alone, so numbers freed here are not given out again until a full reset.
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
    // Set back only after the names are gone; the next naming starts at 0 and cannot clash with a
    // name still in use on these bars.
    m_nMaxAssistPointBarID = 0;
    m_nMaxAssistLineBarID = 0;
}
