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

// Returns the available rarities with their weights from `rows`, in the given order. Rarities without a row are left
// out. If a rarity has several rows, the last one counts.
RarityWeights GenerateAvailableWeightedRarities(const Rarities& available, const RarityRows& rows);
// Draws a rarity by its weight. Returns null if no available rarity has a row.
const Config::RaritiesCatalogEntry* GenerateRarity(const Rarities& available, const RarityRows& rows);

// If all candidates are excluded, one of them is returned anyway. Null if there are no candidates.
const Config::ICharacterCatalogEntry* SelectRandomCharacter(
    const Characters& candidates, const Characters& excluded = {});

// Draws a rarity by its weight, then a candidate of this rarity. Returns null if `rows` contains none of the
// candidates' rarities.
const Config::ICharacterCatalogEntry* SelectCharacterByRarity(const Characters& candidates, const RarityRows& rows);

Rarities GetRarities(const Characters& characters);
const Config::ICharacterCatalogEntry* TryGetCharacterOfCards(const Config::CurrencyCatalogEntry& currency);

// Draws from the characters whose cards the player can get. `type` selects either champions or heroes.
class LootRewardGenerator
{
public:
    LootRewardGenerator(const Data::PlayerUserData& player, const ApplicationContext& application);

    Characters GetRewardable(
        Config::CurrencyType type, const Config::RaritiesCatalogEntry* onlyOfRarity = nullptr) const;
    // Returns the rewardable characters that still need cards for the highest level.
    Characters GetInNeed(Config::CurrencyType type) const;
    bool IsAnybodyInNeed(Config::CurrencyType type, const Config::RaritiesCatalogEntry* onlyOfRarity = nullptr) const;

    // These functions prefer characters that still need cards. They return null if there is no character to give.
    const Config::ICharacterCatalogEntry* GenerateRandomCharacter(
        Config::CurrencyType type, const RarityRows& rows) const;
    const Config::ICharacterCatalogEntry* GenerateRandomCharacterOfRarity(
        Config::CurrencyType type, const Config::RaritiesCatalogEntry& rarity, const Characters& excluded = {}) const;

private:
    const Data::PlayerUserData& player;
    const ApplicationContext& application;
    const BackendRewardProvider rewardable;
};

// Returns the rarity weights of a loot reward, for example of the vault or of a mystery item. Throws if the backend has
// no weights for this reward.
RarityRows GetLootRarityRows(const ApplicationContext& application, const Config::LootRewardCatalogEntry& loot);

}
