/*
 * Parses reinforcement texts with the bar description classes and checks the level, diameter,
 * count and spacing they report, how they treat missing or refused texts, and their binary record.
 * The helper described fills a new object through setAsRecord, so a text that is not accepted
 * shows up as a failure of the test that asked for it. The fixture holds the sample sections for
 * the length of a test, because the texts are checked against the diameters of their document.
 */
#include "DomainModel/BarContainer/Descriptions/BarInfoKinds.h"

#include "Common/KMemoryStream.h"
#include "Support/SampleSections.h"

#include <gtest/gtest.h>

namespace {

template <class Kind>
std::shared_ptr<Kind> described(const QString& text, int type)
{
    auto info = std::make_shared<Kind>();
    ZuSBEBarInfoRecord record{text, ZuSBEBarType(type)};
    QString error;
    EXPECT_TRUE(info->setAsRecord(&record, error, false)) << qPrintable(text + ": " + error);
    return info;
}

class BarInfoKinds : public testing::Test
{
    SampleSections m_samples; // their document knows the diameters
};

} // namespace

TEST_F(BarInfoKinds, AnswerForTheBarWithAnIndex)
{
    struct Case
    {
        std::shared_ptr<ZuSBEBarInfo> info;
        int index;
        TRUVBarLevel level;
        double diameter, maxDiameter;
        int count, firstSpace, secondSpace;
    };
    // The index picks a part of the text: in 2B20+2C25, index 1 gives HRB335 and 20, while index 4
    // finds no part and gives BarLevelNone and 0. The maximum of 25 and the count 2 + 2 = 4 do not
    // depend on it. A text with a spacing has count 0.
    const Case cases[] = {
        {described<ZuSBECustomLineBarInfo>("2B20+2C25", 0), 1, HRB335, 20, 25, 4, 0, 0},
        {described<ZuSBELineStretchingEDOBarInfo>("2B20+2C25", 0), 2, HRB400, 25, 25, 4, 0, 0},
        {described<ZuSBECustomLineBarInfo>("2B20+2C25", 0), 4, BarLevelNone, 0, 25, 4, 0, 0},
        {described<ZuSBECustomLineBarInfo>("A8@200", 0), 9, HPB300, 8, 8, 0, 200, 200},
        {described<ZuSBECustomLineBarInfo>("A8@200", 7), 0, HPB300, 8, 8, 0, 200, 0},
        {described<ZuSBERFBarInfo>("C8@100*200", 1), 0, HRB400, 8, 8, 0, 100, 200},
        {described<ZuSBEColumnBarInfo>("3C20+3B16", 1), 3, HRB335, 16, 20, 6, 0, 0},
        {described<ZuSBEColumnBarInfo>("3C20+3B16", 3), 2, HRB400, 20, 20, 6, 0, 0},
        {described<ZuSBEColumnBarInfo>("C10@100/200(4*4)", 2), 0, HRB400, 10, 10, 0, 100, 0},
        {described<ZuSBEColumnBarInfo>("A8@150", 9), 0, HPB300, 8, 8, 0, 150, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(qPrintable(c.info->getAsString() + " at " + QString::number(c.index)));
        EXPECT_EQ(c.info->getBarLevel(c.index), c.level);
        EXPECT_EQ(c.info->getDiameter(c.index), c.diameter);
        EXPECT_EQ(c.info->getMaxDiameter(), c.maxDiameter);
        EXPECT_EQ(c.info->getCount(), c.count);
        EXPECT_EQ(c.info->getSpace(1), c.firstSpace);
        EXPECT_EQ(c.info->getSpace(2), c.secondSpace);
        EXPECT_TRUE(c.info->isSameTo(c.info->getAsRecord()));
    }
}

TEST_F(BarInfoKinds, MarksOfColumnBars)
{
    const auto info = described<ZuSBEColumnBarInfo>("*2C20+#2C16", 0);
    EXPECT_TRUE(info->GetHasStar(1) && !info->GetHasWell(1));
    EXPECT_TRUE(info->GetHasWell(2) && !info->GetHasStar(2));
    // An index past the two parts gives false.
    EXPECT_FALSE(info->GetHasWell(4));
}

TEST_F(BarInfoKinds, WithoutAText)
{
    ZuSBEColumnBarInfo info;
    QString text = "4C25", error;
    EXPECT_EQ(info.getAsString(), "1C30");
    // An object without a text still prints as 1C30, yet its numbers add up to 0.
    EXPECT_EQ(info.getMaxDiameter() + info.getDiameter(0) + info.getCount() + info.getSpace(1), 0);
    EXPECT_FALSE(info.isSameTo(info.getAsRecord()));
    EXPECT_FALSE(info.setAsString(text, error));
    EXPECT_FALSE(info.setAsRecord(nullptr, error, true));
}

TEST_F(BarInfoKinds, RefusedTexts)
{
    const auto info = described<ZuSBECustomLineBarInfo>("2b20", 0);
    QString text = "A8@200+A10@200", error;
    EXPECT_FALSE(info->setAsString(text, error));
    // A refusal can leave the error empty, so a caller has to go by the returned value.
    EXPECT_TRUE(error.isEmpty());

    ZuSBEBarInfoRecord record{"no bars", LineBar};
    EXPECT_FALSE(info->setAsRecord(&record, error, true));
    EXPECT_FALSE(error.isEmpty());
    // With true as third argument a refused record leaves the former description in place, here
    // the 2b20 that was stored as 2B20. With false the type changes to LineBar although the call
    // fails.
    EXPECT_TRUE(info->isSameTo({"2B20", PointBar}));
    EXPECT_FALSE(info->setAsRecord(&record, error, false));
    EXPECT_TRUE(info->isSameTo({"", LineBar}));
}

TEST_F(BarInfoKinds, Record)
{
    // The first literal ends after \x04, as the hex escape would otherwise take in the digits of
    // 4C25. The size is given because the bytes contain zeros: 1 for the length, 4 for the text
    // and 4 for the type make 9.
    const QByteArray bytes("\x04"
                           "4C25"
                           "\x03\0\0\0",
                           9);
    KMemoryStream written;
    described<ZuSBEColumnBarInfo>("4C25", 3)->saveToStream(&written);
    EXPECT_EQ(written.data(), bytes);

    // Each shorter piece must fail to load. The object starts as 1C12, so a load that did nothing
    // cannot pass for a good one.
    for (int length = 0; length <= bytes.size(); ++length) {
        KMemoryStream stream;
        stream.write(bytes.left(length));
        stream.reset();
        const auto info = described<ZuSBEColumnBarInfo>("1C12", 0);
        EXPECT_EQ(info->loadFromStream(&stream), length == bytes.size());
        EXPECT_EQ(info->isSameTo({"4C25", ZuSBEBarType(3)}), length == bytes.size());
    }
}
