// A bar description beside the section that is typed into an in-place editor.
// Only hosts call SetEditRightTop.

#pragma once

#include "DomainModel/ZuSBELabel/ZuSBELabel.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"

#include <QList>

// Holds the state of one editable label: its name and value, its place and box, and how it is
// shown. The class only keeps these values; setting one does not update another, so whoever
// changes the text or the place must also set the box. That box is what getSelRange reports as the
// selection range.
class ZuSBEEditLabel : public ZuSBELabel
{
public:
    ZuSBEEditLabel() = default;
    // Labels made with an index start white, while default-made ones keep the colour 0. The index
    // has no setter.
    explicit ZuSBEEditLabel(int index) : m_index(index), m_color(kWhite) {}

    const QString& getName() const { return m_name; }
    void SetName(const QString& name) { m_name = name; }
    const QString& getValue() const { return m_value; }
    void SetValue(const QString& value) { m_value = value; }
    // Points into the label, so writing through it moves the label, and it is valid only while the
    // label lives.
    hxr::CVec2<double>* getEditRightTop() { return &m_rightTop; }
    void SetEditRightTop(const hxr::CVec2<double>* point); // copied; null changes nothing
    // Also a pointer to the member itself: changes made through it show in getSelRange at once.
    hxr::CBox2<double>* getBox() { return &m_box; }
    int getColor() const { return m_color; }
    void setColor(int color) { m_color = color; }
    ZuSBEEditLabelType getEditLabelType() const { return m_type; }
    void setEditLabelType(ZuSBEEditLabelType type) { m_type = type; }
    bool getEditing() const { return m_editing; }
    void setEditing(bool editing) { m_editing = editing; }
    bool getEnable() const { return m_enable; }
    void setEnable(bool enable) { m_enable = enable; }
    int getSpace() const { return m_space; }
    void setSpace(int space) { m_space = space; }
    // Only the pointer is kept; the label never deletes the list.
    void setOwner(QList<ZuSBESelectableObj*>* owner) { m_pOwner = owner; }
    void setDir(ZuSBETextDirection direction) { m_direction = direction; }

    void saveToStream(KMemoryStream* stream) const override;
    ZuSBESelectableType selectableType() const override { return SelectableEditLabel; }
    hxr::CBox2<double> getSelRange() const override { return m_box; }

private:
    static constexpr int kWhite = 0xFFFFFF;

    QString m_name;
    QString m_value;
    hxr::CVec2<double> m_rightTop;
    int m_index = 0;
    bool m_editing = false;
    int m_color = 0;
    hxr::CBox2<double> m_box;
    int m_space = 0;
    bool m_enable = false;
    ZuSBETextDirection m_direction = TextHorizontal;
    ZuSBEEditLabelType m_type = EditLabelNone;
    QList<ZuSBESelectableObj*>* m_pOwner = nullptr; // borrowed
};
