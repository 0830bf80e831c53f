#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// "me" faces the enemies, who stand further up the board.
//
//     y 5   e2  e3
//     y 4   e1
//     y 3       .
//     y 2   me  ally
//           x 2  x 3
struct ReceiverTest : BattleTest
{
    ChampionComponent& me = AddNamed("me", 2, 2, bottom);
    ChampionComponent& ally = AddNamed("ally", 3, 2, bottom);
    ChampionComponent& e1 = AddNamed("e1", 2, 4, top);
    ChampionComponent& e2 = AddNamed("e2", 2, 5, top);
    ChampionComponent& e3 = AddNamed("e3", 3, 5, top);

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

TEST_F(ReceiverTest, LeavesOutWhoIsDeadAwayOrUnwanted)
{
    AllEnemiesReceiver enemies;
    EXPECT_EQ(Find(enemies), "e1 e2 e3 ");
    e1.Health = 0;
    e2.Status.AddEffect(StatusEffects::Stasis, true);
    EXPECT_EQ(Find(enemies), "e3 ");
    enemies.IncludeDeadCandidates = true;
    EXPECT_EQ(Find(enemies), "e1 e3 ");

    ClassSpecification guard;
    guard.Guid = "guard";
    ChampionSpecification guardian = knight;
    guardian.ClassSpecification = &guard;
    guardian.IsMinion = true;
    factory.CreateChampion(5, 5, FixVec2::UnitY, &top, "guardian", guardian, 1);
    enemies.IncludeOnly = {&guard};
    EXPECT_EQ(Find(enemies), "guardian ");
    enemies.ExcludeMinions = true;
    EXPECT_EQ(Find(enemies), "");
    enemies = {};
    enemies.Exclude = {&guard};
    EXPECT_EQ(Find(enemies), "e3 ");

    AllAlliesReceiver allies;
    allies.ExcludeSelf = true;
    EXPECT_EQ(Find(allies), "ally ");
}

TEST_F(ReceiverTest, FindsPlaces)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 2;
    EXPECT_EQ(Find(around), "e1 ");
    around.AroundTargetEnemy = true;
    EXPECT_EQ(Find(around), "") << "Without an enemy, there is no centre.";
    me.TargetEnemy = &e1;
    around.ExcludeTargetEnemy = true;
    EXPECT_EQ(Find(around), "e2 e3 ");

    auto line = Enemies<LineReceiver>();
    line.Length = 2;
    EXPECT_EQ(Find(line), "e1 ");
    line.Length = 3;
    EXPECT_EQ(Find(line), "e1 e2 ");
    EXPECT_EQ(Find(Enemies<RaycastReceiver>()), "e1 e2 ");
    me.Transform->LookAt(e3.Transform->Position);
    EXPECT_EQ(Find(Enemies<RaycastReceiver>()), "e1 e3 ") << "It is enough if the ray touches a corner of the tile.";
    e1.Transform->Forward = FixVec2::UnitY;
    EXPECT_EQ(Find(RaycastReceiver(), e2), "e1 e2 ") << "Champions behind the instigator are also found.";

    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>();
    hero.Team = &bottom;
    EXPECT_EQ(Find(Enemies<RaycastReceiver>(), hero), "") << "The hero is beside the board.";
    EXPECT_EQ(Find(line, hero), "");
}

TEST_F(ReceiverTest, DecidesBetweenEqualDistances)
{
    ChampionComponent& left = AddNamed("left", 0, 3, top);
    ChampionComponent& right = AddNamed("right", 4, 3, top);
    ASSERT_EQ(TileDistanceProvider::EuclideanSquared(*left.Tile, *me.Tile),
        TileDistanceProvider::EuclideanSquared(*right.Tile, *me.Tile));
    auto byDistance = Enemies<ChampionDistanceReceiver>();
    byDistance.Amount = 3;
    EXPECT_EQ(Find(byDistance), "e1 right left ");
    byDistance.Order = DistanceOrder::Farthest;
    EXPECT_EQ(Find(byDistance), "e3 e2 left ");
}

// A champion's effects, such as poison, can still be active after the champion's body has been removed.
TEST_F(ReceiverTest, FindsNobodyForWhoIsGone)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 9;
    around.AroundTargetEnemy = true;
    me.TargetEnemy = &e1;
    EXPECT_EQ(Find(around), "e1 e2 e3 ");
    e1.Entity.Destroy();
    EXPECT_EQ(Find(around), "");

    around.AroundTargetEnemy = false;
    me.Entity.Destroy();
    EXPECT_EQ(Find(around), "");
    EXPECT_EQ(Find(AllEnemiesReceiver()), "");
}

TEST_F(ReceiverTest, ComparesChampions)
{
    e1.Health = 50;
    e2.BaseStatus.MaxHealth = e2.Status.MaxHealth = 40;
    e2.Health = 40;
    EXPECT_EQ(Find(Enemies<LowestHealthReceiver>()), "e1 ") << "Wounded champions come first.";
    e1.Health = 100;
    EXPECT_EQ(Find(Enemies<LowestHealthReceiver>()), "e2 ");
    EXPECT_EQ(Find(Enemies<HighestHealthReceiver>()), "e1 ") << "the first of several equal champions";
    e3.Mana = 50;
    EXPECT_EQ(Find(Enemies<HighestManaReceiver>()), "") << "No enemy needs mana.";

    auto byLevel = Enemies<ChampionLevelReceiver>();
    e2.SetLevel(3);
    byLevel.Order = ChampionLevelReceiverOrder::Highest;
    EXPECT_EQ(Find(byLevel), "e2 ");
}

// A battle depends on how many random numbers a receiver draws, and on the order in which it checks the champions.
TEST_F(ReceiverTest, DrawsForEveryCandidate)
{
    const auto draws = [this](const ReceiverSpecification& receiver)
    {
        data.Random.SetSeed(5);
        Find(receiver);
        const Fix next = data.Random.GetValue();
        FixedPoint::RandomProvider expected;
        expected.SetSeed(5);
        for (int count = 0; count < 10; ++count)
            if (expected.GetValue() == next)
                return count;
        return -1;
    };
    auto all = Enemies<RandomReceiver>();
    all.Amount = 9;
    EXPECT_EQ(draws(all), 3);
    EXPECT_EQ(draws(Enemies<ChampionLevelReceiver>()), 3);

    ChanceChampionConditionSpecification chance;
    AllEnemiesReceiver some;
    some.Filters = {&chance};
    for (const auto& [percentage, count] : {std::pair(0, 0), {50, 3}, {100, 0}})
    {
        chance.ChancePercentage = percentage;
        EXPECT_EQ(draws(some), count) << percentage;
    }

    chance.ChancePercentage = 50;
    data.Random.SetSeed(5);
    std::string expected;
    for (const char* last : {"e3 ", "e2 ", "e1 "})
        if (data.Random.IsLucky(50))
            expected = last + expected;
    data.Random.SetSeed(5);
    EXPECT_EQ(Find(some), expected) << "The last champion is drawn first.";
}

}
