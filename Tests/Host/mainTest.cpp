// The host program as it is started from a command line, on a machine without a display.

#include <QImage>
#include <QProcess>
#include <QTemporaryDir>
#include <gtest/gtest.h>

namespace {

struct Outcome
{
    int exitCode = -1; // -1: it crashed or hung
    QString errors;
};

// Runs the host and waits for it. The variables for the display are taken out, so the host has to
// manage without them even when the tests run on a desktop.
Outcome runHost(const QStringList& arguments)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.remove("DISPLAY");
    environment.remove("QT_QPA_PLATFORM");
    environment.insert("ASAN_OPTIONS", "detect_leaks=0"); // what Qt keeps until the end is not ours
    QProcess host;
    host.setProcessEnvironment(environment);
    // No shell is involved, so a member name with spaces is passed as one argument without quotes.
    host.start(SECTION_HOST, arguments);
    // False after 60 seconds or after a crash. Both become -1, which differs from the codes 0, 1
    // and 2 the tests expect.
    const bool ended = host.waitForFinished(60000) && host.exitStatus() == QProcess::NormalExit;
    return {ended ? host.exitCode() : -1, QString::fromUtf8(host.readAllStandardError())};
}

TEST(SectionHost, WritesAPictureOfTheAskedMemberAndSize)
{
    const QTemporaryDir folder;
    const QString picture = folder.filePath("picture.png");
    EXPECT_EQ(runHost({"--member", "101", "--picture", picture}).exitCode, 0);
    const QImage byId(picture);
    // The size when none is asked for.
    EXPECT_EQ(byId.size(), QSize(1000, 700));

    EXPECT_EQ(runHost({"--member", "Rectangular column 400 x 600", "--picture", picture}).exitCode, 0);
    // Asking by name must give the same pixels as asking by id.
    EXPECT_EQ(QImage(picture), byId);
    EXPECT_EQ(runHost({"--picture", picture}).exitCode, 0);
    EXPECT_EQ(QImage(picture), byId); // the first member
    EXPECT_EQ(runHost({"--picture", picture, "--size", "300x200"}).exitCode, 0);
    EXPECT_EQ(QImage(picture).size(), QSize(300, 200));

    // The folder is missing and is not created. Failing to write ends with 1, whereas wrong
    // arguments end with 2.
    const Outcome failed = runHost({"--picture", folder.filePath("absent/picture.png")});
    EXPECT_EQ(failed.exitCode, 1);
    EXPECT_TRUE(failed.errors.contains("No such file or directory")) << failed.errors.toStdString();
}

TEST(SectionHost, SaysWhatIsWrongAndNamesTheMembers)
{
    // All of these are refused before a picture is drawn. Sizes are written like 300x200; another
    // separator, a zero or a side of 99999 is an error.
    const struct
    {
        QStringList arguments;
        const char* complaint;
    } cases[] = {
        {{"--member", "999", "--picture", "x.png"}, "no such member: 999"},
        {{"--picture", "x.png", "--size", "300*200"}, "--size 300*200: "},
        {{"--picture", "x.png", "--size", "300x0"}, "--size 300x0: "},
        {{"--picture", "x.png", "--size", "99999x10"}, "--size 99999x10: "},
        {{"--picture", ""}, "--picture needs a file"},
        {{"--size", "300x200"}, "--picture needs a file"},
        {{"--help"}, "Unknown option 'help'"},
        {{"101"}, "unexpected: 101"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.complaint);
        const Outcome outcome = runHost(c.arguments);
        EXPECT_EQ(outcome.exitCode, 2);
        EXPECT_TRUE(outcome.errors.contains(c.complaint)) << outcome.errors.toStdString();
        // Whatever the complaint, the members are listed with id and name, so that the user can
        // pick one.
        EXPECT_TRUE(outcome.errors.contains("101  Rectangular column 400 x 600"));
    }
}

} // namespace
