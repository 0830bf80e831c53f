/*
 * Gives the code that runs a tournament one place to reach the controls around the board. The
 * parts of the game mode are created first with the Instantiate methods; after that the getters
 * hand out references, and the caller fills the parts and listens to their buttons directly. The
 * screen itself only handles what concerns several parts at once, such as the position of the hero
 * buttons, the deselection in all panels, and the animations.
 */
#pragma once

#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPlaceLimitUiView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleHubHintsUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpotlightComponent.h"
#include "Tovrask.Bravadon.Views/PowerLevel/PowerLevelUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubArtifactRewardUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyPanelUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStandingsUiView.h"

namespace Host
{
// Declared here without their headers, since this header uses them only as pointers and
// references. The source file includes the full types.
class Camera;
class WorldObject;
}

namespace Tovrask::Bravadon::Views
{

// The controls around the board while the player arranges the army.
class TournamentStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ViewTemplate = AssetBundles::ViewTemplate;

    // These parts differ between the game modes. Every board needs a header.
    void InstantiateHeader(const ViewTemplate& header);
    // Also activates the parent of this header, which is a different one from the parent of the
    // normal header.
    void InstantiateFocusModeHeader(const ViewTemplate& header, const std::string& text);
    // The new view is not kept in a field, so the caller needs the returned reference to set the
    // score.
    TournamentStandingsUiView& InstantiateTournamentStandings(const ViewTemplate& standings);
    // Call this before ArtifactPanelUiView, because a reference taken earlier still points to the
    // usual panel, which is now hidden.
    void InstantiateCustomArtifactsPanelUiView(const ViewTemplate& panel); // replaces the usual panel

    // The method has the same name as its type and hides it inside the class, so the return type
    // needs the prefix Views::. The same holds for the other getters written this way.
    Views::HubUiView& HubUiView() const { return *hubUiView; }
    // The field is null until InstantiateHeader has run, so the header must be created before this
    // is called.
    Views::TournamentHeaderUiView& TournamentHeaderUiView() const { return Need(tournamentHeaderUiView); }
    BattleHubHintsUiView& HintsUiView() const { return *hintsUiView; }
    ArmyDeckUiView& DecksUiView() const { return *decksUiView; }
    Views::ChampionPlaceLimitUiView& ChampionPlaceLimitUiView() const { return *championPlaceLimitUiView; }
    Views::SynergyPanelUiView& SynergyPanelUiView() const { return *synergyPanelUiView; }
    Views::SynergyPanelUiView& OpponentSynergyPanelUiView() const { return *opponentSynergyPanelUiView; }
    // Returns the custom panel once InstantiateCustomArtifactsPanelUiView has replaced the usual
    // one. The opponent's panel is never replaced.
    Views::ArtifactsPanelUiView& ArtifactPanelUiView() const { return *artifactPanelUiView; }
    Views::ArtifactsPanelUiView& OpponentArtifactPanelUiView() const { return *opponentArtifactPanelUiView; }
    PowerLevelUiView& PlayerPowerLevel() const { return *playerPowerLevel; }
    TooltipSettingsData PowerMeterTooltipSettings() const { return powerMeterTooltipSettings->GetData(); }
    // This power level is a part of the header, unlike the player's, which belongs to the screen.
    // It therefore also needs InstantiateHeader first.
    PowerLevelUiView& OpponentPowerLevel() const { return TournamentHeaderUiView().OpponentPowerLevel(); }
    TooltipSettingsData FormationsTooltipSettings() const { return formationsTooltipSettings->GetData(); }
    Views::TournamentModifiersPanelUiView& TournamentModifiersPanelUiView() const
    {
        return *tournamentModifiersPanelUiView;
    }
    Event<>& OnInfoButtonClicked() { return infoButton->OnClicked; }
    void ShowInfoButton(bool isShown) { infoButton->SetActive(isShown); }
    // The tooltip starts from the same button that ShowInfoButton shows or hides.
    Host::SceneObject& InfoTooltipSource() const { return *infoButton; }
    TooltipSettingsData InfoTooltipSettings() const { return infoTooltipSettings->GetData(); }

    Views::HubArtifactRewardUiView& HubArtifactRewardUiView() const { return *hubArtifactRewardUiView; }

