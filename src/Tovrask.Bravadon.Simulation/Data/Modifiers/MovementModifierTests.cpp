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

struct MovementModifierTest : EffectTest
{
    static std::pair<int, int> PlaceOf(const ChampionComponent& someone)
    {
        EXPECT_EQ(someone.Position(), someone.Tile->WorldPosition);
        EXPECT_EQ(someone.Tile, someone.Pathfinding->NextPathTile);
        EXPECT_EQ(someone.Tile->EntityInside, someone.Entity);
        return {someone.Tile->X, someone.Tile->Y};
    }
};
using Place = std::pair<int, int>;

}

TEST_F(MovementModifierTest, ChargeToTheEnemyAndActThere)
{
    auto charge = Lasting<ChargeModifierSpecification>(1);
    const auto rage = Lasting<EnrageModifierSpecification>(1);
    charge.EndModifiers = {&rage};

    const std::tuple<const char*, ChampionComponent*, Place> cases[] = {
        {"stays next to its enemy", &enemy, {3, 3}},
        {"takes the free tile nearest to it", &Add(3, 8, top), {3, 7}},
    };
    for (const auto& [name, target, place] : cases)
    {
        champion.AssignEnemy(target);
        Give(charge, champion);
        Walk(63);
        EXPECT_EQ(PlaceOf(champion), place) << name;
        EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::Enrage)) << name;
        EXPECT_EQ(Count<ChargeEndEventComponent>(), 1) << name;
        data.EcsWorld.EndFrame();
        Walk(62);
    }
}

TEST_F(MovementModifierTest, KnockbackStopsAtWhoeverIsInTheWay)
{
    auto knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    const auto push = [&]
    {
        const Entity modifier = Give(knockback, enemy).Entity;
        Walk(30);
        const bool isPushed = enemy.Status.HasEffect(StatusEffects::Knockback);
        EXPECT_EQ(modifier.IsValidAndAlive(), isPushed);
        Walk(40);
        return isPushed;
    };

    EXPECT_TRUE(push());
    EXPECT_EQ(PlaceOf(enemy), Place(3, 7));
    Add(3, 9, top);
    EXPECT_TRUE(push());
    EXPECT_EQ(PlaceOf(enemy), Place(3, 8));
    EXPECT_FALSE(push());
    EXPECT_EQ(PlaceOf(enemy), Place(3, 8));
    EXPECT_EQ(Count<ChampionBounceEventComponent>(), 1);
    EXPECT_EQ(Count<ChampionKnockbackEventComponent>(), 2);
}

TEST_F(MovementModifierTest, FightersJumpBehindTheirEnemyAndShootersAway)
{
    const auto jump = Lasting<JumpToEnemyModifierSpecification>(1);
    champion.AssignEnemy(&enemy);
    Give(jump, champion);
    Walk(62);
    EXPECT_EQ(PlaceOf(champion), Place(2, 5));

    champion.BaseStatus.AttackRange = 3;
    data.Lull.NoteChange();
    Walk();
    Give(jump, champion);
    Walk(62);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*champion.Tile, *enemy.Tile), Fix(5));

    champion.ClearEnemy();
    const Place place = PlaceOf(champion);
    Give(jump, champion);
    Walk(62);
    EXPECT_EQ(PlaceOf(champion), place);
}

TEST_F(MovementModifierTest, TeleportNeedsAFreeTile)
{
    TeleportModifierSpecification teleport;
    ChampionComponent& corner = Add(6, 9, top);
    champion.IsTargetLocked = true;
    Give(teleport, corner);
    Walk();
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*champion.Tile, *corner.Tile), Fix(1));
    EXPECT_FALSE(champion.IsTargetLocked);

    const Place place = PlaceOf(champion);
    ChampionComponent& surrounded = Add(0, 0, top);
    for (int x = 0; x <= 3; ++x)
        for (int y = 0; y <= 3; ++y)
            if (data.Board->GetTile(x, y)->IsEmpty())
                Add(x, y, top);
    Give(teleport, surrounded);
    Walk();
    EXPECT_EQ(PlaceOf(champion), place);
    EXPECT_EQ(Count<TeleportEventComponent>(), 2);
}

TEST_F(MovementModifierTest, TeleportEndsAJump)
{
    const auto jump = Lasting<JumpToEnemyModifierSpecification>(1);
    const TeleportModifierSpecification teleport;
    champion.AssignEnemy(&enemy);
    Give(jump, champion);
    Walk(30);
    Give(teleport, Add(6, 9, top));
    const Place place = PlaceOf(champion);
    Walk(10);
    EXPECT_EQ(PlaceOf(champion), place);
    Walk(30);
    EXPECT_EQ(PlaceOf(champion), place);
}

