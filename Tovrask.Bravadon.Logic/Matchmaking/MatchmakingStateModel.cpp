#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingPostprocessor.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;

MatchmakingStateModel::MatchmakingStateModel(
    ApplicationContext& application, Ref<PlayerUserData> player, Ref<TournamentParametersData> parameters)
    : TournamentConfig(
          application.Tournament.ConfigurationProvider.GetConfig(parameters->TournamentTypeId, parameters)),
      application(application),
      currentPlayer(std::move(player)),
      tournamentParameters(std::move(parameters))
{
    currentPlayer->LastBattleOrMatchmakingDate = DateTime::UtcNow();
}

MatchmakingStateModel::~MatchmakingStateModel()
{
    EndTasks();
    CancelMatchmaking();
}

std::string MatchmakingStateModel::SearchingText() const
{
    return Localizer::Instance().GetText(TournamentConfig->CatalogEntry.matchmakingSearchingTextKey);
}

// There are as many as are written, numbered from 1.
std::string MatchmakingStateModel::GetRandomHint()
{
    const auto keyOf = [](int number) { return "power_meter.hint" + std::to_string(number); };
    int missing = 1;
    while (Localizer::Instance().GetText(keyOf(missing)) != keyOf(missing))
        missing++;
    return missing > 1 ? Localizer::Instance().GetText(keyOf(Random::Range(1, missing))) : "";
}

Task<MatchmakingResult> MatchmakingStateModel::StartMatchmaking()
{
    const auto& statistics = GetGameModeStatisticsData(*currentPlayer, tournamentParameters->TournamentTypeId);
    const MatchmakingParameters parameters{.TournamentNumber = statistics.GeneralStatistics->TournamentsPlayed + 1};
    runningMatchmaker = TournamentConfig->GetLocalMatchmaker();
    const MatchmakingResult result = co_await runningMatchmaker->Matchmake(parameters);
    runningMatchmaker = nullptr;
    if (result.Status == MatchmakingResultStatus::Completed)
        PostProcessOpponents(result.Opponents, *currentPlayer, application, *TournamentConfig, *tournamentParameters);
    co_return result;
}

void MatchmakingStateModel::CancelMatchmaking()
{
    if (runningMatchmaker)
        runningMatchmaker->Cancel();
}

void MatchmakingStateModel::CreateAndStartTournament(const List<Ref<TournamentOpponentData>>& opponents)
{
    auto& recentOpponents = currentPlayer->Social->RecentOpponentsSocialIds;
    recentOpponents.Clear();
    for (const Ref<TournamentOpponentData>& opponent : opponents)
        if (!opponent->SocialId.empty())
            recentOpponents.Add(opponent->SocialId);

    application.Tournament.Handler.CreateAndSetTournament(opponents, tournamentParameters);
    application.Tournament.Handler.StartTournament(*TournamentConfig);
}

Ref<TournamentParametersData> CreateDefaultTournamentParameters(
    const PlayerUserData& player, const ApplicationContext& application)
{
    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    return New<TournamentParametersData>(player.TournamentTypeId(), config->GetDefaultArenaId());
}
}
