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

// Finds the goods that the backend names: exactly one, or one drawn from all that its filter allows this player.
class BackendRewardProvider
{
public:
    BackendRewardProvider(const Data::PlayerUserData& player, const Config::Catalogs& catalogs)
        : player(player), catalogs(catalogs)
    {
    }

    // Who may be found; everybody until somebody else is set.
    std::function<bool(const Config::ChampionCatalogEntry&)> ChampionsPredicate = [](const auto&) { return true; };
    std::function<bool(const Config::HeroCatalogEntry&)> HeroesPredicate = [](const auto&) { return true; };

    // Of these, one of those who are wanted comes, as long as there is one.
    std::function<bool(const Config::ICharacterCatalogEntry&)> IsWanted = [](const auto&) { return true; };

    const Config::CatalogEntry& GetReward(const BackendConfigs::BackendReward& reward) const; // Throws for none.
    const Config::CatalogEntry* TryGetReward(const BackendConfigs::BackendReward& reward) const;

    // Whether the character and its league are unlocked. The starting hero always counts.
    bool IsRewardableChampion(const Config::ChampionCatalogEntry& champion) const;
    bool IsRewardableHero(const Config::HeroCatalogEntry& hero) const;

private:
    const Config::CurrencyCatalogEntry* TryGetCurrency(const BackendConfigs::BackendReward& reward) const;
    const Config::ChestCatalogEntry* TryGetChest(const BackendConfigs::BackendReward& reward) const;
    const Config::HeroCatalogEntry* TryGetHero(const BackendConfigs::BackendReward& reward) const;
    const Config::ChampionCatalogEntry* TryGetChampion(const BackendConfigs::BackendReward& reward) const;

    const Data::PlayerUserData& player;
    const Config::Catalogs& catalogs;
};

// A currency stands for itself, a champion or hero for its cards. Throws for other goods.
const Config::CurrencyCatalogEntry& GetCurrencyOfReward(const Config::CatalogEntry& goods);

}
