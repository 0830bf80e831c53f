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

// Shows the lessons that the model requests on the board, with the hand, the spotlight and two popups.
class TournamentTutorialController
{
public:
    TournamentTutorialController(const TournamentBoard& board, BoardWorldController& world,
        ArmyPlacementController& armyPlacement, BoardDetailsController& details, BattleStartController& battleStart);
    ~TournamentTutorialController();

    Event<Logic::TournamentTutorialState> OnStateUpdate; // raised when the state changes
    Event<> OnPlaceChampion;

    void OnBringToFront(); // Call this when the board is on top and no other screen will open by itself.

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
    void ShowHeroHint();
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
    void KeepPlayersHalfClear() const;
    Views::TournamentTutorialUiView& UiView(); // created when it is first needed

    const TournamentBoard& board;
    BoardWorldController& world;
    ArmyPlacementController& armyPlacement;
    Logic::TournamentTutorialModel& model;
    Logic::OnboardingContext& onboarding;
    Host::ScenePointer<Views::TournamentTutorialUiView> uiView;
    Views::TutorialCanvasComponent liftedElement;
    TutorialState state = TutorialState::None;
    bool hasArmyChanged = false; // true if a champion was placed or dragged since the board opened
    bool isIdle = false;         // true if the board is on top and no other screen will open by itself
    Subscription popupSubscription;
    Subscriptions subscriptions;
};

}
