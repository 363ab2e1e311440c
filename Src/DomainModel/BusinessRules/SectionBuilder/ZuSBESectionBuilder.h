// Makes a new section with its default bars from the input model of a member; there is one builder for each kind of
// outline. Context and bar builder are borrowed and must outlive the section.

#pragma once

#include <QList>
#include <QString>

class IZuSBEBarBuilder;
class ZuSBEAllPointBarInputModel;
class ZuSBEBaseInputModel;
class ZuSBEContext;
class ZuSBELineBarEO;
class ZuSBESectionBarEO;

class ZuSBESectionBuilder
{
public:
    ZuSBESectionBuilder(ZuSBEContext* context, IZuSBEBarBuilder* barBuilder)
        : m_pContext(context), m_pBarBuilder(barBuilder)
    {
    }
    virtual ~ZuSBESectionBuilder() = default;

    // The caller owns the section and has it calculated. Texts that can't be laid out leave it with fewer bars.
    // False, and no section, for a model without bar texts.
    virtual bool createSBEEntityObject(const ZuSBEBaseInputModel* model, ZuSBESectionBarEO** section);
    virtual bool buildHoopBars(const QString& /*text*/, ZuSBESectionBarEO*) { return true; }

    // Adds a closed hoop around these point bars; null when there is none.
    ZuSBELineBarEO* setPolyLinesSegBar(ZuSBESectionBarEO* section, const QString& text,
                                       const QList<int>& barIDs) const;

protected:
    virtual void buildBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section) = 0;
    void buildDefaultHoopBars(const ZuSBEAllPointBarInputModel& model, ZuSBESectionBarEO& section);

    ZuSBEContext* m_pContext;
    IZuSBEBarBuilder* m_pBarBuilder;
};
