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

// What a kind of tournament asks of its opponents. All throw a MatchmakingException at the first broken rule.
using OpponentSnapshotsValidator = void (*)(const Snapshots&);
void ValidateClassicOpponents(const Snapshots& snapshots);
void ValidateClassicRankedOpponents(const Snapshots& snapshots);
void ValidateGauntletOpponents(const Snapshots& snapshots);

// What every kind asks, then the kind's own rules. One bad snapshot spoils all; none at all is a
// MatchmakingNotEnoughOpponentsException.
void ValidateOpponentSnapshots(const Snapshots& snapshots, OpponentSnapshotsValidator tournamentValidator,
    const MatchmakingParameters& parameters, std::string_view playerUid, const Config::Catalogs& catalogs);

// Throws a MatchmakingException unless this version of the game can put each of its armies on its board.
void ValidateArmies(const Networking::BravadonSnapshotSchema& snapshot, const Config::Catalogs& catalogs);

// The same for an army that comes without a board; and no two champions share a tile.
bool FitsAnArena(const Networking::ArmySchema& army, const Config::Catalogs& catalogs);

// Whether the player's own tournament is worth sending.
using PlayerSnapshotValidator = bool (*)(const Networking::BravadonSnapshotSchema&);
bool IsClassicSnapshotValid(const Networking::BravadonSnapshotSchema& snapshot);
bool IsGauntletSnapshotValid(const Networking::BravadonSnapshotSchema& snapshot);

}
