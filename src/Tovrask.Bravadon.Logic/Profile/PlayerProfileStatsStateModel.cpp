#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileStatsStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GameModes/GameModeRules.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;

namespace
{

int Turn(int index, int count, bool toRight) { return count > 0 ? (index + count + (toRight ? 1 : -1)) % count : 0; }

// Returns null if there are no statistics of the mode.
const Data::GeneralStatisticsData* TryGetStatistics(const PlayerProfileData& profile, const std::string& modeId)
{
    const Ref<Data::GameModeStatisticsData>* statistics = profile.GameModeStatistics.TryGet(modeId);
    return statistics && *statistics ? (*statistics)->GeneralStatistics.Get() : nullptr;
}

bool IsOffered(const Config::TournamentCatalogEntry& mode, const ApplicationContext& application)
{
    // The casual mode is always offered, so GameModesConfig does not contain this mode.
    if (&mode == application.Catalogs.TournamentsCatalog->casualTournament)
        return true;

    return std::ranges::any_of(application.Configurations.Get(&CdnItemConfigs::GameModesConfig)->GameModeValues,
        [&](const auto& offered) { return offered->GameModeId == mode.id; });
}

Data::PlayerProfileCasualGameModeData MakePage(
    const Config::TournamentCatalogEntry& mode, const Data::GeneralStatisticsData& played)
{
    Data::PlayerProfileCasualGameModeData page;
    page.TournamentCatalogEntry = &mode;
    page.Title = Localizer::Instance().GetText(mode.gameModeTitleKey);
    page.TournamentsPlayedCount = played.TournamentsPlayed;
    page.TotalBattlesCount = played.BattlesPlayed;
    page.BattlesWonCount = played.BattlesWon;
    if (played.BattlesPlayed > 0)
        page.WinRatePercentage =
            ToInt32(static_cast<float>(played.BattlesWon) / static_cast<float>(played.BattlesPlayed) * 100);
    return page;
}

}

Ref<Data::ClassicRankedSeasonHistoryData> GetHighestClassicRankedSeasonHistoryData(
    const std::vector<Ref<Data::ClassicRankedSeasonHistoryData>>& history, const Config::RanksCatalog& ranks)
{
    const auto merit = [&](const Ref<Data::ClassicRankedSeasonHistoryData>& season)
    {
        const Config::RankCatalogEntry* rank =
            season->HighestRank ? ranks.GetEntry(season->HighestRank->RankId) : nullptr;
        const int position = season->LastGlobalMythicLeaderboardsPosition; // 0 or less without a position
        return std::pair(
            rank ? ranks.GetIndexOf(*rank) : -1, position > 0 ? -position : std::numeric_limits<int>::min());
    };
    const auto best = std::ranges::max_element(history.rbegin(), history.rend(), {}, merit);
    return best == history.rend() ? nullptr : *best;
}

PlayerProfileStatsStateModel::PlayerProfileStatsStateModel(
    const UserContext& user, const ApplicationContext& application, std::string socialId)
    : SocialId(std::move(socialId)),
      IsPlayerProfile(SocialId == Need(application.Social).SocialUser.GetUserSocialId()),
      user(user),
      application(application)
{
}

// Stores the loaded data in `profile`. The result contains only success or failure.
Task<ApiCallResult<>> PlayerProfileStatsStateModel::GetSocialProfileData()
{
    if (IsPlayerProfile)
    {
        RefreshPlayerProfileData();
        co_return ApiCallResult<>::Success();
    }

    if (!IsSocialInitialized(application.Configurations.InitializationConfig.Get()))
        co_return ApiCallResult<>::Error(); // There is no social server to ask.

    const auto result = co_await application.Social->Profile.GetSocialUser(SocialId);
    if (!result.DidServerRespond())
        co_return result.WithoutData();
    if (!result.Response)
        co_return ApiCallResult<>::Error();

    profile = MapSocialUserDataToPlayerProfileData(*result.Response, SocialId);
    ListGameModes();
    co_return ApiCallResult<>::Success();
}

void PlayerProfileStatsStateModel::RefreshPlayerProfileData()
{
    if (!IsPlayerProfile)
        return;

    profile = MapPlayerDataToSocialProfileData(*user.CurrentPlayer(), application.Catalogs, SocialId,
        application.Social->Guilds.GetCachedMembershipInfo().Get());
    // A second call could change the page that the player sees. One call is enough, because the player cannot play
    // while the profile is open.
    if (pages.empty())
        ListGameModes();
}

Data::PlayerProfileHeaderViewData PlayerProfileStatsStateModel::GetHeaderData() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    const LeagueIntermediateMilestonesList leagues(application.Configurations);
    const auto [leagueBegins, leagueEnds] = leagues.GetCurrentProgressionRange(player);
    return {
        .IsFriendsProfile = !IsPlayerProfile,
        .SocialIdText = SocialId,
        .TrophyCount = PlayerProfileData().Trophies,
        // The header shows the following values only on the player's own profile.
        .SoftCurrency = GetCurrencyBalance(player, currencies.softCurrency->id),
        .PremiumCurrency = GetCurrencyBalance(player, currencies.premiumCurrency->id),
        .PrestigePoints = GetCurrencyBalance(player, currencies.prestigePointsEntry->id),
        .CurrentLeagueUnlockThreshold = leagueBegins,
        .NextLeagueUnlockThreshold = leagueEnds,
    };
}

