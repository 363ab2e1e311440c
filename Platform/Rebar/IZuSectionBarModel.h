// The bars that the host keeps for an element's section.
// The editor only reads them. Positions and curves are in section coordinates: the outline's box centre,
// cut toward zero, is the origin. They can be older than the formulas beside them, which count.
// Who adds a field: the bars' loadFromStream in Src/DomainModel/EntityObjects reads it, Host/StoredSection.cpp writes
// it, Host/SampleMembers/MemberFile.cpp reads it from a sample.
// == compares the records within a record by their pointers, haveSameContent by what they say.

#pragma once

#include "Modeling/ElementId.h"
#include "Modeling/Vectors.h"
#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <memory>
#include <string>
#include <vector>

namespace pelk {
class IDocument;
}

namespace zu {

struct IZuSectionAssistPoint
{
    std::wstring name; // "Z0", "Z1" …
    std::wstring formula;
    pelk::Vector2d position;
    bool operator==(const IZuSectionAssistPoint&) const = default;
};

struct IZuSectionAssistLine
{
    std::wstring name; // "X0", "X1" …
    std::wstring formula;
    std::wstring curve; // text of hxr::CCurve2d::AsString
    bool operator==(const IZuSectionAssistLine&) const = default;
};

struct IZuSectionPointBar
{
    int id = -1;
    std::wstring description;  // "1C20"
    std::wstring multiFormula; // the line a row is laid along; empty for a single bar
    ZuRecords<IZuSectionAssistPoint> points;
    bool byNumber = true; // the row is laid by count, not by spacing
    bool deleted = false;
    int startEndCode = 0; // 0 neither end has a bar, 1 end, 2 start, 3 both
    int bizType = 0;      // 0 corner bar, 1 side bar, 3 other
    bool operator==(const IZuSectionPointBar&) const = default;
};

struct IZuSectionLineEndBar
{
    ZuRecords<IZuSectionAssistLine> lines;
    std::wstring lengthFormula;
    double anchorageLength = 0;
    bool operator==(const IZuSectionLineEndBar&) const = default;
};

struct IZuSectionLineBar
{
    int id = -1;
    int kind = 0; // not 0 = tie bar
    std::wstring description;
    ZuRecords<IZuSectionAssistLine> lines; // one for each segment, in order
    bool isHoop = false;
    bool isOuterHoop = false;
    bool drawType = false;
    double maxPointBarDiameter = 0; // largest point bar that the bar encloses
    std::vector<int> pointBarIds;   // in order; -1 = no bar at this place

    int endHookType = HookNone;
    std::wstring endHookLength;
    int startHookType = HookNone;
    std::wstring startHookLength;
    bool showStartHook = true;
    bool showEndHook = true;

    bool haveStartEnd = false;
    bool haveEndEnd = false;
    std::shared_ptr<const IZuSectionLineEndBar> startEndBar; // read only with haveStartEnd
    std::shared_ptr<const IZuSectionLineEndBar> endEndBar;   // read only with haveEndEnd

    int segPolyType = SegPolyOpen;
    int firstPointBarId = -1; // of a tie bar
    int secondPointBarId = -1;
    bool operator==(const IZuSectionLineBar&) const = default;
};

struct IZuSectionBarData
{
    // For each outline edge, two more for type 124; missing ones are the default. Columns and type 124 have the cover
    // of their floor's settings instead. On the others a formula counts to the middle of the bars, so that a bare
    // number leaves less concrete: "bhc+dp/2+dl" keeps the cover.
    std::vector<double> covers;
    std::vector<std::wstring> coverFormulas; // may be empty
    ZuRecords<IZuSectionPointBar> pointBars;
    ZuRecords<IZuSectionLineBar> lineBars;
    int nextBarId = 0;
    int nextAssistPointNumber = 0;
    int nextAssistLineNumber = 0;
    bool placeAsSection = false;
    bool operator==(const IZuSectionBarData&) const = default;
};

struct IZuSectionBarGroupLabel
{
    pelk::Vector2d boxMin;
    pelk::Vector2d boxMax;
    pelk::Vector2d position;
    std::vector<int> barIds;
    int groupType = 0;
    bool operator==(const IZuSectionBarGroupLabel&) const = default;
};

struct IZuSectionBarModel
{
    std::wstring axisData; // "100*10;100*10": horizontal ; vertical spacings
    TQVSectionType sectionType = SectionIrregular;
    std::shared_ptr<const IZuSectionBarData> barData; // null: an empty window, where nothing can be drawn
    ZuRecords<IZuSectionBarGroupLabel> groupLabels;

    bool operator==(const IZuSectionBarModel&) const = default;

    // Null for an element without stored bars. Valid until the next Set for it or the document's end.
    static const IZuSectionBarModel* Get(const pelk::IDocument* document, const pelk::ElementId& id);
    // Null removes the model. While the editor shows the element, give its section the new one, too, as EditorSession
    // does: it has borrowed the former one.
    static void Set(pelk::IDocument* document, const pelk::ElementId& id,
                    std::shared_ptr<const IZuSectionBarModel> model);
};

bool haveSameContent(IZuSectionBarData data, const IZuSectionBarData& other);
bool haveSameContent(IZuSectionBarModel model, const IZuSectionBarModel& other);

} // namespace zu
