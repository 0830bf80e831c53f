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

// The player has 100 coins and no cards.
class BankerTest : public SteppedTest
{
protected:
    BankerTest() { user.SetCurrentPlayer(player); }

    Data::CurrencyValueData& Coins() { return *player->Currencies.At("Coins"); }
    Price Cost(int coins, int cards) const
    {
        return {{New<CurrencyData>(&catalogs.coins, coins), New<CurrencyData>(&catalogs.knightCards, cards)}};
    }

    Testing::TestCatalogs catalogs;
    Ref<Data::PlayerUserData> player = CreatePlayer("Ann", "2.0.0", catalogs.progression);
    UserContext user;
    Banker banker{user};
};

TEST_F(BankerTest, TakesAllOfAPriceOrNothing)
{
    EXPECT_FALSE(banker.TryTakeCurrency(Cost(30, 1)));
    EXPECT_EQ(Coins().Balance, 100);

    player->Currencies.At("KnightCards")->SetBalance(1);
    EXPECT_TRUE(banker.TryTakeCurrency(Cost(30, 1)));
    EXPECT_EQ(Coins().Balance, 70);
    EXPECT_EQ(Coins().CumulativeDebit, 30);

    const Price twice{{New<CurrencyData>(&catalogs.coins, 40), New<CurrencyData>(&catalogs.coins, 40)}};
    EXPECT_FALSE(banker.TryTakeCurrency(twice));
    EXPECT_THROW(banker.TryTakeCurrency({&catalogs.coins, -5}), ArgumentException);
    EXPECT_EQ(Coins().Balance, 70);
}

TEST_F(BankerTest, StopsAtALimit)
{
    std::vector<int> told;
    banker.OnCurrencyChange.Add([&](const CurrencyChange& change) { told.push_back(change.Currency.Amount); });

    banker.SetCurrencyLimit("Coins", 120);
    banker.GiveCurrency({&catalogs.coins, 50});
    EXPECT_EQ(Coins().Balance, 120);
    EXPECT_EQ(Coins().CumulativeCredit, 120);

    banker.SetCurrencyLimit("Coins", 90);
    EXPECT_EQ(Coins().Balance, 90);
    EXPECT_EQ(Coins().CumulativeDebit, 30);
    EXPECT_EQ(told, std::vector{50});

    banker.SetCurrencyLimit("Coins", INT32_MAX);
    banker.GiveCurrency({&catalogs.coins, INT32_MAX});
    EXPECT_EQ(Coins().Balance, INT32_MAX);
}

TEST_F(BankerTest, ServesBuyersWhoseMoneyEarnsNoInterest)
{
    int changes = 0;
    int transactions = 0;
    banker.OnCurrencyChange.Add([&] { ++changes; });
    banker.OnVaultTransaction.Add([&] { ++transactions; });

    NoVaultBanker withoutInterest(banker);
    withoutInterest.GiveCurrency({&catalogs.coins, 1});
    EXPECT_TRUE(withoutInterest.TryTakeCurrency({&catalogs.coins, 1}));
    EXPECT_EQ(transactions, 0);

    banker.GiveCurrency({&catalogs.coins, 1});
    EXPECT_EQ(transactions, 1);
    EXPECT_EQ(changes, 3);
}

TEST_F(BankerTest, PaysForUpgrades)
{
    catalogs.coins.backendId = "coins";
    catalogs.knight.rarity = &catalogs.common;
    const CharacterUpgradePriceList prices(ReadJson<List<Ref<CharacterUpgradePriceList::Row>>>(
        R"([{"Level": 2, "Currency": "tokens", "Common": 4}, {"Level": 2, "Currency": "coins", "Common": 60},
            {"Level": 3, "Currency": "tokens", "Common": 6}, {"Level": 3, "Currency": "coins", "Common": 90}])",
        {.memberNames = true}));
    ChampionUpgrader upgrader(player, prices, catalogs.currencies, banker);
    ObtainChampion(*player, catalogs.knight);
    EXPECT_EQ(upgrader.GetDuplicatesToUpgradeToMaxLevel(catalogs.knight), 10);
    EXPECT_EQ(upgrader.GetCharacterUpgradePricesForFullUpgrade(catalogs.knight).size(), 2u);
    EXPECT_FALSE(upgrader.TryUpgradeCharacter(catalogs.knight));

    player->Currencies.At("KnightCards")->SetBalance(10);
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(catalogs.knight));
    EXPECT_EQ(GetChampionLevel(*player, "Knight"), 2);
    EXPECT_EQ(Coins().Balance, 40);

    EXPECT_TRUE(upgrader.HasEnoughDuplicatesToUpgrade(catalogs.knight));
    EXPECT_FALSE(upgrader.TryUpgradeCharacter(catalogs.knight)); // Too few coins.
    Coins().SetBalance(90);
    EXPECT_TRUE(upgrader.TryUpgradeCharacter(catalogs.knight));
    EXPECT_TRUE(upgrader.IsCharacterMaxLevel("Knight"));
    EXPECT_FALSE(upgrader.CanUpgradeCharacter(catalogs.knight));
}

}
