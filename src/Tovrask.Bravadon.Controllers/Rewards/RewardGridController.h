#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardGridModel.h"

#include <functional>

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Views
{
class RewardGridUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Fills the reward grid of a screen. Champions that are new to the player are presented on a screen above.
class RewardGridController
{
public:
    // All arguments must live longer than this object.
    RewardGridController(Controllers::Context& context, ScreenStack::IStateBase& owner, Views::RewardGridUiView& uiView,
        const Logic::RewardGridModel& model);

    std::function<void()> OnPresentationContinued;

    void Load(AssetBundles::IAssetLoaderFactory& assetFactory); // The cards stay hidden until they fly in.
    void OnCardsShown();                                        // A single currency card turns over by itself.

private:
    void RevealCards();
    void OnAllRewardsRevealed();
    void OnNewCardRevealed(const std::string& championId);
    bool TryPresent(std::vector<const Config::ChampionCatalogEntry*> champions, std::function<void()> onContinue = {});

    Controllers::Context& context;
    ScreenStack::IStateBase& owner;
    Views::RewardGridUiView& uiView;
    const Logic::RewardGridModel& model;
    std::weak_ptr<ScreenStack::IStateBase> presentation;
    Subscriptions subscriptions;
};

}
