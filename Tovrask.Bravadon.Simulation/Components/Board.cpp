#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{
int32_t HashOf(const BoardTile& tile) { return tile.GetVerificationHash(); }

void BoardComponent::OnReset()
{
    Id.clear();
    Width = Height = -1;
    tiles.clear();
    boardGraph = {};
    boardSpecification = nullptr;
    CenterPosition = FixVec2::Zero;
}

int32_t BoardComponent::GetVerificationHash() const
{
    int32_t hash = HashWith(DataComponent::GetVerificationHash(), Width, Height, TileSize, CenterPosition, Id);
    for (const BoardTile& tile : tiles)
        hash = Fold(hash, tile.GetVerificationHash());
    return Fold(hash, boardGraph.NumberOfNodes());
}

void PathComponent::Initialize(BoardTile* currentTile)
{
    OnReset();
    WaitBeforeChangingPath = false;
    NextPathTile = OriginTile = currentTile;
}

void PathComponent::OnReset()
{
    NextPathTile = OriginTile = TargetTile = nullptr;
    OverrideTargetTile = false;
    IsEnabled = true;
    HasReachedDestination = true;
    NextPathWaypoint.reset();
    cutCorners = {};
}

int32_t PathComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), NextPathTile, OriginTile, TargetTile, HasReachedDestination,
        WaitBeforeChangingPath, OverrideTargetTile, IsEnabled, SleepTimer);
}
}
