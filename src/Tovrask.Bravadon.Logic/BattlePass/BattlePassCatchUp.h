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

// In the last days of a battle pass, players who are behind get help. Without a configuration, there is no help.
namespace Tovrask::Bravadon::Logic
{

bool IsCatchUpActive(const BackendConfigs::BattlePassCatchUpConfig* config, const Data::BattlePassData* battlePass);

float GetQuestPointsMultiplier(
    const BackendConfigs::BattlePassCatchUpConfig* config, const Data::BattlePassData* battlePass, int battlePassTier);

// Returns null if the player does not get this quest.
Ref<BackendConfigs::GameTaskConfig> GetCatchUpQuest(const BackendConfigs::BattlePassCatchUpConfig* config,
    const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints);

}
