// The hoop descriptions of a section: one for all hoops and, where they differ, one for each hoop index.

#pragma once

#include <QString>

#include <array>

struct ZuSBEHoopBarDTO
{
    ZuSBEHoopBarDTO() = default;
    ZuSBEHoopBarDTO(const QString& generalText, const QString& placeAsSectionText)
        : general(generalText), placeAsSection(placeAsSectionText)
    {
    }

    // The text of hoop index 0 to 3, or the general one. PlaceAsSection stands for the last text.
    QString getHoopBarInfo(int index) const;

    QString general;
    std::array<QString, 4> byIndex;
    QString placeAsSection;
};
