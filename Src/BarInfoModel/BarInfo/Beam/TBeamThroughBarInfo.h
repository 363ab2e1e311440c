// The bars that run through the top of a beam: "2C25". The owner sets their range of spans: no text does.

#pragma once

#include "BarInfoModel/BarInfo/Beam/SpanRange.h"
#include "BarInfoModel/BarInfo/Beam/TBeamBarInfo.h"
#include "BarInfoModel/BarInfo/Beam/WithFirstItem.h"

class TBeamThroughBarInfo : public TBeamFormBarInfo
{
public:
    virtual void setSpanRange(int start, int end); // nothing unless the start is below the end
    virtual void clearSpanRange();
    virtual int getStartSpan() const { return m_spans.start; }
    virtual int getEndSpan() const { return m_spans.end; }

    const SpanRange& getSpanRange() const { return m_spans; }
    void shiftSpanRange(int delta) { m_spans.shift(delta); } // unchecked and without notification

private:
    SpanRange m_spans;
};

class TBeamThroughBarInfos : public TBeamBarInfosOf<TBeamThroughBarInfo, BarListForm{.maxItemCount = 3}>
{
public:
    bool IsInSpanRange(int first, int last) const; // no range reaches beyond these spans
};

// Through bars with a count, or stand bars: "(2C12)".
class TBeamStandThroughBarInfo : public TBeamThroughBarInfo
{
public:
    QString toString() const override;

    bool isStand() const { return m_stand; }
    std::int16_t checkBarForm() const override; // 0 without a form

protected:
    void parseStringWithVersion(QStringView text, int version) override;
    void makeEmpty() override;

private:
    bool m_stand = false;
};

class TBeamStandThroughBarInfos
    : public TBarInfosOf<TBeamStandThroughBarInfo, BarListForm{.maxItemCount = 3}, TBeamThroughBarInfos>
{
public:
    void checkStandBars() const { checkStandBarIsLast(*this); }

protected:
    void parseStringWithVersion(QStringView text, int version) override;
};
