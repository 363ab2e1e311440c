/*
 * Extends the outline manager by edges that can be picked. m_polyLines holds the lines and the ids
 * of virtual walls, alignment lines and the joined pair; the methods here filter its lines, pass
 * picks on to it and write its ids as text. A joined pair brings extra guide lines, for which the
 * cover lists have extra entries. Where a base method is extended it runs first, since the
 * additions build on its result.
 */
#include "DomainModel/BarContainer/Outline/ZuSBERFPolyManager.h"

#include "DomainModel/BusinessRules/PolygonManager/Covers.h"
#include "DomainModel/BusinessRules/PolygonManager/GuideLines.h"
#include "DomainModel/ZuSBECommon/Missing.h"
#include "StaticTexts/Messages.h"
#include "Widgets/VestraMessageBox.h"

#include <QApplication>

#include <algorithm>

namespace {

const QChar kIDSeparator = ';';

QString textOf(const QList<int>& ids)
{
    QStringList texts;
    for (const int id : ids)
        texts.append(QString::number(id));
    return texts.join(kIDSeparator);
}

template <class Test>
QList<ZuRFPolyLine*> linesThat(const QList<ZuRFPolyLine*>& lines, Test test)
{
    QList<ZuRFPolyLine*> found;
    std::ranges::copy_if(lines, std::back_inserter(found), test);
    return found;
}

} // namespace

void ZuSBERFPolyManager::syncSectionPoly(const hxr::CPolygon* poly, hxr::CVec2<double> moveDir)
{
    ZuSBEPolyManagerBase::syncSectionPoly(poly, moveDir);
    // Comes after the base call, which takes in the new polygon; before it the lines would be
    // built from the previous one.
    m_polyLines.rebuild(m_pPoly.get());
}

void ZuSBERFPolyManager::syncSectionDefBhc(double value, QString formula)
{
    ZuSBEPolyManagerBase::syncSectionDefBhc(value, formula);
    // Added at the end, so the covers of the edges keep their places. Both lists grow by the same
    // number, which keeps a cover and its formula at one index.
    m_bhcs.insert(m_bhcs.end(), kVirtualGuideLines, value);
    m_bhcsFormula.insert(m_bhcsFormula.end(), kVirtualGuideLines, formula);
}

bool ZuSBERFPolyManager::coversFit(int edgeCount) const
{
    // For 4 edges the base is asked about 4 and, if that does not fit, about 6: lists without the
    // entries for the virtual line are accepted too.
    return ZuSBEPolyManagerBase::coversFit(edgeCount) ||
           ZuSBEPolyManagerBase::coversFit(edgeCount + kVirtualGuideLines);
}

void ZuSBERFPolyManager::createGuildLines()
{
    ZuSBEPolyManagerBase::createGuildLines();
    // Extra guide lines need exactly two joined edges; otherwise the outline has just those of the
    // base class.
    if (m_polyLines.virtualLineIDs().size() != 2)
        return;
    GuideObjects guides = guideObjects();
    addVirtualGuideLines(guides);
}

void ZuSBERFPolyManager::setGeometryLinesForGuildLines()
{
    // There must be at least one guide line for each coedge, and the virtual ones may come on top:
    // with 4 coedges, 3 lines stop here while 4 or 6 go on. The polygon is tested first because
    // the count is read from it.
    if (missing(m_pPoly, "m_pPoly为空") || m_guildLines.size() < m_pPoly->CoedgeCount())
        return;
    ZuSBEPolyManagerBase::setGeometryLinesForGuildLines();
    GuideObjects guides = guideObjects();
    placeVirtualGuideLines(guides, m_polyLines.virtualLineIDs());
}

void ZuSBERFPolyManager::clearSelected()
{
    ZuSBEPolyManagerBase::clearSelected();
    m_polyLines.dropAlignmentPick();
    m_polyLines.clearSelected();
}

int ZuSBERFPolyManager::getPolyLineColor(const ZuSBESelectableObj* object) const
{
    const auto* line = dynamic_cast<const ZuRFPolyLine*>(object);
    // An object that is null or of another class makes the cast null and gets the plain colour.
    return line && m_polyLines.alignmentIDs().contains(line->ID()) ? kAlignmentColour : kPlainColour;
}

QList<ZuRFPolyLine*> ZuSBERFPolyManager::getVirtualPolyLines() const
{
    return linesThat(m_polyLines.lines(), [this](const ZuRFPolyLine* line) {
        return !m_polyLines.alignmentIDs().contains(line->ID());
    });
}

void ZuSBERFPolyManager::setPolyLines()
{
    if (m_polyLines.toggleSelectedWalls())
        lockPolyLineAlignID();
    else
        tqv::confirmDlg(kPolyLinesNotClosed, VestraMessageBox::Notice, QApplication::activeWindow());
}

QString ZuSBERFPolyManager::outPutVirtualLinesAsString() const
{
    return textOf(m_polyLines.virtualWallIDs());
}

void ZuSBERFPolyManager::addSelectedVirtualPolyLine(ZuSBESelectableObj* picked)
{
    if (auto* line = dynamic_cast<ZuRFPolyLine*>(picked))
        m_polyLines.togglePickForVirtualLine(*line);
}

void ZuSBERFPolyManager::addVirtualPolyLine()
{
    // The pair has to be settled first, because createGuildLines reads its ids to decide on the
    // extra guide lines.
    m_polyLines.makeVirtualLine();
    createGuildLines();
}

QList<ZuRFPolyLine*> ZuSBERFPolyManager::getLevelAlignPolyLines() const
{
    return pickableAmong(m_polyLines.horizontalIDs());
}

QList<ZuRFPolyLine*> ZuSBERFPolyManager::getVerticalAlignPolyLines() const
{
    return pickableAmong(m_polyLines.verticalIDs());
}

void ZuSBERFPolyManager::setSelectedAlignPolyLine(ZuSBESelectableObj* picked)
{
    auto* line = dynamic_cast<ZuRFPolyLine*>(picked);
    // A pick of another class is passed over without asking missing(), which is there for a poly
    // line that has no curve.
    if (line && !missing(line->line(), "pLine为空"))
        m_polyLines.pickForAlignment(*line);
}

QString ZuSBERFPolyManager::outPutAlignLineAsString() const
{
    return textOf(m_polyLines.alignmentIDs());
}

QList<ZuRFPolyLine*> ZuSBERFPolyManager::pickableAmong(const QList<int>& ids) const
{
    // The result follows the order of the outline's lines, not that of the ids, and leaves out
    // lines that cannot be hit at present.
    return linesThat(m_polyLines.lines(), [&ids](const ZuRFPolyLine* line) {
        return line->hitEnable() && ids.contains(line->ID());
    });
}
