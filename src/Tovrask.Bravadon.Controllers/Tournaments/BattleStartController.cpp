#include "Tovrask.Bravadon.Controllers/Tournaments/BattleStartController.h"

#include "Base/FrameTime.h"
#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateTimers.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr TimeSpan ButtonDisabledTime = TimeSpan::FromSeconds(1);
constexpr float StaminaDepleteSeconds = 2.5f;
constexpr float ArtifactActivationSeconds = 1;
constexpr std::chrono::milliseconds TimeForArmies(4);
constexpr std::chrono::milliseconds TimeForStart(4);

void Rename(Data::TournamentPlayerData& player, const char* nameKey)
{
    player.User = Clone(player.User); // Only the screens of this battle show the new name.
    player.User->NameKey = nameKey;
}

// Afterwards, the battle button is disabled, and the end of the time has no effect.
void EndPlacement(const TournamentBoard& board)
{
    board.Model.BattleStarted = true;
    board.Context.NavigationController->ResetButtonLockedState();
    board.Model.ChampionPositioner->RemoveInvalidChampionsOnBoard();
}

}

BattleStartController::BattleStartController(
    const TournamentBoard& board, BoardWorldController& world, ArmyPlacementController& armyPlacement)
    : board(board),
      world(world),
      armyPlacement(armyPlacement),
      timeIsOver(board.Model.OnForceStartBattle.Subscribe(this, &BattleStartController::ForceStartBattle))
{
}

BattleStartController::~BattleStartController() { EndTasks(); }

bool BattleStartController::IsBattleButtonActive() const
{
    // In the prologue, the button stays disabled until the army is complete. Otherwise, beginners would think that the
    // army is ready.
    return CanFight() && (board.Model.IsPrologueDone() || IsArmyComplete());
}

bool BattleStartController::CanFight() const
{
    return board.Model.AreAnyValidChampionsOnBoard() && !board.Model.BattleStarted && !isButtonDisabled;
}

bool BattleStartController::IsArmyComplete() const
{
    return board.Model.CanGoToBattle() || !board.Model.CanPlaceAnotherChampion();
}

void BattleStartController::TryStartBattle()
{
    OnBattleButtonClicked.Raise();
    board.Model.ChampionPositioner->RemoveInvalidChampionsOnBoard();
    if (!board.IsOnTop())
        return;

    if (board.Model.AreAnyChampionsPlaced())
    {
        if (!CanFight())
            return; // The battle has already started, or the button is disabled for a moment.
        if (IsArmyComplete())
            return StartBattle();
        board.UiView.ChampionPlaceLimitUiView().PlayRoomLeft();
    }
    else
    {
        board.UiView.ChampionPlaceLimitUiView().PlayZeroChampionsPlaced();
    }

    board.UiView.HintsUiView().HideHintInstant(); // The hint is in the same place as the warning.
    board.UiView.ShowNotEnoughChampionWarning();
    NotEnoughChampionsTriggered.Raise();
}

void BattleStartController::DisableBattleButtonBriefly()
{
    const auto setDisabled = [this](bool isDisabled)
    {
        isButtonDisabled = isDisabled;
        board.Context.NavigationController->ResetButtonLockedState();
    };
    setDisabled(true);
    buttonTimer = MainLoop::After(ButtonDisabledTime, [setDisabled] { setDisabled(false); });
}

void BattleStartController::StartBattle()
{
    // Another finger may still hold a champion. The touch lock would drop this champion on the board, even if the army
    // is full.
    armyPlacement.Positioner().EndDrag(/*returnsChampion=*/true);
    if (board.Model.ShouldSynchronizeArmies())
    {
        EndPlacement(board);
        OnArmyReadyForFriend.Raise();
    }
    else if (!isStarting) // A second tap must not start the battle again.
    {
        isStarting = true;
        Spawn(StartBattleAsync());
    }
}

// Called when the time is over. If a message box is open, the player may answer it before the battle starts.
void BattleStartController::ForceStartBattle()
{
    // Ends the current drag. A champion from the board returns to its tile and fights. A champion from the panel does
    // not fight.
    armyPlacement.Positioner().EndDrag(/*returnsChampion=*/true);
    if (!board.Model.AreAnyValidChampionsOnBoard())
        return OnNobodyReadyInTime.Raise();
    if (board.IsOnTop() && board.Machine.PendingTransitions().empty())
        return StartBattle();

    board.Model.StartBattleOnEnter = true;
    if (Need(board.Machine.CurrentState()).Id() != "MessageBoxState")
        board.Machine.PopToRoot();
}

Task<> BattleStartController::StartBattleAsync()
{
    Logic::TournamentStateModel& model = board.Model;
    SimulationController& battle = *world.Battle();
    EndPlacement(board);
    battleStartLock = board.Machine.TouchLocker.Lock();
    As<AutoOpenStates::IStateIdle>(&board.Screen)->IsIdle = false; // Touch is locked, so no other screen may open now.

    const auto [teamA, teamB] = model.PrepareBattleArmies();
    if (model.IsStaminaTournament())
    {
        battle.PlayStaminaDepleteAnimations();
        co_await WaitInGameTime(StaminaDepleteSeconds);
    }
    co_await FrameWithTimeFor(TimeForArmies);
    world.SpawnBattleArmies(*teamA, *teamB);
    // The new world must look like the board before it.
    if (model.IsMirroringOpponentFormation())
        battle.ForceArenaOpponentView();
    else
        Need(battle.ViewSystemData().ArenaView).ForceArenaOpen();

    Logic::ResetHintsShown(*model.CurrentPlayer());
    OnStartBattle.Raise();
    co_await FrameWithTimeFor(TimeForStart);
    co_await StartPreBattleSequenceAsync();
}

Task<> BattleStartController::StartPreBattleSequenceAsync()
{
    SimulationController& battle = *world.Battle();
    battle.Signals().DispatchPreBattleStartTriggeredSignal();
    const auto artifacts = board.Model.GetPlayerPreBattleArtifacts();
    for (const Ref<Data::ArtifactData>& artifact : artifacts)
        board.UiView.ArtifactPanelUiView().ShowArtifactActivation(artifact->Id);
    if (!artifacts.empty())
        co_await WaitInGameTime(ArtifactActivationSeconds);

    OnBoardIsLeft.Raise();
    board.UiView.PlayBattleStart();
    board.Context.NavigationController->UiView().Hide();
    battle.StartBattle({.StageConfig = board.Model.GetStageConfig(), .RandomSeed = battle.RandomSeed()});
    // Saves the player. If the game is closed now, the battle starts again with the same seed.
    board.Model.SetTournamentStep(battle.RandomSeed());
    PresentBattleIntroState();
}

Task<> BattleStartController::WaitInGameTime(float seconds)
{
    const TaskSource<> end;
    board.Timers.After(seconds, TimerBehaviourOnBackground::Tick, [end] { end.SetResult(); });
    return end.GetTask();
}

void BattleStartController::PresentBattleIntroState()
{
    BattleStateArgs args{
        .SimulationController = world.Battle(), .Player = board.Model.Player, .Enemy = board.Model.Enemy};
    if (!board.Model.IsPrologueDone())
    {
        Rename(args.Player, "tutorial.prologue_player_name");
        Rename(args.Enemy, "tutorial.prologue_opponent_name");
    }
    board.Machine.PresentState(NewBattleIntroState(board.Context, std::move(args)));
}

}
