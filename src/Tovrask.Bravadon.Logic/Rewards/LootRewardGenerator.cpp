#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;

namespace
{

Characters OfRarity(Characters characters, const RaritiesCatalogEntry* rarity)
{
    std::erase_if(characters, [=](const auto* character) { return character->rarity != rarity; });
    return characters;
}

}

RarityWeights GenerateAvailableWeightedRarities(const Rarities& available, const RarityRows& rows)
{
    RarityWeights weights;
    for (const RaritiesCatalogEntry* rarity : available)
    {
        std::optional<float> weight;
        for (const auto& row : rows)
            if (row->RarityId == Need(rarity).backendId)
                weight = row->Weight; // If a rarity has several rows, the last row counts.
        if (weight)
            weights.emplace_back(rarity, *weight);
    }
    return weights;
}

const RaritiesCatalogEntry* GenerateRarity(const Rarities& available, const RarityRows& rows)
{
    const RarityWeights weights = GenerateAvailableWeightedRarities(available, rows);
    if (weights.empty())
        return nullptr;

    FixedPoint::Random random = NewRandom();
    return DrawByWeight(weights, random);
}

const ICharacterCatalogEntry* SelectRandomCharacter(const Characters& candidates, const Characters& excluded)
{
    const Characters allowed =
        Lookup::All(candidates, [&](const auto& character) { return !Lookup::Contains(excluded, &character); });
    // If all candidates are excluded, one of them is returned anyway.
    const Characters& pool = allowed.empty() ? candidates : allowed;
    return pool.empty() ? nullptr : Random::Pick(pool);
}

const ICharacterCatalogEntry* SelectCharacterByRarity(const Characters& candidates, const RarityRows& rows)
{
    const RaritiesCatalogEntry* rarity = GenerateRarity(GetRarities(candidates), rows);
    return rarity ? SelectRandomCharacter(OfRarity(candidates, rarity)) : nullptr;
}

Rarities GetRarities(const Characters& characters)
{
    Rarities rarities;
    for (const ICharacterCatalogEntry* character : characters)
        if (!Lookup::Contains(rarities, character->rarity))
            rarities.push_back(character->rarity);
    return rarities;
}

const ICharacterCatalogEntry* TryGetCharacterOfCards(const CurrencyCatalogEntry& currency)
{
    if (const auto* cards = dynamic_cast<const ChampionCurrencyCatalogEntry*>(&currency))
        return &Need(cards->championCatalogEntry);
    if (const auto* cards = dynamic_cast<const HeroCurrencyCatalogEntry*>(&currency))
        return &Need(cards->heroCatalogEntry);
    return nullptr;
}

LootRewardGenerator::LootRewardGenerator(const Data::PlayerUserData& player, const ApplicationContext& application)
    : player(player), application(application), rewardable(player, application.Catalogs)
{
}

Characters LootRewardGenerator::GetRewardable(CurrencyType type, const RaritiesCatalogEntry* onlyOfRarity) const
{
    const Catalogs& catalogs = application.Catalogs;
    Characters characters;
    if (type == CurrencyType::Champion)
        std::ranges::copy_if(catalogs.ChampionsCatalog->entries, std::back_inserter(characters),
            [this](const auto* champion) { return rewardable.IsRewardableChampion(*champion); });
    else if (type == CurrencyType::Hero)
        std::ranges::copy_if(catalogs.HeroesCatalog->entries, std::back_inserter(characters),
            [this](const auto* hero) { return rewardable.IsRewardableHero(*hero); });
    else
        throw NotSupportedException(
            Format("We don't support currency rarity generation for type: {0}", NameOfValue(type)));
    return onlyOfRarity ? OfRarity(std::move(characters), onlyOfRarity) : characters;
}

Characters LootRewardGenerator::GetInNeed(CurrencyType type) const
{
    Characters characters = GetRewardable(type);
    std::erase_if(characters, [this](const auto* character) { return !NeedsCards(player, application, *character); });
    return characters;
}

bool LootRewardGenerator::IsAnybodyInNeed(CurrencyType type, const RaritiesCatalogEntry* onlyOfRarity) const
{
    return std::ranges::any_of(GetRewardable(type, onlyOfRarity),
        [this](const auto* character) { return NeedsCards(player, application, *character); });
}

const ICharacterCatalogEntry* LootRewardGenerator::GenerateRandomCharacter(
    CurrencyType type, const RarityRows& rows) const
{
    if (const ICharacterCatalogEntry* character = SelectCharacterByRarity(GetInNeed(type), rows))
        return character;
    return SelectCharacterByRarity(GetRewardable(type), rows);
}

const ICharacterCatalogEntry* LootRewardGenerator::GenerateRandomCharacterOfRarity(
    CurrencyType type, const RaritiesCatalogEntry& rarity, const Characters& excluded) const
{
    Characters inNeed = OfRarity(GetInNeed(type), &rarity);
    std::erase_if(inNeed, [&](const auto* character) { return Lookup::Contains(excluded, character); });
    return SelectRandomCharacter(inNeed.empty() ? GetRewardable(type, &rarity) : inNeed, excluded);
}

RarityRows GetLootRarityRows(const ApplicationContext& application, const LootRewardCatalogEntry& loot)
{
    const LootRewardsRarityConfigs table(application.Configurations.Get(&CdnItemConfigs::LootRewardsRarityConfigs));
    if (const auto* config = table.GetConfigForLootReward(loot.backendId))
        return config->RarityConfigs;
    throw KeyNotFoundException("There are no rarities for the loot reward " + loot.backendId + ".");
}

}
