/*
 * Keeps the latest rectangle for each sub-step in one shared object; window and step are ignored,
 * so equal sub-step names from different windows overwrite each other.
 */
#include "Widgets/TQVBeginnerGuideDataManager.h"

TQVBeginnerGuideDataManager* TQVBeginnerGuideDataManager::getInstance()
{
    static TQVBeginnerGuideDataManager instance;
    return &instance;
}

void TQVBeginnerGuideDataManager::setGuideStepReponseRect(QWidget*, const QString&, const QString& subStep,
                                                          const QRect& rect)
{
    m_responseRects.insert(subStep, rect);
}

void TQVBeginnerGuideDataManager::showGuideStep(QWidget*, const QString&, const QString&) {}

QRect TQVBeginnerGuideDataManager::responseRect(const QString& subStep) const
{
    return m_responseRects.value(subStep);
}
