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

// A pass with three tiers of 100 points each. The free rewards are a chest, nothing and a currency. The premium rewards
// are a hero, a champion and a chest.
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
            names += NameOf(typeid(data)).substr(0, 4) + " ";
        }
        return names;
    }

    BattlePassData battlePass;
};

}

TEST_F(BattlePassRulesTest, RewardsWaitUntilTheyAreClaimedAndTheLastOnesComeAgain)
{
    EXPECT_EQ(Unclaimed(99), "");
    EXPECT_EQ(Unclaimed(399), "Curr Ches ");
    EXPECT_EQ(Unclaimed(400), "Curr Curr Ches ");
    battlePass.HasPremium = true;
    EXPECT_EQ(Unclaimed(250), "Cham Hero Ches ");
    for (const auto& track : {battlePass.FreeRewards, battlePass.PremiumRewards})
        for (const auto& reward : track)
            if (reward)
                reward->Claimed = true;
    EXPECT_EQ(Unclaimed(399), "");
    EXPECT_EQ(Unclaimed(500), "Curr Curr Ches Ches ");
    EXPECT_EQ(GetRewardsByTier(&battlePass, 100).size(), 2u);
}

TEST_F(BattlePassRulesTest, RepeatsComeFirstAndTheBadgeShowsBehindTheEnd)
{
    battlePass.FreeRewards[0] = New<CurrencyBattlePassRewardData>();
    EXPECT_EQ(GetAllUnclaimedRewards(&battlePass, 400).front(), battlePass.FreeRewards.back());

    battlePass.FreeRewards[0]->Claimed = battlePass.FreeRewards[2]->Claimed = true;
    EXPECT_FALSE(HasUnclaimedRewards(&battlePass, 300));
    EXPECT_TRUE(HasUnclaimedRewards(&battlePass, 301));
}

TEST_F(BattlePassRulesTest, TakesThePointsWithIt)
{
    Config::CurrencyCatalogEntry points;
    points.id = "points";
    PlayerUserData player;
    player.Currencies["points"] = New<CurrencyValueData>(250, 250, 0);
    player.BattlePass = Clone(&battlePass);
    player.BattlePass->EndTime = DateTime::UtcNow().AddHours(23);
    EXPECT_TRUE(IsInLatePurchaseWindow(*player.BattlePass));
    EXPECT_FALSE(TryRemoveExpiredBattlePass(player, points));
    Advance(24 * 3600);
    EXPECT_TRUE(TryRemoveExpiredBattlePass(player, points));
    EXPECT_EQ(player.Currencies.At("points")->Balance, 0);
    EXPECT_EQ(player.BattlePass, nullptr);
}

}
