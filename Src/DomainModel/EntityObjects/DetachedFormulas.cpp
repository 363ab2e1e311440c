/*
 * Rewrites formulas so that bars staying in a section no longer depend on bars about to vanish.
 * The bars are visited from the oldest, and the new texts for names and for distance formulas are
 * collected in a table that later bars look up. A formula is taken apart into operands
 * recursively, and only the parts that depend on a vanishing bar are put together anew. Distances
 * are measured in the outline manager, so this has to run while the vanishing bars still exist.
 */
#include "DomainModel/EntityObjects/DetachedFormulas.h"

#include "DomainModel/BusinessRules/EditRule/ZuSBEAlignBarPointOffsetRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ComposedFormulas.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/CurveFormula.h"

#include <QScopedValueRollback>

#include <algorithm>

namespace {

using Point = hxr::CVec2<double>;
using CurvePtr = hxr::CRefPtr<hxr::CCurve2d>;

struct Operation
{
    QStringList operands; // none for a name or a number
    QString keyword;

    // The keyword's first character also separates the operands: A and B with the keyword XY give
    // AXBXY.
    QString text() const { return operands.join(keyword.left(1)) + keyword; }
};

// Tries the point keywords first, then the line keywords. A splitter that finds no operation
// leaves the whole formula in keyword, and when both do so the result is empty.
Operation split(const QString& formula)
{
    QString first, second, third, keyword;
    splitPointFormula(formula, first, second, third, keyword);
    if (keyword == formula)
        splitLineFormula(formula, first, second, third, keyword);
    if (keyword == formula)
        return {};

    Operation operation{{first}, keyword};
    // The splitters do not tell how many operands there were, so one is added only while the text
    // put together again is still shorter than the formula. That keeps text() an exact inverse.
    for (const QString& operand : {second, third}) {
        if (operation.text().size() < formula.size())
            operation.operands.append(operand);
    }
    return operation;
}

// The keywords that take a distance from the diameters of bars
bool isAligning(const QString& keyword)
{
    return keyword == KW_ALIGN_POINT_BAR_LINE || keyword == KW_ALIGN_ONE_BAR_POINT ||
           keyword == KW_ALIGN_TWO_BAR_POINT;
}

// Also finds a keyword deep inside nested operands, where isAligning looks only at the outermost
// operation.
bool holdsAligning(const QString& formula)
{
    return formula.contains(KW_ALIGN_POINT_BAR_LINE) || formula.contains(KW_ALIGN_ONE_BAR_POINT) ||
           formula.contains(KW_ALIGN_TWO_BAR_POINT);
}

// The lines that an aligning operation keeps its distance from
QStringList alignedLines(const Operation& operation)
{
    if (operation.keyword == KW_ALIGN_POINT_BAR_LINE)
        return {operation.operands[0]};
    // With the other two keywords the line is not an operand itself: it is the first operand of
    // the operations that follow the point. One that cannot be split yields an empty text.
    QStringList lines;
    for (const QString& barLine : operation.operands.mid(1))
        lines.append(split(deleteBraces(barLine)).operands.value(0));
    return lines;
}

// Writes the point as an offset from its own formula, so it goes on following whatever that
// formula follows.
QString shiftedPoint(const QString& point, const Point& shift)
{
    return Operation{{formulaOperand(deleteBraces(point)), floatToStr(shift.x), floatToStr(shift.y)},
                     KW_OFFSET_COORD_POINT}
        .text();
}

// Goes through the bars from the oldest, as a bar refers to older ones only, and notes what to write for each of
// their objects. All is measured in the outline manager, where the bars still are as they were.
class Detacher
{
public:
    Detacher(ZuSBESectionBarEO& section, const std::unordered_set<const ZuSBEBarEO*>& vanishing)
        : m_section(section), m_outline(*section.getSBEPolygonMgr()), m_vanishing(vanishing)
    {
    }

    void detach(ZuSBEBarEO& bar)
    {
        // End bars are handled under their line bar, so m_bar and m_placed stay those of the line
        // bar, and the end bars count as vanishing together with it.
        m_bar = &bar;
        m_placed = placedNow(bar);
        if (auto* row = dynamic_cast<ZuSBEPointBarEO*>(&bar); row && !isVanishing())
            row->setMultiFormula(detached(row->getMultiFormula()));
        detachObjects(bar);
        if (const auto* lineBar = dynamic_cast<const ZuSBELineBarEO*>(&bar)) {
            for (const ZuSBELineEndBarEO* endBar : lineBar->endBars())
                detachObjects(*endBar);
        }
    }

private:
    bool isVanishing() const { return m_vanishing.contains(m_bar); }

    void detachObjects(const ZuSBEBarEO& bar)
    {
        for (ZuSBESelectableObj* object : bar.getGeoObjs()) {
            if (auto* point = dynamic_cast<ZuAssistPoint*>(object))
                detachObject(*point);
            else if (auto* line = dynamic_cast<ZuAssistLine*>(object))
                detachObject(*line);
        }
    }

