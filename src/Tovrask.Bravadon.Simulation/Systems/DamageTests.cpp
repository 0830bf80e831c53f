#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/DelaySystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/StatisticsSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct DamageTest : BattleTest
{
    ChampionComponent& attacker = Add(3, 3, bottom);
    ChampionComponent& target = Add(3, 4, top);
    int deaths = 0;
    int minionDeaths = 0;

    DamageTest()
    {
        signals.OnChampionDied.Add(this, &DamageTest::CountDeath);
        signals.OnMinionDied.Add(this, &DamageTest::CountMinionDeath);
    }

    void CountDeath(ChampionComponent&) { ++deaths; }
    void CountMinionDeath(ChampionComponent&) { ++minionDeaths; }

    Damage MakeDamage(Fix amount) { return {.Instigator = &attacker, .Target = &target, .Amount = amount}; }
    void Hit(Fix amount) { data.DamageSystem->ApplyDamage({.Damage = MakeDamage(amount)}); }
    // A champion's regular attack, not an ability.
    void HitByAutoAttack(Fix amount)
    {
        Damage damage = MakeDamage(amount);
        damage.IsAutoAttack = true;
        data.DamageSystem->ApplyDamage({.Damage = damage});
    }
};

struct AddToDealtAndDoubleReceivedDamage : ModifierOf<AddToDealtAndDoubleReceivedDamage>
{
    void OnBeforeDealingDamage(Damage& damage, SimulationSystemData&, EntityFactory&) const override
    {
        damage.Amount += 1;
    }
    void OnBeforeReceivingDamage(Damage& damage, SimulationSystemData&, EntityFactory&) const override
    {
        damage.Amount *= 2;
    }
};

struct Idle : ModifierOf<Idle>
{
};

// Half of the damage heals the allies of the champion that causes it.
struct HealOnDamageTest : DamageTest
{
    const AllAlliesReceiver allies;
    PercentageModifierValue half;
    HealOnDamageModifierSpecification heal;
    const std::vector<const AfterDamageModifier*> modifiers = {&heal};
    ChampionComponent& ally = Add(0, 0, bottom);

    HealOnDamageTest()
    {
        half.BaseValue = 50;
        heal.Receiver = &allies;
        heal.PercentageGainValue = &half;
        attacker.Health = ally.Health = 10;
    }
};

}

// The damage is multiplied by 100 / (100 + defense).
TEST_F(DamageTest, DefenseReducesDamage)
{
    struct Case
    {
        const char* name;
        int defense = 0;
        int ignoredDefensePercentage = 0;
        FixedPoint::FixConst damage; // exact, because stored battles depend on its rounding
        bool isBlocked = false;
    };
    const Case cases[] = {
        {.name = "no defense, full damage", .damage = 100},
        {.name = "a defense of 25 takes a fifth: 80 is left",
            .defense = 25,
            .damage = 79.998779296875,
            .isBlocked = true},
        {.name = "the attacker ignores half of the defense: 100 / 120 is left",
            .defense = 40,
            .ignoredDefensePercentage = 50,
            .damage = 83.3251953125,
            .isBlocked = true},
        {.name = "the attacker ignores twice the defense: -40 is left and adds damage, 100 / 60",
            .defense = 40,
            .ignoredDefensePercentage = 200,
            .damage = 166.5435791015625},
        {.name = "a divisor of zero causes no damage", .defense = -100, .damage = 0},
    };
    for (const Case& test : cases)
    {
        target.Health = 1000;
        target.Status.Defense = test.defense;
        attacker.Status.DropEnemyDefensePercentage = test.ignoredDefensePercentage;
        data.EcsWorld.EndFrame();
        Hit(100);
        EXPECT_EQ(Fix(1000) - target.Health, Fix(test.damage)) << test.name;
        EXPECT_EQ(Count<DamageBlockedEventComponent>(), test.isBlocked) << test.name;
    }
}

