// A bar description beside the section, which the user clicks to type another one. In front of it stands what
// it describes; beside a side of a rectangle the place tells that. It is hidden until its builder has filled it.
// The list of hoops is made of such objects too, with a type of their own.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEBaseVO.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"

#include <string>

class ZuSBEBarEditLabelVO : public ZuSBEBaseVO
{
public:
    explicit ZuSBEBarEditLabelVO(ZuSBEEditLabelType type = EditLabelNone,
                                 ZuSBETextDirection direction = TextHorizontal);

    ZuSBEEditLabelType getLabelType() const { return m_labelType; }
    ZuSBETextDirection getDir() const { return m_dir; }
    void setDir(ZuSBETextDirection direction) { m_dir = direction; }
    void setCaption(const QString& caption, double width) // the value starts at this distance
    {
        m_caption = caption.toStdWString();
        m_captionWidth = width;
    }
    void setCaptionWidth(double width) { m_captionWidth = width; }
    bool isCaptionShown() const;
    QString getValue() const { return QString::fromStdWString(m_value); }
    void setValue(const QString& description) { m_value = description.toStdWString(); }
    // An emptied placeholder counts as unchanged.
    bool isDescriptionEqual(const QString& text) const override;

    const hxr::CVec2<double>& getEditRightTop() const { return m_editRightTop; } // where the label starts
    void SetEditRightTop(const hxr::CVec2<double>& place) { m_editRightTop = place; }
    void setShow(bool show); // if not, it stays unseen also when its whole type is made visible
    void setEditable(bool editable) { m_bEditable = editable; } // else it can't be picked
    void setEntityIDs(const std::vector<int>& ids) { m_entityIDs = ids; }
    std::vector<int> getEntityIDs() const override { return m_entityIDs; }

    void measure(HDC dc, const KCoordTrans& trans) override;
    void draw(HDC dc, const KCoordTrans* trans) const override;
    void updateBoundBox(); // for the time before it is measured
    ZuSBESelectableObj* hit(const std::set<int>& kinds, const hxr::CVec2<double>& point, bool midPointSnap,
                            double& distance, double tolerance) override;

private:
    bool isShown() const { return m_bShow && visible(); }
    hxr::CVec2<double> valuePlace(HDC dc) const;
    void updateBoundBox(const hxr::CVec2<double>& place, double height); // of the value

    ZuSBEEditLabelType m_labelType;
    ZuSBETextDirection m_dir;
    std::wstring m_caption;
    double m_captionWidth = 0;
    std::wstring m_value;
    hxr::CVec2<double> m_editRightTop;
    bool m_bShow = false;
    bool m_bEditable = false;
    std::vector<int> m_entityIDs;
};
