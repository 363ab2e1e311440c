/*
 * Appends pairs to the caller's text and replaces the file's content with such a text in UTF-8. If
 * the file can't be opened, nothing is written or reported.
 */
#include "DomainModel/ZuSBECommon/AutomateAttributes.h"

#include "Common/VSRPath.h"
#include "Common/VSRText.h"

#include <QFile>

void addItemToStr(const QString& key, const QString& value, QString& attributes)
{
    attributes += format("[%1=%2]", key, value);
}

void writeAutomateAttributeToFile(const QString& attributes)
{
    QFile file(exePath() + "Automatedata.txt");
    if (file.open(QIODevice::WriteOnly))
        file.write(attributes.toUtf8() + '\n');
}
