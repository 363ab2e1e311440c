// An axis grid as a host may describe it: the typed spacings, its lines and a point at every crossing.
// It owns lines and points. The grid on the canvas is another class, ZuSBEAxisVO.
// Only hosts call getSpace, extractToArray, splitPart, axisLines, getAxisPoints and setAxisLines.

#pragma once

#include "DomainModel/ZuSBELabel/ZuSBEAxisPoint.h"
#include "Geometry/CCurve2d.h"

#include <QList>
#include <QString>

#include <memory>
#include <vector>

class ZuSBEAxis
{
public:
    ZuSBEAxis() = default;
    ZuSBEAxis(const ZuSBEAxis&) = delete;
    ZuSBEAxis& operator=(const ZuSBEAxis&) = delete;

    // Spacings, as typed: "100*10,200". Only getSpace reads them.
    const QString& horzSpaceStr() const { return m_strHorzSpace; }
    void setHorzSpaceStr(const QString& text) { m_strHorzSpace = text; }
    const QString& vertSpaceStr() const { return m_strVertSpace; }
    void setVertSpaceStr(const QString& text) { m_strVertSpace = text; }
    bool getSpace(QList<double>& horzSpace, QList<double>& vertSpace);
    static void extractToArray(const QString& text, QList<double>& spacings); // appends
    static void splitPart(const QString& part, QString& spacing, QString& count);

    QList<hxr::CCurve2d*> axisLines() const;               // lent
    QList<ZuSBESelectableObj*> getAxisPoints() const;      // lent; one vertical line after the other
    void setAxisLines(const QList<hxr::CCurve2d*>& lines); // takes them over

    bool visible() const { return m_bVisible; }
    void visible(bool visible) { m_bVisible = visible; }

private:
    void creatAxisPoints();

    QString m_strHorzSpace;
    QString m_strVertSpace;
    QList<double> m_lstHorzSpace;
    QList<double> m_lstVertSpace;
    std::vector<hxr::CRefPtr<hxr::CCurve2d>> m_lstAxisLines;
    std::vector<std::unique_ptr<ZuSBEAxisPoint>> m_lstAxisPoints;
    bool m_bVisible = true;
};
