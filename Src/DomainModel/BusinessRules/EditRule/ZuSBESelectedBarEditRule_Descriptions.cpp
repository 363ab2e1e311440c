// Another description for the selected bars: bar by bar, or for a row as a whole.

#include "DomainModel/BusinessRules/EditRule/ZuSBESelectedBarEditRule.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "DomainModel/BusinessRules/BarBuilder/BarsOfList.h"
#include "DomainModel/BusinessRules/EditRule/NewBars.h"
#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/EntityObjects/RowFollowers.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/BarObjects.h"
#include "StaticTexts/Messages.h"

#include <algorithm>

namespace {

using Bars = ZuSBESelectedBarEditRule::Bars;
using ColumnList = TColumnVertBarInfosEx;
using OtherList = TMutexNSpace1BarInfos1;

// Both texts parsed into the same list type, so that the templates below serve columns and other
// elements alike. The lists count only after read has returned true: when the new text fails,
// oldBars is already filled.
template <class List>
struct OldAndNew
{
    bool read(const QString& oldText, const QString& newText)
    {
        try {
            oldBars.setAsString(oldText);
            newBars.setAsString(newText);
            return true;
        } catch (const ZuBarInfoParseError&) {
            return false;
        }
    }

    List oldBars;
    List newBars;
};

QString textOfBar(const ColumnList& bars, int index)
{
    return ZuSBEPointBarParseRule::getOneBseBarInfo(&bars, index);
}

QString textOfBar(const OtherList& bars, int index)
{
    return ZuSBEPointBarParseRule::getBarTextAtIndex(bars, index);
}

bool keepsItemCounts(const OldAndNew<ColumnList>& texts)
{
    return ZuSBEPointBarParseRule::checkBarNum(&texts.oldBars, &texts.newBars);
}

bool keepsItemCounts(const OldAndNew<OtherList>& texts)
{
    return ZuSBEPointBarParseRule::checkBarCountSame(texts.oldBars, texts.newBars);
}

// A list may become one item of the same total.
template <class List>
bool checkCounts(const OldAndNew<List>& texts)
{
    // With an old text of two items for 2 and 3 bars, a single item for 5 passes and one for 4
    // fails on the total. Items for 3 and 2 pass the first two tests, so keepsItemCounts decides.
    const bool isOneItem = texts.newBars.getCount() == 1;
    if (!isOneItem && texts.newBars.getCount() != texts.oldBars.getCount())
        return refuseEdit(kJoinedPartsFixed);
    if (barCount(texts.newBars) != barCount(texts.oldBars))
        return refuseEdit(kTotalBarCountFixed);
    return isOneItem || keepsItemCounts(texts) || refuseEdit(kBarCountFixed);
}

bool checkStaysByCount(const OldAndNew<OtherList>& texts)
{
    return ZuSBEPointBarParseRule::hasSpacedItem(texts.newBars) ? refuseEdit(kNotToSpacing)
                                                                : checkCounts(texts);
}

ZuSBEPointBarEO* asDescribedPointBar(ZuSBEBarEO* bar)
{
    auto* pointBar = dynamic_cast<ZuSBEPointBarEO*>(bar);
    // A null bar, a bar of another class and a point bar without a description all give nullptr,
    // so callers may use getSBEBarInfo of the result unchecked.
    return pointBar && !missing(pointBar->getSBEBarInfo(), "pSBEBarInfo为空") ? pointBar : nullptr;
}

struct NewText
{
    // Borrowed from the bar, which must keep this description until setTexts has written to it.
    ZuSBEBarInfoEO* info;
    QString text;
};

// Bar i of the old text is the first selected one with its text that is not yet taken; it gets bar i of the new.
template <class List>
std::vector<NewText> assignTexts(const Bars& bars, const OldAndNew<List>& texts)
{
    // Descriptions by their current text, each list in selection order. With selected texts A, B,
    // A, old parts A, A, B and new parts X, Y, Z, the first bar gets X, the third Y and the second
    // Z.
    QHash<QString, QList<ZuSBEBarInfoEO*>> untaken;
    for (ZuSBEBarEO* bar : bars) {
        if (asDescribedPointBar(bar))
            untaken[bar->getSBEBarInfo()->getAsString()].append(bar->getSBEBarInfo());
    }
    std::vector<NewText> assigned;
    for (int i = 0; i < int(bars.size()); ++i) {
        QList<ZuSBEBarInfoEO*>& equalBars = untaken[textOfBar(texts.oldBars, i)];
        // A part without an untaken bar is passed over, so the result can be shorter than the
        // selection.
        if (!equalBars.isEmpty())
            assigned.push_back({equalBars.takeFirst(), textOfBar(texts.newBars, i)});
    }
    return assigned;
}

void setTexts(std::vector<NewText> assigned)
{
    QString error; // none: the texts are parts of one that was read
    for (NewText& bar : assigned)
        bar.info->setAsString(bar.text, error);
}

// Single bars, which take the place of the row in the selection.
bool layBarsByCount(ZuSBESectionBarEO& section, Bars& selection, const ZuSBEPointBarEO& row,
                    const ZuSBEBarInfoEO& info)
{
    const std::list<ZuSBEPointBarEO*>& all = section.getPointBars();
    // Taken before the creation, because the new bars are found as those behind the former end of
    // the same list. With 4 bars before and 3 made, entries 4 to 6, counted from 0, are the new
    // ones. This needs a creation that appends.
    const std::size_t formerCount = all.size();
    const ZuSBECreateBarState state(PointBar, row.getPointBarBizType(), row.getHaveStartEnd());
    if (!ZuSBESelectedBarEditRule::createMultiPointBarForCustomLine(&section, &info, row.getMultiFormula(),
                                                                    state, true, &row))
        return false;
    Bars newBars(std::next(all.begin(), formerCount), all.end());
    BarObjects places;
    for (const ZuSBEBarEO* bar : newBars)
        places += bar->getGeoObjs();
    // A row without an id that lives only in this function. It unites the places of the new bars
    // under the formula of the old row, so that the followers have one bar to turn to.
    ZuSBEPointBarEO newRow(section.getBarBuilder(), ZuSBEBarEO::kNoID, nullptr, places,
                           row.getMultiFormula());
    newRow.setHaveStartEnd(row.getHaveStartEnd());
    newRow.setIsByNum(true);
    // Built before deleteBars, since row is itself in the selection that is deleted. Neither row
    // nor the old pointers in the selection may be used after that call.
    const RowFollowers followers(row);
    section.deleteBars(selection); // what held on to the row by name has its places now
    followers.follow(section, newRow);
    selection = std::move(newBars);
    return true;
}

bool changeRowBySpacing(ZuSBESectionBarEO& section, Bars& selection, const OldAndNew<OtherList>& texts,
                        const QString& newText)
{
    auto* row = dynamic_cast<ZuSBEPointBarEO*>(selection.front());
    auto info = describeBar(section, newText, PointBar);
    if (!row || !info)
        return false;
    if (row->getMultiFormula().isEmpty())
        return true;
    if (firstSpace(texts.newBars) == 0)
        return layBarsByCount(section, selection, *row, *info);
    // From spacing 150 to 200 the row needs room and is fitted again. If the spacing stays at 150
    // and something else in the text changes, only the description is replaced and the places
    // stay.
    const bool isLaidAnew = firstSpace(texts.newBars) != firstSpace(texts.oldBars);
    if (isLaidAnew && !ZuSBESelectedBarEditRule::hasRoomForRow(section, *info, *row))
        return false;
    // The room test comes earlier because a refusal must leave the row as it was. The fitting
    // comes later because it gets only the row and has to find the new spacing there.
    row->setBarInfo(std::move(info));
    if (isLaidAnew)
        section.fitRowBySpacing(*row);
    return true;
}

// In civil air defence a row stays one bar entity, whatever its count or spacing.
bool changeRowInPlace(ZuSBESectionBarEO& section, ZuSBEPointBarEO* row, const QString& newText)
{
    auto info = describeBar(section, newText, PointBar);
    if (!row || !info || row->getMultiFormula().isEmpty() ||
        !ZuSBESelectedBarEditRule::hasRoomForRow(section, *info, *row))
        return false;
    // Reads info before the next line moves it away. The flag follows the new text in both
    // directions, so a row by count can become one by spacing and back.
    row->setIsByNum(!ZuSBEPointBarParseRule::hasSpaceInfo(info.get(), section.getElementType()));
    row->setBarInfo(std::move(info));
    section.layRowAnew(*row);
    return true;
}

bool isUnreadSingleBar(const ZuSBEBarEO* bar) // no row by spacing that has room for one
{
    const auto* pointBar = dynamic_cast<const ZuSBEPointBarEO*>(bar);
    return pointBar && !bar->getSBEBarInfo() && bar->getGeoObjCount() == 1 &&
           (pointBar->getIsByNum() || pointBar->getMultiFormula().isEmpty());
}

// A stored text that can't be read does not tell which part of the new one is for its bar.
bool describeInTurn(const ZuSBESectionBarEO& section, const Bars& bars, const QString& newText)
{
    const auto info = describeBar(section, newText, PointBar);
    if (!info)
        return false;
    if (ZuSBEPointBarParseRule::hasSpaceInfo(info.get(), section.getElementType()))
        return refuseEdit(kNotToSpacing);
    if (info->getCount() != int(bars.size()))
        return refuseEdit(kTotalBarCountFixed);
    // Bar i takes part i by its position in the selection, with no look at old texts, and bars
    // that had a description get a new one, too. The tests above come first, so a refused text
    // leaves the bars untouched.
    for (int i = 0; i < int(bars.size()); ++i) {
        const QString text = ZuSBEPointBarParseRule::getBarInfoTextOfBar(info.get(), i);
        bars[i]->setBarInfo(describeBar(section, text, PointBar));
    }
    return true;
}

} // namespace

