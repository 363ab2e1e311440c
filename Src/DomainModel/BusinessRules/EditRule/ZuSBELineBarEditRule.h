// Makes hoops and ties around point bars, for the section builders and the hoop labels. The section owns the new
// bar; null adds none. The text becomes the section's current description in either case. Keeps nothing.

#pragma once

#include <QList>
#include <QStringList>

class ZuSBELineBarEO;
class ZuSBESectionBarEO;

class ZuSBELineBarEditRule
{
public:
    static ZuSBELineBarEO* createLineBar(ZuSBESectionBarEO* section, const QString& text,
                                         const QStringList& formulas, const QList<int>& pointBarIDs);
    // Around four bars in order, or, when the last id is -1, around the first two as opposite corners. A rectangle
    // without width is a single segment.
    static ZuSBELineBarEO* setRectLinesSegBar(ZuSBESectionBarEO* section, const QString& text, int barID1,
                                              int barID2, int barID3, int barID4);
    static ZuSBELineBarEO* setlineSegBar(ZuSBESectionBarEO* section, const QString& text,
                                         const QList<int>& pointBarIDs); // a single segment
};
