/*
 * Decides whether a bar text may be used. A label text is read with the grammar of its label;
 * depending on the label, its bar counts are then compared with those of the present bars, or its
 * spacing is tried on the length of the side. Room is judged separately, by comparing the sum of
 * the diameters with a length. The remaining checks look at the kind of the given bars or try to
 * make a description from a record.
 */
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoValidatorRule.h"

#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfosEx.h"
#include "BarInfoModel/BarInfo/Column/TDYQSBEColumnHoopBarInfos.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/ZuBarInfoParseError.h"
#include "BarInfoModel/BarInfo/General/TCountLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfos1.h"
#include "DomainModel/BusinessRules/EditRule/RefuseEdit.h"
#include "DomainModel/BusinessRules/EditRule/ZuSBEBarInfoParseUtil.h"
#include "DomainModel/BusinessRules/FormulaRule/ZuSBEPointBarParseRule.h"
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/Messages.h"

#include <algorithm>
#include <numbers>

namespace {

// Null for labels whose text nobody types in.
std::unique_ptr<TBaseBarInfo> grammarOf(ZuSBEEditLabelType label)
{
    // Other vertical bars are read with the plain grammar here and with TColumnVertBarInfosEx in
    // the count comparison, so their text has to satisfy both.
    switch (label) {
    case EditLabelAllVertBars:
    case EditLabelCornerBars:
    case EditLabelOtherVertBars:
        return std::make_unique<TColumnVertBarInfos>();
    case EditLabelHoops:
        return std::make_unique<TDYQSBEColumnHoopBarInfos>();
    case EditLabelSide3:
    case EditLabelSide2:
    case EditLabelSide1:
    case EditLabelSide0:
    case EditLabelOtherPointBars:
        return std::make_unique<TColumnVertBarInfosEx>();
    default:
        return nullptr;
    }
}

bool canRead(std::unique_ptr<TBaseBarInfo> grammar, const QString& text)
{
    try {
        if (grammar)
            grammar->setAsString(text);
        return bool(grammar);
    } catch (const std::exception&) {
        return false;
    }
}

bool hasFormOfLabel(ZuSBEEditLabelType label, const QString& text)
{
    if (joinsSpacedBars(text) && (isSideLabel(label) || label == EditLabelOtherPointBars))
        return false;
    return canRead(grammarOf(label), text);
}

bool checkLabelTextForColumn(const ZuSBESectionBarEO& section, const QString& text, ZuSBEEditLabelType label)
{
    const bool hasForm = hasFormOfLabel(label, text);
    switch (label) {
    case EditLabelAllVertBars:
    case EditLabelCornerBars:
        return hasForm || refuseEdit(kFormatPointBarLabel);
    case EditLabelHoops:
        return hasForm || refuseEdit(kFormatHoopLabel);
    case EditLabelOtherVertBars:
        // Comes before the form, so that an empty text gets its own message whatever the grammar
        // makes of it.
        if (text.isEmpty())
            return refuseEdit(kOtherBarsInfoEmpty);
        return (hasForm &&
                ZuSBEBarInfoValidatorRule::keepsColumnBarCounts(section.mergeInputPointBars(label), text)) ||
               refuseEdit(kOtherBarsCountFixed);
    case EditLabelOtherPointBars:
        return hasForm || refuseEdit(kFormatColumnPointBar);
    default:
        // The side labels arrive here; a label of another kind is refused without a message.
        if (!isSideLabel(label))
            return false;
        if (!hasForm)
            return refuseEdit(kFormatColumnPointBar);
        return ZuSBEBarInfoValidatorRule::checkSideEditLabel(&section, text, label) ||
               refuseEdit(kSpacingTooLong);
    }
}

// Of the line members only eaves have labels that can be typed into.
bool checkLabelTextForCustomLine(EnElmentType elementType, const QString& text)
{
    const bool hasForm =
        elementType == Elment_Eave && canRead(std::make_unique<TCountLevelDiamBarInfo>(), text);
    return hasForm || refuseEdit(kFormatPointBarLabel);
}

const ZuSBEPointBarEO* singlePointBar(const ZuSBEBarInfoValidatorRule::Bars& bars)
{
    // The size comes first, as front() needs a bar. No bar, several bars and a bar of another kind
    // all give null, so the callers need one test.
    return bars.size() == 1 ? dynamic_cast<const ZuSBEPointBarEO*>(bars.front()) : nullptr;
}

} // namespace

