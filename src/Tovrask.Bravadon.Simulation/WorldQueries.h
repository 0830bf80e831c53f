#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

// Questions to the world that many systems and effects ask. Every walk and tie depends on the order of the filter.
namespace Tovrask::Bravadon::Simulation
{

// A filter that is made late has another order than one that saw the entities come, so battles make theirs first.
template<Component... Types>
void ValidateFilterCreation(const World& world)
{
    if (!world.HasFilter<Types...>() && world.HasEntities())
        throw Base::NotSupportedException(
            "Filter " + Base::NameOf(typeid(Filter<Types...>)) + " can only be created when no entities are alive.");
}

template<Component... Types>
Filter<Types...> GetFilter(World& world)
{
    ValidateFilterCreation<Types...>(world);
    return world.GetFilter<Types...>();
}

inline Filter<ChampionComponent> GetAllChampions(World& world) { return GetFilter<ChampionComponent>(world); }

// Null when there is none.
TeamComponent* GetTeamWithTileSide(World& world, TileSide tileSide);
HeroComponent* GetTeamHero(World& world, const TeamComponent& team);

using ChampionList = std::span<const ComponentHandle<ChampionComponent>>;

// Null when all enemies are dead or excluded.
ChampionComponent* GetNearestEnemyChampion(
    World& world, ModifierActorDataComponent* instigator, ChampionList exclude = {});

// Null when nobody fits. Takes two random values whenever the battle has a champion at all.
ChampionComponent* GetRandomEnemyChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    ChampionList exclude = {}, bool excludeMinions = false);
ChampionComponent* GetRandomAllyChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    ChampionList exclude = {}, bool excludeMinions = false);

// Whether an effect, a hit, a projectile, a hazard or a minion of this champion is still there.
bool HasLeftSomething(const World& world, const ChampionComponent& champion);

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
