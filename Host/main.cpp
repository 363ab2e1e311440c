// section-host [--member MEMBER] [--picture FILE [--size WIDTHxHEIGHT]]
// Shows the sample members, or writes a picture of one and ends; that needs no display.

#include "GraphicsCanvas.h"
#include "HostWindow.h"
#include "SampleMembers/SampleMembers.h"
#include "Widgets/DialogResponder.h"

#include <QApplication>
#include <QCommandLineParser>
#include <QRegularExpression>

#include <algorithm>
#include <cstdio>
#include <optional>

namespace {

enum ExitCode { Done = 0, Failed = 1, WrongCommandLine = 2 };

constexpr QSize kPictureSize(1000, 700);
constexpr int kLargestPictureSide = 16384;

struct CommandLine
{
    QString member; // id or whole name; empty: none given
    QString picture;
    QSize pictureSize = kPictureSize;
};

void printError(const QString& text)
{
    std::fprintf(stderr, "%s\n", qUtf8Printable(text));
}

// Known before there is an application object, which needs the right platform from its beginning.
bool wantsPicture(int argc, char** argv)
{
    return std::any_of(argv + 1, argv + argc, [](const char* argument) {
        return QByteArray(argument) == "--picture" || QByteArray(argument).startsWith("--picture=");
    });
}

std::optional<QSize> parseSize(const QString& text)
{
    const auto match = QRegularExpression(QStringLiteral("^(\\d{1,5})x(\\d{1,5})$")).match(text);
    const QSize size(match.captured(1).toInt(), match.captured(2).toInt());
    if (size.isEmpty() || std::max(size.width(), size.height()) > kLargestPictureSide)
        return std::nullopt;
    return size;
}

std::optional<CommandLine> parseCommandLine(const QStringList& arguments)
{
    const QCommandLineOption member(QStringLiteral("member"), {}, QStringLiteral("MEMBER"));
    const QCommandLineOption picture(QStringLiteral("picture"), {}, QStringLiteral("FILE"));
    const QCommandLineOption size(QStringLiteral("size"), {}, QStringLiteral("WIDTHxHEIGHT"));
    QCommandLineParser parser;
    parser.addOptions({member, picture, size});
    if (!parser.parse(arguments) || !parser.positionalArguments().isEmpty())
        return std::nullopt;

    CommandLine result;
    result.member = parser.value(member);
    result.picture = parser.value(picture);
    if (parser.isSet(size)) {
        const std::optional<QSize> given = parseSize(parser.value(size));
        if (!given || !parser.isSet(picture))
            return std::nullopt;
        result.pictureSize = *given;
    }
    return result;
}

// Without a text the first member.
pelk::ElementId findMember(const SampleMembers& members, const QString& text)
{
    for (const SampleMembers::Item& member : members.members()) {
        if (text.isEmpty() || text == member.name || text == QString::number(member.id.AsInt64()))
            return member.id;
    }
    return {};
}

int refuseCommandLine(const SampleMembers& members)
{
    printError(QStringLiteral("usage: section-host [--member MEMBER] [--picture FILE [--size WIDTHxHEIGHT]]\n"
                              "MEMBER is one of these ids or names:"));
    for (const SampleMembers::Item& member : members.members())
        printError(QStringLiteral("%1  %2").arg(member.id.AsInt64()).arg(member.name));
    return WrongCommandLine;
}

int writePicture(const SampleMembers& members, const pelk::ElementId& member, const CommandLine& commandLine)
{
    // Nobody is there to answer.
    tqv::setDialogResponder([](const tqv::ShownDialog& dialog) {
        printError(dialog.text);
        return 0;
    });
    GraphicsCanvas canvas;
    canvas.resize(commandLine.pictureSize);
    canvas.showMember(members.element(member));
    if (canvas.grab().save(commandLine.picture, "PNG"))
        return Done;
    printError(QStringLiteral("cannot write %1").arg(commandLine.picture));
    return Failed;
}

} // namespace

int main(int argc, char** argv)
{
    if (wantsPicture(argc, argv) && qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(argc, argv);

    SampleMembers members; // outlives the window, which shows them
    const QString folder = QCoreApplication::applicationDirPath() + QStringLiteral("/samples");
    for (const QString& error : members.loadFolder(folder))
        printError(error);

    pelk::UiDocumentViewUtils::SetCurrentDocument(members.document()); // where the editor looks things up

    const std::optional<CommandLine> commandLine = parseCommandLine(application.arguments());
    const pelk::ElementId member = commandLine ? findMember(members, commandLine->member) : pelk::ElementId();
    if (!member.IsValid())
        return refuseCommandLine(members);
    if (!commandLine->picture.isEmpty())
        return writePicture(members, member, *commandLine);

    HostWindow window(members);
    window.choose(member);
    window.show();
    return application.exec();
}
