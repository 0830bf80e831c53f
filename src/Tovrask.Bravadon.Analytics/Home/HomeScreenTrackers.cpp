#include "Tovrask.Bravadon.Analytics/Armies/ChampionFilterTracker.h"
#include "Tovrask.Bravadon.Analytics/Guilds/GuildEvents.h"
#include "Tovrask.Bravadon.Analytics/Schema/TournamentRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentTracker.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/GameModes/GameModeSelectionController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

class HomeScreenTracker : public ScreenTracker<Controllers::HomeStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        championFilterTracker.emplace(Analytics(), StateController().ChampionFilterController());
        Observe(StateController().OnModeSelected, &HomeScreenTracker::HandleModeSelected);
        Observe(StateController().GameModeController().OnRankedUnlocked, &HomeScreenTracker::HandleRankedUnlocked);
        Observe(StateController().OnEventUnlock, &HomeScreenTracker::HandleEventUnlock);
        if (StateController().HasJustUnlockedGuilds())
            AddGuildsUnlockedEvent(Context());
        Observe(
            Need(Context().NavigationController).UiView().OnButtonClicked, &HomeScreenTracker::HandleNavigationButton);
    }

    void AfterDestroy() override
    {
        if (championFilterTracker)
            championFilterTracker->ScreenWasClosed();
    }

    void HandleModeSelected(const std::string& previousMode, const std::string& newMode)
    {
        Schema::GameModeSelectedBqData data;
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        data.LeagueId = Player().League->ActiveLeagueId;
        data.ModesInfo = List<Ref<Schema::GameModeInfoBqData>>::New();
        for (const auto& [mode, statistics] : Player().Statistics->GameModeStatistics)
        {
            const auto info = New<Schema::GameModeInfoBqData>();
            info->Id = mode;
            info->TN = statistics->GeneralStatistics->TournamentsPlayed;
            data.ModesInfo.Add(info);
        }
        Post("game-mode", "select",
            {.p1 = previousMode,
                .p2 = newMode,
                .p3 = Player().GameModesData->TournamentsPlayedBeforeModeChange,
                .p5 = GetSeasonOfRankedMode(),
                .data = data});
    }

    std::optional<std::string> GetSeasonOfRankedMode() const
    {
        const Config::Catalogs& catalogs = Context().Application.Catalogs;
        const auto* season = TryGetRankedSeason(Context());
        if (!Logic::IsUserInRankedMode(Player(), *catalogs.TournamentsCatalog) || !Logic::IsSeasonActive(season))
            return std::nullopt;

        const Config::SeasonCatalogEntry* const entry = catalogs.SeasonsCatalog->GetEntry(season->SeasonId);
        return entry ? std::optional(entry->id) : std::nullopt;
    }

    void HandleRankedUnlocked(const std::string& mode, int points)
    {
        Schema::GameModeUnlockBqData data;
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        data.LeagueId = Player().League->ActiveLeagueId;
        Post("game-mode", "unlock", {.p1 = mode, .p3 = points, .data = data});
    }

    void HandleEventUnlock(const Config::UnlockableCatalogEntry* event)
    {
        Schema::EventUnlockExtraInfo data;
        data.LeagueId = Player().League->ActiveLeagueId;
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        Post("event-info", "unlock",
            {.p1 = Need(event).id,
                .p3 = StateController().Model().EventsUnlockModel.GetEventPrestigePointRequirement(*event),
                .data = data});
    }

    void HandleNavigationButton(Data::NavigationButtonType button)
    {
        if (button != Data::NavigationButtonType::Battle)
            return;

        Analytics().LastBattleButtonClickedTime = DateTime::UtcNow();
        AddEnterTournamentEvent(Context(), TournamentKind::Classic, Player().TournamentTypeId());
    }

    std::optional<ChampionFilterTracker> championFilterTracker;
};

}

void AddHomeTrackers(ScreenTrackerTable& table) { table.Add<HomeScreenTracker>(); }

}
