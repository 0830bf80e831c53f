#include "Tovrask.Bravadon.Controllers/Onboarding/TournamentTutorialController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialSpotlightController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BattleStartController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardDetailsController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/TileWorldView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TournamentTutorialUiView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

using Model = Logic::TournamentTutorialModel;
using BlockType = Views::TournamentUiViewBlockType;

namespace
{

constexpr float LaterDragHintDelay = 5; // seconds; longer than in the first stage, so that players try without a hint
// In seconds. After a defeat, the hint to start the battle is delayed by this time if the army is unchanged. The same
// army would lose again.
constexpr float TimeToPlaceBetter = 15;
constexpr int SpotlightLayer = 20;
constexpr double HeroSpotlightSize = 300;
constexpr double CardSpotlightSize = 320;

}

TournamentTutorialController::TournamentTutorialController(const TournamentBoard& board, BoardWorldController& world,
    ArmyPlacementController& armyPlacement, BoardDetailsController& details, BattleStartController& battleStart)
    : board(board),
      world(world),
      armyPlacement(armyPlacement),
      model(*board.Model.TutorialModel),
      onboarding(board.Context.Application.OnboardingContext)
{
    const auto listen = [this](auto& event, auto handler) { subscriptions.push_back(event.Subscribe(handler)); };
    listen(board.Model.ChampionPositioner->OnChampionAdded, [this] { OnChampionAdded(); });
    listen(board.Model.ChampionPositioner->OnChampionRemoved, [this] { Update(); });
    listen(armyPlacement.Positioner().OnDragStarted, [this] { SetDragging(true); });
    listen(armyPlacement.Positioner().OnDragEnded, [this] { SetDragging(false); });
    listen(armyPlacement.ChampionFilter().OnFilterPanelOpened, [this] { HideHand(); });
    listen(board.UiView.HubUiView().ChampionPanelUiView().Scroller().OnScrollBegan, [this] { HideHand(); });
    listen(board.UiView.HubUiView().ChampionPanelUiView().Scroller().OnScrollEnded, [this] { Update(); });
    listen(board.UiView.SynergyPanelUiView().OnSynergyClicked, [this] { OnSynergyClicked(); });
    listen(board.UiView.ArtifactPanelUiView().OnArtifactClicked, [this] { HideHand(); });
    listen(details.OnChampionDetailsOpening, [this](const std::string& id) { OnChampionCardClicked(id); });
    listen(details.OnHeroDetailsOpening, [this] { OnHeroClicked(); });
    listen(battleStart.OnBattleButtonClicked, [this] { OnBattleButtonClicked(); });
    listen(battleStart.NotEnoughChampionsTriggered, [this] { Update(); }); // The tap on the button has hidden the hint.
    listen(battleStart.OnStartBattle, [this] { onboarding.Progress.AddStartRoundStep(); });
    listen(board.Screen.OnTransitionOutStart,
        [this]
        {
            isIdle = false;
            HideAll();
        });

    if (model.IsInitialTutorialActive)
        BeginStage();
    UpdateUiPanels();
}

TournamentTutorialController::~TournamentTutorialController()
{
    if (uiView)
        uiView->Destroy();
}

void TournamentTutorialController::OnBringToFront()
{
    isIdle = true;
    if (model.IsInitialTutorialActive)
        world.ShowHeroOfTutorial();
    Update();
    if (model.ShouldRecommendFormation())
        armyPlacement.SpawnSuggestedArmy(model.GetRecommendedFormation());
}

void TournamentTutorialController::BeginStage()
{
    const TutorialState firstLesson = model.State();
    const bool introducesChampions = firstLesson == TutorialState::IntroduceChampion;
    const bool explainsCard = firstLesson == TutorialState::ChampionCardEntryPoint;
    // While this flag is true, the stage's popup waits for the end of the lesson.
    onboarding.IsOnboarding = introducesChampions || explainsCard || firstLesson == TutorialState::HeroUpgrade;
    if (introducesChampions)
        onboarding.StartChampionIntroduction();
    SetCardsMovable(!explainsCard); // In this lesson, the player must tap a card and not place it.

    const bool isFirstStage = model.PrologueStageNumber() == Model::PlacementStage;
    const Views::ArenaWorldView& arena = Need(world.Battle()->ViewSystemData().ArenaView);
    arena.MoodWorldView().SetBattleMood(/*rain=*/isFirstStage);
    board.UiView.ChampionPlaceLimitUiView().SetActive(!introducesChampions);
    board.UiView.HubUiView().HeroDetailsUiView().SetActive(onboarding.WasHeroIntroduced());
}

void TournamentTutorialController::UpdateUiPanels() const
{
    const bool showsArtifacts = onboarding.WasArtifactIntroduced() || onboarding.ShouldIntroduceArtifacts();
    board.UiView.ArtifactPanelUiView().SetPanelEnabled(showsArtifacts);
    board.UiView.OpponentArtifactPanelUiView().SetPanelEnabled(showsArtifacts);
    board.UiView.SynergyPanelUiView().SetPanelEnabled(onboarding.WasSynergyIntroduced());
    board.UiView.OpponentSynergyPanelUiView().SetPanelEnabled(onboarding.WasSynergyIntroduced());
}

