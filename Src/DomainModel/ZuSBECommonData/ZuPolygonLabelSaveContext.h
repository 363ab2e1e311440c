// What an edit of a size label left behind. The section root owns the last one.

#pragma once

#include "Geometry/CPolygon.h"

#include <QString>
#include <QStringList>

struct ZuPolygonLabelSaveContext
{
    hxr::CRefPtr<hxr::CPolygon> polygon; // the outline after the edit
    QString firstText;                   // the two texts of the size-label rule
    QString secondText;
    QStringList labelTexts; // of all size labels
};
