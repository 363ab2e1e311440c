/*
 * Saves the manager's covers, formulas, guide, side and assist objects to streams and loads them
 * again, and writes covers and formulas as tagged text. A list is stored as a count and its
 * entries; guide points and assist objects have their next number in front of that. The loaders
 * rewind the stream and take a list whole or leave it empty, so a stream that is cut off does not
 * give half a list. Guide lines and guide points are entered in the lookups once their lists are
 * complete.
 */
#include "DomainModel/BarContainer/Outline/ZuSBEPolyManager.h"

#include "Common/KMemoryStream.h"
#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBECommon/ShortText.h"

#include <cmath>
#include <cstdint>

namespace {

constexpr int kMostRecords = 100000; // those of assist objects have no bytes: the stream sets them no end
constexpr int kHighestID = 1 << 30;  // leaves room to count on
constexpr int kCoverDigits = 6;

const QString kCoversTag = "SBEBHCs";
const QString kCoverTag = "BHCs";
const QString kFormulaTag = "SBEBHCsFormula"; // of the list and of each entry

// The default argument is evaluated at the call, so missing() is given the place in the loader and
// not one in this helper.
bool seekStart(KMemoryStream* stream, std::source_location where = std::source_location::current())
{
    return !missing(stream, "pStream为空", where) && stream->seek(0);
}

bool readNextID(KMemoryStream& stream, int& nextID)
{
    int id = 0;
    // The caller's number is set only after the test, so a refused one leaves it as it was.
    // 1073741824 is still accepted, 1073741825 is not.
    if (!readValue(stream, id) || id < 0 || id > kHighestID)
        return false;
    nextID = id;
    return true;
}

// A count and that many entries, or nothing at all.
template <class Entry, class Read>
std::vector<Entry> readList(KMemoryStream& stream, Read read)
{
    int count = 0;
    // A negative count passes here, but the loop below then never runs and the result is empty as
    // well.
    if (!readValue(stream, count) || count > kMostRecords)
        return {};
    std::vector<Entry> entries;
    // The vector grows with what is really read instead of reserving by the count. One bad entry
    // drops them all: a count of 3 with two whole entries gives an empty list.
    while (int(entries.size()) < count) {
        if (!read(entries.emplace_back()))
            return {};
    }
    return entries;
}

// Tells whether an object must find bytes in the stream. Where objects are stored without any, the
// end of the stream is a normal place for them.
enum class Record { HasBytes, Empty };

template <class Object, class... Arguments>
void readObjects(KMemoryStream& stream, Record record, OwningList<Object>& objects, Arguments... arguments)
{
    const auto read = [&](std::unique_ptr<Object>& object) {
        // The arguments serve every object of the list, so they must not be moved from here.
        object = std::make_unique<Object>(arguments...);
        // A count of 3 with nothing behind it is a whole list of three for Record::Empty, but a
        // cut-off one for Record::HasBytes.
        return (record == Record::Empty || !stream.atEnd()) && object->loadFromStream(&stream);
    };
    // The objects are handed over only after the whole list has been read, so a failure adds none
    // of them.
    for (std::unique_ptr<Object>& object : readList<std::unique_ptr<Object>>(stream, read))
        objects.add(std::move(object));
}

template <class Object>
void writeObjects(KMemoryStream& stream, const OwningList<Object>& objects)
{
    writeValue(stream, objects.size());
    for (const Object* object : objects)
        object->saveToStream(&stream);
}

template <class Object>
void writeNumberedObjects(KMemoryStream* stream, int nextID, const OwningList<Object>& objects)
{
    if (!stream)
        return;
    // The number goes before the count because the loaders call readNextID before they read the
    // list.
    writeValue(*stream, nextID);
    writeObjects(*stream, objects);
}

bool holdsShortText(KMemoryStream& stream)
{
    // Peeking leaves the position alone, so the string can still be read from its length byte on.
    const QByteArray count = stream.peek(1);
    // The available bytes include the length byte itself, hence the strict comparison: a length of
    // 5 needs 6 bytes, and with 5 the text is cut off. The cast keeps lengths from 128 on from
    // turning negative where char is signed.
    return !count.isEmpty() && std::uint8_t(count[0]) < stream.bytesAvailable();
}

// "SBEBHCs={[BHCs1=25^BHCs2=30^]}"
QString taggedList(const QString& listTag, const QString& entryTag, const std::vector<QString>& entries)
{
    QString text;
    // Entries are numbered from 1 and each is closed by '^', the last one too. Without entries the
    // result is the list tag with "={[]}".
    for (size_t i = 0; i < entries.size(); ++i)
        text += entryTag + QString::number(i + 1) + '=' + entries[i] + '^';
    return listTag + "={[" + text + "]}";
}

} // namespace

void ZuSBEPolyManager::saveBHCsToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    // readList takes the count as an int, so it has to be written as one; size_t is often wider.
    writeValue(*stream, int(m_bhcs.size()));
    for (const double cover : m_bhcs)
        writeValue(*stream, cover);
}

