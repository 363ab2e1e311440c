// The description of a container bar, such as "3C20" or "A8@200", and the type code that chooses its grammar.
// The bar owns it. There is one class for each kind of member. An index counts bars: in "2B20+2C20" bar 2 is a C20.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"
#include "StaticTexts/BarLevels.h"

#include <memory>

class KMemoryStream;
class TBaseBarInfo;

enum ZuSBEBarInfoType : int { CustomLineBarInfoType = 0, ColumnBarInfoType = 1, RFBarInfoType = 2 };

class ZuSBEBarInfo
{
public:
    ZuSBEBarInfo(); // no grammar object yet: see setAsRecord
    virtual ~ZuSBEBarInfo();
    ZuSBEBarInfo(const ZuSBEBarInfo&) = delete;
    ZuSBEBarInfo& operator=(const ZuSBEBarInfo&) = delete;

    virtual std::unique_ptr<TBaseBarInfo> getBarInfoClass() const = 0; // new and empty, for the type
    virtual ZuSBEBarInfoType getBarInfoType() const = 0;
    virtual void setTypeAsInteger(int type) = 0; // reads nothing again
    virtual int getTypeAsInteger() const = 0;

    virtual TRUVBarLevel getBarLevel(int index) const;
    virtual double getMaxDiameter() const;
    virtual double getDiameter(int index) const;
    virtual int getCount() const = 0;
    virtual int getSpace(int which) const = 0; // which = 1: the first spacing; 0 when there is none

    // On success the text is in its normal form. A refused text leaves the description as it was; the error is
    // for the user and may be empty.
    virtual bool setAsString(QString& text, QString& error);
    // Takes type and text over. After a refused text the former ones are back when restoreOnFail is set, else the
    // description is empty.
    bool setAsRecord(ZuSBEBarInfoRecord* record, QString& error, bool restoreOnFail);

    QString getAsString() const; // "1C30" without a grammar object
    ZuSBEBarInfoRecord getAsRecord() const;
    bool isSameTo(const ZuSBEBarInfoRecord& record) const;
    TBaseBarInfo* barInfo() const { return m_pBarInfo.get(); }

    // The text alone. It is read by the grammar object that is there.
    virtual void saveToStream(KMemoryStream* stream) const;
    virtual bool loadFromStream(KMemoryStream* stream);

private:
    bool readRecord(ZuSBEBarInfoRecord& record, QString& error);

    std::unique_ptr<TBaseBarInfo> m_pBarInfo;
};
