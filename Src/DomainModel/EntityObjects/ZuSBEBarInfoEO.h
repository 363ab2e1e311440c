// The description of a bar, such as "3C20" or "A8@200", read by the grammar of the member's kind.
// The bar owns it; the section root owns one more, the description chosen for drawing.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"
#include "StaticTexts/BarLevels.h"

#include <memory>

class IZuSBEBarBuilder;
class TBaseBarInfo;

class ZuSBEBarInfoEO
{
public:
    explicit ZuSBEBarInfoEO(IZuSBEBarBuilder* builder); // borrowed; no text yet
    virtual ~ZuSBEBarInfoEO();
    ZuSBEBarInfoEO(const ZuSBEBarInfoEO&) = delete;
    ZuSBEBarInfoEO& operator=(const ZuSBEBarInfoEO&) = delete;

    // Null without a builder and for a text that the grammar refuses.
    static std::unique_ptr<ZuSBEBarInfoEO> createSBEBarInfo(IZuSBEBarBuilder* builder, const QString& text,
                                                            ZuSBEBarType type);

    virtual std::unique_ptr<TBaseBarInfo> getBarInfoClass() const; // new and empty, for the type
    virtual TRUVBarLevel getBarLevel(int index) const;
    virtual double getMaxDiameter() const;
    virtual double getDiameter(int index) const;
    virtual int getCount() const;
    virtual int getSpace(int which) const; // which = 1: the first spacing; 0 when there is none

    // On success the text is in its normal form. A refused text leaves the description as it was; the error is
    // for the user and may be empty.
    virtual bool setAsString(QString& text, QString& error);
    // Takes type and text over. After a refused text the former ones are back when restore is set, else the
    // description is empty.
    bool setAsRecord(ZuSBEBarInfoRecord* record, QString& error, bool restore);

    QString getAsString() const;
    ZuSBEBarInfoRecord getAsRecord() const; // "1C30" before any text was set
    bool isSameTo(const ZuSBEBarInfoRecord& record) const;

    ZuSBEBarType getTypeAsInteger() const { return m_eBarType; }
    void setTypeAsInteger(ZuSBEBarType type) { m_eBarType = type; } // reads nothing again
    TBaseBarInfo* barInfo() const { return m_pBarInfo.get(); }      // null before any text was set
    IZuSBEBarBuilder* getBarBuilder() const { return m_pBarBuilder; }

    friend bool operator==(const ZuSBEBarInfoEO& a, const ZuSBEBarInfoEO& b);

private:
    bool readRecord(ZuSBEBarInfoRecord& record, QString& error);

    IZuSBEBarBuilder* m_pBarBuilder;
    std::unique_ptr<TBaseBarInfo> m_pBarInfo;
    ZuSBEBarType m_eBarType = PointBar;
};
