#pragma once

#include "Host/Scene/ISceneObject.h"
#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardAnimationController.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
}

namespace Tovrask::Bravadon::Views
{
class ChampionCardUiView;
}

// A hub is a screen into which rewards fly: the home screen, a tournament or a dungeon. These classes let it react to
// the rewards.
namespace Tovrask::Bravadon::Controllers
{

class CurrencyStatusController;

// The currency bar first shows the old balance. When a reward lands, the bar counts up by its amount.
class HubCurrencyRewardDecoratorController
{
public:
    HubCurrencyRewardDecoratorController(HubRewardAnimationController& animation, CurrencyStatusController& bar,
        const Logic::HubRewardAnimationModel& model);

private:
    void ShowOldBalances();
    void CountUp(const Data::HubReward& reward);
    void ShowBalance(const std::string& currencyId, bool animate);

    HubRewardAnimationController& animation;
    CurrencyStatusController& bar;
    const Logic::HubRewardAnimationModel& model;
    std::map<std::string, int> inFlight; // amounts by currency id
    Subscriptions subscriptions;
};

// The cards of new champions, and the arrows of champions that can now be upgraded, stay hidden until their reward
// lands.
class HubChampionRewardDecoratorController
{
public:
    HubChampionRewardDecoratorController(HubRewardAnimationController& animation, ChampionPanelController& panel);
    ~HubChampionRewardDecoratorController(); // Shows everything that is still hidden.

private:
    Views::ChampionCardUiView* TryGetCard(const Data::HubReward& reward) const;

    ChampionPanelController& panel;
    std::vector<Host::ScenePointer<Views::ChampionCardUiView>> waitingCards;
    Subscription flights;
};

// Shows the effect of an artifact that has landed: on the hero, on champions, on the army's size or on all other
// artifacts.
class HubArtifactRewardDecoratorController
{
public:
    HubArtifactRewardDecoratorController(HubRewardAnimationController& animation,
        const Logic::HubRewardAnimationModel& model, const HubRewardStateArgs& places,
        AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timers);

    Event<> OnAnimationEnded;

    bool IsPlaying() const { return runningEffects > 0; }

private:
    void OnPlayStateChanged(const HubRewardAnimationController::Reward& reward, bool isFlying);
    void ShowOnBoard(const std::string& artifactId) const;
    void ShowOnHero(const Config::ArtifactViewConfig& look) const;
    void ShowActivation(const Config::ArtifactViewConfig& look, Host::Vector2 screenPoint, Host::Vector3 worldPoint,
        bool showsIcon) const;
    void ShowInPanel(const std::string& artifactId);
    void PlayEffect(const std::string& artifactId);
    void OnEffectEnded();

    const Logic::HubRewardAnimationModel& model;
    const HubRewardStateArgs& places;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    Timers::ITimerFactory& timers;
    int runningEffects = 0;
    Subscriptions subscriptions;
};

}
