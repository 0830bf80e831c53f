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
};

}

TEST_F(StatusEffectModifierTest, ShowAsLongAsTheyLive)
{
    const auto stun = Endless<StunModifierSpecification>();
    const auto root = Endless<RootModifierSpecification>();
    const auto freeze = Endless<FreezeModifierSpecification>();
    const auto fear = Endless<FearModifierSpecification>();
    const auto blinded = Endless<BlindedModifierSpecification>();
    const auto disarm = Endless<DisarmModifierSpecification>();
    const auto hidden = Endless<StealthModifierSpecification>();
    auto visible = hidden;
    visible.Visible = true;
    const auto invulnerable = Endless<InvulnerableModifierSpecification>();
    const auto taunt = Endless<TauntEnemyModifierSpecification>();
    const auto undying = Endless<UndyingModifierSpecification>();
    const auto hold = Endless<HoldMovementModifierSpecification>();
    const auto blockHealing = Endless<BlockHealingModifierSpecification>();
    const auto deepWounds = Endless<DeepWoundsModifierSpecification>();
    const auto enrage = Endless<EnrageModifierSpecification>();
    const auto knockup = Endless<KnockupModifierSpecification>();
    const auto aura = Endless<AuraModifierSpecification>();

    const std::tuple<StatusEffects, const ModifierSpecificationBase*, bool> cases[] = {
        {StatusEffects::Stun, &stun, true},
        {StatusEffects::Root, &root, true},
        {StatusEffects::Freeze, &freeze, true},
        {StatusEffects::Fear, &fear, true},
        {StatusEffects::Blinded, &blinded, true},
        {StatusEffects::Disarm, &disarm, true},
        {StatusEffects::Stealth, &hidden, false},
        {StatusEffects::Stealth, &visible, true},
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
        EXPECT_EQ(enemy.Status.CurrentEffects, effect);
        EXPECT_EQ(enemy.Status.VisibleEffects, isVisible ? effect : StatusEffects::None) << static_cast<int>(effect);
        given.Destroy(data, factory);
        enemy.Health = 100;
        Tick(2);
        EXPECT_EQ(enemy.Status.CurrentEffects, StatusEffects::None) << static_cast<int>(effect);
        enemy.Health = 100;
    }
}

TEST_F(StatusEffectModifierTest, HoldsWithoutAnEndLetGoWithTheirModifier)
{
    const auto root = Endless<RootModifierSpecification>();
    const auto hold = Endless<HoldMovementModifierSpecification>();
    const auto knockup = Endless<KnockupModifierSpecification>();
    const auto shortRoot = Lasting<RootModifierSpecification>(1);
    for (const ModifierSpecificationBase* modifier :
        std::initializer_list<const ModifierSpecificationBase*>{&root, &hold, &knockup, &shortRoot})
    {
        ModifierComponent& given = Give(*modifier, enemy);
        for (int tick = 0; tick < 59; ++tick)
        {
            Walk(1);
            ASSERT_GT(enemyMovement.InitialDelay, Fix::Zero) << NameOf(typeid(*modifier)) << ' ' << tick;
        }
        given.Destroy(data, factory);
        Walk(3);
        EXPECT_LE(enemyMovement.InitialDelay, Fix::Zero) << NameOf(typeid(*modifier));
    }

    ActiveAbilityComponent& ability = enemy.Entity.AddOrGetComponent<ActiveAbilityComponent>();
    const auto holdAbility = Endless<HoldAbilityActivationModifier>();
    const auto holdAttacks = Endless<HoldEnemyAttacksModifierSpecification>();
    const auto holdAbilityBriefly = Lasting<HoldAbilityActivationModifier>(2);
    const auto holdAttacksBriefly = Lasting<HoldEnemyAttacksModifierSpecification>(2);
    enemy.AssignEnemy(&champion);
    const std::tuple<const ModifierSpecificationBase*, ChampionComponent*, Fix*, FixedPoint::FixConst> cases[] = {
        {&holdAbility, &enemy, &ability.Cooldown, 2 / 60.0},
        {&holdAttacks, &champion, &enemy.RemainingAttackCooldownInSeconds, 2 / 60.0},
        {&holdAbilityBriefly, &enemy, &ability.Cooldown, 3},
        {&holdAttacksBriefly, &champion, &enemy.RemainingAttackCooldownInSeconds, 3},
    };
    for (const auto& [modifier, receiver, delay, expected] : cases)
    {
        *delay = modifier->Lifetime == ModifierLifetime::Endless ? 0 : 1;
        Give(*modifier, *receiver);
        Tick(5);
        EXPECT_TRUE(FixedPoint::Approximately(*delay, expected, FixedPoint::FixConst(0.001)))
            << NameOf(typeid(*modifier)) << ' ' << delay->ToString();
    }
}

