#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"

#include <algorithm>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

bool Contains(ChampionList champions, const ChampionComponent& champion)
{
    return std::ranges::any_of(champions, [&](const auto& handle) { return handle.TryGet() == &champion; });
}

// Returns a living champion of the team, or of another team if `shouldBeTeamMember` is false. The search begins at a
// random champion and goes on in a random direction. Another way to choose would change the results of stored battles.
ChampionComponent* GetRandomChampion(World& world, IRandomProvider& random, const TeamComponent* team,
    bool shouldBeTeamMember, ChampionList exclude, bool excludeMinions)
{
    const Filter<ChampionComponent> champions = GetAllChampions(world);
    const int count = champions.Count();
    if (count == 0)
        return nullptr;

    const auto isWanted = [&](const ChampionComponent& champion)
    {
        const bool isTeamMember = champion.Team == team;
        return !champion.IsDead() && isTeamMember == shouldBeTeamMember && !(excludeMinions && champion.IsMinion()) &&
               !Contains(exclude, champion);
    };
    const int start = random.GetValue(0, count);
    const int direction = random.GetValue() < Fix::_0_5 ? 1 : -1;
    for (int i = 0; i < count; ++i)
    {
        const int position = (start + i * direction + count) % count; // After the last champion comes the first one.
        // Null if the champion was removed while the caller loops over all champions.
        ChampionComponent* champion = champions.TryGet(position);
        if (champion && isWanted(*champion))
            return champion;
    }
    return nullptr;
}

}

TeamComponent* GetTeamWithTileSide(World& world, TileSide tileSide)
{
    for (TeamComponent& team : world.GetFilter<TeamComponent>())
        if (team.TileSide == tileSide)
            return &team;

    return nullptr;
}

HeroComponent* GetTeamHero(World& world, const TeamComponent& team)
{
    for (HeroComponent& hero : world.GetFilter<HeroComponent>())
        if (team.IsTeamMember(hero))
            return &hero;

    return nullptr;
}

ChampionComponent* GetNearestEnemyChampion(World& world, ModifierActorDataComponent* instigator, ChampionList exclude)
{
    if (!Is<ChampionComponent>(instigator))
        throw Base::NotSupportedException("Instigator should be a champion component");

    ChampionComponent* best = nullptr;
    Fix bestDistance = Fix::MaxValue;
    for (ChampionComponent& champion : GetAllChampions(world))
    {
        if (champion.IsDead() || !instigator->AreEnemies(champion) || Contains(exclude, champion))
            continue;

        const Fix distance = TileDistanceProvider::EuclideanSquared(*instigator->Tile, *champion.Tile);
        if (distance >= bestDistance)
            continue;

        best = &champion;
        bestDistance = distance;
    }
    return best;
}

ChampionComponent* GetRandomEnemyChampion(
    World& world, IRandomProvider& random, const TeamComponent* team, ChampionList exclude, bool excludeMinions)
{
    return GetRandomChampion(world, random, team, /*shouldBeTeamMember=*/false, exclude, excludeMinions);
}

ChampionComponent* GetRandomAllyChampion(
    World& world, IRandomProvider& random, const TeamComponent* team, ChampionList exclude, bool excludeMinions)
{
    return GetRandomChampion(world, random, team, /*shouldBeTeamMember=*/true, exclude, excludeMinions);
}

bool HasActiveEffectsOrMinions(const World& world, const ChampionComponent& champion)
{
    const auto isInstigator = [&](const auto& effect) { return effect.Instigator == &champion; };
    const auto isAttacker = [&](const auto& attack) { return attack.DamageHit.Damage.Instigator == &champion; };
    const auto isSummoner = [&](const ChampionComponent& minion) { return minion.SummonerChampion == &champion; };
    return world.HasAny<ModifierComponent>(isInstigator) || world.HasAny<DelayedModifierComponent>(isInstigator) ||
           world.HasAny<TileCollisionComponent>(isInstigator) ||
           world.HasAny<TileModifierUnitSpawnerComponent>(isInstigator) ||
           world.HasAny<DelayedDamageComponent>(isAttacker) || world.HasAny<ProjectileComponent>(isAttacker) ||
           world.HasAny<ChampionComponent>(isSummoner);
}

void DestroyEntity(World& world, const Entity& entity)
{
    if (!entity.IsValidAndAlive())
        return;

    entity.Destroy();
    // A logical modifier must not act without its instigator.
    for (LogicalModifierComponent& logicalModifier : world.GetFilter<LogicalModifierComponent>())
        if (logicalModifier.HasLostInstigator())
            logicalModifier.Entity.Destroy();
}

}
