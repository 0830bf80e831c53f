#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Networking
{
struct ArmySchema;
struct BravadonSnapshotSchema;
}

namespace Tovrask::Bravadon::Logic
{

struct MatchmakingParameters;

using Snapshots = List<Ref<Networking::BravadonSnapshotSchema>>;

// Checks the opponents for one kind of tournament. All validators throw a MatchmakingException at the first broken
// rule.
using OpponentSnapshotsValidator = void (*)(const Snapshots&);
void ValidateClassicOpponents(const Snapshots& snapshots);
void ValidateClassicRankedOpponents(const Snapshots& snapshots);
void ValidateGauntletOpponents(const Snapshots& snapshots);

// Checks the rules that all kinds of tournaments share, then calls `tournamentValidator`. Throws even if only one
// snapshot is bad. If there are no snapshots, throws a MatchmakingNotEnoughOpponentsException.
void ValidateOpponentSnapshots(const Snapshots& snapshots, OpponentSnapshotsValidator tournamentValidator,
    const MatchmakingParameters& parameters, std::string_view playerUid, const Config::Catalogs& catalogs);

// Throws a MatchmakingException if this version of the game cannot put all armies of the snapshot on its board.
void ValidateArmies(const Networking::BravadonSnapshotSchema& snapshot, const Config::Catalogs& catalogs);

// Returns true if the army passes the checks of ValidateArmies on the largest board, and if no two champions share a
// tile.
bool FitsAnArena(const Networking::ArmySchema& army, const Config::Catalogs& catalogs);

// Returns whether the player's own tournament is good enough to be sent.
using PlayerSnapshotValidator = bool (*)(const Networking::BravadonSnapshotSchema&);
bool IsClassicSnapshotValid(const Networking::BravadonSnapshotSchema& snapshot);
bool IsGauntletSnapshotValid(const Networking::BravadonSnapshotSchema& snapshot);

}
