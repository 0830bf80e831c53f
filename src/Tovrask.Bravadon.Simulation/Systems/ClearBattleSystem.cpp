#include "Tovrask.Bravadon.Simulation/Systems/ClearBattleSystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

template<class T>
void DestroyEntities(const Filter<T>& filter)
{
    for (const T& component : filter)
        component.Entity.Destroy();
}

}

void ClearBattleSystem::Init()
{
    Listen(signals.OnSimulationStateChanged, &ClearBattleSystem::OnSimulationStateChanged);
}

void ClearBattleSystem::Run() { ClearLogicalModifiers(); }

void ClearBattleSystem::DestroyBoardEntities()
{
    DestroyEntities(championsFilter);
    DestroyEntities(heroesFilter);
    ClearLogicalModifiers();
}

void ClearBattleSystem::DestroyPlayerChampionEntities()
{
    for (const ChampionComponent& champion : championsFilter)
        if (champion.Team && champion.Team->TileSide == TileSide::Bottom)
            champion.Entity.Destroy();
    ClearLogicalModifiers();
}

// Destroys the logical modifiers that have lost their owner.
void ClearBattleSystem::ClearLogicalModifiers()
{
    const int changes = CountChanges();
    if (changes == changesAtLastSearch)
        return; // No owner has been removed since the last search.

    changesAtLastSearch = changes;
    for (const LogicalModifierComponent& logicalModifier : logicalModifierFilter)
        if (logicalModifier.HasLostInstigator())
            logicalModifier.Entity.Destroy();
}

// Counts how often logical modifiers and actors that can own them were added or removed.
int ClearBattleSystem::CountChanges() const
{
    return logicalModifierFilter.Changes() + championsFilter.Changes() + heroesFilter.Changes() +
           artifactsFilter.Changes() + synergiesFilter.Changes() + battleModifiersFilter.Changes();
}

void ClearBattleSystem::CleanupBattleEntities()
{
    DestroyEntities(projectileFilter);
    DestroyEntities(modifiersFilter);
    DestroyEntities(tileModifiers);
}

void ClearBattleSystem::OnSimulationStateChanged(SimulationState newState)
{
    if (newState == SimulationState::EndBattle)
        CleanupBattleEntities();
}

}
