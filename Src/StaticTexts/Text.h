// How the texts and constants of this folder are made: plain QStrings, one for the whole editor, ready before
// any other of its static objects is built.

#pragma once

#include <QString>

// Without the priority, a static object could read an unfinished text through a function of another file:
// inline constants alone only precede the objects of files that include them.
#define SHARED_CONST [[gnu::init_priority(200)]] inline const

// The text in the language that the host has when the library loads. The source text is the key.
QString translated(const char* sourceText);
