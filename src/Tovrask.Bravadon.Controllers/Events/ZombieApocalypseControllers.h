#pragma once

#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Events/ZombieApocalypseUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// Counts seconds and zombies on the battle's screen.
class ZombieApocalypseBattleController
{
public:
    // All arguments must outlive the controller.
    ZombieApocalypseBattleController(Controllers::Context& context, SimulationController& battle,
        Views::ZombieApocalypseBattleUiView& header, StateTimers& timers);
    ~ZombieApocalypseBattleController();

    State NewResultsState() const; // Call this when the battle has ended.

private:
    int GetZombiesDefeatedCount() const;

    Controllers::Context& context;
    SimulationController& battle;
    const std::shared_ptr<Timers::Timer> headerUpdateTimer;
};

class ZombieApocalypseResultsStateController : public StateController<Views::ZombieApocalypseResultsStateUiView>
{
public:
    ZombieApocalypseResultsStateController(Controllers::Context& context, Logic::ZombieApocalypseRun run);

    Event<const Data::CurrencyData&> OnRewardsGiven; // Also raised each time the screen comes to the front.

    const Data::ZombieApocalypseTournamentFinishData& ZombieTournamentFinishData() const
    {
        return model.ZombieTournamentFinishData;
    }

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override { Continue(); }

private:
    void ShowResults();
    void Continue();

    Logic::ZombieApocalypseResultsModel model;
};

}
