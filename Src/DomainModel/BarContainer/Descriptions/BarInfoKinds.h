// The descriptions of container bars for each kind of member. What a text says of its bars is asked of the same
// bar builders that serve the edited section.

#pragma once

#include "DomainModel/BarContainer/Descriptions/ZuSBEBarInfo.h"

class IZuSBEBarBuilder;
class TColumnHoopBarInfo2009;

// What the kinds share: the type code, 0 for point bars, which is stored behind the text.
class TypedBarInfo : public ZuSBEBarInfo
{
public:
    std::unique_ptr<TBaseBarInfo> getBarInfoClass() const override;
    void setTypeAsInteger(int type) override { m_nType = type; }
    int getTypeAsInteger() const override { return m_nType; }

    TRUVBarLevel getBarLevel(int index) const override;
    double getDiameter(int index) const override;
    int getCount() const override;
    int getSpace(int which) const override;

    void saveToStream(KMemoryStream* stream) const override;
    bool loadFromStream(KMemoryStream* stream) override; // the grammar stays, whichever type is read

protected:
    virtual const IZuSBEBarBuilder& builder() const = 0;
    virtual int builderKind() const { return m_nType == PointBar ? PointBar : LineBar; }

private:
    int m_nType = PointBar;
};

// The types 0, 1 and 3 describe longitudinal bars, any other one a hoop.
class ZuSBEColumnBarInfo : public TypedBarInfo
{
public:
    static constexpr int kHoopType = 2;

    ZuSBEBarInfoType getBarInfoType() const override { return ColumnBarInfoType; }
    TRUVBarLevel getBarLevel(int index) const override;
    double getDiameter(int index) const override;
    int getSpace(int which) const override;

    // The mark in front of a longitudinal bar's part of the text: "*" or "#".
    bool GetHasStar(int index) const;
    bool GetHasWell(int index) const;

protected:
    const IZuSBEBarBuilder& builder() const override;
    int builderKind() const override;

private:
    const TColumnHoopBarInfo2009* hoop() const; // null for longitudinal bars
};

class ZuSBECustomLineBarInfo : public TypedBarInfo
{
public:
    ZuSBEBarInfoType getBarInfoType() const override { return CustomLineBarInfoType; }

protected:
    const IZuSBEBarBuilder& builder() const override;
};

// Eaves, parapets and copings
class ZuSBELineStretchingEDOBarInfo : public ZuSBECustomLineBarInfo
{
};

// Civil air defence: a line bar may have two spacings.
class ZuSBERFBarInfo : public TypedBarInfo
{
public:
    ZuSBEBarInfoType getBarInfoType() const override { return RFBarInfoType; }

protected:
    const IZuSBEBarBuilder& builder() const override;
};
