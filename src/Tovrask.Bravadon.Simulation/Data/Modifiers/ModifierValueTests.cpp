#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

struct ModifierValueTest : EffectTest
{
    const DamageModifierSpecification modifier;

    // Returns the value for a modifier that the champion gives to itself.
    Fix Get(const ValueModifier& value) { return value.GetValue(Give(modifier, champion), data, factory); }
};

TEST_F(ModifierValueTest, CountsLivingChampions)
{
    const ChampionCountValueModifier allies;
    ChampionCountValueModifier enemies;
    enemies.ShouldBeEnemy = true;
    EXPECT_EQ(Get(allies), Fix(1)) << "The champion itself also counts.";
    EXPECT_EQ(Get(enemies), Fix(1));

    Add(0, 0, bottom);
    Add(1, 0, bottom).Health = 0;
    Add(0, 9, top);
    Add(1, 9, top);
    EXPECT_EQ(Get(allies), Fix(2)) << "A dead champion does not count.";
    EXPECT_EQ(Get(enemies), Fix(3));
}

TEST_F(ModifierValueTest, CountsLevelsAboveTheFirst)
{
    const LevelCountValueModifier levels;
    champion.SetLevel(4);
    EXPECT_EQ(Get(levels), Fix(3));
}

TEST_F(ModifierValueTest, CountsLevelsOfTheHero)
{
    const HeroLevelCountValueModifier levels;
    HeroLevelCountValueModifier gainedLevels;
    gainedLevels.HeroInitialLevelAsBase = true;
    AddHero(top).ModifiedStatus.Level = 9;
    EXPECT_EQ(Get(levels), Fix(0)) << "Only the enemies have a hero.";

    HeroComponent& hero = AddHero(bottom);
    hero.ModifiedStatus.InitialLevel = 5;
    hero.ModifiedStatus.Level = 7;
    EXPECT_EQ(Get(levels), Fix(6)) << "The first level does not count.";
    EXPECT_EQ(Get(gainedLevels), Fix(2));
}

TEST_F(ModifierValueTest, FindsTheFirstEntryForTheLevel)
{
    LevelTableEntry third, fourth, fourthAgain;
    third.Level = 3;
    third.Value = 10;
    fourth.Level = fourthAgain.Level = 4;
    fourth.Value = 20;
    fourthAgain.Value = 30;
    LevelTableValueModifier table, shortTable;
    table.Values = {&third, &fourth, &fourthAgain};
    shortTable.Values = {&third};
    champion.SetLevel(4);
    EXPECT_EQ(Get(table), Fix(20));
    EXPECT_EQ(Get(shortTable), Fix(0)) << "The table has no entry for level 4.";
}

TEST_F(ModifierValueTest, CountsChampionsOfAClass)
{
    ClassSpecification guard;
    guard.Guid = "guard";
    ChampionSpecification guardian = knight;
    guardian.ClassSpecification = &guard;
    Add(0, 0, bottom, guardian).Health = 0;
    Add(1, 0, bottom, guardian);
    Add(0, 9, top, guardian);

    SynergyCountValueModifier guards, others;
    guards.SynergyToCount = others.SynergyToCount = &guard;
    others.CountAllButSelectedSynergy = true;
    EXPECT_EQ(Get(guards), Fix(2)) << "Dead allies count, but enemies do not.";
    EXPECT_EQ(Get(others), Fix(1)) << "Only the champion itself is no guard.";
}

TEST_F(ModifierValueTest, OnlyModifiersCanCountAClass)
{
    const ClassSpecification guard;
    SynergyCountValueModifier guards;
    guards.SynergyToCount = &guard;
    EXPECT_NO_THROW(guards.GetValue(Give(modifier, champion), data, factory));

    const Damage damage{.Instigator = &champion, .Target = &enemy};
    EXPECT_THROW(guards.GetValue(damage, data, factory), Base::NotSupportedException);
}

TEST_F(ModifierValueTest, ComparesTheEnemysDistanceWithTheAttackRange)
{
    const TargetDistanceRangeRatioValueModifier distance;
    champion.AssignEnemy(&enemy);
    champion.Status.AttackRange = 2;
    EXPECT_EQ(Get(distance), Fix::_0_5) << "The enemy is one tile away, which is half of the range.";
}

TEST_F(ModifierValueTest, MultipliesAllFactors)
{
    PercentageModifierValue value;
    value.BaseValue = 100;
    value.MultiplicationValue = 10;
    EXPECT_EQ(value.GetModifiedValue(Give(modifier, champion), data, factory), Fix(100))
        << "Without factors, only the base value counts.";

    const LevelCountValueModifier levels;
    const ChampionCountValueModifier allies;
    value.ValueModifiers = {&levels, &allies};
    champion.SetLevel(4);
    Add(0, 0, bottom);
    EXPECT_EQ(value.GetModifiedValue(Give(modifier, champion), data, factory), Fix(160))
        << "10 * 3 * 2 is added: level 4 is three levels above the first, and the champion and its ally count as two.";
}

TEST_F(ModifierValueTest, DistributesModifiersToAllReceivers)
{
    const AllEnemiesReceiver enemies;
    const ChampionComponent& secondEnemy = Add(0, 9, top);
    const auto stun = Endless<StunModifierSpecification>();
    const auto root = Endless<RootModifierSpecification>();
    DistributeModifierSpecification distribute;
    distribute.Receiver = &enemies;
    distribute.Modifiers = {&stun, &root};
    Give(distribute, champion);
    EXPECT_EQ(Count<ModifierComponent>(), 5)
        << "Each of the two enemies gets two modifiers. The distribution itself is the fifth modifier.";
    Tick(2);
    EXPECT_EQ(Count<ModifierComponent>(), 4) << "The distribution itself ends at once.";
    for (const ChampionComponent* receiver : {&std::as_const(enemy), &secondEnemy})
        EXPECT_EQ(receiver->Status.CurrentEffects, StatusEffects::Stun | StatusEffects::Root);
}

TEST_F(ModifierValueTest, ADistributionCannotBeEndless)
{
    DistributeModifierSpecification distribute;
    EXPECT_NO_THROW(Give(distribute, champion));
    distribute.Lifetime = ModifierLifetime::Endless;
    EXPECT_THROW(Give(distribute, champion), Base::NotSupportedException);
}

}
