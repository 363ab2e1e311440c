// How an object of the section is stored: as a JSON text and as a record of an object stream.
// Classes that implement it declare their own virtual destructor; nothing is deleted through this interface.

#pragma once

#include <QString>

class KMemoryStream;

class IZuPersistent
{
public:
    virtual QString toJsonString() const = 0;
    virtual bool fromJsonString(QString& json) = 0; // false, and unchanged, on a damaged text
    virtual void saveToStream(KMemoryStream* stream) const = 0;

protected:
    ~IZuPersistent() = default;
};
