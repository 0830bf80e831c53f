#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"

#include "Base/Hash.h"
#include "Base/Unicode.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"

namespace Tovrask::Bravadon::Logic
{

class CdnItemConfigsProviderTest : public Host::Testing::HostTest
{
protected:
    using Item = CdnItemConfigsProvider::Item;
    using Events = std::vector<std::string>;

    static constexpr const char* Coins = "BRAVADON_COIN_REPLACEMENT_AMOUNT";
    static constexpr int CoinsInTable = 5;
    const std::string coinsTable = R"([{"cR": "rare", "cs": 5}])";
    Events events;

    static Ref<Item> ItemOf(const std::string& type, const std::string& text)
    {
        const auto item = New<Item>();
        item->Type = type;
        item->Url = "http://cdn/" + type;
        item->Hash = Sha256(text);
        return item;
    }

    // Loads the items. Every request gets the same answer.
    Ref<BackendConfigs::CdnItemConfigs> Load(List<Ref<Item>> items, const std::string& answer)
    {
        events.clear();
        CdnItemConfigsProvider provider({}, std::move(items));
        const auto subscription = provider.OnCdnItemConfigUpdated.Subscribe(
            [this](const Ref<Item>& item, const BackendCdnItemResult& result)
            {
                const bool isCached = result.Source == BackendCdnItemSource::Cache;
                events.push_back(item->Type + (result.Exception ? " failed" : isCached ? " cached" : " loaded"));
            });
        const auto task = provider.LoadAsync();
        StepUntil(
            [&]
            {
                for (const auto& request : http.requests)
                    request.answer.SetResult({.status = 200, .body = answer});
                return task.IsComplete();
            });
        return task.Result();
    }
};

TEST_F(CdnItemConfigsProviderTest, LoadsAnItemOnlyOnce)
{
    const auto item = ItemOf(Coins, coinsTable);
    EXPECT_EQ(Load({item}, /*answer=*/coinsTable)->CoinReplacementAmountList[0]->Amount, CoinsInTable);
    EXPECT_EQ(events, Events{"BRAVADON_COIN_REPLACEMENT_AMOUNT loaded"});

    EXPECT_EQ(Load({item}, /*answer=*/"")->CoinReplacementAmountList[0]->Amount, CoinsInTable);
    EXPECT_EQ(events, Events{"BRAVADON_COIN_REPLACEMENT_AMOUNT cached"});
    EXPECT_EQ(http.requests.size(), 1u);
}

TEST_F(CdnItemConfigsProviderTest, AcceptsHashesInCapitals)
{
    const auto item = ItemOf(Coins, coinsTable);
    item->Hash = ToUpperCase(item->Hash);
    Load({item}, /*answer=*/coinsTable);
    EXPECT_EQ(events, Events{"BRAVADON_COIN_REPLACEMENT_AMOUNT loaded"});
    Load({item}, /*answer=*/"");
    EXPECT_EQ(events, Events{"BRAVADON_COIN_REPLACEMENT_AMOUNT cached"});
}

TEST_F(CdnItemConfigsProviderTest, ReplacesADamagedFile)
{
    const auto item = ItemOf(Coins, coinsTable);
    Load({item}, coinsTable);
    ASSERT_EQ(files.files.size(), 1u);
    files.files.begin()->second += "damaged"; // the saved item
    EXPECT_EQ(Load({item}, coinsTable)->CoinReplacementAmountList[0]->Amount, CoinsInTable);
    EXPECT_EQ(events, Events{"BRAVADON_COIN_REPLACEMENT_AMOUNT loaded"}) << "The item was not read from its file.";

    EXPECT_EQ(Load({item}, /*answer=*/"")->CoinReplacementAmountList[0]->Amount, CoinsInTable);
    EXPECT_EQ(events, Events{"BRAVADON_COIN_REPLACEMENT_AMOUNT cached"}) << "The new file is correct.";
}

TEST_F(CdnItemConfigsProviderTest, FailedItemsDoNotStopTheOthers)
{
    const auto unknownType = ItemOf("../../save", coinsTable);
    const auto wrongHash = ItemOf("BRAVADON_QUESTS", "something else");
    const auto configs = Load({unknownType, wrongHash, ItemOf(Coins, coinsTable)}, /*answer=*/coinsTable);
    EXPECT_EQ(
        events, (Events{"../../save failed", "BRAVADON_QUESTS failed", "BRAVADON_COIN_REPLACEMENT_AMOUNT loaded"}));
    EXPECT_EQ(configs->CoinReplacementAmountList.size(), 1u);
    EXPECT_FALSE(configs->QuestsConfig);
    EXPECT_EQ(files.files.size(), 1u) << "Only the valid item is saved.";
}

TEST_F(CdnItemConfigsProviderTest, UnreadableItemsAreNotSaved)
{
    const std::string text = "[{"; // The end of this list is missing.
    EXPECT_FALSE(Load({ItemOf("BRAVADON_NEWS_REWARDS", text)}, /*answer=*/text)->NewsRewardsList);
    EXPECT_EQ(events, Events{"BRAVADON_NEWS_REWARDS failed"});
    EXPECT_TRUE(files.files.empty());
}

TEST_F(CdnItemConfigsProviderTest, AsksForFourItemsAtATime)
{
    List<Ref<Item>> items;
    for (int i = 0; i < 6; i++)
        items.Add(ItemOf("BRAVADON_QUESTS", std::to_string(i)));

    CdnItemConfigsProvider provider({}, items);
    const auto task = provider.LoadAsync();
    EXPECT_EQ(http.requests.size(), 4u);

    http.requests[1].answer.SetResult({.status = 200, .body = coinsTable});
    Advance(0.1);
    EXPECT_EQ(http.requests.size(), 5u) << "After an answer, the next request starts.";
}

}
