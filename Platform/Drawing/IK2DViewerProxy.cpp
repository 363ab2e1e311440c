/*
 * Lets a canvas implement only the point conversion and inherit the rest.
 */
#include "Drawing/IK2DViewerProxy.h"

QHash<QString, QString> IK2DViewerProxy::getAttributes(const QString&)
{
    return {};
}

bool IK2DViewerProxy::getViewOffset(double& x, double& y)
{
    x = y = 0.0;
    return true;
}
