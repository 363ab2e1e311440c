// Builds a whole new section with its default bars, for callers outside the editor. Keeps nothing.
// The input is that of ZuSBEInputModelFactory, with the texts of the bars. Line members get no bars. Hoops are laid
// into circles, and into rectangles when the input is a ZuSBEDetailBarInfoInputModel.

#pragma once

class IZuSBEBarBuilder;
class ZuSBEBaseInputModel;
class ZuSBEContext;
class ZuSBESectionBarEO;

class ZuSBEService
{
public:
    // The section comes back calculated and belongs to the caller; it borrows context and bar builder, as
    // ZuSBEAppService::loadSBEModel makes them. Its hoops have hooks only when the member has the calculation
    // setting and had a stored section, if only an empty one, before its context was made.
    static bool createSBEEntityObject(ZuSBEContext* context, IZuSBEBarBuilder* barBuilder,
                                      ZuSBEBaseInputModel* input, ZuSBESectionBarEO** section);
};
