// Finds bars that lie on top of each other: longitudinal bars whose circles overlap, and line bars that run along
// the same segments. Bars that touch, and deleted ones, do not count. Keeps nothing.

#pragma once

#include "DomainModel/BusinessRules/EditRule/ZuSBEChekcType.h"
#include "Geometry/CVec2.h"

#include <QStringList>

class ZuSBEPointBarEO;
class ZuSBESectionBarEO;

class ZuBarBaseCheckRule
{
public:
    virtual ~ZuBarBaseCheckRule() = default;

    // True when bars overlap; only then the message is set. Point bars are looked at first.
    bool checkBarPos(ZuSBESectionBarEO* section, QString& message);

protected:
    // Whether a bar at the centre would overlap a point bar. Always, on a member that can't have any.
    virtual bool checkBarPoint(ZuSBESectionBarEO* section, const hxr::CVec2<double>* centre, bool showMessage,
                               double diameter, ZuSBEChekcType type, const ZuSBEPointBarEO* skipped);
    bool checkBarInOneSBEBar(ZuSBEPointBarEO* bar, const hxr::CVec2<double>* centre, double diameter,
                             int skippedPoint, ZuSBEChekcType type, bool showMessage);
    // The points of a bar against each other and against the section.
    bool checkMultiBar(ZuSBESectionBarEO* section, ZuSBEPointBarEO* bar, ZuSBEChekcType type,
                       bool showMessage);
    // Whether a line bar runs along these segments.
    bool checkIsLineBarOverlap(ZuSBESectionBarEO* section, const QStringList& formulas, bool strict,
                               int skippedID);
};
