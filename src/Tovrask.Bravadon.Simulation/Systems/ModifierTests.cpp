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

TEST_F(ModifierTest, ModifiersActForTheirLifetime)
{
    struct Case
    {
        const char* name;
        ModifierLifetime lifetime{};
        int durationSeconds = 0;
        int updates = 0; // within 100 ticks
        bool isLeft = false;
    };
    const Case cases[] = {
        {.name = "once", .lifetime = ModifierLifetime::OneTime, .updates = 1},
        {.name = "for its duration and one tick, because of rounding",
            .lifetime = ModifierLifetime::OverTime,
            .durationSeconds = 1,
            .updates = 61},
        {.name = "for ever", .lifetime = ModifierLifetime::Endless, .updates = 100, .isLeft = true},
    };
    for (const Case& test : cases)
    {
        boost = {};
        boost.Lifetime = test.lifetime;
        boost.Duration = test.durationSeconds;
        AddBoost();
        Tick(1);
        EXPECT_EQ(champion.Status.Attack, Fix(10 + 1)) << test.name;
        Tick(99);
        EXPECT_EQ(boost.updates, test.updates) << test.name;
        EXPECT_EQ(boost.ends, test.isLeft ? 0 : 1) << test.name;
        EXPECT_EQ(Count<ModifierComponent>(), test.isLeft ? 1 : 0) << test.name;
        EXPECT_EQ(champion.Status.Attack, Fix(test.isLeft ? 10 + 1 : 10)) << test.name;
    }
}

TEST_F(ModifierTest, ModifiersPauseBetweenTheirUpdates)
{
    boost.Lifetime = ModifierLifetime::Endless;
    boost.Cooldown = 1;
    AddBoost();
    Tick(1 + 61); // the first update, and a second with one more tick because of rounding
    EXPECT_EQ(boost.updates, 1);
    EXPECT_EQ(champion.Status.Attack, Fix(10)) << "The modifier has no effect between its updates.";
    Tick(1);
    EXPECT_EQ(boost.updates, 2);
}

TEST_F(ModifierTest, ModifiersEndWhenTheirReceiverDies)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost();
    Tick(1);
    champion.Health = 0;
    AddBoost();
    Tick(1);
    EXPECT_EQ(boost.ends, 1);
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "The second modifier came after the champion's death and never starts.";
}

TEST_F(ModifierTest, NewChampionsDoNotReceiveOldModifiers)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost().Instigator = nullptr; // With an instigator, the champion's memory would not be reused below.
    champion.Entity.Destroy();
    ASSERT_EQ(&Add(3, 3, bottom), &champion) << "The next champion uses the same memory.";
    Tick(1);
    EXPECT_EQ(champion.Status.Attack, Fix(10));
    EXPECT_EQ(boost.ends, 0) << "The receiver no longer exists, so nothing is undone.";
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

// In a zombie horde, a dead zombie may be removed in the same tick in which another champion dies. The number of dead
// champions stays the same then, but the other champion's modifiers must end.
TEST_F(ModifierTest, ModifiersEndWhenAnotherModifierKillsTheirReceiver)
{
    struct Kill : ModifierOf<Kill>
    {
        void OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
        {
            modifier.ChampionReceiver().Health = 0;
        }
    } kill;
    kill.Lifetime = boost.Lifetime = ModifierLifetime::Endless;
    ChampionComponent& zombie = Add(4, 3, bottom);
    AddBoost();
    zombie.Health = 0;
    Tick(1);

    zombie.Entity.Destroy();
    factory.CreateModifier(&champion, &champion, &kill);
    Tick(1);
    EXPECT_EQ(boost.ends, 1);
}

TEST_F(ModifierTest, ModifiersActOnlyUnderTheirConditions)
{
    HealthThresholdSpecification wounded;
    wounded.ThresholdPercentage = 50;
    boost.Lifetime = ModifierLifetime::Endless;
    boost.Conditions = {&wounded};
    AddBoost();
    const std::pair<int, int> cases[] = {{50, 10}, {49, 10 + 1}, {100, 10}}; // health, attack
    for (const auto& [health, attack] : cases)
    {
        champion.Health = health;
        Tick(1);
        EXPECT_EQ(champion.Status.Attack, Fix(attack)) << "with a health of " << health;
    }
}

TEST_F(ModifierTest, StacksContainOnlyActiveModifiers)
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
    EXPECT_EQ(stack.StackCount(), 2) << "The modifiers last for another second.";

    stack.ClearStack(data, factory);
    EXPECT_EQ(stack.StackCount(), 0);
    EXPECT_EQ(boost.ends, 3);
}

TEST_F(ModifierTest, AbilitiesMultiplyTheDuration)
{
    AbilityCountModifier byAbilities;
    byAbilities.CountMultiplier = 2;
    champion.AbilityActivationCount = 3;
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    EXPECT_EQ(byAbilities.GetDurationMultiplier(&champion, &champion), Fix(2 * 3));
    EXPECT_EQ(byAbilities.GetDurationMultiplier(&hero, &champion), Fix(1)) << "The abilities of heroes do not count.";
}

TEST_F(ModifierTest, DistancesMultiplyTheDuration)
{
    ReceiverDistanceDurationModifierSpecification byReceiver;
    byReceiver.DistanceMultiplier = 1;
    TargetDistanceDurationModifierSpecification byTarget;
    byTarget.DistanceMultiplier = 1;
    ChampionComponent& enemy = Add(3, 3 + 4, top);
    EXPECT_EQ(byReceiver.GetDurationMultiplier(&champion, &enemy), Fix(4));
    EXPECT_EQ(byTarget.GetDurationMultiplier(&champion, &enemy), Fix(0)) << "The champion has no enemy.";
    champion.TargetEnemy = &enemy;
    EXPECT_EQ(byTarget.GetDurationMultiplier(&champion, &enemy), Fix(4));
}

TEST_F(ModifierTest, NewChampionsDoNotBecomeInstigatorsOfOldModifiers)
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

// Each update of a resurrection renews its lifetime, but there are no updates during the cooldown.
TEST_F(ModifierTest, LifetimesContinueDuringTheCooldown)
{
    ResurrectModifierSpecification resurrection;
    resurrection.Lifetime = ModifierLifetime::OverTime;
    resurrection.Duration = 1;
    resurrection.Cooldown = 5;
    const Entity modifier = factory.CreateModifier(&champion, &champion, &resurrection);
    Tick(70);
    EXPECT_FALSE(modifier.IsValidAndAlive());
}

// Modifiers that act apart are updated in a loop of their own. Their cooldown must not decrease twice.
TEST_F(ModifierTest, CooldownsDecreaseOnceInEachTick)
{
    struct ActingApart : ModifierOf<ActingApart>
    {
        bool ActsApart() const override { return true; }
        void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override {}
    } specification;
    specification.Lifetime = ModifierLifetime::Endless;
    specification.Cooldown = 5;
    const ModifierComponent& modifier =
        factory.CreateModifier(&champion, &champion, &specification).GetComponent<ModifierComponent>();
    Tick(1 + 60); // The cooldown starts with the first update.
    EXPECT_EQ(modifier.Cooldown, Fix(5) - Fix::FromRaw(60 * data.FixedDeltaTime.Raw));
}

}
