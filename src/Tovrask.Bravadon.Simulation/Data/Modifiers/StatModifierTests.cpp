#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using FixedPoint::FixConst;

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

// Modifiers use different constants for 0.01, which changes the last bits of their results. Replays depend on these
// bits, so the test expects exact values.
TEST_F(StatModifierTest, ChangeTheStatusForOneTickAtATime)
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

    const std::tuple<const char*, const ModifierSpecificationBase*, int, Fix ChampionStatus::*, FixConst> cases[] = {
        {"attack rate", &rate, 1, &ChampionStatus::AttackRatePerSecond, 1.499725341796875},
        {"two attack boosts are both relative to the base value", &attack, 2, &ChampionStatus::Attack,
            119.989013671875},
        {"defense", &defense, 1, &ChampionStatus::Defense, 79.97802734375},
        {"defense, absolute", &absoluteDefense, 1, &ChampionStatus::Defense, 140},
        {"slower", &slower, 1, &ChampionStatus::Speed, 1.6002197265625},
        {"the speed is never negative", &standing, 1, &ChampionStatus::Speed, 0},
        {"accuracy", &accuracy, 1, &ChampionStatus::AccuracyChancePercentage, 120},
        {"dodge", &dodge, 1, &ChampionStatus::DodgeChancePercentage, 20},
        {"critical hits", &critical, 2, &ChampionStatus::CriticalHitChancePercentage, 40},
        {"critical damage replaces the old value", &criticalDamage, 2,
            &ChampionStatus::CriticalHitDamageBoostPercentage, 150},
        {"mana replaces the old value, with a factor", &mana, 2, &ChampionStatus::ManaRegenerationBonusPercentage,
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
        EXPECT_EQ(champion.Health == 600, isLater);
        Tick(3);
        EXPECT_EQ(champion.Health, Fix(FixConst(719.93408203125)));
        EXPECT_EQ(champion.Status.MaxHealth, Fix(FixConst(1199.89013671875)));
        given.Destroy(data, factory);
        Tick();
    }
}

TEST_F(StatModifierTest, ChangeTheDamageOfAHit)
{
    auto boost = With(&DamageDealtModifierSpecification::DamageBoostPercentage, 50);
    boost.OnlyAutoAttack = true;
    DamageModifierSpecification shield;
    shield.DamageTakenReductionPercentage = 30;
    DamageModifierSpecification backShield = shield;
    AngleOfAttackSpecification fromBehind;
    fromBehind.FromBehind = true;
    backShield.AngleOfDefenseSpecification = &fromBehind;
    const DamageModifierSpecification nothing;
    champion.AssignEnemy(&enemy); // Both champions look in the same direction, so the enemy attacks from behind.
    enemy.AssignEnemy(&champion);

    const std::tuple<const char*, const ModifierSpecificationBase*, bool, bool, FixConst> cases[] = {
        {"more is dealt", &boost, true, true, 149.9725341796875},
        {"by auto attacks only", &boost, true, false, 100},
        {"less is received", &shield, false, true, 69.96002197265625},
        {"from behind", &backShield, false, true, 69.96002197265625},
        {"a change of 0 percent loses a little", &nothing, false, true, 99.945068359375},
    };
    for (const auto& [name, modifier, isDealing, isAutoAttack, expected] : cases)
    {
        Damage damage{.Instigator = &enemy, .Target = &champion, .Amount = 100, .IsAutoAttack = isAutoAttack};
        if (isDealing)
            modifier->OnBeforeDealingDamage(damage, data, factory);
        else
            modifier->OnBeforeReceivingDamage(damage, data, factory);
        EXPECT_EQ(damage.Amount, Fix(expected)) << name;
    }

    enemy.Transform->Forward = -FixVec2::UnitY;
    Damage damage{.Instigator = &enemy, .Target = &champion, .Amount = 100};
    backShield.OnBeforeReceivingDamage(damage, data, factory);
    EXPECT_EQ(damage.Amount, Fix(100)) << "The attack comes from the front.";
}

TEST_F(StatModifierTest, ActAroundAttacks)
{
    AttackCooldownModifierSpecification tired;
    tired.CooldownGainPercentage = 50;
    champion.RemainingAttackCooldownInSeconds = 1;
    tired.OnAfterAttack(Give(tired, champion), data, factory);
    EXPECT_EQ(champion.RemainingAttackCooldownInSeconds, Fix(FixConst(1.499725341796875)));

    CriticalAttackModifierSpecification lucky;
    lucky.ProbabilityPercentage = 100;
    lucky.AttackPercentageGain = 50;
    lucky.OnBeforeAttack(Give(lucky, champion), data, factory);
    EXPECT_EQ(champion.Status.Attack, Fix(FixConst(149.97100830078125)));
}

TEST_F(StatModifierTest, HeroesGainPartsOfALevel)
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
    EXPECT_GT(champion.Status.MaxHealth, Fix(124))
        << "The army also becomes stronger, in whatever order the modifiers came.";
    EXPECT_THROW(Give(power, champion), Base::InvalidCastException);
}

}
