#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using FixedPoint::FixConst;

// The champion and the enemy have 1000 health.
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
    static int Rounded(Fix value) { return FixMath::Rounded(value).AsInt(); }
};

struct PoisonTest : DamageAndHealingModifierTest
{
    InstantDamageModifier damage = Lasting<InstantDamageModifier>(2);
    HealStatusModifierSpecification healing = Lasting<HealStatusModifierSpecification>(2);
    PoisonModifierSpecification poison = Lasting<PoisonModifierSpecification>(2);

    PoisonTest()
    {
        poison.InstantDamageModifier = &damage;
        poison.HealStatusModifierSpecification = &healing;
    }
};

// A champion with this reaction gives a modifier to each attacker.
struct ReactionTest : DamageAndHealingModifierTest
{
    const HealStatusModifierSpecification answer = Endless<HealStatusModifierSpecification>();
    OnDamageReceivedModifierSpecification reaction = Endless<OnDamageReceivedModifierSpecification>();

    ReactionTest()
    {
        reaction.Modifiers = {&answer};
        reaction.TargetDamageInstigator = true;
    }

    int CountAnswers(const ChampionComponent& attacker)
    {
        int count = 0;
        for (const ModifierComponent& modifier : data.EcsWorld.GetFilter<ModifierComponent>())
            count += modifier.ModifierSpecification == &answer && modifier.Receiver == &attacker;
        return count;
    }
};

}

// Products of fixed-point numbers are a little too small: 100 * 0.01 is only 0.99945. Replays depend on the exact
// values.
TEST_F(DamageAndHealingModifierTest, TakesPercentagesOfHealthAndAttack)
{
    InstantDamageModifier allHealth;
    allHealth.MaxHealthDamagePercentage = Value(100);
    InstantDamageModifier everySecond = Lasting<InstantDamageModifier>(3);
    everySecond.MaxHealthDamagePercentage = Value(10);
    everySecond.Cooldown = 1;
    const AllEnemiesReceiver enemies;
    InstantAttackDamageModifier attackDamage;
    attackDamage.AttackDamagePercentage = 150;
    attackDamage.Receiver = &enemies;
    SetHealthModifierSpecification setHealth;
    setHealth.MaxHealthPercentage = Value(150);

    const std::tuple<const char*, const ModifierSpecificationBase*, FixConst> cases[] = {
        {"100 % of 1000 health", &allHealth, 999.45068359375},
        {"10 % in each of three seconds", &everySecond, 299.835205078125},
        {"150 % of the champion's attack of 10", &attackDamage, 14.991607666015625},
        {"the health becomes 150 % of its maximum", &setHealth, -499.176025390625},
    };
    for (const auto& [name, modifier, lostHealth] : cases)
    {
        enemy.Health = 1000;
        Give(*modifier, enemy);
        Tick(TicksOf(everySecond)); // The other modifiers end earlier.
        EXPECT_EQ(LostHealth(enemy), Fix(lostHealth)) << name;
    }
}

TEST_F(DamageAndHealingModifierTest, RefusesDamageWithoutAPercentage)
{
    const InstantDamageModifier damage;
    Give(damage, enemy);
    EXPECT_THROW(Tick(), Base::ArgumentException);
}

TEST_F(DamageAndHealingModifierTest, InstantKillNeedsOneTick)
{
    const InstantKillModifier kill;
    Give(kill, enemy);
    EXPECT_FALSE(enemy.IsDead());
    Tick();
    EXPECT_TRUE(enemy.WasKilled);
}

TEST_F(PoisonTest, HurtsAndHindersHealing)
{
    damage.MaxHealthDamagePercentage = Value(1);
    healing.HealStatus = HealStatus::HealingReceived;
    healing.PercentageGainValue = Value(-40);
    Give(poison, enemy);
    Tick();
    EXPECT_EQ(Rounded(LostHealth(enemy)), 10) << "The poison takes 1 % of 1000.";
    EXPECT_EQ(enemy.Status.HealingReceivedPercentage(), Fix(60)) << "The poison takes away 40 % of all healing.";
    EXPECT_TRUE(enemy.Status.HasVisibleEffect(StatusEffects::Poison));
}

