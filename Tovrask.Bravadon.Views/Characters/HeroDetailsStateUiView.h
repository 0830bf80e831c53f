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
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroInfoUiView* heroInfo MEMBER heroInfo REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroSelectionPanelUiView* selectionPanel MEMBER selectionPanel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* exitButton MEMBER exitButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* upgradeButton MEMBER upgradeButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* selectButton MEMBER selectButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::TooltipSettingsComponent* artifactTooltipSettings MEMBER
            artifactTooltipSettings REQUIRED)
    Q_PROPERTY(Host::Director* switchDirector MEMBER switchDirector REQUIRED)
    Q_PROPERTY(Host::Director* upgradeDirector MEMBER upgradeDirector REQUIRED)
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

    HeroInfoUiView* heroInfo = nullptr;
    HeroSelectionPanelUiView* selectionPanel = nullptr;
    ButtonComponent* exitButton = nullptr;
    ButtonComponent* upgradeButton = nullptr;
    ButtonComponent* selectButton = nullptr;
    TooltipSettingsComponent* artifactTooltipSettings = nullptr;
    Host::Director* switchDirector = nullptr;
    Host::Director* upgradeDirector = nullptr;
    bool comesFromLeft = false;
};

}
