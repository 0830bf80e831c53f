#pragma once

#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"

namespace Tovrask::Bravadon::Config
{
struct BattlePassStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The tiers of the player's battle pass. A milestone is the number of a tier. Milestones start at 0 here, and at 1 on
// the screen.
class BattlePassStateModel
{
public:
    // Throws when the player has no pass.
    BattlePassStateModel(
        const UserContext& user, ApplicationContext& application, const Config::BattlePassStateConfig& config);

    const Data::BattlePassData& BattlePass() const;
    bool HasPremium() const { return BattlePass().HasPremium; }
    Data::BattlePassProgressViewData Progress() const;
    int GetTotalRanksAmount() const { return BattlePass().AmountOfRanks(); }
    int GetCurrentBattlePassRank() const { return std::min(Progress().Rank, GetTotalRanksAmount()); }

    Ref<Data::BattlePassRewardData> GetReward(int milestone, bool isPremium) const; // Null for an empty slot.
    bool HasMilestoneBeenReached(int milestone) const { return milestone < GetCurrentBattlePassRank(); }
    bool IsNextImmediateTier(int milestone) const { return milestone == GetCurrentBattlePassRank(); }
    bool IsLastMilestone(int milestone) const { return milestone >= GetTotalRanksAmount() - 1; }
    float GetProgressByMilestone(int milestone) const;
    int GetEarliestUnclaimedMilestoneIndex() const; // If there is nothing to claim, returns the next tier to reach.
    std::vector<Ref<Data::BattlePassRewardData>> GetAllUnclaimedRewards() const;
    bool ShouldShowBattlePassCatchUpBanner() const;

    bool CanClaim(int milestone, bool isPremium) const;
    std::string GetInfoText(const Data::ClaimRewardData& claim) const; // explains why the reward cannot be claimed
    GrantedPresents Claim(const Data::ClaimRewardData& claim);         // Grants nothing if CanClaim is false.

    Data::CurrencyData GetUnlockPriceCurrencyData() const;
    bool TryBuyNextTier(); // If this returns false, nothing has changed.

private:
    Data::PlayerUserData& Player() const;

    const UserContext& user;
    ApplicationContext& application;
    const Config::BattlePassStateConfig& config;
};

}
