/*
 * Loads and saves the descriptions of point bars and line bars as two records in one binary file,
 * which the kind of element selects. The records have no marks between them: the reader relies on
 * the order in which the writer puts them, so writeHistory and readHistory must change together.
 */
#include "DomainModel/ZuSBECommon/ZuBarKindHistory.h"

#include "Common/VSRPath.h"

#include <QDataStream>
#include <QFile>
#include <QSaveFile>

namespace {

const char* historyFile(EnElmentType elementType)
{
    switch (elementType) {
    case Elment_Column:
    case Elment_Column2:
        return "RUVColumn.dat";
    case Elment_Eave:
        return "Eave.dat";
    case Elment_Parapet:
        return "Parapet.dat";
    case Elment_Coping:
        return "Coping.dat";
    case Elment_CustomLine:
        return "CustomLine.dat";
    case Elment_RF:
        return "RF.dat";
    // All other kinds share this file, so each overwrites what another has stored.
    default:
        return "XXX.dat";
    }
}

void writeHistory(QDataStream& stream, const ZuBarKindHistory& history)
{
    // A QStringList is streamed as its length and then its texts. That length is the storedCount
    // of readHistory; history.count itself is not written.
    stream << history.name << history.texts << history.currentText;
}

// False at the end of a damaged file. The stored number of texts is not trusted.
bool readHistory(QDataStream& stream, ZuBarKindHistory& history)
{
    const auto isOk = [&] { return stream.status() == QDataStream::Ok; };

    qint32 storedCount = 0;
    stream >> history.name >> storedCount;
    // Texts are read one by one, so a count that is too large ends with the stream and what was
    // read before stays.
    while (isOk() && history.count < storedCount) {
        QString text;
        stream >> text;
        if (isOk())
            history.texts += text;
        history.count = history.texts.size();
    }
    if (!isOk() || storedCount < 0)
        return false;
    stream >> history.currentText;
    return isOk();
}

} // namespace

void readBarKindHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars, EnElmentType elementType)
{
    // Emptied before the file is opened, so that nothing of another kind of element remains when
    // there is no file.
    for (ZuBarKindHistory* history : {&pointBars, &lineBars})
        *history = {history->name, 0, {}, {}};

    QFile file(exePath() + historyFile(elementType));
    if (!file.open(QIODevice::ReadOnly))
        return;
    QDataStream stream(&file);
    // After a damaged first record the start of the second is unknown, so the line bars are not
    // read then.
    readHistory(stream, pointBars) && readHistory(stream, lineBars);
}

void writeBarKindHistory(const ZuBarKindHistory& pointBars, const ZuBarKindHistory& lineBars,
                         EnElmentType elementType)
{
    QSaveFile file(exePath() + historyFile(elementType)); // another editor never reads half a file
    if (!file.open(QIODevice::WriteOnly))
        return;
    QDataStream stream(&file);
    writeHistory(stream, pointBars);
    writeHistory(stream, lineBars);
    // The former file stays in place until here; without commit QSaveFile drops what was written.
    file.commit();
}
