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

// Shares out the battles of a tournament among the champions that fight in it: at least one each, common ones more.
// They come back in the order of the champions.
std::vector<Ref<Data::CharacterStaminaData>> GetChampionsStamina(const BackendConfigs::ChampionsStaminaConfig& config,
    const std::vector<const Config::ChampionCatalogEntry*>& champions, int maxNumberOfBattles, int armySize);

}
