#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

#include <set>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using Place = std::pair<int, int>; // column and row

struct MovementModifierTest : EffectTest
{
    // Returns the place of a champion that stands still. Also checks that all components agree on it.
    static Place PlaceOf(const ChampionComponent& someone)
    {
        EXPECT_EQ(someone.Position(), someone.Tile->WorldPosition);
        EXPECT_EQ(someone.Tile, someone.Pathfinding->NextPathTile);
        EXPECT_EQ(someone.Tile->EntityInside, someone.Entity);
        return {someone.Tile->X, someone.Tile->Y};
    }

    // Waits until the knockback is over. Returns false if the enemy was not pushed.
    bool TryPushEnemy(const KnockbackModifierSpecification& knockback)
    {
        const Entity modifier = Give(knockback, enemy).Entity;
        Walk(TicksOf(knockback) / 2);
        const bool isPushed = enemy.Status.HasEffect(StatusEffects::Knockback);
        EXPECT_EQ(modifier.IsValidAndAlive(), isPushed);
        Walk(TicksOf(knockback));
        return isPushed;
    }
};

// A hero of the bottom team can run across the board and leave hazards on its way.
struct HeroRunTest : EffectTest
{
    const CollisionSpecification collision;
    TileModifierUnitSpecification hazard;
    HeroMovementModifierSpecification run = Lasting<HeroMovementModifierSpecification>(1);
    HeroComponent& hero = AddHero(bottom);

    HeroRunTest()
    {
        hazard.CollisionSpecification = &collision;
        run.Speed = 1;
        run.EndDelay = 1;
        run.TileDistance = 1;
        run.TileModifierDuration = 2;
        run.TileModifierUnitSpecification = &hazard;
    }

    // Returns the rows that the hero has crossed.
    std::set<int> WalkUntilTheHeroLeavesTheBoard()
    {
        std::set<int> rows;
        while (Count<HeroAbilityEndedEventComponent>() == 0 && Count<ModifierComponent>() > 0)
        {
            Walk();
            if (hero.Tile)
                rows.insert(hero.Tile->Y);
        }
        return rows;
    }
};

}

TEST_F(MovementModifierTest, AChargeEndsNextToTheEnemy)
{
    const auto charge = Lasting<ChargeModifierSpecification>(1);
    const std::tuple<const char*, ChampionComponent*, Place> cases[] = {
        {"The champion is already next to this enemy.", &enemy, PlaceOf(champion)},
        {"This enemy is far away.", &Add(3, 8, top), {3, 7}},
    };
    for (const auto& [name, target, place] : cases)
    {
        champion.AssignEnemy(target);
        Give(charge, champion);
        Walk(TicksOf(charge));
        EXPECT_EQ(PlaceOf(champion), place) << name;
        EXPECT_EQ(Count<ChargeEndEventComponent>(), 1) << name;
        data.EcsWorld.EndFrame(); // removes the event
    }
}

TEST_F(MovementModifierTest, ModifiersCanFollowACharge)
{
    auto charge = Lasting<ChargeModifierSpecification>(1);
    const auto rage = Lasting<EnrageModifierSpecification>(1);
    charge.EndModifiers = {&rage};
    for (ChampionComponent* target : {&enemy, &Add(3, 8, top)}) // A charge to the first enemy needs no movement.
    {
        champion.AssignEnemy(target);
        Give(charge, champion);
        Walk(TicksOf(charge) - 1);
        EXPECT_FALSE(champion.Status.HasEffect(StatusEffects::Enrage));
        Walk();
        EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::Enrage)) << "The charge has ended.";
        Walk(TicksOf(rage));
    }
}

TEST_F(MovementModifierTest, AKnockbackStopsBeforeAnotherChampion)
{
    auto knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    EXPECT_EQ(PlaceOf(enemy), Place(3, 4));
    EXPECT_TRUE(TryPushEnemy(knockback));
    EXPECT_EQ(PlaceOf(enemy), Place(3, 7)) << "The way is free, so the enemy flies three tiles.";

    Add(3, 9, top);
    EXPECT_TRUE(TryPushEnemy(knockback));
    EXPECT_EQ(PlaceOf(enemy), Place(3, 8)) << "Only one tile is free.";

    EXPECT_FALSE(TryPushEnemy(knockback));
    EXPECT_EQ(PlaceOf(enemy), Place(3, 8)) << "No tile is free.";
    EXPECT_EQ(Count<ChampionKnockbackEventComponent>(), 2) << "Two knockbacks have moved the enemy.";
    EXPECT_EQ(Count<ChampionBounceEventComponent>(), 1) << "The last knockback has not moved the enemy.";
}

