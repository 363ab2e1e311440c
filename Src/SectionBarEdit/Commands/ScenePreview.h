// The preview of a command: a view object that stands in the canvas's scene for as long as this lives.
// A member of the command's state.

#pragma once

#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEViewObjectScene.h"

template <class ElasticVO>
class ScenePreview
{
public:
    template <class... Arguments>
    explicit ScenePreview(const ZuSBEViewer* canvas, Arguments... arguments)
        : m_scene(*canvas->getViewObjScene()), m_vo(arguments...)
    {
        m_scene.addElasticViewObj(&m_vo);
    }
    ~ScenePreview() { m_scene.removeElasticViewObj(&m_vo); }
    ScenePreview(const ScenePreview&) = delete;
    ScenePreview& operator=(const ScenePreview&) = delete;

    ElasticVO* operator->() { return &m_vo; }
    const ElasticVO* operator->() const { return &m_vo; }
    ElasticVO& operator*() { return m_vo; }
    const ElasticVO& operator*() const { return m_vo; }

private:
    ZuSBEViewObjectScene& m_scene;
    ElasticVO m_vo;
};
