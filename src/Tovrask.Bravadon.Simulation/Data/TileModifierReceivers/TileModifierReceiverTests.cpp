#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

TEST_F(BattleTest, HazardsAppearOnTheirTiles)
{
    BackLineTileModifierReceiver backLine;
    FrontLineTileModifierReceiver frontLine;
    backLine.NumberOfRows = frontLine.NumberOfRows = 2;
    const EnemyTileModifierReceiver enemySide;
    const InstigatorTileModifierReceiver instigator;
    const RandomTileModifierReceiver random;
    TileModifierUnitSpawnerComponent& spawner =
        factory.CreateEntityWithSingleComponent<TileModifierUnitSpawnerComponent>();

    // After the receiver, each row has the side of the instigator's enemies. The six numbers are x and y of the main
    // tile, of the first tile and of the last tile.
    const std::tuple<const char*, const TileModifierReceiverSpecification*, TileSide, std::array<int, 6>> cases[] = {
        {"back of the upper side", &backLine, TileSide::Top, {3, 8, 0, 8, 6, 9}},
        {"back of the lower side", &backLine, TileSide::Bottom, {3, 0, 0, 0, 6, 1}},
        {"front of the upper side", &frontLine, TileSide::Top, {3, 5, 0, 5, 6, 6}},
        {"front of the lower side", &frontLine, TileSide::Bottom, {3, 3, 0, 3, 6, 4}},
        {"the enemy's upper side", &enemySide, TileSide::Top, {3, 5, 0, 5, 6, 9}},
        {"the enemy's lower side", &enemySide, TileSide::Bottom, {3, 0, 0, 0, 6, 4}},
        {"under the champion that casts", &instigator, TileSide::Top, {1, 2, 1, 2, 1, 2}},
    };
    for (const auto& [name, receiver, side, expected] : cases)
    {
        spawner.Instigator = &Add(1, 2, side == TileSide::Top ? bottom : top);
        receiver->SetupSpawner(spawner, data, side);
        std::vector<const BoardTile*> tiles;
        for (const BoardTile& tile : data.Board->Tiles())
            if (receiver->IsValidTile(&tile, data, spawner))
                tiles.push_back(&tile);
        ASSERT_FALSE(tiles.empty()) << name;
        const BoardTile& first = *tiles.front();
        const BoardTile& last = *tiles.back();
        EXPECT_EQ((std::array{spawner.MainTile->X, spawner.MainTile->Y, first.X, first.Y, last.X, last.Y}), expected)
            << name;
        spawner.Instigator->Entity.Destroy();
    }

    random.SetupSpawner(spawner, data, TileSide::Top);
    EXPECT_GE(spawner.MainTile->Y, 5);
}

}
