/*
 * Plays the part of a host: opens and closes sample members, clicks, types, gives new outlines,
 * and checks what the editor shows and what the document keeps. The tests share the fixture
 * Session, whose editor already shows the rectangular column when a test begins. Sections are
 * compared as text through describe(), or by the places of their bars and the corners of the
 * member. An edit lives in the open section first and gets into the stored model on closing, on a
 * change to another member or on an explicit save, so the order of editing, closing and opening
 * matters in these tests.
 */
#include "Application/ZuSBEAppService.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "Modeling/IDocument.h"
#include "PlaneAlgorithms/Position.h"
#include "Rebar/IZuSectionBarModel.h"
#include "SectionBarEdit/Commands/ProbeState.h"
#include "SectionBarEdit/ZuRebarElementSectionEditor.h"
#include "StaticTexts/FormulaKeywords.h"
#include "Support/CanvasDriver.h"

#include <gtest/gtest.h>

namespace {

using Point = CanvasDriver::Point;
using Corners = std::vector<Point>;

// All that an engineer could tell two sections apart by, one line a bar.
std::string describe(const ZuSBESectionBarEO& section)
{
    // Rounds to hundredths, so that 162.5 is written as 16250 and tiny differences from storing
    // numbers as text do not count.
    const auto place = [](const Point& point) {
        return QString(" (%1 %2)").arg(qRound(point.x * 100)).arg(qRound(point.y * 100));
    };
    QString text = section.getAxisData();
    for (const ZuSBEBarEO* bar : section.getAllBars()) {
        text += QString("\n%1 %2").arg(bar->getSBEID()).arg(bar->getSBEBarInfo()->getAsString());
        for (int index = 0; index < bar->getGeoObjCount(); ++index)
            text += ' ' + bar->getFormula(index);
    }
    // The formulas were written above, but the places are needed too: the same formula gives
    // another place when the outline or the cover changes.
    for (const ZuSBEPointBarEO* bar : section.getPointBars()) {
        text += QString("\n%1 %2 %3")
                    .arg(bar->getMultiFormula())
                    .arg(bar->getPointBarBizType())
                    .arg(bar->getHaveStartEnd());
        for (int index = 0; index < bar->getPointCount(); ++index)
            text += place(bar->getPoint(index));
    }
    for (const ZuSBELineBarEO* bar : section.getLineBars()) {
        text += QString("\n%1 %2 %3 %4")
                    .arg(bar->getClassType())
                    .arg(bar->getIsHoopBar())
                    .arg(bar->getIsOutsideBar())
                    .arg(qRound(bar->caleLineBarLength()));
        for (int index = 0; index < bar->getLineCount(); ++index)
            text += place(bar->getLine(index)->StartPoint());
        for (const HookCurves* hook : {&bar->getStartHookLines(), &bar->getEndHookLines()}) {
            for (const auto& curve : *hook)
                text += place(curve->StartPoint()) + place(curve->EndPoint());
        }
    }
    return text.toStdString();
}

// Gives the start point of each edge in the stored order, so a comparison of two results also
// notices a changed direction or first corner. Of a curved edge nothing but its start is left.
Corners cornersOf(const pelk::IElement* member)
{
    const hxr::CRefPtr<hxr::CPolygon> outline(creatPolyFromProp(member));
    Corners corners;
    for (const hxr::CCurve2d* edge : outline->GetCurves())
        corners.push_back(edge->StartPoint());
    return corners;
}

// The editor is made anew for each test, so edits do not reach from one test into the next.
class Session : public testing::Test
{
protected:
    // Returns whether the session took the outline. The editor is settled in both cases, so that a
    // test can look at the section at once.
    bool setOutline(int member, const Corners& corners)
    {
        const bool done = editor.session().setOutline(editor.samples().element(member), corners);
        editor.settle();
        return done;
    }

