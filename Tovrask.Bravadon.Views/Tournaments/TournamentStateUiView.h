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
    Q_PROPERTY(Tovrask::Bravadon::Views::HubUiView* hubUiView MEMBER hubUiView REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::TournamentHeaderUiView* tournamentHeaderUiView MEMBER tournamentHeaderUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ArmyDeckUiView* decksUiView MEMBER decksUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionPlaceLimitUiView* championPlaceLimitUiView MEMBER
            championPlaceLimitUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SynergyPanelUiView* synergyPanelUiView MEMBER synergyPanelUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SynergyPanelUiView* opponentSynergyPanelUiView MEMBER
            opponentSynergyPanelUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ArtifactsPanelUiView* artifactPanelUiView MEMBER artifactPanelUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ArtifactsPanelUiView* opponentArtifactPanelUiView MEMBER
            opponentArtifactPanelUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::PowerLevelUiView* playerPowerLevel MEMBER playerPowerLevel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::PowerLevelUiView* opponentPowerLevel MEMBER opponentPowerLevel REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::TooltipSettingsComponent* powerMeterTooltipSettings MEMBER
            powerMeterTooltipSettings REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::TournamentModifiersPanelUiView* tournamentModifiersPanelUiView MEMBER
            tournamentModifiersPanelUiView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* infoButton MEMBER infoButton REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::TooltipSettingsComponent* infoTooltipSettings MEMBER infoTooltipSettings REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HubRewardAnimationUiView* hubRewardAnimationUiView MEMBER
            hubRewardAnimationUiView REQUIRED)
    Q_PROPERTY(Host::Director* tournamentSlowInDirector MEMBER tournamentSlowInDirector REQUIRED)
    Q_PROPERTY(Host::Director* battleRewardsInDirector MEMBER battleRewardsInDirector REQUIRED)
    Q_PROPERTY(Host::Director* battleRewardsOutDirector MEMBER battleRewardsOutDirector REQUIRED)
    Q_PROPERTY(Host::Director* battleStartUiDirector MEMBER battleStartUiDirector REQUIRED)
    Q_PROPERTY(Host::Director* notEnoughChampionsDirector MEMBER notEnoughChampionsDirector REQUIRED)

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
    ButtonComponent& InfoButton() const { return *infoButton; }
    TooltipSettingsData InfoTooltipSettings() const { return infoTooltipSettings->GetData(); }

    Views::HubRewardAnimationUiView& HubRewardAnimationUiView() const { return *hubRewardAnimationUiView; }

    void PlaySlowTournamentIn() { tournamentSlowInDirector->PlayFromStart(); }
    void PlayBattleRewardsIn() { battleRewardsInDirector->PlayFromStart(); } // They take the place of most of it.
    void PlayBattleRewardsOut()
    {
        battleRewardsInDirector->Stop();
        battleRewardsInDirector->PlayInstant(); // It may have been interrupted.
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
    Views::HubUiView* hubUiView = nullptr;
    Views::TournamentHeaderUiView* tournamentHeaderUiView = nullptr;
    ArmyDeckUiView* decksUiView = nullptr;
    Views::ChampionPlaceLimitUiView* championPlaceLimitUiView = nullptr;
    Views::SynergyPanelUiView* synergyPanelUiView = nullptr;
    Views::SynergyPanelUiView* opponentSynergyPanelUiView = nullptr;
    Views::ArtifactsPanelUiView* artifactPanelUiView = nullptr;
    Views::ArtifactsPanelUiView* opponentArtifactPanelUiView = nullptr;
    PowerLevelUiView* playerPowerLevel = nullptr;
    PowerLevelUiView* opponentPowerLevel = nullptr;
    TooltipSettingsComponent* powerMeterTooltipSettings = nullptr;
    Views::TournamentModifiersPanelUiView* tournamentModifiersPanelUiView = nullptr;
    ButtonComponent* infoButton = nullptr;
    TooltipSettingsComponent* infoTooltipSettings = nullptr;
    Views::HubRewardAnimationUiView* hubRewardAnimationUiView = nullptr;
    Host::Director* tournamentSlowInDirector = nullptr;
    Host::Director* battleRewardsInDirector = nullptr;
    Host::Director* battleRewardsOutDirector = nullptr;
    Host::Director* battleStartUiDirector = nullptr;
    Host::Director* notEnoughChampionsDirector = nullptr;
};

}
