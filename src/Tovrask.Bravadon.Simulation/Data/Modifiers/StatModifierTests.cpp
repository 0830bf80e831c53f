#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using FixedPoint::FixConst;

// Modifiers use different constants for 0.01, which changes the last bits of their results. Replays depend on these
// bits, so the tests expect exact values.
struct StatModifierTest : EffectTest
{
    StatModifierTest()
    {
        champion.BaseStatus.Attack = 100;
        champion.BaseStatus.Defense = 40;
        champion.BaseStatus.MaxHealth = 1000;
        champion.Health = 600;
        champion.ResetStatus();
    }

    template<class Modifier>
    Modifier With(const PercentageModifierValue* Modifier::*gain, int value)
    {
        Modifier modifier = Endless<Modifier>();
        modifier.*gain = Value(value);
        return modifier;
    }
};

}

TEST_F(StatModifierTest, StatusChangesLastAsLongAsTheirModifier)
{
    const auto rate = With(&AttackSpeedModifierSpecification::PercentageGainValue, 50);
    const auto attack = With(&AttackModifierSpecification::PercentageGainValue, 10);
    const auto defense = With(&DefenseModifierSpecification::ValueModifier, 100);
    DefenseModifierSpecification absoluteDefense = defense;
    absoluteDefense.UseAbsoluteValue = true;
    const auto slower = With(&SpeedModifierSpecification::SpeedBoostPercentage, -20);
    const auto standing = With(&SpeedModifierSpecification::SpeedBoostPercentage, -150);
    const auto accuracy = With(&AccuracyModifierSpecification::PercentageGainValue, 20);
    const auto dodge = With(&DodgeModifierSpecification::PercentageGainValue, 20);
    const auto critical = With(&CriticalHitModifierSpecification::PercentageGainValue, 20);
    const auto criticalDamage = With(&CriticalHitDamageBoostModifierSpecification::DamageBoost, 150);
    const auto mana = With(&ManaRegenerationBoostModifierSpecification::PercentageModifierValue, 20);
    auto drop = Endless<DropEnemyDefenseModifierSpecification>();
    drop.DropEnemyDefenseGainPercentage = 15;

    const struct
    {
        const char* name;
        const ModifierSpecificationBase* modifier;
        int count; // how many of these modifiers the champion gets
        Fix ChampionStatus::*stat;
        FixConst expected;
    } cases[] = {
        {"50 % more than one attack per second", &rate, 1, &ChampionStatus::AttackRatePerSecond, 1.499725341796875},
        {"two boosts of 10 % are both relative to the base value", &attack, 2, &ChampionStatus::Attack,
            119.989013671875},
        {"100 % more than 40", &defense, 1, &ChampionStatus::Defense, 79.97802734375},
        {"100 points more than 40", &absoluteDefense, 1, &ChampionStatus::Defense, 140},
        {"20 % slower than two tiles per second", &slower, 1, &ChampionStatus::Speed, 1.6002197265625},
        {"the speed is never negative", &standing, 1, &ChampionStatus::Speed, 0},
        {"20 points more than 100", &accuracy, 1, &ChampionStatus::AccuracyChancePercentage, 120},
        {"dodge", &dodge, 1, &ChampionStatus::DodgeChancePercentage, 20},
        {"two chances of critical hits add up", &critical, 2, &ChampionStatus::CriticalHitChancePercentage, 40},
        {"critical damage replaces the old value", &criticalDamage, 2,
            &ChampionStatus::CriticalHitDamageBoostPercentage, 150},
        {"two mana boosts of 20 % give 24 %, not 40 %", &mana, 2, &ChampionStatus::ManaRegenerationBonusPercentage,
            23.99993896484375},
        {"ignored defense", &drop, 1, &ChampionStatus::DropEnemyDefensePercentage, 15},
    };
    for (const auto& [name, modifier, count, stat, expected] : cases)
    {
        std::vector<ModifierComponent*> modifiers;
        for (int i = 0; i < count; ++i)
            modifiers.push_back(&Give(*modifier, champion));
        Tick(3);
        EXPECT_EQ(champion.Status.*stat, Fix(expected)) << name;
        EXPECT_EQ(
            champion.Status.HasVisibleEffect(StatusEffects::SlowDown), modifier == &slower || modifier == &standing)
            << name;

        for (ModifierComponent* each : modifiers)
            each->Destroy(data, factory);
        Tick(2);
        EXPECT_EQ(champion.Status.*stat, champion.BaseStatus.*stat) << name;
    }
}

TEST_F(StatModifierTest, HealthGrowsWithItsMaximumOnce)
{
    auto modifier = With(&MaxHealthModifierSpecification::PercentageGainValue, 20);
    for (const bool isLater : {false, true})
    {
        modifier.RefillHealthOnFirstUpdate = isLater;
        champion.Health = 600;
        ModifierComponent& given = Give(modifier, champion);
        EXPECT_EQ(champion.Health == 600, isLater) << "The health grows at once or in the first update.";
        Tick(3);
        EXPECT_EQ(champion.Health, Fix(FixConst(719.93408203125))) << "20 % more than 600";
        EXPECT_EQ(champion.Status.MaxHealth, Fix(FixConst(1199.89013671875))) << "20 % more than 1000";
        given.Destroy(data, factory);
        Tick();
    }
}

