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

    // The backend also expects the rewards that the player has already claimed.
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

    // Returns the currency that has this id, and its name in events. For other rewards, returns null and the id.
    std::pair<const Config::CurrencyCatalogEntry*, std::string> FindCurrency(const std::string& rewardId) const
    {
        if (rewardId == Need(Currencies().softCurrency).id)
            return {Currencies().softCurrency, "SoftCurrency"};
        if (rewardId == Need(Currencies().premiumCurrency).id)
            return {Currencies().premiumCurrency, "PremiumCurrency"};
        return {nullptr, rewardId};
    }

    void AddRewardClaimedEvent(const Data::ClaimRewardData& claim)
    {
        const Data::BattlePassRewardData& reward = *claim.RewardData;
        const auto [currency, name] = FindCurrency(reward.Id());
        if (currency) // For cards and chests, the backend expects only the second event.
            AddCurrencyGcEvent(Context(), {currency, reward.Amount()},
                {Data::RewardSource::BattlePass, Data::BattlePassRewardAnalyticsCustomData{Model().HasPremium()}});
        Post("battlepass", "claim-reward",
            {.p1 = GetPassName(claim.IsRewardPremium),
                .p2 = name,
                .p3 = reward.Amount(),
                .p5 = std::to_string(claim.MilestoneIndex + 1)});
    }
};

}

void AddBattlePassTrackers(ScreenTrackerTable& table) { table.Add<BattlePassScreenTracker>(); }

}
