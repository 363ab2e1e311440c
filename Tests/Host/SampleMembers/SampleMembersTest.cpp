/*
 * Checks how JSON descriptions of members are read into a document and how outlines are stored
 * there. The plain tests construct SampleSections, which loads the sample folder, and look at the
 * resulting elements, bar models and outlines. The SampleFiles tests take a sample, damage it,
 * write it to a temporary folder and load it, then compare the complaint. After a refusal the
 * document is searched for leftovers, because a refused file must change nothing.
 */
#include "SampleMembers/SampleMembers.h"

#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "Geometry/CArc2d.h"
#include "Geometry/CLine2d.h"
#include "Modeling/IParameter.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Rebar/ZuRebarProjectSetting.h"
#include "Support/SampleSections.h"

#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>
#include <QTemporaryDir>
#include <algorithm>
#include <gtest/gtest.h>
#include <numbers>

namespace {

// Dereferences what Get returns without a check, so the id has to be that of a member with a bar
// model.
const zu::IZuSectionBarModel& modelOf(SampleSections& sections, int id)
{
    return *zu::IZuSectionBarModel::Get(sections.document(), pelk::ElementId(id));
}

// Goes by way of the definition library of the element's own document, since a parameter is found
// by its definition and not by its identity. It takes an element type as well as a member.
const pelk::IParameter* parameterOf(const pelk::IElement& element, const pelk::UniIdentity& identity)
{
    const auto* library = pelk::IParameterDefinitionLibrary::Get(element.GetDocument());
    return element.GetParameters()->GetParameter(library->GetDefinition(identity));
}

// The outline as the editor gets it.
hxr::CRefPtr<hxr::CPolygon> outlineOf(const pelk::IElement& member)
{
    return hxr::CRefPtr<hxr::CPolygon>(creatPolyFromProp(&member));
}

// Googletest builds a new fixture for each test, so each starts with an empty folder and no
// members. Within one test load() overwrites the same member.json, but m_members keeps what was
// accepted before, which is how a duplicate id can be provoked.
class SampleFiles : public testing::Test
{
protected:
    // Opened without text mode, so that positions and cuts count the bytes as they are on disk.
    // The check is an EXPECT because ASSERT cannot be used in a function that returns a value.
    static QByteArray contents(const QString& name)
    {
        QFile file(SampleSections::folder() + '/' + name);
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        return file.readAll();
    }

    // The complaint after the file's name; empty when the file is loaded.
    QString load(const QByteArray& json)
    {
        QFile file(m_folder.filePath("member.json"));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(json);
        // Closing flushes the buffered bytes; load opens the file again by its name and would
        // otherwise find it empty or cut short.
        file.close();
        QString error;
        if (m_members.load(file.fileName(), error))
            return {};
        EXPECT_TRUE(error.startsWith("member.json: ")) << error.toStdString();
        return error.mid(QString("member.json: ").size());
    }

    // Looks at the ids that loading derives from the member's own. For 101 these are 101, 1000101
    // and 2000101, which must not be elements, and floor 3000101, whose coat must still be 25. The
    // member list has to be empty too, so this holds only as long as the test has loaded nothing
    // successfully.
    bool isUntouched(int id)
    {
        pelk::Document* document = m_members.document();
        for (const int own : {id, id + 1000000, id + 2000000})
            if (document->GetElement(pelk::ElementId(own)))
                return false;
        return m_members.members().empty() && !zu::IZuSectionBarModel::Get(document, pelk::ElementId(id)) &&
               zu::ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(id + 3000000, document) == 25;
    }

    QTemporaryDir m_folder;
    SampleMembers m_members;
};

} // namespace

TEST(SampleMembers, everySampleIsLoadedInOrderOfItsName)
{
    SampleSections sections;
    // Constructing the sections must also make their document the current one.
    EXPECT_EQ(pelk::UiDocumentViewUtils::GetCurrentDocument(), sections.document());
    std::vector<int> ids;
    for (const SampleMembers::Item& item : sections.members().members())
        ids.push_back(static_cast<int>(item.id.AsInt64()));
    // The ids are out of numeric order on purpose: air-defence.json holds 108 and comes first, so
    // the list follows the file names.
    EXPECT_EQ(ids, (std::vector<int>{108, 103, 102, 101, 106, 107, 104, 105}));
    EXPECT_FALSE(sections.element(1000101)) << "only members are elements of the list";
}

