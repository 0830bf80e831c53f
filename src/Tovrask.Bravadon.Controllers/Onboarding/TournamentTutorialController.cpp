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
    const auto on = [this](auto& event, auto handler) { subscriptions.push_back(event.Subscribe(handler)); };
    on(board.Model.ChampionPositioner->OnChampionAdded, [this] { OnChampionAdded(); });
    on(board.Model.ChampionPositioner->OnChampionRemoved, [this] { Update(); });
    on(armyPlacement.Positioner().OnDragStarted, [this] { SetDragging(true); });
    on(armyPlacement.Positioner().OnDragEnded, [this] { SetDragging(false); });
    on(armyPlacement.ChampionFilter().OnFilterPanelOpened, [this] { HideHand(); });
    on(board.UiView.HubUiView().ChampionPanelUiView().Scroller().OnScrollBegan, [this] { HideHand(); });
    on(board.UiView.HubUiView().ChampionPanelUiView().Scroller().OnScrollEnded, [this] { Update(); });
    on(board.UiView.SynergyPanelUiView().OnSynergyClicked, [this] { OnSynergyClicked(); });
    on(board.UiView.ArtifactPanelUiView().OnArtifactClicked, [this] { HideHand(); });
    on(details.OnChampionDetailsOpening, [this](const std::string& id) { OnChampionCardClicked(id); });
    on(details.OnHeroDetailsOpening, [this] { OnHeroClicked(); });
    on(battleStart.OnBattleButtonClicked, [this] { OnBattleButtonClicked(); });
    on(battleStart.NotEnoughChampionsTriggered, [this] { Update(); });
    on(battleStart.OnStartBattle, [this] { onboarding.Progress.AddStartRoundStep(); });
    on(board.Screen.OnTransitionOutStart,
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
    const TutorialState first = model.State();
    // If the stage begins with a lesson, this flag holds back the stage's popup until the lesson has ended.
    onboarding.IsOnboarding = first == TutorialState::IntroduceChampion ||
                              first == TutorialState::ChampionCardEntryPoint || first == TutorialState::HeroUpgrade;
    if (first == TutorialState::IntroduceChampion)
        onboarding.StartChampionIntroduction();
    SetCardsMovable(first != TutorialState::ChampionCardEntryPoint);

    const Views::ArenaWorldView& arena = Need(world.Battle()->ViewSystemData().ArenaView);
    arena.MoodWorldView().SetBattleMood(/*rain=*/model.PrologueStageNumber() == Model::PlacementStage);
    board.UiView.ChampionPlaceLimitUiView().SetActive(first != TutorialState::IntroduceChampion);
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
    case TutorialState::ChampionLimitUpgrade: // The model never returns this state or the next two.
    case TutorialState::ArtifactTooltipHint:
    case TutorialState::ChampionUpgrade:
        return;
    case TutorialState::IntroduceChampion:
        return IntroduceChampions();
    case TutorialState::DragChampion:
        return ShowDragHint();
    case TutorialState::BattleButton:
        return ShowBattleButtonHint();
    case TutorialState::HeroUpgrade:
        onboarding.Progress.TryAddStep(Data::PrologueTutorialStep::HeroShown);
        board.UiView.HubUiView().HeroDetailsUiView().SetActive(true);
        return PointOut(board.UiView.HubUiView().HeroDetailsUiView().HeroButton(), HeroSpotlightSize);
    case TutorialState::SynergyTutorial:
        return ShowSynergyTutorial();
    case TutorialState::SynergyTooltipHint:
        return ShowSynergyHint();
    case TutorialState::ChampionCardEntryPoint:
        return ShowChampionCardHint();
    }
}

void TournamentTutorialController::HideAll()
{
    HideHand();
    if (!uiView)
        return;

    uiView->SetDimmed(false);
    uiView->SetTouchBlockType(BlockType::Nothing);
    board.Context.SpotlightController->Spotlight().Disable();
    if (!model.DraggingChampion) // During a drag, the card must stay in front. Otherwise, the finger would lose it.
        lifted.SendToBack();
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
    popupEnd = popup->OnDestroyed.Subscribe(
        [this]
        {
            onboarding.IsOnboarding = false;
            onboarding.FinishChampionsIntroduction();
            board.UiView.HubUiView().SetActive(true);
            board.UiView.PlaySlowTournamentIn(/*isInstant=*/true);
        });
    board.Screen.PushState(popup);
}

void TournamentTutorialController::ShowDragHint()
{
    board.UiView.ChampionPlaceLimitUiView().SetActive(true);
    const Config::ChampionPlaced* place = model.GetChampionToPlace();
    Views::ChampionCardUiView* card =
        place ? armyPlacement.ChampionPanel().GetChampionCard(place->championEntry->id) : nullptr;
    if (!card)
        return;

    onboarding.Progress.TryAddStep(Format("place-champion-{0}", model.NumberOfPlacedPlayerChampions() + 1));
    const bool isFirstStage = model.PrologueStageNumber() == Model::PlacementStage;
    if (isFirstStage)
    {
        UiView().SetDimmed(true);
        lifted.BringInFront(*card);
    }
    board.Context.TutorialHandController->ShowDragHint(card, &GetFreeTileNear(place->position.x, place->position.y),
        isFirstStage ? UiView().ChampionDragHintDelay : LaterDragHintDelay);
}

void TournamentTutorialController::ShowBattleButtonHint()
{
    onboarding.FinishChampionPlacement();
    if (onboarding.WasBattleButtonIntroduced())
    {
        float delay = UiView().GetBattleButtonHintDelay(model.PrologueStageNumber());
        if (!hasArmyChanged && model.HasLostStage())
            delay += TimeToPlaceBetter;
        return board.Context.NavigationController->StartButtonClickHint(delay);
    }
    onboarding.SetupBattleButtonIntroduction();
    board.Context.AutoOpenSolver->Solve(board.Screen); // First, the dialog about the battle button appears.
}

void TournamentTutorialController::ShowSynergyTutorial()
{
    model.WasSynergyTutorialShown = true;
    const State popup = NewSynergyTutorialState(board.Context);
    popupEnd = popup->OnDestroyed.Subscribe(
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

    // The panel shows the strongest synergy first.
    const auto* strongest =
        std::ranges::min(synergies, {}, [](auto* shown) { return Views::CenterOnStage(*shown).x(); });

    UiView().SetTouchBlockType(BlockType::TopBar);
    board.Context.TutorialHandController->ShowClickHint(strongest, UiView().SynergyTooltipHintDelay);
}

void TournamentTutorialController::ShowChampionCardHint()
{
    const std::string& championId = Need(model.GetChampionToUpgrade()).id;
    if (Views::ChampionCardUiView* card = armyPlacement.ChampionPanel().GetChampionCard(championId))
        PointOut(*card, CardSpotlightSize);
}

// Nothing except this element can be touched.
void TournamentTutorialController::PointOut(Host::SceneObject& element, double spotlightSize)
{
    UiView().SetTouchBlockType(BlockType::Everything);
    lifted.BringInFront(element);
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

void TournamentTutorialController::FollowPlayersHalf() const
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
    if (!uiView)
    {
        uiView = As<Views::TournamentTutorialUiView>(
            &board.AssetFactory.Load<AssetBundles::ViewTemplate>(board.Config.tutorialUiView)
                 .Create(/*parent=*/nullptr));
        subscriptions.push_back(uiView->OverlayMesh().OnUpdate.Subscribe([this] { FollowPlayersHalf(); }));
    }
    return *uiView.Get();
}

}
