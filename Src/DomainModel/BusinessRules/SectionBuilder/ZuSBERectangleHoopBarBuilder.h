// Tells between which bars the hoops and ties of a rectangular section run, from the project's limb table.
// It creates none, and borrows the point bars: it is good only as long as they do not change.
// Side b is that of the guide lines 0 and 2, side h that of 1 and 3, counted from the one that runs to the right: a
// host's outline can begin at any corner. Positions on a guide line count from 1.

#pragma once

#include <QList>
#include <QStringList>

#include <array>

class ZuSBEPointBarEO;
class ZuSBESectionBarEO;
namespace hxr {
class CCurve2d;
}
namespace zu {
struct IZuRebarSettingDict;
}

class ZuSBERectangleHoopBarBuilder
{
public:
    // The bars on the guide lines, corner bars included; opposite sides count in the same direction.
    void resetBarsData(const ZuSBESectionBarEO* section);
    static int firstGuideLine(const ZuSBESectionBarEO& section); // its index in the outline manager
    static void sortPointBarsList(QList<ZuSBEPointBarEO*>& bars, const hxr::CCurve2d* curve);
    int getSBEIDByIndex(int guideLine, int position) const; // -1 where there is no bar
    bool findCornerBar(int& firstID, int& secondID) const;  // the diagonal of the outer hoop
    bool isSideBarCountEqual(bool isSideB) const;
    bool calcSideBarCount(bool isSideB, int fewest, int most, int& count) const; // false with too few
    bool checkSideBarsForLimb(bool isSideB, int limbs, int count) const; // enough of them for the ties

    // What the limb table of the project says about the limb count of one direction
    static const zu::IZuRebarSettingDict* getRebarSettingDict();
    static bool knowsLimbs(int limbs);
    static bool findHasOuterHoopBar(int limbs);
    static bool findHasHoopBar(int limbs); // an inner one
    static bool findHasTieBar(int limbs);
    static int findInnerHoopBarOrTieBarCount(int limbs);
    static void getSupportRangeFromDic(int limbs, int& fewest,
                                       int& most); // side bars; -1 without inner hoops

    // Segments are two bar ids, "3=7": the ends of a tie or the diagonal of an inner hoop.
    QStringList getBarsSeg(bool isSideB, int limbs, int count, bool withTies) const;
    // A pattern lists positions: "2,4", or "5:3,6:4" for position 3 of five bars and 4 of six.
    void getBarsSegByPattern(int guideLine, const QString& pattern, int span, int count,
                             QStringList& segments) const;
    // From the position to the one that lies span further on the opposite guide line.
    void addBarSeg(int position, int span, int guideLine, QStringList& segments) const;

private:
    static constexpr int kSides = 4;

    int sideBarCount(bool isSideB) const { return m_barsOfGuideLine[isSideB ? 2 : 3].size(); }

    std::array<QList<ZuSBEPointBarEO*>, kSides> m_barsOfGuideLine;
};
