/*
 * Streams the four interaction flags, then the JSON text, which is empty unless a derived class
 * overrides toJsonString.
 */
#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"

#include <QDataStream>

void ZuSBESelectableObj::toDataStream(QDataStream& stream) const
{
    stream << m_selected << m_snapped << m_syncSnapped << m_error << toJsonString();
}
