#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.Bravadon.Simulation/LerpMovementModifierHelper.h"
#include "Tovrask.Bravadon.Simulation/Systems/EnemyAssignmentSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/MovementSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/PathfindingSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TileCollisionSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TileModifierMovementSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

#include <set>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// A modifier that records the champions on which it starts and ends.
struct NotingModifier : ModifierOf<NotingModifier>
{
    std::string name;
    std::vector<std::string>* notes;

    NotingModifier(std::string name, std::vector<std::string>& notes) : name(std::move(name)), notes(&notes)
    {
        Lifetime = ModifierLifetime::Endless;
    }

    void OnCreate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        notes->push_back(name + " " + modifier.Receiver->Id);
    }
    void OnDestroy(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        notes->push_back("no " + name + " " + modifier.Receiver->Id);
    }
};

// A battle in which champions only choose enemies and walk to them, and hazards affect them on the way.
struct WalkingTest : BattleTest
{
    TileModifierMovementSystem hazards{data, signals, factory};
    MovementSystem movement{data, signals, factory};
    TileCollisionSystem collisions{data, signals, factory};
    EnemyAssignmentSystem enemies{data, signals, factory};
    PathfindingSystem paths{data, signals, factory};
    ChampionSpecification archer = knight;

    WalkingTest() { archer.AttackRange = 3; }

    void Tick(int ticks = 1)
    {
        for (int i = 0; i < ticks; ++i)
        {
            hazards.Run();
            movement.Run();
            collisions.Run();
            enemies.Run();
            paths.Run();
        }
    }

    int CountCutLinks() const
    {
        int count = 0;
        for (const BoardTile& tile : data.Board->Tiles())
            data.Board->ForEachTileAround(
                tile, 1, [&](const BoardTile& neighbor) { count += !data.Board->AreLinked(tile, neighbor); });
        return count;
    }
};

}

TEST_F(WalkingTest, WalkUntilTheyReachTheirEnemy)
{
    ChampionComponent& walker = Add(0, 0, bottom);
    ChampionComponent& shooter = Add(4, 9, top, archer);
    Tick(60 * 10);

    EXPECT_TRUE(walker.CanReachEnemy);
    EXPECT_TRUE(shooter.CanReachEnemy);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*walker.Tile, *shooter.Tile), Fix(1));
    EXPECT_EQ(walker.Position(), walker.Tile->WorldPosition);
    EXPECT_EQ(shooter.Transform->Forward, -walker.Transform->Forward);
}

TEST_F(WalkingTest, KeepAnEnemyOnlyOnceTheyHaveStruckIt)
{
    ChampionComponent& walker = Add(3, 3, bottom);
    ChampionComponent& first = Add(3, 5, top);
    Tick();
    EXPECT_EQ(walker.TargetEnemy, &first);

    ChampionComponent& nearer = Add(3, 4, top);
    walker.IsTargetLocked = true;
    enemies.Run();
    EXPECT_EQ(walker.TargetEnemy, &first);

    first.Status.AddEffect(StatusEffects::Stealth, true);
    enemies.Run();
    EXPECT_EQ(walker.TargetEnemy, &nearer);
}

TEST_F(WalkingTest, LetGoOfAnEnemyToWhomNoWayLeads)
{
    ChampionComponent& walker = Add(0, 0, bottom);
    Add(0, 1, bottom);
    Add(1, 0, bottom);
    ChampionComponent& beside = Add(1, 1, top);
    ChampionComponent& far = Add(5, 5, top);
    for (ChampionComponent& champion : GetAllChampions(data.EcsWorld))
        if (&champion != &walker)
            champion.Status.AddEffect(StatusEffects::Root, true);

    walker.AssignEnemy(&far);
    walker.IsTargetLocked = true;
    Tick(60);
    EXPECT_EQ(walker.TargetEnemy, &beside);
    EXPECT_TRUE(walker.CanReachEnemy);
}

TEST_F(WalkingTest, WaitASecondBeforeTheyTakeADetour)
{
    ChampionComponent& walker = Add(0, 0, bottom);
    ChampionComponent& enemy = Add(0, 6, top);
    enemy.Status.AddEffect(StatusEffects::Root, true);
    const auto tickUntilItStandsOn = [&](int y)
    {
        for (int i = 0; i < 600 && (walker.Tile->Y != y || !walker.Pathfinding->HasReachedDestination); ++i)
            Tick();
    };
    tickUntilItStandsOn(1);
    EXPECT_EQ(walker.Pathfinding->NextPathTile->Y, 2);

    for (int x = 0; x < 6; ++x)
        Add(x, 3, bottom).Status.AddEffect(StatusEffects::Root, true);
    tickUntilItStandsOn(2);
    EXPECT_EQ(walker.Pathfinding->SleepTimer, Fix::One);
    Tick(60);
    EXPECT_EQ(walker.Pathfinding->NextPathTile, walker.Tile);
    Tick(3);
    EXPECT_EQ(walker.Pathfinding->NextPathTile, data.Board->GetTile(1, 2));
}

