#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct StatusEffectModifierTest : EffectTest
{
    MovementComponent& enemyMovement = enemy.Entity.GetComponent<MovementComponent>();

    bool IsEnemyHeld() const { return enemyMovement.InitialDelay > Fix::Zero; }
};

// In these tests, only the modifiers are updated, so cooldowns do not run down.
struct HoldModifierTest : StatusEffectModifierTest
{
    Fix& abilityCooldown = enemy.Entity.AddOrGetComponent<ActiveAbilityComponent>().Cooldown;
    Fix& attackCooldown = enemy.RemainingAttackCooldownInSeconds;
    const Fix twoTicks = data.FixedDeltaTime + data.FixedDeltaTime;

    HoldModifierTest() { enemy.AssignEnemy(&champion); }
};

}

TEST_F(StatusEffectModifierTest, ModifiersGiveTheirEffectUntilTheyEnd)
{
    const auto stun = Endless<StunModifierSpecification>();
    const auto root = Endless<RootModifierSpecification>();
    const auto freeze = Endless<FreezeModifierSpecification>();
    const auto fear = Endless<FearModifierSpecification>();
    const auto blinded = Endless<BlindedModifierSpecification>();
    const auto disarm = Endless<DisarmModifierSpecification>();
    const auto hiddenStealth = Endless<StealthModifierSpecification>();
    auto visibleStealth = hiddenStealth;
    visibleStealth.Visible = true;
    const auto invulnerable = Endless<InvulnerableModifierSpecification>();
    const auto taunt = Endless<TauntEnemyModifierSpecification>();
    const auto undying = Endless<UndyingModifierSpecification>();
    const auto hold = Endless<HoldMovementModifierSpecification>();
    const auto blockHealing = Endless<BlockHealingModifierSpecification>();
    const auto deepWounds = Endless<DeepWoundsModifierSpecification>();
    const auto enrage = Endless<EnrageModifierSpecification>();
    const auto knockup = Endless<KnockupModifierSpecification>();
    const auto aura = Endless<AuraModifierSpecification>();

    // The last column says whether the screen shows the effect.
    const std::tuple<StatusEffects, const ModifierSpecificationBase*, bool> cases[] = {
        {StatusEffects::Stun, &stun, true},
        {StatusEffects::Root, &root, true},
        {StatusEffects::Freeze, &freeze, true},
        {StatusEffects::Fear, &fear, true},
        {StatusEffects::Blinded, &blinded, true},
        {StatusEffects::Disarm, &disarm, true},
        {StatusEffects::Stealth, &hiddenStealth, false},
        {StatusEffects::Stealth, &visibleStealth, true},
        {StatusEffects::Invulnerable, &invulnerable, true},
        {StatusEffects::Taunt, &taunt, true},
        {StatusEffects::Undying, &undying, true},
        {StatusEffects::HoldMovements, &hold, false},
        {StatusEffects::BlockHealing, &blockHealing, true},
        {StatusEffects::DeepWounds, &deepWounds, true},
        {StatusEffects::Enrage, &enrage, true},
        {StatusEffects::Knockup, &knockup, true},
        {StatusEffects::Aura, &aura, true},
    };
    for (const auto& [effect, modifier, isVisible] : cases)
    {
        ModifierComponent& given = Give(*modifier, enemy);
        Tick(2);
        EXPECT_EQ(enemy.Status.CurrentEffects, effect) << NameOf(typeid(*modifier));
        EXPECT_EQ(enemy.Status.VisibleEffects, isVisible ? effect : StatusEffects::None) << NameOf(typeid(*modifier));

        given.Destroy(data, factory);
        Tick(2);
        EXPECT_EQ(enemy.Status.CurrentEffects, StatusEffects::None) << NameOf(typeid(*modifier));
        enemy.Health = 100; // The end of the Undying effect kills the champion.
    }
}

TEST_F(StatusEffectModifierTest, HeldChampionsStandUntilTheModifierEnds)
{
    const auto root = Endless<RootModifierSpecification>();
    const auto hold = Endless<HoldMovementModifierSpecification>();
    const auto knockup = Endless<KnockupModifierSpecification>();
    const auto rootForOneSecond = Lasting<RootModifierSpecification>(1);
    const ModifierSpecificationBase* const modifiers[] = {&root, &hold, &knockup, &rootForOneSecond};
    constexpr int almostASecond = Seconds(1) - 1;
    for (const ModifierSpecificationBase* modifier : modifiers)
    {
        ModifierComponent& given = Give(*modifier, enemy);
        for (int tick = 0; tick < almostASecond; ++tick)
        {
            Walk();
            ASSERT_TRUE(IsEnemyHeld()) << NameOf(typeid(*modifier)) << " in tick " << tick;
        }
        given.Destroy(data, factory);
        Walk(3); // Each update of an endless modifier holds the champion for two more ticks.
        EXPECT_FALSE(IsEnemyHeld()) << NameOf(typeid(*modifier));
    }
}

