// An edit of a size label, as its command hands it to the facade.

#pragma once

#include "Geometry/CPolygon.h"
#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <QStringList>

class ZuSBESectionBarEO;

struct ZuSBEPolyLabelEditContext
{
    QString oldText;
    QString newText;
    int orderKey = -1; // of the label's view object
    EnElmentType elementType = Elment_Eave;
    TQVSectionType sectionType = SectionNone; // of the stored section
    ZuSBESectionBarEO* section = nullptr;
    hxr::CRefPtr<hxr::CPolygon> m_pSectionPolyon; // a copy of the outline
    int flag = 0;
    hxr::CVec2<double> moveDir;
    QStringList labelTexts; // of all size labels, by order key
    hxr::CRefPtr<hxr::CCurve2d> labelLine;
};
