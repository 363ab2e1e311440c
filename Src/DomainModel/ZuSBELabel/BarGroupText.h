// Groups of bars that share one label: the kinds of groups and the label's text.

#pragma once

#include <QStringList>

// The numbers are stored. Which kinds there are depends on the member.
enum SBEbarGroupType : int {
    GroupCornerBar = 0,
    GroupSideBars = 1, // the point bars along one side; every other group is a single bar
    GroupHoop = 2,
    GroupInnerBar = 3,
    GroupOtherBar = 4,
    GroupFreeHoop = 5,
    GroupSpacedBar = 6,
    GroupLooseBar = 7, // on no side of a member along a line
    GroupLineBar = 8
};

// Adds up the descriptions of bars: "1C25", "1C25" and "1C20" give "2C25+1C20". A lone description without a count
// stays as it is. The last one decides whether the text begins with a mark, "*" or "#".
QString barGroupText(const QStringList& descriptions);
