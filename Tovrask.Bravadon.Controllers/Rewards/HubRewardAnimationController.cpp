#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardAnimationController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardAnimationUiView.h"

namespace Tovrask::Bravadon::Controllers
{

void HubRewardAnimationController::Play()
{
    Data::PlayerUserData& player = *context.User.CurrentPlayer();
    for (const auto& reward : Logic::GetHubRewards(player))
    {
        std::erase(player.HubRewardQueue, reward);
        Play(reward);
    }
}

void HubRewardAnimationController::Play(const std::shared_ptr<Data::HubReward>& reward)
{
    Views::CollectAnimationComponent& view = uiView.AddReward();
    ShowPicture(*reward, view);
    Host::SceneObject& target = GetTarget(*reward);
    if (IsNewArtifact(*reward))
        target.setOpacity(0); // until it arrives
    arrivals.push_back(view.OnCompleted.Subscribe(
        [this, reward, &view, arrived = Host::ScenePointer<Host::SceneObject>(&target)]
        {
            if (arrived)
                arrived->setOpacity(1);
            OnArrived(*reward);
            view.Destroy();
        }));
    view.Play(reward->StartPosition.value_or(Host::Stage::Current().Screen().CenterOf(uiView)), target);
}

void HubRewardAnimationController::ShowPicture(
    const Data::HubReward& reward, Views::CollectAnimationComponent& view) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    if (const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(&reward))
    {
        const auto& entry = Need(catalogs.ArtifactsCatalog->GetEntry(artifact->ArtifactId));
        return view.SetIcon(assetFactory.Load<Config::ArtifactViewConfig>(entry.viewConfig).artifactIcon);
    }
    if (const auto* cards = dynamic_cast<const Data::HubCharacterReward*>(&reward))
        if (const auto* champion = catalogs.ChampionsCatalog->GetEntry(cards->CharacterId))
            return view.SetChampion(MakeChampionCard({.CatalogEntry = champion, .HasLevelBadge = false}));

    const auto& currency = dynamic_cast<const Data::HubCurrencyReward&>(reward);
    const auto& entry = Need(catalogs.CurrenciesCatalog->GetEntry(currency.CurrencyId));
    view.SetIcon(AssetReference("sprites/text/" + entry.textSpriteCode));
}

bool HubRewardAnimationController::IsNewArtifact(const Data::HubReward& reward) const
{
    const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(&reward);
    return artifact &&
           Logic::GetArtifactCount(context.User.CurrentPlayer()->Army->Artifacts, artifact->ArtifactId) == 1;
}

Host::SceneObject& HubRewardAnimationController::GetTarget(const Data::HubReward& reward) const
{
    if (const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(&reward))
        return artifactPanel.UiView().GetArtifactTransform(artifact->ArtifactId);
    if (const auto* cards = dynamic_cast<const Data::HubCharacterReward*>(&reward))
        return championPanel.GetChampionTransform(cards->CharacterId);
    return purse;
}

void HubRewardAnimationController::OnArrived(const Data::HubReward& reward) const
{
    if (const auto* artifact = dynamic_cast<const Data::HubArtifactReward*>(&reward))
        return artifactPanel.UiView().ShowArtifactActivation(artifact->ArtifactId);
    if (const auto* cards = dynamic_cast<const Data::HubCharacterReward*>(&reward))
        if (const Views::ChampionCardUiView* card = championPanel.GetChampionCard(cards->CharacterId))
            card->Effects().PlayWobbleOutroToLargeAnimation();
}

}
