#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/GameSettings.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/BackendMatchmaker.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingPostprocessor.h"
#include "Tovrask.Bravadon.Logic/Notices/MaintenanceRules.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

MatchmakingType GetMatchmakingType(const TournamentConfig& config, const ApplicationContext& application)
{
    const bool isLocal = config.CatalogEntry.IsOfGuilds() ? application.Tournament.Social->IsLocalMock()
                                                          : GetGameSettings(application).LocalMatchmaking;
    return isLocal ? MatchmakingType::Local : MatchmakingType::Backend;
}

std::optional<int> GetCustomArmyLimit(const List<Ref<TournamentModifierData>>& modifiers)
{
    for (const Ref<TournamentModifierData>& modifier : modifiers)
        if (const auto* limit = dynamic_cast<const ArmySizeLimitOverrideData*>(modifier.Get()))
            return limit->NumberOfChampions;
    return std::nullopt;
}

void SetRecentOpponents(SocialData& social, const List<Ref<TournamentOpponentData>>& opponents)
{
    social.RecentOpponentsSocialIds.Clear();
    for (const Ref<TournamentOpponentData>& opponent : opponents)
        if (!opponent->SocialId.empty())
            social.RecentOpponentsSocialIds.Add(opponent->SocialId);
}

}

MatchmakingStateModel::MatchmakingStateModel(ApplicationContext& application, Ref<PlayerUserData> player,
    Networking::ApiClientInfo clientInfo, Ref<TournamentParametersData> parameters)
    : TournamentConfig(
          application.Tournament.ConfigurationProvider.GetConfig(parameters->TournamentTypeId, parameters)),
      MatchmakingType(GetMatchmakingType(*TournamentConfig, application)),
      application(application),
      currentPlayer(std::move(player)),
      clientInfo(std::move(clientInfo)),
      tournamentParameters(std::move(parameters))
{
    // Champions that become upgradable after this date move forward in the champion panel.
    currentPlayer->LastBattleOrMatchmakingDate = DateTime::UtcNow();
}

MatchmakingStateModel::~MatchmakingStateModel() { EndTasks(); }

bool MatchmakingStateModel::IsUpdateRequired() const
{
    const auto& config = application.Configurations.InitializationConfig;
    return config && config->ServerStatus && config->ServerStatus->RequiresUpdate;
}

bool MatchmakingStateModel::IsServerUnderMaintenance() const
{
    return currentPlayer->Maintenance->Enabled && IsRetryOnCooldown(*currentPlayer->Maintenance);
}

std::string MatchmakingStateModel::MatchmakingErrorText() { return Localizer::Instance().GetText("matchmaking.error"); }

const std::string& MatchmakingStateModel::ArenaId() const { return tournamentParameters->ArenaId; }

Task<MatchmakingResult> MatchmakingStateModel::StartMatchmaking()
{
    const Finally deleteMatchmaker([this] { runningMatchmaker = nullptr; });
    try
    {
        runningMatchmaker = CreateMatchmaker();
        const MatchmakingParameters parameters = CreateParameters();
        MatchmakingResult result = co_await runningMatchmaker->Matchmake(parameters);
        if (result.Status == MatchmakingResultStatus::Completed)
            PostProcessOpponents(result, *currentPlayer, application, parameters, *tournamentParameters);
        co_return result;
    }
    catch (...) // Without this, the screen would search for ever.
    {
        co_return MatchmakingResult{
            .Status = MatchmakingResultStatus::FailedMatchmaking, .Exception = std::current_exception()};
    }
}

void MatchmakingStateModel::CancelMatchmaking()
{
    if (runningMatchmaker)
        runningMatchmaker->Cancel();
}

void MatchmakingStateModel::CreateAndStartTournament(const List<Ref<TournamentOpponentData>>& opponents)
{
    SetRecentOpponents(*currentPlayer->Social, opponents);
    application.Tournament.Handler.CreateAndSetTournament(opponents, tournamentParameters);
    application.Tournament.Handler.StartTournament(*TournamentConfig);
    if (TournamentConfig->CatalogEntry.IsOfGuilds())
        application.Tournament.Social->StartGuildTournament();
}

std::unique_ptr<IMatchmaker> MatchmakingStateModel::CreateMatchmaker() const
{
    if (MatchmakingType == Logic::MatchmakingType::Local)
        return TournamentConfig->GetLocalMatchmaker();
    return std::make_unique<BackendMatchmaker>(*currentPlayer, application, clientInfo, *TournamentConfig);
}

MatchmakingParameters MatchmakingStateModel::CreateParameters() const
{
    const auto& statistics = GetGameModeStatisticsData(*currentPlayer, tournamentParameters->TournamentTypeId);
    const auto& board = Need(application.Catalogs.ArenasCatalog->GetEntry(ArenaId())).BoardSpecification();
    return {
        .TournamentNumber = statistics.GeneralStatistics->TournamentsPlayed + 1,
        .TournamentType = TournamentConfig->MatchmakingId(),
        .CatalogVersion = application.Versions.matchmakingCatalogVersion,
        .DebugSchemaVersion = GetGameSettings(application).SchemaVersion,
        .BoardWidth = board.Width,
        .BoardHeight = board.Height,
        .CustomArmyCollection = tournamentParameters->CustomArmyCollection,
        .CustomArmySizeLimit = GetCustomArmyLimit(tournamentParameters->Modifiers),
        .AllowChampionDuplication = TournamentConfig->CatalogEntry.allowChampionDuplication,
        .MirrorOpponentFormation = TournamentConfig->CatalogEntry.useOpponentsFormation,
    };
}

Ref<TournamentParametersData> CreateDefaultTournamentParameters(
    const PlayerUserData& player, const ApplicationContext& application)
{
    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    return New<TournamentParametersData>(player.TournamentTypeId(), config->GetDefaultArenaId());
}

}
