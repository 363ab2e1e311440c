// Applies a length that was typed into the label of an end bar. Keeps nothing.

#pragma once

#include "DomainModel/ZuSBECommon/LineEndLength.h"

class ZuSBELineBarEO;
class ZuSBELineEndBarEO;

class ZuSBELineEndLabelEditRule
{
public:
    // "0", and any other text that gives no length, deletes the end bar. A refused text changes nothing; the error
    // is for the user.
    static bool editLineEndBar(QString text, RUVEndElementData& data, EnElmentType elementType,
                               ZuSBELineBarEO* lineBar, ZuSBELineEndBarEO* endBar, QString& errorText);
};
