/*
 * Builds the view objects of a section, paints them once and then fits the view to their bounds.
 */
#include "Support/SceneFixture.h"

#include "DomainModel/Services/ZuSBEViewerService.h"
#include "Drawing/KDrawFunc2d.h"

SceneFixture::SceneFixture(ZuSBESectionBarEO& section) : m_section(section)
{
    rebuild();
    paint(); // the labels take their extents
    trans.zoomAll(kWidth, kHeight, scene.getBoundBox());
}

void SceneFixture::rebuild()
{
    ZuSBEViewerService::createSBEViewModel(&m_section, &viewModel);
}

const QImage& SceneFixture::paint(int pixelRatio)
{
    const HDC dc = buffer.dc();
    buffer.begin(QSize(kWidth, kHeight), pixelRatio);
    // This pass comes first for the labels' extents; the fill then covers the whole canvas before
    // the scene is drawn.
    scene.drawLabels(dc, &trans);
    KDrawFunc2d::fillRect(dc, &trans, trans.DCTOWC(hxr::CBox2<int>(0, 0, kWidth, kHeight)), 0);
    scene.draw(dc, &trans);
    buffer.end();
    return buffer.image();
}
