#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void HeroDetailsStateUiView::SetUpgradeButton(const std::string& priceText, bool canBePaid) const
{
    upgradeButton->SetActive(!priceText.empty());
    upgradeButton->SetText(priceText);
    upgradeButton->SetEnabled(canBePaid);
}

void HeroDetailsStateUiView::SetSelectButton(const std::string& text, bool isEnabled) const
{
    selectButton->SetText(text);
    selectButton->SetEnabled(isEnabled);
}

void HeroDetailsStateUiView::SetupHeroSingleView() const
{
    selectionPanel->SetActive(false);
    selectButton->SetActive(false);
}

void HeroDetailsStateUiView::PlaySwitchHeroTimeLine(bool toTheRight)
{
    comesFromLeft = !toTheRight;
    Q_EMIT comesFromLeftChanged();
    switchDirector->PlayFromStart(true);
}

}
