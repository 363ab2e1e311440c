/*
 * Passes the user's work on poly lines on to m_polyLines, which keeps the picks and the virtual
 * lines, and follows up what depends on the result. A picked object counts only if it is a
 * ZuPolyLine; another kind, or null, is ignored. Align IDs are locked only after the selected
 * walls could be toggled, otherwise a notice appears.
 */
#include "DomainModel/BusinessRules/PolygonManager/ZuSBEPolygonManager.h"

#include "Common/VSRNumber.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/Messages.h"
#include "Widgets/VestraMessageBox.h"

#include <QApplication>

namespace {

const QChar kIDSeparator = ';';

} // namespace

void ZuSBEPolygonManager::creatHorizontalPolyLines()
{
    createHorizontalPolyLines(m_pPoly.get(), m_horizontalPolyLines);
}

void ZuSBEPolygonManager::setPolyLines()
{
    if (m_polyLines.toggleSelectedWalls())
        lockPolyLineAlignID();
    else
        tqv::confirmDlg(kPolyLinesNotClosed, VestraMessageBox::Notice, QApplication::activeWindow());
}

void ZuSBEPolygonManager::addSelectedVirtualPolyLine(ZuSBESelectableObj* picked)
{
    if (auto* line = dynamic_cast<ZuPolyLine*>(picked))
        m_polyLines.togglePickForVirtualLine(*line);
}

void ZuSBEPolygonManager::addVirtualPolyLine()
{
    m_polyLines.makeVirtualLine();
    createGuildLines();
}

void ZuSBEPolygonManager::setSelectedAlignPolyLine(ZuSBESelectableObj* picked)
{
    auto* line = dynamic_cast<ZuPolyLine*>(picked);
    if (line && !missing(line->line(), "pline为空"))
        m_polyLines.pickForAlignment(*line);
}

void ZuSBEPolygonManager::loadPolyLineGuildIDsForFileVersionUpgrade(const QString& text)
{
    QList<int> ids;
    // "3;7" gives the IDs 3 and 7. Empty text and the word null both hand over an empty list.
    if (!text.isEmpty() && text != "null") {
        for (const QString& id : text.split(kIDSeparator))
            ids.append(strToInt(id));
    }
    m_polyLines.setVirtualLineIDs(ids);
}

bool ZuSBEPolygonManager::savePolyLineParameter() const
{
    missing(m_pSBEEntity, "m_pSBEEntity为空");
    return false;
}
