#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"

namespace Tovrask::Bravadon::Logic
{

using Data::CurrencyData;

// The player has some coins and no cards.
class BankerTest : public SteppedTest
{
protected:
    static constexpr int StartingCoins = 100; // set by TestCatalogs

    BankerTest() { user.SetCurrentPlayer(player); }

    Data::CurrencyValueData& Coins() { return *player->Currencies.At("Coins"); }
    Data::CurrencyValueData& KnightCards() { return *player->Currencies.At("KnightCards"); }

    Testing::TestCatalogs catalogs;
    Ref<Data::PlayerUserData> player = CreatePlayer("Ann", "2.0.0", catalogs.progression);
    UserContext user;
    Banker banker{user};
};

TEST_F(BankerTest, TakesTheWholePriceOrNothing)
{
    const Price price{{New<CurrencyData>(&catalogs.coins, 30), New<CurrencyData>(&catalogs.knightCards, 1)}};
    EXPECT_FALSE(banker.TryTakeCurrency(price)) << "The player has no card.";
    EXPECT_EQ(Coins().Balance, StartingCoins);

    KnightCards().SetBalance(1);
    EXPECT_TRUE(banker.TryTakeCurrency(price));
    EXPECT_EQ(Coins().Balance, StartingCoins - 30);
    EXPECT_EQ(Coins().CumulativeDebit, 30);
    EXPECT_EQ(KnightCards().Balance, 0);
}

TEST_F(BankerTest, APriceMayContainACurrencyTwice)
{
    const Price price{{New<CurrencyData>(&catalogs.coins, 60), New<CurrencyData>(&catalogs.coins, 60)}};
    EXPECT_FALSE(banker.TryTakeCurrency(price)) << "The player has 100 coins, but the price is 120.";
    EXPECT_EQ(Coins().Balance, StartingCoins);
}

TEST_F(BankerTest, RejectsNegativePrices)
{
    EXPECT_THROW(banker.TryTakeCurrency({&catalogs.coins, -5}), ArgumentException);
    EXPECT_EQ(Coins().Balance, StartingCoins);
}

TEST_F(BankerTest, GainsStopAtTheLimit)
{
    std::vector<int> reportedAmounts;
    banker.OnCurrencyChange.Add(
        [&](const CurrencyChange& change) { reportedAmounts.push_back(change.Currency.Amount); });

    banker.SetCurrencyLimit("Coins", StartingCoins + 20);
    banker.GiveCurrency({&catalogs.coins, 50});
    EXPECT_EQ(Coins().Balance, StartingCoins + 20);
    EXPECT_EQ(Coins().CumulativeCredit, StartingCoins + 20) << "Coins above the limit do not count as received.";
    EXPECT_EQ(reportedAmounts, std::vector{50}) << "The event contains the requested amount.";
}

TEST_F(BankerTest, ALowerLimitRemovesCoins)
{
    int changes = 0;
    banker.OnCurrencyChange.Add([&] { ++changes; });

    banker.SetCurrencyLimit("Coins", StartingCoins - 10);
    EXPECT_EQ(Coins().Balance, StartingCoins - 10);
    EXPECT_EQ(Coins().CumulativeDebit, 10) << "The removed coins count as spent.";
    EXPECT_EQ(changes, 0) << "A new limit raises no event.";
}

TEST_F(BankerTest, ABalanceDoesNotOverflow)
{
    banker.SetCurrencyLimit("Coins", INT32_MAX);
    banker.GiveCurrency({&catalogs.coins, INT32_MAX});
    EXPECT_EQ(Coins().Balance, INT32_MAX);
}

TEST_F(BankerTest, NoVaultBankerSkipsTheVault)
{
    int changes = 0;
    int vaultTransactions = 0;
    banker.OnCurrencyChange.Add([&] { ++changes; });
    banker.OnVaultTransaction.Add([&] { ++vaultTransactions; });

    NoVaultBanker noVaultBanker(banker);
    noVaultBanker.GiveCurrency({&catalogs.coins, 1});
    EXPECT_TRUE(noVaultBanker.TryTakeCurrency({&catalogs.coins, 1}));
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(vaultTransactions, 0);

    banker.GiveCurrency({&catalogs.coins, 1});
    EXPECT_EQ(changes, 3);
    EXPECT_EQ(vaultTransactions, 1) << "Other changes still reach the vault.";
}

// The player has a knight of level 1. The highest level is 3.
class ChampionUpgraderTest : public BankerTest
{
protected:
    ChampionUpgraderTest()
    {
        catalogs.coins.backendId = "coins";
        catalogs.knight.rarity = &catalogs.common;
        ObtainChampion(*player, catalogs.knight);
    }

    const CharacterUpgradePriceList prices{ReadJson<List<Ref<CharacterUpgradePriceList::Row>>>(
        R"([{"Level": 2, "Currency": "tokens", "Common": 4}, {"Level": 2, "Currency": "coins", "Common": 60},
            {"Level": 3, "Currency": "tokens", "Common": 6}, {"Level": 3, "Currency": "coins", "Common": 90}])",
        {.memberNames = true})};
    ChampionUpgrader upgrader{player, prices, catalogs.currencies, banker};
};

// Level 2 costs 4 cards and 60 coins. Level 3 costs 6 cards and 90 coins.
TEST_F(ChampionUpgraderTest, AFullUpgradeIncludesAllLevels)
{
    EXPECT_EQ(upgrader.GetDuplicatesToUpgradeToMaxLevel(catalogs.knight), 4 + 6);
    std::vector<int> coins;
    for (const UpgradePrice& price : upgrader.GetCharacterUpgradePricesForFullUpgrade(catalogs.knight))
        coins.push_back(Need(price.SecondaryCurrencyData()).Amount);
    EXPECT_EQ(coins, (std::vector{60, 90}));
}

// Level 2 costs 4 cards and 60 coins. Level 3 costs 6 cards and 90 coins.
TEST_F(ChampionUpgraderTest, AnUpgradeCostsCardsAndCoins)
{
    EXPECT_FALSE(upgrader.TryUpgradeCharacter(catalogs.knight)) << "The player has no cards.";

    KnightCards().SetBalance(10);
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(catalogs.knight));
    EXPECT_EQ(GetChampionLevel(*player, "Knight"), 2);
    EXPECT_EQ(KnightCards().Balance, 10 - 4);
    EXPECT_EQ(Coins().Balance, StartingCoins - 60);

    EXPECT_TRUE(upgrader.HasEnoughDuplicatesToUpgrade(catalogs.knight));
    EXPECT_FALSE(upgrader.TryUpgradeCharacter(catalogs.knight)) << "Level 3 costs 90 coins, but only 40 are left.";
}

TEST_F(ChampionUpgraderTest, UpgradesEndAtTheHighestLevel)
{
    KnightCards().SetBalance(1000); // enough for many more levels
    Coins().SetBalance(1000);
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(catalogs.knight)); // to level 2
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(catalogs.knight)); // to level 3
    EXPECT_TRUE(upgrader.IsCharacterMaxLevel("Knight"));
    EXPECT_FALSE(upgrader.CanUpgradeCharacter(catalogs.knight));
}

}