TEST_F(StatModifierTest, DealtDamageMayGrowOnlyForAutoAttacks)
{
    auto boost = With(&DamageDealtModifierSpecification::DamageBoostPercentage, 50);
    boost.OnlyAutoAttack = true;
    Damage autoAttack{.Instigator = &enemy, .Target = &champion, .Amount = 100, .IsAutoAttack = true};
    boost.OnBeforeDealingDamage(autoAttack, data, factory);
    EXPECT_EQ(autoAttack.Amount, Fix(FixConst(149.9725341796875)));

    Damage otherDamage{.Instigator = &enemy, .Target = &champion, .Amount = 100};
    boost.OnBeforeDealingDamage(otherDamage, data, factory);
    EXPECT_EQ(otherDamage.Amount, Fix(100));
}

TEST_F(StatModifierTest, ShieldsReduceReceivedDamage)
{
    DamageModifierSpecification shield;
    shield.DamageTakenReductionPercentage = 30;
    DamageModifierSpecification backShield = shield;
    AngleOfAttackSpecification fromBehind;
    fromBehind.FromBehind = true;
    backShield.AngleOfDefenseSpecification = &fromBehind;
    const DamageModifierSpecification nothing;
    enemy.AssignEnemy(&champion);
    const auto damageWith = [&](const DamageModifierSpecification& modifier)
    {
        Damage damage{.Instigator = &enemy, .Target = &champion, .Amount = 100};
        modifier.OnBeforeReceivingDamage(damage, data, factory);
        return damage.Amount;
    };

    EXPECT_EQ(damageWith(shield), Fix(FixConst(69.96002197265625)));
    EXPECT_EQ(damageWith(nothing), Fix(FixConst(99.945068359375))) << "Even a change of 0 % loses a little.";
    EXPECT_EQ(damageWith(backShield), Fix(FixConst(69.96002197265625)))
        << "Both champions look in the same direction, so the enemy attacks from behind.";
    enemy.Transform->Forward = -FixVec2::UnitY;
    EXPECT_EQ(damageWith(backShield), Fix(100)) << "Now the enemy attacks from the front.";
}

TEST_F(StatModifierTest, AnAttackCooldownMayGrowAfterAnAttack)
{
    AttackCooldownModifierSpecification tired;
    tired.CooldownGainPercentage = 50;
    champion.RemainingAttackCooldownInSeconds = 1;
    tired.OnAfterAttack(Give(tired, champion), data, factory);
    EXPECT_EQ(champion.RemainingAttackCooldownInSeconds, Fix(FixConst(1.499725341796875)));
}

TEST_F(StatModifierTest, ACriticalAttackIsStronger)
{
    CriticalAttackModifierSpecification critical;
    critical.ProbabilityPercentage = 100;
    critical.AttackPercentageGain = 50;
    critical.OnBeforeAttack(Give(critical, champion), data, factory);
    EXPECT_EQ(champion.Status.Attack, Fix(FixConst(149.97100830078125))) << "50 % more than 100";
}

TEST_F(StatModifierTest, AHeroCanGainHalfALevel)
{
    HeroLevelMultipliersSpecification heroLevels;
    heroLevels.AttackPercentageGain = 10;
    heroLevels.HealthMultiplier = {1};
    HeroSpecification specification;
    specification.InitialAttack = 100;
    specification.LevelMultipliers = &heroLevels;
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    hero.Specification = &specification;
    hero.Team = &bottom;
    hero.SetHeroLevel(3);
    hero.ResetStatus();

    // The champion gets 10 % more health for each level of the hero above the first.
    const HeroLevelCountValueModifier levelCount;
    PercentageModifierValue gain;
    gain.MultiplicationValue = 10;
    gain.ValueModifiers = {&levelCount};
    auto health = Endless<MaxHealthModifierSpecification>();
    health.PercentageGainValue = &gain;
    factory.CreateModifier(&hero, &champion, &health);

    HeroPowerModifier power = Endless<HeroPowerModifier>();
    power.LevelBoostPercentage = 50;
    Give(power, hero);
    Tick(2);
    EXPECT_EQ(hero.Level(), Fix(FixConst(3.4997249997686595)));
    EXPECT_EQ(hero.AttackDamage(), specification.GetLeveledAttack(hero.Level()));
    EXPECT_GT(hero.AttackDamage(), hero.AttackDamageBase());
    EXPECT_GT(champion.Status.MaxHealth, Fix(1240))
        << "2.5 levels give 25 % more than 1000, although this modifier is older than the hero's new level.";
    EXPECT_THROW(Give(power, champion), Base::InvalidCastException) << "Only heroes can gain parts of a level.";
}

}
