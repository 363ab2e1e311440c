/*
 * Checks what was typed as the length at the end of a bar and turns it into a formula in normal
 * form and a length. The kind of member decides the way: columns go through a table of patterns
 * and an evaluated expression, the others through readers that take the text apart into factor and
 * unit. Formula and length are stored together and only after all checks, so a refused text leaves
 * the data as it was. The diameter and anchorage lengths must be in the data beforehand.
 */
#include "DomainModel/ZuSBECommon/LineEndLength.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/MemberKind.h"
#include "DomainModel/ZuSBECommon/ValueText.h"
#include "DomainModel/ZuSBECommon/ZuSBEExpressionProvider.h"
#include "Rebar/ZuValidCheckerByRegExpr.h"
#include "StaticTexts/Messages.h"
#include "StaticTexts/ValueForms.h"

#include <algorithm>
#include <optional>

namespace {

constexpr double kLongest = 10000; // mm
constexpr int kMostDiameters = 200;
constexpr int kMostAnchorages = 10;
constexpr int kMostCovers = 10;
constexpr double kCoverFormLength = 280; // stands in until the outline gives "ha" and "bhc" their values

QString withoutBlanks(const QString& text)
{
    return text.toLower().remove(' ');
}

bool isWholeUpTo(int most, const QString& text)
{
    const int number = strToInt(text);
    return number >= 1 && number <= most;
}

// "15d" and "15*d" are a factor and a unit; either may be missing.
struct Quantity
{
    explicit Quantity(const QString& text) : factor(getNumber(text)), unit(text)
    {
        // Factor and unit then both stay as they are; the unit is the whole text, digits included,
        // and matches no known unit.
        if (!text.startsWith(factor)) // digits behind letters are no factor
            return;
        unit.remove(0, factor.size());
        // The star goes only when a unit follows it. In "15*" it remains as the unit, which the
        // readers refuse.
        if (!factor.isEmpty() && unit.size() > 1 && unit[0] == '*')
            unit.remove(0, 1);
    }

    QString asText() const
    {
        return factor.isEmpty() || unit.isEmpty() ? factor + unit : factor + '*' + unit;
    }

    QString factor;
    QString unit;
};

struct EndLength
{
    QString formula;
    double length;
};

// "300", "10*d", "1.2*la". The name of the seismic anchorage length depends on the kind of member.
std::optional<EndLength> readLength(const QString& text, const RUVEndElementData& data,
                                    const char* seismicName)
{
    const double length = strToFloat(text);
    if (length > 0 && length <= kLongest)
        return EndLength{text, length};

    const Quantity quantity(text);
    const bool isDiameter = quantity.unit == "d";
    const bool isSeismic = quantity.unit == seismicName;
    if (!isDiameter && !isSeismic && quantity.unit != "la")
        return std::nullopt;
    // The seismic length is data.lae under whichever name the caller passed.
    const double unitLength = isDiameter ? data.diameter : isSeismic ? data.lae : data.la;
    if (quantity.factor.isEmpty())
        return EndLength{text, unitLength};

    const double factor = strToFloat(quantity.factor);
    // Factors up to 10 may be fractions and suit every unit; larger ones are left to diameters, up
    // to 200. With a diameter of 20, "15d" gives the formula "15*d" and the length 300, while
    // "15la" is refused.
    const bool isSmall = factor > 0 && factor <= kMostAnchorages;
    if (!isSmall && !(isDiameter && isWholeUpTo(kMostDiameters, quantity.factor)))
        return std::nullopt;
    return EndLength{quantity.asText(), factor * unitLength};
}

// "ha-2*bhc", "ha-bhc+100", "ha-bhc+15*d": the height of the section less covers, and a bend.
std::optional<EndLength> readCoverForm(const QString& text)
{
    QStringList parts;
    analysisStr(text, parts);
    if (parts.size() < 2 || parts.size() > 3 || parts[0] != "ha")
        return std::nullopt;

    const Quantity covers(parts[1]);
    if (covers.unit != "bhc" || !(covers.factor.isEmpty() || isWholeUpTo(kMostCovers, covers.factor)))
        return std::nullopt;
    // The sign is not taken from the parts but from the text, right behind "ha".
    const QString formula = parts[0] + text[parts[0].size()] + covers.asText();
    if (parts.size() == 2)
        return EndLength{formula, kCoverFormLength};

    const Quantity bend(parts[2]);
    // The bend is a number of diameters or a plain length; anchorage lengths are refused here.
    const bool isAccepted = bend.unit == "d"
                                ? bend.factor.isEmpty() || isWholeUpTo(kMostDiameters, bend.factor)
                                : bend.unit.isEmpty() && isWholeUpTo(int(kLongest), bend.factor);
    if (!isAccepted)
        return std::nullopt;
    // The sign stands just before the last part. In "ha-bhc+15*d", 11 characters long with a last
    // part of 4, that is place 6, the "+". This needs the last part to end where the text ends.
    const QChar sign = text[text.size() - parts[2].size() - 1];
    return EndLength{formula + sign + bend.asText(), kCoverFormLength};
}

bool store(const std::optional<EndLength>& accepted, RUVEndElementData& data)
{
    if (!accepted)
        return false;
    data.formula = accepted->formula;
    data.length = accepted->length;
    return true;
}

const zu::ZuValidCheckerByRegExpr& columnChecker()
{
    // Each row holds a pattern, the condition for its number and the normal form. "15d" fits the
    // second row, has a factor within ±200 and becomes "15*d". The patterns span the whole text,
    // so "lab" cannot pass as "la". Negative factors are allowed, and 0 is refused for anchorage
    // lengths only.
    static const ValueForms forms{
        {R"(^[-]?\d+$)", "($0>=-1000)and($0<=1000)", "$0"},
        {R"(^([-]?\d+)\*?[dD]$)", "($1>=-200)and($1<=200)", "$1*d"},
        {R"(^([-]?\d+)\*?[lL][aA]$)", "($1>=-5)and($1<=5)and($1<>0)", "$1*La"},
        {R"(^([-]?\d+)\*?[lL][aA][bB]$)", "($1>=-5)and($1<=5)and($1<>0)", "$1*Lab"},
        {"^[dD]$", "0=0", "d"},
        {"^[lL][aA][bB]$", "0=0", "Lab"},
        {"^[lL][aA]$", "0=0", "La"},
    };
    static const zu::ZuValidCheckerByRegExpr checker(forms.patterns, forms.conditions, forms.outputs,
                                                     kFormatColumnLineEnd);
    return checker;
}

// The forms know no seismic lengths: those are checked, and written, like the plain ones.
struct SeismicName
{
    const char* name;
    const char* plain;
};
constexpr SeismicName kSeismicNames[] = {{"lae", "la"}, {"labe", "lab"}};

// "2labe" is checked as "2lab", comes back as "2*Lab" and leaves as "2*labe". The result is put
// into lower case first because the replacement looks for the lower-case name. Texts without a
// seismic name keep the capitals of the table.
std::optional<QString> normalColumnText(const QString& text)
{
    QString typed = text.trimmed().toLower();
    const auto* const seismic =
        std::find_if(std::begin(kSeismicNames), std::end(kSeismicNames),
                     [&](const SeismicName& name) { return typed.contains(name.name); });
    const bool isSeismic = seismic != std::end(kSeismicNames);
    if (isSeismic)
        typed.replace(seismic->name, seismic->plain);

    QString normal;
    const auto isAccepted = columnChecker().evaluate(typed, normal);
    // The first test catches a text that could not be evaluated, the second one whose condition is
    // false.
    if (!isAccepted || !isAccepted->asBoolean())
        return std::nullopt;
    return isSeismic ? normal.toLower().replace(seismic->plain, seismic->name) : normal;
}

QString withLengths(QString formula, const RUVEndElementData& data)
{
    // Lower case comes first, as the normal forms write "La" and "Lab". With a diameter of 20,
    // "15*d" becomes "15*20".
    formula = formula.toLower().replace("d", floatToStr(data.diameter));
    // If either anchorage length is unknown, both names stay in the formula.
    if (data.la == RUVEndElementData::kNoAnchorage || data.lae == RUVEndElementData::kNoAnchorage)
        return formula;
    const QString la = floatToStr(data.la);
    // longer names first
    return formula.replace("labe", la)
        .replace("lab", la)
        .replace("lae", floatToStr(data.lae))
        .replace("la", la);
}

} // namespace

