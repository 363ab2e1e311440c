// Stream records of selectable objects as bytes, whole and damaged.

#pragma once

#include "Common/KMemoryStream.h"
#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"

#include <QByteArray>
#include <QList>

inline QByteArray savedRecord(const ZuSBESelectableObj& object)
{
    KMemoryStream stream;
    object.saveToStream(&stream);
    return stream.data();
}

inline bool loadRecord(ZuSBESelectableObj& object, const QByteArray& record)
{
    KMemoryStream stream;
    stream.write(record);
    stream.reset();
    return object.loadFromStream(&stream);
}

// Reads the record cut off after every byte, whole at last. The lengths that were accepted; -1 stands for one
// that was refused and yet changed the object.
inline QList<int> acceptedLengths(ZuSBESelectableObj& object, const QByteArray& record)
{
    const QByteArray before = savedRecord(object);
    QList<int> lengths;
    for (int length = 0; length <= record.size(); ++length) {
        if (loadRecord(object, record.left(length)))
            lengths.append(length);
        else if (savedRecord(object) != before)
            lengths.append(-1);
        loadRecord(object, before);
    }
    return lengths;
}
