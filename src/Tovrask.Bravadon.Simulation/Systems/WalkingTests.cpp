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

    ChampionComponent& AddRooted(int x, int y, TeamComponent& team)
    {
        ChampionComponent& champion = Add(x, y, team);
        champion.Status.AddEffect(StatusEffects::Root);
        return champion;
    }

    // Adds two armies with 12 champions each, some of them archers. In the result, the champions of both armies
    // alternate.
    std::vector<ChampionComponent*> AddTwoArmies()
    {
        std::vector<ChampionComponent*> champions;
        for (int i = 0; i < 12; ++i)
        {
            champions.push_back(&Add(i % 7, i / 7, bottom, i % 3 ? knight : archer));
            champions.push_back(&Add(i * 3 % 7, 9 - i / 7, top, i % 4 ? knight : archer));
        }
        return champions;
    }

    // Returns when the champion stands in the middle of a tile in this row, or after ten seconds.
    void WalkToRow(const ChampionComponent& champion, int y)
    {
        for (int i = 0; i < Seconds(10) && (champion.Tile->Y != y || !champion.Pathfinding->HasReachedDestination); ++i)
            Tick();
    }

    static bool HaveReservedDifferentTiles(const std::vector<ChampionComponent*>& champions)
    {
        std::set<const BoardTile*> reserved;
        size_t living = 0;
        for (const ChampionComponent* champion : champions)
        {
            if (champion->IsDead())
                continue;
            reserved.insert(champion->Pathfinding->NextPathTile);
            ++living;
        }
        return reserved.size() == living;
    }
    static int CountDiagonalSteps(const std::vector<ChampionComponent*>& champions)
    {
        int count = 0;
        for (const ChampionComponent* champion : champions)
        {
            const BoardTile& from = *champion->Pathfinding->OriginTile;
            const BoardTile& to = *champion->Pathfinding->NextPathTile;
            count += !champion->IsDead() && to.X != from.X && to.Y != from.Y;
        }
        return count;
    }
    // Counts the steps between neighboring tiles that no champion may take now.
    int CountCutLinks() const
    {
        int count = 0;
        for (const BoardTile& tile : data.Board->Tiles())
            data.Board->ForEachTileAround(
                tile, 1, [&](const BoardTile& neighbor) { count += !data.Board->AreLinked(tile, neighbor); });
        return count;
    }
};

// An endless modifier that records the champions on which it starts and ends.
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
        notes->push_back(modifier.Receiver->Id + " gets the " + name);
    }
    void OnDestroy(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const override
    {
        notes->push_back(modifier.Receiver->Id + " loses the " + name);
    }
};

struct HazardTest : WalkingTest
{
    using Notes = std::vector<std::string>;

    Notes notes;
    const NotingModifier creation{"creation effect", notes};
    const NotingModifier contact{"contact effect", notes};
    const NotingModifier stay{"lasting effect", notes};
    CollisionSpecification collision;
    TileModifierUnitSpecification hazard;

    HazardTest()
    {
        collision.OnCreateCollisionModifiers = {&creation};
        collision.CollisionModifiers = {&contact};
        collision.OnCollisionStayModifiers = {&stay};
        collision.OnlyEnemies = true;
        hazard.CollisionSpecification = &collision;
    }

    void CreateHazard(ChampionComponent& owner, BoardTile& tile)
    {
        factory.CreateTileModifierUnit("hazard", hazard, &owner, tile);
    }
    Notes TakeNotes() { return std::exchange(notes, {}); }
};

}

TEST_F(WalkingTest, ChampionsWalkUntilTheyReachTheirEnemy)
{
    ChampionComponent& walker = Add(0, 0, bottom);
    ChampionComponent& shooter = Add(4, 9, top, archer);
    Tick(Seconds(10));

    EXPECT_TRUE(walker.CanReachEnemy);
    EXPECT_TRUE(shooter.CanReachEnemy);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*walker.Tile, *shooter.Tile), Fix(1));
    EXPECT_EQ(walker.Position(), walker.Tile->WorldPosition);
    EXPECT_EQ(shooter.Transform->Forward, -walker.Transform->Forward) << "The two champions look at each other.";
}

