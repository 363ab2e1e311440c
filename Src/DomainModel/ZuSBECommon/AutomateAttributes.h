// Attributes of the section as a text, "[key=value][key=value]", and the file in which other programs find them.
// Only hosts call addItemToStr and writeAutomateAttributeToFile.

#pragma once

#include <QString>

void addItemToStr(const QString& key, const QString& value, QString& attributes);

// As the only line of "Automatedata.txt" in the application's folder.
void writeAutomateAttributeToFile(const QString& attributes);
