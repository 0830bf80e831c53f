#pragma once

#include "Tovrask.Bravadon.Data/Leagues/LeagueCollectionViewData.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct ChampionCatalogEntry;
struct HeroCatalogEntry;
struct LeagueCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// The heroes, champions and artifacts that a league unlocks, and which of them the player has. The lowest rarity comes
// first.
class LeagueCollectionStateModel
{
public:
    using Status = Data::LeagueCollectionEntryStatus;

    LeagueCollectionStateModel(
        const ApplicationContext& application, const UserContext& user, const Config::LeagueCatalogEntry& league)
        : League(league), application(application), user(user)
    {
    }

    const Config::LeagueCatalogEntry& League;

    int GetAmountToUnlockLeague() const;
    bool IsLeagueUnlocked() const;

    std::vector<const Config::HeroCatalogEntry*> GetAllHeroesUnlockedByLeague() const;
    std::vector<const Config::ChampionCatalogEntry*> GetAllChampionsUnlockedByLeague() const;
    std::vector<const Config::ArtifactsCatalogEntry*> GetAllArtifactsUnlockedByLeague() const;

    Status GetHeroStatus(const std::string& id) const;
    Status GetChampionStatus(const std::string& id) const;
    Status GetArtifactStatus(const std::string& id) const;

private:
    Status GetCharacterStatus(bool isObtained, bool isUnlocked) const;

    const ApplicationContext& application;
    const UserContext& user;
};

}
