#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <numeric>
#include <set>

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

constexpr size_t MostClassicOpponents = 7;

template<class... Values>
void Require(bool holds, std::string_view message, const Values&... values)
{
    if (!holds)
        throw MatchmakingException(Format(message, values...));
}

int64_t SumOfRounds(size_t rounds) { return static_cast<int64_t>(rounds * (rounds + 1) / 2); }

int64_t Sum(const auto& rounds) { return std::accumulate(rounds.begin(), rounds.end(), int64_t{0}); }

std::vector<int> GetRounds(const BravadonSnapshotSchema& snapshot)
{
    std::vector<int> rounds;
    for (const Ref<BattleSchema>& battle : snapshot.Battles)
        rounds.push_back(battle->RoundNumber);
    return rounds;
}

// Returns true if the rounds are 1, 2, 3 and so on, in any order.
bool HasEachRoundOnce(std::vector<int> rounds)
{
    std::ranges::sort(rounds);
    int expected = 1;
    for (const int round : rounds)
    {
        if (round != expected)
            return false;
        ++expected;
    }
    return true;
}

void ValidateChampion(
    const ChampionSchema* champion, int boardWidth, int boardHeight, const Config::ChampionsCatalog& champions)
{
    Require(champion && champion->PositionX, "Opponent has no PositionX set for one of the champions.");
    Require(champion->PositionY.has_value(), "Opponent has no PositionY set for one of the champions.");
    const int x = *champion->PositionX;
    const int y = *champion->PositionY;
    Require(x >= 0 && x < boardWidth && y >= 0 && y < boardHeight,
        "Opponent has a champion off the board, at ({0}, {1}).", x, y);
    Require(champions.GetEntry(champion->Id), "Opponent has an unknown champion: {0}", champion->Id);
}

void ValidateArmy(const ArmySchema& army, int boardWidth, int boardHeight, const Config::Catalogs& catalogs)
{
    Require(!army.Champions.empty(), "Opponent has no champions in one of the battles.");
    for (const Ref<ChampionSchema>& champion : army.Champions)
        ValidateChampion(champion.Get(), boardWidth, boardHeight, *catalogs.ChampionsCatalog);
    Require(army.Hero != nullptr, "Opponent has no hero in one of the battles.");
    Require(catalogs.HeroesCatalog->GetEntry(army.Hero->Id), "Opponent has an unknown hero: {0}", army.Hero->Id);
    for (const Ref<ArtifactSchema>& artifact : army.Artifacts)
    {
        const std::string id = artifact ? artifact->Id : "";
        Require(catalogs.ArtifactsCatalog->GetEntry(id), "Opponent has an unknown artifact: {0}", id);
    }
}

void ValidateAgainstRequest(const BravadonSnapshotSchema& snapshot, const MatchmakingParameters& parameters)
{
    Require(snapshot.DebugSchemaVersion == parameters.DebugSchemaVersion,
        "Opponent has different debug schema version ({0}) as the player ({1})", snapshot.DebugSchemaVersion,
        parameters.DebugSchemaVersion);
    Require(snapshot.CatalogVersion == parameters.CatalogVersion,
        "Opponent has different catalog version ({0}) as the player ({1}).", snapshot.CatalogVersion,
        parameters.CatalogVersion);
    Require(snapshot.TournamentMode == parameters.TournamentType,
        "Opponent has different tournament type ({0}) as the player ({1}).", snapshot.TournamentMode,
        parameters.TournamentType);
    Require(snapshot.BoardWidth == parameters.BoardWidth && snapshot.BoardHeight == parameters.BoardHeight,
        "Opponent has different board size ({0}x{1}) as the player ({2}x{3}).", snapshot.BoardWidth,
        snapshot.BoardHeight, parameters.BoardWidth, parameters.BoardHeight);
}

bool IsComplete(const ArmySchema& army)
{
    const auto hasId = [](const auto& member) { return member && !member->Id.empty(); };
    return hasId(army.Hero) && !army.Champions.empty() && std::ranges::all_of(army.Champions, hasId) &&
           std::ranges::all_of(army.Artifacts, hasId);
}

bool HasCompleteArmies(const BravadonSnapshotSchema& snapshot)
{
    const auto hasCompleteArmy = [](const Ref<BattleSchema>& battle)
    { return battle && battle->Army && IsComplete(*battle->Army); };
    return !snapshot.Battles.empty() && std::ranges::all_of(snapshot.Battles, hasCompleteArmy);
}

// Returns the width and the height of the largest board. The widest board is also the highest.
std::pair<int, int> GetLargestBoardSize(const Config::ArenasCatalog& arenas)
{
    int width = 0;
    int height = 0;
    for (const Config::ArenaCatalogEntry* arena : arenas.GetAllEntries())
    {
        width = std::max(width, arena->BoardSpecification().Width);
        height = std::max(height, arena->BoardSpecification().Height);
    }
    return {width, height};
}

