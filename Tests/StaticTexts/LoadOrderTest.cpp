// This file and LoadOrderOtherFile.cpp read each other's text while the program loads.
// Whichever comes first would find an unfinished text if shared constants were not made before everything else.

#include "StaticTexts/Text.h"

#include <gtest/gtest.h>

SHARED_CONST QString kTextHere = translated("here");

QString textHere()
{
    return kTextHere;
}
QString textThere();
QString seenThereWhileLoading();

static const QString seenHereWhileLoading = textThere();

TEST(StaticTexts, AreReadyForStaticObjectsOfAnyFile)
{
    EXPECT_EQ(seenHereWhileLoading, "there");
    EXPECT_EQ(seenThereWhileLoading(), "here");
}
