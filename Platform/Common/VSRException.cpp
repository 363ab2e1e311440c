/*
 * Keeps the UTF-8 bytes as a member, so what() needn't allocate.
 */
#include "Common/VSRException.h"

VSRException::VSRException(const QString& message) : m_message(message), m_utf8(message.toUtf8()) {}

const char* VSRException::what() const noexcept
{
    return m_utf8.constData();
}
