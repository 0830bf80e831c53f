#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"

#include "Base/Format.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(ShopTexts, SeparatesThousandsLikeTheLanguage)
{
    const Culture before = Culture::Current();
    // Only languages with a comma also separate numbers of four digits.
    const std::tuple<const char*, int, const char*> cases[] = {
        {",", 1500, "1,500"},
        {",", 15000, "15,000"},
        {".", 1500, "1500"},
        {".", 15000, "15.000"},
    };
    for (const auto& [separator, amount, expected] : cases)
    {
        Culture::SetCurrent({.groupSeparator = separator});
        EXPECT_EQ(GetFormattedRewardAmount(amount), expected);
    }
    Culture::SetCurrent(before);
}

}
