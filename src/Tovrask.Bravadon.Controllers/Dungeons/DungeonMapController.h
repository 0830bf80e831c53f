#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonMapUiView.h"

namespace Tovrask::Bravadon::Config
{
struct DungeonDecorationsViewConfig;
struct DungeonIslandsCatalog;
}

namespace Tovrask::Bravadon::Controllers
{

// Keeps the map's views up to date with the player's dungeon. Does not change the dungeon.
class DungeonMapController
{
public:
    using Overrides = std::vector<Data::DungeonNodeVisualOverrideData>;

    // The last three arguments must outlive the controller.
    DungeonMapController(Ref<Data::DungeonMapData> map, const Config::DungeonIslandsCatalog& islands,
        const Config::DungeonDecorationsViewConfig& decorations, AssetBundles::IAssetLoaderFactory& assets)
        : map(std::move(map)), islands(islands), decorations(decorations), assets(assets)
    {
    }

    // Raised when the player taps an island of the current block that can still be fought.
    Event<Ref<Data::DungeonBlockData>, Ref<Data::DungeonNodeData>> OnDungeonNodeTapped;

    std::vector<ViewOrder> GetViewsToMake() const;
    void Init(Views::DungeonMapUiView& uiView);
    // Overridden islands show their state before the last move.
    void RefreshDungeonMap(const Overrides& overrides = {});
    void ScrollToCurrentBlock();

    // Describes the animation of a move: the result on its island, and the islands that it unlocks.
    Views::SequenceBuilderData GetMoveSequence(const Data::DungeonMoveData& move) const;
    void PlayNewDungeonSequence();

private:
    struct Block
    {
        Ref<Data::DungeonBlockData> data;
        Views::DungeonBlockCellUiView* view;
        std::map<std::string, Views::DungeonNodeUiView*> nodes; // by their ids
    };

    void SetupBlock(const Ref<Data::DungeonBlockData>& data);
    const AssetReference& GetIslandPrefab(const Data::DungeonNodeData& node) const;
    const AssetReference& GetDecorationPrefab(const std::string& id) const;
    Data::DungeonTransitionState GetPathStateToPreviousBlock(const Data::DungeonBlockData& block) const;
    const Block& FindBlock(const std::string& id) const;
    void HandleNodeTapped(const Block& block, const Ref<Data::DungeonNodeData>& node);

    const Ref<Data::DungeonMapData> map;
    const Config::DungeonIslandsCatalog& islands;
    const Config::DungeonDecorationsViewConfig& decorations;
    AssetBundles::IAssetLoaderFactory& assets;
    Views::DungeonMapUiView* uiView = nullptr;
    std::vector<Block> blocks; // in the order of the map, the first block first
    Subscriptions taps;
};

}
