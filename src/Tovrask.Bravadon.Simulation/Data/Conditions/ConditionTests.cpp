#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// The enemy stands three tiles in front of the champion. Both look in the same direction.
struct ConditionTest : BattleTest
{
    ChampionComponent& champion = Add(3, 3, bottom);
    ChampionComponent& enemy = Add(3, 6, top);

    bool IsMet(const ConditionSpecification& condition) { return condition.IsValid(&champion, &enemy, data); }
};

}

TEST_F(ConditionTest, AttacksComeFromTheFrontTheSideOrBehind)
{
    AngleOfAttackSpecification front;
    front.FromFront = true;
    AngleOfAttackSpecification side;
    side.FromSide = true;
    AngleOfAttackSpecification behind;
    behind.FromBehind = true;
    EXPECT_FALSE(behind.IsValidAttacker(&champion)) << "The champion attacks no enemy.";

    champion.TargetEnemy = &enemy;
    // At 0 degrees, both look in the same direction. At 180 degrees, they look at each other. An attack comes from the
    // side only if the angle is almost 90 degrees.
    const std::pair<int, const AngleOfAttackSpecification*> cases[] = {
        {0, &behind},
        {86, &behind},
        {88, &side},
        {92, &side},
        {94, &front},
        {180, &front},
    };
    for (const auto& [degrees, expected] : cases)
    {
        enemy.Transform->Forward = FixMath::Rotate(champion.Transform->Forward, degrees);
        EXPECT_EQ(front.IsValidAttacker(&champion), expected == &front) << degrees;
        EXPECT_EQ(side.IsValidAttacker(&champion), expected == &side) << degrees;
        EXPECT_EQ(behind.IsValidAttacker(&champion), expected == &behind) << degrees;
    }
}

TEST_F(ConditionTest, TheReceiverIsInFrontOrBehind)
{
    InstigatorAngleConditionSpecification inFront; // less than 60 degrees away from the champion's direction
    inFront.InFront = true;
    InstigatorAngleConditionSpecification behind; // more than 120 degrees
    behind.Behind = true;
    const std::tuple<int, bool, bool> cases[] = {
        {0, true, false},
        {59, true, false},
        {61, false, false},
        {119, false, false},
        {121, false, true},
        {180, false, true},
    };
    for (const auto& [degrees, isInFront, isBehind] : cases)
    {
        // At 0 degrees, the champion looks at the enemy, which is the receiver.
        champion.Transform->Forward = FixMath::Rotate(FixVec2::UnitY, degrees);
        EXPECT_EQ(IsMet(inFront), isInFront) << degrees;
        EXPECT_EQ(IsMet(behind), isBehind) << degrees;
    }
}

TEST_F(ConditionTest, DistancesAreMeasuredInTiles)
{
    NearInstigatorConditionSpecification nearInstigator;
    OutOfRadiusEnemyCondition outOfRadius;
    NearChampionConditionSpecification nearEnemy;
    // The enemy is three tiles away.
    for (const auto& [distance, isNear] : {std::pair(2, false), {3, true}})
    {
        nearInstigator.Distance = nearEnemy.Distance = distance;
        outOfRadius.Radius = distance;
        EXPECT_EQ(IsMet(nearInstigator), isNear) << distance;
        EXPECT_EQ(IsMet(nearEnemy), isNear) << distance;
        EXPECT_EQ(IsMet(outOfRadius), !isNear) << distance;
    }
}

TEST_F(ConditionTest, ANearChampionMayBeTheReceiverItself)
{
    NearChampionConditionSpecification nearAlly;
    nearAlly.ShouldBeAlly = true;
    EXPECT_FALSE(IsMet(nearAlly)) << "The receiver has no allies.";
    nearAlly.ShouldConsiderItself = true;
    EXPECT_TRUE(IsMet(nearAlly));
}

TEST_F(ConditionTest, ANearChampionMayNeedAClass)
{
    ClassSpecification blade;
    blade.Guid = "blade";
    NearChampionConditionSpecification nearBlade;
    nearBlade.ShouldBeAlly = nearBlade.ShouldConsiderItself = true;
    nearBlade.ChampionType = &blade;
    nearBlade.Distance = 1;
    EXPECT_FALSE(IsMet(nearBlade)) << "The receiver has no class.";

    ChampionSpecification bladeChampion = knight;
    bladeChampion.ClassSpecification = &blade;
    Add(3, 7, top, bladeChampion);
    EXPECT_TRUE(IsMet(nearBlade)) << "An ally of this class is on the next tile.";
}

TEST_F(ConditionTest, EveryThirdUseOfAnAbilityCounts)
{
    AbilityCountConditionSpecification everyThird;
    everyThird.CompareOperation = CompareOperation::Modulo;
    everyThird.Value = 3;
    // The number of uses must be a multiple of three. 0 is also a multiple of three.
    for (const auto& [count, isMet] : {std::pair(0, true), {1, false}, {2, false}, {3, true}, {4, false}, {6, true}})
    {
        enemy.AbilityActivationCount = count;
        EXPECT_EQ(IsMet(everyThird), isMet) << count;
    }
}

TEST_F(ConditionTest, AbilityCountNeedsAReceiver)
{
    AbilityCountConditionSpecification never;
    never.CompareOperation = CompareOperation::Equal;
    never.Value = 0;
    EXPECT_TRUE(never.IsValid(&champion, /*receiver=*/&enemy, data)) << "The enemy has not used its ability yet.";
    EXPECT_FALSE(never.IsValid(&champion, /*receiver=*/nullptr, data));
}

TEST_F(ConditionTest, HealthMustBeBelowTheThreshold)
{
    HealthThresholdSpecification halfHealth;
    halfHealth.ThresholdPercentage = 50;
    enemy.Health = 50; // of 100
    EXPECT_FALSE(IsMet(halfHealth)) << "Because of rounding, the threshold is slightly below 50.";
    enemy.Health = 49;
    EXPECT_TRUE(IsMet(halfHealth));
}

TEST_F(ConditionTest, ComparesTheAttackType)
{
    AttackTypeConditionSpecification condition;
    condition.AttackType = AttackType::Melee;
    EXPECT_TRUE(IsMet(condition)) << "The enemy has a melee attack.";
    condition.AttackType = AttackType::Range;
    EXPECT_FALSE(IsMet(condition));
}

TEST_F(ConditionTest, SomeConditionsAreOnlyForChampions)
{
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    EXPECT_THROW(AttackTypeConditionSpecification().IsValid(&champion, &hero, data), Base::NotSupportedException);
    EXPECT_THROW(AbilityCountConditionSpecification().IsValid(&champion, &hero, data), Base::InvalidCastException);
}

}
