// How a bar description of either bar model takes a text over.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"

class TBaseBarInfo;

inline const QString kTextBeforeAny = "1C30"; // of a description without a grammar object

// On success the text is in its normal form. A refused text leaves the grammar object as it was; the error is for
// the user and may stay untouched.
bool readDescription(TBaseBarInfo& grammar, QString& text, QString& error);

// Reads the record with read(record, error), and the former one again when that fails and restore is set.
template <class Read>
bool readOrRestore(ZuSBEBarInfoRecord& record, ZuSBEBarInfoRecord former, QString& error, bool restore,
                   const Read& read)
{
    if (read(record, error))
        return true;
    if (restore) {
        QString ignored; // the error tells about the typed text
        read(former, ignored);
    }
    return false;
}
