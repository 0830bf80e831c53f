#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"
#include "Tovrask.Bravadon.Simulation/Systems/ModifierSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// A modifier that increases the attack. It counts how often it is updated and how often it ends.
struct Boost : ModifierOf<Boost>
{
    mutable int updates = 0;
    mutable int ends = 0;

    void OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        static_cast<ChampionComponent*>(modifier.Receiver)->Status.Attack += 1;
    }
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override { ++updates; }
    void OnDestroy(ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& factory) const override
    {
        ++ends;
        // Effects of OnDestroy may end the same modifier again. This must change nothing.
        modifier.Destroy(systemData, factory);
    }
};

struct ModifierTest : BattleTest
{
    ModifierSystem system{data, signals, factory};
    ChampionComponent& champion = Add(3, 3, bottom);
    Boost boost;

    ModifierComponent& AddBoost()
    {
        return factory.CreateModifier(&champion, &champion, &boost).GetComponent<ModifierComponent>();
    }
    void Tick(int ticks)
    {
        for (int tick = 0; tick < ticks; ++tick)
            system.Run();
    }
};

}

TEST_F(ModifierTest, LastAsLongAsTheirLifetimeSays)
{
    const std::tuple<const char*, ModifierLifetime, int, int, int> cases[] = {
        {"once", ModifierLifetime::OneTime, 0, 1, 0},
        {"for its duration and one tick, because of rounding", ModifierLifetime::OverTime, 1, 61, 0},
        {"for ever", ModifierLifetime::Endless, 0, 100, 1},
    };
    for (const auto& [name, lifetime, duration, updates, left] : cases)
    {
        boost = {};
        boost.Lifetime = lifetime;
        boost.Duration = duration;
        AddBoost();
        Tick(1);
        EXPECT_EQ(champion.Status.Attack, Fix(11)) << name;
        Tick(99);
        EXPECT_EQ(boost.updates, updates) << name;
        EXPECT_EQ(boost.ends, 1 - left) << name;
        EXPECT_EQ(Count<ModifierComponent>(), left) << name;
        EXPECT_EQ(champion.Status.Attack, Fix(10 + left)) << name;
    }
}

TEST_F(ModifierTest, RestBetweenTheirUpdates)
{
    boost.Lifetime = ModifierLifetime::Endless;
    boost.Cooldown = 1;
    AddBoost();
    Tick(62);
    EXPECT_EQ(boost.updates, 1);
    EXPECT_EQ(champion.Status.Attack, Fix(10)) << "The modifier has no effect between its updates.";
    Tick(1);
    EXPECT_EQ(boost.updates, 2);
}

TEST_F(ModifierTest, EndWithTheirReceiver)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost();
    Tick(1);
    champion.Health = 0;
    AddBoost().Instigator = nullptr; // With an instigator, the champion's memory would not be reused below.
    Tick(1);
    EXPECT_EQ(boost.ends, 1);
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "The second modifier came after the champion's death and never starts.";

    champion.Entity.Destroy();
    ASSERT_EQ(&Add(3, 3, bottom), &champion) << "The next champion uses the same memory.";
    Tick(1);
    EXPECT_EQ(champion.Status.Attack, Fix(10));
    EXPECT_EQ(boost.ends, 1) << "The champion no longer exists, so nothing is undone.";
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

// In a zombie horde, a dead zombie may be removed in the same tick in which another champion dies. The number of dead
// champions stays the same then, but the other champion's modifiers must end.
TEST_F(ModifierTest, EndWithAReceiverThatAnotherModifierKills)
{
    struct Kill : ModifierOf<Kill>
    {
        void OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
        {
            modifier.ChampionReceiver().Health = 0;
        }
    } kill;
    kill.Lifetime = boost.Lifetime = ModifierLifetime::Endless;
    ChampionComponent& fallen = Add(4, 3, bottom);
    Add(5, 3, bottom);
    AddBoost();
    fallen.Health = 0;
    Tick(1);

    fallen.Entity.Destroy();
    factory.CreateModifier(&champion, &champion, &kill);
    Tick(1);
    EXPECT_EQ(boost.ends, 1);
}

