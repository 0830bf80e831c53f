#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardDecorators.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactActivationView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubArtifactRewardUiView.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Reward = HubRewardAnimationController::Reward;

constexpr float ActivationSeconds = 0.6f;

}

// ---- Currencies ----

HubCurrencyRewardDecoratorController::HubCurrencyRewardDecoratorController(
    HubRewardAnimationController& animation, CurrencyStatusController& bar, const Logic::HubRewardAnimationModel& model)
    : animation(animation), bar(bar), model(model)
{
    subscriptions.push_back(animation.OnAnimationStarted.Subscribe([this] { ShowOldBalances(); }));
    subscriptions.push_back(animation.OnPlayStateChanged.Subscribe(
        [this](const Reward& reward, bool isFlying)
        {
            if (!isFlying)
                CountUp(*reward);
        }));
    subscriptions.push_back(animation.OnAnimationEnded.Subscribe([this] { this->bar.UpdateCurrencyStatus(); }));
}

// The player already owns the rewards. Until they land, the bar shows the balances without them.
void HubCurrencyRewardDecoratorController::ShowOldBalances()
{
    for (const Reward& reward : animation.Rewards())
        if (const auto* currency = dynamic_cast<const Data::HubCurrencyReward*>(reward.get()))
            inFlight[currency->CurrencyId] += currency->Amount;
    for (const auto& [currencyId, amount] : inFlight)
        ShowBalance(currencyId, /*animate=*/false);
}

void HubCurrencyRewardDecoratorController::CountUp(const Data::HubReward& reward)
{
    if (const auto* currency = dynamic_cast<const Data::HubCurrencyReward*>(&reward))
    {
        inFlight[currency->CurrencyId] -= currency->Amount;
        ShowBalance(currency->CurrencyId, /*animate=*/true);
        if (const Views::CurrencyHolderUiView* holder = animation.TryGetCurrencyHolder(currency->CurrencyId))
            holder->CurrencyReactDirector().PlayFromStart();
    }
}

// The shown balance must not become negative. The player may already have spent some of the rewards that are still
// flying.
void HubCurrencyRewardDecoratorController::ShowBalance(const std::string& currencyId, bool animate)
{
    if (Views::CurrencyHolderUiView* holder = animation.TryGetCurrencyHolder(currencyId))
        holder->ChangeAmount(std::max(0, model.GetBalance(currencyId) - inFlight[currencyId]), animate);
}

// ---- Champions ----

HubChampionRewardDecoratorController::HubChampionRewardDecoratorController(
    HubRewardAnimationController& animation, ChampionPanelController& panel)
    : panel(panel)
{
    panel.Update();
    for (const Reward& reward : animation.Rewards())
    {
        if (Views::ChampionCardUiView* card = TryGetCard(*reward))
        {
            card->SetWaitingForReward(true);
            waitingCards.emplace_back(card);
        }
    }
    flights = animation.OnPlayStateChanged.Subscribe(
        [this](const Reward& reward, bool isFlying)
        {
            if (isFlying)
                return;
            if (Views::ChampionCardUiView* card = TryGetCard(*reward))
            {
                card->SetWaitingForReward(false);
                card->PlayWobbleAnimation();
            }
        });
}

// Shows the cards whose rewards have not landed.
HubChampionRewardDecoratorController::~HubChampionRewardDecoratorController()
{
    for (const auto& card : waitingCards)
        if (card)
            card->SetWaitingForReward(false);
}

Views::ChampionCardUiView* HubChampionRewardDecoratorController::TryGetCard(const Data::HubReward& reward) const
{
    const auto* cards = dynamic_cast<const Data::HubCharacterReward*>(&reward);
    return cards ? panel.GetChampionCard(cards->CharacterId) : nullptr;
}

// ---- Artifacts ----

HubArtifactRewardDecoratorController::HubArtifactRewardDecoratorController(HubRewardAnimationController& animation,
    const Logic::HubRewardAnimationModel& model, const HubRewardStateArgs& places,
    AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timers)
    : model(model), places(places), assetFactory(assetFactory), timers(timers)
{
    subscriptions.push_back(
        animation.OnPlayStateChanged.Subscribe(this, &HubArtifactRewardDecoratorController::OnPlayStateChanged));
    if (places.ArtifactPanelController)
        subscriptions.push_back(places.ArtifactPanelController->OnTransformed.Subscribe([this] { OnEffectEnded(); }));
    if (places.HubArtifactRewardUiView)
        subscriptions.push_back(
            places.HubArtifactRewardUiView->OnIncreaseArmyEnded().Subscribe([this] { OnEffectEnded(); }));
}

