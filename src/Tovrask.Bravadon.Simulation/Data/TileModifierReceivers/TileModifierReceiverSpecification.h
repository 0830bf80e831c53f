/*
 * Declares the rules by which a hazard spawner gets its tiles. A receiver answers two questions:
 * which tile is the main one, and whether a given tile belongs to the area. The receivers are
 * const and keep no state of a battle, so whatever has to last between the two answers is stored
 * in the spawner.
 */
#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

// Chooses the tiles on which hazards appear.
struct TileModifierReceiverSpecification : IConfigurableAsset
{
    RECORD_TYPE

    void SetupSpawner(
        TileModifierUnitSpawnerComponent& spawnerComponent, SimulationSystemData& systemData, TileSide tileSide) const;

    // Called with a spawner that SetupSpawner has prepared, since most implementations depend on
    // its main tile.
    virtual bool IsValidTile(const BoardTile* boardTile, SimulationSystemData& systemData,
        const TileModifierUnitSpawnerComponent& spawnerComponent) const = 0;
    // The spawner's own main tile is not set yet when SetupSpawner calls this.
    virtual BoardTile* GetMainTile(SimulationSystemData& systemData,
        const TileModifierUnitSpawnerComponent& tileModifierUnitSpawnerComponent, TileSide tileSide) const = 0;
};

// Rows next to each other on one side of the board. The main tile lies in the middle of the lowest row.
struct LineTileModifierReceiver : TileModifierReceiverSpecification
{
    // With 0, no tile is valid.
    int32_t NumberOfRows = 0;

    RECORD_TYPE

    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;

protected:
    // The only difference between back and front lines. Returns the smallest Y of the rows, for
    // both sides.
    virtual int GetLowestRow(const BoardComponent& board, TileSide tileSide) const = 0;
};

// Rows at the outer edge of a side, counted inwards.
struct BackLineTileModifierReceiver : LineTileModifierReceiver
{
    RECORD_TYPE

protected:
    int GetLowestRow(const BoardComponent&, TileSide) const override;
};

// Rows of a side that border the middle of the board.
struct FrontLineTileModifierReceiver : LineTileModifierReceiver
{
    RECORD_TYPE

protected:
    int GetLowestRow(const BoardComponent&, TileSide) const override;
};

struct EnemyTileModifierReceiver : TileModifierReceiverSpecification
{
    RECORD_TYPE

    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;
};

// A single tile: the one nearest to the instigating champion at setup.
struct InstigatorTileModifierReceiver : TileModifierReceiverSpecification
{
    RECORD_TYPE

    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;
};

// A single tile, drawn by chance from the given side.
struct RandomTileModifierReceiver : TileModifierReceiverSpecification
{
    RECORD_TYPE

    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;
};

}