// The message is written only on refusal. The text is rewritten in normal form only for columns;
// for other members that form is found in data.formula alone.
bool checkIsvalidAndGetParams(QString& text, RUVEndElementData& data, EnElmentType elementType,
                              QString& message)
{
    const MemberKind kind = kindOf(elementType);
    const bool isAccepted = kind.isColumn ? checkColumnIsvalidAndGetParams(text, data)
                            : kind.isRF   ? checkRFIsvalidAndGetParams(text, data)
                                          : checkDEFIsvalidAndGetParams(text, data);
    if (!isAccepted)
        message = kind.isColumn ? kFormatColumnLineEnd : kind.isRF ? kFormatRFLineEnd : kFormatLineEnd;
    return isAccepted;
}

bool checkColumnIsvalidAndGetParams(QString& text, RUVEndElementData& data)
{
    // The check works on a copy, so a refused text stays as the user typed it.
    QString compact = withoutBlanks(text);
    if (!endScaleValidate(compact, data))
        return false;
    text = compact;
    return true;
}

bool endScaleValidate(QString& text, RUVEndElementData& data)
{
    const auto normal = normalColumnText(text);
    if (!normal)
        return false;

    ZuSBEExpressionProvider names;
    // Only the text with numbers put in is evaluated; the formula stored below keeps its names.
    // With a diameter of 20, "15d" is stored as "15*d" with the length 300.
    const auto length = evaluateExpression(withLengths(*normal, data), &names);
    if (!length)
        return false;
    text = data.formula = *normal;
    data.length = length->asFloat();
    return true;
}

bool checkRFIsvalidAndGetParams(const QString& text, RUVEndElementData& data)
{
    const QString compact = withoutBlanks(text);
    // Texts with an operator are refused here, as this kind of member has no cover forms. Its
    // seismic length is called "laf".
    return !checkOperator(compact) && store(readLength(compact, data, "laf"), data);
}

bool checkDEFIsvalidAndGetParams(const QString& text, RUVEndElementData& data)
{
    const QString compact = withoutBlanks(text);
    // An operator decides for the cover forms; there is no second try as a plain length.
    return store(checkOperator(compact) ? readCoverForm(compact) : readLength(compact, data, "lae"), data);
}
