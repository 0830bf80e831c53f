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
};

struct Vulnerable : ModifierOf<Vulnerable>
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

struct CoinToss : ConditionSpecification
{
    bool IsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData& simulationData) const override
    {
        return simulationData.Random.IsLucky(50);
    }
    bool DrawsRandomNumbers() const override { return true; }
};

}

TEST_F(DamageTest, DefenseTakesItsShare)
{
    const std::tuple<const char*, int, int, FixedPoint::FixConst, bool> cases[] = {
        {"no defense, full damage", 0, 0, 100, false},
        {"a quarter more defense, a fifth less damage", 25, 0, 79.998779296875, true},
        {"the attacker ignores half of the defense", 40, 50, 83.3251953125, true},
        {"a defense below zero adds damage", 40, 200, 166.5435791015625, false},
        {"a divisor of zero causes no damage", -100, 0, 0, false},
    };
    for (const auto& [name, defense, drop, expected, isBlocked] : cases)
    {
        target.Health = 1000;
        target.Status.Defense = defense;
        attacker.Status.DropEnemyDefensePercentage = drop;
        data.EcsWorld.EndFrame();
        Hit(100);
        EXPECT_EQ(Fix(1000) - target.Health, Fix(expected)) << name;
        EXPECT_EQ(Count<DamageBlockedEventComponent>(), isBlocked) << name;
    }
}

// All later random numbers of the battle depend on how many random numbers a hit draws.
TEST_F(DamageTest, EachHitTakesItsDraws)
{
    const std::tuple<const char*, int, int, int, bool, int> cases[] = {
        {"certain results need no random number", 100, 100, 0, false, 0},
        {"a missed hit also needs the number for dodging", 100, 1, 50, false, 2},
        {"the accuracy comes first", 1, 50, 50, false, 1},
        {"a dead target needs only the first number", 50, 50, 50, true, 1},
    };
    for (const auto& [name, accuracy, hitChance, dodgeChance, isDead, draws] : cases)
    {
        attacker.Status.AccuracyChancePercentage = accuracy;
        attacker.Status.HitChancePercentage = hitChance;
        target.Status.DodgeChancePercentage = dodgeChance;
        target.Health = isDead ? 0 : 100;
        FixedPoint::RandomProvider expected;
        expected.SetSeed(7);
        data.Random.SetSeed(7);

        Damage damage = MakeDamage(1);
        damage.IsAutoAttack = true;
        data.DamageSystem->ApplyDamage({.Damage = damage});
        for (int i = 0; i < draws; ++i)
            expected.IsLucky(50);
        EXPECT_EQ(data.Random.GetValue(), expected.GetValue()) << name;
    }
}

TEST_F(DamageTest, ModifiersChangeItInTheirOrder)
{
    const Vulnerable vulnerable;
    factory.CreateModifier(&attacker, &attacker, &vulnerable);
    factory.CreateModifier(&attacker, &target, &vulnerable);
    Hit(10);
    EXPECT_EQ(target.Health, Fix(100 - 22))
        << "The attacker's modifier adds 1, then the target's modifier doubles the damage.";

    Damage ownFault = MakeDamage(10);
    ownFault.Instigator = &target;
    data.DamageSystem->ApplyDamage({.Damage = ownFault});
    EXPECT_EQ(target.Health, Fix(100 - 22 - 22)) << "The modifier for dealt damage comes first.";
}

TEST_F(DamageTest, AsksChancesOfModifiersThatDoNotCare)
{
    const CoinToss condition;
    Idle idle;
    idle.Conditions.push_back(&condition);
    factory.CreateModifier(&attacker, &attacker, &idle);
    FixedPoint::RandomProvider expected;
    expected.SetSeed(7);
    data.Random.SetSeed(7);
    Hit(10);
    expected.IsLucky(50); // drawn before the damage
    expected.IsLucky(50); // drawn after the damage
    EXPECT_EQ(data.Random.GetValue(), expected.GetValue());
}

TEST_F(DamageTest, ChampionsDieOnce)
{
    Hit(100);
    EXPECT_TRUE(target.WasKilled);
    Hit(100);
    data.DeathHandler->UpdateChampionDeath(target);
    EXPECT_EQ(deaths, 1);

    ChampionSpecification wolf = knight;
    wolf.IsMinion = true;
    ChampionComponent& minion = Add(0, 0, top, wolf);
    minion.Health = 0;
    data.DeathHandler->UpdateChampionDeath(minion);
    EXPECT_EQ(minionDeaths, 1);

    ChampionComponent& replaced = Add(1, 0, top);
    replaced.Replaced = true;
    data.DeathHandler->UpdateChampionDeath(replaced);
    EXPECT_EQ(deaths, 1);
}

TEST_F(DamageTest, WhoCannotDieStaysAtTheLastBitOfHealth)
{
    target.Status.AddEffect(StatusEffects::Undying, true);
    Hit(500);
    EXPECT_EQ(target.Health, Fix::Epsilon);
    data.HealthHandler->HealChampion(&attacker, target, 50);
    EXPECT_EQ(target.Health, Fix::Epsilon);

    target.Status.AddEffect(StatusEffects::Resurrect, true);
    data.HealthHandler->HealChampion(&attacker, target, 50);
    EXPECT_GT(target.Health, Fix(49));
    EXPECT_EQ(deaths, 0);
}

