/*
 * Checks how the bars of a section are sorted into groups for their labels. Each case takes a new
 * sample, changes it with a small function and compares the groups, written as one line of text by
 * groupsOf(). That text keeps the order of the groups and of the bars within them, so a different
 * order fails as well. Bars missing from it belong to no group.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEBarGroupLabelVOBuilder.h"

#include "DomainModel/BusinessRules/PolygonManager/Outlines.h"
#include "DomainModel/EntityObjects/ZuSBEBarGroupEO.h"
#include "DomainModel/ViewObjectCreator/DescribeBar.h"

#include <gtest/gtest.h>

namespace {

// Kind, text and bars of each group: "1 2C20 (5 6)".
std::string groupsOf(const ZuSBESectionBarEO& section)
{
    // Filled by groupBars(). When it stays empty the joined text is empty too, which is what the
    // cases without groups expect.
    ZuSBEBarGroupLabelVOBuilder::Groups groups;
    ZuSBEBarGroupLabelVOBuilder::groupBars(section, groups);
    QStringList texts;
    for (const auto& group : groups) {
        QStringList ids;
        for (const ZuSBEBarEO* bar : group->bars())
            ids.append(QString::number(bar->getSBEID()));
        texts.append(QString("%1 %2 (%3)")
                         .arg(QString::number(group->barGroupType()), group->barGroupInfo(), ids.join(' ')));
    }
    return texts.join(", ").toStdString();
}

} // namespace

TEST(BarGroupingTest, SortsTheBarsOfEachKindOfMember)
{
    using Member = SectionFixture;
    // The change is a plain function pointer, so the lambdas capture nothing and work on the
    // member passed to them.
    const struct Case
    {
        const char* name;
        int sample;
        void (*change)(Member& member);
        const char* groups;
    } cases[] = {
        {"equal corner bars have no label", sample::kRectangularColumn, [](Member&) {},
         "1 1C20 (5), 1 1C20 (6)"},
        {"a corner bar differs", sample::kRectangularColumn,
         [](Member& member) { describe(member, member.pointBar(2), "1C25"); },
         "0 1C20 (1), 0 1C25 (2), 0 1C20 (3), 0 1C20 (4), 1 1C20 (5), 1 1C20 (6)"},
        {"bars run along their side", sample::kRectangularColumn,
         [](Member& member) {
             // The new bars get ids 8 and 9 at 0.75 and 0.25 of the side, with bar 5 between them.
             // Read along the side that is 9, 5, 8, and the two equal texts add up to 2C20.
             member.addPointBar("1C25", "(G1)|0.75|SC");
             member.addPointBar("1C20", "(G1)|0.25|SC");
         },
         "1 2C20+1C25 (9 5 8), 1 1C20 (6)"},
        {"beside the arm of a cross", sample::kRectangularColumn,
         [](Member& member) {
             // The old bars go before the outline changes, and the new ones are numbered on from
             // 8. Bars 8 and 9 lie on the same guide line, yet at 0.1 and 0.9 they form two
             // groups. The third bar gets no group.
             member.facade().deleteAllBars();
             const hxr::CRefPtr outline(outlines::make(outlines::kCross));
             member.facade().calcAndSaveSectionDataForPolygonChanged(outline.get());
             member.addPointBar("1C20", "(G1)|0.1|SC");
             member.addPointBar("1C20", "(G1)|0.9|SC");
             member.addPointBar("1C20", "(G1|G2|I0)");
         },
         "1 1C20 (8), 1 1C20 (9)"},
        {"inside and outside", sample::kRectangularColumn,
         [](Member& member) {
             // The bar flagged as deleted no longer counts. Of the two new bars only the one
             // inside is grouped; x = 900 lies far outside the column.
             member.pointBar(5).setDeleteFlag(true);
             member.addPointBar("1C25", "(0.000|50.000|W)");
             member.addPointBar("1C25", "(900.000|50.000|W)");
         },
         "1 1C20 (6), 3 1C25 (8)"},
        {"a hoop differs", sample::kLShapedColumn,
         [](Member& member) { describe(member, member.lineBar(9), "C8@100"); },
         "2 C8@100 (9), 2 C10@100/200 (10)"},
        {"hoops differ in their limbs", sample::kLShapedColumn,
         [](Member& member) {
             // Both hoops read C8@100 apart from their limbs, and that difference alone gives no
             // groups.
             describe(member, member.lineBar(9), "C8@100(2*2)");
             describe(member, member.lineBar(10), "C8@100(4*4)");
         },
         ""},
        {"a circle has no corners", sample::kCircularColumn,
         [](Member& member) {
             // The five bars left form one group whose order follows the circle, so 1 comes after
             // 6.
             for (const int equallyFar : {4, 5, 8})
                 member.pointBar(equallyFar).setDeleteFlag(true);
         },
         "1 5C20 (7 6 1 2 3)"},
        {"a member along a line", sample::kCoping,
         [](Member& member) {
             // The bar with a spacing moves to a kind of its own, and the other three corner bars
             // are then listed singly. The new bars 6 and 7 fall into different kinds, one in the
             // middle and one on the guide line.
             describe(member, member.pointBar(2), "C10@200");
             member.addPointBar("1C12", "(0.000|0.000|W)");
             member.addPointBar("1C12", "(G0)|0.5|SC");
         },
         "6 C10@200 (2), 0 1C10 (1), 0 1C10 (3), 0 1C10 (4), 1 1C12 (7), 7 1C12 (6), 8 C8@200 (5)"},
        {"civil air defence", sample::kAirDefence, [](Member&) {},
         "6 C16@200 (1), 6 C16@200 (2), 8 C8@200 (3)"},
        {"any other member", sample::kRectangularColumn,
         [](Member& member) { member.section().setElementType(Elment_None); }, ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // Made anew for each case, so ids and changes do not carry over to the next.
        Member member(c.sample);
        c.change(member);
        EXPECT_EQ(groupsOf(member.section()), c.groups);
    }
}
