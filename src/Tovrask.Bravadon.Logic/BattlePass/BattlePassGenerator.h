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

// If the player has no pass, activates the first pass of the backend that runs now, or else the default pass for this
// month. The banker must serve this player, because it grants the points of a free first tier.
void TryActivateNewBattlePass(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker);
bool CanActivateBattlePass(const Data::BattlePassData* battlePass);

// Removes an expired pass with its points and starts the next one. While the expired pass has unclaimed rewards,
// nothing changes.
void UpdateBattlePassStatus(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker);

}