TEST_F(PoisonTest, AllPartsMustLastEquallyLong)
{
    poison.Duration = damage.Duration = 2;
    healing.Duration = 1;
    EXPECT_THROW(Give(poison, enemy), Base::NotSupportedException);
    healing.Duration = 2;
    damage.Duration = 1;
    EXPECT_THROW(Give(poison, enemy), Base::NotSupportedException);
    damage.Duration = 2;
    EXPECT_NO_THROW(Give(poison, enemy));
}

TEST_F(DamageAndHealingModifierTest, HealingRatesAddUpExceptDebuffs)
{
    // Each case has two equal modifiers, which act for one tick.
    const std::tuple<const char*, HealStatus, int, Fix ChampionStatus::*, int> cases[] = {
        {"healing by the champion is 100 % at first", HealStatus::HealingDone, 20,
            &ChampionStatus::HealingDonePercentage, 140},
        {"boosts add up", HealStatus::HealingReceived, 20, &ChampionStatus::HealingReceivedBoost, 40},
        {"only the strongest debuff counts", HealStatus::HealingReceived, -20, &ChampionStatus::HealingReceivedDebuff,
            20},
        {"healing by dealt damage", HealStatus::HealDamageDone, 20, &ChampionStatus::HealDamageDonePercentage, 40},
        {"healing by received damage", HealStatus::HealDamageReceived, 20,
            &ChampionStatus::HealDamageReceivedPercentage, 40},
    };
    for (const auto& [name, healStatus, gain, stat, expected] : cases)
    {
        HealStatusModifierSpecification modifier;
        modifier.HealStatus = healStatus;
        modifier.PercentageGainValue = Value(gain);
        Give(modifier, enemy);
        Give(modifier, enemy);
        Tick();
        EXPECT_EQ(enemy.Status.*stat, Fix(expected)) << name;
        ASSERT_EQ(Count<ModifierComponent>(), 0) << "No modifier is left that could affect the next case.";
    }
}

TEST_F(DamageAndHealingModifierTest, HealsItsReceiverOrOtherChampions)
{
    HealModifierSpecification heal;
    heal.PercentageGainValue = Value(10);
    enemy.Health = champion.Health = 100;
    Give(heal, enemy);
    Tick();
    EXPECT_EQ(Rounded(enemy.Health), 200) << "10 % of 1000 are added to 100.";
    EXPECT_EQ(champion.Health, Fix(100));

    const AllAlliesReceiver allies;
    heal.Receiver = &allies;
    Give(heal, enemy);
    Tick();
    EXPECT_EQ(Rounded(champion.Health), 200) << "The healing champion belongs to its own allies.";
}

TEST_F(DamageAndHealingModifierTest, RefillsManaOnce)
{
    auto refill = Endless<InstantManaRefillSpecification>();
    refill.ManaGainPercentage = 50;
    refill.DestroyOnRefill = true;
    Give(refill, enemy);
    Tick(3);
    constexpr FixConst nearlyFifty = 49.97100830078125; // 50 % of 100, with a rounding error on which replays depend
    EXPECT_EQ(enemy.Mana, Fix(nearlyFifty));
}

TEST_F(DamageAndHealingModifierTest, ReflectedDamageIsNotReflectedAgain)
{
    auto reflect = Endless<ReflectDamageModifier>();
    reflect.PercentageToReflect = 30;
    Give(reflect, enemy);
    Give(reflect, champion);
    Tick();
    Hit(champion, enemy, 100);
    constexpr FixConst nearlySeventy = 70.0164794921875; // has a rounding error on which replays depend
    EXPECT_EQ(LostHealth(enemy), Fix(nearlySeventy)) << "The enemy reflects 30 % of 100, and gets nothing back.";
    EXPECT_EQ(Rounded(LostHealth(champion)), 21) << "The champion's reflection takes 30 % off the 30.";
}

TEST_F(DamageAndHealingModifierTest, AllDamageCanBeReflected)
{
    auto reflect = Endless<ReflectDamageModifier>();
    reflect.PercentageToReflect = 100;
    Give(reflect, enemy);
    Tick();
    Hit(champion, enemy, 100);
    EXPECT_EQ(LostHealth(enemy), Fix::Zero);
    EXPECT_EQ(Rounded(LostHealth(champion)), 100);
}

