// section-host [--member MEMBER] [--picture FILE [--size WIDTHxHEIGHT]]
// Shows the sample members and opens the editor on one, or writes a picture of the editor and ends; that needs no
// display.

#include "Common/VSRPath.h"
#include "EditorSession.h"
#include "HostWindow.h"
#include "SampleMembers/SampleMembers.h"
#include "Widgets/DialogResponder.h"

#include <QApplication>
#include <QCommandLineParser>
#include <QDeadlineTimer>
#include <QFile>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QThread>
#include <QWindow>

#include <algorithm>
#include <cstdio>

namespace {

enum ExitCode { Done = 0, Failed = 1, WrongCommandLine = 2 };

constexpr QSize kPictureSize(1000, 700);
constexpr int kLargestPictureSide = 16384;
// The longest wait for a window to appear, in milliseconds.
constexpr int kPatienceMs = 3000;

// The result of parsing. With a complaint set the other fields may be incomplete, so main tests
// the complaint before it uses them.
struct CommandLine
{
    QString member; // id or whole name; empty: the first one
    QString picture;
    QSize pictureSize = kPictureSize;
    QString complaint; // why it can't be used
};

void printError(const QString& text)
{
    // The text is passed as an argument, not as the format, so a percent sign in a file name is
    // printed as it is.
    std::fprintf(stderr, "%s\n", qUtf8Printable(text));
}

// Empty for anything else than a size that a picture can have.
QSize parseSize(const QString& text)
{
    // Five digits at most keep toInt from overflowing. Without a match both captures are empty and
    // give 0 x 0, which counts as empty.
    const auto match = QRegularExpression(QStringLiteral("^(\\d{1,5})x(\\d{1,5})$")).match(text);
    const QSize size(match.captured(1).toInt(), match.captured(2).toInt());
    // "1000x700" passes, "20000x700" gives an empty size. A side of 0 also makes the size empty.
    return std::max(size.width(), size.height()) <= kLargestPictureSide ? size : QSize();
}

CommandLine parseCommandLine(const QStringList& arguments)
{
    const QCommandLineOption member(QStringLiteral("member"), {}, QStringLiteral("MEMBER"));
    const QCommandLineOption picture(QStringLiteral("picture"), {}, QStringLiteral("FILE"));
    const QCommandLineOption size(QStringLiteral("size"), {}, QStringLiteral("WIDTHxHEIGHT"));
    QCommandLineParser parser;
    parser.addOptions({member, picture, size});

    CommandLine result;
    // parse, unlike process, neither prints nor ends the program, so the complaint can wait until
    // the members to be listed are loaded.
    if (!parser.parse(arguments)) {
        result.complaint = parser.errorText();
        return result;
    }
    result.member = parser.value(member);
    result.picture = parser.value(picture);
    if (parser.isSet(size))
        result.pictureSize = parseSize(parser.value(size));

    // The first complaint that fits wins: "--size 5" alone is told about the missing file, not
    // about the size. The last case needs --size, since the default size is never empty.
    if (!parser.positionalArguments().isEmpty())
        result.complaint = QStringLiteral("unexpected: ") + parser.positionalArguments().join(' ');
    else if (result.picture.isEmpty() && (parser.isSet(picture) || parser.isSet(size)))
        result.complaint = QStringLiteral("--picture needs a file");
    else if (result.pictureSize.isEmpty())
        result.complaint = QStringLiteral("--size %1: a size is written as 1000x700, each side up to %2")
                               .arg(parser.value(size), QString::number(kLargestPictureSide));
    return result;
}

// Without a text the first member.
pelk::ElementId findMember(const SampleMembers& members, const QString& text)
{
    // The lowest id wins among several matches: if member 7 is named "12", the text "12" finds it
    // before member 12. No match gives an invalid id, which main tests for.
    for (const SampleMembers::Item& member : members.membersById()) {
        if (text.isEmpty() || text == member.name || text == QString::number(member.id.AsInt64()))
            return member.id;
    }
    return {};
}

// Lists the loaded members, so the samples must be loaded before it is called.
int refuseCommandLine(const QString& complaint, const SampleMembers& members)
{
    printError(complaint);
    printError(QStringLiteral("usage: section-host [--member MEMBER] [--picture FILE [--size WIDTHxHEIGHT]]\n"
                              "MEMBER is one of these ids or names:"));
    for (const SampleMembers::Item& member : members.membersById())
        printError(QStringLiteral("%1  %2").arg(member.id.AsInt64()).arg(member.name));
    return WrongCommandLine;
}

int writePicture(SampleMembers& members, const pelk::ElementId& member, const CommandLine& commandLine)
{
    // Nobody is there to answer.
    tqv::setDialogResponder([](const tqv::ShownDialog& dialog) {
        printError(dialog.text);
        return 0;
    });
    // Declared before the window, so the folder is removed only after the window is gone. The path
    // must be set before the window exists, or the editor could ask for the usual folder first.
    const QTemporaryDir histories; // those of earlier sessions would change the picture
    setExePath(histories.path());

    HostWindow window(members);
    window.choose(member);
    if (!window.editChosenMember()) {
        printError(QStringLiteral("the editor did not open"));
        return Failed;
    }
    const QImage picture = window.session().picture(commandLine.pictureSize);
    // Opened only now because opening empties an existing file: if the editor fails to open, an
    // earlier picture survives.
    QFile file(commandLine.picture);
    // The flush brings out write errors, such as a full disk, while they can still be reported;
    // closing the file would hide them.
    if (file.open(QIODevice::WriteOnly) && picture.save(&file, "PNG") && file.flush())
        return Done;
    printError(QStringLiteral("cannot write %1: %2").arg(commandLine.picture, file.errorString()));
    return Failed;
}

// The window manager takes its time to give a window its place.
void waitUntilOnScreen(const QWidget& window)
{
    // The window must have been shown before, or windowHandle() may be null. When the time is up
    // the program goes on with the window as it is.
    const QDeadlineTimer patience(kPatienceMs);
    while (!window.windowHandle()->isExposed() && !patience.hasExpired()) {
        QThread::msleep(1);
        QCoreApplication::processEvents();
    }
}

} // namespace

