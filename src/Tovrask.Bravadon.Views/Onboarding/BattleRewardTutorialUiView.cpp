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
        {
            ShowSprite(Host::LoadView<Host::ImageComponent>(*artifactCardTemplate, *cardPositions),
                Need(artifact->ViewConfig).artifactIcon);
            artifactRewardsPanel->SetActive(true);
            continue;
        }
        auto& card = Host::LoadView<ChampionCardInstanceUiView>(*championCardTemplate, *cardPositions);
        card.SetData(As<const Data::ChampionRewardViewData>(reward.get())->Champion);
        card.SetProgressBarVisible(false);
        championRewardsPanel->SetActive(true);
    }
}

void BattleRewardTutorialUiView::PlayTransitionOut()
{
    transitionOutDirector->OnPaused.Add([this] { Destroy(); });
    transitionOutDirector->Play();
}

}
