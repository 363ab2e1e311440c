// Pen styles, text alignments and the form of a colour, as numbers: stored line styles are handed on
// unchanged.

#pragma once

#include <QColor>

enum EnPenStyle : int { PenSolid = 0, PenDash = 1, PenDot = 2, PenDashDot = 3, PenDashDotDot = 4 };

// The side of the text that lies at its anchor: HorzRight ends the text there, VertTop hangs it below.
enum EnHorzAlign : int { HorzLeft = 0, HorzRight = 1, HorzCentre = 2 };
enum EnVertAlign : int { VertTop = 0, VertBottom = 1, VertCentre = 2 };

// Colours are 0x00BBGGRR; the high byte is ignored.
QColor colourFromBgr(int colour);
