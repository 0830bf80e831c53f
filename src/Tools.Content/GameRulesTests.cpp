#include "Tools.Content/GameRules.h"

#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"

#include <gtest/gtest.h>

namespace Content
{

TEST(GameRules, EachAmountHasOnePictureInTheShop)
{
    using namespace Tovrask::Bravadon;

    struct Range
    {
        int from;
        int to;
        const char* picture;
    };
    const std::tuple<const char*, std::vector<Range>, std::string> cases[] = {
        {"all amounts", {{100, INT32_MAX, "many"}, {1, 99, "few"}}, ""},
        {"a gap", {{1, 99, "few"}, {101, INT32_MAX, "many"}}, "Expected exactly one picture for 100 of Gold."},
        {"two for one amount", {{1, 99, "few"}, {90, INT32_MAX, "many"}},
            "Expected exactly one picture for 90 of Gold."},
        {"no end", {{1, 99, "few"}}, "Expected a picture for more than 99 of Gold."},
        {"an unknown picture", {{1, INT32_MAX, "heap"}}, "Expected one picture \"heap\"."},
    };
    for (const auto& [name, ranges, expected] : cases)
    {
        Config::ShopCurrencyConfig shop;
        shop.currencyAssets = {{.assetId = "few"}, {.assetId = "many"}};
        for (const Range& range : ranges)
        {
            const auto row = Base::New<BackendConfigs::ShopCurrencyAssetRangeRow>();
            row->MinimumAmount = range.from;
            row->MaximumAmount = range.to;
            row->AssetId = range.picture;
            row->CurrencyBackendId = "Gold";
            shop.currencyAssetRangeJson.Add(row);
        }

        std::string problems;
        CheckShopPictures(shop, [&](const Base::Record&, const std::string& text) { problems += text; });
        EXPECT_EQ(problems, expected) << name;
    }
}

}
