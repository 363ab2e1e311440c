/*
 * Checks that the bar kind histories for points and for lines go into one file chosen by the
 * element type and come back from it. The fixture points the exe path at a temporary folder of its
 * own, so writer and reader meet there and each test begins without files. Besides the round trip,
 * the tests fix the exact bytes and then damage a good file to see how much of it is still read.
 */
#include "DomainModel/ZuSBECommon/ZuBarKindHistory.h"

#include "Common/VSRPath.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class ZuBarKindHistoryTest : public testing::Test
{
protected:
    ZuBarKindHistoryTest() { setExePath(m_folder.path() + '/'); }
    // Runs before m_folder is destroyed, so the exe path is reset while the directory still
    // exists.
    ~ZuBarKindHistoryTest() override { setExePath(""); }

    QString path(const char* file) const { return m_folder.filePath(file); }

    QByteArray readFile(const char* name) const
    {
        QFile file(path(name));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    void writeFile(const char* name, const QByteArray& bytes) const
    {
        QFile file(path(name));
        // A failure here returns from this helper but does not stop the calling test.
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
    }

    const ZuBarKindHistory m_points{"", 2, {"3C20", "4C25"}, "4C25"};
    const ZuBarKindHistory m_lines{"", 1, {"C10@100/200"}, "C10@100/200"};

private:
    QTemporaryDir m_folder;
};

} // namespace

TEST_F(ZuBarKindHistoryTest, ComesBackAsWritten)
{
    const struct
    {
        EnElmentType type;
        const char* file;
    } cases[] = {
        {Elment_Column, "RUVColumn.dat"},
        {Elment_Column2, "RUVColumn.dat"},
        {Elment_Eave, "Eave.dat"},
        {Elment_Parapet, "Parapet.dat"},
        {Elment_Coping, "Coping.dat"},
        {Elment_CustomLine, "CustomLine.dat"},
        {Elment_RF, "RF.dat"},
        {1, "XXX.dat"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.file);
        writeBarKindHistory(m_points, m_lines, c.type);
        EXPECT_TRUE(QFile::exists(path(c.file)));

        // Filled with other values first, so that a field the reader leaves alone shows up below.
        ZuBarKindHistory points{"old", 7, {"old"}, "old"};
        ZuBarKindHistory lines = points;
        readBarKindHistory(points, lines, c.type);
        EXPECT_EQ(points.texts, m_points.texts);
        EXPECT_EQ(points.count, 2);
        EXPECT_EQ(points.currentText, "4C25");
        EXPECT_EQ(lines.texts, m_lines.texts);
        EXPECT_EQ(lines.count, 1);
        EXPECT_EQ(lines.currentText, "C10@100/200");
        // Both column types use RUVColumn.dat, so a file left over would satisfy the exists check
        // of the next round.
        QFile::remove(path(c.file));
    }
}

TEST_F(ZuBarKindHistoryTest, WithoutAFileBothAreEmpty)
{
    ZuBarKindHistory points{"name", 7, {"old"}, "old"};
    ZuBarKindHistory lines = points;
    readBarKindHistory(points, lines, Elment_Column);
    for (const ZuBarKindHistory* history : {&points, &lines}) {
        EXPECT_EQ(history->name, "name");
        EXPECT_EQ(history->count, 0);
        EXPECT_TRUE(history->texts.isEmpty());
        EXPECT_EQ(history->currentText, "");
    }
}

// Files of earlier versions of the application must stay readable.
TEST_F(ZuBarKindHistoryTest, LayoutOfTheFile)
{
    // The 9 does not reach the file: the count stored there is 1, the number of texts.
    writeBarKindHistory({{}, 9, {"A8"}, "A8"}, {}, Elment_Column);
    // A text is its length in bytes, big-endian, then UTF-16: 4 for the two characters of A8. The
    // size is passed because the literal contains zero bytes. The text appears twice below, as
    // list entry and as current text, and FF FF FF FF stands for a null string.
    const QByteArray text("\0\0\0\x04\0A\0"
                          "8",
                          8);
    EXPECT_EQ(readFile("RUVColumn.dat"), QByteArray("\xFF\xFF\xFF\xFF\0\0\0\x01", 8) + text + text +
                                             QByteArray("\xFF\xFF\xFF\xFF\0\0\0\0\xFF\xFF\xFF\xFF", 12));
}

TEST_F(ZuBarKindHistoryTest, DamagedFilesGiveWhatStandsBeforeTheDamage)
{
    writeBarKindHistory(m_points, m_lines, Elment_Column);
    const QByteArray whole = readFile("RUVColumn.dat");
    constexpr int kCountOffset = 4; // behind the empty name

    // The first text takes 12 bytes, 4 for the length and 8 for four characters. The cut therefore
    // leaves the second one its length and a single character, and one text remains. A length of 7
    // is no whole number of UTF-16 units, so that list ends before its first text.
    const struct
    {
        const char* name;
        QByteArray bytes;
        // -1 leaves the number open; then the count only has to agree with the list.
        int pointTexts, lineTexts;
    } cases[] = {
        {"largest count", QByteArray(whole).replace(kCountOffset, 4, "\x7F\xFF\xFF\xFF"), -1, 0},
        {"negative count", QByteArray(whole).replace(kCountOffset, 4, "\xFF\xFF\xFF\xF0"), 0, 0},
        {"cut in the second text", whole.left(kCountOffset + 4 + 12 + 6), 1, 0},
        {"odd length of the first text",
         QByteArray(whole).replace(kCountOffset + 4, 4, QByteArray("\0\0\0\x07", 4)), 0, 0},
        {"empty", {}, 0, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        writeFile("RUVColumn.dat", c.bytes);
        ZuBarKindHistory points;
        ZuBarKindHistory lines;
        readBarKindHistory(points, lines, Elment_Column);
        EXPECT_EQ(points.count, points.texts.size());
        if (c.pointTexts >= 0) {
            EXPECT_EQ(points.count, c.pointTexts);
        }
        EXPECT_EQ(lines.count, c.lineTexts);
    }
}