TEST_F(WalkingTest, ChampionsKeepALockedEnemy)
{
    ChampionComponent& walker = Add(3, 3, bottom);
    ChampionComponent& first = Add(3, 5, top);
    Tick();
    EXPECT_EQ(walker.TargetEnemy, &first);

    ChampionComponent& nearer = Add(3, 4, top);
    walker.IsTargetLocked = true; // as after a strike
    enemies.Run();
    EXPECT_EQ(walker.TargetEnemy, &first);
    walker.IsTargetLocked = false;
    enemies.Run();
    EXPECT_EQ(walker.TargetEnemy, &nearer);
}

TEST_F(WalkingTest, ChampionsLeaveAnEnemyInStealth)
{
    ChampionComponent& walker = Add(3, 3, bottom);
    ChampionComponent& hidden = Add(3, 4, top);
    ChampionComponent& other = Add(3, 5, top);
    walker.AssignEnemy(&hidden);
    walker.IsTargetLocked = true;
    hidden.Status.AddEffect(StatusEffects::Stealth);
    enemies.Run();
    EXPECT_EQ(walker.TargetEnemy, &other);
}

TEST_F(WalkingTest, ChampionsGiveUpAnEnemyWithoutAPath)
{
    // The walker stands in a corner, and all three tiles around it are occupied.
    ChampionComponent& walker = Add(0, 0, bottom);
    AddRooted(0, 1, bottom);
    AddRooted(1, 0, bottom);
    ChampionComponent& neighbor = AddRooted(1, 1, top);
    ChampionComponent& distant = AddRooted(5, 5, top);

    walker.AssignEnemy(&distant);
    walker.IsTargetLocked = true;
    Tick(Seconds(1));
    EXPECT_EQ(walker.TargetEnemy, &neighbor);
    EXPECT_TRUE(walker.CanReachEnemy);
}

TEST_F(WalkingTest, ChampionsWaitASecondBeforeADetour)
{
    ChampionComponent& walker = Add(0, 0, bottom);
    AddRooted(0, 6, top); // the enemy to which the champion walks
    WalkToRow(walker, 1);
    EXPECT_EQ(walker.Pathfinding->NextPathTile->Y, 2);

    // A wall appears in the next row. Only the last column stays free.
    for (int x = 0; x < 6; ++x)
        AddRooted(x, 3, bottom);
    WalkToRow(walker, 2);
    EXPECT_EQ(walker.Pathfinding->SleepTimer, Fix::One);
    Tick(Seconds(1) - 1);
    EXPECT_EQ(walker.Pathfinding->NextPathTile, walker.Tile) << "The champion still waits.";
    Tick(2);
    EXPECT_EQ(walker.Pathfinding->NextPathTile, data.Board->GetTile(1, 2)) << "the first step of the detour";
}

// Champions can step only between linked tiles. Each diagonal step cuts the two links that cross it, one in each
// direction. So no other champion can cross this step.
TEST_F(WalkingTest, ChampionsReserveAndReleaseTheirWay)
{
    const std::vector<ChampionComponent*> champions = AddTwoArmies();
    for (ChampionComponent* nextVictim : champions)
    {
        for (int tick = 0; tick < 50; ++tick)
        {
            Tick();
            ASSERT_TRUE(HaveReservedDifferentTiles(champions));
            ASSERT_EQ(CountCutLinks(), 2 * CountDiagonalSteps(champions)) << "Each diagonal step cuts two links.";
        }
        nextVictim->Health = 0; // often in the middle of a step
    }
    EXPECT_EQ(CountCutLinks(), 0) << "All champions are dead.";
}

