// Turns geometry formulas into points and curves: "G0|G1|I0" is the corner of two guide lines.
// What a name stands for, and which formulas are known already, the outline manager tells: each kind of manager
// is a FormulaScope. Nothing is kept here from one formula to the next.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"
#include "DomainModel/ZuSBEGeoCommon/PlacedNow.h"

#include <QStringList>

class ZuAssistLine;
class ZuAssistPoint;
namespace hxr {
class CCoedgeList;
}

// No drawn section comes near them. They refuse damaged texts, names that lead back to themselves, and formulas
// that would fill the memory when their names are written out.
inline constexpr int kDeepestNesting = 500;
inline constexpr int kLongestFormula = 100000;

// How evaluated formulas are written back.
struct FormulaWriting
{
    bool namesKnownOperands; // an operand that has become a known formula is answered and written as that one
    bool bracketsPoints;     // also names, as the ends of "\L"; one more pair around the point of "|OC"
    bool rewritesCorners;    // "|ALB" and "|LLP", too
};

class FormulaScope
{
public:
    // The object that a text without enclosing brackets names or defines. The text becomes the one to write for
    // it. Null: it is to be evaluated; it can have become another text for that.
    virtual const ZuAssistPoint* findPoint(QString& formula) const = 0;
    virtual const ZuAssistLine* findLine(QString& formula) const = 0;

    virtual bool canEvaluatePoints() const = 0; // false: it answers known points only
    virtual FormulaWriting formulaWriting() const = 0;
    virtual const hxr::CPolygon* outline() const = 0;
    virtual CrossingOrder crossingOrder() const = 0;

    // How far the bar keeps off this line, beside other bars; the two texts are the formula's note of such a bar.
    virtual bool getAlignDistance(const PlacedNow& bar, const hxr::CCurve2d& line, const QString& first,
                                  const QString& second, double& distance) const = 0;
    virtual QString getAlignSide() const = 0; // "\L" or "\R": there the distance of a line counts negative
    virtual double getArcFactor() const = 0;  // times the distance beside an arc

protected:
    ~FormulaScope() = default;
};

// On success the formula becomes canonical: each operand is a name or stands in one pair of brackets.
// On failure the result stays as it was, but the text may get brackets around it. What is not finite fails.
bool parsePointFormula(const FormulaScope& scope, QString& formula, hxr::CVec2<double>& point,
                       const PlacedNow& bar = {});
bool parseLineFormula(const FormulaScope& scope, QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve,
                      const PlacedNow& bar = {});

// The same, but a failure leaves the text alone, too.
bool tryPointFormula(const FormulaScope& scope, QString& formula, hxr::CVec2<double>& point,
                     const PlacedNow& bar = {});
bool tryLineFormula(const FormulaScope& scope, QString& formula, hxr::CRefPtr<hxr::CCurve2d>& curve,
                    const PlacedNow& bar = {});

// Copies of the curves, without those that fail. The caller owns the list.
hxr::CCoedgeList* parseLineFormulas(const FormulaScope& scope, const QStringList& formulas,
                                    const PlacedNow& bar = {});

// For the known points themselves: does not look the whole formula up, and writes no brackets around it.
bool evaluatePointFormula(const FormulaScope& scope, QString& formula, hxr::CVec2<double>& point,
                          const PlacedNow& bar = {});

QString formulaOperand(const QString& formula); // in brackets unless it is a name
