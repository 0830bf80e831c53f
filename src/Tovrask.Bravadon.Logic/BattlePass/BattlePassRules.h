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

// If the player has no battle pass, `battlePass` is null.
namespace Tovrask::Bravadon::Logic
{

int CurrentTier(const Data::BattlePassData* battlePass, int points); // 0 before the first tier
int GetBattlePassTier(const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

int GetRepeatsAvailable(const Data::BattlePassData& battlePass, int points); // claimable repeats of the last tier

// Returns whether the badge for unclaimed rewards is shown. With more points than all tiers need, the badge is shown if
// the last tier has a free reward or the player has the premium pass. Then there is something to claim, because the
// last tier gives currencies, and starts again when they have been claimed.
bool HasUnclaimedRewards(const Data::BattlePassData* battlePass, int points);

// Returns the rewards in this order: currencies, champions, heroes, chests.
std::vector<Ref<Data::BattlePassRewardData>> GetAllUnclaimedRewards(const Data::BattlePassData* battlePass, int points);
// Returns all rewards that the player has reached, claimed or not, with their tiers. Premium rewards are only included
// if the player has the premium pass.
std::vector<std::pair<int, Ref<Data::BattlePassRewardData>>> GetRewardsByTier(
    const Data::BattlePassData* battlePass, int points);

float GetBattlePassQuestPointsMultiplier(const Data::BattlePassData& battlePass);
int GetBattlePassValue(const Data::BattlePassData& battlePass);      // The pass is worth this many times its price.
bool IsInLatePurchaseWindow(const Data::BattlePassData& battlePass); // true if the pass ends soon or has ended

bool IsPremiumForSale(const Data::BattlePassData& battlePass);

bool IsValid(const Data::BattlePassData* battlePass);
bool IsActive(const Data::BattlePassData* battlePass);
bool HasExpired(const Data::BattlePassData* battlePass);

// Also removes the pass's points. Returns false while the pass is running.
bool TryRemoveExpiredBattlePass(Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

}
