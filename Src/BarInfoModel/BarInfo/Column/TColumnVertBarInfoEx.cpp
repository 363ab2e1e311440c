/*
 * Reads column bars given by count or spacing, or as several sets joined by "+". The spacing is
 * cut off first, then each set of a "+" list becomes an entry of m_parts, and the object's own
 * bars are read from the last set. Totals and texts come from m_parts when it has entries,
 * otherwise from the object itself. Whatever changes m_parts must therefore bring the object's own
 * bars back in line with its last entry.
 */
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoEx.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Missing.h"

#include <algorithm>

namespace {

int parseSpace(QStringView text)
{
    const int space = strToInt(text.toString());
    checkLimit(space, kSpaceLimit);
    return space;
}

std::vector<TColumnVertBarInfo> parseParts(const std::vector<QStringView>& texts, int version)
{
    std::vector<TColumnVertBarInfo> parts(texts.size());
    for (std::size_t i = 0; i < texts.size(); ++i) {
        // Checked here so that "3C20+" is reported as an empty part.
        if (texts[i].trimmed().isEmpty())
            raiseError(kErrorEmptyPart);
        parts[i].parseString(texts[i], version);
    }
    return parts;
}

} // namespace

void TColumnVertBarInfoEx::parseStringWithVersion(QStringView text, int version)
{
    const auto [bars, space] = cutAt(text, u'@');
    // Set before the base parse below, whose check of count against spacing asks getSpace.
    m_space = space ? parseSpace(*space) : 0;
    const auto texts = splitAt(bars, u'+');
    // Each part is of the plain type, which has no spacing, and so needs a count of its own.
    m_parts = texts.size() > 1 ? parseParts(texts, version) : std::vector<TColumnVertBarInfo>();
    // Reads the last set again as the object's own bars. "3C20+2C16@150" is refused here, since
    // 2C16 has a count and the spacing is 150.
    TColumnVertBarInfo::parseStringWithVersion(texts.back().trimmed(), version);
}

void TColumnVertBarInfoEx::parseEmptyText()
{
    raiseError(kErrorFieldEmpty, kFieldBarInfo);
}

void TColumnVertBarInfoEx::makeEmpty()
{
    TColumnVertBarInfo::makeEmpty();
    m_space = 0;
    m_parts.clear();
}

int TColumnVertBarInfoEx::getCount() const
{
    // "3C20+2C16" gives 5. Without parts the object's own count is the total.
    if (m_parts.empty())
        return TColumnVertBarInfo::getCount();
    int count = 0;
    for (const TColumnVertBarInfo& part : m_parts)
        count += part.getCount();
    return count;
}

QString TColumnVertBarInfoEx::getPartsText() const
{
    if (isEmpty() || m_parts.empty())
        return TColumnVertBarInfo::toString();
    QString text;
    for (const TColumnVertBarInfo& part : m_parts)
        text = joinNonEmpty(text, "+", part.toString());
    return text;
}

QString TColumnVertBarInfoEx::toString() const
{
    const QString bars = getPartsText();
    // The spacing was cut from the whole text, so it is written once, behind all the bars.
    return bars.isEmpty() || m_space == 0 ? bars : bars + "@" + QString::number(m_space);
}

bool TColumnVertBarInfoEx::sameBarInfoCount(const TColumnVertBarInfoEx* other) const
{
    if (missing(other, "pVertBarInfoEx为空"))
        return false;
    // Parts can shrink to one after bars were removed, so the totals are compared below two parts.
    if (m_parts.size() < 2)
        return getCount() == other->getCount();
    // Counts are compared in order and grades are ignored: 3 and 2 differ from 2 and 3, although
    // both add up to 5.
    return std::ranges::equal(m_parts, other->m_parts, {}, &TNBarInfo::getCount, &TNBarInfo::getCount);
}

TColumnVertBarInfo* TColumnVertBarInfoEx::getPart(int index)
{
    // Any index out of range gives the object, so the result is not null.
    return index >= 0 && index < getPartCount() ? &m_parts[index] : this;
}

QString TColumnVertBarInfoEx::getPartKey(const TColumnVertBarInfo* part)
{
    if (!part || part->isEmpty())
        return {};
    // The count is left out: "*3C25" has the key "*C25".
    return (part->getHasStar() ? "*" : part->getHasWell() ? "#" : "") + part->TBarInfo::toString();
}

void TColumnVertBarInfoEx::RemovePartBars(const QString& key, int count)
{
    if (m_parts.empty()) {
        setCount(getCount() - count);
        return;
    }
    for (TColumnVertBarInfo& part : m_parts) {
        // The count is taken from each part with this key, not shared out among them. Run
        // MergeParts first where the same bars may occur twice.
        if (getPartKey(&part) == key)
            part.setCount(part.getCount() - count);
    }
    // A part left with no bars disappears, which may change the last part.
    std::erase_if(m_parts, [](const TColumnVertBarInfo& part) { return part.getCount() < 1; });
    followLastPart();
}

void TColumnVertBarInfoEx::MergeParts()
{
    if (m_parts.empty())
        return;
    std::vector<TColumnVertBarInfo> merged;
    for (const TColumnVertBarInfo& part : m_parts) {
        // "2C25+2C20+3C25" becomes "5C25+2C20". The first occurrence keeps its place, so the last
        // part may now be another one.
        const auto same = std::ranges::find(
            merged, getPartKey(&part), [](const TColumnVertBarInfo& other) { return getPartKey(&other); });
        if (same == merged.end())
            merged.push_back(part);
        else
            same->setCount(same->getCount() + part.getCount());
    }
    m_parts = std::move(merged);
    followLastPart();
}

// As after a parse, the object's own bars are those of its last part. Else removed bars would show again.
void TColumnVertBarInfoEx::followLastPart()
{
    if (m_parts.empty()) {
        // Without parts getCount falls back to the object's own count, which must not keep the
        // removed bars.
        setCount(0);
        makeEmpty();
        return;
    }
    setCount(m_parts.back().getCount());
    setLevel(m_parts.back().getLevel());
    setDiameterId(m_parts.back().getDiameterId());
}
