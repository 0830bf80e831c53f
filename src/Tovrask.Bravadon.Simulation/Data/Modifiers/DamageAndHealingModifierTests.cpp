#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using FixedPoint::FixConst;

struct DamageAndHealingModifierTest : EffectTest
{
    DamageAndHealingModifierTest()
    {
        for (ChampionComponent* each : {&champion, &enemy})
        {
            each->BaseStatus.MaxHealth = each->Health = 1000;
            each->ResetStatus();
        }
    }

    void Hit(ModifierActorDataComponent& attacker, ChampionComponent& target, Fix amount, bool isAutoAttack = false)
    {
        data.DamageSystem->ApplyDamage(
            {.Damage = {.Instigator = &attacker, .Target = &target, .Amount = amount, .IsAutoAttack = isAutoAttack}});
    }
    static Fix LostHealth(const ChampionComponent& target) { return Fix(1000) - target.Health; }
};

}

TEST_F(DamageAndHealingModifierTest, TakeSharesOfHealth)
{
    InstantDamageModifier all;
    all.MaxHealthDamagePercentage = Value(100);
    InstantDamageModifier often = Lasting<InstantDamageModifier>(3);
    often.MaxHealthDamagePercentage = Value(10);
    often.Cooldown = 1;
    const AllEnemiesReceiver enemies;
    InstantAttackDamageModifier attackDamage;
    attackDamage.AttackDamagePercentage = 150;
    attackDamage.Receiver = &enemies;
    SetHealthModifierSpecification setHealth;
    setHealth.MaxHealthPercentage = Value(150);

    const std::tuple<const char*, const ModifierSpecificationBase*, FixConst> cases[] = {
        {"a little less than all", &all, 999.45068359375},
        {"three times", &often, 299.835205078125},
        {"of the attacker's attack", &attackDamage, 14.991607666015625},
        {"beyond the maximum", &setHealth, -499.176025390625},
    };
    for (const auto& [name, modifier, expected] : cases)
    {
        enemy.Health = 1000;
        Give(*modifier, enemy);
        Tick(200);
        EXPECT_EQ(LostHealth(enemy), Fix(expected)) << name;
    }
    all.MaxHealthDamagePercentage = nullptr;
    Give(all, enemy);
    EXPECT_THROW(Tick(), Base::ArgumentException);
}

TEST_F(DamageAndHealingModifierTest, KillAtOnce)
{
    const InstantKillModifier kill;
    Give(kill, enemy);
    Tick();
    EXPECT_TRUE(enemy.WasKilled);
}

TEST_F(DamageAndHealingModifierTest, PoisonHurtsAndHindersHealing)
{
    auto damage = Lasting<InstantDamageModifier>(2);
    damage.MaxHealthDamagePercentage = Value(1);
    auto healing = Lasting<HealStatusModifierSpecification>(2);
    healing.HealStatus = HealStatus::HealingReceived;
    healing.PercentageGainValue = Value(-40);
    auto poison = Lasting<PoisonModifierSpecification>(2);
    poison.InstantDamageModifier = &damage;
    poison.HealStatusModifierSpecification = &healing;
    Give(poison, enemy);
    Tick();
    EXPECT_LT(enemy.Health, Fix(1000));
    EXPECT_EQ(enemy.Status.HealingReceivedPercentage(), Fix(60));
    EXPECT_TRUE(enemy.Status.HasVisibleEffect(StatusEffects::Poison));

    healing.Duration = 1;
    EXPECT_THROW(Give(poison, enemy), Base::NotSupportedException);
}

TEST_F(DamageAndHealingModifierTest, HealingRatesOfSeveralModifiers)
{
    const std::tuple<HealStatus, int, Fix ChampionStatus::*, int> cases[] = {
        {HealStatus::HealingDone, 20, &ChampionStatus::HealingDonePercentage, 140},
        {HealStatus::HealingReceived, 20, &ChampionStatus::HealingReceivedBoost, 40},
        {HealStatus::HealingReceived, -20, &ChampionStatus::HealingReceivedDebuff, 20},
        {HealStatus::HealDamageDone, 20, &ChampionStatus::HealDamageDonePercentage, 40},
        {HealStatus::HealDamageReceived, 20, &ChampionStatus::HealDamageReceivedPercentage, 40},
    };
    for (const auto& [healStatus, gain, stat, expected] : cases)
    {
        HealStatusModifierSpecification modifier;
        modifier.HealStatus = healStatus;
        modifier.PercentageGainValue = Value(gain);
        Give(modifier, enemy);
        Give(modifier, enemy);
        Tick();
        EXPECT_EQ(enemy.Status.*stat, Fix(expected)) << static_cast<int>(healStatus) << ' ' << gain;
    }
}