TEST_F(DamageTest, ComesFromNobodyToo)
{
    const DamageHit::ModifierList none;
    data.DamageSystem->ApplyDamage({.Damage = {.Target = &target, .Amount = 200}, .OnKillModifiers = &none});
    EXPECT_EQ(deaths, 1);
}

TEST_F(DamageTest, HealingHasItsOwnHundredth)
{
    target.BaseStatus.MaxHealth = target.Status.MaxHealth = 1000;
    data.HealthHandler->HealChampion(&attacker, target, 100);
    EXPECT_EQ((target.Health - 100).Raw, 429025000000);
    EXPECT_EQ(Count<HealthGainEventComponent>(), 1);

    data.HealthHandler->HealChampion(&attacker, target, -100);
    EXPECT_EQ(Count<HealthGainEventComponent>(), 1) << "The health has not changed.";

    attacker.Health = 50;
    attacker.Status.HealDamageDonePercentage = 20;
    Hit(100);
    EXPECT_GT(attacker.Health, Fix(69));
}

TEST_F(DamageTest, DamageFillsMana)
{
    battleSpecification.ManaOnDealDamage = battleSpecification.ManaOnReceiveDamage = 1;
    battleSpecification.MaxManaGainOnDealDamage = 10;
    battleSpecification.MaxManaGainOnReceiveDamage = 20;
    Hit(5);
    EXPECT_EQ(attacker.Mana, Fix(0)) << "The damage of an ability gives no mana to its champion.";
    EXPECT_EQ(target.Mana, Fix(5));

    Damage damage = MakeDamage(30);
    damage.IsAutoAttack = true;
    target.Status.AddEffect(StatusEffects::Freeze, true);
    data.DamageSystem->ApplyDamage({.Damage = damage});
    EXPECT_EQ(attacker.Mana, Fix(10)) << "The mana is limited to the maximum for one hit.";
    EXPECT_EQ(target.Mana, Fix(5)) << "A frozen champion gets no mana.";
}

TEST_F(DamageTest, HealsEveryAllyByAShare)
{
    const AllAlliesReceiver allies;
    PercentageModifierValue half;
    half.BaseValue = 50;
    HealOnDamageModifierSpecification heal;
    heal.Receiver = &allies;
    heal.PercentageGainValue = &half;
    const std::vector<const AfterDamageModifier*> modifiers = {&heal};
    ChampionComponent& ally = Add(0, 0, bottom);
    ally.Health = 10;
    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(80), .AfterDamageModifiers = &modifiers});
    EXPECT_NEAR(ally.Health.AsDoubleUnsafe(), 50, 0.1);

    data.DamageSystem->ApplyDamage({.Damage = {.Target = &target, .Amount = 10}, .AfterDamageModifiers = &modifiers});
    EXPECT_NEAR(ally.Health.AsDoubleUnsafe(), 50, 0.1) << "No champion has caused this damage, so none is healed.";
}

TEST_F(DamageTest, StealsOnceForEveryAlly)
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
    EXPECT_EQ(target.Mana, Fix(60));
    for (const ChampionComponent* thief : {&attacker, &ally})
    {
        EXPECT_EQ(thief->Mana, Fix(20));
        EXPECT_NEAR(thief->Health.AsDoubleUnsafe(), 20, 0.1);
    }
}

TEST_F(DamageTest, LandsWhenItsDelayIsOver)
{
    DelaySystem delays{data, signals, factory};
    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(10), .DamageDelay = SingleFix::_0_1});
    EXPECT_EQ(target.AttacksReceivedCount, 0);
    for (int tick = 0; tick < 6; ++tick)
        delays.Run();
    EXPECT_EQ(target.Health, Fix(100));
    delays.Run();
    EXPECT_EQ(target.Health, Fix(90));
    EXPECT_EQ(Count<DelayedDamageComponent>(), 0);

    data.DamageSystem->ApplyDamage({.Damage = MakeDamage(10), .DamageDelay = 5});
    target.Health = 0;
    delays.Run();
    EXPECT_EQ(Count<DelayedDamageComponent>(), 0) << "The delayed damage was removed with its target.";
}

TEST_F(DamageTest, IsCountedInWholePoints)
{
    StatisticsSystem statistics{data, signals, factory};
    Hit(FixedPoint::FixConst(12.9));
    Damage fromArtifact = MakeDamage(3);
    fromArtifact.Instigator = &factory.CreateEntityWithSingleComponent<ArtifactComponent>();
    data.DamageSystem->ApplyDamage({.Damage = fromArtifact});
    statistics.Run();
    EXPECT_EQ(attacker.Statistics->TotalDamageDealt, 12);
    EXPECT_EQ(attacker.Statistics->AbilityDamage, 12);
    EXPECT_EQ(target.Statistics->ReceivedDamage, 15);

    Damage toItself = MakeDamage(50);
    toItself.Instigator = &target;
    data.DamageSystem->ApplyDamage({.Damage = toItself});
    statistics.Run();
    EXPECT_EQ(target.Statistics->TotalDamageDealt, 0) << "Damage to itself does not count.";

    attacker.Entity.Destroy(); // The attacker's last damage must not count for the next champion in the same memory.
    statistics.Run();
    EXPECT_EQ(Add(0, 0, top).Statistics->TotalDamageDealt, 0);
}

}