TEST(SampleMembers, aFileBecomesAMemberWithItsTypeFamilyAndFloor)
{
    SampleSections sections;
    const pelk::IElement& column = *sections.element(sample::kRectangularColumn);
    EXPECT_EQ(column.GetCategory(), Elment_Column);
    // The strength grade is kept by the type and shared through it, while the seismic grade on the
    // next line belongs to the member itself.
    EXPECT_EQ(
        parameterOf(*column.GetType(), GetParamDef_TypeConcreteStrengthGradeBuiltInParameter())->AsInt(), 30);
    EXPECT_EQ(parameterOf(column, GetParamDef_KZGradeBuiltInParameter())->AsInt(), 2);
    EXPECT_TRUE(parameterOf(column, GetParamDef_ZuCalculationSettingParameter()));
    // The floor id is the member's id plus 3000000, the same offset isUntouched uses.
    EXPECT_EQ(zu::IZuFloorSettingsMgr::Get()->GetFloor(&column), 3000101);

    const auto outline = outlineOf(column);
    EXPECT_EQ(outline->CoedgeCount(), 4);
    // Whole-number corners give exactly 240000, so no tolerance is needed.
    EXPECT_EQ(outline->Area(), 400 * 600);
    EXPECT_TRUE(outlineOf(*sections.element(sample::kCircularColumn))->IsCircle());
}

TEST(SampleMembers, barsAreNamedAndCountedInFileOrder)
{
    SampleSections sections;
    const zu::IZuSectionBarModel& model = modelOf(sections, sample::kRectangularColumn);
    const zu::IZuSectionBarData& bars = *model.barData;
    EXPECT_EQ(model.axisData, L"100*10;100*10");
    EXPECT_EQ(model.sectionType, SectionRectangle);
    EXPECT_EQ(bars.covers, std::vector<double>(4, 45));
    EXPECT_EQ(bars.coverFormulas, std::vector<std::wstring>(4, L"bhc+dp/2+dl"));
    // These two stop the test, since the indexes below would run past the end of a shorter list.
    ASSERT_EQ(bars.pointBars.size(), 6u);
    ASSERT_EQ(bars.lineBars.size(), 1u);
    // Names count from zero in file order: the sixth bar has Z5, so the next point number is 6. In
    // the same way the hoop's fourth line is X3 and the next line number is 4. Bar ids are counted
    // across both kinds; the hoop has 7, so the next is 8.
    EXPECT_EQ(bars.pointBars[5]->points[0]->name, L"Z5");
    EXPECT_EQ(bars.pointBars[5]->bizType, 1);
    EXPECT_EQ(bars.nextAssistPointNumber, 6);
    EXPECT_EQ(bars.nextAssistLineNumber, 4);
    EXPECT_EQ(bars.nextBarId, 8);

    const zu::IZuSectionLineBar& hoop = *bars.lineBars[0];
    EXPECT_TRUE(hoop.isHoop && hoop.isOuterHoop);
    EXPECT_EQ(hoop.startHookType, zu::HookFromSettings);
    EXPECT_EQ(hoop.lines[3]->name, L"X3");
    // Copies the wide text character by character, which is enough as long as the curve text is
    // plain ASCII.
    const std::string text(hoop.lines[3]->curve.begin(), hoop.lines[3]->curve.end());
    const hxr::CRefPtr<hxr::CGeometry> geometry(hxr::CGeometry::LoadFromStr(text.c_str()));
    // LoadFromStr returns the general geometry type; the cast gives null if the text describes
    // something other than a curve.
    const auto* curve = dynamic_cast<const hxr::CCurve2d*>(geometry.get());
    ASSERT_TRUE(curve);
    EXPECT_EQ(curve->EndPoint(), CVector2d(-170, -255));
}

