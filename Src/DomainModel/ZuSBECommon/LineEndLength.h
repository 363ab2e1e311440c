// The length of the straight bar at the end of a line bar, as the user types it: "300", "10*d", "1.2*la".
// Which forms are accepted depends on the kind of member. A refused text leaves text and record as they were.

#pragma once

#include "Rebar/ZuRebarTypes.h"

#include <QString>

struct RUVEndElementData
{
    static constexpr double kNoAnchorage = -1;

    // From the caller, in mm.
    double diameter = 0;
    double la = 0;  // anchorage length: "la", "lab", "labe"
    double lae = 0; // seismic anchorage length: "lae"; in civil air defence "laf"

    // From the check.
    QString formula; // the text in its normal form
    double length = 0;
};

// By the rules of the member's kind. The message tells the accepted forms of a refused text.
bool checkIsvalidAndGetParams(QString& text, RUVEndElementData& data, EnElmentType elementType,
                              QString& message);

bool checkColumnIsvalidAndGetParams(QString& text, RUVEndElementData& data); // blanks do not matter
bool endScaleValidate(QString& text, RUVEndElementData& data); // of columns; with blanks refused
bool checkRFIsvalidAndGetParams(const QString& text, RUVEndElementData& data);
bool checkDEFIsvalidAndGetParams(const QString& text, RUVEndElementData& data); // all other kinds
