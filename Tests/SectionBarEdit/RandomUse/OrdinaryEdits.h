// What an engineer does all day, with mouse and keys: bars and hoops at places that make sense, other texts,
// deletions, another outline. No place is given by free coordinates.

#pragma once

#include "SectionBarEdit/RandomUse/PlacesForBars.h"
#include "Support/RandomChoice.h"

class OrdinaryEdits : private RandomChoice
{
public:
    OrdinaryEdits(CanvasDriver& editor, int series) : RandomChoice(series), m_editor(editor) {}

    QString reinforce(); // from empty: bars or rows that reach into all corners, and a hoop around them
    QString edit();      // one at random; what was done

private:
    using Point = PlacesForBars::Point;
    using Points = PlacesForBars::Points;

    // Each answers nothing where the section has no place for it.
    QString layBar();
    QString layBarBesideLeg();
    QString layRow();
    QString layRowsWithEnds();
    QString layCornerBars();
    QString laySideBars();
    QString layRectangle();
    QString layHoop();
    QString layCircle();
    QString layOpenBar();
    QString layTies();
    QString changeHook();
    QString changeLabel();
    QString changeText();
    QString deleteBar();
    QString alignBar();
    QString moveGuideLine();
    QString resize();
    QString changeCover();
    QString reopen();

    void becomeIdle();
    void beginPointBars(const QString& text, const char* action);
    void tickRowEnds(Qt::CheckState state);
    void beginLineBars(const QString& text, const char* action, bool isHoop);
    QString drawLineBar(const Points& bars, const QString& text, bool isHoop);

    bool isColumn() const;
    bool isLineMember() const;
    bool isCircle() const;
    bool hasTies() const;
    bool isStraight() const;                                 // has no arc
    bool isArched(const Point& from, const Point& to) const; // the guide line on which both stand
    bool followsArch(const Point& from, const Point& to);    // the leg that is drawn now
    QString anyBarDiameter();
    QString anyHoop();
    QString anyRow();
    QString withOtherDiameters(QString text, bool isPointBar);
    bool hasRoomFor(const QString& text, const ZuSBEPointBarEO& row) const;
    ZuSBEBarEO* select(ZuSBEBarEO* bar); // null when the click hits another one
    ZuSBEBarEO* anyBar();

    CanvasDriver& m_editor;
    const PlacesForBars m_places{m_editor};
    double m_size = 1; // of the outline, to the first one
};
