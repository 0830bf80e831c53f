#include "Tovrask.Bravadon.Controllers/Tournaments/ForfeitController.h"

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupTournamentResetter.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void ForfeitController::PresentForfeitState(ScreenStack::ScreenMachine& screenMachine)
{
    const auto rules = context.Application.Tournament.ConfigurationProvider.GetCurrentConfig();
    // The descriptions of some modes promise another try. After the end of the event or season, this is not possible.
    const bool isOverdue = Logic::IsCurrentTournamentOverdue(*context.User.CurrentPlayer(), context.Application);
    const std::string description = isOverdue ? "tournament.quit_text" : rules->GetQuitDescriptionKey();

    const auto forfeit = [this, &screenMachine, tournament = context.User.CurrentPlayer()->CurrentTournament()]
    { Forfeit(screenMachine, tournament); };
    Need(screenMachine.CurrentState())
        .PushState(
            MessageBoxFactory::CreateCancelTournamentMessage(context, rules->GetQuitHeaderKey(), description, forfeit));
}

// Does nothing if the tournament ended while the player read the message.
void ForfeitController::Forfeit(ScreenStack::ScreenMachine& screenMachine, const Ref<Data::TournamentData>& tournament)
{
    if (context.User.CurrentPlayer()->CurrentTournament() != tournament)
        return;

    OnForfeitCompleted.Raise();
    TournamentFinisher(screenMachine, context).ForfeitCurrentTournament();
}

}
