#include "Tovrask.Bravadon.Analytics/Battles/BattleStatistics.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Analytics
{

// This is called for every hit. An army has so few champions that a search through all of them is faster than a map.
Schema::ChampionBattleStatistics& ArmyBattleStatistics::GetOrCreateChampionStatistics(
    const Simulation::ChampionComponent& champion)
{
    for (const Ref<Schema::ChampionBattleStatistics>& known : Record->ChampionRoundStats)
    {
        if (known->Id == champion.Id)
            return *known;
    }
    const auto statistics = New<Schema::ChampionBattleStatistics>();
    statistics->Id = champion.Id;
    statistics->Level = champion.Level().AsInt();
    statistics->Survived = true;
    Record->ChampionRoundStats.Add(statistics);
    return *statistics;
}

void ArmyBattleStatistics::AddDeath(const Simulation::ChampionComponent& champion)
{
    Schema::ChampionBattleStatistics& statistics = GetOrCreateChampionStatistics(champion);
    const auto isDead = [](const Ref<Schema::ChampionBattleStatistics>& entry) { return !entry->Survived; };
    const auto deathsBefore = std::ranges::count_if(Record->ChampionRoundStats, isDead);
    statistics.DeathOrder = static_cast<int>(deathsBefore) + 1;
    statistics.Survived = false;
}

void ArmyBattleStatistics::SetArmyHealth(const Simulation::TeamComponent& team)
{
    Record->ArmyStartHP = team.MaxHealth.AsFloatUnsafe();
    Record->ArmyEndHP = team.CurrentHealth.AsFloatUnsafe();
}

}