TEST_F(ModifierTest, ActOnlyUnderTheirConditions)
{
    HealthThresholdSpecification wounded;
    wounded.ThresholdPercentage = 50;
    boost.Lifetime = ModifierLifetime::Endless;
    boost.Conditions = {&wounded};
    AddBoost();
    const std::pair<int, int> cases[] = {{50, 10}, {49, 11}, {100, 10}};
    for (const auto& [health, attack] : cases)
    {
        champion.Health = health;
        Tick(1);
        EXPECT_EQ(champion.Status.Attack, Fix(attack)) << health;
    }
}

TEST_F(ModifierTest, StacksForgetWhatHasEnded)
{
    boost.Lifetime = ModifierLifetime::OverTime;
    boost.Duration = 1;
    StackModifierComponent& stack = factory.CreateEntityWithSingleComponent<StackModifierComponent>();
    for (int i = 0; i < 3; ++i)
        stack.Push(AddBoost());
    data.EcsWorld.GetFilter<ModifierComponent>().TryGet(1)->Destroy(data, factory);
    Tick(1);
    EXPECT_EQ(stack.StackCount(), 2);

    Tick(59);
    stack.ResetModifierDurations();
    Tick(59);
    EXPECT_EQ(stack.StackCount(), 2);
    stack.ClearStack(data, factory);
    EXPECT_EQ(stack.StackCount(), 0);
    EXPECT_EQ(boost.ends, 3);
}

TEST_F(ModifierTest, LastLongerByWhatTheyMeasure)
{
    AbilityCountModifier byAbilities;
    byAbilities.CountMultiplier = 2;
    TargetDistanceDurationModifierSpecification byTarget;
    byTarget.DistanceMultiplier = 1;
    ReceiverDistanceDurationModifierSpecification byReceiver;
    byReceiver.DistanceMultiplier = 1;
    champion.AbilityActivationCount = 3;
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    ChampionComponent& enemy = Add(3, 7, top);
    EXPECT_EQ(byAbilities.GetDurationMultiplier(&champion, &enemy), Fix(6));
    EXPECT_EQ(byAbilities.GetDurationMultiplier(&hero, &enemy), Fix(1));
    EXPECT_EQ(byReceiver.GetDurationMultiplier(&champion, &enemy), Fix(4));
    EXPECT_EQ(byTarget.GetDurationMultiplier(&champion, &enemy), Fix(0)) << "The champion has no enemy.";
    champion.TargetEnemy = &enemy;
    EXPECT_EQ(byTarget.GetDurationMultiplier(&champion, &enemy), Fix(4));
}

TEST_F(ModifierTest, DoNotPassToTheNextChampionWhenTheirInstigatorIsClearedAway)
{
    boost.Lifetime = ModifierLifetime::Endless;
    ChampionComponent& zombie = Add(0, 0, top);
    const Entity effect = factory.CreateModifier(&zombie, &champion, &boost);
    zombie.Entity.Destroy();

    for (int x = 0; x < 20; ++x) // None of these champions may get the zombie's component, even if the pool must grow.
        Add(x % 7, 7 + x / 7, top);
    EXPECT_TRUE(effect.GetComponent<ModifierComponent>().HasLostInstigator());

    effect.Destroy();
    EXPECT_EQ(&Add(0, 0, top), &zombie) << "The memory can be used again now.";
}

TEST_F(ModifierTest, AgeByOneStepATickWhileTheyRest)
{
    ResurrectModifierSpecification resurrection;
    resurrection.Lifetime = ModifierLifetime::OverTime;
    resurrection.Duration = 1;
    resurrection.Cooldown = 5;
    const Entity resting = factory.CreateModifier(&champion, &champion, &resurrection);
    Tick(70);
    EXPECT_FALSE(resting.IsValidAndAlive());

    struct Run : ModifierOf<Run>
    {
        bool ActsApart() const override { return true; }
        void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override {}
    } run;
    run.Lifetime = ModifierLifetime::Endless;
    run.Cooldown = 5;
    const ModifierComponent& running =
        factory.CreateModifier(&champion, &champion, &run).GetComponent<ModifierComponent>();
    Tick(61);
    EXPECT_EQ(running.Cooldown, Fix(5) - Fix::FromRaw(60 * data.FixedDeltaTime.Raw));
}

}