    // Stands before the editor so that it is destroyed after it: a probe command writes here when
    // it is deleted, which may happen as late as the end of the editor.
    ProbeLog log;
    CanvasDriver editor{sample::kRectangularColumn};
};

TEST_F(Session, EveryMemberIsTheSameAfterItWasKept)
{
    // Counts on the ids of the samples being consecutive from the rectangular column to the air
    // defence member.
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        ASSERT_TRUE(editor.open(id));
        editor.section().setAxisData("50*4;70*3"); // without an edit nothing is kept
        const std::string atFirst = describe(editor.section());
        const auto covers = editor.outline().getAllBHCFormular();
        editor.reopen();
        EXPECT_EQ(describe(editor.section()), atFirst);
        EXPECT_EQ(editor.outline().getAllBHCFormular(), covers);
    }
    // No sample has this id, and opening must say so with false.
    EXPECT_FALSE(editor.open(999));
}

TEST_F(Session, WritesASectionBackOnlyWhenItWasEdited)
{
    int changes = 0;
    QObject context;
    QObject::connect(&editor.session(), &EditorSession::memberChanged, &context, [&] { ++changes; });
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        // Gives the address of the model, not its content. Writing back puts another object in its
        // place, so an unwanted write shows even if the bars in it are the same.
        const auto stored = [&] {
            return zu::IZuSectionBarModel::Get(editor.samples().document(), pelk::ElementId(id));
        };
        const auto* atFirst = stored();
        // The round before ended with one change, so the count starts again for each member.
        changes = 0;
        zu::ZuRebarElementSectionEditor::OnProcessEditing(pelk::ElementId(id)); // not by the session
        editor.close();
        editor.open(id);
        // A copy, because the section is not the same object after closing and opening. The place
        // stays valid for the second click below, as nothing is edited in between.
        const Point bar = editor.section().getPointBars().front()->getPoint(0);
        editor.click(bar);
        // Selecting a bar, starting a command, moving and giving up must not count as an edit.
        editor.press("m_acPointDrawPoint");
        editor.move(0, 0);
        editor.key(Qt::Key_Escape);
        editor.close();
        EXPECT_EQ(stored(), atFirst);
        EXPECT_EQ(changes, 0);

        editor.open(id);
        editor.click(bar);
        editor.key(Qt::Key_Delete);
        editor.close();
        // The counterpart: one real deletion must replace the model and be told exactly once, or
        // the checks above would also pass with an editor that never writes.
        EXPECT_NE(stored(), atFirst);
        EXPECT_EQ(changes, 1);
    }
}

TEST_F(Session, AMemberWithoutAStoredSectionCanBeGivenBars)
{
    // A null model takes the stored section away, so the member opens without one.
    zu::IZuSectionBarModel::Set(editor.samples().document(), pelk::ElementId(sample::kLShapedColumn),
                                nullptr);
    ASSERT_TRUE(editor.open(sample::kLShapedColumn));
    editor.press("m_acPointSetMultiCorner");
    editor.rightClick();
    const Corners bars = editor.pointBarPlaces();
    EXPECT_EQ(bars.size(), 8u);
    // After a restart the bars can come from nothing but the stored model.
    editor.restart();
    EXPECT_EQ(editor.pointBarPlaces(), bars);
}

TEST_F(Session, EditsSurviveClosingAnotherMemberAndANewOutline)
{
    editor.click(155, 0);
    editor.typeBarInfo("1c25");
    editor.key(Qt::Key_Escape);
    editor.click(editor.section().getPointBarByID(6)->getPoint(0));
    editor.key(Qt::Key_Delete);
    // The hook and the axis data are set on the section itself and not by a command, so the
    // section has to be calculated and saved explicitly below.
    ZuSBELineBarEO& hoop = *editor.section().getLineBarByID(7);
    const ZuSBELineHookBarEO hook(zu::Hook90, "12");
    hoop.setEndHook(&hook);
    editor.section().setAxisData("50*4;70*3");
    editor.canvas().calcAndSaveSectionEditData();
    const std::string edited = describe(editor.section());
    // Compared on its own, because describe() does not contain it. If it fell back, a new bar
    // could get the number of an existing one.
    const int nextID = editor.section().getNextBarID();

    // Changing to another member has to save the edits of the first one by itself.
    editor.open(sample::kEave); // without closing
    editor.open(sample::kRectangularColumn);
    EXPECT_EQ(describe(editor.section()), edited);
    editor.restart();
    EXPECT_EQ(describe(editor.section()), edited);
    EXPECT_EQ(editor.section().getNextBarID(), nextID);

    // This edit is still unsaved when the outline changes, and both have to be in the result.
    editor.click(editor.section().getPointBarByID(5)->getPoint(0));
    editor.typeBarInfo("1c28");
    ASSERT_TRUE(setOutline(sample::kRectangularColumn, {{0, 0}, {500, 0}, {500, 800}, {0, 800}}));
    EXPECT_EQ(editor.pointBarPlaces().size(), 5u);
    EXPECT_EQ(editor.section().getPointBarByID(5)->getMaxDiameter(), 28);
    // 250 is half the new width and 14 half the diameter of 28. With 25 and 10 taken off as well
    // the bar is expected at 201, and 4.1 to either side is accepted.
    EXPECT_NEAR(editor.section().getPointBarByID(5)->getPoint(0).x, 250 - 25 - 10 - 14, 4.1);
}

