#include "Tovrask.Bravadon.Controllers/Armies/ChampionPositionerController.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelPositionerUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::ChampionPlacementMode;
using Data::ChampionPositionData;
using Data::ChampionRemovalReason;
using Data::ChampionReplacementMode;

ChampionPositionerController::ChampionPositionerController(Views::ChampionPanelPositionerUiView& uiView,
    Views::ChampionPositionerWorldView& worldView, std::unique_ptr<Logic::ChampionPositionerModel> positionerModel,
    AssetBundles::IAssetLoaderFactory& assetFactory, Views::BoardWorldView& boardView,
    const Simulation::IBoardTileProvider& boardTileProvider)
    : model(std::move(positionerModel)),
      assetFactory(assetFactory),
      boardView(boardView),
      boardTileProvider(boardTileProvider),
      tileHighlighter(boardView, boardTileProvider, *model),
      dragHandler(uiView, worldView),
      synergyLineController(assetFactory, worldView, boardView, *model, draggingChampion)
{
    dragHandler.OnBeginDrag.Add(this, &ChampionPositionerController::OnBeginDragChampion);
    dragHandler.OnDrag.Add(this, &ChampionPositionerController::OnDragChampion);
    dragHandler.OnEndDrag.Add(this, &ChampionPositionerController::OnEndDragChampion);
    dragHandler.OnDragStateChanged.Add(this, &ChampionPositionerController::HandleDragStateChanged);
    // While another app is in front, the game does not notice that the player releases the champion.
    applicationEvents = Host::Platform::Current().events.OnEvent.Subscribe(
        [this](Host::ApplicationEvent event)
        {
            if (event == Host::ApplicationEvent::LoseFocus)
                EndDrag();
        });
}

ChampionPositionerController::~ChampionPositionerController() = default;

bool ChampionPositionerController::IsDraggingChampionWithState(
    std::string_view championId, ChampionDragSource state) const
{
    return dragHandler.IsDraggingChampionWithState(championId, state);
}

bool ChampionPositionerController::IsChampionPlacedOnBoard(std::string_view championId) const
{
    return model->ChampionPositioner.IsChampionPlacedOnBoard(championId);
}

void ChampionPositionerController::EndDrag(bool returnsChampion)
{
    if (!IsDraggingChampion())
        return;

    dragHandler.EndDrag();
    if (!returnsChampion)
        RemoveDraggedChampion(); // Without this step, the champion returns to its old place.
    StopDrag(/*wasChampionDraggedToTile=*/false);
    tileHighlighter.Update();
}

Logic::ChampionPositionerModel::ChampionOnTile ChampionPositionerController::GetChampionAtScreenPosition(
    Host::Vector2 screenPosition) const
{
    boardView.UpdateTilesScreenPosition(/*skipNonPlayerTiles=*/false);
    const Views::TileWorldView* tile = boardView.GetNearestNonEmptyTile(screenPosition, /*tilesTolerance=*/1);
    if (!tile)
        return {};
    return model->GetChampionAtTile(tile->BoardPosition.x, tile->BoardPosition.y);
}

// Enemies and empty tiles cannot be dragged.
void ChampionPositionerController::OnBeginDragChampion(
    const std::string& championId, int level, Host::Vector2 screenPosition, ChampionDragSource dragSource)
{
    EndDrag();
    if (dragSource == ChampionDragSource::Ui)
        return StartDraggingChampion({.Id = championId, .Level = level}, screenPosition, dragSource);

    const auto [champion, isEnemy] = GetChampionAtScreenPosition(screenPosition);
    if (champion && !isEnemy)
        StartDraggingChampion({champion->Id, champion->Level, champion->Position}, screenPosition, dragSource);
}

void ChampionPositionerController::StartDraggingChampion(
    const DraggingChampionData& champion, Host::Vector2 screenPosition, ChampionDragSource dragSource)
{
    OnBeforeDragStarted.Raise(dragSource, champion.Id);
    lastMoveOperation = {dragSource, champion.Id};
    draggingChampion = champion;
    tileHighlighter.Update();
    boardView.UpdateTilesScreenPosition(/*skipNonPlayerTiles=*/true);

    Host::Vector2 grip;
    if (const auto& from = champion.FromPosition)
    {
        const Host::Vector3 feet = boardView.GetTileScreenPosition(Need(boardView.GetTile(from->X, from->Y)));
        grip = Host::Vector2{feet.x, feet.y} - screenPosition;
    }
    const AssetReference& viewConfig = model->GetChampionCatalogEntry(champion.Id).viewConfig;
    dragHandler.StartDrag(
        champion.Id, assetFactory.Load<Config::ChampionViewConfig>(viewConfig), screenPosition, dragSource, grip);
    OnDragStarted.Raise({ChampionDragState::Started, champion.Id, champion.FromPosition});
}

void ChampionPositionerController::OnDragChampion(Host::Vector2 screenPosition)
{
    Views::TileWorldView* tile = boardView.GetTileAtScreenPosition(screenPosition);
    const bool hasChanged = tile != currentDragTilePosition;
    currentDragTilePosition = tile;
    OnDrag.Raise({
        .Champion = draggingChampion,
        .Tile = tile,
        .PositionChanged = hasChanged,
        .DragInfo = Need(dragHandler.CurrentDragInfo()),
    });
    if (!hasChanged)
        return;

    tileHighlighter.HighlightTileAtScreenPosition(
        screenPosition, {draggingChampion.Id, draggingChampion.Level, draggingChampion.FromPosition});
}

