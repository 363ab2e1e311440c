/*
 * Computes the length of an end bar from its text. A text without an operator is a plain number or
 * a multiple of a named length, one with an operator is a sum of signed terms. Columns are left to
 * the shared validation rules, and so are texts that are being typed, for which a refusal is told
 * apart from a length of 0.
 */
#include "DomainModel/EntityObjects/EndBarLength.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/LineEndLength.h"
#include "DomainModel/ZuSBECommon/ValueText.h"

namespace {

constexpr double kLongest = 10000; // mm

bool isSign(QChar c)
{
    return c == '+' || c == '-';
}

// A plain number counts only behind a plus sign.
double termLength(const QString& term, const EndBarLengths& lengths)
{
    // A missing factor counts as 1, so "-2*bhc" with bhc 30 gives -60 and "-bhc" gives -30. A
    // plain number behind a minus sign gives 0.
    const bool isNegative = term.startsWith('-');
    const QString value = isSign(term[0]) ? term.mid(1) : term;
    const int factor = strToIntDef(getNumber(value), 1) * (isNegative ? -1 : 1);
    if (value.contains("ha"))
        return factor * lengths.ha;
    if (value.contains("bhc"))
        return factor * lengths.bhc;
    if (value.contains('d'))
        return factor * lengths.diameter;
    return isNegative ? 0 : strToInt(value);
}

double sumOfTerms(const QString& text, const EndBarLengths& lengths)
{
    double sum = 0;
    int begin = 0;
    // Starts at 1 so that a leading sign stays with the first term and no term is empty. With ha
    // 500 and bhc 25, "ha-2*bhc" splits into "ha" and "-2*bhc", which makes 450.
    for (int i = 1; i <= text.size(); ++i) {
        if (i < text.size() && !isSign(text[i]))
            continue;
        sum += termLength(text.mid(begin, i - begin), lengths);
        begin = i;
    }
    return sum;
}

double singleLength(const QString& text, const EndBarLengths& lengths)
{
    const double length = strToFloat(text);
    if (length > 0 && length <= kLongest)
        return length;

    // Not a usable number by itself, so it is read as factor and unit: "35*d" with diameter 10
    // gives 350. An unknown unit gives 0, and so does a number above the limit.
    const QString factor = getNumber(text);
    QString unit = text.mid(text.startsWith(factor) ? factor.size() : 0);
    if (unit.startsWith('*'))
        unit.remove(0, 1);
    const bool isAnchorage = unit == "la" || unit == "lae" || unit == "laf";
    const double unitLength = unit == "d" ? lengths.diameter : isAnchorage ? lengths.anchorage : 0;
    return factor.isEmpty() ? unitLength : strToFloat(factor) * unitLength;
}

RUVEndElementData dataOf(double diameter, double anchorage)
{
    RUVEndElementData data;
    data.diameter = diameter;
    data.la = data.lae = anchorage;
    return data;
}

} // namespace

double endBarLength(const QString& text, const EndBarLengths& lengths, bool expand)
{
    if (!checkOperator(text))
        return singleLength(text, lengths);
    return text.contains("ha") && !expand ? lengths.anchorage : sumOfTerms(text, lengths);
}

double realEndBarLength(const QString& text, EnElmentType elementType, const EndBarLengths& lengths,
                        bool expand)
{
    // A copy is normalised and validated, so the stored text stays as it is.
    QString plain = text.toLower().remove(' ');
    if (!isColumnElementType(elementType))
        return endBarLength(plain, lengths, expand);
    RUVEndElementData data = dataOf(lengths.diameter, lengths.anchorage);
    return endScaleValidate(plain, data) ? data.length : 0;
}

std::optional<double> checkedEndBarLength(QString& text, EnElmentType elementType, double diameter,
                                          double anchorage)
{
    RUVEndElementData data = dataOf(diameter, anchorage);
    QString message; // for texts that are being typed
    if (!checkIsvalidAndGetParams(text, data, elementType, message))
        return std::nullopt;
    return data.length;
}
