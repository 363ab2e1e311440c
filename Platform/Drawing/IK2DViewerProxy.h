// What the canvas offers to the host: where a world point lies on the screen, and its attributes.
// Nobody deletes a canvas through this interface. The order of the operations is fixed.

#pragma once

#include <QHash>
#include <QObject>
#include <QPoint>
#include <QString>

class IK2DViewerProxy
{
public:
    virtual bool WorldPtToScreenPt(double x, double y, QPoint& screenPoint) = 0; // global position
    virtual QHash<QString, QString> getAttributes(const QString& key);           // default: an empty map
    virtual bool getViewOffset(double& x, double& y);                            // default: x = y = 0, true

protected:
    ~IK2DViewerProxy() = default;
};
Q_DECLARE_INTERFACE(IK2DViewerProxy, "IK2DViewerProxy")
