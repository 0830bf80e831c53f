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

// Lets the player's new rewards fly to their places, one after the other: currencies to the currency bar, champions to
// their cards, artifacts to their panel. When a flight begins, its reward is removed from the player's queue. If a
// reward cannot be shown, it is reported and skipped.
class HubRewardAnimationController
{
public:
    using Reward = std::shared_ptr<Data::HubReward>;

    // All arguments must live longer than this object. The timers must end before this object is destroyed.
    HubRewardAnimationController(Controllers::Context& context, Views::HubRewardAnimationUiView& uiView,
        const Logic::HubRewardAnimationModel& model, const HubRewardStateArgs& places,
        AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timers);

    Event<> OnAnimationStarted;
    Event<Reward, bool> OnPlayStateChanged; // true when the flight begins, false when it has ended
    Event<> OnAnimationEnded;

    // the rewards that were due when this object was created
    const Logic::HubRewardAnimationModel::Rewards& Rewards() const { return rewards; }
    void Play(); // A second call does nothing.
    bool HasEnded() const { return landed == rewards.size(); }

    // Null if the bar has no place for this currency. The whole bar may be hidden, for example on a tournament's board.
    Views::CurrencyHolderUiView* TryGetCurrencyHolder(const std::string& currencyId) const;

private:
    void PlayNextAfter(float seconds);
    void PlayNext();
    void Fly(const Reward& reward);
    void Land(const Reward& reward);
    Views::CollectAnimationComponent& CreateView(const Data::HubReward& reward) const;
    Views::CollectAnimationComponent& CreateCardView(const Data::HubCharacterReward& cards) const;
    Host::SceneObject& GetTargetPosition(const Data::HubReward& reward) const;

    Controllers::Context& context;
    Views::HubRewardAnimationUiView& uiView;
    const Logic::HubRewardAnimationModel& model;
    const HubRewardStateArgs& places;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Timers::ITimerFactory& timers;
    const Logic::HubRewardAnimationModel::Rewards rewards;
    bool hasStarted = false;
    size_t nextReward = 0; // index of the reward that flies next
    size_t landed = 0;     // number of rewards that have landed
    Subscriptions landings;
};

}
