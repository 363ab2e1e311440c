/*
 * Handles what a beam's bars carry around their count, grade and diameter: a bar form in front, a
 * count behind, or the brackets of a stand bar. The list classes use the stand bar helpers to tell
 * such bars from the others.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/TBarInfos.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"

void TBeamFormBarInfo::parseStringWithVersion(QStringView text, int version)
{
    TNBarInfo::parseStringWithVersion(text, version);
    checkOptionalLimit(getCount(), kCountLimit);
}

std::int16_t TBeamFormBarInfo::checkBarForm() const
{
    checkLimit(getCount(), kCountLimit);
    if (!hasBarForm())
        return kNoBarForm;
    checkLimit(m_barForm, kBarFormLimit);
    // Written forms start at 1 and the result at 0, so "3-" gives 2.
    return m_barForm - 1;
}

QString TBeamFormBarInfo::getBarFormPrefix() const
{
    return hasBarForm() ? QString::number(getBarForm()) + "-" : QString();
}

QString TBeamFormBarInfo::toString() const
{
    if (isEmpty())
        return {};
    // The flag takes away only the count behind; the form in front stays. "3-2C25(2)" becomes
    // "3-2C25".
    return withRoundBracket(getBarFormPrefix() + TNBarInfo::toString(), getFlag() ? m_bracketCount : 0);
}

int readBarFormPrefix(QString& text, int defaultForm, int flag)
{
    constexpr int kReplacedForm = 6;
    constexpr int kReplacingForm = 2;
    const auto [head, rest] = cutAt(text, u'-');
    // The form is read before text is assigned, as head is a view into it.
    const int form = rest ? parseShort(head, kFieldShape) : defaultForm;
    text = rest.value_or(head).toString();
    // The default form is replaced too, not only one that was read.
    return flag == 1 && form == kReplacedForm ? kReplacingForm : form;
}

bool takeStandBrackets(QStringView& text)
{
    if (!isParenthesised(text))
        return false;
    text = requireBars(text.mid(1).chopped(1));
    return true;
}

QString withStandBrackets(const QString& bars)
{
    return bars.isEmpty() ? bars : "(" + bars + ")";
}

bool isStandBar(const TBaseBarInfo* item)
{
    return isParenthesised(item->toString());
}

void checkStandBarIsLast(const TBarInfos& row)
{
    // The last place is left out, so a row of one set always passes, while "(2C12)+2C25" is
    // refused.
    for (int i = 0; i < row.getCount() - 1; ++i) {
        if (isStandBar(row.getItems(i)))
            raiseError(kErrorErectionBarPlace);
    }
}
