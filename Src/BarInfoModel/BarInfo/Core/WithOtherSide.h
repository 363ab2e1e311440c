// Gives a list of rows a second side behind ";": "4C25/2C20;4C22".
// Rows, counts and diameters that the list answers are those of the first side.

#pragma once

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosList.h"

template <class OneSide>
class WithOtherSide : public OneSide
{
public:
    QString toString() const override
    {
        const QString side = OneSide::toString();
        return side.isEmpty() || !HasOtherSide() ? side : side + ";" + m_otherSide.toString();
    }

    bool HasOtherSide() const { return m_otherSide.getCount() > 0; }
    TBarInfos* getOtherSideRow(int index) const { return m_otherSide.getItems(index); }

protected:
    void parseStringWithVersion(QStringView text, int version) override
    {
        const auto [side, otherSide] = cutAt(text, u';');
        OneSide::parseStringWithVersion(requireBars(side), version);
        m_otherSide.setAsString(otherSide ? requireBars(*otherSide).toString() : QString());
    }

    void makeEmpty() override
    {
        OneSide::makeEmpty();
        m_otherSide.setAsString({});
    }

private:
    OneSide m_otherSide;
};
