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

struct Kill : ModifierOf<Kill>
{
    void OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        modifier.ChampionReceiver().Health = 0;
    }
};

struct ModifierTest : BattleTest
{
    static constexpr int BaseAttack = 10;
    static constexpr int BoostedAttack = BaseAttack + 1;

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

TEST_F(ModifierTest, OneTimeModifiersActInOneTick)
{
    boost.Lifetime = ModifierLifetime::OneTime;
    AddBoost();
    Tick(1);
    EXPECT_EQ(champion.Status.Attack, Fix(BoostedAttack));
    EXPECT_EQ(boost.ends, 1);

    Tick(100);
    EXPECT_EQ(champion.Status.Attack, Fix(BaseAttack));
    EXPECT_EQ(boost.updates, 1);
    EXPECT_EQ(boost.ends, 1);
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

TEST_F(ModifierTest, TemporaryModifiersActUntilTheirDurationIsOver)
{
    boost.Lifetime = ModifierLifetime::OverTime;
    boost.Duration = 1;
    AddBoost();
    Tick(Seconds(1) - 1);
    EXPECT_EQ(champion.Status.Attack, Fix(BoostedAttack));
    EXPECT_EQ(boost.ends, 0);

    Tick(100);
    EXPECT_EQ(champion.Status.Attack, Fix(BaseAttack));
    EXPECT_EQ(boost.updates, Seconds(1)) << "one update in each tick of the duration";
    EXPECT_EQ(boost.ends, 1);
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

TEST_F(ModifierTest, EndlessModifiersActInEachTick)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost();
    Tick(100);
    EXPECT_EQ(champion.Status.Attack, Fix(BoostedAttack));
    EXPECT_EQ(boost.updates, 100);
    EXPECT_EQ(boost.ends, 0);
    EXPECT_EQ(Count<ModifierComponent>(), 1);
}

TEST_F(ModifierTest, ModifiersPauseBetweenTheirUpdates)
{
    boost.Lifetime = ModifierLifetime::Endless;
    boost.Cooldown = 1;
    AddBoost();
    Tick(1); // the first update
    Tick(Seconds(1));
    EXPECT_EQ(boost.updates, 1);
    EXPECT_EQ(champion.Status.Attack, Fix(BaseAttack)) << "The modifier has no effect between its updates.";
    Tick(1);
    EXPECT_EQ(boost.updates, 2);
}

TEST_F(ModifierTest, ModifiersEndWhenTheirReceiverDies)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost();
    Tick(1);
    champion.Health = 0;
    Tick(1);
    EXPECT_EQ(boost.ends, 1);
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

TEST_F(ModifierTest, ModifiersOfADeadChampionNeverStart)
{
    boost.Lifetime = ModifierLifetime::Endless;
    champion.Health = 0;
    AddBoost();
    Tick(1);
    EXPECT_EQ(boost.updates, 0);
    EXPECT_EQ(boost.ends, 0);
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "A modifier that has not started cannot end.";
}

TEST_F(ModifierTest, NewChampionsDoNotReceiveOldModifiers)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost().Instigator = nullptr; // With an instigator, the champion's memory would not be reused below.
    champion.Entity.Destroy();
    const ChampionComponent& newChampion = Add(3, 3, bottom);
    ASSERT_EQ(&newChampion, &champion) << "The new champion uses the same memory.";
    Tick(1);
    EXPECT_EQ(newChampion.Status.Attack, Fix(BaseAttack));
    EXPECT_EQ(boost.ends, 0) << "The receiver no longer exists, so nothing is undone.";
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

// In a zombie horde, a dead zombie may be removed in the same tick in which another champion dies. The number of dead
// champions stays the same then, but the other champion's modifiers must end.
TEST_F(ModifierTest, ModifiersEndWhenAnotherModifierKillsTheirReceiver)
{
    boost.Lifetime = ModifierLifetime::Endless;
    AddBoost();
    ChampionComponent& zombie = Add(4, 3, bottom);
    zombie.Health = 0;
    Tick(1); // One champion is dead: the zombie.

    zombie.Entity.Destroy();
    Kill kill;
    kill.Lifetime = ModifierLifetime::Endless;
    factory.CreateModifier(&champion, &champion, &kill);
    Tick(1); // One champion is dead: the receiver of the boost.
    EXPECT_EQ(boost.ends, 1);
}

TEST_F(ModifierTest, ModifiersActOnlyUnderTheirConditions)
{
    HealthThresholdSpecification halfHealth;
    halfHealth.ThresholdPercentage = 50;
    boost.Lifetime = ModifierLifetime::Endless;
    boost.Conditions = {&halfHealth};
    AddBoost();

    champion.Health = 60; // of 100
    Tick(1);
    EXPECT_EQ(champion.Status.Attack, Fix(BaseAttack));
    champion.Health = 40;
    Tick(1);
    EXPECT_EQ(champion.Status.Attack, Fix(BoostedAttack));
    champion.Health = 60;
    Tick(1);
    EXPECT_EQ(champion.Status.Attack, Fix(BaseAttack));
}

TEST_F(ModifierTest, StacksForgetDestroyedModifiers)
{
    boost.Lifetime = ModifierLifetime::Endless;
    StackModifierComponent& stack = factory.CreateEntityWithSingleComponent<StackModifierComponent>();
    stack.Push(AddBoost());
    ModifierComponent& second = AddBoost();
    stack.Push(second);
    stack.Push(AddBoost());
    second.Destroy(data, factory);
    Tick(1);
    EXPECT_EQ(stack.StackCount(), 2);
}

TEST_F(ModifierTest, ClearingAStackEndsItsModifiers)
{
    boost.Lifetime = ModifierLifetime::Endless;
    StackModifierComponent& stack = factory.CreateEntityWithSingleComponent<StackModifierComponent>();
    stack.Push(AddBoost());
    stack.Push(AddBoost());
    Tick(1);
    stack.ClearStack(data, factory);
    EXPECT_EQ(stack.StackCount(), 0);
    EXPECT_EQ(boost.ends, 2);
}

TEST_F(ModifierTest, StacksCanRenewTheDurationOfTheirModifiers)
{
    boost.Lifetime = ModifierLifetime::OverTime;
    boost.Duration = 1;
    StackModifierComponent& stack = factory.CreateEntityWithSingleComponent<StackModifierComponent>();
    stack.Push(AddBoost());
    stack.Push(AddBoost());
    Tick(Seconds(1) - 1);
    stack.ResetModifierDurations();
    Tick(Seconds(1) - 1);
    EXPECT_EQ(stack.StackCount(), 2) << "The modifiers last for another second.";
    Tick(1);
    EXPECT_EQ(stack.StackCount(), 0);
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
    byReceiver.DistanceMultiplier = 2;
    TargetDistanceDurationModifierSpecification byTarget;
    byTarget.DistanceMultiplier = 3;
    ChampionComponent& enemy = Add(champion.Tile->X, champion.Tile->Y + 4, top);
    EXPECT_EQ(byReceiver.GetDurationMultiplier(&champion, &enemy), Fix(2 * 4));
    EXPECT_EQ(byTarget.GetDurationMultiplier(&champion, &enemy), Fix(0)) << "The champion has no target enemy.";
    champion.TargetEnemy = &enemy;
    EXPECT_EQ(byTarget.GetDurationMultiplier(&champion, &enemy), Fix(3 * 4));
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
    Tick(1); // the first update
    Tick(Seconds(1));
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
    Tick(1); // The cooldown starts with the first update.
    Tick(60);
    EXPECT_NEAR(modifier.Cooldown.AsDoubleUnsafe(), 5 - 1, 0.000001) << "60 ticks are a second.";
}

}
