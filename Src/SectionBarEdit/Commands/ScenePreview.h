// The preview of a command: a view object that stands in the canvas's scene for as long as this lives.
// A member of the command's state. Without a canvas the object exists all the same, and is never drawn.

#pragma once

#include "DomainModel/ZuSBECommon/Missing.h"
#include "SectionBarEdit/ZuSBEViewer.h"
#include "UI/ZuSBEViewObjectScene.h"

template <class ElasticVO>
class ScenePreview
{
public:
    template <class... Arguments>
    explicit ScenePreview(const ZuSBEViewer* canvas, Arguments... arguments)
        : m_pScene(canvas ? canvas->getViewObjScene() : nullptr), m_vo(arguments...)
    {
        if (!missing(m_pScene, "pViewObjScene为空!"))
            m_pScene->addElasticViewObj(&m_vo);
    }
    ~ScenePreview()
    {
        if (m_pScene)
            m_pScene->removeElasticViewObj(&m_vo);
    }
    ScenePreview(const ScenePreview&) = delete;
    ScenePreview& operator=(const ScenePreview&) = delete;

    ElasticVO* operator->() { return &m_vo; }
    const ElasticVO* operator->() const { return &m_vo; }
    ElasticVO& operator*() { return m_vo; }
    const ElasticVO& operator*() const { return m_vo; }

private:
    ZuSBEViewObjectScene* const m_pScene;
    ElasticVO m_vo;
};
