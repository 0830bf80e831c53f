#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

void HeroDetailsStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    switchDirector->MustHave().Signal(*this, "HeroSwitchedSignal");
    upgradeDirector->MustHave().Signal(*this, "OnSignalUpgradeStatsReceived");
}

void HeroDetailsStateUiView::SetupHeroSingleView()
{
    isSingle = true;
    selectionPanel->SetActive(false);
    Q_EMIT lookChanged();
}

NewHeroCardPresentationUiView& HeroDetailsStateUiView::PresentAsNew()
{
    exitButton->SetActive(false);
    auto& presentation = Host::LoadView<NewHeroCardPresentationUiView>(*newHeroCardPresentation, *presentationHolder);
    presentation.Surround(*heroInfo, *presentationFlash);
    return presentation;
}

void HeroDetailsStateUiView::SetDetailsLockView(bool isLockedNow)
{
    isLocked = isLockedNow;
    Q_EMIT lookChanged();
}

void HeroDetailsStateUiView::PlaySwitchHeroTimeLine(bool toTheRight)
{
    switchSide = toTheRight ? 1 : -1;
    Q_EMIT lookChanged();
    switchDirector->PlayFromStart(/*rebuilds=*/true); // If a switch is still running, its effects end first.
}

}
