#pragma once

#include "Tovrask.Bravadon.Views/Characters/HeroInfoUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroSelectionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// One hero on a large card, above all whom the player may choose.
class HeroDetailsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool comesFromLeft READ ComesFromLeft NOTIFY comesFromLeftChanged) // the hero that is shown next

public:
    Event<>& OnScreenExitButtonClicked() { return exitButton->OnClicked; }
    Event<>& OnUpgradeButtonClicked() { return upgradeButton->OnClicked; }
    Event<>& OnSelectHeroButtonClicked() { return selectButton->OnClicked; }

    HeroInfoUiView& HeroInfo() const { return *heroInfo; }
    HeroSelectionPanelUiView& SelectionPanel() const { return *selectionPanel; }
    TooltipSettingsData ArtifactTooltipSettings() const { return artifactTooltipSettings->GetData(); }

    void SetUpgradeButton(const std::string& priceText, bool canBePaid) const; // An empty price hides it.
    void SetSelectButton(const std::string& text, bool isEnabled) const;
    void SetupHeroSingleView() const; // There is nothing to choose.

    void PlaySwitchHeroTimeLine(bool toTheRight);
    void PlayUpgradeHeroEffects() { upgradeDirector->PlayFromStart(); }

Q_SIGNALS:
    void comesFromLeftChanged();

private:
    bool ComesFromLeft() const { return comesFromLeft; }

    VIEW_PART(HeroInfoUiView, heroInfo)
    VIEW_PART(HeroSelectionPanelUiView, selectionPanel)
    VIEW_PART(ButtonComponent, exitButton)
    VIEW_PART(ButtonComponent, upgradeButton)
    VIEW_PART(ButtonComponent, selectButton)
    VIEW_PART(TooltipSettingsComponent, artifactTooltipSettings)
    HOST_PART(Director, switchDirector)
    HOST_PART(Director, upgradeDirector)
    bool comesFromLeft = false;
};

}