void TournamentTutorialController::Update()
{
    if (!isIdle || board.Model.BattleStarted)
        return;

    const TutorialState newState = model.State();
    if (newState != state)
    {
        state = newState;
        OnStateUpdate.Raise(state);
    }
    UpdateUiPanels();
    HideAll();
    switch (state)
    {
    case TutorialState::None:
        return;
    case TutorialState::IntroduceChampion:
        return IntroduceChampions();
    case TutorialState::DragChampion:
        return ShowDragHint();
    case TutorialState::BattleButton:
        return ShowBattleButtonHint();
    case TutorialState::HeroUpgrade:
        return ShowHeroHint();
    case TutorialState::SynergyTutorial:
        return ShowSynergyTutorial();
    case TutorialState::SynergyTooltipHint:
        return ShowSynergyHint();
    case TutorialState::ChampionCardEntryPoint:
        return ShowChampionCardHint();
    case TutorialState::ChampionLimitUpgrade:
    case TutorialState::ArtifactTooltipHint:
    case TutorialState::ChampionUpgrade:
        return; // The model never returns these states.
    }
}

void TournamentTutorialController::HideAll()
{
    HideHand();
    if (!uiView) // No lesson has dimmed the board or lifted an element yet.
        return;

    uiView->SetDimmed(false);
    uiView->SetTouchBlockType(BlockType::Nothing);
    board.Context.SpotlightController->Spotlight().Disable();
    if (!model.DraggingChampion) // During a drag, the card must stay in front. Otherwise, the finger would lose it.
        liftedElement.SendToBack();
}

void TournamentTutorialController::HideHand() const
{
    board.Context.TutorialHandController->HideHandOnStateTransition = true;
    board.Context.TutorialHandController->Hide();
}

// ---- What each state shows ----

void TournamentTutorialController::IntroduceChampions()
{
    const State popup = NewChampionIntroductionTutorialState(board.Context);
    popupSubscription = popup->OnDestroyed.Subscribe(
        [this]
        {
            onboarding.IsOnboarding = false;
            onboarding.FinishChampionsIntroduction();
            board.UiView.HubUiView().SetActive(true);
            // The new champions fly to their panel next, so the panel must be visible at once.
            board.UiView.PlaySlowTournamentIn(/*isInstant=*/true);
        });
    board.Screen.PushState(popup);
}

void TournamentTutorialController::ShowDragHint()
{
    board.UiView.ChampionPlaceLimitUiView().SetActive(true);
    const Config::ChampionPlaced* place = model.GetChampionToPlace();
    if (!place)
        return;
    Views::ChampionCardUiView* card = armyPlacement.ChampionPanel().GetChampionCard(place->championEntry->id);
    if (!card)
        return; // The card is not visible at the moment.

    onboarding.Progress.TryAddStep(Format("place-champion-{0}", model.NumberOfPlacedPlayerChampions() + 1));
    float delay = LaterDragHintDelay;
    if (model.PrologueStageNumber() == Model::PlacementStage)
    {
        delay = UiView().ChampionDragHintDelay;
        UiView().SetDimmed(true);
        liftedElement.BringInFront(*card);
    }
    const Views::TileWorldView& tile = GetFreeTileNear(place->position.x, place->position.y);
    board.Context.TutorialHandController->ShowDragHint(card, &tile, delay);
}

void TournamentTutorialController::ShowBattleButtonHint()
{
    onboarding.FinishChampionPlacement();
    if (!onboarding.WasBattleButtonIntroduced())
    {
        onboarding.SetupBattleButtonIntroduction();        // queues a dialog about the battle button
        board.Context.AutoOpenSolver->Solve(board.Screen); // opens this dialog
        return;
    }

    float delay = UiView().GetBattleButtonHintDelay(model.PrologueStageNumber());
    if (model.HasLostStage() && !hasArmyChanged) // The same army would lose again.
        delay += TimeToPlaceBetter;
    board.Context.NavigationController->StartButtonClickHint(delay);
}

void TournamentTutorialController::ShowHeroHint()
{
    onboarding.Progress.TryAddStep(Data::PrologueTutorialStep::HeroShown);
    Views::HeroDetailsUiView& hero = board.UiView.HubUiView().HeroDetailsUiView();
    hero.SetActive(true);
    PointOut(hero.HeroButton(), HeroSpotlightSize);
}

void TournamentTutorialController::ShowSynergyTutorial()
{
    model.WasSynergyTutorialShown = true;
    const State popup = NewSynergyTutorialState(board.Context);
    popupSubscription = popup->OnDestroyed.Subscribe(
        [this]
        {
            onboarding.SetSynergiesIntroAsDone();
            UpdateUiPanels();
        });
    board.Screen.PushState(popup);
}

