// Builds a whole new section with its default bars, for callers outside the editor. Keeps nothing.

#pragma once

class IZuSBEBarBuilder;
class ZuSBEBaseInputModel;
class ZuSBEContext;
class ZuSBESectionBarEO;

class ZuSBEService
{
public:
    // The section comes back calculated and belongs to the caller; it borrows context and bar builder.
    static bool createSBEEntityObject(ZuSBEContext* context, IZuSBEBarBuilder* barBuilder,
                                      ZuSBEBaseInputModel* input, ZuSBESectionBarEO** section);
};
