#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardScreens.h"
#include "Tovrask.Bravadon.Logic/Rewards/HubRewardAnimationModel.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Views
{
class CollectAnimationComponent;
class CurrencyHolderUiView;
class HubRewardAnimationUiView;
}

namespace Tovrask::Timers
{
class ITimerFactory;
}

namespace Tovrask::Bravadon::Controllers
{

// Lets what the player has won fly to its place, one after the other: money to the bar, champions to their cards.
// A reward leaves the player's queue when its flight begins. One that cannot be shown is reported and left out.
class HubRewardAnimationController
{
public:
    using Reward = std::shared_ptr<Data::HubReward>;

    // All must outlive it, and the timers must end before it does.
    HubRewardAnimationController(Controllers::Context& context, Views::HubRewardAnimationUiView& uiView,
        const Logic::HubRewardAnimationModel& model, const HubRewardStateArgs& places,
        AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timers);

    Event<> OnAnimationStarted;
    Event<Reward, bool> OnPlayStateChanged; // True when it takes off, false when it has landed.
    Event<> OnAnimationEnded;

    const Logic::HubRewardAnimationModel::Rewards& Rewards() const { return rewards; } // Later ones wait their turn.
    void Play();                                                                       // A second time nothing happens.
    bool HasEnded() const { return landed == rewards.size(); }

    // Null when the bar has no place for it. The whole bar may be hidden, as on the board of a tournament.
    Views::CurrencyHolderUiView* TryGetCurrencyHolder(const std::string& currencyId) const;

private:
    void PlayNextAfter(float seconds);
    void PlayNext();
    void Fly(const Reward& reward);
    void Land(const Reward& reward);
    Views::CollectAnimationComponent& CreateView(const Data::HubReward& reward) const;
    Host::SceneObject& GetTargetPosition(const Data::HubReward& reward) const;

    Controllers::Context& context;
    Views::HubRewardAnimationUiView& uiView;
    const Logic::HubRewardAnimationModel& model;
    const HubRewardStateArgs& places;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Timers::ITimerFactory& timers;
    const Logic::HubRewardAnimationModel::Rewards rewards;
    bool hasStarted = false;
    size_t flown = 0;
    size_t landed = 0;
    Subscriptions landings;
};

}
