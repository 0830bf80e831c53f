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

    const bool isAfterTournament = id == "HomeState" || id == "DungeonState" || id == "GuildArenaHubState";
    if (!isAfterTournament)
        return;
    if (context.SimulationDisposal.HasBattle())
        return; // There may be a board below this screen. Its battle continues and still needs these views.

    context.TournamentInstanceProvider.DestroyAllInstances();
    // The last battle may have let all pools grow.
    context.TournamentInstanceProvider.ForceGrowInstances(/*force=*/false);
}

}
