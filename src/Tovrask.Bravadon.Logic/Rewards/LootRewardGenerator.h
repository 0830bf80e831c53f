#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Chests/ChestRewardConfigs.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Config
{
enum class CurrencyType;
struct CurrencyCatalogEntry;
struct ICharacterCatalogEntry;
struct LootRewardCatalogEntry;
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

using Rarities = std::vector<const Config::RaritiesCatalogEntry*>;
using RarityWeights = std::vector<std::pair<const Config::RaritiesCatalogEntry*, float>>;
using RarityRows = List<Ref<BackendConfigs::RewardRarityConfig>>;
using Characters = std::vector<const Config::ICharacterCatalogEntry*>;

// Each rarity once, in the given order. Those without a row are left out; of several rows the last counts.
RarityWeights GenerateAvailableWeightedRarities(const Rarities& available, const RarityRows& rows);
const Config::RaritiesCatalogEntry& GenerateRarity(const Rarities& available, const RarityRows& rows);

// When all are excluded, one of them comes again. Null without candidates.
const Config::ICharacterCatalogEntry* SelectRandomCharacter(
    const Characters& candidates, const Characters& excluded = {});

// Of a rarity drawn by its weight. Null when no candidate's rarity has a row.
const Config::ICharacterCatalogEntry* SelectCharacterByRarity(const Characters& candidates, const RarityRows& rows);

Rarities GetRarities(const Characters& characters);
const Config::ICharacterCatalogEntry* TryGetCharacterOfCards(const Config::CurrencyCatalogEntry& currency);

// Draws among the characters whose cards the player may be given. `type` says whether champions or heroes.
class LootRewardGenerator
{
public:
    LootRewardGenerator(const Data::PlayerUserData& player, const ApplicationContext& application);

    Characters GetRewardable(
        Config::CurrencyType type, const Config::RaritiesCatalogEntry* onlyOfRarity = nullptr) const;
    Characters GetInNeed(Config::CurrencyType type) const; // Those of them who still lack cards for the highest level.
    bool IsAnybodyInNeed(Config::CurrencyType type, const Config::RaritiesCatalogEntry* onlyOfRarity = nullptr) const;

    // Somebody in need, as long as there is one. Null when there is nobody at all.
    const Config::ICharacterCatalogEntry* GenerateRandomCharacter(
        Config::CurrencyType type, const RarityRows& rows) const;
    const Config::ICharacterCatalogEntry* GenerateRandomCharacterOfRarity(
        Config::CurrencyType type, const Config::RaritiesCatalogEntry& rarity, const Characters& excluded = {}) const;

private:
    const Data::PlayerUserData& player;
    const ApplicationContext& application;
    const BackendRewardProvider rewardable;
};

// The weights of a loot reward, such as the vault's or a mystery item's. Throws when the tables have none.
RarityRows GetLootRarityRows(const ApplicationContext& application, const Config::LootRewardCatalogEntry& loot);

}