// Each update of an endless modifier sets the cooldown to at least two ticks. So the cooldown cannot end before the
// next update.
TEST_F(HoldModifierTest, AnEndlessModifierKeepsTheAbilityCooldownAboveZero)
{
    const auto holdAbility = Endless<HoldAbilityActivationModifier>();
    abilityCooldown = 0;
    Give(holdAbility, enemy);
    Tick(5);
    EXPECT_EQ(abilityCooldown, twoTicks);
}

TEST_F(HoldModifierTest, AnEndlessModifierKeepsTheAttackCooldownAboveZero)
{
    const auto holdAttackers = Endless<HoldEnemyAttacksModifierSpecification>();
    attackCooldown = 0;
    Give(holdAttackers, champion); // The enemy attacks this champion.
    Tick(5);
    EXPECT_EQ(attackCooldown, twoTicks);
}

TEST_F(HoldModifierTest, TemporaryModifiersProlongCooldownsOnce)
{
    const auto holdAbility = Lasting<HoldAbilityActivationModifier>(2);
    const auto holdAttackers = Lasting<HoldEnemyAttacksModifierSpecification>(2);
    abilityCooldown = attackCooldown = 1;
    Give(holdAbility, enemy);
    Give(holdAttackers, champion); // The enemy attacks this champion.
    Tick(5);                       // Each modifier adds its two seconds only once, not in each tick.
    EXPECT_EQ(abilityCooldown, Fix(1 + 2));
    EXPECT_EQ(attackCooldown, Fix(1 + 2));
}

TEST_F(StatusEffectModifierTest, ImmunityPreventsStunAndKnockup)
{
    auto immunity = Endless<StatusEffectImmunityModifierSpecification>();
    immunity.Effect = StatusEffects::Stun | StatusEffects::Knockup;
    Give(immunity, enemy);
    Tick(); // The immunity begins with the first update.

    const auto stun = Lasting<StunModifierSpecification>(5);
    const auto knockup = Lasting<KnockupModifierSpecification>(5);
    Give(stun, enemy);
    Give(knockup, enemy);
    EXPECT_EQ(Count<ChampionKnockupEventComponent>(), 0);
    EXPECT_FALSE(IsEnemyHeld());
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "Only the immunity is left.";
    EXPECT_TRUE(enemy.CanMove());
}

TEST_F(StatusEffectModifierTest, FrightenedChampionsFleeUntilTheFearEnds)
{
    const auto fear = Lasting<FearModifierSpecification>(1);
    factory.CreateModifier(/*instigator=*/&champion, &enemy, &fear);
    const int lastRow = boardSpecification.Height - 1;
    EXPECT_EQ(enemy.Pathfinding->TargetTile->Y, lastRow) << "The enemy flees to the row farthest from the champion.";
    EXPECT_TRUE(enemy.Pathfinding->OverrideTargetTile);
    EXPECT_FALSE(enemy.CanAttack());

    Tick(Seconds(1) - 1);
    EXPECT_TRUE(enemy.Pathfinding->OverrideTargetTile);
    EXPECT_FALSE(enemy.CanAttack());
    Tick();
    EXPECT_FALSE(enemy.Pathfinding->OverrideTargetTile);
    EXPECT_TRUE(enemy.CanAttack());
}

TEST_F(StatusEffectModifierTest, FearWorksAfterItsInstigatorWasRemoved)
{
    champion.Entity.Destroy();
    const auto fear = Lasting<FearModifierSpecification>(1);
    factory.CreateModifier(/*instigator=*/&champion, &enemy, &fear);
    EXPECT_TRUE(enemy.Pathfinding->TargetTile) << "The frightened enemy needs a tile to which it flees.";
}

