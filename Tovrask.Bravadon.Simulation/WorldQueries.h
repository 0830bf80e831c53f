#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

// Questions to the world that many systems and effects ask. Every walk and every tie follows the order of the filter.
namespace Tovrask::Bravadon::Simulation
{
inline Filter<ChampionComponent> GetAllChampions(World& world) { return world.GetFilter<ChampionComponent>(); }

// Null when there is none.
TeamComponent* GetTeamWithTileSide(World& world, TileSide tileSide);
HeroComponent* GetTeamHero(World& world, const TeamComponent& team);

using ChampionList = std::span<const ComponentHandle<ChampionComponent>>;

// Null when all enemies are dead or excluded.
ChampionComponent* GetNearestEnemyChampion(
    World& world, ModifierActorDataComponent* instigator, ChampionList exclude = {});

// Null when nobody fits. Draws twice whenever the battle has a champion at all.
ChampionComponent* GetRandomEnemyChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    ChampionList exclude = {}, bool excludeMinions = false);
ChampionComponent* GetRandomAllyChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    ChampionList exclude = {}, bool excludeMinions = false);

// With all its components, and the rules that it owned.
void DestroyEntity(World& world, const Entity& entity);

// Takes one value of eight draws for each item.
template<class T>
void Reshuffle(std::vector<T>& listToShuffle, IRandomProvider& randomProvider)
{
    const int count = static_cast<int>(listToShuffle.size());
    for (int index = 0; index < count; ++index)
        std::swap(listToShuffle[index], listToShuffle[randomProvider.GetValue(index, count)]);
}
}
