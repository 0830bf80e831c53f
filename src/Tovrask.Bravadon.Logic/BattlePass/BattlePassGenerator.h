#pragma once

namespace Tovrask::Bravadon::Data
{
struct BattlePassData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;
struct ApplicationContext;

// If the player has no pass, activates the first pass in the backend's list that is running now. If there is none,
// activates the default pass for this month. If the first tier is free, the player gets the points for this tier.
// `banker` must change the currencies of this player.
void TryActivateNewBattlePass(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker);
bool CanActivateBattlePass(const Data::BattlePassData* battlePass);

// Removes an expired pass with its points and starts the next one. While the expired pass has unclaimed rewards,
// nothing changes.
void UpdateBattlePassStatus(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker);

}
