/*
 * Tests modifiers that change the stats, health, damage, cooldown or level of champions and
 * heroes. Lasting changes are given to a receiver and checked after some ticks, often through
 * ExpectChange, which also checks that the stat returns to its old value. Modifiers that act on a
 * single hit or attack are tested by calling their hook directly. Apart from the last test, the
 * numbers are compared exactly, so even reordering multiplications in the tested code can make a
 * test fail.
 */
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using FixedPoint::FixConst;

// Holds the hero data as fields, because the hero and its specification only keep pointers to
// them.
struct StatModifierTest : EffectTest
{
    HeroLevelMultipliersSpecification heroLevels;
    HeroSpecification heroSpecification;

    StatModifierTest()
    {
        // With these numbers a hero has an attack of 100 at level 1 and 120 at level 3.
        heroLevels.AttackPercentageGain = 10;
        heroLevels.HealthMultiplier = {1};
        heroSpecification.InitialAttack = 100;
        heroSpecification.LevelMultipliers = &heroLevels;
    }

    // The compiler derives the modifier type from the member pointer, so the member must be
    // declared in that type itself and not in a base. It must also be a pointer to a
    // PercentageModifierValue; gains stored as plain numbers have to be set by hand.
    template<class Modifier>
    Modifier With(const PercentageModifierValue* Modifier::*gain, int value)
    {
        Modifier modifier = Endless<Modifier>();
        modifier.*gain = Value(value);
        return modifier;
    }

    // Gives the champion `count` of these modifiers. The modifiers must change the stat until they end.
    // Some values differ slightly from a round number, because each multiplication of fixed-point numbers loses the
    // last bits. Replays depend on these bits, so the tests expect exact values.
    void ExpectChange(const char* rule, const ModifierSpecificationBase& modifier, Fix ChampionStatus::*stat,
        FixConst from, FixConst to, int count = 1)
    {
        // The base value is set and not the current one, because the current status is worked out
        // from the base during the ticks.
        champion.BaseStatus.*stat = from;
        std::vector<ModifierComponent*> modifiers;
        // Each round creates a separate component from the same specification, which is how equal
        // modifiers are combined.
        for (int i = 0; i < count; ++i)
            modifiers.push_back(&Give(modifier, champion));
        Tick(3); // The change must not grow with each tick.
        EXPECT_EQ(champion.Status.*stat, Fix(to)) << rule;

        for (ModifierComponent* each : modifiers)
            each->Destroy(data, factory);
        // The status is rebuilt in a tick, so the old value is expected only after this one.
        Tick();
        EXPECT_EQ(champion.Status.*stat, Fix(from)) << rule;
    }

    // Returns the damage that is left if `enemy` attacks the champion.
    Fix Reduce(int amount, const DamageModifierSpecification& shield)
    {
        // The hook changes this Damage in place. No attack takes place, so the result shows the
        // effect of the shield alone.
        Damage damage{.Instigator = &enemy, .Target = &champion, .Amount = amount};
        shield.OnBeforeReceivingDamage(damage, data, factory);
        return damage.Amount;
    }

    // The specification is assigned before the level and the status, so that both are based on the
    // fixture's numbers.
    HeroComponent& AddHeroOfLevel(int level)
    {
        HeroComponent& hero = AddHero(bottom);
        hero.Specification = &heroSpecification;
        hero.SetHeroLevel(level);
        hero.ResetStatus();
        return hero;
    }
};

}

