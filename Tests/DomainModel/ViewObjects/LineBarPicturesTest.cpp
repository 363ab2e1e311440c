/*
 * Draws the line bars of the sample members into pictures in memory. One test draws whole scenes
 * and saves them to be looked at, checking only that the files are written. The other draws each
 * bar alone, counts its connected areas with a flood fill, and checks that the middle of each run
 * is painted and found by a hit test. Both count the ids up from kRectangularColumn to
 * kAirDefence, so every id in that range must be a sample member.
 */
#include "DomainModel/ViewObjectCreator/ZuSBEViewObjCreatorRegistry.h"
#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "DomainModel/ZuSBECommon/Tolerance.h"
#include "Drawing/KPaintBuffer.h"
#include "PlaneAlgorithms/CurveLength.h"
#include "Support/SectionFixture.h"
#include "UI/ZuSBEViewObjectScene.h"

#include <gtest/gtest.h>

namespace {

constexpr QRgb kBarColour = 0xC8171F;

// Connected areas in the colour of the bars. An open bend, or a hook apart from its bar, is one more.
int countAreas(QImage picture)
{
    int areas = 0;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            // A stack of its own instead of recursion, which could go as deep as the area has
            // pixels.
            std::vector<QPoint> open{{x, y}};
            bool isArea = false;
            while (!open.empty()) {
                const QPoint at = open.back();
                open.pop_back();
                // The bounds are tested first because the steps below also leave the picture at
                // its edges. The alpha is masked off, as kBarColour has none.
                if (!picture.valid(at) || (picture.pixel(at) & RGB_MASK) != kBarColour)
                    continue;
                isArea = true;
                // Erasing marks the pixel as visited, so that the fill ends and the area is
                // counted once. The picture was passed by value, so the caller's pixels stay as
                // they are.
                picture.setPixel(at, 0);
                // Four neighbours only, so pieces that touch just at a corner count as two areas.
                for (const QPoint& step : {QPoint(1, 0), QPoint(-1, 0), QPoint(0, 1), QPoint(0, -1)})
                    open.push_back(at + step);
            }
            areas += isArea;
        }
    }
    return areas;
}

QRgb colourAt(const QImage& picture, int x, int y)
{
    return picture.pixel(x, y) & RGB_MASK;
}

} // namespace

TEST(LineBarPictures, OfTheSampleMembers)
{
    constexpr QSize size(1000, 700);
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), &viewModel);
        ZuSBEViewObjectScene scene(&viewModel);

        const hxr::CBox2<double> whole = member.outline().getPolygon()->Box();
        // A close-up of the lower left corner in the shape of the picture: 120 / 84 = 1000 / 700.
        const hxr::CBox2<double> corner(whole.minPt, whole.minPt + hxr::CVec2<double>(120, 84));
        for (const bool isWhole : {true, false}) {
            for (const int pixelRatio : {1, 2}) {
                KCoordTrans trans;
                trans.zoomAll(size.width(), size.height(), isWhole ? whole : corner);
                KPaintBuffer buffer;
                buffer.begin(size, pixelRatio);
                scene.draw(buffer.dc(), &trans);
                buffer.end();
                const QString name =
                    QString("bars-%1-%2-%3.png").arg(id).arg(isWhole ? "whole" : "corner").arg(pixelRatio);
                EXPECT_TRUE(buffer.image().save(PICTURE_FOLDER "/" + name));
            }
        }
    }
}

TEST(LineBarPictures, ShowEachBarInOnePieceAndFoundOnItsRuns)
{
    constexpr int pixels = 1000;
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SectionFixture member(id);
        ZuSBEViewModel viewModel;
        createViewObjects(&member.section(), VOLineBar, &viewModel);
        KCoordTrans trans;
        trans.zoomAll(pixels, pixels, member.outline().getPolygon()->Box());

        for (ZuSBEBaseVO* vo : viewModel.getViewObjByType(VOLineBar)) {
            SCOPED_TRACE(testing::Message() << "member " << id << ", bar " << vo->getEntityID());
            // A buffer for each bar, so that a crossing bar can neither join two pieces nor cover
            // a gap.
            KPaintBuffer buffer;
            buffer.begin(QSize(pixels, pixels));
            vo->render(buffer.dc(), &trans);
            buffer.end();

            const auto* bar = static_cast<const ZuSBELineBarEO*>(vo->getEntity());
            const bool isTie = bar->getClassType() == TieBarClass;
            // The lines of a tie bar stand apart, so it has one area for each line. Any other bar
            // must join its lines and hooks into a single area.
            EXPECT_EQ(countAreas(buffer.image()), isTie ? bar->getLineCount() : 1);

            // Tie bars answer to a kind of their own in the hit test, so the wrong kind would find
            // nothing.
            const std::set<int> kinds{isTie ? SelectableTieBar : SelectableLineBar};
            // Hooks and lines are gathered in one list because the same two checks apply to both.
            HookCurves runs = bar->getStartHookLines();
            runs.insert(runs.end(), bar->getEndHookLines().begin(), bar->getEndHookLines().end());
            for (int i = 0; i < bar->getLineCount(); ++i)
                runs.emplace_back(bar->getLine(i));
            for (const auto& run : runs) {
                // The middle lies on the centre line of the run, away from the ends where it meets
                // its neighbours.
                const hxr::CVec2<double> place = middlePoint(run.get());
                const hxr::CVec2<int> pixel = trans.WCTODC(place);
                double distance = 0;
                EXPECT_EQ(colourAt(buffer.image(), pixel.x, pixel.y), kBarColour);
                EXPECT_EQ(vo->hit(kinds, place, false, distance, kLengthTolerance), vo);
            }
        }
    }
}
