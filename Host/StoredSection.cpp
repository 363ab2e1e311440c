/*
 * Copies an edited section into plain records that no longer depend on the editor's objects.
 * toStoredModel collects covers, point bars, line bars and counters in new bar data and puts that
 * into a copy of the former model, so what the section doesn't know survives. Line bars and their
 * end bars share the code for segments. References between bars become ids, and texts become wide
 * strings.
 */
#include "StoredSection.h"

#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"
#include "DomainModel/EntityObjects/ZuSBELineEndBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/EntityObjects/ZuSBETieBarEO.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"

namespace {

// A tie bar may lack a reference bar; kNoID records that.
int idOf(const ZuSBEBarEO* bar)
{
    return bar ? bar->getSBEID() : ZuSBEBarEO::kNoID;
}

std::shared_ptr<zu::IZuSectionPointBar> storedPointBar(const ZuSBEPointBarEO& bar)
{
    auto record = std::make_shared<zu::IZuSectionPointBar>();
    record->id = bar.getSBEID();
    record->description = bar.getBarText().toStdWString();
    record->multiFormula = bar.getMultiFormula().toStdWString();
    record->byNumber = bar.getIsByNum();
    // Bars marked as deleted are stored like the others; only this flag tells them apart.
    record->deleted = bar.isDeleted();
    record->startEndCode = bar.getHaveStartEnd();
    record->bizType = bar.getPointBarBizType();
    // Only assist points have a place in this record, so geometry of another kind is passed over.
    for (const ZuSBESelectableObj* object : bar.getGeoObjs()) {
        if (const auto* point = dynamic_cast<const ZuAssistPoint*>(object))
            record->points.push_back(std::make_shared<zu::IZuSectionAssistPoint>(
                zu::IZuSectionAssistPoint{point->getName().toStdWString(),
                                          point->formula().toStdWString(),
                                          {point->point().x, point->point().y}}));
    }
    return record;
}

std::shared_ptr<zu::IZuSectionAssistLine> storedSegment(const ZuAssistLine& segment)
{
    auto record = std::make_shared<zu::IZuSectionAssistLine>();
    record->name = segment.getName().toStdWString();
    record->formula = segment.formula().toStdWString();
    // A segment without a line still gets its record, with name and formula; only the curve keeps
    // its default.
    if (segment.line())
        record->curve = QString::fromStdString(segment.line()->AsString()).toStdWString();
    return record;
}

// The records keep the order of the bar's geometry objects. It takes the base class, so that it
// serves line bars and end bars alike.
zu::ZuRecords<zu::IZuSectionAssistLine> storedSegments(const ZuSBEBarEO& bar)
{
    zu::ZuRecords<zu::IZuSectionAssistLine> records;
    for (const ZuSBESelectableObj* object : bar.getGeoObjs()) {
        if (const auto* segment = dynamic_cast<const ZuAssistLine*>(object))
            records.push_back(storedSegment(*segment));
    }
    return records;
}

// Null stands for an end without a bar of its own.
std::shared_ptr<zu::IZuSectionLineEndBar> storedEndBar(const ZuSBELineEndBarEO* bar)
{
    if (!bar)
        return nullptr;
    return std::make_shared<zu::IZuSectionLineEndBar>(
        zu::IZuSectionLineEndBar{storedSegments(*bar), bar->getFormula().toStdWString(), bar->getLaeOrLa()});
}

// Both hook objects must exist, even where the hook is not shown; the end bars may be null.
void storeEnds(const ZuSBELineBarEO& bar, zu::IZuSectionLineBar& record)
{
    record.startHookType = bar.getStartHook()->getHookType();
    record.startHookLength = bar.getStartHook()->getLengthFormula().toStdWString();
    record.showStartHook = bar.getShowStartHook();
    record.startEndBar = storedEndBar(bar.getZuSBEStartEndBar());
    record.haveStartEnd = bar.getHaveStartEnd();

    record.endHookType = bar.getEndHook()->getHookType();
    record.endHookLength = bar.getEndHook()->getLengthFormula().toStdWString();
    record.showEndHook = bar.getShowEndHook();
    record.endEndBar = storedEndBar(bar.getZuSBEEndEndBar());
    record.haveEndEnd = bar.getHaveEndEnd();
}

std::shared_ptr<zu::IZuSectionLineBar> storedLineBar(const ZuSBELineBarEO& bar)
{
    auto record = std::make_shared<zu::IZuSectionLineBar>();
    record->id = bar.getSBEID();
    record->kind = bar.getClassType();
    record->description = bar.getBarText().toStdWString();
    record->lines = storedSegments(bar);
    record->segPolyType = bar.getSegPolyType();
    record->isHoop = bar.getIsHoopBar();
    record->isOuterHoop = bar.getIsOutsideBar();
    record->drawType = bar.getDrawType();
    record->maxPointBarDiameter = bar.getMaxPointBarDiameter();
    // One list has to supply both iterators: two calls of getbarArr could yield iterators into
    // different copies.
    const QList<int> pointBarIds = bar.getbarArr();
    record->pointBarIds.assign(pointBarIds.begin(), pointBarIds.end());
    storeEnds(bar, *record);
    // For other kinds of line bars the two ids keep the defaults of the record.
    if (const auto* tie = dynamic_cast<const ZuSBETieBarEO*>(&bar)) {
        record->firstPointBarId = idOf(tie->getRefPointBar(true));
        record->secondPointBarId = idOf(tie->getRefPointBar(false));
    }
    return record;
}

// The section can't be const here, because reading its counters changes them.
void storeCounters(ZuSBESectionBarEO& section, zu::IZuSectionBarData& data)
{
    data.nextBarId = section.getNextBarID();
    // These two count up when they are read.
    data.nextAssistPointNumber = section.getMaxAssistPointBarID();
    data.nextAssistLineNumber = section.getMaxAssistLineBarID();
    // Writing the values back keeps a mere save from using up numbers.
    section.setMaxAssistPointBarID(data.nextAssistPointNumber);
    section.setMaxAssistLineBarID(data.nextAssistLineNumber);
}

} // namespace

std::shared_ptr<zu::IZuSectionBarModel> toStoredModel(ZuSBESectionBarEO& section,
                                                      const zu::IZuSectionBarModel* formerModel)
{
    auto data = std::make_shared<zu::IZuSectionBarData>();
    // A section without a polygon manager leaves the covers and their formulas at their defaults.
    if (ZuSBEPolygonManager* outline = section.getSBEPolygonMgr()) {
        data->covers = outline->bhcs();
        for (const QString& formula : outline->bhcsFormula())
            data->coverFormulas.push_back(formula.toStdWString());
    }
    // The order of the two loops is free, since line bars name their point bars by id and not by
    // record.
    for (const ZuSBEPointBarEO* bar : section.getPointBars())
        data->pointBars.push_back(storedPointBar(*bar));
    for (const ZuSBELineBarEO* bar : section.getLineBars())
        data->lineBars.push_back(storedLineBar(*bar));
    storeCounters(section, *data);
    data->placeAsSection = section.getPlaceAsSection();

    // The copy is shallow: at first it shares the bar data with the former model. The next line
    // swaps the pointer and leaves the shared data alone, so the former model keeps its own bars
    // and can still be used, for example to go back to it.
    auto model =
        std::make_shared<zu::IZuSectionBarModel>(formerModel ? *formerModel : zu::IZuSectionBarModel());
    model->barData = std::move(data);
    model->axisData = section.getAxisData().toStdWString();
    return model;
}