TEST_F(StatusEffectModifierTest, ImmunityKeepsOthersOff)
{
    auto immunity = Endless<StatusEffectImmunityModifierSpecification>();
    immunity.Effect = StatusEffects::Stun | StatusEffects::Knockup;
    Give(immunity, enemy);
    Tick();
    const auto stun = Lasting<StunModifierSpecification>(5);
    const auto knockup = Lasting<KnockupModifierSpecification>(5);
    Give(stun, enemy);
    Give(knockup, enemy);
    EXPECT_EQ(Count<ChampionKnockupEventComponent>(), 0);
    EXPECT_EQ(enemyMovement.InitialDelay, Fix::Zero);
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 1);
    EXPECT_TRUE(enemy.CanMove());
}

TEST_F(StatusEffectModifierTest, TheFrightenedRunAwayAndForgetIt)
{
    const auto fear = Lasting<FearModifierSpecification>(1);
    Give(fear, enemy);
    EXPECT_EQ(enemy.Pathfinding->TargetTile->Y, 9) << "away from the champion in the third row";
    EXPECT_TRUE(enemy.Pathfinding->OverrideTargetTile);
    EXPECT_FALSE(enemy.CanAttack());
    Tick(61);
    EXPECT_FALSE(enemy.Pathfinding->OverrideTargetTile);
    EXPECT_TRUE(enemy.CanAttack());

    champion.Entity.Destroy();
    factory.CreateModifier(&champion, &enemy, &fear);
    EXPECT_TRUE(enemy.Pathfinding->TargetTile) << "The champion that caused the fear no longer exists.";
}

TEST_F(StatusEffectModifierTest, TauntDrawsEnemiesWithinItsReach)
{
    ChampionSpecification archer = knight;
    archer.AttackRange = 4;
    ChampionComponent& archerNearby = Add(4, 5, top, archer);
    ChampionComponent& archerFarAway = Add(6, 9, top, archer);
    auto taunt = Endless<TauntEnemyModifierSpecification>();
    taunt.Distance = 2;
    taunt.OnlyRangedEnemies = true;
    ModifierComponent& given = Give(taunt, champion);
    Tick();
    EXPECT_EQ(archerNearby.TargetEnemy, &champion);
    EXPECT_TRUE(archerNearby.IsTargetLocked);
    EXPECT_FALSE(archerFarAway.TargetEnemy);
    EXPECT_FALSE(enemy.TargetEnemy) << "This taunt works only on ranged enemies.";

    given.Destroy(data, factory);
    EXPECT_EQ(archerNearby.TargetEnemy, &champion);
    EXPECT_FALSE(archerNearby.IsTargetLocked);
}

TEST_F(StatusEffectModifierTest, TheUndyingDieWhenTheirTimeIsOver)
{
    const auto undying = Lasting<UndyingModifierSpecification>(1);
    Give(undying, enemy);
    Tick(200);
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "The duration of this modifier has not begun yet.";

    data.DamageSystem->ApplyDamage({.Damage = {.Instigator = &champion, .Target = &enemy, .Amount = 500}});
    Tick(50);
    EXPECT_FALSE(enemy.IsDead());
    EXPECT_EQ(Count<ChampionUndyingEventComponent>(), 1);
    Tick(12);
    EXPECT_TRUE(enemy.WasKilled);
    Tick(2);
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

TEST_F(StatusEffectModifierTest, WhoDiesInTheAirFallsDead)
{
    const auto knockup = Lasting<KnockupModifierSpecification>(1);
    Give(knockup, enemy);
    Tick();
    EXPECT_FALSE(enemy.Pathfinding->IsEnabled);
    enemy.Health = 0;
    EXPECT_FALSE(enemy.IsDead());
    Tick();
    EXPECT_TRUE(enemy.WasKilled);
    EXPECT_TRUE(enemy.Pathfinding->IsEnabled);
}

TEST_F(StatusEffectModifierTest, TheStrongestWoundCounts)
{
    auto wounds = Endless<DeepWoundsModifierSpecification>();
    for (const int percentage : {30, 50, 20})
    {
        wounds.HealingReceivedReductionPercentage = percentage;
        Tick();
        wounds.OnPreUpdate(Give(wounds, enemy), data, factory);
    }
    EXPECT_EQ(enemy.Status.HealingReceivedPercentage(), Fix(80));
}

TEST_F(StatusEffectModifierTest, RageBringsItsCompanion)
{
    auto rate = Lasting<AttackSpeedModifierSpecification>(3);
    rate.PercentageGainValue = Value(100);
    auto enrage = Lasting<EnrageModifierSpecification>(3);
    enrage.AttackSpeedModifierSpecification = &rate;
    enrage.TriggerActivationEvent = true;
    Give(enrage, champion);
    Tick();
    EXPECT_GT(champion.Status.AttackRatePerSecond, Fix(1));
    EXPECT_EQ(Count<ChampionEnrageActivatedEventComponent>(), 1);

    rate.Duration = 2;
    EXPECT_THROW(Give(enrage, enemy), Base::NotSupportedException);
    EXPECT_FALSE(enemy.Status.HasEffect(StatusEffects::Enrage));
}

}
