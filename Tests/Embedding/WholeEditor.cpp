/*
 * Returns 1 if the section that the fixture gives for a rectangular column has no point bars.
 */
#include "Support/SectionFixture.h"

#include <QApplication>

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    SectionFixture column(sample::kRectangularColumn);
    return column.section().getPointBars().empty() ? 1 : 0;
}
