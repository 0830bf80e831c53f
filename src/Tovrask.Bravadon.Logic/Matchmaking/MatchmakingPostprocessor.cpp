#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingPostprocessor.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyBalancer.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::TournamentBalancingConfiguration;
using Opponents = List<Ref<TournamentOpponentData>>;

namespace
{

constexpr int FirstHeroLevelWithExtraArtifacts = 5;

// Opponents without an avatar, or with the default avatar, get one of the player's avatars.
void FixAvatarAndFrames(const Opponents& opponents, const PlayerUserData& player, const Config::AvatarsCatalog& avatars)
{
    if (player.UnlockedAvatars.empty() || player.UnlockedAvatarFrames.empty())
        return;

    for (const Ref<TournamentOpponentData>& opponent : opponents)
    {
        const bool hasOwnAvatar = !opponent->AvatarId.empty() &&
                                  opponent->AvatarId != avatars.GetEntryAt(0)->id; // The first avatar is the default.
        if (hasOwnAvatar)
            continue;
        opponent->AvatarId = Random::Pick(player.UnlockedAvatars)->Id;
        opponent->AvatarFrameId = Random::Pick(player.UnlockedAvatarFrames)->Id;
    }
}

void RemoveHeroArtifacts(ArmyData& army, const Config::HeroesCatalog& heroes)
{
    if (army.Hero->Level < FirstHeroLevelWithExtraArtifacts)
        return;

    for (const auto& granted : Need(heroes.GetEntry(army.Hero->Id)).GetUnlockedArtifacts(army.Hero->Level))
        RemoveArtifactCount(army.Artifacts, Need(granted.artifact).id, granted.amount);
}

// Old snapshots contain the hero's own artifacts. These artifacts are removed, because the board adds them again.
void FixExtraArtifacts(const TournamentOpponentData& opponent, const Config::HeroesCatalog& heroes)
{
    // In new snapshots, the army of the first battle has at most one artifact.
    const bool isOldSnapshot = !opponent.Battles.empty() && opponent.Battles.front()->Army->Artifacts.size() > 1;
    if (!isOldSnapshot)
        return;

    for (const Ref<BattleData>& battle : opponent.Battles)
        RemoveHeroArtifacts(*battle->Army, heroes);
}

int GetHighestChampionLevel(const PlayerUserData& player)
{
    int highest = 1;
    for (const auto& [champion, level] : player.UnlockedChampionLevels)
        highest = std::max(highest, level->Level);
    return highest;
}

int GetNumberOfOpponentsToBalance(
    size_t opponents, const Config::LeagueCatalogEntry& league, const TournamentBalancingConfiguration& balancing)
{
    const float share = balancing.GetLeaguePersonalization(league).percentageOfOpponentsToBalance / 100;
    return ToInt32(std::min(share, 1.f) * static_cast<float>(opponents));
}

CasualMatchmakingPostProcessingData GetBalancingTarget(const PlayerUserData& player,
    const ApplicationContext& application, const TournamentBalancingConfiguration& balancing)
{
    const int points = GetPrestigePoints(player, application.Catalogs);
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    const RarityPowerLevelCalculator calculator(Need(balancing.powerLevelConfig), application.Catalogs);
    return {
        .Difficulty = GetTournamentDifficulty(player, application),
        .CurrentPrestigePoints = points,
        .ReferencePowerLevel = balancing.GetExpectedPowerLevel(points),
        .CurrentPowerLevel = calculator.Calculate(player, milestones),
    };
}

// Adjusts the strength of the first opponents. The player's league defines how many opponents are adjusted.
void BalanceOpponents(const Opponents& opponents, const CasualMatchmakingPostProcessingData& target,
    const PlayerUserData& player, const ApplicationContext& application, const Simulation::BoardSpecification& board,
    const TournamentBalancingConfiguration& balancing)
{
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    const BalanceArmyParameters parameters{
        .Difficulty = target.Difficulty.FinalDifficulty,
        .TargetArmySize = GetUnlockedArmySize(player, application.Catalogs, milestones),
        .MaxChampionLevel = GetHighestChampionLevel(player),
        .ProgressionPowerLevel = target.ReferencePowerLevel,
        .AvailableLeagues = {player.League->UnlockedLeagues.begin(), player.League->UnlockedLeagues.end()},
        .Board = board,
        .BalancingConfiguration = balancing,
    };
    const Config::LeagueCatalogEntry& league = GetActiveLeague(player, application.Catalogs);
    const int numberToBalance = GetNumberOfOpponentsToBalance(opponents.size(), league, balancing);
    const ArmyBalancer balancer(application.Catalogs, application.Configurations);
    for (int i = 0; i < numberToBalance; i++)
        balancer.BalanceOpponent(parameters, *opponents[static_cast<size_t>(i)], league);
}

// The order in which the player meets the opponents depends on their power levels.
void SetMissingPowerLevels(const Opponents& opponents, const RarityPowerLevelCalculator& calculator)
{
    for (const Ref<TournamentOpponentData>& opponent : opponents)
        if (opponent->PowerLevel == 0)
            opponent->PowerLevel = ToInt32(RoundEven(calculator.Calculate(*opponent->Battles.front()->Army)));
}

}