TEST_F(Session, ALargerOutlineWithAsManyEdgesTakesTheBarsAlong)
{
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        // Corners alone describe straight edges, so a circle would not keep its kind of outline
        // here.
        if (id == sample::kCircularColumn)
            continue;
        editor.open(id);
        const Corners before = editor.pointBarPlaces();
        // Drawn the other way round, from another corner
        Corners corners = cornersOf(editor.samples().element(id));
        // Different factors for width and height, and a shift: the corner (400, 600) becomes (570,
        // 650). A member that is merely moved or evenly scaled would prove less.
        for (Point& corner : corners)
            corner = {corner.x * 1.3 + 50, corner.y * 1.2 - 70};
        // Taken before the order is disturbed. The corners A B C D are handed over as C B A D, and
        // the member must still have them as A B C D, since formulas refer to guide lines by
        // number.
        const Corners expected = corners;
        std::ranges::reverse(corners);
        std::ranges::rotate(corners, corners.begin() + 1);

        ASSERT_TRUE(setOutline(id, corners));
        EXPECT_EQ(cornersOf(editor.samples().element(id)), expected);
        const hxr::CPolygon* concrete = editor.outline().getPolygon();
        // The width is compared and not the corners, because the editor measures from the middle
        // of the member and the host does not.
        EXPECT_NEAR(concrete->Box().Width(), hxr::CPolygon(expected).Box().Width(), 1e-6);
        // A larger outline may get further bars, but it must not lose one.
        EXPECT_GE(editor.pointBarPlaces().size(), before.size());
        EXPECT_NE(editor.pointBarPlaces(), before);
        // Point bars and the lines of hoops must lie wholly within the new concrete; touching the
        // edge is not enough.
        for (const Point& place : editor.pointBarPlaces())
            EXPECT_EQ(tqv::pointPolyPosition(place, concrete), hxr::ValueInside);
        for (const ZuSBELineBarEO* bar : editor.section().getLineBars()) {
            for (int index = 0; index < bar->getLineCount(); ++index)
                EXPECT_EQ(tqv::linePolyPosition(bar->getLine(index), concrete), hxr::CurveInside);
        }
    }
}

// The usual way: the editor is closed while the outline is drawn, and has shown another member last.
TEST_F(Session, BarsFollowAnOutlineThatTheEditorHasNotSeen)
{
    editor.close();
    // Starts behind the rectangular column, because the fixture has opened that one and the editor
    // therefore has seen it.
    for (int id = sample::kRectangularColumn + 1; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        if (id == sample::kCircularColumn)
            continue;
        Corners corners = cornersOf(editor.samples().element(id));
        for (Point& corner : corners)
            corner = {corner.x * 1.3 + 50, corner.y * 1.2 - 70};
        ASSERT_TRUE(setOutline(id, corners));
        ASSERT_TRUE(editor.open(id));
        // What the first opening made of the stored bars. Opening once more must give the same, so
        // the bars may not be moved a second time.
        const std::string unseen = describe(editor.section());
        for (const Point& place : editor.pointBarPlaces())
            EXPECT_EQ(tqv::pointPolyPosition(place, editor.outline().getPolygon()), hxr::ValueInside);
        editor.reopen();
        EXPECT_EQ(describe(editor.section()), unseen);
        // The next member has to get its outline while the editor is closed as well.
        editor.close();
    }
}

