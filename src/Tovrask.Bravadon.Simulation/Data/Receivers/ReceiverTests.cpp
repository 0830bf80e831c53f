/*
 * Runs receivers against a small board and compares the champions they choose, and sometimes the
 * random numbers they draw, with exact expectations. The fixture places five champions, and each
 * test changes their state, adds others or sets options of the receiver before it searches. Find
 * asks the ReceiverSolver for the candidates and joins their Ids into one text, so an expectation
 * covers the order of the result as well as its content. CountRandomNumbers runs the same search
 * and looks only at how many numbers it took.
 */
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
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
    // The members are initialized in the order of their declaration, so this is also the order in
    // which the champions are created. Expected texts such as "near, far, farthest" and the rules
    // for ties depend on it, so don't reorder these lines.
    ChampionComponent& me = AddNamed("me", 2, 2, bottom);
    ChampionComponent& ally = AddNamed("ally", 3, 2, bottom);
    ChampionComponent& near = AddNamed("near", 2, 4, top);
    ChampionComponent& far = AddNamed("far", 2, 5, top);
    ChampionComponent& farthest = AddNamed("farthest", 3, 5, top);

    // Both teams face up the board, the top team included. "far" therefore looks away from "near",
    // which the raycast test for allies relies on. The champions start at level 1.
    ChampionComponent& AddNamed(
        const char* id, int x, int y, TeamComponent& team, const ChampionSpecification& specification)
    {
        return factory.CreateChampion(x, y, FixVec2::UnitY, &team, id, specification, 1);
    }
    ChampionComponent& AddNamed(const char* id, int x, int y, TeamComponent& team)
    {
        return AddNamed(id, x, y, team, knight);
    }

    std::string Find(const ReceiverSpecification& receiver, ModifierActorDataComponent& instigator)
    {
        // The Ids keep the order of the solver. An empty result becomes "nobody", so that a failed
        // expectation stays readable.
        std::string found;
        for (const ModifierActorDataComponent* actor :
            data.ReceiverSolver.GetReceiversCandidates(receiver, &instigator, data))
            found += (found.empty() ? "" : ", ") + actor->Id;
        return found.empty() ? "nobody" : found;
    }
    std::string Find(const ReceiverSpecification& receiver) { return Find(receiver, me); }

    int CountRandomNumbers(const ReceiverSpecification& receiver)
    {
        // The lambda discards the found text, because only the draws made during the search
        // matter. The qualified name selects the helper of the base class, which this overload
        // hides.
        return BattleTest::CountRandomNumbers([&] { Find(receiver); });
    }

    template<class T>
    static T Enemies()
    {
        // The other options keep their defaults, so a test sets only what it is about. Without
        // ShouldBeEnemy, a receiver such as RaycastReceiver looks for allies.
        T receiver;
        receiver.ShouldBeEnemy = true;
        return receiver;
    }
};

}

TEST_F(ReceiverTest, ExcludesDeadChampionsAndStasis)
{
    // This receiver finds enemies without ShouldBeEnemy being set, unlike those made by Enemies.
    AllEnemiesReceiver enemies;
    EXPECT_EQ(Find(enemies), "near, far, farthest");
    near.Health = 0;
    far.Status.AddEffect(StatusEffects::Stasis);
    EXPECT_EQ(Find(enemies), "farthest");
    // "near" returns with a health of 0, but "far" stays out, because the option concerns only
    // death and not stasis.
    enemies.IncludeDeadCandidates = true;
    EXPECT_EQ(Find(enemies), "near, farthest") << "Champions in stasis are never included.";
}

TEST_F(ReceiverTest, FiltersClassesAndMinions)
{
    ClassSpecification guard;
    guard.Guid = "guard";
    // The copy leaves the shared knight as it is, so the champions of the fixture have neither
    // this class nor the minion flag.
    ChampionSpecification guardian = knight;
    guardian.ClassSpecification = &guard;
    guardian.IsMinion = true;
    AddNamed("guardian", 5, 5, top, guardian);

    AllEnemiesReceiver guards;
    // A class filter and the minion filter both have to accept a champion. "guardian" passes the
    // first but fails the second once minions are excluded.
    guards.IncludeOnly = {&guard};
    EXPECT_EQ(Find(guards), "guardian");
    guards.ExcludeMinions = true;
    EXPECT_EQ(Find(guards), "nobody") << "The only guard is a minion.";

    AllEnemiesReceiver otherEnemies;
    otherEnemies.Exclude = {&guard};
    EXPECT_EQ(Find(otherEnemies), "near, far, farthest");
}

TEST_F(ReceiverTest, CanExcludeTheInstigator)
{
    // Without ExcludeSelf, the instigator counts as its own ally.
    AllAlliesReceiver allies;
    EXPECT_EQ(Find(allies, me), "me, ally");
    allies.ExcludeSelf = true;
    EXPECT_EQ(Find(allies, me), "ally");
}

