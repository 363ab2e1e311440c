// Parametric sections: ready-made outlines with bars and hoops, kept as records of bytes by polygon id.

#pragma once

#include "Modeling/Vectors.h"
#include "Rebar/ZuRebarTypes.h"

#include <QByteArray>
#include <QString>
#include <string>
#include <vector>

namespace zu {

struct IZuParamPolyRecord
{
    int polyId = 0;
    std::wstring labelText;
    QByteArray data; // see WriteParamPolyData
};

class ZuParamDiagramDatabaseManager
{
public:
    static ZuParamDiagramDatabaseManager* Get();
    const ZuRecords<IZuParamPolyRecord>& GetAllParamPolyRecords() const { return m_records; }
    void SetRecords(ZuRecords<IZuParamPolyRecord> records);

private:
    ZuParamDiagramDatabaseManager();
    ZuRecords<IZuParamPolyRecord> m_records;
};

enum ZuParamPolyPointKind { ParamPolyBar = 1, ParamPolyVertex = 2 };
enum ZuParamPolyLineKind { ParamPolyOutline = 1, ParamPolyPath = 2 };

// The arc radius of a vertex where no segment starts; its arc type is then not 0.
inline constexpr double kParamPolyNoSegment = -16777215.0;

struct ZuParamPolyPoint
{
    int kind = ParamPolyBar;
    double x = 0;
    double y = 0;
    double diameter = 0;
    double arcRadius = 0; // of a vertex
    int arcType = 0;      // of a vertex: 0 = straight, else hxr::CArc2d::ArcType
};

struct ZuParamPolyLine
{
    int kind = ParamPolyPath;
    std::vector<ZuParamPolyPoint> points;
    QString text; // hoop description
    bool closedPolyLine = false;
};

struct ZuParamPolyData
{
    int version = 5;
    int shape = 0;
    int cover = 25;
    std::vector<pelk::Vector2d> outline;
    std::vector<ZuParamPolyPoint> bars1;
    std::vector<ZuParamPolyPoint> bars2;
    std::vector<ZuParamPolyLine> lines;
};

// The bytes of a record: little-endian, without padding.
QByteArray WriteParamPolyData(const ZuParamPolyData& data);

} // namespace zu