TEST_F(Session, BarsStayWhereAHostsOutlineBeginsAtAnotherCorner)
{
    // With 1 the list begins at (900, 0), with 3 at the inner corner (300, 300).
    for (const int start : {1, 3}) {
        SCOPED_TRACE(start);
        editor.close();
        Corners corners{{0, 0}, {900, 0}, {900, 300}, {300, 300}, {300, 700}, {0, 700}};
        std::ranges::rotate(corners, corners.begin() + start);
        // Goes past the session straight to the sample members, as a host may store an outline
        // that begins wherever it likes.
        editor.samples().members().setOutline(pelk::ElementId(sample::kRectangularColumn),
                                              hxr::CPolygon(corners));
        editor.open(sample::kRectangularColumn);
        const Corners bars = editor.pointBarPlaces();
        // The same corners once more: neither their order nor the bars may change, whichever
        // corner is first.
        ASSERT_TRUE(setOutline(sample::kRectangularColumn, corners));
        EXPECT_EQ(cornersOf(editor.samples().element(sample::kRectangularColumn)), corners);
        EXPECT_EQ(editor.pointBarPlaces(), bars);
        // Before, (0, 0) and (900, 0) were equally low. Now one corner alone is the lowest, and
        // still the list must not be turned to begin there.
        std::ranges::find(corners, Point(900, 0))->y = -50; // now the lowest
        ASSERT_TRUE(setOutline(sample::kRectangularColumn, corners));
        EXPECT_EQ(cornersOf(editor.samples().element(sample::kRectangularColumn)), corners);
    }
}

// Formulas were stored so before they named guide lines.
TEST_F(Session, BarsStoredWithTheNumbersOfGuidePointsFollowANewOutline)
{
    // A T whose left arm has its lower edge at the given height: 300 makes both arms equally
    // thick, 250 makes the left one thicker by 50. There are eight corners either way, so the
    // edges keep their numbers.
    const auto tee = [](double left) {
        return Corners{{300, 0},   {500, 0}, {500, 300}, {800, 300},
                       {800, 600}, {0, 600}, {0, left},  {300, left}};
    };
    const pelk::ElementId column(sample::kRectangularColumn);
    ASSERT_TRUE(setOutline(sample::kRectangularColumn, tee(300)));
    ASSERT_TRUE(editor.canvas().getAppService()->editBarsByEditLabel("24C20", EditLabelAllVertBars, {}));
    editor.canvas().calcAndSaveSectionEditData();
    editor.close();
    // A copy of the model, because the one in the document is replaced several times below.
    const zu::IZuSectionBarModel written = *zu::IZuSectionBarModel::Get(editor.samples().document(), column);

    editor.open(sample::kRectangularColumn);
    // The copied model still shares its records with the written one. Model, data, bar and point
    // are therefore copied one by one before a change, or the reference for the comparison would
    // change as well.
    auto numbered = std::make_shared<zu::IZuSectionBarModel>(written);
    auto data = std::make_shared<zu::IZuSectionBarData>(*written.barData);
    int changed = 0;
    for (auto& bar : data->pointBars) {
        auto copy = std::make_shared<zu::IZuSectionPointBar>(*bar);
        for (auto& point : copy->points) {
            for (int i = 0; i < editor.outline().getGuildPointCount(); ++i) {
                const auto& guide = static_cast<ZuGuildPoint&>(*editor.outline().getGuildPointByIndex(i));
                // A point that is exactly at a guide point gets the name of that point in place of
                // its formula, which is the older way of writing it.
                if (point->formula == guide.formula().toStdWString()) {
                    auto numberedPoint = std::make_shared<zu::IZuSectionAssistPoint>(*point);
                    numberedPoint->formula = guide.name().toStdWString();
                    point = std::move(numberedPoint);
                    ++changed;
                }
            }
        }
        bar = copy;
    }
    numbered->barData = data;
    // Without enough changed points the two records would be nearly the same, and the comparison
    // below would show nothing.
    ASSERT_GE(changed, 4);

    // Goes from the first T to the second with the given record and returns where the bars end up.
    // The record is set after the first outline, since a change of outline may itself rewrite what
    // is stored. The expectations are not ASSERTs, because those can't be used in a function that
    // returns a value.
    const auto placesAtNewOutline = [&](const zu::IZuSectionBarModel& stored, bool isOpen) {
        editor.close();
        EXPECT_TRUE(setOutline(sample::kRectangularColumn, tee(300)));
        zu::IZuSectionBarModel::Set(editor.samples().document(), column,
                                    std::make_shared<zu::IZuSectionBarModel>(stored));
        if (isOpen)
            editor.open(sample::kRectangularColumn);
        EXPECT_TRUE(setOutline(sample::kRectangularColumn, tee(250)));
        editor.open(sample::kRectangularColumn);
        return editor.pointBarPlaces();
    };
    // The record with the newer formulas gives the places to compare with; the older one has to
    // reach them with the editor closed and with it open.
    const Corners expected = placesAtNewOutline(written, false);
    EXPECT_EQ(placesAtNewOutline(*numbered, false), expected);
    EXPECT_EQ(placesAtNewOutline(*numbered, true), expected);
}

