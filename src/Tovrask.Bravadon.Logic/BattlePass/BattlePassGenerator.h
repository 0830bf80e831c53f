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

// A player without a pass gets the first of the backend that runs now, else the default one for this month.
// The banker must serve this player: it pays a free first tier.
void TryActivateNewBattlePass(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker);
bool CanActivateBattlePass(const Data::BattlePassData* battlePass);

// An expired pass goes with its points, and the next one begins. It stays while it still owes the player rewards.
void UpdateBattlePassStatus(Data::PlayerUserData& player, const ApplicationContext& application, IBanker& banker);

}
