/*
 * Takes bar texts and parsed descriptions apart, down to the text, diameter or number of single
 * bars, and merges them again. Texts go one of two ways: through the grammar classes, which report
 * unreadable text by ZuBarInfoParseError, or through PartsOfText, which only cuts at the letters
 * and checks nothing. readBars, getOneBarNormalizedText and getColumnVertBarsCount turn the error
 * into an empty result or 0; parseBarInfoParts, parseBarInfo and parseColumnVertBarCount let it
 * pass to their callers. Parsed lists are searched by a running bar index that goes on from item
 * to item.
 */
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "BarInfoModel/ProjectDataSetting/ZuDiamDicts.h"
#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/BusinessRules/BarBuilder/BarsOfList.h"
#include "DomainModel/BusinessRules/BarBuilder/ZuSBEColumnBarBuilder.h"
#include "DomainModel/EntityObjects/ZuSBEBarInfoEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/BarLevels.h"
#include "StaticTexts/Markers.h"

#include <QHash>

#include <algorithm>
#include <optional>

namespace {

const QString kStar = "*";
const QString kWell = "#";
const QString kOne = "1";

// One mark at most: the "#" wins when both are set.
QString markText(bool star, bool well)
{
    return well ? kWell : star ? kStar : QString();
}

// Lets readBars and oneBarText serve bars with and without marks. The static type chooses the
// overload, so a column bar that is reached as a TNBarInfo gets no mark.
QString markOf(const TNBarInfo&)
{
    return {};
}

QString markOf(const TColumnVertBarInfo& bars)
{
    return markText(bars.getHasStar(), bars.getHasWell());
}

QString kindText(int level, double diameter)
{
    return kBarLevelLetters[level] + floatToStr(diameter);
}

QString kindText(const TBarInfo& bars)
{
    return kindText(bars.getLevel(), bars.getDiameter());
}

// A null item, for an index without a bar, gives an empty text.
template <class Bars>
QString oneBarText(const Bars* bars)
{
    return bars ? markOf(*bars) + kOne + kindText(*bars) : QString();
}

// Compares item by item over the length of the new list. The old one may be longer: counts 4, 4, 2
// match the new counts 4, 4, but not the other way round.
template <class List>
bool haveEqualCounts(const List& oldBars, const List& newBars)
{
    if (oldBars.getCount() < newBars.getCount())
        return false;
    for (int i = 0; i < newBars.getCount(); ++i) {
        if (oldBars.getBarInfo(i)->getCount() != newBars.getBarInfo(i)->getCount())
            return false;
    }
    return true;
}

// What stands before, between and behind the first and the last letter of "2CF25".
struct PartsOfText
{
    explicit PartsOfText(const QString& text)
    {
        // Only Latin letters count, so digits and signs on either side stay out of letters.
        const auto isLetter = [](QChar c) { return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z'); };
        // Without a letter this is the length of the text: everything goes to count, and the other
        // two parts are empty. For "2CF25" first is 1 and end becomes 3, which gives "2", "CF" and
        // "25".
        const int first = int(std::ranges::find_if(text, isLetter) - text.begin());
        int end = text.size();
        while (end > first && !isLetter(text[end - 1]))
            --end;
        count = text.left(first);
        letters = text.mid(first, end - first);
        diameter = text.mid(end);
    }

    QString count;
    QString letters;
    QString diameter;
};

void appendCopies(QStringList& texts, const QString& text, int count)
{
    for (int i = 0; i < count; ++i)
        texts.append(text);
}

// Changes the count of the bars it is given, so the caller must have read the old one before. A
// count of 0 adds nothing instead of a text for no bars.
void appendBars(QStringList& texts, TNBarInfo& bars, int count)
{
    if (count <= 0)
        return;
    bars.setCount(count);
    texts.append(bars.toString());
}

// One kind of bars and how many there are of it.
struct CountedBars
{
    QString mark;
    QString kind; // "C25"
    qint64 count; // typed counts may add up to more than an int holds
};

// Nothing for a text that the grammar refuses or that gives no count.
template <class Grammar>
std::optional<CountedBars> readBars(const QString& text)
{
    try {
        Grammar bars;
        bars.setAsString(text);
        // A text can be read and still describe no bars; it is treated like one that the grammar
        // refuses.
        if (bars.getCount() > 0 && !bars.isEmpty())
            return CountedBars{markOf(bars), kindText(bars), bars.getCount()};
    } catch (const ZuBarInfoParseError&) {
        // What the user types is often unfinished.
    }
    return std::nullopt;
}

} // namespace

// Adds up bars of the same kind wherever they stand in the list and keeps the order in which the
// kinds first appear. If one part can't be read, the whole text comes back unchanged, so nothing
// typed gets lost. A single part is returned without being read.
QString ZuSBEPointBarParseRule::transBarInfoText(EnElmentType elementType, const QString& text)
{
    const QStringList parts = text.split(BAR_LIST_SEP);
    if (parts.size() == 1)
        return text;

    // A section can have thousands of bars, but only a few different ones: each is read once.
    QStringList differentParts;
    QHash<QString, int> times;
    for (const QString& part : parts) {
        // The old value is tested before it is raised, so a part joins the list at its first
        // appearance only.
        if (times[part]++ == 0)
            differentParts.append(part);
    }

    std::vector<CountedBars> kinds;
    for (const QString& part : differentParts) {
        const auto bars = isColumnElementType(elementType) ? readBars<TColumnVertBarInfoEx>(part)
                                                           : readBars<TNBarInfo>(part);
        if (!bars)
            return text;
        // Different texts can be of one kind, such as "2C25" and "1C25", so the kinds are compared
        // after reading.
        auto kind = std::ranges::find_if(kinds, [&](const CountedBars& known) {
            return known.mark == bars->mark && known.kind == bars->kind;
        });
        // Inserting may move the vector's storage, so the iterator has to be replaced by the one
        // that insert returns.
        if (kind == kinds.end())
            kind = kinds.insert(kind, {bars->mark, bars->kind, 0});
        // "2C25" found twice and "1C25" found once add up to 2 * 2 + 1 * 1 = 5.
        kind->count += bars->count * times[part];
    }

    QStringList texts;
    for (const CountedBars& bars : kinds)
        texts.append(bars.mark + QString::number(bars.count) + bars.kind);
    return texts.join(BAR_LIST_SEP);
}

// Rewrites the text in place, from a spacing to the number of bars that fit into the length. Text
// without a spacing is left alone and counts as success. After false the marks have already been
// taken out, so the caller must not go on with that text.
bool ZuSBEPointBarParseRule::convertSpaceToCount(QString& text, double length)
{
    if (!hasSpacingMark(text))
        return true;

    // The marks are set aside first, because they could stand between the numbers that are read
    // below, and are put in front again at the end.
    const QString marks = (text.contains(kStar) ? kStar : "") + (text.contains(kWell) ? kWell : "");
    text.remove(kStar).remove(kWell).replace('-', '@');
    const int spacing = strToInt(text.section('@', 1));
    // Whole spacings only: "*C12@150" on a length of 1000 gives 1000 / 150 = 6 and so "*6C12". A
    // spacing that isn't positive gives 0 and is refused, which also avoids dividing by zero.
    const int count = spacing > 0 ? itrunc(length) / spacing : 0;
    if (count <= 0)
        return false;
    // The grammars read "0C12@150" as "C12@150": that zero must not become a digit of the count.
    const QString bars = text.section('@', 0, 0).trimmed();
    // From "0C12" the leading digit is dropped, so 6 bars become "6C12" and not "60C12".
    text = marks + QString::number(count) + bars.mid(leadingDigitCount(bars));
    return true;
}

// Writes each bar on its own: "2C25" becomes "1C25" twice. No grammar checks the parts.
QStringList ZuSBEPointBarParseRule::splitBarInfoText(const QString& text)
{
    QStringList texts;
    for (QString part : TBaseBarInfo::replaceLegacyLevelCodes(text).split(BAR_LIST_SEP)) {
        // Has to come before the next line, where remove takes the marks out of part itself.
        const QString marks = (part.contains(kWell) ? kWell : "") + (part.contains(kStar) ? kStar : "");
        const PartsOfText bars(part.remove(kWell).remove(kStar));
        appendCopies(texts, marks + kOne + bars.letters + bars.diameter, strToInt(bars.count));
    }
    return texts;
}

// Appends to the list without clearing it. When a later part can't be read, the bars of the
// earlier ones have already been added.
void ZuSBEPointBarParseRule::parseBarInfoParts(const QString& text, QStringList& oneBarTexts)
{
    if (text.trimmed().isEmpty())
        return;
    for (const QString& part : text.split(BAR_LIST_SEP)) {
        TColumnVertBarInfoEx bars;
        bars.setAsString(part);
        // Read before setCount(1) overwrites it; it says how many copies are needed.
        const int count = bars.getCount();
        bars.setCount(1);
        appendCopies(oneBarTexts, bars.toString(), count);
    }
}

// Works on a copy, because remove would change the text; a leading mark is no obstacle then.
double ZuSBEPointBarParseRule::getDiameterFromText(const QString& oneBarText)
{
    return strToFloat(PartsOfText(QString(oneBarText).remove(kWell).remove(kStar)).diameter);
}

QString ZuSBEPointBarParseRule::arrangeBarInfoTextByDiameter(const QString& text)
{
    return sortBarInfoTextsAlternately(splitBarInfoText(text)).join(BAR_LIST_SEP);
}

// Puts the thickest bars at the two ends and the thinnest in the middle.
QStringList ZuSBEPointBarParseRule::sortBarInfoTextsAlternately(QStringList oneBarTexts)
{
    std::vector<std::pair<double, QString>> bars;
    for (const QString& text : oneBarTexts)
        bars.emplace_back(getDiameterFromText(text), text);
    // Reversing works only together with a stable sort, which keeps the reversed order among equal
    // diameters.
    std::ranges::reverse(bars); // of equally thick bars the last one comes first
    std::ranges::stable_sort(bars, std::greater(), &std::pair<double, QString>::first);

    const int count = oneBarTexts.size();
    // Even turns fill from the front, odd ones from the back: diameters 25, 22, 20, 18 go to the
    // places 0, 3, 1, 2 and read 25, 20, 18, 22. Overwriting the list is possible because bars
    // holds copies.
    for (int i = 0; i < count; ++i)
        oneBarTexts[i % 2 == 0 ? i / 2 : count - 1 - i / 2] = bars[i].second;
    return oneBarTexts;
}

// Merges neighbours only, so the order of the row survives: "1C25", "1C25", "1C20", "1C25" become
// "2C25", "1C20", "1C25". One unreadable text empties the result.
QString ZuSBEPointBarParseRule::mergeSameBarInfoText(const QString& oneBarTexts)
{
    if (oneBarTexts.isEmpty())
        return {};
    const QStringList texts = oneBarTexts.split(BAR_LIST_SEP);
    QStringList merged;
    for (auto run = texts.begin(); run != texts.end();) {
        const auto end = std::find_if(run, texts.end(), [&](const QString& text) { return text != *run; });
        const auto bars = readBars<TColumnVertBarInfo>(*run);
        if (!bars)
            return {};
        // The number is the length of the run, not a count from the text, so each text must stand
        // for exactly one bar.
        merged.append(bars->mark + QString::number(end - run) + bars->kind);
        run = end;
    }
    return merged.join(BAR_LIST_SEP);
}

// Splits a list after its first count bars, through the middle of an item if need be. With count =
// 3, "2C25" and "4C20" give "2C25" and "1C20" for first and "3C20" for others.
void ZuSBEPointBarParseRule::parseBarInfo(const QString& text, QString& first, QString& others, int count)
{
    TColumnVertBarInfos bars;
    bars.setAsString(text);

    QStringList firstTexts;
    QStringList otherTexts;
    for (int i = 0; i < bars.getCount(); ++i) {
        TColumnVertBarInfo& part = *bars.getBarInfo(i);
        // Kept aside because appendBars changes the count of the part.
        const int all = part.getCount();
        // A negative count takes nothing, and one beyond the end takes all, which leaves others
        // empty.
        const int taken = std::clamp(count, 0, all);
        appendBars(firstTexts, part, taken);
        appendBars(otherTexts, part, all - taken);
        count -= taken;
    }
    first = firstTexts.join(BAR_LIST_SEP);
    others = otherTexts.join(BAR_LIST_SEP);
}

// Empty when the bar has no level. A null description is given that same level, so info can be
// used without a check further down.
QString ZuSBEPointBarParseRule::getBarInfoTextOfBar(const ZuSBEBarInfoEO* info, int index)
{
    const TRUVBarLevel level = info ? info->getBarLevel(index) : BarLevelNone;
    if (level == BarLevelNone)
        return {};
    QString mark;
    // Marks are asked for only when a column builder stands behind the description; with another
    // builder, or none, the cast gives null and the text has no mark.
    if (const auto* builder = dynamic_cast<const ZuSBEColumnBarBuilder*>(info->getBarBuilder())) {
        const ZuSBEBarType type = info->getTypeAsInteger();
        mark = markText(builder->GetHasStar(info->barInfo(), type, index),
                        builder->GetHasWell(info->barInfo(), type, index));
    }
    return mark + kOne + kindText(level, info->getDiameter(index));
}

// Text that is still being typed may be unreadable; that gives an empty result instead of an
// error.
QString ZuSBEPointBarParseRule::getOneBarNormalizedText(const QString& text, int index)
{
    try {
        TColumnVertBarInfos bars;
        bars.setAsString(text);
        return oneBarText(countedItemOfBar(bars, index));
    } catch (const ZuBarInfoParseError&) {
        return {};
    }
}

QString ZuSBEPointBarParseRule::getOneBseBarInfo(const TColumnVertBarInfosEx* bars, int index)
{
    return missing(bars, "pBarInfo为空") ? QString() : oneBarText(countedItemOfBar(*bars, index));
}

QString ZuSBEPointBarParseRule::getBarTextAtIndex(const TMutexNSpace1BarInfos& bars, int index)
{
    return oneBarText(countedItemOfBar(bars, index));
}

double ZuSBEPointBarParseRule::getOneBarDiameter(const TColumnVertBarInfosEx* bars, int index)
{
    if (missing(bars, "pBarInfo为空"))
        return 0;
    const TColumnVertBarInfoEx* item = countedItemOfBar(*bars, index);
    return item ? item->getDiameter() : 0;
}

// The index runs through all rows, counted by the first item of each: with rows of 10 and 8 bars,
// index 12 is index 2 of the second row. Rows that can't be used are skipped and don't use up any
// of the index. The text has a spacing in place of a count.
QString ZuSBEPointBarParseRule::getOneBaseVertBarInfo(const std::vector<const TBarInfos*>* rows, int index)
{
    if (missing(rows, "pBarInfo为空"))
        return {};
    for (const TBarInfos* row : *rows) {
        if (missing(row, "pOneLineBarInfo为空"))
            continue;
        const auto* bars = dynamic_cast<const TNSpace1BarInfo*>(row->getItems(0));
        if (missing(bars, "pWallBarInfo为空"))
            continue;
        if (index >= bars->getCount()) {
            index -= bars->getCount();
            continue;
        }
        const auto* last = dynamic_cast<const TNSpace1BarInfo*>(row->getItems(row->getCount() - 1));
        // The first item's spacing counts if it differs from its default; otherwise the last
        // item's is used, provided it is of the same type.
        const int space =
            bars->getSpace() != bars->getDefaultSpace() || !last ? bars->getSpace() : last->getSpace();
        // The star is read from the written form of the bars, where it stands in front.
        const QString mark = bars->toString().startsWith(kStar) ? kStar : QString();
        return mark + kBarLevelLetters[bars->getLevel()] +
               ZuDiamDicts::instance()->getNameById(bars->getDiameterId()) + '@' + QString::number(space);
    }
    return {};
}

// For the text of a single item; blank text is 0 without being parsed. Unreadable text raises the
// parse error, unlike in getColumnVertBarsCount, which takes whole lists and answers 0.
int ZuSBEPointBarParseRule::parseColumnVertBarCount(const QString& text)
{
    if (text.trimmed().isEmpty())
        return 0;
    TColumnVertBarInfoEx bars;
    bars.setAsString(text);
    return bars.getCount();
}

int ZuSBEPointBarParseRule::getColumnVertBarsCount(const QString& text)
{
    try {
        TColumnVertBarInfos bars;
        bars.setAsString(text);
        return barCount(bars);
    } catch (const ZuBarInfoParseError&) {
        return 0;
    }
}

int ZuSBEPointBarParseRule::getAllBarCount(const TColumnVertBarInfosEx* bars)
{
    return missing(bars, "pBufBarInfo为空") ? 0 : barCount(*bars);
}

int ZuSBEPointBarParseRule::getAllBarCountOfInfos(const TMutexNSpace1BarInfos& bars)
{
    return barCount(bars);
}

// A missing list on either side counts as a difference.
bool ZuSBEPointBarParseRule::checkBarNum(const TColumnVertBarInfosEx* oldBars,
                                         const TColumnVertBarInfosEx* newBars)
{
    return !missing(oldBars, "oOldBufBarInfo为空") && !missing(newBars, "oNewBufBarInfo为空") &&
           haveEqualCounts(*oldBars, *newBars);
}

bool ZuSBEPointBarParseRule::checkBarCountSame(const TMutexNSpace1BarInfos& oldBars,
                                               const TMutexNSpace1BarInfos& newBars)
{
    return haveEqualCounts(oldBars, newBars);
}

// One item with a spacing is enough, whatever the others have.
bool ZuSBEPointBarParseRule::hasSpacedItem(const TMutexNSpace1BarInfos& bars)
{
    for (int i = 0; i < bars.getCount(); ++i) {
        if (bars.getBarInfo(i)->getSpace() > 0)
            return true;
    }
    return false;
}

// Asks for the spacing at index 1 alone. For getPointBarFormula the answer decides whether bare
// ends lose their places or get additional ones.
bool ZuSBEPointBarParseRule::hasSpaceInfo(const ZuSBEBarInfoEO* info, EnElmentType)
{
    return info && info->getSpace(1) > 0;
}
