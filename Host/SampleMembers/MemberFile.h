// What a sample file says about one member, checked and ready for the document.

#pragma once

#include "Modeling/Profile.h"
#include "Rebar/IZuSectionBarModel.h"

#include <QByteArray>
#include <QString>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct MemberFile
{
    QString name;
    int elementId = 0;
    EnElmentType elementType = Elment_None;

    int cover = 0;
    int seismicGrade = 0;
    int concreteGrade = 0;
    std::wstring calculation;

    std::vector<pelk::ModelLine> profile;
    std::shared_ptr<const zu::IZuSectionBarModel> model;

    // Nothing, and the complaint "place: what is wrong", for a file that is refused.
    static std::optional<MemberFile> read(const QByteArray& json, QString& complaint);
};
