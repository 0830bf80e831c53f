#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardAnimationController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardAnimationUiView.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::CurrencyType;

HubRewardAnimationController::HubRewardAnimationController(Controllers::Context& context,
    Views::HubRewardAnimationUiView& uiView, const Logic::HubRewardAnimationModel& model,
    const HubRewardStateArgs& places, AssetBundles::IAssetLoaderFactory& assetFactory, Timers::ITimerFactory& timers)
    : context(context),
      uiView(uiView),
      model(model),
      places(places),
      assetFactory(assetFactory),
      timers(timers),
      rewards(model.GetRewards())
{
}

void HubRewardAnimationController::Play()
{
    if (std::exchange(hasStarted, true) || rewards.empty())
        return;

    PlayNextAfter(uiView.InitialDelay());
    OnAnimationStarted.Raise();
}

Views::CurrencyHolderUiView* HubRewardAnimationController::TryGetCurrencyHolder(const std::string& currencyId) const
{
    Views::CurrencyHolderUiView* holder = context.CurrencyStatusController->UiView().GetCurrencyHolderById(currencyId);
    return holder && holder->IsActiveInHierarchy() ? holder : nullptr;
}

void HubRewardAnimationController::PlayNextAfter(float seconds)
{
    timers.After(seconds, [this] { PlayNext(); });
}

void HubRewardAnimationController::PlayNext()
{
    const Reward& reward = rewards[nextReward];
    ++nextReward;
    model.Dequeue(*reward);
    if (nextReward < rewards.size())
        PlayNextAfter(uiView.DelayBetweenRewards());

    try
    {
        Fly(reward);
    }
    catch (...)
    {
        Report(std::current_exception());
        return Land(reward); // Without this, the animation would never end.
    }
    OnPlayStateChanged.Raise(reward, /*isFlying=*/true);
}

void HubRewardAnimationController::Fly(const Reward& reward)
{
    Host::SceneObject& target = GetTargetPosition(*reward);
    Views::CollectAnimationComponent& view = CreateView(*reward);
    landings.push_back(view.OnCompleted.Subscribe([this, reward] { Land(reward); }));
    view.Play(reward->StartPosition.value_or(Host::Stage::Current().Screen().CenterOf(uiView)), target);
}

void HubRewardAnimationController::Land(const Reward& reward)
{
    // An error in a listener must not keep the animation from ending.
    Guard([&] { OnPlayStateChanged.Raise(reward, /*isFlying=*/false); });
    if (++landed == rewards.size())
        OnAnimationEnded.Raise();
}

Views::CollectAnimationComponent& HubRewardAnimationController::CreateView(const Data::HubReward& reward) const
{
    if (const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(&reward))
    {
        const auto& look =
            assetFactory.Load<Config::ArtifactViewConfig>(model.GetArtifact(artifact->ArtifactId).viewConfig);
        return uiView.AddArtifact(look.artifactIcon, look.artifactIconScaleMultiplier);
    }

    if (const auto* cards = dynamic_cast<const Data::HubCharacterReward*>(&reward))
        return CreateCardView(*cards);

    const std::string& currencyId = As<const Data::HubCurrencyReward>(&reward)->CurrencyId;
    const auto& currency = Need(context.Application.Catalogs.CurrenciesCatalog->GetEntry(currencyId));
    return uiView.AddCurrency(RewardPictures(context, assetFactory).GetIcon(currency));
}

Views::CollectAnimationComponent& HubRewardAnimationController::CreateCardView(
    const Data::HubCharacterReward& cards) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    if (cards.CurrencyType == CurrencyType::Champion)
    {
        const auto* champion = catalogs.ChampionsCatalog->GetEntry(cards.CharacterId);
        return uiView.AddChampion(MakeChampionCard({.CatalogEntry = champion, .HasLevelBadge = false}));
    }
    const auto& hero = Need(catalogs.HeroesCatalog->GetEntry(cards.CharacterId));
    return uiView.AddHero(GetHeroViewData(hero, /*level=*/0, assetFactory));
}

// Returns the object to which the reward flies.
Host::SceneObject& HubRewardAnimationController::GetTargetPosition(const Data::HubReward& reward) const
{
    const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(&reward);
    if (artifact && places.ArtifactPanelController)
        return places.ArtifactPanelController->UiView().GetArtifactTransform(artifact->ArtifactId);

    const auto* cards = dynamic_cast<const Data::HubCharacterReward*>(&reward);
    const bool isChampion = cards && cards->CurrencyType == CurrencyType::Champion;
    if (isChampion && places.ChampionPanelController)
        return places.ChampionPanelController->GetChampionTransform(cards->CharacterId);

    const auto* currency = dynamic_cast<const Data::HubCurrencyReward*>(&reward);
    Views::CurrencyHolderUiView* holder = currency ? TryGetCurrencyHolder(currency->CurrencyId) : nullptr;
    if (holder)
        return holder->IconTransform();

    return places.HeroTargetTransform; // for heroes, and for rewards whose own place is not on the screen
}

}
