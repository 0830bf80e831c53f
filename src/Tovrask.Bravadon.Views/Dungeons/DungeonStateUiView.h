#pragma once

#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonHeroUiView.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonMapUiView.h"
#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

class DungeonStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnHeroClicked() { return heroAndHealthDetailsButton->OnClicked; }
    Event<>& OnExitStateButtonClicked() { return backButton->OnClicked; }

    Views::DungeonMapUiView& DungeonMapUiView() const { return *dungeonMapUiView; }
    DungeonHeroUiView& PlayerHero() const { return *playerHero; }
    Views::HeroDetailsUiView& HeroDetailsUiView() const { return *heroDetailsUiView; }
    ArtifactsPanelUiView& ArtifactPanelUiView() const { return *artifactPanelUiView; }
    DungeonTokenShopEntryUiView& TokenShopEntry() const { return *tokenShopEntry; }
    TooltipSettingsData ArtifactTooltipSettings() const { return artifactTooltipSettings->GetData(); }

private:
    VIEW_PART(ButtonComponent, heroAndHealthDetailsButton)
    VIEW_PART(ButtonComponent, backButton)
    VIEW_PART(DungeonMapUiView, dungeonMapUiView)
    VIEW_PART(DungeonHeroUiView, playerHero)
    VIEW_PART(HeroDetailsUiView, heroDetailsUiView)
    VIEW_PART(ArtifactsPanelUiView, artifactPanelUiView)
    VIEW_PART(TooltipSettingsComponent, artifactTooltipSettings)
    VIEW_PART(DungeonTokenShopEntryUiView, tokenShopEntry)
};

}
