#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct ChampionsStaminaConfig;
}

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct CharacterStaminaData;
}

namespace Tovrask::Bravadon::Logic
{

// Distributes the battles of a tournament among its champions. Each champion gets at least one battle, and common ones
// get more. The result has the order of `champions`.
std::vector<Ref<Data::CharacterStaminaData>> GetChampionsStamina(const BackendConfigs::ChampionsStaminaConfig& config,
    const std::vector<const Config::ChampionCatalogEntry*>& champions, int maxNumberOfBattles, int armySize);

}