    template <class Object>
    void detachObject(Object& object)
    {
        // Works on a copy: the object of a vanishing bar is never altered, its new text is only
        // noted for the bars that refer to it.
        Object changed = object;
        changed.setFormula(detached(object.formula()));
        if (changed.formula().size() >
            kLongestFormula) // it would not evaluate, and grow with every later bar
            changed.changeToWorldCoor();

        // Noted for staying bars too, since a later bar may repeat the text. It has to happen
        // before setFormula, as the key is made from the old formula.
        if (holdsAligning(object.formula()))
            m_toWrite.insert(canonical(object.formula()), changed.formula());
        if (!isVanishing())
            object.setFormula(changed.formula());
        else if (!object.getName().isEmpty())
            m_toWrite.insert(object.getName(), changed.formula());
    }

    // The same text when nothing in it has to change.
    QString detached(const QString& given)
    {
        // Counts the nesting of the recursive calls and is undone on every return. Beyond the
        // limit a formula is left as it is.
        const QScopedValueRollback<int> level(m_depth, m_depth + 1);
        const bool canChange = namesBars(given) || holdsAligning(given);
        if (!canChange || m_depth > kDeepestNesting)
            return given;
        const QString formula = deleteBraces(given);
        // The same distance may be spelled in several ways, so its key is the outline manager's
        // text; a name is looked up directly. The entries were already detached when they were
        // noted, so they need no further pass.
        const auto known = m_toWrite.constFind(holdsAligning(formula) ? canonical(formula) : formula);
        if (known != m_toWrite.constEnd())
            return *known;

        Operation operation = split(formula);
        // Tested before the operands are changed, because the present distance can only be
        // measured with the formula as it was. When it does not evaluate, the operands are treated
        // like those of any other operation.
        if (isAligning(operation.keyword) && losesItsDistance(operation)) {
            if (const QString fixed = atPresentDistance(operation); !fixed.isEmpty())
                return fixed;
        }

        bool isChanged = false;
        for (QString& operand : operation.operands) {
            if (const QString text = detached(operand); text != operand) {
                operand = formulaOperand(deleteBraces(text));
                isChanged = true;
            }
        }
        // Returning the given text, braces included, lets the caller see by comparison that
        // nothing has changed.
        return isChanged ? operation.text() : given;
    }

    bool losesItsDistance(const Operation& operation) const
    {
        // The distance in a vanishing bar's formula comes from that bar itself, so it is lost
        // whatever line it is aligned to.
        if (isVanishing())
            return true;
        // A staying bar loses its distance only if it is a point bar and one of its aligned lines
        // belongs to a vanishing bar.
        return m_placed.type == PointBar &&
               std::ranges::any_of(alignedLines(operation), [&](QString formula) {
                   CurvePtr line;
                   return m_outline.parseLine(formula, line, m_placed) &&
                          m_vanishing.contains(ZuSBEAlignBarPointOffsetRule::getAlignedLineBar(
                              m_section, m_bar->getSBEID(), *line));
               });
    }

    // The first operand, shifted to where the operation puts it now. Empty when that does not evaluate.
    QString atPresentDistance(const Operation& operation)
    {
        // Copies for the parser, which may rewrite the text it is given.
        QString aligned = operation.text();
        QString base = operation.operands[0];
        if (operation.keyword != KW_ALIGN_POINT_BAR_LINE) {
            Point place, basePlace;
            if (!m_outline.parsePoint(aligned, place, m_placed) ||
                !m_outline.parsePoint(base, basePlace, m_placed))
                return {};
            // If the base is at (100, 50) and the operation puts the point at (100, 75), the
            // result is the base shifted by (0, 25).
            return shiftedPoint(detached(operation.operands[0]), place - basePlace);
        }

        CurvePtr line, baseLine;
        if (!m_outline.parseLine(aligned, line, m_placed) || !m_outline.parseLine(base, baseLine, m_placed))
            return {};
        base = deleteBraces(detached(operation.operands[0]));
        // A line is rebuilt from points at shares of its length, with a shift for every point, as
        // the two lines may differ in length. At share 0.5 of a 1000 long line over an 800 long
        // base, the points at 500 and 400 are compared.
        return formulaThroughPoints(*line, [&](double share) {
            return shiftedPoint(getScalePointFormula(base, share),
                                line->GetPoint(share * line->Length()) -
                                    baseLine->GetPoint(share * baseLine->Length()));
        });
    }

    // The text by which the outline manager knows a formula
    QString canonical(QString formula) const
    {
        Point point;
        CurvePtr line;
        // Parsing brings the text into the manager's own form. It is tried as a point first, and
        // as a line only when that fails.
        if (!m_outline.parsePoint(formula, point, m_placed))
            m_outline.parseLine(formula, line, m_placed);
        return deleteBraces(formula);
    }

    ZuSBESectionBarEO& m_section;
    ZuSBEPolygonManager& m_outline;
    const std::unordered_set<const ZuSBEBarEO*>& m_vanishing;
    // For the names that vanish, and for formulas with a distance: that is their own bar's, whoever repeats them.
    QHash<QString, QString> m_toWrite;
    const ZuSBEBarEO* m_bar = nullptr;
    PlacedNow m_placed;
    int m_depth = 0;
};

} // namespace

void detachFormulas(ZuSBESectionBarEO& section, const std::unordered_set<const ZuSBEBarEO*>& vanishing)
{
    // The Detacher holds a reference to the outline manager, so there must be one.
    if (vanishing.empty() || !section.getSBEPolygonMgr())
        return;
    Detacher detacher(section, vanishing);
    for (ZuSBEBarEO* bar : section.getAllBarsByIDOrder())
        detacher.detach(*bar);
}
