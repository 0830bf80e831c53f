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

struct ActiveArtifactTest : BattleTest
{
    ActiveArtifactSystem system{data, signals, factory};
    CurseArtifactType curseType; // Only curses report their changes by events.
    ArtifactSpecification curse;
    ArtifactComponent& artifact = factory.CreateEntityWithSingleComponent<ArtifactComponent>();

    ActiveArtifactTest()
    {
        curse.ArtifactType = &curseType;
        artifact.ArtifactSpecification = &curse;
    }

    ChampionComponent& AddMinionOfArtifact()
    {
        return factory.CreateChampion(0, 0, FixVec2::UnitY, &top, "minion", knight, 1, /*instigator=*/&artifact);
    }
    void Tick()
    {
        data.EcsWorld.EndFrame(); // removes the events of the last tick
        system.Run();
    }
};

}

TEST_F(ActiveAbilityTest, UsesAllManaAndRunsForItsDuration)
{
    ability.Duration = 1;
    ChampionComponent& champion = AddReadyMage();
    Tick(1);
    EXPECT_EQ(champion.Mana, Fix(0));
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "The ability gives a shield.";
    EXPECT_EQ(Count<AbilityActivatedEventComponent>(), 1);

    Tick(Seconds(1) - 1);
    EXPECT_TRUE(champion.HasActiveAbilityRunning());
    Tick(1);
    EXPECT_EQ(Count<AbilityDeactivatedEventComponent>(), 1);
    EXPECT_FALSE(champion.HasActiveAbilityRunning());
}

TEST_F(ActiveAbilityTest, CanInterruptAttacksForAMoment)
{
    ability.HoldAttackDuration = SingleFix::_0_5;
    ChampionComponent& champion = AddReadyMage();
    EXPECT_TRUE(champion.CanAttack());
    Tick(1);
    EXPECT_FALSE(champion.CanAttack());
    Tick(Seconds(1));
    EXPECT_TRUE(champion.CanAttack());
}

TEST_F(ActiveAbilityTest, StartsAgainAfterItsCooldown)
{
    ability.Duration = 1;
    ability.Cooldown = 2;
    ChampionComponent& champion = AddReadyMage();
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 1);

    champion.Mana = 100; // enough for the next activation
    Tick(Seconds(1));
    EXPECT_FALSE(champion.HasActiveAbilityRunning()) << "Now the cooldown starts.";
    Tick(Seconds(2) - 1);
    EXPECT_EQ(champion.AbilityActivationCount, 1);
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 2);
}

TEST_F(ActiveAbilityTest, WaitsUntilNothingPreventsIt)
{
    CanReachEnemyTargetCondition inReach;
    ability.ActivationConditions = {&inReach};
    ChampionComponent& champion = AddReadyMage();
    champion.CanReachEnemy = false;
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 0) << "The condition of the ability is not met.";

    champion.CanReachEnemy = true;
    champion.Status.AddEffect(StatusEffects::Knockback);
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 0) << "The champion is pushed away.";

    champion.ResetStatus();
    isBattleOver = true;
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 0) << "The battle is over.";

    isBattleOver = false;
    Tick(1);
    EXPECT_EQ(champion.AbilityActivationCount, 1);
}

// All later random numbers of the battle depend on these draws.
TEST_F(ActiveAbilityTest, RandomConditionsDrawANumberEvenWithoutMana)
{
    ChanceChampionConditionSpecification chance;
    chance.ChancePercentage = 50;
    ability.ActivationConditions = {&chance};
    AddReadyMage().Mana = 0;
    EXPECT_EQ(CountRandomNumbers([this] { Tick(3); }), 3) << "one random number in each tick";
}

TEST_F(ActiveArtifactTest, ArtifactsAreActiveWhileTheirMinionsLive)
{
    Tick();
    EXPECT_FALSE(artifact.IsActive);

    ChampionComponent& minion = AddMinionOfArtifact();
    Tick();
    EXPECT_TRUE(artifact.IsActive);
    Tick();
    EXPECT_TRUE(artifact.IsActive);

    minion.Health = 0;
    Tick();
    EXPECT_FALSE(artifact.IsActive);
}

TEST_F(ActiveArtifactTest, ArtifactsAreActiveWhileTheirModifiersLast)
{
    ChampionComponent& champion = Add(3, 3, top);
    const DamageModifierSpecification shield;
    const Entity modifier = factory.CreateModifier(&artifact, &champion, &shield);
    factory.SetupArtifactEntity(&artifact, modifier); // marks the modifier as created by the artifact
    Tick();
    EXPECT_TRUE(artifact.IsActive);

    modifier.Destroy();
    Tick();
    EXPECT_FALSE(artifact.IsActive);
}

TEST_F(ActiveArtifactTest, CursesReportOnlyChanges)
{
    ChampionComponent& minion = AddMinionOfArtifact(); // activates the curse
    Tick();
    EXPECT_EQ(Count<ArtifactActivatedEventComponent>(), 1);
    Tick();
    EXPECT_EQ(Count<ArtifactActivatedEventComponent>(), 0) << "Nothing has changed.";

    minion.Health = 0;
    Tick();
    EXPECT_EQ(Count<ArtifactDeactivatedEventComponent>(), 1);
}

}
