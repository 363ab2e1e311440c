// Numbers and sums in texts: elevations, lengths, labels. What can't be read gives an empty text, 0 or false.

#pragma once

#include <QString>
#include <QStringList>

// Calculates "25+20/2+8". The value is 0 when that fails; names are not known.
bool parserFormula(const QString& formula, double& value, bool rounded);

// Adds to the number in an elevation: "ht-30" and 10 give "ht-20", "12.5" and 0.25 give "12.75".
QString addValueToString(const QString& elevation, double value, bool& ok);

// All digits and points of a text that begins with a digit, also those behind letters: "12ab3" gives "123".
QString getNumber(const QString& text);

bool checkOperator(const QString& text);                      // it is a sum: there is a "+" or "-"
void analysisStr(const QString& text, QStringList& summands); // without their signs

QString trimPolyLabTextValue(const QString& text); // a size as a whole number, halves upward; "H" stays
