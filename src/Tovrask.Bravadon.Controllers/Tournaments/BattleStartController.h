#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

class ArmyPlacementController;
class BoardWorldController;

// Starts the battle when the player asks for it, or when the time to place champions is over.
class BattleStartController : public TaskOwner
{
public:
    BattleStartController(
        const TournamentBoard& board, BoardWorldController& world, ArmyPlacementController& armyPlacement);
    ~BattleStartController();

    Event<> OnBattleButtonClicked; // raised on each click, even if no battle starts
    Event<> NotEnoughChampionsTriggered;
    Event<> OnArmyReadyForFriend; // The player's army is ready. The battle starts when the friend's army has arrived.
    Event<> OnStartBattle;        // raised when both armies stand in the battle's world
    Event<> OnBoardIsLeft;
    Event<> OnNobodyReadyInTime; // No champion on the board could fight when the time was over. The tournament is lost.

    bool IsBattleButtonActive() const;
    void TryStartBattle(); // If the army is not complete, a warning appears instead.
    void StartBattle();    // starts even if the army is not complete
    void DisableBattleButtonBriefly();

private:
    bool CanFight() const;
    bool IsArmyComplete() const; // also true if no champion is left for the free places
    void WarnAboutIncompleteArmy();
    void ForceStartBattle();
    Task<> StartBattleAsync();
    void ShowArenaLikeBefore();
    Task<> StartPreBattleSequenceAsync();
    Task<> WaitInGameTime(float seconds);
    void PresentBattleIntroState();

    const TournamentBoard& board;
    BoardWorldController& world;
    ArmyPlacementController& armyPlacement;
    ScreenStack::LockHandle battleStartLock; // held until the next screen opens
    bool isStarting = false;
    bool isButtonDisabled = false;
    Timer buttonTimer;
    Subscription timeIsOver;
};

}