bool AreChampionsOnDifferentTiles(const ArmySchema& army)
{
    std::set<std::pair<int, int>> tiles;
    for (const Ref<ChampionSchema>& champion : army.Champions)
        tiles.emplace(*champion->PositionX, *champion->PositionY);
    return tiles.size() == army.Champions.size();
}

}

void ValidateClassicOpponents(const Snapshots& snapshots)
{
    Require(snapshots.size() <= MostClassicOpponents, "Too many opponents found for classic. Found: {0}, maximum: {1}.",
        snapshots.size(), MostClassicOpponents);
    // Together with the player, the number of fighters must be even.
    Require(snapshots.size() % 2 == 1, "Even number of opponents found for classic: {0}.", snapshots.size());
    for (const Ref<BravadonSnapshotSchema>& snapshot : snapshots)
    {
        Require(std::ranges::any_of(snapshot->Battles, [](const auto& battle) { return battle->FinalBattle; }),
            "Opponent is missing the final battle.");
        const std::vector<int> rounds = GetRounds(*snapshot);
        Require(HasEachRoundOnce(rounds), "Opponent is missing some battles. Round number sum: {0}, needed sum: {1}",
            Sum(rounds), SumOfRounds(rounds.size()));
    }
}

void ValidateClassicRankedOpponents(const Snapshots& snapshots)
{
    ValidateClassicOpponents(snapshots);
    for (const Ref<BravadonSnapshotSchema>& snapshot : snapshots)
        Require(!snapshot->RankId.empty(), "Opponent is missing rank id.");
}

void ValidateGauntletOpponents(const Snapshots& snapshots)
{
    int64_t sum = 0;
    for (const Ref<BravadonSnapshotSchema>& snapshot : snapshots)
    {
        Require(snapshot->Battles.size() == 1, "Opponent has more than 1 battle.");
        sum += snapshot->Battles.front()->RoundNumber;
    }
    // The tournament cannot start without an opponent for the first round. For the other rounds, it is enough to check
    // the sum. Wrong rounds with the right sum, such as 1, 1 and 4, only end the tournament early.
    const bool hasFirstRound = std::ranges::any_of(
        snapshots, [](const auto& snapshot) { return snapshot->Battles.front()->RoundNumber == 1; });
    Require(hasFirstRound && sum == SumOfRounds(snapshots.size()),
        "Battles for some rounds are missing. Round number sum: {0}, needed sum: {1}", sum,
        SumOfRounds(snapshots.size()));
}

void ValidateOpponentSnapshots(const Snapshots& snapshots, OpponentSnapshotsValidator tournamentValidator,
    const MatchmakingParameters& parameters, std::string_view playerUid, const Config::Catalogs& catalogs)
{
    if (snapshots.empty())
        throw MatchmakingNotEnoughOpponentsException("No opponents found.");

    std::set<std::string> uids;
    for (const Ref<BravadonSnapshotSchema>& snapshot : snapshots)
    {
        Require(snapshot != nullptr, "Opponent has no battles."); // reported like a snapshot without battles
        ValidateAgainstRequest(*snapshot, parameters);
        ValidateArmies(*snapshot, catalogs);
        Require(snapshot->Uid != playerUid, "Opponent has same uid as the player.");
        const bool isNewUid = uids.insert(snapshot->Uid).second;
        Require(isNewUid, "Opponent has same uid as some other opponent. Duplicated uid: {0}", snapshot->Uid);
    }
    tournamentValidator(snapshots);
}

void ValidateArmies(const BravadonSnapshotSchema& snapshot, const Config::Catalogs& catalogs)
{
    Require(!snapshot.Battles.empty(), "Opponent has no battles.");
    for (const Ref<BattleSchema>& battle : snapshot.Battles)
    {
        Require(battle && battle->Army, "Opponent has no army in one of the battles.");
        ValidateArmy(*battle->Army, snapshot.BoardWidth, snapshot.BoardHeight, catalogs);
    }
}

bool FitsAnArena(const ArmySchema& army, const Config::Catalogs& catalogs)
{
    const auto [width, height] = GetLargestBoardSize(*catalogs.ArenasCatalog);
    try
    {
        ValidateArmy(army, width, height, catalogs);
    }
    catch (const MatchmakingException&)
    {
        return false;
    }
    return AreChampionsOnDifferentTiles(army);
}

bool IsClassicSnapshotValid(const BravadonSnapshotSchema& snapshot)
{
    return HasCompleteArmies(snapshot) && HasEachRoundOnce(GetRounds(snapshot));
}

// Rounds may be repeated, because a lost or drawn round is played again.
bool IsGauntletSnapshotValid(const BravadonSnapshotSchema& snapshot)
{
    if (!HasCompleteArmies(snapshot))
        return false;

    const std::vector<int> rounds = GetRounds(snapshot);
    const std::set distinct(rounds.begin(), rounds.end());
    return Sum(distinct) == SumOfRounds(distinct.size()); // If an earlier round is missing, the sum is larger.
}

}
