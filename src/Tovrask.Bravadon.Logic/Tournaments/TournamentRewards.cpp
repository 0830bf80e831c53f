#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentRewardConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::TournamentRewardConfig;

namespace
{

// Returns whether the reward is for a dungeon. A dungeon ends on its map, outside of any tournament. Tournaments
// against friends or guilds may take place during the dungeon, but do not belong to it.
bool IsForDungeon(const PlayerUserData& player)
{
    return IsDungeonEventInProgress(player.Events) && (!player.IsInTournament() || IsInDungeonEventTournament(player));
}

int GetAmountByResults(const BackendConfigs::TournamentRewardFormulaConfig& formula, const BattleResults& results)
{
    const auto wins = static_cast<float>(results.NumberOfWins);
    const auto draws = static_cast<float>(results.NumberOfDraws);
    const auto losses = static_cast<float>(results.NumberOfLosses);
    const float amount = formula.Base + formula.Rounds * (wins + losses + draws) + formula.Wins * wins +
                         formula.Losses * losses + formula.Draws * draws;
    return std::max(0, ToInt32(std::ceil(amount)));
}

int GetAmountByPlacement(const TournamentRewardConfig& config, const TournamentData& tournament)
{
    const size_t players = tournament.Opponents.size() + 1;
    const int placement = GetTournamentEndPlayerPlacement(tournament);
    for (const auto& places : config.PlacementConfigs)
    {
        if (places.size() != players)
            continue;
        for (const auto& place : places)
            if (place->Placement == placement)
                return place->Amount;
        throw InvalidOperationException(
            Format("Tournament reward configuration missing for placement: {0}", placement));
    }
    throw InvalidOperationException(
        Format("Tournament reward configuration missing for number of players: {0}", players));
}

int GetResultAmount(const TournamentRewardConfig& config, const PlayerUserData& player)
{
    if (config.FormulaConfig)
    {
        const BattleResults results =
            IsForDungeon(player) ? GetDungeonTournamentResults(*player.Events->DungeonEvent->Map)
                                 : GetBattleResults(*player.CurrentTournament());
        return GetAmountByResults(*config.FormulaConfig, results);
    }
    if (config.PlacementConfigs)
        return GetAmountByPlacement(config, *player.CurrentTournament());
    throw InvalidOperationException(
        "Tournament reward config does not include any reward configs for id: " + config.TournamentRewardId);
}

// Leaves out the artifacts that the premium battle pass lends.
List<Ref<ArtifactData>> GetOwnArtifacts(const PlayerUserData& player, const Config::ArtifactsCatalog& artifacts)
{
    const bool hasPremium = player.BattlePass && player.BattlePass->HasPremium;
    const auto& all = IsForDungeon(player) ? player.Events->DungeonEvent->Artifacts : player.Army->Artifacts;
    List<Ref<ArtifactData>> own;
    for (const Ref<ArtifactData>& artifact : all)
        if (!hasPremium || !Need(artifacts.GetEntry(artifact->Id)).isObtainableWithBattlePass)
            own.Add(artifact);
    return own;
}

Ref<TournamentRewardConfig> TryGetConfig(std::string_view id, const List<Ref<TournamentRewardConfig>>& configs)
{
    for (const Ref<TournamentRewardConfig>& config : configs)
        if (config->TournamentRewardId == id)
            return config;
    return nullptr;
}

Ref<TournamentRewardConfig> ChooseConfig(const PlayerUserData& player, const TournamentRewardsParameters& parameters,
    const List<Ref<TournamentRewardConfig>>& configs)
{
    if (!player.Onboarding->IsInitialTutorialDone())
    {
        const Ref<TournamentRewardConfig> tutorial = TryGetConfig("tutorial", configs);
        if (!tutorial || !tutorial->FormulaConfig)
            throw InvalidOperationException("Tournament reward config for tutorial is missing");
        return tutorial;
    }
    const Ref<TournamentRewardConfig> config = TryGetConfig(parameters.TournamentRewardId, configs);
    return config ? config : TryGetConfig(parameters.DefaultTournamentRewardId, configs);
}

TournamentRewardsParameters GetRewardParameters(const PlayerUserData& player, const ApplicationContext& application)
{
    if (IsForDungeon(player))
    {
        const auto& dungeon = application.Configurations.Get(&BackendConfigs::CdnItemConfigs::DungeonEventConfig);
        return {
            .TournamentRewardId = "dungeon",
            .DefaultTournamentRewardId = "dungeon",
            .IsRewardEnabled = dungeon->PrestigePointsRewardEnabled,
        };
    }

    const auto config = application.Tournament.ConfigurationProvider.GetCurrentConfig();
    const std::string& prestige = application.Catalogs.CurrenciesCatalog->prestigePointsEntry->backendId;
    return {
        .TournamentRewardId = config->TournamentRewardId(),
        .DefaultTournamentRewardId = config->CatalogEntry.tournamentRewardId,
        .IsRewardEnabled = config->IsRewardEnabled(prestige),
    };
}

}

TournamentReward CalculateTournamentReward(const PlayerUserData& player, const Config::Catalogs& catalogs,
    const TournamentRewardsParameters& parameters, const List<Ref<TournamentRewardConfig>>& configs)
{
    TournamentReward reward;
    const Ref<TournamentRewardConfig> config =
        parameters.IsRewardEnabled ? ChooseConfig(player, parameters, configs) : nullptr;
    if (!config)
        return reward;

    reward.TournamentResultRewardAmount = GetResultAmount(*config, player);
    reward.RewardAmount = reward.TournamentResultRewardAmount;
    if (!config->ArtifactMeltdownEnabled)
        return reward;

    // Each artifact that is left adds one point to the reward.
    reward.ArtifactsAvailableForReward = GetOwnArtifacts(player, *catalogs.ArtifactsCatalog);
    int artifactPoints = 0;
    for (const Ref<ArtifactData>& artifact : reward.ArtifactsAvailableForReward)
        artifactPoints += artifact->Count;
    reward.ArtifactMeltdownRewardAmount = artifactPoints;
    *reward.RewardAmount += artifactPoints;
    return reward;
}

TournamentReward CalculateCurrentTournamentReward(const PlayerUserData& player, const ApplicationContext& application)
{
    const ApplicationConfigurations& configurations = application.Configurations;
    if (!application.OnboardingContext.WasFirstPvpDone())
    {
        const int amount = configurations.PrologueConfig.firstTournamentPrestigeReward;
        return {.TournamentResultRewardAmount = amount, .RewardAmount = amount};
    }

    return CalculateTournamentReward(player, application.Catalogs, GetRewardParameters(player, application),
        configurations.Get(&BackendConfigs::CdnItemConfigs::TournamentRewardConfigs));
}

}
