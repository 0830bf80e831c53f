#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ScreenWaiter.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Loaders/AsyncLoaders.h"

namespace Tovrask::Bravadon::Logic
{
struct ChampionPlacedEventArgs;
class SocialTournamentModel;
class TournamentStateModel;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;
struct TournamentBoard;

// The part of the board that is only needed in a tournament against a friend. It waits for the friend behind a loading
// screen, tries to restore a lost connection, and shows why the tournament ends early.
class SocialTournamentController : public TaskOwner
{
public:
    SocialTournamentController(const TournamentBoard& board, const SimulationController& battle);
    ~SocialTournamentController() { EndTasks(); }

    Event<Data::TournamentCancelReason> OnTournamentFinish; // raised if the tournament ends early

    void SynchronizeRound();
    void SynchronizeArmies();
    void LoseByTime(); // called if the player has no valid champion on the board in time

private:
    using Synchronization = Task<> (Logic::TournamentStateModel::*)();

    void PushWaitingScreen(Synchronization synchronization);
    Task<Logic::LoaderResult> RunSynchronizationTask(Synchronization synchronization);
    Task<bool> TrySynchronize(Synchronization synchronization);
    Task<> TryReconnection();
    Task<> WaitForConnection();
    bool TryStartEnding();
    void EndEarly(Data::TournamentCancelReason reason);
    Data::TournamentCancelReason GetReasonOfState() const;
    State CreateMessage(Data::TournamentCancelReason reason) const;
    std::string OpponentName() const;

    void DisplayHintIfNeeded(const Logic::ChampionPlacedEventArgs& placed);

    const TournamentBoard& board;
    const SimulationController& battle;
    Logic::SocialTournamentModel& model;
    ScreenWaiter waiter;
    bool isReconnecting = false;
    bool isEnding = false;
    Subscriptions subscriptions;
};

}
