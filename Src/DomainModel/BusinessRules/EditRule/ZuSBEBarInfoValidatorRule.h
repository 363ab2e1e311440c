// Checks bar texts before an edit is applied: their form, the number of bars and the room for them.
// The first two operations tell the user why they refuse a text. Nothing is changed here.
// Only hosts call isBarCountChanged.

#pragma once

#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"
#include "DomainModel/ZuSBELabel/ZuSBELabelTypes.h"
#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <QList>
#include <QStringList>

#include <vector>

class ZuSBEBarEO;
class ZuSBESectionBarEO;

class ZuSBEBarInfoValidatorRule
{
public:
    using Bars = std::vector<ZuSBEBarEO*>;

    // A text typed into a label.
    static bool checkEditLabelInputText(const pelk::IElement* element, const ZuSBESectionBarEO* section,
                                        const QString& text, ZuSBEEditLabelType label);
    static bool checkEditLabelInputText(const pelk::IElement* element, const ZuSBESectionBarEO* section,
                                        const Bars& /*ofLabel*/, const QString& text,
                                        ZuSBEEditLabelType label)
    {
        return checkEditLabelInputText(element, section, text, label);
    }
    // Whether the bars of a label fit into their part of the section, side by side.
    static bool checkCanPlaceBars(const ZuSBESectionBarEO* section, const QString& text,
                                  TQVSectionType sectionType, ZuSBEEditLabelType label);

    static QList<double> getGuildLineLenths(const ZuSBESectionBarEO* section, double& total); // adds to it
    static bool checkSideEditLabel(const ZuSBESectionBarEO* section, const QString& text,
                                   ZuSBEEditLabelType label); // the spacing fits into the side
    // Texts of one bar each, as of ZuSBEPointBarParseRule::parseBarInfoParts.
    static bool checkCanPlaceBarInCircle(const QStringList& barTexts, int count, double radius);
    static bool checkCanPlaceBarInRect(const QStringList& barTexts, int width, int height);

    // Throw ZuBarInfoParseError. Members other than columns are compared only when their bars are laid by count.
    static bool isBarCountChanged(const QString& newText, const QString& oldText, EnElmentType elementType,
                                  bool isByCount);
    static bool isColumnBarCountChanged(const QString& oldText, const QString& newText);
    static bool isCustomLineBarCountChanged(const QString& oldText, const QString& newText, bool isByCount);
    static bool keepsColumnBarCounts(const QString& oldText, const QString& newText); // false when unreadable

    static bool isPointBarsByNum(const Bars& bars);      // all of them; true without bars
    static bool isOnePointBarNotByNum(const Bars& bars); // a single row by spacing
    static bool isSingleMultiPointBar(const Bars& bars); // a single row by count

    static bool isValidBarInfoRecord(const ZuSBESectionBarEO* section, const ZuSBEBarInfoRecord* record);
};
