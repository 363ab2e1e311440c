/*
 * Fills a bar with segments read from records, and compares the segments of two bars pair by pair
 * in their stored order.
 */
#include "DomainModel/EntityObjects/BarSegments.h"

#include "DomainModel/EntityObjects/ZuSBEBarEO.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"

void addStoredSegments(const zu::ZuRecords<zu::IZuSectionAssistLine>& records, ZuSBEBarEO& bar)
{
    for (const auto& record : records) {
        // A null record is skipped, so the bar can end up with fewer segments than there are
        // records.
        if (missing(record, "opLine为空"))
            continue;
        auto segment = std::make_unique<ZuAssistLine>();
        segment->LoadFromStream(record.get());
        bar.addGeoObj(std::move(segment));
    }
}

bool haveEqualSegments(const ZuSBEBarEO& a, const ZuSBEBarEO& b)
{
    // Makes each index below valid for both bars; two bars without segments are equal.
    if (a.getGeoObjCount() != b.getGeoObjCount())
        return false;
    for (int i = 0; i < a.getGeoObjCount(); ++i) {
        const auto* segmentOfA = dynamic_cast<const ZuAssistLine*>(a.getGeoObj(i));
        const auto* segmentOfB = dynamic_cast<const ZuAssistLine*>(b.getGeoObj(i));
        if (!segmentOfA || !segmentOfB || !(*segmentOfA == *segmentOfB))
            return false;
    }
    return true;
}
