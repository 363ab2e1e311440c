// The label of a group of bars: one text, tied to the first and the last bar by leader lines.
// It owns its group and is hidden until the scene shows the labels. Its box in the world is the base's bound box.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBELabel/BarGroupText.h"

#include <QJsonObject>

#include <memory>
#include <string>

class ZuSBEBarGroupEO;
namespace zu {
struct IZuSectionBarGroupLabel;
}

class ZuSBEBarGroupLabelVO : public ZuSBEBaseVO
{
    using Point = hxr::CVec2<double>;

public:
    ZuSBEBarGroupLabelVO(); // without a group, to be read from a stream or record
    explicit ZuSBEBarGroupLabelVO(std::unique_ptr<ZuSBEBarGroupEO> group);
    ~ZuSBEBarGroupLabelVO() override;

    // Group and text
    const ZuSBEBarGroupEO* barGroup() const { return m_pBarGroup.get(); }
    void setBarGroup(std::unique_ptr<ZuSBEBarGroupEO> group);
    QString getLabelText() const;
    void setLabelText(const QString& text); // until the next recalculation
    std::vector<int> getEntityIDs() const override { return m_barIDs; }
    const std::vector<int>& barIDs() const { return m_barIDs; }
    void setEntityIDs(const std::vector<int>& ids) { m_barIDs = ids; }
    SBEbarGroupType groupType() const { return m_storedGroupType; } // as read; a group knows its own
    void setGroupType(SBEbarGroupType type) { m_storedGroupType = type; }

    // Place. The label point is what the label belongs to; the leaders end on that side of the box.
    Point labelPos() const { return m_labelPos + m_moveOffset; }
    void setLabelPos(const Point& point) { m_labelPos = point; }
    Point startPt() const { return m_firstBar + m_moveOffset; }
    Point endPt() const { return m_lastBar + m_moveOffset; }
    Point labelAttachPt() const;
    void moveBoundBox(const Point& offset);                            // the box alone: the user drags it
    void move(const Point& offset) override { m_moveOffset = offset; } // all of it, for a preview

    void draw(HDC dc, const KCoordTrans* trans) const override;
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const Point& point, bool midPointSnap,
                            double& distance, double tolerance) override;

    // Stored forms. What is read brings ids and kind of a group, but no group.
    QJsonObject toJson() const; // empty without a group
    QString toJsonString() const override;
    using ZuSBEBaseVO::saveToStream; // for a KMemoryStream*, it writes nothing
    void saveToStream(QIODevice* stream) const override;
    bool loadFromStream(KMemoryStream* stream) override; // false, and unchanged, on a damaged stream
    bool LoadFromStream(const zu::IZuSectionBarGroupLabel* record);

private:
    std::unique_ptr<ZuSBEBarGroupEO> m_pBarGroup;
    std::wstring m_drawnText;
    std::vector<int> m_barIDs;
    SBEbarGroupType m_storedGroupType = GroupCornerBar;
    Point m_labelPos;
    Point m_firstBar;
    Point m_lastBar;
    Point m_moveOffset;
};