TEST(SampleMembers, readsRowsTiesAndEndBars)
{
    SampleSections sections;
    const zu::IZuSectionBarData& wall = *modelOf(sections, sample::kAirDefence).barData;
    EXPECT_EQ(wall.covers.size(), 6u);
    EXPECT_FALSE(wall.pointBars[0]->byNumber);
    EXPECT_EQ(wall.pointBars[0]->startEndCode, 3);
    EXPECT_EQ(wall.pointBars[0]->multiFormula, L"(G0|G1|I0)\\(G1|G2|I0)\\L");
    EXPECT_NE(wall.lineBars[0]->kind, 0);
    // The two ids come from "tie": [1, 2] in the file, in that order.
    EXPECT_EQ(wall.lineBars[0]->firstPointBarId, 1);
    EXPECT_EQ(wall.lineBars[0]->secondPointBarId, 2);

    const zu::IZuSectionLineBar& bar = *modelOf(sections, sample::kCustomLine).barData->lineBars[1];
    EXPECT_EQ(bar.startHookType, zu::HookNone);
    // An absent end bar is a cleared flag together with a null pointer. The flag for the other end
    // is asserted first, because endEndBar is dereferenced right after it.
    EXPECT_FALSE(bar.haveStartEnd);
    EXPECT_FALSE(bar.startEndBar);
    ASSERT_TRUE(bar.haveEndEnd);
    EXPECT_EQ(bar.endEndBar->lengthFormula, L"5*d");
    EXPECT_EQ(bar.endEndBar->anchorageLength, 280);
    // The line of an end bar stays unnamed, unlike the hoop's X3.
    EXPECT_EQ(bar.endEndBar->lines[0]->name, L"");
}

TEST_F(SampleFiles, aFileThatIsCutOffChangesNothing)
{
    for (const QString& name : QDir(SampleSections::folder()).entryList({"*.json"})) {
        // The cover is changed from 25 to 26 because isUntouched expects 25: a cover stored before
        // the file was found to be broken would go unnoticed if both were the same.
        const QByteArray whole = contents(name).replace("\"cover\": 25", "\"cover\": 26");
        const int id = QJsonDocument::fromJson(whole).object()["elementId"].toInt();
        // Cuts at 0, 100, 200 and so on, stopping before the last closing brace, because a file
        // cut after it would be complete JSON again.
        for (int size = 0; size < whole.lastIndexOf('}'); size += 100) {
            SCOPED_TRACE(testing::Message() << name.toStdString() << " cut at " << size);
            EXPECT_TRUE(load(whole.left(size)).startsWith("not valid JSON (byte "));
            // Stops at the first leftover, as the same document is used for the following cuts and
            // they would all fail with it.
            ASSERT_TRUE(isUntouched(id));
        }
    }
}

