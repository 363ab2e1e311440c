/*
 * Edits rows and stand bars by way of their texts. The work is done on temporary lists, and the
 * list itself changes in one final setAsString, which puts the result through a normal parse.
 */
#include "BarInfoModel/BarInfo/Beam/TBeamSpanBarInfosList.h"

#include "BarInfoModel/BarInfo/Core/BarInfoParse.h"

#include <QStringList>

namespace {

QString standBarsOf(const QString& text)
{
    TBeamSpanBarInfosList list;
    list.setAsString(text);
    list.RetainStandBar();
    return list.toString();
}

} // namespace

void TBeamSpanBarInfosList::AppendRowsFromString(const QString& text)
{
    TBeamSpanBarInfosList added;
    added.setAsString(text);
    QStringList joined;
    for (const TBarInfos* row : rows())
        joined.append(row->toString());
    for (int i = 0; i < added.getCount(); ++i) {
        // The added text may have more rows than the list; an empty row is appended for each of
        // these.
        if (i == joined.size())
            joined.append(QString());
        joined[i] = joinNonEmpty(joined[i], "+", added.getItems(i)->toString());
    }
    setAsString(joined.join(u'/'));
}

void TBeamSpanBarInfosList::SetStandBar(const QString& text)
{
    TBeamSpanBarInfosList changed;
    changed.setAsString(toString());
    changed.ClearStandBar();
    changed.AppendRowsFromString(standBarsOf(text));
    setAsString(changed.toString());
}

bool TBeamSpanBarInfosList::IsSameStandBar(const QString& text) const
{
    // Both sides go through the same parse and toString, so differences in spelling alone do not
    // count.
    return standBarsOf(text) == standBarsOf(toString());
}
