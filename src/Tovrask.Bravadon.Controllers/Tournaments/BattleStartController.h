#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

class ArmyPlacementController;
class BoardWorldController;

// Leads from the board to the battle: when the player asks for it, or when the time to place champions is over.
class BattleStartController : public TaskOwner
{
public:
    BattleStartController(
        const TournamentBoard& board, BoardWorldController& world, ArmyPlacementController& armyPlacement);
    ~BattleStartController();

    Event<> OnBattleButtonClicked; // whatever comes of it
    Event<> NotEnoughChampionsTriggered;
    Event<> OnArmyReadyForFriend; // The battle starts when the friend's has arrived.
    Event<> OnStartBattle;        // Both armies stand in the battle's world.
    Event<> OnBoardIsLeft;
    Event<> OnNobodyReadyInTime; // The tournament is lost.

    bool IsBattleButtonActive() const;
    void TryStartBattle();  // Only with a complete army.
    void StartBattle();     // With whoever stands there.
    void LetRewardBeSeen(); // Whoever taps on from the choice of a reward does not start the battle for a moment.

private:
    bool CanFight() const;
    bool IsArmyComplete() const; // Or there is nobody for the places that are left.
    void ForceStartBattle();
    Task<> StartBattleAsync();
    Task<> StartPreBattleSequenceAsync();
    Task<> WaitInGameTime(float seconds);
    void PresentBattleIntroState();

    const TournamentBoard& board;
    BoardWorldController& world;
    ArmyPlacementController& armyPlacement;
    ScreenStack::LockHandle battleStartLock; // until the next screen is there
    bool isStarting = false;
    bool isRewardNew = false;
    Timer rewardSeen;
    Subscription timeIsOver;
};

}
