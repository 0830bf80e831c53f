#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

namespace Host
{

class SceneObject;

}

namespace Tovrask::AssetBundles
{

class IAssetLoaderFactory;

}

namespace Tovrask::Bravadon::Data
{

struct HubReward;

}

namespace Tovrask::Bravadon::Views
{

class CollectAnimationComponent;
class HubRewardAnimationUiView;

}

namespace Tovrask::Bravadon::Controllers
{

class ArtifactPanelController;
class ChampionPanelController;

// Lets what the player has won fly to its place: champions to their cards, artifacts beside the hero.
class HubRewardAnimationController
{
public:
    // All must outlive it. Money flies to the purse.
    HubRewardAnimationController(Controllers::Context& context, AssetBundles::IAssetLoaderFactory& assetFactory,
        Views::HubRewardAnimationUiView& uiView, ChampionPanelController& championPanel,
        ArtifactPanelController& artifactPanel, Host::SceneObject& purse)
        : context(context),
          assetFactory(assetFactory),
          uiView(uiView),
          championPanel(championPanel),
          artifactPanel(artifactPanel),
          purse(purse)
    {
    }

    void Play(); // all that waits; the panels show it already

private:
    void Play(const std::shared_ptr<Data::HubReward>& reward);
    void ShowPicture(const Data::HubReward& reward, Views::CollectAnimationComponent& view) const;
    bool IsNewArtifact(const Data::HubReward& reward) const;
    Host::SceneObject& GetTarget(const Data::HubReward& reward) const;
    void OnArrived(const Data::HubReward& reward) const;

    Controllers::Context& context;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Views::HubRewardAnimationUiView& uiView;
    ChampionPanelController& championPanel;
    ArtifactPanelController& artifactPanel;
    Host::SceneObject& purse;
    Subscriptions arrivals;
};

}
