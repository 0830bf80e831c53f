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

// Grants it and marks it as claimed, whether or not it is due. Each chest is a present of its own.
GrantedPresents ClaimBattlePassReward(
    Data::PlayerUserData& player, const ApplicationContext& application, Data::BattlePassRewardData& reward);
// All that is due, the repeats of the last tier included: their points are spent.
GrantedPresents ClaimUnclaimedBattlePassRewards(Data::PlayerUserData& player, const ApplicationContext& application);
// The last tier can be won again and again, each time for the points of one tier.
void PurchaseAndResetLastTier(Data::PlayerUserData& player, const ApplicationContext& application, int times = 1);

// For what is paid for a pass, or won: that must go to the one that runs. An expired one is closed first; what it still
// owed is granted, and flies in at home. Throws when there is none. The banker must serve this player.
Data::BattlePassData& GetRunningBattlePass(Data::PlayerUserData& player, const ApplicationContext& application);

}
