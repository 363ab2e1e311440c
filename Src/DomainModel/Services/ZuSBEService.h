// Builds the whole new section of a column with its default bars, for callers outside the editor. Keeps nothing.
// Other members get no hoops, and mostly no bars.
// The input is that of ZuSBEInputModelFactory, with the texts of the bars and the type of the section: the factory
// calls all irregular, and those get no hoops. A rectangle has them when the input is a ZuSBEDetailBarInfoInputModel.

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