bool ZuSBEBarInfoValidatorRule::checkEditLabelInputText(const pelk::IElement* element,
                                                        const ZuSBESectionBarEO* section, const QString& text,
                                                        ZuSBEEditLabelType label)
{
    if (missing(element, "pElement为空") || missing(section, "pSBEEntityObj为空"))
        return false;
    const EnElmentType type = zu::RebarUtil::GetElementType(element);
    if (isColumnElementType(type))
        return checkLabelTextForColumn(*section, text, label);
    return isCustomLineElementType(type) && checkLabelTextForCustomLine(type, text);
}

bool ZuSBEBarInfoValidatorRule::checkCanPlaceBars(const ZuSBESectionBarEO* section, const QString& text,
                                                  TQVSectionType sectionType, ZuSBEEditLabelType label)
{
    // Only the label of all bars, in every shape, and the corner and side labels of a rectangle
    // are measured; other texts pass unread.
    const bool isPartOfRectangle =
        sectionType == SectionRectangle && (label == EditLabelCornerBars || isSideLabel(label));
    if (label != EditLabelAllVertBars && !isPartOfRectangle)
        return true;
    double length = 0;
    const QList<double> sides = getGuildLineLenths(section, length);
    // All bars and corner bars share the total of the guide lines, while a side label has its one
    // side. A side number outside the list gives 0, which no bar of positive diameter fits.
    if (isSideLabel(label))
        length = sides.value(sideOfLabel(label));
    const QStringList bars = ZuSBEBarInfoParseUtil::getSingleBarTexts(text);
    // Bars may touch: "2B20+1C25" needs 20 + 20 + 25 = 65 and still fits a length of 65.
    return ZuSBEBarInfoParseUtil::sumOfDiameters(bars) <= length || refuseEdit(kTooManyBars);
}

QList<double> ZuSBEBarInfoValidatorRule::getGuildLineLenths(const ZuSBESectionBarEO* section, double& total)
{
    if (missing(section, "pSBEEntityObj为空"))
        return {};
    QList<double> lengths;
    for (const ZuGuildLine* guideLine : section->getSBEPolygonMgr()->getGuildLineObjs()) {
        // A guide line without a curve still adds an entry of 0, because checkCanPlaceBars looks
        // up a side by its position in the list.
        lengths.append(guideLine->line() ? guideLine->line()->Length() : 0);
        total += lengths.last();
    }
    return lengths;
}

bool ZuSBEBarInfoValidatorRule::checkSideEditLabel(const ZuSBESectionBarEO* section, const QString& text,
                                                   ZuSBEEditLabelType label)
{
    if (missing(section, "pSBEEntityObj为空"))
        return false;
    const QList<ZuSideLine*> sides = section->getSBEPolygonMgr()->getSideLines();
    if (sides.isEmpty())
        return true;
    const ZuSideLine* side = sides.value(sideOfLabel(label));
    if (missing(side, "nEdgeIndex为空"))
        return false;
    // A text without spacing passes before the side's line is looked at, so it needs no line.
    if (!hasSpacingMark(text))
        return true;
    if (missing(side->getLine(), "pLine为空"))
        return false;
    // The conversion gets a copy, because only its success counts here and the caller's text must
    // keep its spacing.
    QString countText = text;
    return ZuSBEPointBarParseRule::convertSpaceToCount(countText, side->getLine()->Length());
}

bool ZuSBEBarInfoValidatorRule::checkCanPlaceBarInCircle(const QStringList& barTexts, int count,
                                                         double radius)
{
    // A negative length would make mid() return the whole list, so it is raised to 0. For a radius
    // of 100 the limit is about 628.3: 25 bars of 25 need 625 and fit, 26 need 650 and don't.
    return ZuSBEBarInfoParseUtil::sumOfDiameters(barTexts.mid(0, std::max(count, 0))) <=
           radius * 2 * std::numbers::pi;
}

