#include "Tovrask.Bravadon.Controllers/Armies/TileLimitAndRangeHighlighter.h"

#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::TileSide;
using Views::TileColorType;

TileLimitAndRangeHighlighter::TileLimitAndRangeHighlighter(Views::BoardWorldView& boardView,
    const Simulation::IBoardTileProvider& tiles, const Logic::ChampionPositionerModel& model)
    : boardView(boardView),
      tiles(tiles),
      model(model),
      championNumberSubscription(
          model.ChampionPositioner.OnChampionNumberChanged.Subscribe(this, &TileLimitAndRangeHighlighter::Update))
{
}

void TileLimitAndRangeHighlighter::Update()
{
    for (const Simulation::TileInfo& tile : tiles.GetAllTiles())
        boardView.SetTileColor(tile.BoardPositionX, tile.BoardPositionY, GetTileColor(tile));
}

TileColorType TileLimitAndRangeHighlighter::GetTileColor(const Simulation::TileInfo& tile) const
{
    if (tile.TileSide != TileSide::Bottom)
        return TileColorType::Normal;

    const Logic::TileLimitAndRangeHighlighterModel& limits = model.TileHighlighterModel;
    const Ref<Data::PlacedChampionData> champion = limits.GetChampionAtTile(tile.BoardPositionX, tile.BoardPositionY);
    return champion && limits.IsChampionExceedingArmyLimit(*champion) ? TileColorType::Error : TileColorType::Normal;
}

void TileLimitAndRangeHighlighter::SetAllTileColor(TileColorType color)
{
    for (const Simulation::TileInfo& tile : tiles.GetAllTiles())
        boardView.SetTileColor(tile.BoardPositionX, tile.BoardPositionY, color);
}

void TileLimitAndRangeHighlighter::HighlightTileAtScreenPosition(
    Host::Vector2 screenPosition, const Data::PlacedChampionData& draggedChampion)
{
    SetAllTileColor(TileColorType::Normal);
    boardView.UpdateTilesScreenPosition(false);
    const Views::TileWorldView* tile = boardView.GetTileAtScreenPosition(screenPosition);
    if (!tile)
        return;

    const auto [x, y] = tile->BoardPosition;
    if (!boardView.IsBottomTile(x, y))
        return MarkOpponentSideAsForbidden();

    const Logic::TileLimitAndRangeHighlighterModel& limits = model.TileHighlighterModel;
    boardView.SetTileColor(x, y, limits.GetTileRadiusForChampion(draggedChampion.Id), TileColorType::Range);
    boardView.SetTileColor(
        x, y, limits.CanPlaceChampion(draggedChampion, x, y) ? TileColorType::Position : TileColorType::Error);
}

void TileLimitAndRangeHighlighter::MarkOpponentSideAsForbidden()
{
    for (const Simulation::TileInfo& tile : tiles.GetAllTiles())
    {
        if (tile.TileSide == TileSide::Top)
            boardView.SetTileColor(tile.BoardPositionX, tile.BoardPositionY, TileColorType::Error);
    }
}

}