TEST_F(Session, AnIllegalOutlineChangesNothing)
{
    const std::string before = describe(editor.section());
    const Corners corners = cornersOf(editor.samples().element(sample::kRectangularColumn));
    // The first edge and the third, from (400, 0) to (0, 600), cross in the middle.
    EXPECT_FALSE(setOutline(sample::kRectangularColumn, {{0, 0}, {400, 600}, {400, 0}, {0, 600}}));
    // Here the corners are good and the member does not exist.
    EXPECT_FALSE(setOutline(999, corners));
    EXPECT_EQ(describe(editor.section()), before);
    EXPECT_EQ(cornersOf(editor.samples().element(sample::kRectangularColumn)), corners);
}

TEST_F(Session, MoreEdgesGetTheirCoversAndLoseNoBar)
{
    for (const int id : {sample::kRectangularColumn, sample::kCircularColumn, sample::kAirDefence}) {
        SCOPED_TRACE(id);
        editor.open(id);
        // Counted before the outline changes, as bars of all kinds together.
        const std::size_t bars = editor.section().getAllBars().size();
        editor.close();
        ASSERT_TRUE(setOutline(id, {{0, 0}, {900, 0}, {900, 400}, {400, 400}, {400, 900}, {0, 900}}));
        editor.open(id);
        // The new outline has six edges with a cover each; the air defence member has eight
        // covers. None of the covers from before may be left among them.
        const std::vector<QString> usual(id == sample::kAirDefence ? 8 : 6, DEFAULT_GUIDE_OFFSET_FORMULA);
        EXPECT_EQ(editor.outline().bhcs().size(), usual.size());
        EXPECT_EQ(editor.outline().getAllBHCFormular(), usual);
        // Holds for the circular column too, which has no circle any more.
        EXPECT_EQ(editor.section().getSectionType(), SectionIrregular);
        EXPECT_EQ(editor.section().getAllBars().size(), bars);
    }
}

TEST_F(Session, TellsOfEveryOpeningAndClosingOnce)
{
    std::vector<bool> shown;
    QObject context;
    QObject::connect(&editor.session(), &EditorSession::editorShown, &context,
                     [&](bool on) { shown.push_back(on); });
    const ZuSBEForm* form = &editor.form();
    const QRect place = form->geometry();
    editor.open(sample::kEave);
    editor.reopen();
    // Changing from the column to the eave tells true once, with no false before it. Reopening
    // adds the false of closing and the true of opening.
    EXPECT_EQ(shown, (std::vector{true, false, true}));
    // The same window is used on and stays where the user has put it.
    EXPECT_EQ(&editor.form(), form);
    EXPECT_EQ(form->geometry(), place);
    EXPECT_TRUE(editor.frame().getMainToolBar()->isVisible());
}

