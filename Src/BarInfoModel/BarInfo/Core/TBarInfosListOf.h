// Rows of one kind. As with TBarInfosOf, a further list is one line:
//   class TColumnVertBarInfoOneSide : public TBarInfosListOf<TColumnVertBarInfos> {};

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosList.h"

struct RowListForm
{
    int maxLength = 255;
    std::uint8_t maxRowCount = 255;
};

template <class Row, RowListForm form = RowListForm{}, class Base = TBarInfosList>
class TBarInfosListOf : public Base
{
public:
    Row* getBarInfos(int index) const { return static_cast<Row*>(this->getItems(index)); }
    std::vector<Row*> rows() const { return this->template itemsAs<Row>(); }

protected:
    TBarInfos* addBarInfos() override { return this->template appendNew<Row>(); }
    int getMaxLength() const override { return form.maxLength; }
    std::uint8_t getMaxItemCount() const override { return form.maxRowCount; }
};
