// Makes the guide points: start, end and middle of each guide line, and the corners where guide lines meet.
// Their names stand in stored formulas, so ids are spent in a fixed order, also for corners that do not exist.

#pragma once

#include "DomainModel/BusinessRules/PolygonManager/GuideObjects.h"

#include <QStringList>

enum class VirtualLineFormula { Written, Empty };

void createLinePoints(GuideObjects& guides, VirtualLineFormula virtualLine); // and the formulas of the lines
void createCorners(GuideObjects& guides);                                    // wherever two guide lines meet
void createColumnCorners(GuideObjects& guides); // real ones between neighbours, pseudo ones between others
void placeGuidePoints(GuideObjects& guides);
void clearGuidePoints(GuideObjects& guides);

// For a guide line that ends where it starts: its start, middle and end tell no circle. Empty for any other.
QString formulaOfWholeCircle(const ZuGuildLine& line);

QList<ZuGuildPoint*> pointsOfType(const OwningList<ZuGuildPoint>& points, GuildPointType type);
// Real corners, then pseudo corners.
QList<ZuGuildPoint*> cornerPoints(const OwningList<ZuGuildPoint>& points);
QList<ZuGuildPoint*> withoutOverlaps(const QList<ZuGuildPoint*>& corners); // keeps the first at each place

QString crossingFormula(const GuideObjects& guides, int line1, int line2, const QString& keyword);
std::pair<int, int> neighboursOf(const GuideObjects& guides, int edge);

// The guide lines that a guide point names: 2 and 3 for "G2|G3|I0".
QList<int> guideLinesOf(const QString& formula);
double distanceToSides(const ZuGuildPoint& point, const OwningList<ZuGuildLine>& lines); // of its guide lines
bool isGuidePointFormula(const QString& formula); // also where these guide lines do not meet now
// The names of the points that name a guide line, then the line's own.
QStringList namesOnGuideLine(const OwningList<ZuGuildPoint>& points, int line);

void copyGuidePoints(const OwningList<ZuGuildPoint>& points,
                     OwningList<ZuGuildPoint>& copies); // replaces them
