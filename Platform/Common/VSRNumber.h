// Numbers: reading, writing, rounding, comparing. The decimal point is "." whatever the system's locale.
// Written numbers become parts of formulas and keys: one number always gives the same text.

#pragma once

#include <QString>

// The form only: a number that is too large for an int still counts.
bool isInt(const QString& text);
// True exactly when strToFloatDef reads the text.
bool isNumeric(const QString& text);

int strToInt(const QString& text); // whole numbers only, else 0: never divide by it untested
int strToIntDef(const QString& text, int def);
double strToFloat(const QString& text); // 0 when it is none
double strToFloatDef(const QString& text, double def);

QString intToStr(qint64 value);
QString floatToStr(double value); // "6.25", "20", "0.00001": no exponent, no trailing zeros, no "-0"
// The picture is "0", optionally with "." and one "#" for each allowed decimal: "0.###".
QString formatFloat(const QString& picture, double value);

qint64 iround(double value); // halves away from zero
int itrunc(double value);    // toward zero

// -1 or 1 when a lies below or above b by more than the tolerance, else 0: bars that just touch are equal.
int compareValue(double a, double b, double tolerance);
bool sameValue(double a, double b, double tolerance);
bool isZero(double value, double tolerance);

double arcSin(double value); // plus or minus half pi outside -1 to 1
