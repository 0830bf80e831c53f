#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

using ModifierValueTest = EffectTest;

TEST_F(ModifierValueTest, MeasureTheBattle)
{
    ClassSpecification guard;
    guard.Guid = "guard";
    ChampionSpecification guardian = knight;
    guardian.ClassSpecification = &guard;
    Add(0, 0, bottom, guardian).Health = 0;
    Add(1, 0, bottom, guardian);
    Add(0, 9, top, guardian);
    champion.SetLevel(4);
    champion.AssignEnemy(&enemy);
    champion.Status.AttackRange = 2;
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    hero.Team = &bottom;
    hero.ModifiedStatus.Level = 7;
    hero.ModifiedStatus.InitialLevel = 5;

    ChampionCountValueModifier allies, enemies;
    enemies.ShouldBeEnemy = true;
    HeroLevelCountValueModifier heroLevels, gainedHeroLevels;
    gainedHeroLevels.HeroInitialLevelAsBase = true;
    const LevelCountValueModifier levelCount;
    LevelTableEntry third, fourth, fourthAgain;
    third.Level = 3;
    fourth.Level = fourthAgain.Level = 4;
    third.Value = 10;
    fourth.Value = 20;
    LevelTableValueModifier table, shortTable;
    table.Values = {&third, &fourth, &fourthAgain};
    shortTable.Values = {&third};
    SynergyCountValueModifier guards, others;
    guards.SynergyToCount = others.SynergyToCount = &guard;
    others.CountAllButSelectedSynergy = true;
    const TargetDistanceRangeRatioValueModifier distance;

    const DamageModifierSpecification carrier;
    const ModifierComponent& modifier = Give(carrier, champion);
    const std::tuple<const char*, const ValueModifier*, FixedPoint::FixConst> cases[] = {
        {"living allies, itself too", &allies, 2},
        {"enemies", &enemies, 2},
        {"levels of the hero", &heroLevels, 6},
        {"levels that the hero gained", &gainedHeroLevels, 2},
        {"levels above the first", &levelCount, 3},
        {"first fitting entry", &table, 20},
        {"no entry", &shortTable, 0},
        {"guards, the dead too", &guards, 2},
        {"all but guards", &others, 1},
        {"the distance is half of the range", &distance, 0.5},
    };
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(value->GetValue(modifier, data, factory), Fix(expected)) << name;

    PercentageModifierValue value;
    value.BaseValue = 25;
    value.MultiplicationValue = 3;
    EXPECT_EQ(value.GetModifiedValue(modifier, data, factory), Fix(25));
    value.ValueModifiers = {&levelCount, &gainedHeroLevels};
    EXPECT_EQ(value.GetModifiedValue(modifier, data, factory), Fix(43));

    const Damage damage{.Instigator = &champion, .Target = &enemy};
    EXPECT_THROW(guards.GetValue(damage, data, factory), Base::NotSupportedException);
    hero.Team = &top;
    EXPECT_EQ(heroLevels.GetValue(modifier, data, factory), Fix(0)) << "an army without a hero";
}

TEST_F(ModifierValueTest, DistributeOnceToOtherReceivers)
{
    const AllEnemiesReceiver enemies;
    Add(0, 9, top);
    const auto attack = Endless<DamageModifierSpecification>();
    DistributeModifierSpecification distribute;
    distribute.Receiver = &enemies;
    distribute.Modifiers = {&attack, &attack};
    Give(distribute, champion);
    EXPECT_EQ(Count<ModifierComponent>(), 5);
    Tick(2);
    EXPECT_EQ(Count<ModifierComponent>(), 4);

    distribute.Lifetime = ModifierLifetime::Endless;
    EXPECT_THROW(Give(distribute, champion), Base::NotSupportedException);
}

}
