/*
 * Puts what a parsed bar description holds into plain words and checks the rows of the notation
 * tables against it. barsOf asks for the dynamic type of the object and works down through arrays,
 * rows and sets to setOf, which prints the values of one set. expectCases runs each row: it parses
 * the text, compares message, written text and bars, and passes the object of an accepted row to
 * expectReadBack. That one goes through both ways out of an object, its text and its stream, and
 * compares the bars that come back.
 */
#include "BarInfoModel/BarInfo/NotationCases.h"

#include "BarInfoModel/BarInfo/Beam/TBeamBottomBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamHaunchingBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamHoopBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSideBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamSpanBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TBeamThroughBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TMRBAddHoopBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/TSecBeamAddiBarInfo.h"
#include "BarInfoModel/BarInfo/Column/TColumnVertBarInfoList.h"
#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/TBarInfo.h"
#include "BarInfoModel/BarInfo/Core/TBarInfoListArray.h"
#include "BarInfoModel/BarInfo/Core/TBarInfos.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosList.h"
#include "BarInfoModel/BarInfo/Foundation/TIFDEmbedCountBarInfo.h"
#include "BarInfoModel/BarInfo/Foundation/TIFDShortColumnZWZInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1Limb1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1BarWithNullBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1LengthBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Limb1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1Limb1LengthBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1LimbBarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace2BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace2Limb1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TRowsSpaceLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/General/TSpaceLevelDiamBarInfo.h"
#include "BarInfoModel/BarInfo/Wall/TADWallBars.h"
#include "BarInfoModel/BarInfo/Wall/TWallHorzBarInfo.h"

#include <QBuffer>

#include <functional>
#include <map>

namespace {

// " name=value" where the object is of that class and the value is not 0.
template <class Grammar, class Reader>
QString number(const TBaseBarInfo& info, const char* name, Reader reader)
{
    // The cast also succeeds for classes derived from Grammar. For an unrelated class it gives
    // null, the value stays 0 and nothing is printed, so setOf can ask each set for each number.
    const auto* bars = dynamic_cast<const Grammar*>(&info);
    // The conversion to int lets flags share this path: a true hasStar becomes 1 and prints "
    // star=1". A value of 0 cannot be told from a reader that the class lacks.
    const int value = bars ? int(std::invoke(reader, bars)) : 0;
    return value == 0 ? QString() : QString(" %1%2").arg(name).arg(value);
}
// Takes the object from a variable named info, which has to be in scope where the macro is used.
#define NUMBER(name, Grammar, reader) number<Grammar>(info, name, &Grammar::reader)

// The order of the parts is the order that the tables expect. "3C12@200[1500]" gives " 3", " C
// 12", " @200" and " length=1500", and so "3 C 12 @200 length=1500".
QString setOf(const TBarInfo& info)
{
    // An empty set gives an empty text, whatever its number readers would answer.
    if (info.isEmpty())
        return {};
    // Level 0 leaves out the grade and the diameter together.
    const QString kind = info.getLevel() == 0 ? ""
                                              : " " + barLevelName(info.getLevel()) + " " +
                                                    QString::number(info.getDiameter());
    // Both spacings carry the sign @, so only their place tells them apart: the first ones are
    // listed before the second ones, and "C12@200/400" reads "1 C 12 @200 @400". A new reader
    // needs its own line here, or its value stays out of every comparison of bars.
    const QStringList parts{NUMBER("", TNBarInfo, getCount),
                            kind,
                            NUMBER("rows=", TNNSpace1BarInfo, getRows),
                            NUMBER("rows=", TRowsSpaceLevelDiamBarInfo, getRows),
                            NUMBER("@", TNSpace1BarInfo, getSpace),
                            NUMBER("@", TNSpace1BarWithNullBarInfo, getSpace),
                            NUMBER("@", TSpaceLevelDiamBarInfo, getSpace),
                            NUMBER("@", TRowsSpaceLevelDiamBarInfo, getSpace),
                            NUMBER("@", TBeamSideBarInfo, getSpace),
                            NUMBER("@", TBeamHoopBarInfo, getDenseSpace),
                            NUMBER("@", TNSpace2BarInfo, getSpace2),
                            NUMBER("@", TRowsSpace2LevelDiamBarInfo, getSpace2),
                            NUMBER("@", TBeamHoopBarInfo, getSparseSpace),
                            NUMBER("first=", TMRBAddHoopBarInfo, getSpace1),
                            NUMBER("second=", TMRBAddHoopBarInfo, getSpace2),
                            NUMBER("limbs=", TNSpace1Limb1BarInfo, getLimb),
                            NUMBER("limbs=", TNSpace2Limb1BarInfo, getLimb),
                            NUMBER("limbs=", TMutexNSpace1Limb1BarInfo, getLimb),
                            NUMBER("limbs=", TNSpace1LimbBarInfo, getLimb),
                            NUMBER("limbs=", TSpaceLevelDiamLimb1BarInfo, getLimb),
                            NUMBER("limbs=", TSpaceLevelDiamLimb2BarInfo, getLimb1),
                            NUMBER("by=", TSpaceLevelDiamLimb2BarInfo, getLimb2),
                            NUMBER("limbs=", TADWallLieBeamHoopBar, getLimbs),
                            NUMBER("limbs=", TSecBeamAddiBarInfo, getLimbs),
                            NUMBER("limbs=", TBeamHoopBarInfo, getDenseLimbs),
                            NUMBER("then=", TBeamHoopBarInfo, getSparseLimbs),
                            NUMBER("length=", TNSpace1LengthBarInfo, getLength),
                            NUMBER("length=", TNSpace1Limb1LengthBarInfo, getLength),
                            NUMBER("support=", TBeamBottomBarInfo, getSupportCount),
                            NUMBER("embed=", TIFDEmbedCountBarInfo, getEmbedCount),
                            NUMBER("embed=", TIFDEmbedCountMutexBarInfo, getEmbedCount),
                            NUMBER("star=", TWallHorzBarInfo, hasStar),
                            NUMBER("torsion=", TBeamSideBarInfo, isTorsion),
                            NUMBER("stand=", TBeamSpanBarInfo, isStand),
                            NUMBER("stand=", TBeamStandThroughBarInfo, isStand)};
    // Each part that is not empty brings its own leading space, so the parts are joined with
    // nothing between them and only the first space is cut off.
    return parts.join("").trimmed();
}

// Calls barsOf for each item, so the items may themselves be lists. An empty item still takes its
// place between the separators.
template <class List>
QString itemsOf(const List& list, const char* separator)
{
    QStringList items;
    for (int i = 0; i < list.getCount(); ++i)
        items.append(barsOf(*list.getItems(i)));
    return items.join(separator);
}

// Adds the rows of the second side: " ; " stands before the first of them and " / " before the
// others. A list that is not of the class TwoSides adds nothing.
template <class TwoSides>
QString otherSideOf(const TBaseBarInfo& info)
{
    const auto* sides = dynamic_cast<const TwoSides*>(&info);
    QString text;
    // The null that getOtherSideRow gives after the last row ends the loop.
    for (int i = 0; sides && sides->getOtherSideRow(i); ++i)
        text += (i == 0 ? " ; " : " / ") + barsOf(*sides->getOtherSideRow(i));
    return text;
}

} // namespace