void HubArtifactRewardDecoratorController::OnPlayStateChanged(const Reward& reward, bool isFlying)
{
    const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(reward.get());
    if (!artifact || !places.ArtifactPanelController)
        return;

    places.ArtifactPanelController->UiView().BringToTop(artifact->ArtifactId);
    if (isFlying)
        return; // The effects follow when the artifact has landed.

    if (places.ViewSystemData)
        ShowOnBoard(artifact->ArtifactId);
    ShowInPanel(artifact->ArtifactId);
    PlayEffect(artifact->ArtifactId);
}

void HubArtifactRewardDecoratorController::ShowOnBoard(const std::string& artifactId) const
{
    const ViewSystemData& board = *places.ViewSystemData;
    const auto& look = assetFactory.Load<Config::ArtifactViewConfig>(model.GetArtifact(artifactId).viewConfig);
    if (model.IsHeroArtifact(artifactId))
        return ShowOnHero(look);

    for (const auto& champion : model.GetAffectedChampions(artifactId, look.shouldAffectOpponent))
    {
        const Data::ChampionPositionData& tile = *champion->Position;
        ShowActivation(look, board.GetTileScreenPosition(tile.X, tile.Y), board.GetTileWorldPosition(tile.X, tile.Y),
            /*showsIcon=*/true);
    }
}

void HubArtifactRewardDecoratorController::ShowOnHero(const Config::ArtifactViewConfig& look) const
{
    Views::HeroWorldView* hero = places.ViewSystemData->PlayerHeroWorldView;
    if (!hero)
        return;

    const Host::Vector2 screenPoint = Host::Stage::Current().Screen().CenterOf(places.HeroTargetTransform);
    ShowActivation(look, screenPoint, hero->Position(), /*showsIcon=*/false);
    hero->PlayArtifactActivatedFx();
}

void HubArtifactRewardDecoratorController::ShowActivation(
    const Config::ArtifactViewConfig& look, Host::Vector2 screenPoint, Host::Vector3 worldPoint, bool showsIcon) const
{
    if (!look.artifactActivationViewPrefab.RuntimeKeyIsValid())
        return;

    const auto& prefab = assetFactory.Load<AssetBundles::ViewTemplate>(look.artifactActivationViewPrefab);
    auto& view = *As<Views::ArtifactActivationView>(&prefab.Create(places.ViewSystemData->SimulationUiView));
    view.SetArtifactIconState(showsIcon);
    view.ShowArtifactActivated(look, screenPoint, worldPoint);
}

void HubArtifactRewardDecoratorController::ShowInPanel(const std::string& artifactId)
{
    ArtifactPanelController& panel = *places.ArtifactPanelController;
    if (!model.IsTransformAllArtifact(artifactId)) // Before a transformation, the panel must show the old artifacts.
    {
        panel.Update(model.PlayerArtifacts());
        panel.UiView().BringToTop(artifactId);
    }
    panel.UiView().ShowArtifactActivation(artifactId);
}

// Each artifact has one of three effects. At the end of each effect, OnEffectEnded is called.
void HubArtifactRewardDecoratorController::PlayEffect(const std::string& artifactId)
{
    ++runningEffects;
    if (model.IsTransformAllArtifact(artifactId))
        return places.ArtifactPanelController->TransformAllTo(model.PlayerArtifacts());
    if (model.IsIncreaseArmyLimitArtifact(artifactId) && places.HubArtifactRewardUiView)
        return places.HubArtifactRewardUiView->PlayIncreaseArmy();

    timers.After(ActivationSeconds, [this] { OnEffectEnded(); });
}

void HubArtifactRewardDecoratorController::OnEffectEnded()
{
    if (runningEffects == 0)
        return; // An earlier reward screen has started this effect.

    --runningEffects;
    if (runningEffects > 0)
        return;

    places.ArtifactPanelController->Update(model.PlayerArtifacts());
    OnAnimationEnded.Raise();
}

}