TEST_F(WalkingTest, ShareTheBoardAndGiveBackTheirWays)
{
    std::vector<ChampionComponent*> champions;
    for (int i = 0; i < 12; ++i)
    {
        champions.push_back(&Add(i % 7, i / 7, bottom, i % 3 ? knight : archer));
        champions.push_back(&Add(i * 3 % 7, 9 - i / 7, top, i % 4 ? knight : archer));
    }

    for (int tick = 0; tick < 60 * 20; ++tick)
    {
        Tick();
        std::set<const BoardTile*> reserved;
        int diagonalSteps = 0;
        for (const ChampionComponent* champion : champions)
        {
            const PathComponent& path = *champion->Pathfinding;
            if (champion->IsDead())
                continue;

            ASSERT_TRUE(reserved.insert(path.NextPathTile).second) << "tick " << tick;
            diagonalSteps += path.NextPathTile->X != path.OriginTile->X && path.NextPathTile->Y != path.OriginTile->Y;
        }
        ASSERT_EQ(CountCutLinks(), 2 * diagonalSteps) << "tick " << tick;

        if (tick % 50 == 49) // Kills a champion, often in the middle of a step.
            champions[tick / 50 % champions.size()]->Health = 0;
    }
    EXPECT_EQ(CountCutLinks(), 0);
}

TEST_F(WalkingTest, StandOnTheirTileWhenACarriedMovementEndsEarly)
{
    ChampionComponent& champion = Add(0, 0, bottom);
    BoardTile& target = *data.Board->GetTile(4, 4);
    LerpMovementModifierHelper::SetupLerpMovement(champion, target, Fix::One, {});
    for (int tick = 0; tick < 30; ++tick)
    {
        LerpMovementModifierHelper::UpdateLerpMovement(champion);
        Tick();
    }
    EXPECT_EQ(champion.Tile, &target) << "The champion occupies its target from the start.";
    EXPECT_EQ(data.Board->GetNearestTile(champion.Position()), data.Board->GetTile(2, 2)) << "half the way";

    LerpMovementModifierHelper::DisableLerpMovement(&champion, {});
    Tick(30);
    EXPECT_EQ(champion.Position(), target.WorldPosition);
}

TEST_F(WalkingTest, HazardsRoamTheEnemyHalf)
{
    EnemyCentroidTileModifierMovementSpecification roaming;
    roaming.Speed = 3;
    roaming.RandomizeDirectionCooldown = 2;
    TileModifierUnitSpecification specification;
    specification.TileModifierMovementSpecification = &roaming;
    const CollisionSpecification harmless;
    specification.CollisionSpecification = &harmless;
    Add(0, 9, top).Status.AddEffect(StatusEffects::Root, true);
    ChampionComponent& owner = Add(6, 0, bottom);
    owner.Status.AddEffect(StatusEffects::Root, true);

    const TileModifierUnitComponent& hazard =
        factory.CreateTileModifierUnit("hazard", specification, &owner, *data.Board->GetTile(3, 7));
    const TransformComponent& transform = hazard.Entity.GetComponent<TransformComponent>();
    std::set<const BoardTile*> visited;
    for (int tick = 0; tick < 60 * 20; ++tick)
    {
        Tick();
        visited.insert(data.Board->GetNearestTile(transform.Position));
    }
    EXPECT_GT(visited.size(), 5);
    for (const BoardTile* tile : visited)
        EXPECT_TRUE(tile && tile->Y >= 5);
}

TEST_F(WalkingTest, HazardsActOnWhoEntersStaysAndLeaves)
{
    std::vector<std::string> notes;
    const auto takeNotes = [&] { return std::exchange(notes, {}); };
    using Notes = std::vector<std::string>;
    const NotingModifier start("start", notes);
    const NotingModifier touch("touch", notes);
    const NotingModifier stay("stay", notes);
    CollisionSpecification collision;
    collision.OnCreateCollisionModifiers = {&start};
    collision.CollisionModifiers = {&touch};
    collision.OnCollisionStayModifiers = {&stay};
    collision.OnlyEnemies = true;
    TileModifierUnitSpecification specification;
    specification.CollisionSpecification = &collision;

    ChampionComponent& walker = Add(3, 2, bottom);
    ChampionComponent& friendly = Add(0, 9, top);
    walker.Id = "walker";
    friendly.Status.AddEffect(StatusEffects::Root, true);
    factory.CreateTileModifierUnit("hazard", specification, &friendly, *walker.Tile);
    factory.CreateTileModifierUnit("hazard", specification, &friendly, *friendly.Tile);

    Tick(2);
    EXPECT_EQ(takeNotes(), (Notes{"stay walker", "touch walker", "start walker"}));
    Tick(60);
    EXPECT_NE(walker.Tile->Y, 2);
    EXPECT_EQ(takeNotes(), (Notes{"no stay walker"}));

    factory.CreateTileModifierUnit("hazard", specification, &friendly, *walker.Pathfinding->NextPathTile);
    Tick(60);
    EXPECT_EQ(takeNotes(), (Notes{"stay walker", "touch walker", "no stay walker"})) << "The hazard was created later.";

    const ChampionComponent& comrade = Add(6, 9, top);
    factory.CreateTileModifierUnit("hazard", specification, &friendly, *comrade.Tile);
    friendly.Entity.Destroy();
    Tick(2);
    EXPECT_EQ(takeNotes(), Notes()) << "The hazard does not harm the team of its owner.";
}

}