// The first cast that fits decides. An object that is none of the four containers and no
// TIFDShortColumnZWZInfo gives an empty text, so for such a class the comparison of bars shows
// nothing.
QString barsOf(const TBaseBarInfo& info)
{
    if (const auto* set = dynamic_cast<const TBarInfo*>(&info))
        return setOf(*set);
    if (const auto* sets = dynamic_cast<const TBarInfos*>(&info))
        return itemsOf(*sets, " + ");
    if (const auto* rows = dynamic_cast<const TBarInfosList*>(&info))
        return itemsOf(*rows, " / ") + otherSideOf<TColumnVertBarInfoList>(info) +
               otherSideOf<TBeamHaunchingBarInfo>(info);
    if (const auto* array = dynamic_cast<const TBarInfoListArray*>(&info))
        return itemsOf(*array, " , ");
    return (NUMBER("byDiameter=", TIFDShortColumnZWZInfo, isByDiameter) +
            NUMBER("times=", TIFDShortColumnZWZInfo, getMultiplier))
        .trimmed();
}

// Unlike refusal, this keeps an accepted text apart from a refusal whose message is empty.
// Exceptions of other types pass through to the test.
std::optional<QString> messageFor(TBaseBarInfo& info, const QString& text)
{
    try {
        info.setAsString(text);
        return std::nullopt;
    } catch (const ZuBarInfoParseError& error) {
        return error.message();
    }
}

QByteArray streamOf(const TBaseBarInfo& info)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    info.saveToStream(&buffer);
    return buffer.data();
}

// The bytes are taken by value because QBuffer works on an array that it can change and that must
// outlive it.
bool loadFrom(QByteArray bytes, TBaseBarInfo& info)
{
    QBuffer buffer(&bytes);
    buffer.open(QIODevice::ReadOnly);
    return info.loadFromStream(&buffer);
}

// The text and the stream each fill an object of their own, so a value lost on one way is not
// covered by the other. The bars are compared as well as the text, since a value that is missing
// from the written text would not show there.
void expectReadBack(MakeGrammar grammar, const TBaseBarInfo& info)
{
    const QString written = info.toString();
    const auto typed = grammar();
    const auto loaded = grammar();
    EXPECT_FALSE(messageFor(*typed, written)) << written.toStdString();
    EXPECT_TRUE(loadFrom(streamOf(info), *loaded)) << written.toStdString();
    for (const TBaseBarInfo* again : {typed.get(), loaded.get()}) {
        EXPECT_EQ(again->toString(), written);
        EXPECT_EQ(barsOf(*again), barsOf(info));
    }
}

// The order of the rows matters: until a grammar has had an accepted row, its refused texts are
// tried on a new object only. In the slab table "A8" comes after "A8+A10@200", so after the
// refusal the object must still hold "1 A 8 + 1 A 10 @200".
void expectCases(const NotationCases& cases)
{
    // The address of make<Grammar> serves as the key of the grammar.
    std::map<MakeGrammar, QString> lastAccepted;
    for (const NotationCase& c : cases) {
        const auto info = c.grammar();
        // Through this reference typeid names the class of the object itself, not the base class.
        const TBaseBarInfo& object = *info;
        SCOPED_TRACE(typeid(object).name() + (": " + c.text.toStdString()));
        if (lastAccepted.contains(c.grammar))
            messageFor(*info, lastAccepted[c.grammar]); // nothing of it may stay behind
        // Taken before the attempt, as this is what a refusal has to leave in place.
        const QString formerText = info->toString();
        const QString formerBars = barsOf(*info);

        // Both sides turn "no message" into the same word, so a failure prints readable text in
        // either direction.
        EXPECT_EQ(messageFor(*info, c.text).value_or("accepted"), c.message.value_or("accepted"));
        EXPECT_EQ(info->toString(), c.message ? formerText : c.written);
        EXPECT_EQ(barsOf(*info), c.message ? formerBars : c.read);
        if (!c.message) {
            expectReadBack(c.grammar, *info);
            // Keeps the text as typed, not the written form, so later rows start from the same
            // input.
            lastAccepted[c.grammar] = c.text;
        }
    }
}
