// Members of a host's own document, made in code. The README shows addMember(): keep the two alike.

#pragma once

#include "Modeling/IDocument.h"
#include "Rebar/OutlineProfile.h"
#include "Rebar/ZuRebarProjectSetting.h"

#include <cstdio>

inline pelk::IElement* addMember(pelk::Document& document, int id, EnElmentType kind,
                                 const hxr::CPolygon& outline)
{
    auto family = std::make_unique<pelk::Family>(&document, pelk::ElementId(id + 1)); // holds the outline
    auto settings = std::make_unique<pelk::ElementParameters>();
    settings->Set(GetParamDef_ZuCalculationSettingParameter(), L""); // hooks as the project has them
    auto member = std::make_unique<pelk::FamilyInstance>(&document, pelk::ElementId(id), kind);
    member->SetFamily(family.get());
    member->SetParameters(std::move(settings));
    document.AddElement(std::move(family));
    pelk::IElement* added = document.AddElement(std::move(member));
    storeOutline(*added, outline);
    return added;
}

inline int g_failures = 0;

inline void expect(bool isTrue, const char* what)
{
    if (isTrue)
        return;
    ++g_failures;
    std::fprintf(stderr, "not true: %s\n", what);
}
