/*
 * Copies the other file's text into a static object during loading.
 */
#include "StaticTexts/Text.h"

SHARED_CONST QString kTextThere = translated("there");

QString textThere()
{
    return kTextThere;
}
QString textHere();

static const QString seenWhileLoading = textHere();

QString seenThereWhileLoading()
{
    return seenWhileLoading;
}