bool ZuSBESelectedBarEditRule::changeSelectBarInfo(ZuSBESectionBarEO* section, Bars& bars,
                                                   const QString& oldText, const QString& newText)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    // One such bar sends the whole selection this way, because matching by old text leaves out a
    // bar without a description.
    if (std::ranges::any_of(bars, isUnreadSingleBar))
        return describeInTurn(*section, bars, newText);
    if (isColumnElementType(section->getElementType()))
        return changeSelectBarInfoForColumn(section, bars, oldText, newText);
    if (isRFElementType(section->getElementType()))
        return changeSelectBarInfoForRF(section, bars, oldText, newText);
    return changeSelectBarInfoForNormal(section, bars, oldText, newText);
}

bool ZuSBESelectedBarEditRule::changeSelectBarInfoForColumn(ZuSBESectionBarEO*, Bars& bars,
                                                            const QString& oldText, const QString& newText)
{
    OldAndNew<ColumnList> texts;
    if (bars.empty() || !texts.read(oldText, newText) || !checkCounts(texts))
        return false;
    std::vector<NewText> assigned = assignTexts(bars, texts);
    // All or nothing: if a single selected bar has found no part, no text is written.
    if (assigned.size() != bars.size())
        return false;
    setTexts(std::move(assigned));
    return true;
}