// All later random numbers of the battle depend on how many random numbers a hit draws. A chance of 100 % or 0 % needs
// no random number.
TEST_F(DamageTest, HitsDrawAFixedNumberOfRandomNumbers)
{
    struct Case
    {
        const char* name;
        int accuracy = 100;
        int hitChance = 100;
        int dodgeChance = 0;
        bool isDead = false;
        int draws = 0;
    };
    const Case cases[] = {
        {.name = "all results are certain", .draws = 0},
        {.name = "a missed hit also needs the number for dodging", .hitChance = 1, .dodgeChance = 50, .draws = 2},
        {.name = "after a failed check of the accuracy, nothing else is checked",
            .accuracy = 1,
            .hitChance = 50,
            .dodgeChance = 50,
            .draws = 1},
        {.name = "a dead target needs only the number for the accuracy",
            .accuracy = 50,
            .hitChance = 50,
            .dodgeChance = 50,
            .isDead = true,
            .draws = 1},
    };
    for (const Case& test : cases)
    {
        attacker.Status.AccuracyChancePercentage = test.accuracy;
        attacker.Status.HitChancePercentage = test.hitChance;
        target.Status.DodgeChancePercentage = test.dodgeChance;
        target.Health = test.isDead ? 0 : 100;
        EXPECT_EQ(CountRandomNumbers([this] { HitByAutoAttack(1); }), test.draws) << test.name;
    }
}

TEST_F(DamageTest, ModifiersChangeDamageInTheirOrder)
{
    const AddToDealtAndDoubleReceivedDamage change;
    factory.CreateModifier(&attacker, /*receiver=*/&attacker, &change);
    factory.CreateModifier(&attacker, /*receiver=*/&target, &change);
    constexpr int changedDamage = (10 + 1) * 2;
    Hit(10);
    EXPECT_EQ(target.Health, Fix(100 - changedDamage))
        << "The attacker's modifier adds 1, then the target's modifier doubles the damage.";

    Damage toItself = MakeDamage(10);
    toItself.Instigator = &target;
    data.DamageSystem->ApplyDamage({.Damage = toItself});
    EXPECT_EQ(target.Health, Fix(100 - 2 * changedDamage))
        << "If the target hits itself, its modifier also adds 1 before it doubles the damage.";
}

// All later random numbers of the battle depend on these draws.
TEST_F(DamageTest, ModifiersWithoutEffectAlsoDrawTheirChance)
{
    ChanceChampionConditionSpecification chance;
    chance.ChancePercentage = 50;
    Idle idle;
    idle.Conditions.push_back(&chance);
    factory.CreateModifier(&attacker, &attacker, &idle);
    EXPECT_EQ(CountRandomNumbers([this] { Hit(10); }), 2) << "one before the damage, one after the damage";
}

TEST_F(DamageTest, ReportsEachDeathOnce)
{
    Hit(100);
    EXPECT_TRUE(target.WasKilled);
    Hit(100);
    data.DeathHandler->UpdateChampionDeath(target);
    EXPECT_EQ(deaths, 1);
}

TEST_F(DamageTest, DeathsOfMinionsAreReportedSeparately)
{
    ChampionSpecification wolf = knight;
    wolf.IsMinion = true;
    ChampionComponent& minion = Add(0, 0, top, wolf);
    minion.Health = 0;
    data.DeathHandler->UpdateChampionDeath(minion);
    EXPECT_EQ(minionDeaths, 1);
    EXPECT_EQ(deaths, 0);
}

TEST_F(DamageTest, AReplacedChampionReportsNoDeath)
{
    target.Health = 0;
    target.Replaced = true;
    data.DeathHandler->UpdateChampionDeath(target);
    EXPECT_EQ(deaths, 0) << "The champion lives on as its replacement.";
}

TEST_F(DamageTest, UndyingChampionsKeepTheSmallestHealth)
{
    target.Status.AddEffect(StatusEffects::Undying);
    Hit(500);
    EXPECT_EQ(target.Health, Fix::Epsilon);
    data.HealthHandler->HealChampion(&attacker, target, 50);
    EXPECT_EQ(target.Health, Fix::Epsilon) << "Healing has no effect.";
    EXPECT_EQ(deaths, 0);
}

TEST_F(DamageTest, AResurrectionMakesHealingPossibleAgain)
{
    target.Status.AddEffect(StatusEffects::Undying);
    Hit(500);
    target.Status.AddEffect(StatusEffects::Resurrect);
    data.HealthHandler->HealChampion(&attacker, target, 50);
    EXPECT_NEAR(target.Health.AsDoubleUnsafe(), 50, 0.1);
    EXPECT_EQ(deaths, 0);
}

TEST_F(DamageTest, DamageWithoutInstigatorKillsToo)
{
    const Idle rewardOfTheKiller;
    const DamageHit::ModifierList onKill = {&rewardOfTheKiller};
    data.DamageSystem->ApplyDamage({.Damage = {.Target = &target, .Amount = 200}, .OnKillModifiers = &onKill});
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(Count<ModifierComponent>(), 0) << "There is no killer that could get the modifier.";
}

