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

// Ends the time in which the player places champions.
void EndPlacement(const TournamentBoard& board)
{
    board.Model.BattleStarted = true; // From now on, the end of the countdown has no effect.
    board.Context.NavigationController->ResetButtonLockedState(); // disables the battle button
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
    board.Model.ChampionPositioner->RemoveInvalidChampionsOnBoard(); // Only champions that can fight count below.
    if (!board.IsOnTop())
        return;

    if (!board.Model.AreAnyChampionsPlaced())
    {
        board.UiView.ChampionPlaceLimitUiView().PlayZeroChampionsPlaced();
        return WarnAboutIncompleteArmy();
    }
    if (!CanFight())
        return; // The battle has already started, or the button is disabled for a moment.
    if (IsArmyComplete())
        return StartBattle();

    board.UiView.ChampionPlaceLimitUiView().PlayRoomLeft();
    WarnAboutIncompleteArmy();
}

void BattleStartController::WarnAboutIncompleteArmy()
{
    board.UiView.HintsUiView().HideHintInstant(); // The hint is in the same place as the warning.
    board.UiView.ShowNotEnoughChampionWarning();
    NotEnoughChampionsTriggered.Raise();
}

// Called after the player has chosen a reward, so that quick taps on the reward do not start the battle.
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
    // The player may still drag a champion with another finger. This call returns the champion. Otherwise, the champion
    // could join a full army.
    armyPlacement.Positioner().EndDrag(/*returnsChampion=*/true);
    if (board.Model.ShouldSynchronizeArmies())
    {
        // The battle starts later, when the friend's army has arrived.
        EndPlacement(board);
        OnArmyReadyForFriend.Raise();
    }
    else if (!isStarting) // The battle must start only once.
    {
        isStarting = true;
        Spawn(StartBattleAsync());
    }
}

// Called when the time to place champions is over.
void BattleStartController::ForceStartBattle()
{
    // Ends the current drag. A champion from the board returns to its tile and fights. A champion from the panel does
    // not fight.
    armyPlacement.Positioner().EndDrag(/*returnsChampion=*/true);
    if (!board.Model.AreAnyValidChampionsOnBoard())
        return OnNobodyReadyInTime.Raise();
    if (board.IsOnTop() && board.Machine.PendingTransitions().empty())
        return StartBattle();

    // Another screen covers the board, or is opening or closing. The battle starts when the board is on top again.
    board.Model.StartBattleOnEnter = true;
    const bool isMessageOpen = Need(board.Machine.CurrentState()).Id() == "MessageBoxState";
    if (!isMessageOpen) // The player may still answer an open message.
        board.Machine.PopToRoot();
}

Task<> BattleStartController::StartBattleAsync()
{
    Logic::TournamentStateModel& model = board.Model;
    EndPlacement(board);
    battleStartLock = board.Machine.TouchLocker.Lock();
    As<AutoOpenStates::IStateIdle>(&board.Screen)->IsIdle = false; // Touch is locked, so no other screen may open now.

    const auto [teamA, teamB] = model.PrepareBattleArmies();
    if (model.IsStaminaTournament())
    {
        world.Battle()->PlayStaminaDepleteAnimations();
        co_await WaitInGameTime(StaminaDepleteSeconds);
    }
    co_await FrameWithTimeFor(TimeForArmies);
    world.SpawnBattleArmies(*teamA, *teamB);
    ShowArenaLikeBefore();

    Logic::ResetHintsShown(*model.CurrentPlayer()); // The number of hints is limited for each battle.
    OnStartBattle.Raise();
    co_await FrameWithTimeFor(TimeForStart);
    co_await StartPreBattleSequenceAsync();
}

// The battle's new world must look like the board before the battle.
void BattleStartController::ShowArenaLikeBefore()
{
    SimulationController& battle = *world.Battle();
    if (board.Model.IsMirroringOpponentFormation())
        battle.ForceArenaOpponentView();
    else
        Need(battle.ViewSystemData().ArenaView).ForceArenaOpen();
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
    // Saves that the battle has started. If the game is closed now, the battle starts again with the same seed.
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
