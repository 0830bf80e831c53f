#include "Tovrask.Bravadon.Views/Onboarding/ChampionIntroductionTutorialStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

void ChampionIntroductionTutorialStateUiView::AddChampion(Data::ChampionPanelCardData champion, const std::string& name)
{
    auto& card = Need(
        Host::LoadView<Host::SceneObject>(*championCardTemplate, *championsHolder).Find<ChampionCardInstanceUiView>());
    champion.ChampionPanelData.HasNewBadge = false;
    card.SetData(champion);
    card.SetOriginVisible(false);
    card.SetLevelBadgeVisible(false);
    card.SetProgressBarVisible(false);
    card.SetChampionName(name);
}

}
