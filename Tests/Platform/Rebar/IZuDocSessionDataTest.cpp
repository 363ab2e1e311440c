/*
 * Checks that session flags are kept under the pair of document identity and name, in one store
 * shared by all callers. A name with no stored value leaves the caller's variable alone.
 */
#include "Rebar/IZuDocSessionData.h"

#include "Modeling/IDocument.h"

#include <gtest/gtest.h>

using namespace zu;

TEST(IZuDocSessionData, keepsValuesForEachDocument)
{
    const pelk::Document first;
    const pelk::Document second;
    auto* data = IZuDocSessionData::GetInstance();
    data->SetBool(first.GetIdentity(), L"Ortho", true);
    data->SetBool(second.GetIdentity(), L"Ortho", false);

    bool value = false;
    data->GetBool(first.GetIdentity(), L"Ortho", value);
    EXPECT_TRUE(value);
    // The variable is still true here, so false can only come from the store.
    data->GetBool(second.GetIdentity(), L"Ortho", value);
    EXPECT_FALSE(value);
    // Both starting values are tried, since either one alone could match a default being written.
    for (bool untouched : {false, true}) {
        const bool before = untouched;
        data->GetBool(first.GetIdentity(), L"MidPt", untouched);
        EXPECT_EQ(untouched, before);
    }
}
