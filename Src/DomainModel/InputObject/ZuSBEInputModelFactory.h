// Reads the input model of a member from its element, and translates the levels that elevation texts name.
// Only hosts call getBHSidePicID, getSectionPolyID and getValueByPolyID.

#pragma once

#include "DomainModel/InputObject/ZuSBEAllPointBarInputModel.h"

#include <memory>
#include <string>

namespace pelk {
class IElement;
}

class ZuSBEInputModelFactory
{
public:
    // The bar texts stay empty.
    static std::unique_ptr<ZuSBEAllPointBarInputModel> createInputModel(const pelk::IElement* element);
    static bool createSectionInfo(const pelk::IElement* element, ZuSBESectionInfo& info);
    static double getProtectiveThickness(const pelk::IElement* element); // 0 without a document

    // The hoops of an element are not read from it.
    static bool createHoopBarInfo(const pelk::IElement*, ZuSBEHoopBarDTO&) { return true; }
    // The limbs of a hoop text: "C10@100/200(4*3)" has 4 and 3. A text without limbs changes nothing.
    static void fillHoopBarLimInfo(const QString& hoopText, ZuSBEHoopBarLimpDTO& limbs);
    static void fillHoopBarLimInfo(const pelk::IElement*, const QString& hoopText, ZuSBEHoopBarLimpDTO& limbs)
    {
        fillHoopBarLimInfo(hoopText, limbs);
    }
    // The same for the hoops of an element; without one, and with the flag set, nothing is read.
    static void getBHSidePicID(const pelk::IElement* element, const QString& hoopText,
                               ZuSBEHoopBarLimpDTO& limbs, bool keepLimbs);

    static int
    getSectionPolyID(EnElmentType elementType); // where the host keeps parametric sections of the kind
    static QString getValueByPolyID(const wchar_t* key, int polygonID, const pelk::IElement* element);

    static void replaceElevString(QString& top, QString& bottom); // level names become codes: "Ht"
    // "ht" in top and bottom becomes the level's name, in the label "Ht".
    static void translateFromPropToVector(QString& label, QString& top, QString& bottom);
};
