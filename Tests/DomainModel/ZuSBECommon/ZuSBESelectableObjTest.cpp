/*
 * Serialises a minimal selectable object and reads the stream back field by field, which pins the
 * order of the four flags and of the text after them.
 */
#include "DomainModel/ZuSBECommon/ZuSBESelectableObj.h"

#include <QDataStream>

#include <gtest/gtest.h>

namespace {

class PlainObject : public ZuSBESelectableObj
{
public:
    ZuSBESelectableType selectableType() const override { return SelectableNothing; }
};

} // namespace

TEST(ZuSBESelectableObj, WritesItsFlagsInOrder)
{
    PlainObject object;
    object.setSnapped(true);
    object.setError(true);

    QByteArray bytes;
    QDataStream writer(&bytes, QIODevice::WriteOnly);
    object.toDataStream(writer);

    QDataStream reader(bytes);
    bool selected, snapped, syncSnapped, error;
    // Not empty beforehand, so the check below shows that an empty text was really read.
    QString json("something");
    reader >> selected >> snapped >> syncSnapped >> error >> json;
    EXPECT_FALSE(selected);
    EXPECT_TRUE(snapped);
    EXPECT_FALSE(syncSnapped);
    EXPECT_TRUE(error);
    EXPECT_TRUE(json.isEmpty());
    EXPECT_TRUE(reader.atEnd());
}
