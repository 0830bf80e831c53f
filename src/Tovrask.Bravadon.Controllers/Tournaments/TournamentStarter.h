#pragma once

#include "Base/Record.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Begins a tournament and shows its board.
class TournamentStarter
{
public:
    TournamentStarter(ScreenStack::ScreenMachine& screenMachine, Controllers::Context& context)
        : screenMachine(screenMachine), context(context)
    {
    }

    // If there are no opponents, matchmaking looks for some first.
    void StartTournament(
        Ref<Data::TournamentParametersData> parameters, List<Ref<Data::TournamentOpponentData>> opponents);

private:
    ScreenStack::ScreenMachine& screenMachine;
    Controllers::Context& context;
};

}
