/*
 * Writes JSON objects as compact text and reads them back. Reading checks that the required keys
 * exist but not what their values are, so callers must still check the types.
 */
#include "DomainModel/ZuSBECommon/JsonText.h"

#include <QJsonDocument>

#include <algorithm>

QString toJsonText(const QJsonObject& object)
{
    return QString::fromUtf8(QJsonDocument(object).toJson(QJsonDocument::Compact));
}

std::optional<QJsonObject> fromJsonText(const QString& text, std::initializer_list<QLatin1String> keys)
{
    const QJsonDocument document = QJsonDocument::fromJson(text.toUtf8());
    const QJsonObject object = document.object();
    const auto isThere = [&](QLatin1String key) { return object.contains(key); };
    // Without isObject, an empty list of keys would let any text pass.
    if (!document.isObject() || !std::all_of(keys.begin(), keys.end(), isThere))
        return std::nullopt;
    return object;
}
