#include "Tovrask.Bravadon.Logic/RankedMode/PlayerProfileRanksStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Localization/LocalizationBuilder.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using Config::RankCatalogEntry;
using Data::RankDisplayType;

namespace
{

// Without the backend's trophies, all minimums are equal, and the order of the catalog counts.
std::vector<const RankCatalogEntry*> GetRanksHighestFirst(
    const Config::RanksCatalog& catalog, const RankedBackend& backend)
{
    std::vector<const RankCatalogEntry*> ranks = catalog.entries;
    std::ranges::reverse(ranks); // The catalog begins with the lowest rank.
    std::ranges::stable_sort(
        ranks, std::greater(), [&](const RankCatalogEntry* rank) { return backend.GetTrophySpan(rank->id).Minimum; });
    return ranks;
}

}

PlayerProfileRanksStateModel::PlayerProfileRanksStateModel(const ApplicationContext& application,
    const UserContext& user, const Config::UnlockableCatalogEntry& rankedUnlockable)
    : Backend(application), application(application), user(user), rankedUnlockable(rankedUnlockable)
{
    for (const RankCatalogEntry* rank : GetRanksHighestFirst(*application.Catalogs.RanksCatalog, Backend))
    {
        const auto isTierOfRank = [rank](const Tier& tier) { return tier.front()->rankGroupId == rank->rankGroupId; };
        const auto tier = std::ranges::find_if(tiers, isTierOfRank);
        if (tier == tiers.end())
            tiers.push_back({rank});
        else
            tier->push_back(rank);
    }
}

const RankCatalogEntry* PlayerProfileRanksStateModel::GetCurrentRankCatalogEntry() const
{
    return application.Catalogs.RanksCatalog->GetEntry(Player().ClassicRank()->RankId);
}

int PlayerProfileRanksStateModel::GetCurrentNumberOfTrophies() const { return Player().ClassicRank()->Trophies; }

bool PlayerProfileRanksStateModel::ShouldShowLeaderboard() const
{
    return Backend.IsMythicRank(Player().ClassicRank()->RankId);
}

bool PlayerProfileRanksStateModel::IsRankedMode() const
{
    return IsUserInRankedMode(Player(), *application.Catalogs.TournamentsCatalog);
}

bool PlayerProfileRanksStateModel::HasRankedModeUnlocked() const
{
    return IsUnlockableUnlockedThroughPersistance(Player(), rankedUnlockable.id);
}

std::string PlayerProfileRanksStateModel::GetPointsNeededText() const
{
    const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
    return Localization::LocalizationBuilder(Localizer::Instance(), "game_mode.selection.ranked_mode_requirement")
        .SetParam(0, unlockables.GetPointRequirementByUnlockableId(rankedUnlockable.id))
        .SetIcon(0, Need(application.Catalogs.CurrenciesCatalog->prestigePointsEntry).textSpriteCode)
        .Localize();
}

std::string PlayerProfileRanksStateModel::GetLocalizedSeasonText() const
{
    const auto* season = application.Catalogs.SeasonsCatalog->GetEntry(Need(Backend.Season()).SeasonId);
    return Localizer::Instance().GetText("game_mode.season_live", GetLocalizedSeasonName(season));
}

CountdownTimerModel PlayerProfileRanksStateModel::GetSeasonCountdown() const
{
    return {.EndTime = GetEndDate(Need(Backend.Season())), .LocalizationKey = "ranked.season.ends_in"};
}

RankDisplayType PlayerProfileRanksStateModel::GetRankDisplayTypeForRank(const RankCatalogEntry& rank) const
{
    if (!Backend.IsSeasonActive())
        return RankDisplayType::Locked;
    if (&rank == GetCurrentRankCatalogEntry())
        return RankDisplayType::Current;

    const bool isPassed = Backend.HasRanks() && Backend.GetTrophySpan(rank.id).Minimum < GetCurrentNumberOfTrophies();
    return isPassed ? RankDisplayType::Passed : RankDisplayType::Locked;
}

Data::PlayerUserData& PlayerProfileRanksStateModel::Player() const { return *user.CurrentPlayer(); }

}