TEST_F(DamageTest, HealingHasAFixedRounding)
{
    target.Status.MaxHealth = 1000;
    target.Health = 100;
    data.HealthHandler->HealChampion(&attacker, target, 100);
    const Fix almost100 = Fix::FromRaw(429025000000); // 99.89; stored battles depend on the exact rounding.
    EXPECT_EQ(target.Health, 100 + almost100);
}

TEST_F(DamageTest, HealingIsReported)
{
    target.Health = 50;
    data.HealthHandler->HealChampion(&attacker, target, 10);
    EXPECT_EQ(Count<HealthGainEventComponent>(), 1);
}

TEST_F(DamageTest, NegativeHealingChangesNothing)
{
    data.HealthHandler->HealChampion(&attacker, target, -50);
    EXPECT_EQ(target.Health, Fix(100));
    EXPECT_EQ(Count<HealthGainEventComponent>(), 0);
}

TEST_F(DamageTest, AttackersHealByAShareOfTheirDamage)
{
    attacker.Health = 50;
    attacker.Status.HealDamageDonePercentage = 20;
    Hit(100);
    EXPECT_NEAR(attacker.Health.AsDoubleUnsafe(), 50 + 20, 0.1);
}

TEST_F(DamageTest, AbilitiesGiveManaOnlyToTheirTarget)
{
    battleSpecification.ManaOnDealDamage = battleSpecification.ManaOnReceiveDamage = 1; // for each point of damage
    battleSpecification.MaxManaGainOnDealDamage = battleSpecification.MaxManaGainOnReceiveDamage = 100;
    Hit(5);
    EXPECT_EQ(attacker.Mana, Fix(0));
    EXPECT_EQ(target.Mana, Fix(5));
}

TEST_F(DamageTest, ManaIsLimitedForEachHit)
{
    battleSpecification.ManaOnDealDamage = battleSpecification.ManaOnReceiveDamage = 1; // for each point of damage
    battleSpecification.MaxManaGainOnDealDamage = 10;
    battleSpecification.MaxManaGainOnReceiveDamage = 20;
    HitByAutoAttack(30);
    EXPECT_EQ(attacker.Mana, Fix(10));
    EXPECT_EQ(target.Mana, Fix(20));
    HitByAutoAttack(30);
    EXPECT_EQ(attacker.Mana, Fix(10 + 10));
    EXPECT_EQ(target.Mana, Fix(20 + 20));
}

TEST_F(DamageTest, FrozenChampionsGetNoMana)
{
    battleSpecification.ManaOnDealDamage = battleSpecification.ManaOnReceiveDamage = 1; // for each point of damage
    battleSpecification.MaxManaGainOnDealDamage = battleSpecification.MaxManaGainOnReceiveDamage = 100;
    target.Status.AddEffect(StatusEffects::Freeze);
    HitByAutoAttack(5);
    EXPECT_EQ(target.Mana, Fix(0));
    EXPECT_EQ(attacker.Mana, Fix(5)) << "The attacker is not frozen.";
}

TEST_F(HealOnDamageTest, EveryAllyGetsTheWholeShare)
{
    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(80), .AfterDamageModifiers = &modifiers});
    for (const ChampionComponent* healed : {&attacker, &ally})
        EXPECT_NEAR(healed->Health.AsDoubleUnsafe(), 10 + 80 / 2, 0.1);
}

TEST_F(HealOnDamageTest, DamageWithoutInstigatorHealsNobody)
{
    data.DamageSystem->ApplyDamage({.Damage = {.Target = &target, .Amount = 80}, .AfterDamageModifiers = &modifiers});
    EXPECT_EQ(target.Health, Fix(100 - 80));
    for (const ChampionComponent* champion : {&attacker, &ally})
        EXPECT_EQ(champion->Health, Fix(10));
}

TEST_F(DamageTest, EveryAllyGetsTheWholeStolenAmount)
{
    const AllAlliesReceiver allies;
    StatusStealModifierSpecification steal;
    steal.Receiver = &allies;
    steal.ManaSteal = SingleFix::_0_25;
    steal.DamageToHealth = SingleFix::_0_5;
    const std::vector<const AfterDamageModifier*> modifiers = {&steal};
    ChampionComponent& ally = Add(0, 0, bottom);
    attacker.Health = ally.Health = 10;
    target.Mana = 80;

    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(20), .AfterDamageModifiers = &modifiers});
    EXPECT_EQ(target.Mana, Fix(80 - 20)) << "The target loses a quarter of its mana, and only once.";
    for (const ChampionComponent* thief : {&attacker, &ally})
    {
        EXPECT_EQ(thief->Mana, Fix(20));
        EXPECT_NEAR(thief->Health.AsDoubleUnsafe(), 10 + 20 / 2, 0.1) << "Half of the damage becomes health.";
    }
}

