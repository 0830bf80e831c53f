#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Controllers
{

// Ends tournaments that have given all their rewards, even if the player has not seen the last screens.
void EndFinishedTournaments(Context& context);

// Ends the player's current tournament and shows what follows it.
class TournamentFinisher
{
public:
    TournamentFinisher(ScreenStack::ScreenMachine& screenMachine, Controllers::Context& context)
        : screenMachine(screenMachine), context(context)
    {
    }

    void FinishCurrentTournament(State nextState = nullptr); // null opens the usual next screen

    // In most statistics, a forfeited tournament does not count as played.
    void ForfeitCurrentTournament();
    void ForfeitTournament(const Ref<Data::TournamentData>& tournament); // does not change the screen

private:
    void Leave(State nextState, const Data::TournamentData* ended);
    State GetNextState(const Data::TournamentData* ended) const;

    ScreenStack::ScreenMachine& screenMachine;
    Controllers::Context& context;
};

}
