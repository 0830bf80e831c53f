#include "Tovrask.Bravadon.Controllers/Screens/InstanceProviderCleaner.h"

#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Pooling/InstanceProvider.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

void InstanceProviderCleaner::OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    const std::string id = newState ? newState->Id() : "";
    if (id == "TournamentState")
        context.HomeInstanceProvider.DestroyAllInstances(); // The board does not need the views of the home screen.

    const bool canFollowTournament = id == "HomeState" || id == "DungeonState" || id == "GuildArenaHubState";
    if (!canFollowTournament)
        return;
    if (context.SimulationDisposal.HasBattle())
        return; // A board below this screen still shows a battle and needs these views.

    context.TournamentInstanceProvider.DestroyAllInstances();
    // The last battle may have switched off the limits for the number of views. From now on, the limits apply again.
    context.TournamentInstanceProvider.ForceGrowInstances(/*force=*/false);
}

}
