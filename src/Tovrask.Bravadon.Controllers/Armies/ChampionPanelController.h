#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ChampionPositionerController.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Characters/IChampionPanelModel.h"

namespace Host
{
class SceneObject;
}

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::Bravadon::Views
{
class ChampionCardUiView;
class ChampionPanelUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Returns the champion's data and pictures for its card.
Data::ChampionPanelCardData MakeChampionCard(const Data::ChampionPanelData& champion);

struct ChampionPanelControllerParams
{
    AssetBundles::IAssetLoaderFactory& AssetFactory;
    Views::BoardWorldView& BoardView;
    const Simulation::IBoardTileProvider& BoardTileProvider;
    Pooling::InstanceProvider& InstanceProvider; // creates the champions' figures
    bool DragOnlyWorldViewChampions = false;     // if true, cards cannot be dragged to the board
};

// Shows the row of champion cards. If there is a board, the cards also show which champions are on it.
class ChampionPanelController
{
public:
    // Creates a panel without a board. Its cards can only be tapped.
    ChampionPanelController(std::unique_ptr<Logic::IChampionPanelModel> model, Views::ChampionPanelUiView& uiView);

    // Creates a panel whose cards can be dragged to a board and back.
    ChampionPanelController(std::unique_ptr<Logic::IChampionPanelModel> model,
        std::unique_ptr<Logic::ChampionPositionerModel> positionerModel, Views::ChampionPanelUiView& uiView,
        const ChampionPanelControllerParams& params);
    ~ChampionPanelController();

    Event<std::string, std::optional<int>, bool> OnChampionSingleClicked; // id, level, whether it is an enemy
    Event<> OnLoaded;

    Logic::IChampionPanelModel& Model() const { return *model; }
    const std::vector<Data::ChampionPanelData>& Champions() const { return model->PanelChampions; }
    ChampionPositionerController* PositionerController() const { return positionerController.get(); } // null: no board

    void Update();          // Shows all changes. The panel is empty before the first call.
    void LoadChampions();   // Shows the model's champions without updating the model first.
    void ReloadChampions(); // Sorts the champions again. The next Update shows them.
    void UpdateWithCustomChampionSubset(
        std::optional<std::vector<const Config::ChampionCatalogEntry*>> champions); // null for all champions
    void UpdateChampionViewData(std::string_view championId);

    Views::ChampionCardUiView* GetChampionCard(std::string_view championId) const; // null if it is not on the screen
    // Returns the card's centre, or the side of the panel if the card is not on the screen.
    Host::SceneObject& GetChampionTransform(std::string_view championId) const;
    Host::SceneObject* GetChampionUpgradeArrow(std::string_view championId) const;

    // Called by the owner of the board.
    void OnChampionPlaced();
    void OnBeforeChampionDragStarted();

private:
    Data::ChampionPanelCardData MakeCard(const Data::ChampionPanelData& champion) const;
    Data::ChampionPanelViewData GetChampionViewData(const std::string& championId) const;
    bool IsDragging() const;
    void StopScrollingForDrag(ChampionDragSource dragSource, const std::string& championId);
    void OnDragEnded(const ChampionDragEventArgs& drag);
    void OnNewChampionPlaced(const std::string& championId);
    void OnWorldSingleClick(Host::Vector2 screenPosition);
    void OnChampionAdded(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);

    const std::unique_ptr<Logic::IChampionPanelModel> model;
    Views::ChampionPanelUiView& uiView;
    std::unique_ptr<ChampionPositionerController> positionerController;
    std::optional<double> positionBeforeDrag; // the scroll position before the panel scrolls to the dragged champion
    Subscriptions subscriptions;
};

}