TEST_F(DamageTest, DelayedDamageArrivesAfterItsDelay)
{
    DelaySystem delays{data, signals, factory};
    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(10), .DamageDelay = SingleFix::_0_1});
    EXPECT_EQ(target.AttacksReceivedCount, 0);
    for (int tick = 0; tick < 6; ++tick) // Because of rounding, six ticks are a little less than a tenth of a second.
        delays.Run();
    EXPECT_EQ(target.Health, Fix(100));
    delays.Run();
    EXPECT_EQ(target.Health, Fix(100 - 10));
    EXPECT_EQ(Count<DelayedDamageComponent>(), 0);
}

TEST_F(DamageTest, DelayedDamageIsRemovedWithItsTarget)
{
    DelaySystem delays{data, signals, factory};
    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(10), .DamageDelay = 5});
    EXPECT_EQ(Count<DelayedDamageComponent>(), 1);
    target.Health = 0;
    delays.Run();
    EXPECT_EQ(Count<DelayedDamageComponent>(), 0);
}

TEST_F(DamageTest, StatisticsCountWholePoints)
{
    StatisticsSystem statistics{data, signals, factory};
    Hit(FixedPoint::FixConst(12.9));
    statistics.Run();
    EXPECT_EQ(attacker.Statistics->TotalDamageDealt, 12);
    EXPECT_EQ(attacker.Statistics->AbilityDamage, 12);
    EXPECT_EQ(target.Statistics->ReceivedDamage, 12);
}

TEST_F(DamageTest, StatisticsSeparateAttacksAbilitiesAndHealing)
{
    StatisticsSystem statistics{data, signals, factory};
    Hit(30); // by an ability
    HitByAutoAttack(20);
    data.HealthHandler->HealChampion(&attacker, target, FixedPoint::FixConst(10.5));
    statistics.Run();
    EXPECT_EQ(attacker.Statistics->AbilityDamage, 30);
    EXPECT_EQ(attacker.Statistics->AutoAttackDamage, 20);
    EXPECT_EQ(attacker.Statistics->TotalDamageDealt, 30 + 20);
    EXPECT_EQ(attacker.Statistics->HealingDone, 10) << "Only whole points count.";
}

TEST_F(DamageTest, StatisticsCountDamageAndHealingOfHeroes)
{
    StatisticsSystem statistics{data, signals, factory};
    HeroStatisticsComponent heroStatistics;
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    hero.Statistics = &heroStatistics;
    data.DamageSystem->ApplyDamage({.Damage = {.Instigator = &hero, .Target = &target, .Amount = 30}});
    data.HealthHandler->HealChampion(&hero, target, FixedPoint::FixConst(10.5));
    statistics.Run();
    EXPECT_EQ(heroStatistics.TotalDamageDealt, 30);
    EXPECT_EQ(heroStatistics.HealingDone, 10) << "Only whole points count.";
}

TEST_F(DamageTest, StatisticsCountTheDamageOfArtifacts)
{
    StatisticsSystem statistics{data, signals, factory};
    Hit(12);
    Damage fromArtifact = MakeDamage(3);
    fromArtifact.Instigator = &factory.CreateEntityWithSingleComponent<ArtifactComponent>();
    data.DamageSystem->ApplyDamage({.Damage = fromArtifact});
    statistics.Run();
    EXPECT_EQ(attacker.Statistics->TotalDamageDealt, 12);
    EXPECT_EQ(target.Statistics->ReceivedDamage, 12 + 3);
}

TEST_F(DamageTest, StatisticsIgnoreDamageToItself)
{
    StatisticsSystem statistics{data, signals, factory};
    Damage toItself = MakeDamage(50);
    toItself.Instigator = &target;
    data.DamageSystem->ApplyDamage({.Damage = toItself});
    statistics.Run();
    EXPECT_EQ(target.Statistics->ReceivedDamage, 50);
    EXPECT_EQ(target.Statistics->TotalDamageDealt, 0);
}

TEST_F(DamageTest, StatisticsIgnoreRemovedAttackers)
{
    StatisticsSystem statistics{data, signals, factory};
    const ChampionStatisticsComponent* memory = attacker.Statistics;
    Hit(10);
    attacker.Entity.Destroy(); // clears its statistics
    statistics.Run();

    const ChampionComponent& next = Add(0, 0, top); // does not clear the statistics again
    ASSERT_EQ(next.Statistics, memory) << "The next champion uses the same memory.";
    EXPECT_EQ(next.Statistics->TotalDamageDealt, 0);
}

}
