/*
 * Builds a checkable button without text and keeps the paths of its icons, so that a theme change
 * can load the same files into a new icon.
 */
#include "SectionBarEdit/ZuStatusOptionButton.h"

#include "SectionBarEdit/SvgIcons.h"

ZuStatusOptionButton::ZuStatusOptionButton(QWidget* parent) : QToolButton(parent)
{
    setToolButtonStyle(Qt::ToolButtonIconOnly);
    setCheckable(true);
    setIconSize(kIconSize);
}

void ZuStatusOptionButton::setIconPaths(const QStringList& paths)
{
    m_iconPaths = paths;
    onThemeChanged();
}

void ZuStatusOptionButton::onThemeChanged()
{
    // The indexes below need three paths; with fewer, the present icon is kept.
    if (m_iconPaths.size() < 3)
        return;

    QIcon icon;
    icon.addFile(m_iconPaths[0], kIconSize, QIcon::Normal, QIcon::Off);
    icon.addFile(m_iconPaths[1], kIconSize, QIcon::Active, QIcon::On);
    icon.addFile(m_iconPaths[2], kIconSize, QIcon::Disabled, QIcon::Off);
    setIcon(icon);
}
