// How a kind of member describes its bars: which grammar reads a text, and what the parsed description says of
// each bar. One builder is made for the member that is opened; every bar description asks it.
// An index counts bars, not parts of the text: in "3C20+3C16" bar 4 is a C16.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarType.h"
#include "Rebar/ZuRebarTypes.h"
#include "StaticTexts/BarLevels.h"

#include <memory>

class TBaseBarInfo;

class IZuSBEBarBuilder
{
public:
    explicit IZuSBEBarBuilder(EnElmentType elementType) : m_elementType(elementType) {}
    virtual ~IZuSBEBarBuilder() = default;

    virtual bool needCreateDefaultHoopBars() const { return true; } // for a new section
    virtual bool needRevertAlignSide() const { return false; }      // when default line bars are laid out

    // A new, empty description of the kind's grammar. Kinds are ZuSBEBarType.
    virtual std::unique_ptr<TBaseBarInfo> getBarInfoClass(int kind) const = 0;

    virtual TRUVBarLevel getBarLevel(const TBaseBarInfo* info, int kind, int index) const;
    virtual double getMaxDiameter(const TBaseBarInfo* info) const;
    virtual double getDiameter(const TBaseBarInfo* info, int kind, int index) const;
    virtual int getCount(const TBaseBarInfo* info, int kind) const = 0;
    virtual int getSpace(const TBaseBarInfo* info, int kind,
                         int which) const = 0; // which = 1: the first spacing

    EnElmentType getElementType() const { return m_elementType; }

private:
    EnElmentType m_elementType;
};
