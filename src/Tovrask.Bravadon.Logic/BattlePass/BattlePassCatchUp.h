#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BattlePassCatchUpConfig;
struct GameTaskConfig;
}

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct BattlePassData;
struct PlayerUserData;
}

// In its last days a battle pass helps those who are behind. A null configuration has no such time.
namespace Tovrask::Bravadon::Logic
{

bool IsCatchUpActive(const BackendConfigs::BattlePassCatchUpConfig* config, const Data::BattlePassData* battlePass);

float GetQuestPointsMultiplier(
    const BackendConfigs::BattlePassCatchUpConfig* config, const Data::BattlePassData* battlePass, int battlePassTier);

// Null when the player gets none.
Ref<BackendConfigs::GameTaskConfig> GetCatchUpQuest(const BackendConfigs::BattlePassCatchUpConfig* config,
    const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

}