bool ZuSBEBarInfoValidatorRule::checkCanPlaceBarInRect(const QStringList& barTexts, int width, int height)
{
    // 400 by 500 gives 1800, room for 72 bars of 25.
    return ZuSBEBarInfoParseUtil::sumOfDiameters(barTexts) <= 2 * (width + height);
}

bool ZuSBEBarInfoValidatorRule::isBarCountChanged(const QString& newText, const QString& oldText,
                                                  EnElmentType elementType, bool isByCount)
{
    // The texts change places here: this method takes the new one first, the two it calls take the
    // old one first.
    if (isColumnElementType(elementType))
        return isColumnBarCountChanged(oldText, newText);
    return canHavePointBars(elementType) && isCustomLineBarCountChanged(oldText, newText, isByCount);
}

bool ZuSBEBarInfoValidatorRule::isColumnBarCountChanged(const QString& oldText, const QString& newText)
{
    TColumnVertBarInfosEx oldBars;
    TColumnVertBarInfosEx newBars;
    oldBars.setAsString(oldText);
    newBars.setAsString(newText);
    if (ZuSBEPointBarParseRule::getAllBarCount(&oldBars) != ZuSBEPointBarParseRule::getAllBarCount(&newBars))
        return true;
    // With equal totals, a new getCount of 1 is no change, whatever the old one was. So going from
    // 2 to 1 gives false, while going from 1 to 2 gives true; from 2 to 2 checkBarNum decides.
    return newBars.getCount() != 1 && (newBars.getCount() != oldBars.getCount() ||
                                       !ZuSBEPointBarParseRule::checkBarNum(&oldBars, &newBars));
}

bool ZuSBEBarInfoValidatorRule::isCustomLineBarCountChanged(const QString& oldText, const QString& newText,
                                                            bool isByCount)
{
    // Returns before parsing, so that an unreadable text can't throw here.
    if (!isByCount)
        return false;
    TMutexNSpace1BarInfos1 oldBars;
    TMutexNSpace1BarInfos1 newBars;
    oldBars.setAsString(oldText);
    newBars.setAsString(newText);
    // A spaced item counts as a change at once, without a look at the totals.
    if (ZuSBEPointBarParseRule::hasSpacedItem(newBars) ||
        ZuSBEPointBarParseRule::getAllBarCountOfInfos(oldBars) !=
            ZuSBEPointBarParseRule::getAllBarCountOfInfos(newBars))
        return true;
    return newBars.getCount() != 1 && (newBars.getCount() != oldBars.getCount() ||
                                       !ZuSBEPointBarParseRule::checkBarCountSame(oldBars, newBars));
}

bool ZuSBEBarInfoValidatorRule::keepsColumnBarCounts(const QString& oldText, const QString& newText)
{
    try {
        // An old text that can't be read gives false as well; exceptions of other types pass
        // through.
        return !isColumnBarCountChanged(oldText, newText);
    } catch (const ZuBarInfoParseError&) {
        return false;
    }
}

bool ZuSBEBarInfoValidatorRule::isPointBarsByNum(const Bars& bars)
{
    return std::ranges::all_of(bars, [](const ZuSBEBarEO* bar) {
        const auto* pointBar = dynamic_cast<const ZuSBEPointBarEO*>(bar);
        return pointBar && pointBar->getIsByNum();
    });
}

bool ZuSBEBarInfoValidatorRule::isOnePointBarNotByNum(const Bars& bars)
{
    const ZuSBEPointBarEO* bar = singlePointBar(bars);
    return bar && !bar->getIsByNum();
}

bool ZuSBEBarInfoValidatorRule::isSingleMultiPointBar(const Bars& bars)
{
    const ZuSBEPointBarEO* bar = singlePointBar(bars);
    return bar && bar->getIsByNum() && !bar->getMultiFormula().isEmpty();
}

bool ZuSBEBarInfoValidatorRule::isValidBarInfoRecord(const ZuSBESectionBarEO* section,
                                                     const ZuSBEBarInfoRecord* record)
{
    // The text is tested last, since it needs the record.
    if (missing(section, "pSBEEntityObj为空") || missing(record, "pRecord为空") || namesNoBars(record->text))
        return false;
    return bool(ZuSBEBarInfoEO::createSBEBarInfo(section->getBarBuilder(), record->text, record->type));
}
