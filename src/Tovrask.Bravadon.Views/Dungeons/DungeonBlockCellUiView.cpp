#include "Tovrask.Bravadon.Views/Dungeons/DungeonBlockCellUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"

namespace Tovrask::Bravadon::Views
{

using Config::DungeonDecorationsViewConfig;

void DungeonNodeUiView::SetUiData(const Data::DungeonNodeData& uiData, const DungeonDecorationsViewConfig& viewConfig)
{
    SetState(uiData.NodeState);
    for (size_t i = 0; i < paths.size(); ++i)
        paths[i]->RefreshPathState(uiData.TransitionOuts[i]->TransitionState, viewConfig);
}

void DungeonNodeUiView::SetState(Data::DungeonNodeState state)
{
    nodeState = static_cast<State>(state); // Both enums have the same values.
    Q_EMIT nodeStateChanged();
    setProperty("cloudiness", nodeState == Locked ? 1 : 0);
}

DungeonNodeUiView& DungeonBlockCellUiView::InstantiateNodeUiView(
    const AssetBundles::ViewTemplate& island, const Data::DungeonNodeData& node)
{
    auto& view = Host::LoadView<DungeonNodeUiView>(*nodePrefab, *contentParent);
    view.setPosition(ToPoint(*node.Position));
    view.setZ(view.y()); // An island covers the islands that are higher on the map.
    island.Create(view.islandHolder);

    for (const Ref<Data::DungeonTransitionOutData>& transition : node.TransitionOuts)
    {
        std::vector<QPointF> stones;
        for (const Ref<Data::VectorIntData>& point : transition->PathPoints)
            stones.push_back(ToPoint(*point));
        view.paths.push_back(&InstantiatePath(stones));
    }
    return view;
}

void DungeonBlockCellUiView::InstantiateDecorationUiView(
    const AssetBundles::ViewTemplate& decoration, const Data::VectorIntData& position)
{
    As<SceneObject>(&decoration.Create(decorationParent))->setPosition(ToPoint(position));
}

void DungeonBlockCellUiView::InstantiateLinkToPreviousBlock(const Data::DungeonNodeData& ownFirstNode,
    const Data::DungeonNodeData& lastNodeBelow, const DungeonDecorationsViewConfig& viewConfig)
{
    pathUiViewToPreviousBlock = &InstantiatePath(
        GetPathBetweenBlocks(*ownFirstNode.Position, *lastNodeBelow.Position, viewConfig.pathingSpace));
}

void DungeonBlockCellUiView::SetUiData(const Data::DungeonBlockData& block,
    Data::DungeonTransitionState pathToPreviousBlock, const DungeonDecorationsViewConfig& viewConfig)
{
    setProperty("cloudiness", block.IsLocked ? 1 : 0);
    if (pathUiViewToPreviousBlock)
        pathUiViewToPreviousBlock->RefreshPathState(pathToPreviousBlock, viewConfig);
}

void DungeonBlockCellUiView::PlayNodeTappedAudio() const
{
    Audio::AudioManager::PlayOneShot(AssetReference(nodeTappedAudio.toStdString()));
}

DungeonPathUiView& DungeonBlockCellUiView::InstantiatePath(const std::vector<QPointF>& stones)
{
    auto& path = Host::LoadView<DungeonPathUiView>(*pathPrefab, *pathParent);
    for (const QPointF& stone : stones)
        path.AddPathPointUiView(*pathPointUiViewPrefab, stone);
    return path;
}

}
