// The scene of every sample member, built as for the editor. Look at the pictures after a change to drawing.

#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Support/SceneFixture.h"
#include "Support/SectionFixture.h"

#include <gtest/gtest.h>

namespace {

// Each member gets a section and canvas of its own. The canvas refers to the section, so the
// sample has to be declared before it.
class SampleScene : public testing::TestWithParam<int>
{
protected:
    void savePictures(const QString& name)
    {
        for (const int pixelRatio : {1, 2})
            m_canvas.paint(pixelRatio)
                .save(
                    QString("%1/%2-%3@%4.png").arg(PICTURE_FOLDER).arg(GetParam()).arg(name).arg(pixelRatio));
    }

    SectionFixture m_sample{GetParam()};
    SceneFixture m_canvas{m_sample.section()};
};

TEST_P(SampleScene, EveryPointBarIsFoundWhereItStands)
{
    // Kept because the close-up changes the transformation; the whole view is back before the
    // second pictures and the hit tests.
    const KCoordTrans whole = m_canvas.trans;
    const hxr::CVec2<double> firstBar = m_sample.section().getPointBars().front()->getPoint(0);
    // Half the size of the close-up: 160 by 120 around the first point bar.
    const hxr::CVec2<double> halfView(80, 60);
    m_canvas.trans.zoomAll(SceneFixture::kWidth, SceneFixture::kHeight,
                           {firstBar - halfView, firstBar + halfView});
    savePictures("corner");
    m_canvas.trans = whole;
    savePictures("whole");

    for (ZuSBEPointBarEO* bar : m_sample.section().getPointBars()) {
        for (int i = 0; i < bar->getPointCount(); ++i) {
            // Asked at the bar's own point, so only the tolerance is left to play with. The cast
            // gives null when nothing is hit or when the answer is no view object, and the
            // assertion then ends the test before the ID is read.
            const auto* found = dynamic_cast<ZuSBEBaseVO*>(m_canvas.hitServer.hitTest(
                {VOPointBar}, {SelectablePointBar}, bar->getPoint(i), false, kLengthTolerance));
            ASSERT_TRUE(found);
            EXPECT_EQ(found->getEntityID(), bar->getSBEID()) << "position " << i;
        }
    }
}

// Range leaves out its end, hence the 1 added to include the last member.
INSTANTIATE_TEST_SUITE_P(Members, SampleScene,
                         testing::Range(sample::kRectangularColumn, sample::kAirDefence + 1));

} // namespace
