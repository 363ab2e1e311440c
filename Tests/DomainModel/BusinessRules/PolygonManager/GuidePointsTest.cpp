// Stored formulas name guide points: the ids must come out the same for ever.

#include "Outlines.h"
#include "PlainGuides.h"

#include <gtest/gtest.h>

namespace {

const std::vector<outlines::Corner> kRectangle = {{0, 0}, {400, 0}, {400, 600}, {0, 600}};

QStringList namesAndFormulas(const PlainGuides& guides)
{
    QStringList texts;
    for (const ZuGuildPoint* point : guides.points)
        texts.append(point->name() + '=' + point->formula());
    return texts;
}

PlainGuides& built(PlainGuides& guides)
{
    guides.build();
    return guides;
}

} // namespace

TEST(GuidePoints, OfCustomLinesTakeTwoIDsForEachPairOfLines)
{
    // Three ids go to each line, then two to each pair, used or not. Pair G0, G1 holds 12 and 13,
    // the parallel G0, G2 holds 14 and 15, so G0, G3 begins at 16.
    PlainGuides guides(Elment_CustomLine, outlines::make(kRectangle), {40, 40, 40, 40});
    EXPECT_EQ(namesAndFormulas(built(guides)).join(' ').toStdString(),
              "P0=G0|S P1=G0|E P2=G0|M P3=G1|S P4=G1|E P5=G1|M P6=G2|S P7=G2|E P8=G2|M P9=G3|S P10=G3|E "
              "P11=G3|M P12=G0|G1|I0 P16=G0|G3|I0 P18=G1|G2|I0 P22=G2|G3|I0");
    EXPECT_EQ(guides.lines[0]->formula(), "P0\\P1\\L");
}

TEST(GuidePoints, OfColumnsBeginWithTheCorners)
{
    PlainGuides guides(Elment_Column, outlines::make(kRectangle), {40, 40, 40, 40});
    // The two pairs of opposite sides spend P4 and P5, so the points of the lines begin at P6.
    // With version 0x100 they spend none, and G0|S is P4. The version must be set before build().
    const QStringList points = namesAndFormulas(built(guides));
    // Opposite sides do not meet, but spend an id.
    EXPECT_EQ(points.mid(0, 5).join(' ').toStdString(),
              "P0=G3|G0|I0 P1=G0|G1|I0 P2=G1|G2|I0 P3=G2|G3|I0 P6=G0|S");

    PlainGuides old(Elment_Column, outlines::make(kRectangle), {40, 40, 40, 40});
    old.version = 0x100;
    EXPECT_EQ(namesAndFormulas(built(old))[4], "P4=G0|S");
}

TEST(GuidePoints, NameTheMiddleOfArcsInTheFormulaOfTheLine)
{
    PlainGuides guides(Elment_CustomLine, outlines::make({{0, 0}, {400, 0}, {400, 200, 0.2}, {0, 200}}),
                       {40, 40, 40, 40});
    // G2 owns P6 to P8 in the order start, end, middle, while the formula of an arc wants the
    // middle between the ends.
    EXPECT_EQ(built(guides).lines[2]->formula(), "P6\\P8\\P7\\A");
}

TEST(GuidePoints, CornersThatNearlyCoincideCountOnce)
{
    OwningList<ZuGuildPoint> points;
    for (const double x : {0.0, 2.0, 3.0, 5.0}) // the second goes for the first, the fourth for the third
        points.add(std::make_unique<ZuGuildPoint>(Elment_Column, int(x), QString(), GuildPointRealCorner))
            ->setPoint({x, 0});
    points.add(std::make_unique<ZuGuildPoint>(Elment_Column, 9, QString(), GuildPointStart));

    QStringList names;
    // Each corner is compared with those kept, not with those dropped: 3 is only 1 away from the
    // dropped 2, but 3 away from 0, and stays. The start point with id 9 is no corner and is left
    // out beforehand.
    for (const ZuGuildPoint* point : withoutOverlaps(cornerPoints(points)))
        names.append(point->name());
    EXPECT_EQ(names, (QStringList{"P0", "P3"}));
}

TEST(GuidePoints, ComeBackTheSameAfterEveryBuild)
{
    PlainGuides guides(Elment_CustomLine, outlines::make(kRectangle), {40, 40, 40, 40});
    const QStringList first = namesAndFormulas(built(guides));
    GuideObjects objects = guides.objects();
    clearGuidePoints(objects);
    EXPECT_EQ(guides.named.size(), 4); // the guide lines
    // Numbering has to begin at P0 again, else the same points would come back under other names.
    guides.nextID = 0;
    EXPECT_EQ(namesAndFormulas(built(guides)), first);
    EXPECT_EQ(guides.named.size(), 4 + first.size());
}
