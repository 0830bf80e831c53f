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

// Grants the reward and marks it as claimed, without checking whether it may be claimed. Each chest becomes a separate
// present.
GrantedPresents ClaimBattlePassReward(
    Data::PlayerUserData& player, const ApplicationContext& application, Data::BattlePassRewardData& reward);
// Claims all rewards that are due. The player can reach the last tier several times and gets its rewards each time.
GrantedPresents ClaimUnclaimedBattlePassRewards(Data::PlayerUserData& player, const ApplicationContext& application);
// Takes the points of `times` tiers, so that the player can reach the last tier and claim its rewards again.
void PurchaseAndResetLastTier(Data::PlayerUserData& player, const ApplicationContext& application, int times = 1);

// Returns the running pass, for purchases and rewards that belong to the current season. If the player still has an
// expired pass, its unclaimed rewards are granted first, and the home screen shows them. Throws if no pass is running.
// `player` must be the current player, because application.Banker only changes the current player's currencies.
Data::BattlePassData& GetRunningBattlePass(Data::PlayerUserData& player, const ApplicationContext& application);

}
