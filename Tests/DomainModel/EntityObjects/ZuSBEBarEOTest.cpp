/*
 * Checks that a bar owns copies of the geometry objects handed to it and drops unusable entries,
 * so indices count only what was kept.
 */
#include "DomainModel/EntityObjects/ZuSBEBarEO.h"

#include "DomainModel/ZuSBEGeoCommon/ZuAssistLine.h"
#include "DomainModel/ZuSBEGeoCommon/ZuAssistPoint.h"
#include "Rebar/ZuRebarTypes.h"

#include <gtest/gtest.h>

namespace {

class PlainBar : public ZuSBEBarEO
{
public:
    using ZuSBEBarEO::ZuSBEBarEO;
    bool isPoint() const override { return true; }
};

} // namespace

TEST(ZuSBEBarEO, KeepsCopiesOfItsGeometryObjects)
{
    ZuAssistPoint first(Elment_Column, 1, "P1");
    ZuAssistPoint second(Elment_Column, 2, "P2");
    ZuAssistLine withoutCurve;

    PlainBar bar({&first, nullptr, &withoutCurve, &second});
    first.setFormula("P3");
    // Four entries went in; the null and the line without a curve fell out, so index 1 is "P2" and
    // index 2 is outside.
    ASSERT_EQ(bar.getGeoObjCount(), 2);
    EXPECT_EQ(bar.getFormula(0), "P1");
    EXPECT_EQ(bar.getFormula(2), "");

    // The bar's own object must be copied before the old ones are released. Index 2 is then
    // outside again, and deleting there changes nothing.
    bar.replaceGeoObjs({bar.getGeoObj(1), nullptr, &first}); // one of them is its own
    bar.deleteGeoObj(2);
    ASSERT_EQ(bar.getGeoObjCount(), 2);
    EXPECT_EQ(bar.getFormula(0), "P2");
    EXPECT_EQ(bar.getFormula(1), "P3");
}
