/*
 * Rendering at scale 2 sets the pick radius to 5 / 2 = 2.5 even while the object is invisible,
 * whereas draw runs for a visible object alone.
 */
#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"

#include <gtest/gtest.h>

namespace {

class CountingVO : public ZuSBEBaseVO
{
public:
    CountingVO() : ZuSBEBaseVO(VOSizeLabel) {}
    void draw(HDC, const KCoordTrans*) const override { ++drawn; }
    // Mutable because draw is const.
    mutable int drawn = 0;
};

TEST(ZuSBEBaseVO, PickRadiusIsFivePixelsOfTheLastRender)
{
    CountingVO vo;
    EXPECT_EQ(vo.hitTolerance(), 0);

    KCoordTrans trans;
    trans.setScale(2);
    vo.setVisible(false);
    vo.render(nullptr, &trans);
    EXPECT_EQ(vo.hitTolerance(), 2.5);
    EXPECT_EQ(vo.drawn, 0);

    vo.setVisible(true);
    vo.render(nullptr, &trans);
    EXPECT_EQ(vo.drawn, 1);
}

} // namespace
