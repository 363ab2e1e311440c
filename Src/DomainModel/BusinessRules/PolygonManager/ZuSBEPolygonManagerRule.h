// How guide lines and corners follow from outline and covers, for each kind of member.
// Without state: every operation works on the outline manager that it is given.
// Only hosts call parseLineLineIntersectPoint.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/LineCrossing.h"

class QString;
class ZuSBEPolygonManager;
struct GuideObjects;

class ZuSBEPolygonManagerRule
{
public:
    // Geometry of the guide lines, then all guide points anew.
    static void calcGuildObjects(ZuSBEPolygonManager* manager, int elementType);
    // Likewise, with the numbers of the guide points that old sections were stored with: every cut corner had its guide
    // line then.
    static void calcStoredGuildObjects(ZuSBEPolygonManager& manager, int elementType);

    // The first or the second crossing of two line formulas, which become canonical. False leaves the point alone.
    static bool parseLineLineIntersectPoint(ZuSBEPolygonManager* manager, int elementType, bool isFirst,
                                            QString& line1, QString& line2, hxr::CVec2<double>& point);
    static CrossingOrder getCrossingOrder(int elementType);

    // Times the distance at which a bar runs beside an arc.
    static double getArcLineBarOffsetCoefficient(int elementType);

private:
    static void calcGuildObjects(ZuSBEPolygonManager& manager, int elementType, GuideObjects guides);
};
