// The base of every exception that carries a text. Catch it by const reference, or the text is sliced off.

#pragma once

#include <QByteArray>
#include <QString>

#include <exception>

class VSRException : public std::exception
{
public:
    explicit VSRException(const QString& message);

    const QString& message() const { return m_message; }
    const char* what() const noexcept override; // the message in UTF-8

private:
    QString m_message;
    QByteArray m_utf8;
};