Data::PlayerProfileGameProgressData PlayerProfileStatsStateModel::GetGameProgressData() const
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const Logic::PlayerProfileData& data = PlayerProfileData();
    return {
        .ChampionsAll = static_cast<int>(catalogs.ChampionsCatalog->entries.size()),
        .ChampionsFound = data.UnlockedChampionsCount,
        .HeroesAll = static_cast<int>(catalogs.HeroesCatalog->entries.size()),
        .HeroesFound = data.UnlockedHeroCount,
        .ArtifactsAll = static_cast<int>(catalogs.ArtifactsCatalog->entries.size()),
        .ArtifactsFound = data.UnlockedArtifactCount,
        .ChampionsDefeated = data.GlobalStatistics ? data.GlobalStatistics->ChampionsKilled : 0,
        .HeroesDefeated = data.GlobalStatistics ? data.GlobalStatistics->HeroesKilled : 0,
    };
}

Data::PlayerProfileMostUsedData PlayerProfileStatsStateModel::GetMostUsedData() const
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const Logic::PlayerProfileData& data = PlayerProfileData();
    return {
        .ChampionEntry = catalogs.ChampionsCatalog->GetEntry(data.MostUsedChampion),
        .HeroEntry = catalogs.HeroesCatalog->GetEntry(data.MostUsedHero),
        .ArtifactEntry = catalogs.ArtifactsCatalog->GetEntry(data.MostUsedArtifact),
    };
}

const Data::PlayerProfileCasualGameModeData* PlayerProfileStatsStateModel::GetGameModeStatisticsToShow() const
{
    return pageIndex < std::ssize(pages) ? &pages[pageIndex] : nullptr;
}

Data::PlayerProfileNavigationVisualizerData PlayerProfileStatsStateModel::GetNavigationVisualizerData() const
{
    return {static_cast<int>(pages.size()), pageIndex};
}

void PlayerProfileStatsStateModel::ScrollGameModeStatistics(bool switchToRight)
{
    pageIndex = Turn(pageIndex, static_cast<int>(pages.size()), switchToRight);
}

int PlayerProfileStatsStateModel::NumberOfFormations() const
{
    return static_cast<int>(user.CurrentPlayer()->ArmyDecks()->Decks.size());
}

void PlayerProfileStatsStateModel::SwitchFormation(bool switchToRight)
{
    formationCounter = Turn(formationCounter, NumberOfFormations(), switchToRight);
}

std::vector<std::pair<const Config::ChampionCatalogEntry*, int>>
PlayerProfileStatsStateModel::GetFormationChampions() const
{
    const std::vector<PlayerProfileArmyData>& formations = PlayerProfileData().Formations;
    if (formationCounter >= std::ssize(formations))
        return {};

    std::vector<std::pair<const Config::ChampionCatalogEntry*, int>> champions;
    for (const PlayerProfilePlacedChampionData& placed : formations[formationCounter].Champions)
    {
        // Players with a newer version of the game may have champions that are unknown here.
        if (const auto* entry = application.Catalogs.ChampionsCatalog->GetEntry(placed.Id))
            champions.emplace_back(entry, placed.Level);
    }
    return champions;
}

bool PlayerProfileStatsStateModel::IsRankedUnlocked() const
{
    if (!rankedGameMode) // Ranked mode is not offered.
        return false;

    const auto& modes = *application.Configurations.Get(&CdnItemConfigs::GameModesConfig);
    const std::string& unlockableId = GetUnlockableEntryIdFromTournamentId(modes, rankedGameMode->id);
    return UnlockablesUnlockModel(user, application.Catalogs, application.Configurations)
        .IsUnlockableUnlockedByProgression(unlockableId);
}

int PlayerProfileStatsStateModel::GetCurrentSeasonDaysLeft() const
{
    const RankedBackend backend(application);
    return backend.IsSeasonActive() ? static_cast<int>(GetSeasonDurationLeft(backend.Season()).TotalDays()) : 0;
}

void PlayerProfileStatsStateModel::ListGameModes()
{
    pages.clear();
    for (const Config::TournamentCatalogEntry* mode : application.Catalogs.TournamentsCatalog->GetAllEntries())
    {
        if (!mode->showPlayerProfileStatistics || !IsOffered(*mode, application))
            continue;

        if (mode->IsRanked())
            rankedGameMode = mode; // The profile shows this mode in a section of its own, not on a page.
        else
            AddPage(*mode);
    }
}

// Only the player's own profile has pages for modes that were never played.
void PlayerProfileStatsStateModel::AddPage(const Config::TournamentCatalogEntry& mode)
{
    const Data::GeneralStatisticsData* played = TryGetStatistics(PlayerProfileData(), mode.id);
    if (!played && !IsPlayerProfile)
        return;

    if (mode.id == user.CurrentPlayer()->TournamentTypeId())
        pageIndex = static_cast<int>(pages.size()); // The profile opens at the page of the mode that the player plays.
    pages.push_back(MakePage(mode, played ? *played : Data::GeneralStatisticsData()));
}

}
