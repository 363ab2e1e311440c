// The elevations of a member: two numbers and a label, which are stored as one text, and the texts of its top
// and bottom.
// Only hosts call getElevationInfo.

#pragma once

#include <QString>

struct ZuSBEElevationInfo
{
    ZuSBEElevationInfo() = default;
    ZuSBEElevationInfo(const QString& topText, const QString& bottomText) : top(topText), bottom(bottomText)
    {
    }

    void clear() { *this = {}; }

    QString getElevationInfo() const;           // "1.5;-2;label"
    void setElevationInfo(const QString& text); // a text of any other form changes nothing
    void setElevationInfo(double firstValue, double secondValue, const QString& labelText);
    void setElevationLabelText(const QString& text) { label = text; }
    void setTopAndBotmElev(const QString& topText, const QString& bottomText);

    double first = 0; // together the place of the elevation label
    double second = 0;
    QString label;
    QString top; // may name a level: "层顶标高"
    QString bottom;
};
