// Applies the text of the hoop label to the hoops, and builds the hoops of rectangular and circular columns: anew
// for a text with limbs, and for a new section. The limb counts are those of the section's context. Keeps nothing.
// Only hosts call buildHoopBars and calcCircleHoopBarLines.

#pragma once

#include "PlaneAlgorithms/TQVSectionType.h"
#include "Rebar/ZuRebarTypes.h"

#include <QList>
#include <QString>

class ZuSBERectangleHoopBarBuilder;
class ZuSBESectionBarEO;
class ZuSBESelectableObj;
struct ZuSBEBarInfoRecord;

class ZuSBEHoopBarLabelEditRule
{
public:
    // True when hoops were changed, built or, for an empty text, deleted. Only a new rectangle gets hoops for its
    // limbs; the text of a new round section loses them. The user is told when an opened member has no line bars.
    static bool editHoopBarsByLabel(ZuSBESectionBarEO* section, EnElmentType elementType,
                                    const TQVSectionType* sectionType, QString& text);

    // Describes the hoops; writeLimb tells that they are to be built anew: there are none, or the text has limbs.
    static bool editAllLineBarInfo(ZuSBESectionBarEO* section, ZuSBEBarInfoRecord* record, QString& error,
                                   bool& writeLimb);
    // Describes every line bar, ties and open bars too.
    static bool editAllLineBarInfo(ZuSBESectionBarEO* section, ZuSBEBarInfoRecord* record, QString& error);

    // Only columns get hoops. True for any text, also when nothing could be built.
    static bool buildHoopBars(ZuSBESectionBarEO* section, EnElmentType elementType,
                              const TQVSectionType* sectionType, const QString& text);

    // Adds a hoop around the first three side bars.
    static bool buildCircleHoopBar(const QString& text, ZuSBESectionBarEO* section);
    // For a hoop of the section's current description. The outline manager owns the lines.
    static bool calcCircleHoopBarLines(ZuSBESectionBarEO* section, QList<int>& barIDs,
                                       QList<ZuSBESelectableObj*>& lines);

    // Replaces all line bars; they stay when no hoop at all can be built. An empty text only deletes them. Where the
    // bars do not suffice for the limbs, the section is marked with setSBELimbPlaceAsSection.
    static bool buildRectangleHoopBars(ZuSBESectionBarEO* section, const QString& text, int /*unused*/ = 0);
    // True when all that the limb table asks for was built.
    static bool outerBuildHoopBars(const ZuSBERectangleHoopBarBuilder& builder, ZuSBESectionBarEO* section,
                                   int limbsB, int limbsH, const QString& text);
    static bool innerBuildHoopBars(const ZuSBERectangleHoopBarBuilder& builder, ZuSBESectionBarEO* section,
                                   bool isSideB, int limbs, const QString& text);
};
