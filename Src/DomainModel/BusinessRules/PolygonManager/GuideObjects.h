// The guide lines and guide points of one outline as plain data, for the functions that build them.
// The outline managers of the edited section and of the exported bar model both own such objects.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/OwningList.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuGuildPoint.h"
#include "Geometry/CPolygon.h"

#include <QString>
#include <vector>

// What the builders ask of the outline manager that owns the objects.
class GuideObjectKeeper
{
public:
    virtual void registerLine(ZuGuildLine* line) = 0; // formulas find it by its name
    virtual void unregisterLine(ZuGuildLine* line) = 0;
    virtual void registerPoint(ZuGuildPoint* point) = 0; // formulas find it by its name and by its formula
    virtual void unregisterPoint(ZuGuildPoint* point) = 0;
    virtual int getGuildPointID() = 0;                             // spends one id
    virtual hxr::CVec2<double> evaluatePoint(QString formula) = 0; // (0, 0) when it does not evaluate

protected:
    ~GuideObjectKeeper() = default;
};

struct GuideObjects
{
    const hxr::CPolygon* outline; // one loop; null: none yet
    std::vector<double>& covers;  // for each edge, two more where a virtual line may close the outline
    std::vector<QString>& coverFormulas;
    OwningList<ZuGuildLine>& lines; // line i belongs to edge i
    OwningList<ZuGuildPoint>& points;
    int elementType;
    int version; // of the section's data
    GuideObjectKeeper& keeper;
    std::vector<double> depthsForCuts = {}; // for each edge, see GuideLineDepths.h; empty: none
};
