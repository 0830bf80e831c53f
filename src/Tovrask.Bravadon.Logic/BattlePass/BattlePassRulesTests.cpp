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

using Rewards = std::vector<std::string>;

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

    // Returns texts such as "tier 3: premium Chest".
    Rewards Unclaimed(int points) const
    {
        Rewards rewards;
        for (const auto& reward : GetAllUnclaimedRewards(&battlePass, points))
        {
            const bool isFree = battlePass.FreeRewards.Contains(reward);
            const auto& track = isFree ? battlePass.FreeRewards : battlePass.PremiumRewards;
            const auto tier = std::ranges::find(track, reward) - track.begin() + 1;
            const BattlePassRewardData& data = *reward;
            const std::string type = NameOf(typeid(data)); // such as "ChestBattlePassRewardData"
            rewards.push_back("tier " + std::to_string(tier) + (isFree ? ": free " : ": premium ") +
                              type.substr(0, type.find("BattlePass")));
        }
        return rewards;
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

// Each tier needs 100 points. Tier 2 has no free reward. The rewards are sorted by type: currencies, champions, heroes,
// chests.
TEST_F(BattlePassRulesTest, ReachedRewardsWaitUntilTheyAreClaimed)
{
    EXPECT_EQ(Unclaimed(/*points=*/99), Rewards());
    EXPECT_EQ(Unclaimed(/*points=*/399), (Rewards{"tier 3: free Currency", "tier 1: free Chest"}));

    battlePass.HasPremium = true;
    EXPECT_EQ(
        Unclaimed(/*points=*/250), (Rewards{"tier 2: premium Champion", "tier 1: premium Hero", "tier 1: free Chest"}));

    ClaimAll();
    EXPECT_EQ(Unclaimed(/*points=*/399), Rewards());
}

// The last tier needs 300 points. Each further 100 points give the rewards of this tier again.
TEST_F(BattlePassRulesTest, TheLastTierCanBeReachedAgain)
{
    EXPECT_EQ(
        Unclaimed(/*points=*/400), (Rewards{"tier 3: free Currency", "tier 3: free Currency", "tier 1: free Chest"}));

    battlePass.HasPremium = true;
    ClaimAll();
    EXPECT_EQ(Unclaimed(/*points=*/500),
        (Rewards{
            "tier 3: free Currency",
            "tier 3: free Currency",
            "tier 3: premium Chest",
            "tier 3: premium Chest",
        }))
        << "Only the two repeats are left.";
}

TEST_F(BattlePassRulesTest, TiersAlsoListClaimedRewards)
{
    battlePass.HasPremium = true;
    ClaimAll();
    EXPECT_EQ(GetRewardsByTier(&battlePass, /*points=*/100).size(), 2u) << "a free and a premium reward";
}

// The last tier needs 300 points. Another 100 points give the reward of this tier again.
TEST_F(BattlePassRulesTest, RepeatedRewardsComeFirst)
{
    battlePass.FreeRewards[0] = New<CurrencyBattlePassRewardData>(); // of the same type as the reward of tier 3
    EXPECT_EQ(Unclaimed(/*points=*/400),
        (Rewards{"tier 3: free Currency", "tier 1: free Currency", "tier 3: free Currency"}));
}

TEST_F(BattlePassRulesTest, TheBadgeReturnsBeyondTheLastTier)
{
    constexpr int PointsForLastTier = 300;
    ClaimAll();
    EXPECT_FALSE(HasUnclaimedRewards(&battlePass, PointsForLastTier));
    EXPECT_TRUE(HasUnclaimedRewards(&battlePass, PointsForLastTier + 1))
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
    player.Currencies["points"] = New<CurrencyValueData>();
    player.Currencies.At("points")->SetBalance(250);
    player.BattlePass = Clone(&battlePass);
    player.BattlePass->EndTime = DateTime::UtcNow().AddHours(23);
    EXPECT_FALSE(TryRemoveExpiredBattlePass(player, points));

    Advance(24 * 3600); // a day in seconds
    EXPECT_TRUE(TryRemoveExpiredBattlePass(player, points));
    EXPECT_EQ(player.Currencies.At("points")->Balance, 0);
    EXPECT_EQ(player.BattlePass, nullptr);
}

}