TEST_F(StatModifierTest, AModifierChangesAStatUntilItEnds)
{
    ExpectChange("50 % more attacks", With(&AttackSpeedModifierSpecification::PercentageGainValue, 50),
        &ChampionStatus::AttackRatePerSecond, /*from=*/1, /*to=*/1.499725341796875);
    // The result lies above 1.6, because the reduction itself is rounded: about 0.39978 is taken
    // away instead of 0.4.
    ExpectChange("20 % less speed", With(&SpeedModifierSpecification::SpeedBoostPercentage, -20),
        &ChampionStatus::Speed, /*from=*/2, /*to=*/1.6002197265625);
    // Without a lower limit, 2 less 150 % would be -1.
    ExpectChange("The speed is never negative.", With(&SpeedModifierSpecification::SpeedBoostPercentage, -150),
        &ChampionStatus::Speed, /*from=*/2, /*to=*/0);

    // The same modifier is used in both ways. As a percentage, 100 doubles 40 to almost 80; as an
    // absolute value it gives 40 + 100 = 140. The addition is exact, because it needs no
    // multiplication by a percentage.
    auto defense = With(&DefenseModifierSpecification::ValueModifier, 100);
    ExpectChange("100 % more defense", defense, &ChampionStatus::Defense, /*from=*/40, /*to=*/79.97802734375);
    defense.UseAbsoluteValue = true;
    ExpectChange("100 points more defense", defense, &ChampionStatus::Defense, /*from=*/40, /*to=*/140);

    // These stats are percentages. Their modifiers add points.
    ExpectChange("20 points more accuracy", With(&AccuracyModifierSpecification::PercentageGainValue, 20),
        &ChampionStatus::AccuracyChancePercentage, /*from=*/100, /*to=*/120);
    ExpectChange("20 points more chance to dodge", With(&DodgeModifierSpecification::PercentageGainValue, 20),
        &ChampionStatus::DodgeChancePercentage, /*from=*/0, /*to=*/20);
    // This gain is a plain number and not a pointer to a value, so With cannot set it.
    auto ignoredDefense = Endless<DropEnemyDefenseModifierSpecification>();
    ignoredDefense.DropEnemyDefenseGainPercentage = 15;
    ExpectChange("15 points more of the enemy's defense are ignored", ignoredDefense,
        &ChampionStatus::DropEnemyDefensePercentage, /*from=*/0, /*to=*/15);
}

TEST_F(StatModifierTest, TwoEqualModifiersAreCombined)
{
    // Both gains refer to the base: 100 + 10 + 10 is 120. If the second one built on the first,
    // the result would be near 121.
    ExpectChange("twice 10 % of the base attack", With(&AttackModifierSpecification::PercentageGainValue, 10),
        &ChampionStatus::Attack, /*from=*/100, /*to=*/119.989013671875, /*count=*/2);
    ExpectChange("The chances of critical hits add up.",
        With(&CriticalHitModifierSpecification::PercentageGainValue, 20), &ChampionStatus::CriticalHitChancePercentage,
        /*from=*/0, /*to=*/40, /*count=*/2);
    // The result is 150 however many of these modifiers are given, so they neither add up nor
    // multiply.
    ExpectChange("Each modifier replaces the old damage of critical hits.",
        With(&CriticalHitDamageBoostModifierSpecification::DamageBoost, 150),
        &ChampionStatus::CriticalHitDamageBoostPercentage, /*from=*/100, /*to=*/150, /*count=*/2);
    // The second boost also applies to the first: 20 plus 20 % of 20 is 24.
    ExpectChange("Two mana boosts of 20 % give 24 %, not 40 %.",
        With(&ManaRegenerationBoostModifierSpecification::PercentageModifierValue, 20),
        &ChampionStatus::ManaRegenerationBonusPercentage, /*from=*/0, /*to=*/23.99993896484375, /*count=*/2);
}

TEST_F(StatModifierTest, OnlySlowerChampionsShowASlowDown)
{
    const auto faster = With(&SpeedModifierSpecification::SpeedBoostPercentage, 20);
    const auto slower = With(&SpeedModifierSpecification::SpeedBoostPercentage, -20);
    // A speed that is cut down to 0 must still show the effect.
    const auto standing = With(&SpeedModifierSpecification::SpeedBoostPercentage, -150);
    const auto slowerAttacks = With(&AttackSpeedModifierSpecification::PercentageGainValue, -20);
    // The table stores addresses, so the modifiers above must be named variables that outlive the
    // loop.
    const std::tuple<const char*, const ModifierSpecificationBase*, bool> cases[] = {
        {"faster", &faster, false},
        {"slower", &slower, true},
        {"standing", &standing, true},
        {"attacks more slowly, but walks as before", &slowerAttacks, false},
    };
    for (const auto& [name, modifier, isVisible] : cases)
    {
        ModifierComponent& given = Give(*modifier, champion);
        Tick();
        EXPECT_EQ(champion.Status.HasVisibleEffect(StatusEffects::SlowDown), isVisible) << name;

        // Each modifier must be gone before the next case, or its slow-down would show up there
        // too.
        given.Destroy(data, factory);
        Tick();
        EXPECT_FALSE(champion.Status.HasVisibleEffect(StatusEffects::SlowDown)) << name;
    }
}

