// Base of everything the user can hover, snap to or select: reference geometry, labels, bars, view objects.
// Whoever creates an object owns it. The flags belong to the running interaction and are never stored.
// Only hosts call toDataStream.

#pragma once

#include "DomainModel/ZuSBECommon/IZuPersistent.h"
#include "DomainModel/ZuSBECommon/ZuSBESelectableType.h"

class QDataStream;

class ZuSBESelectableObj : public IZuPersistent
{
public:
    QString toJsonString() const override { return {}; }
    bool fromJsonString(QString&) override { return true; }
    void saveToStream(KMemoryStream*) const override {}
    virtual ~ZuSBESelectableObj() = default;
    virtual ZuSBESelectableObj* Clone() const { return nullptr; } // owned by the caller; null: no copies
    virtual bool loadFromStream(KMemoryStream*) { return false; } // false, and unchanged, on a damaged record
    virtual ZuSBESelectableType selectableType() const = 0;

    bool selected() const { return m_selected; }
    void setSelected(bool selected) { m_selected = selected; }
    bool isSnapped() const { return m_snapped; } // under the cursor, or the snap target
    void setSnapped(bool snapped) { m_snapped = snapped; }
    bool isSyncSnapped() const { return m_syncSnapped; } // another object of the same entity is snapped
    void setSyncSnapped(bool snapped) { m_syncSnapped = snapped; }
    bool isError() const { return m_error; }
    void setError(bool error) { m_error = error; }

    void toDataStream(QDataStream& stream) const;

protected:
    ZuSBESelectableObj() = default;
    ZuSBESelectableObj(const ZuSBESelectableObj&) = default;
    ZuSBESelectableObj& operator=(const ZuSBESelectableObj&) = default;

private:
    bool m_selected = false;
    bool m_snapped = false;
    bool m_syncSnapped = false;
    bool m_error = false;
};
