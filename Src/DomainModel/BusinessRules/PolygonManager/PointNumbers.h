// Guide points are numbered anew with every outline. Bars that name them, as stored ones can, take over the formulas
// of the points while the old numbers still hold. Serves both bar models.

#pragma once

#include "DomainModel/ZuSBECommon/FormulaText.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "StaticTexts/FormulaKeywords.h"

// "(P0\P3\L)|M" becomes "((G0|S)\(G1|S)\L)|M".
template <class OutlineManager>
QString withoutPointNumbers(const QString& formula, const OutlineManager& manager)
{
    QString text = formula;
    for (int at = text.indexOf(GUIDE_POINT_LETTER); at >= 0; at = text.indexOf(GUIDE_POINT_LETTER, at + 1)) {
        int end = at + 1;
        while (end < text.size() && text[end].isDigit())
            ++end;
        const ZuAssistPoint* point =
            end > at + 1 ? manager.getGeoPointByName(text.mid(at, end - at)) : nullptr;
        if (point)
            text.replace(at, end - at, addBraces(point->formula()));
    }
    return text == formula ? formula : deleteBraces(text);
}

template <class PointBars, class LineBars, class OutlineManager>
void writePointNumbersOut(const PointBars& pointBars, const LineBars& lineBars, const OutlineManager& manager)
{
    const auto writeOut = [&manager](const auto* bar) {
        for (ZuSBESelectableObj* object : bar ? bar->getGeoObjs() : BarObjects()) {
            const QString formula = formulaOf(object);
            if (const QString lasting = withoutPointNumbers(formula, manager); lasting != formula)
                setFormulaOf(object, lasting);
        }
    };
    for (auto* bar : pointBars) {
        writeOut(bar);
        bar->setMultiFormula(withoutPointNumbers(bar->getMultiFormula(), manager));
    }
    for (const auto* bar : lineBars) {
        writeOut(bar);
        writeOut(bar->getZuSBEStartEndBar());
        writeOut(bar->getZuSBEEndEndBar());
    }
}
