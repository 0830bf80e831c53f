#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{
// Chooses the tiles on which tile units appear.
struct TileModifierReceiverSpecification : IConfigurableAsset
{
    void SetupSpawner(
        TileModifierUnitSpawnerComponent& spawnerComponent, SimulationSystemData& systemData, TileSide tileSide) const;

    virtual bool IsValidTile(const BoardTile* boardTile, SimulationSystemData& systemData,
        const TileModifierUnitSpawnerComponent& spawnerComponent) const = 0;
    virtual BoardTile* GetMainTile(SimulationSystemData& systemData,
        const TileModifierUnitSpawnerComponent& tileModifierUnitSpawnerComponent, TileSide tileSide) const = 0;

    RECORD_TYPE
};

struct BackLineTileModifierReceiver : TileModifierReceiverSpecification
{
    int32_t NumberOfRows = 0;

    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;

    RECORD_TYPE
};

struct FrontLineTileModifierReceiver : TileModifierReceiverSpecification
{
    int32_t NumberOfRows = 0;

    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;

    RECORD_TYPE
};

struct EnemyTileModifierReceiver : TileModifierReceiverSpecification
{
    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;

    RECORD_TYPE
};

struct InstigatorTileModifierReceiver : TileModifierReceiverSpecification
{
    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;

    RECORD_TYPE
};

struct RandomTileModifierReceiver : TileModifierReceiverSpecification
{
    bool IsValidTile(const BoardTile*, SimulationSystemData&, const TileModifierUnitSpawnerComponent&) const override;
    BoardTile* GetMainTile(SimulationSystemData&, const TileModifierUnitSpawnerComponent&, TileSide) const override;

    RECORD_TYPE
};
}
