// The kinds of section that a member can have.
#pragma once

enum TQVSectionType : int {
    SectionRectangle = 0,
    SectionCircle = 1,
    SectionIrregular = 2,
    SectionParametric = 3,
    SectionNone = 6 // none read yet
};
