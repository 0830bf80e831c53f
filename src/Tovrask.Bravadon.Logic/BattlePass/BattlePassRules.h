#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct BattlePassData;
struct BattlePassRewardData;
struct PlayerUserData;
}

// A player without a battle pass has null.
namespace Tovrask::Bravadon::Logic
{

int CurrentTier(const Data::BattlePassData* battlePass, int points); // 0 before the first.
int GetBattlePassTier(const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

int GetRepeatsAvailable(const Data::BattlePassData& battlePass, int points); // Of the last tier, behind the end.

// For the badge. Behind the end of the track it shows whenever the last tier gives something.
bool HasUnclaimedRewards(const Data::BattlePassData* battlePass, int points);

// Currencies, then champions, heroes and chests.
std::vector<Ref<Data::BattlePassRewardData>> GetAllUnclaimedRewards(const Data::BattlePassData* battlePass, int points);
// All that the player has won, claimed or not, each with its tier. Premium ones need the pass.
std::vector<std::pair<int, Ref<Data::BattlePassRewardData>>> GetRewardsByTier(
    const Data::BattlePassData* battlePass, int points);

float GetBattlePassQuestPointsMultiplier(const Data::BattlePassData& battlePass);
int GetBattlePassValue(const Data::BattlePassData& battlePass);      // How many times its price it is worth.
bool IsInLatePurchaseWindow(const Data::BattlePassData& battlePass); // It ends soon, or has ended.

bool IsPremiumForSale(const Data::BattlePassData& battlePass);

bool IsValid(const Data::BattlePassData* battlePass);
bool IsActive(const Data::BattlePassData* battlePass);
bool HasExpired(const Data::BattlePassData* battlePass);

// Its points go too. False while it runs.
bool TryRemoveExpiredBattlePass(Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

}