int main(int argc, char** argv)
{
    // Parsed from argv because QApplication must not exist yet: it picks the display platform when
    // it is constructed.
    const CommandLine commandLine = parseCommandLine(QStringList(argv, argv + argc));
    const bool opensWindow = commandLine.complaint.isEmpty() && commandLine.picture.isEmpty();
    // A platform chosen by the user is kept. A wrong command line gets here too, so its usage text
    // also appears without a display.
    if (!opensWindow && qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen"); // needs no display
    QApplication application(argc, argv);

    SampleMembers members; // outlives the window, which shows them
    const QString folder = QCoreApplication::applicationDirPath() + QStringLiteral("/samples");
    // A refused sample is reported but doesn't end the program; the others can still be used.
    for (const QString& error : members.loadFolder(folder))
        printError(error);

    if (!commandLine.complaint.isEmpty())
        return refuseCommandLine(commandLine.complaint, members);
    const pelk::ElementId member = findMember(members, commandLine.member);
    // Without --member this happens when no sample could be loaded.
    if (!member.IsValid())
        return refuseCommandLine(QStringLiteral("no such member: ") + commandLine.member, members);
    if (!opensWindow)
        return writePicture(members, member, commandLine);

    HostWindow window(members);
    window.choose(member);
    window.show();
    // Only a member named on the command line opens the editor at once; otherwise the first one is
    // merely chosen.
    if (!commandLine.member.isEmpty()) {
        waitUntilOnScreen(window); // the editor is placed by it
        window.editChosenMember();
    }
    return application.exec();
}
