#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

// A pass with three tiers of 100 points each:
//   free: a chest, nothing, a currency
//   premium: a hero, a champion, a chest
struct BattlePassRulesTest : SteppedTest
{
    BattlePassRulesTest()
    {
        battlePass.AmountPerRank = 100;
        battlePass.FreeRewards = {New<ChestBattlePassRewardData>(), nullptr, New<CurrencyBattlePassRewardData>()};
        battlePass.PremiumRewards = {
            New<HeroBattlePassRewardData>(), New<ChampionBattlePassRewardData>(), New<ChestBattlePassRewardData>()};
    }

    std::string Unclaimed(int points) const
    {
        std::string names;
        for (const auto& reward : GetAllUnclaimedRewards(&battlePass, points))
        {
            const BattlePassRewardData& data = *reward;
            const std::string type = NameOf(typeid(data)); // such as "ChestBattlePassRewardData"
            names += type.substr(0, type.find("BattlePass")) + " ";
        }
        return names;
    }

    void ClaimAll() const
    {
        for (const auto& track : {battlePass.FreeRewards, battlePass.PremiumRewards})
            for (const auto& reward : track)
                if (reward)
                    reward->Claimed = true;
    }

    BattlePassData battlePass;
};

}

TEST_F(BattlePassRulesTest, ReachedRewardsWaitUntilTheyAreClaimed)
{
    EXPECT_EQ(Unclaimed(99), "");
    EXPECT_EQ(Unclaimed(399), "Currency Chest ");
    battlePass.HasPremium = true;
    EXPECT_EQ(Unclaimed(250), "Champion Hero Chest ") << "This is enough for two tiers.";
    ClaimAll();
    EXPECT_EQ(Unclaimed(399), "");
}

TEST_F(BattlePassRulesTest, TheLastTierCanBeReachedAgain)
{
    EXPECT_EQ(Unclaimed(400), "Currency Currency Chest ");
    battlePass.HasPremium = true;
    ClaimAll();
    EXPECT_EQ(Unclaimed(500), "Currency Currency Chest Chest ") << "Only the two repeats are left.";
}

TEST_F(BattlePassRulesTest, TiersAlsoListClaimedRewards)
{
    battlePass.HasPremium = true;
    ClaimAll();
    EXPECT_EQ(GetRewardsByTier(&battlePass, 100).size(), 2u) << "a free and a premium reward";
}

TEST_F(BattlePassRulesTest, RepeatedRewardsComeFirst)
{
    battlePass.FreeRewards[0] = New<CurrencyBattlePassRewardData>(); // like the reward of the last tier
    EXPECT_EQ(GetAllUnclaimedRewards(&battlePass, 400).front(), battlePass.FreeRewards.back());
}

TEST_F(BattlePassRulesTest, TheBadgeReturnsBeyondTheLastTier)
{
    ClaimAll();
    EXPECT_FALSE(HasUnclaimedRewards(&battlePass, 300));
    EXPECT_TRUE(HasUnclaimedRewards(&battlePass, 301))
        << "Beyond the last tier, claimed rewards do not hide the badge.";
}

TEST_F(BattlePassRulesTest, TheLatePurchaseWindowIsTheLastDay)
{
    battlePass.EndTime = DateTime::UtcNow().AddHours(25);
    EXPECT_FALSE(IsInLatePurchaseWindow(battlePass));
    battlePass.EndTime = DateTime::UtcNow().AddHours(23);
    EXPECT_TRUE(IsInLatePurchaseWindow(battlePass));
}

TEST_F(BattlePassRulesTest, AnExpiredPassIsRemovedWithItsPoints)
{
    Config::CurrencyCatalogEntry points;
    points.id = "points";
    PlayerUserData player;
    player.Currencies["points"] = New<CurrencyValueData>(250, 250, 0);
    player.BattlePass = Clone(&battlePass);
    player.BattlePass->EndTime = DateTime::UtcNow().AddHours(23);
    EXPECT_FALSE(TryRemoveExpiredBattlePass(player, points));
    Advance(24 * 3600); // seconds
    EXPECT_TRUE(TryRemoveExpiredBattlePass(player, points));
    EXPECT_EQ(player.Currencies.At("points")->Balance, 0);
    EXPECT_EQ(player.BattlePass, nullptr);
}

}