TEST_F(MovementModifierTest, MeleeChampionsJumpBehindTheirEnemy)
{
    const auto jump = Lasting<JumpToEnemyModifierSpecification>(1);
    champion.AssignEnemy(&enemy);
    Give(jump, champion);
    Walk(TicksOf(jump));
    EXPECT_EQ(PlaceOf(enemy), Place(3, 4));
    EXPECT_EQ(PlaceOf(champion), Place(2, 5))
        << "Of the tiles around the enemy, (2, 5) and (4, 5) are farthest from the start. The first one is chosen.";
}

TEST_F(MovementModifierTest, RangedChampionsJumpAwayFromTheirEnemy)
{
    champion.BaseStatus.AttackRange = 3;
    champion.ResetStatus();
    const auto jump = Lasting<JumpToEnemyModifierSpecification>(1);
    champion.AssignEnemy(&enemy);
    Give(jump, champion);
    Walk(TicksOf(jump));
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*champion.Tile, *enemy.Tile), Fix(5))
        << "The champion lands two tiles beyond its range.";
}

TEST_F(MovementModifierTest, WithoutAnEnemyAJumpEndsWhereItBegan)
{
    const Place start = PlaceOf(champion);
    const auto jump = Lasting<JumpToEnemyModifierSpecification>(1);
    Give(jump, champion);
    Walk(TicksOf(jump));
    EXPECT_EQ(PlaceOf(champion), start);
}

TEST_F(MovementModifierTest, TeleportsNextToTheReceiver)
{
    const TeleportModifierSpecification teleport;
    ChampionComponent& receiver = Add(6, 9, top);
    Give(teleport, receiver);
    Walk();
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*champion.Tile, *receiver.Tile), Fix(1));
    EXPECT_EQ(Count<TeleportEventComponent>(), 1);
}

TEST_F(MovementModifierTest, AfterATeleportTheChampionMayChooseANewEnemy)
{
    const TeleportModifierSpecification teleport;
    champion.IsTargetLocked = true;
    Give(teleport, Add(6, 9, top));
    Walk();
    EXPECT_FALSE(champion.IsTargetLocked);
}

TEST_F(MovementModifierTest, TeleportNeedsAFreeTile)
{
    const Place start = PlaceOf(champion);
    const TeleportModifierSpecification teleport;

    // A teleport ends at most three tiles away from its receiver. All these tiles are taken.
    ChampionComponent& surrounded = Add(0, 9, top);
    for (int x = 0; x <= 3; ++x)
        for (int y = 6; y <= 9; ++y)
            if (data.Board->GetTile(x, y)->IsEmpty())
                Add(x, y, top);

    Give(teleport, surrounded);
    Walk();
    EXPECT_EQ(PlaceOf(champion), start) << "The champion stays on its tile.";
    EXPECT_EQ(Count<TeleportEventComponent>(), 1) << "The teleport is reported nevertheless.";
}

TEST_F(MovementModifierTest, TeleportEndsAJump)
{
    const auto jump = Lasting<JumpToEnemyModifierSpecification>(1);
    const TeleportModifierSpecification teleport;
    champion.AssignEnemy(&enemy);
    Give(jump, champion);
    Walk(TicksOf(jump) / 2);

    Give(teleport, Add(6, 9, top));
    const Place place = PlaceOf(champion);
    Walk(TicksOf(jump) / 4);
    EXPECT_EQ(PlaceOf(champion), place) << "The jump would still last for a quarter of its time.";
    Walk(TicksOf(jump));
    EXPECT_EQ(PlaceOf(champion), place) << "The time of the jump is over now.";
}

TEST_F(MovementModifierTest, AChampionThatDiesInFlightStaysThere)
{
    auto knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    Give(knockback, enemy);
    Walk(TicksOf(knockback) / 2);
    const FixVec2 place = enemy.Position();
    enemy.Health = Fix::Zero;
    data.DeathHandler->UpdateChampionDeath(enemy);
    Walk(TicksOf(knockback));
    EXPECT_EQ(enemy.Position(), place);
    EXPECT_EQ(enemy.Tile, data.Board->GetNearestTile(place)) << "Effects around the dead champion use this tile.";
    EXPECT_NE(enemy.Tile, enemy.Pathfinding->NextPathTile) << "The champion has not reached the end of its flight.";
}

TEST_F(MovementModifierTest, SwitchesToTheFarthestEnemy)
{
    ChampionSpecification minion = knight;
    minion.IsMinion = true;
    EXPECT_EQ(PlaceOf(champion), Place(3, 3));
    ChampionComponent& far = Add(0, 8, top);
    ChampionComponent& equallyFar = Add(6, 8, top);
    ChampionComponent& farthest = Add(3, 9, top, minion);

    FarthestEnemySwitchModifierSpecification switchEnemy;
    Give(switchEnemy, champion);
    EXPECT_EQ(champion.TargetEnemy, &farthest);

    switchEnemy.ExcludeMinions = true;
    Give(switchEnemy, champion);
    EXPECT_EQ(champion.TargetEnemy, &equallyFar) << "The last of the farthest champions is chosen.";

    for (ChampionComponent* other : {&enemy, &far, &equallyFar})
        other->Health = Fix::Zero;
    Give(switchEnemy, champion);
    EXPECT_EQ(champion.TargetEnemy, &farthest) << "Only the minion is left.";
}

