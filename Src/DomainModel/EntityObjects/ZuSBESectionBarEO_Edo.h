// A new section that belongs to an element of the host. For the host's use; the editor itself makes none.

#pragma once

#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

class ZuSBEContext_Edo;

class ZuSBESectionBarEO_Edo : public ZuSBESectionBarEO
{
public:
    ZuSBESectionBarEO_Edo(ZuSBEContext* context, IZuSBEBarBuilder* builder, std::int64_t elementID,
                          pelk::IElement* owner, double protectThickness, const ZuSBESectionInfo& info,
                          int version)
        : ZuSBESectionBarEO(context, builder, elementID, protectThickness, info, version), m_pOwnerEdo(owner)
    {
    }

    pelk::IElement* ownerEdo() const { return m_pOwnerEdo; }
    ZuSBEContext_Edo* context() const; // null when the context is of another class

    friend bool operator==(const ZuSBESectionBarEO_Edo& a, const ZuSBESectionBarEO_Edo& b);

private:
    pelk::IElement* m_pOwnerEdo;
};
