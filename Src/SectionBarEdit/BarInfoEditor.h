// The box for the description of new and of selected bars: a combo for point bars and one for line bars, each with its
// history. It floats over the canvas, its parent, and applies what is typed itself.

#pragma once

#include "DomainModel/ZuSBECommon/ZuBarKindHistory.h"
#include "DomainModel/ZuSBECommonData/ZuSBEBarInfoRecord.h"
#include "SectionBarEdit/ZuSBEStartEndFrame.h"

#include <QScopedValueRollback>

#include <optional>
#include <vector>

class QComboBox;
class ZuSBEBarEO;
class ZuSBEViewer;

class BarInfoEditor : public ZuSBEStartEndFrame
{
    Q_OBJECT

public:
    BarInfoEditor(ZuSBEViewer* canvas, int height);

    // The member
    void setMember(EnElmentType member); // a text that waits goes on waiting
    void readHistory();
    void readDefaultHistory(ZuBarKindHistory& pointBars, ZuBarKindHistory& lineBars, EnElmentType member);

    // The combos
    ZuSBEBarType shownKind() const;
    void showKind(ZuSBEBarType kind, bool visible);
    void enableKind(ZuSBEBarType kind, bool enabled);
    void enableKinds(bool enabled);
    // While this lives, no change of the combos or of the focus applies a text.
    [[nodiscard]] QScopedValueRollback<bool> disarm() { return QScopedValueRollback<bool>(m_isArmed, false); }

    // The text
    static QString textOf(const std::vector<ZuSBEBarEO*>& bars); // "2C20+2C20+1C22"
    void showTextOfSelection(ZuSBEBarType kind, const QString& text);
    void replaceMixedMark();    // a "?" gives way to the last description
    void keepForNewPointBars(); // what is being typed is not for the selected bars
    bool updateRecord();        // for new bars only, and without a message
    // Each gives the text to new bars, and to the selected ones if it was typed or chosen for them. False, after a
    // message, when it can't be read.
    bool apply();
    bool settle(); // only a text that waits for it

signals:
    void selectionRetyped(); // the window is to show the selected bars, and their text here

private:
    struct Kind
    {
        QComboBox* combo = nullptr; // a child
        ZuBarKindHistory history = {};
        QString selectionText = {}; // of the bars selected last
    };
    // The text of this kind was typed or chosen while these bars were selected, and waits to be settled.
    struct Entry
    {
        std::optional<ZuSBEBarType> kind;
        std::vector<int> barIDs;

        bool operator==(const Entry&) const = default;
    };

    bool eventFilter(QObject* watched, QEvent* event) override;
    bool filterComboEvent(QEvent* event);
    QComboBox* makeCombo(ZuSBEBarType kind, const char* name);
    Kind& of(ZuSBEBarType kind) { return kind == PointBar ? m_pointBars : m_lineBars; }
    void leave();

    ZuSBEBarInfoRecord record(ZuSBEBarType kind);
    void showText(QComboBox* combo, const QString& text);
    void showHistory(QComboBox* combo, const ZuBarKindHistory& history);
    void showLastTexts();
    void remember(ZuSBEBarType kind, const QString& text);

    bool apply(ZuSBEBarType kind);
    void applyToLineBars(const QString& text);
    void applyToPointBars(QString text);
    void refuse(ZuSBEBarType kind);
    std::vector<ZuSBEBarEO*> barsToRetype(ZuSBEBarType kind);
    void recalculate();

    ZuSBEViewer& m_canvas;
    EnElmentType m_member = Elment_None;
    Kind m_pointBars;
    Kind m_lineBars;
    Entry m_entry;         // none once the window has written the combo itself
    bool m_isArmed = true; // off while the window changes the combos itself
};
