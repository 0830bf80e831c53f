#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct ConditionTest : BattleTest
{
    ChampionComponent& champion = Add(3, 3, bottom);
    ChampionComponent& enemy = Add(3, 6, top);

    bool IsMet(const ConditionSpecification& condition) { return condition.IsValid(&champion, &enemy, data); }
};

}

TEST_F(ConditionTest, KnowWhereAnAttackComesFrom)
{
    AngleOfAttackSpecification front;
    front.FromFront = true;
    AngleOfAttackSpecification side;
    side.FromSide = true;
    AngleOfAttackSpecification behind;
    behind.FromBehind = true;
    EXPECT_FALSE(behind.IsValidAttacker(&champion)) << "The champion attacks no enemy.";

    champion.TargetEnemy = &enemy;
    const std::tuple<int, bool, bool, bool> cases[] = {{0, false, false, true}, {80, false, false, true},
        {90, false, true, false}, {100, true, false, false}, {180, true, false, false}};
    for (const auto& [turn, fromFront, fromSide, fromBehind] : cases)
    {
        enemy.Transform->Forward = FixMath::Rotate(champion.Transform->Forward, turn);
        EXPECT_EQ(front.IsValidAttacker(&champion), fromFront) << turn;
        EXPECT_EQ(side.IsValidAttacker(&champion), fromSide) << turn;
        EXPECT_EQ(behind.IsValidAttacker(&champion), fromBehind) << turn;
    }
}

TEST_F(ConditionTest, KnowWhoStandsBeforeWhom)
{
    InstigatorAngleConditionSpecification inFront;
    inFront.InFront = true;
    InstigatorAngleConditionSpecification behind;
    behind.Behind = true;
    const std::tuple<int, bool, bool> cases[] = {
        {0, true, false}, {59, true, false}, {90, false, false}, {180, false, true}};
    for (const auto& [turn, isInFront, isBehind] : cases)
    {
        champion.Transform->Forward = FixMath::Rotate(FixVec2::UnitY, turn);
        EXPECT_EQ(IsMet(inFront), isInFront) << turn;
        EXPECT_EQ(IsMet(behind), isBehind) << turn;
    }
}

TEST_F(ConditionTest, MeasureInTiles)
{
    NearInstigatorConditionSpecification nearInstigator;
    OutOfRadiusEnemyCondition outOfRadius;
    NearChampionConditionSpecification nearEnemy;
    const std::tuple<int, bool> cases[] = {{2, false}, {3, true}};
    for (const auto& [distance, isNear] : cases)
    {
        nearInstigator.Distance = nearEnemy.Distance = distance;
        outOfRadius.Radius = distance;
        EXPECT_EQ(IsMet(nearInstigator), isNear);
        EXPECT_EQ(IsMet(nearEnemy), isNear);
        EXPECT_EQ(IsMet(outOfRadius), !isNear);
    }

    NearChampionConditionSpecification itself;
    itself.ShouldBeAlly = true;
    EXPECT_FALSE(IsMet(itself));
    itself.ShouldConsiderItself = true;
    EXPECT_TRUE(IsMet(itself));
    ClassSpecification blade;
    blade.Guid = "blade";
    itself.ChampionType = &blade;
    EXPECT_FALSE(IsMet(itself));
}

TEST_F(ConditionTest, CountAndCompare)
{
    AbilityCountConditionSpecification everyThird;
    everyThird.CompareOperation = CompareOperation::Modulo;
    everyThird.Value = 3;
    for (const auto& [count, isMet] : {std::pair(0, true), {1, false}, {3, true}})
    {
        enemy.AbilityActivationCount = count;
        EXPECT_EQ(IsMet(everyThird), isMet) << count;
    }
    EXPECT_FALSE(everyThird.IsValid(&champion, nullptr, data));

    AttackTypeConditionSpecification ranged;
    ranged.AttackType = AttackType::Range;
    EXPECT_FALSE(IsMet(ranged));
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    EXPECT_THROW(ranged.IsValid(&champion, &hero, data), Base::NotSupportedException);
    EXPECT_THROW(everyThird.IsValid(&champion, &hero, data), Base::InvalidCastException);
}

}
