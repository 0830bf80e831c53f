/*
 * Computes where hazards appear. SetupSpawner stores a main tile in the spawner once, and
 * IsValidTile then decides for a single tile whether it belongs to the area. The line, instigator
 * and random receivers read the stored main tile in that check, so the setup has to come first.
 * The enemy receiver looks at the instigator's team instead.
 */
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

namespace Tovrask::Bravadon::Simulation
{

using TileModifierReceiverSpecificationClasses = Classes<BackLineTileModifierReceiver, FrontLineTileModifierReceiver,
    EnemyTileModifierReceiver, InstigatorTileModifierReceiver, RandomTileModifierReceiver>;
RECORD_FAMILY(TileModifierReceiverSpecification, IConfigurableAsset, TileModifierReceiverSpecificationClasses)

RECORD(LineTileModifierReceiver, TileModifierReceiverSpecification, FIELD(NumberOfRows))

RECORD(BackLineTileModifierReceiver, LineTileModifierReceiver)

RECORD(FrontLineTileModifierReceiver, LineTileModifierReceiver)

RECORD(EnemyTileModifierReceiver, TileModifierReceiverSpecification)

RECORD(InstigatorTileModifierReceiver, TileModifierReceiverSpecification)

RECORD(RandomTileModifierReceiver, TileModifierReceiverSpecification)

void TileModifierReceiverSpecification::SetupSpawner(
    TileModifierUnitSpawnerComponent& spawnerComponent, SimulationSystemData& systemData, TileSide tileSide) const
{
    // The spawner is also an input here: InstigatorTileModifierReceiver reads its Instigator, so
    // that has to be set before this call.
    spawnerComponent.MainTile = GetMainTile(systemData, spawnerComponent, tileSide);
}

bool LineTileModifierReceiver::IsValidTile(const BoardTile* boardTile, SimulationSystemData& systemData,
    const TileModifierUnitSpawnerComponent& spawnerComponent) const
{
    const BoardComponent& board = *systemData.Board;
    // The check is not told the side, so it is derived from the main tile. This requires the
    // lowest row to lie in its own half, so NumberOfRows should not exceed half the height.
    const int lowestRow = GetLowestRow(board, board.GetTileSide(Base::Need(spawnerComponent.MainTile)));
    // The upper bound is exclusive: a lowest row of 6 with two rows accepts rows 6 and 7.
    return boardTile->Y >= lowestRow && boardTile->Y < lowestRow + NumberOfRows;
}

BoardTile* LineTileModifierReceiver::GetMainTile(
    SimulationSystemData& systemData, const TileModifierUnitSpawnerComponent&, TileSide tileSide) const
{
    BoardComponent& board = *systemData.Board;
    // Integer division: a width of 7 gives column 3, and a width of 8 gives column 4, just right
    // of the middle.
    return board.GetTile(board.Width / 2, GetLowestRow(board, tileSide));
}

int BackLineTileModifierReceiver::GetLowestRow(const BoardComponent& board, TileSide tileSide) const
{
    // The rows at the outer edge. On a board of height 8 with two rows, the top side gets rows 6
    // and 7 and the other side rows 0 and 1.
    return tileSide == TileSide::Top ? board.Height - NumberOfRows : 0;
}

int FrontLineTileModifierReceiver::GetLowestRow(const BoardComponent& board, TileSide tileSide) const
{
    // The rows next to the middle. With height 8 and two rows, the top side gets rows 4 and 5, and
    // the other side starts at 4 - 2 = 2 and gets rows 2 and 3.
    return tileSide == TileSide::Top ? board.Height / 2 : board.Height / 2 - NumberOfRows;
}

bool EnemyTileModifierReceiver::IsValidTile(const BoardTile* boardTile, SimulationSystemData& systemData,
    const TileModifierUnitSpawnerComponent& spawnerComponent) const
{
    // Accepts the whole side opposite the instigator's team. The instigator and its team must both
    // be set.
    return systemData.Board->GetTileSide(*boardTile) != spawnerComponent.Instigator->Team->TileSide;
}

BoardTile* EnemyTileModifierReceiver::GetMainTile(
    SimulationSystemData& systemData, const TileModifierUnitSpawnerComponent&, TileSide tileSide) const
{
    BoardComponent& board = *systemData.Board;
    // Here tileSide names the half in which the main tile lies. For it to be a valid tile as well,
    // this has to be the side opposite the instigator.
    return board.GetNearestTile(FixVec2(board.Width / 2, tileSide == TileSide::Top ? board.Height / 2 : 0));
}

bool InstigatorTileModifierReceiver::IsValidTile(
    const BoardTile* boardTile, SimulationSystemData&, const TileModifierUnitSpawnerComponent& spawnerComponent) const
{
    return boardTile == spawnerComponent.MainTile;
}

BoardTile* InstigatorTileModifierReceiver::GetMainTile(SimulationSystemData& systemData,
    const TileModifierUnitSpawnerComponent& tileModifierUnitSpawnerComponent, TileSide) const
{
    const auto* champion = As<ChampionComponent>(tileModifierUnitSpawnerComponent.Instigator);
    // Only a champion has the position needed here, so another kind of instigator, such as a hero,
    // does not satisfy Need. The tile is stored at setup and does not follow the champion if it
    // moves.
    return systemData.Board->GetNearestTile(Base::Need(champion).Position());
}

bool RandomTileModifierReceiver::IsValidTile(
    const BoardTile* boardTile, SimulationSystemData&, const TileModifierUnitSpawnerComponent& spawnerComponent) const
{
    // Compares with the stored tile instead of drawing again. A new draw for each check would pick
    // different tiles and shift the later random numbers of the battle.
    return boardTile == spawnerComponent.MainTile;
}

BoardTile* RandomTileModifierReceiver::GetMainTile(
    SimulationSystemData& systemData, const TileModifierUnitSpawnerComponent&, TileSide tileSide) const
{
    // Takes from the random numbers of the battle, so each call can give another tile and changes
    // what is drawn afterwards.
    return &systemData.Board->GetRandomTile(systemData.Random, tileSide);
}

}
