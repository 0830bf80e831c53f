#pragma once

#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialCanvasComponent.h"

namespace Tovrask::Bravadon::Views
{
class TournamentTutorialUiView;
class TileWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

class ArmyPlacementController;
class BattleStartController;
class BoardDetailsController;
class BoardWorldController;
struct TournamentBoard;

// Teaches on the board what its model asks for, with the hand, the spotlight and two popups.
class TournamentTutorialController
{
public:
    TournamentTutorialController(const TournamentBoard& board, BoardWorldController& world,
        ArmyPlacementController& armyPlacement, BoardDetailsController& details, BattleStartController& battleStart);
    ~TournamentTutorialController();

    Event<Logic::TournamentTutorialState> OnStateUpdate; // when another one applies
    Event<> OnPlaceChampion;

    void OnBringToFront(); // Nothing more opens over the board by itself.

private:
    using TutorialState = Logic::TournamentTutorialState;

    void BeginStage();
    void UpdateUiPanels() const;
    void Update();
    void HideAll();
    void HideHand() const;

    // What each state shows.
    void IntroduceChampions();
    void ShowDragHint();
    void ShowBattleButtonHint();
    void ShowSynergyTutorial();
    void ShowSynergyHint();
    void ShowChampionCardHint();
    void PointOut(Host::SceneObject& element, double spotlightSize);

    void OnChampionAdded();
    void SetDragging(bool isDragging);
    void OnChampionCardClicked(const std::string& championId);
    void OnHeroClicked();
    void OnSynergyClicked();
    void OnBattleButtonClicked();

    void SetCardsMovable(bool areMovable) const;
    const Views::TileWorldView& GetFreeTileNear(int x, int y) const;
    void FollowPlayersHalf() const;
    Views::TournamentTutorialUiView& UiView(); // It is made when it is first needed.

    const TournamentBoard& board;
    BoardWorldController& world;
    ArmyPlacementController& armyPlacement;
    Logic::TournamentTutorialModel& model;
    Logic::OnboardingContext& onboarding;
    Host::ScenePointer<Views::TournamentTutorialUiView> uiView;
    Views::TutorialCanvasComponent lifted;
    TutorialState state = TutorialState::None;
    bool hasArmyChanged = false; // since the board opened
    bool isIdle = false;         // The board is on top, and its schedule has nothing to show.
    Subscription popupEnd;
    Subscriptions subscriptions;
};

}
