// The way from the commands to the section: brings it up to date after every change, and creates and edits bars.
// An edit is made whole or not at all; the recalculation after it is the caller's. New bars belong to the section.
// Keeps nothing, lets no exception out and never writes into the host.
// Only hosts call editBarsByBhc and saveSectionEditData.

#pragma once

#include "DomainModel/InputObject/ZuSBECreateBarContext.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"

#include <QList>

#include <vector>

class ZuSBEBarEO;
class ZuSBEContext;
class ZuSBELineBarEO;
class ZuSBELineEndBarEO;
class ZuSBEPointBarEO;
class ZuSBEPolygonManager;
class ZuSBESectionBarEO;
class ZuSBETieBarEO;
class ZuSBEViewModel;
class ZuSideLine;
namespace hxr {
class CCurve2d;
}
namespace pelk {
class IElement;
}

class ZuSBEViewerService
{
public:
    // After every change: all bars, then all view objects. The view model may be null.
    static void calcSectionEditData(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel);
    // The view objects alone.
    static bool createSBEViewModel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel);
    static void updateSBEHoopInfoLabel(ZuSBESectionBarEO* section, ZuSBEViewModel* viewModel);

    // Point bars
    static bool createPointBar(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context);
    static bool createMultiPointBars(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context);
    // Of the section's current description, not of the context's text.
    static bool createCornerBars(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context);
    // One bar for each of the context's texts, in place of those on the side. The message is for the user; it is
    // set only when the bars do not fit.
    static QList<ZuSBEPointBarEO*> createSideBars(ZuSBESectionBarEO* section,
                                                  const ZuSBECreateBarContext& context,
                                                  const ZuSideLine* side, QString& message);
    // Appends every point bar to one of the lists; the ports are the ends of the curve.
    static void getPointBarPosionOnCuve(const hxr::CCurve2d* curve, const ZuSBESectionBarEO* section,
                                        QList<ZuSBEBarEO*>& barsOnLine, QList<ZuSBEBarEO*>& otherBars,
                                        QList<ZuSBEBarEO*>& barsOnPort);

    // Line bars, of those formulas that give a line
    static ZuSBELineBarEO* createLineBar(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context,
                                         const QList<int>& pointBarIDs);
    static ZuSBETieBarEO* createTieBar(ZuSBESectionBarEO* section, const ZuSBECreateBarContext& context,
                                       int firstPointBarID, int secondPointBarID);
    // In place of the former one; here every formula must give a line. The line bar owns it.
    static ZuSBELineEndBarEO* createLineEndBar(ZuSBEContext* context, ZuSBELineBarEO* lineBar,
                                               const QStringList& formulas, ZuSBEPolygonManager* outline,
                                               bool isStart);

    // Other descriptions. Bars can be deleted by these.
    static bool editBarsByEditLabel(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars, QString text,
                                    ZuSBEEditLabelType label, const ZuSBECreateBarState& state);
    static bool changeSelectBarInfo(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                    const QString& oldText, const QString& newText);
    static bool modifyLineBarInfo(ZuSBESectionBarEO* section, std::vector<ZuSBEBarEO*>& bars,
                                  const QString& text);
    static bool editBarsByBhc(ZuSBESectionBarEO* section, double cover);

    // Without effect: the section is stored by the host alone
    static void saveSectionEditData(const pelk::IElement* element, ZuSBESectionBarEO* section, bool);
    static void saveSBEAxisData(ZuSBESectionBarEO*, ZuSBEViewModel*) {}
    static void addVirtualPolyLine() {}

protected:
    static void saveSectionDataAndRelatedProps(const pelk::IElement*, ZuSBESectionBarEO*) {}
};