// As two main windows of a host have them
TEST_F(Session, AnotherOneLosesNoEditsAndEndsWithoutASignal)
{
    // Counts in the document and not in the editor, so a deleted bar is missing here only after it
    // was written.
    const auto storedBars = [&](int id) {
        return zu::IZuSectionBarModel::Get(editor.samples().document(), pelk::ElementId(id))
            ->barData->pointBars.size();
    };
    const auto deleteABar = [&] {
        editor.click(editor.section().getPointBars().front()->getPoint(0));
        editor.key(Qt::Key_Delete);
    };
    const std::size_t inColumn = storedBars(sample::kRectangularColumn);
    const std::size_t inEave = storedBars(sample::kEave);
    QWidget window;
    deleteABar();
    // A temporary object, which is constructed and destroyed within this statement. Even so the
    // deletion made in the first session must be stored afterwards.
    EditorSession(&window, &window); // ends before it has opened anything
    EXPECT_EQ(storedBars(sample::kRectangularColumn), inColumn - 1);

    editor.open(sample::kRectangularColumn);
    deleteABar();
    auto other = std::make_unique<EditorSession>(&window, &window);
    ASSERT_TRUE(other->open(editor.samples().element(sample::kEave)));
    // The second deletion was never saved by the first session; opening another member in the
    // second one has to do it.
    EXPECT_EQ(storedBars(sample::kRectangularColumn), inColumn - 2);
    editor.settle();
    deleteABar();
    int signalCount = 0;
    QObject context;
    // Connected after the opening, so that its signals are not counted and anything counted comes
    // from the end of the session.
    QObject::connect(other.get(), &EditorSession::memberChanged, &context, [&] { ++signalCount; });
    QObject::connect(other.get(), &EditorSession::editorShown, &context, [&] { ++signalCount; });
    // Ends the session with an unsaved edit: the edit must be written, but a receiver that may be
    // closing down itself must not be called.
    other.reset();
    EXPECT_EQ(storedBars(sample::kEave), inEave - 1);
    EXPECT_EQ(signalCount, 0);
}

TEST_F(Session, ShowsANewOutlineWhileAnotherDocumentIsCurrent)
{
    pelk::Document other;
    // The session has to find the member through the document it was opened from, not through the
    // current one.
    pelk::UiDocumentViewUtils::SetCurrentDocument(&other);
    ASSERT_TRUE(setOutline(sample::kRectangularColumn, {{0, 0}, {500, 0}, {500, 800}, {0, 800}}));
    EXPECT_NEAR(editor.outline().getPolygon()->Box().Width(), 500, 0.01);
}

TEST_F(Session, EndsWithASelectionAnOpenBoxOrARunningCommand)
{
    // Leaves a selected bar, a second click with a movement after it and a running command behind,
    // none of them finished, before the form is released.
    editor.click(155, 0);
    editor.click(0, 0);
    editor.move(50, 50);
    ProbeState::start(editor.canvas(), log, 900).setStep(1);
    ZuSBEForm::releaseInstance();
    // The running command must be deleted together with the form, which its last entry in the log
    // shows. After that a new form has to be made on demand.
    EXPECT_EQ(log.back(), "deleted 900");
    EXPECT_TRUE(editor.open(sample::kEave));
}

TEST_F(Session, PicturesOfEveryMember)
{
    const QRgb outlineColour = qRgb(238, 238, 238);
    const QRgb hoopColour = qRgb(200, 23, 31);
    for (int id = sample::kRectangularColumn; id <= sample::kAirDefence; ++id) {
        SCOPED_TRACE(id);
        editor.open(id);
        const QImage window = editor.session().picture({900, 600});
        ASSERT_EQ(window.size(), QSize(900, 600));
        // The tools need no more room than the frame has, so none of them is cut off.
        EXPECT_LE(editor.frame().getMainToolBar()->sizeHint().width(), editor.frame().width());
        EXPECT_TRUE(window.save(QString(PICTURE_FOLDER "/editor-%1.png").arg(id)));

        // Cuts the canvas out of the window, so that the same colours in tool bars do not count.
        const QImage canvas =
            window.copy({editor.canvas().mapTo(&editor.form(), {}), editor.canvas().size()});
        std::map<QRgb, int> pixels;
        for (int y = 0; y < canvas.height(); ++y) {
            for (int x = 0; x < canvas.width(); ++x)
                ++pixels[canvas.pixel(x, y)];
        }
        // A colour that does not occur is added to the map with 0, so the expectation fails in the
        // ordinary way. Blended pixels along an edge have other values and are not counted.
        EXPECT_GT(pixels[outlineColour], 300);
        EXPECT_GT(pixels[hoopColour], 300);
    }
}

} // namespace