TEST_F(SampleFiles, foreignFilesAreRefused)
{
    struct Case
    {
        const char* name;
        QByteArray contents;
        // Compared as a beginning, since the parser's own wording follows the byte number.
        const char* complaint;
    };
    // The picture needs an explicit length of 16 because it contains zero bytes, which would end a
    // plain string. The nested lists are small enough to reach the parser, which must report them
    // as an error. The last case is one byte above the limit of 16 MiB.
    const Case cases[] = {
        {"empty", "", "not valid JSON (byte 0): "},
        {"a picture", QByteArray("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16), "not valid JSON (byte "},
        {"an empty object", "{}", "not a sample member"},
        {"a list", "[]", "not a sample member"},
        {"deep nesting", QByteArray(100000, '['), "not valid JSON (byte "},
        {"too large", QByteArray(16 * 1024 * 1024 + 1, ' '), "too large for a sample member"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        const QString complaint = load(c.contents);
        EXPECT_TRUE(complaint.startsWith(c.complaint)) << complaint.toStdString();
    }
    QString error;
    // Calls the loader directly, because the fixture's load() would first create the file.
    EXPECT_FALSE(m_members.load(m_folder.filePath("absent.json"), error));
    EXPECT_EQ(error, "absent.json: cannot be read: No such file or directory");
}

TEST_F(SampleFiles, complaintsNameThePlace)
{
    struct Case
    {
        const char* sample;
        const char* text; // is replaced in the sample
        const char* by;
        const char* complaint;
    };
    const char* column = "column-rectangular.json";
    // Places are written as paths with indexes from zero. Point and line bars share one set of
    // ids, so a hoop with id 1 is a duplicate. The highest bar id is 2147483646, which leaves room
    // for the next id in an int. In [1, -1, 12, 4] the complaint is about 12, so -1 is accepted.
    // The circle at 999900 with radius 300 has legal numbers but reaches 1000200, so the extent is
    // checked as well.
    const Case cases[] = {
        {column, "section-member", "section", "not a sample member"},
        {column, "\"version\": 1", "\"version\": 2", "version 2 is not supported, only 1"},
        {column, "\"version\": 1,", "", "version: missing"},
        {column, "\"text\": \"C10@100/200\", ", "", "lineBars[0].text: missing"},
        {column, "\"text\": \"C10@100/200\"", "\"text\": 5", "lineBars[0].text: text expected"},
        {column, "\"outer\": true", "\"otter\": true", "lineBars[0].otter: unknown key"},
        {column, "\"outer\": true", "\"outer\": 1", "lineBars[0].outer: true or false expected"},
        {column, "\"points\": [{\"formula\"", "\"points\": [{\"x\"", "pointBars[0].points[0].x: unknown key"},
        {column, "\"elementType\": 25", "\"elementType\": 99",
         "elementType: 99 is none of 25, 26, 64, 69, 70, 72, 124"},
        {column, "\"elementId\": 101", "\"elementId\": 0", "elementId: 0 is outside 1 to 999999"},
        {column, "\"seismicGrade\": 2", "\"seismicGrade\": 2.5",
         "settings.seismicGrade: whole number expected"},
        {column, "\"id\": 4", "\"id\": 1", "pointBars[3].id: 1 is used twice"},
        {column, "\"id\": 7", "\"id\": 1", "lineBars[0].id: 1 is used twice"},
        {column, "\"id\": 7", "\"id\": 2147483647", "lineBars[0].id: 2147483647 is outside 0 to 2147483646"},
        {column, "[1, 2, 3, 4]", "[1, -1, 12, 4]", "lineBars[0].pointBars[2]: no point bar 12"},
        {column, "[45, 45, 45, 45]", "[45, 45, 45]", "covers: 4 expected, 3 found"},
        {column, "[0, 0], [400, 0], [400, 600]", "[0, 0], [400, 600], [400, 0]",
         "outline: not a legal outline"},
        {column, "[[[0, 0], [400, 0], [400, 600], [0, 600]]]", "[]", "outline: not a legal outline"},
        {column, "[[[0, 0], [400, 0], [400, 600], [0, 600]]]", "[[]]", "outline: not a legal outline"},
        {column, "[0, 0], [400, 0], [400, 600], [0, 600]", "[0, 0], [0, 600], [400, 600], [400, 0]",
         "outline: must run counter-clockwise"},
        {column, "[0, 600]", "[0]", "outline[0][3]: 2 or 3 expected, 1 found"},
        {"air-defence.json", "[0, 0], [0, 300], [1000, 300], [1000, 0]",
         "[0, 0], [1000, 0], [1000, 300], [0, 300]", "outline: must run clockwise"},
        {"air-defence.json", "[41, 41, 41, 41, 41, 41]", "[41, 41, 41, 41]", "covers: 6 expected, 4 found"},
        {"air-defence.json", "[1000, 300]", "[10000000, 300]",
         "outline[0][2][0]: 10000000 is outside -1000000 to 1000000"},
        {"air-defence.json", "[-459, 109]", "[-459, -1000000.5]",
         "pointBars[0].points[0].at[1]: -1000000.5 is outside -1000000 to 1000000"},
        {"column-circular.json", "[300, 300, 300]", "[300, 999900, 300]", "outline: reaches beyond 1000000"},
        {"air-defence.json", "\"tie\": [1, 2]", "\"tie\": [1, 3]", "lineBars[0].tie[1]: no point bar 3"},
        {"column-circular.json", "\"covers\": [45, 45]", "\"covers\": [45]", "covers: 2 expected, 1 found"},
        {"column-circular.json", "[300, 300, 300]", "[300, 300, 0]", "outline: not a legal outline"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.complaint);
        QByteArray json = contents(c.sample);
        // Changes the first occurrence only; replacing by text would change them all. The
        // assertion catches a sample that was edited and no longer contains the text.
        const int position = json.indexOf(c.text);
        ASSERT_GE(position, 0);
        EXPECT_EQ(load(json.replace(position, qstrlen(c.text), c.by)), c.complaint);
        // These are the ids of the three samples used above, so the one just refused is among
        // them.
        EXPECT_TRUE(isUntouched(101) && isUntouched(108) && isUntouched(103));
    }
}

TEST_F(SampleFiles, anIdIsUsedOnce)
{
    const QByteArray column = contents("column-rectangular.json");
    EXPECT_EQ(load(column), "");
    // The second load is refused and the member from the first one stays.
    EXPECT_EQ(load(column), "elementId: 101 is used twice");
    EXPECT_EQ(m_members.members().size(), 1u);

    QByteArray typeTaken = column;
    typeTaken.replace("\"elementId\": 101", "\"elementId\": 102");
    // Id 102 itself is free, but 1000102, which its type would get, is taken. The complaint still
    // names the id from the file.
    m_members.document()->AddElement(
        std::make_unique<pelk::Element>(m_members.document(), pelk::ElementId(1000102)));
    EXPECT_EQ(load(typeTaken), "elementId: 102 is used twice");
}

TEST_F(SampleFiles, aBadFileDoesNotStopTheOthersOfItsFolder)
{
    // With damaged.json between them in name order, eave.json is loaded only if the loader goes on
    // after a refusal.
    for (const char* name : {"column-rectangular.json", "eave.json"})
        ASSERT_TRUE(QFile::copy(SampleSections::folder() + '/' + name, m_folder.filePath(name)));
    QFile bad(m_folder.filePath("damaged.json"));
    ASSERT_TRUE(bad.open(QIODevice::WriteOnly));
    bad.write("{}");
    bad.close();
    EXPECT_EQ(m_members.loadFolder(m_folder.path()), QStringList("damaged.json: not a sample member"));
    EXPECT_EQ(m_members.members().size(), 2u);
    // A missing folder is reported as a complaint of its own, so that it differs from an empty
    // folder.
    EXPECT_EQ(m_members.loadFolder(m_folder.filePath("absent")),
              QStringList("absent: cannot be read: no such folder"));
}

TEST(SampleMembers, outlinesAreStoredInTheDirectionOfTheMemberKind)
{
    // Runs counter-clockwise; the reversed copy below has the same corners clockwise, so each kind
    // of member gets one outline that must be turned.
    const std::vector<CVector2d> corners = {{0, 0}, {400, 0}, {400, 200}, {200, 200}, {200, 400}, {0, 400}};
    const hxr::CPolygon lShape(corners);
    const hxr::CPolygon reversed(std::vector<CVector2d>(corners.rbegin(), corners.rend()));
    hxr::CPolygon circle;
    circle.GetLoop(circle.AddLoop())
        ->AddCurve(new hxr::CArc2d(CVector2d(50, 50), 30, 0, 2 * std::numbers::pi));
    hxr::CPolygon halfDisc; // an arc over its chord
    hxr::CLoop* loop = halfDisc.GetLoop(halfDisc.AddLoop());
    loop->AddCurve(new hxr::CLine2d({0, 0}, {100, 0}));
    // Leads from the end of the chord back to its start. The radius of 50 is half the chord, so
    // the arc is a half circle and the loop is closed.
    loop->AddCurve(new hxr::CArc2d(CVector2d(100, 0), CVector2d(0, 0), 50, hxr::CArc2d::CcwMinor));

    const hxr::CPolygon* const outlines[] = {&lShape, &reversed, &circle, &halfDisc};
    SampleSections sections;
    for (const int id : {sample::kRectangularColumn, sample::kAirDefence}) {
        for (const hxr::CPolygon* outline : outlines) {
            SCOPED_TRACE(testing::Message() << id << ", " << outline->CoedgeCount() << " edges");
            ASSERT_TRUE(sections.members().setOutline(pelk::ElementId(id), *outline));
            const auto stored = outlineOf(*sections.element(id));
            // The sign is 1 for counter-clockwise and -1 for clockwise. The air defence member
            // wants clockwise, as the complaint about its outline in the samples says.
            EXPECT_EQ(stored->GetLoop(0)->ClockSign(), id == sample::kAirDefence ? -1 : 1);
            // The area does not depend on the direction, so it shows that turning kept the shape.
            // The tolerance is for the arcs.
            EXPECT_NEAR(stored->Area(), outline->Area(), 1e-6);
            EXPECT_EQ(stored->IsCircle(), outline->IsCircle());
        }
    }
}

TEST(SampleMembers, outlinesNeedAMemberAndEdges)
{
    SampleSections sections;
    hxr::CPolygon emptyLoop;
    emptyLoop.AddLoop();
    const hxr::CPolygon square(std::vector<CVector2d>{{0, 0}, {100, 0}, {100, 100}, {0, 100}});
    EXPECT_FALSE(sections.members().setOutline(pelk::ElementId(sample::kEave), emptyLoop));
    EXPECT_FALSE(sections.members().setOutline(pelk::ElementId(999), square));
    // The refused outline must not have replaced the stored one.
    EXPECT_EQ(outlineOf(*sections.element(sample::kEave))->CoedgeCount(), 6);
}
