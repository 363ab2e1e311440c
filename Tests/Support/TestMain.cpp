// Runs the tests of one folder inside a Qt application without a display.

#include <QApplication>
#include <gtest/gtest.h>

// Read by the leak checker: what Qt and the font library keep until the process ends is not ours.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:libqoffscreen\nleak:libfontconfig\nleak:QScreen\n";
}

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    testing::InitGoogleTest(&argc, argv);
    QApplication application(argc, argv);
    return RUN_ALL_TESTS();
}
