#include "Tovrask.Bravadon.Logic/Startup/StartupTournamentResetter.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TutorialProgress.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include <ranges>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

bool ShouldQuitEventTournament(const PlayerUserData& player, const TournamentData& tournament)
{
    if (!IsEventTournament(tournament))
        return false;

    // An event is deleted when its time is over. Only the event in progress stays, and is marked as ended.
    if (!TryGetEventData(player.Events, tournament.Parameters->EventId))
        return true;

    const Ref<EventBaseData> current = GetEventInProgress(player.Events);
    return current && current->HasEventEnded;
}

bool ShouldQuitRankedTournament(const PlayerUserData& player, const TournamentData& tournament,
    const TournamentConfigurationProvider& rules, bool isSeasonOver)
{
    // When a season begins, the player inherits a rank.
    const bool hasNewSeasonBegun = TryGetRankChangeByType(player, RankChangeType::Inheritance) != nullptr;
    return (isSeasonOver || hasNewSeasonBegun) && rules.GetConfig(tournament)->CatalogEntry.IsRanked();
}

// Each island of a dungeon has only one battle, so its tournament is finished after this battle. Earlier versions may
// not have saved the final step.
bool IsFinished(const PlayerUserData& player, const TournamentData& tournament)
{
    return tournament.Step == TournamentStep::Finish ||
           (tournament.Step == TournamentStep::PostBattle && IsDungeonEventTournament(tournament, player.Events));
}

bool IsTournamentOverdue(const PlayerUserData& player, const TournamentData& tournament,
    const TournamentConfigurationProvider& rules, bool isSeasonOver = false, bool isDungeonOver = false)
{
    if (IsFinished(player, tournament) || !tournament.CurrentOpponent ||
        tournament.Step == TournamentStep::TournamentReward)
        return false; // No battle is left, but the player may still get the reward.

    return ShouldQuitEventTournament(player, tournament) ||
           (isDungeonOver && IsDungeonEventTournament(tournament, player.Events)) ||
           ShouldQuitRankedTournament(player, tournament, rules, isSeasonOver);
}

void EndTournamentIfOver(PlayerUserData& player, TournamentContext& tournaments, TutorialProgress& tutorial,
    const Ref<TournamentData>& tournament)
{
    // A tournament against a friend cannot go on, because the friend does not wait.
    if (IsFinished(player, *tournament) || tournament->Parameters->IsSocial)
    {
        if (tournament->IsOfPrologue()) // The game was closed while the last rewards of the prologue were shown.
            tutorial.FinishPrologue();
        tournaments.Handler.FinishTournament(tournament);
    }
    else if (IsTournamentOverdue(player, *tournament, tournaments.ConfigurationProvider))
    {
        // Either the event of the tournament or its ranked season is over.
        if (!IsEventTournament(*tournament))
            player.GameModesData->SeasonEndedInRankedTournament = true;
        tournaments.Handler.ForfeitTournament(tournament);
    }
}

}

// The season or dungeon may be over before the backend reports this, so this function also checks the clock.
bool IsCurrentTournamentOverdue(const PlayerUserData& player, const ApplicationContext& application)
{
    const RankedBackend ranked(application);
    const bool isSeasonOver =
        ranked.HasSeasonChanged(player) || (ranked.Season() && GetEndDate(*ranked.Season()) < DateTime::UtcNow());
    const auto* const backendConfig = application.Configurations.InitializationConfig.Get();
    const bool isDungeonOver =
        backendConfig && ShouldEnd(player.Events->DungeonEvent.Get(), GetDungeonCycleConfig(backendConfig).Get());
    const Ref<TournamentData> tournament = player.CurrentTournament();
    return tournament && IsTournamentOverdue(player, *tournament, application.Tournament.ConfigurationProvider,
                             isSeasonOver, isDungeonOver);
}

void ResetTournaments(PlayerUserData& player, TournamentContext& tournaments, TutorialProgress& tutorial)
{
    const std::vector<Ref<TournamentData>> all(player.Tournaments.begin(), player.Tournaments.end());
    // The newest tournament ends first, because it has paused the others. Errors are caught for each tournament,
    // because an update may have removed its type.
    for (const Ref<TournamentData>& tournament : std::ranges::reverse_view(all))
        GuardOnce([&] { EndTournamentIfOver(player, tournaments, tutorial, tournament); });
}

}