// The player can drop any champion on the board. If the champion may not fight, its tile is marked, and the screen
// decides later what to do.
void ChampionPositionerController::OnEndDragChampion(Host::Vector2 screenPosition)
{
    if (!IsDraggingChampion())
        return;

    // GetTileAtScreenPosition now finds only tiles in the player's half of the board.
    boardView.UpdateTilesScreenPosition(/*skipNonPlayerTiles=*/true);
    const Views::TileWorldView* tile = boardView.GetTileAtScreenPosition(screenPosition);
    if (tile)
        model->ChampionPositioner.AddChampion(draggingChampion.Id, draggingChampion.Level,
            draggingChampion.FromPosition, ChampionPositionData(tile->BoardPosition.x, tile->BoardPosition.y),
            ChampionPlacementMode::Drag, ChampionReplacementMode::Swap);
    else
        RemoveDraggedChampion();
    StopDrag(tile != nullptr);
    tileHighlighter.Update();
}

void ChampionPositionerController::RemoveDraggedChampion()
{
    model->ChampionPositioner.TryRemoveChampion(
        draggingChampion.Id, draggingChampion.FromPosition, ChampionPlacementMode::Drag, ChampionRemovalReason::Manual);
}

void ChampionPositionerController::StopDrag(bool wasChampionDraggedToTile)
{
    const DraggingChampionData dragged = std::exchange(draggingChampion, {});
    currentDragTilePosition = nullptr;
    OnDragEnded.Raise({
        .DragState = ChampionDragState::Ended,
        .ChampionId = dragged.Id,
        .ChampionSourcePosition = dragged.FromPosition,
        .WasChampionDraggedToTile = wasChampionDraggedToTile,
    });
}

// Called when the dragged champion moves from the panel to the board, or back.
void ChampionPositionerController::HandleDragStateChanged(ChampionDragSource previousState)
{
    if (lastMoveOperation)
        lastMoveOperation->DragSource = previousState; // GetChampionRotation reads where the champion comes from.
    OnDragStateChanged.Raise();
}

std::optional<Simulation::TileInfo> ChampionPositionerController::GetAvailableTileForChampion(
    std::string_view championId) const
{
    return model->GetAvailableTileForChampion(
        championId, boardTileProvider.GetAllTiles(), boardView.Width(), boardView.Height());
}

void ChampionPositionerController::CreateChampionAtAvailableTile(
    const std::string& championId, int level, ChampionPlacementMode placementMode)
{
    if (IsChampionPlacedOnBoard(championId))
        return;

    if (const std::optional<Simulation::TileInfo> tile = GetAvailableTileForChampion(championId))
        Place(championId, level, {tile->BoardPositionX, tile->BoardPositionY}, placementMode);
}

void ChampionPositionerController::CreateChampionAt(const std::string& championId, int level, int x, int y)
{
    Place(championId, level, {x, y}, ChampionPlacementMode::DoubleClick);
}

void ChampionPositionerController::Place(
    const std::string& championId, int level, const ChampionPositionData& position, ChampionPlacementMode placementMode)
{
    lastMoveOperation = {ChampionDragSource::Ui, championId};
    model->ChampionPositioner.AddChampion(
        championId, level, /*sourcePosition=*/{}, position, placementMode, ChampionReplacementMode::Remove);
}

void ChampionPositionerController::HandleDoubleClickAtChampion(const std::string& championId, int level)
{
    if (!IsDoubleTapEnabled || IsDraggingChampion())
        return;

    // A double tap on a card removes the champion from the board, or places the champion there. If the army may contain
    // several copies of a champion, TryRemoveChampion removes nothing without a position. Then each double tap adds a
    // copy.
    const bool wasRemoved = model->ChampionPositioner.TryRemoveChampion(
        championId, /*position=*/{}, ChampionPlacementMode::DoubleClick, ChampionRemovalReason::Manual);
    if (!wasRemoved)
        CreateChampionAtAvailableTile(championId, level, ChampionPlacementMode::DoubleClick);
}

void ChampionPositionerController::HandleDoubleClickAtScreenPosition(Host::Vector2 screenPosition)
{
    if (!IsDoubleTapEnabled || IsDraggingChampion())
        return;

    const auto [champion, isEnemy] = GetChampionAtScreenPosition(screenPosition);
    if (champion && !isEnemy)
        model->ChampionPositioner.TryRemoveChampion(
            champion->Id, champion->Position, ChampionPlacementMode::DoubleClick, ChampionRemovalReason::Manual);
}

ChampionRotation ChampionPositionerController::GetChampionRotation(
    const Simulation::ChampionSpecification& champion) const
{
    return CanPlayLandAnimation(champion) && lastMoveOperation->DragSource == ChampionDragSource::Ui
               ? ChampionRotation::TowardsCamera
               : ChampionRotation::TowardsEnemy;
}

bool ChampionPositionerController::CanPlayLandAnimation(const Simulation::ChampionSpecification& champion) const
{
    return lastMoveOperation &&
           &model->GetChampionCatalogEntry(lastMoveOperation->ChampionId).Specification() == &champion;
}

}
