#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float FigureMiddle = 0.33f; // height of a figure's middle, in tiles; players touch figures there

}

void BoardWorldView::Init(Simulation::BoardComponent& data, const Host::Camera& cameraWorld)
{
    boardData = &data;
    worldCamera = &cameraWorld;
    Q_EMIT boardSizeChanged();
    SetBoardGuidelinesVisible(false);
    InstantiateTiles();
    UpdateTilesState();
    UpdateTilesScreenPosition(/*skipNonPlayerTiles=*/true); // Champions can only be placed on the player's half.
}

void BoardWorldView::UpdateState(Simulation::BoardComponent& data)
{
    if (tiles.empty())
        return; // Init has not been called yet.

    boardData = &data;
    UpdateTilesState();
}

Simulation::BoardComponent& BoardWorldView::Data() const { return Need(boardData); }

int BoardWorldView::Width() const { return Data().Width; }

int BoardWorldView::Height() const { return Data().Height; }

Host::Vector3 BoardWorldView::CenterPosition() const
{
    return BottomCenterPosition() + Host::Vector3{0, 0, Height() / 2.f};
}

Host::Vector3 BoardWorldView::BottomCenterPosition() const { return {Width() / 2.f, 0, 0}; }

Host::Vector3 BoardWorldView::UpperCenterPosition() const
{
    return BottomCenterPosition() + Host::Vector3{0, 0, static_cast<float>(Height())};
}

// A board from a pool still has the tiles of its last battle. They are reset and used again.
void BoardWorldView::InstantiateTiles()
{
    const auto count = static_cast<size_t>(Width() * Height());
    while (tiles.size() > count)
    {
        tiles.back()->Destroy();
        tiles.pop_back();
    }
    while (tiles.size() < count)
        tiles.push_back(&Host::LoadView<TileWorldView>(*tilePrefab, *this));

    for (size_t i = 0; i < count; ++i)
    {
        const int index = static_cast<int>(i);
        tiles[i]->BoardPosition = {index % Width(), index / Width()};
        tiles[i]->WorldPositionOffset = {};
        tiles[i]->SetColorType(TileColorType::Normal);
    }
}

void BoardWorldView::UpdateTilesState()
{
    const auto tileSize = boardData->TileSize.AsFloatUnsafe();
    for (const Simulation::BoardTile& simulated : boardData->Tiles())
    {
        TileWorldView& tile = Need(GetTile(simulated));
        tile.SetPosition({simulated.WorldPosition.X.AsFloatUnsafe(), 0, simulated.WorldPosition.Y.AsFloatUnsafe()});
        tile.SetSize(tileSize);
    }
}

TileWorldView* BoardWorldView::GetTile(int x, int y) const
{
    return !boardData || boardData->IsOutsideBoard(x, y) ? nullptr : tiles[static_cast<size_t>(x + y * Width())];
}

TileWorldView* BoardWorldView::GetTile(const Simulation::BoardTile& tile) const { return GetTile(tile.X, tile.Y); }

bool BoardWorldView::IsBottomTile(int x, int y) const { return Data().IsBottomSideTile(x, y); }

void BoardWorldView::SetTilesOffset(Host::Vector3 offset, Simulation::TileSide tileSide)
{
    for (TileWorldView* tile : tiles)
    {
        if (Data().GetTileSide(tile->BoardPosition.x, tile->BoardPosition.y) == tileSide)
            tile->WorldPositionOffset = offset;
    }
}

void BoardWorldView::SetTileColor(int x, int y, TileColorType colorType)
{
    if (TileWorldView* tile = GetTile(x, y))
        tile->SetColorType(colorType);
}

void BoardWorldView::SetTileColor(int centerX, int centerY, int radius, TileColorType colorType)
{
    for (int x = centerX - radius; x <= centerX + radius; ++x)
        for (int y = centerY - radius; y <= centerY + radius; ++y)
            SetTileColor(x, y, colorType); // Does nothing if the position is outside the board.
}

void BoardWorldView::UpdateTilesScreenPosition(bool skipNonPlayerTiles)
{
    screenPositionToTile.clear();
    for (TileWorldView* tile : tiles)
    {
        const bool isPlayerTile = IsBottomTile(tile->BoardPosition.x, tile->BoardPosition.y);
        if (isPlayerTile || !skipNonPlayerTiles)
            screenPositionToTile.push_back({GetTileScreenPosition(*tile), tile});
    }
}

Host::Vector3 BoardWorldView::GetTileScreenPosition(const TileWorldView& tile) const
{
    const Host::Camera::ScreenPoint seen = Need(worldCamera).WorldToScreen(tile.Position());
    return {seen.point.x, seen.point.y, seen.depth};
}

TileWorldView* BoardWorldView::GetTileAtScreenPosition(Host::Vector2 screenPosition) const
{
    return FindNearest(screenPosition, /*tilesAway=*/1, [](const TileWorldView&) { return true; });
}

TileWorldView* BoardWorldView::GetNearestNonEmptyTile(Host::Vector2 screenPosition, float tilesTolerance) const
{
    const float tileSize = Need(worldCamera).WorldToScreen(CenterPosition()).pixelsPerTile;
    screenPosition.y -= FigureMiddle * tileSize; // Players touch the middle of a figure, which is above its tile.
    const auto isNearAndOccupied = [&](const TileWorldView& tile)
    {
        // If the board is narrower than the screen, FindNearest also accepts tiles that are too far away. Therefore,
        // the distance is checked here, too.
        const Host::Vector3 tilePosition = GetTileScreenPosition(tile);
        const float distance = std::hypot(tilePosition.x - screenPosition.x, tilePosition.y - screenPosition.y);
        return distance <= tilesTolerance * tileSize &&
               !Need(Data().GetTile(tile.BoardPosition.x, tile.BoardPosition.y)).IsEmpty();
    };
    return FindNearest(screenPosition, tilesTolerance, isNearAndOccupied);
}

// The distance includes the depth. If several tiles are equally near, the last one is returned.
template<class Condition>
TileWorldView* BoardWorldView::FindNearest(
    Host::Vector2 screenPosition, float tilesAway, const Condition& isCandidate) const
{
    if (screenPositionToTile.empty())
        return nullptr;

    float nearest = Host::Stage::Current().Screen().Size().x / static_cast<float>(Width()) * tilesAway;
    TileWorldView* found = nullptr;
    for (const auto& [place, tile] : screenPositionToTile)
    {
        const float distance = std::hypot(place.x - screenPosition.x, place.y - screenPosition.y, place.z);
        if (distance > nearest || !isCandidate(*tile))
            continue;
        nearest = distance;
        found = tile;
    }
    return found;
}

}