TEST_F(StatModifierTest, HealthGrowsOnceWithItsMaximum)
{
    // Exact, because replays depend on the rounding.
    constexpr FixConst almost720 = 719.93408203125;
    // The maximum grows from 1000 to almost 1200, and the health by the same 20 %, from 600 to
    // almost 720. The champion keeps 60 % of its maximum and does not simply receive the 200 new
    // points.
    constexpr FixConst almost1200 = 1199.89013671875;
    // The current maximum is set as well, because the health already grows when the modifier is
    // given, before a tick could bring the status up to date.
    champion.BaseStatus.MaxHealth = champion.Status.MaxHealth = 1000;
    champion.Health = 600;

    const auto modifier = With(&MaxHealthModifierSpecification::PercentageGainValue, 20);
    Give(modifier, champion);
    EXPECT_EQ(champion.Health, Fix(almost720));
    // A second increase would raise the health to about 864.
    Tick(3);
    EXPECT_EQ(champion.Health, Fix(almost720)) << "The health does not grow with each tick.";
    EXPECT_EQ(champion.Status.MaxHealth, Fix(almost1200));
}

TEST_F(StatModifierTest, HealthCanWaitForTheFirstUpdateToGrow)
{
    // Exact, because replays depend on the rounding.
    constexpr FixConst almost720 = 719.93408203125;
    constexpr FixConst almost1200 = 1199.89013671875;
    champion.BaseStatus.MaxHealth = champion.Status.MaxHealth = 1000;
    champion.Health = 600;

    auto modifier = With(&MaxHealthModifierSpecification::PercentageGainValue, 20);
    // Moves the growth of the health from the creation of the modifier to its first update.
    modifier.RefillHealthOnFirstUpdate = true;
    Give(modifier, champion);
    // Creation alone must leave the health as it was, in contrast to the test above.
    EXPECT_EQ(champion.Health, Fix(600));
    Tick(3);
    EXPECT_EQ(champion.Health, Fix(almost720)) << "Only the first of these updates increases the health.";
    EXPECT_EQ(champion.Status.MaxHealth, Fix(almost1200));
}

TEST_F(StatModifierTest, DamageBoostsCanBeLimitedToAutoAttacks)
{
    auto boost = With(&DamageDealtModifierSpecification::DamageBoostPercentage, 50);
    boost.OnlyAutoAttack = true;
    Damage autoAttack{.Instigator = &enemy, .Target = &champion, .Amount = 100, .IsAutoAttack = true};
    boost.OnBeforeDealingDamage(autoAttack, data, factory);
    constexpr FixConst almost150 = 149.9725341796875; // exact, because replays depend on the rounding
    EXPECT_EQ(autoAttack.Amount, Fix(almost150));

    // IsAutoAttack is left at its default here. The result must be exactly 100, which shows that
    // the amount was not even multiplied, since that could lose some bits.
    Damage otherDamage{.Instigator = &enemy, .Target = &champion, .Amount = 100};
    boost.OnBeforeDealingDamage(otherDamage, data, factory);
    EXPECT_EQ(otherDamage.Amount, Fix(100));
}

TEST_F(StatModifierTest, ShieldsReduceReceivedDamage)
{
    DamageModifierSpecification shield;
    shield.DamageTakenReductionPercentage = 30;
    constexpr FixConst almost70 = 69.96002197265625; // exact, because replays depend on the rounding
    EXPECT_EQ(Reduce(100, shield), Fix(almost70));

    // The hook still multiplies when the reduction is 0, so a shield without effect is not the
    // same as no shield.
    shield.DamageTakenReductionPercentage = 0;
    constexpr FixConst almost100 = 99.945068359375;
    EXPECT_EQ(Reduce(100, shield), Fix(almost100)) << "Even a reduction of 0 % loses a little by rounding.";
}

TEST_F(StatModifierTest, ShieldsCanProtectOnlyTheBack)
{
    AngleOfAttackSpecification fromBehind;
    fromBehind.FromBehind = true;
    DamageModifierSpecification shield;
    shield.DamageTakenReductionPercentage = 30;
    shield.AngleOfDefenseSpecification = &fromBehind;
    enemy.AssignEnemy(&champion);

    // Both look in the same direction, so the enemy faces the champion's back. Only the directions
    // are changed between the two cases, not the positions.
    enemy.Transform->Forward = champion.Transform->Forward;
    constexpr FixConst almost70 = 69.96002197265625; // exact, because replays depend on the rounding
    EXPECT_EQ(Reduce(100, shield), Fix(almost70)) << "The enemy looks at the champion's back.";

    // Exactly 100 shows that the shield was skipped: a reduction of 0 % would give about 99.945.
    enemy.Transform->Forward = -champion.Transform->Forward;
    EXPECT_EQ(Reduce(100, shield), Fix(100)) << "The enemy looks at the champion's face.";
}

