/*
 * Builds the world formula once from the coordinates, x before y; neither changes afterwards.
 */
#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"

#include "Common/VSRNumber.h"
#include "StaticTexts/FormulaKeywords.h"

ZuSBEAxisPoint::ZuSBEAxisPoint(const hxr::CVec2<double>& point)
    : m_point(point),
      m_formula(floatToStr(point.x) + FORMULA_POINT_SEP + floatToStr(point.y) + KW_WORLD_POINT)
{
}
