// The facade of one open editor: it loads the section of an element, owns it with all that belongs to it, and keeps
// the view model up to date. The canvas owns it for all elements that are shown. Nothing is written to the host.
// Only hosts call loadSBEModel, recalCurHookInfo, recalcLineEndBar, editBarsByEditLabel and confirmSaveBars.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "PlaneAlgorithms/TQVSectionType.h"

#include <functional>
#include <memory>

class IZuRebarSettingData;
class IZuSBEBarBuilder;
class ZuSBEBarInfoEO;
class ZuSBEContext;
class ZuSBECreateBarState;
class ZuSBELineBarVO;
class ZuSBEPolygonManager;
class ZuSBESectionBarEO;
class ZuSBEViewModel;
struct ZuSBEPolyLabelEditContext;
namespace hxr {
class CPolygon;
}
namespace pelk {
class IDocument;
class IElement;
} // namespace pelk

class ZuSBEAppService
{
public:
    ZuSBEAppService();
    ~ZuSBEAppService(); // calls no hook
    ZuSBEAppService(const ZuSBEAppService&) = delete;
    ZuSBEAppService& operator=(const ZuSBEAppService&) = delete;

    // Called once before and once after an operation empties or rebuilds the view model: every view object dies
    // between the two, and with a load the section too. Either may be empty.
    void setViewModelHooks(std::function<void()> before, std::function<void()> after);

    // Loading. A null element changes nothing. Once the host has removed it, recalculating only empties the view model.
    void syncSectionBarData(pelk::IElement* element, bool = true); // no section when the host keeps none
    // Only context and bar builder are made: the answer is null.
    ZuSBESectionBarEO* loadSBEModel(pelk::IElement* element, std::unique_ptr<IZuRebarSettingData> settings);
    void closeSection(); // as before the first load

    // Recalculation, after every edit
    void calcSectionEditData();
    void calcAndSaveSectionEditData(bool = false, bool = true) { calcSectionEditData(); }
    // Takes a copy of the outline. With another number of edges the covers are the default ones again.
    void calcAndSaveSectionDataForPolygonChanged(const hxr::CPolygon* polygon);
    void recalCurHookInfo();
    void recalcLineEndBar();
    void deleteAllBars(); // and recalculates

    // The description that is chosen for new bars. The record outlasts a load.
    ZuSBEBarInfoRecord getCurrentBarInfoRecord() const { return m_curBarInfoRecord; }
    QString getBarInfo() const { return m_curBarInfoRecord.text; }
    ZuSBEBarInfoEO* getBarInfoEO();                                 // null when the member refuses the text
    bool setCurrentBarInfoRecord(const ZuSBEBarInfoRecord& record); // a refused text changes nothing

    // Edits; the recalculation is the caller's
    bool deleteEndBar(ZuSBELineBarVO* lineBarVO); // the picked one; true also when none is
    bool editBarsByEditLabel(const QString& text, ZuSBEEditLabelType label, const ZuSBECreateBarState& state);
    bool modifyPolygonLabel(ZuSBEPolyLabelEditContext& context, QString& message);

    // Questions. They tell or ask the user.
    // False, without a message, for a text that can't be read.
    bool checkCanPlaceBars(const QString& text, TQVSectionType sectionType, ZuSBEEditLabelType label) const;
    static bool confirmSaveBars(ZuSBESectionBarEO* section); // whether overlapping bars may stay

    // All are lent, and but for the view model null before a load and dead after the next.
    ZuSBESectionBarEO* getSectionBarEO() const { return m_pSectionBarEO.get(); }
    ZuSBEViewModel* getViewModel() const { return m_pViewModel.get(); }
    ZuSBEPolygonManager* getPolyongManger() const;
    ZuSBEContext* getSBEContext() const { return m_pContext.get(); }
    IZuSBEBarBuilder* getBarBuilder() const { return m_pBarBuilder.get(); }
    pelk::IElement* getCurObject() const { return m_pCurObject; }
    bool isCurObjectRemoved() const;

    // Without effect: the edited section stays here
    void saveSectionEditData(bool = false, bool = true) {}
    void saveSBEAxisData() {}
    void setAlignPolyLine() {}
    void setPolyLines() {}
    void syncSectionInfo() {}

private:
    class Rebuild;

    void init(pelk::IElement& element, std::unique_ptr<IZuRebarSettingData> settings);
    void clear();
    std::unique_ptr<ZuSBESectionBarEO> loadSection(const pelk::IElement& element) const;
    std::unique_ptr<ZuSBEBarInfoEO> createBarInfoEO(const ZuSBEBarInfoRecord& record) const;

    pelk::IElement* m_pCurObject = nullptr;
    const pelk::IDocument* m_pDocument = nullptr; // of the element; null without
    std::weak_ptr<void> m_pDocumentLife;          // ends with the document, which is not followed then
    bool m_bIsInDocument = false;                 // a host's copy of an element never is
    std::unique_ptr<ZuSBEContext> m_pContext;     // each of these refers to those before it
    std::unique_ptr<IZuSBEBarBuilder> m_pBarBuilder;
    std::unique_ptr<ZuSBESectionBarEO> m_pSectionBarEO;
    std::unique_ptr<ZuSBEBarInfoEO> m_pBarInfoEO;
    std::unique_ptr<ZuSBEViewModel> m_pViewModel;
    ZuSBEBarInfoRecord m_curBarInfoRecord;

    std::function<void()> m_beforeRebuild;
    std::function<void()> m_afterRebuild;
    bool m_isRebuilding = false;
};
