#include "Tovrask.Bravadon.Logic/Leagues/LeagueCollectionStateModel.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using Status = LeagueCollectionStateModel::Status;

namespace
{

template<class Entry, class Rarity>
std::vector<const Entry*> SortByRarity(std::vector<const Entry*> entries, Rarity rarity, const Catalogs& catalogs)
{
    std::ranges::stable_sort(
        entries, {}, [&](const Entry* entry) { return catalogs.RaritiesCatalog->GetIndexOf(Need(entry->*rarity)); });
    return entries;
}

}

int LeagueCollectionStateModel::GetAmountToUnlockLeague() const
{
    return LeagueIntermediateMilestonesList(application.Configurations).GetPrestigePointsToUnlockLeague(League.id);
}

bool LeagueCollectionStateModel::IsLeagueUnlocked() const
{
    return user.CurrentPlayer()->League->UnlockedLeagues.Contains(League.id);
}

std::vector<const HeroCatalogEntry*> LeagueCollectionStateModel::GetAllHeroesUnlockedByLeague() const
{
    const Catalogs& catalogs = application.Catalogs;
    return SortByRarity(catalogs.HeroesCatalog->GetAllByUnlockLeague(&League), &HeroCatalogEntry::rarity, catalogs);
}

std::vector<const ChampionCatalogEntry*> LeagueCollectionStateModel::GetAllChampionsUnlockedByLeague() const
{
    const Catalogs& catalogs = application.Catalogs;
    return SortByRarity(
        catalogs.ChampionsCatalog->GetAllByUnlockLeague(&League), &ChampionCatalogEntry::rarity, catalogs);
}

std::vector<const ArtifactsCatalogEntry*> LeagueCollectionStateModel::GetAllArtifactsUnlockedByLeague() const
{
    const Catalogs& catalogs = application.Catalogs;
    return SortByRarity(
        catalogs.ArtifactsCatalog->GetAllByUnlockLeague(&League), &ArtifactsCatalogEntry::rarityEntry, catalogs);
}

Status LeagueCollectionStateModel::GetHeroStatus(const std::string& id) const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    return GetCharacterStatus(IsHeroObtained(player, id), IsHeroUnlocked(player, id));
}

Status LeagueCollectionStateModel::GetChampionStatus(const std::string& id) const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    return GetCharacterStatus(IsChampionObtained(player, id), IsChampionUnlocked(player, id));
}

Status LeagueCollectionStateModel::GetArtifactStatus(const std::string& id) const
{
    if (!IsLeagueUnlocked())
        return Status::Locked;

    const auto* statistics = user.CurrentPlayer()->Statistics->ArtifactStatistics.TryGet(id);
    return statistics && (*statistics)->ClaimedCount > 0 ? Status::Obtained : Status::Unlocked;
}

Status LeagueCollectionStateModel::GetCharacterStatus(bool isObtained, bool isUnlocked) const
{
    if (isObtained)
        return Status::Obtained;
    if (isUnlocked)
        return Status::Unlocked;
    return IsLeagueUnlocked() ? Status::Locked : Status::LeagueLocked;
}

}
