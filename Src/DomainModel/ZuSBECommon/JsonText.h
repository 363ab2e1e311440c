// JSON texts of the section's objects: one object each, without blanks and line breaks.

#pragma once

#include <QJsonObject>

#include <initializer_list>
#include <optional>

QString toJsonText(const QJsonObject& object);

// Nothing when the text is no JSON object or lacks one of the keys.
std::optional<QJsonObject> fromJsonText(const QString& text, std::initializer_list<QLatin1String> keys);
