#pragma once

#include "Tovrask.AutoOpenStates/IAutoOpenState.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::ScreenStack
{

class ScreenMachine;

}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// A guest with all champions who goes from one battle to the next. Each time others wait at the board. The player's own
// game is left alone.
class PreparedTournament : public AutoOpenStates::IAutoOpenState
{
public:
    PreparedTournament(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine)
        : context(context), screenMachine(screenMachine)
    {
    }

    std::string StateId() const override { return "TournamentState"; }
    bool ShouldShow(ScreenStack::IStateBase*, ScreenStack::IStateBase&) override { return true; }
    void Show() override;

private:
    Ref<Simulation::ReplayStorage::Replay> MakeArmies(int number) const; // counted from 0

    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
};

}