bool ZuSBEPolyManager::loadBHCsFromStream(KMemoryStream* stream)
{
    if (!seekStart(stream))
        return false;
    // An infinite cover or a NaN spoils the list just as a cut-off stream does. The old covers are
    // replaced even then; they stay only if the stream is null or cannot be rewound.
    m_bhcs = readList<double>(
        *stream, [&](double& cover) { return readValue(*stream, cover) && std::isfinite(cover); });
    // A list that was saved empty also counts as not loaded.
    return !m_bhcs.empty();
}

void ZuSBEPolyManager::saveBHCsFormulaToStream(KMemoryStream* stream) const
{
    if (missing(stream, "pStream为空"))
        return;
    writeValue(*stream, int(m_bhcsFormula.size()));
    for (const QString& formula : m_bhcsFormula)
        saveStringToStream(stream, formula);
}

bool ZuSBEPolyManager::loadBHCsFormulaFromStream(KMemoryStream* stream)
{
    if (!seekStart(stream))
        return false;
    m_bhcsFormula = readList<QString>(*stream, [&](QString& formula) {
        // Checked before the string is taken, while the length byte is still next. If the check
        // fails, the string read here is dropped with the rest of the list.
        const bool isWhole = holdsShortText(*stream);
        formula = getStringFromStream(stream);
        return isWhole;
    });
    // Noted before the formulas are completed, so that those filled in for an empty stream do not
    // count as read.
    const bool isRead = !m_bhcsFormula.empty();
    // A stream of size zero has not even a count. The formulas are then completed with the help of
    // m_bhcs, so the covers should be loaded before them.
    if (stream->size() == 0)
        completeFormulas(m_bhcs, m_bhcsFormula);
    return isRead;
}

void ZuSBEPolyManager::saveGuildLinesToStream(KMemoryStream* stream) const
{
    if (!missing(stream, "pStream为空"))
        writeObjects(*stream, m_guildLines);
}

void ZuSBEPolyManager::loadGuildLinesFromStream(KMemoryStream* stream)
{
    // The lookups hold plain pointers to the lines, so they are emptied along with the list. This
    // happens before the stream is tested: a null stream leaves no guide lines.
    m_nameToLine.clear();
    m_formulaToLine.clear();
    m_guildLines.clear();
    if (seekStart(stream))
        readObjects(*stream, Record::HasBytes, m_guildLines);
    for (ZuGuildLine* line : m_guildLines)
        registerLine(line);
}

void ZuSBEPolyManager::saveGuildPointsToStream(KMemoryStream* stream) const
{
    writeNumberedObjects(stream, m_guildPointID, m_guildPoints);
}

void ZuSBEPolyManager::loadGuildPointsFromStream(KMemoryStream* stream)
{
    m_nameToPoint.clear();
    m_formulaToPoint.clear();
    m_guildPoints.clear();
    // The number stands first in the stream, so it is taken over even if the container is missing
    // and the points are left out.
    if (seekStart(stream) && readNextID(*stream, m_guildPointID) &&
        !missing(m_pBarContainer, "m_pBarContainer为空"))
        readObjects(*stream, Record::HasBytes, m_guildPoints, elementType());
    for (ZuGuildPoint* point : m_guildPoints)
        registerPoint(point);
}

void ZuSBEPolyManager::saveSideLinesToStream(KMemoryStream* stream) const
{
    if (!missing(stream, "pStream为空"))
        writeObjects(*stream, m_sideLines);
}

void ZuSBEPolyManager::loadSideLinesFromStream(KMemoryStream* stream)
{
    m_sideLines.clear();
    if (seekStart(stream))
        readObjects(*stream, Record::HasBytes, m_sideLines);
}

void ZuSBEPolyManager::saveAssistLinesToStream(KMemoryStream* stream) const
{
    writeNumberedObjects(stream, m_assistLineID, m_assistLines);
}

// Assist objects come back without a formula, so none is found by one: it would answer for a missing operand.
void ZuSBEPolyManager::loadAssistLinesToStream(KMemoryStream* stream)
{
    deleteAssistLines();
    if (seekStart(stream) && readNextID(*stream, m_assistLineID))
        readObjects(*stream, Record::Empty, m_assistLines);
}

void ZuSBEPolyManager::saveAssistPointsToStream(KMemoryStream* stream) const
{
    writeNumberedObjects(stream, m_assistPointID, m_assistPoints);
}

void ZuSBEPolyManager::loadAssistPointsToStream(KMemoryStream* stream)
{
    deleteAssistPoints();
    if (seekStart(stream) && readNextID(*stream, m_assistPointID) &&
        !missing(m_pBarContainer, "m_pBarContainer为空"))
        readObjects(*stream, Record::Empty, m_assistPoints, elementType());
}

QString ZuSBEPolyManager::writeBHCsAsString() const
{
    std::vector<QString> covers;
    // Six significant digits are kept: 33.3333333 becomes "33.3333" and 1234567 becomes
    // "1.23457e+06". The text may thus be rounded, while the stream takes the double itself.
    for (const double cover : m_bhcs)
        covers.push_back(QString::number(cover, 'g', kCoverDigits));
    return taggedList(kCoversTag, kCoverTag, covers);
}

QString ZuSBEPolyManager::writeBHCsFormulaAsString() const
{
    return taggedList(kFormulaTag, kFormulaTag, m_bhcsFormula);
}
