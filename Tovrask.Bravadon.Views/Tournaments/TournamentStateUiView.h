#pragma once

#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPlaceLimitUiView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardAnimationUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyPanelUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

// What lies around the board while the player arranges the army.
class TournamentStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Views::HubUiView& HubUiView() const { return *hubUiView; }
    Views::TournamentHeaderUiView& TournamentHeaderUiView() const { return *tournamentHeaderUiView; }
    ArmyDeckUiView& DecksUiView() const { return *decksUiView; }
    Views::ChampionPlaceLimitUiView& ChampionPlaceLimitUiView() const { return *championPlaceLimitUiView; }
    Views::SynergyPanelUiView& SynergyPanelUiView() const { return *synergyPanelUiView; }
    Views::SynergyPanelUiView& OpponentSynergyPanelUiView() const { return *opponentSynergyPanelUiView; }
    Views::ArtifactsPanelUiView& ArtifactPanelUiView() const { return *artifactPanelUiView; }
    Views::ArtifactsPanelUiView& OpponentArtifactPanelUiView() const { return *opponentArtifactPanelUiView; }
    PowerLevelUiView& PlayerPowerLevel() const { return *playerPowerLevel; }
    TooltipSettingsData PowerMeterTooltipSettings() const { return powerMeterTooltipSettings->GetData(); }
    PowerLevelUiView& OpponentPowerLevel() const { return *opponentPowerLevel; }
    Views::TournamentModifiersPanelUiView& TournamentModifiersPanelUiView() const
    {
        return *tournamentModifiersPanelUiView;
    }
    Event<>& OnInfoButtonClicked() { return infoButton->OnClicked; }
    void ShowInfoButton(bool isShown) { infoButton->SetActive(isShown); }
    Host::SceneObject& InfoTooltipSource() const { return *infoButton; }
    TooltipSettingsData InfoTooltipSettings() const { return infoTooltipSettings->GetData(); }

    Views::HubRewardAnimationUiView& HubRewardAnimationUiView() const { return *hubRewardAnimationUiView; }

    void PlaySlowTournamentIn() { tournamentSlowInDirector->PlayFromStart(); }
    void PlayBattleRewardsIn() { battleRewardsInDirector->PlayFromStart(); } // Makes room for the reward cards.
    void PlayBattleRewardsOut()
    {
        battleRewardsInDirector->Stop();
        battleRewardsInDirector->PlayInstant(); // The way in may have been interrupted.
        battleRewardsOutDirector->PlayFromStart();
    }
    void PlayBattleStart() { battleStartUiDirector->PlayFromStart(); }
    void ShowNotEnoughChampionWarning() { notEnoughChampionsDirector->PlayFromStart(); }

    void DeselectAllArtifactsAndSynergies() const
    {
        for (const auto* panel : {synergyPanelUiView, opponentSynergyPanelUiView})
            panel->DeselectAllSynergies();
        for (const auto* panel : {artifactPanelUiView, opponentArtifactPanelUiView})
            panel->DeselectAllArtifacts();
    }

private:
    VIEW_PART(HubUiView, hubUiView)
    VIEW_PART(TournamentHeaderUiView, tournamentHeaderUiView)
    VIEW_PART(ArmyDeckUiView, decksUiView)
    VIEW_PART(ChampionPlaceLimitUiView, championPlaceLimitUiView)
    VIEW_PART(SynergyPanelUiView, synergyPanelUiView)
    VIEW_PART(SynergyPanelUiView, opponentSynergyPanelUiView)
    VIEW_PART(ArtifactsPanelUiView, artifactPanelUiView)
    VIEW_PART(ArtifactsPanelUiView, opponentArtifactPanelUiView)
    VIEW_PART(PowerLevelUiView, playerPowerLevel)
    VIEW_PART(PowerLevelUiView, opponentPowerLevel)
    VIEW_PART(TooltipSettingsComponent, powerMeterTooltipSettings)
    VIEW_PART(TournamentModifiersPanelUiView, tournamentModifiersPanelUiView)
    VIEW_PART(ButtonComponent, infoButton)
    VIEW_PART(TooltipSettingsComponent, infoTooltipSettings)
    VIEW_PART(HubRewardAnimationUiView, hubRewardAnimationUiView)
    HOST_PART(Director, tournamentSlowInDirector)
    HOST_PART(Director, battleRewardsInDirector)
    HOST_PART(Director, battleRewardsOutDirector)
    HOST_PART(Director, battleStartUiDirector)
    HOST_PART(Director, notEnoughChampionsDirector)
};

}
