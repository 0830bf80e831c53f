#pragma once

#include <functional>

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendReward;
}

namespace Tovrask::Bravadon::Config
{
struct CatalogEntry;
struct Catalogs;
struct ChampionCatalogEntry;
struct ChestCatalogEntry;
struct CurrencyCatalogEntry;
struct HeroCatalogEntry;
struct ICharacterCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Finds the catalog entry for a reward that the backend describes. The backend either names one entry or gives a
// filter. With a filter, one of the entries that pass it is drawn.
class BackendRewardProvider
{
public:
    BackendRewardProvider(const Data::PlayerUserData& player, const Config::Catalogs& catalogs)
        : player(player), catalogs(catalogs)
    {
    }

    // Only characters that pass these predicates are returned. By default, all of them pass.
    std::function<bool(const Config::ChampionCatalogEntry&)> ChampionsPredicate = [](const auto&) { return true; };
    std::function<bool(const Config::HeroCatalogEntry&)> HeroesPredicate = [](const auto&) { return true; };

    // Random draws prefer the characters for which this returns true.
    std::function<bool(const Config::ICharacterCatalogEntry&)> IsWanted = [](const auto&) { return true; };

    // GetReward throws if no catalog entry fits the reward. TryGetReward returns null in most of these cases, but
    // throws for an unknown currency, champion or rarity.
    const Config::CatalogEntry& GetReward(const BackendConfigs::BackendReward& reward) const;
    const Config::CatalogEntry* TryGetReward(const BackendConfigs::BackendReward& reward) const;

    // Return true if the character is eligible for rewards, and it and its league are unlocked. The starting hero only
    // has to be eligible.
    bool IsRewardableChampion(const Config::ChampionCatalogEntry& champion) const;
    bool IsRewardableHero(const Config::HeroCatalogEntry& hero) const;

private:
    const Config::CurrencyCatalogEntry* TryGetCurrency(const BackendConfigs::BackendReward& reward) const;
    const Config::ChestCatalogEntry* TryGetChest(const BackendConfigs::BackendReward& reward) const;
    const Config::HeroCatalogEntry* TryGetHero(const BackendConfigs::BackendReward& reward) const;
    const Config::ChampionCatalogEntry* TryGetChampion(const BackendConfigs::BackendReward& reward) const;
    const Config::ChampionCatalogEntry* TryDrawChampionOfOrigin(const BackendConfigs::BackendReward& reward) const;

    const Data::PlayerUserData& player;
    const Config::Catalogs& catalogs;
};

// Returns the goods themselves if they are a currency. For a champion or hero, returns the currency of the character's
// cards. Throws for other goods.
const Config::CurrencyCatalogEntry& GetCurrencyOfReward(const Config::CatalogEntry& goods);

}