TEST_F(MovementModifierTest, SwitchesOnlyToAnEnemyWithAFreeTileAround)
{
    enemy.Health = Fix::Zero;
    ChampionComponent& onlyEnemy = Add(3, 9, top);
    FarthestEnemySwitchModifierSpecification switchEnemy;
    switchEnemy.ShouldHaveEmptyTileAround = true;
    Give(switchEnemy, champion);
    EXPECT_EQ(champion.TargetEnemy, &onlyEnemy);

    for (const auto& [x, y] : {Place(2, 9), Place(4, 9), Place(2, 8), Place(3, 8), Place(4, 8)})
        Add(x, y, bottom);
    Give(switchEnemy, champion);
    EXPECT_EQ(champion.TargetEnemy, nullptr) << "All tiles around the enemy are taken.";
}

// The champion gives each modifier to an enemy. The modifier makes the champion attack this enemy.
TEST_F(MovementModifierTest, AssignsAndLocksAnEnemy)
{
    const AssignEnemyModifierSpecification assign;
    Give(assign, enemy);
    EXPECT_EQ(champion.TargetEnemy, &enemy);
    EXPECT_FALSE(champion.IsTargetLocked);

    const AssignLockedTargetModifierSpecification lock;
    ChampionComponent& other = Add(0, 8, top);
    Give(lock, other);
    EXPECT_EQ(champion.TargetEnemy, &other);
    EXPECT_TRUE(champion.IsTargetLocked);
}

TEST_F(HeroRunTest, CrossesTheBoardAndLeavesHazards)
{
    Give(run, hero);
    const std::set<int> rows = WalkUntilTheHeroLeavesTheBoard();
    EXPECT_EQ(static_cast<int>(rows.size()), data.Board->Height) << "The hero crosses all rows of the board.";

    std::set<const BoardTile*> hazards;
    for (const TileCollisionComponent& unit : data.EcsWorld.GetFilter<TileCollisionComponent>())
        EXPECT_TRUE(hazards.insert(unit.CurrentTile).second) << "Two hazards are on " << unit.CurrentTile->ToText();
    EXPECT_GE(std::ssize(hazards), 2 * data.Board->Height) << "The hero also leaves hazards next to its way.";
}

TEST_F(HeroRunTest, ARunningHeroCannotStartASecondRun)
{
    const Entity first = Give(run, hero).Entity;
    const Entity second = Give(run, hero).Entity;
    Walk();
    EXPECT_TRUE(first.IsValidAndAlive());
    EXPECT_FALSE(second.IsValidAndAlive());
    EXPECT_TRUE(hero.Transform->IsEnabled) << "The hero is still running.";
}

TEST_F(HeroRunTest, EndsSomeTimeAfterTheHeroHasLeftTheBoard)
{
    run.EndDelay = 1; // second
    const Entity modifier = Give(run, hero).Entity;
    WalkUntilTheHeroLeavesTheBoard();
    Walk(Seconds(1) - 2); // The delay had already lasted one tick, so one tick is left now.
    EXPECT_TRUE(modifier.IsValidAndAlive());

    Walk();
    EXPECT_FALSE(modifier.IsValidAndAlive());
    EXPECT_EQ(hero.Tile, nullptr);
    EXPECT_FALSE(hero.Entity.HasComponent<MovementComponent>());
    EXPECT_EQ(Count<HeroAbilityEndedEventComponent>(), 1) << "The end of the run is reported only once.";
}

// A tile attack changes the hero's tile, but this does not mean that the hero is on the board again.
TEST_F(HeroRunTest, ATileAttackDoesNotChangeTheEndOfTheRun)
{
    run.EndDelay = 1; // second
    const Entity modifier = Give(run, hero).Entity;
    WalkUntilTheHeroLeavesTheBoard();
    auto strike = Lasting<TileAttackModifierSpecification>(1);
    strike.Duration = SingleFix::_0_5;
    Give(strike, hero);
    Walk(Seconds(1) - 2); // The delay had already lasted one tick, so one tick is left now.
    EXPECT_TRUE(modifier.IsValidAndAlive());

    Walk();
    EXPECT_FALSE(modifier.IsValidAndAlive());
    EXPECT_EQ(hero.Tile, nullptr);
    EXPECT_EQ(Count<HeroAbilityEndedEventComponent>(), 1) << "The end of the run is reported only once.";
}

}
