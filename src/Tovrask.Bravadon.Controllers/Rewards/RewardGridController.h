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

// Fills the grid of a screen, and presents over that screen the champions that are new to the player.
class RewardGridController
{
public:
    // All must outlive it.
    RewardGridController(Controllers::Context& context, ScreenStack::IStateBase& owner, Views::RewardGridUiView& uiView,
        const Logic::RewardGridModel& model);

    std::function<void()> OnPresentationContinued;

    void Load(AssetBundles::IAssetLoaderFactory& assetFactory); // The cards wait, unseen, for their fly-in.
    void OnCardsShown();                                        // A single card of a currency flips by itself.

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
