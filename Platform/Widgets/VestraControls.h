// The editor's controls: Qt's own, each with a name of its own for findChild and style sheets.

#pragma once

#include <QCheckBox>
#include <QComboBox>
#include <QLineEdit>
#include <QPushButton>
#include <QRadioButton>
#include <QStatusBar>
#include <QTabWidget>
#include <QToolBar>

// Derives a class from each Qt control and inherits its constructors, adding no behaviour.
// Q_OBJECT is what sets them apart: it gives each class its own meta-object, so that findChild and
// style sheet selectors can tell a VestraLineEdit from a plain QLineEdit. Without it the
// meta-object would be that of the Qt base.
class VestraToolBar : public QToolBar
{
    Q_OBJECT

public:
    using QToolBar::QToolBar;
};

class VestraTabWidget : public QTabWidget
{
    Q_OBJECT

public:
    using QTabWidget::QTabWidget;
};

class VestraLineEdit : public QLineEdit
{
    Q_OBJECT

public:
    using QLineEdit::QLineEdit;
};

class VestraComboBox : public QComboBox
{
    Q_OBJECT

public:
    using QComboBox::QComboBox;
};

class VestraCheckBox : public QCheckBox
{
    Q_OBJECT

public:
    using QCheckBox::QCheckBox;
};

class VestraPushButton : public QPushButton
{
    Q_OBJECT

public:
    using QPushButton::QPushButton;
};

class TQVRadioButton : public QRadioButton
{
    Q_OBJECT

public:
    using QRadioButton::QRadioButton;
};

class TQVStatusBar : public QStatusBar
{
    Q_OBJECT

public:
    using QStatusBar::QStatusBar;
};
