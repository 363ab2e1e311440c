// Root of every object that holds a bar description.

#pragma once

#include <QString>

class IBaseBarInfo
{
public:
    virtual ~IBaseBarInfo() = default;

    virtual QString toString() const = 0; // in normal form, empty without a description
};
