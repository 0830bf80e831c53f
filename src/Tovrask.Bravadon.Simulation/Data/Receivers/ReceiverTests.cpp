#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// "me" faces the enemies, which stand further up the board.
//
//     y 5   far   farthest
//     y 4   near
//     y 3         .
//     y 2   me    ally
//           x 2   x 3
struct ReceiverTest : BattleTest
{
    ChampionComponent& me = AddNamed("me", 2, 2, bottom);
    ChampionComponent& ally = AddNamed("ally", 3, 2, bottom);
    ChampionComponent& near = AddNamed("near", 2, 4, top);
    ChampionComponent& far = AddNamed("far", 2, 5, top);
    ChampionComponent& farthest = AddNamed("farthest", 3, 5, top);

    ChampionComponent& AddNamed(const char* id, int x, int y, TeamComponent& team)
    {
        return factory.CreateChampion(x, y, FixVec2::UnitY, &team, id, knight, 1);
    }

    std::string Find(const ReceiverSpecification& receiver, ModifierActorDataComponent& instigator)
    {
        std::string found;
        for (const ModifierActorDataComponent* actor :
            data.ReceiverSolver.GetReceiversCandidates(receiver, &instigator, data))
            found += actor->Id + " ";
        return found;
    }
    std::string Find(const ReceiverSpecification& receiver) { return Find(receiver, me); }

    template<class T>
    static T Enemies()
    {
        T receiver;
        receiver.ShouldBeEnemy = true;
        return receiver;
    }
};

}

TEST_F(ReceiverTest, ExcludesDeadChampionsAndStasis)
{
    AllEnemiesReceiver enemies;
    EXPECT_EQ(Find(enemies), "near far farthest ");
    near.Health = 0;
    far.Status.AddEffect(StatusEffects::Stasis);
    EXPECT_EQ(Find(enemies), "farthest ");
    enemies.IncludeDeadCandidates = true;
    EXPECT_EQ(Find(enemies), "near farthest ") << "Champions in stasis are never included.";
}

TEST_F(ReceiverTest, ExcludesClassesMinionsAndTheInstigator)
{
    ClassSpecification guard;
    guard.Guid = "guard";
    ChampionSpecification guardian = knight;
    guardian.ClassSpecification = &guard;
    guardian.IsMinion = true;
    factory.CreateChampion(5, 5, FixVec2::UnitY, &top, "guardian", guardian, 1);

    AllEnemiesReceiver guards;
    guards.IncludeOnly = {&guard};
    EXPECT_EQ(Find(guards), "guardian ");
    guards.ExcludeMinions = true;
    EXPECT_EQ(Find(guards), "") << "The only guard is a minion.";

    AllEnemiesReceiver otherEnemies;
    otherEnemies.Exclude = {&guard};
    EXPECT_EQ(Find(otherEnemies), "near far farthest ");

    AllAlliesReceiver otherAllies;
    otherAllies.ExcludeSelf = true;
    EXPECT_EQ(Find(otherAllies), "ally ");
}

TEST_F(ReceiverTest, AroundReceiverFindsEnemiesWithinItsDistance)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 2;
    EXPECT_EQ(Find(around), "near ");

    around.AroundTargetEnemy = true;
    EXPECT_EQ(Find(around), "") << "Without an enemy, there is no center.";
    me.TargetEnemy = &near;
    around.ExcludeTargetEnemy = true;
    EXPECT_EQ(Find(around), "far farthest ");
}

TEST_F(ReceiverTest, LineReceiverFindsEnemiesInFront)
{
    auto line = Enemies<LineReceiver>();
    line.Length = 2;
    EXPECT_EQ(Find(line), "near ");
    line.Length = 3;
    EXPECT_EQ(Find(line), "near far ");
}

TEST_F(ReceiverTest, RaycastReceiverFindsTheWholeLineOfSight)
{
    const auto enemies = Enemies<RaycastReceiver>();
    EXPECT_EQ(Find(enemies), "near far ");
    me.Transform->LookAt(farthest.Transform->Position);
    EXPECT_EQ(Find(enemies), "near farthest ") << "It is enough if the ray touches a corner of the tile.";

    const RaycastReceiver allies;
    EXPECT_EQ(Find(allies, far), "near far ") << "Allies behind the champion and the champion itself are also found.";
}

TEST_F(ReceiverTest, HeroesBesideTheBoardHaveNoLineOfSight)
{
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    hero.Team = &bottom;
    auto line = Enemies<LineReceiver>();
    line.Length = 3;
    EXPECT_EQ(Find(line, hero), "");
    EXPECT_EQ(Find(Enemies<RaycastReceiver>(), hero), "");
}