// If the army has no synergy, no hint is shown, because there is nothing to tap.
void TournamentTutorialController::ShowSynergyHint()
{
    auto synergies = board.UiView.SynergyPanelUiView().FindAll<Views::SynergyUiView>();
    std::erase_if(synergies, std::not_fn(&Views::SynergyUiView::IsActiveInHierarchy));
    if (synergies.empty())
        return;

    // The panel shows the strongest synergy on the left.
    const auto* strongest =
        std::ranges::min(synergies, {}, [](auto* synergy) { return Views::CenterOnStage(*synergy).x(); });

    UiView().SetTouchBlockType(BlockType::TopBar);
    board.Context.TutorialHandController->ShowClickHint(strongest, UiView().SynergyTooltipHintDelay);
}

void TournamentTutorialController::ShowChampionCardHint()
{
    const std::string& championId = Need(model.GetChampionToUpgrade()).id;
    if (Views::ChampionCardUiView* card = armyPlacement.ChampionPanel().GetChampionCard(championId))
        PointOut(*card, CardSpotlightSize);
}

// The player can touch only this element.
void TournamentTutorialController::PointOut(Host::SceneObject& element, double spotlightSize)
{
    UiView().SetTouchBlockType(BlockType::Everything);
    liftedElement.BringInFront(element);
    board.Context.SpotlightController->Spotlight().PlayIn(&element, {spotlightSize, spotlightSize}, SpotlightLayer);
    board.Context.TutorialHandController->ShowClickHint(&element, UiView().UpgradeHeroButtonHintDelay);
}

// ---- What the player does ----

void TournamentTutorialController::OnChampionAdded()
{
    hasArmyChanged = true;
    onboarding.Progress.TryAddStep(Format("champion-placed-{0}", model.NumberOfPlacedPlayerChampions()));
    OnPlaceChampion.Raise();
    Update();
}

void TournamentTutorialController::SetDragging(bool isDragging)
{
    if (isDragging)
        hasArmyChanged = true; // The champion will probably stand on another tile.
    model.DraggingChampion = isDragging;
    Update();
}

void TournamentTutorialController::OnChampionCardClicked(const std::string& championId)
{
    if (model.State() != TutorialState::ChampionCardEntryPoint || championId != model.GetChampionToUpgrade()->id)
        return;

    SetCardsMovable(true);
    onboarding.SetChampionUpgradeStep();
}

void TournamentTutorialController::OnHeroClicked()
{
    if (!onboarding.WasHeroIntroduced())
        onboarding.SetHeroAsIntroduced();
}

void TournamentTutorialController::OnSynergyClicked()
{
    model.WasSynergyTooltipHandShown = true;
    Update();
}

void TournamentTutorialController::OnBattleButtonClicked()
{
    HideAll();
    if (model.State() != TutorialState::DragChampion) // A tap before the champion is placed does not finish the lesson.
        onboarding.FinishBattleButtonIntro();
}

// ---- The board ----

void TournamentTutorialController::SetCardsMovable(bool areMovable) const
{
    armyPlacement.Positioner().SetDragEnable(areMovable);
    armyPlacement.Positioner().SetDoubleTapEnable(areMovable);
}

const Views::TileWorldView& TournamentTutorialController::GetFreeTileNear(int x, int y) const
{
    constexpr int Radius = 10;
    const Views::BoardWorldView& view = Need(world.Battle()->ViewSystemData().BoardView);
    Simulation::BoardTile* tile = &Need(view.Data().GetTile(x, y));
    if (!tile->IsEmpty())
        tile = &view.Data().GetNearestEmptyNeighbor(
            *tile, Radius, Simulation::TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true);
    return Need(view.GetTile(*tile));
}

// When a lesson dims the screen, the player's half of the board stays clear.
void TournamentTutorialController::KeepPlayersHalfClear() const
{
    const Views::BoardWorldView* view = world.Battle()->ViewSystemData().BoardView;
    if (!view)
        return;

    const auto pointOf = [view](int x, int y, QPointF fromCenter)
    { return Need(view->GetTile(x, y)).mapToItem(&Host::Stage::Current().Root(), fromCenter); };
    constexpr double Half = Host::WorldObject::UnitsPerTile / 2;
    const int right = view->Width() - 1;
    const int front = view->Height() / 2 - 1;
    // The outer corners of four tiles. On the board, y points up, but in an item it points down.
    uiView->OverlayMesh().SetWorldCorners(QList{pointOf(0, front, {-Half, -Half}), pointOf(right, front, {Half, -Half}),
        pointOf(right, 0, {Half, Half}), pointOf(0, 0, {-Half, Half})});
}

Views::TournamentTutorialUiView& TournamentTutorialController::UiView()
{
    if (!uiView) // Most boards have no lesson, so the view is created when a lesson first needs it.
    {
        uiView = As<Views::TournamentTutorialUiView>(
            &board.AssetFactory.Load<AssetBundles::ViewTemplate>(board.Config.tutorialUiView)
                 .Create(/*parent=*/nullptr));
        subscriptions.push_back(uiView->OverlayMesh().OnUpdate.Subscribe([this] { KeepPlayersHalfClear(); }));
    }
    return *uiView.Get();
}

}
