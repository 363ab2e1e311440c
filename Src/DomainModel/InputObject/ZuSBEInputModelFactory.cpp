/*
 * Reads a host element into an input model: kind, cover, outline with its measures, and elevation
 * texts with their level codes translated. createInputModel is the way in and calls the readers
 * for each part. The remaining functions stand by themselves: they take limb counts out of a hoop
 * text, choose a polygon id by kind of element, or look up a label text by such an id. Nothing is
 * kept between calls; settings and diagram records come from the host's managers.
 */
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"

#include "Common/VSRNumber.h"
#include "Common/VSRText.h"
#include "DomainModel/ZuSBECommon/BarText.h"
#include "DomainModel/ZuSBECommon/ElementType.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/SectionOutline.h"
#include "Modeling/IElement.h"
#include "Rebar/IZuFloorSettingsMgr.h"
#include "Rebar/ZuParamDiagramDatabaseManager.h"
#include "StaticTexts/ElevationCodes.h"

#include <algorithm>
#include <string_view>

namespace {

constexpr int kColumnSectionPolyID = 170;
constexpr int kOtherSectionPolyID = 534;
constexpr int kElementSectionTag = 64;
constexpr std::wstring_view kLabelInfoKey = L"LabelInfo";

// The member pointers choose which form is replaced by which. Codes are applied in table order,
// each to the result of the one before, so the order of ELEVATION_CODES can affect the text.
void replaceCodes(QString& text, QString ElevationCode::*from, QString ElevationCode::*to)
{
    for (const ElevationCode& code : ELEVATION_CODES)
        text = stringReplace(text, code.*from, code.*to);
}

// "4*3": four limbs along the width, three along the height.
void readLimbCounts(const QString& limb, ZuSBEHoopBarLimpDTO& limbs)
{
    const QStringList counts = limb.split('*');
    // Both counts are checked before either is written, so "4*x" or "4*3*2" leaves the former pair
    // whole.
    if (counts.size() != 2 || !isInt(counts[0]) || !isInt(counts[1]))
        return;
    limbs.limbCountB = strToInt(counts[0]);
    limbs.limbCountH = strToInt(counts[1]);
}

} // namespace

std::unique_ptr<ZuSBEAllPointBarInputModel>
ZuSBEInputModelFactory::createInputModel(const pelk::IElement* element)
{
    auto model = std::make_unique<ZuSBEAllPointBarInputModel>();
    model->setElementType(zu::RebarUtil::GetElementType(element));
    model->setProtectThickness(getProtectiveThickness(element));
    // The result is not needed: an element without an outline still gives a model, with its
    // section info as first made.
    createSectionInfo(element, model->getSectionInfo());

    ZuSBEElevationInfo& elevation = model->getElevationInfo();
    elevation.setTopAndBotmElev(ELEV_CODE_STOREY_TOP.name, ELEV_CODE_STOREY_TOP.name);
    translateFromPropToVector(elevation.label, elevation.top, elevation.bottom);
    return model;
}

bool ZuSBEInputModelFactory::createSectionInfo(const pelk::IElement* element, ZuSBESectionInfo& info)
{
    if (!element)
        return false;
    const hxr::CRefPtr<hxr::CPolygon> outline(creatPolyFromProp(element));
    if (missing(outline, "ipSecitonPoly为空"))
        return false;

    const hxr::CBox2<double> box = outline->Box();
    info = ZuSBESectionInfo(outline, SectionIrregular, itrunc(box.Width()), itrunc(box.Height()), {});
    // Set after the assignment, which replaces the whole info and would overwrite an earlier tag.
    info.tag = kElementSectionTag;
    return true;
}

double ZuSBEInputModelFactory::getProtectiveThickness(const pelk::IElement* element)
{
    if (missing(element, "pElement为空!") || missing(element->GetDocument(), "pDoc为空!"))
        return 0;
    return zu::ZuAnchorJointSettingUtils::GetFirstFloorProtectiveCoat(
        zu::IZuFloorSettingsMgr::Get()->GetFloor(element), element->GetDocument());
}

// A text without limbs leaves the former ones in place. Otherwise the limb text is taken even if
// no two counts can be read from it.
void ZuSBEInputModelFactory::fillHoopBarLimInfo(const QString& hoopText, ZuSBEHoopBarLimpDTO& limbs)
{
    const QString limb = ZuSBECommon::getLimb(hoopText);
    if (limb.isEmpty())
        return;
    limbs.limb = limb;
    readLimbCounts(limb, limbs);
}

void ZuSBEInputModelFactory::getBHSidePicID(const pelk::IElement* element, const QString& hoopText,
                                            ZuSBEHoopBarLimpDTO& limbs, bool keepLimbs)
{
    if (element && !keepLimbs)
        fillHoopBarLimInfo(hoopText, limbs);
}

int ZuSBEInputModelFactory::getSectionPolyID(EnElmentType elementType)
{
    return isColumnElementType(elementType) ? kColumnSectionPolyID : kOtherSectionPolyID;
}

QString ZuSBEInputModelFactory::getValueByPolyID(const wchar_t* key, int polygonID,
                                                 const pelk::IElement* element)
{
    // The key is compared by its characters, not by its address. Null has to be ruled out first,
    // because the comparison reads the text.
    if (!key || key != kLabelInfoKey || isRFElement(element))
        return {};

    const auto& records = zu::ZuParamDiagramDatabaseManager::Get()->GetAllParamPolyRecords();
    const auto hasID = [polygonID](const auto& record) { return record && record->polyId == polygonID; };
    // Demands exactly one record: an id that occurs twice gives an empty text rather than the
    // first match. The search below therefore always finds its record.
    if (std::ranges::count_if(records, hasID) != 1)
        return {};
    return QString::fromStdWString((*std::ranges::find_if(records, hasID))->labelText);
}

void ZuSBEInputModelFactory::replaceElevString(QString& top, QString& bottom)
{
    replaceCodes(top, &ElevationCode::name, &ElevationCode::upper);
    replaceCodes(bottom, &ElevationCode::name, &ElevationCode::upper);
}

// Top and bottom go from the lower form to the name, the form that replaceElevString starts from.
// The label goes straight to the upper form.
void ZuSBEInputModelFactory::translateFromPropToVector(QString& label, QString& top, QString& bottom)
{
    replaceCodes(top, &ElevationCode::lower, &ElevationCode::name);
    replaceCodes(bottom, &ElevationCode::lower, &ElevationCode::name);
    replaceCodes(label, &ElevationCode::lower, &ElevationCode::upper);
}
