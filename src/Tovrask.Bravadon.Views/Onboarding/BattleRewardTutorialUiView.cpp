#include "Tovrask.Bravadon.Views/Onboarding/BattleRewardTutorialUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void BattleRewardTutorialUiView::SetRewards(const std::vector<std::shared_ptr<const Data::IRewardViewData>>& rewards)
{
    for (const std::shared_ptr<const Data::IRewardViewData>& reward : rewards)
    {
        if (const auto* artifact = dynamic_cast<const Data::ArtifactRewardViewData*>(reward.get()))
            AddArtifact(*artifact);
        else
            AddChampion(*As<const Data::ChampionRewardViewData>(reward.get()));
    }
}

void BattleRewardTutorialUiView::AddArtifact(const Data::ArtifactRewardViewData& reward)
{
    auto& card = Host::LoadView<Host::ImageComponent>(*artifactCardTemplate, *cardPositions);
    ShowSprite(card, Need(reward.ViewConfig).artifactIcon);
    artifactRewardsPanel->SetActive(true);
}

void BattleRewardTutorialUiView::AddChampion(const Data::ChampionRewardViewData& reward)
{
    auto& card = Host::LoadView<ChampionCardInstanceUiView>(*championCardTemplate, *cardPositions);
    card.SetData(reward.Champion);
    card.SetProgressBarVisible(false);
    championRewardsPanel->SetActive(true);
}

void BattleRewardTutorialUiView::PlayTransitionOut()
{
    transitionOutDirector->OnPaused.Add([this] { Destroy(); });
    transitionOutDirector->Play();
}

}
