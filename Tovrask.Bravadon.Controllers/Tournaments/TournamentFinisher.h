#pragma once

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Ends the player's current tournament and shows what follows it.
class TournamentFinisher
{
public:
    TournamentFinisher(ScreenStack::ScreenMachine& screenMachine, Controllers::Context& context)
        : screenMachine(screenMachine), context(context)
    {
    }

    void FinishCurrentTournament();
    void ForfeitCurrentTournament(); // A forfeited tournament does not count as played.

private:
    void PresentNextState();

    ScreenStack::ScreenMachine& screenMachine;
    Controllers::Context& context;
};

}
