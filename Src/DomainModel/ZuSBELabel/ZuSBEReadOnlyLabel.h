// A text tied to a bar of the container model, which lights up when the cursor rests on the text.
// Only hosts call setBox.

#pragma once

#include "DomainModel/ZuSBELabel/ZuSBELabel.h"

#include <memory>

class ZuSBEBar;

class ZuSBEReadOnlyLabel : public ZuSBELabel
{
public:
    ZuSBEReadOnlyLabel() = default;
    explicit ZuSBEReadOnlyLabel(int index) : m_index(index) {}

    const QString& getValue() const { return m_value; }
    void SetValue(const QString& value) { m_value = value; }
    hxr::CVec2<double> getEditRightTop() const { return m_rightTop; }
    void SetEditRightTop(hxr::CVec2<double> point) { m_rightTop = point; }
    void setIndex(int index) { m_index = index; }
    int getColor() const { return m_color; }
    void setColor(int color) { m_color = color; }
    int getSpace() const { return m_space; }
    void setSpace(int space) { m_space = space; }
    hxr::CBox2<double>* getBox() const { return m_pBox.get(); }
    void setBox(hxr::CBox2<double>* box); // takes the box over; null gives an empty one
    ZuSBEBar* getRelateBar() const { return m_pRelateBar; }
    void setRelateBar(ZuSBEBar* bar) { m_pRelateBar = bar; }

    // The bars stand above the labels, so only the caller knows their class: include ZuSBEBar.h there.
    template <class Bar = ZuSBEBar>
    void responseMouseFloat()
    {
        if (Bar* bar = m_pRelateBar)
            bar->setSnapped(true);
    }

    void saveToStream(KMemoryStream* stream) const override;
    bool loadFromStream(KMemoryStream* stream) override;
    ZuSBESelectableType selectableType() const override { return SelectableReadOnlyLabel; }
    hxr::CBox2<double> getSelRange() const override { return {0, 0, 0, 0}; } // not selected by its place

private:
    QString m_value;
    hxr::CVec2<double> m_rightTop;
    int m_index = 0;
    int m_color = 0;
    int m_space = 0;
    std::unique_ptr<hxr::CBox2<double>> m_pBox = std::make_unique<hxr::CBox2<double>>();
    ZuSBEBar* m_pRelateBar = nullptr; // borrowed
};
