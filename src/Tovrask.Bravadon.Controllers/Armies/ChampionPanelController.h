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

// A champion with its pictures.
Data::ChampionPanelCardData MakeChampionCard(const Data::ChampionPanelData& champion);

struct ChampionPanelControllerParams
{
    AssetBundles::IAssetLoaderFactory& AssetFactory;
    Views::BoardWorldView& BoardView;
    const Simulation::IBoardTileProvider& BoardTileProvider;
    Pooling::InstanceProvider& InstanceProvider; // of the figures
    bool DragOnlyWorldViewChampions = false;     // They move on the board only.
};

// Fills the strip of champion cards and keeps them in step with the board, if there is one.
class ChampionPanelController
{
public:
    // Without a board: cards can be tapped only.
    ChampionPanelController(std::unique_ptr<Logic::IChampionPanelModel> model, Views::ChampionPanelUiView& uiView);

    // Cards are dragged to a board and back.
    ChampionPanelController(std::unique_ptr<Logic::IChampionPanelModel> model,
        std::unique_ptr<Logic::ChampionPositionerModel> positionerModel, Views::ChampionPanelUiView& uiView,
        const ChampionPanelControllerParams& params);
    ~ChampionPanelController();

    Event<std::string, std::optional<int>, bool> OnChampionSingleClicked; // id, level, whether it is an enemy
    Event<> OnLoaded;

    Logic::IChampionPanelModel& Model() const { return *model; }
    const std::vector<Data::ChampionPanelData>& Champions() const { return model->PanelChampions; }
    ChampionPositionerController* PositionerController() const { return positionerController.get(); } // Null: no board.

    void Update();          // Shows what has changed. Nothing is seen before the first call.
    void LoadChampions();   // Shows the cards of the model as they are.
    void ReloadChampions(); // Sorts them anew, for the next Update.
    void UpdateWithCustomChampionSubset(
        std::optional<std::vector<const Config::ChampionCatalogEntry*>> champions); // None: all.
    void UpdateChampionViewData(std::string_view championId);

    Views::ChampionCardUiView* GetChampionCard(std::string_view championId) const; // Null when it is not on screen.
    Host::SceneObject& GetChampionTransform(std::string_view championId) const;    // At the side of the panel then.
    Host::SceneObject* GetChampionUpgradeArrow(std::string_view championId) const;

    // For whoever owns the board to call.
    void OnChampionPlaced();
    void OnBeforeChampionDragStarted();

private:
    Data::ChampionPanelCardData MakeCard(const Data::ChampionPanelData& champion) const;
    Data::ChampionPanelViewData GetChampionViewData(const std::string& championId) const;
    bool IsDragging() const;
    void OnNewChampionPlaced(const std::string& championId);
    void OnWorldSingleClick(Host::Vector2 screenPosition);
    void OnChampionAdded(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);

    const std::unique_ptr<Logic::IChampionPanelModel> model;
    Views::ChampionPanelUiView& uiView;
    std::unique_ptr<ChampionPositionerController> positionerController;
    std::optional<double> positionBeforeDrag; // of the cards, when they scroll for the dragged champion
    Subscriptions subscriptions;
};

}