TEST_F(MovementModifierTest, WhoDiesOnTheWayLiesWhereItFell)
{
    auto knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    Give(knockback, enemy);
    Walk(30);
    const FixVec2 place = enemy.Position();
    enemy.Health = Fix::Zero;
    data.DeathHandler->UpdateChampionDeath(enemy);
    Walk(60);
    EXPECT_EQ(enemy.Position(), place);
    EXPECT_EQ(enemy.Tile, data.Board->GetNearestTile(place)) << "Effects around the dead champion use this tile.";
    EXPECT_NE(enemy.Tile, enemy.Pathfinding->NextPathTile);
}

TEST_F(MovementModifierTest, ChooseEnemies)
{
    ChampionSpecification minion = knight;
    minion.IsMinion = true;
    ChampionComponent& far = Add(0, 8, top);
    ChampionComponent& equallyFar = Add(6, 8, top);
    ChampionComponent& farthest = Add(3, 9, top, minion);
    const auto expectEnemy =
        [&](const ModifierSpecificationBase& modifier, ChampionComponent& receiver, const ChampionComponent& expected)
    {
        Give(modifier, receiver);
        EXPECT_EQ(champion.TargetEnemy, &expected);
    };

    FarthestEnemySwitchModifierSpecification switchEnemy;
    expectEnemy(switchEnemy, champion, farthest);
    switchEnemy.ExcludeMinions = true;
    expectEnemy(switchEnemy, champion, equallyFar);
    for (ChampionComponent* other : {&enemy, &far, &equallyFar})
        other->Health = Fix::Zero;
    expectEnemy(switchEnemy, champion, farthest);
    switchEnemy.ShouldHaveEmptyTileAround = true;
    for (const auto& [x, y] : {Place(2, 9), Place(4, 9), Place(2, 8), Place(3, 8), Place(4, 8)})
        Add(x, y, bottom);
    Give(switchEnemy, champion);
    EXPECT_EQ(champion.TargetEnemy, nullptr);

    const AssignEnemyModifierSpecification assign;
    expectEnemy(assign, enemy, enemy);
    EXPECT_FALSE(champion.IsTargetLocked);
    const AssignLockedTargetModifierSpecification lock;
    expectEnemy(lock, far, far);
    EXPECT_TRUE(champion.IsTargetLocked);
}

TEST_F(MovementModifierTest, AHeroRunsAcrossTheBoardAndLeavesHazards)
{
    const CollisionSpecification collision;
    TileModifierUnitSpecification hazard;
    hazard.CollisionSpecification = &collision;
    auto run = Lasting<HeroMovementModifierSpecification>(1);
    run.Speed = 1;
    run.EndDelay = 1;
    run.TileDistance = 1;
    run.TileModifierDuration = 2;
    run.TileModifierUnitSpecification = &hazard;
    HeroComponent& hero = AddHero(bottom);
    const Entity first = Give(run, hero).Entity;
    const Entity second = Give(run, hero).Entity;
    Walk();
    EXPECT_TRUE(first.IsValidAndAlive());
    EXPECT_FALSE(second.IsValidAndAlive()); // A running hero cannot start a second run.
    EXPECT_TRUE(hero.Transform->IsEnabled);

    std::set<int> rows;
    while (Count<HeroAbilityEndedEventComponent>() == 0 && first.IsValidAndAlive())
    {
        Walk();
        if (hero.Tile)
            rows.insert(hero.Tile->Y);
    }
    EXPECT_EQ(rows.size(), 10u);
    std::set<const BoardTile*> hazards;
    for (const TileCollisionComponent& unit : data.EcsWorld.GetFilter<TileCollisionComponent>())
        EXPECT_TRUE(hazards.insert(unit.CurrentTile).second);
    EXPECT_GE(hazards.size(), 20u);

    auto strike = Lasting<TileAttackModifierSpecification>(1);
    strike.Duration = SingleFix::_0_5;
    Give(strike, hero); // The end of this attack does not end the run.
    Walk(58);
    EXPECT_TRUE(first.IsValidAndAlive());
    Walk(4);
    EXPECT_FALSE(first.IsValidAndAlive());
    EXPECT_EQ(hero.Tile, nullptr);
    EXPECT_FALSE(hero.Entity.HasComponent<MovementComponent>());
    EXPECT_EQ(Count<HeroAbilityEndedEventComponent>(), 1);
}

}