void PostProcessOpponents(MatchmakingResult& result, const PlayerUserData& player,
    const ApplicationContext& application, const MatchmakingParameters& parameters,
    const TournamentParametersData& tournamentParameters)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const Config::TournamentsCatalog& tournaments = *catalogs.TournamentsCatalog;
    const auto found = std::ranges::find(
        tournaments.entries, parameters.TournamentType, &Config::TournamentCatalogEntry::matchmakingId);
    if (found == tournaments.entries.end())
        return;

    const Config::TournamentCatalogEntry* type = *found;
    const Opponents& opponents = result.Opponents;
    if (!type->IsSocial() && type != tournaments.guildsTournaments)
        FixAvatarAndFrames(opponents, player, *catalogs.AvatarsCatalog);
    for (const Ref<TournamentOpponentData>& opponent : opponents)
        FixExtraArtifacts(*opponent, *catalogs.HeroesCatalog);

    const Ref<TournamentBalancingConfiguration> balancing = application.Configurations.TournamentBalancingConfig();
    const auto& board = Need(catalogs.ArenasCatalog->GetEntry(tournamentParameters.ArenaId)).BoardSpecification();
    // Events have their own rules for armies, so their opponents are not adjusted to the player.
    const bool isEvent =
        parameters.CustomArmySizeLimit || parameters.MirrorOpponentFormation || !tournamentParameters.EventId.empty();
    if (type == tournaments.casualTournament && !isEvent)
    {
        result.CasualPostProcessing = GetBalancingTarget(player, application, *balancing);
        BalanceOpponents(opponents, *result.CasualPostProcessing, player, application, board, *balancing);
    }
    SetMissingPowerLevels(opponents, RarityPowerLevelCalculator(Need(balancing->powerLevelConfig), catalogs));
}

CasualPersonalizationResultData GetTournamentDifficulty(
    const PlayerUserData& player, const ApplicationContext& application)
{
    const Ref<TournamentBalancingConfiguration> balancing = application.Configurations.TournamentBalancingConfig();
    const Config::LeagueCatalogEntry& league = GetActiveLeague(player, application.Catalogs);
    const auto [first, last] =
        LeagueIntermediateMilestonesList(application.Configurations).GetLeaguePrestigeRange(league.id);
    const int points = GetPrestigePoints(player, application.Catalogs) - first;
    const float progress = last > first ? static_cast<float>(points) / static_cast<float>(last - first) : 0;
    const float difficulty = balancing->GetLeagueDifficultyProgression(league).GetDifficulty(progress);

    const Config::LeaguePersonalizationBalancing& personalization = balancing->GetLeaguePersonalization(league);
    const auto* played = player.Matchmaking->MatchmakingTournamentStatistics.TryGet(player.TournamentTypeId());
    const int tournaments = played ? static_cast<int>((*played)->TournamentStatistics.size()) : 0;
    if (tournaments <= personalization.numberOfTournamentsBeforePersonalization ||
        balancing->tournamentTargetWinRate <= 0)
        return {
            .WinRatePercentage = balancing->tournamentTargetWinRate,
            .DefaultDifficulty = difficulty,
            .FinalDifficulty = difficulty,
        };

    const auto wins = static_cast<float>(std::ranges::count_if((*played)->TournamentStatistics,
        [](const auto& tournament) { return tournament.value->TournamentPlacement == 1; }));
    const float winRate = 100 * wins / static_cast<float>(tournaments);
    const float deviation = winRate / balancing->tournamentTargetWinRate - 1;
    const BackendConfigs::Vector2& range = personalization.difficultyPersonalizationRange;
    const float offset = std::abs(deviation) * (deviation > 0 ? range.y : range.x);
    return {
        .WinRatePercentage = winRate,
        .DefaultDifficulty = difficulty,
        .DifficultyOffset = offset,
        .FinalDifficulty = difficulty + offset,
    };
}

}
