#include "Tovrask.Bravadon.Logic/Tournaments/OpponentMatches.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/Tournaments/EnemyArmies.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Simulation::ReplayPlayer;

namespace
{

constexpr int LongestMatchSeconds = 50;

MatchOutcome OutcomeOf(ReplayPlayer& replayPlayer)
{
    Simulation::SimulationSystemData& battle = replayPlayer.BattleSimulation.SimulationSystemData;
    // One of the teams always counts as the winner, even if no champion has survived.
    const Simulation::TeamComponent& winner = Need(battle.GameModeStatus->WinningTeam);
    MatchOutcome outcome{.FirstPlayerWon = &winner == replayPlayer.TeamA};
    for (const Simulation::ChampionComponent& champion : GetAllChampions(battle.EcsWorld))
        if (winner.IsTeamMember(champion) && !champion.IsDead() && !champion.IsMinion())
            outcome.AliveChampionLevels[champion.ComponentId] = champion.Level().AsInt();
    return outcome;
}

}

ClassicOpponentMatchSimulator::ClassicOpponentMatchSimulator(
    const TournamentData& tournament, Simulation::AllSpecifications allSpecifications)
    : arenaId(tournament.Parameters->ArenaId),
      randomSeed(tournament.CachedRandomSeed ? *tournament.CachedRandomSeed : Random::Range(INT32_MIN, INT32_MAX)),
      allSpecifications(std::move(allSpecifications))
{
}

MatchOutcome ClassicOpponentMatchSimulator::SimulateMatch(
    const TournamentOpponentData&, const TournamentOpponentData&, const ArmyData& firstArmy, const ArmyData& secondArmy)
{
    const Simulation::BoardSpecification& board = Need(allSpecifications.GetBoardById(arenaId));
    const Ref<ArmyData> lower =
        StandsOnLowerHalf(firstArmy, board) ? New<ArmyData>(firstArmy) : MirrorFormation(firstArmy, board);
    const Ref<ArmyData> upper =
        StandsOnLowerHalf(secondArmy, board) ? MirrorFormation(secondArmy, board) : New<ArmyData>(secondArmy);
    ReplayPlayer player(
        CreateReplay({
            .AuthorUid = "classic_opponent_match_simulator",
            .TeamA = *lower,
            .TeamB = *upper,
            .ArenaId = arenaId,
            .RandomSeed = randomSeed,
        }),
        allSpecifications);
    try
    {
        player.PlayBattleSimulation(LongestMatchSeconds);
    }
    catch (const Simulation::BattleTimeoutException&)
    {
        return {.FirstPlayerWon = true};
    }
    return OutcomeOf(player);
}

RiggedOpponentMatchSimulator::RiggedOpponentMatchSimulator() : random(NewRandom()) {}

MatchOutcome RiggedOpponentMatchSimulator::SimulateMatch(const TournamentOpponentData& firstOpponent,
    const TournamentOpponentData& secondOpponent, const ArmyData& firstArmy, const ArmyData& secondArmy)
{
    // An opponent has a battle for each round that it reached in an earlier tournament.
    MatchOutcome outcome{.FirstPlayerWon = firstOpponent.Battles.size() > secondOpponent.Battles.size()};
    const auto& champions = (outcome.FirstPlayerWon ? firstArmy : secondArmy).Champions;
    if (champions.empty())
        return outcome;

    // At least one champion of the winner survives.
    const auto survivors = static_cast<size_t>(random.Next(1, static_cast<int>(champions.size()) + 1));
    for (const auto& champion : TakeRandomElements(std::vector(champions.begin(), champions.end()), survivors, random))
        outcome.AliveChampionLevels[champion->Position->Hash()] = champion->Level; // Any unique key is good enough.
    return outcome;
}

ClassicOpponentMatchesSimulator::ClassicOpponentMatchesSimulator(const Ref<TournamentData>& tournament,
    std::unique_ptr<IBattleDamageProvider> battleDamageProvider,
    std::unique_ptr<IOpponentMatchSimulator> opponentMatchSimulator)
    : tournament(Clone(tournament)), // The matches may be simulated on another thread.
      battleDamageProvider(std::move(battleDamageProvider)),
      opponentMatchSimulator(std::move(opponentMatchSimulator)),
      random(NewRandom())
{
}

std::vector<TournamentOpponentMatchResult> ClassicOpponentMatchesSimulator::SimulateOpponentMatches()
{
    std::vector<MatchOpponent> opponents = GetMatchOpponentsToSimulate();
    Shuffle(opponents, random);
    const size_t half = opponents.size() / 2; // If the number of opponents is odd, the last one has no match.
    for (size_t i = 0; i < half; i++)
        SimulateMatch(opponents[i], opponents[half + i]);

    std::vector<TournamentOpponentMatchResult> results;
    for (const MatchOpponent& opponent : opponents)
        if (!opponent.IsGhost)
            results.push_back({.PlayerId = opponent.Opponent->Id, .Damage = opponent.DamageTaken});
    return results;
}

std::vector<ClassicOpponentMatchesSimulator::MatchOpponent>
ClassicOpponentMatchesSimulator::GetMatchOpponentsToSimulate()
{
    const int round = tournament->NumberOfCurrentRound;
    std::vector<MatchOpponent> alive;
    std::vector<MatchOpponent> ghosts;
    for (const Ref<TournamentOpponentData>& opponent : tournament->Opponents)
    {
        if (!IsAliveInRound(*opponent, round))
            ghosts.push_back({.Opponent = opponent, .IsGhost = true});
        else if (!tournament->CurrentOpponent || opponent->Id != tournament->CurrentOpponent->Id)
            alive.push_back({.Opponent = opponent});
    }
    // If the number of opponents is odd, an eliminated opponent returns. If nobody is eliminated yet, one opponent has
    // no match.
    if (alive.size() % 2 == 1 && !ghosts.empty())
        alive.push_back(DrawAny(ghosts, random));
    return alive;
}

void ClassicOpponentMatchesSimulator::SimulateMatch(MatchOpponent& first, MatchOpponent& second)
{
    const int round = tournament->NumberOfCurrentRound;
    const Ref<ArmyData> firstArmy = Need(GetBattleForRound(*first.Opponent, round)).Army;
    const Ref<ArmyData> secondArmy = Need(GetBattleForRound(*second.Opponent, round)).Army;
    const MatchOutcome outcome =
        opponentMatchSimulator->SimulateMatch(*first.Opponent, *second.Opponent, *firstArmy, *secondArmy);
    MatchOpponent& loser = outcome.FirstPlayerWon ? second : first;
    if (loser.IsGhost)
        return; // An eliminated opponent has no health to lose.

    BattleDamageProviderParameters parameters{
        .NumberOfCurrentBattle = tournament->NumberOfCurrentBattle,
        .WinnerArmy = outcome.FirstPlayerWon ? *firstArmy : *secondArmy,
        .LoserArmy = outcome.FirstPlayerWon ? *secondArmy : *firstArmy,
    };
    for (const auto& [champion, level] : outcome.AliveChampionLevels)
        parameters.AliveChampionsDamage[champion] = 1; // Each survivor adds one point of damage, at any level.
    loser.DamageTaken = battleDamageProvider->GetBattleDamage(parameters).FinalDamage;
}

}
