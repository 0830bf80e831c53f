#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"

namespace Tovrask::Bravadon::Simulation
{
struct ChampionComponent;
struct TeamComponent;
}

namespace Tovrask::Bravadon::Analytics
{

// What one side did in a battle. Champions with the same id share an entry.
class ArmyBattleStatistics
{
public:
    const Ref<Schema::ArmyStatistics> Record = New<Schema::ArmyStatistics>();

    Schema::ChampionBattleStatistics& GetOrCreateChampionStatistics(const Simulation::ChampionComponent& champion);
    void AddDeath(const Simulation::ChampionComponent& champion);
    void SetArmyHealth(const Simulation::TeamComponent& team); // called when the battle is over
};

class BattleStatistics
{
public:
    ArmyBattleStatistics Player;
    ArmyBattleStatistics Opponent;
};

}
