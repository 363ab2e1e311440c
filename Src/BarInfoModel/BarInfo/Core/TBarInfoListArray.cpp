/*
 * Turns full-width commas and brackets into plain ones before the base splits at ','.
 */
#include "BarInfoModel/BarInfo/Core/TBarInfoListArray.h"

void TBarInfoListArray::parseString(QStringView text, int version)
{
    QString plain = text.toString();
    plain.replace(u'，', u',').replace(u'（', u'(').replace(u'）', u')');
    TJoinedBarInfos::parseString(plain, version);
}