    // These buttons lie over the heroes in the arena. If a hero is missing, its button does not move.
    ButtonComponent& WorldPlayerHeroButton() const { return *worldPlayerHeroButton; }
    ButtonComponent& WorldOpponentHeroButton() const { return *worldOpponentHeroButton; }
    // Takes null for a missing hero. Each button is handled separately, so the other one is still
    // placed.
    void SetHeroButtonPosition(
        const Host::WorldObject* playerHero, const Host::WorldObject* opponentHero, const Host::Camera& camera);

    // An instant call uses the same timeline as the slow one, so both ways of entering share one
    // final layout.
    void PlaySlowTournamentIn(bool isInstant);
    void PlayBattleRewardsIn() { battleRewardsInDirector->PlayFromStart(); } // Makes room for the reward cards.
    void PlayBattleRewardsOut()
    {
        // The order matters: the entry animation is stopped and set to its end before the exit
        // animation starts, so the exit begins from the same layout however far the entry had
        // come.
        battleRewardsInDirector->Stop();
        battleRewardsInDirector->PlayInstant(); // sets the final state if PlayBattleRewardsIn was interrupted
        battleRewardsOutDirector->PlayFromStart();
    }
    void PlayBattleStart() { battleStartUiDirector->PlayFromStart(); }

    void ShowNotEnoughChampionWarning()
    {
        notEnoughChampionsDirector->PlayFromStart();
        // The spotlight is a square of 550 by 550, centred on the display of the champion limit
        // rather than on the board.
        constexpr double SpotlightSize = 550;
        spotlightComponent->SetSpotlightSize({SpotlightSize, SpotlightSize});
        spotlightComponent->PlayAtPosition(championPlaceLimitUiView);
    }

    // Covers both sides, so that no selection stays behind in one panel. It can be const because
    // it changes the parts and not the pointers to them. For the player's artifacts it reaches the
    // panel that is in use, usual or custom.
    void DeselectAllArtifactsAndSynergies() const
    {
        synergyPanelUiView->DeselectAllSynergies();
        opponentSynergyPanelUiView->DeselectAllSynergies();
        artifactPanelUiView->DeselectAllArtifacts();
        opponentArtifactPanelUiView->DeselectAllArtifacts();
    }

private:
    VIEW_PART(HubUiView, hubUiView)
    HOST_PART(SceneObject, headerParentTransform)
    HOST_PART(SceneObject, focusModeHeaderParentTransform)
    HOST_PART(SceneObject, tournamentStandingsParentTransform)
    VIEW_PART(ButtonComponent, worldPlayerHeroButton)
    VIEW_PART(ButtonComponent, worldOpponentHeroButton)
    VIEW_PART(TooltipSettingsComponent, formationsTooltipSettings)
    VIEW_PART(ArmyDeckUiView, decksUiView)
    VIEW_PART(BattleHubHintsUiView, hintsUiView)
    VIEW_PART(SpotlightComponent, spotlightComponent)
    VIEW_PART(ChampionPlaceLimitUiView, championPlaceLimitUiView)
    VIEW_PART(SynergyPanelUiView, synergyPanelUiView)
    VIEW_PART(SynergyPanelUiView, opponentSynergyPanelUiView)
    VIEW_PART(ArtifactsPanelUiView, artifactPanelUiView)
    VIEW_PART(ArtifactsPanelUiView, opponentArtifactPanelUiView)
    VIEW_PART(PowerLevelUiView, playerPowerLevel)
    VIEW_PART(TooltipSettingsComponent, powerMeterTooltipSettings)
    VIEW_PART(TournamentModifiersPanelUiView, tournamentModifiersPanelUiView)
    VIEW_PART(ButtonComponent, infoButton)
    VIEW_PART(TooltipSettingsComponent, infoTooltipSettings)
    VIEW_PART(HubArtifactRewardUiView, hubArtifactRewardUiView)
    HOST_PART(Director, tournamentSlowInDirector)
    HOST_PART(Director, battleRewardsInDirector)
    HOST_PART(Director, battleRewardsOutDirector)
    HOST_PART(Director, battleStartUiDirector)
    HOST_PART(Director, notEnoughChampionsDirector)

    Views::TournamentHeaderUiView* tournamentHeaderUiView = nullptr;
};

}
