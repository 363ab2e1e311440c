/*
 * Checks the short text field of a stream, a count byte followed by that many bytes of UTF-8, by
 * writing texts and reading them back in the same order.
 */
#include "DomainModel/ZuSBECommon/ShortText.h"

#include "Common/KMemoryStream.h"
#include "Modeling/DebugMessageMgr.h"

#include <gtest/gtest.h>

TEST(ShortText, FieldIsACountAndUtf8)
{
    KMemoryStream stream;
    saveStringToStream(&stream, "abc");
    saveStringToStream(&stream, "");
    saveStringToStream(&stream, "保护层");
    // The literal is split after \x03 because a, b and c would be read as further hex digits. The
    // length 6 is given since the zero byte would end the text; 9 is three characters of three
    // bytes.
    EXPECT_EQ(stream.data().left(6), QByteArray("\x03"
                                                "abc\0\x09",
                                                6));
    saveStringToStream(&stream, " bhc+dp/2 ");

    stream.reset();
    EXPECT_EQ(getStringFromStream(&stream), "abc");
    EXPECT_EQ(getStringFromStream(&stream), "");
    EXPECT_EQ(getStringFromStream(&stream), "保护层");
    EXPECT_EQ(getStringFromStream(&stream), "bhc+dp/2");
    EXPECT_EQ(getStringFromStream(&stream), ""); // at the end
}

// The fields behind a text that is too long must stay readable.
TEST(ShortText, LongTextEndsAtACharacter)
{
    const struct
    {
        const char* name;
        QString text;
        // The count byte allows 255 bytes, and no character is split: 86 characters of three bytes
        // need 258, so 85 stay. Of the four-byte ones 63 fit, 252 bytes, each two units long.
        int kept; // UTF-16 units
    } cases[] = {
        {"255 bytes", QString(255, 'a'), 255},
        {"256 bytes", QString(256, 'a'), 255},
        {"three bytes each", QString(86, QChar(0x4E2D)), 85},
        {"a character across the limit", 'a' + QString(85, QChar(0x4E2D)), 85},
        {"four bytes each", QString("😀").repeated(64), 2 * 63},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        const pelk::DebugWarningRecorder warnings;
        KMemoryStream stream;
        saveStringToStream(&stream, c.text);
        saveStringToStream(&stream, "next");
        stream.reset();
        EXPECT_EQ(getStringFromStream(&stream), c.text.left(c.kept));
        EXPECT_EQ(getStringFromStream(&stream), "next");
        EXPECT_EQ(warnings.count(), c.kept < c.text.size() ? 1 : 0);
    }
}

TEST(ShortText, TextThatIsCutOffIsEmptyAndEndsTheStream)
{
    KMemoryStream stream;
    // The count promises five bytes but two follow.
    stream.write("\x05"
                 "ab");
    stream.reset();
    EXPECT_EQ(getStringFromStream(&stream), "");
    EXPECT_TRUE(stream.atEnd());
    EXPECT_EQ(getStringFromStream(nullptr), "");
}
