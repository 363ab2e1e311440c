/*
 * Hands the whole text to a regular-expression checker, which both decides whether the form is
 * valid and writes its normal form. The two classes share this parse and differ in the checker()
 * that they supply.
 */
#include "BarInfoModel/BarInfo/Foundation/TIFDShortColumnZWZInfo.h"

#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"
#include "Rebar/ZuValidCheckerByRegExpr.h"
#include "StaticTexts/BarNotationTexts.h"
#include "StaticTexts/ValueForms.h"

namespace {

zu::ZuValidCheckerByRegExpr makeChecker(const ValueForms& forms, const QString& hint)
{
    return {forms.patterns, forms.conditions, forms.outputs, hint};
}

} // namespace

void TIFDShortColumnZWZInfo::parseStringWithVersion(QStringView text, int /*version*/)
{
    QString answer; // the normal form, or why there is none
    // A missing result is refused like a false one, and answer then serves as the message.
    const auto isAccepted = checker().evaluate(text.toString(), answer);
    if (!isAccepted || !isAccepted->asBoolean())
        raiseError(answer);
    // Reached only by an accepted text, so a refused one leaves the old value standing.
    m_text = answer;
}

int TIFDShortColumnZWZInfo::getMultiplier() const
{
    if (!isByDiameter())
        return 0;
    // "5*d" gives 5; a diameter without a star counts once.
    const int star = m_text.indexOf(u'*');
    return star < 0 ? 1 : strToInt(m_text.left(star));
}

const zu::ZuValidCheckerByRegExpr& TIFDShortColumnZWZInfo::checker() const
{
    // Built at the first call and then shared by all objects; the override below has a static of
    // its own.
    static const auto checker = makeChecker(kShortColumnValueForms, kHintShortColumnValue);
    return checker;
}

const zu::ZuValidCheckerByRegExpr& TLengthByDiameterInfo::checker() const
{
    static const auto checker = makeChecker(kLengthValueForms, kHintLengthValue);
    return checker;
}

void TLengthByDiameterInfo::getCheckerDefinitions(QString& patterns, QString& conditions,
                                                  QString& outputForms, QString& hint)
{
    patterns = kLengthValueForms.patterns;
    conditions = kLengthValueForms.conditions;
    outputForms = kLengthValueForms.outputs;
    hint = kHintLengthValue;
}
