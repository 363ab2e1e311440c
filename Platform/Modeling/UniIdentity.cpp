/*
 * Makes new identities from random UUIDs, written without their braces.
 */
#include "Modeling/UniIdentity.h"

#include <QUuid>

namespace pelk {

UniIdentity UniIdentity::Create()
{
    return UniIdentity(QUuid::createUuid().toString(QUuid::WithoutBraces).toStdString());
}

} // namespace pelk
