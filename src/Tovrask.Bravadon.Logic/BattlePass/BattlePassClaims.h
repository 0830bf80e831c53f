#pragma once

#include "Tovrask.Bravadon.Data/BattlePass/BattlePassViewData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Data
{
struct BattlePassData;
struct BattlePassRewardData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

using GrantedPresents = std::vector<std::shared_ptr<Data::GridRewardPresent>>;

int GetBattlePoints(const Data::PlayerUserData& player, const ApplicationContext& application);
Data::BattlePassProgressViewData GetBattlePassProgress(
    const Data::PlayerUserData& player, const ApplicationContext& application); // Empty without a pass.
bool IsCatchUpActive(const Data::PlayerUserData& player, const ApplicationContext& application);
const Data::CurrencyData* TryGetPlainCurrency(const Data::BattlePassRewardData& reward); // Null for chests and cards.

// Grants the reward and marks it as claimed, without checking whether it may be claimed. Each chest is a present of its
// own.
GrantedPresents ClaimBattlePassReward(
    Data::PlayerUserData& player, const ApplicationContext& application, Data::BattlePassRewardData& reward);
// Claims all rewards that are due, including the repeats of the last tier. Each win of the last tier spends the points
// of one tier.
GrantedPresents ClaimUnclaimedBattlePassRewards(Data::PlayerUserData& player, const ApplicationContext& application);
// The last tier can be won again and again, each time for the points of one tier.
void PurchaseAndResetLastTier(Data::PlayerUserData& player, const ApplicationContext& application, int times = 1);

// Returns the running pass, for purchases and rewards that belong to the current season. An expired pass is closed
// first. Its unclaimed rewards are granted, and fly in on the home screen. Throws if no pass is running. The banker
// must serve this player.
Data::BattlePassData& GetRunningBattlePass(Data::PlayerUserData& player, const ApplicationContext& application);

}
