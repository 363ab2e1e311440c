// Draws an end bar on a member of the civil air defence: the user picks an end of a line bar, types the total
// length and clicks one or two points for the direction. The end-bar command owns it; it is never in the chain.

#pragma once

#include "DomainModel/ViewObjects/ZuSBELineBarEndEditElasticVOForAirDefnese.h"
#include "DomainModel/ZuSBECommon/LineEndLength.h"
#include "SectionBarEdit/Commands/ScenePreview.h"
#include "SectionBarEdit/Commands/ZuSBEDrawLineBarBaseCmdState.h"

#include <optional>

class VestraLineEdit;
class ZuSBEDrawLineEndBarCmdState;
class ZuSBELineBarEO;
class ZuSBELineBarVO;

class ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens : public ZuSBEDrawLineBarBaseCmdState
{
public:
    struct EndPointData
    {
        QString formula;
        int id = -1;     // of the point bar that the line bar is aligned to there
        QString keyword; // the side of that alignment
    };

    ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens(ZuSBEViewer* owner, int param, const ZuSBECmdInfo& info,
                                                   ZuSBEDrawLineEndBarCmdState* parent);
    ~ZuSBEDrawLineEndBarAlignBarsEditorForAirDefens() override;

    void deleteSelected() override; // the end bar that was clicked
    void doFinish(bool& ok) override;
    void doCancel(bool& ok) override; // ends the command at every step
    void doKeyDown(int key, Qt::KeyboardModifiers modifiers) override;
    void doMouseDown(Qt::MouseButton button, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void doMouseMove(Qt::MouseButtons buttons, Qt::KeyboardModifiers modifiers, const Point& point) override;
    void beforeCreateModel() override;
    QString stepPrompt() const override;
    bool hasEnded() const override; // with the command

    // The picked end
    void setFirstAndShowEdit(const ZuSBELineBarEO* lineBar, RUVEditingEndPart end);
    EndPointData getEndStartPointData() const;
    void getSegEndPointData(const QString& lineFormula, EndPointData& data) const;
    bool isCircle() const; // asked on columns only
    void initialToStepZero();
    void removeInputEdit();

    // The preview, as long as was typed
    void createElasticVO() override { m_endPreview.emplace(m_pOwner); }
    void removeElasticVO() override { m_endPreview.reset(); }
    ZuSBELineBarElasticVO* getLineBarElasticVO() override { return m_endPreview ? &**m_endPreview : nullptr; }
    void updateElasticVO() override;
    void doDrawLineEndBarsElastic(const Point& mouse);

private:
    enum Step { PickEnd, TypeLength, FirstPoint, SecondPoint };

    QStringList linesThrough(const Path& path) const override;
    bool followsOrtho() const override { return m_nStep >= FirstPoint; }

    void goTo(Step step);
    void pickEnd(const Point& point);
    void acceptLength();
    void placePoint(const Place& place);
    bool exceedsLength(const hxr::CRefPtr<hxr::CCoedgeList>& lines) const;
    void createEndBar();
    void forgetLineBar();

    VestraLineEdit* m_pInputEdit = nullptr; // the frame's
    ZuSBELineBarVO* m_pLineBarBaseVO = nullptr;
    ZuSBELineBarEO* m_pCurLineBar = nullptr;
    RUVEditingEndPart m_hitPart = RUVEditingNone;
    RUVEndElementData m_endData;
    ZuSBEDrawLineEndBarCmdState* m_pParentCmdState;
    std::optional<ScenePreview<ZuSBELineBarEndEditElasticVOForAirDefnese>> m_endPreview;
};
