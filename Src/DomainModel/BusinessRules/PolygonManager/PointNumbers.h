// Guide points are numbered anew with every outline. Bars take over the formulas of the points that they would name.
// Serves both bar models.

#pragma once

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "StaticTexts/FormulaKeywords.h"

// "(P0\P3\L)|M" becomes "((G0|S)\(G1|S)\L)|M". Tells the point of a name, or null: findPoint(name).
template <class FindPoint>
QString withoutPointNumbers(const QString& formula, const FindPoint& findPoint)
{
    QString text = formula;
    // The search resumes one character on, so it also runs through the formula just put in.
    for (int at = text.indexOf(GUIDE_POINT_LETTER); at >= 0; at = text.indexOf(GUIDE_POINT_LETTER, at + 1)) {
        int end = at + 1;
        while (end < text.size() && text[end].isDigit())
            ++end;
        // A letter without digits is no name. In "(P0)|M" the name already stands in brackets and
        // gets no second pair; in "(P0\P3\L)|M" a separator follows P0, so its formula needs a
        // pair of its own.
        const ZuAssistPoint* point = end > at + 1 ? findPoint(text.mid(at, end - at)) : nullptr;
        const bool isEnclosed = at > 0 && text.mid(at - 1, 1) == FORMULA_OPEN_BRACKET &&
                                text.mid(end, 1) == FORMULA_CLOSE_BRACKET;
        if (point)
            text.replace(at, end - at, isEnclosed ? point->formula() : addBraces(point->formula()));
    }
    // A text without any replacement skips deleteBraces, so that a caller who compares it with the
    // formula sees no change.
    return text == formula ? formula : deleteBraces(text);
}

// Call this while the manager still holds the points that the formulas mean, before they are
// numbered anew. The bars in both lists must not be null.
template <class PointBars, class LineBars, class OutlineManager>
void writePointNumbersOut(const PointBars& pointBars, const LineBars& lineBars, const OutlineManager& manager)
{
    const auto findPoint = [&manager](const QString& name) { return manager.getGeoPointByName(name); };
    const auto writeOut = [&findPoint](const auto* bar) {
        // The start or end bar of a line bar may be null and then counts as one without objects.
        for (ZuSBESelectableObj* object : bar ? bar->getGeoObjs() : BarObjects()) {
            const QString formula = formulaOf(object);
            if (const QString lasting = withoutPointNumbers(formula, findPoint); lasting != formula)
                setFormulaOf(object, lasting);
        }
    };
    for (auto* bar : pointBars) {
        writeOut(bar);
        bar->setMultiFormula(withoutPointNumbers(bar->getMultiFormula(), findPoint));
    }
    for (const auto* bar : lineBars) {
        writeOut(bar);
        writeOut(bar->getZuSBEStartEndBar());
        writeOut(bar->getZuSBEEndEndBar());
    }
}
