// Told by the windows where the steps of the beginner guide find their controls. It shows nothing.

#pragma once

#include <QHash>
#include <QRect>
#include <QString>

class QWidget;

class TQVBeginnerGuideDataManager
{
public:
    static TQVBeginnerGuideDataManager* getInstance();

    void setGuideStepReponseRect(QWidget* form, const QString& step, const QString& subStep,
                                 const QRect& rect);
    void showGuideStep(QWidget* form, const QString& step, const QString& subStep);
    QRect responseRect(const QString& subStep) const; // last one set, else null

private:
    QHash<QString, QRect> m_responseRects;
};
