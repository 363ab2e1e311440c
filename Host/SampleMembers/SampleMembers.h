// The sample members of the host program: JSON files loaded into one document.
// Files are only read. Destroy it after the editor and the windows, which keep pointers into the document.

#pragma once

#include "Modeling/ElementId.h"
#include "Modeling/IDocument.h"
#include "Modeling/IElement.h"

#include <QString>
#include <QStringList>
#include <vector>

namespace hxr {
class CPolygon;
}

class SampleMembers
{
public:
    struct Item
    {
        QString name;
        pelk::ElementId id;
    };

    bool load(const QString& fileName, QString& error); // after false nothing has changed
    QStringList loadFolder(const QString& folder);      // every "*.json" by name; the errors

    pelk::Document* document() { return &m_document; }
    std::vector<Item> members() const { return m_members; } // in the order of loading
    std::vector<Item> membersById() const;
    pelk::IElement* element(const pelk::ElementId& id) const; // null: unknown

    // False for an unknown id and an outline without edges.
    bool setOutline(const pelk::ElementId& id, const hxr::CPolygon& outline);

private:
    bool isFree(const pelk::ElementId& id) const; // also for what comes with a member

    pelk::Document m_document;
    std::vector<Item> m_members;
};