bool ZuSBESelectedBarEditRule::changeSelectBarInfoForNormal(ZuSBESectionBarEO* section, Bars& bars,
                                                            const QString& oldText, const QString& newText)
{
    OldAndNew<OtherList> texts;
    if (missing(section, "pSBEEntityObj为空") || bars.empty() || !texts.read(oldText, newText))
        return false;

    if (ZuSBEBarInfoValidatorRule::isPointBarsByNum(bars)) {
        if (!checkStaysByCount(texts))
            return false;
        setTexts(assignTexts(bars, texts));
    } else if (ZuSBEBarInfoValidatorRule::isOnePointBarNotByNum(bars) &&
               !changeRowBySpacing(*section, bars, texts, newText)) {
        return false;
    }
    section->setPlaceAsSection(true);
    return true;
}

bool ZuSBESelectedBarEditRule::changeSelectBarInfoForRF(ZuSBESectionBarEO* section, Bars& bars,
                                                        const QString& oldText, const QString& newText)
{
    OldAndNew<OtherList> texts;
    if (missing(section, "pSBEEntityObj为空") || bars.empty() || !texts.read(oldText, newText))
        return false;
    // Tested before the path by count, since a row of several bars in one entity is changed as a
    // whole even when it is laid by count.
    if (ZuSBEBarInfoValidatorRule::isSingleMultiPointBar(bars) ||
        ZuSBEBarInfoValidatorRule::isOnePointBarNotByNum(bars))
        return changeRowInPlace(*section, dynamic_cast<ZuSBEPointBarEO*>(bars.front()), newText);
    if (!ZuSBEBarInfoValidatorRule::isPointBarsByNum(bars) || !checkStaysByCount(texts))
        return false;

    const std::vector<NewText> assigned = assignTexts(bars, texts);
    // The list goes in by value, and the copy keeps assigned intact for the test that at least one
    // bar got a text.
    setTexts(assigned);
    return !assigned.empty();
}

bool ZuSBESelectedBarEditRule::modifyLineBarInfo(ZuSBESectionBarEO* section, Bars& bars, const QString& text)
{
    return !missing(section, "pSBEEntityObj为空") && section->modifyLineBarInfo(bars, text);
}

ZuSBEPointBarEO* ZuSBESelectedBarEditRule::getSBEPointBar(const QString& text, const Bars& bars)
{
    Bars none;
    return getSBEPointBar(text, bars, none);
}

// Hands out bars of equal text one by one when the caller passes the same usedBars again: with two
// bars of text A, the first call gives the first, the second call the other and the third nullptr.
ZuSBEPointBarEO* ZuSBESelectedBarEditRule::getSBEPointBar(const QString& text, const Bars& bars,
                                                          Bars& usedBars)
{
    for (ZuSBEBarEO* bar : bars) {
        ZuSBEPointBarEO* pointBar = asDescribedPointBar(bar);
        if (pointBar && pointBar->getSBEBarInfo()->getAsString() == text &&
            std::ranges::find(usedBars, bar) == usedBars.end()) {
            usedBars.push_back(bar);
            return pointBar;
        }
    }
    return nullptr;
}