TEST_F(DamageAndHealingModifierTest, HealAndRefill)
{
    HealModifierSpecification heal;
    heal.PercentageGainValue = Value(10);
    enemy.Health = champion.Health = 100;
    Give(heal, enemy);
    Tick();
    EXPECT_GT(enemy.Health, Fix(199));
    EXPECT_EQ(champion.Health, Fix(100));

    const AllAlliesReceiver allies;
    heal.Receiver = &allies;
    Give(heal, enemy);
    Tick();
    EXPECT_GT(champion.Health, Fix(199)) << "The ally of the healing champion is healed.";

    auto refill = Endless<InstantManaRefillSpecification>();
    refill.ManaGainPercentage = 50;
    refill.DestroyOnRefill = true;
    Give(refill, enemy);
    Tick(3);
    EXPECT_EQ(enemy.Mana, Fix(FixConst(49.97100830078125)));
}

TEST_F(DamageAndHealingModifierTest, ReflectionsAreNotReflected)
{
    auto reflect = Endless<ReflectDamageModifier>();
    reflect.PercentageToReflect = 30;
    Give(reflect, enemy);
    Give(reflect, champion);
    Tick();
    Hit(champion, enemy, 100);
    EXPECT_EQ(LostHealth(enemy), Fix(FixConst(70.0164794921875)));
    EXPECT_LT(LostHealth(champion), Fix(21)) << "The champion gets the reflected damage, but reflects a part of it.";

    reflect.PercentageToReflect = 100;
    enemy.Health = 1000;
    Hit(champion, enemy, 100);
    EXPECT_EQ(enemy.Health, Fix(1000));
}

TEST_F(DamageAndHealingModifierTest, TheDeadExplode)
{
    InstantDamageModifier damage;
    damage.MaxHealthDamagePercentage = Value(10);
    const AllEnemiesReceiver enemies;
    auto explode = Lasting<ExplodeModifierSpecification>(1);
    explode.Receiver = &enemies;
    explode.InstantDamageModifier = &damage;
    Give(explode, enemy);
    Tick(100);
    EXPECT_EQ(Count<ChampionExplodedEventComponent>(), 0) << "The enemy is alive, so it does not explode.";

    Give(explode, enemy);
    Tick();
    Hit(champion, enemy, 1000);
    Tick(2);
    EXPECT_EQ(Count<ChampionExplodedEventComponent>(), 1);
    EXPECT_GT(LostHealth(champion), Fix(99));
}

TEST_F(DamageAndHealingModifierTest, AnswerDamageSoManyTimes)
{
    HealStatusModifierSpecification answer = Endless<HealStatusModifierSpecification>();
    auto reaction = Endless<OnDamageReceivedModifierSpecification>();
    reaction.Modifiers = {&answer};
    reaction.OnlyAutoAttacks = reaction.OnlyMeleeAttacks = true;
    reaction.OnlyInANumberOfDamages = true;
    reaction.NumberOfDamages = 2;
    reaction.TargetDamageInstigator = true;
    reaction.HoldInstigatorAbility = true;
    Give(reaction, enemy);
    ActiveAbilityComponent& ability = champion.Entity.AddOrGetComponent<ActiveAbilityComponent>();
    Tick();
    EXPECT_EQ(ability.Cooldown, Fix::_0_5);

    Hit(champion, enemy, 10);
    champion.Status.AttackRange = 3;
    Hit(champion, enemy, 10, true);
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "The first hit was no auto attack, and the second came from far away.";
    champion.Status.AttackRange = 1;
    Hit(champion, enemy, 10, true);
    Hit(AddHero(bottom), enemy, 10, true);
    Hit(champion, enemy, 10, true);
    Tick();
    ASSERT_EQ(Count<ModifierComponent>(), 1) << "A hero gets no answer, but its hit counts and ends the modifier.";
    for (const ModifierComponent& modifier : data.EcsWorld.GetFilter<ModifierComponent>())
        EXPECT_EQ(modifier.Receiver, &champion);
}

}
