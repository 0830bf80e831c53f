#pragma once

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct BattlePassData;
struct PlayerUserData;
}

// A player without a battle pass has null.
namespace Tovrask::Bravadon::Logic
{
int CurrentTier(const Data::BattlePassData* battlePass, int points); // 0 before the first.
int GetBattlePassTier(const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

bool IsValid(const Data::BattlePassData* battlePass);
bool IsActive(const Data::BattlePassData* battlePass);
}
