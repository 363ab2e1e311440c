// The assist points and lines that an outline manager keeps: what formulas gave once is found again by its text.
// Each re-evaluated line also leaves its ends, its middle and its crossings with all others, to snap to.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"
#include "DomainModel/BusinessRules/PolygonManager/OwningList.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "StaticTexts/FormulaKeywords.h"

#include <QHash>

#include <algorithm>
#include <vector>

struct AssistObjects
{
    OwningList<ZuAssistPoint>& points;
    OwningList<ZuAssistLine>& lines;
    int& nextPointID;
    int& nextLineID;

    // Guide and assist objects; the formulas are without enclosing brackets.
    const QHash<QString, ZuAssistPoint*>& pointByName;
    const QHash<QString, ZuAssistLine*>& lineByName;
    QHash<QString, ZuAssistPoint*>& pointByFormula;
    QHash<QString, ZuAssistLine*>& lineByFormula;

    int elementType;
    const FormulaScope& scope;
    PlacedNow bar = {};      // whose objects they are
    bool makesPoints = true; // false: only those that are there already are found

    // The boxes of the lines, taken when they are first needed. One record serves a whole pass over the bars: there
    // each line is crossed with all others, and none of them moves.
    std::vector<hxr::CBox2<double>> lineBoxes = {};
};

// Takes an object out of a table that holds it once at most. A later object may have taken its key over, and its
// name or formula may have changed since.
template <class Object>
void removeEntry(QHash<QString, Object*>& objects, const QString& key, const Object* object)
{
    auto entry = objects.find(key);
    if (entry == objects.end() || *entry != object)
        entry = std::find(objects.begin(), objects.end(), object);
    if (entry != objects.end())
        objects.erase(entry);
}

// The object of a formula, which is evaluated and kept when it is new. Null when that fails.
ZuAssistPoint* provideAssistPoint(AssistObjects& assists, const QString& formula);
ZuAssistLine* provideAssistLine(AssistObjects& assists, const QString& formula);

// Objects of bars or of the manager. Their formulas stay as they are, unless they fail.
// Guide lines and anything that is no point or line are left alone.
void recalcAssistObject(AssistObjects& assists, ZuSBESelectableObj* object);
// The same, but an object whose formula fails stays as it is: false.
bool tryRecalcAssistObject(AssistObjects& assists, ZuSBESelectableObj* object);

// Puts the object where the formula says. False, and the object stays as it was, when that does not evaluate.
bool placeByFormula(const FormulaScope& scope, const PlacedNow& bar, QString& formula, ZuAssistPoint& point);
bool placeByFormula(const FormulaScope& scope, const PlacedNow& bar, QString& formula, ZuAssistLine& line);

// For a formula that fails: the object stays where it is, and the formula becomes one in world coordinates. One that
// names guide lines is kept, as the next outline may make it good again.
template <class Object>
void freezeInPlace(const FormulaScope& scope, Object& object)
{
    if (object.formula().contains(GUIDE_LINE_LETTER))
        return;
    object.changeToWorldCoor();
    QString formula = object.formula();
    placeByFormula(scope, {}, formula, object); // stored coordinates are rounded
}

// Where one curve crosses many others.
class CrossingFinder
{
public:
    explicit CrossingFinder(const hxr::CCurve2d& curve);
    // One or two points, valid until the next call; none for null and for curves that share a stretch.
    const std::vector<hxr::CVec2<double>>& crossingsWith(const hxr::CCurve2d* other);
    bool reaches(const hxr::CBox2<double>& box) const { return m_reach.Overlaps(box); }

    void appendCrossings(const hxr::CCurve2d* other, QList<hxr::CVec2<double>>& points);
    template <class Line>
    void appendCrossings(const OwningList<Line>& lines, QList<hxr::CVec2<double>>& points)
    {
        for (const Line* line : lines)
            appendCrossings(line->line().get(), points);
    }

private:
    const hxr::CCurve2d& m_curve;
    hxr::CBox2<double> m_reach;
    std::vector<hxr::CVec2<double>> m_crossings;
};
