// The assist points and lines that an outline manager keeps: what formulas gave once is found again by its text.
// Each re-evaluated line also leaves its ends, its middle and its crossings with all others, to snap to.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/FormulaEvaluator.h"
#include "DomainModel/BusinessRules/PolygonManager/OwningList.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

#include <QHash>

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
};

// The object of a formula, which is evaluated and kept when it is new. Null when that fails.
ZuAssistPoint* provideAssistPoint(AssistObjects& assists, const QString& formula);
ZuAssistLine* provideAssistLine(AssistObjects& assists, const QString& formula);

// Objects of bars or of the manager. Their formula stays unless it fails: then they are frozen where they are.
void recalcAssistPoint(AssistObjects& assists, ZuAssistPoint& point);
void recalcAssistLine(AssistObjects& assists, ZuAssistLine& line);
void freezeAssistPoint(const FormulaScope& scope, ZuAssistPoint& point);
void freezeAssistLine(const FormulaScope& scope, ZuAssistLine& line);

// Where one curve crosses many others.
class CrossingFinder
{
public:
    explicit CrossingFinder(const hxr::CCurve2d& curve);
    // One or two points, valid until the next call; none for null and for curves that share a stretch.
    const std::vector<hxr::CVec2<double>>& crossingsWith(const hxr::CCurve2d* other);

private:
    const hxr::CCurve2d& m_curve;
    hxr::CBox2<double> m_reach;
    std::vector<hxr::CVec2<double>> m_crossings;
};