TEST_F(StatusEffectModifierTest, TauntCanDrawOnlyRangedEnemiesNearby)
{
    ChampionSpecification archer = knight;
    archer.AttackRange = 4;
    ChampionComponent& archerNearby = Add(champion.Tile->X, champion.Tile->Y + 2, top, archer);
    ChampionComponent& archerFarAway = Add(champion.Tile->X, champion.Tile->Y + 3, top, archer);
    auto taunt = Endless<TauntEnemyModifierSpecification>();
    taunt.Distance = 2;
    taunt.OnlyRangedEnemies = true;

    ModifierComponent& given = Give(taunt, champion);
    Tick();
    EXPECT_EQ(archerNearby.TargetEnemy, &champion);
    EXPECT_TRUE(archerNearby.IsTargetLocked);
    EXPECT_FALSE(archerFarAway.TargetEnemy);
    EXPECT_FALSE(enemy.TargetEnemy) << "This enemy is near, but it is a knight and not a ranged enemy.";

    given.Destroy(data, factory);
    EXPECT_EQ(archerNearby.TargetEnemy, &champion);
    EXPECT_FALSE(archerNearby.IsTargetLocked) << "After the taunt, the archer may choose another enemy.";
}

TEST_F(StatusEffectModifierTest, UndyingChampionsDieWhenTheDurationIsOver)
{
    const auto undying = Lasting<UndyingModifierSpecification>(1);
    Give(undying, enemy);
    Tick(Seconds(3));
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "The duration starts only when the champion would have died.";

    const Fix deadlyAmount = enemy.Health * 5;
    data.DamageSystem->ApplyDamage({.Damage = {.Instigator = &champion, .Target = &enemy, .Amount = deadlyAmount}});
    Tick(Seconds(1) - 1);
    EXPECT_FALSE(enemy.IsDead());
    EXPECT_EQ(Count<ChampionUndyingEventComponent>(), 1);

    Tick();
    EXPECT_TRUE(enemy.WasKilled);
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

TEST_F(StatusEffectModifierTest, ChampionsInTheAirDieWhenTheyLand)
{
    const auto knockup = Lasting<KnockupModifierSpecification>(1);
    Give(knockup, enemy);
    Tick();
    EXPECT_FALSE(enemy.Pathfinding->IsEnabled) << "A champion in the air cannot walk.";

    enemy.Health = 0;
    EXPECT_FALSE(enemy.IsDead());
    Tick(); // Without health, the champion lands at the next tick.
    EXPECT_TRUE(enemy.WasKilled);
    EXPECT_TRUE(enemy.Pathfinding->IsEnabled);
}

TEST_F(StatusEffectModifierTest, OnlyTheStrongestWoundReducesHealing)
{
    auto wound = Endless<DeepWoundsModifierSpecification>();
    wound.HealingReceivedReductionPercentage = 30;
    auto strongestWound = wound;
    strongestWound.HealingReceivedReductionPercentage = 50;
    auto weakestWound = wound;
    weakestWound.HealingReceivedReductionPercentage = 20;

    Give(wound, enemy);
    ModifierComponent& strongest = Give(strongestWound, enemy);
    Give(weakestWound, enemy);
    Tick();
    EXPECT_EQ(enemy.Status.HealingReceivedPercentage(), Fix(100 - 50));

    strongest.Destroy(data, factory);
    Tick();
    EXPECT_EQ(enemy.Status.HealingReceivedPercentage(), Fix(100 - 30));
}

TEST_F(StatusEffectModifierTest, EnragedChampionsAttackFaster)
{
    auto attackSpeed = Lasting<AttackSpeedModifierSpecification>(3);
    attackSpeed.PercentageGainValue = Value(100);
    auto enrage = Lasting<EnrageModifierSpecification>(3);
    enrage.AttackSpeedModifierSpecification = &attackSpeed;
    EXPECT_EQ(champion.Status.AttackRatePerSecond, Fix(1));
    Give(enrage, champion);
    Tick();
    EXPECT_NEAR(champion.Status.AttackRatePerSecond.AsDoubleUnsafe(), 2, 0.01) << "100 % are added.";
}

TEST_F(StatusEffectModifierTest, TheStartOfARageCanBeReported)
{
    auto enrage = Lasting<EnrageModifierSpecification>(3);
    enrage.TriggerActivationEvent = true;
    Give(enrage, champion);
    Tick();
    EXPECT_EQ(Count<ChampionEnrageActivatedEventComponent>(), 1);
}

TEST_F(StatusEffectModifierTest, EnrageRejectsAnAttackSpeedOfAnotherDuration)
{
    const auto attackSpeed = Lasting<AttackSpeedModifierSpecification>(2);
    auto enrage = Lasting<EnrageModifierSpecification>(3);
    enrage.AttackSpeedModifierSpecification = &attackSpeed;
    EXPECT_THROW(Give(enrage, enemy), Base::NotSupportedException);
    EXPECT_FALSE(enemy.Status.HasEffect(StatusEffects::Enrage));
}

}
