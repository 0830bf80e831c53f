#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Systems/ModifierSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/MovementSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

#include <deque>

namespace Tovrask::Bravadon::Simulation
{

// Two enemies on neighboring tiles. Effects act on them tick by tick, but the two champions do not fight.
struct EffectTest : BattleTest
{
    ModifierSystem modifierSystem{data, signals, factory};
    MovementSystem movementSystem{data, signals, factory};
    ChampionComponent& champion = Add(3, 3, bottom);
    ChampionComponent& enemy = Add(3, 4, top);

    const PercentageModifierValue* Value(int baseValue)
    {
        values.emplace_back().BaseValue = baseValue;
        return &values.back();
    }

    // The hero is on no tile and has no HeroSpecification.
    HeroComponent& AddHero(TeamComponent& team)
    {
        HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
        hero.Transform = &hero.Entity.AddOrGetComponent<TransformComponent>();
        hero.Team = &team;
        hero.TileSide = team.TileSide;
        return hero;
    }

    template<class Modifier>
    static Modifier Endless(Modifier modifier = {})
    {
        modifier.Lifetime = ModifierLifetime::Endless;
        return modifier;
    }
    template<class Modifier>
    static Modifier Lasting(int seconds, Modifier modifier = {})
    {
        modifier.Lifetime = ModifierLifetime::OverTime;
        modifier.Duration = seconds;
        return modifier;
    }

    // The instigator is `champion`. The specification must outlive the modifier.
    ModifierComponent& Give(const ModifierSpecificationBase& modifier, ModifierActorDataComponent& receiver)
    {
        return factory.CreateModifier(&champion, &receiver, &modifier).GetComponent<ModifierComponent>();
    }
    ModifierComponent& Give(const ModifierSpecificationBase&&, ModifierActorDataComponent&) = delete;

    // Returns the number of ticks after which a new modifier has ended. Its duration must be a whole number of seconds.
    static int TicksOf(const ModifierSpecificationBase& modifier) { return Seconds(Fix(modifier.Duration).AsInt()); }

    void Tick(int ticks = 1)
    {
        for (int tick = 0; tick < ticks; ++tick)
            modifierSystem.Run();
    }
    // Like Tick, but champions also move.
    void Walk(int ticks = 1)
    {
        for (int tick = 0; tick < ticks; ++tick)
        {
            modifierSystem.Run();
            movementSystem.Run();
        }
    }

private:
    std::deque<PercentageModifierValue> values;
};

}
