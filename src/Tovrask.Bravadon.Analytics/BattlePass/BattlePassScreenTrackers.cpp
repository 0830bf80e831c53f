#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

const char* GetPassName(bool isPremium) { return isPremium ? "premium" : "free"; }

class BattlePassScreenTracker : public ScreenTracker<Controllers::BattlePassStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnNextTierBought, &BattlePassScreenTracker::AddTierBoughtEvent);
        Observe(StateController().OnRewardClaimed, &BattlePassScreenTracker::AddRewardClaimedEvent);
        AddScreenEnterEvent();
    }

    const Logic::BattlePassStateModel& Model() const { return StateController().Model(); }
    const Config::CurrenciesCatalog& Currencies() const { return *Context().Application.Catalogs.CurrenciesCatalog; }
    std::string GetRankText() const { return std::to_string(Model().GetCurrentBattlePassRank()); }

    void AddScreenEnterEvent()
    {
        const int points = Logic::GetBattlePoints(Player(), Context().Application);
        Schema::BattlePassAnalyticsData data;
        data.BattlePassId = Model().BattlePass().Id;
        data.RewardsToClaim = GetReachedRewards(points);
        const char* const pass = GetPassName(Model().HasPremium());
        // If there are no rewards to claim, the backend expects the name of the pass in both p1 and p2.
        PostIfActive("screen-battlepass", "screen-enter",
            {.p1 = pass,
                .p2 = Model().Progress().HasRewardsToClaim ? "claim-rewards" : pass,
                .p4 = points,
                .p5 = GetRankText(),
                .data = data});
    }

    // The rewards that the player has already claimed are included, because the backend expects them, too.
    List<Ref<Schema::RewardToClaim>> GetReachedRewards(int points) const
    {
        auto rewards = List<Ref<Schema::RewardToClaim>>::New();
        for (const auto& [tier, reward] : Logic::GetRewardsByTier(&Model().BattlePass(), points))
        {
            const auto reached = New<Schema::RewardToClaim>();
            reached->Tier = tier;
            reached->Reward = reward->Id();
            reached->Amount = reward->Amount();
            rewards.Add(reached);
        }
        return rewards;
    }

    void AddTierBoughtEvent()
    {
        const std::string& premiumId = Need(Currencies().premiumCurrency).id;
        Post("gc", "unlock-tier",
            {.p1 = "PremiumCurrency",
                .p3 = -Model().BattlePass().PremiumUnlockTierPrice,
                .p4 = Logic::GetCurrencyBalance(Player(), premiumId),
                .p5 = GetRankText()});
    }

    void AddRewardClaimedEvent(const Data::ClaimRewardData& claim)
    {
        const Data::BattlePassRewardData& reward = *claim.RewardData;
        std::string rewardName = reward.Id();
        // For cards and chests, the backend expects no currency event.
        if (reward.Id() == Need(Currencies().softCurrency).id)
        {
            rewardName = "SoftCurrency";
            AddCurrencyRewardEvent(*Currencies().softCurrency, reward.Amount());
        }
        else if (reward.Id() == Need(Currencies().premiumCurrency).id)
        {
            rewardName = "PremiumCurrency";
            AddCurrencyRewardEvent(*Currencies().premiumCurrency, reward.Amount());
        }
        Post("battlepass", "claim-reward",
            {.p1 = GetPassName(claim.IsRewardPremium),
                .p2 = rewardName,
                .p3 = reward.Amount(),
                .p5 = std::to_string(claim.MilestoneIndex + 1)});
    }

    void AddCurrencyRewardEvent(const Config::CurrencyCatalogEntry& currency, int amount)
    {
        AddCurrencyGcEvent(Context(), {&currency, amount},
            {.Source = Data::RewardSource::BattlePass,
                .CustomData = Data::BattlePassRewardAnalyticsCustomData{.HasPremium = Model().HasPremium()}});
    }
};

}

void AddBattlePassTrackers(ScreenTrackerTable& table) { table.Add<BattlePassScreenTracker>(); }

}