TEST_F(StatModifierTest, AnAttackCanProlongItsCooldown)
{
    AttackCooldownModifierSpecification tired;
    tired.CooldownGainPercentage = 50;
    // The cooldown must be running before the hook is called, because the gain is a share of the
    // remaining time: 1 second becomes almost 1.5.
    champion.RemainingAttackCooldownInSeconds = 1;
    tired.OnAfterAttack(Give(tired, champion), data, factory);
    constexpr FixConst almostOneAndAHalf = 1.499725341796875; // exact, because replays depend on the rounding
    EXPECT_EQ(champion.RemainingAttackCooldownInSeconds, Fix(almostOneAndAHalf));
}

TEST_F(StatModifierTest, ACriticalAttackIsStronger)
{
    // No tick comes before the check, so the current attack must be set together with the base.
    champion.BaseStatus.Attack = champion.Status.Attack = 100;
    CriticalAttackModifierSpecification critical;
    // A probability of 100 makes the outcome certain, so the test does not depend on random
    // numbers.
    critical.ProbabilityPercentage = 100;
    critical.AttackPercentageGain = 50;
    critical.OnBeforeAttack(Give(critical, champion), data, factory);
    constexpr FixConst almost150 = 149.97100830078125; // exact, because replays depend on the rounding
    EXPECT_EQ(champion.Status.Attack, Fix(almost150));
}

TEST_F(StatModifierTest, AHeroCanGainHalfALevel)
{
    auto power = Endless<HeroPowerModifier>();
    // The percentage refers to one level and not to the hero's current level: level 3 becomes 3.5,
    // not 4.5.
    power.LevelBoostPercentage = 50; // half a level
    HeroComponent& hero = AddHeroOfLevel(3);
    Give(power, hero);
    Tick(2);

    // Exact, because replays depend on the rounding.
    constexpr FixConst almostThreeAndAHalf = 3.4997249997686595;
    // Level 3.5 is 2.5 levels above the first, so the attack is 100 plus 25 %, less the rounding.
    constexpr FixConst almost125 = 124.98321533203125;
    EXPECT_EQ(hero.Level(), Fix(almostThreeAndAHalf));
    EXPECT_EQ(hero.AttackDamage(), Fix(almost125)) << "Each level above the first adds 10 % to an attack of 100.";
}

TEST_F(StatModifierTest, AChampionCannotGainThePowerOfAHero)
{
    const auto power = Endless<HeroPowerModifier>();
    // The receiver's type already matters when the modifier is given, so the exception comes
    // before any tick.
    EXPECT_THROW(Give(power, champion), Base::InvalidCastException);
}

TEST_F(StatModifierTest, BonusesFollowTheLevelOfTheHero)
{
    HeroComponent& hero = AddHeroOfLevel(3);

    // The champion gets 10 % more health for each level of the hero above the first.
    const HeroLevelCountValueModifier levelCount;
    // The multiplier 10 is applied to the levels above the first. At level 3 that gives 20 %, and
    // at level 3.5 it gives 25 %.
    PercentageModifierValue gain;
    gain.MultiplicationValue = 10;
    gain.ValueModifiers = {&levelCount};
    auto health = Endless<MaxHealthModifierSpecification>();
    health.PercentageGainValue = &gain;
    champion.BaseStatus.MaxHealth = 1000;
    // Created through the factory, because the instigator has to be the hero whose levels are
    // counted, while the champion receives the health.
    factory.CreateModifier(&hero, &champion, &health);

    HeroPowerModifier power = Endless<HeroPowerModifier>();
    power.LevelBoostPercentage = 50; // half a level
    // The hero gains the half level after the champion has received its bonus, so the test fails
    // if the bonus is worked out only once: the maximum would stay near 1200.
    Give(power, hero);
    Tick(2);
    // A tolerance of 1 covers the rounding of several multiplications, but is far too small to
    // accept 1200.
    EXPECT_NEAR(champion.Status.MaxHealth.AsDoubleUnsafe(), 1250, 1)
        << "The hero has level 3.5 now, so the champion gets 25 % more.";
}

}
