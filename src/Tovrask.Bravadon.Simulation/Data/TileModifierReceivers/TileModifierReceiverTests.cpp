#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct TileModifierReceiverTest : BattleTest
{
    TileModifierUnitSpawnerComponent& spawner =
        factory.CreateEntityWithSingleComponent<TileModifierUnitSpawnerComponent>();

    // Returns the tiles in ascending order, row by row.
    std::vector<const BoardTile*> FindTiles(const TileModifierReceiverSpecification& receiver)
    {
        std::vector<const BoardTile*> tiles;
        for (const BoardTile& tile : data.Board->Tiles())
            if (receiver.IsValidTile(&tile, data, spawner))
                tiles.push_back(&tile);
        return tiles;
    }
};

}

// The board has 7 columns and 10 rows. The upper side starts at row 5.
TEST_F(TileModifierReceiverTest, ReceiversChooseTheirPartOfTheBoard)
{
    BackLineTileModifierReceiver backLine;
    FrontLineTileModifierReceiver frontLine;
    backLine.NumberOfRows = frontLine.NumberOfRows = 2;
    const EnemyTileModifierReceiver enemySide;
    const InstigatorTileModifierReceiver instigator;

    using Place = std::pair<int, int>; // column and row
    struct Case
    {
        const char* name;
        const TileModifierReceiverSpecification& receiver;
        TileSide enemySide;
        Place mainTile; // of several tiles, the middle of the lowest row
        Place firstTile;
        Place lastTile;
    };
    const Case cases[] = {
        {"back of the upper side", backLine, TileSide::Top, {3, 8}, {0, 8}, {6, 9}},
        {"back of the lower side", backLine, TileSide::Bottom, {3, 0}, {0, 0}, {6, 1}},
        {"front of the upper side", frontLine, TileSide::Top, {3, 5}, {0, 5}, {6, 6}},
        {"front of the lower side", frontLine, TileSide::Bottom, {3, 3}, {0, 3}, {6, 4}},
        {"the enemy's upper side", enemySide, TileSide::Top, {3, 5}, {0, 5}, {6, 9}},
        {"the enemy's lower side", enemySide, TileSide::Bottom, {3, 0}, {0, 0}, {6, 4}},
        {"under the champion that creates the hazard", instigator, TileSide::Top, {1, 2}, {1, 2}, {1, 2}},
    };
    const auto placeOf = [](const BoardTile* tile) { return Place(tile->X, tile->Y); };
    for (const Case& test : cases)
    {
        spawner.Instigator = &Add(1, 2, test.enemySide == TileSide::Top ? bottom : top);
        test.receiver.SetupSpawner(spawner, data, test.enemySide);
        const std::vector<const BoardTile*> tiles = FindTiles(test.receiver);
        ASSERT_FALSE(tiles.empty()) << test.name;
        EXPECT_EQ(placeOf(spawner.MainTile), test.mainTile) << test.name;
        EXPECT_EQ(placeOf(tiles.front()), test.firstTile) << test.name;
        EXPECT_EQ(placeOf(tiles.back()), test.lastTile) << test.name;
        spawner.Instigator->Entity.Destroy();
    }
}

TEST_F(TileModifierReceiverTest, RandomHazardsAppearOnTheEnemySide)
{
    const RandomTileModifierReceiver random;
    for (int i = 0; i < 20; ++i) // often enough to find a tile on the wrong side
    {
        random.SetupSpawner(spawner, data, TileSide::Top);
        EXPECT_GE(spawner.MainTile->Y, 5) << "The upper side has the rows 5 to 9.";
    }
}

}