TEST_F(ReceiverTest, EqualDistancesHaveAFixedOrder)
{
    ChampionComponent& left = AddNamed("left", 0, 3, top);
    ChampionComponent& right = AddNamed("right", 4, 3, top);
    ASSERT_EQ(TileDistanceProvider::EuclideanSquared(*left.Tile, *me.Tile),
        TileDistanceProvider::EuclideanSquared(*right.Tile, *me.Tile));

    auto byDistance = Enemies<ChampionDistanceReceiver>();
    byDistance.Amount = 3;
    EXPECT_EQ(Find(byDistance), "near right left ")
        << "Of equally near enemies, the enemy that was created last comes first.";
    byDistance.Order = DistanceOrder::Farthest;
    EXPECT_EQ(Find(byDistance), "farthest far left ")
        << "Of equally distant enemies, the enemy that was created first comes first.";
}

// A champion's effects, such as poison, can still be active after the champion's body has been removed.
TEST_F(ReceiverTest, RemovedChampionsFindNoReceivers)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 9;
    around.AroundTargetEnemy = true;
    me.TargetEnemy = &near;
    EXPECT_EQ(Find(around), "near far farthest ");
    near.Entity.Destroy();
    EXPECT_EQ(Find(around), "") << "The enemy at the center was removed.";

    around.AroundTargetEnemy = false;
    me.Entity.Destroy();
    EXPECT_EQ(Find(around), "");
    EXPECT_EQ(Find(AllEnemiesReceiver()), "");
}

TEST_F(ReceiverTest, ComparesHealth)
{
    near.Health = 50;
    far.BaseStatus.MaxHealth = far.Status.MaxHealth = far.Health = 40;
    EXPECT_EQ(Find(Enemies<LowestHealthReceiver>()), "near ") << "Wounded champions come first.";
    near.Health = 100;
    EXPECT_EQ(Find(Enemies<LowestHealthReceiver>()), "far ") << "No champion is wounded.";
    EXPECT_EQ(Find(Enemies<HighestHealthReceiver>()), "near ") << "the first of several equal champions";
}

TEST_F(ReceiverTest, HighestManaNeedsAnAbility)
{
    farthest.Mana = 50;
    EXPECT_EQ(Find(Enemies<HighestManaReceiver>()), "") << "No enemy has an ability that needs mana.";
}

TEST_F(ReceiverTest, FindsTheHighestLevel)
{
    far.SetLevel(3);
    auto byLevel = Enemies<ChampionLevelReceiver>();
    byLevel.Order = ChampionLevelReceiverOrder::Highest;
    EXPECT_EQ(Find(byLevel), "far ");
}

// All later random numbers of a battle depend on how many random numbers a receiver draws.
TEST_F(ReceiverTest, DrawsARandomNumberForEachCandidate)
{
    const auto countDraws = [this](const ReceiverSpecification& receiver)
    {
        constexpr int seed = 5;
        data.Random.SetSeed(seed);
        Find(receiver);
        const Fix next = data.Random.GetValue();

        FixedPoint::RandomProvider sameNumbers;
        sameNumbers.SetSeed(seed);
        int draws = 0;
        while (draws < 10 && sameNumbers.GetValue() != next)
            ++draws;
        return draws;
    };
    auto allInRandomOrder = Enemies<RandomReceiver>();
    allInRandomOrder.Amount = 9; // There are only three enemies.
    EXPECT_EQ(countDraws(allInRandomOrder), 3);
    EXPECT_EQ(countDraws(Enemies<ChampionLevelReceiver>()), 3) << "Chance decides between equal levels.";

    ChanceChampionConditionSpecification chance;
    AllEnemiesReceiver someEnemies;
    someEnemies.Filters = {&chance};
    chance.ChancePercentage = 50;
    EXPECT_EQ(countDraws(someEnemies), 3);
    for (const int certain : {0, 100})
    {
        chance.ChancePercentage = certain;
        EXPECT_EQ(countDraws(someEnemies), 0) << certain << " % needs no random number.";
    }
}

// If the filter draws random numbers, the battle depends on the order of its calls.
TEST_F(ReceiverTest, FiltersTheLastCandidateFirst)
{
    struct AllButFar : ConditionSpecification
    {
        mutable std::string calls;

        bool IsValid(
            ModifierActorDataComponent*, ModifierActorDataComponent* candidate, SimulationSystemData&) const override
        {
            calls += candidate->Id + " ";
            return candidate->Id != "far";
        }
    };
    const AllButFar filter;
    AllEnemiesReceiver enemies;
    enemies.Filters = {&filter};
    EXPECT_EQ(Find(enemies), "near farthest ");
    EXPECT_EQ(filter.calls, "farthest far near ");
}

}
