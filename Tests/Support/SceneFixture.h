// The view objects of a section on a canvas of fixed size, painted in the steps of the editor's canvas.

#pragma once

#include "DomainModel/ViewObjects/ZuSBEViewModel.h"
#include "Drawing/KPaintBuffer.h"
#include "UI/ZuSBEHitServer.h"
#include "UI/ZuSBEViewObjectScene.h"

class ZuSBESectionBarEO;

class SceneFixture
{
public:
    static constexpr int kWidth = 1000;
    static constexpr int kHeight = 700;

    explicit SceneFixture(ZuSBESectionBarEO& section); // shows the whole section

    void rebuild(); // the view objects alone, from the section as it is
    const QImage& paint(int pixelRatio = 1);

    ZuSBEViewModel viewModel;
    ZuSBEViewObjectScene scene{&viewModel};
    ZuSBEHitServer hitServer{&viewModel};
    KCoordTrans trans;
    KPaintBuffer buffer;

private:
    ZuSBESectionBarEO& m_section;
};
