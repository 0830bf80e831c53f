#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/ActiveAbilitySystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/ActiveArtifactSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct ActiveAbilityTest : BattleTest
{
    ActiveAbilitySystem system{data, signals, factory};
    InstigatorReceiver self;
    DamageModifierSpecification shield;
    LogicalModifierSpecification rule;
    ActiveAbilitySpecification ability;
    ChampionSpecification mage = knight;

    ActiveAbilityTest()
    {
        rule.Receiver = &self;
        rule.Modifiers = {&shield};
        ability.AbilityModifiers = {&rule};
        ability.Duration = 1;
        ability.Cooldown = 2;
        ability.HoldAttackDuration = SingleFix::_0_5;
        mage.SpecialAbilitySpecification = &ability;
    }

    ChampionComponent& AddReadyMage()
    {
        ChampionComponent& champion = Add(3, 3, bottom, mage);
        champion.Mana = FixedPoint::FixConst(99.5);
        champion.AssignEnemy(&Add(3, 4, top));
        return champion;
    }
    void Tick(int ticks)
    {
        for (int tick = 0; tick < ticks; ++tick)
            system.Run();
    }
};

}

TEST_F(ActiveAbilityTest, StartsAgainAfterItsCooldown)
{
    ChampionComponent& champion = AddReadyMage();
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 1);
    EXPECT_EQ(champion.Mana, Fix(0));
    EXPECT_EQ(Count<ModifierComponent>(), 1);
    EXPECT_EQ(Count<AbilityActivatedEventComponent>(), 1);
    EXPECT_TRUE(champion.HasActiveAbilityRunning());
    EXPECT_FALSE(champion.CanAttack());

    champion.Mana = 100;
    Tick(61); // one second, and a tick because of rounding
    EXPECT_FALSE(champion.HasActiveAbilityRunning());
    EXPECT_TRUE(champion.CanAttack());
    EXPECT_EQ(Count<AbilityDeactivatedEventComponent>(), 1);

    Tick(119);
    EXPECT_EQ(champion.AbilityActivationCount, 1) << "After its end, the ability rests for two seconds.";
    Tick(2);
    EXPECT_EQ(champion.AbilityActivationCount, 2);
}

TEST_F(ActiveAbilityTest, WaitsUntilNothingPreventsIt)
{
    CanReachEnemyTargetCondition inReach;
    ability.ActivationConditions = {&inReach};
    ChampionComponent& champion = AddReadyMage();
    const auto startsInNextTick = [&]
    {
        Tick(1);
        return champion.AbilityActivationCount > 0;
    };
    EXPECT_FALSE(startsInNextTick()) << "The condition of the ability is not met.";
    champion.CanReachEnemy = true;
    champion.Status.AddEffect(StatusEffects::Knockback);
    EXPECT_FALSE(startsInNextTick()) << "The champion is pushed away.";
    champion.ResetStatus();
    isBattleOver = true;
    EXPECT_FALSE(startsInNextTick()) << "The battle is over.";
    isBattleOver = false;
    EXPECT_TRUE(startsInNextTick());
}

// A random condition draws its number even without mana, because later random numbers of the battle depend on it.
TEST_F(ActiveAbilityTest, RandomConditionsDrawWithoutMana)
{
    ChanceChampionConditionSpecification chance;
    chance.ChancePercentage = 50;
    ability.ActivationConditions = {&chance};
    AddReadyMage().Mana = 0;
    data.Random.SetSeed(7);
    Tick(3);

    FixedPoint::RandomProvider expected;
    expected.SetSeed(7);
    for (int tick = 0; tick < 3; ++tick)
        expected.IsLucky(50);
    EXPECT_EQ(data.Random.GetValue(), expected.GetValue());
}

TEST_F(ActiveAbilityTest, ArtifactsAreActiveWhileTheirEffectsLast)
{
    ActiveArtifactSystem artifactSystem{data, signals, factory};
    CurseArtifactType curseType; // Only curses report their changes by events.
    ArtifactSpecification curse;
    curse.ArtifactType = &curseType;
    ArtifactComponent& artifact = factory.CreateEntityWithSingleComponent<ArtifactComponent>();
    artifact.ArtifactSpecification = &curse;
    const auto isActiveInNextTick = [&]
    {
        data.EcsWorld.EndFrame();
        artifactSystem.Run();
        return artifact.IsActive;
    };
    EXPECT_FALSE(isActiveInNextTick());

    ChampionComponent& minion = factory.CreateChampion(0, 0, FixVec2::UnitY, &top, "minion", knight, 1, &artifact);
    EXPECT_TRUE(isActiveInNextTick());
    EXPECT_EQ(Count<ArtifactActivatedEventComponent>(), 1);
    EXPECT_TRUE(isActiveInNextTick());
    EXPECT_EQ(Count<ArtifactActivatedEventComponent>(), 0) << "Nothing has changed.";

    minion.Health = 0;
    EXPECT_FALSE(isActiveInNextTick());
    EXPECT_EQ(Count<ArtifactDeactivatedEventComponent>(), 1);

    const Entity modifier = factory.CreateModifier(&artifact, &Add(3, 3, top), &shield);
    factory.SetupArtifactEntity(&artifact, modifier);
    EXPECT_TRUE(isActiveInNextTick());
}

}