TEST_F(ReceiverTest, AroundReceiverFindsEnemiesWithinItsDistance)
{
    // The nearest enemy is two tiles away, the two other enemies are three tiles away.
    auto around = Enemies<AroundReceiver>();
    around.Distance = 2;
    EXPECT_EQ(Find(around), "near");
    // "farthest" is one column and three rows away and is still found at distance 3, so the step
    // to the side does not add to the distance.
    around.Distance = 3;
    EXPECT_EQ(Find(around), "near, far, farthest");
}

TEST_F(ReceiverTest, AroundReceiverCanSearchAroundTheTargetEnemy)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 2;
    around.AroundTargetEnemy = true;
    EXPECT_EQ(Find(around), "nobody") << "Without a target enemy, there is no center.";

    // The center moves from (2, 2) to (2, 4). "far" and "farthest" are then one tile away, and
    // "near" is found because it stands on the center itself.
    me.TargetEnemy = &near;
    EXPECT_EQ(Find(around), "near, far, farthest");
    around.ExcludeTargetEnemy = true;
    EXPECT_EQ(Find(around), "far, farthest");
}

TEST_F(ReceiverTest, LineReceiverFindsEnemiesInFront)
{
    // "near" and "far" stand two and three tiles in front of the champion.
    auto line = Enemies<LineReceiver>();
    // The length counts tiles from the champion's own tile: from row 2, a length of 2 reaches row
    // 4 and a length of 3 reaches row 5.
    line.Length = 2;
    EXPECT_EQ(Find(line), "near");
    line.Length = 3;
    EXPECT_EQ(Find(line), "near, far");
    line.Length = 9; // the whole board
    EXPECT_EQ(Find(line), "near, far") << "\"farthest\" stands in the next column.";
}

TEST_F(ReceiverTest, RaycastReceiverFindsTheWholeLineOfSight)
{
    // "near" and "far" stand in front of the champion. "farthest" stands in the next column.
    const auto enemies = Enemies<RaycastReceiver>();
    EXPECT_EQ(Find(enemies), "near, far");
    // The ray now rises three tiles for each tile to the right. Measured between the centers of
    // tiles, it starts at (2, 2) and passes (2.5, 3.5), which is just the corner of the tile of
    // "near". In row 5 it has moved on to the next column and misses "far".
    me.Transform->LookAt(farthest.Transform->Position);
    EXPECT_EQ(Find(enemies), "near, farthest") << "It is enough if the ray touches a corner of the tile.";
}

TEST_F(ReceiverTest, RaycastReceiverAlsoFindsAlliesBehindTheChampion)
{
    // "far" is the instigator here, so its allies are the top team. It looks up the board, and
    // "near" stands two rows below and so behind it.
    const RaycastReceiver allies;
    EXPECT_EQ(Find(allies, far), "near, far") << "The champion \"far\" itself is on the line, too.";
}

TEST_F(ReceiverTest, HeroesBesideTheBoardHaveNoLineOfSight)
{
    // Both searches start from the instigator's tile, and the hero has none. The result has to be
    // empty instead of an error.
    HeroComponent& hero = factory.CreateEntityWithSingleComponent<HeroComponent>(); // has no tile
    hero.Team = &bottom;
    auto line = Enemies<LineReceiver>();
    line.Length = 3;
    EXPECT_EQ(Find(line, hero), "nobody");
    EXPECT_EQ(Find(Enemies<RaycastReceiver>(), hero), "nobody");
}

TEST_F(ReceiverTest, EqualDistancesHaveAFixedOrder)
{
    // Both stand two columns and one row from "me", so their squared distance is 4 + 1 = 5. The
    // assertion stops the test if they are no longer tied, since the expected orders would then
    // prove nothing.
    ChampionComponent& left = AddNamed("left", 0, 3, top);
    ChampionComponent& right = AddNamed("right", 4, 3, top);
    ASSERT_EQ(TileDistanceProvider::EuclideanSquared(*left.Tile, *me.Tile),
        TileDistanceProvider::EuclideanSquared(*right.Tile, *me.Tile));

    auto byDistance = Enemies<ChampionDistanceReceiver>();
    // Three of the five enemies are kept. The squared distances are 4 for "near", 5 for "left" and
    // "right", 9 for "far" and 10 for "farthest", so the tie falls on the last places in both
    // orders.
    byDistance.Amount = 3;
    EXPECT_EQ(Find(byDistance), "near, right, left")
        << "Of equally near enemies, the enemy that was created last comes first.";
    byDistance.Order = DistanceOrder::Farthest;
    EXPECT_EQ(Find(byDistance), "farthest, far, left")
        << "Of equally distant enemies, the enemy that was created first comes first.";
}

// A champion's effects, such as poison, can still be active after the champion's body has been removed.
TEST_F(ReceiverTest, RemovedChampionsFindNoReceivers)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 9; // the whole board
    EXPECT_EQ(Find(around), "near, far, farthest");
    // The component still serves as instigator after its entity is destroyed. The first search
    // shows that the receiver finds enemies as long as the champion is there.
    me.Entity.Destroy();
    EXPECT_EQ(Find(around), "nobody");
    EXPECT_EQ(Find(AllEnemiesReceiver()), "nobody");
}