TEST_F(WalkingTest, InterruptedMovementsEndOnTheTargetTile)
{
    ChampionComponent& champion = Add(0, 0, bottom);
    BoardTile& target = *data.Board->GetTile(4, 4);
    LerpMovementModifierHelper::SetupLerpMovement(champion, target, /*duration=*/Fix::One, /*modifier=*/{});
    for (int tick = 0; tick < 30; ++tick) // half a second
    {
        LerpMovementModifierHelper::UpdateLerpMovement(champion);
        Tick();
    }
    EXPECT_EQ(champion.Tile, &target) << "The champion occupies its target from the start.";
    EXPECT_EQ(data.Board->GetNearestTile(champion.Position()), data.Board->GetTile(2, 2)) << "half the way";

    LerpMovementModifierHelper::DisableLerpMovement(&champion, /*modifier=*/{});
    Tick(30); // The champion must not continue its old movement.
    EXPECT_EQ(champion.Position(), target.WorldPosition);
}

TEST_F(WalkingTest, RoamingHazardsStayOnTheEnemySide)
{
    EnemyCentroidTileModifierMovementSpecification roaming;
    roaming.Speed = 3;
    roaming.RandomizeDirectionCooldown = 2;
    const CollisionSpecification harmless;
    TileModifierUnitSpecification specification;
    specification.TileModifierMovementSpecification = &roaming;
    specification.CollisionSpecification = &harmless;
    AddRooted(0, 9, top);
    ChampionComponent& owner = AddRooted(6, 0, bottom);

    const TileModifierUnitComponent& hazard =
        factory.CreateTileModifierUnit("hazard", specification, &owner, *data.Board->GetTile(3, 7));
    const TransformComponent& transform = hazard.Entity.GetComponent<TransformComponent>();
    std::set<const BoardTile*> visited;
    for (int tick = 0; tick < Seconds(20); ++tick)
    {
        Tick();
        visited.insert(data.Board->GetNearestTile(transform.Position));
    }
    EXPECT_GT(visited.size(), 5) << "The hazard moves around.";
    for (const BoardTile* tile : visited)
        EXPECT_TRUE(tile && tile->Y >= 5) << "The enemies of the owner have the rows 5 to 9.";
}

TEST_F(HazardTest, AffectsEnemiesUntilTheyLeaveItsTile)
{
    ChampionComponent& walker = Add(3, 2, bottom);
    walker.Id = "walker";
    ChampionComponent& owner = AddRooted(0, 9, top);
    CreateHazard(owner, *walker.Tile);
    CreateHazard(owner, *owner.Tile);

    Tick(2);
    EXPECT_EQ(TakeNotes(),
        (Notes{"walker gets the lasting effect", "walker gets the contact effect", "walker gets the creation effect"}))
        << "The owner of the hazards is not affected.";
    Tick(Seconds(1));
    EXPECT_NE(walker.Tile->Y, 2);
    EXPECT_EQ(TakeNotes(), Notes{"walker loses the lasting effect"});

    CreateHazard(owner, *walker.Pathfinding->NextPathTile);
    Tick(Seconds(1));
    EXPECT_EQ(TakeNotes(),
        (Notes{"walker gets the lasting effect", "walker gets the contact effect", "walker loses the lasting effect"}))
        << "The champion was not there when this hazard was created.";
}

TEST_F(HazardTest, AffectsNobodyAfterItsOwnerWasRemoved)
{
    ChampionComponent& owner = AddRooted(0, 9, top);
    const ChampionComponent& comrade = AddRooted(6, 9, top);
    const ChampionComponent& enemy = AddRooted(6, 0, bottom);
    CreateHazard(owner, *comrade.Tile);
    CreateHazard(owner, *enemy.Tile);
    owner.Entity.Destroy();
    Tick(2);
    EXPECT_EQ(TakeNotes(), Notes()) << "Without the owner, friends and enemies cannot be distinguished.";
}

}
