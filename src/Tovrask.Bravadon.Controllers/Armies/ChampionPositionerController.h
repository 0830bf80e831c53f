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
    Views::TileWorldView* Tile = nullptr; // the tile below the champion, even in the enemy's half; null if none
    bool PositionChanged = false;         // true if `Tile` has changed
    const Views::ChampionDragInfo& DragInfo;
};

// Passes the player's drags and double taps to the army's positioner. The positioner only changes the army. To change
// the board, the owner of the board must listen to the positioner's events. A champion that is dropped outside of the
// player's half of the board returns to the panel, if the positioner allows its removal.
class ChampionPositionerController : public IChampionLandAnimationDelegate
{
public:
    // All parameters except for the model must outlive this object.
    ChampionPositionerController(Views::ChampionPanelPositionerUiView& uiView,
        Views::ChampionPositionerWorldView& worldView, std::unique_ptr<Logic::ChampionPositionerModel> model,
        AssetBundles::IAssetLoaderFactory& assetFactory, Views::BoardWorldView& boardView,
        const Simulation::IBoardTileProvider& boardTileProvider);
    ~ChampionPositionerController() override;

    Event<ChampionDragSource, std::string> OnBeforeDragStarted;
    Event<const ChampionDragEventArgs&> OnDragStarted;
    Event<const ChampionDraggingEventArgs&> OnDrag;  // for each movement of the finger
    Event<const ChampionDragEventArgs&> OnDragEnded; // raised after the champion was placed, removed or returned
    Event<> OnDragStateChanged; // raised when the dragged champion is moved from the panel to the board, or back

    void SetDragEnable(bool isEnabled) { dragHandler.SetEnabled(isEnabled); }
    void SetDoubleTapEnable(bool isEnabled) { IsDoubleTapEnabled = isEnabled; }
    bool IsDoubleTapEnabled = true;

    const DraggingChampionData& DraggingChampion() const { return draggingChampion; }
    bool IsDraggingChampion() const { return draggingChampion.IsValid(); }
    bool IsDraggingChampionWithState(std::string_view championId, ChampionDragSource state) const;
    // If `returnsChampion` is true, the champion returns to where it was. Otherwise, it is removed from the board, if
    // the positioner allows that.
    void EndDrag(bool returnsChampion = false);

    Logic::ChampionPositionerModel& Model() const { return *model; }
    bool IsChampionPlacedOnBoard(std::string_view championId) const;
    bool HasAnyValidChampionOnBoard() const { return model->HasAnyValidChampionOnBoard(); }
    Logic::ChampionPositionerModel::ChampionOnTile GetChampionAtScreenPosition(Host::Vector2 screenPosition) const;
    std::optional<Simulation::TileInfo> GetAvailableTileForChampion(std::string_view championId) const;

    // Does nothing if the champion is on the board already, or if there is no room.
    void CreateChampionAtAvailableTile(
        const std::string& championId, int level, Data::ChampionPlacementMode placementMode);
    void CreateChampionAt(const std::string& championId, int level, int x, int y);

    // for a double tap on the champion's card
    void HandleDoubleClickAtChampion(const std::string& championId, int level);
    void HandleDoubleClickAtScreenPosition(Host::Vector2 screenPosition); // for a double tap on the board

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
    std::optional<ChampionMoveOperation> lastMoveOperation; // used when the champion lands
    Subscription applicationEvents;
};

}
