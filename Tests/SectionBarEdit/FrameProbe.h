// What the tests of the working window look at and do, beyond the driver.

#pragma once

#include "Support/CanvasDriver.h"

#include <QWidgetAction>

// Gives tests a short way to read and drive the open editor. The readers turn its bars, combo
// entries and toolbar rows into plain strings or maps, so that a test compares values and not
// widgets. Single bars are found by their id through barOf, on which both the text lookup and the
// selection rest.
inline QComboBox& pointCombo(const CanvasDriver& editor)
{
    return *editor.find<QComboBox>("m_comBoxPointSelectBarKind");
}

inline QComboBox& lineCombo(const CanvasDriver& editor)
{
    return *editor.find<QComboBox>("m_comBoxLineSelectBarKind");
}

// Walks all bars of the section; an unknown id ends the whole test run through qFatal, so callers
// need no check.
inline ZuSBEBarEO& barOf(const CanvasDriver& editor, int id)
{
    for (ZuSBEBarEO* bar : editor.section().getAllBars()) {
        if (bar->getSBEID() == id)
            return *bar;
    }
    qFatal("there is no bar %d", id);
}

inline std::string textOf(const CanvasDriver& editor, int id)
{
    return barOf(editor, id).getSBEBarInfo()->getAsString().toStdString();
}

inline std::map<int, std::string> barTexts(const CanvasDriver& editor) // by id
{
    std::map<int, std::string> texts;
    for (const ZuSBEBarEO* bar : editor.section().getAllBars())
        texts[bar->getSBEID()] = bar->getSBEBarInfo()->getAsString().toStdString();
    return texts;
}

inline void selectBars(CanvasDriver& editor, const std::vector<int>& ids)
{
    // Cleared first, so that afterwards exactly the given ids are selected; an empty list just
    // clears.
    editor.viewModel().clearSelectedState();
    for (const int id : ids)
        editor.viewModel().getViewObjByEntity(&barOf(editor, id))->setSelected(true);
    // The flags were set past the mouse handling, so the frame has to be told of the new selection
    // here.
    editor.frame().doAfterSelectBars();
    editor.settle();
}

inline std::string itemsOf(const QComboBox& combo)
{
    QStringList items;
    for (int index = 0; index < combo.count(); ++index)
        items += combo.itemText(index);
    return items.join(' ').toStdString();
}

// The captions in the visible rows: "|" is a separator, " / " starts a row.
inline std::string shownTools(const CanvasDriver& editor)
{
    QStringList rows;
    for (const QToolBar* row : editor.frame().findChildren<QToolBar*>("toolBarUp")) {
        QStringList captions;
        for (QAction* action : row->actions()) {
            const QWidget* widget = row->widgetForAction(action);
            if (!widget->isVisible())
                continue;
            const auto* combo = qobject_cast<const QComboBox*>(widget);
            // Widgets without a "text" property give a null string, which is dropped below so that
            // it adds no double blank.
            captions += action->isSeparator() ? "|"
                        : combo               ? combo->currentText()
                                              : widget->property("text").toString();
        }
        captions.removeAll(QString());
        if (row->isVisible())
            rows += captions.join(' ');
    }
    return rows.join(" / ").toStdString();
}