TEST_F(DamageAndHealingModifierTest, AChampionExplodesWhenItDies)
{
    InstantDamageModifier damage;
    damage.MaxHealthDamagePercentage = Value(10);
    const AllEnemiesReceiver enemies;
    auto explode = Lasting<ExplodeModifierSpecification>(1);
    explode.Receiver = &enemies;
    explode.InstantDamageModifier = &damage;
    Give(explode, enemy);
    Tick(TicksOf(explode));
    EXPECT_EQ(Count<ChampionExplodedEventComponent>(), 0) << "The enemy is still alive when the effect ends.";

    Give(explode, enemy);
    Tick();
    Hit(champion, enemy, 1000); // kills the enemy
    Tick(2);
    EXPECT_EQ(Count<ChampionExplodedEventComponent>(), 1);
    EXPECT_EQ(Rounded(LostHealth(champion)), 100) << "The explosion takes 10 % of 1000.";
}

TEST_F(ReactionTest, AnswersOnlyMeleeAutoAttacks)
{
    reaction.OnlyAutoAttacks = reaction.OnlyMeleeAttacks = true;
    Give(reaction, enemy);
    Tick();

    Hit(champion, enemy, 10, /*isAutoAttack=*/false);
    EXPECT_EQ(CountAnswers(champion), 0);

    champion.Status.AttackRange = 3;
    Hit(champion, enemy, 10, /*isAutoAttack=*/true);
    EXPECT_EQ(CountAnswers(champion), 0) << "This hit came from far away.";

    champion.Status.AttackRange = 1;
    Hit(champion, enemy, 10, /*isAutoAttack=*/true);
    EXPECT_EQ(CountAnswers(champion), 1);
}

TEST_F(ReactionTest, EndsAfterItsNumberOfHits)
{
    reaction.OnlyInANumberOfDamages = true;
    reaction.NumberOfDamages = 2;
    const Entity given = Give(reaction, enemy).Entity;
    Tick();
    for (int hit = 0; hit < 3; ++hit)
        Hit(champion, enemy, 10);
    Tick();
    EXPECT_EQ(CountAnswers(champion), 2) << "The third hit gets no answer.";
    EXPECT_FALSE(given.IsValidAndAlive());
}

TEST_F(ReactionTest, HitsOfTheWrongKindDoNotCount)
{
    reaction.OnlyAutoAttacks = reaction.OnlyMeleeAttacks = true;
    reaction.OnlyInANumberOfDamages = true;
    reaction.NumberOfDamages = 1;
    const Entity given = Give(reaction, enemy).Entity;
    ChampionComponent& archer = Add(3, 7, bottom);
    Tick();

    archer.Status.AttackRange = 3;
    Hit(archer, enemy, 10, /*isAutoAttack=*/true);
    Hit(champion, enemy, 10, /*isAutoAttack=*/false);
    Tick();
    EXPECT_TRUE(given.IsValidAndAlive());
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "There is no answer, only the reaction itself.";

    Hit(champion, enemy, 10, /*isAutoAttack=*/true);
    Tick();
    EXPECT_FALSE(given.IsValidAndAlive());
    EXPECT_EQ(CountAnswers(champion), 1);
    EXPECT_EQ(Count<ModifierComponent>(), 1) << "Only the answer to the champion is left.";
}

TEST_F(ReactionTest, TheHitOfAHeroCountsButGetsNoAnswer)
{
    reaction.OnlyAutoAttacks = reaction.OnlyMeleeAttacks = true; // The hit of a hero counts as a melee attack.
    reaction.OnlyInANumberOfDamages = true;
    reaction.NumberOfDamages = 1;
    Give(reaction, enemy);
    Tick();
    Hit(AddHero(bottom), enemy, 10, /*isAutoAttack=*/true);
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 0) << "The reaction has ended, and there is no answer.";
}

TEST_F(ReactionTest, HoldsTheAbilityOfItsInstigator)
{
    reaction.HoldInstigatorAbility = true;
    ActiveAbilityComponent& ability = champion.Entity.AddOrGetComponent<ActiveAbilityComponent>();
    factory.CreateModifier(/*instigator=*/&champion, /*receiver=*/&enemy, &reaction);
    Tick();
    EXPECT_EQ(ability.Cooldown, Fix::_0_5);
    ability.Cooldown = 0;
    Tick();
    EXPECT_EQ(ability.Cooldown, Fix::_0_5) << "Each tick sets the cooldown again, while the reaction lasts.";
}

}
