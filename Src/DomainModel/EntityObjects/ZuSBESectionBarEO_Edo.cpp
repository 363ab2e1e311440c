/*
 * Narrows the section's context to the host's class and extends section equality by the owner
 * element, compared by address.
 */
#include "DomainModel/EntityObjects/ZuSBESectionBarEO_Edo.h"

#include "DomainModel/ZuSBECommonData/ZuSBEContext.h"

ZuSBEContext_Edo* ZuSBESectionBarEO_Edo::context() const
{
    return dynamic_cast<ZuSBEContext_Edo*>(getSBEContext());
}

bool operator==(const ZuSBESectionBarEO_Edo& a, const ZuSBESectionBarEO_Edo& b)
{
    return static_cast<const ZuSBESectionBarEO&>(a) == b && a.m_pOwnerEdo == b.m_pOwnerEdo;
}