TEST_F(ReceiverTest, NoReceiversAreFoundAroundARemovedEnemy)
{
    auto around = Enemies<AroundReceiver>();
    around.Distance = 9; // the whole board
    around.AroundTargetEnemy = true;
    // The target stays set after "near" is destroyed below. The search must then give nobody,
    // although two enemies are left and "me" could have served as center.
    me.TargetEnemy = &near;
    EXPECT_EQ(Find(around), "near, far, farthest");
    near.Entity.Destroy();
    EXPECT_EQ(Find(around), "nobody");
}

TEST_F(ReceiverTest, LowestHealthPrefersWoundedChampions)
{
    near.Health = 50; // of 100
    // Current and maximum health are both 40, so "far" has the least health but is not wounded.
    // "near" with 50 of 100 comes before it, and health itself decides only when nobody is
    // wounded.
    far.BaseStatus.MaxHealth = far.Status.MaxHealth = far.Health = 40;
    EXPECT_EQ(Find(Enemies<LowestHealthReceiver>()), "near");
    near.Health = 100;
    EXPECT_EQ(Find(Enemies<LowestHealthReceiver>()), "far") << "No champion is wounded.";
}

TEST_F(ReceiverTest, HighestHealthFindsTheFirstOfEqualChampions)
{
    near.Health = 50;
    // "near" was created first but has less health, so the tie is between the other two and goes
    // to the earlier one.
    far.Health = farthest.Health = 100;
    EXPECT_EQ(Find(Enemies<HighestHealthReceiver>()), "far");
}

TEST_F(ReceiverTest, HighestManaNeedsAnAbility)
{
    // "farthest" has the most mana, but a knight has no special ability. That is why "mage" wins
    // below with only 10.
    farthest.Mana = 50;
    EXPECT_EQ(Find(Enemies<HighestManaReceiver>()), "nobody") << "No enemy has an ability that needs mana.";

    const ActiveAbilitySpecification ability;
    ChampionSpecification mage = knight;
    mage.SpecialAbilitySpecification = &ability;
    AddNamed("mage", 5, 5, top, mage).Mana = 10;
    EXPECT_EQ(Find(Enemies<HighestManaReceiver>()), "mage");
}

TEST_F(ReceiverTest, FindsTheHighestLevel)
{
    far.SetLevel(3); // The other champions have level 1.
    auto byLevel = Enemies<ChampionLevelReceiver>();
    byLevel.Order = ChampionLevelReceiverOrder::Highest;
    EXPECT_EQ(Find(byLevel), "far");
}

// All later random numbers of a battle depend on how many random numbers a receiver draws.
TEST_F(ReceiverTest, DrawsARandomNumberForEachCandidate)
{
    const int enemies = 3;
    auto allInRandomOrder = Enemies<RandomReceiver>();
    // The amount is larger than the number of candidates, which shows that the draws follow the
    // candidates and not the amount: 3 and not 9.
    allInRandomOrder.Amount = 9; // more than there are enemies
    EXPECT_EQ(CountRandomNumbers(allInRandomOrder), enemies);
    // The three enemies all have level 1 here, so the order among them is left to chance.
    EXPECT_EQ(CountRandomNumbers(Enemies<ChampionLevelReceiver>()), enemies) << "Chance decides between equal levels.";
}

// All later random numbers of a battle depend on how many random numbers a filter draws.
TEST_F(ReceiverTest, OnlyUncertainFiltersDrawRandomNumbers)
{
    ChanceChampionConditionSpecification chance;
    AllEnemiesReceiver someEnemies;
    someEnemies.Filters = {&chance};
    chance.ChancePercentage = 50;
    EXPECT_EQ(CountRandomNumbers(someEnemies), 3) << "one random number for each enemy";
    // At 0 % and 100 % the outcome is known beforehand, so no number may be drawn. An extra draw
    // would shift every later random result of the battle.
    for (const int certain : {0, 100})
    {
        chance.ChancePercentage = certain;
        EXPECT_EQ(CountRandomNumbers(someEnemies), 0) << certain << " %";
    }
}

// If the filter draws random numbers, the battle depends on the order of its calls.
TEST_F(ReceiverTest, FiltersTheLastCandidateFirst)
{
    struct AllButFar : ConditionSpecification
    {
        // IsValid is const, so the record of its calls has to be mutable.
        mutable std::vector<std::string> calls;

        bool IsValid(
            ModifierActorDataComponent*, ModifierActorDataComponent* candidate, SimulationSystemData&) const override
        {
            calls.push_back(candidate->Id);
            return candidate->Id != "far";
        }
    };
    const AllButFar filter;
    AllEnemiesReceiver enemies;
    enemies.Filters = {&filter};
    EXPECT_EQ(Find(enemies), "near, farthest");
    // The candidates are checked from the back, yet the result above keeps the order of creation.
    // Turning the loop around would keep the result but give each candidate another random number.
    EXPECT_EQ(filter.calls, (std::vector<std::string>{"farthest", "far", "near"}));
}

}
