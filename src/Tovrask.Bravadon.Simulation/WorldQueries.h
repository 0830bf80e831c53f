#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

// Queries that many systems and effects need. If several results fit equally well, the order of the filter decides.
namespace Tovrask::Bravadon::Simulation
{

// Throws if the filter does not exist yet, but the world already has entities. Such a late filter could list the
// entities in another order than a filter that was created before them.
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

// These two functions return null if nothing is found.
TeamComponent* GetTeamWithTileSide(World& world, TileSide tileSide);
HeroComponent* GetTeamHero(World& world, const TeamComponent& team);

using ChampionList = std::span<const ComponentHandle<ChampionComponent>>;

// Null when all enemies are dead or excluded.
ChampionComponent* GetNearestEnemyChampion(
    World& world, ModifierActorDataComponent* instigator, ChampionList exclude = {});

// Null if no champion fits. Draws two random values, unless the battle has no champion at all.
ChampionComponent* GetRandomEnemyChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    ChampionList exclude = {}, bool excludeMinions = false);
ChampionComponent* GetRandomAllyChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    ChampionList exclude = {}, bool excludeMinions = false);

// Returns true if an effect, a hit, a projectile, a hazard or a minion of this champion still exists.
bool HasActiveEffectsOrMinions(const World& world, const ChampionComponent& champion);

// Destroys the entity with all its components, and the logical modifiers that it owned.
void DestroyEntity(World& world, const Entity& entity);

// Shuffles the list with one random value for each item.
template<class T>
void Reshuffle(std::vector<T>& listToShuffle, IRandomProvider& randomProvider)
{
    const int count = static_cast<int>(listToShuffle.size());
    for (int index = 0; index < count; ++index)
        std::swap(listToShuffle[index], listToShuffle[randomProvider.GetValue(index, count)]);
}

}
