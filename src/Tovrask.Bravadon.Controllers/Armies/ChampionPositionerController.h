#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/TileLimitAndRangeHighlighter.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/IChampionLandAnimationDelegate.h"
#include "Tovrask.Bravadon.Controllers/Synergies/SynergyLineController.h"
#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionDragHandler.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Views
{
class ChampionPanelPositionerUiView;
class ChampionPositionerWorldView;
class TileWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

using Views::ChampionDragSource;

// The champion that follows the finger.
struct DraggingChampionData
{
    std::string Id;
    int Level = -1;
    Ref<Data::ChampionPositionData> FromPosition; // Null when it comes from the panel.

    bool IsValid() const { return !Id.empty() && Level > 0; }
};

enum class ChampionDragState
{
    Started,
    Ended,
};

struct ChampionDragEventArgs
{
    ChampionDragState DragState{};
    std::string ChampionId;
    Ref<Data::ChampionPositionData> ChampionSourcePosition; // Null when it came from the panel.
    bool WasChampionDraggedToTile = false;
};

struct ChampionDraggingEventArgs
{
    DraggingChampionData Champion;
    Views::TileWorldView* Tile = nullptr; // below it, on either side, or null
    bool PositionChanged = false;         // The champion was over another tile before.
    const Views::ChampionDragInfo& DragInfo;
};

// Turns what the player's finger does to champions into requests to the army's positioner. Whoever shows the board
// listens to that one. A champion that is dropped beside the player's half returns to the panel.
class ChampionPositionerController : public IChampionLandAnimationDelegate
{
public:
    // Everything but the model must outlive it.
    ChampionPositionerController(Views::ChampionPanelPositionerUiView& uiView,
        Views::ChampionPositionerWorldView& worldView, std::unique_ptr<Logic::ChampionPositionerModel> model,
        AssetBundles::IAssetLoaderFactory& assetFactory, Views::BoardWorldView& boardView,
        const Simulation::IBoardTileProvider& boardTileProvider);
    ~ChampionPositionerController() override;

    Event<ChampionDragSource, std::string> OnBeforeDragStarted;
    Event<const ChampionDragEventArgs&> OnDragStarted;
    Event<const ChampionDraggingEventArgs&> OnDrag;  // at every step
    Event<const ChampionDragEventArgs&> OnDragEnded; // after the positioner has heard of it
    Event<> OnDragStateChanged;                      // It has left the panel for the board, or returned.

    void SetDragEnable(bool isEnabled) { dragHandler.SetEnabled(isEnabled); }
    void SetDoubleTapEnable(bool isEnabled) { IsDoubleTapEnabled = isEnabled; }
    bool IsDoubleTapEnabled = true;

    const DraggingChampionData& DraggingChampion() const { return draggingChampion; }
    bool IsDraggingChampion() const { return draggingChampion.IsValid(); }
    bool IsDraggingChampionWithState(std::string_view championId, ChampionDragSource state) const;
    void EndDrag(bool returnsChampion = false); // to where it was; else as if it was dropped beside the board

    Logic::ChampionPositionerModel& Model() const { return *model; }
    bool IsChampionPlacedOnBoard(std::string_view championId) const;
    bool HasAnyValidChampionOnBoard() const { return model->HasAnyValidChampionOnBoard(); }
    Logic::ChampionPositionerModel::ChampionOnTile GetChampionAtScreenPosition(Host::Vector2 screenPosition) const;
    std::optional<Simulation::TileInfo> GetAvailableTileForChampion(std::string_view championId) const;

    // Does nothing when it stands on the board already, or when there is no room.
    void CreateChampionAtAvailableTile(
        const std::string& championId, int level, Data::ChampionPlacementMode placementMode);
    void CreateChampionAt(const std::string& championId, int level, int x, int y);

    void HandleDoubleClickAtChampion(const std::string& championId, std::optional<int> level); // on its card
    void HandleDoubleClickAtScreenPosition(Host::Vector2 screenPosition);                      // on the board

    void UpdateTileHighlight() { tileHighlighter.Update(); }

    ChampionRotation GetChampionRotation(const Simulation::ChampionSpecification& champion) const override;
    bool CanPlayLandAnimation(const Simulation::ChampionSpecification& champion) const override;
    void ClearLastMoveOperation() override { lastMoveOperation.reset(); }

private:
    struct ChampionMoveOperation
    {
        ChampionDragSource DragSource{};
        std::string ChampionId;
    };

    void OnBeginDragChampion(
        const std::string& championId, int level, Host::Vector2 screenPosition, ChampionDragSource dragSource);
    void StartDraggingChampion(
        const DraggingChampionData& champion, Host::Vector2 screenPosition, ChampionDragSource dragSource);
    void OnDragChampion(Host::Vector2 screenPosition);
    void OnEndDragChampion(Host::Vector2 screenPosition);
    void RemoveDraggedChampion();
    void StopDrag(bool wasChampionDraggedToTile);
    void HandleDragStateChanged(ChampionDragSource previousState);
    void Place(const std::string& championId, int level, const Data::ChampionPositionData& position,
        Data::ChampionPlacementMode placementMode);

    const std::unique_ptr<Logic::ChampionPositionerModel> model;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Views::BoardWorldView& boardView;
    const Simulation::IBoardTileProvider& boardTileProvider;
    TileLimitAndRangeHighlighter tileHighlighter;
    Views::ChampionDragHandlerComponent dragHandler;
    DraggingChampionData draggingChampion;
    SynergyLineController synergyLineController;
    Views::TileWorldView* currentDragTilePosition = nullptr;
    std::optional<ChampionMoveOperation> lastMoveOperation; // for whoever lands next
    Subscription applicationEvents;
};

}
