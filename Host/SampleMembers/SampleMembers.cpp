/*
 * Fills one document with sample members read from JSON files. A file passes a size limit, then
 * MemberFile::read, then a test that its ids are free; only after that does addMember change
 * anything, so a refused file leaves the document and the list as they were. Each member brings a
 * type and a family whose ids are derived from its own, and a floor in the floor settings manager.
 * The document owns the elements, while m_members remembers which of them are members and in what
 * order they came.
 */
#include "SampleMembers/SampleMembers.h"

#include "Common/VSRNumber.h"
#include "Modeling/IParameter.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/IZuSectionBarModel.h"
#include "Rebar/OutlineProfile.h"
#include "Rebar/ZuRebarProjectSetting.h"
#include "SampleMembers/MemberFile.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <algorithm>
#include <memory>
#include <utility>

namespace {

constexpr qint64 kLargestFile = 16 * 1024 * 1024;

// What belongs to a member has the member's id plus one of these.
constexpr std::int64_t kTypeOffset = 1000000;
constexpr std::int64_t kFamilyOffset = 2000000;
constexpr std::int64_t kFloorOffset = 3000000;

// Member 5 gets type 1000005, family 2000005 and floor 3000005.
pelk::ElementId offsetId(const pelk::ElementId& id, std::int64_t offset)
{
    return pelk::ElementId(id.AsInt64() + offset);
}

std::optional<QByteArray> readBytes(const QString& fileName, QString& complaint)
{
    QFile file(fileName);
    QByteArray bytes;
    // One byte beyond the limit is enough to tell a file of exactly 16777216 bytes, which passes,
    // from a larger one, without reading the rest.
    if (file.open(QIODevice::ReadOnly))
        bytes = file.read(kLargestFile + 1);
    // The error state covers a failed open as well as a failed read.
    if (file.error() != QFileDevice::NoError)
        complaint = "cannot be read: " + file.errorString();
    else if (bytes.size() > kLargestFile)
        complaint = "too large for a sample member";
    else
        return bytes;
    return std::nullopt;
}

std::unique_ptr<pelk::ElementParameters> typeParameters(const MemberFile& file)
{
    auto parameters = std::make_unique<pelk::ElementParameters>();
    parameters->Set(GetParamDef_TypeConcreteStrengthGradeBuiltInParameter(), file.concreteGrade);
    return parameters;
}

std::unique_ptr<pelk::ElementParameters> memberParameters(const MemberFile& file,
                                                          const pelk::ElementId& floor)
{
    auto parameters = std::make_unique<pelk::ElementParameters>();
    parameters->Set(GetParamDef_ZuCalculationSettingParameter(), file.calculation);
    parameters->Set(GetParamDef_KZGradeBuiltInParameter(), file.seismicGrade);
    parameters->Set(GetParamDef_BuildingStoreyBuiltInParameter(), floor);
    return parameters;
}

// The caller must have made sure with isFree that the ids are unused.
void addMember(pelk::Document& document, const MemberFile& file)
{
    const pelk::ElementId id(file.elementId);
    const pelk::ElementId floor = offsetId(id, kFloorOffset);
    // The cover goes only to the floor settings; the member finds them through the floor id among
    // its parameters.
    zu::IZuFloorSettingsMgr::Get()->SetFloor(&document, floor.AsInt64(), {file.seismicGrade, file.cover});

    auto type = std::make_unique<pelk::Element>(&document, offsetId(id, kTypeOffset));
    type->SetParameters(typeParameters(file));
    auto family = std::make_unique<pelk::Family>(&document, offsetId(id, kFamilyOffset));
    family->SetProfile(file.profile);
    auto member = std::make_unique<pelk::FamilyInstance>(&document, id, file.elementType);
    member->SetParameters(memberParameters(file, floor));
    // The raw pointers stay good after the moves below: these hand over ownership, but the objects
    // keep their addresses.
    member->SetType(type.get());
    member->SetFamily(family.get());

    document.AddElement(std::move(type));
    document.AddElement(std::move(family));
    document.AddElement(std::move(member));
    zu::IZuSectionBarModel::Set(&document, id, file.model);
}

} // namespace

bool SampleMembers::load(const QString& fileName, QString& error)
{
    QString complaint;
    const std::optional<QByteArray> bytes = readBytes(fileName, complaint);
    const std::optional<MemberFile> file = bytes ? MemberFile::read(*bytes, complaint) : std::nullopt;
    if (file && !isFree(pelk::ElementId(file->elementId)))
        complaint = "elementId: " + intToStr(file->elementId) + " is used twice";
    // An empty complaint guarantees that the file holds a value, because each step that returns
    // nothing leaves a complaint.
    if (!complaint.isEmpty()) {
        error = QFileInfo(fileName).fileName() + ": " + complaint;
        return false;
    }
    addMember(m_document, *file);
    m_members.push_back({file->name, pelk::ElementId(file->elementId)});
    return true;
}

QStringList SampleMembers::loadFolder(const QString& folder)
{
    const QDir directory(folder);
    if (!directory.exists())
        return {directory.dirName() + ": cannot be read: no such folder"};
    QStringList errors;
    // The order by name makes loading repeatable: of two files with the same id the first by name
    // wins. A refused file doesn't stop the others.
    for (const QFileInfo& file : directory.entryInfoList({"*.json"}, QDir::Files, QDir::Name)) {
        QString error;
        if (!load(file.filePath(), error))
            errors.append(error);
    }
    return errors;
}

// With member 5 loaded, a file with id 1000005 is refused too, since the type of member 5 has that
// id.
bool SampleMembers::isFree(const pelk::ElementId& id) const
{
    return !m_document.GetElement(id) && !m_document.GetElement(offsetId(id, kTypeOffset)) &&
           !m_document.GetElement(offsetId(id, kFamilyOffset));
}

// The ids of types and families give null here, although the document knows them.
pelk::IElement* SampleMembers::element(const pelk::ElementId& id) const
{
    const auto isIt = [&id](const Item& item) { return item.id == id; };
    return std::any_of(m_members.begin(), m_members.end(), isIt) ? m_document.GetElement(id) : nullptr;
}

std::vector<SampleMembers::Item> SampleMembers::membersById() const
{
    // Sorts a copy, because members() promises the order of loading.
    std::vector<Item> sorted = m_members;
    std::ranges::sort(sorted, {}, [](const Item& member) { return member.id.AsInt64(); });
    return sorted;
}

bool SampleMembers::setOutline(const pelk::ElementId& id, const hxr::CPolygon& outline)
{
    const pelk::IElement* member = element(id);
    return member && storeOutline(*member, outline);
}
