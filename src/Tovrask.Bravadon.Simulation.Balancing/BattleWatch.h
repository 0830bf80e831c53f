#pragma once

#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"

#include <map>
#include <unordered_map>

namespace Tovrask::Bravadon::Simulation
{

// Watches a battle and counts what a player must never see, no matter which effects come together. It uses the OnTick
// of the ReplayPlayer:
//
//     BattleWatch watch(player);
//     player.PlayBattleSimulation(120);
//     watch.Faults() // "leaps: 1, strikes its own side: 24", or nothing
class BattleWatch
{
public:
    explicit BattleWatch(ReplayPlayer& player);

    // Each fault counts once for each champion in each tick.
    std::string Faults() const;

private:
    struct Appearance
    {
        FixVec2 Position;
        bool IsDead;
    };

    void CheckTick();
    void CheckMovement(const ChampionComponent& champion);
    void CheckPlace(const ChampionComponent& champion);
    void CheckAttacks();

    ReplayPlayer& player;
    std::unordered_map<int, Appearance> lastTick; // by the id of the champion's entity
    std::vector<const BoardTile*> takenTiles;     // the tiles of champions that stand still
    std::map<std::string, int> faults;
};

}
